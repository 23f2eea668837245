/*
 * Shows the programme's button as locked or open and plays its celebration. updateState() runs
 * once from init() and again on each player update, and reads the rank condition from the
 * programme's controller. The animations replace whatever their nodes were doing, so they can be
 * started again at any moment.
 */
#include "Classes/Features/PunchProgram/PunchNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using namespace engine;

bool PunchNodeController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    if (!ActiveElementController::init(root, section, callback, sound))
        return false;
    locator()->getActivePlayerService()->addListener(this);
    // The listener hears only of later updates, so the present state has to be applied by hand.
    updateState();
    startChainAnimation();
    return true;
}

void PunchNodeController::updateState() {
    const auto* program = locator()->getControllers()->getPunchProgramController();
    // The button stays enabled under the chains as well; only the layers over it depend on the
    // rank.
    if (getActiveBtn())
        getActiveBtn()->setEnabled(true);
    for (auto* lock : {getChainLayer(), getHeaderLayer()})
        if (lock)
            lock->setVisible(!program->isRankSuitable());
    // With a minimum rank of 20 the label reads "FROM LEVEL 20".
    if (getLevelLabel())
        getLevelLabel()->setString(formatText("FROM LEVEL %d", program->getPunchProgramMinRank()));
}

void PunchNodeController::startChainAnimation() {
    CCBUtils::runTimeline(getChainCCB(), String::create("Default Timeline"), false);
}

/// Runs the steps in place of whatever the node does.
static void play(Node* node, std::initializer_list<Action*> steps) {
    if (!node)
        return;
    // Otherwise the hiding step of an earlier run could cut a new one short.
    node->stopAllActions();
    node->runAction(Sequence::create(steps));
}

static void showFor(Node* node, float seconds) {
    play(node, {SetVisible::create(true), DelayTime::create(seconds), SetVisible::create(false)});
}

// The header is visible for 5 seconds. Ribbon and label fit into that time: 0.1 to fade in, 5 - 2
// * 0.1 = 4.8 to stay, 0.1 to fade out.
void PunchNodeController::showLevelRibbonSparkleAnimation() {
    static constexpr float sparkles = 2, ribbon = 5, fade = 0.1f;
    showFor(getSparkleLayer(), sparkles);
    for (auto* sparkle : {getSparkleLeftCCB(), getSparkleRightCCB()})
        CCBUtils::runTimeline(sparkle, String::create("Sparkle"), false);
    showFor(getHeaderLayer(), ribbon);
    // The list's type is spelled out because the two getters return different pointer types, from
    // which none could be deduced.
    for (auto* node : std::initializer_list<Node*>{getLevelRibbon(), getLevelLabel()})
        play(node, {FadeIn::create(fade), DelayTime::create(ribbon - 2 * fade), FadeOut::create(fade)});
}
