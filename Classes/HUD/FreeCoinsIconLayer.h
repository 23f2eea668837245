#pragma once

#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/HUD/FreeCoinsIconLayerDelegate.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"

class EventMessage;

/// The floating icon that offers coins for watching an advertisement. It has a look for the lobby and one for games,
/// and a configuration of its own.
class FreeCoinsIconLayer : public GUIConfigurableLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(FreeCoinsIconLayer)
    FreeCoinsIconLayer();
    ~FreeCoinsIconLayer() override;
    using GUIConfigurableLayer::init;
    virtual bool init(EventMessage* message, bool isLobby, FreeCoinsIconLayerDelegate* delegate);
    void uninitialize() override;

    EventMessage* getMessage() const;

    LAZY_NODE(engine::Node, LobbyMainNode)
    LAZY_NODE_IN(LobbyMainNode, engine::MenuItem, LobbyFreeCoinsBtn)
    LAZY_NODE_IN(LobbyMainNode, engine::Node, LobbyFreeCoinsCCB)
    LAZY_NODE_IN(LobbyMainNode, engine::Node, LobbyFreeCoinsLabel)
    LAZY_NODE(engine::Node, GameMainNode)
    LAZY_NODE_IN(GameMainNode, engine::MenuItem, GameFreeCoinsBtn)
    LAZY_NODE_IN(GameMainNode, engine::Node, GameFreeCoinsCCB)
    LAZY_NODE_IN(GameMainNode, engine::Node, GameFreeCoinsLabel)

    AppConfiguration* lazyConfiguration() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override {}
    void onExit() override;

private:
    /// The message's pictures lie in a folder of their own.
    void addResourcesSearchPath();
    void removeResourcesSearchPath();
    std::string getAmountText() const;
    void onButtonClicked(engine::Object* button);

    StrongPointer<EventMessage> message;
    WeakInterface<FreeCoinsIconLayerDelegate> delegate;
    StrongPointer<engine::String> searchPath;  // while it is added
    bool isLobby = false;
};
