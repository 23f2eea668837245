#include "Classes/Games/Shared/RespinsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/RespinParameters.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RespinsSceneLayer;

static constexpr const char* wildCard = "WildCard";
bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// ---- The series

RespinParameters* Scene::getRespinParameters() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin && spin->getData() ? spin->getData()->getRespinParams() : nullptr;
}

String* Scene::getTriggerPayRule() const {
    const auto* respins = getRespinParameters();
    auto* payRule = respins ? getPayRuleByIconName(respins->getTriggerIcon()) : nullptr;
    return StringUtils::isStringEmpty(payRule) ? nullptr : payRule;
}

String* Scene::getStatsName() const {
    const auto* respins = getRespinParameters();
    return respins ? respins->getStatsName() : nullptr;
}

bool Scene::addsUpWinsOfMatrixStates() const {
    const auto* respins = getRespinParameters();
    const String fourInARow("4InARow");
    return !respins ||
           !(getScatterIconName()->isEqual(respins->getTriggerIcon()) || fourInARow.isEqual(getStatsName()));
}

/// So many cells show what has started the series, each worth a respin.
int Scene::getRespinsLeft() const {
    const auto* respins = getRespinParameters();
    return getCoordinates(respins ? respins->getTriggerIcon() : nullptr)->count() - getCurrentMatrixStateIndex();
}

Scene::RoundActions Scene::getRoundActions() {
    const auto timed = [this](const char* name, void (Scene::*act)()) {
        return [this, name, act] {
            (this->*act)();
            const String action(name);
            return roundActionDuration(&action);
        };
    };
    RoundActions actions{{"FreezeReels", timed("FreezeReels", &Scene::freezeReels)},
                         {"UnfreezeReels", timed("UnfreezeReels", &Scene::unfreezeReels)},
                         {"MessageRespinsStarts", [this] { return announceRespins(); }},
                         {"MessageRespinsLeft", [this] { return tellRespinsLeft(); }},
                         {"StartRespinMusic", [this] { return startRespinMusic(); }}};
    if (isSeries())
        actions["StopRespinMusic"] = [this] { return stopRespinMusic(); };
    return actions;
}

String* Scene::getWildCardName() const {
    const auto* zone = getGameplay()->getGameZone();
    auto* name = zone && zone->getZoneData() ? zone->getZoneData()->getWildObject() : nullptr;
    return name ? name : String::createWithFormat("%s%s", getGamePrefix(), wildCard);
}

Dictionary* Scene::getPayRuleToIconNameDictionary() const {
    auto* names = Base::getPayRuleToIconNameDictionary();
    if (!names->objectForKey(wildCard))
        names->setObject(getWildCardName(), wildCard);
    return names;
}

Dictionary* Scene::getIconNameToPayRuleDictionary() const {
    auto* payRules = Base::getIconNameToPayRuleDictionary();
    const auto* name = getWildCardName();
    if (!payRules->objectForKey(name->getText()))
        payRules->setObject(String::create(wildCard), name->getText());
    return payRules;
}

// ---- Reels that stand still

bool Scene::isFrozen(int reel) const {
    const auto place = static_cast<std::size_t>(reel);
    return place < frozenReels.size() && frozenReels[place];
}

void Scene::freezeReels() {
    const auto* respins = getRespinParameters();
    if (!respins)
        return;
    if (respins->getWinningSequence() >= 1) {
        for (int reel = 0; reel < std::min(respins->getWinningSequence(), getReelsCount()); ++reel)
            freezeReel(reel);
    } else if (respins->getWinningIcons()) {
        for (const auto* payRule : respins->getWinningIcons()->all<String>())
            for (const auto& [reel, row] : *getCoordinates(getIconNameByPayRule(payRule)))
                freezeReel(reel);
    } else {
        for (const auto& [reel, row] : *getCoordinates(respins->getTriggerIcon()))
            freezeReel(reel);
    }
    getSlotMachineLayer()->reloadReels(true);
}

void Scene::freezeReel(int reel) {
    frozenReels.resize(static_cast<std::size_t>(getReelsCount()));
    if (isFrozen(reel))
        return;
    engine::log("***** |*> Freezing reel %d", reel);
    frozenReels[static_cast<std::size_t>(reel)] = true;
    for (int row = 0; row < getVisibleRowsCount(); ++row) {
        getStickyIcon(reel + row * getReelsCount(), 0, &Scene::getIcon, false);
        setContainerNodeVisible(reel, row, false);
    }
}

