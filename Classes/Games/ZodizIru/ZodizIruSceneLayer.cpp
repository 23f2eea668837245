/*
 * Plays the extra shows of a slot round on top of the cashback scene: pots that move to reels and
 * spill the win of their line, witches whose brooms turn symbols into wild cards, and a ringing
 * phone with its cashback popup. The pots move when the round's animation stops; the spill and the
 * brooms are offered to the base as named round actions that return their length in seconds. Cells
 * are numbered along the reels while rows count the other way, so both actions convert a cell to a
 * reel and a row first. The cashback show takes over the win field through the flag set in
 * handleCashBack(), and endCashbackPopup() gives the field back, whether the time ran out or the
 * player closed the popup.
 */
#include "Classes/Games/ZodizIru/ZodizIruSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Math/Truncated.h"

using engine::DelayTime;
using engine::Node;
using engine::Sequence;
using engine::String;
using Base = CashbackSceneLayer;
using Scene = ZodizIruSceneLayer;

static constexpr const char* soundGroup = "SOUND_GROUP_DEFAULT";

// Does nothing when the node or the timeline is null, so results of lookups in the layout and the
// settings can be passed in unchecked.
static void run(Node* node, const String* timeline) {
    if (node && timeline)
        CCBUtils::runTimeline(node, timeline, false);
}

// The names serve twice: as keys here, and in the actions themselves, which ask
// roundActionDuration() for the length under the same name. Rename them together. A returned 0
// means that there was nothing to show.
Scene::RoundActions Scene::getRoundActions() {
    return {{"AnimatePotSpilling", [this] { return spillPots(); }},
            {"AnimateRandomWildReward", [this] { return letBroomsFly(); }}};
}

// ---- The round

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

void Scene::createGUI() {
    constexpr int cashbackPage = 4, aboveTheBars = 1001;
    setCashbackPopupLayer(engine::Layer::create());
    Base::createGUI();
    getInterfaceProvider()->layoutPage(cashbackPage, getCashbackPopupLayer(), 1);
    addChild(getCashbackPopupLayer(), aboveTheBars);
    // The container and the button are checked for null before use, here and in the popup's other
    // methods.
    if (getCashbackPopupContainer())
        getCashbackPopupContainer()->setVisible(false);
    if (getCashbackPopupCloseButton())
        getCashbackPopupCloseButton()->setTarget(this, &Scene::closeCashbackPopupHandler);
    // Pots are tagged from 1, so this hides all of them until movePots() learns their reels.
    hidePots(1);
}

void Scene::configureLayers() {
    Base::configureLayers();
    // The strong pointer keeps the layer alive between its two parents. Removing it releases the
    // old parent's reference, and if that were the last one, the layer would be gone before
    // addChild().
    const StrongPointer<Node> suspense = getGoingCrazyForegroundLayer();
    suspense->removeFromParent();
    getLayerGame()->addChild(suspense);
}

void Scene::didStartNewRound() {
    showAllIcons();
    Base::didStartNewRound();
    // With the flag down, animateWinUpdate() goes to the base again; handleCashBack() raises it
    // when this round has cashback.
    setHasCashbackWin(false);
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    // Comes after the base has stopped its own animations, so that the movement started here is
    // not among those being stopped.
    movePots();
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    showCatLotteriesAppearedOnReel(reel);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    // The pot with tag 1 is left as it is; those from tag 2 on disappear with the end of the free
    // spins.
    hidePots(2);
}

float Scene::getReelLoopSoundVolume() const {
    return getConfiguration()->getFloat(0.8f, "Game", "Audio", "ReelLoopSoundVolume");
}

// ---- The pots

