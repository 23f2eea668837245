/*
 * Shows the notices that appear during play on a test stage, and moves time on by hand to see what
 * they write and when they leave. Popups go through the GUI manager and report their end to a
 * recording delegate; the treasure, the sale's star and the advertisement's icon are put straight
 * into the node tree. The times matter: the tests look once before and once after the moment at
 * which a notice should go.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/OOCNodeController.h"
#include "Classes/Features/Purchases/OutOfCoinsLayer.h"
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/HUD/FreeCoinsIconLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/Popups/RespinPopupLayers.h"
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::String;

namespace {

struct GameNotices : Stage {
    struct Game : engine::Object, GameEventPopupLayerDelegate {
        // Keeps one tag for each call, so a test sees how often a popup reported its end as well
        // as which one did.
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override { dismissed.push_back(popup->getTag()); }
        std::vector<int> dismissed;
    };

    // Order matters here: popups and nodes are removed first and get a step to finish, then the
    // delegate they report to is released, and the container with its services goes last.
    ~GameNotices() override {
        director->popAllPopups(0);
        scene->removeAllChildren();
        step();
        game = nullptr;
        IocContainer::reset();
    }
    void present(BasePopupLayer* popup) {
        locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
        step(0.1f, 3);
    }

    SampleContent content;
    StrongPointer<Game> game = engine::autoreleased(new Game);
};

}  // namespace

TEST_F(GameNotices, ofRespinsCountTheirWin) {
    const String zone("dazurevudu"), file("dazurevudu_quellar_game_configuration.plist");
    // `create` takes pointers to mutable strings, hence the casts.
    auto* settings = QuellarGameConfiguration::create(const_cast<String*>(&zone),
                                                      engine::Array::create({const_cast<String*>(&file)}));
    const StrongPointer<RespinEndPopupLayer> popup = RespinEndPopupLayer::create(settings, game, 1234567.8, 3);
    present(popup);
    EXPECT_STREQ(popup->getRespinsCountLabel()->getString(), "3 respins");
    step(0.5f, 5);
    auto* amount = popup->getCCBLayer()->getCCBLayerChildByTagPath(popup->getWinAmountLabelTagPath());
    // The fraction is cut off and not rounded: 1234567.8 would otherwise read 1,234,568. The steps
    // before this give the label time to reach its final amount.
    EXPECT_STREQ(engine::cast<engine::Label>(amount)->getString(), "1,234,567");
    // The tap must not end the popup at once: 1.1 seconds later it is still there, and it goes
    // during the four seconds after that. The test sets no tag, and -1 is what the popup then
    // reports.
    tap({100, 100});
    step(1.1f);
    EXPECT_TRUE(game->dismissed.empty()) << "too early";
    step(0.5f, 8);
    EXPECT_EQ(game->dismissed, std::vector<int>{-1}) << "by itself";
}

TEST_F(GameNotices, withOnePictureShowItAsHighAsTheyWere) {
    const StrongPointer<SpriteGameEventPopupLayer> popup = SpriteGameEventPopupLayer::create(
        String::create("coin.png"), String::create("general"), 2.0f, game.getObject());
    popup->setSpriteScreenHeightRelativeScale(0.9f);
    present(popup);
    // Measured with its scale, since the picture's own size says nothing about its height on the
    // screen.
    EXPECT_NEAR(popup->getSprite()->getSizeScaled().height, 0.9f * director->getWinSize().height, 0.1f);
    step(0.5f, 5);
    EXPECT_EQ(game->dismissed.size(), 1u);
}

TEST_F(GameNotices, aHiddenTreasureTakesAllTouchesUntilItIsGone) {
    auto* treasure = HiddenTreasureLayer::create(1'250'000);
    scene->addChild(treasure);
    treasure->show();
    EXPECT_STREQ(treasure->getGiftValueLabel()->getString(), "$1,250,000");
    step(0.5f, 3);
    // Still in the tree after 1.5 seconds and gone after 2.5. The last check asks the scene,
    // because `treasure` is a raw pointer and may be dangling by then.
    EXPECT_TRUE(treasure->getParent());
    step(0.5f, 2);
    EXPECT_EQ(scene->getChildrenCount(), 0u);
}

TEST_F(GameNotices, aSaleCountsMinutesAndThenSeconds) {
    auto* star = OutOfCoinsLayer::create(600, 600, nullptr, 76.0f, nullptr);
    scene->addChild(star);
    step();
    // From 60 seconds up the star shows minutes, below that seconds: 540 gives 9 and 59 gives 59.
    // One-digit and two-digit numbers have a label each, and null means that the label is hidden.
    struct {
        int seconds;
        const char *single, *twoDigits;
    } cases[] = {{600, nullptr, "10"}, {540, "9", nullptr}, {60, "1", nullptr}, {59, nullptr, "59"}, {9, "9", nullptr}};
    // `EXPECT_STREQ` takes two null pointers as equal, so a hidden label can be compared like a
    // text.
    const auto text = [](const engine::Label* label) { return label->isVisible() ? label->getString() : nullptr; };
    for (const auto& [seconds, single, twoDigits] : cases) {
        star->updateTimer(seconds);
        EXPECT_STREQ(text(star->getSingleDigitLabel()), single) << seconds;
        EXPECT_STREQ(text(star->getDoubleDigitLabel()), twoDigits) << seconds;
    }
    EXPECT_EQ(star->evaluateColor(0), engine::Color3(0x8c, 0xf0, 0x5a));
    // Red rises from 140 to 198 in this first quarter, with about as much again still to come
    // before the next colour.
    EXPECT_EQ(star->evaluateColor(0.25f), engine::Color3(0xc6, 0xe9, 0x6a)) << "half way to the next one";
    EXPECT_EQ(star->evaluateColor(2), engine::Color3(0xff, 0x3a, 0x2e));
}

TEST_F(GameNotices, theStarOfAnOfferGoesWithIt) {
    auto *bar = engine::Node::create(), *menu = engine::Node::create();
    bar->setContentSize(1136, 76);
    menu->setContentSize(54, 56);
    scene->addChild(bar);
    bar->addChild(menu);
    // Made before there is an offer, so the star has to come from the notification and not from a
    // look at the cache on creation.
    const StrongPointer<OOCNodeController> controller = OOCNodeController::create(bar, menu);
    EXPECT_FALSE(controller->getOutOfCoinsLayer());

    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    const StrongPointer<EventMessage> offer = EventMessage::create();
    offer->setData(EventMessageData::create());
    offer->getData()->setSale(EventMessageSale::create());
    offer->getData()->getSale()->setIconVisual(String::create("OOCStar"));
    offer->setHasTimer(1);
    offer->setDuration(120);
    offer->setSecondsLeftToExpiration(2);
    offer->startTickTimer();
    // The offer is in the cache before the notification, so whoever reacts to it can find it
    // there.
    popups->getCachedMessages()->addObject(offer);
    popups->notifyMessageCached(offer);
    step();
    ASSERT_TRUE(controller->getOutOfCoinsLayer());
    step(1, 3);
    // The controller lets go of the star once the two seconds are over. The node itself gets
    // another second to leave the bar, after which only the menu remains.
    EXPECT_FALSE(controller->getOutOfCoinsLayer());
    step(0.5f, 2);
    EXPECT_EQ(bar->getChildrenCount(), 1u);
}

TEST_F(GameNotices, anAdvertisementSaysWhatItPays) {
    struct Bar : engine::Object, FreeCoinsIconLayerDelegate {
        void didSelectFreeCoinsAd(engine::Node* button) override { pressed = button; }
        // Weak, so that the noted button doesn't keep a removed icon's parts alive.
        WeakPointer<engine::Node> pressed;
    };
    const StrongPointer<Bar> bar = engine::autoreleased(new Bar);
    const StrongPointer<EventMessage> offer = EventMessage::create();
    offer->setData(EventMessageData::create());
    offer->getData()->setRewardType(String::create("Credits"));
    offer->getData()->setRewardValue(25000);
    // One offer serves both places. The icon has a main node for each, and just the one for the
    // current place may be visible, with its own label and button.
    for (const bool isLobby : {true, false}) {
        auto* icon = FreeCoinsIconLayer::create(offer, isLobby, bar.getObject());
        scene->addChild(icon);
        EXPECT_EQ(icon->getLobbyMainNode()->isVisible(), isLobby);
        EXPECT_EQ(icon->getGameMainNode()->isVisible(), !isLobby);
        auto* label =
            engine::cast<engine::Label>(isLobby ? icon->getLobbyFreeCoinsLabel() : icon->getGameFreeCoinsLabel());
        EXPECT_STREQ(label->getString(), "25K");
        auto* button = isLobby ? icon->getLobbyFreeCoinsBtn() : icon->getGameFreeCoinsBtn();
        button->activate();
        EXPECT_EQ(bar->pressed, button);
        icon->removeFromParent();
    }
}
