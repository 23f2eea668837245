/*
 * Applies partial JSON to an object that can write and read itself. An update works on the whole
 * state: what writeToJson() gives, overlaid by the patch, goes through readFromJson(). So a field
 * missing from the patch survives only if the object writes it.
 */
#include "Classes/Utils/Text/JsonConvertible.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

namespace {

struct Goal : JsonConvertible {
    void readFromJson(const engine::Dictionary* json) override {
        name = json->get<engine::String>("Name");
        prize = json->get<engine::String>("Prize");
    }
    // Leaves out the prize on purpose of the last check: with no patch to supply it, reading sets
    // it to null, while the name survives.
    void writeToJson(engine::Dictionary* json) const override { json->setObject(name, "Name"); }

    engine::String* name = engine::String::create("spins");
    engine::String* prize = nullptr;
};

TEST(JsonConvertible, laysAPatchOverTheState) {
    engine::AutoreleasePool pool;
    // The pool has to come first, as the initialiser of name already creates a string.
    Goal goal;
    auto* patch = engine::Dictionary::create();
    patch->setObject(engine::String::create("coins"), "Prize");
    goal.updateWithJson(patch);
    EXPECT_EQ(goal.name->getText(), "spins");
    EXPECT_EQ(goal.prize->getText(), "coins");
    patch->setObject(engine::String::create("levels"), "Name");
    goal.updateWithJson(patch);
    EXPECT_EQ(goal.name->getText(), "levels");
    goal.updateWithJson(nullptr);
    EXPECT_EQ(goal.name->getText(), "levels");
    EXPECT_EQ(goal.prize, nullptr);  // it was never written
}

}  // namespace