std::vector<int> Scene::getReelIndicatorLocations() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* zone = getGameplayEngine()->getPlayerZone();
    // The player zone's list takes precedence over the spin's, even if it is empty; the spin's is
    // used when the zone has none at all. With neither, the result is empty and there are no pots.
    const auto* remembered =
        zone && zone->getPlayerZoneData() ? zone->getPlayerZoneData()->getReelIndicatorLocations() : nullptr;
    const auto* told = spin && spin->getData() ? spin->getData()->getReelIndicatorLocations() : nullptr;
    std::vector<int> reels;
    // The order matters: the entry at index 0 is the reel of the pot tagged 1, and so on. An entry
    // that can't be read becomes -1, which matches no cell in spillPots().
    for (const auto* number : (remembered ? remembered : told ? told : engine::Array::create())->all<engine::Object>())
        reels.push_back(StringUtils::getInt(number, -1));
    return reels;
}

// Tablets move the pots in a container of their own, phones in the one that also shows the
// multipliers. animatePotSpilling() therefore visits both containers on a tablet.
Node* Scene::getMovingPots() const {
    return isTablet() ? getCatAndSpillTabletContainer() : getMultiplierFeatureContainer();
}

// The path to the part is read from the settings under Game, TagPaths and the key, relative to the
// pot. Callers allow for a null result.
Node* Scene::getPart(const Node* pot, const char* key) const {
    return NodeUtils::getChildByTagPath(pot, getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", key));
}

// Hides the pots whose tag is at least the given one: 1 means all of them, and n + 1 those beyond
// the first n. Children with lower tags stay untouched.
void Scene::hidePots(int first) {
    const auto* container = getMovingPots();
    for (auto* pot : container ? container->getChildren()->all<Node>() : std::vector<Node*>())
        if (pot->getTag() >= first) {
            pot->stopAllActions();
            pot->setVisible(false);
        }
}

// With the reels {3, 1}, pot 1 goes to reel 3, pot 2 to reel 1, and pots from tag 3 on are hidden.
// An empty list plays no sound and hides them all.
void Scene::movePots() {
    const auto reels = getReelIndicatorLocations();
    if (!reels.empty())
        playSound(getSound_Move_Pot(), soundGroup);
    for (int pot = 1; getMovingPots() && pot <= static_cast<int>(reels.size()); ++pot)
        movePotToReel(getMovingPots()->getChildByTag(pot), reels[static_cast<std::size_t>(pot) - 1]);
    hidePots(static_cast<int>(reels.size()) + 1);
}

void Scene::movePotToReel(Node* pot, int reel) {
    if (!pot)
        return;
    const int reels = getReelsCount();
    // The pot's earlier reel is not looked up: it is taken to come from the next higher reel,
    // wrapping at the end. With 5 reels, a move to reel 2 uses PotMoveFrom_3_to_2_Timeline, and
    // one to reel 4 uses PotMoveFrom_0_to_4_Timeline.
    const std::string key = engine::formatText("PotMoveFrom_%d_to_%d_Timeline", (reel + 1) % reels, reel);
    pot->setVisible(true);
    run(pot, getConfiguration()->getString(nullptr, "Game", "Timelines", key.c_str()));
    if (Node* light = getPart(pot, "PotTopGreenLightNode")) {
        // Drops a delayed start still waiting from an earlier move, which would otherwise light
        // the pot in the middle of this one.
        light->stopAllActions();
        // The closure runs after this method has returned, so it holds the string by a strong
        // pointer. The light can be a plain pointer because the action belongs to the light
        // itself.
        const StrongPointer<String> timeline = getDefaultTimeline();
        light->runDelayedAction(engine::CallClosure::create([light, timeline] { run(light, timeline); }),
                                getPotMoveDuration());
    }
}

// Returns null without a spin, without winning lines or if none has the index of the pots. If
// several have it, the last one counts.
const WinningLine* Scene::findLineOfPots() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const WinningLine* found = nullptr;
    for (const auto* line :
         spin && spin->getWinningLines() ? spin->getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>())
        if (line->getLineIndex() == lineOfPots)
            found = line;
    return found;
}

