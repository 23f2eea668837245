/*
 * Puts items of several games on a bare stage and checks their timing, fading and removal without
 * the games themselves. The fixture supplies empty picture frames, a configuration built from a
 * piece of JSON and a way to add an item to the scene. Tests call an item's method, advance the
 * clock in small steps and look at position, opacity or parent just before and after the expected
 * moment. The last test does the same for a popup and its delegate.
 */
#include "Classes/Games/DoroduveDizerode/DiamondSprite.h"
#include "Classes/Games/DoroduveDizerode/DiamondsWinLinesCardSprite.h"
#include "Classes/Games/DoroduveDizerode/DiamondsWinningLineSprite.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoItemSprite.h"
#include "Classes/Games/Vovuvi/VovuviExclusionSymbolsPopupLayer.h"
#include "Classes/Games/Vovuvi/VovuviItemSprite.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

/// Items of games that stand on the stage alone.
struct ItemSprites : GUIStage {
    struct Game : Object, GameEventPopupLayerDelegate {
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override { ++dismissed; }
        int dismissed = 0;
    };

    ItemSprites() {
        // Frames without a texture are enough for items that look up their picture by name, and
        // nothing has to be loaded.
        for (const char* name : {"egg", "CashBack", "wild", "Ruby", "Ruby_active", "jolly"})
            SpriteFrameCache::shared().addFrame(SpriteFrame::create(nullptr, {0, 0, 10, 10}),
                                                std::string(name) + ".png");
    }
    // The cache is shared by the whole process, so frames left here would be found by later tests.
    ~ItemSprites() override { SpriteFrameCache::shared().removeAllFrames(); }

    // The JSON becomes the value of "Game", laid over a configuration whose file does not exist,
    // so what a test passes in is what the item finds.
    static QuellarGameConfiguration* game(const std::string& json) {
        const auto* none = QuellarGameConfiguration::create(String::create("eggs"), path({"no such file"}));
        return QuellarGameConfiguration::create(
            none, Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Game": )" + json + "}")}));
    }
    template <class Item>
    StrongPointer<Item> add(const char* name, QuellarGameConfiguration* configuration) {
        // The result is held by a strong pointer, because items take themselves off the scene and
        // the tests still ask for their parent afterwards.
        auto* item = Item::createWithName(String::create(name), {20, 20}, configuration);
        scene->addChild(item);
        return item;
    }
};

}  // namespace

TEST_F(ItemSprites, eggsFlyAsFastAsTheyMay) {
    auto* settings = game(R"({"Matrix": {"IconSprites": {"FlyingEggMaxVelocity": "100", "FlyingEggAcceleration": "50",
        "ButterflyLaunchDelay": "0.5"}}})");
    const auto egg = add<RediveZevoradudoItemSprite>("egg", settings);
    // At 50 the egg needs two seconds to reach 100, and covers 100 points on the way. So 25 points
    // take one second, and 300 take two seconds for the first 100 points and two more for the
    // other 200.
    struct {
        Point target;
        float seconds;
    } flights[] = {
        {{0, 0}, 0}, {{25, 0}, 1}, {{0, -100}, 2}, {{300, 0}, 4},  // 100 points until it is at full speed
    };
    for (const auto& [target, seconds] : flights)
        EXPECT_FLOAT_EQ(egg->calculateFlightDuration(target), seconds) << target.x << " " << target.y;

    EXPECT_FLOAT_EQ(egg->flyToAndDestroy({300, 0}, nullptr), 4);
    step(0.1f, 21);
    // After 2.1 seconds the egg has done 100 points while speeding up and 10 at full speed. The
    // tolerance is about what it flies in one step.
    EXPECT_NEAR(egg->getPositionX(), 110, 11);
    EXPECT_TRUE(egg->getParent());
    step(0.1f, 20);
    EXPECT_FALSE(egg->getParent());

    const auto butterfly = add<RediveZevoradudoItemSprite>("CashBack", settings);
    EXPECT_TRUE(butterfly->isSpecialItem());
    EXPECT_FLOAT_EQ(butterfly->calculateFlightDuration({15, 0}), 1.5f) << "at 30, the slowest";
}

TEST_F(ItemSprites, needTheirGamesConfiguration) {
    EXPECT_FALSE(RediveZevoradudoItemSprite::createWithName(String::create("egg"), {20, 20}, nullptr));
    EXPECT_FALSE(VovuviItemSprite::createWithName(nullptr, {20, 20}, game("{}"))) << "no picture for unknown ones";
    // A fallback picture is enough to create an item without a name. It has no parent, and the
    // flight at the end must cope with that and with the null argument.
    auto* unknown = RediveZevoradudoItemSprite::createWithName(
        nullptr, {20, 20}, game(R"({"Matrix": {"IconSprites": {"FallbackIconDummyName": "egg"}}})"));
    ASSERT_TRUE(unknown);
    EXPECT_FALSE(unknown->getName());
    EXPECT_FALSE(unknown->isSpecialItem());
    unknown->flyToAndDestroy({10, 0}, nullptr);
}

