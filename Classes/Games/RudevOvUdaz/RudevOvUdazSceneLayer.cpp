/*
 * Reads from each round's result which wild cards shoot, which cells they turn and which stay, and
 * plays that over the reels. updateLastLotteriesReceivedSprites() fills wilds and keeps the former
 * reading in previousWilds; the TurnToWild action then animates the links, and the start and stop
 * of a round rebuild the films of the staying cards from both readings. Those films lie in the
 * sticky elements layer and are tracked by cell in stickyElements. The rest adapts symbols,
 * winning lines, praise and free round labels to this game, where freeRoundsSummaryClosed switches
 * how winning symbols look between the closing of the summary and the next round.
 */
#include "Classes/Games/RudevOvUdaz/RudevOvUdazSceneLayer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::DelayTime;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RudevOvUdazSceneLayer;

/// Of the films of wild cards and of symbols in free rounds.
static constexpr int framesPerSecond = 25;

// ---- The kinds of wild cards

int Scene::getWildIconTypeByName(const String* name) const {
    // A kind is the place in the settings list plus one, so the first name gives 1 and the third
    // gives 3. Null and unlisted names give -1, which callers exclude by testing for at least 1.
    const std::size_t place = name ? getWildEpandingStaticIcon()->indexOfObject(name) : Array::notFound;
    return place == Array::notFound ? -1 : static_cast<int>(place) + 1;
}

// The reverse of getWildIconTypeByName(): kind 1 reads entry 0. The test comes before the
// subtraction, because -1 or 0 would wrap to a huge index once it is unsigned.
String* Scene::getBlastIconName(int kind) const {
    return kind >= 1 ? getWildEpandingStaticIcon()->at<String>(static_cast<std::size_t>(kind) - 1) : nullptr;
}

// Wild cards are found by their names in the settings list, as there are several kinds of them;
// other kinds of symbols are left to the base. With toDeleteOnly, a wild card must also be marked
// for deletion.
Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    if (kind != LotteryKind::WildCard && kind != LotteryKind::DeletedWildCard)
        return Base::getCoordinates(kind, toDeleteOnly);
    return getGrid().select([&](const GameLottery* symbol) {
        return getWildIconTypeByName(symbol->getName()) >= 1 && (!toDeleteOnly || symbol->getToDelete());
    });
}

// The base goes first, since the reading below looks at the symbols it has just updated. The
// exchange stores the new reading in wilds and moves the old one to previousWilds, so calling this
// twice for one result would lose the former round's cards.
void Scene::updateLastLotteriesReceivedSprites() {
    Base::updateLastLotteriesReceivedSprites();
    const int reels = getReelsCount(), rows = getVisibleRowsCount();
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    const auto symbolAt = [&](Cell cell) { return getLotteryFromTheLastLotteriesReceived(cell.first, cell.second); };
    previousWilds = std::exchange(
        wilds, RudevOvUdazWilds::read(
                   reels, rows,
                   {.getKind =
                        [&](Cell cell) {
                            // Each of the three readers answers -1 where there is nothing to read:
                            // no symbol, no data with it or no player zone.
                            const auto* symbol = symbolAt(cell);
                            return symbol ? getWildIconTypeByName(symbol->getName()) : -1;
                        },
                    .getOrigin =
                        [&](Cell cell) {
                            const auto* symbol = symbolAt(cell);
                            return symbol && symbol->getData() ? symbol->getData()->getFeatureOrigination() : -1;
                        },
                    .getRoundsLeft =
                        [&](Cell cell) {
                            return data ? data->getStickyWildValue(RudevOvUdazWilds::numberOf(cell, reels, rows)) : -1;
                        }}));
}

// ---- They shoot

Scene::RoundActions Scene::getRoundActions() {
    // The number returned is how many seconds the phase takes. Without links it is 0 and nothing
    // is started. Otherwise it has to cover the flight and the replacement: by default these end
    // after 0.4 + 0.25 = 0.65 seconds, well within the 2 of the phase.
    return {{"TurnToWild", [this] {
                 if (wilds.expansionLinks.empty())
                     return 0.0f;
                 turnToWildExpand();
                 return getReplaceWildIconsPhaseTime();
             }}};
}

// Seconds that a new wild card waits on its shooter's cell before it flies. The replacement of the
// symbols is put off by the same time, so both must use this constant.
static constexpr float untilWildsFly = 0.25f;

