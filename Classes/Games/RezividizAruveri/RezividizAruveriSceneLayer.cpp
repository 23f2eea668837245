/*
 * Leads a round in which arrows circle a wheel of sectors, cards are scratched open, and icons
 * that match the arrows win. A round waits for three things in whatever order they come: covered
 * cards, full speed and the result; stopWheelWhenReady then brakes the wheel and opens the cards.
 * When both have ended, endWhenAllStands reports the end to the base. arrowSectors and
 * matchedIcons hold one entry per arrow, filled with the result and read by the win presentation.
 * Scatter and bonus messages share announce, and the scatter welcome ends with the arrows spawned
 * anew.
 */
#include "Classes/Games/RezividizAruveri/RezividizAruveriSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Play/Scene/GameMusic.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = QuellarGameSceneLayer;
using Scene = RezividizAruveriSceneLayer;

// The grid for Pairs: a pair is a card and a cell on it, both counted from 0.
static constexpr int cardsCount = 4, cellsCount = 4;

static std::vector<Node*> childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

// ---- Settings

float Scene::getParameter(const char* key, float missing) const {
    return getConfiguration()->getFloat(missing, "Game", "RoundAnimationParameters", key);
}

String* Scene::getTimeline(const char* key) const {
    return getConfiguration()->getString(nullptr, "Game", "Timelines", key);
}

// Answers the length of the timeline, or 0 when the node or the name is missing, so the longest of
// several can be taken without checks.
float Scene::play(Node* node, const char* timelineKey) const {
    const auto* name = getTimeline(timelineKey);
    return node && name ? CCBUtils::runTimeline(node, name, false) : 0;
}

// ---- The board

void Scene::createGUI() {
    Base::createGUI();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // Has to come before updateNumLines, which leaves the cards alone as long as there is no
    // wheel.
    createWheel();
    updateNumLines();
    updateBetMultiplier();
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(
        String::create("%d|%d|%d|%d,%d|%d|%d|%d,%d|%d|%d|%d,%d|%d|%d|%d"), this);
}

// Settings that are missing arrive as 0; ArrowWheel raises the speeds and accelerations to 1, but
// leaves the delay and the timings as they are.
void Scene::createWheel() {
    ArrowWheel::Motion motion{.wheelSpeed = getParameter("WheelMaxSpeed"),
                              .wheelAcceleration = getParameter("WheelAcceleration"),
                              .wheelDeceleration = getParameter("WheelDeceleration"),
                              .arrowSpeed = getParameter("ArrowsSpeed"),
                              .arrowAcceleration = getParameter("ArrowsAcceleration"),
                              .arrowDeceleration = getParameter("ArrowsDeceleration"),
                              .launchDelay = getParameter("ArrowsLaunchDelay")};
    const auto* timings =
        getConfiguration()->getString(nullptr, "Game", "RoundAnimationParameters", "ArrowsSpawnTimings");
    // One string holds all the waiting times, in the order of the arrows. Arrows beyond its end
    // don't wait.
    if (timings)
        for (const auto* number : StringUtils::extractNumberContainingStrings(timings, true, false)->all<String>())
            motion.spawnTimings.push_back(number->floatValue());
    wheel = ArrowWheel::create(getWheelCCB(), childrenOf(getArrowsContainer()), motion, this);
    // As a child of this layer, the wheel takes part in the scene and can schedule its calls.
    addChild(wheel);
}

void Scene::updateGUI() {
    constexpr int sectorTag = 1, iconTag = 7;
    Base::updateGUI();
    const auto* names = getConfiguration()->getArray(nullptr, "Game", "ArrangedWheelSectors");
    // Counts only the holders that have an icon. Elsewhere a sector's number serves both for the
    // list of names and for the holders, so the two have to be in the same order.
    std::size_t place = 0;
    for (const Node* holder : childrenOf(getWheelSectorsContainer()))
        if (auto* icon = engine::cast<Sprite>(NodeUtils::getChildByTagPath(holder, sectorTag, iconTag, -1));
            icon && names)
            if (const auto* name = names->at<String>(place++))
                icon->setDisplayFrameName(
                    engine::formatText(getWheelIconsFramePathFormat()->getCString(), name->getCString()));
}

