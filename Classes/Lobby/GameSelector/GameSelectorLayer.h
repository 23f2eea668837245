/*
 * Declares the layer that joins a paged table, its data and the collection interface through which
 * the lobby steers it. It is data source and delegate of its own table and the delegate of the
 * pages in it, so requests come in through the collection methods and events go out through
 * getDelegate. Two arrays carry the content, a flat list of zones and the same zones split into
 * pages; the number of pages is read from the second. The table exists between createGUI and
 * deleteGUI, and methods that may be called outside that span test for it.
 */
#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Lobby/GameSelector/GameSelectorRoomLayer.h"
#include "Engine/Nodes/Sprite.h"

/// The lobby's games on pages that turn, with arrows at the sides. At the edges the pages fade into the background.
class GameSelectorLayer : public BaseLayer,
                          public GameIconsPageableCollection,
                          public engine::TableViewDataSource,
                          public engine::TableViewDelegate,
                          public GameSelectorRoomLayerDelegate,
                          public GlowingProtocol {
public:
    static GameSelectorLayer* create(GameIconsCollectionDataSource* dataSource, GameSelectorLayerDelegate* delegate);
    bool init(GameIconsCollectionDataSource* dataSource, GameIconsCollectionDelegate* delegate) override;
    // The collection stores its delegate under a more general type, so it is cast back on each
    // call. The result is null if there is none or if it is of another kind, and callers have to
    // test it.
    GameSelectorLayerDelegate* getDelegate() const {
        return dynamic_cast<GameSelectorLayerDelegate*>(getCollectionDelegate());
    }

    // Asks for the GUI from init on, which is why the data source has to be stored before
    // BaseLayer::init runs.
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

    void reloadData() override;
    engine::Array* getRoomGameZones() const { return roomGameZones; }
    /// The pages, an array of zones for each.
    engine::Array* getGameZones() const { return gameZones; }
    // Gives 0 before the first reloadData and whenever there was nothing to split, which lets
    // loops over the pages skip the null array.
    unsigned getRoomsNumber() const override { return gameZones ? gameZones->count() : 0; }

    // The page comes as a float and loses its fraction: 1.9 leads to page 1.
    void switchToRoom(float room, bool animated) override;
    int roomIndexForGame(long zoneId) const override;
    int currentRoomIndex() const override;
    // Changes when a turn has ended, so it can be compared with the page a new turn leads to.
    PLAIN_VALUE(unsigned, LastViewedPageIdx, 1)
    void setScrollEnabled(bool enabled) override;
    bool isScrollEnabled() const override;
    /// The pages snap in when it is switched on.
    void setPagingEnabled(bool enabled) override;
    bool isPagingEnabled() const override;
    void scrollToRelativeContentOffset(float offset) override;
    void setScrollablePageSize(const engine::Size& size) override;
    /// How far the pages stand to the right of the middle.
    virtual float getTableViewSiftOffsetX() const;

    void updateBackgroundSprite(engine::Sprite* sprite) override;
    virtual void updateCurrentRoomIcons();
    void updateTournamentsBadges() override;

    engine::TableView* getTableView() const { return tableView; }
    engine::ControlButton* getLeftArrowButton() const { return leftArrowButton; }
    engine::ControlButton* getRightArrowButton() const { return rightArrowButton; }

    /// Over the icons of the present page.
    void startGlowingAnimation(float) override;
    // Does nothing, as the glow belongs to the pages: scrollViewWillPage stops it on the page
    // being left, and startGlowingAnimation stops it before starting anew.
    void stopGlowingAnimation() override {}

    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;
    // One cell stands for one page, so indexes of cells and pages are the same.
    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(getRoomsNumber()); }
    void scrollViewDidScroll(engine::ScrollView* view) override;
    // The pages lie in a single row, so the column is the page number and the row goes unused.
    void scrollViewWillPage(engine::ScrollView*, int row, int column) override;
    void scrollViewDidPage(engine::ScrollView*, int row, int column) override;

    void gameSelectorRoomLayerBannerClicked(EventMessage* message) override;
    void gameSelectorRoomLayerLongTouch(GameZone* zone) override;
    void gameSelectorRoomLayerDidSelectGameZone(GameZone* zone, GameZoneStatus status) override;
    void gameSelectorRoomLayerDidCancelGameZone(GameZone* zone) override;
    void gameSelectorRoomLayerDidRemoveGameZone(GameZone* zone) override;

private:
    using ArrowAction = void (GameSelectorLayer::*)(engine::Object*, unsigned);

    void createTable();
    void createMasks();
    engine::GradientLayer* createMask(engine::Color4 left, engine::Color4 right, float anchorX);
    void layOutMasks();
    engine::ControlButton* createArrow(const char* side, ArrowAction clicked, int zOrder);
    void updateArrowButtonsEnabling();
    // Works without null tests, so call it only while the table and both arrows exist.
    void enableArrows(int column);
    void previousRoomClicked(engine::Object*, unsigned) { turnPage(-1); }
    void nextRoomClicked(engine::Object*, unsigned) { turnPage(1); }
    void turnPage(int step);
    GameSelectorRoomLayer* getRoom(int index) const;

    // Replaced together with gameZones in reloadData; the pages are split from this list, so
    // changing one alone would set them at odds.
    StrongPointer<engine::Array> roomGameZones;
    StrongPointer<engine::Array> gameZones;
    // Null while there is no GUI, and tested for that throughout the class.
    StrongPointer<engine::TableView> tableView;
    StrongPointer<engine::GradientLayer> leftMask;
    StrongPointer<engine::GradientLayer> rightMask;
    StrongPointer<engine::Sprite> maskedBackgroundSprite;  // shows where the masks have taken the pages away
    // Kept so that a new page size can place the copy again. It is weak because the sprite belongs
    // to someone else; once it is gone, null arrives in updateBackgroundSprite and the copy is
    // hidden.
    WeakPointer<engine::Sprite> lastBackgroundSprite;
    StrongPointer<engine::ControlButton> leftArrowButton;
    StrongPointer<engine::ControlButton> rightArrowButton;
};
