/*
 * Fills the bundle held by the games model from JSON and checks how zones are sorted, paged,
 * duplicated and featured when event messages arrive. The constructor loads five zones, and arrive
 * wraps a piece of message data and passes it to the bundle directly. Later tests look at a bundle
 * outside the model and at the reading of configuration values. The container and the director are
 * shared, so each test resets them at its end.
 */
#include "Classes/Model/Games/GamesBundle.h"

#include <gmock/gmock.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"

using testing::ElementsAre;

namespace {

struct GamesBundleTest : testing::Test {
    engine::AutoreleasePool pool;
    GamesModel* model = IocContainer::sharedInstance()->getGamesModel();
    // This pointer is taken before the constructor body updates the model, so the tests count on
    // the update keeping the same bundle object.
    GamesBundle* bundle = model->getGamesBundle();

    GamesBundleTest() {
        model->updateGamesBundle(GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "SubZones": [
            {"ZoneId": 12, "MinRank": 20, "ZoneData": {"OrderId": 2, "IsNew": true, "IconType": "Horizontal"}},
            {"ZoneId": 11, "MinRank": 5, "ZoneData": {"OrderId": 1, "IconType": "Vertical"}},
            {"ZoneId": 13, "MinRank": 30, "ZoneData": {"OrderId": 3, "IconType": "Horizontal"}},
            {"ZoneId": 14, "MinRank": 40, "ZoneData": {"OrderId": 4, "IconType": "Vertical"}},
            {"ZoneId": 15, "MinRank": 50, "ZoneData": {"OrderId": 5, "IconType": "Vertical"}}]}]})"));
    }
    ~GamesBundleTest() override {
        // The destructor body runs before the members go, so both resets happen while the pool
        // still exists.
        IocContainer::reset();
        engine::Director::reset();
    }

    void arrive(const char* data) {
        // Every message has the same id, 1, so a later call comes as a repeat of the same message
        // with new data.
        const auto text = std::string(R"({"Messages": [{"Id": 1, "Data": )") + data + "}]}";
        bundle->onEventMessagesArrived(nullptr, EventMessagesParser::parse(text.c_str()));
    }
    static std::vector<int> idsOf(const engine::Array* zones) {
        std::vector<int> ids;
        for (const auto* zone : zones->all<GameZone>())
            ids.push_back(zone->getZoneId());
        return ids;
    }
};

}  // namespace

TEST_F(GamesBundleTest, laysTheLobbyOutInPages) {
    // The order comes from OrderId, not from the JSON, where 12 stands before 11. Id 0 is the
    // banner's. The horizontal icons 12 and 13 share one place, which lets both fit on the first
    // page and leaves 14 and 15 for the second.
    const auto* pages = bundle->getSortedGamesZonesByPages();
    ASSERT_EQ(pages->count(), 2u);
    EXPECT_THAT(idsOf(pages->at<engine::Array>(0)), ElementsAre(0, 11, 12, 13))
        << "the banner first, flat icons in pairs";
    EXPECT_THAT(idsOf(pages->at<engine::Array>(1)), ElementsAre(14, 15));
}

TEST_F(GamesBundleTest, lobbyMessagesComeWithEachUpdateButCountOnce) {
    // The same message comes three times, yet only two copies of 12 may result. They are placed by
    // their own OrderId, 0 and 9, so they stand before 11 (1) and after 15 (5), while the primary
    // zone stays between 11 and 13.
    for (int update = 0; update < 3; ++update)
        arrive(R"({"Type": "DynamicLobby", "Zones": [
            {"ZoneId": 12, "IsDuplicate": true, "OrderId": 9, "IsFeatured": 3},
            {"ZoneId": 12, "IsDuplicate": true, "OrderId": 0},
            {"ZoneId": 13, "IconImage": "new.png", "MinVersion": "<empty>"}, {"ZoneId": "14", "OrderId": 0}]})");
    EXPECT_THAT(idsOf(bundle->getSortedGamesZones()), ElementsAre(12, 11, 12, 13, 14, 15, 12));
    const auto* copy = bundle->getDuplicatedZones()->at<GameZone>(0);
    // The copy is not marked as new, though its primary is.
    EXPECT_FALSE(copy->getZoneData()->getIsNew());
    const auto* primary = model->getGameZoneWithZoneId(12);
    EXPECT_TRUE(primary->getZoneData()->getIsNew());
    // IsFeatured came with an entry for a copy, yet it is the primary zone whose rank goes from 20
    // to 3.
    EXPECT_EQ(primary->getActualMinRank(), 3);
    EXPECT_TRUE(model->getGameZoneWithZoneId(13)->getZoneData()->getIconImageWasUpdated());
    // The text "<empty>" means no value, so it is read as null and not as a version.
    EXPECT_EQ(model->getGameZoneWithZoneId(13)->getZoneData()->getMinVersion(), nullptr);
}

TEST_F(GamesBundleTest, bannersFeatureTheirGames) {
    struct {
        const char* data;
        bool featured;
        int minRank;
    } cases[] = {{R"({"Banner": {"ActionType": "Game", "ZoneId": 12, "FeaturedFrom": 4}})", true, 4},
                 {R"({"Banner": {"ActionType": "Game", "ZoneId": 12}})", true, 20},
                 {R"({"Banner": {"ActionType": "Game", "ZoneId": 11, "FeaturedFrom": 4}})", false, 20},
                 {R"({"AllGamesFeatured": 10})", true, 10}};
    // The cases run one after another on the same bundle, so each message has to replace what the
    // last one did. The first brings the rank of 12 to 4, the second takes it back to its own 20,
    // the third features 11 and so ends it for 12, and the fourth features all games from 10.
    for (const auto& [data, featured, minRank] : cases) {
        arrive(data);
        EXPECT_EQ(model->getGameZoneWithZoneId(12)->getFeatured(), featured) << data;
        EXPECT_EQ(model->getGameZoneWithZoneId(12)->getActualMinRank(), minRank) << data;
    }
}

TEST_F(GamesBundleTest, onlyTheHeldBundleHearsOfMessages) {
    // This bundle is parsed but never given to the model, so both lists are still null.
    StrongPointer<GamesBundle> parsed = GamesBundleParser::parse(R"({"GameZones": []})");
    EXPECT_EQ(parsed->getDuplicatedZones(), nullptr);
    EXPECT_EQ(parsed->getGameRanks(), nullptr);
}

TEST_F(GamesBundleTest, configurationValuesThatCantBeReadGiveTheDefault) {
    auto* values = engine::Dictionary::create();
    struct {
        const char* value;
        unsigned count;
    } cases[] = {{"[1,2", 1}, {"", 1}, {"[]", 0}, {R"([\"a\",\"b\"])", 2}};
    auto* configurations = bundle->getGameConfigurationsBundle();
    configurations->setProperties(values);
    // The default has one entry, so a count of 1 shows that it was used. A valid empty list counts
    // 0 and must not be replaced by it, and quotes with a backslash before them are still read,
    // which gives 2.
    auto* missing = engine::Array::create({engine::String::create("other")});
    for (const auto& [value, count] : cases) {
        // The dictionary is changed in place after it was handed over, so getArray has to read the
        // current value each time.
        values->setObject(engine::String::create(value), "list");
        EXPECT_EQ(configurations->getArray(engine::String::create("list"), missing)->count(), count) << value;
    }
}
