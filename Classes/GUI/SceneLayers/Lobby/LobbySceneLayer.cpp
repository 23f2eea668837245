#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/Layers/ControlSystems/Lobby/BottomBarLayer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/TopInfoBarLayer.h"
#include "Classes/GUI/PopupLayers/Abstract/GUIConfigurablePopupLayer.h"
#include "Classes/Model/GameZone.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Model/ZoneData.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Text/Label.h"

static std::string nameOf(const GameZone* game) {
    const auto* data = game->getZoneData();
    const auto* name = data && data->getDisplayName() ? data->getDisplayName() : game->getName();
    return name ? name->getText() : std::string();
}

engine::Scene* LobbySceneLayer::scene() {
    auto* layer = create();
    auto* scene = layer ? engine::Scene::create() : nullptr;
    if (scene)
        scene->addChild(layer);
    return scene;
}

void LobbySceneLayer::createGUI() {
    content = GUIConfigurableLayer::create(engine::Array::create({engine::String::create("LobbyDoor")}));
    if (content)
        addChild(content);
    auto* bottom = BottomBarLayer::create();
    addChild(bottom);
    bottom->fillHUDController(getHUDController());
    auto* top = TopInfoBarLayer::create();
    addChild(top);
    top->fillHUDController(getHUDController());
    top->enableLevelUpBlitzTicker();
}

void LobbySceneLayer::updateGUI() {
    const auto* menu =
        content ? NodeUtils::getLayoutNode("Games", content->getConfiguration(), content->getRootNode()) : nullptr;
    if (menu)
        nameGames(menu->getChildren());
}

void LobbySceneLayer::nameGames(const engine::Array* plates) {
    const auto* games = IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->getPlainGameZonesList();
    std::size_t index = 0;
    for (auto* plate : plates->all<engine::MenuItem>()) {
        const auto* game =
            games && index < games->count() ? engine::cast<GameZone>(games->objectAtIndex(index)) : nullptr;
        ++index;
        plate->setVisible(game != nullptr);
        if (!game)
            continue;
        if (auto* label = dynamic_cast<engine::Label*>(plate->getChildByTag(1)))
            label->setString(nameOf(game));
        plate->setTarget(this, &LobbySceneLayer::gameClicked);
    }
}

void LobbySceneLayer::gameClicked(engine::Object* plate) {
    auto* popup = GUIConfigurablePopupLayer::create(engine::Array::create({engine::String::create("GamePopup")}));
    if (!popup)
        return;
    IocContainer::sharedInstance()->getGUIManager()->presentPopupLayer(popup, false);
    const auto* name = dynamic_cast<engine::Label*>(static_cast<engine::Node*>(plate)->getChildByTag(1));
    auto* title = NodeUtils::getLayoutNode<engine::Label>("Title", popup->getConfiguration(), popup->getRootNode());
    if (name && title)
        title->setString(name->getString());
}
