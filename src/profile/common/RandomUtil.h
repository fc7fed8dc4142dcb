#pragma once
#include <vector>

// Random picks from lists of ids.
namespace RandomUtil {

// One that is not excluded, each as likely; when all are, one of the whole list. An empty list gives 0.
int RandomIntList(const std::vector<int>& exclude, const std::vector<int>& list);

// For a picture that shows one thing after another: of two, always the other one. The last of a longer list
// comes only in the place of the excluded one. An empty list gives 0.
int RandomIntList(const std::vector<int>& list, int exclude);

}  // namespace RandomUtil
