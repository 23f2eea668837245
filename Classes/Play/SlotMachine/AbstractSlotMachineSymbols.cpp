/*
 * Turns symbol names into sprites, fills the machine's cells with them and keeps the result on
 * which the reels stop. Passing cells get random symbols, sharp, blurred or fading between the two
 * by the state of their reel and the time since it began. Final cells get sprites made in advance
 * from the stored result, so setLastLotteriesReceivedAndTheirSprites() has to run before the reels
 * reach them. Symbols and sprites are both stored reel by reel from the lowest row up, and the
 * queries for cells and the log read the symbols in that order.
 */
#include <algorithm>
#include <numeric>

#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"

using engine::Array;
using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

// ---- Names

Array* Scene::getIconNames() const {
    return lazyAssignmentFunc(iconNames, this, &Scene::lazyIconNames);
}

int Scene::getIconTag(const String* name) const {
    const auto* names = getIconNames();
    // A null name and missing names count as not found, which gives the tag -1.
    const std::size_t index = names && name ? names->indexOfObject(name) : Array::notFound;
    return index == Array::notFound ? -1 : static_cast<int>(index);
}

String* Scene::getIconNameByTag(int tag) const {
    // Negative tags are sorted out before the cast, which would turn -1 into a huge index.
    return getIconNames() && tag >= 0 ? getIconNames()->at<String>(static_cast<std::size_t>(tag)) : nullptr;
}

String* Scene::getRandomIconName(int) const {
    const auto* names = getIconNames();
    // The remainder keeps the index within the list: with 10 names, 57 picks number 7. An empty
    // list is excluded first, as there is no remainder by 0.
    return names && !names->isEmpty() ? names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count())
                                      : nullptr;
}

// ---- Pictures

String* Scene::getIconNamePrefix() const {
    // The request holds only while getPassingIcon() runs. A game without a blurred prefix gets its
    // sharp pictures even then.
    return blurredIconRequested && getBlurredIconNamesPrefix() ? getBlurredIconNamesPrefix() : getSharpIconNamePrefix();
}

Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    return getIcon(name, getIconNamePrefix(), sized, scale);
}

Sprite* Scene::getIcon(const String* name, const String* prefix, bool sized, float scale) {
    // Callers get an empty sprite and not null, so a cell without a symbol needs no special case.
    // Such a sprite gets no tag from here.
    if (!name)
        return Sprite::create();
    auto* icon = getResourceProvider()->createSprite((prefix ? prefix->getText() : "") + name->getText() + ".png");
    if (!icon || !icon->getDisplayFrame())
        return Sprite::create();
    if (sized)
        icon->setSizeScaled(getIconSize() * scale);
    // The tag carries the symbol's number on to addIcon(), which takes the cell's order and tag
    // from it.
    icon->setTag(getIconTag(name));
    return icon;
}

Sprite* Scene::getIcon(int reel, int row) {
    return getIcon(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)));
}

String* Scene::getPictureName(const GameLottery* symbol) const {
    return symbol ? symbol->getName() : nullptr;
}

void Scene::addIcon(Node* cell, Sprite* icon) {
    if (!icon)
        return;
    // A stored result sprite can be handed out more than once, so it leaves its former cell first.
    icon->removeFromParent();
    // Nothing already in the cell is removed here, which lets the fade put a sharp and a blurred
    // sprite into the same one.
    cell->addChild(icon, 1);
    icon->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    containerZOrderChange(cell, getIconZOrder(icon->getTag()));
    cell->setTag(icon->getTag());
}

void Scene::containerZOrderChange(Node* cell, int order) {
    cell->setZOrder(order);
}

std::vector<int> Scene::getNonNegativeIntegralSequence(int count) {
    // A negative count gives an empty list; 3 gives 0, 1, 2.
    std::vector<int> numbers(static_cast<std::size_t>(std::max(count, 0)));
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
}

std::vector<int> Scene::getRandomNumberSequenceWithFirstPredefined(int first, const std::vector<int>& numbers) {
    std::vector<int> sequence = numbers;
    // Each occurrence is removed before the number goes to the front, so it appears exactly once,
    // even if the list lacked it. With 2 first, 0, 1, 2, 3 becomes 2, 0, 1, 3.
    std::erase(sequence, first);
    sequence.insert(sequence.begin(), first);
    return sequence;
}

