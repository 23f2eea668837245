/*
 * Builds the lobby's bottom bar from a configured layout, wraps its nodes in controllers and keeps
 * three things moving: a place on the left that turns, a light that makes elements flash as it
 * passes, and the social cashback display. createGUI has to make the controllers before it
 * prepares the light, which looks some of its nodes up through them. contentLayer is the sign that
 * the GUI exists; callbacks from downloads and listeners check it, since they can come at other
 * times. The challenge element is replaced when its resource pack arrives, and then the light, the
 * switch and the HUD must all learn of the new one.
 */
#include "Classes/Lobby/BottomBarLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"
#include "Classes/Features/Challenges/ChallengesNodeController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/PunchProgram/CommonPopupReminderController.h"
#include "Classes/Features/PunchProgram/PunchNodeController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Lobby/LobbySwitchController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::String;

static constexpr const char* defaultTimeline = "Default Timeline";
static constexpr const char* glowTimeline = "Glow Timeline";

// Tags of the layout.
static constexpr int flashTag = 512;
static constexpr int markerTag = 8;

// Accepts null, as show does, so nodes that a layout may lack can be passed without a check.
static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, String::create(timeline), false);
}

static void show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

BottomBarLayer::BottomBarLayer() = default;
BottomBarLayer::~BottomBarLayer() = default;

bool BottomBarLayer::init() {
    if (!BaseHUDLayer::init())
        return false;
    // Updates can arrive from now on, before the GUI is there; lobbySocialCashbackUpdated ignores
    // those.
    locator()->getControllers()->getSocialCashbackController()->addListener(this);
    return true;
}

AppConfiguration* BottomBarLayer::lazyConfiguration() const {
    return BaseHUDLayer::lazyConfiguration()->getSubConfiguration("Lobby", "BottomBar");
}

Array* BottomBarLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

// ---- The GUI

