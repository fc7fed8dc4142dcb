#pragma once
#include <string>

// A room's password, which nobody ever sends. When a device connects, the host challenges it to prove that it
// knows the password, and judges the proof. A room tells nothing else of it, so words can only be tried out
// on the host, who lets each guess wait longer. Who has heard somebody else prove it can try them at home;
// that takes a while for each, but finds a very short password.
class RoomPassword {
public:
    RoomPassword() = default;  // of an open room
    explicit RoomPassword(const std::string& password);

    bool isLocked() const { return !_secret.empty(); }

    // A new one for each connection; empty for an open room, which asks for nothing.
    std::string challenge() const;
    static std::string answer(const std::string& typed, const std::string& challenge);
    bool admits(const std::string& challenge, const std::string& answer) const;

private:
    std::string _salt, _secret;
};
