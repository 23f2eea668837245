#pragma once

#include "Classes/GUI/Widgets/BadgeLayer.h"
#include "Engine/Text/Label.h"

/// A stamp beside a product: so many punches of the punch card come with it. Its look is a skin of the configuration.
class ProductPunchBonusGrantedAmountLayer : public BadgeLayer {
public:
    /// As large as the node and on it; null while the player has no punch card.
    static ProductPunchBonusGrantedAmountLayer* createInside(engine::Node* node, const engine::String* skinName);
    /// Without a name, and for an unknown one, in the default skin.
    static ProductPunchBonusGrantedAmountLayer* create(const engine::String* skinName);
    using BadgeLayer::init;
    virtual bool init(const engine::String* newSkinName);

    virtual int getPunchAmount() const { return punchAmount; }
    /// Below 1 nothing is shown.
    virtual void setPunchAmount(int amount);
    void updatePunchAmountLabel();

    void createGUI() override;
    AppConfiguration* lazyConfiguration() const override;
    virtual engine::String* getPunchAmountFormat() const;
    virtual engine::Color3 getOnePunchColor() const;
    virtual engine::Color3 getTwoPunchColor() const;
    virtual engine::Color3 getMultiPunchColor() const;

    LAZY_NODE(engine::Label, PunchAmountLabel)
    LAZY_NODE(engine::Label, PunchTextLabel)
    LAZY_NODE(engine::Node, DefaultPunchNode)
    /// Its children's tags are the amounts that they show.
    LAZY_NODE(engine::Node, NumberedPunchesNode)

private:
    void showAmount();
    bool showNumberedPunch();

    int punchAmount = -1;
    std::string skinName;
};
