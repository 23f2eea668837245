/*
 * Declares a popup with a row of icons for recent games; a press on an icon arrives through
 * GameIconDelegate.
 */
#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"

/// The three games that the player opened last, in a row.
class RecentGamesPopupLayer : public FixedLayoutPopupLayer, public GameIconDelegate {
public:
    SIMPLE_CREATE(RecentGamesPopupLayer)
    RecentGamesPopupLayer() : FixedLayoutPopupLayer("RecentGames_Popup.ccbi", "RecentGames") {}

    // Set in createGUI and back to null in deleteGUI, like the list below.
    PLAIN_OBJECT(engine::Array, RecentGameZones)
    PLAIN_OBJECT(engine::Array, GameZoneLayers)  // their icons

    LAZY_NODE_IN(ContentLayer, engine::Node, MainContainer)
    LAZY_NODE_IN(MainContainer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(MainContainer, engine::Node, RecentGamesContainer)
    LAZY_NODE_IN(MainContainer, engine::Node, HintLabelContainer)

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

    void gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object* sender) override;
    virtual void onCloseBtnClicked(engine::Object*) { close(); }
    // Plays the click alone; close() would dismiss the popup as well.
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }

private:
    // Shared by the close button and by a game that was launched.
    void close();
};
