/*
 * Carries a popup from its first enter to its removal. The first onEnter starts the presentation,
 * whose last action calls popupPresentationFinished; a later enter only starts a short pause
 * during which isArriving holds. The back key and the delayed dismissal both end in dismissSelf,
 * which hands the popup to the GUI manager. Once willBeRemovedFropPopupQueue has set
 * beingDismissed, further dismissals do nothing.
 */
#include "Classes/GUI/Popups/BasePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Input/TouchDispatcher.h"

using engine::Director;
using engine::Point;
using engine::Sequence;
using engine::Size;

namespace {

constexpr int popupTouchPriority = -1200;

Size windowSize() {
    return Director::sharedDirector()->getWinSize();
}

}  // namespace

BasePopupLayer::BasePopupLayer() {
    setKeypadEnabled(true);
}

bool BasePopupLayer::init() {
    if (!BaseLayer::init())
        return false;
    presentationDuration = 0.4f;
    presentationType = PopupLayerPresentationType::ScaleIn;
    backgroundFadeColor = engine::Color4(0, 0, 0, 170);
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchEnabled(true);
    return true;
}

void BasePopupLayer::onEnter() {
    // The exchange gives the old value: false on the first enter, true on later ones. After
    // cleanup the next enter counts as a first one again and presents the popup anew.
    backOnStage = std::exchange(entered, true);
    changeTouchPriority();
    BaseLayer::onEnter();
    if (!backOnStage)
        attemptPresentationAnimation();
    else
        settle(this);
    Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

void BasePopupLayer::cleanup() {
    entered = false;  // nothing is left that could go on
    BaseLayer::cleanup();
}

void BasePopupLayer::changeTouchPriority() {
    setTouchPriority(popupTouchPriority);
    handleChildrenTouchPriority(true);
}

Point BasePopupLayer::popupPosition() const {
    const Size window = windowSize();
    // A window 1024 wide and a popup 600 wide give x = 212. A popup larger than the window gets a
    // negative position.
    return {(window.width - getContentSize().width) / 2, (window.height - getContentSize().height) / 2};
}

bool BasePopupLayer::attemptPresentationAnimation() {
    const Point position = popupPosition();
    const float duration = presentationDuration;
    const float width = getContentSize().width;
    auto* finished = engine::CallFunction::create(this, &BasePopupLayer::popupPresentationFinished);
    auto* show = engine::SetVisible::create(true);
    // Hidden until the sequence has put the popup in its starting place; otherwise it could be
    // drawn elsewhere before the first action runs.
    setVisible(false);
    switch (presentationType) {
        case PopupLayerPresentationType::ScaleIn:
            // With the default 0.4 seconds, the popup grows from half its size to 1.15 in 0.2
            // seconds, shrinks to 0.93 in 0.1 and comes to rest at 1 in the last 0.1. The fade-in
            // is over after the first 0.2.
            presentation = runAction(Sequence::create({
                engine::FadeOut::create(0),
                engine::Place::create(position),
                show,
                engine::ScaleTo::create(0, 0.5f),
                engine::Spawn::create({
                    engine::FadeIn::create(duration / 2),
                    Sequence::create({
                        engine::ScaleTo::create(duration / 2, 1.15f),
                        engine::ScaleTo::create(duration / 4, 0.93f),
                        engine::ScaleTo::create(duration / 4, 1),
                    }),
                }),
                finished,
            }));
            break;
        case PopupLayerPresentationType::SlideIn:
            // Starts one popup width left of the screen's edge. Of 0.4 seconds, 0.32 go to the way
            // in, 0.04 to overshooting by 5% of the width and 0.04 to coming back.
            presentation = runAction(Sequence::create({
                engine::Place::create({-width, position.y}),
                show,
                engine::MoveTo::create(duration * 0.8f, position),
                engine::MoveTo::create(duration * 0.1f, {position.x + width * 0.05f, position.y}),
                engine::MoveTo::create(duration * 0.1f, position),
                finished,
            }));
            break;
        default:
            // The popup stays hidden for the whole duration and then shows at once, so
            // popupPresentationFinished comes as late as with the other types.
            presentation = runAction(Sequence::create(
                {engine::Place::create(position), engine::DelayTime::create(duration), show, finished}));
    }
    return true;
}

bool BasePopupLayer::isArriving() const {
    // The action is held weakly. The arrival is over when the action is gone or, if something else
    // still holds it, when it has lost its target.
    return presentation && presentation->getTarget();
}

void BasePopupLayer::settle(engine::Node* page) {
    constexpr float seconds = 0.4f;
    // Climbs through the parents, so any node inside a popup will do, and null does nothing. A
    // popup that is still arriving keeps its action: putting the short delay in its place could
    // end the arrival before the presentation is over.
    for (; page; page = page->getParent())
        if (auto* popup = dynamic_cast<BasePopupLayer*>(page); popup && !popup->isArriving())
            popup->presentation = popup->runAction(engine::DelayTime::create(seconds));
}

void BasePopupLayer::popupPresentationFinished() {
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("PresentationPopupLayerNotification",
                                                                             this);
}

void BasePopupLayer::willBeRemovedFropPopupQueue() {
    // Set before the notification, so that an observer that calls dismissSelf can't send the popup
    // to the GUI manager again.
    beingDismissed = true;
    retain();  // until the end of the frame, since it may be the popup's own button that closes it
    autorelease();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("DismissPopupLayerNotification", this);
}

void BasePopupLayer::dismissSelf() {
    if (beingDismissed)
        return;
    // Stops pending timers such as dismissAfterDelay, which would otherwise ask for a dismissal
    // once more.
    unscheduleAllSelectors();
    locator()->getGUIManager()->dismissPopupLayer(this);
}

void BasePopupLayer::dismissSelfAfter(float seconds) {
    scheduleOnce(&BasePopupLayer::dismissAfterDelay, seconds);
}

bool BasePopupLayer::keyBackClicked() {
    engine::log("keyBackClicked - closing popup!");
    if (isAllowedToDismissByAndroidHWBackButton()) {
        dismissSelf();
        onPopupClosedByAndroidHWBackButton();
    }
    // The key counts as used even when the popup refuses to close.
    return true;
}

void BasePopupLayer::playClick() {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
}

void BasePopupLayer::stopAllSoundEffects() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}