// The replacement is timed for the moment when the flying cards arrive and remove themselves, so
// that the symbol below takes over without a gap. The target of each link must have an entry in
// expandedWilds, which tells the kind of its ray and card.
void Scene::turnToWildExpand() {
    scheduleOnce(&Scene::replaceWildIcons, getReplaceWildIconsTime() + untilWildsFly);
    for (const auto& [from, to] : wilds.expansionLinks) {
        const int kind = wilds.expandedWilds.at(to);
        createRay(from, to, kind);
        createWildIconForBlast(from, to, kind);
    }
    // Shooters are shown once per cell, apart from the links, as one of them may shoot at several
    // targets.
    for (const auto& [cell, kind] : wilds.expandingWilds)
        showShooter(cell, kind);
}

// Descriptions are listed by kind, so kind 2 takes entry 1. The result is null without a list, for
// a kind below 1 or for an empty entry, and callers have to test it. The action tag lets a caller
// find the sprite's film again.
Sprite* Scene::createSpriteFromDesc(const Array* descriptions, int kind, int actionTag) {
    const auto* description =
        descriptions && kind >= 1 ? descriptions->at<String>(static_cast<std::size_t>(kind) - 1) : nullptr;
    if (!description)
        return nullptr;
    auto* sprite =
        getResourceProvider()->createSpriteWithOptions(description, getIconSize(), getAnimatedIconSize(), 1, actionTag);
    sprite->setAnchorPoint(0.5f, 0.5f);
    return sprite;
}

// Stretches from the shooter towards the target and vanishes after the part of its film in which
// it is to be seen: a film of 3.3 seconds is cut after 0.5. Without a ray for the kind, the cards
// still fly.
void Scene::createRay(Cell from, Cell to, int kind) {
    constexpr int filmTag = 222;
    constexpr float partOfFilm = 0.5f / 3.3f;
    auto* ray = createSpriteFromDesc(getWildEpandingAnimationsRay(), kind, filmTag);
    if (!ray)
        return;
    // Moves the ends of the ray in the outer rows towards the middle one, as the symbols there are
    // moved too. With icons 100 high and a setting of 0.05, row 0 is shifted by 5, row 2 by -5 and
    // row 1 not at all.
    const auto placeOf = [&](Cell cell) {
        const float nearer = getIconSize().height * getRayPosOffsetY();
        return getIconPosition(cell.first, cell.second) + Point{0, cell.second == 0   ? nearer
                                                                   : cell.second == 2 ? -nearer
                                                                                      : 0};
    };
    const Point way = placeOf(to) - placeOf(from);
    // The film is needed only for its duration. If the sprite has no such action, the delay below
    // is 0 and the ray is removed at once.
    const auto* film = engine::cast<engine::IntervalAction>(ray->getActionByTag(filmTag));
    // The anchor at the left edge makes the ray turn about the shooter's cell and not about its
    // own middle. The setting shifts it across its direction, to 0.43 by default.
    ray->setAnchorPoint(0, 0.5f - getRayAnchorPointY());
    // atan2 gives radians that grow counterclockwise, while the node's rotation is in degrees and
    // clockwise, hence the factor and the minus: a way of (100, 100) gives -45.
    ray->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    ray->setPosition(placeOf(from));
    ray->runDelayedAction(engine::RemoveSelf::create(), film ? film->getDuration() * partOfFilm : 0);
    getStickyElementsLayer()->addChild(ray);
}

// The card is already placed and added to the layer when it is returned, so the caller only has to
// animate it and see to its removal.
Sprite* Scene::createWild(Cell cell, int kind) {
    auto* wild = getIcon(getBlastIconName(kind), true, 1);
    putOnCell(wild, cell);
    return wild;
}

// Two actions run side by side. With the default 0.4 seconds the card stays invisible for 0.2 and
// is fully seen at 0.4; meanwhile it sets off at 0.25 and arrives at 0.65, when replaceWildIcons()
// is due. Changing one of these times alone would make the symbol change too early or too late.
void Scene::createWildIconForBlast(Cell from, Cell to, int kind) {
    const float seconds = getReplaceWildIconsTime();
    auto* wild = createWild(from, kind);
    wild->setOpacity(0);
    wild->runDelayedAction(engine::FadeTo::create(seconds / 2, 255), seconds / 2);
    wild->runAction(Sequence::create({DelayTime::create(untilWildsFly),
                                      engine::MoveTo::create(seconds, getIconPosition(to.first, to.second)),
                                      engine::RemoveSelf::create()}));
}

