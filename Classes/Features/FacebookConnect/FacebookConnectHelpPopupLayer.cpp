/*
 * Builds a configurable popup about connecting, whose button asks for a login; the closing is left
 * to closeClicked, which adds the click sound.
 */
#include "Classes/Features/FacebookConnect/FacebookConnectHelpPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Social/SocialService.h"

using engine::BlendFunction;
using engine::String;

bool FacebookConnectHelpPopupLayer::init() {
    return init(engine::Array::create({String::create("Popups"), String::create("FacebookConnectHelp")}));
}

void FacebookConnectHelpPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    // What lies below is multiplied by one minus the title's alpha: 1 wipes it out, 0.25 leaves
    // three quarters.
    if (auto* title = getTitleLabel())  // cut out of what lies below
        title->setBlendFunction({BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha});
    connect(getConnectBtn(), &FacebookConnectHelpPopupLayer::connectClicked);
}

void FacebookConnectHelpPopupLayer::connectClicked(engine::Object*) {
    playClick();
    locator()->getSocialService()->reloginToFacebook(true);
}

void FacebookConnectHelpPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}