// ---- The cells of the machine

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int, int) {
    addIcon(cell, getIcon(getRandomIconName(0)));
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, Node* cell, int reel, int row) {
    auto* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row);
    addIcon(cell, icon ? icon : getRandomIcon(reel));  // the first round has failed
    // The first final cell of a reel moves it on to the progress state. Its other cells find that
    // state already set, so the time from which the fade is measured isn't restarted.
    if (getIconBluringState(reel) != BluringStateStart)
        return;
    enterBluringState(reel, BluringStateProgress);
    engine::log("Interim>> BluringStateProgress");
}

Scene::ReelState& Scene::stateOf(int reel) {
    // Grows to the number of reels at once, or further for a higher reel. Growing can move the
    // states, so a reference from an earlier call mustn't be kept. The reel mustn't be negative.
    const auto needed = static_cast<std::size_t>(std::max(reel + 1, getReelsCount()));
    if (reelStates.size() < needed)
        reelStates.resize(needed);
    return reelStates[static_cast<std::size_t>(reel)];
}

void Scene::enterBluringState(int reel, BluringState state) {
    stateOf(reel).blurring = state;
    // State and time change together, since the fade measures its delay from the moment the state
    // began.
    stateOf(reel).since = TimeUtils::getCurrentTime();
}

Scene::BluringState Scene::getIconBluringState(int reel) const {
    // A const method can't grow the list, so a reel without an entry counts as having no state.
    const auto index = static_cast<std::size_t>(reel);
    return index < reelStates.size() ? reelStates[index].blurring : BluringStateNone;
}

/// Blurred as long as the result isn't on its way.
bool Scene::isPassingIconBlurred(int reel) const {
    const auto index = static_cast<std::size_t>(reel);
    // A reel without an entry passes by sharp, as does each reel of a game without blurred
    // pictures.
    return getBlurredIconNamesPrefix() && index < reelStates.size() && !reelStates[index].isFinalIconRequested;
}

Sprite* Scene::getPassingIcon(const String* name, int reel) {
    // getIcon() finds its prefix through this member, so it is set for just this one call. Left
    // on, it would blur the final symbols as well.
    blurredIconRequested = isPassingIconBlurred(reel);
    Sprite* icon = getIcon(name);
    blurredIconRequested = false;
    return icon;
}

/// The time in which a reel's symbols change between sharp and blurred.
struct Scene::FadeWindow {
    enum { Before, Inside, After } phase;
    bool becomesSharp;  // as the reel stops
    float length;
    float left;  // 1 when all of it is ahead, as long as it is open
};

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, Node* cell, int reel) {
    const float delay = getIconBlurFadeDelay(reel), length = getIconBlurFadeDuration(reel);
    const String* name = getRandomIconName(reel);
    // Without a delay and a length there is nothing to fade, and one sprite is enough.
    if (delay == 0 && length <= 0)
        return addIcon(cell, getPassingIcon(name, reel));
    if (!name)
        return;
    const BluringState state = getIconBluringState(reel);
    const auto elapsed = static_cast<float>(TimeUtils::getCurrentTime() - stateOf(reel).since);
    // While the result comes into view, the window opens later by the progress time. With a delay
    // of 0.2, a progress of 0.3 and a length of 0.4 seconds it is open from 0.5 to 0.9; in the
    // other states from 0.2 to 0.6.
    const float start = delay + (state == BluringStateProgress ? getProgressDuration(reel) : 0);
    const FadeWindow window{elapsed < start            ? FadeWindow::Before
                            : elapsed < start + length ? FadeWindow::Inside
                                                       : FadeWindow::After,
                            state == BluringStateProgress || state == BluringStateFastStop, length,
                            length > 0 ? std::max(0.0f, delay + length - elapsed) / length : 0};
    // Both sprites show the same symbol, so the cell's tag and order are the same whichever is
    // added last.
    Sprite* sharp = getIcon(name);
    Sprite* blurred = getPassingIcon(name, reel);
    addIcon(cell, sharp);
    addIcon(cell, blurred);
    if (!isEnableFadeInOutStates())
        return;
    // No fade is under way in this state: the sharp sprite is hidden at once and the other one
    // stays as it is.
    if (state == BluringStateNone)
        return sharp->setOpacity(0);
    // One sprite comes while the other goes. The sharp one takes what is left of the window, the
    // blurred one its own time from the settings.
    crossFade(sharp, window.becomesSharp, window, window.left * length);
    crossFade(blurred, !window.becomesSharp, window, getIconBluredFadeDuration());
}

