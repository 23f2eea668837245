/*
 * Plays the rounds in which a symbol that fills a reel sets off a feature. getRoundActions ties
 * action names to steps; those for a feature ask findReelForFeature for their reel and do nothing
 * on -1. showFeaturesAnimation then lays film, mist, sound and shaking over the machine, and the
 * step answers how many seconds it takes. multiplyRound is different: with winning lines it hands
 * over to scheduled methods that finish the action later. hasShownAllLines carries over from there
 * to the line animation, and didStartNewRound resets it.
 */
#include "Classes/Games/Zudazid/ZudazidSceneLayer.h"

#include <algorithm>

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZudazidSceneLayer;
using Viking = Scene::VikingFeaturesAnimationType;

// The scene keeps just a reference to the part that addPart answers, so the part has to live as
// long as the scene.
Scene::ZudazidSceneLayer() : frozenReels(addPart<FrozenReels>()) {}

void Scene::createGUI() {
    Base::createGUI();
    // Has to come after the base's createGUI, since it copies the game layer, and before the mist,
    // which needs the top layer as its parent.
    addLayersOverGame();
    // Starts fully transparent; showFeaturesAnimation fades it in and out. Order -1 keeps it
    // beneath the film.
    auto* mist = engine::ColorLayer::create({0, 0, 0, 0});
    mist->setPosition(getSlotMachinePosition());
    mist->setContentSize(getSlotMachineSize());
    getTopAnimationsLayer()->addChild(mist, -1);
    featuresMistLayer = mist;
}

// ---- Who fills a reel

int Scene::findReelForFeature(Viking type) const {
    // The reel must show the type's symbol in each visible row: with three rows, two such symbols
    // aren't enough. If several reels are full, the leftmost is answered. The type's number is the
    // index into the names, so the setting has to keep the order of the enum.
    const auto* names = getFeatureTriggerIconNames();
    const auto* name = names ? names->at<String>(static_cast<std::size_t>(type)) : nullptr;
    for (int reel = 0; name && reel < getReelsCount(); ++reel)
        if (getCoordinates(name)->selectAllWhereFirstIs(reel)->count() == getVisibleRowsCount())
            return reel;
    return -1;
}

// Asks about the result while the reel is still turning. As findReelForFeature answers the first
// full reel, a second one filled by the same symbol adds no sound.
void Scene::slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStop(machine, reel);
    const Viking all[] = {Viking::Multiplier, Viking::RivivUzEdovedo, Viking::Respin};
    if (std::ranges::any_of(all, [=, this](Viking type) { return findReelForFeature(type) == reel; }))
        playSound(getSound_BigIconAppeared());
}

// ---- The film

static void shake(Node* node, float duration, float delay) {
    constexpr float strength = 8;
    constexpr int interval = 2;
    node->runDelayedAction(Shake::create(duration, strength, interval), delay);
}

/// The Vikings look to the machine's middle.
float Scene::showFeaturesAnimation(Viking type, int reel) {
    constexpr int frames = 119, firstLookingLeft = 3;
    constexpr float appearing = 0.5f, vanishing = 0.1f;
    // Clears what an earlier feature left, and so has to come before the film is added to the same
    // layer.
    clearFeatures();
    const auto* name = getFeatureTriggerIconNames()->at<String>(static_cast<std::size_t>(type));
    const auto* format =
        getFeaturesFrameNameFormats() ? getFeaturesFrameNameFormats()->get<String>(name->getText()) : nullptr;
    // At least 1, as the next line divides by it. With 30 frames a second the film lasts 119 / 30
    // = 3.97 seconds.
    const int framesPerSecond = std::max(getFeatureAnimationFPS(), 1);
    const float length = static_cast<float>(frames) / static_cast<float>(framesPerSecond);
    // Without a format there is no film, yet sound, mist and shaking still come and the length is
    // counted as usual.
    if (format) {
        const engine::Rect rect = getReelRect(reel);
        auto* film = getResourceProvider()->createFilm({.framePathFormat = format,
                                                        .framesCount = frames,
                                                        .framesPerSecond = static_cast<float>(framesPerSecond),
                                                        .firstFrame = 0,
                                                        .repeats = false});
        film->setSizeScaled(getFeatureAnimationScaledSize());
        // Reels 0 to 2 show the film mirrored. This has to follow setSizeScaled, because it turns
        // the sign of the scale that was set there.
        film->setScaleX(reel < firstLookingLeft ? -film->getScaleX() : film->getScaleX());
        film->setPosition(rect.midX(), rect.midY());
        film->runDelayedAction(engine::RemoveSelf::create(), length);
        getFeaturesAnimationsSlotMachineLayer()->addChild(film);
    }
    // In the order of the enum, whose value is the index.
    const String* sounds[] = {getSound_MultiplierAnimation(), getSound_RivivUzEdovedoAnimation(),
                              getSound_RespinAnimation()};
    playSound(sounds[static_cast<int>(type)]);

    // The mist keeps to this time, which may differ from the film's length. For 3.97 seconds it
    // appears in 0.5, stays for 3.37 and vanishes in 0.1; the maximum below keeps the stay from
    // turning negative when the time is short.
    const float seconds = roundActionDuration(getCurrentAction(), length);
    if (featuresMistLayer) {
        // A mist that is still running from an earlier feature would pull at the same opacity.
        featuresMistLayer->stopAllActions();
        featuresMistLayer->runAction(
            Sequence::create({engine::FadeTo::create(appearing, static_cast<float>(getFeatureMistLayerOpacity())),
                              DelayTime::create(std::max(0.0f, seconds - appearing - vanishing)),
                              engine::FadeTo::create(vanishing, 0)}));
    }
    shake(engine::Director::sharedDirector()->getRunningScene(), getShakeAnimationDuration(),
          getSceneShakeAnimationDelay());
    return seconds;
}

