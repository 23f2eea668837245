/*
 * Builds the scene's layers, fills them from the pages of the game's layout and finds the nodes in
 * them. createLayoutLayers has to run first, because layOutPages needs its layers and its
 * interface provider; findInfoLabels can find what a page brings only after that page is laid out.
 * Most layers join the scene at the end of layOutPages, but the social points' layer is added at
 * once and the pay table when it is first made. Whether the control bar is unified changes its
 * class, its place in the order and where its content comes from.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Play/Bars/GameControlBarLayer_Phone.h"
#include "Classes/Play/Bars/GameControlBarLayer_Unified.h"
#include "Classes/Play/PayTable/PayTableLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

using engine::Array;
using engine::Label;
using engine::Layer;
using engine::Size;
using engine::String;
using Scene = QuellarGameSceneLayer;

namespace {

/// The pages of a game's layout.
enum Page { GamePage, ControlBarPage, InfoPage, ForegroundOrAutoplayPage };

// A greater number is drawn above a smaller one, whatever the order in which the layers are added.
// The usual control bar at 4 lies under the info layer at 5, the unified one at 1000 lies over it,
// and the pay table covers them all.
enum Order {
    Game = 1,
    Foreground = 3,
    ControlBar = 4,
    Info = 5,
    UnifiedControlBar = 1000,
    SocialPoints = 1100,
    PayTable = 1500,
};

}  // namespace

void Scene::createLayoutLayers() {
    layerGame = Layer::create();
    socialPointsLayer = Layer::create();
    addChild(socialPointsLayer, SocialPoints);
    interfaceProvider =
        InterfaceProviderFactory::create(getConfiguration()->getString(nullptr, "Game", "InterfaceFileName"),
                                         getConfiguration()->getString(nullptr, "Game", "InterfaceType"));
    controlBar = createControlBar();
    controlBar->setDataSource(this);
    foregroundLayer = Layer::create();
    infoLayer = Layer::create();
}

/// Makes a bar that reaches beyond both sides of a narrow screen as wide as the screen.
static void fitToWidth(engine::Node* bar, float width) {
    // A negative position is taken as the part that sticks out on each side. At a width of 960 and
    // a position of -48 the bar is 960 + 2 * 48 = 1056 wide, so its scale is multiplied by 960 /
    // 1056, about 0.91, and it then starts at 0. A bar that starts at 0 or further right stays as
    // it is.
    const float beyond = -bar->getPositionX();
    if (beyond <= 0)
        return;
    bar->setScale(bar->getScale() * width / (width + 2 * beyond));
    bar->setPositionX(0);
}

void Scene::layOutPages() {
    constexpr int jsonLayout = 0, sceneLayout = 1;
    const bool isUnified = controlBarUseUnifiedDesign();
    const bool hasLastPage = interfaceProvider->doesPageExist(ForegroundOrAutoplayPage);
    const int type = interfaceProvider->getType();
    // Null on a phone and for a bar of another class, which skips the steps for the autoplay panel
    // below.
    auto* tabletBar = isTablet() ? engine::cast<GameControlBarLayer_Tablet>(controlBar.getObject()) : nullptr;
    // The last page has two uses: a JSON layout keeps the autoplay panel there, a scene layout the
    // foreground. A unified bar takes no panel from it.
    const bool hasAutoplayPage = !isUnified && type == jsonLayout && hasLastPage;
    if (tabletBar && hasAutoplayPage) {
        auto* panel = Layer::create();
        interfaceProvider->layoutPage(ForegroundOrAutoplayPage, panel, 1);
        tabletBar->setAutoplayLayer(panel, true);
    }
    layOutScenePage(GamePage, layerGame);
    layOutScenePage(InfoPage, infoLayer);
    if (!isUnified) {
        // The bar's page is laid out at scale 1, without the fitting that the scene's pages get.
        // It has to come before getAutoplayPanel is asked below, which searches the bar's
        // children.
        interfaceProvider->layoutPage(ControlBarPage, controlBar, 1);
        if (type == sceneLayout)
            fitToWidth(controlBar, getContentSize().width);
    }
    if (type == sceneLayout && hasLastPage)
        layOutScenePage(ForegroundOrAutoplayPage, foregroundLayer);
    // Without a page of its own, the panel is looked for inside the bar, and a bar that has none
    // is left alone.
    if (tabletBar && !hasAutoplayPage && getAutoplayPanel()) {
        tabletBar->setAutoplayLayer(getAutoplayPanel(), false);
        tabletBar->setIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons(true);  // it is always seen
    }
    addChild(layerGame, Order::Game);
    addChild(controlBar, isUnified ? UnifiedControlBar : ControlBar);
    addChild(infoLayer, Info);
    addChild(foregroundLayer, Foreground);
}

void Scene::layOutScenePage(int page, Layer* layer) const {
    constexpr float designedHeight = 640;
    const Size size = getContentSize(), shown = getSizeToShow();
    // The scene's width is first converted to the designed height: 1920 x 1280 becomes 960 x 640.
    // If 1200 x 640 has to be shown, the scale is the smaller of 960 / 1200 and 640 / 640, which
    // is 0.8. A smaller size to show gives 1, so pages are never enlarged.
    const float width = size.height > 0 ? designedHeight * size.width / size.height : 0;
    const float scale =
        std::min(width / std::max(width, shown.width), designedHeight / std::max(designedHeight, shown.height));
    if (interfaceProvider)
        interfaceProvider->layoutPage(page, layer, scale);
}

// The size is empty until createLayoutLayers has made the provider.
Size Scene::getLayoutSize() const {
    return interfaceProvider ? interfaceProvider->getLayoutSize() : Size();
}

// ---- The control bar

GameControlBarLayer* Scene::createControlBar() const {
    // The unified design is asked for first, since it uses one class for tablets and phones alike.
    if (controlBarUseUnifiedDesign())
        return GameControlBarLayer_Unified::create("violet");
    return isTablet() ? GameControlBarLayer_Tablet::create() : GameControlBarLayer_Phone::create();
}

bool Scene::isControlBarVisible() const {
    return controlBar && controlBar->isVisible();
}

void Scene::setControlBarVisible(bool visible) {
    if (controlBar)
        controlBar->setVisible(visible);
    // This bar goes with the unified design; with another control bar it stays hidden even when
    // that one is shown.
    if (auto* cashback = bars->getSocialCashbackBar())
        cashback->setVisible(visible && controlBarUseUnifiedDesign());
}

bool Scene::useControlBarPositioningCorrection() const {
    return getConfiguration()->getBool(false, "Game", "ControlBar", "use control bar positioning correction");
}

bool Scene::controlBarUseUnifiedDesign() const {
    return getConfiguration()->getBool(false, "Game", "ControlBar", "Unified");
}

String* Scene::getUnifiedBarSkinName() const {
    // The skin that the general configuration names is used only when the game names none itself.
    auto* usual = locator()->getGUIConfiguration()->findString("Game", "ControlBar", "UnifiedBarSkinByDefault");
    return getConfiguration()->getString(usual, "Game", "ControlBar", "UnifiedBarSkinName");
}

engine::Node* Scene::getAutoplayPanelContentNode() const {
    return controlBar ? controlBar->getChildByTag(36) : nullptr;
}

engine::Node* Scene::getAutoplayPanel() const {
    const auto* content = getAutoplayPanelContentNode();
    return content ? content->getChildByTag(1) : nullptr;
}

// ---- The free rounds' display

template <class T>
T* Scene::findInInfoLayer(int tag, const Array* tagPath) const {
    // A direct child with the tag comes first. The configured path is tried when there is no such
    // child or it is of another type, since the cast then gives null.
    auto* node = engine::cast<T>(infoLayer->getChildByTag(tag));
    return node || !tagPath ? node : engine::cast<T>(NodeUtils::getChildByTagPath(infoLayer, tagPath));
}

void Scene::findInfoLabels() {
    infoLabel = findInInfoLayer<Label>(1, getInfoLabelTagPath());
    multiplierLabel = findInInfoLayer<Label>(2, getMultiplierLabelTagPath());
    freeSpinsLabel = findInInfoLayer<Label>(3, getFreeSpinsLabelTagPath());
    totalWinLabel = findInInfoLayer<Label>(4, getTotalWinLabelTagPath());
    multiplierBackground = findInInfoLayer<engine::Sprite>(5, getMultiplierBackgroundTagPath());
}

engine::Node* Scene::getChild(const engine::Node* layer, int tag) {
    constexpr int menuTag = 1;
    // A direct child wins over one in the menu, so asking for tag 1 gives the menu itself. A null
    // layer gives null.
    auto* child = layer ? layer->getChildByTag(tag) : nullptr;
    const auto* menu = layer ? layer->getChildByTag(menuTag) : nullptr;
    return child || !menu ? child : menu->getChildByTag(tag);
}

void Scene::setChildByTagVisible(const engine::Node* node, int tag, bool visible) {
    if (auto* child = getChild(node, tag))
        child->setVisible(visible);
}

// ---- The pay table

void Scene::setPayTableVisible(bool visible) {
    // The pay table is made on the first call, even if that call hides it. When it cannot be made,
    // the state and the bars keep what they had, and the next call tries again.
    if (!payTable) {
        auto* layer = PayTableLayerFactory::create(getGameplay()->getStrongGameZone(), getConfiguration(),
                                                   getGameplay()->getGameplayData());
        if (!layer)
            return;
        const auto* device = locator()->getDeviceManager();
        layer->setDelegate(this);
        // On a device with an inset, the global scale is divided out of the layer's own: a scale
        // of 1 and a global scale of 0.8 give 1.25. The check for more than 0 keeps the division
        // valid.
        if (device->getDeviceInset() && device->getDeviceGlobalScale() > 0)
            layer->setScale(layer->getScale() / device->getDeviceGlobalScale());
        addChild(layer, Order::PayTable);
        payTable = layer;
    }
    payTableVisible = visible;
    payTable->setVisible(visible);
    bars->didShowPayTable(visible);
}

// ---- The tournament's bar

float Scene::getRoomBesideScenery() const {
    return bars->getGameSceneHorizontalShift();
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    // Each layer slides unless the game's configuration says otherwise, but a control bar slides
    // only when it is asked to. A unified bar is entered as null, so no setting can move it, and a
    // jackpot layer that does not exist is left out in the same way.
    const struct {
        Node* layer;
        const char* setting;
        bool usually;
    } choices[] = {{getLayerGame(), "BackgroundShouldSlide", true},
                   {getInfoLayer(), "InfoLayerShouldSlide", true},
                   {getForegroundLayer(), "ForegroundShouldSlide", true},
                   {controlBarUseUnifiedDesign() ? nullptr : getControlBar(), "ControlBarShouldSlide", false},
                   {bars->getJackpotLayer(), "JackpotLayerShouldSlide", true}};
    auto* layers = Array::create();
    for (const auto& [layer, setting, usually] : choices)
        if (layer && getConfiguration()->getBool(usually, "Game", setting))
            layers->addObject(layer);
    return layers;
}
