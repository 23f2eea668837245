#pragma once

#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/TabsPopupLayer.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"

/// What the player chooses a game for.
enum class MiniLobbyPopupMode {
    Plain,
    FavouriteSlot,  // among those that aren't favourites yet
    FreeSpins,      // and has to
    ExtraWins,      // the two kinds of booster missions
    LevelUp,
};

/// A small lobby to choose one game in. It opens no game: whoever asked hears exactly once what was chosen, or, without
/// a zone, that nothing was.
class MiniLobbyPopupLayer : public TabsPopupLayer,
                            public GameIconsCollectionDataSource,
                            public GameIconsSpaceableCollectionDataSource,
                            public GameIconsCollectionDelegate,
                            public PendingMessagesLocker,
                            public BoosterMultiplier::Logic::PopupsLocker {
public:
    using Mission = BoosterMultiplier::Logic::MissionEntity;

    CREATE_WITH_INIT_ARGUMENTS(MiniLobbyPopupLayer)
    MiniLobbyPopupLayer() : PendingMessagesLocker(true, false), PopupsLocker(true, false) {}

    using TabsPopupLayer::init;
    /// At least one free spin to play, and a mission, decide on the mode. The delegate isn't held.
    virtual bool init(MiniLobbyPopupMode newMode, int newFreeSpins, Mission* newMission,
                      GameIconsCollectionDelegate* newDelegate);
    virtual bool init(Mission* newMission, GameIconsCollectionDelegate* newDelegate) {
        return init(mode, freeSpins, newMission, newDelegate);
    }
    virtual bool init(MiniLobbyPopupMode newMode, int newFreeSpins, GameIconsCollectionDelegate* newDelegate) {
        return init(newMode, newFreeSpins, nullptr, newDelegate);
    }
    virtual bool init(MiniLobbyPopupMode newMode, GameIconsCollectionDelegate* newDelegate) {
        return init(newMode, freeSpins, nullptr, newDelegate);
    }
    virtual bool init(GameIconsCollectionDelegate* newDelegate) { return init(mode, freeSpins, nullptr, newDelegate); }

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Node, GameCountsNode)
    LAZY_NODE(engine::Node, LocksOverlayNode)
    LAZY_NODE_IN(FreeSpinsOverlayNode, engine::Label, FreeSpinsCountLabel)

    void createGUI() override;
    void onTabSwitched(int index) override;
    void onEnterTransitionDidFinish() override;
    void dismissSelf() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return mode != MiniLobbyPopupMode::FreeSpins; }

    engine::Array* gameZonesForCollection(GameIconsCollection* collection) override;
    float getCollectionIconDistanceFactor(GameIconsCollection*) override { return 2; }
    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;

private:
    engine::Node* getOverlayNode(MiniLobbyPopupMode of) const;
    engine::Node* getFreeSpinsOverlayNode() const { return getOverlayNode(MiniLobbyPopupMode::FreeSpins); }
    engine::Array* getGameZonesForTab(int tab) const;
    void setupLocksOverlay();
    void createCollections();
    GameIconsCollection* createCollection(engine::Node* page, int tab, AtlasRetainProxy* proxy);
    int tabOf(const GameIconsCollection* collection) const;
    void reportPickedZone(GameZone* zone, GameZoneStatus status, int index);

    MiniLobbyPopupMode mode = MiniLobbyPopupMode::Plain;
    int freeSpins = -1;
    int currentTab = 0;
    bool hasReported = false;
    WeakInterface<GameIconsCollectionDelegate> delegate;
    StrongPointer<Mission> mission;
    std::vector<WeakInterface<GameIconsCollection>> collections;  // of the tabs, in their order
};
