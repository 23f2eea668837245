/*
 * Checks a single game icon of the selector: its download display, the reasons it gives for
 * staying shut, its jackpot counter and its change to another game. The fixture builds the icon
 * from a zone, the fake policy and the fake owner. Tests then change its state through direct
 * calls, policy notifications or the jackpot manager, and compare the visible nodes, the label
 * texts and what the owner heard.
 */
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"

#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

using State = GameIconDisplay::DownloadingState;

namespace {

struct GameSelectorItem : GameIcons {
    GameSelectorItem() {
        localize(R"({"DownloadLabelFormat_Default": "Get it", "DownloadLabelFormat_Downloading": "Loading",
                     "GameIcon_DownloadingState_Paused": "Paused", "DownloadLabelFormat_Premium": "Premium",
                     "GameSelector_Locked": "From level %d", "GameSelector_ComingSoon": "Soon"})");
    }
    GameSelectorItemLayer* show(GameZone* zone) {
        // The pointer moves on to the new item, while one shown earlier stays on the scene.
        item = GameSelectorItemLayer::create(zone, policy, owner);
        scene->addChild(item);
        step();
        return item;
    }

    GameSelectorItemLayer* item = nullptr;
};

}  // namespace

TEST_F(GameSelectorItem, showsTheDownload) {
    setGames({});
    show(makeZone(7));
    // The cases run in order on one item and build on each other. A percentage of -1 leaves the
    // bar as it was, so the 30 set by Downloading still stands at Paused and at Complete. Complete
    // also leaves the label's last text, "Paused", and merely hides it.
    struct {
        State state;
        int percent;
        bool bar, label, offer, spinner;
        float progress;
        const char* text;
    } cases[] = {{State::NotDownloaded, -1, true, false, true, false, 0, "Get it"},
                 {State::Started, -1, true, true, false, true, 0, "Loading"},
                 {State::Downloading, 30, true, true, false, false, 30, "Loading"},
                 {State::Paused, -1, true, true, false, true, 30, "Paused"},
                 {State::Complete, -1, false, false, false, false, 30, "Paused"}};
    for (const auto& [state, percent, bar, label, offer, spinner, progress, text] : cases) {
        item->updateDownloadingBar(state, percent, nullptr);
        EXPECT_EQ(item->getDownloadProgressNode()->isVisible(), bar) << text;
        EXPECT_EQ(item->getDownloadProgressLabel()->isVisible(), label) << text;
        EXPECT_EQ(item->getDownloadResNode()->isVisible(), offer) << text;
        EXPECT_EQ(item->getSpinnerLayer()->isVisible(), spinner) << text;
        EXPECT_EQ(item->getDownloadProgressTimer()->getPercentage(), progress) << text;
        EXPECT_STREQ(item->getDownloadProgressLabel()->getString(), text);
    }
}

TEST_F(GameSelectorItem, premiumGamesOfferThemselvesInPlaceOfTheirDownload) {
    for (const char* iconType : {"Horizontal", "Vertical"}) {
        const StrongPointer<GameZone> zone = makeZone(7, iconType);
        zone->getZoneData()->setPremiumAccessTypeStr(engine::String::create("VerifiedEmail"));
        setGames({zone});
        show(zone)->updateDownloadingBar(State::Downloading, 30, nullptr);
        // A horizontal icon shows the premium text in its download bar in spite of the 30 percent
        // passed in. A vertical one hides the bar and leaves the label empty.
        const bool isHorizontal = item->getIconType() == GameZone_IconType::Horizontal;
        EXPECT_EQ(item->getDownloadProgressNode()->isVisible(), isHorizontal);
        EXPECT_STREQ(item->getDownloadProgressLabel()->getString(), isHorizontal ? "Premium" : "");
    }
}

TEST_F(GameSelectorItem, tellsWhyTheGameDoesNotOpen) {
    // The status is set before the item is built, so the item shows its lock from the start.
    policy->statuses[7] = GameZoneStatus::Locked;
    show(makeZone(7));
    EXPECT_TRUE(item->getLockStateNode()->isVisible());
    tap({150, 90});
    step(0.1f, 3);
    // The 12 is the minimum rank that makeZone gives each zone, put into the localized "From level
    // %d".
    EXPECT_STREQ(item->getLockerConditionLabel()->getString(), "From level 12");
    EXPECT_TRUE(item->getLockerConditionNode()->isVisible());
    // The bubble from the first tap is still up, so the next tap leaves its text alone although
    // the status has changed. Three seconds later it is gone, and a further tap gives the new
    // reason.
    policy->notifyListenersGameZoneStatusChanged(item->getGameZone(), GameZoneStatus::ComingSoon);
    tap({150, 90});
    EXPECT_STREQ(item->getLockerConditionLabel()->getString(), "From level 12") << "one bubble at a time";
    step(0.1f, 30);
    EXPECT_FALSE(item->getLockerConditionNode()->isVisible());
    tap({150, 90});
    EXPECT_STREQ(item->getLockerConditionLabel()->getString(), "Soon");
    // A game that can't be opened answers with the bubble alone: none of the three taps reached
    // the owner.
    EXPECT_EQ(owner->take(), "");

    policy->notifyListenersGameZoneStatusChanged(item->getGameZone(), GameZoneStatus::Available);
    tap({150, 90});
    EXPECT_EQ(owner->take(), "selected 7 ");
    // Six steps of 0.2 hold the touch for 1.2 seconds, which counts as a long one. Letting go then
    // adds no "selected".
    down({150, 90});
    step(0.2f, 6);
    up({150, 90});
    EXPECT_EQ(owner->take(), "held 7 ");
}

TEST_F(GameSelectorItem, countsItsJackpotUp) {
    const StrongPointer<GameZone> zone = makeZone(7);
    zone->getZoneData()->setJackpots(engine::Array::create({engine::String::create("gold")}));
    show(zone);
    // The zone names its jackpot, but the container is missing until a payout for that key has
    // arrived.
    EXPECT_FALSE(item->getJackpotContainer());
    auto* spin = PlayLotteryCallback::create();
    auto* jackpot = Jackpot::create();
    jackpot->setKey(engine::String::create("gold"));
    jackpot->setPayout(2'000'000);
    spin->setJackpots(engine::Array::create({jackpot}));
    IocContainer::sharedInstance()->getJackpotManager()->updateJackpotsFromPlayLotteryCallback(spin);
    // The counter climbs towards the payout instead of jumping there: after 30 seconds it is still
    // 10,000 short of 2,000,000, and after 60 it shows the exact sum.
    step(30);
    EXPECT_STREQ(item->getJackpotPayoutLabel()->getString(), "1,990,000");
    step(30);
    EXPECT_STREQ(item->getJackpotPayoutLabel()->getString(), "2,000,000");
}

TEST_F(GameSelectorItem, isBuiltAnewForAnotherGame) {
    show(makeZone(7));
    // The existing item takes the new zone, and the tap proves that its touches now report game 8
    // and no longer game 7.
    item->setGameZone(makeZone(8));
    tap({150, 90});
    EXPECT_EQ(owner->take(), "selected 8 ");
}
