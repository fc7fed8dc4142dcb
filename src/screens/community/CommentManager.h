#pragma once

namespace Common {

// What the two dialogs that ask for the player's opinion share.
struct CommentManager {
    static void finishedComment();  // he has answered, either way
    // An event of theirs; `enterType` tells how a dialog was left.
    static void report(const char* event, const char* enterType = nullptr);
};

}  // namespace Common
