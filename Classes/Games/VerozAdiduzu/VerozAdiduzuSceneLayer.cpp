/*
 * Runs a slot scene with three features: question marks in normal rounds, mirrors broken by two
 * witches in scatter rounds, and coins that stay during respins. A disguise hides symbols while
 * the reels spin; a stopping reel shows a question mark, a mirror or the changed symbols, and the
 * round actions then reveal the rest and return the seconds they need. The list of mirrored reels
 * is filled as reels stop, read by the fight, the breaking and the celebration, and emptied when a
 * new round starts. The witch driven away is remembered so that she can return, unless the normal
 * background comes first.
 */
#include "Classes/Games/VerozAdiduzu/VerozAdiduzuSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VerozAdiduzuSceneLayer;

// getLandedSymbols() hands out the addresses of these, so they have to outlive the scene's calls.
static const String coinName("TotalBetMultiplier"), scatterName("Scatter"), wildName("WildCard");

// Holds what differs between the two witches, so that the code for mirrors and victories is
// written once. The parts are pointers to getters, called as (this->*part)(), because the
// constants are shared by all scenes while the nodes belong to one. There is one constant for each
// witch, and code tells them apart by address.
struct Scene::Witch {
    using Part = Node* (Scene::*)() const;
    // The node is the whole figure, which comes and goes; the other parts play timelines of their
    // own.
    Part node, upper, lower, ball;
    std::vector<Part> hair;
    engine::Color3 glass;  // of her mirrors
    const char* sound;
    const char *showsBackground, *hidesBackground;  // when she has won
    bool (*hasChanged)(const GameLotteryData& symbol);
};

const Scene::Witch Scene::goodWitch{&Scene::getWhiteWitch,
                                    &Scene::getWhiteWitchUpper,
                                    &Scene::getWhiteWitchLower,
                                    &Scene::getWhiteWitchBall,
                                    {&Scene::getHairNode},
                                    {68, 205, 0},
                                    "good witch win sound",
                                    "ShowGoodBG",
                                    "HideGoodBG",
                                    [](const GameLotteryData& symbol) { return symbol.getTurnToWild(); }};
// Her symbols are copies from the reel to the left, whereas the good witch's turn wild. A symbol
// that fits either test is disguised in scatter rounds.
const Scene::Witch Scene::badWitch{
    &Scene::getBlackWitch,
    &Scene::getBlackWitchUpper,
    &Scene::getBlackWitchLower,
    &Scene::getBlackWitchBall,
    {&Scene::getBlackWitchHair, &Scene::getBlackWitchHairBack},
    {149, 118, 255},
    "bad witch win sound",
    "ShowBadBG",
    "HideBadBG",
    [](const GameLotteryData& symbol) { return String("AdjacentLeftReel").isEqual(symbol.getDuplicated()); }};

Scene::RoundActions Scene::getRoundActions() {
    // Starts from the base class's actions; one registered here under the same name replaces its
    // entry. The summary goes through timed() because showRespinSummary() doesn't return a
    // duration itself.
    auto actions = Base::getRoundActions();
    actions["RevealIcons"] = [this] { return revealQuestionMarks(); };
    actions["WitchesBattle"] = [this] { return letWitchesFight(); };
    actions["MagicMirror"] = [this] { return celebrate(); };
    actions["LockStickyIcons"] = [this] { return holdCoins(); };
    actions["CollectCoins"] = [this] { return collectCoins(); };
    actions["RespinSummary"] = timed("RespinSummary", [this] { showRespinSummary(); });
    return actions;
}

void Scene::createGUI() {
    Base::createGUI();
    // Keeps the particles still until celebrate() wants them.
    letSparkle(false);
    // A label that is missing leaves its counter null, so later uses of winCounter and winAmount
    // check for that.
    for (auto [label, seen] :
         {std::pair{getRespinWinCounterLabel(), &winCounter}, {getRespinWinAmountLabel(), &winAmount}})
        *seen = label ? FitLabelWidthWrapper::create(label, getWinCounterMaxWidth()) : nullptr;
}

void Scene::willStartNewRound() {
    stopIdleSound();
    mirrors.clear();
    // Reading and clearing in one step brings the driven-away witch back just once.
    if (const auto* witch = std::exchange(beaten, nullptr))
        comeIn(*witch);
    getStickyIconsLayer()->removeAllChildren();
    shadeAllIcons(false);
    Base::willStartNewRound();
}

