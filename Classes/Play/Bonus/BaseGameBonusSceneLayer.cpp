/*
 * Carries what bonus games share: the page GUI, sending picks to the server, the sum of the win
 * and the return to the main game. The controller supplies configuration, gameplay and the steps
 * with their options at init. While the game runs, each successful response leaves its player and
 * balance request here, and they stay until the end. exitGame then writes the win into the round,
 * tells the delegate, updates the active player and lets the controller go on. The rest are
 * helpers for derived games: searching options and steps, texts, sounds and frame animations.
 */
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;
using Scene = BaseGameBonusSceneLayer;

Scene::BaseGameBonusSceneLayer() = default;
Scene::~BaseGameBonusSceneLayer() = default;

// The base init runs only once controller and configuration are known to exist; later methods use
// the configuration without a check.
bool Scene::init(GameController* newController) {
    if (!newController || !newController->getBonusConfiguration() || !init())
        return false;
    setController(newController);
    setConfiguration(newController->getBonusConfiguration());
    setGameplay(newController->getGameplay());
    // Without an active callback there is no selection bonus, and getStep then returns null.
    const auto* engine = newController->getGameplayEngine();
    if (const auto* spin = engine ? engine->getActiveCallback() : nullptr)
        setSelectionBonus(spin->getSelectionBonus());
    if (const auto* round = getGameplay() ? getGameplay()->getCurrentRound() : nullptr) {
        // -1 where the server has said nothing.
        setBonusMultiplier(std::max(0, round->getBonusMultiplier()));
        // A multiplier of 0 stands for none: the win and its description pass over it.
        setScatterMultiplier(std::max(0, round->getScatterMultiplier()));
    }
    return true;
}

GameController* Scene::getController() const {
    return controller;
}

void Scene::setController(GameController* newController) {
    controller = newController;
}

// ---- The GUI

Array* Scene::getAtlasDescriptorTags() const {
    // The game's own tags are added to those of the base class, which stay in front.
    auto* tags = TopInformationBarSceneLayer::getAtlasDescriptorTags();
    if (const auto* own = getConfiguration()->getJoinedArray(nullptr, "Bonus", "AtlasDescriptorTags"))
        tags->addObjectsFromArray(own);
    return tags;
}

void Scene::createGUI() {
    constexpr int abovePages = 1000;
    TopInformationBarSceneLayer::createGUI();
    setInterfaceProvider(createInterfaceProvider());

    // The layer is laid out in a fixed design size and scaled by height alone, then centred
    // sideways. On a phone window of 2436 by 1280 the scale is 1280 / 640 = 2, the layer is 2272
    // wide and x is (2436 - 2272) / 2 = 82.
    const engine::Size design =
        locator()->getDeviceTypeRulePolicy()->isTablet() ? engine::Size{1024, 768} : engine::Size{1136, 640};
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    const float scale = window.height / design.height;
    auto* layer = engine::Layer::create();
    layer->setContentSize(design);
    // With the anchor in the corner, the position computed below is that of the layer's lower left
    // corner.
    layer->setAnchorPoint(0, 0);
    layer->setScale(scale);
    layer->setPosition((window.width - scale * design.width) / 2, 0);
    addChild(layer, abovePages);
}

void Scene::deleteGUI() {
    TopInformationBarSceneLayer::deleteGUI();
    // Let go after the base class has taken down its GUI; createGUI makes a new one.
    setInterfaceProvider(nullptr);
}

void Scene::onEnter() {
    // Silences what still sounds from before. It comes ahead of the base class, so that effects
    // started on entering aren't cut off.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    TopInformationBarSceneLayer::onEnter();
}

void Scene::onExit() {
    getBackgroundMusicChannel()->stop();
    TopInformationBarSceneLayer::onExit();
}

// Null if no file is configured; pages then stay without a layout. An empty type is passed on as
// null, like a missing one.
AbstractInterfaceProvider* Scene::createInterfaceProvider() {
    auto* file = getConfiguration()->getString(nullptr, "Bonus", "InterfaceFileName");
    const auto* type = getConfiguration()->getString(nullptr, "Bonus", "InterfaceType");
    return file ? InterfaceProviderFactory::create(file, StringUtils::isStringEmpty(type) ? nullptr : type) : nullptr;
}

// The last argument is ignored, and the provider gets 1 in its place.
void Scene::layoutPage(int page, Node* target, float) {
    if (auto* provider = getInterfaceProvider())
        provider->layoutPage(page, target, 1);
}

// The page is laid out before it joins the scene. Without a provider the caller still gets a
// layer, an empty one.
BaseLayer* Scene::addPage(int page, int zOrder) {
    auto* layer = BaseLayer::create();
    layoutPage(page, layer);
    addChild(layer, zOrder);
    return layer;
}