void Scene::onEnter() {
    constexpr std::size_t usualArrows = 3;
    Base::onEnter();
    updateBet();
    updateNumLines();
    updateTotalBet();
    music->bgMusic_ResetToInitialState();
    if (isFirstRound())
        for (std::size_t index = 0; index < usualArrows; ++index)
            play(getArrow(index), "ArrowConjunctionTimelineName");
    play(getCupidCCB(), "CupidDefaultTimeline");
}

void Scene::updateBetMultiplier() {
    if (!getBetMultiplierLabel())
        return;
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* zone = getGameplay()->getGameZone() ? getGameplay()->getGameZone()->getZoneData() : nullptr;
    // The active spin comes before the zone. The temporary strings live until the whole statement
    // ends, so setString can still read them; a pointer kept for a later statement would dangle.
    getBetMultiplierLabel()->setString(spin   ? std::to_string(spin->getGameBetMultiplier()).c_str()
                                       : zone ? std::to_string(zone->getGameBetMultiplier()).c_str()
                                              : "Undefined");
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    Base::setAutoplayPanelVisibility(visible);
    // Only tablets have this animation, and only if the panel's content brings an animation
    // manager.
    if (isTablet() && CCBUtils::getAnimationManagerFromNode(getAutoplayPanelContentNode()))
        CCBUtils::runTimeline(getAutoplayPanelContentNode(), visible ? "show" : "hide");
}

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    if (isPayTableVisible())
        locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}

// ---- Cards

std::vector<Node*> Scene::getCards() const {
    return childrenOf(getCardsContainer());
}

// Null without a result. The loops over getCard in this class also count on null after the last
// card, as that is what ends them.
const Card* Scene::getCard(int card) const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin && spin->getCards() ? spin->getCards()->at<Card>(static_cast<std::size_t>(card)) : nullptr;
}

Node* Scene::findInCard(int card, const char* pathKey) const {
    const auto cards = getCards();
    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", pathKey);
    const auto place = static_cast<std::size_t>(card);
    return path && place < cards.size() ? NodeUtils::getChildByTagPath(cards[place], path) : nullptr;
}

// The icon comes first and its background second, and showIcons relies on this order. A container
// that is missing or too short leaves its part out.
std::vector<Node*> Scene::getIcon(int card, int cell) const {
    std::vector<Node*> parts;
    for (const char* key : {"CardIconsContainerTagPath", "CardIconBGsContainerTagPath"})
        if (const auto all = childrenOf(findInCard(card, key)); static_cast<std::size_t>(cell) < all.size())
            parts.push_back(all[static_cast<std::size_t>(cell)]);
    return parts;
}

static Node* findPart(const Scene* scene, const Node* icon, const char* pathKey) {
    const auto* path = scene->getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", pathKey);
    return path && icon ? NodeUtils::getChildByTagPath(icon, path) : nullptr;
}

Sprite* Scene::getStaticSprite(const Node* icon) const {
    return engine::cast<Sprite>(findPart(this, icon, "StaticIconSpriteTagPath"));
}

// Both sprites get the new frame, so the icon keeps its looks when a timeline changes from the
// static one to the winning one. Cells without a known name keep their old frame, and without a
// result nothing changes.
void Scene::showIcons(int card, bool enabled) const {
    const auto* result = getCard(card);
    const auto* format = enabled ? getEnabledIconsFramePathFormat() : getDisabledIconsFramePathFormat();
    for (int cell = 0; result && result->getCells() && cell < static_cast<int>(result->getCells()->count()); ++cell) {
        const auto* lottery = result->getCells()->at<GameLottery>(static_cast<std::size_t>(cell));
        const auto* name = getDescriptiveIconName(lottery ? lottery->getName() : nullptr);
        if (!name)
            continue;
        const auto parts = getIcon(card, cell);
        const Node* icon = parts.empty() ? nullptr : parts.front();
        for (const char* key : {"StaticIconSpriteTagPath", "WinningIconSpriteTagPath"})
            if (auto* sprite = engine::cast<Sprite>(findPart(this, icon, key)))
                sprite->setDisplayFrameName(engine::formatText(format->getCString(), name->getCString()));
        if (auto* cover = findPart(this, icon, "DisabledIconBGSpriteTagPath"))
            cover->setVisible(!enabled);
    }
}

