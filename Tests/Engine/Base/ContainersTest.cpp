/*
 * Checks that the containers compare objects by value and keep their order, and that text is
 * parsed and formatted as expected. The two container tests open an AutoreleasePool first, because
 * they never release what the create calls return. The String and TextFormat tests compare results
 * with literal values, mostly for odd input.
 */
#include <gtest/gtest.h>

#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Base/Values.h"

using namespace engine;

TEST(Array, searchesByValueAndKeepsWhatIsTakenOutUntilTheEndOfTheFrame) {
    AutoreleasePool pool;
    auto* array = Array::create({String::create("one"), Integer::create(1), String::create("two")});
    EXPECT_EQ(array->indexOfObject(String::create("two")), 2u);
    EXPECT_EQ(array->indexOfObject(Integer::create(1)), 1u);
    // An Integer of 1 and a Boolean of true count as different values.
    EXPECT_EQ(array->indexOfObject(Boolean::create(true)), Array::notFound);

    // Taken before the removal and read after it, so the text has to outlive its place in the
    // array.
    const auto* first = array->at<String>(0);
    array->removeObjectAtIndex(0);
    EXPECT_STREQ(first->getCString(), "one");
    EXPECT_EQ(array->objectAtIndex(9), nullptr);
}

TEST(Dictionary, keepsTheOrderOfItsKeysWhileItGrowsAndShrinks) {
    AutoreleasePool pool;
    auto* dictionary = Dictionary::create();
    for (int i = 0; i < 100; ++i)
        dictionary->setObject(Integer::create(i), "key" + std::to_string(i));
    dictionary->setObject(Integer::create(-7), 7);
    dictionary->setObject(Integer::create(500), "key5");  // keeps its place
    for (int i = 0; i < 100; i += 2)
        dictionary->removeObjectForKey("key" + std::to_string(i));

    // 100 text keys and the number 7 make 101 entries; removing the 50 even ones leaves 51.
    ASSERT_EQ(dictionary->count(), 51u);
    int expected = 1;
    for (const auto& entry : *dictionary) {
        // The number key was added after key99, so it comes last and is left out of the run 1, 3,
        // 5 up to 99.
        if (!entry.hasNumber)
            EXPECT_EQ(entry.key, "key" + std::to_string(expected));
        expected += 2;
    }
    EXPECT_EQ(dictionary->get<Integer>("key5")->getValue(), 500);
    EXPECT_EQ(dictionary->get<Integer>("key99")->getValue(), 99);
    EXPECT_EQ(dictionary->get<Integer>(7)->getValue(), -7);
    EXPECT_EQ(dictionary->objectForKey("7"), nullptr);
}

TEST(String, readsNumbersAndSwitches) {
    struct {
        const char* text;
        long long number;
        bool truth;
    } cases[] = {
        {"", 0, false}, {"0", 0, false}, {"false", 0, false}, {"12abc", 12, true}, {" -3", -3, true}, {"no", 0, true},
    };
    for (const auto& [text, number, truth] : cases) {
        EXPECT_EQ(String(text).longLongValue(), number) << text;
        EXPECT_EQ(String(text).boolValue(), truth) << text;
    }
}

TEST(String, readsTheLeadingNumber) {
    struct {
        const char* text;
        double number;
    } cases[] = {
        {"2.5", 2.5}, {" -1e3 coins", -1000},
        {"+.5", 0.5}, {"12,5", 12},
        {"0x10", 0},  {"information", 0},
        {"-nan", 0},  {"x1", 0},
        {"  ", 0},    {"", 0},
        {"-", 0},
    };
    for (const auto& [text, number] : cases)
        EXPECT_EQ(String(text).doubleValue(), number) << text;
}

TEST(TextFormat, fillsOnlyWhatItWasGiven) {
    EXPECT_EQ(formatText("%s has %d of %lld", "Ann", 3, 5000000000LL), "Ann has 3 of 5000000000");
    EXPECT_EQ(formatText("%02lld:%04d %.0f%%", 7, 42, 99.6), "07:0042 100%");
    // Arguments needn't match their conversions: the text 12 serves %d, and the integer 5 comes
    // out of %f as 5.000000.
    EXPECT_EQ(formatText("%d %s %f", "12", 34, 5), "12 34 5.000000");
    EXPECT_EQ(formatText("%s and %s, 100% %n %", "one"), "one and %s, 100% %n %");
    // 2.25 lies exactly halfway and rounds to the even digit, 2.2, padded to five places.
    EXPECT_EQ(formatText("%-5s|%5.1f|%+i", "ab", 2.25, 3), "ab   |  2.2|+3");
}