// Card and circle remove themselves after their own times, and neither is entered in
// stickyElements, so turnToWildStickyDisappear() doesn't touch them. The sound is played even if
// the kind has no circle.
void Scene::showShooter(Cell cell, int kind) {
    constexpr float wildIsSeen = 1, circleIsSeen = 10;
    createWild(cell, kind)->runDelayedAction(engine::RemoveSelf::create(), wildIsSeen);
    if (auto* circle = createSpriteFromDesc(getWildEpandingAnimationsCurcle(), kind, ResourceProvider::noActionTag)) {
        putOnCell(circle, cell);
        circle->runDelayedAction(engine::RemoveSelf::create(), circleIsSeen);
    }
    playSound(getSoundExpandingWild());
}

// Changes the symbols on the reels themselves, as the cards that flew there were only sprites
// above them.
void Scene::replaceWildIcons(float) {
    for (const auto& [cell, kind] : wilds.expandedWilds)
        changeSymbol(cell.first, cell.second, getBlastIconName(kind));
}

// ---- They stay

void Scene::turnToWildStickyDisappear() {
    // The map is emptied before the sprites are removed, so it never refers to one that is on its
    // way out. The pointers are weak: a sprite that has gone by other means reads as null and is
    // skipped.
    for (const auto& [cell, element] : std::exchange(stickyElements, {}))
        if (auto* sprite = element.getObject())
            sprite->removeFromParent();
}

// Puts a film over each given cell and leaves the other cells as they are, so a caller that wants
// only these has to call turnToWildStickyDisappear() first. A kind without frame data gets no
// film.
void Scene::turnToWildStickyAppear(const RudevOvUdazWilds::Kinds& staying) {
    for (const auto& [cell, kind] : staying) {
        const auto* frames = getFrameDataForLottery(getBlastIconName(kind), false);
        if (!frames)
            continue;
        auto* wild = getResourceProvider()->createFilm({frames->framePathFormat, frames->framesCount, framesPerSecond});
        wild->setSizeScaled(getAnimatedIconSize());
        putOnCell(wild, cell);
        // A cell holds one film at most: the former one, if it is still there, is removed when the
        // new one takes its entry.
        if (auto* before = std::exchange(stickyElements[cell], wild).getObject())
            before->removeFromParent();
    }
}

// The old films go first, so that cards which no longer stay don't linger. In a free round the
// cards of the last reading, whether they shot, were shot at or stayed, are then laid over their
// cells before the base starts the round.
void Scene::didStartNewRound() {
    showAllIcons();
    turnToWildStickyDisappear();
    if (getGameplayEngine()->isScatterRound())
        turnToWildStickyAppear(
            RudevOvUdazWilds::unite({&wilds.expandedWilds, &wilds.expandingWilds, &wilds.stickyWilds}));
    Base::didStartNewRound();
}

/// Those that are still there.
void Scene::didFinishStoppingRoundAnimation() {
    // Cards in their last round replace all the films shown so far. In a free round the next block
    // builds the set anew and includes them again.
    if (!wilds.expiringStickyWilds.empty()) {
        turnToWildStickyDisappear();
        turnToWildStickyAppear(wilds.expiringStickyWilds);
    }
    // Candidates are the cards known before this result and those that expire with it. Cards that
    // have only just landed are left out, as they are still to play their own animation.
    if (getGameplay()->isCurrentRoundScatter()) {
        auto staying = RudevOvUdazWilds::unite({&previousWilds.expandedWilds, &previousWilds.expandingWilds,
                                                &previousWilds.stickyWilds, &wilds.expiringStickyWilds});
        // A film may stay only where the result has a wild card of the same kind: one of kind 2 is
        // dropped if its cell now holds kind 1, another symbol or nothing.
        std::erase_if(staying, [&](const auto& wild) {
            const auto* symbol = getLotteryFromTheLastLotteriesReceived(wild.first.first, wild.first.second);
            return !symbol || getWildIconTypeByName(symbol->getName()) != wild.second;
        });
        turnToWildStickyDisappear();
        turnToWildStickyAppear(staying);
    }
    Base::didFinishStoppingRoundAnimation();
}

// ---- Symbols

