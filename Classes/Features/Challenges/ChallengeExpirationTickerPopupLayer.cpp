/*
 * Shows the expiry note from its layout, fits its size to the content and puts in the configured
 * text if there is one. A click on close only plays the sound and tells the delegate, which has to
 * take the ticker away.
 */
#include "Classes/Features/Challenges/ChallengeExpirationTickerPopupLayer.h"

using engine::String;

bool ChallengeExpirationTickerPopupLayer::init(ChallengeExpirationTickerPopupDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Lobby"), String::create("ChallengeExpiration")}));
}

void ChallengeExpirationTickerPopupLayer::createGUI() {
    TickerLayer::createGUI();
    // The base has to build the layout first, because its last child is measured here.
    const auto* content = getChildren()->at<engine::Node>(getChildrenCount() - 1);
    setContentSize(content ? content->getContentSize() : engine::Size(50, 50));
    if (const auto* text = getChallengeExpirationMessageString(); text && getMessageLabel())
        getMessageLabel()->setString(text->getText());
}

void ChallengeExpirationTickerPopupLayer::closeClicked(engine::Object*) {
    playPress();
    if (delegate)
        delegate->closeAction(this);
}

String* ChallengeExpirationTickerPopupLayer::getChallengeExpirationMessageString() const {
    return getConfiguration()->findString("Strings", "ChallengeExpirationMessageString");
}