// ---- Symbols in disguise

String* Scene::getDisguise(int reel, int row) const {
    // Null leaves the symbol as it is. In scatter rounds whatever a witch has changed is hidden;
    // in normal rounds a wild card or scatter may become a question mark. That choice is drawn
    // anew on each call, so asking twice for one cell can give two answers.
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!symbol || respins.isSeries())
        return nullptr;
    if (getGameplayEngine()->isScatterRound()) {
        const bool isBehindMirror =
            symbol->getData() && (goodWitch.hasChanged(*symbol->getData()) || badWitch.hasChanged(*symbol->getData()));
        return isBehindMirror ? String::create() : nullptr;
    }
    const bool canHide = wildName.isEqual(symbol->getName()) || scatterName.isEqual(symbol->getName());
    return canHide && static_cast<float>(engine::lrand48() % 100) <= getMysteryIconAppearingChance()
               ? String::create("IconMysteryIcon")
               : nullptr;
}

/// That would tell what is behind the question marks.
bool Scene::willReelGoCrazy(int reel) const {
    return getDisguisedCells()->empty() && Base::willReelGoCrazy(reel);
}

// Returns 0 in scatter rounds, where letWitchesFight() does the revealing, and when there are no
// question marks.
float Scene::revealQuestionMarks() {
    constexpr int framesCount = 40, framesPerSecond = 30;
    const auto* cells = getDisguisedCells();
    if (getGameplayEngine()->isScatterRound() || cells->empty())
        return 0;
    for (const auto& [reel, row] : *cells) {
        // The symbol can't be null and is a wild card or a scatter, as getDisguise() hides nothing
        // else in normal rounds.
        const bool isWild = wildName.isEqual(getLotteryFromTheLastLotteriesReceived(reel, row)->getName());
        auto* film = getResourceProvider()->createFilm(
            {.framePathFormat = isWild ? getWildRevealFramePathFormat() : getScatterRevealFramePathFormat(),
             .framesCount = framesCount,
             .framesPerSecond = framesPerSecond,
             .repeats = false});
        film->setSizeScaled(getAnimatedIconSize());
        film->setPosition(getIconPosition(reel, row));
        getLotteryAppearedAnimationLayer()->addChild(film);
        // The icon would otherwise show beneath the film. The sequence makes it visible again
        // before the film removes itself, so the cell is never bare. The film's 40 / 30 = 1.33
        // seconds don't set the moment, the configured delay does.
        setContainerNodeVisible(reel, row, false);
        film->runAction(engine::Sequence::create(
            {engine::DelayTime::create(getFinishingRoundActionDelay()),
             engine::CallClosure::create([this, reel, row] { setContainerNodeVisible(reel, row, true); }),
             engine::RemoveSelf::create()}));
    }
    // Uses the same delay as the films, so that the true symbol is there when its cell reappears.
    revealSymbolsLater(cells, getFinishingRoundActionDelay());
    playSound(getMysteryIconAppearedSoundName());
    return getFinishingRoundActionDelay();
}

// ---- Witches, mirrors and the lightning between them

float Scene::run(Node* node, const char* timeline) const {
    // The timeline given is a key of the settings, under which the real name is looked up. Without
    // a node or a name nothing runs and the result is 0, so callers may pass missing nodes and
    // must cope with a duration of 0.
    const auto* name = getConfiguration()->getString(nullptr, "Game", "Timelines", timeline);
    return node && name ? CCBUtils::runTimeline(node, name->getCString()) : 0;
}

// The parts go back to their default timelines as well, since celebrate() may have left them in
// the winning one.
void Scene::comeIn(const Witch& witch) {
    run((this->*witch.node)(), "InAnimation");
    for (const auto part : {witch.upper, witch.lower, witch.ball})
        run((this->*part)(), "Default");
    for (const auto part : witch.hair)
        run((this->*part)(), "Default");
}

void Scene::letSparkle(bool sparkles) {
    // Without a node for the particles the list is empty and nothing happens.
    for (auto* particles : getParticlesNode() ? getParticlesNode()->getChildren()->all<engine::ParticleSystem>()
                                              : std::vector<engine::ParticleSystem*>())
        if (sparkles)
            particles->resetSystem();
        else
            particles->stopSystem();
}