// Pairs each pot with the first cell of the pots' line that lies on its reel, then shares the
// line's win among the pots that found one. A pot without such a cell doesn't spill and gets no
// share.
float Scene::spillPots() {
    struct Spill {
        int pot, reel, row;
    };
    constexpr float seconds = 0.1f;
    const auto* line = findLineOfPots();
    const auto reels = getReelIndicatorLocations();
    std::vector<Spill> spills;
    for (int pot = 0; line && line->getLineCoords() && pot < static_cast<int>(reels.size()); ++pot)
        for (const auto* number : line->getLineCoords()->all<engine::Object>()) {
            // With 5 reels and 3 visible rows, cell 7 is reel 2 and row 3 - 1 - 1 = 1, while cell
            // 12 is reel 2 and row 0. An unreadable number gives -1 and is refused below, as is a
            // cell beyond the visible rows.
            const int cell = StringUtils::getInt(number, -1), reel = cell % getReelsCount(),
                      row = getVisibleRowsCount() - 1 - cell / getReelsCount();
            if (cell >= 0 && row >= 0 && reel == reels[static_cast<std::size_t>(pot)]) {
                spills.push_back({pot, reel, row});
                // One cell is enough for a pot; going on would make it spill twice and enlarge the
                // number of shares.
                break;
            }
        }
    // Past this point the line is known to exist and the number of spills is above 0, which the
    // division below relies on.
    if (spills.empty())
        return 0;
    // The shares on the labels are cut to whole numbers: a win of 100 over 3 pots shows 33 on
    // each. The control bar below still counts up to the full 100.
    for (const auto& [pot, reel, row] : spills)
        animatePotSpilling(reel, row, pot, engine::truncated(line->getWinValue() / static_cast<double>(spills.size())));
    if (getControlBar())
        getControlBar()->animateWin(createIncreaseNumberAnimation(0, line->getWinValue(), seconds),
                                    getWinFieldAnimationDelay());
    static const String action("AnimatePotSpilling");
    showMistOpacityForDuration(roundActionDuration(&action));
    return roundActionDuration(&action);
}

// The number counts from 0, but the pots' tags from 1, hence the + 1 in the lookup. The reel and
// row choose the pot's timeline, the row alone the timeline of the falling light.
void Scene::animatePotSpilling(int reel, int row, int number, long long win) {
    static constexpr const char* falls[] = {"CatMoveOn_1st_Row_Timeline", "CatMoveOn_2nd_Row_Timeline",
                                            "CatMoveOn_3rd_Row_Timeline"};
    static const String action("AnimatePotSpilling");
    constexpr float untilHidden = 0.1f;
    const float lightPerLabel = locator()->getDeviceTypeRulePolicy()->isTablet2x() ? 1 : 2;
    // There are timelines for rows 0 to 2. A higher row gets null, which run() ignores, so the pot
    // spills without the falling light.
    const auto* fall = row < static_cast<int>(std::size(falls))
                           ? getConfiguration()->getString(nullptr, "Game", "Timelines", falls[row])
                           : nullptr;
    const auto* format = getMultiplierTimelineFormatString();
    const auto* timeline = format ? String::create(engine::formatText(format->getText(), reel, row)) : nullptr;
    const auto* amount = StringUtils::formatAmount(win, {.shortenedFrom = getReductionMultiplierTreshold()});
    // On a phone the second entry is null and is skipped, as is a container that has no pot with
    // this tag.
    for (const Node* container :
         {getMultiplierFeatureContainer(), isTablet() ? getCatAndSpillTabletContainer() : nullptr}) {
        Node* pot = container ? container->getChildByTag(number + 1) : nullptr;
        if (!pot)
            continue;
        if (auto* label = engine::cast<engine::Label>(getPart(pot, "MultiplierRewardValueLabel"))) {
            label->setString(engine::formatText(getMultiplierValueFormatString()->getText(), amount->getCString()));
            if (Node* light = getPart(pot, "MultiplierHighlightingSprite"))
                light->setSizeScaled(label->getContentSize() * lightPerLabel);
        }
        pot->setVisible(true);
        run(pot, timeline);
        run(getPart(pot, "PotSpillDownGreenLightNode"), fall);
    }
    // Takes the symbol away while the pot spills over it and brings it back when the action ends:
    // for an action of 3 seconds, hidden after 0.1 and shown again 2.9 later. The lower limit of 0
    // keeps the second delay from going negative when the action is shorter than 0.1.
    if (Node* cell = getContainerNode(reel, row))
        cell->runAction(Sequence::create({DelayTime::create(untilHidden), engine::SetVisible::create(false),
                                          DelayTime::create(std::max(0.0f, roundActionDuration(&action) - untilHidden)),
                                          engine::SetVisible::create(true)}));
    playSound(getSound_Pot_Meets_Cat(), soundGroup, 0.5f);
    playSound(getSound_Multiplier(), soundGroup, 1);
}

