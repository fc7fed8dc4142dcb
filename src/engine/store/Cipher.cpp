#include "engine/store/Cipher.h"

#include <memory>
#include <openssl/evp.h>

namespace engine {

namespace {

constexpr size_t block = 16;

const unsigned char* bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

std::optional<std::string> run(bool encrypting, std::string_view text, const std::string& key,
                               const std::string& vector) {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    std::string out(text.size() + block, '\0');
    int most = 0, last = 0;
    const bool done =
        EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, bytes(key), bytes(vector), encrypting) &&
        EVP_CipherUpdate(context.get(), bytes(out), &most, bytes(text), static_cast<int>(text.size())) &&
        EVP_CipherFinal_ex(context.get(), bytes(out) + most, &last);
    if (!done) return {};
    out.resize(most + last);
    return out;
}

std::string toBase64(std::string_view data) {
    std::string text((data.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(bytes(text), bytes(data), static_cast<int>(data.size())));
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    const size_t letters = std::min(text.find('='), text.size()), padding = text.size() - letters;
    if (text.size() % 4 != 0 || padding > 2 || text.find_first_not_of('=', letters) != text.npos) return {};
    std::string data(text.size() / 4 * 3, '\0');
    const int size = EVP_DecodeBlock(bytes(data), bytes(text), static_cast<int>(text.size()));
    if (size != static_cast<int>(data.size())) return {};
    data.resize(data.size() - padding);
    return data;
}

}  // namespace

Cipher::Cipher(std::string_view material) {
    if (material.size() < 3 * block) return;
    for (size_t i = 0; i < block; ++i) {
        _key += material[3 * i + 1];
        _vector += material[3 * i + 2];
    }
}

std::optional<std::string> Cipher::encrypt(std::string_view text) const {
    if (_key.empty()) return {};
    const std::optional<std::string> encrypted = run(true, text, _key, _vector);
    return encrypted ? std::optional(toBase64(*encrypted)) : std::nullopt;
}

std::optional<std::string> Cipher::decrypt(std::string_view encrypted) const {
    const std::optional<std::string> data = fromBase64(encrypted);
    if (_key.empty() || !data || data->empty()) return {};
    return run(false, *data, _key, _vector);
}

}  // namespace engine
