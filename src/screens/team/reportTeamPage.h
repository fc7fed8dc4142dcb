#pragma once
#include <string>

// Something was done on the page of team battles.
void reportTeamPage(const std::string& event, const std::string& enterType);
