#include "Classes/Games/VerozAdiduzu/VerozAdiduzuSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = RespinSeriesSceneLayer;
using Scene = VerozAdiduzuSceneLayer;

static const String coinName("TotalBetMultiplier"), scatterName("Scatter"), wildName("WildCard");

struct Scene::Witch {
    Node* (Scene::*node)() const;
    engine::Color3 glass;  // of her mirrors
    const char* sound;
    const char* glow;  // behind the reels
    bool (*hasChanged)(const GameLotteryData& symbol);
};

const Scene::Witch Scene::goodWitch{
    &Scene::getWhiteWitch, {68, 205, 0}, "good witch win sound", "good", [](const GameLotteryData& symbol) {
        return symbol.getTurnToWild();
    }};
const Scene::Witch Scene::badWitch{
    &Scene::getBlackWitch, {149, 118, 255}, "bad witch win sound", "bad", [](const GameLotteryData& symbol) {
        return String("AdjacentLeftReel").isEqual(symbol.getDuplicated());
    }};

Scene::RoundActions Scene::getRoundActions() {
    auto actions = Base::getRoundActions();
    actions["RevealIcons"] = [this] { return revealQuestionMarks(); };
    actions["WitchesBattle"] = [this] { return letWitchesFight(); };
    actions["MagicMirror"] = [this] { return celebrate(); };
    actions["LockStickyIcons"] = [this] { return holdCoins(); };
    actions["CollectCoins"] = [this] { return collectCoins(); };
    actions["RespinSummary"] = timed("RespinSummary", [this] { showRespinSummary(); });
    return actions;
}

void Scene::willStartNewRound() {
    std::exchange(idleSound, {}).stop();
    mirrors.clear();
    getStickyIconsLayer()->removeAllChildren();
    Base::willStartNewRound();
}

// ---- Symbols in disguise

String* Scene::getDisguise(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!symbol || isSeries())
        return nullptr;
    if (getGameplayEngine()->isScatterRound()) {
        const bool isBehindMirror =
            reel > 0 && symbol->getData() &&
            (goodWitch.hasChanged(*symbol->getData()) || badWitch.hasChanged(*symbol->getData()));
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

float Scene::revealQuestionMarks() {
    constexpr int framesCount = 40, framesPerSecond = 30;
    const auto* cells = getDisguisedCells();
    if (getGameplayEngine()->isScatterRound() || cells->empty())
        return 0;
    for (const auto& [reel, row] : *cells) {
        const bool isWild = wildName.isEqual(getLotteryFromTheLastLotteriesReceived(reel, row)->getName());
        auto* film = getResourceProvider()->createFrameAnimationSprite(
            isWild ? getWildRevealFramePathFormat() : getScatterRevealFramePathFormat(), 1, framesCount,
            framesPerSecond, 1);
        film->setSizeScaled(getAnimatedIconSize());
        film->setPosition(getIconPosition(reel, row));
        getLotteryAppearedAnimationLayer()->addChild(film);
        setContainerNodeVisible(reel, row, false);
        film->runAction(engine::Sequence::create(
            {engine::DelayTime::create(getFinishingRoundActionDelay()),
             engine::CallClosure::create([this, reel, row] { setContainerNodeVisible(reel, row, true); }),
             engine::RemoveSelf::create()}));
    }
    revealSymbolsLater(cells, getFinishingRoundActionDelay());
    playSound(getMysteryIconAppearedSoundName());
    return getFinishingRoundActionDelay();
}

// ---- Witches, mirrors and the lightning between them

void Scene::showBackground(BackgroundType type) {
    Base::showBackground(type);
    for (Node* witch : {getWhiteWitch(), getBlackWitch()})
        CCBUtils::runTimeline(witch, type == BackgroundType::ScatterRound ? "in" : "out");
}

Pairs* Scene::getCellsOf(const Witch& witch) const {
    return getGrid().select(
        [&](const GameLottery* symbol) { return symbol->getData() && witch.hasChanged(*symbol->getData()); });
}

/// Who is in a hurry sees no mirrors.
void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    const auto* cells = getDisguisedCells()->selectAllWhereFirstIs(reel);
    if (cells->empty())
        return;
    if (!getGameplayEngine()->isScatterRound()) {
        for (const auto& [place, row] : *cells)
            showLandedSymbol(nullptr, place, row);
        playSound(getMysteryIconHighlightSoundName(), spinSounds);
    } else if (!isStopClicked()) {
        showMirror(reel);
    }
}

