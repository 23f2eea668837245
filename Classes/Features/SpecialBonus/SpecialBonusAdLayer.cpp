/*
 * Shows the offer of a spin for an advertisement and passes the player's choice to the delegate,
 * after recording it for analytics. The files of its look lie in a folder that belongs to the
 * message, so that folder joins the search paths before the layout is set up and leaves them when
 * the layer exits or is destroyed. The layer doesn't close itself; a button press only reaches the
 * delegate.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusAdLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Files/FileUtils.h"

using engine::String;
using VizidTracking::AdMonetization::trackMonetizationEvent;

bool SpecialBonusAdLayer::init(EventMessage* newMessage, SpecialBonusAdLayerDelegate* newDelegate) {
    message = newMessage;
    delegate = newDelegate;
    // Needs the message set above, and has to precede init, so that files can be found by name in
    // the message's folder.
    addResourceSearchPath();
    return init(engine::Array::create({String::create("Lobby"), String::create("SpecialBonusAd")}));
}

SpecialBonusAdLayer::~SpecialBonusAdLayer() {
    removeResourceSearchPath();
}

AppConfiguration* SpecialBonusAdLayer::lazyConfiguration() const {
    const String name("specialbonusad_configuration.plist");
    const auto* file = TargetAppUtils::getTargetAppSpecificPlistName(&name);
    const auto* configuration = AppConfiguration::create(file->getCString());
    auto* section = configuration ? configuration->getSubConfiguration("Lobby", "SpecialBonusAd") : nullptr;
    // Without the file or its section, the general GUI configuration steps in, so the result
    // doesn't depend on the message having brought one.
    return section ? section : AppConfiguration::create(locator()->getGUIConfiguration(), engine::Array::create());
}

void SpecialBonusAdLayer::createGUI() {
    GUIConfigurableLayer::createGUI();
    trackMonetizationEvent("Show", message);
    const auto* timeline = String::create("Default Timeline");
    if (getSpinAgainLayer() && CCBUtils::getAnimationManagerFromNode(getSpinAgainLayer()))
        CCBUtils::runTimeline(getSpinAgainLayer(), timeline, false);
    CCBUtils::runRecursive(getSpinAgainLayer(), timeline);
    if (getPlayAdBtn())
        getPlayAdBtn()->setTarget(this, &SpecialBonusAdLayer::playClicked);
    if (getCloseAdBtn())
        getCloseAdBtn()->setTarget(this, &SpecialBonusAdLayer::closeClicked);
}

void SpecialBonusAdLayer::addResourceSearchPath() {
    const auto* path = message ? locator()->getFilesManager()->getDynamicPopupPath(message) : nullptr;
    if (!path)
        return;
    // Keeps its own copy of the path, so the release names the same folder even if setMessage has
    // changed the message since.
    resources = path->getText();
    engine::FileUtils::sharedFileUtils()->retainSearchPath(resources);
}

void SpecialBonusAdLayer::removeResourceSearchPath() {
    // Emptying the member makes a second call harmless: onExit and the destructor both come here,
    // but the path is released once.
    if (!resources.empty())
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(std::exchange(resources, ""));
}

void SpecialBonusAdLayer::onExit() {
    removeResourceSearchPath();
    GUIConfigurableLayer::onExit();
}

void SpecialBonusAdLayer::playClicked(engine::Object* sender) {
    trackMonetizationEvent("Click", message);
    if (delegate)
        delegate->didPlaySpecialBonusAd(sender);
}

void SpecialBonusAdLayer::closeClicked(engine::Object* sender) {
    trackMonetizationEvent("Cancel", message);
    if (delegate)
        delegate->didCloseSpecialBonusAd(sender);
}
