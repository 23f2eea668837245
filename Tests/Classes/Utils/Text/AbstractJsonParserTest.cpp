/*
 * Reads values out of converted JSON in several types, and feeds the converter texts that it has
 * to refuse. One dictionary holds a value of each awkward kind, and a table states what the
 * integer, real and truth getters make of it. The getters don't fail on a missing or unsuitable
 * value but return a default.
 */
#include "Classes/Utils/Text/AbstractJsonParser.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Values.h"

namespace {

class AbstractJsonParserTest : public ::testing::Test {
protected:
    engine::AutoreleasePool pool;
    const CCJSONConverter* converter = CCJSONConverter::sharedConverter();
};

TEST_F(AbstractJsonParserTest, readsWhatItCanAndElseTheDefault) {
    auto* answer = converter->dictionaryFrom(R"({"real":7.9,"minus":-7.9,"text":"12abc","yes":true,"one":1,
        "textOne":"1","textFalse":"false","null":null,"big":12884901890,"list":[{"a":1},2]})");
    ASSERT_TRUE(answer);
    using Parser = AbstractJsonParser;

    // The default is -1 for numbers and false for truth values. Reals are cut towards zero, and a
    // text gives its leading number, so "12abc" is 12 and "false" is 0. The getters don't mix
    // kinds: true is no number, and the number 1 isn't true, though the text "1" is. The big value
    // is 3 * 2^32 + 2, of which an int keeps the low 32 bits, 2.
    struct {
        const char* key;
        int integer;
        double real;
        bool truth;
    } cases[] = {
        {"real", 7, 7.9, false},    {"minus", -7, -7.9, false},
        {"text", 12, 12, true},     {"yes", -1, -1, true},
        {"one", 1, 1, false},       {"textOne", 1, 1, true},
        {"textFalse", 0, 0, false}, {"null", -1, -1, false},
        {"missing", -1, -1, false}, {"big", 2, 12884901890.0, false},
    };
    for (const auto& [key, integer, real, truth] : cases) {
        EXPECT_EQ(Parser::getInt(answer, key), integer) << key;
        EXPECT_EQ(Parser::getDouble(answer, key), real) << key;
        EXPECT_EQ(Parser::getBool(answer, key), truth) << key;
    }
    // A real turned into text loses its fraction as well.
    EXPECT_STREQ(Parser::getString(answer, "real")->getCString(), "7");
    // A JSON null gives no string, though its key counts as present.
    EXPECT_EQ(Parser::getString(answer, "null"), nullptr);
    EXPECT_TRUE(Parser::hasKey(answer, "null"));
    EXPECT_EQ(Parser::getLongLong(answer, nullptr), -1);
    // The first element is a dictionary. The second is the number 2, for which the answer is null.
    EXPECT_TRUE(Parser::getDictionaryValueAtIndex(Parser::getArray(answer, "list"), 0));
    EXPECT_FALSE(Parser::getDictionaryValueAtIndex(Parser::getArray(answer, "list"), 1));
}

TEST_F(AbstractJsonParserTest, refusesBrokenTexts) {
    // "[1]" is valid JSON but no dictionary. The 100000 open brackets must be refused without a
    // recursion that exhausts the stack, both at the top and below a key.
    for (const std::string& text : {std::string(), std::string("{\"a\":"), std::string("[1]"), std::string("nonsense"),
                                    std::string(100000, '['), "{\"a\":" + std::string(100000, '[')})
        EXPECT_EQ(converter->dictionaryFrom(text), nullptr) << text.substr(0, 20);
    // An object read as an array gives an element for each member. Broken text gives an empty
    // array, unlike the null of dictionaryFrom().
    EXPECT_EQ(converter->arrayFrom("{\"a\":1,\"b\":2}")->count(), 2u);
    EXPECT_EQ(converter->arrayFrom("broken")->count(), 0u);
}

}  // namespace