// ---- Rounds

Scene::RoundActions Scene::getRoundActions() {
    return {{"RoundMultiplier", [this] { return multiplyRound(); }},
            {"RivivUzEdovedo", [this] { return cutIcons(); }},
            {"SpecialIconsAnimation", [this] { return showSpecialIcons(); }},
            {"WarriorAnimation", [this] { return shakeIcons(); }},
            {"FreezeReels",
             [this] {
                 // Reels are frozen just when the warrior fills one. It takes no time of its own,
                 // hence the 0.
                 if (findReelForFeature(Viking::Respin) >= 0)
                     frozenReels.freezeReels(frozenReels.getStickyReels());
                 return 0.0f;
             }},
            {"UnfreezeReels", timed("UnfreezeReels", [this] { frozenReels.unfreezeReels(); })}};
}

// bigSymbols still describes the previous result here, so the big pictures are handed over before
// the base starts the round.
void Scene::didStartNewRound() {
    hasShownAllLines = false;
    clearFeatures();
    letBigSymbolsLeave();
    Base::didStartNewRound();
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    // With the crazy mode on, a reel after the first that won't go crazy skips the base's gap and
    // takes the one from the class named below.
    if (reel == 0 || !isGoingCrazyModeEnabled() || willReelGoCrazy(reel))
        return Base::getReelStoppingGapInNonStoppingMode(machine, reel);
    return SlotMachineBasedGameSceneLayer::getReelStoppingGapInNonStoppingMode(machine, reel);
}

float Scene::shakeIcons() {
    const int reel = findReelForFeature(Viking::Respin);
    if (reel < 0)
        return 0;
    // The lines have to stop first, so that their animation doesn't run on under the film.
    getLineDrawer()->stopWinningLineAnimation();
    const float seconds = showFeaturesAnimation(Viking::Respin, reel);
    for (const auto& [place, row] : *getCoordinates(LotteryKind::Any))
        if (auto* icon = getIconFromTheLastLotteriesReceivedSprites(place, row))
            shake(icon, getShakeAnimationDuration(), getIconsShakeAnimationDelay());
    return seconds;
}

// ---- The multiplier

/// Lines that win show first, all together. Later they needn't do so again.
float Scene::multiplyRound() {
    // Without a winning line the film starts at once, and the value follows after its own delay.
    // With one, the lines blink together first, and showMultiplierAfterLines goes on when they
    // have stayed long enough. The length isn't known here in that case, so untilFinished leaves
    // the ending to finishRoundActionLater.
    const int reel = findReelForFeature(Viking::Multiplier);
    if (reel < 0)
        return 0;
    if (!getWinningLines() || getWinningLines()->isEmpty()) {
        scheduleOnce(&Scene::showMultiplierValueAnimation, getMultiplierValueAnimationDelay());
        return showFeaturesAnimation(Viking::Multiplier, reel);
    }
    getLineDrawer()->runWinningLinesAnimation();
    hasShownAllLines = true;
    scheduleOnce(&Scene::showMultiplierAfterLines, getLineDrawerBlinkStayDuration());
    return untilFinished;
}