void Scene::showCatLotteriesAppearedOnReel(int reel) {
    const String cat("Cat");
    if (!getCatAppeareAnimationString())
        return;
    for (const auto& [place, row] : *getCoordinatesForIconWithReel(getIconNameByPayRule(&cat), reel)) {
        auto* animation = makeAnimationWithString(getCatAppeareAnimationString(), {}, {}, 1);
        // The base's position is the plain one of the cell. The override here would add the
        // symbol's own offset to that of the appearance.
        animation->setPosition(Base::getIconPosition(place, row) + getCatAppeareAnimationOffset());
        getLotteryAppearedAnimationLayer()->addChild(animation);
    }
}

// ---- The witch

float Scene::letBroomsFly() {
    // Collects the witches before starting any, because each needs the total to work out its share
    // of the symbols to change.
    static const String action("AnimateRandomWildReward");
    std::vector<int> witches;
    for (const auto* symbol : getIconsFromLastLotteriesReceived()->all<GameLottery>())
        if (const auto* data = symbol->getData(); data && data->getTurnToWild())
            if (const int cell = data->getHorizontalMatchingPairIcons();
                cell >= 0 && cell < getReelsCount() * getVisibleRowsCount())
                witches.push_back(cell);
    for (std::size_t number = 0; number < witches.size(); ++number)
        animateRandomWild(witches[number], static_cast<int>(number), static_cast<int>(witches.size()));
    return witches.empty() ? 0 : roundActionDuration(&action);
}

