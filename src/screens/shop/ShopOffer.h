#pragma once
#include "profile/config/ShopConfig.h"

// What all places that sell for money do alike with a row of the shop's table.
namespace Shop::Offer {

using Item = ShopConfig::ShopItem;

using Kind = ShopConfig::Kind;

const Item* withId(int shopID);  // nothing when the table lacks it

std::string price(const Item& item);  // as the store writes it, if it has
std::string oldPrice(const Item& item);
std::string discount(const Item& item);

void buy(const std::string& productName);
// An event of the shop itself, with where the player came from.
void report(const char* event, const std::string& productName = {});

// Both only show what the store has given.
void ShowReward(const Item& item);  // its gold and weapons
void showThing(const Item& item);   // the weapon or suit that it is named after

}  // namespace Shop::Offer
