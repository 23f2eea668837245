/*
 * Runs reels whose containers hold several cells, where symbols and blanks take turns. The symbols
 * received are laid into lotteriesToShowOnReels, one flat list with neighbours and blanks around
 * them, and the containers are filled from it by reel, row and cell. reelDisplacements holds the
 * cell at which a reel's symbols stand in their containers; it turns shown rows into rows of the
 * model and places the pictures of a spinning reel. fillLotteriesToShowOnReels() has to run after
 * new symbols have come and before the final containers are prepared, or these would show the
 * former ones.
 */
#include "Classes/Games/MechanicalSlots/MechanicalReelsSceneLayer.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = MechanicalReelsSceneLayer;

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    generateRandomReelDisplacements();
    return true;
}

// ---- Symbols

bool Scene::isLotteryBlank(const GameLottery* symbol) const {
    // Null is no blank, so createNeighbour() answers a blank beside a missing symbol.
    return symbol && getBlankIconName()->isEqual(symbol->getName());
}

Array* Scene::lazyIconNames() const {
    const auto* configured = Base::lazyIconNames();
    auto* names = Array::create();
    for (std::size_t index = 0; configured && index < configured->count(); ++index) {
        auto* name = configured->objectAtIndex(index);
        // With several cells the blanks are placed by the layout and not drawn, so the blank and
        // repeated names are dropped. With one cell the list stays as configured.
        const bool isLeftOut = getBlankIconName()->isEqual(name) || names->containsObject(name);
        if (getCellsOfContainer() == 1 || !isLeftOut)
            names->addObject(name);
    }
    return names;
}

Array* Scene::getExcludedIconsFromRandom(int reel) const {
    const auto* reels = getExcludedIconsFromRandom();
    auto* names = Array::create({getBlankIconName()});
    names->addObjectsFromArray(reels ? reels->at<Array>(static_cast<std::size_t>(reel)) : nullptr);
    return names;
}

// Draws from what is left after the exclusions, where a name that stands twice is twice as likely.
// If nothing is left the answer is the blank, not null.
String* Scene::getRandomIconName(int reel) const {
    const auto* excluded = getExcludedIconsFromRandom(reel);
    auto names = getIconNames()->all<String>();
    std::erase_if(names, [excluded](const String* name) { return excluded->containsObject(name); });
    return names.empty() ? getBlankIconName() : names[static_cast<std::size_t>(engine::lrand48()) % names.size()];
}

GameLottery* Scene::createRandomLottery(bool blank, int reel) const {
    auto* symbol = GameLottery::fakeGameLottery();
    symbol->setName(blank ? getBlankIconName() : getRandomIconName(reel));
    return symbol;
}

GameLottery* Scene::createNeighbour(const GameLottery* symbol, int reel) const {
    return createRandomLottery(!isLotteryBlank(symbol), reel);
}

// Falls back on the name of the pay rule itself when no icon is known for it.
String* Scene::getAnyWhereSequenceIconName() const {
    auto* payRule = getAnyWhereSequencePayRuleName();
    auto* name = getIconNameByPayRule(payRule);
    return name ? name : payRule;
}

// A wild symbol has a picture for each value: its reward, cut to a whole number, goes into the
// name's format. Other symbols keep the usual picture.
String* Scene::getPictureName(const GameLottery* symbol) const {
    if (!symbol || !hasDifferentValuesForWild() || !getAnyWhereSequenceIconName()->isEqual(symbol->getName()))
        return Base::getPictureName(symbol);
    return String::create(
        engine::formatText(getWildCardNameFormat()->getText(), engine::truncated(symbol->getRewardValue())));
}

Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    auto* cells = Base::getCoordinates(kind, toDeleteOnly);
    // Scatters also come under these names, and their cells are joined to those that Base finds.
    if (kind == LotteryKind::Scatter)
        for (const char* name : {"Scatter05", "Scatter10", "Scatter15"}) {
            const String scatter(name);
            cells->uniteWith(getCoordinates(&scatter));
        }
    return cells;
}

// ---- The strips

int Scene::getRowsCount() const {
    // Containers, not cells, with one more below the window and one above. 3 rows in containers of
    // 2 cells give 3 / 2 + 2 = 3.
    return Base::getRowsCount() / getCellsOfContainer() + 2;
}

void Scene::resetReelDisplacements() {
    reelDisplacements.assign(static_cast<std::size_t>(std::max(getReelsCount(), 0)), 0);
}

void Scene::generateRandomReelDisplacements() {
    resetReelDisplacements();
    for (int& displacement : reelDisplacements)
        displacement = static_cast<int>(engine::lrand48() % getCellsOfContainer());
}

// Counts the blanks from the top row down. With 2 cells and a blank in the top row only, the
// displacement is 1: the symbols stand in the upper cell of their containers. The remainder keeps
// it within a container.
void Scene::calculateReelDisplacements() {
    resetReelDisplacements();
    for (std::size_t reel = 0; reel < reelDisplacements.size(); ++reel) {
        int blanks = 0;
        while (isLotteryBlank(
            getLotteryFromTheLastLotteriesReceived(static_cast<int>(reel), getVisibleRowsCount() - 1 - blanks)))
            ++blanks;
        reelDisplacements[reel] = blanks % getCellsOfContainer();
    }
}