// Shows one witch, the number-th of count, and sends a broom to each symbol in her share of the
// deleted ones. The symbols change when the brooms land.
void Scene::animateRandomWild(int cell, int number, int count) {
    constexpr int frames = 60, rate = 30;
    constexpr float flight = 1.9f, fade = 0.2f, away = 1.8f;
    const auto* targets = getShareOf(getCoordinates(LotteryKind::Deleted), number, count);
    const String wildCard("WildCard");
    // Without deleted symbols there is nothing to turn wild, so no witch appears either.
    if (getCoordinates(LotteryKind::Deleted)->empty())
        return;
    const int reels = getReelsCount(), row = getVisibleRowsCount() - 1 - cell / reels;
    // The witch takes up two neighbouring reels, the second holding her broom. With 5 reels and 3
    // rows, cell 7 gives row 1, the witch on reel 2 and the broom on reel 3; from reel 4 the broom
    // wraps to reel 0. If the cell itself shows Icon6, the two change places and the mirrored film
    // is used.
    int witchReel = cell % reels, broomReel = (cell + 1) % reels;
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(witchReel, row);
    const bool isReversed = symbol && getSymbolName("Icon6")->isEqual(symbol->getName());
    if (isReversed)
        std::swap(witchReel, broomReel);

    const String film(isReversed ? "zodiziru/WildRandomFeature/WildReversed/wildReversed%04d.png"
                                 : "zodiziru/WildRandomFeature/WildDirect/wildDirect%04d.png");
    auto* witch = getResourceProvider()->createFilm(
        {.framePathFormat = &film, .framesCount = frames, .framesPerSecond = rate, .firstFrame = 0});
    // The mirrored film needs its horizontal offset mirrored too; the vertical one is the same for
    // both.
    const engine::Point offset{isReversed ? -getWildRandomOffset().x : getWildRandomOffset().x,
                               getWildRandomOffset().y};
    witch->setSizeScaled(getWildRandomSize());
    witch->setPosition(Base::getIconPosition(witchReel, row) + offset);
    witch->runDelayedAction(engine::RemoveSelf::create(), getWitchShowingDuration());
    getWildCardAnimationLayer()->addChild(witch);

    const float start = getBroomFlightDelay();
    for (const auto& [reel, place] : *targets)
        flyBroom(Base::getIconPosition(broomReel, row), Base::getIconPosition(reel, place));
    // The flight of 1.9 seconds has to agree with the steps in flyBroom(): 0.2 to appear, 0.5 to
    // turn, 1 to fly and 0.2 to fade. If one changes without the other, symbols turn wild before
    // or after the broom arrives.
    changeSymbolsLater(targets, getIconNameByPayRule(&wildCard), start + flight);

    // Hides the still symbol for as long as the film of the witch stands in its place.
    if (Node* place = getContainerNode(witchReel, row))
        place->runAction(
            Sequence::create({engine::SetVisible::create(false), DelayTime::create(getWitchShowingDuration()),
                              engine::SetVisible::create(true)}));
    // The broom in the symbol fades out as the flying one fades in, and starts to return 2 seconds
    // after the start, just after the landing at 1.9.
    if (Node* place = getContainerNode(broomReel, row))
        for (auto* broom : place->getChildren()->all<Node>())
            broom->runAction(Sequence::create({DelayTime::create(start), engine::FadeOut::create(fade),
                                               DelayTime::create(away), engine::FadeIn::create(fade)}));
    playSound(getSound_Witch_Magic(), soundGroup, getWitchMagicSoundDelay());
    playSound(getSound_Flying_Broom(), soundGroup, start + 0.3f);
    playSound(getSound_Broom_Lands(), soundGroup, start + flight);
}

// Plays a film once at the given place. The sprite waits invisibly for the delay, is shown, runs
// its frames and then removes itself, so callers needn't keep it.
void Scene::showEffect(const char* format, int frames, engine::Point place, float delay, float rotation) {
    constexpr int rate = 30;
    const String film(format);
    auto* effect = getResourceProvider()->createFilm({.framePathFormat = &film, .firstFrame = 0, .repeats = false});
    effect->setSizeScaled(getFlyingBroomSize() * 2);
    effect->setPosition(place);
    effect->setRotation(rotation);
    effect->setVisible(false);
    effect->runAction(Sequence::create(
        {DelayTime::create(delay), engine::SetVisible::create(true),
         getResourceProvider()->createFilmRound(
             {.framePathFormat = &film, .framesCount = frames, .framesPerSecond = rate, .firstFrame = 0}),
         engine::RemoveSelf::create()}));
    getWildCardAnimationLayer()->addChild(effect);
}

