#pragma once

enum class ShopDoor { homePage = 1, goldCount };

// Opens the shop, and reports where the player came in.
void enterShop(ShopDoor door);
