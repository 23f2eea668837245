/*
 * Joins a clickable element's root node and configuration section to the press handling of
 * ActiveElement. init() stores both first, then hands over the button, or a hidden gift wrapper
 * round it. Visibility follows the root node, and the glow timeline's name is read from the
 * section when first needed.
 */
#include "Classes/GUI/NodeControllers/ActiveElementController.h"

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::Node;
using engine::String;

bool ActiveElementController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    return init(root, section, callback, sound, 0);
}

bool ActiveElementController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound,
                                   HiddenGiftType giftType) {
    setRootNode(root);
    setConfiguration(section);
    // The button's path stands in the section, so the lookup comes after both setters.
    engine::MenuItem* button = getActiveBtn();
    // Without a button there is nothing to wrap, and the base init() gets the null.
    if (!button || giftType == 0)
        return ActiveElement::init(button, callback, sound);
    return ActiveElement::init(
        HiddenGiftBtnWrapper::create(button, giftType, this, &ActiveElementController::onBtnClicked), callback, sound);
}

bool ActiveElementController::isVisible() const {
    return getRootNode() && getRootNode()->isVisible();
}

void ActiveElementController::setVisible(bool visible) {
    if (getRootNode())
        getRootNode()->setVisible(visible);
}

/// By its own layout, or by the one that marks where the light meets it.
void ActiveElementController::runGlowinAnimation() {
    // The root goes first if it has an animation manager of its own; otherwise the marker plays
    // the timeline.
    auto* own = CCBUtils::getAnimationManagerFromNode(getRootNode()) ? getRootNode() : nullptr;
    CCBUtils::runTimeline(own ? own : getGlowingAnimationMarker(), getGlowingAnimationTimelineName(), false);
}

String* ActiveElementController::getGlowingAnimationTimelineName() const {
    return lazyAssignmentFunc(glowingAnimationTimelineName, this,
                              &ActiveElementController::lazyGlowingAnimationTimelineName);
}

String* ActiveElementController::lazyGlowingAnimationTimelineName() const {
    auto* name = getConfiguration() ? getConfiguration()->findString("GlowingAnimationTimelineName") : nullptr;
    return name ? name : String::create("Glow Timeline");
}

engine::ParticleSystem* ActiveElementController::addParticles(Node* place, const String* fileName) {
    // A null place or file name ends here, before anything is added to the tree.
    auto* particles = place && fileName ? engine::ParticleSystem::createWithFile(fileName->getText()) : nullptr;
    if (!particles)
        return nullptr;
    auto* layer = BaseLayer::create();
    place->addChild(layer);
    layer->setContentSize(place->getContentSize());
    // Clipping to the place's size hides particles that leave it. The emitter stands at the middle
    // of the lower edge: x is 50 in a layer 100 wide.
    layer->setClipsToBounds(true);
    layer->addChild(particles);
    particles->setAnchorPoint(0.5f, 0);
    particles->setPosition(layer->getContentSize().width / 2, 0);
    return particles;
}
