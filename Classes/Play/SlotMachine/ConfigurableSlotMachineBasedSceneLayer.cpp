/*
 * Runs the common course of a slot game and passes its events on to the parts that the game was
 * put together from. Most handlers call the base class first and then the parts, so a part finds
 * the base's work done. Parts can also take a reel away from the machine, add round actions and
 * keep the player from leaving. The rest shows the page that explains the game: updateGUI() asks
 * for it, the device's store decides whether it is due, and closeWelcomePopup() ends it.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Bars/GameControlBarLayer_Tablet.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/UserDefault.h"

using engine::Node;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

static Scene::BackgroundType backgroundFor(bool scatter) {
    return scatter ? Scene::BackgroundType::ScatterRound : Scene::BackgroundType::NormalRound;
}

Scene::ConfigurableSlotMachineBasedSceneLayer() = default;
Scene::~ConfigurableSlotMachineBasedSceneLayer() = default;

QuellarGameConfiguration* Scene::getLogoHintsSettings() const {
    return getConfiguration()->getSubConfiguration("Game", "SlotMachine", "LogoHintContainer");
}

void Scene::createGUI() {
    backgroundType = BackgroundType::NormalRound;  // so are the new nodes
    captionVisible = false;
    SlotMachineBasedGameSceneLayer::createGUI();
    // May be null, as not every control bar has the node. It stays hidden until a win is counted.
    if (getWinFieldUpdateCCB())
        getWinFieldUpdateCCB()->setVisible(false);
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // Reaches the parts too, before their own createGUI() below, so a part's setInfoLayerVisible()
    // can't count on nodes that it makes there.
    setInfoLayerVisible(false);
    tellParts(&GamePart::createGUI);
}

void Scene::updateGUI() {
    SlotMachineBasedGameSceneLayer::updateGUI();
    // Null for another kind of control bar, which needs no such setting.
    if (auto* bar = engine::cast<GameControlBarLayer_Tablet>(getControlBar()))
        bar->setIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons(
            getConfiguration()->getBool(false, "Game", "SlotMachine", "AutoplayPanel", "KeepVisible"));
    showWelcomePopup();
    tellParts(&GamePart::updateGUI);
}

// ---- The features that the game is put together from

void Scene::tellParts(void (GamePart::*event)()) const {
    // In the order in which they were added. An event must not lead to addPart(), since a growing
    // vector would invalidate this loop.
    for (const auto& part : parts)
        (part.getObject()->*event)();
}

// One part that holds the reel is enough. Without parts no reel is held, and the overrides below
// leave everything to the base.
bool Scene::isReelHeld(int reel) const {
    return std::any_of(parts.begin(), parts.end(), [reel](const auto& part) { return part->holdsReel(reel); });
}

Scene::RoundActions Scene::getRoundActionsOfParts() {
    RoundActions all;
    for (const auto& part : parts)
        all.merge(part->getRoundActions());
    return all;
}

// A part that answers null adds nothing; the others queue their actions in the order of the parts.
void Scene::pushFirstActionsOfParts() {
    for (const auto& part : parts)
        if (const char* first = part->getFirstAction())
            pushRoundAction(String::create(first));
}

void Scene::updateTotalBet() {
    SlotMachineBasedGameSceneLayer::updateTotalBet();
    tellParts(&GamePart::updateTotalBet);
}

void Scene::showFreeRoundsInfo() {
    SlotMachineBasedGameSceneLayer::showFreeRoundsInfo();
    tellParts(&GamePart::showFreeRoundsInfo);
}

void Scene::setInfoLayerVisible(bool visible) {
    SlotMachineBasedGameSceneLayer::setInfoLayerVisible(visible);
    // With the cue Rounds the background must not follow the display; willStartNewRound() changes
    // it instead. InfoLayer goes by `visible`, ScatterCredits by the credits, whichever way the
    // display has just changed.
    if (getBackgroundCue() != BackgroundCue::Rounds)
        animateBackgroundChanging(
            backgroundFor(getBackgroundCue() == BackgroundCue::InfoLayer ? visible : hasScatterCredits()));
    if (doesCaptionLeave())
        setCaptionVisible(!visible);
    for (const auto& part : parts)
        part->setInfoLayerVisible(visible);
}

void Scene::willStartNewRound() {
    if (getBackgroundCue() == BackgroundCue::Rounds)
        animateBackgroundChanging(backgroundFor(getGameplay()->isCurrentRoundScatter()));
    SlotMachineBasedGameSceneLayer::willStartNewRound();
    // An animation of the last win that is still scheduled would otherwise start during the new
    // round.
    unschedule(&Scene::animateWinOfRound);
    stopWinFieldUpdateAnimation();
    tellParts(&GamePart::willStartNewRound);
}

void Scene::didStartNewRound() {
    SlotMachineBasedGameSceneLayer::didStartNewRound();
    tellParts(&GamePart::didStartNewRound);
}

void Scene::onBackToLobbyBtnClicked(engine::Object* button) {
    // The first part that refuses blocks the button, and those after it aren't asked. Without
    // parts the player can leave.
    if (std::all_of(parts.begin(), parts.end(), [](const auto& part) { return part->letsPlayerLeave(); }))
        SlotMachineBasedGameSceneLayer::onBackToLobbyBtnClicked(button);
}

// ---- The machine fills no cells of a reel that a part holds, and doesn't wait for it

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isReelHeld(reel))
        SlotMachineBasedGameSceneLayer::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isReelHeld(reel))
        SlotMachineBasedGameSceneLayer::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    if (!isReelHeld(reel))
        SlotMachineBasedGameSceneLayer::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    // Reel 0 keeps its usual gap even when it is held. If reels 0 and 2 are held, reel 2 adds no
    // wait, while reel 0 still gets the base's gap.
    return reel != 0 && isReelHeld(reel) ? 0
                                         : SlotMachineBasedGameSceneLayer::slotMachineGetReelStoppingGap(machine, reel);
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return isReelHeld(reel) ? nullptr : SlotMachineBasedGameSceneLayer::getSoundReelWillBounce(reel);
}

// ---- The page that explains the game

bool Scene::isWelcomePopupDue() const {
    const auto* engine = getGameplayEngine();
    // The page needs both a layout and a key to remember it by, and it must not interrupt autoplay
    // or free rounds.
    if (StringUtils::isStringEmpty(getWelcomePopupInterfaceFile()) || !getWelcomePopupKeyForUserDefault() ||
        !engine->isNormalRound() || engine->shouldStartDueToAutoPlayRounds() ||
        engine->shouldNextRoundBeAnyKindOfFreeRound())
        return false;
    auto* store = engine::UserDefault::sharedUserDefault();
    const auto& key = getWelcomePopupKeyForUserDefault()->getText();
    // A single showing is kept as a bool, several as a count. With 3 showings the counts 0, 1 and
    // 2 let the page appear, and 3 ends it. showWelcomePopup() has to write the same kind under
    // the key.
    return getWelcomePopupShowings() == 1 ? !store->getBoolForKey(key)
                                          : store->getIntegerForKey(key) < getWelcomePopupShowings();
}

std::string Scene::getWelcomePopupSection() const {
    return std::string(getGamePrefix()) + "IntroPopup";
}

LayoutPopupLayer* Scene::showWelcomePopup() {
    if (!isWelcomePopupDue())
        return nullptr;
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(getWelcomePopupInterfaceFile(), &type);
    if (!provider)
        return nullptr;
    auto* popup = LayoutPopupLayerCcb::create(provider, String::create(getWelcomePopupTimeline()),
                                              GUIManagementType::FromInit);  // it may wait behind another popup
    locator()->getGUIManager()->presentPopupLayer(popup, false);
    // Held weakly: if the popup goes in another way, closeWelcomePopup() finds null and does
    // nothing.
    welcomePopup = popup;
    auto* store = engine::UserDefault::sharedUserDefault();
    const auto& key = getWelcomePopupKeyForUserDefault()->getText();
    // Counted as soon as the popup is handed over, not when the player closes it. An early return
    // above leaves the count as it was.
    if (getWelcomePopupShowings() == 1)
        store->setBoolForKey(key, true);
    else
        store->setIntegerForKey(key, store->getIntegerForKey(key) + 1);

    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "Popup", getWelcomePopupSection().c_str(),
                                                      getWelcomePopupButtonKey());
    // Without a configured path, or when the node there is no menu item, the button's target isn't
    // changed.
    if (auto* button =
            path ? engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(popup->getContainerLayer(), path))
                 : nullptr)
        button->setTarget(this, &Scene::closeWelcomePopup);
    playSound(getAudioFileName("sound for enter popup"));
    return popup;
}

void Scene::closeWelcomePopup(engine::Object*) {
    // The member is cleared first, so that a second call finds nothing to dismiss. The strong
    // pointer keeps the popup alive until dismissSelf() has returned.
    const StrongPointer<LayoutPopupLayer> popup = std::exchange(welcomePopup, nullptr).getObject();
    if (!popup)
        return;  // a second tap
    silence();
    popup->dismissSelf();
}
