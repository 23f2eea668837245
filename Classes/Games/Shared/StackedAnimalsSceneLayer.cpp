/*
 * Adapts symbols and wins to a game with a stacked animal and multiplying wild cards. The first
 * screen is filled from one configured arrangement, and later cells from the results received.
 * Names are translated on the way from result to picture: a wild card gets its multiplier as a
 * suffix, and the second scatter looks like the first. Landing and winning animations build on
 * these names and on the reward value of the symbol.
 */
#include "Classes/Games/Shared/StackedAnimalsSceneLayer.h"

#include <algorithm>

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Base = MotivationalHintsSceneLayer;
using Scene = StackedAnimalsSceneLayer;

static constexpr const char* stackedSymbol = "H1";
static constexpr const char* scatter = "Scatter";
static constexpr const char* otherScatter = "Scatter2";
static constexpr const char* wildCard = "WildCard";

static bool isCalled(const String* name, std::string_view wanted) {
    return name && name->getText() == wanted;
}

// A multiplier of 3 gives "WildCardX3".
static String* nameWildCard(long long multiplier) {
    return String::createWithFormat("%sX%lld", wildCard, multiplier);
}

// ---- The best line of a win

bool Scene::isBestLine(const WinningLine* line) const {
    return isCalled(line->getPayRule(), animals.best);
}

Scene::Tier Scene::getTier(const WinningLine* line) const {
    return isBestLine(line) ? Tier::Best : Base::getTier(line);
}

static bool isOneOf(const std::vector<std::string_view>& names, const String* payRule) {
    return payRule && std::find(names.begin(), names.end(), payRule->getText()) != names.end();
}

bool Scene::isHighIcon(const String* payRule) const {
    // The game's own lists go first. The base class may add further high symbols, but not one that
    // this game lists as medium.
    return isOneOf(animals.high, payRule) || (!isMediumIcon(payRule) && Base::isHighIcon(payRule));
}

bool Scene::isMediumIcon(const String* payRule) const {
    return isOneOf(animals.medium, payRule);
}

// ---- The first screen

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    // Counts cells to tell the first screen from later ones: with five reels of three rows the
    // first 15 calls use the arrangement, and the 16th is treated as a final cell.
    if (filledCells >= getReelsCount() * getVisibleRowsCount())
        return slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    ++filledCells;
    const auto* screens = getStackedZaveviresIconsConfigurations();
    // Drawn once and kept for the remaining cells, which would otherwise mix stacks from different
    // arrangements.
    if (!firstScreen && screens && !screens->isEmpty())
        firstScreen = screens->at<engine::Array>(static_cast<std::size_t>(engine::lrand48()) % screens->count());
    // The names are listed reel by reel: with three rows, row 1 of reel 2 is at 1 + 2 * 3 = 7.
    const auto place = static_cast<std::size_t>(row + reel * getVisibleRowsCount());
    const auto* name = firstScreen ? firstScreen->at<String>(place) : nullptr;
    if (isCalled(name, stackedSymbol))
        addIcon(cell, getIcon(name));
    else
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    // As long as no result is there, the cell has nothing to show, so the stacked animal fills it.
    if (!getLastLotteriesReceived()->isEmpty())
        return Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    const String name(stackedSymbol);
    addIcon(cell, getIcon(&name));
    showBlurProgress(reel);
}

// ---- Symbols

String* Scene::getRandomIconName(int reel) const {
    auto* name = Base::getRandomIconName(reel);
    // In scatter rounds a wild card rolling by has a multiplier as well, 2 or 3 with equal chance.
    // It is for show only and has no link to the result.
    if (!isCalled(name, wildCard) || !getGameplayEngine()->isScatterRound())
        return name;
    return nameWildCard(engine::lrand48() % 2 == 0 ? 2 : 3);
}

String* Scene::getPictureName(const GameLottery* symbol) const {
    auto* name = Base::getPictureName(symbol);
    if (isCalled(name, otherScatter))
        return String::create(scatter);
    // A wild card worth 2 becomes "WildCardX2". With a value of 1 or less it keeps its plain name,
    // and so its plain picture.
    const auto multiplier = isCalled(name, wildCard) ? engine::truncated(symbol->getRewardValue()) : 0;
    return multiplier > 1 ? nameWildCard(multiplier) : name;
}

Pairs* Scene::getCoordinates(const String* name) const {
    auto* cells = Base::getCoordinates(name);
    const String other(otherScatter);
    // The second kind is looked up only where the first has no cells, so the two are never merged.
    // Asking the base class directly keeps this from calling itself.
    return cells->empty() && isCalled(name, scatter) ? Base::getCoordinates(&other) : cells;
}

Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    const String name(scatter);
    // Goes by name to get the fallback to the second kind; `toDeleteOnly` has no effect on
    // scatters.
    return kind == LotteryKind::Scatter ? getCoordinates(&name) : Base::getCoordinates(kind, toDeleteOnly);
}

// ---- Wild cards that land

Node* Scene::createWildCardAppearedAnimation(long long multiplier) {
    if (multiplier != 2 && multiplier != 3)
        return nullptr;
    // The doubled percent sign survives this formatting: for 2 the path ends in
    // "WildCardX2/%05d.png", which leaves a place for the frame's number.
    const auto* format = String::createWithFormat("reruvarirur/icons_animations/WildCardX%lld/%%05d.png", multiplier);
    Film film = getWildCardFilm();
    film.framePathFormat = format;
    film.repeats = false;
    auto* symbol = getResourceProvider()->createFilm(film);
    symbol->setSizeScaled(getIconSize());
    // The film plays once and then removes itself: 30 frames at 15 per second last 2 seconds.
    symbol->runDelayedAction(engine::RemoveSelf::create(), static_cast<float>(film.framesCount) / film.framesPerSecond);
    return symbol;
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    if (kind != LotteryKind::WildCard)
        return Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
    const auto* cells = getCoordinates(kind)->selectAllWhereFirstIs(reel);
    // Outside scatter rounds landing wild cards get neither film nor sound.
    if (!getGameplayEngine()->isScatterRound() || cells->empty())
        return;
    for (const auto& [place, row] : *cells) {
        const auto* symbol = getLotteryFromTheLastLotteriesReceived(place, row);
        if (auto* film = createWildCardAppearedAnimation(engine::truncated(symbol->getRewardValue()))) {
            film->setPosition(getIconPosition(place, row));
            getLotteryAppearedAnimationLayer()->addChild(film);
        }
    }
    // Once for the reel, however many wild cards it has, and even if none of them has a film.
    playSound(sound, spinSounds);
}

// ---- Winning symbols

engine::Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* name = getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row));
    if (auto* film = createSymbolAnimation(name, false, getLineDrawerBlinkStayDuration(), 1))
        return film;
    auto* symbol = getIcon(reel, row);
    // At least one blink: a negative count from the settings would become a huge unsigned number.
    symbol->runAction(engine::Blink::create(getIconAnimationDuration(),
                                            static_cast<unsigned>(std::max(1, getIconAnimationBlinkCount()))));
    return symbol;
}