void Scene::showCard(int card) {
    constexpr float usualWidth = 150;
    const auto* result = getCard(card);
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // A result implies an active spin, so spin needs no check of its own. With a multiplier of 5,
    // a bet multiplier of 2 and a bet of 10, the label shows the amount 100.
    if (auto* label = engine::cast<engine::Label>(findInCard(card, "CardLabelTagPath")); label && result)
        FitLabelWidthWrapper::create(label, getConfiguration()->getFloat(usualWidth, "Game", "LabelWidthForCard"),
                                     FitLabelWidthWrapper::Adjust::Now)
            ->setString(
                StringUtils::formatAmount(result->getMultiplier() * spin->getGameBetMultiplier() * spin->getBet())
                    ->getCString());
    // The lines played are the first cards: with 2 lines, cards 0 and 1 are enabled.
    showIcons(card, card < getGameplayEngine()->getLines());
}

// The card must exist, as its place isn't checked here; the callers loop over getCards.
void Scene::enableCard(int card, bool enabled) {
    play(getCards()[static_cast<std::size_t>(card)],
         enabled ? "CardEnablingTimelineName" : "CardDisablingTimelineName");
    showIcons(card, enabled);
}

void Scene::updateNumLines() {
    Base::updateNumLines();
    for (int card = 0; wheel && card < static_cast<int>(getCards().size()); ++card)
        enableCard(card, card < getGameplayEngine()->getLines());
}

// Answers the longest of the timelines, or 0 without cards, so that the call scheduled with it
// still comes.
float Scene::playFoils(const char* timelineKey) const {
    float longest = 0;
    for (int card = 0; getCard(card); ++card)
        longest = std::max(longest, play(findInCard(card, "CardFoilTagPath"), timelineKey));
    return longest;
}

// ---- The course of a round

void Scene::didStartNewRound() {
    constexpr int usualArrows = 3, arrowsOfScatterRounds = 6;
    // In the first round there are no opened cards to cover, so isScratching isn't set here.
    if (!isFirstRound())
        coverCards();
    Base::didStartNewRound();
    stopPresentation();
    hasResult = isAtFullSpeed = false;
    isWheelMoving = true;
    if (wheel)
        wheel->spin(getGameplayEngine()->isScatterRound() ? arrowsOfScatterRounds : usualArrows);
    else
        isAtFullSpeed = true;
}

void Scene::coverCards() {
    // A call still pending from the last round would clear isScratching before the cards are
    // covered.
    unschedule(&Scene::didScratchCards);
    // The flag stands for covering as well as for scratching: in both cases the foils are moving.
    isScratching = true;
    scheduleOnce(&Scene::didCoverCards, playFoils("CardRecoveringTimelineName"));
}

void Scene::didCoverCards(float) {
    isScratching = false;
    stopWheelWhenReady();
}

void Scene::pointerWheelStarted() {
    isAtFullSpeed = true;
    stopWheelWhenReady();
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    hasResult = true;
    updateBetMultiplier();
    // Both lists grow together below, since the win presentation reads them with the same index.
    arrowSectors.clear();
    matchedIcons.clear();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    if (spin && spin->getWheels())
        for (const auto* shown : spin->getWheels()->all<GameLottery>()) {
            arrowSectors.push_back(getSector(shown->getName()));
            // The icons are compared by their own names, while the sector is found by the
            // descriptive name.
            matchedIcons.emplace_back(findIcons([=](const String* name) { return name->isEqual(shown->getName()); }));
        }
    stopWheelWhenReady();
}

