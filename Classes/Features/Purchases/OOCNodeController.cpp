/*
 * Keeps a star on screen in step with the current offer. Every observer callback leads to
 * updateState(), which asks getMessage() for the offer and then creates, updates or dismisses the
 * star. A press on the star opens the offer's popup. The offer is held strongly, the star and the
 * two nodes only weakly.
 */
#include "Classes/Features/Purchases/OOCNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/OutOfCoinsLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Sound/AudioEngine.h"

static DynamicPopupsController* popups() {
    return locator()->getControllers()->getDynamicPopupsController();
}

OOCNodeController::OOCNodeController() = default;
OOCNodeController::~OOCNodeController() = default;

bool OOCNodeController::init(engine::Node* newContainer, engine::Node* newMenuNode) {
    // Each missing node is reported by itself, so two reports come when both are missing.
    if (!newContainer)
        REPORT_ASSERTION("OOCNodeController: OOCLayerConteinerNode must be provided");
    if (!newMenuNode)
        REPORT_ASSERTION("OOCNodeController: MenuNode must be provided");
    if (!newContainer || !newMenuNode)
        return false;
    container = newContainer;
    menuNode = newMenuNode;
    popups()->addObsever(this);
    // An offer may be there already, so the first star doesn't wait for a callback. The nodes have
    // to be set by now.
    updateState();
    return true;
}

OutOfCoinsLayer* OOCNodeController::getOutOfCoinsLayer() const {
    return star;
}

EventMessage* OOCNodeController::getMessage() {
    // This getter changes state: it drops an offer that is no longer relevant, after reporting it
    // and ending the subscription, while the pointer is still set.
    if (message && !message->isRelevant()) {
        locator()->getGATracker()->trackGeneralSaleStar(message, engine::String::create("Star Disappear"));
        message->removeObsever(this);
        message = nullptr;
    }
    // A new offer is looked for only when none is held, so a relevant one is never replaced by
    // another. One call can drop the old offer and take the next.
    auto* next = message ? nullptr : popups()->getActiveCachedMessageWithRightLobbyIcon();
    if (next && next->isRelevant()) {
        locator()->getGATracker()->trackGeneralSaleStar(next, engine::String::create("Star Appear"));
        message = next;
        message->addObsever(this);
    }
    return message;
}

void OOCNodeController::updateState() {
    constexpr int touchPriority = -2, belowTheBar = -10;
    if (!getMessage())
        return dismissOOCLayer();
    if (!star && container) {
        // Without data or a sale the star gets a null icon, which gives it the bottom layout.
        const auto* sale = message->getData() ? message->getData()->getSale() : nullptr;
        auto* layer =
            OutOfCoinsLayer::create(message->getDuration(), message->getSecondsLeftToExpiration(),
                                    sale ? sale->getIconVisual() : nullptr, container->getContentSize().height,
                                    menuNode, this, engine::ObjectSelector(&OOCNodeController::onOOCLayerClicked));
        layer->setTouchPriority(touchPriority);
        layer->setTouchEnabled(true);
        // The negative order puts the star behind the container's children of a higher order. As
        // `star` is weak, it is the parent that has to keep the layer.
        container->addChild(layer, belowTheBar);
        star = layer;
    }
    if (star && message->getHasTimer())
        star->updateTimer(message->getSecondsLeftToExpiration());
}

void OOCNodeController::dismissOOCLayer() {
    if (star)
        star->hide();
    // Cleared at once, though the old layer may still play its closing timeline, so that a new
    // offer can get a star of its own.
    star = nullptr;
}

void OOCNodeController::onOOCLayerClicked(engine::Object*) {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    // The click sounds in any case, but nothing opens while other popups wait in the queue.
    if (!message || locator()->getGUIManager()->getPopupsInQueueNumber() > 0)
        return;
    // Showing the message may call back into updateState() and clear `message`; this copy keeps
    // the offer alive for the tracking below.
    const StrongPointer<EventMessage> shown = message;
    popups()->showMessage(shown);
    locator()->getGATracker()->trackGeneralSaleStar(shown, engine::String::create("Click"));
}
