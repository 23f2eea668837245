#pragma once

#include "Classes/HUD/GlowingProtocol.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Lobby/GameSelector/GameSelectorBanner.h"
#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Engine/Controls/TableView.h"

class GameSelectorRoomLayerDelegate {
public:
    virtual ~GameSelectorRoomLayerDelegate() = default;
    virtual void gameSelectorRoomLayerBannerClicked(EventMessage* message) = 0;
    virtual void gameSelectorRoomLayerLongTouch(GameZone* zone) = 0;
    virtual void gameSelectorRoomLayerDidSelectGameZone(GameZone* zone, GameZoneStatus status) = 0;
    virtual void gameSelectorRoomLayerDidCancelGameZone(GameZone* zone) = 0;
    virtual void gameSelectorRoomLayerDidRemoveGameZone(GameZone* zone) = 0;
};

/// A page of the lobby: games in columns, of which flat icons share one, and perhaps the banner.
class GameSelectorRoomLayer : public engine::TableViewCell,
                              public GameIconDelegate,
                              public GameSelectorBannerDelegate,
                              public GlowingProtocol {
public:
    /// The policy may be null.
    static GameSelectorRoomLayer* create(GameRulePolicyProtocol* policy);
    using engine::TableViewCell::init;
    virtual bool init(GameRulePolicyProtocol* policy);

    GameSelectorRoomLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(GameSelectorRoomLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// What the page leaves free at its sides.
    PLAIN_VALUE(engine::Insets, ItemAreaInsets, {})
    /// Takes back what the selector shifts its pages to the right.
    void setFirstPageOffset(float x) { firstPageOffset = x; }

    /// Builds the page. Short ones are filled up with places for games to come, in the array of zones itself.
    virtual void setGameZones(GameZone* room, engine::Array* zones);
    GameZone* getRoomGameZone() const { return roomGameZone; }
    engine::Array* getGameZones() const { return gameZones; }
    /// The items, and the banner among them.
    engine::Array* getGameItemLayers() const { return gameItemLayers; }
    GameSelectorBanner* getBannerLayer() const { return bannerLayer; }

    virtual void updateRoom();
    virtual void updateRoomIcons();
    virtual void updateTournamentsBadges();

    /// Makes ready for the light that goes from left to right over the icons.
    void initGlowingAnimation();
    void startGlowingAnimation(float) override;
    void stopGlowingAnimation() override;

    void gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object*) override;
    void gameIconReceivedLongTouch(GameZone* zone) override;
    void gameSelectorBannerClicked(EventMessage* message) override;

private:
    /// An icon, and where the light reaches it.
    struct Glow {
        StrongPointer<engine::Node> node;
        float x;
        bool started = false;
    };

    void removeChildNodes();
    void createChildNodes();
    void updateChildNodes();
    void fillUp() const;
    void addItem(engine::Node* item, int zOrder);
    void onGlowingAnimation_Started(float);
    void onGlowingAnimation_Ended();

    StrongPointer<GameZone> roomGameZone;
    StrongPointer<engine::Array> gameZones;
    WeakInterface<GameSelectorRoomLayerDelegate> delegate;
    StrongPointer<engine::Array> gameItemLayers = engine::Array::create();
    StrongPointer<GameSelectorBanner> bannerLayer;
    StrongInterface<GameRulePolicyProtocol> gameRulePolicy;
    float firstPageOffset = 0;

    std::vector<Glow> nodesWhichShouldGlowing;
    WeakPointer<engine::Node> glowingAnimationTriggerNode;  // goes with the light
};
