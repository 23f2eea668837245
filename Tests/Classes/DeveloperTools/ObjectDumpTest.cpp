/*
 * Turns small object trees into text and compares them with the exact layout expected: nesting,
 * indices, tags, null and the numbering of a long array. The helper puts "@" in the place of each
 * address, since addresses differ from run to run and could not be compared.
 */
#include "Classes/DeveloperTools/ObjectDump.h"

#include <gtest/gtest.h>

#include <regex>
#include <sstream>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using namespace engine;

/// Without the addresses.
static std::string dump(const Object* object) {
    std::ostringstream text;
    serializeObject(1, object, text);
    return std::regex_replace(text.str(), std::regex(" << [^>]* >> "), "@");
}

TEST(ObjectDump, indentsWhatAnObjectHolds) {
    AutoreleasePool pool;
    const auto* json = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"a": {"b": ["text", 1.5]}})");
    EXPECT_EQ(dump(json),
              "@{\n\"a\":   \"@{\n\"b\":     \"@ {\n[000]:       @\"text\"\n[001]:       @num: \"1 ( 1.5) \"}\"}\"}");

    auto* node = Node::create();
    node->addChild(Sprite::create());
    node->addChild(Label::create("", "Arial", 10), 0, 7);
    EXPECT_EQ(dump(node), "@Node: {\n<000>:   @Sprite:\n<001>:   @Label: tag = 7}");
    EXPECT_EQ(dump(nullptr), "@NULL");
}

TEST(ObjectDump, countsAnewAfterAThousandElements) {
    AutoreleasePool pool;
    auto* list = Array::create();
    for (int i = 0; i <= 1000; ++i)
        list->addObject(String::create());
    const std::string text = dump(list);
    EXPECT_NE(text.find("[999]: "), std::string::npos);
    // The list holds 1001 elements, so the one after [999] is the last. Its index has to read
    // [000] again, which makes the last bracket of the text the start of "[000]: ".
    EXPECT_EQ(text.rfind("[000]: "), text.rfind('['));
}
