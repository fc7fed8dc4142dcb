#pragma once
#include "engine/prelude.h"

#include <string>
#include <vector>

// Opens a page or a dialog without the road that leads to it: on the scene's canvas, which is made with its
// router and its layers when there is none. Then it hears the calls that its opener would make, written as in
// templates: "OnInit(5)". Nothing, and a line in the log, when there is no such template or nobody in it
// knows one of the calls.
Object* openPage(const std::string& path, const std::vector<std::string>& calls = {});