void Scene::flyBroom(engine::Point from, engine::Point to) {
    constexpr int fireFrames = 12, rate = 30, fireRounds = 10;
    constexpr float fade = 0.2f, turning = 0.5f, flying = 1, easing = 2, untilLanded = 1.9f, sandBefore = 0.3f;
    const float start = getBroomFlightDelay();
    const engine::Size icon = getIconSize();
    const engine::Point middle{icon.width / 2, icon.height / 2};
    // Equal points have no direction: the angle would be worked out from 0 / 0. Moving the target
    // by one point in both directions gives a valid one.
    if (from == to)
        to += engine::Point{1, 1};
    const auto eased = [](engine::IntervalAction* action) {
        return engine::Ease::create(action, engine::easing::inOut, easing);
    };

    // The carrier does the turning and moving, so the broom and its fire stay together. Its size
    // is that of an icon and its anchor is the centre, so it turns about the middle where the
    // broom sits.
    auto* carrier = Node::create();
    carrier->setContentSize(icon);
    carrier->setAnchorPoint(0.5f, 0.5f);
    carrier->setPosition(from);
    auto* broom = getResourceProvider()->createSprite("zodiziru/main/broom.png");
    broom->setPosition(middle);
    broom->setSizeScaled(getFlyingBroomSize());
    broom->setOpacity(0);
    broom->runAction(Sequence::create({DelayTime::create(start), engine::FadeIn::create(fade), DelayTime::create(1.5f),
                                       engine::FadeOut::create(fade)}));
    const String film("zodiziru/BroomFire/broomFire%04d.png");
    // Ten rounds of 12 frames at 30 a second last 4 seconds, longer than the flight, so the fire
    // doesn't go out on the way. It goes when the carrier removes itself.
    auto* fire = getResourceProvider()->createFilm({.framePathFormat = &film,
                                                    .framesCount = fireFrames,
                                                    .framesPerSecond = rate,
                                                    .firstFrame = 0,
                                                    .repeats = false,
                                                    .times = fireRounds});
    fire->setPosition(middle - engine::Point{40, 40});
    fire->setRotation(45);
    fire->setSizeScaled(getFlyingBroomSize());
    fire->setVisible(false);
    fire->runDelayedAction(engine::SetVisible::create(true), start);
    carrier->addChild(fire);
    carrier->addChild(broom);
    // The steps add up to 0.2 + 0.5 + 1 + 0.2 = 1.9 seconds after the start, which is untilLanded.
    // The broom's own fades, 0.2 + 1.5 + 0.2, end at the same moment.
    carrier->runAction(Sequence::create(
        {DelayTime::create(start + fade),
         eased(engine::RotateTo::create(turning, calculateBroomRotationAngle(from, to))),
         eased(engine::MoveTo::create(flying, to)), DelayTime::create(fade), engine::RemoveSelf::create()}));
    getWildCardAnimationLayer()->addChild(carrier);

    // The sand is timed to come 0.3 seconds ahead of the broom, and the explosion to meet the
    // landing and the change of the symbol.
    showEffect("zodiziru/MagicSand/magicSand%04d.png", 19, from + engine::Point{20, 0}, start - sandBefore, -90);
    showEffect("zodiziru/Explode/explode%04d.png", 15, to, start + untilLanded, 0);
}

// Gives the rotation that points the broom from one place to the other. The points must differ.
// For a flight to equally greater x and y, dx and dy are equal and negative, so the result is
// about 270 - 45 + 135 = 360: the picture as it is drawn.
float Scene::calculateBroomRotationAngle(engine::Point from, engine::Point to) {
    // The factor turns radians into degrees with 22 / 7 for pi, about 57.27, so angles are very
    // slightly off. The 135 is added to each result to make up for the slant of the picture.
    constexpr float degrees = 180.0f * 7 / 22, ofThePicture = 135;
    const float dx = from.x - to.x, dy = from.y - to.y;
    if (dy > 0 && dx == 0)
        return ofThePicture;
    // The arctangent covers half a circle, so the base picks the right half. A flight to greater x
    // alone gives 270 + 135 = 405, the same as 45; one to smaller x gives 90 + 135 = 225, exactly
    // opposite.
    const float base = dx >= 0 ? 90 : dy > 0 ? -90 : 270;
    return base - std::atan(dy / dx) * degrees + ofThePicture;
}

// ---- The phones

double Scene::getCashback() const {
    // Gives 0 without a spin and for a negative reward, so it can be added to a win without a
    // check.
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? std::max(0.0, spin->getCrossReward()) : 0;
}

void Scene::handleCashBack() {
    const float ringing = getCashbackPhoneAnimationDuration();
    // From here on animateWinUpdate() does nothing, which leaves the win field to
    // endCashbackPopup().
    setHasCashbackWin(true);
    stopWinFieldUpdateAnimation();
    playSound(getSound_Cashback_Phone_Win(), soundGroup);
    // Both sounds wait for the phone to finish ringing, as they belong to the popup and its
    // counter.
    playSound(getSound_Cashback_Popup(), soundGroup, ringing);
    playSound(getSound_Cashback_Counter(), soundGroup, ringing);
    showMistOpacityForDuration(ringing);
    showCashbackAnimation();
}

