/*
 * Switches the win field between its plain and its booster face and keeps the numbers on both up
 * to date. init picks the first face and then listens for missions; each report of one runs
 * updateCurrentMode, which fills in the mission's data and lets setMode show the face and restart
 * its particles. The mode is also the index of a face among the children of ModsNode and of its
 * label in winLabels, so these orders must agree.
 */
#include "Classes/Play/Bars/WinFieldUpdateController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/ParticleSystem.h"

using BoosterMultiplier::Logic::MissionEntity;
using engine::Label;
using engine::Node;
using engine::String;

namespace GameControlBar {

static BoosterMultiplier::Logic::Controller* boosters() {
    return locator()->getControllers()->getBoosterMultiplierController();
}

bool WinFieldUpdateController::init(Node* root, AppConfiguration* section) {
    if (!root || !section)
        return false;
    rootNode = root;
    configuration = section;
    updateCurrentMode();
    boosters()->addListener(this);
    return true;
}

// The same configured path is followed from whichever face is asked for, so both faces need the
// same tags inside.
Node* WinFieldUpdateController::findIn(ModeType face, const char* name) const {
    const auto* node = getModeNode(face);
    return node ? NodeUtils::getChildByTagPath(node, configuration->getTagPath(nullptr, "TagPaths", name)) : nullptr;
}

// ---- The two faces

bool WinFieldUpdateController::isModeAvailable(ModeType wanted) const {
    // With one child the plain face, 0, is available and the booster face, 1, is not.
    // ModeTypeNone, being -1, passes this test, which is why getModeNode excludes it.
    return getModsNode() && static_cast<int>(getModsNode()->getChildrenCount()) > wanted;
}

Node* WinFieldUpdateController::getModeNode(ModeType wanted) const {
    return wanted != ModeTypeNone && isModeAvailable(wanted)
               ? getModsNode()->getChildren()->at<Node>(static_cast<std::size_t>(wanted))
               : nullptr;
}

void WinFieldUpdateController::updateCurrentMode() {
    // The data is refreshed even if the booster face is already shown, since setMode returns early
    // then. Clearing missionId makes the next mission get a timer of its own.
    auto* mission = boosters()->isMissionActive(BoosterMultiplier::Model::MissionType::ExtraWins);
    if (mission && isModeAvailable(ModeTypeBooster)) {
        updateBoosterData(mission);
        return setMode(ModeTypeBooster);
    }
    missionId = nullptr;
    setMode(ModeTypeWin);
}

// Every direct child of ModsNode other than the chosen face is hidden; ModeTypeNone hides them
// all. Without ModsNode the mode stays as it was, so a later call can still take effect.
void WinFieldUpdateController::setMode(ModeType newMode) {
    if (newMode == mode || !getModsNode())
        return;
    mode = newMode;
    for (auto* face : getModsNode()->getChildren()->all<Node>())
        face->setVisible(face == getModeNode(mode));
    runBackgroundAnimation();
}

// ---- What flies behind the numbers

BaseLayer* WinFieldUpdateController::getBackgroundParticlesClippingLayer(ModeType wanted) const {
    // Created on first use and found by its tag afterwards. It has the size of its place and clips
    // to it, so particles do not show outside the field.
    constexpr int layerTag = 1;
    auto* place = findIn(wanted, "BackgroundParticlesNode_TagPath");
    if (!place)
        return nullptr;
    if (auto* layer = engine::cast<BaseLayer>(place->getChildByTag(layerTag)))
        return layer;
    auto* layer = BaseLayer::create();
    layer->setContentSize(place->getContentSize());
    layer->setClipsToBounds(true);
    place->addChild(layer, 0, layerTag);
    return layer;
}

// The anchor serves the particles and their place alike: 0 puts them at the bottom edge of the
// layer, 1 at the top.
static void addParticles(BaseLayer* layer, const char* fileName, float anchorY) {
    auto* particles = engine::ParticleSystem::createWithFile(fileName);
    if (!particles)
        return;
    particles->setAnchorPoint(0.5f, anchorY);
    particles->setPosition(layer->getContentSize().width / 2, layer->getContentSize().height * anchorY);
    layer->addChild(particles);
}

void WinFieldUpdateController::runBackgroundAnimation() {
    // Clears both faces, so that the hidden one does not keep its particles and the new one does
    // not gather a second set.
    stopBackgroundAnimation();
    auto* layer = getBackgroundParticlesClippingLayer(mode);
    if (!layer)
        return;
    if (mode == ModeTypeBooster)
        return addParticles(layer, "control_bar_particles_booster_win.plist", 0);
    addParticles(layer, "control_bar_particles_up.plist", 0);
    addParticles(layer, "control_bar_particles_down.plist", 1);
}

void WinFieldUpdateController::stopBackgroundAnimation() {
    for (const auto face : {ModeTypeWin, ModeTypeBooster})
        if (auto* layer = getBackgroundParticlesClippingLayer(face)) {
            layer->stopAllActions();
            layer->removeAllChildren();
        }
}

// ---- The win

const WinFieldUpdateController::WinLabels& WinFieldUpdateController::getWinLabels() const {
    // Looked up once. A face without a label still gets its null entry, or the index would no
    // longer match the mode.
    if (winLabels.empty())
        for (const auto face : {ModeTypeWin, ModeTypeBooster})
            winLabels.emplace_back(engine::cast<Label>(findIn(face, "WinLabel_TagPath")));
    return winLabels;
}

Label* WinFieldUpdateController::getWinLabel() const {
    return mode == ModeTypeNone ? nullptr : getWinLabels()[static_cast<std::size_t>(mode)].getObject();
}

void WinFieldUpdateController::updateWin(const String* text) {
    if (!text)
        return;
    // Running actions are stopped first, as a win still being animated could write over the new
    // text.
    for (const auto& label : getWinLabels())
        if (label) {
            label->stopAllActions();
            label->setString(text->getText());
        }
}

void WinFieldUpdateController::updateShortWin(const String* text) {
    if (text && getWinShortLabel())
        getWinShortLabel()->setString("( " + text->getText() + " )");
}

void WinFieldUpdateController::animateWin(engine::Action* action, bool animated) {
    auto* label = getWinLabel();
    if (!action || !label)
        return;
    label->stopAllActions();
    if (animated) {
        label->runAction(action);
        return;
    }
    // The action is driven by hand instead of being run: it starts on the label, is set to its
    // end, where progress is 1, and stops. Nothing is left running.
    action->startWithTarget(label);
    action->update(1);
    action->stop();
}

// ---- The mission

void WinFieldUpdateController::updateBoosterData(MissionEntity* mission) {
    const auto* model = mission ? mission->getModel() : nullptr;
    if (!model)
        return;
    // A multiplier of 1.5 reads "+50%".
    if (getBooster_MultiplierLabel())
        getBooster_MultiplierLabel()->setString(engine::format("+%.0f%%", (model->getMultiplier() - 1) * 100));
    // A timer is made only when the mission's id differs from the stored one; further reports on
    // the same mission leave its timer running. The comparison must come before missionId is
    // overwritten.
    if (getBooster_TimerLabel() && !StringUtils::isStringsEquals(missionId, model->getId())) {
        auto* timer = LabelTimerWrapper::create(getBooster_TimerLabel(), "%s", {.hours = true});
        timer->setUpdateSource(TimerUpdateProxy::WithExpirable::create(timer, mission), true);
    }
    missionId = model->getId();
}

void WinFieldUpdateController::animateBoosterMultiplier() {
    constexpr float seconds = 0.5f;
    constexpr unsigned times = 3;
    auto* multiplier = getBooster_MultiplierLabel() ? getBooster_MultiplierLabel()->getParent() : nullptr;
    if (!multiplier)
        return;
    multiplier->stopAllActions();
    // A pulse stopped halfway leaves the node enlarged, so it is reset before the new one. Three
    // rounds of 0.5 + 0.5 seconds take 3 seconds and end at the normal size.
    multiplier->setScale(1);
    multiplier->runAction(engine::Repeat::create(
        engine::Sequence::create({engine::ScaleTo::create(seconds, 1.2f), engine::ScaleTo::create(seconds, 1)}),
        times));
}

}  // namespace GameControlBar
