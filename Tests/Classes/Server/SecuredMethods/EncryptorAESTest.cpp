/*
 * Checks that AES encryption and decryption undo each other, with a given vector as well as
 * without one, and that input which can't be used gives a null pointer rather than a text.
 */
#include "Classes/Server/SecuredMethods/EncryptorAES.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/String.h"

using engine::String;

TEST(EncryptorAES, textsComeBackWithTheirVector) {
    engine::AutoreleasePool pool;
    auto* text = String::create("{\"name\":\"caf\u00E9 \u20AC\",\"longer than a block\":true}");
    auto* vector = String::create("000102030405060708090A0B0C0D0E0F");
    auto* other = String::create("F00102030405060708090A0B0C0D0E0F");
    auto* enciphered = EncryptorAES::encryptAES(text, vector);
    EXPECT_EQ(EncryptorAES::decryptAES(enciphered, vector)->getText(), text->getText());
    EXPECT_EQ(EncryptorAES::encryptAES(text, vector)->getText(), enciphered->getText());
    EXPECT_NE(EncryptorAES::encryptAES(text, other)->getText(), enciphered->getText());
    EXPECT_EQ(EncryptorAES::decryptAES(EncryptorAES::encryptAES(text))->getText(), text->getText());

    // A wrong vector spoils just the first 16-byte block, as is the rule in CBC mode, so the text
    // has to be longer than that for the second check to mean something.
    const auto spoilt = EncryptorAES::decryptAES(enciphered, other)->getText();
    EXPECT_NE(spoilt.substr(0, 16), text->getText().substr(0, 16));
    EXPECT_EQ(spoilt.substr(16), text->getText().substr(16));
}

TEST(EncryptorAES, nothingComesOfNothingOrRubbish) {
    engine::AutoreleasePool pool;
    for (auto* text : {static_cast<String*>(nullptr), String::create()}) {
        EXPECT_EQ(EncryptorAES::encryptAES(text), nullptr);
        EXPECT_EQ(EncryptorAES::decryptAES(text), nullptr);
    }
    EXPECT_EQ(EncryptorAES::decryptAES(String::create("no Base64")), nullptr);
    // This is valid Base64, but its three bytes are less than one AES block.
    EXPECT_EQ(EncryptorAES::decryptAES(String::create("AAAA")), nullptr);
}
