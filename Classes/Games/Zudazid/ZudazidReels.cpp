/*
 * Draws symbols that span several cells as one picture, cuts symbols in two and grows others in
 * their place, and sends a small symbol to the machine's corner. The shared state is bigSymbols:
 * getIcon, getFrameAnimationIcon and the search for random cells read it, and letBigSymbolsLeave
 * empties it when a round starts. Effects lie on layers over the reels while container nodes
 * beneath them are hidden; clearFeatures undoes both. cutSymbols and
 * animateSmallIconInRivivUzEdovedo start timed actions and answer their seconds at once, so the
 * caller has to do the waiting.
 */
#include "Classes/Games/Zudazid/ZudazidSceneLayer.h"

#include <algorithm>
#include <random>

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZudazidSceneLayer;

// ---- Layers

void Scene::addLayersOverGame() {
    constexpr int aboveTheFrame = 4, aboveTheControlBar = 1001;
    setTopAnimationsLayer(addLayerOverGame(aboveTheFrame));
    setLayerHigherThenControlBar(addLayerOverGame(aboveTheControlBar));
    // The strong pointer keeps a layer alive between the two calls: once it has left its parent,
    // nothing else need hold it.
    for (const StrongPointer<Layer> layer : {getFeaturesAnimationsSlotMachineLayer(), getSmallIconsLayer()}) {
        layer->removeFromParent();
        getTopAnimationsLayer()->addChild(layer);
    }
}

// Copies place, size and scale of the game layer, so that a point given in the game layer's
// coordinates falls on the same spot here. The new layer is a child of the scene and not of the
// game layer, so it doesn't follow when that one is scaled or moved later.
Layer* Scene::addLayerOverGame(int order) {
    auto* layer = Layer::create();
    layer->setAnchorPoint(0, 0);
    layer->setPosition(getGameLayer()->getPosition());
    layer->setContentSize(getGameLayer()->getContentSize());
    layer->setScale(getGameLayer()->getScale());
    addChild(layer, order);
    return layer;
}

engine::Array* Scene::getScalableLayers() const {
    auto* layers = Base::getScalableLayers();
    // The layer is missing until addLayersOverGame has run. From then on it has to be scaled
    // together with the game, or the effects would drift off the reels.
    if (getTopAnimationsLayer())
        layers->addObject(getTopAnimationsLayer());
    return layers;
}

engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    if (getTopAnimationsLayer())
        layers->addObject(getTopAnimationsLayer());
    return layers;
}

void Scene::clearFeatures() {
    // cutSymbols hides the nodes of the cells it cuts. Taking away the pictures above them without
    // this would leave holes in the reels.
    setAllContainerNodesVisible(true);
    getFeaturesAnimationsSlotMachineLayer()->removeAllChildren();
}

// ---- Big symbols

/// A cut through the reel leaves only those above it.
std::vector<IconMask::Run> Scene::findWholeSymbols() const {
    // Walks up from the symbol's lowest cell to the top visible row. With three rows, a symbol in
    // rows 0 and 1 is dropped when row 2 is marked, while one in rows 1 and 2 stays when the mark
    // is in row 0.
    const auto isCut = [this](IconMask::XY cell) {
        for (; cell.y < getVisibleRowsCount(); ++cell.y)
            if (const auto* symbol = getLotteryFromTheLastLotteriesReceived(cell.x, cell.y);
                symbol && symbol->getToDelete())
                return true;
        return false;
    };
    auto symbols = findBigSymbols(getIconBigNames());
    std::erase_if(symbols, [&](const IconMask::Run& symbol) {
        // The length is looked up as text. Without the setting no run counts as big, and its cells
        // are drawn one by one.
        const auto* sizes = getBigIconSizes();
        const auto* size = String::createWithFormat("%d", symbol.length);
        return !sizes || !sizes->containsObject(size) || isCut(symbol.first);
    });
    return symbols;
}

// The pointer leads into bigSymbols and is good until that vector is next assigned or emptied. A
// symbol that starts in row 1 with length 2 is found for rows 1 and 2, not for row 3.
const IconMask::Run* Scene::findBigSymbol(int reel, int row) const {
    const auto found = std::ranges::find_if(bigSymbols, [=](const IconMask::Run& symbol) {
        return symbol.first.x == reel && row >= symbol.first.y && row < symbol.first.y + symbol.length;
    });
    return found == bigSymbols.end() ? nullptr : &*found;
}

String* Scene::getBigName(const IconMask::Run& symbol) const {
    // Ids count from 1, the array of names from 0.
    const auto* name = getIconBigNames()->at<String>(static_cast<std::size_t>(symbol.id - 1));
    return getBigIconsNameFormat() ? String::create(engine::formatText(getBigIconsNameFormat()->getText(),
                                                                       name->getCString(), symbol.length))
                                   : nullptr;
}

