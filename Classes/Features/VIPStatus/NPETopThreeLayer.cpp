/*
 * Adds speech and timelines to the base mask layer: two sounds when the interface is added, "show"
 * when the animation starts, "hide" when it has finished. Each override also calls its base
 * method.
 */
#include "Classes/Features/VIPStatus/NPETopThreeLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"

using engine::String;

// A layout without the node just goes without that timeline.
static void run(engine::Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, String::create(timeline), false);
}

bool NPETopThreeLayer::init() {
    return init(engine::Array::create({String::create("Lobby"), String::create("VIP"), String::create("TopThree")}));
}

void NPETopThreeLayer::addInterface() {
    constexpr float secondsBetweenSounds = 3.5f;
    BaseFeaturedGameMaskLayer::addInterface();
    auto* audio = locator()->getAudioEngine();
    if (const auto* sound = getSoundVipLetsStartPlaying())
        audio->playSoundEffectGroup(sound->getCString());
    // Held back by 3.5 seconds, so that it doesn't talk over the first sound. Either sound may be
    // missing from the configuration without harm to the other.
    if (const auto* sound = getSoundVipChooseYourMachine())
        audio->playSoundEffectGroup(sound->getCString(), 1, 1, false, secondsBetweenSounds);
}

void NPETopThreeLayer::startAnimation() {
    BaseFeaturedGameMaskLayer::startAnimation();
    run(getRootNode(), "show");
    run(getArrowCCB(), "show");
}

void NPETopThreeLayer::animationDidFinished() {
    run(getRootNode(), "hide");
    BaseFeaturedGameMaskLayer::animationDidFinished();
}
