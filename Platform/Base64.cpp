/*
 * Converts to and from Base64 with OpenSSL's block functions, which leave the handling of blanks
 * and padding to the code here.
 */
#include "Platform/Base64.h"

#include <openssl/evp.h>

namespace platform {

namespace {

template <class Byte>
auto* bytesOf(Byte* text) {
    using Unsigned = std::conditional_t<std::is_const_v<Byte>, const unsigned char, unsigned char>;
    return reinterpret_cast<Unsigned*>(text);
}

}  // namespace

std::string toBase64(std::string_view bytes) {
    // Each started group of three makes four characters: 4 bytes give 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(bytesOf(text.data()), bytesOf(bytes.data()), static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    std::string digits(text);
    std::erase_if(digits, [](unsigned char character) { return std::isspace(character); });
    std::string bytes(digits.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(bytesOf(bytes.data()), bytesOf(digits.data()), static_cast<int>(digits.size())) < 0)
        return {};
    // The decoder counts each '=' as a zero byte. "TQ==" gives 3 bytes, of which 2 are cut off,
    // leaving "M".
    const std::size_t padding = digits.size() - (digits.find_last_not_of('=') + 1);
    if (padding > 2 || digits.find('=') < digits.size() - padding)
        return {};
    bytes.resize(bytes.size() - padding);
    return bytes;
}

}  // namespace platform
