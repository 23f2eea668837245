/*
 * Checks how a punch program is read from JSON, copied, and turned into the fields of a tracking
 * event. read() creates an empty entity and lets it fill itself from the parsed dictionary; the
 * tests then ask the resulting tree of cards, policy, tracking and collections. The pool is a
 * member of the fixture, so autoreleased entities last for the whole test and can be held by plain
 * pointers.
 */
#include "Classes/Model/Player/PunchProgram.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Features/PunchProgram/PunchProgramTracking.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

struct PunchProgramTest : testing::Test {
    engine::AutoreleasePool pool;

    template <class T>
    static T* read(const char* json) {
        auto* entity = T::create();
        entity->readFromJson(CCJSONConverter::sharedConverter()->dictionaryFrom(json));
        return entity;
    }
};

}  // namespace

TEST_F(PunchProgramTest, isReadFromTheServersAnswer) {
    const auto* program = read<PunchProgram>(R"({
        "ActivePunchCard": {"Id": 4, "PunchCollectionId": 2, "MiddlePunch": 3, "FinalReward": {"TypeName": "Credits"},
                            "Expiration": {"IsExpired": true, "IsInFinal": true, "FinalSecondsLeft": 9}},
        "PunchPolicy": {"MultiMinPackValue1": 5, "MultiMinPackPunches1": 1, "MultiMinPackValue2": 9.5,
                        "MultiMinPackValue4": 50},
        "PunchTracking": {"ActiveCardStartDate": "/Date(1500000000000+0300)/"},
        "PunchCollections": [{"PunchCollectionId": 2, "Id": 7}, 5, {"Id": 3}]})");
    const auto* card = program->getActivePunchCard();
    EXPECT_EQ(card->getCardId(), 4);
    EXPECT_EQ(card->getMiddlePunch(), 3);
    EXPECT_EQ(card->getFinalReward()->getRewardType(), RewardType::Credits);
    // IsExpired outranks IsInFinal: the section is Expired with 0 seconds left, although
    // FinalSecondsLeft says 9.
    EXPECT_EQ(card->getExpiration()->getCuttentExpirationSection(), PunchExpiration::Section::Expired);
    EXPECT_EQ(card->getExpiration()->getCuttentExpirationSecondsLeft(), 0);
    // The third value is missing, and the 50 of the fourth does not get into the list. The second
    // value has no punches of its own and gets -1 instead, which keeps both lists equally long, so
    // that an index fits both.
    EXPECT_THAT(program->getPunchPolicy()->getMultiMinPackValues(), testing::ElementsAre(5, 9.5));
    EXPECT_THAT(program->getPunchPolicy()->getMultiMinPackPunches(), testing::ElementsAre(1, -1));
    // The milliseconds are taken as they stand; the +0300 behind them does not shift the time.
    EXPECT_EQ(program->getPunchTracking()->getActiveCardStartDate(), 1500000000000);
    // Neither the number 5 nor the dictionary after it gets into the list. A missing
    // PunchCollectionId alone is not the reason, as the tracking test below uses a collection
    // without one.
    EXPECT_EQ(program->getPunchCollections()->count(), 1u);
    EXPECT_EQ(program->getPunchCollections()->at<PunchCollection>(0)->getPunchCollectionId(), 2);
}

TEST_F(PunchProgramTest, copiesHaveTheirOwnCards) {
    const auto* program = read<PunchProgram>(R"({"ActivePunchCard": {"Id": 4}, "PunchTracking": {"ActiveCardId": 4},
                                                 "PunchCollections": [{"Id": 3, "PunchCards": [{"Id": 4}]}]})");
    auto* copy = copied(program);
    EXPECT_TRUE(program->isEqual(copy));
    // Tracking is left out of the copy, and the comparison above holds without it.
    EXPECT_FALSE(copy->getPunchTracking());
    // A card shared by both programs would show this change in the original too. There the count
    // must stay at -1, its value when the JSON gives none.
    copy->getActivePunchCard()->setPunchesCompleted(1);
    EXPECT_EQ(program->getActivePunchCard()->getPunchesCompleted(), -1);
    EXPECT_FALSE(program->isEqual(copy));
}

TEST_F(PunchProgramTest, isTrackedWithUpToThreePrizes) {
    using namespace PunchProgramTracking;
    const auto* program = read<PunchProgram>(R"({
        "PunchTracking": {"ActiveCardId": 4, "ActiveCardFreePunches": 2, "LastPunch": {"PaidUSD": 4.99}},
        "PunchCollections": [{"IsCompleted": true, "CollectionReward1": {"TypeName": "FreeSpins", "Amount": 10},
                              "CollectionReward3": {"TypeName": "LevelUp", "Amount": 2}}]})");
    const auto fieldOf = [](const engine::Dictionary* fields, const char* key) {
        // A field that is absent reads as "none", so its absence can be compared like a text.
        const auto* text = fields->get<engine::String>(key);
        return text ? text->getText() : "none";
    };
    const auto* prize =
        fillPunchEvent(program, Tracking_Event_Name::Prize, Tracking_Action::Collect, Tracking_Event::CollectionPrizes);
    EXPECT_EQ(fieldOf(prize, "Event"), "CollectionPrizes");
    EXPECT_EQ(fieldOf(prize, "Action"), "Collect");
    // Rewards move up to fill gaps: the collection has rewards 1 and 3, and they are tracked as
    // numbers 1 and 2. So RewardValue2 is the amount of the LevelUp, and there is no third type.
    EXPECT_EQ(fieldOf(prize, "RewardType"), "FreeSpins");
    EXPECT_EQ(fieldOf(prize, "RewardValue2"), "2");
    EXPECT_EQ(fieldOf(prize, "RewardType3"), "none");
    EXPECT_EQ(fieldOf(prize, "punch_card_punches_count_free"), "2");
    // The event is given as a number and must come out as StandardExpiration, so moving the values
    // of the enumeration would be noticed here.
    const auto* punch =
        fillPunchEvent(program, Tracking_Event_Name::Punch, Tracking_Action::None, static_cast<Tracking_Event>(11));
    EXPECT_EQ(fieldOf(punch, "PriceUSD"), "4.99");
    EXPECT_EQ(fieldOf(punch, "Event"), "StandardExpiration");
    EXPECT_EQ(fieldOf(punch, "Action"), "none");
}
