/*
 * Builds the counter's layers from a resource configuration and decides what a tap on them does.
 * createGUI makes a layer for each listed section and queues it, and the next updateGUI fits the
 * queued layers to their parents. Layer controllers report taps through onLayerControllerClick,
 * which sorts them by class: the icon toggles the Info panel and holds back the InfoAuto one,
 * while either panel asks for the campaign's message. Game events subscribed in init set and clear
 * the lock that panel taps respect.
 */
#include "Classes/Features/Campaigns/CampaignCounterContent.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"

namespace CampaignCounterIcon {

bool ContentController::init(QuellarGameConfiguration* configuration) {
    if (!configuration)
        return REPORT_ASSERTION("rootConfiguration may not be NULL"), false;
    rootConfiguration = configuration;
    subscribeGameplayEvents();
    return true;
}

void ContentController::uninitialize() {
    unsubscribeGameplayEvents();
    BaseGUIController_GameConfigured::uninitialize();
}

// DEACTIVATE_UI sets triggersLocked and either activating event clears it, so a restricted
// activation is already enough to let panel taps through again.
void ContentController::subscribeGameplayEvents() {
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    auto* events = QuellarGameEventManager::sharedManager();
    dispatcher->addCallbackForEvent(DELEGATE(this, onCampaignTriggerLocked), events->DEACTIVATE_UI);
    dispatcher->addCallbackForEvents(DELEGATE(this, onCampaignTriggerUnlocked),
                                     engine::Array::create({events->ACTIVATE_UI, events->ACTIVATE_UI_RESTRICTEDLY}));
}

// Takes each delegate off whatever events it was added for, so a further event for an existing
// handler needs no line here, but a new handler does.
void ContentController::unsubscribeGameplayEvents() {
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onCampaignTriggerLocked));
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onCampaignTriggerUnlocked));
}

// ---- Layers

static constexpr std::pair<ContentController::LayerType, const char*> sections[] = {
    {ContentController::LayerType::Icon, "Icon"},
    {ContentController::LayerType::Info, "Info"},
    {ContentController::LayerType::InfoAuto, "InfoAuto"}};

// Leaves the node as it is without a parent, and keeps its size while the parent's width or height
// is still zero, since fitting to that would collapse it.
void ContentController::alignInParent(engine::Node* node) {
    const auto* parent = node ? node->getParent() : nullptr;
    if (!parent)
        return;
    node->setAnchorPoint(0, 0);
    node->setPosition(0, 0);
    if (const engine::Size room = parent->getContentSize(); room.width > 0 && room.height > 0)
        node->setSizeScaled(room);
}

void ContentController::createGUI() {
    // Outer node first: the root takes its size from the parent that has just been resized.
    alignInParent(getRootNode()->getParent());
    alignInParent(getRootNode());
    newLayers.clear();
    for (const auto& [type, section] : sections) {
        auto* node = getLayerNode(type);
        if (!node)
            continue;
        auto* layer = GUIControllableLayer::create(rootConfiguration->getSubConfiguration(section),
                                                   static_cast<GUIControllerProtocol*>(getLayerController(type)));
        if (!layer)
            continue;
        node->addChild(layer);
        newLayers.emplace_back(layer);
    }
}

void ContentController::updateGUI() {
    for (engine::Node* layer : newLayers)
        alignInParent(layer);
    newLayers.clear();
}

void ContentController::deleteGUI() {
    // A restart still pending would otherwise call startShowing on a panel whose layer is being
    // removed.
    infoAutoRestart.unschedule();
    for (const auto& [type, section] : sections)
        if (auto* node = getLayerNode(type))
            node->removeAllChildren();
}

static void reportUnrecognized(ContentController::LayerType type) {
    const std::string failure = engine::format("Unrecognized LayerType: %d!", static_cast<int>(type));
    REPORT_ASSERTION(failure.c_str());
}

engine::Node* ContentController::getLayerNode(LayerType type) const {
    switch (type) {
        case LayerType::Icon:
            return getIconNode();
        case LayerType::Info:
            return getInfoNode();
        case LayerType::InfoAuto:
            return getInfoAutoNode();
        default:
            return reportUnrecognized(type), nullptr;
    }
}