// Called when the cards are covered, when full speed is reached and when the result is there. The
// first calls return early, and the last of the three does the work.
void Scene::stopWheelWhenReady() {
    constexpr float usualAngle = 90, wholeTurn = 360;
    if (!hasResult || !isAtFullSpeed || isScratching)
        return;
    // Keeps a further call in the same round from braking a second time.
    isAtFullSpeed = false;
    // The new contents are set while the foils still hide the cards.
    for (int card = 0; getCard(card); ++card)
        showCard(card);
    const auto* names = getConfiguration()->getArray(nullptr, "Game", "ArrangedWheelSectors");
    // With 12 names a sector takes 30 degrees, so sector 4 lies at 120 on the wheel.
    const float angle = names && names->count() > 0 ? wholeTurn / static_cast<float>(names->count()) : usualAngle;
    std::vector<std::optional<float>> places;
    for (const auto& sector : arrowSectors)
        places.emplace_back(static_cast<float>(sector.value_or(-1)) * angle);
    // Set before the call is scheduled, so the wheel can't end the round while the foils are still
    // playing.
    isScratching = true;
    if (wheel)
        wheel->stopAt(places);
    else
        isWheelMoving = false;
    scheduleOnce(&Scene::didScratchCards, playFoils("CardScratchingTimelineName"));
    playSound(getSoundScratch());
}

void Scene::pointerWheelStopped() {
    playSound(getSoundWheelStop());
}

void Scene::pointerStopped(int) {
    playSound(getSoundArrowStop());
}

void Scene::allPointersStopped() {
    isWheelMoving = false;
    endWhenAllStands();
}

void Scene::didScratchCards(float) {
    isScratching = false;
    endWhenAllStands();
}

// Called once by the wheel and once by the cards; whichever is later ends the round.
void Scene::endWhenAllStands() {
    if (!isWheelMoving && !isScratching)
        didFinishStoppingRoundAnimation();
}

// Stopping the wheel also drops its scheduled reports. If it was still turning, isWheelMoving
// stays true, so a late didScratchCards doesn't end the round that was given up.
void Scene::giveUpRound() {
    if (wheel)
        wheel->stop();
    hasResult = isAtFullSpeed = false;
    Base::giveUpRound();
}

// ---- Names

String* Scene::getDescriptiveIconName(const String* name) const {
    const auto* names = getConfiguration()->getDictionary(nullptr, "Game", "DescriptiveIconNames");
    return names && name ? names->get<String>(name->getText()) : nullptr;
}

// The place in the configured list, or nothing if the name has no descriptive one or the list
// doesn't have it.
std::optional<int> Scene::getSector(const String* name) const {
    const auto* names = getConfiguration()->getArray(nullptr, "Game", "ArrangedWheelSectors");
    const auto* descriptive = getDescriptiveIconName(name);
    const auto place = names && descriptive ? names->indexOfObject(descriptive) : engine::Array::notFound;
    return place == engine::Array::notFound ? std::nullopt : std::optional(static_cast<int>(place));
}

// Walks through the cards of the result and answers the pairs whose icon name passes the test.
// Cells without an icon or a name are left out.
Pairs* Scene::findIcons(const std::function<bool(const String*)>& matches) const {
    auto* found = Pairs::create(cardsCount, cellsCount);
    for (int card = 0; const auto* result = getCard(card); ++card)
        for (int cell = 0; cell < cellsCount; ++cell)
            if (const auto* icon =
                    result->getCells() ? result->getCells()->at<GameLottery>(static_cast<std::size_t>(cell)) : nullptr;
                icon && icon->getName() && matches(icon->getName()))
                found->add(card, cell);
    return found;
}

Pairs* Scene::findIconsOf(const char* descriptiveName) const {
    return findIcons([=, this](const String* name) {
        const auto* own = getDescriptiveIconName(name);
        return own && own->getText() == descriptiveName;
    });
}

// ---- The win

Node* Scene::getArrow(std::size_t index) const {
    const auto arrows = childrenOf(getArrowsContainer());
    return index < arrows.size() ? arrows[index] : nullptr;
}

