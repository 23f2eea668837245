/*
 * Divides the machine's area into equal cells and builds the stack of layers around it. Layers
 * must be created, then added, then configured, as each step uses what the one before has set up.
 * The mist layer exists only with an opacity other than 0, so code that touches it has to allow
 * for null. Cells are shown and hidden through the machine layer, and requests before it exists do
 * nothing.
 */
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceManager.h"

using engine::Array;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

// ---- Places

Size Scene::getCellSize() const {
    // A machine of 500 by 300 with 5 reels and 3 visible rows has cells of 100 by 100. Cell (2, 1)
    // then has its middle at (250, 150) and its frame at (200, 100).
    const Size machine = getSlotMachineSize();
    return {machine.width / static_cast<float>(getReelsCount()),
            machine.height / static_cast<float>(getVisibleRowsCount())};
}

engine::Rect Scene::getReelRect(int reel) const {
    const float width = getCellSize().width;
    return {static_cast<float>(reel) * width, 0, width, getSlotMachineSize().height};
}

Point Scene::getIconPosition(int reel, int row) {
    const Size cell = getCellSize();
    return {(static_cast<float>(reel) + 0.5f) * cell.width, (static_cast<float>(row) + 0.5f) * cell.height};
}

Point Scene::getFramePosition(int reel, int row) {
    // Goes by the icon size, which a game may override, while getIconPosition() goes by the cell
    // size. The two agree as long as both sizes are the same.
    const Size icon = getIconSize();
    return {static_cast<float>(reel) * icon.width, static_cast<float>(row) * icon.height};
}

// ---- The cells of the machine

Node* Scene::getContainerNode(int reel, int row) const {
    return getSlotMachineLayer() ? getSlotMachineLayer()->getContainerNode(reel, row) : nullptr;
}

void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    if (Node* cell = getContainerNode(reel, row))
        cell->setVisible(visible);
}

void Scene::setContainerNodesVisible(const Pairs* cells, bool visible) {
    for (int index = 0; index < cells->count(); ++index)
        setContainerNodeVisible(cells->at(index).first, cells->at(index).second, visible);
}

void Scene::setAllContainerNodesVisible(bool visible) {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            setContainerNodeVisible(reel, row, visible);
}

// ---- Layers

void Scene::createLayers() {
    setGameLayer(Layer::create());
    setSlotMachineLayer(createSlotMachine(getReelsCount()));
    setLotteryAppearedAnimationLayer(Layer::create());
    setLineLayer(Layer::create());
    setIconLayer(BaseLayer::create());
    setFrameLayer(Layer::create());
    if (getMistOpacity() != 0)
        setMistLayer(engine::ColorLayer::create({0, 0, 0, static_cast<std::uint8_t>(getMistOpacity())}));
}

void Scene::addLayers() {
    // Higher numbers lie further up. The mist darkens the machine and the landing animations,
    // while lines, icons and frames stay bright above it.
    enum Order { Machine = 3, Appeared = 6, Mist = 7, Lines = 8, Icons = 10, Frames = 14 };
    constexpr int aboveTheLayout = 2;
    addChild(getGameLayer(), aboveTheLayout);
    getGameLayer()->addChild(getSlotMachineLayer(), Machine);
    getGameLayer()->addChild(getLotteryAppearedAnimationLayer(), Appeared);
    if (getMistLayer())
        getGameLayer()->addChild(getMistLayer(), Mist);
    getGameLayer()->addChild(getLineLayer(), Lines);
    getGameLayer()->addChild(getIconLayer(), Icons);
    getGameLayer()->addChild(getFrameLayer(), Frames);
}

void Scene::configureLayers() {
    const Size layout = getLayoutSize();
    // Without a layout the game layer keeps its own place and scale. Otherwise it copies those of
    // getLayerGame(), which must happen before the inset correction below changes them.
    if (layout.height > 0) {  // the reels stand in the scene
        getGameLayer()->setAnchorPoint(0, 0);
        getGameLayer()->setPosition(getLayerGame()->getPosition());
        getGameLayer()->setContentSize(layout);
        getGameLayer()->setScale(getLayerGame()->getScaleX(), getLayerGame()->getScaleY());
    }
    auto* overMachine =
        Array::create({getSlotMachineLayer(), getLotteryAppearedAnimationLayer(), getFrameLayer(), getMistLayer()});
    overMachine->addObjectsFromArray(getCustomSlotMachinePositionedLayers());
    for (auto* layer : overMachine->all<Node>()) {
        layer->setPosition(getSlotMachinePosition());
        layer->setContentSize(getSlotMachineSize());
    }
    constexpr int beforeTheControls = -50;
    getSlotMachineLayer()->setTouchPriority(beforeTheControls);
    setMistVisible(false);

    if (!locator()->getDeviceManager()->getDeviceInset())
        return;
    // Divides the device's global scale out again. At 0.8 and a layout of 1000 by 600, a layer's
    // scale grows by 1.25 and its position moves 100 to the left and 60 down. This starts from the
    // present values, so a second run would add to the first.
    const float scale = locator()->getDeviceManager()->getDeviceGlobalScale();
    for (auto* layer : getScalableLayers()->all<Node>()) {
        layer->setScale(layer->getScaleX() / scale, layer->getScaleY() / scale);
        layer->setPosition(layer->getPosition() - Point{layout.width, layout.height} * ((1 - scale) / 2));
    }
}

Array* Scene::getScalableLayers() const {
    return Array::create({getLayerGame(), getGameLayer(), getInfoLayer(), getForegroundLayer()});
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Array::create({getGameLayer()});
    layers->addObjectsFromArray(QuellarGameSceneLayer::getLayersToMoveDuringTournamentBarShifting());
    return layers;
}

int Scene::getMistOpacity() const {
    // Keeps the value within the one byte that the colour takes: 300 becomes 44, and 256 becomes
    // 0, which means no mist layer at all.
    return getConfiguration()->getInt(0, "Game", "mist opacity") & 255;
}

void Scene::setMistVisible(bool visible) {
    if (getMistLayer())
        getMistLayer()->setVisible(visible);
}

void Scene::setPayTableVisible(bool visible) {
    QuellarGameSceneLayer::setPayTableVisible(visible);
    // Asks for the state after the base class has acted instead of trusting the argument. Opening
    // the table also silences the sounds; closing it starts none here.
    if (getGameLayer())
        getGameLayer()->setVisible(!isPayTableVisible());
    if (isPayTableVisible())
        silence();
}
