#pragma once

// A login has put the profile of another device into the store: the managers and the home page read it anew.
void reloadProfile();
