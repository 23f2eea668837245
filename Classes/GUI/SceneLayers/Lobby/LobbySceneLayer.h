#pragma once

#include "Classes/GUI/Layers/ControlSystems/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/GUI/Layers/Utilities/PageControlLayer.h"
#include "Classes/GUI/SceneLayers/Abstract/TopInformationBarSceneLayer.h"
#include "Classes/Utils/TargetAppUtils.h"

class BottomBarLayer;

/// The place between the games: pages of them, with the player's bars above and below.
class LobbySceneLayer : public TopInformationBarSceneLayer,
                        public GameSelectorLayerDelegate,
                        public GameIconsCollectionDataSource,
                        public GameIconsPageableCollectionDataSource,
                        public PageControlLayerDelegate {
public:
    SIMPLE_CREATE(LobbySceneLayer)
    static engine::Scene* scene();

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void onGlowingAnimation_Started(float = 0) override;
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;

    /// The player may choose a game for the free rounds that he got.
    void showFreeRoundsSelection();

    engine::Array* gameZonesForCollection(GameIconsCollection* collection) override;
    engine::Array* splitGameZonesToPages(GameIconsCollection* collection, engine::Array* zones) override;

    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;
    void gameSelectorLayerLayerLongTouch(GameZone* zone) override { TargetAppUtils::presentGameRemovalPopup(zone); }
    void gameSelectorLayerBannerClicked(EventMessage*) override {}
    void gameSelectorLayerWillSwitchPage(unsigned page) override;
    void pageControlLayerSwitchedPage(PageControlLayer* layer, unsigned page) override;

    int getBackgroundMusicChannelPriority() const override { return 2; }

private:
    void layOutPages();
    /// Makes the picture fill the lobby.
    void coverWith(engine::Sprite* background);

    // What the server's messages change.
    void handleDynamicLobbyBackground();
    void dynamicBackgroundLoaded(engine::Sprite* sprite);
    void dynamicMusicLoaded(engine::String* path);
    void playBackgroundMusic();

    WeakPointer<engine::Sprite> defaultBackgroundSprite;
    WeakPointer<engine::Sprite> dynamicBackgroundSprite;
    StrongPointer<engine::String> actualLobbyMusic;
    WeakPointer<GameSelectorLayer> games;
    WeakPointer<PageControlLayer> pageControlLayer;
    WeakPointer<BottomBarLayer> bottomBar;
    bool isEntered = false;  // pages that turn before are no choice of the player's
};
