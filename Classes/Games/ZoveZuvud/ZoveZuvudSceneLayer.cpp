/*
 * Runs a slot machine that turns upside down for free rounds, twists in respins and shows the
 * worth of kisses in flying labels. For a turn or a twist, fillStage() copies the symbols onto a
 * separate stage, the machine is hidden while a timeline plays there, and it comes back with the
 * symbols of the new state. New sprites are rotated by isUpsideDown, so the moment at which it
 * changes matters. The steps of a respin are named round actions, which share isFirstRespin,
 * isTwisting and the counts of added respins.
 */
#include "Classes/Games/ZoveZuvud/ZoveZuvudSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZoveZuvud/KissLabel.h"
#include "Classes/Model/Rounds/RespinParameters.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZoveZuvudSceneLayer;

// Reels count from 0. After the first respin, this reel alone is searched for symbols that add
// more.
static constexpr int middleReel = 2;

void Scene::createGUI() {
    // This must be known before the base builds the screen, since getIcon() rotates symbols by it.
    isUpsideDown = getGameplayEngine()->shouldNextRoundBeScatterRound();  // the player comes back to free rounds
    isTurning = isTwisting = isFirstRespin = false;
    Base::createGUI();
    respins.setStageVisible(false);
    setCaptionVisible(true);
}

void Scene::willStartNewRound() {
    // Taken anew from the round itself, so the flag is right even when no turn was played before.
    // Symbols hidden under the last round's animations are shown again before the reels move.
    isUpsideDown = getGameplay()->isCurrentRoundScatter();
    respinsAdded = 0;
    showAllIcons();
    Base::willStartNewRound();
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    locator()->getAudioEngine()->stopSoundEffect(getSoundGoingCrazy());
}

// ---- Upside down

template <class T>
T* Scene::spriteRotateIfScatter(T* picture) const {
    // The angle is set and not added, so a picture that passes through here twice still stands at
    // 180 degrees. Null is handed back as it came.
    if (picture)
        picture->setRotation(isUpsideDown ? 180 : 0);
    return picture;
}

Sprite* Scene::getIcon(const String* name, const String* prefix, bool sized, float scale) {
    return spriteRotateIfScatter(Base::getIcon(name, prefix, sized, scale));
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    return spriteRotateIfScatter(Base::getFrameAnimationIcon(reel, row));
}

Node* Scene::createBonusAnimation() {
    return spriteRotateIfScatter(Base::createBonusAnimation());
}

Node* Scene::createScatterAnimation() {
    return spriteRotateIfScatter(Base::createScatterAnimation());
}

void Scene::fillStage() {
    constexpr int symbols = 2, firstPlace = 1701;
    const Node* stage =
        respins.getScatterAnimationNode() ? respins.getScatterAnimationNode()->getChildByTag(symbols) : nullptr;
    // Places are numbered reel by reel, from the tag 1701 on. With three rows, cell 7 is reel 2,
    // row 1, and goes to the place with tag 1708. The symbol from an earlier filling is removed
    // first, and places that don't exist are skipped.
    for (int cell = 0; stage && cell < getReelsCount() * getRowsCount(); ++cell)
        if (Node* place = stage->getChildByTag(firstPlace + cell)) {
            Sprite* symbol = getIcon(cell / getRowsCount(), cell % getRowsCount());
            symbol->setPosition(place->getContentSize().width / 2, place->getContentSize().height / 2);
            place->removeAllChildren();
            place->addChild(symbol);
        }
}

// Tells whether a turn has started. If the machine already stands the right way it returns false,
// and the caller has to go on by itself, as didTurnMachine() won't be called.
bool Scene::scatterEnvironmentAnimate(bool upsideDown) {
    if (isUpsideDown == upsideDown)
        return false;
    respins.endLines();
    setMistVisible(false);
    // The stage is filled before the flag changes: its symbols must start with the old rotation,
    // because the timeline turns them along with the stage.
    fillStage();
    isUpsideDown = upsideDown;
    respins.setStageVisible(true);
    getSlotMachineLayer()->setVisible(false);
    playSound(getSound_ScatterAnimation(), getScatterAnimationSoundDelay());
    TimelineRun::start(respins.getScatterAnimationNode(), "Default Timeline", this, &Scene::didTurnMachine);
    return true;
}

