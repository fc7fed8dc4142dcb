/*
 * Checks how a room lets somebody in: it hands out a challenge, the guest makes an answer from
 * password and challenge, and admits decides on the pair.
 */
#include "network/rooms/RoomPassword.h"

#include <gtest/gtest.h>

TEST(RoomPasswordTest, TheHostWantsProofOfThePasswordItself) {
    const RoomPassword room("Toast 7");
    const std::string challenge = room.challenge(), answer = RoomPassword::answer("Toast 7", challenge);
    EXPECT_TRUE(room.admits(challenge, answer));
    EXPECT_FALSE(room.admits(room.challenge(), answer)) << "heard on the network and said again";
    for (const char* wrong : {"", "toast 7", "Toast 7 ", "Toast"})
        EXPECT_FALSE(room.admits(challenge, RoomPassword::answer(wrong, challenge))) << wrong;
    for (const std::string& known : {std::string(), challenge})
        EXPECT_FALSE(room.admits(challenge, known)) << "known to everybody";
}

TEST(RoomPasswordTest, AnOpenRoomAsksForNothing) {
    const RoomPassword room("");
    EXPECT_FALSE(room.isLocked());
    // The two calls give two challenges, so the answer belongs to another one than admits is
    // given. Without a password that does not matter.
    EXPECT_TRUE(room.admits(room.challenge(), RoomPassword::answer("", room.challenge())));
}
