#include "network/rooms/RoomPassword.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace {

constexpr size_t saltSize = 16, secretSize = 32;  // bytes; texts have two letters for each
constexpr int rounds = 50'000;                    // makes each guess take some hundredths of a second
constexpr char between = '.';

const unsigned char* bytes(const std::string& text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

std::string asText(const std::string& data) {
    constexpr const char* digits = "0123456789abcdef";
    std::string text;
    for (const unsigned char byte : data) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

std::string chance() {
    std::string drawn(saltSize, '\0');
    if (RAND_bytes(bytes(drawn), saltSize) != 1) throw std::runtime_error("the system gives no random bytes");
    return asText(drawn);
}

std::string secretOf(const std::string& password, const std::string& salt) {
    std::string secret(secretSize, '\0');
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), bytes(salt),
                      static_cast<int>(salt.size()), rounds, EVP_sha256(), secretSize, bytes(secret));
    return secret;
}

std::string proof(const std::string& secret, const std::string& of) {
    std::string made(secretSize, '\0');
    HMAC(EVP_sha256(), secret.data(), static_cast<int>(secret.size()), bytes(of), of.size(), bytes(made),
         nullptr);
    return asText(made);
}

std::string saltIn(const std::string& challenge) {
    return challenge.substr(0, challenge.find(between));
}

bool same(const std::string& a, const std::string& b) {
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

}  // namespace

RoomPassword::RoomPassword(const std::string& password) {
    if (password.empty()) return;
    _salt = chance();
    _secret = secretOf(password, _salt);
}

std::string RoomPassword::challenge() const {
    return isLocked() ? _salt + between + chance() : "";
}

std::string RoomPassword::answer(const std::string& typed, const std::string& challenge) {
    return challenge.empty() ? "" : proof(secretOf(typed, saltIn(challenge)), challenge);
}

bool RoomPassword::admits(const std::string& challenge, const std::string& answer) const {
    return !isLocked() || same(proof(_secret, challenge), answer);
}