void Scene::didTurnMachine() {
    // The reels are reloaded while the stage still covers for them, so the exchange isn't seen.
    reloadRellsUpsideDown();
    getSlotMachineLayer()->setVisible(true);
    respins.setStageVisible(false);
    // Only the way into free rounds goes on from here. On the way back, the summary is answered by
    // the timer in didHandleFreeRoundsSummary().
    if (isUpsideDown)
        Base::didHandleScatterWelcome();
}

/// Each symbol is where the turn has brought it.
void Scene::reloadRellsUpsideDown() {
    // The flag is up just for this one reload, during which slotMachinePrepareFinalContainerNode()
    // takes each visible symbol from the opposite cell. Left on, it would mirror later reloads
    // too.
    isTurning = true;
    updateLastLotteriesReceivedSprites();
    getSlotMachineLayer()->reloadReels(true);
    isTurning = false;
    updateLastLotteriesReceivedSprites();
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    // Half a turn swaps both directions: with five reels and three rows, the cell (0, 0) gets the
    // symbol of (4, 2), and (2, 1) keeps its own. Rows beyond the visible ones are left alone, as
    // row 3 would become -1.
    if (isTurning && row < getVisibleRowsCount())
        Base::slotMachinePrepareFinalContainerNode(machine, cell, getReelsCount() - 1 - reel,
                                                   getVisibleRowsCount() - 1 - row);
    else
        Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
}

void Scene::didHandleScatterWelcome() {
    playSound(getSound_ScatterWelcomeStart());
    // The base is called once on either path: here when there is nothing to turn, otherwise by
    // didTurnMachine() after the timeline.
    if (!scatterEnvironmentAnimate(true))
        Base::didHandleScatterWelcome();
}

void Scene::didHandleFreeRoundsSummary(bool withShareCheckBox) {
    locator()->getAudioEngine()->stopSoundEffect(getSound_ScatterCounter());
    // The base gets its answer only after the machine had time to turn back. The flag travels as
    // an object because the scheduled method takes one.
    if (scatterEnvironmentAnimate(false))
        scheduleOnce(&Scene::answerFreeRoundsSummary, engine::Boolean::create(withShareCheckBox),
                     getScatterReelsShuffleDuration());
    else
        Base::didHandleFreeRoundsSummary(withShareCheckBox);
}

void Scene::answerFreeRoundsSummary(engine::Object* withShareCheckBox) {
    Base::didHandleFreeRoundsSummary(static_cast<engine::Boolean*>(withShareCheckBox)->getValue());
}

// ---- Respins

Scene::RoundActions Scene::getRoundActions() {
    // The base's actions stay, and an entry set below replaces one of the same name. The numbers
    // returned are seconds, except for RespinNewIconsAppear, which reports its end itself.
    auto actions = Base::getRoundActions();
    actions["FreezeReels"] = timed("FreezeReels", [] {});
    actions["UnfreezeReels"] = timed("UnfreezeReels", [this] {
        respins.hideRespinPanel();
        getSlotMachineLayer()->reloadReels(true);
    });
    actions["RespinFirstAppeared"] = [this] {
        respinFirstAppeared();
        return 0.0f;
    };
    actions["MessageRespinsStarts"] = [this] { return announceRespins(); };
    actions["RespinBGAnimation"] = [this] { return showStars(); };
    actions["RespinIconAnimation"] = [this] { return respinIconAnimation(); };
    actions["RespinTwist"] = [this] { return respinTwist(); };
    // Nothing is done here; the action just takes up 2.2 seconds.
    actions["LocalRespin"] = [] { return 2.2f; };
    actions["RespinNewIconsAppear"] = [this] { return respinNewStateIconsAppear(); };
    return actions;
}

void Scene::respinFirstAppeared() {
    // The flag stays up until announceRespins() takes it down. Until then the stars are left out,
    // and respin symbols are looked for on all reels.
    isFirstRespin = true;
    respinsAdded = respinsUntold = 0;
}

