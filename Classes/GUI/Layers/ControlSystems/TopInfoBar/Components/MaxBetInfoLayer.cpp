/*
 * Shows a captioned bubble that fades in, stays for three seconds and fades out, or goes earlier
 * when touched. createGUI builds the bubble and its label, which setCaption needs, while show and
 * hide share onScreen, the fade time and one scheduled call. onScreen turns false as soon as the
 * fade out begins, before the layer is really invisible.
 */
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/Components/MaxBetInfoLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Services/Resources/ResourceProvider.h"
#include "Classes/Utils/NodeUtils.h"
#include "Classes/Utils/TextView.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"

void MaxBetInfoLayer::createGUI() {
    constexpr const char* usualFrame = "top_bar/_old_res/bottom_bar_notification_popup_bg_with_dollar_sign.png";
    auto* bubble = IocContainer::sharedInstance()->getResourceProvider()->createSprite(
        backgroundFrame ? backgroundFrame->getCString() : usualFrame);
    bubble->setAnchorPoint(0.5f, 0);
    // Lets the label fade along with the bubble, as the fades run on the bubble alone.
    bubble->setCascadeOpacityEnabled(true);
    addChild(bubble);
    background = bubble;
    const engine::Size size = bubble->getContentSize();
    // Font and stroke follow the real frame: one 716 wide against the designed 358 gives 2, hence
    // a font size of 64. An empty frame keeps 1.
    const float scale = size.width > 0 ? size.width / designedSize.width : 1;
    auto* label = engine::Label::create("", "Roboto-Black", 32 * scale);
    label->setAnchorPoint(0.5f, 0.37f);
    label->setPosition(size.width / 2, size.height / 2);
    label->enableStroke({0, 0, 0}, 0.5f * scale);
    bubble->addChild(label);
    caption = label;
}

void MaxBetInfoLayer::setCaption(const engine::String* text) {
    constexpr float margin = 0.9f;
    if (!caption)
        return;
    caption->setString(std::string(TextView(text)));
    // Keeps the text within nine tenths of the bubble's width.
    NodeUtils::adjustFontSizeToFitWidth(caption, background->getContentSize().width * margin);
}

void MaxBetInfoLayer::onEnter() {
    constexpr int priority = -900;
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchPriority(priority);
    setTouchEnabled(true);
    BaseLayer::onEnter();
    // Hidden on entering unless show was called before.
    setVisible(onScreen);
}

bool MaxBetInfoLayer::ccTouchBegan(engine::Touch*) {
    // A notice that is hidden or already fading lets the touch go on to others.
    if (!onScreen)
        return false;
    hide();
    return true;
}

void MaxBetInfoLayer::show(float newFadeSeconds) {
    constexpr float seconds = 3;
    fadeSeconds = newFadeSeconds;
    unschedule(&MaxBetInfoLayer::hide);
    // Counted from the start of the fade in: with the usual 0.1 the notice begins to go after 3.1
    // seconds. Dropping the earlier call first lets a repeated show start the time anew.
    scheduleOnce(&MaxBetInfoLayer::hide, fadeSeconds + seconds);
    onScreen = true;
    // Stops the delayed hiding that an earlier hide may have left running, which would make the
    // new notice vanish.
    stopAllActions();
    setVisible(true);
    if (background)
        background->runAction(engine::FadeIn::create(fadeSeconds));
}

void MaxBetInfoLayer::hide(float) {
    unschedule(&MaxBetInfoLayer::hide);
    onScreen = false;
    if (background)
        background->runAction(engine::FadeOut::create(fadeSeconds));
    // The layer stays visible until the bubble has faded.
    runAction(engine::Sequence::create({engine::DelayTime::create(fadeSeconds), engine::SetVisible::create(false)}));
}