void BottomBarLayer::createGUI() {
    constexpr int touchPriority = -130;
    auto* provider = InterfaceProviderFactory::create(getConfiguration()->findString("InterfaceFileName"));
    // Without an interface the bar stays empty and contentLayer stays unset.
    if (!provider)
        return;
    contentLayer = engine::Layer::create();
    addChild(contentLayer);
    provider->layoutAsSinglePage(contentLayer, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    auto* main = getMainNode();
    if (!main)
        return;
    // Stretches the layout to the bar's width and takes out the scale that contentLayer already
    // has: 1200 / 960 / 1.25 = 1, because 960 units shown at 1.25 are 1200 wide already.
    main->setScale(getContentSize().width / main->getContentSize().width / contentLayer->getScale());
    // Before the light, because the challenge and special bonus nodes that glow are found through
    // their controllers.
    initNodeControllers();
    initGlowingAnimation();
    setTouchPriority(touchPriority);
    // After the controllers exist, since the call is passed on to them.
    setTouchEnabled(true);
    if (auto* button = getResetSocialCashbackButton())
        button->setTarget(this, &BottomBarLayer::socialCashbackButtonClicked);
    if (auto* button = getMiniGameButton())
        button->setTarget(this, &BottomBarLayer::miniGameCashbackButtonClicked);
    run(getSocialCashbackArrowCCB(), defaultTimeline);
}

void BottomBarLayer::updateGUI() {
    // Fetches the current cashback, as updates that came before the GUI were dropped.
    lobbySocialCashbackUpdated(locator()->getControllers()->getSocialCashbackController()->getLobbySocialCashback());
}

void BottomBarLayer::deleteGUI() {
    removeAllChildren();
    // Tells later callbacks that there is nothing left to update.
    contentLayer = nullptr;
}

void BottomBarLayer::onExit() {
    stopGlowingAnimation();
    BaseHUDLayer::onExit();
}

float BottomBarLayer::getBarHeight() const {
    const auto* main = contentLayer ? getMainNode() : nullptr;
    // The main node's scaled height times the scale of the layer around it, so 80 at 1.25 gives
    // 100; zero while there is no GUI.
    return main ? main->getSizeScaled().height * contentLayer->getScale() : 0;
}

void BottomBarLayer::setTouchEnabled(bool enabled) {
    BaseHUDLayer::setTouchEnabled(enabled);
    for (ActiveElementController* element :
         std::initializer_list<ActiveElementController*>{specialBonus, dailyBonus, punch, gifts, friends, recentGames})
        if (element)
            element->setEnabled(enabled);
}

void BottomBarLayer::runAnimation(const char* timeline) {
    if (!contentLayer)
        return;
    // Ends a timeline that is still running, so that two don't move the same nodes at once.
    contentLayer->stopAllActions();
    run(contentLayer, timeline);
}

void BottomBarLayer::setCovered(bool cover) {
    // Stores the new value and compares the old one with it, so a repeated call neither restarts
    // the timeline nor touches the elements.
    if (std::exchange(covered, cover) == cover)
        return;
    runAnimation(cover ? "FreeRoundsGameMode Timeline" : defaultTimeline);
    // startGlowingAnimation refuses while the bar is covered, so this holds until it is uncovered.
    // Uncovering doesn't bring the light back by itself; it has to be started again.
    if (cover)
        stopGlowingAnimation();
    setTouchEnabled(!cover);
}

// ---- The elements

template <class Controller, class... Further>
void BottomBarLayer::make(StrongPointer<Controller>& controller, Node* node, const char* section, Further... further) {
    // Without a node the controller isn't set, so those who use it have to expect null. The
    // further arguments go to the end of the controller's create call.
    if (node)
        controller = Controller::create(node, getConfiguration()->getSubConfiguration("TagPaths", section), nullptr,
                                        String::create("button_click.wav"), further...);
}

void BottomBarLayer::initNodeControllers() {
    static constexpr HiddenGiftType recentGamesGift = 0x8000000, friendsGift = 0x800;
    make(recentGames, getRecentGamesNode(), "RecentGamesNode_Subconfig", recentGamesGift);
    make(friends, getFriendsNode(), "FriendsNode_Subconfig", friendsGift);
    if (friends)
        run(getFriendsAnimation(), defaultTimeline);
    make(dailyBonus, getDailyBonusNode(), "DailyBonusNode_Subconfig");
    initPunchCard();
    make(specialBonus, getSpecialBonusNode(), "SpecialBonusNode_Subconfig");
    make(gifts, getGiftsNode(), "GiftsNode_Subconfig");
    initChallenges();
    make(loyalty, getLoyaltyNode(), "LoyaltyNode_Subconfig");
    // It shares the left place with the socials and appears at the first turn, in
    // updateLeftLeftVisibles.
    show(getLoyaltyNode(), false);
    // Last, because the switch gathers controllers made above.
    initSwitches();
}

static bool hasPunchProgram() {
    return locator()->getControllers()->getPunchProgramController()->getPunchProgram() != nullptr;
}

void BottomBarLayer::initPunchCard() {
    make(punch, getPunchNode(), "PunchNode_Subconfig");
    // An existing program leaves the card as the layout has it; otherwise it is hidden here, and
    // initSwitches leaves it out of the rotation.
    if (!punch || hasPunchProgram())
        return;
    punch->setEnabled(false);
    show(punch->getRootNode(), false);
}

void BottomBarLayer::initChallenges() {
    if (!getChallengesNode())
        return;
    make(challenges, getChallengesNode(), "ChallengesNode_Subconfig", Challenges::Utils::getNewChallengeMessage());
    if (!challenges)
        return engine::log("ChallengesNodeController is not initialized");
    // No button of its own is fetched in this case, so the element has to stay visible with the
    // look from the layout.
    if (DEBUG_INDICATOR_DOWNLOAD_SKIP)
        return;
    challenges->setVisible(false);  // until its own button is here
    // The answer comes to onResourcePackLoaded, perhaps long after this method has returned.
    locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::LobbyIndicator,
                                                            DELEGATE(this, onResourcePackLoaded));
}

