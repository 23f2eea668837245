/*
 * Turns a reward into what a cell shows: icon, name and amount. kindOf maps the server's type
 * number to a Kind, from which nameOf builds the key of a localised text. The list row picks its
 * icon by the reward's type string and centres its texts; the support cell picks its icon by Kind
 * and fits the amount to its label. They also part on unknown numbers: the row shows no name, the
 * support cell treats them as credits.
 */
#include "Classes/Features/BonusDistribution/BonusDistributionItems.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Player/PunchReward.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Render/SpriteFrameCache.h"

namespace {

// What the server's numbers stand for.
constexpr int punches = 8;
constexpr int loyaltyPoints = 14;

// The views point at literals, so copies of a Kind stay valid. The text is the singular stem of
// the localisation key.
struct Kind {
    std::string_view name;  // of the support's icon and, with an ending, of the texts
    std::string_view text;
};

constexpr Kind credits{"Credits", "Credit"};

/// Nothing for numbers that have no name of their own.
std::optional<Kind> kindOf(int rewardTypeId) {
    switch (rewardTypeId) {
        case 1:
        case 2:
        case 12:
        case 13:
        case 15:
            return credits;
        case 5:
            return Kind{"LevelUp", "LevelUp"};
        case 6:
        case 7:
            return Kind{"PremiumTokens", "PremiumToken"};
        case punches:
            return Kind{"Punches", "Punch"};
        case 9:
            return Kind{"FreeSpins", "FreeSpin"};
        case loyaltyPoints:
            return Kind{"LoyaltyPoints", "LoyaltyPoint"};
        default:
            return {};
    }
}

// An amount of 3 with the text "Punch" looks up "bonus_distribution_PunchesName", an amount of 1
// "bonus_distribution_PunchName". Zero takes the plural. A missing text gives "" and not null.
const char* nameOf(const Kind& kind, long long amount) {
    const char* ending = amount == 1 ? "" : kind.text == "Punch" ? "es" : "s";
    const auto key = "bonus_distribution_" + std::string(kind.text) + ending + "Name";
    const char* name = locator()->getLocalizer()->getCString(key.c_str());
    return name ? name : "";
}

/// As the server wants such figures written.
std::string describeTotal(const PunchReward* reward) {
    const auto total = static_cast<double>(reward->getTotalReward());
    const auto* text = DisplayPolicyUtils::formatValueForDisplayPolicy(
        total, DisplayPolicyUtils::getDisplayPolicy("DistributedGiftsDisplayPolicy"));
    // Without a text from the display policy, the plain amount format is used.
    return text ? "+ " + text->getText() : textOf(StringUtils::formatAmount(total, {.prefix = "+ "}));
}

void write(engine::Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

}  // namespace

AppConfiguration* AbstractBonusDistributionItem::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", section, "Item");
}

bool AbstractBonusDistributionItem::showIcon(const std::string& frameName) {
    auto* frame = engine::SpriteFrameCache::shared().getFrame(frameName);
    // Tells whether the frame exists, even when there is no node to show it, so a missing node
    // doesn't send setReward to its fallback icon.
    if (!frame || !getTitleNode())
        return frame != nullptr;
    getTitleNode()->setDisplayFrame(frame);
    getTitleNode()->setScale(1);
    return true;
}

// ---- The list

const char* BonusDistributionListItem::nameForReward(const PunchReward* reward) const {
    const auto kind = kindOf(reward->getRewardTypeID());
    return kind ? nameOf(*kind, reward->getTotalReward()) : "";
}

void BonusDistributionListItem::setReward(const PunchReward* reward) {
    constexpr float punchesFontFactor = 1.6f;
    const auto iconOf = [](const std::string& type) { return "icons/bonus_alert_icon_" + type + ".png"; };
    if (!showIcon(iconOf(textOf(reward->getRewardTypeString()))))
        showIcon(iconOf("Credits"));
    const std::string amount =
        textOf(StringUtils::formatAmount(reward->getTotalReward(), {.prefix = "+ ", .maxLength = 6}));
    const int id = reward->getRewardTypeID();
    const bool isCredits = kindOf(id) && kindOf(id)->name == credits.name;
    // Credits follow the display policy; other kinds keep the short form made above.
    write(getAmountLabel(), isCredits ? describeTotal(reward) : amount);
    write(getTypeLabel(), nameForReward(reward));
    // Emptied for the other kinds; punches get their own text below.
    write(getAmountIconLabel(), id == loyaltyPoints ? amount : "");
    if (auto* label = getAmountIconLabel(); label && id == punches) {
        if (getTitleNode())
            label->setPosition(getTitleNode()->getPosition());
        // Grows from the present size, 20 to 32 for example, so an item is meant to get its
        // punches reward once, as createContainer does it.
        if (label->getFontSize() > 0)
            label->setFontSize(label->getFontSize() * punchesFontFactor);
        write(label, textOf(StringUtils::formatAmount(reward->getAmount(), {.prefix = "+", .maxLength = 3})));
    }
    // Comes last because it measures the texts written above.
    centreTexts();
}

void BonusDistributionListItem::centreTexts() {
    auto *amount = getAmountLabel(), *type = getTypeLabel();
    if (!amount || !type || !amount->getParent())
        return;
    // Centres the two labels as one line. In a parent 300 wide, an amount of 80 and a type of 120
    // start at 150 - 100 = 50, which puts their middles at 90 and 190. The positions count on
    // labels anchored at their centre.
    const float amountWidth = amount->getSizeScaled().width, typeWidth = type->getSizeScaled().width;
    const float middle = amount->getParent()->getContentSize().width / 2;
    const float left = middle - (amountWidth + typeWidth) / 2;
    amount->setPosition(left + amountWidth / 2, amount->getPosition().y);
    type->setPosition(left + amountWidth + typeWidth / 2, type->getPosition().y);
}

// ---- The support's strip

const char* BonusDistributionSupportListItem::nameForReward(const PunchReward* reward) const {
    return nameOf(kindOf(reward->getRewardTypeID()).value_or(credits), reward->getTotalReward());
}

void BonusDistributionSupportListItem::setReward(const PunchReward* reward) {
    constexpr float margin = 4;
    const Kind kind = kindOf(reward->getRewardTypeID()).value_or(credits);
    showIcon("icons/bonus_support_icon_" + std::string(kind.name) + ".png");
    write(getTypeLabel(), nameForReward(reward));
    if (auto* label = getAmountLabel()) {
        // Measured before the text is written, since a new text can change the label's size. A
        // label 100 wide leaves 96 for the amount.
        const float room = label->getContentSize().width - margin;
        write(label, describeTotal(reward));
        LabelUtils::adjustFontSizeToFitWidth(label, room);
    }
}