/// The outer rows of three come nearer to the middle one.
static void adjustAnchor(Node* symbol, int row, float difference) {
    // With a difference of 0.05 the rows 0, 1 and 2 get anchors of 0.45, 0.5 and 0.55. A lower
    // anchor lifts the symbol and a higher one lowers it. Other rows keep the anchor they have.
    if (row >= 0 && row <= 2)
        symbol->setAnchorPoint(0.5f, 0.5f + static_cast<float>(row - 1) * difference);
}

// Position and anchor follow the same rule as the symbols on the reels, so the sprite covers the
// one below it exactly. The layer keeps the sprite from here on.
void Scene::putOnCell(Sprite* sprite, Cell cell) {
    sprite->setPosition(getIconPosition(cell.first, cell.second));
    adjustAnchor(sprite, cell.second, getAnchorPointDifferenceStaticIcon());
    getStickyElementsLayer()->addChild(sprite);
}

// Outside free rounds the base makes the icon, sized and at scale 1 whatever the caller asks. In
// free rounds each symbol is a running film, and sized and scale count.
Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    if (!getGameplayEngine()->isFreeRoundOfAnyKind())
        return Base::getIcon(name, true, 1);
    const auto& films = getIconScatterAnimationAssociation();
    const auto film = name ? films.find(name->getText()) : films.end();
    // A symbol without a usable film gives an empty sprite and not null, so callers can place and
    // animate the result without a test.
    if (film == films.end() || film->second.isIgnored || film->second.framePathFormat->isEmpty())
        return Sprite::create();
    auto* icon = getResourceProvider()->createFilm({.framePathFormat = film->second.framePathFormat,
                                                    .framesCount = film->second.framesCount,
                                                    .framesPerSecond = framesPerSecond,
                                                    .firstFrame = 0});
    if (sized)
        icon->setSizeScaled(getAnimatedIconSize() * scale);
    icon->setTag(getIconTag(name));
    return icon;
}

Sprite* Scene::getIcon(int reel, int row) {
    auto* icon = Base::getIcon(reel, row);
    adjustAnchor(icon, row, getAnchorPointDifferenceStaticIcon());
    return icon;
}

// The symbols that fill the reels at first don't come through getIcon(reel, row), so they need the
// same anchor here, or the outer rows would jump at the first spin.
void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int, int row) {
    auto* icon = getRandomIcon(0);
    adjustAnchor(icon, row, getAnchorPointDifferenceStaticIcon());
    addIcon(cell, icon);
}

// ---- The win

void Scene::configureLayers() {
    constexpr float wholeScreen = 2.5f;  // also of the longest phone
    Base::configureLayers();
    if (getMistLayer())
        getMistLayer()->setScale(wholeScreen);
}

// Lines are drawn in an area whose height may differ from the machine's, centred on it vertically.
// With a machine 300 high, an area of 240 and three rows, it starts 30 above the machine's
// position, and the inset is 40, half a row.
Sprite* Scene::getLine(const WinningLine* line) {
    const engine::Size size = getFakeSlotMachineSizeForLineDrawing();
    const float above = (getSlotMachineSize().height - size.height) / 2;
    return drawLine(line, {.inset = size.height / static_cast<float>(getVisibleRowsCount()) / 2},
                    {getSlotMachinePosition() + Point{0, above}, size});
}

String* Scene::getSoundOfOtherLines(const WinningLine* line) const {
    return line->getWithWild() ? getSoundWildCardAnimation() : getSoundWin();
}

// Wild cards and two further symbols are hidden while their animation plays above them. A missing
// symbol isn't hidden, and once the summary of the free rounds is closed none is, until the next
// round resets the flag.
bool Scene::shouldHideSymbolUnderAnimation(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const std::string name = symbol && symbol->getName() ? symbol->getName()->getText() : "";
    return !freeRoundsSummaryClosed && (getWildIconTypeByName(symbol ? symbol->getName() : nullptr) >= 1 ||
                                        name == "RudevOvUdazIcon6" || name == "RudevOvUdazIcon7");
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    constexpr unsigned times = 3;
    const bool isFree = getGameplayEngine()->isFreeRoundOfAnyKind();
    const auto* name = getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row));
    const auto& films = getIconAnimationAssociation();
    // Free rounds have films of their own under the picture's name with "Scatter" added. Without
    // one, the running film of getIcon() serves; outside free rounds the base decides.
    const auto film = isFree && name ? films.find(name->getText() + "Scatter") : films.end();
    Sprite* icon = nullptr;
    if (film != films.end()) {
        // The speed is chosen so that one pass fills the time a line stays lit: 30 frames in 2
        // seconds make 15 per second. Rounding down can make a pass slightly longer, never
        // shorter.
        const auto& [format, count, isIgnored] = film->second;
        icon = getResourceProvider()->createFilm(
            {.framePathFormat = format,
             .framesCount = count,
             .framesPerSecond = std::floor(static_cast<float>(count) / getLineDrawerBlinkStayDuration()),
             .repeats = false,
             .times = times});
        icon->setSizeScaled(getAnimatedIconSize());
    } else {
        icon = isFree ? getIcon(name, true, 1) : Base::getFrameAnimationIcon(reel, row);
    }
    // In free rounds, and after their summary is closed, the animation takes the anchor of the
    // resting symbols, so it doesn't shift against them; otherwise it has its own difference.
    adjustAnchor(
        icon, row,
        isFree || freeRoundsSummaryClosed ? getAnchorPointDifferenceStaticIcon() : getAnchorPointDifferenceAnimation());
    return icon;
}

