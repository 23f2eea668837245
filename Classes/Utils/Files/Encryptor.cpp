/*
 * Computes MD5 digests with OpenSSL and converts Base64 with libb64. The conversions build a
 * string of their own first; the buffer versions then copy as much of it as fits.
 */
#include "Classes/Utils/Files/Encryptor.h"

#include <openssl/evp.h>

#include <algorithm>
#include <cstring>
#include <string>
#include <string_view>

extern "C" {
#include <b64/cdecode.h>
#include <b64/cencode.h>
}

#include "Engine/Base/String.h"

using engine::String;

static std::string encoded(std::string_view bytes) {
    // Three bytes become four characters, so double the size plus 8 also has room for padding and
    // line ends.
    std::string text(bytes.size() * 2 + 8, '\0');
    base64_encodestate state;
    base64_init_encodestate(&state);
    int length = base64_encode_block(bytes.data(), static_cast<int>(bytes.size()), text.data(), &state);
    length += base64_encode_blockend(text.data() + length, &state);
    text.resize(static_cast<std::size_t>(length));
    return text;
}

static std::string decoded(std::string_view text) {
    std::string bytes(text.size() + 1, '\0');
    base64_decodestate state;
    base64_init_decodestate(&state);
    const int length = base64_decode_block(text.data(), static_cast<int>(text.size()), bytes.data(), &state);
    bytes.resize(static_cast<std::size_t>(length));
    return bytes;
}

// Cuts what doesn't fit and always ends with a zero: "abcdef" into 4 bytes leaves "abc" and
// returns 3. The rest of the buffer is zeroed; with size 0 it isn't touched.
static std::size_t copy(std::string_view bytes, char* destination, std::size_t size) {
    if (size == 0)
        return 0;
    const std::size_t count = std::min(bytes.size(), size - 1);
    std::memcpy(destination, bytes.data(), count);
    std::memset(destination + count, 0, size - count);
    return count;
}

void Encryptor::MD5(const void* bytes, std::size_t length, unsigned char (&digest)[16]) {
    EVP_Digest(bytes, length, digest, nullptr, EVP_md5(), nullptr);
}

void Encryptor::MD5hash(const String* text, unsigned char (&digest)[16]) {
    MD5(text->getCString(), text->length(), digest);
}

std::size_t Encryptor::encodeBase64(const void* bytes, std::size_t length, char* destination,
                                    std::size_t destinationSize) {
    return copy(encoded({static_cast<const char*>(bytes), length}), destination, destinationSize);
}

std::size_t Encryptor::decodeBase64(const char* text, char* destination, std::size_t destinationSize) {
    return copy(decoded(text), destination, destinationSize);
}

String* Encryptor::encodeBase64(const String* text) {
    // Empty text skips the encoder, which would still write its closing line end.
    return String::create(text->isEmpty() ? std::string() : encoded(text->getText()));
}

String* Encryptor::decodeBase64(const String* text) {
    // The result ends at the first zero byte; for binary data the buffer version returns the full
    // count.
    return String::create(decoded(text->getText()).c_str());
}
