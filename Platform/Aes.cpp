/*
 * Enciphers and deciphers with OpenSSL's EVP functions; both directions share run and differ only
 * in its last argument.
 */
#include "Platform/Aes.h"

#include <openssl/evp.h>

namespace platform::Aes {

namespace {

template <std::size_t size>
bool readHexadecimal(const std::string& digits, unsigned char (&bytes)[size]) {
    std::size_t read = 0;
    // The length is compared first: a key of 32 bytes needs exactly 64 digits. The '\0' means that
    // no separator is allowed between them.
    return digits.size() == 2 * size && OPENSSL_hexstr2buf_ex(bytes, size, &read, digits.c_str(), '\0') && read == size;
}

std::optional<std::string> run(std::string_view bytes, const std::string& key, const std::string& vector,
                               int encipher) {
    unsigned char keyBytes[32];
    unsigned char vectorBytes[16];
    if (!readHexadecimal(key, keyBytes) || !readHexadecimal(vector, vectorBytes))
        return {};
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so one more block is enough room: 5 bytes become 16, and 16
    // become 32.
    std::string result(bytes.size() + sizeof(vectorBytes), '\0');
    auto* output = reinterpret_cast<unsigned char*>(result.data());
    int length = 0;
    int rest = 0;
    // The order is fixed: the final call writes behind what the update wrote. When deciphering, it
    // is also the one that fails on wrong padding.
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, keyBytes, vectorBytes, encipher) ||
        !EVP_CipherUpdate(context.get(), output, &length, reinterpret_cast<const unsigned char*>(bytes.data()),
                          static_cast<int>(bytes.size())) ||
        !EVP_CipherFinal_ex(context.get(), output + length, &rest))
        return {};
    result.resize(length + rest);
    return result;
}

}  // namespace

std::optional<std::string> encipher(std::string_view bytes, const std::string& key, const std::string& vector) {
    return run(bytes, key, vector, 1);
}

std::optional<std::string> decipher(std::string_view bytes, const std::string& key, const std::string& vector) {
    return run(bytes, key, vector, 0);
}

}  // namespace platform::Aes
