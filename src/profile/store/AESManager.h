#pragma once
#include "engine/prelude.h"
#include "engine/store/Cipher.h"

// Encrypts the player's id, so that a code can be made for one player only. The key is the file
// "Configs/vesk", which tools/setup makes. Without it there are no such codes: nothing is encrypted or
// decrypted then.
class AESManager {
public:
    static AESManager& GetInstance() { return the<AESManager>(); }

    std::optional<std::string> AESEncrypt(const std::string& text) const { return _cipher.encrypt(text); }
    std::optional<std::string> AESDecrypt(const std::string& text) const { return _cipher.decrypt(text); }

private:
    const Cipher _cipher{material()};
    static std::string material();
};