void Scene::showPage(Node* page) {
    if (page)
        page->setVisible(true);
}

void Scene::hidePage(Node* page) {
    if (page)
        page->setVisible(false);
}

void Scene::setText(Node* label, const String* text) {
    // A cast across the class tree, so any node that can show text will do. Other nodes, a null
    // label and a null text change nothing.
    auto* shown = dynamic_cast<engine::LabelProtocol*>(label);
    if (shown && text)
        shown->setString(text->getCString());
}

// Looks up in two steps: the configuration maps the key to a localization name, and the localizer
// maps that name to the text. If either fails, the log says which, and the caller's replacement is
// returned.
String* Scene::findText(const char* key, const char* missing) const {
    const auto* name = getConfiguration()->getString(nullptr, "Bonus", "LocalizationKeys", key);
    auto* text = locator()->getLocalizer()->getString(name);
    if (!name)
        engine::log("&&&>>> Extracting '%s' Failed!", key);
    else if (!text)
        engine::log("&&&>>> Localization for '%s' not found!", name->getCString());
    return text ? text : String::create(missing);
}

float Scene::calculateFaceRotationAngle(engine::Point from, engine::Point to) {
    constexpr float pi = 22.0f / 7;  // the games' animations are made for it
    const engine::Point way = from - to;
    // Without a sideways part the slope below would divide by zero; level ways get the same fixed
    // angle.
    if (way.x == 0 || way.y == 0)
        return 180;
    // The arc tangent covers just half a turn, so the sign of x picks the other half. With `from`
    // up and to the right of `to` by (100, 100), the slope is about 45 and the result about 225.
    // With (-100, 100) the slope is about -45 and the result about 135.
    const float slope = std::atan(way.y / way.x) * 180 / pi;
    if (way.x > 0)
        return 270 - slope;
    // The 450 is 90 plus a full turn: (-100, -100) gives about 405, the same direction as 45.
    return (way.y > 0 ? 90 : 450) - slope;
}

float Scene::calculateFaceRotationAngle(const Node* from, const Node* to) {
    // The positions are relative to each node's parent, so both nodes should share one.
    return from && to ? calculateFaceRotationAngle(from->getPosition(), to->getPosition()) : 180;
}

// Lets the layer grow out of its middle from a tenth of its size, while it fades in.
void Scene::showLayerScaleAppearAnimation(Node* layer, float delay) {
    constexpr float seconds = 0.5f, startScale = 0.1f;
    if (!layer)
        return;
    // The present scale and place are taken as the final ones, so the layer must already stand as
    // it shall end.
    const float scale = layer->getScale();
    const engine::Point place = layer->getPosition(), anchor = layer->getAnchorPoint();
    const engine::Size size = layer->getSizeScaled();
    const engine::Point middle{size.width * (0.5f - anchor.x), size.height * (0.5f - anchor.y)};
    // Hides the layer during the delay, before the fade begins.
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(layer))
        colored->setOpacity(0);
    // Scaling works around the anchor, so the place is shifted to hold the middle still. For a
    // layer of 400 by 200 anchored in its corner, the middle is (200, 100) and the shift (180,
    // 90); at a tenth of the size the middle is then at 180 + 20 = 200 across. Move and scale take
    // equal time, which keeps it there.
    layer->setPosition(place + middle * (1 - startScale));
    layer->runDelayedAction(engine::MoveTo::create(seconds, place), delay);
    layer->setScale(startScale * scale);
    layer->runDelayedAction(engine::ScaleTo::create(seconds, scale), delay);
    layer->runDelayedAction(engine::FadeIn::create(seconds), delay);
}

// ---- Picks

static bool isSpinsQueueEnabled(const Gameplay* gameplay) {
    // A missing link in this chain counts as a queue that is off.
    const auto* data = gameplay ? gameplay->getGameplayData() : nullptr;
    return data && data->getSpinsQueue() && data->getSpinsQueue()->getIsEnabled();
}

// False means that nothing was sent, so no response will come and the caller must go on by itself.
// Otherwise the answer arrives in onSettleBonusResponseReceived.
bool Scene::settleBonus(long lotteryId, int stepIndex) {
    const auto* zone = getGameplay() ? getGameplay()->getGameZone() : nullptr;
    if (DEBUG_BONUS_GAMES || !zone)
        return false;
    locator()->getGameEngine()->settleBonus(zone->getZoneId(), lotteryId, stepIndex, isSpinsQueueEnabled(getGameplay()),
                                            DELEGATE(this, onSettleBonusResponseReceived));
    return true;
}