Node* Scene::createCashbackAnimation() {
    constexpr int frames = 60;
    const String film("zodiziru/Cashback/phone%04d.png");
    // The film is fitted to the setting: 2 seconds give 30 frames a second. Rounding down makes it
    // last a little longer instead of shorter. The minimum of 0.1 keeps a setting of 0 from
    // dividing by zero.
    const float seconds = std::max(0.1f, getCashbackPhoneAnimationDuration());
    auto* phone =
        getResourceProvider()->createFilm({.framePathFormat = &film,
                                           .framesCount = frames,
                                           .framesPerSecond = std::floor(static_cast<float>(frames) / seconds),
                                           .firstFrame = 0,
                                           .repeats = false});
    phone->setSizeScaled(getAnimatedIconSizeForlottery(getCashbackIconName()));
    return phone;
}

void Scene::showMistOpacityForDuration(float seconds) {
    setMistVisible(true);
    scheduleOnce(&Scene::hideMist, seconds);
}

void Scene::showCashbackPopup(float) {
    constexpr float fade = 0.2f, counting = 3;
    constexpr float dark = 180;
    const float seconds = getCashbackShowingDuration();
    clearSymbolAnimations();
    showAllIcons();
    // The balance is raised as the popup opens, not when it ends, so closing it early costs the
    // player nothing.
    locator()->getActivePlayerService()->increasePlayerBalance(getCashback());
    isCashbackPopupShown = true;
    if (auto* mist = getCashbackMistLayer()) {
        mist->stopAllActions();
        // The first fade is part of the showing time: for 5 seconds, 0.2 to darken and 4.8 to
        // wait. endCashbackPopup() clears the mist itself, which also covers an early close.
        mist->runAction(Sequence::create(
            {engine::FadeTo::create(fade, dark), DelayTime::create(seconds - fade), engine::FadeTo::create(fade, 0)}));
    }
    if (Node* popup = getCashbackPopupContainer()) {
        popup->setVisible(true);
        run(popup, getDefaultTimeline());
    }
    if (auto* label = getCashbackCountLabel()) {
        label->stopAllActions();
        label->runAction(createIncreaseNumberAnimation(0, getCashback(), counting));
    }
    scheduleOnce(&Scene::endCashbackPopup, seconds);
}

void Scene::closeCashbackPopupHandler(engine::Object*) {
    // The button may be pressed when no popup is open; without the flag, the closing steps would
    // run again.
    if (isCashbackPopupShown)
        endCashbackPopup(0);
}

void Scene::endCashbackPopup(float) {
    constexpr float counting = 0.5f;
    // After a press of the close button the timer is still pending and would end the popup a
    // second time.
    unschedule(&Scene::endCashbackPopup);
    isCashbackPopupShown = false;
    if (getCashbackPopupContainer())
        getCashbackPopupContainer()->setVisible(false);
    if (getCashbackMistLayer()) {
        getCashbackMistLayer()->stopAllActions();
        getCashbackMistLayer()->setOpacity(0);
    }
    silence();
    resetCollectedCasback();
    // The bar counts to the round's win with the cashback added: 200 and 50 give 250. This makes
    // up for the updates held back by animateWinUpdate().
    if (getControlBar())
        getControlBar()->animateWin(
            createIncreaseNumberAnimation(0, getGameplayEngine()->getWinValue() + getCashback(), counting), 0);
    startWinFieldUpdateAnimation();
    scheduleOnce(&Scene::finishCashbackLater,
                 getGameplayEngine()->isFreeRoundOfAnyKind() ? getCashbackFinishDelay() : 0);
}

// ---- Symbols

/// What the table for this kind of device has for it.
const String* Scene::findForSymbol(const char* key, const String* name) const {
    // The key is completed with the kind of device, as in LotteryAnimatedIconSizePhone, and the
    // table found there is keyed by the symbol's name.
    const auto* table = getConfiguration()->getDictionary(nullptr, "Game", "SlotMachine",
                                                          (key + std::string(isTablet() ? "Tablet" : "Phone")).c_str());
    return table && name ? table->get<String>(name->getText()) : nullptr;
}