void Scene::unfreezeReels() {
    hideRespinTitle();
    engine::log("***** |*> Unfreezeing reels");
    if (std::find(frozenReels.begin(), frozenReels.end(), true) == frozenReels.end())
        return;
    frozenReels.clear();
    getSlotMachineLayer()->reloadReels(true);
    setAllContainerNodesVisible(true);
    getStickyIconsLayer()->removeAllChildren();
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    return reel != 0 && isFrozen(reel) ? 0 : Base::slotMachineGetReelStoppingGap(machine, reel);
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return isFrozen(reel) ? nullptr : Base::getSoundReelWillBounce(reel);
}

// ---- Messages

template <class Name>
String* Scene::getAudioFileNameFor(const char* keyFormat, Name name) const {
    return getAudioFileName(engine::formatText(keyFormat, name).c_str());
}

static void write(engine::Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

float Scene::announceRespins() {
    const String action("MessageRespinsStarts");
    getLineDrawer()->stopWinningLineAnimation();
    const auto* name = getCurrentMatrixStateIndex() == 0 ? getRespinName() : nullptr;
    if (StringUtils::isStringEmpty(name))
        return 0;
    showMessageRespin(name);
    setMistVisible(true);
    return roundActionDuration(&action);
}

float Scene::tellRespinsLeft() {
    const String action("MessageRespinsLeft");
    getLineDrawer()->stopWinningLineAnimation();
    setMistVisible(true);
    const auto* respins = getRespinParameters();
    const int left = getRespinsLeft();
    const bool isTold = respins && respins->getAddRounds() && isSeries() && respins->getTriggerIcon() &&
                        !(left == 1 && getCurrentMatrixStateIndex() == 0) && left <= getPermissibleRespinsCount();
    if (!isTold)
        return 0;
    showMessageRespinsLeft(left);
    return roundActionDuration(&action);
}

void Scene::showMessageRespin(const String* name) {
    showRespinTitle();
    const std::string key = engine::formatText("%s_message_%sRespin", getZoneName(), name->getCString());
    if (const auto* text = IocContainer::sharedInstance()->getLocalizer()->getString(key.c_str()))
        write(getMessageRespinLabel(), text->getText());
    CCBUtils::runTimeline(getMessageRespinCCB(), "Wild Respin Message");
    getBackgroundMusicChannel()->stop();
    playSound(getAudioFileNameFor("sound for %s respin message", name->getCString()));
}

void Scene::showMessageRespinsLeft(int count) {
    const bool isSingle = count == 1 || count == -1;
    const std::string key =
        std::string(getZoneName()) + (isSingle ? "_message_SingleRespinLeft" : "_message_MultipleRespinsLeft");
    write(getMessageRespinsLeftLabel(), IocContainer::sharedInstance()->getLocalizer()->format(key.c_str(), count));
    CCBUtils::runTimeline(getMessageRespinsLeftCCB(), "Respins Left Message");
    getBackgroundMusicChannel()->stop();
    playSound(getAudioFileNameFor("sound for %d respins left message", count));
}

void Scene::handleScatterInScatter() {
    const char* key =
        getConfiguration()->getCString("", "Game", "Popup", "ScatterInScatter", "FreeRoundsCountLabelLocalizationKey");
    const std::string text =
        IocContainer::sharedInstance()->getLocalizer()->format(key, getScatterRoundsInScatterPopupRoundsCount());
    if (!text.empty())
        write(getMessageRespinLabel(), text);
    CCBUtils::runTimeline(getMessageRespinCCB(), "Wild Respin Message");
    playSound(getSound_ScatterInScatter());
    didHandleScatterInScatter();
}

// ---- The title

Node* Scene::getRespinTitle() const {
    const auto* titles = getRespinTriggerToTitleTagPathDictionary();
    const auto* name = getRespinTitleName();
    const auto* place = titles && name ? titles->get<String>(name->getText()) : nullptr;
    const auto* path = StringUtils::isStringEmpty(place) ? nullptr : StringUtils::stringToTagPath(place);
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getForegroundLayer(), path) : nullptr;
}

void Scene::showRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || title->isVisible())
        return;
    infoLayerWasVisible = isInfoLayerVisible();
    setInfoLayerVisible(false);
    title->setVisible(true);
    if (getGameCaptionNode())
        getGameCaptionNode()->setVisible(false);
}