void Scene::handleSettleBonusResponse(SettleBonusResult* result) {
    if (DEBUG_BONUS_GAMES || !result)
        return;
    // An empty result isn't treated as a failure, but savePlayer takes nothing from it unless it
    // is also a success.
    if (result->isSuccess() || result->isEmpty())
        savePlayer(result);
    else if (auto* listener = getDelegate())
        listener->onErrorOccured(BonusGameResultCode::SettleFailed);
}

// Keeps the player for updateAndProcessActivePlayer and the balance request for the round. A later
// success replaces both, so the last response counts.
void Scene::savePlayer(SettleBonusResult* result) {
    if (!result->isSuccess() || !result->getPlayer())
        return;
    setPlayer(result->getPlayer());
    settlingRequest = result->getPlayer()->getBalanceRequest();
}

void Scene::updateAndProcessActivePlayer() {
    auto* players = locator()->getActivePlayerService();
    if (!getPlayer() || !players->getActivePlayer())
        return;
    // Works on a copy, so the player held by the response stays as it came. The active player's
    // balance is carried over into it.
    auto* player = getPlayer()->copy();
    player->takeBalanceOf(*players->getActivePlayer());
    // Cuts off the fraction: 120.75 becomes 120.
    player->setCredits(std::trunc(player->getCredits()));
    players->updateActivePlayer(player, false);
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    // A second call finds no player and does nothing, so the messages are processed once for each
    // saved player.
    setPlayer(nullptr);
}

// With the spins queue on, play without a connection is allowed, so that case doesn't count as
// offline here.
bool Scene::isOfflineAndNotSemiOfflineMode() const {
    return locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline &&
           !isSpinsQueueEnabled(getGameplay());
}

// Also shows the popup, so call it when the player really picks, not as a mere query. On true the
// caller must drop the pick.
bool Scene::refusesPicks() {
    const bool refuses = isOfflineAndNotSemiOfflineMode();
    if (refuses)
        locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return refuses;
}

void Scene::logSelectedLottery(const GameLottery* option) {
    const auto* name = option ? option->getName() : nullptr;
    engine::log("selected lottery: %s", name ? name->getCString() : "none");
}

// ---- The win

double Scene::getBetValue() const {
    const auto* bet = getGameplay() ? getGameplay()->getBet() : nullptr;
    // Without a bet the value is 0, and so is each win computed from it.
    return bet ? bet->getValue() : 0;
}

// A value of 5 at a bet of 100 with scatter multiplier 3 and bonus multiplier 2 gives 5 * 100 * 3
// * 2 = 3000. A multiplier of 0 is left out, as it would wipe out the win.
double Scene::calculateMultipliedWinValue(double value) const {
    double win = value * getBetValue();
    for (const int multiplier : {getScatterMultiplier(), getBonusMultiplier()})
        if (multiplier != 0)
            win *= multiplier;
    return win;
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({.both = "VareVidov_Bonus_CalcDesc_ScatterBonusMult",
                                .scatter = "VareVidov_Bonus_CalcDesc_ScatterMult",
                                .bonus = "VareVidov_Bonus_CalcDesc_BonusMult",
                                .none = "Bonus_Summary_CalcDescRegular"});
}

// Chooses by whether each multiplier is set at all, so a multiplier of 1 counts as present.
String* Scene::describeMultipliers(const MultiplierTexts& keys) const {
    const bool hasBonus = getBonusMultiplier() != 0;
    return locator()->getLocalizer()->getString(getScatterMultiplier() != 0 ? (hasBonus ? keys.both : keys.scatter)
                                                                            : (hasBonus ? keys.bonus : keys.none));
}

String* Scene::describeMultipliers(const char* game, const MultiplierTexts& endings) const {
    // The joined strings must live in locals, since the struct below holds bare pointers into
    // them.
    const std::string name(game), both = name + endings.both, scatter = name + endings.scatter;
    const std::string bonus = name + endings.bonus, none = name + endings.none;
    return describeMultipliers({both.c_str(), scatter.c_str(), bonus.c_str(), none.c_str()});
}

String* Scene::describeMultipliersAsConfigured() const {
    // Here a multiplier has to be above 1 to be mentioned, unlike in describeMultipliers: a 1 for
    // both gives the normal formula.
    const bool hasBonus = getBonusMultiplier() > 1;
    if (getScatterMultiplier() > 1)
        return findText(hasBonus ? "FormulaScatterBonusLocalizationKey" : "FormulaScatterLocalizationKey", "");
    return findText(hasBonus ? "FormulaBonusLocalizationKey" : "FormulaNormalLocalizationKey", "");
}

