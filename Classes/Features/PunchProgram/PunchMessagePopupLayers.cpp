/*
 * Builds the notices about the active card's periods and answers their buttons.
 * PunchMessagePopupCommon::createGUI() makes the greyed card, connects both buttons and reports
 * that the notice was shown; each subclass calls it first and then adds its own labels, sounds or
 * punches. The subclasses override the click handlers instead of connecting buttons of their own.
 * A click on the action button is reported, then either dismisses the popup here or goes on as a
 * popup event.
 */
#include "Classes/Features/PunchProgram/PunchMessagePopupLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchCardIconController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/NodeControllers/ActiveElement.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;
using engine::String;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;

// ---- What they share

PunchMessagePopupCommon::PunchMessagePopupCommon(Tracking_Event notice) : notice(notice) {}
PunchMessagePopupCommon::~PunchMessagePopupCommon() = default;

// The left-aligned node wins when the layout has both; the plain logo node is the fallback.
engine::Node* PunchMessagePopupCommon::lazyLogoContent() const {
    return getLeftAlignedNode() ? getLeftAlignedNode() : getLogoContentNode();
}

String* PunchMessagePopupCommon::getDefaultCollectionAtlasTag() const {
    return GUIConfigurable::lazyConfiguration()->findString("PunchProgram", "DefaultCollectionAtlasTag");
}

// Adds the default collection's atlas to those the frame needs, because pictures that a
// collection's own pack lacks are taken from there. Without a configured tag the list stays as the
// base class made it.
Array* PunchMessagePopupCommon::getAtlasDescriptorTags() const {
    auto* tags = FramedPunchPopupLayer::getAtlasDescriptorTags();
    if (getDefaultCollectionAtlasTag())
        tags->addObject(getDefaultCollectionAtlasTag());
    return tags;
}

// Subclasses must run this before they touch getIcon() or getItems(), which are null until then
// and can stay null afterwards.
void PunchMessagePopupCommon::createGUI() {
    FramedPunchPopupLayer::createGUI();
    const auto* program = getController()->getPunchProgram();
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    // Fills collection and card through its arguments. Both start as null, so without an active
    // card the icon is simply not made.
    PunchProgramUtils::findActiveCard(program, collection, card);
    const auto* active = program ? program->getActivePunchCard() : nullptr;
    if (card) {
        auto* pictures = getSpriteProvider();
        // Without a sprite provider the icon is still created, only with no picture.
        icon = PunchCardIconController::create(
            getPunchIconCCBNode(), pictures ? pictures->getCollectionCardSprite(collection, card, false) : nullptr,
            active->isSpecial(), true);
        // Grey is the common look of the notices; PunchMessageActivatedPopupLayer takes it off
        // again after this method.
        icon->setGrayColor(true);
    }
    items = PunchCardItemsController::create(getPunchCardCCBNode(), active);
    if (items)
        items->setGrayColor(true);

    // Ties a button to its handler and click sound. The ActiveElement is stored as the button's
    // user object, and a button that the layout lacks is passed over.
    const auto listen = [](engine::MenuItem* button, CallbackableProtocol::Callback* callback) {
        if (button)
            button->setUserObject(ActiveElement::create(button, callback, String::create("Press.wav")));
    };
    listen(getCloseButton(), DELEGATE(this, closeClicked));
    listen(getActionButton(), DELEGATE(this, actionClicked));
    trackNotice(Tracking_Action::Show);
}

void PunchMessagePopupCommon::onEnter() {
    FramedPunchPopupLayer::onEnter();
    runDefaultTimeline(getClockCCBFile());
    runDefaultTimeline(getActionCCBFile());
}

void PunchMessagePopupCommon::closeClicked(engine::Object*) {
    dismissSelf();
}

// The notice given to the constructor tells the reports of the subclasses apart; only the action
// varies from call to call.
void PunchMessagePopupCommon::trackNotice(Tracking_Action action) const {
    track(PunchProgramTracking::Tracking_Event_Name::Reminder, action, notice);
}

// The controller is the source of the time, so the label follows its period clock and not a value
// copied when the popup opened. The two flags choose whether days and hours are shown: the
// extension notice asks for both, the others for neither.
void PunchMessagePopupCommon::showTimeLeft(engine::Label* label, bool days, bool hours) const {
    if (!label)
        return;
    auto* timer = LabelTimerWrapper::create(label, "%s", {.days = days, .hours = hours});
    timer->setUpdateSource(TimerUpdateProxy::WithExpirable::create(timer, getController()), true);
}

// ---- The final period

PunchMessageActivatedPopupLayer* PunchMessageActivatedPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchMessageActivatedPopupLayer;
    return engine::created(
        popup, popup->init("PunchMessageActivatedPopup", PunchProgramPopupType::MessageActivated, delegate));
}

PunchMessageActivatedPopupLayer::PunchMessageActivatedPopupLayer()
    : PunchingPopupLayer(Tracking_Event::FinalExtensionStart) {}

