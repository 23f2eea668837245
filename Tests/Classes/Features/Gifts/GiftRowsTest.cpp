/*
 * Builds the popups and rows of gifts from the sample's layouts and checks their texts, visibility
 * and positions. The constructor prepares the localizer, the atlases and an active player of rank
 * 5 before a test creates its rows. setEconomy() replaces the bundle of games, and rows take their
 * numbers from it when showCollectedFreeCoins() runs, so a test can change the economy under an
 * existing row. Gifts are requests with JSON parameters, made by gift().
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/CollectedGiftsCoinsTableRowCell.h"
#include "Classes/Features/Gifts/FriendsGiftsPopupLayer.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Log.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

/// Rows of the popups of gifts in the sample's own layouts.
struct GiftRows : Stage, SampleContent {
    GiftRows() {
        locator()->getLocalizer()->initialize();
        sheets->addObject(String::create("general"));
        sheets->addObject(String::create("common_popup"));
        sheets->addObject(String::create("bars"));
        sheets->addObject(String::create("gifts_popup"));
        locator()->getAtlasManager()->retainAtlases(sheets);
        auto* player = ZuvPlayer::create();
        player->setRank(String::create("5"));
        player->setLoyaltyStatusId(1);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    ~GiftRows() override {
        // Popups leave the director and a step runs while the services still exist; the container
        // is reset last.
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }

    /// A tier that multiplies and adds that much, and a rank that doubles free coins of 100.
    static void setEconomy(const char* tier) {
        // tier is pasted behind a comma inside the object of the status, so it has to be one or
        // more JSON members without outer braces. Value is JSON within a string, hence its escaped
        // quotes. Rank 5 meets the required rank of 1, which makes the free coins 100 * 2 = 200.
        locator()->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(
            (std::string(R"({"RankStatuses": [{"Id": 1, "RequiredRank": 1, "DepositMultiplier": 2}],
                "GameConfigurations": [{"Key": "FreeCreditsSettings", "Value": "{\"BaseRewardValue\": 100}"}],
                "LoyaltyStatuses": [{"StatusId": 1, )") +
             tier + "}]}")
                .c_str()));
    }
    static PendingRequest* gift(const std::string& parameters) {
        auto* request = PendingRequest::create();
        request->setParams(String::create(parameters));
        return request;
    }
    static GameUserShort* user(long long id, const char* name) {
        auto* user = GameUserShort::create();
        user->setUserId(id);
        user->setFirstName(String::create(name));
        return user;
    }

    StrongPointer<Array> sheets = Array::create();
};

}  // namespace

TEST_F(GiftRows, everythingIsInTheLayouts) {
    std::string missing;
    // The sink refers to the local string missing, so the former sink, which setLogSink() returns,
    // has to be put back before the test ends. Marked lines are collected unless they mention
    // fonts or one of the three nodes named here.
    const auto sink = setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>") && line.find("Font") == line.npos && line.find("'TipNode'") == line.npos &&
            line.find("'IconsNode'") == line.npos && line.find("'BackgroundsNode'") == line.npos)
            missing.append(line) += '\n';
    });
    setEconomy(R"("FreeCoinsMultiplier": 2, "FreeBonusesPercentage": 5)");
    locator()->getActivePlayerService()->setPendingRequest(Array::create({gift(R"({"RewardCredits": 5})")}));
    const StrongPointer<Array> popups = Array::create(
        {GiftsPopupLayer::create(nullptr, GiftsPopupLayer::TabType::CollectGifts, GiftsPopupLayer::nobody),
         FriendsGiftsPopupLayer::create(nullptr, FriendsGiftsPopupLayer::TabType::CollectGifts,
                                        FriendsGiftsPopupLayer::nobody)});
    for (auto* popup : popups->all<BasePopupLayer>()) {
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        step(0.5f, 2);
    }
    // A braced list in a range-for needs one element type, so the derived row is cast to its base.
    for (auto* row :
         {CollectedGiftsTableRowCell::create(Size{860, 78}),
          static_cast<CollectedGiftsTableRowCell*>(CollectedGiftsCoinsTableRowCell::create(Size{860, 78}))}) {
        row->setGift(gift(R"({"giftName": "FreeCoins", "RewardCredits": 5})"));
        row->showCollectedFreeCoins();
    }
    setLogSink(sink);
    EXPECT_EQ(missing, "");
}

TEST_F(GiftRows, tellWhatTheGiftHolds) {
    // The number of spins comes from the name of the gift, like the 20 in PunchProgramFree20Spins,
    // or from rewardValue, which is a string. Parameters with neither read as free coins.
    struct {
        const char* parameters;
        const char* text;
    } cases[] = {{R"({"giftName": "FreeCoins"})", "Has sent you free coins"},
                 {R"({"giftName": "PunchProgramFree20Spins"})", "Has sent you 20 free spins"},
                 {R"({"rewardType": "FreeSpins", "rewardValue": "7"})", "Has sent you 7 free spins"},
                 {"{}", "Has sent you free coins"}};
    auto* row = CollectedGiftsTableRowCell::create(Size{860, 78});
    for (const auto& [parameters, text] : cases) {
        row->setGift(gift(parameters));
        EXPECT_EQ(row->getGiftInfoLabel()->getString(), std::string(text));
    }
    auto* sent = gift("{}");
    sent->setSender(Sender::create());
    sent->getSender()->setFirstName(String::create("Åsa"));
    // Ö takes two bytes in UTF-8, so the initial has to be cut by characters: its first byte alone
    // would not be valid text.
    sent->getSender()->setLastName(String::create("Öberg"));
    row->setGift(sent);
    EXPECT_EQ(row->getFriendNameLabel()->getString(), std::string("Åsa Ö."));
    row->setIsSystem(true);
    EXPECT_FALSE(row->getDefaultCellMenu()->isVisible());
    EXPECT_TRUE(row->getDefaultCellSystemMenu()->isVisible());
}

TEST_F(GiftRows, theScratchCardAddsUp) {
    // The multiplier is rounded for its label while the result is cut off: 1000 * 1.9996 is
    // 1999.6, shown as 1,999 beside a 2.
    struct {
        const char* tier;
        const char* multiplier;
        const char* result;
    } cases[] = {{R"("FreeCoinsMultiplier": 2)", "2", "$2,000"},
                 {R"("FreeCoinsMultiplier": 1.5)", "1.5", "$1,500"},
                 {R"("FreeCoinsMultiplier": 1.9996)", "2", "$1,999"}};
    auto* row = CollectedGiftsTableRowCell::create(Size{860, 78});
    row->setGift(gift(R"({"giftName": "FreeCoins", "RewardCredits": 1000})"));
    for (const auto& [tier, multiplier, result] : cases) {
        setEconomy(tier);
        row->showCollectedFreeCoins();
        EXPECT_EQ(row->getFreeCoinsMultiplierLabel()->getString(), std::string(multiplier));
        EXPECT_EQ(row->getFreeCoinsResultLabel()->getString(), std::string(result));
    }
    EXPECT_TRUE(row->getScratchCellNode()->isVisible());
    // Setting a gift, even the same one, hides the scratch cell again, which a row needs before it
    // serves another gift.
    row->setGift(row->getGift());
    EXPECT_FALSE(row->getScratchCellNode()->isVisible()) << "the row is used again";

    auto* coins = CollectedGiftsCoinsTableRowCell::create(Size{860, 78});
    // No gift is set on this row: the 200 come from the economy, and 25% on top make 250. At 0%
    // the scratch content disappears and the 200 go to a label of their own.
    setEconomy(R"("FreeBonusesPercentage": 25)");
    coins->showCollectedFreeCoins();
    EXPECT_EQ(coins->getFreeCoinsLabel()->getString(), std::string("200"));
    EXPECT_EQ(coins->getFreeCoinsMultiplierLabel()->getString(), std::string("25%"));
    EXPECT_EQ(coins->getFreeCoinsResultLabel()->getString(), std::string("250"));
    setEconomy(R"("FreeBonusesPercentage": 0)");
    coins->showCollectedFreeCoins();
    EXPECT_FALSE(coins->getScratchContentNode()->isVisible());
    EXPECT_EQ(coins->getFreeCoinsSingleResultLabel()->getString(), std::string("200"));
}

TEST_F(GiftRows, friendsStandSideBySide) {
    auto* row = FriendsTableRowCell::create(Size{850, 62}, 2);
    const auto& cells = row->getFriendLayers();
    ASSERT_EQ(cells.size(), 2u);
    const float gap = cells[0]->getPosition().x;
    // The gap before the first cell is repeated between the two and after the second, so 850 is
    // three gaps and two widths. Cells 400 wide would stand at about 16.7 and 433.3.
    EXPECT_NEAR(cells[1]->getPosition().x, 2 * gap + cells[0]->getContentSize().width, 0.01f);
    EXPECT_NEAR(3 * gap + 2 * cells[0]->getContentSize().width, 850, 0.01f);

    auto *ann = user(1, "Ann"), *bob = user(2, "Bob");
    row->setFriendsArr(Array::create({ann, bob}));
    row->setFriendSelected(bob, true);
    // Cid isn't in this row, so selecting him leaves the others as they were.
    row->setFriendSelected(user(3, "Cid"), true);
    EXPECT_FALSE(row->isFriendSelected(ann));
    EXPECT_TRUE(row->isFriendSelected(bob));
    // Bob was selected in the second cell. With one friend left that cell is hidden and loses its
    // selection too, so the mark can't pass to whoever is put there next.
    row->setFriendsArr(Array::create({ann}));
    EXPECT_EQ(cells[0]->getFriendIconNode()->getChildrenCount(), 1u) << "one picture at a time";
    EXPECT_FALSE(cells[1]->isVisible());
    EXPECT_FALSE(cells[1]->isSelected());
}