String* Scene::constructBetValue() {
    constexpr unsigned short mostCharacters = 6;
    return StringUtils::formatAmount(getBetValue(), {.maxLength = mostCharacters});
}

String* Scene::formatWin(double value) {
    const String policy("GameShortCounterFeature");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

// ---- The end

void Scene::exitGame() {
    // The flag is set by the first call, so the win is reported and the session continued just
    // once.
    if (std::exchange(hasEnded, true))
        return;  // a second tap
    // The calls below reach other objects that may let go of the scene or the controller; these
    // pointers hold both until the method ends.
    const StrongPointer<Scene> kept = this;
    const StrongPointer<GameController> session = controller;
    // Comes before the sum, so whatever a derived game settles here still counts in the win.
    onGameCompleted();
    const double win = calculateWinSum();
    // The round is filled in before the delegate and the controller are told, so both find the win
    // and the completed mark in it.
    if (auto* round = getGameplay() ? getGameplay()->getCurrentRound() : nullptr) {
        round->setBonusWinCount(win);
        round->setBonusRequest(settlingRequest);
        round->setBonusCompleted(true);
    }
    const bool isShared = shareCheckbox && shareCheckbox->isChecked();
    // Remembered for the session; onShareCheckboxLocated sets the next checkbox from it.
    if (shareCheckbox)
        locator()->getCurrentSessionDataService()->setShareCheckedOnBonusSummary(isShared);
    if (auto* listener = getDelegate())
        listener->onBonusComplete(win, shareCheckbox, isShared);
    updateAndProcessActivePlayer();
    // The delegate may have dismissed the game by now; the session then must not be continued.
    if (!session || session->getState() == GameController::State::Dismissed)
        return;
    session->onBonusCompleted();
    if (auto* engine = session->getGameplayEngine())
        engine->checkPendingLastLotteryCallback();
}

void Scene::giveFreeRounds(int count) const {
    const auto* rounds = getController() ? getController()->getGameplayEngine() : nullptr;
    // Adds to what is left: 3 credits and a count of 10 make 13. A count of 0 or less changes
    // nothing.
    if (auto* zone = rounds ? rounds->getPlayerZone() : nullptr; zone && count > 0)
        zone->setScatterCredits(zone->getScatterCredits() + count);
}

void Scene::locateShareCheckbox(const Node* page) {
    // Without a page or a path no checkbox is set up here, and exitGame reports the win as not
    // shared if there is none.
    const auto* path = getShareCheckboxTagPath();
    if (page && path && !path->isEmpty())
        onShareCheckboxLocated(NodeUtils::getChildByTagPath(page, path), shareCheckboxIsPreChecked());
}

void Scene::onShareCheckboxLocated(Node* node, bool preChecked) {
    auto* item = engine::cast<engine::SpriteMenuItem>(node);
    // A node of another kind, or none, leaves the checkbox as it was.
    if (!item)
        return;
    // Centres the touch area on the item. A part of 0.6 gives a margin of 0.2, so touches count
    // from 0.2 to 0.8 of each side; a part of 1.4 gives -0.2 and reaches beyond the edges.
    const float part = getShareCheckboxSensitivity(), margin = 0.5f - 0.5f * part;
    item->setTouchAreaRelatively(margin, margin, part, part);
    shareCheckbox = CheckboxWrapper::create(item, preChecked, this, &Scene::shareCheckboxChanged);
    // The choice remembered in the session prevails over preChecked.
    shareCheckbox->setChecked(locator()->getCurrentSessionDataService()->isShareCheckedOnBonusSummary());
}

void Scene::shareCheckboxChanged(engine::Object* wrapper) {
    onShareCheckboxStateChanged(static_cast<CheckboxWrapper*>(wrapper));
}

// ---- Options

/// Those whose mark is as asked.
static Array* optionsWhere(const Array* options, bool isSelected) {
    // A new array in the order of the old one; null options give an empty one, so callers needn't
    // check.
    auto* found = Array::create();
    if (options)
        for (auto* option : options->all<GameLottery>())
            if (option->getIsSelected() == isSelected)
                found->addObject(option);
    return found;
}

GameLottery* Scene::searchSelectedLottery(const Array* options) {
    return optionsWhere(options, true)->at<GameLottery>(0);
}

Array* Scene::searchSelectedLotteries(const Array* options) {
    return optionsWhere(options, true);
}

// The first in the array's order, so repeated calls return the same option until its mark changes
// or it is removed.
GameLottery* Scene::searchNextUnselectedLottery(const Array* options) {
    return optionsWhere(options, false)->at<GameLottery>(0);
}

/// That very object, as options may be equal; -1 for none.
static int placeOf(const Array* array, const engine::Object* object) {
    if (!array)
        return -1;
    const auto found = std::find(array->begin(), array->end(), object);
    return found == array->end() ? -1 : static_cast<int>(found - array->begin());
}

GameLottery* Scene::searchAndDeleteNextUnselectedLottery(Array* options) {
    auto* option = searchNextUnselectedLottery(options);
    // Removed by its place, as removal by equality could take another option that is equal. A null
    // array yields no option and is never touched.
    if (option)
        options->removeObjectAtIndex(static_cast<std::size_t>(placeOf(options, option)));
    return option;
}

Array* Scene::searchUnselectedLotteries(const Array* options) {
    return optionsWhere(options, false);
}

GameLottery* Scene::searchSelectedByServerGameLottery(const BonusStep* step) {
    return step ? searchSelectedLottery(step->getOptions()) : nullptr;
}

void Scene::swapLotteries(Array* options, GameLottery* one, GameLottery* other) {
    const int first = placeOf(options, one), second = placeOf(options, other);
    // Unless both are in the array, it stays as it is.
    if (first >= 0 && second >= 0)
        options->exchangeObjectAtIndex(static_cast<std::size_t>(first), static_cast<std::size_t>(second));
}

// ---- Steps

BonusStep* Scene::getStep(int index) const {
    // A negative index has to be caught before the cast, which would turn it into a huge one. This
    // lets the -1 of getStepIndex be passed in.
    return getSelectionBonus() && index >= 0 ? getSelectionBonus()->at<BonusStep>(static_cast<std::size_t>(index))
                                             : nullptr;
}

int Scene::getStepIndex(const BonusStep* step) const {
    return placeOf(getSelectionBonus(), step);
}

int Scene::getOptionIndex(const BonusStep* step, const GameLottery* option) {
    return step ? placeOf(step->getOptions(), option) : -1;
}

// A step counts as played as soon as it has a selected option; a null step doesn't.
bool Scene::wasPlayed(const BonusStep* step) {
    return step && step->getSelected();
}

BonusStep* Scene::searchNextUnplayedStep() const {
    for (int index = 0; index < getStepsCount(); ++index)
        if (auto* step = getStep(index); step && !wasPlayed(step))
            return step;
    return nullptr;
}

// The picks are over at the first played step whose choice doesn't lead on, even if steps follow
// it. If step 0 leads on and step 1 doesn't, the answer is true although step 2 is unplayed. An
// unplayed step met before that means false. If all steps are played and lead on, the end of the
// list is the end of the picks; an empty list gives false.
bool Scene::wasLastPickMade() const {
    for (int index = 0; index < getStepsCount(); ++index)
        if (!wasPlayed(getStep(index)))
            return false;
        else if (!leadsOn(getStep(index)->getSelected()))
            return true;
    return getStepsCount() > 0;
}

// ---- Sounds

void Scene::playSoundEffect(const String* name, float delay, bool loop) const {
    // A missing or empty name means silence, so games can pass an unconfigured sound as it is.
    if (!StringUtils::isStringEmpty(name))
        playSoundEffect(name->getCString(), delay, loop);
}

void Scene::playSoundEffect(const char* name, float delay, bool loop) const {
    locator()->getAudioEngine()->playSoundEffectGroup(name, 1, 1, loop, delay);
}

void Scene::stopSoundEffect(const String* name) const {
    locator()->getAudioEngine()->stopSoundEffect(name);
}

// ---- Animations of frames

engine::Sprite* Scene::addFramesAnimation(engine::Layer* layer, engine::Point position, String* name, int framesCount,
                                          float updateInterval, float delay, bool repeatForever, int zOrder,
                                          bool reverse, float scale, int startIndex, bool flipHorizontally) {
    // The interval is turned into a rate: 0.05 seconds for a frame gives 20 frames per second. It
    // must not be 0.
    return addFramesAnimation(AnimationHelper::describe(
        {name, framesCount, 1 / updateInterval, startIndex, repeatForever}, {.layer = layer,
                                                                             .position = position,
                                                                             .zOrder = zOrder,
                                                                             .scale = scale,
                                                                             .flipsX = flipHorizontally,
                                                                             .delay = delay,
                                                                             .runsBack = reverse,
                                                                             .stays = true}));
}

engine::Sprite* Scene::addFramesAnimation(FrameAnimationInfo* info) {
    return AnimationHelper::addFramesAnimation(info);
}

engine::Sprite* Scene::getAnimationSprite(const String* name, int index) {
    return AnimationHelper::getAnimationSprite(name, index);
}