TEST_F(ItemSprites, creaturesGoWithoutFramesToo) {
    const auto wild = add<VovuviItemSprite>("wild", game("{}"));
    EXPECT_TRUE(wild->isWildCard());
    EXPECT_FALSE(wild->getPostFallingAction(true, 1));
    wild->performIdleAnimation();
    // The item has to stay for the whole half second: it is still there after 0.4 seconds and gone
    // after 0.7.
    wild->destroy(0.5f);
    step(0.1f, 4);
    EXPECT_TRUE(wild->getParent());
    step(0.1f, 3);
    EXPECT_FALSE(wild->getParent());
}

TEST_F(ItemSprites, theCardShowsTheLastThreeWins) {
    auto* picture = Sprite::create();
    // An offset and a scale of 2 tell a converted position from a copied one: the point (70, 40)
    // of the world is (10, 20) inside the picture.
    picture->setContentSize(200, 100);
    picture->setAnchorPoint(0, 0);
    picture->setPosition(50, 0);
    picture->setScale(2);
    auto* content = Node::create();
    content->setPosition(70, 40);
    EXPECT_FALSE(DiamondsWinLinesCardSprite::create(picture, nullptr));
    auto* card = DiamondsWinLinesCardSprite::create(picture, content);
    scene->addChild(card);
    EXPECT_EQ(content->convertToWorldSpace({0, 0}), Point(70, 40)) << "where it was";

    const StrongPointer<WinningLine> line = WinningLine::create();
    for (int i = 0; i < 4; ++i) {
        card->addWinLine(line, 1);
        step(0.1f, 4);
    }
    // Each new line pushes the older ones down by 20. The fourth moves the first from 34 to 14,
    // where it has faded to 0, and the three above stay fully visible.
    std::vector<std::pair<float, int>> rows;
    for (auto* row : card->getChildren()->all<DiamondsWinningLineSprite>())
        rows.emplace_back(row->getPositionY(), row->getOpacity());
    EXPECT_EQ(rows, (std::vector<std::pair<float, int>>{{14, 0}, {34, 255}, {54, 255}, {74, 255}}));
    card->clearLines();
    step(0.1f, 4);
    EXPECT_EQ(card->getChildrenCount(), 1u);
}

TEST_F(ItemSprites, aDiamondLightsUpOnceAndBursts) {
    const auto diamond = add<DiamondSprite>("Ruby", game("{}"));
    auto* lit = static_cast<Sprite*>(diamond->getChildren()->objectAtIndex(0));
    EXPECT_EQ(lit->getOpacity(), 0);
    diamond->highlightBeforeDestruction(0, 0.2f);
    step(0.1f, 14);  // sparkles without a description are gone as well
    EXPECT_EQ(lit->getOpacity(), 255);
    // Full opacity is set again, so that the 0 below is the work of destroy. The lit picture on
    // top has to fade along with the diamond.
    diamond->setOpacity(255);
    diamond->destroy(0.5f);
    step(0.1f, 7);
    EXPECT_EQ(diamond->getOpacity(), 0);
    EXPECT_EQ(lit->getOpacity(), 0);
}

TEST_F(ItemSprites, theExclusionIsAnnouncedUntilThePlayerClosesIt) {
    writeLayout("exclusion.ccbi", R"(Node
  size 960 640
  Sprite 1
  Menu 2
    MenuItem
      size 40 40
end
)");
    const StrongPointer<Game> delegate = autoreleased(new Game);
    // The frame format turns the name "jolly" into "jolly.png", one of the frames that the fixture
    // has put into the cache.
    const StrongPointer<VovuviExclusionSymbolsPopupLayer> popup = VovuviExclusionSymbolsPopupLayer::create(
        nullptr, game(R"({"Popup": {"ExclusionSymbols": {"InterfaceFileName": "exclusion.ccbi",
            "TagPaths": {"JollyIconSprite": "1", "CloseMenu": "2"}}},
            "MultiplierFeature": {"IconsLocationFrameFormat": "%s.png"}})"),
        String::create("jolly"), delegate);
    manager->presentPopupLayer(popup, 0, false);
    // Fifteen seconds pass without a dismissal, so the popup doesn't close by a timer within that
    // time. The button then ends it, and the delegate hears of it once.
    step(0.5f, 30);
    EXPECT_EQ(popup->getJollyIconSprite()->getDisplayFrame(), SpriteFrameCache::shared().getFrame("jolly.png"));
    EXPECT_EQ(delegate->dismissed, 0);
    static_cast<MenuItem*>(popup->getCloseMenu()->getChildren()->objectAtIndex(0))->activate();
    step(0.5f, 4);
    EXPECT_EQ(delegate->dismissed, 1);
}