void BottomBarLayer::initSwitches() {
    startLeftLeftRotation();
    if (auto* node = getLeftRightSwitchNode()) {
        auto* elements = Array::create({dailyBonus});
        if (hasPunchProgram())
            elements->addObject(punch);
        elements->addObject(challenges);
        leftRightSwitch = LobbySwitchController::create(node, elements);
        leftRightSwitch->setDefaultController(dailyBonus);
        leftRightSwitch->setEnabled(true);
    }
    // The punch program's reminder and the challenge expiration popup use the same node of the
    // layout.
    reminder = CommonPopupReminderController::create(getInAppReminder());
    locator()->getControllers()->getPunchProgramController()->setCommonPopupReminderController(reminder);
    if (auto* controller = locator()->getControllers()->getChallengeExpirationPopupController()) {
        controller->setBaseNode(getInAppReminder());
        controller->setMessage(Challenges::Utils::getNewChallengeMessage());
    }
}

void BottomBarLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    // Hands over the controllers as they are now. One that is replaced later must be set again, as
    // updateUIChallenges does.
    hud->setRecentGamesNodeController(recentGames);
    hud->setDailyBonusNodeController(dailyBonus);
    hud->setPunchNodeController(punch);
    hud->setSpecialBonusNodeController(specialBonus);
    hud->setGiftsNodeController(gifts);
    hud->setFriendsNodeController(friends);
    hud->setChallengesNodeController(challenges);
    hud->setLoyaltyNodeController(loyalty);
}

// ---- The place on the left that turns

void BottomBarLayer::startLeftLeftRotation() {
    constexpr float secondsBetween = 6, firstDelay = 2;
    // The first call comes after two seconds, the next at 8, 14 and so on. Each turn takes 3 + 0.2
    // + 0.2 = 3.4 seconds, so it is over before the next begins.
    schedule(&BottomBarLayer::swipeLeftLeftNode, secondsBetween, engine::Scheduler::forever, firstDelay);
}

void BottomBarLayer::swipeLeftLeftNode(float) {
    constexpr float rest = 3, turn = 0.2f;
    if (auto* node = getLeftLeftSwitchNode())
        node->runAction(
            engine::Sequence::create({engine::DelayTime::create(rest), engine::ScaleTo::create(turn, {0, 1}),
                                      engine::CallFunction::create(this, &BottomBarLayer::updateLeftLeftVisibles),
                                      engine::ScaleTo::create(turn, {1, 1})}));
}

void BottomBarLayer::updateLeftLeftVisibles() {
    show(getSocialsNode(), false);
    show(getLoyaltyNode(), true);
}

// ---- The light

void BottomBarLayer::initGlowingAnimation() {
    // A list that was set before is kept; only a missing or empty one gets the usual nodes.
    if (!getNodesWhichShouldGlow() || getNodesWhichShouldGlow()->isEmpty())
        setNodesWhichShouldGlow(createGlowingNodes());
    for (auto* node : getNodesWhichShouldGlow()->all<Node>())
        insertGlowAnimationNode(node);
    auto* light = getBackgroundCCB();
    if (!light)
        return;
    // The end of the light's timeline is reported to completedAnimationSequence, which resets the
    // flashes for the next sweep.
    if (auto* manager = CCBUtils::getAnimationManagerFromNode(light))
        manager->setDelegate(this);
    light->stopAllActions();
    light->setVisible(false);
}

Array* BottomBarLayer::createGlowingNodes() const {
    auto* nodes =
        Array::create({getRecentGamesNode(), getMiniGameCCB(), getDailyBonusNode(), getCollectBlinkCCB(),
                       getGiftsNode(), getFriendsNode(), getTurboBadgeGlowingNode(), getSpecialBonusGlowingNode()});
    if (challenges)
        nodes->addObject(getChallengesNode());
    return nodes;
}

Node* BottomBarLayer::getSpecialBonusGlowingNode() const {
    return specialBonus ? specialBonus->getSpecialBonusGlowingNode() : nullptr;
}

Node* BottomBarLayer::getTurboBadgeGlowingNode() const {
    return specialBonus ? specialBonus->getTurboModeBadge_ValueCCB() : nullptr;
}

