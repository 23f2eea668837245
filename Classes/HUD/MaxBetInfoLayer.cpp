/*
 * Builds a scaled bubble with an outlined caption in it, and later fits the caption's text to the
 * bubble's width.
 */
#include "Classes/HUD/MaxBetInfoLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Nodes/Sprite.h"

void MaxBetInfoLayer::createGUI() {
    constexpr const char* usualFrame = "top_bar/_old_res/bottom_bar_notification_popup_bg_with_dollar_sign.png";
    auto* bubble =
        locator()->getResourceProvider()->createSprite(backgroundFrame ? backgroundFrame->getCString() : usualFrame);
    bubble->setAnchorPoint(0.5f, 0);
    addChild(bubble);
    setBackgroundNode(bubble);
    bubble->setScale(getCoefficientY());
    // The label is a child of the bubble, so its place is given in the bubble's own, unscaled
    // size.
    auto* label = engine::Label::create("", "Roboto-Black", 32 * getCoefficientX());
    label->setAnchorPoint(captionAnchor);
    label->setPosition(bubble->getContentSize().width / 2, bubble->getContentSize().height / 2);
    label->enableStroke({0, 0, 0}, 0.5f * getCoefficientX());
    bubble->addChild(label);
    caption = label;
}

void MaxBetInfoLayer::setCaption(const engine::String* text) {
    constexpr float margin = 0.9f;
    // Before createGUI() there is no label, and the text is dropped.
    if (!caption)
        return;
    caption->setString(std::string(TextView(text)));
    // A bubble 358 wide leaves 358 * 0.9 = 322.2 for the text.
    NodeUtils::adjustFontSizeToFitWidth(caption, getBackgroundNode()->getContentSize().width * margin);
}