Node* Scene::createScatterAnimation() {
    constexpr float larger = 1.02f;
    auto* animation = getResourceProvider()->createFilm(
        {getScatterIconAnimationData(), getScatterAnimationFrames(), std::floor(getScatterAnimationRefreshRate())});
    animation->setSizeScaled(getAnimatedIconSize() * larger);
    return animation;
}

// The reel doesn't matter, since only the row decides the anchor.
Node* Scene::createScatterAnimation(int, int row) {
    auto* animation = createScatterAnimation();
    adjustAnchor(animation, row, getAnchorPointDifferenceAnimation());
    return animation;
}

void Scene::showMegaWinPopup() {
    Base::showMegaWinPopup();
    setCaptionVisible(true);
}

// The caption that showMegaWinPopup() turned on is turned off only for that popup; others leave it
// alone.
void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (isMegaWinPopup(popup))
        setCaptionVisible(false);
    Base::gameEventPopupDidDismiss(popup);
}

// ---- A word of praise

bool Scene::isWinMotivating() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* zone = getGameplay()->getGameZone() ? getGameplay()->getGameZone()->getZoneData() : nullptr;
    // The win must be larger than the whole stake times the multiplier, not equal to it: with a
    // multiplier of 5, a bet of 2 and 10 lines, 100 isn't enough. A multiplier of 0 turns the
    // praise off.
    return spin && zone && zone->getMotivationalMultiplier() > 0 &&
           getGameplayEngine()->getWinValue() >
               static_cast<double>(zone->getMotivationalMultiplier() *
                                   static_cast<long long>(spin->getBet() * spin->getBetLines()));
}

// The random number from 0 to 4 picks the text, the colours and the voice together, so the
// settings need entries for all five.
void Scene::showWinningLinesAnimation() {
    constexpr unsigned kinds = 5;
    if (auto* sample = isWinMotivating() ? getMotivationLabel() : nullptr)
        showMotivationLabel(sample, static_cast<int>(engine::arc4random() % kinds));
    Base::showWinningLinesAnimation();
}

static engine::Color3 colorOf(const String* text) {
    return StringUtils::colorFromRGB(StringUtils::stringToColor(text));
}

// Works on a copy in the foreground layer, which removes itself at the end, so the sample stays
// hidden and can serve again.
void Scene::showMotivationLabel(Label* sample, int number) {
    const float height = getSlotMachineSize().height;
    const std::string key = engine::formatText(getMotivationLabelsLocaliztionKeyFormat()->getText(), number);
    const auto* text = locator()->getLocalizer()->getString(key.c_str());
    auto* label = LabelUtils::cloneLabelIntoAncestor(sample, getForegroundLayer());
    if (!label)
        return;
    // Without a translation the key itself is shown.
    label->setString(text && !text->isEmpty() ? text->getText() : key);
    const auto* colors = getMotivationLabelsConfiguration()
                             ? getMotivationLabelsConfiguration()->at<Array>(static_cast<std::size_t>(number))
                             : nullptr;
    // An entry lists the fill colour and then the stroke colour; with fewer than two the copy
    // keeps the colours it has.
    if (colors && colors->count() >= 2) {
        label->setFillColor(colorOf(colors->at<String>(0)));
        label->setStrokeColor(colorOf(colors->at<String>(1)));
    }
    // Taken from the sample, as the copy's own scale is set to 0 before it grows to this size.
    const engine::PerAxis size{sample->getScaleX(), sample->getScaleY()};
    label->setVisible(true);
    label->setOpacity(0);
    label->setScale(0);
    const auto move = [&](float seconds, float way) { return engine::MoveBy::create(seconds, Point{0, way * height}); };
    // The label grows while it rises by half the machine's height, sinks by a third, then rises by
    // a whole one as it shrinks and fades. For a height of 300 that is 150 up, 100 down and 300
    // up, in 1.9 seconds with the two pauses.
    label->runAction(Sequence::create(
        {engine::Spawn::create(
             {engine::FadeTo::create(0.3f, 255), move(0.6f, 0.5f), engine::ScaleTo::create(0.6f, size)}),
         DelayTime::create(0.1f), move(0.5f, -1 / 3.0f), DelayTime::create(0.1f),
         engine::Spawn::create({move(0.6f, 1), engine::FadeTo::create(0.5f, 0), engine::ScaleTo::create(0.6f, 0)}),
         engine::RemoveSelf::create()}));
    if (const auto* voice = getVoiceForMotivationLabel()) {
        const String sound(engine::formatText(voice->getText(), number));
        playSound(&sound);
    }
}

