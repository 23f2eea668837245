#pragma once

#include <optional>
#include <string>
#include <string_view>

/// AES with a 256-bit key in CBC mode and PKCS#7 padding. Key and vector are hexadecimal, 64 and 32 digits; others give
/// nothing.
namespace platform::Aes {

std::optional<std::string> encipher(std::string_view bytes, const std::string& key, const std::string& vector);
/// Nothing also when the padding shows that the bytes are damaged or the key is another.
std::optional<std::string> decipher(std::string_view bytes, const std::string& key, const std::string& vector);

}  // namespace platform::Aes