/// The first message tells how many there are, and the others what has come on top.
float Scene::announceRespins() {
    const String action("MessageRespinsStarts");
    stopWinningLines();
    const auto* payRule = respins.getTriggerPayRule();
    // Reading the flag also clears it, so later messages use the other text. The first one tells
    // all respins left; a later one tells respinsUntold, say 2 after two more symbols, which is
    // then set to 0 so that they aren't told twice.
    const bool isFirst = std::exchange(isFirstRespin, false);
    const int count = isFirst ? respins.getRespinsLeft() : respinsUntold;
    respinsUntold = 0;
    // Without a pay rule, or when nothing has been added, there is no message and no time is
    // taken.
    if (!payRule || (!isFirst && count == 0))
        return 0;
    const std::string key =
        engine::formatText("%s_message_%sRespin", getZoneName(), isFirst ? payRule->getCString() : "Add");
    const std::string text = locator()->getLocalizer()->format(key.c_str(), count);
    if (respins.getMessageRespinLabel() && !text.empty())
        respins.getMessageRespinLabel()->setString(text);
    if (respins.getMessageRespinCCB())
        CCBUtils::runTimeline(respins.getMessageRespinCCB(), "Wild Respin Message");
    playSound(getAudioFileName(engine::formatText("sound for %s respin message", payRule->getCString()).c_str()));
    setMistVisible(true);
    return roundActionDuration(&action);
}

float Scene::showStars() {
    constexpr float seconds = 0.3f;
    if (isFirstRespin)
        return 0;
    respins.endLines();
    setMistVisible(false);
    // The lines and the mist are gone by now in either case; the stars need a respin symbol on the
    // middle reel.
    if (getCoordinatesOfLotteriesWithName(getRespinLotteryName())->selectAllWhereFirstIs(middleReel)->empty())
        return 0;
    if (respins.getRespinAnimationNode())
        CCBUtils::runTimeline(respins.getRespinAnimationNode(), "RespinStars Timeline");
    return seconds;
}

Pairs* Scene::getRespinSymbols() const {
    Pairs* symbols = getCoordinatesOfLotteriesWithName(getRespinLotteryName());
    // The first time, respin symbols count wherever they are. Later, wild cards count as well, but
    // both kinds only on the middle reel.
    return isFirstRespin ? symbols
                         : symbols->unionWith(getCoordinates(LotteryKind::WildCard))->selectAllWhereFirstIs(middleReel);
}

float Scene::respinIconAnimation() {
    respins.endLines();
    Pairs* symbols = getRespinSymbols();
    // Each symbol found after the first time adds one respin: two respin symbols and a wild card
    // make 3. respinsAdded keeps the sum, while respinsUntold lasts until the next message.
    if (!isFirstRespin) {
        respinsAdded += symbols->count();
        respinsUntold += symbols->count();
    }
    setMistVisible(isFirstRespin);
    for (symbols->reset(); symbols->hasNext();) {
        const auto [reel, row] = symbols->next();
        createRespinIconAnimation(reel, row);
        if (showForegroundAnimationForLottery(LotteryKind::Bonus))
            getLineDrawer()->addIconForegroundAnimation(symbols);
    }
    // With no symbols the time is 0, but the clean-up is still scheduled, so the mist and lines
    // end in that case too.
    const float seconds = symbols->empty() ? 0
                          : isFirstRespin  ? getRespinIconAnimationDuration()
                                           : getRespinIconAnimationStarsDuration();
    scheduleOnce(&Scene::respinIconAnimation_Finished, seconds);
    return seconds;
}

void Scene::createRespinIconAnimation(int reel, int row) {
    constexpr float size = 0.7f;
    auto* animation = spriteRotateIfScatter(getResourceProvider()->createSpriteWithOptions(
        getRespinLotterySpriteOptions(), getIconSize(), getAnimatedIconSize(), 1, respins.getRespinIconTag()));
    animation->setSizeScaled(getAnimatedIconSize());
    // The factor goes on top of the scale that setSizeScaled() has just set, which makes 0.7 of
    // the animated size. Setting 0.7 alone would lose that fitting.
    animation->setScale(size * animation->getScaleX());
    animation->setAnchorPoint(0.5f, 0.5f);
    animation->setPosition(getIconPosition(reel, row));
    getIconLayer()->addChild(animation);
    hideSymbolUnderAnimation(reel, row);
    playSound(respins.getSoundRespinIcon());
}

