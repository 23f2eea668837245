/*
 * Drives a bonus through six states in a fixed order, from initialization to settlement.
 * createGUI() starts the course once the main layout stands, and the end of a state comes back to
 * handleStateCompletion(), which runs the next. A popup holds the course until its button or the
 * Android back key answers; where it can't be built, the course goes on without it. The last state
 * sends the option's id to the server and leaves the game, while the scene holds itself until the
 * answer has come.
 */
#include "Classes/Play/Bonus/SingleOptionBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Results/CallResults.h"
#include "Engine/Controls/Menu.h"

using engine::Node;
using engine::Object;
using Scene = SingleOptionBonusSceneLayer;

GameLottery* Scene::getOption() const {
    return getStep(0) ? getStep(0)->getSelected() : nullptr;
}

// ---- The GUI

AbstractInterfaceProvider* Scene::createProvider(const char* name) const {
    auto* file = getConfiguration()->getString(nullptr, "Bonus", "InterfaceFileName", name);
    auto* sheets = getConfiguration()->getArray(nullptr, "Bonus", "AtlasDescriptorTags", name);
    // No file name means no provider, and createPopup() then returns null.
    return file ? InterfaceProviderFactory::create(file, nullptr, sheets) : nullptr;
}

AbstractInterfaceProvider* Scene::createInterfaceProvider() {
    return createProvider("Main");
}

void Scene::createGUI() {
    BaseGameBonusSceneLayer::createGUI();
    auto* layer = engine::Layer::create();
    setLayoutContainerLayer(layer);
    addChild(layer);
    if (auto* provider = getInterfaceProvider())
        provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels(layer);
    NodeUtils::adjustChildLabelVisualQuality(layer, true, true, false);
    // Last, because the first state may run straight on: by default handleInitialization() ends at
    // once, so the welcome popup is asked for before this call returns.
    handleStateCompletion();
}

void Scene::deleteGUI() {
    setLayoutContainerLayer(nullptr);
    BaseGameBonusSceneLayer::deleteGUI();
}

// ---- States

void Scene::handleStateCompletion() {
    static constexpr void (Scene::*states[])() = {&Scene::handleInitialization, &Scene::showWelcomePopup,
                                                  &Scene::handleInteractions,   &Scene::handleAnimations,
                                                  &Scene::showSummaryPopup,     &Scene::settleBonus};
    constexpr int last = std::size(states) - 1;
    // The index moves on before the state runs, since a state may end inside its own call. From 0,
    // handleInitialization() runs with the index at 1, calls back in here, and showWelcomePopup()
    // runs with it at 2.
    const int state = stateIndex++;
    if (state > last)
        return;
    const StrongPointer<Scene> kept = this;
    (this->*states[state])();
    // Compares the local copy, as nested calls have moved stateIndex on; so the calls that unwind
    // from earlier states don't exit again.
    if (state == last)
        exitGame();
}

void Scene::handleAnimations() {
    playSoundEffect("rozoduzederu_bonus_summary.wav");
    didHandleAnimations(nullptr);
}

// ---- Popups

LayoutPopupLayer* Scene::createPopup(const char* name, const char* buttonPath, PopupAnswer answer) {
    auto* provider = createProvider(name);
    if (!provider)
        return nullptr;
    auto* popup = LayoutPopupLayerCustomAndroidBack::create(provider, GUIManagementType::FromInit);
    auto* button = engine::cast<engine::MenuItem>(findInPopup(popup, buttonPath));
    if (!button)
        return nullptr;  // the player could never leave it
    button->setTarget(this, answer);
    if (auto* menu = dynamic_cast<engine::Layer*>(button->getParent()))
        menu->setTouchPriority(popup->getTouchPriority() - 1);
    popup->assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(popup, true, true, false);
    popup->setAndroidBackDelegate(this);
    // Set only for a popup that has its button, and before shownPopup, so androidBackClicked() has
    // an answer whenever the popup matches.
    popupAnswer = answer;
    shownPopup = popup;
    return popup;
}

Node* Scene::findInPopup(const LayoutPopupLayer* popup, const char* key) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "Bonus", "TagPath", key);
    return path ? NodeUtils::getChildByTagPath(popup->getContainerLayer(), path) : nullptr;
}

void Scene::dismissPopup() {
    // The field is emptied before the manager is called, so a back event raised during the
    // dismissal no longer matches and can't end the state twice.
    locator()->getGUIManager()->dismissPopupLayer(std::exchange(shownPopup, nullptr));  // its end is no news then
}

void Scene::androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) {
    if (popup == shownPopup)
        (this->*popupAnswer)(popup);
}

void Scene::showWelcomePopup() {
    constexpr bool atFront = true;
    auto* popup = createPopup("WelcomePopup", "WelcomePopupStartButton", &Scene::didShowWelcomePopup);
    if (!popup)
        return didShowWelcomePopup(nullptr);
    locator()->getGUIManager()->presentPopupLayer(popup, !atFront);
}

void Scene::didShowWelcomePopup(Object*) {
    dismissPopup();
    handleStateCompletion();
}

void Scene::showSummaryPopup() {
    constexpr bool atFront = true;
    auto* popup = createPopup("SummaryPopup", "SummaryPopupBackButton", &Scene::didShowSummaryPopup);
    if (!popup)
        return didShowSummaryPopup(nullptr);
    fillSummaryPopup(popup);
    locator()->getGUIManager()->presentPopupLayer(popup, !atFront);
}

void Scene::didShowSummaryPopup(Object*) {
    dismissPopup();
    handleStateCompletion();
}

void Scene::fillSummaryPopup(LayoutPopupLayer* popup) {
    setText(findInPopup(popup, "SummaryPopupWinAmountLabel"), getSummaryPopupWinAmountString());
    setText(findInPopup(popup, "SummaryPopupWinFormulaLabel"), getSummaryPopupWinFormulaString());
    setText(findInPopup(popup, "SummaryPopupWinFormulaDescriptionLabel"), getSummaryPopupWinFormulaDescriptionString());
}

// ---- The settlement

void Scene::settleBonus() {
    if (settling || !getOption())
        return;
    // Set before the request, so that even an immediate answer finds it. It has to be dropped
    // again, by the answer or here when no request went out, or the scene would hold itself for
    // good.
    settling = this;
    if (!BaseGameBonusSceneLayer::settleBonus(getOption()->getId(), 0))
        settling = nullptr;
}

void Scene::onSettleBonusResponseReceived(SettleBonusResult* result) {
    // Moved into a local, the reference lasts to the end of this method and no longer; a second
    // answer finds none and is ignored.
    const auto kept = std::exchange(settling, nullptr);
    if (!kept || !result || !result->isSuccess())
        return;
    savePlayer(result);
    updateAndProcessActivePlayer();
}