/// They need the place of the tournament's bar.
void Scene::showBackground(BackgroundType type) {
    const bool isScatter = type == BackgroundType::ScatterRound;
    Base::showBackground(type);
    run(getReelsNode(), isScatter ? "ScatterReels" : "NormalReels");
    bars->setTournamentBarVisible(!isScatter);
    // Both witches enter for scatter rounds and leave afterwards. One already driven away by
    // celebrate() is skipped, or she would play her exit a second time. Clearing beaten afterwards
    // keeps willStartNewRound() from bringing her into a normal round.
    for (const auto* witch : {&goodWitch, &badWitch})
        if (isScatter)
            comeIn(*witch);
        else if (witch != beaten)
            run((this->*witch->node)(), "OutAnimation");
    beaten = nullptr;
}

Pairs* Scene::getCellsOf(const Witch& witch) const {
    // Symbols without data can't have been changed, and the test needs the data.
    return getGrid().select(
        [&](const GameLottery* symbol) { return symbol->getData() && witch.hasChanged(*symbol->getData()); });
}

/// A mirror stands where the middle symbol has changed, unless the player is in a hurry. Without one there is nothing
/// to wait for.
void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    const auto* cells = getDisguisedCells()->selectAllWhereFirstIs(reel);
    if (cells->empty())
        return;
    // Question marks stay closed here and wait for revealQuestionMarks(). In scatter rounds a
    // mirror needs a change in the middle row, which is row 1 of 3, and a reel other than the
    // first; it hides the reel's changes until breakMirrors(). In the remaining cases the changes
    // show at once.
    if (!getGameplayEngine()->isScatterRound()) {
        for (const auto& [place, row] : *cells)
            showLandedSymbol(nullptr, place, row);
        playSound(getMysteryIconHighlightSoundName(), spinSounds);
    } else if (!isStopClicked() && reel > 0 && cells->contains(reel, getVisibleRowsCount() / 2)) {
        showMirror(reel);
    } else {
        showChanges(cells);
    }
}

void Scene::showChanges(const Pairs* cells) {
    // The symbols turn wild before they are revealed, so the old ones don't flash up. The
    // intersection leaves other reels alone; a cell that isn't to turn wild is revealed with the
    // symbol it has.
    changeSymbols(getCellsToTurnWild()->intersectionWith(cells), String::create(wildName.getText()));
    revealSymbols(cells);
}

void Scene::showMirror(int reel) {
    // If the middle cell isn't the good witch's, it must be the bad one's, because nothing else is
    // disguised in scatter rounds.
    const Witch& witch = getCellsOf(goodWitch)->contains(reel, getVisibleRowsCount() / 2) ? goodWitch : badWitch;
    Node* mirror = getChild(getMagicMirrors(), reel);
    // Both the glass and the puff may be missing.
    for (auto* tinted : {engine::cast<Sprite>(NodeUtils::getChildByTagPath(mirror, getMirrorGlass())), getWinPuff()})
        if (tinted)
            tinted->setColor(witch.glass);
    const float seconds = run(mirror, "Default");
    playSound(getAudioFileName("mirror conceal sound"));
    // The first mirror alone starts the idle sound, once its own timeline has ended, so several
    // mirrors share one. The reel must be added after this check, or the list would never be empty
    // here.
    if (mirrors.empty())
        scheduleOnce(&Scene::startIdleSound, seconds);
    mirrors.push_back(reel);
}

void Scene::startIdleSound(float) {
    if (const auto* name = getAudioFileName("idle mirror sound"))
        idleSound = locator()->getAudioEngine()->playSoundEffectGroup(name->getCString(), 1, 1, true);
}

void Scene::stopIdleSound() {
    // The sound may still be waiting for its start, so that is cancelled too. The exchange leaves
    // an empty handle behind, and a second call finds nothing to stop.
    unschedule(&Scene::startIdleSound);
    std::exchange(idleSound, {}).stop();
}

