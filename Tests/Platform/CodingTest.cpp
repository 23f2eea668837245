/*
 * Tests Base64, gzip and AES both ways: what is written must be read back unchanged, and malformed
 * input must give nullopt instead of a partial result.
 */
#include <gtest/gtest.h>

#include "Platform/Aes.h"
#include "Platform/Base64.h"
#include "Platform/Gzip.h"

using namespace platform;

TEST(Base64, readsWhatItWritesAndRefusesTheRest) {
    for (const std::string text : {"", "a", "ab", "abc", "\xFF\xFE\xFD\xFC"})
        EXPECT_EQ(fromBase64(toBase64(text)), text);
    // 16 bytes are five groups of three and one byte over, hence the two padding signs.
    EXPECT_EQ(toBase64("any carnal pleas"), "YW55IGNhcm5hbCBwbGVhcw==");
    // Line breaks between the groups are skipped.
    EXPECT_EQ(fromBase64("YW55\r\nIGNh"), "any ca");
    for (const char* text : {"abc", "ab*d", "a===", "====", "ab=c"})
        EXPECT_EQ(fromBase64(text), std::nullopt) << text;
}

TEST(Gzip, refusesCutAndOversizedStreams) {
    std::string text;
    for (int i = 0; i < 20000; ++i)
        text += std::to_string(i);
    const auto stream = gzip(text);
    EXPECT_LT(stream.size(), text.size() / 2);
    EXPECT_EQ(gunzip(stream, text.size()), text);
    EXPECT_EQ(gunzip(gzip(""), 0), "");
    // The second argument limits the size of the result. One byte too few refuses the whole stream
    // rather than cutting the text.
    EXPECT_EQ(gunzip(stream, text.size() - 1), std::nullopt);
    // Without its last byte the stream's trailer is incomplete, even though all the compressed
    // data is there.
    EXPECT_EQ(gunzip(std::string_view(stream).substr(0, stream.size() - 1), text.size()), std::nullopt);
    auto damaged = stream;
    damaged[damaged.size() / 2] ^= 0x10;
    EXPECT_EQ(gunzip(damaged, text.size()), std::nullopt);
    EXPECT_EQ(gunzip("", 10), std::nullopt);
}

TEST(Aes, isTheStandardCipher) {
    // The first block of the CBC-AES256 example of NIST SP 800-38A.
    const std::string key = "603DEB1015CA71BE2B73AEF0857D77811F352C073B6108D72D9810A30914DFF4";
    const std::string vector = "000102030405060708090A0B0C0D0E0F";
    const std::string plain = "\x6B\xC1\xBE\xE2\x2E\x40\x9F\x96\xE9\x3D\x7E\x11\x73\x93\x17\x2A";
    const auto enciphered = Aes::encipher(plain, key, vector);
    ASSERT_TRUE(enciphered);
    // Padding is always added: a plain text of 16 bytes gets a whole block more. Only the first
    // block can be compared with the standard's example.
    EXPECT_EQ(enciphered->size(), 32);
    EXPECT_EQ(enciphered->substr(0, 16), "\xF5\x8C\x4C\x04\xD6\xE5\xF1\xBA\x77\x9E\xAB\xFB\x5F\x7B\xFB\xD6");
    EXPECT_EQ(Aes::decipher(*enciphered, key, vector), plain);
    // 20 bytes aren't a whole number of 16-byte blocks.
    EXPECT_EQ(Aes::decipher(enciphered->substr(0, 20), key, vector), std::nullopt);
    EXPECT_EQ(Aes::encipher(plain, key.substr(2), vector), std::nullopt);
    // Key and vector are hexadecimal digits; "x" is none, though the length is right.
    EXPECT_EQ(Aes::encipher(plain, key, "x" + vector.substr(1)), std::nullopt);
}
