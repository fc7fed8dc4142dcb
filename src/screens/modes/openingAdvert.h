#pragma once
#include <string>

// Pages open with a full-screen advert now and then. Nobody waits for it, and players without adverts see none. `report` names the
// place when it was shown.
void showOpeningAdvert(const std::string& scene, const std::string& report);