void Scene::showMirror(int reel) {
    const Witch& witch = getCellsOf(goodWitch)->selectAllWhereFirstIs(reel)->hasElements() ? goodWitch : badWitch;
    Node* mirror = getChild(getMagicMirrors(), reel);
    if (auto* glass = engine::cast<Sprite>(NodeUtils::getChildByTagPath(mirror, getMirrorGlass())))
        glass->setColor(witch.glass);
    CCBUtils::runTimeline(mirror, "default");
    playSound(getAudioFileName("mirror conceal sound"));
    if (const auto* idle = mirrors.empty() ? getAudioFileName("idle mirror sound") : nullptr)
        idleSound = locator()->getAudioEngine()->playSoundEffectGroup(idle->getCString(), 1, 1, true);
    mirrors.push_back(reel);
}

float Scene::letWitchesFight() {
    constexpr float breaking = 0.3f;
    if (!getGameplayEngine()->isScatterRound())
        return 0;
    if (mirrors.empty()) {
        breakMirrors();
        return 0;
    }
    const bool isShort = mirrors.size() == 1;
    const bool isDecided = static_cast<float>(engine::lrand48() % 100) <= getLightningBattleRandomChance();
    const std::string timeline = isShort                                ? engine::formatText("reel %d", mirrors[0])
                                 : !isDecided                           ? "equal"
                                 : getCellsOf(goodWitch)->hasElements() ? "good"
                                                                        : "bad";
    const float seconds = CCBUtils::runTimeline(getBattleLightnings(), timeline.c_str());
    if (!isShort)
        playSound(getAudioFileName("multiple mirrors lightning hit"));
    playSound(getAudioFileName(isShort ? "single mirror explosion" : "multiple mirrors explosion"),
              isShort ? getWitchesShortBattleExplosionDelay() : getWitchesLongBattleExplosionDelay());
    scheduleOnce(&Scene::breakMirrors, std::max(seconds - getMirrorBreakingAnimationPushTime(), 0.0f));
    return seconds + breaking;
}

void Scene::breakMirrors(float) {
    std::exchange(idleSound, {}).stop();
    for (const int reel : mirrors)
        CCBUtils::runTimeline(getChild(getMagicMirrors(), reel), "break");
    if (!mirrors.empty())
        playSound(getAudioFileName(mirrors.size() == 1 ? "single mirror break sound" : "multi mirrors break sound"));
    changeSymbols(getCellsToTurnWild(), String::create(wildName.getText()));
    revealSymbols(getDisguisedCells());
}

float Scene::celebrate() {
    for (const auto* winner : {&badWitch, &goodWitch}) {
        if (getCellsOf(*winner)->empty())
            continue;
        const auto& loser = winner == &badWitch ? goodWitch : badWitch;
        playSound(getAudioFileName(winner->sound));
        if (mirrors.size() > 1) {
            CCBUtils::runTimeline((this->*loser.node)(), "beaten");
            CCBUtils::runTimeline(getBackgroundNode(), winner->glow);
        }
        return CCBUtils::runTimeline((this->*winner->node)(), "win");
    }
    return 0;
}

// ---- Coins stay while the others spin again

static constexpr int worthTag = 1, coinTag = 1;

String* Scene::getRespinName() const {
    const auto* respins = getRespinParameters();
    return respins ? respins->getTriggerIcon() : nullptr;
}

/// As StickyIconsSceneLayer counts them.
static int numberOf(const Scene* scene, int reel, int row) {
    return (scene->getVisibleRowsCount() - 1 - row) * scene->getReelsCount() + reel;
}

