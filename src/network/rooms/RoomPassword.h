#pragma once
#include <string>

// A room's password, which nobody ever sends. The host draws a salt for each room and announces a check value: a text by which a player's
// device tells whether the typed password is right, and from which the password can't be read. When a device connects, the host challenges it to
// prove that it knows the password itself; the check value alone is not enough for that. Trying out words takes a while for each, but a
// very short password can still be found that way.
class RoomPassword {
public:
    RoomPassword() = default;  // of an open room
    explicit RoomPassword(const std::string& password);

    bool isLocked() const { return !_secret.empty(); }
    const std::string& checkValue() const { return _checkValue; }  // empty for an open room
    static bool fits(const std::string& typed, const std::string& checkValue);

    // A new one for each connection; empty for an open room, which asks for nothing.
    std::string challenge() const;
    static std::string answer(const std::string& typed, const std::string& challenge);
    bool admits(const std::string& challenge, const std::string& answer) const;

private:
    std::string _salt, _secret, _checkValue;
};
