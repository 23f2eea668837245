/*
 * Declares the popup for an excluded symbol and ties it to the game's configuration. Settings and
 * tag paths are looked up by key, and nodes are then found below the content layer, so the getters
 * for nodes are of use only after createGUI has built it.
 */
#pragma once

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Nodes/Sprite.h"

/// Shows which creature leaves the field for the rest of the round.
class VovuviExclusionSymbolsPopupLayer : public BaseGameEventPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(VovuviExclusionSymbolsPopupLayer)
    using BaseGameEventPopupLayer::init;
    // Answers false when the configuration is null. The symbol name may be null, in which case
    // createGUI works with an empty name.
    virtual bool init(GameplayEngine* engine, QuellarGameConfiguration* configuration, engine::String* symbolName,
                      GameEventPopupLayerDelegate* delegate);

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    PLAIN_OBJECT(engine::String, ExcludedSymbolName)
    GameplayEngine* getGameplayEngine() const { return gameplayEngine; }
    /// Holds the layout.
    engine::Layer* getContentLayer() const { return contentLayer; }

// Puts the common start of the path before each key, so "InterfaceFileName" is read from Game,
// Popup, ExclusionSymbols, InterfaceFileName. The fallback is null, so callers must be ready for
// it.
#define EXCLUSION_SETTING(Type, getter, read, ...) \
    GAME_SETTING(Type, getter, read, nullptr, "Game", "Popup", "ExclusionSymbols", __VA_ARGS__)
    EXCLUSION_SETTING(engine::String*, getInterfaceFileName, getString, "InterfaceFileName")
    EXCLUSION_SETTING(engine::String*, getSoundAnteaterFeature, getString, "SoundAnteaterFeature")
    EXCLUSION_SETTING(engine::Array*, getSparklesHolderTagPath, getTagPath, "TagPaths", "SparklesHolderTagPath")
    EXCLUSION_SETTING(engine::Array*, getButterflyCCBTagPath, getTagPath, "TagPaths", "ButterflyCCBTagPath")
#undef EXCLUSION_SETTING
    /// The creature's picture, with a place for its name.
    GAME_SETTING(engine::String*, getIconsLocationFrameFormat, getString, engine::String::create("%s"), "Game",
                 "MultiplierFeature", "IconsLocationFrameFormat")
    GAME_NODE(engine::Menu, CloseMenu, ContentLayer, "CloseMenu")
    GAME_NODE(engine::Sprite, JollyIconSprite, ContentLayer, "JollyIconSprite")

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void popupPresentationFinished() override;

private:
    // The key serves twice: it names the node and selects its tag path in the configuration. For
    // "CloseMenu" that path is read from Game, Popup, ExclusionSymbols, TagPaths, CloseMenu.
    template <class T>
    T* findNode(const engine::Node* container, const char* containerName, const char* key) const {
        return NodeUtils::getLayoutNode<T>(
            key, getConfiguration()->getTagPath(nullptr, "Game", "Popup", "ExclusionSymbols", "TagPaths", key),
            container, containerName);
    }
    void onCloseClicked(engine::Object*) { closePopup(); }
    void closePopup() { popupDismissed(); }

    WeakPointer<GameplayEngine> gameplayEngine;
    // Held weakly, because the popup already owns this layer as its child.
    WeakPointer<engine::Layer> contentLayer;
};