float Scene::holdCoins() {
    constexpr int respins = 3;
    bool hasNewOnes = false;
    for (const auto& [reel, row] : *getStickyCells()) {
        if (getStickyIcon(numberOf(this, reel, row), 0))
            continue;
        auto* cell = getResourceProvider()->createSprite("verozadiduzu/held.png");
        auto* coin = getIcon(reel, row);
        coin->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
        cell->addChild(coin, 1, coinTag);
        cell->setSizeScaled(getCellSize());
        setStickyIconWithoutCheck(numberOf(this, reel, row), 0, cell);
        hasNewOnes = true;
    }
    respinsLeft = hasNewOnes ? respins : respinsLeft - 1;
    if (getRespinCounterNode())
        getRespinCounterNode()->setVisible(true);
    if (getRespinWinCounterLabel() && getCurrentMatrixStateIndex() == 0)
        getRespinWinCounterLabel()->setString("0");
    return 0;
}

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
        lightning->setPosition(getSlotMachinePosition() + getIconPosition(reel, row) -
                               engine::Point{size.width / 2, getCellSize().height / 2});
        CCBUtils::runTimeline(lightning, "strike");
    }
    const Node* cell = getStickyIcon(numberOf(this, reel, row), 0);
    const Node* coin = cell ? cell->getChildByTag(coinTag) : nullptr;
    if (Node* worth = coin ? coin->getChildByTag(worthTag) : nullptr)
        worth->runAction(engine::ScaleTo::create(vanishing, 0));
    if (getRespinWinCounterLabel())
        getRespinWinCounterLabel()->setString(
            StringUtils::formatThousandSeparatedStringForWinningLines(sum, 0, ",", nullptr, false)->getText());
    playSound(getLightningSound());
    playSound(getRespinSumUpdateSound());
}

void Scene::showRespinSummary() {
    if (getRespinWinAmountLabel() && getRespinWinCounterLabel())
        getRespinWinAmountLabel()->setString(getRespinWinCounterLabel()->getString());
    if (getRespinCounterNode())
        getRespinCounterNode()->setVisible(false);
    getStickyIconsLayer()->removeAllChildren();
    CCBUtils::runTimeline(getRespinCCB(), "summary");
    playSound(getConfiguration()->getString(nullptr, "Game", "Popup", "FreeSpinsSummary", "SoundEffectName"));
}

CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind kind) {
    return isSeries() ? nullptr : Base::createWinPopup(kind);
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
    if (isRespin())
        return isCoin ? name : String::create("Fake1");
    return isCoin && getGameplayEngine()->isScatterRound() ? getRandomIconName(reel) : name;
}

Sprite* Scene::labelCoin(Sprite* coin, double totalBets) const {
    constexpr float widest = 0.72f;
    static const engine::FontDefinition font{.fontName = "Benegraphic.ttf",
                                             .fontSize = 44,
                                             .fillColor = {255, 255, 255},
                                             .stroke = {.enabled = true, .color = {42, 10, 84}, .size = 3}};
    const auto* worth =
        StringUtils::formatThousandSeparatedString(totalBets * getGameplayEngine()->getTotalBet(), 4, ",", "", true);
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
    const bool isCoin = symbol && coinName.isEqual(symbol->getName()) && symbol->getRewardValue() > 0;
    return isCoin ? labelCoin(icon, symbol->getRewardValue()) : icon;
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int reel, int) {
    constexpr int worths[] = {2, 3, 5, 10};
    const auto* name = getRandomIconName(reel);
    auto* icon = getIcon(name);
    addIcon(cell, coinName.isEqual(name) ? labelCoin(icon, worths[engine::lrand48() % std::size(worths)]) : icon);
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    return drawLine(line, {.inset = getCellSize().height / 2});
}

/// The win of coins has been shown already.
void Scene::animateWinUpdate() {
    if (isSeries() || getGameplayEngine()->isFreeRoundOfAnyKind() || shouldNextRoundBeAnyKindOfFreeOrAutoplayRound())
        Base::animateWinUpdate();
    else
        animateWinUpdateLater();
}