// Returns how long the round waits for the fight, or 0 when there is none.
float Scene::letWitchesFight() {
    constexpr float breaking = 0.3f;
    if (!getGameplayEngine()->isScatterRound())
        return 0;
    // Nobody fights without mirrors, but symbols that are still disguised have to be shown.
    if (mirrors.empty()) {
        breakMirrors();
        return 0;
    }
    // A single mirror on reel 2 plays "BattleReelShort_2". With several, chance first decides
    // whether the fight has a winner; if not, the equal timeline plays.
    const bool isShort = mirrors.size() == 1;
    const bool isDecided = static_cast<float>(engine::lrand48() % 100) <= getLightningBattleRandomChance();
    const std::string timeline = isShort      ? engine::formatText("BattleReelShort_%d", mirrors[0])
                                 : !isDecided ? "BattleLongEqual"
                                 : getCellsOf(goodWitch)->hasElements() ? "BattleLongGood"
                                                                        : "BattleLongBad";
    const float seconds = run(getBattleLightnings(), timeline.c_str());
    if (!isShort)
        playSound(getAudioFileName("multiple mirrors lightning hit"));
    playSound(getAudioFileName(isShort ? "single mirror explosion" : "multiple mirrors explosion"),
              isShort ? getWitchesShortBattleExplosionDelay() : getWitchesLongBattleExplosionDelay());
    // The mirrors break a little before the lightning ends: with 3 seconds of lightning and a push
    // time of 0.5, after 2.5 seconds. The lower bound covers a missing timeline, whose length is
    // 0.
    scheduleOnce(&Scene::breakMirrors, std::max(seconds - getMirrorBreakingAnimationPushTime(), 0.0f));
    // The longer time counts. Lightning of 3 seconds needs 3.3 with the breaking, but a configured
    // 4 would win.
    return std::max(seconds + breaking, isShort ? getWitchShortBattleDuration() : getWitchLongBattleDuration());
}

// Called by the timer and directly by letWitchesFight(). The list of mirrors is kept, because
// celebrate() still needs its size.
void Scene::breakMirrors(float) {
    stopIdleSound();
    for (const int reel : mirrors)
        run(getChild(getMagicMirrors(), reel), "BreakAnimation");
    if (!mirrors.empty())
        playSound(getAudioFileName(mirrors.size() == 1 ? "single mirror break sound" : "multi mirrors break sound"));
    // Takes the disguised cells of the whole grid, so it also uncovers those above and below the
    // middle of a mirrored reel.
    showChanges(getDisguisedCells());
}

/// A great victory drives the other one away until the next round.
float Scene::celebrate() {
    constexpr float fading = 1;
    // The bad witch is asked first, so she wins if both have changed symbols.
    const Witch* winner = getCellsOf(badWitch)->hasElements()    ? &badWitch
                          : getCellsOf(goodWitch)->hasElements() ? &goodWitch
                                                                 : nullptr;
    if (!winner || !getGameplayEngine()->isScatterRound())
        return 0;
    const float seconds = getWitchWinAnimationLength();
    run((this->*winner->lower)(), "WinTimeline");
    // After a single mirror just the winner's lower part celebrates. From two on, the rest of her
    // joins in, the background changes for the same time and the other witch leaves.
    if (mirrors.size() > 1) {
        beaten = winner == &badWitch ? &goodWitch : &badWitch;
        run((this->*winner->upper)(), "WinTimeline");
        run((this->*winner->ball)(), "WinTimeline");
        run((this->*beaten->node)(), "OutAnimation");
        run(getBackgroundNode(), winner->showsBackground);
        runDelayedAction(engine::CallClosure::create([=, this] { run(getBackgroundNode(), winner->hidesBackground); }),
                         seconds);
    }
    // The sparkling stops one second before the end, after 3 of 4 seconds, which gives the last
    // particles time to fade.
    if (winner == &goodWitch) {
        letSparkle(true);
        runDelayedAction(engine::CallClosure::create([this] { letSparkle(false); }), std::max(seconds - fading, 0.0f));
    }
    playSound(getAudioFileName(winner->sound));
    return seconds;
}

// ---- Coins stay while the others spin again

static constexpr int worthTag = 1, coinTag = 1;

String* Scene::getRespinName() const {
    const auto* parameters = getRespinParameters();
    return parameters ? parameters->getTriggerIcon() : nullptr;
}

/// As ConfigurableSlotMachineBasedSceneLayer counts them.
static int numberOf(const Scene* scene, int reel, int row) {
    // Counting starts in the highest row: with 5 reels and 3 rows, reel 1 in row 2 gets 1, and
    // reel 1 in row 0 gets 2 * 5 + 1 = 11.
    return (scene->getVisibleRowsCount() - 1 - row) * scene->getReelsCount() + reel;
}

