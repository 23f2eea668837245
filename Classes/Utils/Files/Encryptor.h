#pragma once

#include <cstddef>

namespace engine {
class String;
}

/// MD5 digests and Base64.
class Encryptor {
public:
    static void MD5(const void* bytes, std::size_t length, unsigned char (&digest)[16]);
    static void MD5hash(const engine::String* text, unsigned char (&digest)[16]);

    // Base64 has a line feed after every 72 characters and at its end. What doesn't fit the destination is cut, the
    // rest filled with zeroes. They answer the number of bytes copied.
    static std::size_t encodeBase64(const void* bytes, std::size_t length, char* destination,
                                    std::size_t destinationSize);
    static std::size_t decodeBase64(const char* text, char* destination, std::size_t destinationSize);

    static engine::String* encodeBase64(const engine::String* text);
    /// Up to the first zero byte.
    static engine::String* decodeBase64(const engine::String* text);
};
