#pragma once

#include "Classes/Features/VIPStatus/NPEStatusPopupLayer.h"

/// The base of the popups that bring more time as a VIP: they say what that is good for.
class NPEExtensionPopupLayer : public NPEStatusPopupLayer {
public:
    LAZY_NODE_IN(MainLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(MainLayer, engine::Node, TextLayer)
    LAZY_NODE_IN(MainLayer, engine::Node, IconsCCB)
    LAZY_NODE_IN(IconsCCB, engine::Node, IconsLayer)
    LAZY_NODE_IN(IconsLayer, engine::Node, IconsTextLayer)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, FasterLevelLabel)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, UnlockLabel)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, HiddenLabel)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, SpecialLabel)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, ExtraFreeLabel)
    LAZY_NODE_IN(IconsTextLayer, engine::Label, Every50Label)
    LAZY_NODE_IN(IconsLayer, engine::Label, EveryValueLabel)

    engine::Array* getAtlasDescriptorTags() const override;

protected:
    using NPEStatusPopupLayer::NPEStatusPopupLayer;
    engine::Node* getOwnAnimation() const override { return getIconsCCB(); }
    void writeBenefits();
    /// One hour has a text of its own.
    static std::string describeHours(int hours, const char* oneHour, const char* moreHours);
};
