/*
 * Checks the paged game selector, both as single rooms that arrange the icons of one page and as a
 * whole layer that turns between pages. The Lobby object is data source and delegate at once: it
 * hands out the pages that a test has added and collects each report in one string. A test
 * therefore adds its pages before show, acts, and compares what take returns. Rooms can also be
 * built directly from an array, without the selector.
 */
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"

#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

using engine::Array;

namespace {

struct Lobby : engine::Object,
               GameSelectorLayerDelegate,
               GameIconsCollectionDataSource,
               GameIconsPageableCollectionDataSource {
    // Can stay empty, because splitGameZonesToPages ignores the games passed to it and returns the
    // pages that the test has prepared.
    Array* gameZonesForCollection(GameIconsCollection*) override { return Array::create(); }
    GameRulePolicyProtocol* gameRulePolicyForCollection(GameIconsCollection*) override { return policy; }
    Array* splitGameZonesToPages(GameIconsCollection*, Array*) override { return pages; }

    void gameSelectorLayerBannerClicked(EventMessage*) override { heard += "banner "; }
    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus, int) override {
        heard += "game " + std::to_string(zone->getZoneId()) + " ";
    }
    // A finished page turn leaves two notes, "to 1 " when it is about to happen and "on 1 " when
    // it has.
    void gameSelectorLayerWillSwitchPage(unsigned page) override { heard += "to " + std::to_string(page) + " "; }
    void gameSelectorLayerDidSwitchPage(unsigned page) override { heard += "on " + std::to_string(page) + " "; }
    void gameSelectorLayerDidScroll(float ratio) override { scrolled = ratio; }

    std::string take() { return std::exchange(heard, ""); }
    std::string heard;
    float scrolled = 1;
    // Borrowed: the fixture's strong pointer keeps the policy alive.
    FakePolicy* policy = nullptr;
    StrongPointer<Array> pages = Array::create();
};

struct GameSelector : GameIcons {
    GameSelector() { lobby->policy = policy; }

    void addPage(std::initializer_list<engine::Object*> zones) const { lobby->pages->addObject(Array::create(zones)); }
    // A room shows a zone with the name "Banner" as its banner layer and not as a game icon.
    static GameZone* banner() {
        auto* zone = makeZone(0, "Vertical");
        zone->setName(engine::String::create("Banner"));
        return zone;
    }
    GameSelectorLayer* show() {
        selector = GameSelectorLayer::create(lobby, lobby);
        openScreen()->addChild(selector);
        selector->setContentSize(1000, 390);
        selector->setScrollablePageSize({960, 390});
        step();
        // Drops what was reported while the layer was being built, so that a test hears just what
        // it causes itself.
        lobby->take();
        return selector;
    }
    GameSelectorRoomLayer* room(int index = 0) const {
        return engine::cast<GameSelectorRoomLayer>(selector->getTableView()->cellAtIndex(index));
    }

    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    GameSelectorLayer* selector = nullptr;
};

}  // namespace

TEST_F(GameSelector, fillsShortPagesUp) {
    // The counts fit a page of three columns, each holding one vertical icon or two horizontal
    // ones, where an empty column is filled with two items. One vertical icon leaves two columns,
    // giving 1 + 4 = 5. One horizontal icon also gives 5, as its half-used column gets no filler.
    // Two vertical icons and a horizontal one use all three columns and stay at 3.
    struct {
        std::vector<const char*> icons;
        unsigned items;
    } cases[] = {{{}, 6},
                 {{"Vertical"}, 5},
                 {{"Horizontal"}, 5},
                 {{"Vertical", "Vertical", "Horizontal"}, 3},
                 {{"Vertical", "Horizontal"}, 4}};
    for (const auto& [icons, items] : cases) {
        auto* page = Array::create();
        for (const char* icon : icons)
            page->addObject(makeZone(7, icon));
        auto* room = GameSelectorRoomLayer::create(policy);
        room->setGameZones(nullptr, page);
        EXPECT_EQ(room->getGameItemLayers()->count(), items) << icons.size();
        // Updating must not add fillers to a page that already has them.
        room->updateRoom();
        EXPECT_EQ(room->getGameItemLayers()->count(), items) << "once only";
    }
}

TEST_F(GameSelector, laysItsPagesOutInColumns) {
    const StrongPointer<GameZone> lower = makeZone(4);
    lower->setIsComplementary(true);
    auto* room = GameSelectorRoomLayer::create(policy);
    room->setContentSize(960, 390);
    room->setFirstPageOffset(70);
    // The banner is second in the page but last among the items, so the indices below skip it: 0
    // and 1 are the vertical icons, 2 and 3 the horizontal pair.
    room->setGameZones(nullptr, Array::create({makeZone(1, "Vertical"), banner(), makeZone(2, "Vertical"), makeZone(3),
                                               lower.getObject()}));
    const auto items = room->getGameItemLayers()->all<engine::Node>();
    ASSERT_EQ(items.size(), 5);
    EXPECT_EQ(items.back(), room->getBannerLayer()) << "it did not come first";
    EXPECT_LT(items[0]->getPositionX(), items[1]->getPositionX());
    // Games 3 and 4 share a column. The complementary game 4 stands at the bottom, and game 3
    // starts above its scaled height of 180.
    EXPECT_EQ(items[2]->getPositionX(), items[3]->getPositionX());
    EXPECT_GT(items[2]->getPositionY(), items[3]->getPositionY() + 180 * items[3]->getScaleY());
    EXPECT_EQ(items[3]->getPositionY(), 0);
}