// A negative or too large number gives null, which play ignores, so callers may pass -1 for an
// unknown sector.
Node* Scene::getSectorNode(int sector) const {
    constexpr int sectorTag = 1;
    const auto holders = childrenOf(getWheelSectorsContainer());
    const auto place = static_cast<std::size_t>(sector);
    return sector >= 0 && place < holders.size() ? holders[place]->getChildByTag(sectorTag) : nullptr;
}

// Plays the timeline on the icon and its background together and answers the longest.
float Scene::animateIcons(const Pairs* icons, const char* timelineKey) const {
    float seconds = 0;
    for (const auto& [card, cell] : *icons)
        for (Node* part : getIcon(card, cell))
            seconds = std::max(seconds, play(part, timelineKey));
    return seconds;
}

float Scene::animateWinningIcons(const Pairs* icons) const {
    const auto cards = getCards();
    float seconds = animateIcons(icons, "CardIconWinningTimelineName");
    // A card moves as a whole if at least one of the icons is on it; a card beyond the lines
    // played has its own timeline.
    for (int card = 0; card < static_cast<int>(cards.size()); ++card)
        if (icons->selectAllWhereFirstIs(card)->hasElements())
            seconds =
                std::max(seconds, play(cards[static_cast<std::size_t>(card)], card < getGameplayEngine()->getLines()
                                                                                  ? "CardWinningTimelineName"
                                                                                  : "DisabledCardWinningTimelineName"));
    return seconds;
}

void Scene::updateWin() {
    playSound(getSoundCupidHappy());
    play(getCupidCCB(), "CupidWinningTimeline");
    play(getWinFieldAnimCCB(), "WinFieldAnimationTimeline");
    auto* winning = Pairs::create(cardsCount, cellsCount);
    // Several arrows may match the same icon; the union has it once, so its timeline isn't started
    // twice here.
    for (const auto& icons : matchedIcons)
        winning->uniteWith(icons);
    // Also makes sure that matchedIcons isn't empty, which the subtraction below needs.
    if (winning->hasElements()) {
        auto* others = Pairs::create(cardsCount, cellsCount);
        for (int card = 0; card < cardsCount; ++card)
            for (int cell = 0; cell < cellsCount; ++cell)
                if (!winning->contains(card, cell))
                    others->add(card, cell);
        // The winning icons and the rest move together, and the single arrows are shown only after
        // the longer of the two.
        const float seconds =
            std::max(animateWinningIcons(winning), animateIcons(others, "CardIconUnwinningTimelineName"));
        markSectors();
        playSound(getSoundWin());
        shownArrow = matchedIcons.size() - 1;  // the first one follows
        scheduleOnce(&Scene::showNextArrow, seconds);
    }
    play(getWheelGlowCCB(), "WheelWinningTimelineName");
    Base::updateWin();
}

/// Where several arrows show one sector, the last one counts.
void Scene::markSectors() {
    // Sectors that no arrow points at stay false and are greyed out.
    std::vector<bool> wins(childrenOf(getWheelSectorsContainer()).size());
    for (std::size_t index = 0; index < arrowSectors.size(); ++index) {
        const bool hasWon = matchedIcons[index]->hasElements();
        if (hasWon)
            play(getArrow(index), "ArrowConjunctionTimelineName");
        if (const auto sector = arrowSectors[index]; sector && static_cast<std::size_t>(*sector) < wins.size())
            wins[static_cast<std::size_t>(*sector)] = hasWon;
    }
    for (std::size_t sector = 0; sector < wins.size(); ++sector)
        play(getSectorNode(static_cast<int>(sector)),
             wins[sector] ? "WheelSectorWinningTimelineName" : "WheelSectorGreyoutTimelineName");
}

