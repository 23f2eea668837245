/*
 * Lays out the loading scene, shows the progress and lets random sparkles twinkle. init keeps the
 * configuration and whether the progress is visible, and updateGUI applies them to the nodes that
 * createGUI has laid out. The sparkles and the music start when the transition into the scene is
 * over, and deleteGUI stops the timers and actions.
 */
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurPreloadSceneLayer.h"

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Engine/Text/Label.h"

using engine::Ease;
using engine::Node;
using Scene = SCMGVurivezuriVavurPreloadSceneLayer;
namespace easing = engine::easing;

Scene::SCMGVurivezuriVavurPreloadSceneLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

bool Scene::init(QuellarGameConfiguration* configuration, bool visible) {
    setConfiguration(configuration);
    progressVisible = visible;
    return BaseSceneLayer::init();
}

engine::String* Scene::getInterfaceFileName() const {
    return engine::String::create("SCMG_VurivezuriVavur_Preload.ccbi");
}

engine::Array* Scene::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("preload")});
}

void Scene::createGUI() {
    if (auto* layout = InterfaceProviderFactory::create(getInterfaceFileName()))
        layout->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
}

void Scene::updateGUI() {
    // Multiplies the scale the node already has: 0.5 with a factor of 1.5 gives 0.75.
    if (auto* node = getMainNode())
        node->setScale(node->getScaleX() * getAdditionScale(), node->getScaleY() * getAdditionScale());
    setProgress(0);
    setProgressVisible(progressVisible);
}

void Scene::deleteGUI() {
    // Ends the sparkle timer, so it no longer fires once the interface is being taken down.
    unscheduleAllSelectors();
    stopAllActions();
}

void Scene::setProgress(int percent) {
    // The doubled percent sign prints one: 42 gives " 42% ".
    if (auto* label = getProgressLabel())
        label->setString(engine::formatText(" %d%% ", std::min(percent, 100)).c_str());
}

void Scene::setProgressVisible(bool visible) {
    if (auto* label = getProgressLabel())
        label->setVisible(visible);
}

void Scene::onEnterTransitionDidFinish() {
    BaseSceneLayer::onEnterTransitionDidFinish();
    runSparklesAnimation();
    getBackgroundMusicChannel()->play("SCMG_VurivezuriVavur_background.mp3");
}

// ---- Sparkles

void Scene::runSparklesAnimation() {
    // The delay before the first sparkle; next to nothing, so it does not wait for a whole
    // interval.
    constexpr double nextFrame = 1e-6;
    if (!getSparklesNode())
        return;
    // Those that are not twinkling stay hidden; animateRandomSparkle shows its sparkle and hides
    // it again.
    for (auto* sparkle : getSparklesNode()->getChildren()->all<Node>())
        sparkle->setVisible(false);
    schedule(&Scene::animateRandomSparkle, getSparkleInterval(), engine::Scheduler::forever, nextFrame);
}

void Scene::animateRandomSparkle(float) {
    const auto* sparkles = getSparklesNode()->getChildren();
    // Also keeps the remainder below from dividing by 0.
    if (sparkles->isEmpty())
        return;
    // The remainder is a valid index: 17 with 5 sparkles gives 2.
    auto* sparkle = sparkles->at<Node>(static_cast<std::size_t>(engine::lrand48()) % sparkles->count());
    const float half = getSparkleDuration() / 2;
    // The same sparkle may be drawn again while it still twinkles, and then starts anew.
    sparkle->stopAllActions();
    sparkle->setScale(0);
    // The half turn takes as long as growing and shrinking together: with a duration of 1 s it
    // grows for 0.5 s and shrinks for 0.5 s.
    sparkle->runAction(engine::Sequence::create(
        {engine::SetVisible::create(true),
         engine::Spawn::create(
             {engine::RotateBy::create(2 * half, 180),
              engine::Sequence::create({Ease::create(engine::ScaleTo::create(half, 1), easing::out, 2),
                                        Ease::create(engine::ScaleTo::create(half, 0.0f), easing::in, 2)})}),
         engine::SetVisible::create(false)}));
}