/// Most elements have it beside their other nodes.
Node* BottomBarLayer::findFlash(Node* node) const {
    constexpr int downloadedTag = 599, downloadedContentTag = 200, miniGameContentTag = 100;
    // These two nodes are themselves the flash.
    if (node == getSpecialBonusGlowingNode() || node == getTurboBadgeGlowingNode())
        return node;
    // Here the flash lies one level deeper: child 100, then its child 512. The -1 ends the path of
    // tags.
    if (node == getMiniGameCCB())
        return NodeUtils::getChildByTagPath(node, miniGameContentTag, flashTag, -1);
    // An element with this tag on its root has a content node between as well, so the path is 200,
    // then 512.
    if (node->getTag() == downloadedTag)
        return NodeUtils::getChildByTagPath(node, downloadedContentTag, flashTag, -1);
    return node->getChildByTag(flashTag);
}

void BottomBarLayer::insertGlowAnimationNode(Node* node) {
    const auto* trigger = getBackgroundCCB() ? getGlowingAnimationTriggerNode() : nullptr;
    auto* flash = node && trigger ? findFlash(node) : nullptr;
    const auto* marker = flash ? flash->getChildByTag(markerTag) : nullptr;
    // The marker inside the flash says where the light has to be. A layout without it, or without
    // the light's trigger, gives no flash.
    if (!marker)
        return;
    // Keeps one entry for each node, even if it is inserted twice.
    removeGlowAnimationNode(node);
    // The marker's position is turned into the coordinates of the trigger's parent, because that
    // is what the trigger's own x is measured in. It is taken once, so an element that moves
    // afterwards has to be inserted again.
    const Point place = flash->convertToWorldSpace(marker->getPosition());
    glows.push_back({node, flash, trigger->getParent()->convertToNodeSpace(place).x});
}

void BottomBarLayer::removeGlowAnimationNode(const Node* node) {
    // Also drops entries whose node no longer exists.
    std::erase_if(glows, [&](const Glow& glow) { return !glow.node || glow.node == node; });
}

void BottomBarLayer::replaceGlowAnimationNode(const Node* old, Node* replacement) {
    removeGlowAnimationNode(old);
    insertGlowAnimationNode(replacement);
}

void BottomBarLayer::startGlowingAnimation(float delay) {
    constexpr float checkInterval = 0.01f;
    auto* light = getBackgroundCCB();
    if (covered || !light)
        return;
    // The light may be gone when the delay is over, so the closure holds it weakly, and run does
    // nothing for null.
    light->runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay),
         engine::CallClosure::create([light = WeakPointer<Node>(light)] { run(light, glowTimeline); })}));
    // Starts with the same delay as the light. The interval is shorter than a frame at 60 frames a
    // second, about 0.017 seconds, so the trigger's place is followed closely.
    schedule(&BottomBarLayer::onGlowingAnimation_Started, checkInterval, engine::Scheduler::forever, delay);
}

/// Bonuses flash while they can be collected.
bool BottomBarLayer::mayGlow(const Node* node) const {
    const auto* players = locator()->getActivePlayerService();
    if (node == getSpecialBonusGlowingNode() || node == getCollectBlinkCCB())
        return players->isSpecialBonusAvailable();
    if (node == getTurboBadgeGlowingNode())
        return specialBonus->getTurboModeBadgeNode() && specialBonus->getTurboModeBadgeNode()->isVisible();
    // The daily bonus flashes only while it is available; nodes without a condition of their own
    // pass here at once.
    return node != getDailyBonusNode() || players->isDailyBonusAvailable();
}

void BottomBarLayer::onGlowingAnimation_Started(float) {
    const auto* trigger = getGlowingAnimationTriggerNode();
    if (!trigger)
        return;
    for (auto& glow : glows) {
        // An element with the threshold 300 waits while the trigger is at 299 and flashes from 300
        // on. The flag stops it from starting again at the following checks. One refused by
        // mayGlow isn't flagged, so it can still flash later in the same sweep if its bonus
        // becomes available.
        if (glow.glowed || !glow.flash || glow.threshold > trigger->getPositionX() || !mayGlow(glow.node))
            continue;
        glow.glowed = true;
        run(glow.flash, glowTimeline);
    }
}

void BottomBarLayer::onGlowingAnimation_Ended() {
    // The checks stop until the next start, and clearing the flags lets each element flash again
    // then.
    unschedule(&BottomBarLayer::onGlowingAnimation_Started);
    for (auto& glow : glows)
        glow.glowed = false;
}