/// One winning arrow after the other, until something else happens.
void Scene::showNextArrow(float) {
    constexpr float shortest = 0.5f;
    // One attempt per arrow at most, so the loop ends even if none has icons. With three arrows of
    // which only the last wins, it passes 0 and 1 and shows 2 again.
    for (std::size_t attempt = 0; attempt < matchedIcons.size(); ++attempt) {
        shownArrow = (shownArrow + 1) % matchedIcons.size();
        if (matchedIcons[shownArrow]->empty())
            continue;
        const float seconds = animateWinningIcons(matchedIcons[shownArrow]);
        play(getSectorNode(arrowSectors[shownArrow].value_or(-1)), "WheelSectorWinningTimelineName");
        // The lower limit keeps the arrows from changing at every frame when the timelines are
        // missing and the length is 0.
        return scheduleOnce(&Scene::showNextArrow, std::max(seconds, shortest));
    }
}

// Ends the chain of showNextArrow and puts sectors, arrows, glow, icons and cards back to their
// usual looks. It is needed before a new round and before a message, whose timelines play on the
// same icons.
void Scene::stopPresentation() {
    const auto cards = getCards();
    unschedule(&Scene::showNextArrow);
    for (std::size_t sector = 0; sector < childrenOf(getWheelSectorsContainer()).size(); ++sector)
        play(getSectorNode(static_cast<int>(sector)), "WheelSectorRefreshingTimelineName");
    for (Node* arrow : childrenOf(getArrowsContainer()))
        play(arrow, "ArrowResettingTimelineName");
    play(getWheelGlowCCB(), "WheelDefaultTimelineName");
    for (int card = 0; card < static_cast<int>(cards.size()); ++card) {
        for (int cell = 0; cell < cellsCount; ++cell)
            for (Node* part : getIcon(card, cell))
                CCBUtils::runTimeline(part, "Default Timeline");
        // Comes after the icons' reset, so that cards and icons show again which lines are played.
        enableCard(card, card < getGameplayEngine()->getLines());
    }
}

float Scene::getDidFinishWinningLinesAnimationDelay() const {
    const auto* engine = getGameplayEngine();
    // Only a win during autoplay takes the configured pause, 1.8 seconds if it isn't set;
    // otherwise the base decides.
    return engine->isAutoplayEnabled() && engine->getWinValue() > 0 ? getParameter("DelayOnAutoSpinAnimation", 1.8f)
                                                                    : Base::getDidFinishWinningLinesAnimationDelay();
}

// The best number of matches on one card. Fewer than 3 count as none: 2 gives 0, 3 gives 3.
int Scene::howMuchInARow() const {
    constexpr int least = 3;
    int most = 0;
    for (int card = 0; const auto* result = getCard(card); ++card)
        most = std::max(most, result->getMatches());
    return most >= least ? most : 0;
}

void Scene::showMultipleInARowWinPopup() {
    showMultipleInARowTicker(getGameplayEngine()->getWinValue());
}

// ---- What cards lead to

static engine::Rect boxOf(const Node* node, const Node* space) {
    const auto box = NodeUtils::getWorldRect(node);
    const auto corner = space->convertToNodeSpace(box.origin),
               other = space->convertToNodeSpace({box.maxX(), box.maxY()});
    return {corner.x, corner.y, other.x - corner.x, other.y - corner.y};
}

/// Answers how long the flight takes.
float Scene::flyToMessage(const Pairs* icons, const char* name, const Node* target, float delay) {
    constexpr float usualSpeed = 100;
    Node* space = getFlyingIconsNode();
    // Only the first of the icons found flies, however many there are.
    const auto parts = icons->empty() ? std::vector<Node*>() : getIcon(icons->at(0).first, icons->at(0).second);
    const auto* source = parts.empty() ? nullptr : getStaticSprite(parts.front());
    // Without a start, a goal or a space there is no flight, and with 0 the message follows at
    // once.
    if (!source || !target || !space)
        return 0;
    const auto from = boxOf(source, space), to = boxOf(target, space);
    const float speed = getParameter("FlyingIconSpeed");
    const float seconds = from.origin.distance(to.origin) / (speed > 0 ? speed : usualSpeed);
    auto* icon = locator()->getResourceProvider()->createSprite(
        engine::formatText(getEnabledIconsFramePathFormat()->getCString(), name));
    const auto own = icon->getContentSize();
    // The size is a divisor for the scale below.
    if (own.width <= 0 || own.height <= 0)
        return 0;
    // Position and box both refer to the lower left corner, so the sprite has to be anchored
    // there.
    icon->setAnchorPoint(0, 0);
    icon->setPosition(from.origin);
    icon->setSizeScaled(from.size);
    icon->setVisible(false);
    space->addChild(icon);
    // Stays hidden for the delay, then moves and grows at the same time and removes itself. A
    // target 80 wide and a sprite 160 wide give a scale of 0.5. The delay isn't part of the
    // answer.
    icon->runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::SetVisible::create(true),
         engine::Spawn::create(
             {engine::MoveTo::create(seconds, to.origin),
              engine::ScaleTo::create(seconds, {to.size.width / own.width, to.size.height / own.height})}),
         engine::RemoveSelf::create()}));
    return seconds;
}