LayerController::Abstract* ContentController::getLayerController(LayerType type) {
    // The slot is a weak pointer, so it is empty on first use and again once the controller has
    // been released; both cases go on to create a new one.
    auto& controller = layerControllers[type];
    if (controller)
        return controller;
    switch (type) {
        case LayerType::Icon:
            return controller = LayerController::Icon::create(static_cast<LayerController::Delegate*>(this));
        case LayerType::Info:
            return controller = LayerController::Info::create(static_cast<LayerController::Delegate*>(this));
        case LayerType::InfoAuto:
            return controller = LayerController::InfoAuto::create(static_cast<LayerController::Delegate*>(this));
        default:
            return reportUnrecognized(type), nullptr;
    }
}

// A null controller fails each cast and gives None.
ContentController::LayerType ContentController::getLayerControllerType(const LayerController::Abstract* controller) {
    if (dynamic_cast<const LayerController::Icon*>(controller))
        return LayerType::Icon;
    if (dynamic_cast<const LayerController::Info*>(controller))
        return LayerType::Info;
    return dynamic_cast<const LayerController::InfoAuto*>(controller) ? LayerType::InfoAuto : LayerType::None;
}

template <class Controller>
Controller* ContentController::existing(LayerType type) const {
    // Uses find because operator[] would add an empty slot. The result is null if the controller
    // was not made yet, has gone or is of another class.
    const auto found = layerControllers.find(type);
    return found == layerControllers.end() ? nullptr : dynamic_cast<Controller*>(found->second.getObject());
}

// ---- Clicks

void ContentController::onLayerControllerClick(LayerController::Abstract* layer) {
    switch (getLayerControllerType(layer)) {
        case LayerType::Icon:
            return onIconClicked();
        case LayerType::Info:
        case LayerType::InfoAuto:
            return onPanelClicked();
        default:
            break;
    }
}

static bool doesChallengeWait() {
    const auto* popups = locator()->getControllers()->getDynamicPopupsController();
    if (!popups->hasPendingMessages())
        return false;
    const auto waiting = popups->getPendingMessages()->all<EventMessage>();
    // One pending event message that names a challenge is enough; -1 stands for none.
    return std::any_of(waiting.begin(), waiting.end(), [](const EventMessage* message) {
        return Challenges::Utils::getChallengeID(message->getData()) != -1;
    });
}

/// The panel lies above popups: what lies open stays on top, and a second tap brings nothing.
void ContentController::onPanelClicked() const {
    const bool isAPopupOpen = locator()->getGUIManager()->getPopupsInQueueNumber() > 0;
    if (!isAPopupOpen && !doesChallengeWait() && !triggersLocked)
        CampaignUtils::showInfoMessageForCounter();
}

void ContentController::onIconClicked() {
    auto* info = existing<LayerController::Info>(LayerType::Info);
    auto* infoAuto = existing<LayerController::InfoAuto>(LayerType::InfoAuto);
    if (!info)
        return;
    if (info->isShown()) {
        // Closed by hand, the Info panel gives way at once: the auto panel's full delay begins
        // from this tap.
        info->hide();
        if (infoAuto)
            infoAuto->startShowing();
        return;
    }
    if (infoAuto) {
        // Puts the auto panel away so that the two don't show together. The restart waits for
        // Info's display time, and startShowing then adds its own delay: with the fallback times
        // of 3 and 15 seconds, the auto panel is due about 18 seconds after the tap.
        infoAuto->stopShowing();
        infoAutoRestart.unschedule();
        infoAutoRestart.scheduleOnce(info->getShowingDuration());
    }
    info->show();
}

void ContentController::restartInfoAuto(float) {
    // Looked up anew, as the controller may have gone while the timer ran.
    if (auto* infoAuto = existing<LayerController::InfoAuto>(LayerType::InfoAuto))
        infoAuto->startShowing();
}

}  // namespace CampaignCounterIcon
