/*
 * Turns the steps of the start into percentages for the loading bar. reach notes the step, and
 * advance finds its milestone, adds the share to progress and tells the delegate how long the bar
 * may take. A timer then calls onStepExpired, which can go on to the last milestone by itself, but
 * the full 100 needs reach to be called with the welcome bonus.
 */
#include "Classes/App/StartUp/LoadingMilestones.h"

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::String;
using Step = BootstrapStartedSubstate;

static const char* milestoneName(Step step) {
    switch (step) {
        case Step::GeneralConfiguration:
            return "AppConfig";
        case Step::SocialLogin:
            return "FacebookLogin";
        case Step::SocialToken:
            return "UpdateFBToken";
        case Step::ServerLogin:
            return "ServerLogin";
        case Step::WelcomeBonus:
            return "FinalBuffer";
        default:
            return nullptr;
    }
}

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

void LoadingMilestones::restart() {
    currentStep = Step::None;
    // A timer that is still pending finds no current milestone and does nothing.
    current = nullptr;
    progress = 0;
}

Array* LoadingMilestones::getMilestones() {
    const auto* configuration = ApplicationBootstrapper::findGeneralConfiguration();
    auto* milestones = configuration ? configuration->getAppLoaderMilestones() : nullptr;
    return milestones ? milestones : getDefaultMilestones();
}

Array* LoadingMilestones::getDefaultMilestones() {
    const auto milestone = [](const char* name, float percentage, float rate) {
        return AppLoaderMilestone::create(String::create(name), percentage, rate);
    };
    // The shares add up to 100: 33 + 30 + 9 + 25 + 3.
    if (!defaultMilestones)
        defaultMilestones = Array::create({milestone("AppConfig", 33, 22), milestone("FacebookLogin", 30, 12),
                                           milestone("UpdateFBToken", 9, 9), milestone("ServerLogin", 25, 4.8f),
                                           milestone("FinalBuffer", 3, 3)});
    return defaultMilestones;
}

void LoadingMilestones::reach(Step step) {
    currentStep = step;
    advance(step);
}

void LoadingMilestones::advance(Step step) {
    scheduler()->unscheduleSelector(&LoadingMilestones::onStepExpired, this);
    // currentStep is set only by reach and restart, so a call from onStepExpired doesn't pass this
    // test and merely adds the last share.
    if (step == Step::WelcomeBonus && currentStep == Step::WelcomeBonus) {
        progress = 100;
        current = nullptr;
        if (delegate)
            delegate->setLoadingProgress(100, 0);
        return;
    }
    // Up to the first milestone of a start all the shares before it count, at the highest of their rates.
    const char* name = milestoneName(step);
    // With the default milestones, a start that first reaches UpdateFBToken gets 33 + 30 + 9 = 72
    // at a rate of 22.
    float share = 0, rate = 0;
    AppLoaderMilestone* reached = nullptr;
    for (auto* milestone : getMilestones()->all<AppLoaderMilestone>()) {
        share += milestone->getProgressPercentage();
        rate = std::max(rate, milestone->getProgressRate());
        if (name && milestone->getName() && milestone->getName()->getText() == name) {
            reached = milestone;
            break;
        }
    }
    // Reaching the same milestone again must not add its share twice.
    if (!reached || reached == current)
        return;
    // Later milestones add only their own share, even if some were skipped: ServerLogin straight
    // after AppConfig gives 33 + 25 = 58.
    if (current) {
        share = reached->getProgressPercentage();
        rate = reached->getProgressRate();
    }
    progress = static_cast<int>(share + static_cast<float>(progress));
    current = reached;
    // A rate of 4.8 gives about 20.8 seconds, and a rate of 0 moves the bar at once.
    const float seconds = rate > 0 ? 100 / rate : 0;
    if (delegate)
        delegate->setLoadingProgress(static_cast<float>(progress), seconds);
    scheduler()->scheduleSelectorOnce(&LoadingMilestones::onStepExpired, this, seconds, false);
}

void LoadingMilestones::onStepExpired(float) {
    if (current && current->getName()->getText() == milestoneName(Step::ServerLogin))
        advance(Step::WelcomeBonus);
}