void Scene::respinIconAnimation_Finished(float) {
    respins.endLines();
    setMistVisible(false);
    // This goes over the respin symbols alone: wild cards that getRespinSymbols() counted get no
    // icon here.
    for (const auto& [reel, row] : *getCoordinatesOfLotteriesWithName(getRespinLotteryName()))
        if (isFirstRespin || reel == middleReel)
            showRespinIcon(reel, row);
}

void Scene::showRespinIcon(int reel, int row) {
    constexpr float size = 0.65f, stay = 4, shrinking = 0.1f, smallest = 0.6f;
    auto* icon = spriteRotateIfScatter(getResourceProvider()->createSprite(getIconNameForRespin()));
    icon->setSizeScaled(getAnimatedIconSize());
    icon->setScale(size * icon->getScaleX());
    icon->setPosition(getIconPosition(reel, row));
    // After 4 seconds the icon shrinks from 0.65 to 0.65 * 0.6 = 0.39 of the animated size and
    // removes itself, unless respinTwist() has cleared the layer before.
    icon->runDelayedAction(
        Sequence::create({engine::ScaleBy::create(shrinking, smallest), engine::RemoveSelf::create()}), stay);
    getFlyingElementsLayer()->addChild(icon);
}

float Scene::respinTwist() {
    constexpr float untilHeard = 0.1f;
    const String event("RespinStarted");
    bgMusic_SendEvent(&event);
    // The flag keeps the stage turning until showNewSymbols() takes it down. The method returns 0
    // though the twist goes on, since its end is awaited by RespinNewIconsAppear.
    isTwisting = true;
    respins.endLines();
    setMistVisible(false);
    getFlyingElementsLayer()->removeAllChildren();
    fillStage();
    respins.setStageVisible(true);
    getSlotMachineLayer()->setVisible(false);
    playSound(respins.getSoundRespinEffect(), untilHeard);
    TimelineRun::start(respins.getScatterAnimationNode(), "Respin Timeline", this, &Scene::respinAnimate_Finished);
    return 0;
}

/// It goes on until the new symbols are there.
void Scene::respinAnimate_Finished() {
    // The flag is looked at only when a timeline has run out, so a cycle is played to its end
    // before the closing one starts, and the movement doesn't jump.
    if (isTwisting)
        TimelineRun::start(respins.getScatterAnimationNode(), "RespinCycle Timeline", this,
                           &Scene::respinAnimate_Finished);
    else
        TimelineRun::start(respins.getScatterAnimationNode(), "RespinEnd Timeline", this,
                           &Scene::respinEndAnimate_Finished);
}

float Scene::respinNewStateIconsAppear() {
    constexpr float seconds = 2.5f;
    scheduleOnce(&Scene::showNewSymbols, seconds);
    // No length can be given, as the cycle that is running must finish first.
    // respinEndAnimate_Finished() ends the action.
    return untilFinished;
}

void Scene::showNewSymbols(float) {
    // The new state comes first, so that the stage is filled with the new symbols and matches the
    // machine when the two are exchanged.
    showMatrixState();
    fillStage();
    // If no twist is running, no timeline will lead to the end, so it is called directly;
    // otherwise the round action would stay open.
    if (!std::exchange(isTwisting, false))
        respinEndAnimate_Finished();
}

void Scene::respinEndAnimate_Finished() {
    // The name must be the key under which getRoundActions() has the action that returned
    // untilFinished.
    const String action("RespinNewIconsAppear");
    getSlotMachineLayer()->setVisible(true);
    respins.setStageVisible(false);
    showAllIcons();
    playSound(getSoundReelWillBounce(0));
    finishRoundAction(&action);
}

// ---- Kisses