void BottomBarLayer::completedAnimationSequence(engine::AnimationManager*, std::string_view name) {
    // The default timeline runs on the same node, and its end mustn't count as the end of a sweep.
    if (name == glowTimeline)
        onGlowingAnimation_Ended();
}

void BottomBarLayer::stopGlowingAnimation() {
    onGlowingAnimation_Ended();
    if (auto* light = contentLayer ? getBackgroundCCB() : nullptr) {
        // Also cancels a start that is still waiting for its delay, as that action runs on the
        // light.
        light->stopAllActions();
        run(light, defaultTimeline);
    }
}

// ---- The social cashback

engine::ProgressTimer* BottomBarLayer::createProgressBar(engine::Sprite* sprite) {
    // The bar is put beside the sprite, so a sprite without a parent has no place for it.
    if (!sprite || !sprite->getParent())
        return nullptr;
    auto* bar = engine::ProgressTimer::create(engine::Sprite::createWithFrame(sprite->getDisplayFrame()));
    bar->setType(engine::ProgressTimer::Type::Bar);
    // Fixed at the left edge and changing only in width, the bar fills from left to right.
    bar->setMidpoint({0, 0.5f});
    bar->setBarChangeRate({1, 0});
    bar->setPercentage(0.3f);
    // The bar takes over the sprite's geometry and order. The sprite isn't removed, and the bar,
    // added later at the same order, is drawn over it.
    bar->setIgnoreAnchorPointForPosition(sprite->isIgnoreAnchorPointForPosition());
    bar->setAnchorPoint(sprite->getAnchorPoint());
    bar->setPosition(sprite->getPosition());
    bar->setSizeScaled(sprite->getSizeScaled());
    bar->setRotation(sprite->getRotation());
    sprite->getParent()->addChild(bar, sprite->getZOrder());
    return bar;
}

void BottomBarLayer::lobbySocialCashbackUpdated(SocialCashback* cashback) {
    if (!isGUICreated() || !contentLayer)
        return;
    const auto* configuration =
        locator()->getControllers()->getSocialCashbackController()->getSocialCashbackConfiguration();
    // One of three looks results: without an instance the recent games are shown, with a mini game
    // its element, and with an instance that has no mini game the cashback strip.
    const bool isEnabled = configuration && configuration->isSocialCashbackEnabled() && cashback;
    const auto* instance = isEnabled ? cashback->getInstance() : nullptr;
    const auto* miniGame = instance ? instance->getMiniGame() : nullptr;
    const bool showsStrip = instance && !miniGame;

    // Both events are meant for the moment of appearing, so they have to be sent before the nodes
    // are shown below; afterwards isVisible would be true already. An update while the element is
    // visible sends none.
    if (miniGame && getMiniGameCCB() && !getMiniGameCCB()->isVisible())
        SocialCashbackTracking::trackMiniGameEvent(SocialCashbackTracking::Event::lobby_minigame_show, miniGame);
    if (showsStrip && getSocialCashbackCCB() && !getSocialCashbackCCB()->isVisible())
        SocialCashbackTracking::trackCycleEvent(SocialCashbackTracking::Event::lobby_cycle_show, cashback);
    show(getMiniGameCCB(), miniGame != nullptr);
    show(getSocialCashbackCCB(), showsStrip);
    show(getRecentGamesNode(), !instance);  // it is their place too

    if (miniGame) {
        if (auto* button = getMiniGameButton())
            button->setEnabled(true);
        run(getMiniGameCCB(), defaultTimeline);
    }
    if (auto* label = showsStrip ? getAccumulatedPrizeLabel() : nullptr)
        label->setString(StringUtils::formatAmount(instance->getAccumulatedPrize(), {.prefix = "$"})->getCString());
    if (auto* bar = getPointsBar())
        bar->setPercentage(showsStrip && instance->getTotalPoints() > 0
                               ? static_cast<float>(instance->getAccumulatedPoints() * 100 / instance->getTotalPoints())
                               : 0);
}

void BottomBarLayer::socialCashbackButtonClicked(engine::Object*) {
    auto* controller = locator()->getControllers()->getSocialCashbackController();
    const auto* configuration = controller->getSocialCashbackConfiguration();
    // The configuration decides only about the popup; the click is tracked either way.
    if (configuration && configuration->isLobbyInfoPopupEnabled())
        locator()->getGUIManager()->presentSocialCashbackInfoPopup();
    SocialCashbackTracking::trackCycleEvent(SocialCashbackTracking::Event::lobby_cycle_click,
                                            controller->getLobbySocialCashback());
}

