/*
 * Declares a game list that is at once the data source and the delegate of its own scroll view,
 * and the delegate of each icon in it. The view pulls cells and geometry from it by row and cell,
 * and the private helpers turn these into indices in the copied list of games. Rows are numbered
 * with the backgrounds first, so nearly every answer depends on whether a row comes before the
 * first icon row. Lengths and offsets along a row are in halves of the selector's height. With the
 * lens off, the rows are plain, evenly spaced and limited to single pages.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Widgets/InfiniteScrollView.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"

class GameSlotIconLayer;
class LobbyScrollingLens;

/// The lobby's games on endless rows in front of two backgrounds, which follow more slowly. With a lens, the icons in
/// its focus are large, and those beside it small and close together.
class InfiniteGameSelector : public BaseLayer,
                             public GameIconsCollection,
                             public InfiniteScrollView::DataSource,
                             public InfiniteScrollView::Delegate,
                             public GameIconDelegate,
                             public GUIConfigurable {
public:
    using View = InfiniteScrollView::Layer;

    // `rows` counts rows of icons only, and a number below 1 is taken as 1.
    static InfiniteGameSelector* create(int rows, bool lensMode, GameIconsCollectionDataSource* dataSource,
                                        GameIconsCollectionDelegate* delegate);
    InfiniteGameSelector();
    ~InfiniteGameSelector() override;
    virtual bool init(int newRows, bool newLensMode, GameIconsCollectionDataSource* dataSource,
                      GameIconsCollectionDelegate* delegate);

    AppConfiguration* lazyConfiguration() const override;
    void createGUI() override;
    void deleteGUI() override;
    using BaseLayer::setContentSize;
    // Also fits the backgrounds and the scroll view to the new size.
    void setContentSize(const engine::Size& size) override;

    void reloadData() override;
    void updateBackgroundSprite(engine::Sprite* sprite) override;
    void updateFarBackgroundSprite(engine::Sprite* sprite) override;
    // Does nothing, as the icons used here show no tournament badges.
    void updateTournamentsBadges() override {}
    void setScrollEnabled(bool enabled) override;
    bool isScrollEnabled() const override;
    // Does nothing for an id that isn't in the list.
    void scrollToGameZoneID(long zoneId, bool animated) override;
    // Takes a part of the whole loop, not pixels: 0.5 is half the way through the games.
    void scrollToRelativeContentOffset(float offset) override { scrollToContentOffsetAnimated(offset, false); }
    /// To a part of the loop of games.
    void scrollToContentOffsetAnimated(float relative, bool animated);

    /// For the rows of icons.
    virtual LobbyScrollingLens* getScrollingLens();
    /// How large icons are at a place of their path.
    virtual engine::Point scaleCurveFunction(float path);

    // The two backgrounds are layers of the view as well, so 3 rows of icons make 5 layers.
    int getInfiniteScrollViewContentLayersCount(View*) override { return rows + firstIconRow; }
    int getInfiniteScrollViewCellsCount(View*, int row) override;
    std::string getInfiniteScrollViewCellType(View*, int row, int cell) override;
    float getInfiniteScrollViewCellLength(View*, int row, int cell) override;
    Range<float> getInfiniteScrollViewVisibleArea(View*, int row) override;
    engine::Node* createInfiniteScrollViewCell(View*, const std::string& type) override;
    void populateInfiniteScrollViewCell(View*, int row, int cell, engine::Node* node) override;
    InfiniteScrollView::ResizeTransformer::Interface* getInfiniteScrollViewResizeTransformer(View*, int row) override;
    InfiniteScrollView::TrajectoryDriver::Interface* getInfiniteScrollViewTrajectoryDriver(View*, int row) override;
    InfiniteScrollView::Content::PathFunction* getInfiniteScrollViewScaleDriver(View*, int row) override;
    // Without the lens the player moves by pages, so there a scroll doesn't need the stop at the
    // first game.
    bool isInfiniteScrollViewLimitedToSinglePage() override { return !lensMode; }

    void infiniteScrollViewDidScroll(View*, int row, float relativeOffset) override;
    void infiniteScrollViewWillScrollInertially(View*, int steps, const InfiniteScrollView::Ranges& ranges) override;
    void infiniteScrollViewDidScrollInertially(View* view, const InfiniteScrollView::Ranges& ranges) override;

    void gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object* userObject) override;
    void gameIconReceivedLongTouch(GameZone* zone) override;
    void gameIconCanceled(GameZone* zone) override;
    void gameIconRemoved(GameZone* zone, engine::Object* userObject) override;

private:
    // The order carries meaning: isBackground() compares with firstIconRow, which is also the
    // number of backgrounds and the size of their array. A further background has to come before
    // it.
    enum Row { farBackgroundRow, backgroundRow, firstIconRow };

    /// What the configuration says. The lens' curve ends `arc` / 2 degrees from its top.
    struct Curve {
        float parallaxingFactor = 1;
        float distance = 0;
        float arc = 0;
        float minScale = 1;
        float maxScale = 1;
        // Used for animated scrolling only; other jumps pass 0.
        float scrollingDuration = 0;
        // Measured from the middle of the focus to one side, in path units.
        float lensFocusWidth = 0;
        // Puts the gap between two icons in the middle of the focus instead of one icon.
        bool focusedOnTwoIcons = false;
        // The cosine at the curve's end, and below it the factor that stretches the rest of the
        // cosine to the range of scales. Both are derived in lazyCurve() and not read.
        float bottom = 1;
        float height = 0;
    };
    struct Background {
        // A pattern for the cells, kept here because they are built and filled long after it was
        // handed over.
        StrongPointer<engine::Sprite> sprite;
        engine::Size targetSize;
    };

    const Curve& getCurve() const;
    Curve lazyCurve() const;

    void updateDisplayedZones();
    void updateBackground(Row row, engine::Sprite* sprite);
    void recalculateTargetBGSize(Background& background) const;
    engine::Node* createBackgroundCell(const Background& background) const;
    engine::Node* createGameIconCell();
    void updateGameIconCell(GameSlotIconLayer* icon, int index);
    /// Null for a place that the player may fill.
    GameZone* getGameZone(int index);

    bool isBackground(int row) const { return row < firstIconRow; }
    // Asks the data source on each call, so the answer may change between two reloads.
    bool canFillSpaces();
    int getZonesCount() const { return static_cast<int>(displayedZones->count()); }
    // Games run down the rows first and then on to the next cell: with 3 rows, the second icon row
    // (3) in cell 2 shows index 3 - 2 + 2 * 3 = 7.
    int getIconIndex(int row, int cell) const { return row - firstIconRow + cell * rows; }
    // The first cell speaks for all, as the length of an icon cell doesn't depend on its number.
    float getIconLength() { return getInfiniteScrollViewCellLength(scrollView, firstIconRow, 0); }
    /// From the middle of the focus to that of an icon.
    float getFocusShift() { return getCurve().focusedOnTwoIcons ? getIconLength() / 2 : 0; }
    float getVisibleAreaWidth(int row);
    float getContentLayerSpeedFactor(int row) const;
    /// Where the data source wants the middle of the list, in halves of its height.
    engine::Point getCenterOffset();
    void scrollByContentOffsetAnimated(float delta, float duration, bool skipFirstRow);

    int rows = 1;
    bool lensMode = false;
    // Decided before each inertial scroll and read during it: true if the scroll should stop when
    // it comes round to the first game.
    bool snapsOnSeam = false;
    // Null before createGUI() and after deleteGUI(), so users of it have to check.
    WeakPointer<View> scrollView;
    Background backgrounds[firstIconRow];
    // Starts as an empty array and not as null, so that counting games works before init().
    StrongPointer<engine::Array> displayedZones = engine::Array::create();
    // Made when a place without a game first needs it, then reused.
    StrongPointer<GameZone> fakeGameZone;
    LazyWrapper<Curve> curve;
};
