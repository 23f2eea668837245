/*
 * Steps a label through numbered localized texts. createGUI writes number 0, updateGUI starts an
 * endless action on the node around the label half a second later, and the last step of each round
 * writes the next number.
 */
#include "Classes/Games/Shared/MotivationPreloadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::ScaleTo;
using engine::SetVisible;
using Scene = MotivationPreloadSceneLayer;

engine::Node* Scene::getMotivationNode() const {
    const engine::String tagPath(motivation.tagPath);
    return getCCBLayer() ? getCCBLayer()->getCCBLayerChildByTagPath(StringUtils::stringToTagPath(&tagPath)) : nullptr;
}

engine::Label* Scene::getMotivationLabel() const {
    return getMotivationNode() ? engine::cast<engine::Label>(getMotivationNode()->getChildByTag(1)) : nullptr;
}

void Scene::writeSentence() {
    const std::string key = engine::formatText(motivation.keyFormat, sentence);
    const auto* text = locator()->getLocalizer()->getString(key.c_str());
    // A missing or empty text leaves the former sentence standing, though its number has been used
    // up.
    if (text && !text->isEmpty() && getMotivationLabel())
        getMotivationLabel()->setString(text->getText());
}

void Scene::updateMotivationLabelString() {
    // With a count of 3 the numbers run 0, 1, 2, 0. The count must be above 0 for the remainder to
    // exist.
    sentence = (sentence + 1) % motivation.count;
    writeSentence();
}

void Scene::createGUI() {
    CCBPreloadSceneLayer::createGUI();
    sentence = 0;
    writeSentence();
}

void Scene::updateGUI() {
    CCBPreloadSceneLayer::updateGUI();
    scheduleOnce(&Scene::runMotivationLabel, 0.5f);
}

void Scene::runMotivationLabel(float) {
    if (!getMotivationNode())
        return;
    getMotivationNode()->stopAllActions();
    // The fade-in runs while the node is invisible, so it only restores the opacity. The shrinking
    // to 0.5 and the change of text are hidden too, and the next round swells from there.
    getMotivationNode()->runAction(engine::Repeat::create(engine::Sequence::create(
        {SetVisible::create(true), ScaleTo::create(0.3f, 1), ScaleTo::create(0.2f, 0.8f), ScaleTo::create(0.2f, 0.9f),
         DelayTime::create(3), engine::FadeOut::create(0.5f), SetVisible::create(false), engine::FadeIn::create(1),
         DelayTime::create(motivation.pauseBetween), ScaleTo::create(0.3f, 0.5f),
         engine::CallFunction::create(this, &Scene::updateMotivationLabelString)})));
}
