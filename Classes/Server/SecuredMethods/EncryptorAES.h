#pragma once

#include <string>
#include <string_view>

namespace engine {
class String;
}

/// Enciphers texts with the key that the library shares with the server; the result is Base64.
///
/// A vector has 32 hexadecimal digits. Without one the build's own is taken: what is stored between two starts has to
/// be read by the next version. Null for an empty text, and for one that can't be deciphered.
class EncryptorAES {
public:
    static engine::String* encryptAES(const engine::String* text, const engine::String* iv = nullptr);
    static engine::String* decryptAES(const engine::String* cipherText, const engine::String* iv = nullptr);

    /// Two upper-case hexadecimal digits for each byte.
    static std::string string_to_hex(std::string_view bytes);
};