float Scene::holdCoins() {
    // Hides the member of the same name within this method.
    constexpr int respins = 3;
    bool hasNewOnes = false;
    for (const auto& [reel, row] : *getStickyCells()) {
        // A coin held since an earlier spin stays as it is and doesn't count as new.
        if (getStickyIcon(numberOf(this, reel, row), 0))
            continue;
        auto* cell = getResourceProvider()->createSprite("verozadiduzu/held.png");
        auto* coin = getIcon(reel, row);
        // The coin is centred in the unscaled cell, and scaling the cell afterwards scales both
        // together.
        coin->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
        // coinTag and worthTag have the same value but don't clash: the coin is a child of the
        // cell, the worth a child of the coin.
        cell->addChild(coin, 1, coinTag);
        cell->setSizeScaled(getCellSize());
        setStickyIconWithoutCheck(numberOf(this, reel, row), 0, cell);
        hasNewOnes = true;
    }
    // A new coin sets the count back to 3; without one, 2 becomes 1.
    respinsLeft = hasNewOnes ? respins : respinsLeft - 1;
    if (getRespinCounterNode())
        getRespinCounterNode()->setVisible(true);
    if (getRespinCounterLabel())
        getRespinCounterLabel()->setString(std::to_string(respinsLeft));
    // A series begins with an empty sum; later states leave the counter alone.
    if (winCounter && getCurrentMatrixStateIndex() == 0)
        winCounter->setString("0");
    return 0;
}

// Coins worth 2, 3 and 5 at a total bet of 10 show 20, 50 and 100 after 0, 0.45 and 0.9 seconds,
// and the method returns 1.8. Each closure copies the sum as it stands, so the counter rises coin
// by coin.
float Scene::collectCoins() {
    constexpr float interval = 0.45f;
    float seconds = 0;
    double sum = 0;
    for (const auto& [reel, row] : *getStickyCells()) {
        sum += getLotteryFromTheLastLotteriesReceived(reel, row)->getRewardValue() * getGameplayEngine()->getTotalBet();
        getStickyIconsLayer()->runDelayedAction(
            engine::CallClosure::create([this, reel, row, sum] { collectCoin(reel, row, sum); }), seconds);
        seconds += interval;
    }
    return seconds + interval;
}

void Scene::collectCoin(int reel, int row, double sum) {
    constexpr float vanishing = 0.3f;
    if (Node* lightning = getRespinLightningsCCB()) {
        const engine::Size size = lightning->getContentSize();
        // Moves the lightning left by half its own width and down by half a cell, measured from
        // the icon's position.
        lightning->setPosition(getSlotMachinePosition() + getIconPosition(reel, row) -
                               engine::Point{size.width / 2, getCellSize().height / 2});
        CCBUtils::runTimeline(lightning, "strike");
    }
    const Node* cell = getStickyIcon(numberOf(this, reel, row), 0);
    // A cell without a held coin, or a coin without a label, is passed over. The label shrinks in
    // 0.3 seconds and is gone before the next coin's turn after 0.45.
    const Node* coin = cell ? cell->getChildByTag(coinTag) : nullptr;
    if (Node* worth = coin ? coin->getChildByTag(worthTag) : nullptr)
        worth->runAction(engine::ScaleTo::create(vanishing, 0));
    if (winCounter)
        winCounter->setString(StringUtils::formatAmount(sum)->getText());
    CCBUtils::runTimeline(getRespinCounterCCB(), getWinCounterAnimationTimeLine(), false);
    playSound(getLightningSound());
    playSound(getRespinSumUpdateSound());
}

void Scene::showRespinSummary() {
    // The total is copied as text from the counter, so collectCoins() must have finished before.
    if (winAmount && winCounter)
        winAmount->setString(winCounter->getString());
    if (getRespinCounterNode())
        getRespinCounterNode()->setVisible(false);
    getStickyIconsLayer()->removeAllChildren();
    CCBUtils::runTimeline(getRespinCCB(), "summary");
    playSound(getConfiguration()->getString(nullptr, "Game", "Popup", "FreeSpinsSummary", "SoundEffectName"));
    playSound(getLightningSound(), getRespinSummaryLightningSoundDelay());
}

// Null means no popup; in a series of respins the summary shows the win instead.
BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return respins.isSeries() ? nullptr : Base::createWinPopup(size);
}

// ---- Symbols

/// Coins of respins show otherwise that they have come.
std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    if (isRespin())
        return {};
    return {{&coinName, getTotalBetMultiplierAppearedSoundName()},
            {&scatterName, getAudioFileName("sound for scatter icon appeared")},
            {&wildName, nullptr}};
}

