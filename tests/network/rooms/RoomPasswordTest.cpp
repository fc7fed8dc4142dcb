#include "network/rooms/RoomPassword.h"

#include <gtest/gtest.h>

TEST(RoomPasswordTest, TheCheckValueTellsWhetherAPasswordFits) {
    const RoomPassword room("Toast 7");
    EXPECT_TRUE(RoomPassword::fits("Toast 7", room.checkValue()));
    for (const char* wrong : {"", "toast 7", "Toast 7 ", "Toast"})
        EXPECT_FALSE(RoomPassword::fits(wrong, room.checkValue())) << wrong;
    EXPECT_EQ(room.checkValue().find("Toast"), std::string::npos);
    EXPECT_NE(room.checkValue(), RoomPassword("Toast 7").checkValue())
        << "or one list of hashes opens all rooms";
}

TEST(RoomPasswordTest, TheHostWantsProofOfThePasswordItself) {
    const RoomPassword room("Toast 7");
    const std::string challenge = room.challenge(), answer = RoomPassword::answer("Toast 7", challenge);
    EXPECT_TRUE(room.admits(challenge, answer));
    EXPECT_FALSE(room.admits(room.challenge(), answer)) << "heard on the network and said again";
    EXPECT_FALSE(room.admits(challenge, RoomPassword::answer("Toast 8", challenge)));
    EXPECT_FALSE(room.admits(challenge, RoomPassword::answer(room.checkValue(), challenge)));
    for (const std::string& known : {std::string(), room.checkValue(), room.checkValue().substr(33)})
        EXPECT_FALSE(room.admits(challenge, known)) << "known to everybody";
}

TEST(RoomPasswordTest, AnOpenRoomAsksForNothing) {
    const RoomPassword room("");
    EXPECT_FALSE(room.isLocked());
    EXPECT_EQ(room.checkValue(), "");
    EXPECT_TRUE(RoomPassword::fits("", room.checkValue()));
    EXPECT_TRUE(room.admits(room.challenge(), RoomPassword::answer("", room.challenge())));
}
