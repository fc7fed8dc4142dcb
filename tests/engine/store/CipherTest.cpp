/*
 * Checks the cipher against a published example, then by round trips, and then with input that has
 * to be refused. Encrypted text is base64, and failure is an empty optional. The tests share one
 * key material, which carries both key and vector.
 */
#include "engine/store/Cipher.h"

#include <gtest/gtest.h>

namespace {

using engine::Cipher;

// Key 2b7e1516..., vector 00 01 02 ...: the published example of AES-128-CBC.
std::string material() {
    const unsigned char key[] = {0x2b, 0x7e, 0x15, 0x16, 0x28, 0xae, 0xd2, 0xa6,
                                 0xab, 0xf7, 0x15, 0x88, 0x09, 0xcf, 0x4f, 0x3c};
    std::string all;
    // Key and vector are interleaved behind a filler: the first three bytes are '?', 0x2b and
    // 0x00, and all 48 are needed.
    for (int i = 0; i < 16; ++i) all += {'?', static_cast<char>(key[i]), static_cast<char>(i)};
    return all;
}

TEST(CipherTest, IsAes128InCbcMode) {
    const std::string block = "\x6b\xc1\xbe\xe2\x2e\x40\x9f\x96\xe9\x3d\x7e\x11\x73\x93\x17\x2a";
    // What follows the 48 bytes is ignored.
    const std::optional<std::string> encrypted = Cipher(material() + "more").encrypt(block);
    ASSERT_TRUE(encrypted);
    EXPECT_EQ(encrypted->substr(0, 20), "dkmrrIEZskbO6Y6bEukZ") << "7649abac8119b246cee98e9b12e919...";
    // A text that fills its block gets a whole block of padding: 32 bytes, which are 44 characters
    // in base64.
    EXPECT_EQ(encrypted->size(), 44u);
}

TEST(CipherTest, GivesBackAnyText) {
    const Cipher cipher(material());
    for (const std::string text : {"", "Player12345678", "exactly 16 bytes", "名前 ünß\n"})
        EXPECT_EQ(cipher.decrypt(cipher.encrypt(text).value()), text);
}

TEST(CipherTest, NothingComesOfBadInputOrAShortKey) {
    const Cipher cipher(material());
    const std::string good = cipher.encrypt("Player12345678").value();
    std::string broken = good;
    broken[3] = '*';
    // The spaces make 28 characters, so the length alone does not give that one away.
    for (const std::string& wrong :
         {std::string(), std::string("="), std::string("===="), std::string("hello"), std::string("aGVsbG8="),
          good + "=", good + good.substr(0, 4), "=" + good.substr(1), " " + good + "   ", broken,
          std::string("AAAAAAAAAAAAAAAAAAAAAA==")})
        EXPECT_FALSE(cipher.decrypt(wrong)) << wrong;
    // One byte short, so the last byte of the vector is missing.
    const Cipher weak(material().substr(0, 47));
    EXPECT_FALSE(weak.encrypt("text"));
    EXPECT_FALSE(weak.decrypt(good));
}

}  // namespace