// ---- Free rounds

void Scene::createGUI() {
    Base::createGUI();
    // The free round label stands in only if the base has found no info label.
    if (!getInfoLabel())
        setInfoLabel(getFreeSpinLabelNode());
    // The sample is never shown itself; showMotivationLabel() sets the opacity of its copies.
    if (getMotivationLabel())
        getMotivationLabel()->setOpacity(0);
}

// The flag is reset before the base prepares the round, so the symbols of the new round are hidden
// under their animations again.
void Scene::willStartNewRound() {
    freeRoundsSummaryClosed = false;
    showAllIcons();
    Base::willStartNewRound();
}

static void setText(Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

// The former state has to be read before the base changes it. When the layer appears or
// disappears, the labels get the current number; when it is asked to show while already visible,
// the message about the rounds left is played instead.
void Scene::setInfoLayerVisible(bool visible) {
    const bool wasVisible = isInfoLayerVisible();
    const auto* zone = getGameplayEngine()->getPlayerZone();
    Base::setInfoLayerVisible(visible);
    if (wasVisible != visible)
        for (auto* label : {getFreeSpinsLabel(), getFreeSpinLabelNode(), getFreeSpinLabelNode2()})
            setText(label, std::to_string(zone ? zone->getAllCredits() : 0));
    else if (visible)
        CCBUtils::runTimeline(getInfoLayer(), "Respins Left Message");
}

void Scene::showFreeRoundsInfo() {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const std::string now = "X" + std::to_string(zone ? zone->getAllCredits() : 0);
    // The old number has to be read before the label is overwritten below. If it reads "7" and 6
    // are left, the first label gets "X7" and the second "X6"; an "X" already there isn't doubled,
    // and an empty label counts as the new number.
    const std::string before = getFreeSpinsLabel() ? getFreeSpinsLabel()->getString() : "";
    Base::showFreeRoundsInfo();
    setText(getFreeSpinLabelNode(), before.empty() ? now : before.starts_with('X') ? before : "X" + before);
    setText(getFreeSpinLabelNode2(), now);
    if (!isTablet())
        setText(getFreeSpinsLabel(), now);
}

String* Scene::getLocalizedString_FreeRoundsCountLabel() const {
    const auto* key = getConfiguration()->getString(nullptr, "Game", "Popup", "ScatterInScatter",
                                                    "FreeRoundsCountLabelLocalizationKey");
    return key ? locator()->getLocalizer()->getString(key->getCString()) : nullptr;
}

// A missing timeline or text is passed on as an empty string, never as null.
void Scene::handleScatterInScatter() {
    const auto* text = getLocalizedString_FreeRoundsCountLabel();
    const auto* timeline = getConfiguration()->getString(nullptr, "Game", "Popup", "ScatterInScatterTimelineName");
    showRetriggerMessage({.label = getMessageSpinsLabel(),
                          .node = getMessageScatterInScatterCCB(),
                          .timeline = timeline ? timeline->getCString() : "",
                          .text = text ? text->getText() : "",
                          .seconds = getScatterInScatterAnimationDelay(),
                          .secondsSeen = 2});
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    // Set after the base has handled the closing, so that still runs with the flag off. From here
    // on winning symbols stay visible under their animations, until willStartNewRound().
    freeRoundsSummaryClosed = true;
}

void Scene::handleLevelCleared() {
    Base::handleLevelCleared();
    showAllIcons();
}