void Scene::announce(const char* name, const char* timelineKey, const Node* target, bool isRepeated) {
    const std::string iconTimeline = engine::formatText("CardIcon%sTimelineName", name);
    // Must come before the icons are animated, as it plays their default timeline.
    stopPresentation();
    const auto* icons = findIconsOf(name);
    float seconds = animateIcons(icons, iconTimeline.c_str());
    if (!isRepeated)
        seconds += flyToMessage(icons, name, target, seconds);
    // Kept in a field, because the scheduled call can't carry the key.
    message = timelineKey;
    scheduleOnce(&Scene::showMessage, seconds);
}

void Scene::showMessage(float) {
    TimelineRun::start(getMessagesCCB(), getTimeline(message.c_str()), this, &Scene::messageShown);
}

// Both kinds of message end here; answersScatter, set before announce, tells which step of the
// base is due.
void Scene::messageShown() {
    if (answersScatter)
        didFinishScatterAnimation();
    else
        didFinishBonusAnimation();
}

void Scene::showScatterAnimation() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const bool isRepeated = spin && (spin->getIsScatterTurn() || spin->getIsFreeTurn());
    answersScatter = true;
    playSound(getSoundScatterAnimation());
    announce("Scatter", isRepeated ? "MessageForRescatterTimelineName" : "MessageForScatterTimelineName",
             getMessageScatterSprite(), isRepeated);
}

void Scene::showBonusAnimation() {
    answersScatter = false;
    playSound(getSoundBonusAnimation());
    announce("Bonus", "MessageForBonusTimelineName", getMessageBonusSprite(), false);
}

// Starts a chain: the old arrows explode while the cupid moves by the displacement, spawnArrows
// then brings the new ones, and arrowsDoubled moves him back and reports to the base.
void Scene::scatterRoundsWelcomePopupDidClose() {
    float seconds = 0;
    for (Node* arrow : childrenOf(getArrowsContainer()))
        seconds = std::max(seconds, play(arrow, "ArrowExplodingTimelineName"));
    play(getCupidCCB(), "CupidWinningTimeline");
    if (getCupidContainer())
        getCupidContainer()->runAction(
            engine::MoveBy::create(seconds, {0, -getParameter("CupidVerticalDisplacement")}));
    scheduleOnce(&Scene::spawnArrows, seconds);
}

void Scene::spawnArrows(float) {
    play(getCupidCCB(), "CupidMultipleShootsTimeline");
    playSound(getSoundArrowsDouble());
    // Without a wheel the wait is 0, so the chain still reaches its end.
    scheduleOnce(&Scene::arrowsDoubled, wheel ? wheel->spawnArrows(getTimeline("ArrowSpawningTimelineName")) : 0);
}

void Scene::arrowsDoubled(float) {
    // The same displacement with the opposite sign, so the cupid returns to his place. The report
    // below doesn't wait for this move.
    if (getCupidContainer())
        getCupidContainer()->runAction(engine::MoveBy::create(getParameter("CupidDisplacementDuration"),
                                                              {0, getParameter("CupidVerticalDisplacement")}));
    didHandleScatterWelcome();
}