void Scene::crossFade(Sprite* icon, bool comes, const FadeWindow& window, float seconds) {
    const std::uint8_t seen = comes ? 255 : 0;
    if (window.phase == FadeWindow::After)
        return icon->setOpacity(seen);
    if (window.phase == FadeWindow::Before) {
        // Before the window opens a sprite has the opposite of its final opacity. As the reel
        // stops, its fade starts here at once, over the full length; as the reel starts, it keeps
        // that opacity.
        icon->setOpacity(static_cast<std::uint8_t>(255 - seen));
        if (window.becomesSharp)
            icon->runAction(engine::FadeTo::create(window.length, seen));
        return;
    }
    const auto strength =
        static_cast<float>(window.becomesSharp ? getEndsIconBluredOpacity() : getStartIconBluredOpacity());
    // A cell can be filled in the middle of the window and has to join the fade there. With 0.75
    // left and a strength of 200, 150 is missing: the coming sprite starts at 105, the going one
    // at 150. The clamp keeps settings beyond 255 within what a byte holds.
    const float missing = std::clamp(window.left * strength, 0.0f, 255.0f);
    icon->setOpacity(static_cast<std::uint8_t>(comes ? 255 - missing : missing));
    icon->runAction(engine::FadeTo::create(seconds, seen));
}

// ---- The result

Array* Scene::getIconsFromLastLotteriesReceived() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getIcons() : nullptr;
}

void Scene::setLastLotteriesReceivedAndTheirSprites(const Array* symbols) {
    // Null or an empty list takes only the symbols away. The sprites of the result before stay,
    // and final cells can still be filled with them.
    lastLotteriesReceived->removeAllObjects();
    if (!symbols || symbols->isEmpty())
        return;
    const int reels = getReelsCount(), rows = getVisibleRowsCount();
    for (int reel = 0; reel < reels; ++reel)
        for (int row = 0; row < rows; ++row) {
            // Turns the sent order, row by row from the top, into reel by reel from below. With 5
            // reels and 3 rows, the lowest cell of reel 1 is sent as number 2 * 5 + 1 = 11 and
            // stored as number 3.
            const int sent = (rows - 1 - row) * reels + reel;
            // A list that is too short repeats its last symbol, so that each cell has one. The
            // check for an empty list above keeps this from going below 0.
            const auto last = static_cast<std::size_t>(symbols->count() - 1);
            lastLotteriesReceived->addObject(symbols->objectAtIndex(std::min(static_cast<std::size_t>(sent), last)));
        }
    // Only now, as the sprites are made from the symbols just stored.
    updateLastLotteriesReceivedSprites();
}

void Scene::updateLastLotteriesReceivedSprites() {
    // Made for getRowsCount() rows, which a game may set apart from the visible ones. A row
    // without a symbol gets an empty sprite, so the places of the following reels stay right.
    lastLotteriesReceivedSprites->removeAllObjects();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getRowsCount(); ++row)
            lastLotteriesReceivedSprites->addObject(getIcon(reel, row));
}

GameLottery* Scene::getLotteryFromTheLastLotteriesReceived(int reel, int row) const {
    // The row has to be checked by itself: with 3 rows, row 3 of reel 0 would give index 3, the
    // lowest cell of reel 1.
    const bool exists = reel >= 0 && row >= 0 && row < getVisibleRowsCount();
    return exists ? lastLotteriesReceived->at<GameLottery>(static_cast<std::size_t>(row + reel * getVisibleRowsCount()))
                  : nullptr;
}

Sprite* Scene::getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const {
    // Counts by getRowsCount() as the sprites were stored, while the symbols count by the visible
    // rows.
    return lastLotteriesReceivedSprites->at<Sprite>(static_cast<std::size_t>(row + reel * getRowsCount()));
}

void Scene::setIconInTheLastLotteriesReceived(Sprite* icon, int reel, int row) {
    // Replaces the picture alone; the stored symbol, and with it what getCoordinates() finds,
    // stays the same.
    lastLotteriesReceivedSprites->replaceObjectAtIndex(static_cast<std::size_t>(row + reel * getRowsCount()), icon);
}

