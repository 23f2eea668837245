/*
 * Places symbols and layers on the configured reels, and decides which layers move along when the
 * tournament bar shifts. The frame positions and machine layers are derived from the cell, icon
 * and machine sizes, while reel layouts take the rectangle of their reel. Lists of layers start
 * from the base scene's answer and are then adjusted in place.
 */
#include "Classes/Play/SlotMachine/Scene/ConfiguredReelsSceneLayer.h"

#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

using engine::Array;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;

// Half the difference between cell and icon is the margin on each side. With cells 90 high and
// icons 80 high, row 1 gives 90 + 5 = 95. An icon larger than its cell gets a negative margin and
// overlaps its neighbours evenly.
Point ConfiguredReelsSceneLayer::getFramePositionWithoutReelCorrection(int reel, int row) const {
    const Size cell = getCellSize(), icon = getIconSize();
    return {static_cast<float>(reel) * cell.width + (cell.width - icon.width) / 2,
            static_cast<float>(row) * cell.height + (cell.height - icon.height) / 2};
}

Point ConfiguredReelsSceneLayer::getFramePosition(int reel, int row) {
    // The offset is added last, so a shifted reel moves all its rows alike.
    return getFramePositionWithoutReelCorrection(reel, row) + slotMachineGetReelPositionOffset(nullptr, reel);
}

Array* ConfiguredReelsSceneLayer::getCustomSlotMachinePositionedLayers() const {
    auto* layers = SlotMachineBasedGameSceneLayer::getCustomSlotMachinePositionedLayers();
    if (!layers)
        layers = Array::create();
    layers->addObject(getIconLayer());
    return layers;
}

// Each of the three layers is forced in or out according to its setting, whatever the base has
// chosen. The base has to return an array, since it is used without a check for null.
Array* ConfiguredReelsSceneLayer::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = SlotMachineBasedGameSceneLayer::getLayersToMoveDuringTournamentBarShifting();
    const std::pair<Node*, bool> choices[] = {
        {getForegroundLayer(), foregroundShouldSlide()},
        {getControlBar(), controlBarShouldSlide() && !controlBarUseUnifiedDesign()},
        {getJackpotLayer(), jackpotLayerShouldSlide()}};
    for (const auto& [layer, slides] : choices) {
        if (!slides)
            layers->removeObject(layer);
        else if (layer && !layers->containsObject(layer))
            layers->addObject(layer);
    }
    return layers;
}

Layer* ConfiguredReelsSceneLayer::createMachineLayer(int order) {
    auto* layer = Layer::create();
    layer->setPosition(getSlotMachinePosition());
    layer->setContentSize(getSlotMachineSize());
    // The game layer becomes the parent, and `order` decides what the new layer covers there.
    getGameLayer()->addChild(layer, order);
    return layer;
}

Node* ConfiguredReelsSceneLayer::createReelLayout(const char* layout, int reel) const {
    auto* node = Layer::create();
    const String type("ccb");
    const engine::Rect rect = getReelRect(reel);
    if (auto* provider = InterfaceProviderFactory::create(String::create(layout), &type)) {
        // The size must be known before the scaling below, which fits that size to the reel's
        // rectangle.
        node->setContentSize(provider->getLayoutSize());
        provider->layoutAsSinglePage(node, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
        node->setSizeScaled(rect.size);
    }
    node->setPosition(rect.origin);
    return node;
}

void ConfiguredReelsSceneLayer::replaceSymbolsOfReel(int reel, Sprite* picture) {
    // With a single visible row this is 0: the loop is skipped and the picture replaces the only
    // symbol.
    const int topRow = getVisibleRowsCount() - 1;
    for (int row = 0; row < topRow; ++row)
        setIconInTheLastLotteriesReceived(Sprite::create(), reel, row);
    setIconInTheLastLotteriesReceived(picture, reel, topRow);
}
