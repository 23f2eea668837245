/*
 * Checks the endlessly scrolling selector: how it deals games out to rows, how it enlarges icons
 * near the focus, and how it scrolls to and reports games. The Lobby object supplies ten games and
 * the policy, and keeps the last scroll offset and the reported choices. Layout and configuration
 * are written in the fixture's constructor, before show creates a selector with the wanted number
 * of rows and lens mode.
 */
#include "Classes/Lobby/GameSelector/InfiniteGameSelector.h"

#include "Engine/Base/Values.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

using engine::Array;

namespace {

struct Lobby : engine::Object,
               GameIconsCollectionDataSource,
               GameIconsEditableCollectionDataSource,
               GameIconsCollectionDelegate,
               ScrollableGameIconsCollectionDelegate {
    Array* gameZonesForCollection(GameIconsCollection*) override { return games; }
    GameRulePolicyProtocol* gameRulePolicyForCollection(GameIconsCollection*) override { return policy; }
    bool canFillSpacesInCollection(GameIconsCollection*) override { return canFill; }
    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus, int index) override {
        // Notes are joined without a separator, so a test empties the string between two checks.
        heard += (zone ? std::to_string(zone->getZoneId()) : "nothing") + " at " + std::to_string(index);
    }
    void gameSelectorLayerDidScroll(float offset) override { scrolled = offset; }

    FakePolicy* policy = nullptr;
    StrongPointer<Array> games = Array::create();
    bool canFill = false;
    std::string heard;
    float scrolled = 0;
};

struct InfiniteSelector : GameIcons {
    InfiniteSelector() {
        lobby->policy = policy;
        writeLayout("icon.ccbi", "Node\n  size 100 60\nend\n");
        // The tests below depend on these numbers: the curve runs from scale 3 in the focus down
        // to 1 outside it.
        configure(R"({"Lobby": {
            "GameSlotIcon": {"InterfaceFileName": "icon.ccbi", "ContentNodeScale": "1"},
            "InfiniteGameSelector": {"ParallaxingFactor": "0.5", "ScaleCurveDistance": "2", "ScaleCurveArc": "120",
                "ScaleCurveMinScale": "1", "ScaleCurveMaxScale": "3", "ScrollingDuration": "1",
                "LensFocusWidth": "0.5", "FocusedOnTwoIcons": "0"}}})");
        for (int id = 1; id <= 10; ++id)
            lobby->games->addObject(makeZone(id));
    }
    InfiniteGameSelector* show(int rows, bool lensMode) {
        selector = InfiniteGameSelector::create(rows, lensMode, lobby, lobby);
        selector->setContentSize(800, 384);
        scene->addChild(selector);
        step();
        return selector;
    }
    /// What stands on a row, a letter for each cell.
    std::string cells(int row) const {
        std::string types;
        for (int cell = 0; cell < selector->getInfiniteScrollViewCellsCount(nullptr, row); ++cell)
            types += selector->getInfiniteScrollViewCellType(nullptr, row, cell)[0];
        return types;
    }

    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    InfiniteGameSelector* selector = nullptr;
};

}  // namespace

TEST_F(InfiniteSelector, spreadsTheGamesOverItsRows) {
    show(3, false);
    // Two layers come before the three rows of games, so the games start at index 2.
    EXPECT_EQ(selector->getInfiniteScrollViewContentLayersCount(nullptr), 5);
    // Ten games on three rows need four columns, which makes twelve cells: 4 + 3 + 3 games, with a
    // "v" in each of the two places left over. Once spaces can be filled, those places become "c"
    // as well.
    EXPECT_EQ(cells(0) + cells(1) + " " + cells(2) + " " + cells(3) + " " + cells(4), "fb cccc cccv cccv");
    lobby->canFill = true;
    EXPECT_EQ(cells(4), "cccc");
    show(1, true);
    EXPECT_EQ(cells(2), "cccccccccc");
}

TEST_F(InfiniteSelector, enlargesWhatIsInFocus) {
    show(1, true);
    // The result is half the curve's scale, so 3 gives 1.5 and 1 gives 0.5. Distances up to 0.5
    // from the focus keep the full scale, and from about 1.5 on the smallest applies.
    struct {
        float path, scale;
    } cases[] = {{0, 3}, {-0.4f, 3}, {0.5f, 3}, {1.5f, 1}, {-1.49f, 1}, {4, 1}};
    for (auto [path, scale] : cases)
        EXPECT_NEAR(selector->scaleCurveFunction(path).x, scale / 2, 0.03f) << path;
    EXPECT_GT(selector->scaleCurveFunction(0.8f).x, selector->scaleCurveFunction(1.2f).x);
    // Without lens mode even the icon in the middle gets the small scale.
    EXPECT_EQ(show(2, false)->scaleCurveFunction(0).x, 0.5f);
}

TEST_F(InfiniteSelector, goesToGamesAndReportsThem) {
    show(1, true);
    // The middle of the 800 by 384 selector, where the first game stands at the start.
    tap({400, 192});
    EXPECT_EQ(std::exchange(lobby->heard, ""), "1 at 0");
    selector->scrollToGameZoneID(4, false);
    EXPECT_NEAR(lobby->scrolled, 0.25f, 1e-4);
    // There is no game 99, so the offset stays at 0.25.
    selector->scrollToGameZoneID(99, false);
    EXPECT_NEAR(lobby->scrolled, 0.25f, 1e-4);
    selector->scrollToRelativeContentOffset(0.5f);
    EXPECT_NEAR(lobby->scrolled, 0.5f, 1e-4);
    // Ids start at 1 and indices at 0, so index 6 holds game 7.
    selector->gameIconSelected(lobby->games->at<GameZone>(6), GameZoneStatus::Available, engine::Integer::create(6));
    EXPECT_EQ(lobby->heard, "7 at 6");
}