String* Scene::getRandomIconName(int reel) const {
    auto* name = Base::getRandomIconName(reel);
    const bool isCoin = coinName.isEqual(name);
    // Reels of respins show nothing but coins and "Fake1".
    if (isRespin())
        return isCoin ? name : String::create("Fake1");
    if (!getGameplayEngine()->isScatterRound())
        return name;
    if (const auto* names = getIconNamesScatter(); names && !names->isEmpty())
        return names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count());
    // Draws again until the symbol isn't a coin, which requires that the base class can give
    // another one.
    return isCoin ? getRandomIconName(reel) : name;
}

// The worth is given in total bets: 5 at a total bet of 2 reads as 10. On a coin 100 wide the
// label may take 72, so one of 96 is scaled to 0.75, while a short one keeps its size. The lower
// bound of 1 prevents a division by zero.
Sprite* Scene::labelCoin(Sprite* coin, double totalBets) const {
    constexpr float widest = 0.72f;
    static const engine::FontDefinition font{.fontName = "Benegraphic.ttf",
                                             .fontSize = 44,
                                             .fillColor = {255, 255, 255},
                                             .stroke = {.enabled = true, .color = {42, 10, 84}, .size = 3}};
    const auto* worth = StringUtils::formatAmount(totalBets * getGameplayEngine()->getTotalBet(),
                                                  {.maxLength = 4, .decimals = 1, .decimalMark = ","});
    auto* label = engine::Label::createWithFontDefinition(worth->getCString(), font);
    const engine::Size size = coin->getContentSize();
    label->setPosition(size.width / 2, size.height / 2);
    label->setScale(std::min(1.0f, size.width * widest / std::max(label->getContentSize().width, 1.0f)));
    coin->addChild(label, 1, worthTag);
    return coin;
}

Sprite* Scene::getIcon(int reel, int row) {
    auto* icon = Base::getIcon(reel, row);
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    // A coin without a reward stays unlabelled.
    const bool isCoin = symbol && coinName.isEqual(symbol->getName()) && symbol->getRewardValue() > 0;
    return isCoin ? labelCoin(icon, symbol->getRewardValue()) : icon;
}

// These cells aren't filled from a round's result, so a coin gets a worth drawn from the list.
void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int reel, int) {
    constexpr int worths[] = {2, 3, 5, 10};
    const auto* name = getRandomIconName(reel);
    auto* icon = getIcon(name);
    addIcon(cell, coinName.isEqual(name) ? labelCoin(icon, worths[engine::lrand48() % std::size(worths)]) : icon);
}

engine::Dictionary* Scene::getPayRuleToIconNameDictionary() const {
    auto* names = Base::getPayRuleToIconNameDictionary();
    if (const auto* more = getAdditionalPaytablePayRules())
        for (const auto& entry : *more)
            names->setObject(entry.value, entry.key);
    return names;
}

// ---- The win

/// All that isn't a part of the lines is in the dark.
void Scene::shadeAllIcons(bool shade) {
    // Colours the sprites directly below the node. White takes the shade away again, so one helper
    // serves both directions.
    const auto tint = [=](const Node* node, engine::Color3 dark) {
        for (auto* sprite : node ? node->getChildren()->all<Sprite>() : std::vector<Sprite*>())
            sprite->setColor(shade ? dark : engine::colors::white);
    };
    if (!shouldShadeIconsOnWin())
        return;
    tint(getReelsNode(), {175, 175, 175});
    // The tint doesn't reach this layer, whose animations would stay bright over dark icons.
    if (shade)
        getLotteryAppearedAnimationLayer()->removeAllChildren();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            tint(getContainerNode(reel, row), {71, 71, 71});
}

// The shade comes first, so that whatever the base class then draws for the win isn't darkened
// with the rest.
void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    shadeAllIcons(true);
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    shadeAllIcons(true);
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    // An empty list rather than null makes the game stay in place.
    return shouldGameSlideWithTournamentBar() ? Base::getLayersToMoveDuringTournamentBarShifting()
                                              : engine::Array::create();
}

Sprite* Scene::getLine(const WinningLine* line) {
    return drawLine(line, {.inset = getCellSize().height / 2});
}

/// The win of coins has been shown already.
void Scene::animateWinUpdate() {
    // In these rounds the base class updates the win at once; in others the update is put off.
    if (respins.isSeries() || getGameplayEngine()->isFreeRoundOfAnyKind() ||
        shouldNextRoundBeAnyKindOfFreeOrAutoplayRound())
        Base::animateWinUpdate();
    else
        animateWinUpdateLater();
}
