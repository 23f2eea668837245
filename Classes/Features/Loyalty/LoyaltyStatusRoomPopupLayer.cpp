/*
 * Fills the popup with the player's current status, the progress to the next one and the cards of
 * those that follow, then moves the group towards the middle if some places stay empty. The data
 * comes from LoyaltyPopupParts, and the economy version decides the layout section and the
 * wording. Closing runs through dismissSelf, and popupClosed then tells the delegate. The benefits
 * button presents a second popup without dismissing this one.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusRoomPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusRoomBarLayer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Utils/Configuration/Localizer.h"

using engine::Node;
using engine::String;
using LoyaltyTracking::Tracking_Event_Loyalty;
using Popup = LoyaltyStatusRoomPopupLayer;

bool Popup::init(StatusLevelPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    const char* section = EconomyProfileUtils::isEconomyVersionGen2() ? "LoyaltyStatusNewRoom" : "LoyaltyStatusRoom";
    return init(engine::Array::create({String::create("Popups"), String::create(section)}));
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    populateUI();
    LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty::MainPopupShow);
}

void Popup::populateUI() {
    showCurrentStatus();
    showProgress();
    showNextStatuses();
    connect(getCloseButton(), &Popup::dismissClicked);
    connect(getBenefitButton(), &Popup::benefitsButtonClicked);
}

void Popup::showCurrentStatus() {
    const auto* status = LoyaltyPopupParts::getProgress().current;
    LoyaltyPopupParts::showCard(getCardSprite(), status);
    // Without a status the multiplier is shown as 1.
    const double multiplier = status ? status->getDepositMultiplier() : 1;
    setText(getMultiplierLabel(),
            EconomyProfileUtils::isEconomyVersionGen2()
                ? "x" + LoyaltyPopupParts::withOneDecimal(multiplier)
                : locator()->getLocalizer()->format("LoyaltyStatus_MultiplierFormat", multiplier));
}

void Popup::showProgress() {
    const auto progress = LoyaltyPopupParts::getProgress();
    // The bar never looks empty, and reaches its end only with the last point.
    const float shown = progress.percentage >= 100 ? progress.percentage : progress.percentage * 0.9266f + 3.67f;
    // Below 100 the value is squeezed into 3.67 to about 96.3: 0 gives 3.67 and 50 stays at 50.
    LoyaltyPopupParts::showAsBar(getProgressSprite(), shown);
    // The fraction is cut off, not rounded, so 99.9 reads 99% and 100% appears only when it is
    // reached.
    const std::string percentage = std::to_string(static_cast<int>(progress.percentage)) + "%";
    setText(getProgressPercentageShadowLabel(), percentage);
    setText(getProgressPercentageLabel(), percentage);

    const auto* localizer = locator()->getLocalizer();
    using LoyaltyPopupParts::withSeparators;
    if (EconomyProfileUtils::isEconomyVersionGen2()) {
        // Points may exceed what is required: 1500 of 1200 gives 0 left, not -300.
        const long long left = std::max(0LL, progress.required - progress.points);
        setText(getProgressStarsLabel(), localizer->format("LoyaltyStatusRoom_LeftToNextStatus"));
        setText(getProgressZuvStarsLabel(), localizer->format("LoyaltyStatusRoom_LeftFormat", withSeparators(left)));
    } else {
        setText(getProgressStarsLabel(),
                localizer->format("LoyaltyStatusRoom_ProgressFormat", withSeparators(progress.points),
                                  withSeparators(progress.required)));
        setText(getProgressZuvStarsLabel(), localizer->format("LoyaltyStatusRoom_ProgressStars"));
    }
}

// Does nothing without a place, so callers can pass a layout node that may be null.
static void addBar(Node* place, const LoyaltyStatus* status, bool isNext) {
    auto* bar = place ? LoyaltyStatusRoomBarLayer::create() : nullptr;
    if (!bar)
        return;
    bar->setLoyaltyStatus(status);
    bar->setTextVisible(isNext);
    bar->setPosition(place->getContentSize().width / 2, place->getContentSize().height / 2);
    place->addChild(bar);
}

void Popup::showNextStatuses() {
    const auto progress = LoyaltyPopupParts::getProgress();
    if (progress.next)
        addBar(getNextStatusLayer(), progress.next, true);
    if (auto* crop = getNextStatusLayerCrop4())
        NodeUtils::convertToBaseLayer(crop, {});

    Node* const places[] = {getNextStatusLayer1(), getNextStatusLayer2(), getNextStatusLayer3(), getNextStatusLayer4()};
    const auto later = LoyaltyPopupParts::getStatusesAbove(progress.target);
    // `last` follows the rightmost place in use, which center takes as the group's right edge.
    const Node* last = progress.next ? getNextStatusLayer() : nullptr;
    for (std::size_t i = 0; i < std::size(places); ++i) {
        // Places without a status are hidden, and statuses beyond the fourth are not shown.
        show(places[i], i < later.size());
        if (i >= later.size())
            continue;
        addBar(places[i], later[i], false);
        last = places[i];
    }
    // With all four places filled the group keeps its position from the layout.
    if (later.size() < std::size(places))
        center(last);
}

// Takes the middle between the own status's left edge and the right edge of `last` plus a margin.
// An own status at 100 and 160 wide starts at 20; a last node at 420 and 120 wide ends at 500, so
// the middle is 260. A group at 400 with scale 1 then moves by 140 to 540. It only ever moves
// right: a way below 1 is ignored. Without `last` the own status's position is the middle.
void Popup::center(const Node* last) {
    constexpr float margin = 20;
    auto* group = getStatusContentLayer();
    const auto* own = getStatusLayer();
    if (!group || !own)
        return;
    const int place = static_cast<int>(group->getPositionX());
    int middle = static_cast<int>(own->getPositionX());
    if (last) {
        const int left = static_cast<int>(static_cast<float>(middle) - own->getContentSize().width / 2);
        const int right = static_cast<int>(last->getPositionX() + last->getSizeScaled().width / 2 + margin);
        middle = left + (right - left) / 2;
    }
    const int way = static_cast<int>(group->getScaleX() * static_cast<float>(place - middle));
    if (way >= 1)
        group->setPositionX(static_cast<float>(place + way));
}

void Popup::dismissClicked(engine::Object*) {
    // A second click during the dismissal must not play the sound or dismiss again.
    if (isBeingDismissed())
        return;
    onPopupClosedByAndroidHWBackButton();
    dismissSelf();
}

void Popup::popupClosed() {
    GUIConfigurablePopupLayer::popupClosed();
    if (delegate)
        delegate->statusLevelPopupLayerDidClose();
}

void Popup::benefitsButtonClicked(engine::Object*) {
    playClick();
    LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty::MainPopupClick);
    // The typed null picks the init that takes a delegate over the one that takes an array. Nobody
    // is told when that popup closes.
    LoyaltyStatusBenefitsPopupLayerDelegate* nobody = nullptr;
    locator()->getGUIManager()->presentPopupLayer(LoyaltyStatusBenefitsPopupLayer::create(nobody), true);
}
