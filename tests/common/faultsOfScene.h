#pragma once
#include <set>
#include <string>

// Of all that is seen now: the texts that are cut in any language, and what can be pressed but is smaller
// than a thumb.
std::set<std::string> faultsOfScene();