void BottomBarLayer::miniGameCashbackButtonClicked(engine::Object*) {
    auto* controller = locator()->getControllers()->getSocialCashbackController();
    const auto* cashback = controller->getLobbySocialCashback();
    auto* miniGame = cashback && cashback->getInstance() ? cashback->getInstance()->getMiniGame() : nullptr;
    // Disabled before the game starts, so a second press can't start it again. The end of a
    // download or the next cashback update with a mini game enables it.
    getMiniGameButton()->setEnabled(false);
    controller->startMiniGame(miniGame);
    SocialCashbackTracking::trackMiniGameEvent(SocialCashbackTracking::Event::lobby_minigame_click, miniGame);
}

void BottomBarLayer::showMiniGameProgress(bool isLoading, float percent) {
    if (!contentLayer)
        return;
    if (auto* button = getMiniGameButton())
        button->setEnabled(!isLoading);
    // The two layers take turns: progress while loading, the animated picture otherwise.
    show(getMiniGameProgressLayer(), isLoading);
    show(getMiniGameAnimatedLayer(), !isLoading);
    if (auto* bar = getMiniGameProgressBar())
        bar->setPercentage(percent);
}

void BottomBarLayer::socialCashbackMiniGameDownloadUpdated(float percent) {
    // Zero and below are only logged, so the picture doesn't change to a progress bar before
    // something has arrived.
    if (percent <= 0)
        return engine::log("o");
    showMiniGameProgress(true, percent);
    // The left place stands still during the download. Stopping the schedule prevents new turns,
    // and stopping the node's actions ends one that has begun.
    unschedule(&BottomBarLayer::swipeLeftLeftNode);
    if (auto* node = contentLayer ? getLeftLeftSwitchNode() : nullptr) {
        node->stopAllActions();
        node->setScale(1);  // it may have stood on its edge
    }
}

void BottomBarLayer::socialCashbackMiniGameDownloadFinished() {
    // Brings the picture back and enables the button.
    showMiniGameProgress(false, 100);
    // Begins anew with the first delay, now that no progress has to stay in view.
    startLeftLeftRotation();
}

// ---- The challenge's own button

void BottomBarLayer::onResourcePackLoaded(ResourcePackWrapper* pack) {
    // The pack can arrive after the GUI was deleted, when there is nothing to dress.
    if (!pack || !pack->getConfiguration() || !contentLayer || !challenges)
        return;
    challengesPack = pack;  // its pictures stay while they are shown
    updateUIChallenges(pack->getConfiguration());
}

void BottomBarLayer::updateUIChallenges(QuellarGameConfiguration* gameConfiguration) {
    // Both are held because the member is overwritten and the node exchanged below, while the old
    // ones are still needed to find their entries.
    const StrongPointer<ChallengesNodeController> previous = challenges;
    const StrongPointer<Node> old = previous->getRootNode();
    auto* element = ChallengesNodeController::exchangeLook(old, gameConfiguration);
    // Without a new look the old controller and node stay in use.
    if (!element)
        return;
    // The callback is carried over from the old controller, so a press does what it did before.
    challenges = ChallengesNodeController::create(element, AppConfiguration::create(gameConfiguration),
                                                  previous->getCallback(), String::create("button_click.wav"),
                                                  Challenges::Utils::getNewChallengeMessage());
    // The new node has its own flash and marker, so its place is measured afresh.
    replaceGlowAnimationNode(old, element);
    // The switch still holds the old controller and would go on turning to it.
    if (leftRightSwitch)
        leftRightSwitch->exchangeController(previous, challenges);
    auto* scene = dynamic_cast<HUDHandlerSceneLayer*>(locator()->getGUIManager()->getTopSceneLayer());
    // The HUD got the old controller from fillHUDController. The scene on top may be of another
    // kind, and then there is no HUD controller to tell.
    if (scene && scene->getHUDController())
        scene->getHUDController()->setChallengesNodeController(challenges);
}
