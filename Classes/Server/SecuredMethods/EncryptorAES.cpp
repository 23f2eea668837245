/*
 * Encrypts text with AES into Base64 and turns it back, using a built-in key and either the
 * caller's vector or the default one. Empty input and a failed or empty result both give null.
 */
#include "Classes/Server/SecuredMethods/EncryptorAES.h"

#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Platform/Aes.h"
#include "Platform/Base64.h"

using engine::String;

static_assert(std::string_view(SecuredMethods::SECRET).size() == 32 &&
              std::string_view(BuildSettings::envelopeVector).size() == 32);

static std::string vectorOrDefault(const String* iv) {
    return iv ? iv->getText() : BuildSettings::envelopeVector;
}

static String* textOrFailure(const std::optional<std::string>& result, const char* cipherText) {
    if (result && !result->empty())
        return String::create(*result);
    engine::log("ERROR: Chilkat failed decrypt/encrypt following text: %s", cipherText);
    return nullptr;
}

String* EncryptorAES::encryptAES(const String* text, const String* iv) {
    if (!text || text->isEmpty())
        return nullptr;
    // The key goes in as hex digits, 32 bytes making 64, while the vector is passed as it is.
    auto bytes = platform::Aes::encipher(text->getText(), string_to_hex(SecuredMethods::SECRET), vectorOrDefault(iv));
    return textOrFailure(bytes ? platform::toBase64(*bytes) : bytes, "");
}

String* EncryptorAES::decryptAES(const String* cipherText, const String* iv) {
    if (!cipherText || cipherText->isEmpty())
        return nullptr;
    // Text that is not Base64 becomes empty bytes here.
    const auto bytes = platform::fromBase64(cipherText->getText()).value_or("");
    return textOrFailure(platform::Aes::decipher(bytes, string_to_hex(SecuredMethods::SECRET), vectorOrDefault(iv)),
                         cipherText->getCString());
}

std::string EncryptorAES::string_to_hex(std::string_view bytes) {
    std::string digits;
    // Unsigned, or a byte such as E9 could be widened as a negative number and print as FFFFFFE9.
    for (const unsigned char byte : bytes)
        digits += engine::format("%02X", byte);
    return digits;
}