/// The first one: how often the bet it is worth, and the bet itself, meet in the middle of the machine.
float Scene::showKisses(const std::vector<WinningLine*>& kisses) {
    constexpr float untilCounted = 2, beforeBlink = 0.1f;
    const auto time = [this](const char* key, float missing) {
        return getConfiguration()->getFloat(missing, "Game", "KissAnimationProperties", key);
    };
    // The list must not be empty, as its first kiss is taken without a check.
    const WinningLine* kiss = kisses.front();
    const Pairs* cells = getKissCells(kiss);
    // The bet is cut to a whole number and is at least 1, so 2.75 counts as 2, and a bet of 0.5 or
    // 0 never leads to a division by zero.
    const double bet = std::max(1.0, std::trunc(getGameplayEngine()->getTotalBet()));
    // A win of 600 at a bet of 10 with three pairs gives "x20" for each pair and "x60" for all.
    // Fractions are dropped: a win of 100 gives "x3" and "x10", so the shares needn't add up to
    // the total.
    const auto timesBet = [&](int parts) {
        return "x" + std::to_string(static_cast<long long>(kiss->getWinValue() / (bet * std::max(parts, 1))));
    };
    const float rise = getIconSize().height / 4;
    // Both ends of the route lie a quarter of an icon below their cells on the middle reel. The
    // bet starts at the meeting point, so its first rise takes it exactly to the position of the
    // cell in row 0.
    const KissLabel::Route route{.meeting = getIconPosition(middleReel, 0) - Point{0, rise},
                                 .end = getIconPosition(middleReel, 2) - Point{0, rise},
                                 .rise = rise,
                                 .read = time};
    engine::log("KISS LINES = %d", cells->count());
    setMistVisible(true);
    for (const auto& [reel, row] : *cells) {
        // A cell names the left symbol of its pair, and the other stands one reel to the right.
        // The limit keeps that index on the last reel at most.
        const int neighbour = std::min(reel + 1, getReelsCount() - 1);
        const Point left = getIconPosition(reel, row), right = getIconPosition(neighbour, row);
        for (const int kissing : {reel, neighbour}) {
            auto* symbol = getFrameAnimationIcon(kissing, row);
            symbol->setPosition(getIconPosition(kissing, row));
            symbol->runDelayedAction(engine::RemoveSelf::create(), 1.5f);
            getFlyingElementsLayer()->addChild(symbol);
            // The symbol in the machine is hidden while its animated copy lies above it. The copy
            // goes after 1.5 seconds; the symbol returns with showAllIcons(), scheduled below.
            setContainerNodeVisible(kissing, row, false);
        }
        getKissElementsLayer()->addChild(
            KissLabel::createMultiplier(timesBet(cells->count()), timesBet(1), (left + right) * 0.5f, route));
        playSound(getSound_Kiss(), time("KissAnimationSoundDelay", 3));
    }
    // One bet is enough for all pairs, and without a pair there is nothing for it to meet.
    if (!cells->empty())
        getKissElementsLayer()->addChild(KissLabel::createBet(StringUtils::formatAmount(bet)->getText(), route));
    scheduleOnce(&Scene::showAllIcons, getLineDrawerBlinkStayDuration() - beforeBlink);
    // The win is copied into the closure, so the line needn't exist any more when the counting
    // starts 2 seconds later.
    runDelayedAction(engine::CallClosure::create([this, win = kiss->getWinValue()] { countWinAhead(win); }),
                     untilCounted);
    const float seconds = time("KissAnimationTime", 4);
    runDelayedAction(engine::CallClosure::create([this] { setMistVisible(false); }), seconds);
    return seconds;
}

// ---- Lines and wins