void Scene::hideRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || !title->isVisible())
        return;
    title->setVisible(false);
    const auto* zone = getGameplayEngine()->getPlayerZone();
    setInfoLayerVisible(infoLayerWasVisible && zone && zone->getAllCredits() > 0);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    const Node* title = getRespinTitle();
    if (IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->isTablet() && getGameCaptionNode())
        getGameCaptionNode()->setVisible(!visible && !(title && title->isVisible()));
}

// ---- Music

float Scene::startRespinMusic() {
    const String event("RF_RespinStarted");
    if (backgroundMusicUsesStates())
        bgMusic_SendEvent(&event);
    else
        playRespinBackgroundMusic();
    return 0;
}

float Scene::stopRespinMusic() {
    const String event("RF_RespinFinished");
    if (backgroundMusicUsesStates())
        bgMusic_SendEvent(&event);
    else
        getBackgroundMusicChannel()->stop();
    return 0;
}

void Scene::playRespinBackgroundMusic() {
    if (getStatsName())
        getBackgroundMusicChannel()->play(
            getAudioFileNameFor("music for %s respin round", getStatsName()->getCString()));
}

bool Scene::enableStoppingBackgroundMusic() const {
    const String respin("Respin");
    const int board = getCurrentMatrixStateIndex();
    const bool isLast = board >= 1 && getMatrixStates() && board + 1 == static_cast<int>(getMatrixStates()->count());
    return (Base::enableStoppingBackgroundMusic() || isLast) && !respin.isEqual(getCurrentAction());
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    if (!getBackgroundMusicChannel()->isPlaying())
        getBackgroundMusicChannel()->play(getBackgroundMusic());
}

// ---- Reels that go crazy

Array* Scene::getGoingCrazyActivatingPayRules() const {
    auto* payRules = Base::getGoingCrazyActivatingPayRules();
    auto* trigger = getTriggerPayRule();
    if (!trigger || getCurrentMatrixStateIndex() == 0 || (payRules && payRules->containsObject(trigger)))
        return payRules;
    auto* all = Array::create({trigger});
    all->addObjectsFromArray(payRules);
    return all;
}

bool Scene::shouldIgnoreGoingCrazyActivatingPayRule(const String* payRule, int reel) const {
    const String wild(wildCard);
    return isFrozen(reel) || (wild.isEqual(payRule) && (reel == 0 || reel == 4));
}

int Scene::getCountOfSymbolsRequiredToGoCrazy(const String* payRule) const {
    if (!payRule)
        return getReelsCount();
    return getCurrentMatrixStateIndex() != 0 && payRule->isEqual(getTriggerPayRule())
               ? 0
               : Base::getCountOfSymbolsRequiredToGoCrazy(payRule);
}

int Scene::getCountOfSymbolsPresentBeforeReelStop(const String* name, int reel) const {
    int count = 0;
    if (!StringUtils::isStringEmpty(name))
        for (const auto& [symbolsReel, row] : *getCoordinates(name))
            count += symbolsReel < reel || isFrozen(symbolsReel);
    return count;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    if (reel == 0 || !isGoingCrazyModeEnabled())
        return Base::getReelStoppingGapInNonStoppingMode(machine, reel);
    if (isFrozen(reel))
        return 0;
    return willReelGoCrazy(reel) ? getGoingCrazyReelStoppingGap()
                                 : SlotMachineBasedGameSceneLayer::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    if (reel + 1 == getReelsCount() || !willReelGoCrazy(reel + 1))
        stopGoingCrazyAnimation();
}

// ---- The win

engine::Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs*) {
    constexpr unsigned forever = -2;
    return makeAnimationWithString(getIconBackgroundAnimationData(), getIconSize(), getAnimatedIconSize(), forever);
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int middle = 2;
    const auto* cells = line ? getCoordinates(line) : nullptr;
    if (!cells || cells->count() <= middle)
        return nullptr;
    return createWinValueNode(line, getIconPosition(middle, cells->at(middle).second),
                              {.fontName = "Myriad Pro.ttf",
                               .fontSize = 35,
                               .fillColor = {255, 255, 255},
                               .stroke = {.enabled = true, .outer = false, .color = {241, 85, 0}, .size = 1}});
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs*) {
    if (iteration == 0)
        playLineSound(line);
}