// Moves the anchor to the centre of the given row's cell, so a picture positioned there covers the
// whole symbol. With length 3 the lowest row gives 0.5 / 3 = 0.17 and the top row 2.5 / 3 = 0.83.
Sprite* Scene::placeBigSymbol(Sprite* picture, const IconMask::Run& symbol, int row) const {
    const auto length = static_cast<float>(symbol.length);
    picture->setSizeScaled({getCellSize().width, getCellSize().height * length});
    picture->setAnchorPoint(0.5f, (static_cast<float>(row - symbol.first.y) + 0.5f) / length);
    return picture;
}

/// The picture comes with the lowest row.
Sprite* Scene::getIcon(int reel, int row) {
    // The upper rows of a big symbol get an empty sprite, or its picture would be drawn once per
    // cell.
    const auto* symbol = findBigSymbol(reel, row);
    if (!symbol)
        return Base::getIcon(reel, row);
    return row == symbol->first.y ? placeBigSymbol(getIcon(getBigName(*symbol)), *symbol, row) : Sprite::create();
}

/// And it leaves with the top row.
void Scene::letBigSymbolsLeave() {
    // The exchange empties bigSymbols before the loop starts, so a cell that is asked for during
    // the reload gets its ordinary picture.
    for (const auto& symbol : std::exchange(bigSymbols, {})) {
        const int last = symbol.length - 1;
        replaceSymbols(symbol, placeBigSymbol(getIcon(getBigName(symbol)), symbol, symbol.first.y + last), last);
        getSlotMachineLayer()->reloadReels(true);
    }
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = findBigSymbol(reel, row);
    // The picture of a big symbol belongs to its lowest row, so that is the one to hide, whichever
    // row is animated.
    hideSymbolUnderAnimation(reel, symbol ? symbol->first.y : row);
    if (!symbol)
        return Base::getFrameAnimationIcon(reel, row);
    auto* film = createSymbolAnimation(getBigName(*symbol), false, getLineDrawerBlinkStayDuration(), 1);
    return placeBigSymbol(film ? film : getIcon(getBigName(*symbol)), *symbol, row);
}

// ---- Symbols that are cut

static constexpr float flying = 1.7f, growing = 0.3f;

// Cells follow each other 0.4 seconds apart, and skipped ones take no time. With a delay of 1 the
// first is cut at 1 and done at 1 + 1.7 + 0.6 = 3.3, the second at 3.7. Answers 0 if nothing was
// cut.
float Scene::cutSymbols(const Pairs* cells, String* newName, float delay) {
    constexpr float untilNext = 0.4f;
    Layer* layer = getFeaturesAnimationsSlotMachineLayer();
    float end = 0;
    for (const auto& [reel, row] : *cells) {
        const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
        if (!symbol || (isReelHeld(reel) && getCurrentMatrixStateIndex() > 0))
            continue;
        // Read and held before changeSymbol gives the cell its new name; the old picture and both
        // halves still need it.
        const StrongPointer<String> oldName = getPictureName(symbol);
        changeSymbol(reel, row, newName);
        // The cell is changed already but stays hidden until clearFeatures. A copy of the old
        // picture stands over it until the cut.
        setContainerNodeVisible(reel, row, false);
        auto* before = getIcon(oldName);
        before->runDelayedAction(engine::RemoveSelf::create(), delay);
        for (Node* part : {static_cast<Node*>(before),
                           static_cast<Node*>(createHalf(getLeftPartOfCuttedIconFrameFormat(), oldName, -1, delay)),
                           static_cast<Node*>(createHalf(getRightPartOfCuttedIconFrameFormat(), oldName, 1, delay)),
                           createNewSymbol(newName, delay + flying)}) {
            part->setPosition(getIconPosition(reel, row));
            layer->addChild(part);
        }
        end = delay + flying + 2 * growing;
        delay += untilNext;
    }
    return end;
}

// Rises by 100 and sinks by 100 while it goes 160 sideways each time, so it ends 320 away at its
// first height, tilted by 45 degrees and faded out. Side is -1 for left and 1 for right.
Sprite* Scene::createHalf(const String* format, const String* name, float side, float delay) {
    constexpr float far = 160, high = 100, turn = 45;
    if (!format)
        return Sprite::create();
    auto* half = getResourceProvider()->createSprite(engine::formatText(format->getText(), name->getCString()));
    half->setSizeScaled(getIconSize());
    half->setVisible(false);
    half->runAction(Sequence::create(
        {DelayTime::create(delay), engine::SetVisible::create(true),
         engine::Spawn::create({Sequence::create({engine::MoveBy::create(flying / 2, {side * far, high}),
                                                  engine::MoveBy::create(flying / 2, {side * far, -high})}),
                                engine::RotateBy::create(flying, -side * turn), engine::FadeOut::create(flying)}),
         engine::RemoveSelf::create()}));
    return half;
}