bool BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType type) {
    for (auto* popup : *Director::sharedDirector()->getPopupsQueue()) {
        const auto* layer = dynamic_cast<BasePopupLayer*>(popup);
        if (layer && layer->getPopupType() == type)
            return true;
    }
    return false;
}

Size BasePopupLayer::computeContentSizeByScalingScreenHeight(float widthFactor, float heightFactor) {
    const auto [width, height] = windowSize();
    // With factors 0.8 and 0.6, a screen of 1000 by 500 gives 400 by 300. On 300 by 500 the 400
    // don't fit, so the width becomes 270 and the height 202.5, which keeps the proportions.
    if (width < height * widthFactor)
        return {0.9f * width, 0.9f * width * heightFactor / widthFactor};
    return {height * widthFactor, height * heightFactor};
}

Size BasePopupLayer::computeContentSizeByScalingScreenWidth(float widthFactor, float heightFactor) {
    const auto [width, height] = windowSize();
    // The mirrored case: with 0.8 and 0.6 on 1000 by 500, the height of 600 doesn't fit, so the
    // result is 600 by 450.
    if (height < width * heightFactor)
        return {0.9f * height * widthFactor / heightFactor, 0.9f * height};
    return {width * widthFactor, width * heightFactor};
}

int BasePopupLayer::computeZOrder(engine::Node* parent, int zOrder) {
    parent->sortAllChildren();
    for (auto* child : *parent->getChildren()) {
        const auto* popup = dynamic_cast<BasePopupLayer*>(child);
        // Starting from 5 with popups at 5, 6 and 9, the value goes to 6, 7 and 10. With no popup
        // at 5 or above it stays 5; children of other types don't count.
        if (popup && popup->getZOrder() >= zOrder)
            zOrder = popup->getZOrder() + 1;
    }
    return zOrder;
}
