#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Play/Scene/GameHostSceneLayer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// What a game's screen is made of. Each part may be null; without a layout all of them are.
class GameLayoutSceneLayer : public GameHostSceneLayer, public GameControlBarLayerDataSource, public PayTableDelegate {
public:
    AbstractInterfaceProvider* getInterfaceProvider() const { return interfaceProvider; }
    engine::Size getSize() const override { return getContentSize(); }
    engine::Size getLayoutSize() const override;
    engine::Layer* getLayerGame() const { return layerGame; }
    engine::Layer* getInfoLayer() const { return infoLayer; }
    engine::Layer* getForegroundLayer() const { return foregroundLayer; }
    engine::Layer* getSocialPointsLayer() const { return socialPointsLayer; }
    PLAIN_OBJECT(engine::Layer, LayerTutorial)
    /// What screens have to show of the scene, around its middle, if they were 640 points high. Where there isn't
    /// room for it the scene is smaller. 0 for whatever there is room for.
    GAME_SETTING(engine::Size, getSizeToShow, getSize, engine::Size(), "Game", "SizeToShow",
                 isTablet() ? "tablet" : "phone")
    /// Fills a layer over the whole scene; nothing without such a page.
    void layOutScenePage(int page, engine::Layer* layer) const;

    // ---- The control bar

    GameControlBarLayer* getControlBar() const { return controlBar; }
    bool isControlBarVisible() const { return controlBar && controlBar->isVisible(); }
    virtual void setControlBarVisible(bool visible);
    bool useControlBarPositioningCorrection() const override;
    bool controlBarUseUnifiedDesign() const override;
    /// The look of the control bar that the game would like.
    virtual engine::String* getUnifiedBarSkinName() const;
    /// In the control bar of some layouts.
    engine::Node* getAutoplayPanelContentNode() const;
    engine::Node* getAutoplayPanel() const;

    // ---- The free rounds' display, in the info layer

    virtual bool isInfoLayerVisible() const { return infoLayer && infoLayer->isVisible(); }
    virtual void setInfoLayerVisible(bool visible);
    engine::Label* getInfoLabel() const { return infoLabel; }
    void setInfoLabel(engine::Label* label) { infoLabel = label; }
    engine::Label* getMultiplierLabel() const { return multiplierLabel; }
    engine::Sprite* getMultiplierBackground() const { return multiplierBackground; }
    engine::Label* getFreeSpinsLabel() const { return freeSpinsLabel; }
    engine::Label* getTotalWinLabel() const { return totalWinLabel; }
    // Where they are, unless they have the usual tags.
    GAME_SETTING(engine::Array*, getInfoLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths", "InfoLabel")
    GAME_SETTING(engine::Array*, getMultiplierLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                 "MultiplierLabel")
    GAME_SETTING(engine::Array*, getMultiplierBackgroundTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                 "MultiplierBackground")
    GAME_SETTING(engine::Array*, getFreeSpinsLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                 "FreeSpinsLabel")
    GAME_SETTING(engine::Array*, getTotalWinLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                 "TotalWinLabel")

    /// In the layer, or in its menu; null for none.
    static engine::Node* getChild(const engine::Node* layer, int tag);
    static void setChildByTagVisible(const engine::Node* node, int tag, bool visible);

    // ---- The pay table lies over everything else

    /// Nothing for a game without a pay table.
    virtual void setPayTableVisible(bool visible);
    bool isPayTableVisible() const { return payTableVisible; }

protected:
    void createLayoutLayers();
    /// Fills the layers, and adds them to the scene.
    void layOutPages();
    void findInfoLabels();

private:
    GameControlBarLayer* createControlBar() const;
    template <class T>
    T* findInInfoLayer(int tag, const engine::Array* tagPath) const;

    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    StrongPointer<GameControlBarLayer> controlBar;
    StrongPointer<engine::Layer> layerGame;
    StrongPointer<engine::Layer> infoLayer;
    StrongPointer<engine::Layer> foregroundLayer;
    StrongPointer<engine::Layer> socialPointsLayer;
    WeakPointer<AbstractPayTableLayer> payTable;
    WeakPointer<engine::Label> infoLabel;
    WeakPointer<engine::Label> multiplierLabel;
    WeakPointer<engine::Sprite> multiplierBackground;
    WeakPointer<engine::Label> freeSpinsLabel;
    WeakPointer<engine::Label> totalWinLabel;
    bool payTableVisible = false;
};
