/*
 * Spins the prize wheels and the two popups built around them, with the test playing the server
 * that names the winning sector and the prize. A player whose rank carries a multiplier is
 * prepared first, because the popups compute their sums from the active player and the games
 * bundle. One owner object listens as delegate to wheels and popups alike and writes a letter per
 * event. Spinning, stopping and the reward animation need time, so long runs of step lie between
 * the orders and the checks.
 */
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/SpecialBonus/QuellarSpinPostOfferPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Array;
using engine::Node;
using engine::String;

namespace {

/// Notes what it hears.
struct WheelOwner : engine::Object,
                    RouletteWheelSpriteDelegate,
                    QuellarSpinPostOfferPopupDelegate,
                    SpeedBonusPopupLayerDelegate {
    int sectors = 12;
    std::string notes;
    void spinningFinished() override { notes += 'f'; }
    int numberOfSectors() const override { return sectors; }
    void didStartSpiningQuellarSpinPostOfferPopup() override { notes += 's'; }
    void didCloseQuellarSpinPostOfferPopup() override { notes += 'x'; }
    void spinningStarted() override { notes += 's'; }
    void speedBonusCloseClicked() override { notes += 'x'; }
    void speedBonusPlayAgain() override { notes += 'a'; }
};

struct PrizeWheels : Stage, SampleContent {
    StrongPointer<WheelOwner> owner = engine::autoreleased(new WheelOwner);

    ~PrizeWheels() override {
        // Popups have to leave, and get a step to finish doing so, while the services in the
        // container still exist.
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }
    template <class Wheel>
    Wheel* createWheel(Node* picture) {
        auto* wheel = Wheel::create();
        wheel->setWheelSprite(picture);
        wheel->setDelegate(owner);
        // The wheel turns a separate picture node, so both have to be in the scene. A bare node is
        // enough, since just its rotation is read.
        scene->addChild(picture);
        scene->addChild(wheel);
        return wheel;
    }
    /// Whose level trebles the prizes: 1,000, 50,000 and 20,000 coins.
    static ZuvPlayer* preparePlayer() {
        locator()->getLocalizer()->initialize();
        auto* bundle = locator()->getGamesModel()->getGamesBundle();
        auto* lotteries = Array::create();
        for (const double value : {1000, 50000, 20000}) {
            auto* lottery = GameLottery::create();
            lottery->setRewardValue(value);
            lotteries->addObject(lottery);
        }
        bundle->setRouletteBonusLotteries(lotteries);
        auto* rank = GameRank::create();
        // The multiplier is found by comparing rank names, so this has to be the same "7" that the
        // player gets below.
        rank->setRank(String::create("7"));
        rank->setBonusMultiplier(3);
        bundle->setGameRanks(Array::create({rank}));
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setRank(String::create("7"));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        return player;
    }
    static int restOf(const Node* picture) {
        // Turns any number of full or backward turns into 0 to 359: -15 % 360 stays -15 in C++,
        // and adding 360 before the second remainder gives 345.
        return (static_cast<int>(std::lround(picture->getRotation())) % 360 + 360) % 360;
    }
};

}  // namespace

TEST_F(PrizeWheels, stopsWhereTheServerSays) {
    // The special wheel rests in the middle of a sector, counted backwards: with 12 sectors of 30
    // degrees, index 0 gives 360 - 15 = 345 and index 5 gives 345 - 5 * 30 = 195. The ordinary
    // wheel rests one sector further, 195 + 30 = 225 for the same index.
    for (const auto& [sectors, index, fast, plain] : {std::tuple(12, 0, 345.0f, 15.0f),
                                                      {12, 11, 15, 45},
                                                      {8, 1, 292.5f, 337},
                                                      {12, 5, 195, 225},
                                                      {16, 3, 281.25f, 303.75f}}) {
        owner->sectors = sectors;
        owner->notes.clear();
        auto *one = Node::create(), *other = Node::create();
        auto* special = createWheel<SpecialBonusWheelSprite>(one);
        auto* ordinary = createWheel<RouletteWheelSprite>(other);
        EXPECT_EQ(special->stopSpinningAtIndex(index), 0) << "it stands";
        // The cast gives both list elements one type, without which the list couldn't be deduced.
        for (RouletteWheelSprite* wheel : {static_cast<RouletteWheelSprite*>(special), ordinary}) {
            wheel->spin(false);
            step(0.1f, 20);
            EXPECT_TRUE(wheel->getIsSpinning());
            wheel->stopSpinningAtIndex(index);
        }
        step(0.05f, 200);
        // One 'f' from each wheel: both have come to rest within the ten seconds, and neither
        // tells it twice.
        EXPECT_EQ(owner->notes, "ff");
        // The tolerance covers the rounding to whole degrees in restOf, as some expected angles
        // have fractions.
        EXPECT_NEAR(restOf(one), fast, 1.5f) << sectors << " sectors, " << index;
        EXPECT_NEAR(restOf(other), plain, 1.5f) << sectors << " sectors, " << index;
    }
}

