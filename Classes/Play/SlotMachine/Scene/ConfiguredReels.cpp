/*
 * Works out where symbols stand on the reels, builds layers and layouts that fit the machine or
 * one reel, and exchanges symbols for larger pictures. Positions come from cell and icon sizes or
 * from the rectangle of a reel. For symbols larger than a cell, findBigSymbols() turns the last
 * result into runs of equal names, and replaceSymbols() puts one picture in place of such a run.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

using engine::Array;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// The icon's lower corner when it is centred in its cell. With cells 120 wide and icons 100 wide,
// reel 2 gives 2 * 120 + 10 = 250.
Point Scene::getFramePositionWithoutReelCorrection(int reel, int row) const {
    const Size cell = getCellSize(), icon = getIconSize();
    return {static_cast<float>(reel) * cell.width + (cell.width - icon.width) / 2,
            static_cast<float>(row) * cell.height + (cell.height - icon.height) / 2};
}

Point Scene::getFramePosition(int reel, int row) {
    return getFramePositionWithoutReelCorrection(reel, row) + slotMachineGetReelPositionOffset(nullptr, reel);
}

Point Scene::getPlaceInReel(int reel, int row) const {
    const engine::Rect rect = getReelRect(reel);
    // Half a row is added to reach the middle of the cell: row 0 of 3 lies at 0.5 / 3, a sixth of
    // the reel's height from its origin.
    const float part = (static_cast<float>(row) + 0.5f) / static_cast<float>(getVisibleRowsCount());
    return rect.origin + Point{rect.size.width / 2, rect.size.height * part};
}

Array* Scene::getCustomSlotMachinePositionedLayers() const {
    auto* layers = SlotMachineBasedGameSceneLayer::getCustomSlotMachinePositionedLayers();
    if (!layers)
        layers = Array::create();
    // The icon layer is appended to the very array that the base returns, if there is one.
    layers->addObject(getIconLayer());
    return layers;
}

Layer* Scene::createMachineLayer(int order) {
    auto* layer = Layer::create();
    layer->setPosition(getSlotMachinePosition());
    layer->setContentSize(getSlotMachineSize());
    getGameLayer()->addChild(layer, order);
    return layer;
}

Node* Scene::createReelLayout(const char* layout, int reel) const {
    auto* node = Layer::create();
    const String type("ccb");
    const engine::Rect rect = getReelRect(reel);
    if (auto* provider = InterfaceProviderFactory::create(String::create(layout), &type)) {
        // The layout is arranged at its own size first and then scaled as a whole to the reel. If
        // there is no provider, the node stays empty but still stands at the reel's origin.
        node->setContentSize(provider->getLayoutSize());
        provider->layoutAsSinglePage(node, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
        node->setSizeScaled(rect.size);
    }
    node->setPosition(rect.origin);
    return node;
}

void Scene::replaceSymbolsOfReel(int reel, Sprite* picture) {
    const int rows = getVisibleRowsCount();
    // The run starts in row 0 and goes up. With 3 rows the picture lands in row 2 and rows 0 and 1
    // become blank.
    replaceSymbols({.first = {reel, 0}, .length = rows, .step = {0, 1}}, picture, rows - 1);
}

// ---- Symbols larger than a cell

String* Scene::getRandomIconName(int reel) const {
    constexpr int mostDraws = 100;  // there may be no others
    String* name = SlotMachineBasedGameSceneLayer::getRandomIconName(reel);
    // Counting the draw before the loop, there are at most 100. If each of them gave a big name,
    // the last one is returned all the same.
    for (int draw = 1; draw < mostDraws && getIconBigNames()->containsObject(name); ++draw)
        name = SlotMachineBasedGameSceneLayer::getRandomIconName(reel);
    return name;
}

std::vector<IconMask::Run> Scene::findBigSymbols(const Array* names, IconMask::Along along) const {
    return IconMask::findRuns(
        {getReelsCount(), getVisibleRowsCount()},
        [&](IconMask::XY cell) {
            const auto* symbol = getLotteryFromTheLastLotteriesReceived(cell.x, cell.y);
            const auto place =
                names && symbol && symbol->getName() ? names->indexOfObject(symbol->getName()) : Array::notFound;
            // Ids are shifted by one so that 0 is left for cells without a listed symbol: the
            // first name gets 1, the second 2. A null list makes all cells 0.
            return place == Array::notFound ? 0 : static_cast<int>(place) + 1;
        },
        along);
}

void Scene::replaceSymbols(const IconMask::Run& run, Sprite* picture, int place) {
    // Each other cell gets an empty sprite of its own, which removes the old symbol from view.
    // `place` counts within the run and must be from 0 to length - 1, or the picture is not placed
    // at all.
    for (int cell = 0; cell < run.length; ++cell)
        setIconInTheLastLotteriesReceived(cell == place ? picture : Sprite::create(), run.at(cell).x, run.at(cell).y);
}
