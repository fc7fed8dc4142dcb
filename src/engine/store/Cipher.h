#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Encrypts short texts with a key that the game carries with it: AES-128 in CBC mode, as Base64. That keeps
// honest players honest and no more, since whoever opens the game's files has the key too.
class Cipher {
public:
    // In each group of three bytes the second belongs to the key and the third to the initial vector. Both
    // need 16 groups; fewer make no key that is worth anything, so nothing is encrypted or decrypted then.
    explicit Cipher(std::string_view material);

    std::optional<std::string> encrypt(std::string_view text) const;
    // Nothing for what `encrypt` didn't make.
    std::optional<std::string> decrypt(std::string_view encrypted) const;

private:
    std::string _key, _vector;
};

}  // namespace engine