// Undoes the grey of the base class and prepares the card for the punches. The player can't leave
// before they are set: the close button is hidden and the action button disabled until
// onPunchesSet().
void PunchMessageActivatedPopupLayer::createGUI() {
    PunchMessagePopupCommon::createGUI();
    if (getIcon())
        getIcon()->setGrayColor(false);
    if (getItems()) {
        getItems()->setGrayColor(false);
        // This popup listens to the punch animation, and the punches use the node from its own
        // layout.
        getItems()->setPunchAnimationDelegate(this);
        getItems()->setPunchNode(getPunchNode());
    }
    show(getCloseButton(), false);
    if (getActionButton())
        getActionButton()->setEnabled(false);
    // Runs until closeClicked() stops it.
    playMusic("Silence.mp3");
}

// Gives back both ways out that createGUI() took away.
void PunchMessageActivatedPopupLayer::onPunchesSet() {
    show(getCloseButton(), true);
    if (getActionButton())
        getActionButton()->setEnabled(true);
}

// Both buttons end up here, so the music stops whichever one is pressed.
void PunchMessageActivatedPopupLayer::closeClicked(engine::Object* sender) {
    stopMusic();
    PunchMessagePopupCommon::closeClicked(sender);
}

// The base method calls the virtual closeClicked(), which leads to the override above: the music
// stops first, then the popup is dismissed.
void PunchMessageActivatedPopupLayer::actionClicked(engine::Object* sender) {
    play("Punches_CTA.wav");
    trackNotice(Tracking_Action::Click);
    PunchMessagePopupCommon::actionClicked(sender);
}

// ---- The standard period

PunchMessageNoticePopupLayer* PunchMessageNoticePopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchMessageNoticePopupLayer;
    return engine::created(popup,
                           popup->init("PunchMessageNoticePopup", PunchProgramPopupType::MessageNotice, delegate));
}

PunchMessageNoticePopupLayer::PunchMessageNoticePopupLayer()
    : PunchMessagePopupCommon(Tracking_Event::StandardExpiration) {}

void PunchMessageNoticePopupLayer::createGUI() {
    PunchMessagePopupCommon::createGUI();
    showTimeLeft(getStandardPeriodLabel(), false, false);
    // The controller's reminder message is dropped as soon as the notice is built, whether or not
    // the player clicks anything.
    getController()->setStandardPeriodExpirationReminderMessage(nullptr);
}

// Doesn't go through the base method, so it has to dismiss the popup itself once the sale message
// has been asked for.
void PunchMessageNoticePopupLayer::actionClicked(engine::Object*) {
    trackNotice(Tracking_Action::Click);
    locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    dismissSelf();
}

// ---- The last chance

PunchMessageLastChancePopupLayer* PunchMessageLastChancePopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchMessageLastChancePopupLayer;
    return engine::created(
        popup, popup->init("PunchMessageLastChancePopup", PunchProgramPopupType::MessageLastChance, delegate));
}

PunchMessageLastChancePopupLayer::PunchMessageLastChancePopupLayer()
    : PunchMessagePopupCommon(Tracking_Event::EligiblePurchaseExtensionOffer) {}

// Shows two times: a running one for how long the offer stands, and a fixed one for the length of
// the final period. Without an active card or its expiration data the second label keeps the text
// of the layout.
void PunchMessageLastChancePopupLayer::createGUI() {
    PunchMessagePopupCommon::createGUI();
    showTimeLeft(getExtensionPurchaseLimitationLabel(), false, false);
    const auto* program = getPunchProgram();
    const auto* card = program ? program->getActivePunchCard() : nullptr;
    if (card && card->getExpiration())
        setText(getFinalPeriodLabel(), textOf(StringUtils::timeStringFromSeconds(static_cast<long long>(
                                           card->getExpiration()->getFinalPeriodDurationSeconds()))));
}

// Only hands the event on; the popup isn't dismissed here, unlike in the standard period's notice.
void PunchMessageLastChancePopupLayer::actionClicked(engine::Object*) {
    trackNotice(Tracking_Action::Click);
    handleNonPausingEvent(PunchProgramPopupEvent::PurchaseNowClicked);
}

// ---- The extension

PunchMessageExtendedPopupLayer* PunchMessageExtendedPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchMessageExtendedPopupLayer;
    return engine::created(popup,
                           popup->init("PunchMessageExtendedPopup", PunchProgramPopupType::MessageExtended, delegate));
}

PunchMessageExtendedPopupLayer::PunchMessageExtendedPopupLayer()
    : PunchMessagePopupCommon(Tracking_Event::FreeExtensionExpiration) {}

void PunchMessageExtendedPopupLayer::createGUI() {
    PunchMessagePopupCommon::createGUI();
    showTimeLeft(getTimerLabel(), true, true);
    play("2_card_combo.wav");
}

// Must not call the base method: that one calls closeClicked(), which this class forwards back to
// actionClicked(), and the two would call each other without end. The closing event at the end
// takes its place.
void PunchMessageExtendedPopupLayer::actionClicked(engine::Object*) {
    trackNotice(Tracking_Action::Click);
    // The extension is acknowledged before the popup asks to be closed, so both buttons send the
    // two events in this order.
    handleNonPausingEvent(PunchProgramPopupEvent::ExpirationFreeExtendClicked);
    handleNonPausingEvent(PunchProgramPopupEvent::CloseClicked);
}