engine::Size Scene::getAnimatedIconSizeForlottery(const String* name) const {
    const engine::Size size = StringUtils::stringToSize(findForSymbol("LotteryAnimatedIconSize", name));
    // An entry counts when both its sides are above 0; otherwise the symbol gets the common size.
    return size.width > 0 && size.height > 0 ? size : getAnimatedIconSize();
}

// Adds the symbol's own offset, if it has one, for its animation. Code that needs the bare cell,
// such as the brooms' flight, calls the base's method instead.
engine::Point Scene::getIconPosition(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* offset = symbol ? findForSymbol("LotteryAnimatedIconPositionOffset", symbol->getName()) : nullptr;
    return Base::getIconPosition(reel, row) + (offset ? StringUtils::stringToPoint(offset) : engine::Point());
}

engine::Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    auto* animation = Base::getFrameAnimationIcon(reel, row);
    // The size from the table is for symbols with frame data of their own; for others the base's
    // size stands.
    if (animation && symbol && getFrameDataForLottery(symbol->getName(), false))
        animation->setSizeScaled(getAnimatedIconSizeForlottery(symbol->getName()));
    return animation;
}

Node* Scene::createBonusAnimation() {
    Node* animation = Base::createBonusAnimation();
    // The base's null is handed on as it is; otherwise its size is replaced by the one for this
    // symbol, as with the scatter below.
    if (animation)
        animation->setSizeScaled(getAnimatedIconSizeForlottery(getBonusIconName()));
    return animation;
}

Node* Scene::createScatterAnimation() {
    Node* animation = Base::createScatterAnimation();
    if (animation)
        animation->setSizeScaled(getAnimatedIconSizeForlottery(getScatterIconName()));
    return animation;
}

// ---- The win

engine::Sprite* Scene::getLine(const WinningLine* line) {
    const float parts = getThicknessCoefficient();
    // The inset is a fraction of the icon's height: 120 with a coefficient of 10 gives 12. A
    // coefficient of 0 or less means no inset and avoids the division.
    return drawLine(line, {.inset = parts > 0 ? getIconSize().height / parts : 0});
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    // Lines of wild cards have a sound of their own; for the others the pay rule's name picks a
    // number, and K and J share 7.
    const String wildCard("WildCard");
    return wildCard.isEqual(line->getPayRule()) ? getSoundWildCardAnimation()
                                                : getSoundIconAnimation(line, {{"Cat", 1},
                                                                               {"Poison Bottle", 2},
                                                                               {"Snow Owl", 3},
                                                                               {"Broom", 4},
                                                                               {"Black Spider", 5},
                                                                               {"Witch Hat", 6},
                                                                               {"K", 7},
                                                                               {"J", 7}});
}

void Scene::animateWinUpdate() {
    if (!getHasCashbackWin())
        Base::animateWinUpdate();
}

void Scene::setTabletWinBackgroundVisible(bool visible) {
    // Does nothing on phones, or when the settings have no path to the background.
    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", "TabletWinBackgroundNode");
    if (Node* background = isTablet() && path ? NodeUtils::getChildByTagPath(getControlBar(), path) : nullptr)
        background->setVisible(visible);
}

void Scene::startWinFieldUpdateAnimation() {
    Base::startWinFieldUpdateAnimation();
    // The background is hidden while the win field's animation runs and shown while it is stopped,
    // so the two overrides must stay a pair.
    setTabletWinBackgroundVisible(false);
}

void Scene::stopWinFieldUpdateAnimation() {
    Base::stopWinFieldUpdateAnimation();
    setTabletWinBackgroundVisible(true);
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // The cashback is added to the total for the popup's amount; without cashback it adds 0.
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue() + getCashback(), getConfiguration(),
                                        getWinPopupStage(size), this);
}