const char* Scene::getLotteryName(int kind) const {
    switch (kind) {
        case LotteryKind::Bonus:
            return "Bonus";
        case LotteryKind::Scatter:
            return "Scatter";
        case LotteryKind::WildCard:
        // Shares its name with the plain wild card; getLotteryToDeleteFlag() tells the two apart.
        case LotteryKind::DeletedWildCard:
            return "WildCard";
        case LotteryKind::Split:
            return "Split";
        default:
            return nullptr;
    }
}

bool Scene::getLotteryToDeleteFlag(int kind) {
    return kind == LotteryKind::Deleted || kind == LotteryKind::DeletedWildCard;
}

template <class Wanted>
Pairs* Scene::selectCells(const Wanted& isWanted) const {
    // The condition is asked only about cells that hold a symbol, so it needs no check for null.
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            if (const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row); lottery && isWanted(lottery))
                cells->add(reel, row);
    return cells;
}

Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    const char* name = getLotteryName(kind);
    const String wanted(name ? std::string(getGamePrefix()) + name : "");
    return selectCells([&](const GameLottery* lottery) {
        // Name and mark are separate conditions. A deleted wild card needs both, the deleted kind
        // has no name and takes each marked symbol, and the kind for any symbol takes them all.
        return (!name || wanted.isEqual(lottery->getName())) && (!toDeleteOnly || lottery->getToDelete());
    });
}

Pairs* Scene::getCoordinates(const String* name) const {
    // A null name finds nothing here, unlike a kind without a name above.
    return selectCells([&](const GameLottery* lottery) { return name && name->isEqual(lottery->getName()); });
}

Pairs* Scene::getCoordinatesOfLotteriesWithRewardType(const String* type) const {
    // Symbols of this type beyond the longest win don't count: a win of 3 in a row asks for reels
    // 0 to 2.
    return selectCells(
               [&](const GameLottery* lottery) { return type && type->isEqual(lottery->getRewardTypeString()); })
        ->selectAllWhereFirstIsBetween(0, howMuchInARow() - 1);
}

bool Scene::isLotteryScatterWildCard(int reel, int row) const {
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    return lottery && lottery->getRewardType() == RewardType::ScatterWildCard;
}

// ---- For the log

static std::string textOf(const String* text) {
    return text ? text->getText() : "";
}

void Scene::printLastLotteriesReceivedA() const {
    engine::log("New icons received: {");
    const int rows = getVisibleRowsCount();
    int index = 0;
    for (const auto* lottery : lastLotteriesReceived->all<GameLottery>()) {
        // The index is turned back into reel and row: with 3 rows, number 7 is reel 2, row 1.
        engine::log("printLastLotteriesReceivedA: (%d, %d) %ld (id), %d (lotteryTypeId) \"%s\" \"%s\" delete:%s",
                    index / rows, index % rows, static_cast<long>(lottery->getId()), lottery->getLotteryTypeId(),
                    textOf(lottery->getName()).c_str(), textOf(lottery->getRewardTypeString()).c_str(),
                    lottery->getToDelete() ? "true" : "false");
        ++index;
    }
    engine::log("}");
}

void Scene::printLastLotteriesReceivedB() const {
    // Rows count from the lowest one, so the log starts with the highest to look like the screen.
    for (int row = getVisibleRowsCount() - 1; row >= 0; --row) {
        std::string line;
        for (int reel = 0; reel < getReelsCount(); ++reel) {
            const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
            std::string name = textOf(lottery ? lottery->getName() : nullptr);
            if (name.starts_with(getGamePrefix()))
                name.erase(0, std::string_view(getGamePrefix()).size());
            if (const std::size_t place = name.find("Icon"); place != std::string::npos)
                name.erase(place, 4);
            // Names are cut or filled up to two characters to keep the columns even: "IconKing"
            // after the prefix becomes "Ki", and a cell without a symbol two spaces.
            name.resize(2, ' ');
            line += name + " ";
        }
        engine::log("%s", line.c_str());
    }
}

void Scene::printWinningLinesB() const {
    const auto* lines = getWinningLines();
    if (!lines || lines->isEmpty())
        return engine::log("printWinningLinesB: NO");
    for (const auto* line : lines->all<WinningLine>())
        engine::log("printWinningLinesB: %s", line->getPayRule() ? line->getPayRule()->getCString() : "noPayrule");
}
