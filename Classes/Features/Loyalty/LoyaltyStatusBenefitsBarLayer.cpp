/*
 * Shows one loyalty status as a bar with its card, title and benefits, and marks whether it is the
 * player's current or next one. Setting the status writes all of this in one go, and the two
 * animations later raise or lower the card and fade the texts. What is current or next is asked of
 * the shared progress each time and not stored, so an animation can follow a change that came
 * after the status was set. The status pointer is the only state declared by use here, and the
 * drawing steps need it to be set.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsBarLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Label;
using engine::Node;
using engine::Point;
using Bar = LoyaltyStatusBenefitsBarLayer;

namespace {

// Shared by moves and fades, so that a card and its texts arrive together.
constexpr float turnSeconds = 0.3f;

void fade(Node* node, std::uint8_t opacity) {
    if (node)
        node->runAction(engine::FadeTo::create(turnSeconds, opacity));
}

void write(Label* label, const std::string& text) {
    if (label)
        FitLabelWidthWrapper::create(label)->setString(text.c_str());
}

std::string times(double multiplier) {
    return "x" + LoyaltyPopupParts::withOneDecimal(multiplier);
}

// A bonus of 0 is shown as a dash, and 12.5 as "+12.5%".
std::string addition(double percentage) {
    return percentage == 0 ? "-" : "+" + LoyaltyPopupParts::withOneDecimal(percentage) + "%";
}

}  // namespace

Bar::LoyaltyStatusBenefitsBarLayer() = default;
Bar::~LoyaltyStatusBenefitsBarLayer() = default;

AppConfiguration* Bar::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "LoyaltyStatusBenefits", "Bar");
}

void Bar::setLoyaltyStatus(LoyaltyStatus* status) {
    // Null is stored too, but nothing is drawn for it, as the steps below use the status without a
    // check. What was shown before stays.
    loyaltyStatus = status;
    if (!status)
        return;
    writeBenefits();
    LoyaltyPopupParts::showCard(getCardSprite(), status);
    showTitle();
    showProgress();
}

void Bar::writeBenefits() {
    const LoyaltyStatus& status = *loyaltyStatus;
    const bool addsPercentage = EconomyProfileUtils::isEconomyVersionGen2();
    // In the second economy these rows all show the one percentage for free bonuses, otherwise
    // each shows its own multiplier, such as "x1.5". The coin row keeps its deposit multiplier in
    // both.
    const auto benefit = [&](double multiplier) {
        return addsPercentage ? addition(status.getFreeBonusesPercentage()) : times(multiplier);
    };
    const struct {
        Label *label, *shadow;
        std::string text;
    } benefits[] = {{getCoinLabel(), getShadowCoinLabel(), times(status.getDepositMultiplier())},
                    {getFreeCoinsLabel(), getShadowFreeCoinsLabel(), benefit(status.getFreeCoinsMultiplier())},
                    {getFreeSpinBetLabel(), getShadowFreeSpinBetLabel(), benefit(status.getFreeSpinsBetMultiplier())},
                    {getDailyBonusLabel(), getShadowDailyBonusLabel(), benefit(status.getDailyBonusMultiplier())},
                    {getStoreBonusLabel(), getShadowStoreBonusLabel(),
                     TargetAppUtils::shouldShowLoyaltyStoreBonus ? benefit(status.getStoreBonusMultiplier()) : ""}};
    // Label and shadow are separate nodes and must get the same text. The store row's text is
    // empty where the app doesn't show that bonus, which clears the label.
    for (const auto& [label, shadow, text] : benefits) {
        write(label, text);
        write(shadow, text);
    }
}

void Bar::showTitle() {
    // The name of the picture comes from the localizer, with the status id filled in, so the title
    // can differ by language.
    const std::string name =
        locator()->getLocalizer()->format("loyalty_status_bar_image_format", loyaltyStatus->getStatusId());
    auto* frame = engine::SpriteFrameCache::shared().getFrame(name);
    auto* title = getStatusSprite();
    if (!frame || !title)
        return;
    title->setDisplayFrame(frame);
    title->setSizeScaled(title->getParent()->getContentSize());
}

void Bar::showProgress() {
    const auto progress = LoyaltyPopupParts::getProgress();
    const bool isCurrent = isCurrentStatus();
    // A status counts as next only if it isn't the current one. At the top there is no next
    // status, so no bar gets this mark.
    const bool isNext = !isCurrent && progress.next && loyaltyStatus->getStatusId() == progress.next->getStatusId();
    for (Node* node : std::initializer_list<Node*>{getGlowSprite(), getProgressLayer(), getProgressPercentage(),
                                                   getBackgroundGlowSprite(), getYourStatusSprite()})
        show(node, isCurrent);
    show(getNextStatusSprite(), isNext);
    if (isCurrent) {
        LoyaltyPopupParts::showAsBar(getProgressFgSprite(), progress.percentage);
        // The fraction is cut off, not rounded: 99.9 is shown as 99%, so 100% appears only when
        // the goal is reached.
        if (auto* label = getProgressPercentage())
            label->setString((std::to_string(static_cast<int>(progress.percentage)) + "%").c_str());
    }
    // The cards of the current and the next status rest at the upper place, the others at the
    // lower one.
    const auto* place = isCurrent || isNext ? getTopCardLayer() : getBottomLayer();
    if (auto* card = getCardLayer(); card && place)
        card->setPosition(place->getPosition());
}

bool Bar::isCurrentStatus() const {
    const auto* current = LoyaltyPopupParts::getProgress().current;
    return current && loyaltyStatus && loyaltyStatus->getStatusId() == current->getStatusId();
}

void Bar::showAnimation() {
    constexpr Point raise{0, 33};
    const auto* next = LoyaltyPopupParts::getProgress().next;
    if (next && loyaltyStatus && loyaltyStatus->getStatusId() == next->getStatusId())
        fade(getNextStatusSprite(), 255);
    // The card of the current status already lies at the upper place, so it is neither moved nor
    // faded in.
    if (isCurrentStatus())
        return;
    if (auto* card = getCardLayer(); card && getBottomLayer()) {
        const Point folded = getBottomLayer()->getPosition();
        // The card starts from the lower place wherever it was before. With that place at y 10 it
        // rises to 43.
        card->setPosition(folded);
        card->runAction(engine::MoveTo::create(turnSeconds, folded + raise));
    }
    fadeValues(255);
}

void Bar::hideAnimation() {
    // The goal is a fixed position and not a step down, so a card caught halfway up also ends at
    // the lower place.
    if (auto* card = getCardLayer(); card && getBottomLayer())
        card->runAction(engine::MoveTo::create(turnSeconds, getBottomLayer()->getPosition()));
    fade(getNextStatusSprite(), 0);
    fadeValues(0);
}

// Takes the card picture and the benefits with their shadows. The title is not among them and
// stays as it is; a node that the layout lacks is passed over by fade.
void Bar::fadeValues(std::uint8_t opacity) const {
    for (Node* node : std::initializer_list<Node*>{
             getCardSprite(), getCoinLabel(), getFreeCoinsLabel(), getFreeSpinBetLabel(), getDailyBonusLabel(),
             getStoreBonusLabel(), getShadowCoinLabel(), getShadowFreeCoinsLabel(), getShadowFreeSpinBetLabel(),
             getShadowDailyBonusLabel(), getShadowStoreBonusLabel()})
        fade(node, opacity);
}
