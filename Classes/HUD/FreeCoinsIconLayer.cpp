/*
 * Shows a floating icon with an amount taken from an event message and passes its press on to a
 * delegate. init keeps the message and adds its picture folder to the file search before the base
 * class sets the layer up; createGUI then picks the lobby or the game look and fills in texts and
 * buttons. The folder is released on exit or in uninitialize, whichever comes first.
 */
#include "Classes/HUD/FreeCoinsIconLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Text/LabelProtocol.h"

using engine::String;

// Defined here, where EventMessage.h is included: the header only declares the class that its
// strong pointer holds.
FreeCoinsIconLayer::FreeCoinsIconLayer() = default;
FreeCoinsIconLayer::~FreeCoinsIconLayer() = default;

bool FreeCoinsIconLayer::init(EventMessage* newMessage, bool lobby, FreeCoinsIconLayerDelegate* newDelegate) {
    // createGUI reads these fields and the GUI type is FromInit, so they and the search path must
    // be in place before the base init.
    message = newMessage;
    isLobby = lobby;
    delegate = newDelegate;
    addResourcesSearchPath();
    return GUIConfigurableLayer::init(
        engine::Array::create({String::create("Lobby"), String::create("FreeCoinsIcon")}));
}

void FreeCoinsIconLayer::uninitialize() {
    removeResourcesSearchPath();
    GUIConfigurableLayer::uninitialize();
}

EventMessage* FreeCoinsIconLayer::getMessage() const {
    return message;
}

AppConfiguration* FreeCoinsIconLayer::lazyConfiguration() const {
    const String fileName("floating_icon_configuration.plist");
    // The plain file name is first turned into the one for the target app.
    const auto* own = AppConfiguration::create(TargetAppUtils::getTargetAppSpecificPlistName(&fileName)->getCString());
    return own->getSubConfiguration("Lobby", "FreeCoinsIcon");
}

// ---- The message's pictures

void FreeCoinsIconLayer::addResourcesSearchPath() {
    searchPath = message ? locator()->getFilesManager()->getDynamicPopupPath(message) : nullptr;
    if (searchPath)
        engine::FileUtils::sharedFileUtils()->retainSearchPath(searchPath->getText());
}

void FreeCoinsIconLayer::removeResourcesSearchPath() {
    // Emptying searchPath first makes a second call do nothing, so onExit and uninitialize
    // together release the path once. The local pointer keeps the string alive for the release.
    if (const auto added = std::exchange(searchPath, nullptr))
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(added->getText());
}

void FreeCoinsIconLayer::onExit() {
    removeResourcesSearchPath();
    GUIConfigurableLayer::onExit();
}

// ---- The GUI

void FreeCoinsIconLayer::createGUI() {
    constexpr int beforeFadedGames = -250;  // those at the lobby's edge take no touches, nor let any through
    GUIConfigurableLayer::createGUI();
    if (getLobbyMainNode())
        getLobbyMainNode()->setVisible(isLobby);
    if (getGameMainNode())
        getGameMainNode()->setVisible(!isLobby);
    const StrongPointer<String> timeline = String::create("Default Timeline");
    for (auto* layout : {getLobbyFreeCoinsCCB(), getGameFreeCoinsCCB()})
        if (layout)
            CCBUtils::runRecursive(layout, timeline);
    for (auto* button : {getLobbyFreeCoinsBtn(), getGameFreeCoinsBtn()})
        if (button) {
            button->setTarget(this, &FreeCoinsIconLayer::onButtonClicked);
            if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
                menu->setTouchPriority(beforeFadedGames);
        }
    const std::string amount = getAmountText();
    for (auto* node : {getLobbyFreeCoinsLabel(), getGameFreeCoinsLabel()})
        if (auto* label = dynamic_cast<engine::LabelProtocol*>(node))
            label->setString(amount);
}

std::string FreeCoinsIconLayer::getAmountText() const {
    const auto* data = message ? message->getData() : nullptr;
    // Without message data the reward is built from a null type and a value of 0, so the label
    // still gets a text.
    const RewardProtocol reward(RewardProtocol::getRewardTypeFromString(data ? data->getRewardType() : nullptr),
                                data ? data->getRewardValue() : 0);
    const auto amount = static_cast<double>(reward.getTotalRewardValue(false));
    const auto* policy = getConfiguration()->findString("DisplayPolicy");
    const String usual("TournamentsPlayerPrize");
    const auto* text = DisplayPolicyUtils::formatValueForDisplayPolicy(
        amount, DisplayPolicyUtils::getDisplayPolicy(policy ? policy : &usual));
    // When the display policy yields no text, the amount is formatted with a maxLength of 4 and
    // one decimal.
    if (StringUtils::isStringEmpty(text))
        text = StringUtils::formatAmount(amount, {.maxLength = 4, .decimals = 1});
    return text->getText();
}

void FreeCoinsIconLayer::onButtonClicked(engine::Object* button) {
    // The click is tracked even when the delegate is gone.
    VizidTracking::AdMonetization::trackMonetizationEvent("Click", message);
    if (delegate)
        delegate->didSelectFreeCoinsAd(static_cast<engine::Node*>(button));
}
