#pragma once
#include <string>

// Logs each picture, sound, clip, template and text of the running game that nothing names. A path or key is
// named where it stands whole in a data file or in the code below `sources`, or where the code has its
// beginning and the rest is a number, a text of the code or a word of a table.
void checkThatAllIsUsed(const std::string& sources);