String* Scene::getSoundOfLine(const WinningLine* line) const {
    constexpr int royalSounds = 3;
    constexpr std::pair<const char*, const char*> keys[] = {{"Black Car", "sound for black car"},
                                                            {"Journalist", "sound for journalist"},
                                                            {"Dollar", "sound for dollar"},
                                                            {"Chief of Staff", "sound for chief"},
                                                            {"Wild Card", "sound for wild"}};
    for (const auto& [payRule, key] : keys)
        if (const String rule(payRule); rule.isEqual(line->getPayRule()))
            return getAudioFileName(key);
    // Other pay rules share the royal sounds. The configured name is a pattern that takes a
    // number, here 1 + 0 to 2, so one of the files 1 to 3 is chosen at random. Without a
    // configured name the result is null.
    const auto* royal = getAudioFileName("sound for royal");
    return royal ? String::create(
                       engine::formatText(royal->getCString(), 1 + static_cast<int>(engine::lrand48() % royalSounds)))
                 : nullptr;
}

Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs*) {
    return makeAnimationWithString(getIconBackgroundAnimationData(), getIconSize(), getAnimatedIconSize(),
                                   ResourceProvider::repeatForever);
}

float Scene::getBonusAnimationDuration() const {
    // The finish delay includes the winning lines, but the animation starts only after them. With
    // a delay of 5 and lines of 2 seconds, it lasts 3, or longer if the base says so.
    return std::max(Base::getBonusAnimationDuration(),
                    getBonusAnimationFinishDelay() - getWinningLinesAnimationDuration());
}

float Scene::getScatterAnimationDuration() const {
    return std::max(Base::getScatterAnimationDuration(),
                    getScatterAnimationFinishDelay() - getWinningLinesAnimationDuration());
}

void Scene::showBonusAnimation() {
    // The lines are shown first; getBonusAnimationDuration() takes the same time off, so the two
    // have to change together.
    scheduleOnce(&Scene::startBonusAnimation, getWinningLinesAnimationDuration());
}

void Scene::showScatterAnimation() {
    scheduleOnce(&Scene::startScatterAnimation, getWinningLinesAnimationDuration());
}

void Scene::startScatterAnimation(float) {
    // The base is named on purpose: calling the override from here would only schedule this method
    // again, and the animation would never start.
    Base::showScatterAnimation();
}

// ---- The display of free rounds

void Scene::setInfoLayerVisible(bool visible) {
    // The timeline is chosen before the base changes the layer, as the choice needs the old state:
    // a title already in view turns, and a hidden one appears.
    if (getFreeSpinsTitleNode())
        CCBUtils::runTimeline(getFreeSpinsTitleNode(), !visible               ? "Respin Left Disappear"
                                                       : isInfoLayerVisible() ? "Respins Left Message"
                                                                              : "Respin Left Appear");
    Base::setInfoLayerVisible(visible);
    if (visible)
        setCaptionVisible(false);
}

/// The new number comes while the title turns.
void Scene::showFreeRoundsInfo() {
    constexpr float untilNew = 0.45f;
    // The base writes the new number at once. So the old text is kept, put back after the call,
    // and replaced by the new one 0.45 seconds later.
    const std::string old = getInfoLabel() ? getInfoLabel()->getString() : "";
    Base::showFreeRoundsInfo();
    if (!getInfoLabel())
        return;
    scheduleOnce(&Scene::showRoundsLeft, String::create(getInfoLabel()->getString()), untilNew);
    getInfoLabel()->setString(old);
}

void Scene::showRoundsLeft(engine::Object* text) {
    getInfoLabel()->setString(static_cast<String*>(text)->getText());
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    // The caption returns here, after setInfoLayerVisible() has hidden it for the free rounds.
    setCaptionVisible(true);
    playSound(getSound_ScatterCounter(), getCounterSoundStartDelay());
}

void Scene::handleScatterInScatter() {
    constexpr float seconds = 2;
    const char* key =
        getConfiguration()->getCString("", "Game", "Popup", "ScatterInScatter", "FreeRoundsCountLabelLocalizationKey");
    const auto* text = locator()->getLocalizer()->getString(key);
    // The message uses the label that announceRespins() writes to as well, so each has to set its
    // own text. A missing translation becomes an empty text, not null.
    showRetriggerMessage({.label = respins.getMessageRespinLabel(),
                          .node = getMessageScatterInScatterCCB(),
                          .timeline = "Wild Respin Message",
                          .text = text ? text->getText() : "",
                          .seconds = seconds,
                          .secondsSeen = seconds});
}