TEST_F(PrizeWheels, sellsOneMoreSpin) {
    preparePlayer();
    auto* product = Product::create();
    product->setId(5);
    product->setBonusMultiplier(5);
    product->setPremiumPrice(2);

    std::string missing;
    // Collects the log lines with this prefix while the popup is in use, leaving out those about
    // one label. The sink refers to a local string, so the former sink has to be put back before
    // the test ends.
    const auto sink = engine::setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>") && line.find("RankMultiplierBMLabel") == line.npos)
            missing.append(line) += '\n';
    });
    const StrongPointer<QuellarSpinPostOfferPopupLayer> popup = QuellarSpinPostOfferPopupLayer::create(owner);
    popup->setPostSpinProduct(product);
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    step(0.1f, 30);
    // The best prize times both multipliers: 50,000 * 3 for the rank * 5 for the product.
    EXPECT_STREQ(popup->getWinUpToValueLabel()->getString(), "750,000");
    EXPECT_STREQ(popup->getPriceLabel()->getString(), "SPIN FOR 2 USD");
    EXPECT_TRUE(popup->getBuyBtn()->isVisible());
    director->getKeypadDispatcher()->backClicked();
    EXPECT_FALSE(popup->isBeingDismissed());

    // The completed order starts the wheel by itself; no button is pressed for it.
    popup->onSetOrderConsumedComplete(PurchaseTransaction::create(PurchaseTransaction::Source::User, product));
    step(0.1f, 20);
    EXPECT_EQ(owner->notes, "s");
    // The prize is set before the wheel is told where to stop, so it is known when the reward is
    // shown: 20,000 * 3 * 5 = 300,000.
    popup->setLotteryWinValue(20000);
    popup->stopSpinningAtIndex(2);
    step(0.1f, 200);
    EXPECT_STREQ(popup->getRewardFormulaLabel()->getString(), "20,000 X 3 X 5");
    EXPECT_STREQ(popup->getRewardLabel()->getString(), "300,000");
    popup->collectClicked(nullptr);
    EXPECT_EQ(owner->notes, "sx");
    EXPECT_TRUE(popup->isBeingDismissed());
    engine::setLogSink(sink);
    EXPECT_EQ(missing, "");
}

TEST_F(PrizeWheels, multiplyTheSpecialBonus) {
    constexpr int stepsToMega = 4;
    for (const bool hasReel : {false, true}) {
        owner->notes.clear();
        auto* player = preparePlayer();
        player->setGameData(GameData::create());
        // At the fourth step the bonus comes with an additional multiplier reel, at the first
        // without it.
        player->getGameData()->setSpecialBonusProgressCounter(hasReel ? stepsToMega : 1);
        auto* multipliers = Array::create();
        for (const long long value : {2LL, 5LL}) {
            auto* multiplier = engine::Dictionary::create();
            multiplier->setObject(engine::CCNumber::create(value), "RewardValue");
            multipliers->addObject(multiplier);
        }
        locator()->getGamesModel()->getGamesBundle()->setRouletteBonusMultipliers(multipliers);

        const StrongPointer<SpecialBonusPopupLayer> popup = SpecialBonusPopupLayer::create();
        popup->setDelegate(owner);
        locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
        step(0.1f, 30);
        popup->getSpinBtn()->activate();
        step(0.1f, 25);
        EXPECT_EQ(owner->notes, "s");
        popup->stopWheelSpinningAtIndex(2);
        popup->setLotteryWinValue(20000);
        popup->setMultiplier(2);
        // Zero must leave the multiplier at 2; otherwise the total below would be lost.
        popup->setMultiplier(0);
        if (hasReel) {
            popup->setLotteryMultiplier(5);
            popup->stopExtraMultiplierSpinningAtIndex(2);
        }
        // After 12.5 seconds the wheel alone is done and the reward shows. With the reel the
        // reward has to wait for both, and is there after 6 more seconds.
        step(0.1f, 125);
        EXPECT_EQ(popup->getRewardAnimationCCB()->isVisible(), !hasReel) << "the reel takes longer";
        step(0.1f, 60);
        EXPECT_TRUE(popup->getRewardAnimationCCB()->isVisible());
        // Without the reel 20,000 * 3 * 2 = 120,000, and with it five times that, 600,000.
        EXPECT_EQ(popup->getTotalWin(), 20000 * 3 * 2 * (hasReel ? 5 : 1));
        director->getKeypadDispatcher()->backClicked();
        EXPECT_FALSE(popup->isBeingDismissed());
        popup->getCollectBtn()->activate();
        EXPECT_EQ(owner->notes, "sx");
        // Collecting tells the owner, and this owner just takes a note, so the test dismisses the
        // popup itself before the next round.
        locator()->getGUIManager()->dismissPopupLayer(popup);
        step(0.1f, 5);
    }
}
