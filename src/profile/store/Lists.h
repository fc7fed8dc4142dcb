#pragma once
#include <string>
#include <vector>

// Lists as the store keeps them: the items in one text, "3@7@12", with a mark between them that no item holds. The empty list is the
// empty text.

std::vector<std::string> split(const std::string& text, char separator);
// Pieces that are no whole number are skipped.
std::vector<int> numbersIn(const std::string& text, char separator = '@');

std::string joined(const std::vector<std::string>& items, char separator = '@');
std::string joined(const std::vector<int>& numbers, char separator = '@');