void Scene::showMultiplierAfterLines(float) {
    // The same name as in getRoundActions; the two have to change together, or the waiting action
    // wouldn't be the one that is finished.
    const String action("RoundMultiplier");
    getLineDrawer()->stopWinningLineAnimation();
    scheduleOnce(&Scene::showMultiplierValueAnimation, getMultiplierValueAnimationDelay());
    finishRoundActionLater(&action, showFeaturesAnimation(Viking::Multiplier, findReelForFeature(Viking::Multiplier)));
}

void Scene::showMultiplierValueAnimation(float) {
    constexpr float resting = 1, flying = 1, staying = 2;
    constexpr int firstLookingLeft = 3;
    constexpr float winField = 110;
    // Looked up again, because the method runs from a timer and is given no reel. If none is full
    // by then, nothing is shown.
    const int reel = findReelForFeature(Viking::Multiplier);
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(String::create("zudazid_multiplier_value_animation"), &type);
    if (!provider || reel < 0)
        return;
    auto* value = engine::Layer::create();
    value->setContentSize(provider->getLayoutSize());
    value->setAnchorPoint(0.5f, 0.5f);
    provider->layoutAsSinglePage(value, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    const auto* spin = getGameplayEngine()->getActiveCallback();
    if (auto* label =
            engine::cast<engine::Label>(NodeUtils::getChildByTagPath(value, getMultiplierValueLabelTagPath())))
        label->setString(engine::formatText("X%d", spin ? spin->getRoundMultiplier() : 0));
    CCBUtils::runTimeline(value, "Default Timeline");

    const engine::Rect rect = getReelRect(reel);
    const float width = rect.size.width;
    // Starts at the side of the reel that faces the middle, half a reel's width below its top. For
    // a reel 100 wide and 300 high that is x = 100 on reels 0 to 2 or x = 0 on the others, and y =
    // 250. The reel's rectangle is counted from the machine, so the machine's place is added.
    value->setPosition(getSlotMachinePosition() + rect.origin +
                       Point{reel < firstLookingLeft ? width : 0, rect.size.height - width / 2});
    value->runAction(Sequence::create(
        {DelayTime::create(resting),
         engine::MoveTo::create(flying, {getLayerHigherThenControlBar()->getContentSize().width / 2, winField}),
         DelayTime::create(staying), engine::RemoveSelf::create()}));
    getLayerHigherThenControlBar()->addChild(value);
}

// ---- The chieftain's axe

/// The table of wins may lack it.
String* Scene::getWildCardName() const {
    // Falls back to the game's prefix followed by WildCard, so there is a name even when the pay
    // rules give none.
    const String wildCard("WildCard");
    auto* name = getIconNameByPayRule(&wildCard);
    return name ? name : String::createWithFormat("%s%s", getGamePrefix(), wildCard.getCString());
}

float Scene::cutIcons() {
    constexpr float untilCut = 1;
    const int reel = findReelForFeature(Viking::RivivUzEdovedo);
    if (reel < 0)
        return 0;
    const float seconds = showFeaturesAnimation(Viking::RivivUzEdovedo, reel);
    // The cutting starts one second into the film and runs beneath it. The longer of the two
    // decides; many cut symbols can outlast the film.
    return std::max(seconds, performIconsCuttingAnimation(untilCut));
}

/// Free rounds and a bonus game that the reels haven't got the symbols for show one of these.
float Scene::performIconsCuttingAnimation(float delay) {
    // The order of the cases decides. A bonus or scatter reward cuts random cells if there is a
    // single matrix state, or on a respin that goes with such a win. Otherwise marked cells turn
    // wild, or a small symbol goes to the corner for a win the reels don't show. Answers 0 if none
    // applies.
    constexpr int fewerThanWin = 2;
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* reward = spin && spin->getData() ? spin->getData()->getRivivUzEdovedoRewardType() : nullptr;
    const auto brings = [&](const char* type) { return String(type).isEqual(reward); };
    const bool wilds = brings("WildCard"), bonus = brings("Bonus"), scatters = brings("Scatter");
    if (!wilds && !bonus && !scatters)
        return 0;
    const bool isRespin = getCurrentMatrixStateIndex() > 0;
    const bool isAlone = !getMatrixStates() || getMatrixStates()->count() < 2;
    const bool hasRounds = getCurrentMatrixState() && getCurrentMatrixState()->getScatterFreeGames() > 0;
    // Two symbols or fewer are too few to explain the win on the reels; with three it isn't short.
    const auto isShort = [this](int kind) { return getCoordinates(kind)->count() <= fewerThanWin; };
    const bool lacksBonus = getGameplayEngine()->hasGotBonus() && isShort(LotteryKind::Bonus);
    const auto* marked = getCoordinates(LotteryKind::Deleted);
    const auto bring = [&](String* name) { return cutSymbols(findRandomCoordinatesForIcon(name), name, delay); };
    const auto bringWilds = [&] { return cutSymbols(marked, getWildCardName(), delay); };
    if (bonus && (isAlone || (isRespin && getGameplayEngine()->hasGotBonus())))
        return bring(getBonusIconName());
    if (scatters && (isAlone || (isRespin && hasRounds)))
        return bring(getScatterIconName());
    // On a respin the marked cells come before the small symbol. In the first state it is the
    // other way round: a missing bonus or scatter symbol is shown first, and marked cells are cut
    // if neither is missing.
    if (wilds && isRespin && marked->hasElements())
        return bringWilds();
    if (wilds && lacksBonus)
        return animateSmallIconInRivivUzEdovedo(getBonusIconName());
    if (hasRounds && isShort(LotteryKind::Scatter))
        return animateSmallIconInRivivUzEdovedo(getScatterIconName());
    if (marked->hasElements())
        return bringWilds();
    return lacksBonus ? animateSmallIconInRivivUzEdovedo(getBonusIconName()) : 0;
}

/// Three bonus symbols or scatters of the reels themselves.
float Scene::showSpecialIcons() {
    // Plays in the first matrix state and without the chieftain, whose own step may send a small
    // symbol. The count must be exactly three; if bonus symbols and scatters both reach it, the
    // bonus wins.
    constexpr float seconds = 3.2f;
    constexpr int enough = 3;
    if (findReelForFeature(Viking::RivivUzEdovedo) >= 0 || getCurrentMatrixStateIndex() != 0)
        return 0;
    const bool isBonus = getCoordinates(LotteryKind::Bonus)->count() == enough;
    const auto* cells = getCoordinates(isBonus ? LotteryKind::Bonus : LotteryKind::Scatter);
    if (cells->count() != enough)
        return 0;
    getLineDrawer()->stopWinningLineAnimation();
    clearFeatures();
    for (const auto& [reel, row] : *cells)
        if (Node* film = isBonus ? createBonusAnimation() : createScatterAnimation()) {
            film->setPosition(getIconPosition(reel, row));
            getIconLayer()->addChild(film);
        }
    animateSmallIconInRivivUzEdovedo(isBonus ? getBonusIconName() : getScatterIconName());
    if (isBonus)
        playSound(getSoundBonusAnimation(), "SOUND_GROUP_BONUS_ANIMATION");
    else
        playSound(getSoundScatterAnimation(), "SOUND_GROUP_SCATTER_ANIMATION");
    return seconds;
}

/// Reels that stand still aren't cut: what would be is wild at once.
void Scene::updateLastLotteriesReceivedSprites() {
    // Has to be set before the base updates the sprites, because getIcon decides by it whether a
    // cell belongs to a big symbol.
    bigSymbols = findWholeSymbols();
    Base::updateLastLotteriesReceivedSprites();
    // From here on it concerns respins with the chieftain. cutSymbols passes over held reels then,
    // so their marked cells would keep the old symbol without this change.
    if (getCurrentMatrixStateIndex() < 1 || findReelForFeature(Viking::RivivUzEdovedo) < 0)
        return;
    for (const int reel : frozenReels.getStickyReels())
        changeSymbols(getCoordinates(LotteryKind::Deleted)->selectAllWhereFirstIs(reel), getWildCardName());
}

// ---- Lines

engine::Sprite* Scene::getLine(const WinningLine* line) {
    const engine::Size cell = getCellSize();
    return drawLine(line, {.inset = cell.height / 2, .beyond = cell.width / 2});
}

// Once multiplyRound has shown the lines together, the round goes straight on to single lines.
bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    return !hasShownAllLines && Base::needToAnimateAllWinningLinesSimultaneously(iteration);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    // Brings back the symbols that cutSymbols hid and removes its pictures, before the base
    // animates the cells.
    clearFeatures();
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    clearFeatures();
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

String* Scene::getSoundOfOtherLines(const WinningLine* line) const {
    return line->getWithWild() ? getSoundWildCardAnimation() : getSoundWin();
}