// The holder does the scaling, so the size of the film or picture inside isn't touched. Growth
// starts 0.2 seconds before the given delay, while the halves are still fading.
Node* Scene::createNewSymbol(String* name, float delay) {
    constexpr float large = 1.2f, early = 0.2f;
    const bool isSpecial = getBonusIconName()->isEqual(name) || getScatterIconName()->isEqual(name);
    auto* film =
        createSymbolAnimation(name, isSpecial, getLineDrawerBlinkStayDuration(), ResourceProvider::repeatForever);
    auto* holder = Node::create();
    holder->addChild(film ? film : getIcon(name));
    holder->setScale(0);
    holder->runDelayedAction(Sequence::create({ScaleTo::create(growing, large), ScaleTo::create(growing, 1)}),
                             delay - early);
    return holder;
}

Pairs* Scene::findRandomCoordinatesForIcon(const String* newName) const {
    constexpr std::size_t most = 3;
    // Gathers the cells of the winning lines; without such lines nothing is ruled out for that
    // reason. Cells of big symbols and those that show the new name already are left out below.
    auto* winning = Pairs::create(getReelsCount(), getVisibleRowsCount());
    if (const auto* lines = getWinningLines())
        for (const auto* line : lines->all<WinningLine>())
            if (const auto* cells = getCoordinates(line))
                winning->uniteWith(cells);
    std::vector<Pairs::Pair> free;
    for (const auto& cell : *getCoordinates(LotteryKind::Any))
        if (const auto* symbol = getLotteryFromTheLastLotteriesReceived(cell.first, cell.second);
            !winning->contains(cell) && !findBigSymbol(cell.first, cell.second) && !newName->isEqual(symbol->getName()))
            free.push_back(cell);
    std::shuffle(free.begin(), free.end(), std::minstd_rand(static_cast<unsigned>(engine::lrand48())));
    // The minimum matters: a plain resize to 3 would fill a shorter list up with cells (0, 0).
    free.resize(std::min(free.size(), most));
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (const auto& cell : free)
        cells->add(cell);
    return cells;
}

// ---- The small symbol

static int tagOf(const String* name, const String* bonus) {
    // Separate tags let a bonus symbol and a scatter wait side by side and leave independently.
    return bonus->isEqual(name) ? 1 : 2;
}

// Shows at 1.8 seconds, rests, and arrives at 1.8 + 0.2 + 1.2 + 0.8 = 4. Then it pulses between
// 0.9 and 1.1 of its size until disappeareSmallIcon stops it.
float Scene::animateSmallIconInRivivUzEdovedo(String* name) {
    constexpr float untilSeen = 1.8f, appearing = 0.2f, resting = 1.2f, moving = 0.8f, pulse = 0.5f, more = 0.1f;
    constexpr Point besideThePhonesMachine{77, -85};
    const engine::Size machine = getSlotMachineSize();
    const Point corner = Point{machine.width, machine.height} + (isTablet() ? Point() : besideThePhonesMachine) +
                         getSmallIconDestinationOffset();
    auto* holder = Node::create();
    auto* icon = getIcon(name);
    icon->setSizeScaled(getSmallIconSize());
    holder->addChild(icon);
    holder->setPosition(getIconPosition(2, 1));
    holder->setScale(0);
    holder->runAction(Sequence::create(
        {DelayTime::create(untilSeen), ScaleTo::create(appearing, 1), DelayTime::create(resting),
         engine::MoveTo::create(moving, corner),
         engine::Repeat::create(Sequence::create({ScaleTo::create(pulse, 1 - more), ScaleTo::create(pulse, 1 + more)}),
                                engine::Repeat::forever)}));
    getSmallIconsLayer()->addChild(holder, 0, tagOf(name, getBonusIconName()));
    return untilSeen + appearing + resting + moving;
}

void Scene::disappeareSmallIcon(const String* name) {
    constexpr float large = 1.3f, growing = 0.4f, shrinking = 0.2f;
    Node* icon = getSmallIconsLayer()->getChildByTag(tagOf(name, getBonusIconName()));
    if (!icon)
        return;
    // Without its tag the icon can't be found a second time while it shrinks. The endless pulse
    // must stop too, as it would work on the same scale.
    icon->setTag(Node::noTag);
    icon->stopAllActions();
    icon->runAction(Sequence::create(
        {ScaleTo::create(growing, large), ScaleTo::create(shrinking, 0), engine::RemoveSelf::create()}));
}

void Scene::showBonusAnimation() {
    clearFeatures();
    Base::showBonusAnimation();
    disappeareSmallIcon(getBonusIconName());
}

void Scene::showScatterAnimation() {
    clearFeatures();
    Base::showScatterAnimation();
    disappeareSmallIcon(getScatterIconName());
}