TEST_F(GameSelector, showsOneBannerOnAPage) {
    auto* room = GameSelectorRoomLayer::create(policy);
    auto* last = banner();
    auto* page = Array::create({banner(), makeZone(1), makeZone(2), last});
    room->setGameZones(nullptr, page);
    EXPECT_EQ(room->getGameItemLayers()->all<GameSelectorBanner>().size(), 1);
    EXPECT_EQ(room->getGameItemLayers()->lastObject(), room->getBannerLayer());
    // Dropping the surplus banner happens in the room's own items; the array passed in keeps its
    // last element.
    EXPECT_EQ(page->lastObject(), last);
}

TEST_F(GameSelector, turnsPages) {
    // The pages hold games 1 and 2, 11 and 12, 21 and 22, so game 21 is on page 2 and game 5 is on
    // none.
    for (int page = 0; page < 3; ++page)
        addPage({makeZone(10 * page + 1, "Vertical"), makeZone(10 * page + 2, "Vertical")});
    show();
    EXPECT_EQ(selector->roomIndexForGame(21), 2);
    EXPECT_EQ(selector->roomIndexForGame(5), -1);
    EXPECT_FALSE(selector->getLeftArrowButton()->isEnabled());
    const engine::Point next = selector->getRightArrowButton()->getPosition();
    tap(next);
    step(0.05f);
    // This tap comes 0.05 seconds after the first and is ignored. If it counted, the notes would
    // go on to page 2.
    tap(next);  // the page is still turning
    step(0.1f, 3);
    EXPECT_EQ(lobby->take(), "to 1 on 1 ");
    // The ratio is negative and spans the way from the first page to the last: page 1 of 0 to 2 is
    // halfway, hence -0.5.
    EXPECT_NEAR(lobby->scrolled, -0.5f, 1e-4);
    EXPECT_TRUE(selector->getLeftArrowButton()->isEnabled());

    // Without animation both notes arrive within the call, so no step is needed.
    selector->scrollToGameZoneID(21, false);
    EXPECT_EQ(lobby->take(), "to 2 on 2 ");
    EXPECT_FALSE(selector->getRightArrowButton()->isEnabled());
    // A game that is on no page leaves the selector where it is, and switching paging off reports
    // nothing either.
    selector->scrollToGameZoneID(5, false);
    selector->setPagingEnabled(false);
    EXPECT_EQ(lobby->take(), "");
    // Between them, these two calls report page 2 once more and then the move to page 0.
    selector->setPagingEnabled(true);
    selector->scrollToRelativeContentOffset(0);
    EXPECT_EQ(lobby->take(), "to 2 on 2 to 0 on 0 ");
    // A drag of 300 to the left turns one page forward.
    swipe({600, 300}, {300, 300});
    step(0.1f, 10);
    EXPECT_EQ(lobby->take(), "to 1 on 1 ");
}

TEST_F(GameSelector, reportsTheChosenGame) {
    addPage({makeZone(7, "Vertical"), makeZone(8, "Vertical")});
    show();
    step();
    auto* item = room()->getGameItemLayers()->at<GameSelectorItemLayer>(1);
    tap(item->convertToWorldSpace({50, 50}));
    EXPECT_EQ(lobby->take(), "game 8 to 0 ") << "the page snaps in after each touch";
    // The layer is now 176 wider than its page of 960, so a touch 30 from the left falls on the
    // edge beside the page.
    selector->setContentSize(1136, 390);
    tap(selector->convertToWorldSpace({30, 20}));
    EXPECT_EQ(lobby->take(), "") << "the edge only shows that there is more";
    policy->statuses[8] = GameZoneStatus::Locked;
    // The icons pick up the changed status when they are built again, as nobody has notified them
    // of it.
    selector->reloadData();
    step();
    EXPECT_TRUE(room()->getGameItemLayers()->at<GameSelectorItemLayer>(1)->isGameLocked());
}

TEST_F(GameSelector, aLightGoesOverTheIcons) {
    // The glow takes its pictures from the shared cache by these names. One blank frame for each
    // icon shape is enough here.
    for (const char* kind : {"vertical", "horizontal"})
        engine::SpriteFrameCache::shared().addFrame(
            engine::SpriteFrame::createWithTexture(engine::Texture::create(engine::Picture::blank(4, 4))),
            engine::formatText("lobby/iconGlow_%s/0001.png", kind));
    addPage({makeZone(7, "Vertical"), makeZone(8, "Vertical"), makeZone(9, "Vertical"), makeZone(10, "Vertical")});
    show();
    selector->startGlowingAnimation(0.4f);
    std::string lit;
    for (int frame = 0; frame < 100; ++frame) {
        step(0.02f);
        std::string now;
        for (auto* item : room()->getGameItemLayers()->all<GameSelectorItemLayer>())
            now += item->getGlowingSprite() ? '*' : '.';
        // A pattern is added only when it differs from the last one noted, so a hundred frames
        // shrink to the sequence of changes.
        if (!lit.ends_with(now))
            lit += (lit.empty() ? "" : " ") + now;
    }
    // The light reaches the icons one after the other, and the first is still lit when the fourth
    // begins.
    EXPECT_EQ(lit, "*... **.. ***. ****");
    room()->stopGlowingAnimation();
    EXPECT_FALSE(room()->getGameItemLayers()->at<GameSelectorItemLayer>(0)->getGlowingSprite());
}
