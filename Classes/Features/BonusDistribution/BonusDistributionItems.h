#pragma once

#include "Classes/GUI/Base/GUIConfigurableItem.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class PunchReward;

/// What both kinds of lists show of a reward: an icon, what it is, and how much of it.
class AbstractBonusDistributionItem : public GUIConfigurableItem {
public:
    virtual void setReward(const PunchReward* reward) = 0;
    /// In the player's language.
    virtual const char* nameForReward(const PunchReward* reward) const = 0;

    AppConfiguration* lazyConfiguration() const override;

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Sprite, BackgroundNode)
    LAZY_NODE(engine::Sprite, TitleNode)
    LAZY_NODE(engine::Label, TypeLabel)
    LAZY_NODE(engine::Label, AmountLabel)

protected:
    /// `section` is that of the popup.
    explicit AbstractBonusDistributionItem(const char* section) : section(section) {}
    /// False when no loaded sheet has the frame.
    bool showIcon(const std::string& frameName);

private:
    const char* section;
};

/// A row of the list.
class BonusDistributionListItem : public AbstractBonusDistributionItem {
public:
    SIMPLE_CREATE(BonusDistributionListItem)
    BonusDistributionListItem() : AbstractBonusDistributionItem("BonusDistributionList") {}
    void setReward(const PunchReward* reward) override;
    const char* nameForReward(const PunchReward* reward) const override;

    LAZY_NODE(engine::Label, AmountIconLabel)  // lies on the icon

private:
    void centreTexts();
};

/// A cell of the support's strip.
class BonusDistributionSupportListItem : public AbstractBonusDistributionItem {
public:
    SIMPLE_CREATE(BonusDistributionSupportListItem)
    BonusDistributionSupportListItem() : AbstractBonusDistributionItem("BonusDistributionSupportList") {}
    void setReward(const PunchReward* reward) override;
    const char* nameForReward(const PunchReward* reward) const override;
};
