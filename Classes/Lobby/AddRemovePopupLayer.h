/*
 * Declares a popup with two halves, for adding a game and for removing it; init takes the game,
 * createGUI fills the nodes, and the click handlers act on the same game.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Games/GameZone.h"

/// Offers to add a game to the favourites, and to delete its downloaded pack.
class AddRemovePopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(AddRemovePopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(GameZone* zone);

    LAZY_NODE(engine::Node, FavoriteLayer)
    LAZY_NODE(engine::Node, RemoveLayer)
    LAZY_NODE(engine::Node, LineLayer)
    LAZY_NODE(engine::MenuItem, AddButton)
    LAZY_NODE(engine::MenuItem, RemoveButton)
    LAZY_NODE(engine::Label, RemoveNameText)
    LAZY_NODE(engine::Label, RemoveSizeText)

    void createGUI() override;
    void onAddClicked(engine::Object* sender);
    void onRemoveClicked(engine::Object* sender);

private:
    void showHalves();
    void removeFromFavorites();

    // Held strongly, so the click handlers can use it as long as the popup lives.
    StrongPointer<GameZone> gameZone;
};
