#pragma once
#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string_view>

// What a tool's main returns when it can't do anything with its arguments: it prints the usage. Only whoever
// has asked for it by --help has done nothing wrong.
inline int explain(const char* usage, int count, char** arguments) {
    const bool isAsked = std::any_of(arguments, arguments + count,
                                     [](const char* word) { return word == std::string_view("--help"); });
    if (!isAsked && count > 1)
        fmt::print(stderr, "That makes no sense together: {}\n\n",
                   fmt::join(arguments + 1, arguments + count, " "));
    fmt::print(isAsked ? stdout : stderr, "{}", usage);
    return isAsked ? 0 : 2;
}