int Scene::getReelDisplacement(int reel) const {
    // A negative reel becomes a huge number in the cast, so the one comparison covers both ends
    // and answers 0.
    const auto place = static_cast<std::size_t>(reel);
    return place < reelDisplacements.size() ? reelDisplacements[place] : 0;
}

void Scene::generateInitialFakeLastLottery() {
    const int reels = getReelsCount(), rows = getVisibleRowsCount();
    // Each reel starts with a symbol or a blank at random and then alternates upwards. If turns
    // aren't taken, there are no blanks by design.
    const bool takesTurns = getCellsOfContainer() > 1 || useCustomInitialIconPlacement();
    std::vector<bool> blank(static_cast<std::size_t>(std::max(reels, 0)));
    for (std::size_t reel = 0; reel < blank.size(); ++reel)
        blank[reel] = takesTurns && (engine::lrand48() & 1) != 0;
    auto* symbols = Array::create();  // row by row, as the server sends them
    for (int row = 0; row < rows; ++row)
        for (std::size_t reel = 0; reel < blank.size(); ++reel) {
            symbols->addObject(createRandomLottery(blank[reel], static_cast<int>(reel)));
            blank[reel] = takesTurns && !blank[reel];
        }
    setLastLotteriesReceivedAndTheirSprites(symbols);
}

// Builds the strip of each reel from the bottom up. With 2 cells and 3 visible rows it is a blank,
// a neighbour, rows 0 to 2 and a neighbour: 6 entries for 3 containers. Row 0 thus falls on the
// first cell of container 1, which the conversions between model and shown rows count on.
void Scene::fillLotteriesToShowOnReels() {
    calculateReelDisplacements();
    lotteriesToShowOnReels.clear();
    const auto addBlanksUpTo = [this](std::size_t count) {
        while (lotteriesToShowOnReels.size() < count)
            lotteriesToShowOnReels.emplace_back(createRandomLottery(true, 0));
    };
    const int cells = getCellsOfContainer(), top = getVisibleRowsCount() - 1;
    const auto cellsOfReel = static_cast<std::size_t>(cells * getRowsCount());
    for (int reel = 0; reel < getReelsCount(); ++reel) {
        const std::size_t start = lotteriesToShowOnReels.size();
        // One less than a container, since the neighbour below takes its last cell.
        addBlanksUpTo(start + static_cast<std::size_t>(cells - 1));
        lotteriesToShowOnReels.emplace_back(createNeighbour(getLotteryFromTheLastLotteriesReceived(reel, 0), reel));
        for (int row = 0; row <= top; ++row)
            lotteriesToShowOnReels.emplace_back(getLotteryFromTheLastLotteriesReceived(reel, row));
        lotteriesToShowOnReels.emplace_back(createNeighbour(getLotteryFromTheLastLotteriesReceived(reel, top), reel));
        // Reels must take up equally many entries, because getLotteryToShowOnReel() finds a reel's
        // start by multiplying. With 3 containers of 2 cells, reel 1, row 1, cell 0 is entry (1 *
        // 3 + 1) * 2 = 8.
        addBlanksUpTo(start + cellsOfReel);
    }
}

GameLottery* Scene::getLotteryToShowOnReel(int reel, int row, int cell) const {
    const auto place = static_cast<std::size_t>((reel * getRowsCount() + row) * getCellsOfContainer() + cell);
    return place < lotteriesToShowOnReels.size() ? lotteriesToShowOnReels[place].getObject() : nullptr;
}

Sprite* Scene::getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const {
    auto* self = const_cast<Scene*>(this);
    return self->getIcon(getPictureName(getLotteryToShowOnReel(reel, row, 0)));
}

// Container 0 lies below the window, hence the 1. With 2 cells model rows 0 and 1 are both in
// container 1.
Pairs::Pair Scene::convertPair_ModelToShown(Pairs::Pair cell) const {
    return {cell.first, cell.second / getCellsOfContainer() + 1};
}

Pairs::Pair Scene::convertPair_ShownToModel(Pairs::Pair container) const {
    return {container.first, getRowNewIndex(container.first, container.second)};
}

// The model row of the symbol in a container, not of its first cell: with 2 cells and a
// displacement of 1 container 1 gives row 1. Container 0 gives a negative row, below the window.
int Scene::getRowNewIndex(int reel, int row) const {
    return getReelDisplacement(reel) + getCellsOfContainer() * (row - 1);
}

// ---- The window

float Scene::getCellHeight() const {
    return getSlotMachineSize().height / (static_cast<float>(getVisibleRowsCount()) + 2 * getRandomReelVisiblePart());
}

