#pragma once
#include "neighbours/Neighbours.h"

// An event of the layout editor, with what all of them tell: how often two have played, and the mode.
void reportControls(const char* event, Analytics::Parameters details = {});
