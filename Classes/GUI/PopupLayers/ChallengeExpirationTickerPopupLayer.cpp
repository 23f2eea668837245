/*
 * Fills a ticker from its layout, plays its Show and Hide timelines and passes a press on the
 * close button to the delegate. The ticker does not hide or remove itself then; that is left to
 * the delegate.
 */
#include "Classes/GUI/PopupLayers/ChallengeExpirationTickerPopupLayer.h"

#include "Classes/App/AudioEngine.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Utils/CCBUtils.h"

using engine::String;

bool ChallengeExpirationTickerPopupLayer::init(ChallengeExpirationTickerPopupDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Lobby"), String::create("ChallengeExpiration")}));
}

// The base call has to come first, since the content is read from the children afterwards.
void ChallengeExpirationTickerPopupLayer::createGUI() {
    constexpr int beforeTheScene = -2000;
    GUIConfigurableLayer::createGUI();
    // The last child gives the ticker its size, with 50 by 50 in its place when it is null.
    const auto* content = getChildren()->at<engine::Node>(getChildrenCount() - 1);
    setPosition(0, 0);
    setContentSize(content ? content->getContentSize() : engine::Size(50, 50));
    if (getRootNode())
        getRootNode()->setScale(1);
    if (const auto* text = getChallengeExpirationMessageString(); text && getMessageLabel())
        getMessageLabel()->setString(text->getText());
    if (getCloseButton())
        getCloseButton()->setTarget(this, &ChallengeExpirationTickerPopupLayer::closeClicked);
    // The close menu gets its own touch priority, meant to put it ahead of the scene.
    if (getCloseMenu())
        getCloseMenu()->setTouchPriority(beforeTheScene);
}

float ChallengeExpirationTickerPopupLayer::show() {
    return CCBUtils::runTimeline(getRootNode(), String::create("Show"), false);
}

float ChallengeExpirationTickerPopupLayer::hide() {
    return CCBUtils::runTimeline(getRootNode(), String::create("Hide"), false);
}

// The sound plays even when no delegate is left.
void ChallengeExpirationTickerPopupLayer::closeClicked(engine::Object*) {
    locator()->getAudioEngine()->playSoundEffectGroup("Press.wav");
    if (delegate)
        delegate->closeAction(this);
}

String* ChallengeExpirationTickerPopupLayer::getChallengeExpirationMessageString() const {
    return getConfiguration()->findString("Strings", "ChallengeExpirationMessageString");
}