engine::Rect Scene::slotMachineGetReelRect(::SlotMachineLayer*, int reel) {
    const engine::Rect reelInWindow = getReelRect(reel);
    const auto cells = static_cast<float>(getCellsOfContainer());
    // Starts low enough that just the visible part of container 0 reaches into the window. With
    // cells of 100, 2 to a container, and a part of 0.5 that is -150, so container 1 begins at 50,
    // where middleOf() has the foot of row 0.
    return {reelInWindow.origin.x, -getCellHeight() * (cells - getRandomReelVisiblePart()), reelInWindow.size.width,
            getCellHeight() * cells * static_cast<float>(getRowsCount())};
}

static Point middleOf(const Scene* scene, float cellHeight, int reel, int row) {
    const engine::Size machine = scene->getSlotMachineSize();
    const float below = (machine.height - static_cast<float>(scene->getVisibleRowsCount()) * cellHeight) / 2;
    return {(static_cast<float>(reel) + 0.5f) * machine.width / static_cast<float>(scene->getReelsCount()),
            below + cellHeight * (static_cast<float>(row) + 0.5f)};
}

Point Scene::getIconPosition(int reel, int row) {
    return middleOf(this, getCellHeight(), reel, row);
}

Point Scene::getFramePositionWithoutReelCorrection(int reel, int row) const {
    const engine::Size icon = getIconSize();
    return middleOf(this, getCellHeight(), reel, row) - Point{icon.width / 2, icon.height / 2};
}

// Works on the whole container, so rows that share one appear and vanish together.
void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    Node* container = getContainerNode(reel, convertPair_ModelToShown({reel, row}).second);
    if (!container)
        return;
    for (auto* cell : container->getChildren()->all<Node>())
        cell->setVisible(visible);
    container->setVisible(visible);
}

// Goes through the containers outside the window too, as their edges can be seen. The pictures are
// two levels down, inside the cell nodes, and white gives them back their own colours.
void Scene::shadeAllIcons(bool shaded) {
    const engine::Color3 color = shaded ? engine::Color3(71, 71, 71) : engine::Color3(255, 255, 255);
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getRowsCount(); ++row)
            if (const Node* container = getContainerNode(reel, row))
                for (const auto* cell : container->getChildren()->all<Node>())
                    for (auto* icon : cell->getChildren()->all<Sprite>())
                        icon->setColor(color);
}

Node* Scene::createIconContainerForReel(Node* container, int cell) const {
    auto* node = Node::create();
    const float height = container->getContentSize().height / static_cast<float>(getCellsOfContainer());
    node->setContentSize(container->getContentSize().width, height);
    node->setAnchorPoint(0, 0);
    // Cell 0 is the lowest: in a container 200 high with 2 cells, cell 1 stands at 100.
    node->setPosition(0, height * static_cast<float>(cell));
    container->addChild(node);
    return node;
}

void Scene::fillContainer(Node* container, int reel, int row) {
    for (int cell = 0; cell < getCellsOfContainer(); ++cell)
        if (const auto* symbol = getLotteryToShowOnReel(reel, row, cell))
            addIcon(createIconContainerForReel(container, cell), getIcon(getPictureName(symbol)));
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* container, int reel, int row) {
    // Before the first round there are no symbols to show, so some are made up.
    if (getLastLotteriesReceived()->isEmpty())
        generateInitialFakeLastLottery();
    fillContainer(container, reel, row);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, Node* container, int reel, int row) {
    fillContainer(container, reel, row);
}

// A spinning container gets one picture, in the cell where the reel's symbols stand, so that the
// spacing matches the strip it runs into. The other cells stay empty, like blanks.
void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* container, int reel) {
    Base::slotMachinePrepareInterimContainerNode(
        machine, createIconContainerForReel(container, getReelDisplacement(reel)), reel);
}

// ---- The pay table

engine::Dictionary* Scene::getPayRuleToIconNameDictionary() const {
    auto* names = Base::getPayRuleToIconNameDictionary();
    // The flag is set at the first call, so the additions are made once. This counts on Base
    // answering the same dictionary each time.
    if (std::exchange(hasAdditionalPayRules, true) || !getAdditionalPaytablePayRules())
        return names;
    for (const auto& entry : *getAdditionalPaytablePayRules())
        names->setObject(entry.value, entry.key);
    return names;
}

void Scene::separatePaytableDataByCount() {
    const auto* separated = getSeparatedPaytableLotteryNames();
    const auto* data = getGameplay()->getGameplayData();
    const auto* table = data ? data->getPayTable() : nullptr;
    if (!separated || separated->isEmpty() || !table)
        return;
    getPayRuleToIconNameDictionary();  // these go by the names that the server has sent
    getIconNameToPayRuleDictionary();
    // Renames the items in place: "Bar" with a count of 3 becomes "Bar3", so that each count can
    // have a line of its own.
    for (auto* item : table->all<PayTableItem>())
        if (item->getName() && separated->containsObject(item->getName()))
            item->setName(String::createWithFormat("%s%d", item->getName()->getCString(), item->getCount()));
}
