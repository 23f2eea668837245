#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/GUI/Base/BaseGUIController.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

namespace Challenges::Model {
class ChallengeProfile;
}

/// The parts of the campaign counter. Each plays the timelines "Show" and "Hide" of its layout.
namespace CampaignCounterIcon::LayerController {

class Abstract;

class Delegate {
public:
    virtual ~Delegate() = default;
    virtual void onLayerControllerClick(Abstract* layer) = 0;
};

class Abstract : public BaseGUIController_GameConfigured, public CampaignDataControllerListener {
public:
    using BaseGUIController_GameConfigured::init;
    virtual bool init(Delegate* newDelegate);

    void createGUI() override;
    void deleteGUI() override { foundClickableAreaMenu.forget(); }

    /// Whether that changed anything.
    virtual bool show();
    virtual bool hide();
    virtual bool isShown() const { return shown; }
    virtual void setShown(bool newShown) { shown = newShown; }

    /// Whether the campaign has an end; asked once.
    virtual bool shouldShowTimer() const {
        return lazyAssignmentFunc(timerShown, this, &Abstract::lazyShouldShowTimer);
    }
    virtual bool lazyShouldShowTimer() const;

    void onCampaignDataUpdated(CampaignDataCache*) override { updateGUI(); }
    void onCampaignFinished() override { hide(); }
    void onCampaignTimerTicked(double) override {}
    virtual void onShownTimelineFinished();
    void onControllableEntered() override;
    /// Starts the layout's own animations, and what else begins anew.
    virtual void reloadAnimations();

    LAZY_NODE(engine::Menu, ClickableAreaMenu)

protected:
    static CampaignDataCache* getCampaignDataCache();
    static bool isGoalReached();
    /// Null when the counter shows a campaign.
    Challenges::Model::ChallengeProfile* getChallenge() const;

private:
    void onClickableAreaClick(engine::Object*);

    bool shown = false;
    LazyWrapper<bool> timerShown;
    WeakInterface<Delegate> delegate;
    long long counterChallengeId = -1;
};

/// What is left to the goal, in short.
class Icon : public Abstract {
public:
    CREATE_WITH_INIT_ARGUMENTS(Icon)

    void createGUI() override;
    void updateGUI() override;
    void reloadAnimations() override;

    LAZY_NODE(engine::Label, SpinsCounterLabel)
    LAZY_NODE(engine::Node, ProgressIndicatorCCB)
    LAZY_NODE(engine::Node, GoalAnimationCCB)
    /// "Fill@2.5": a timeline and its length.
    engine::String* getProgressTimelineName() const;

private:
    void updateCounter(const CampaignDataCache* progress);
    /// False for a timeline's name that can't be read.
    bool updateIndicator(const CampaignDataCache* progress);

    float fontSize = -1;
};

/// What both panels show: the campaign's name, what is left to the goal, and the time.
class Panel : public Abstract {
public:
    void createGUI() override;
    void updateGUI() override;
    void onCampaignTimerTicked(double secondsLeft) override { updateTimerLabel(static_cast<long long>(secondsLeft)); }

    LAZY_NODE(engine::Label, CampaignNameLabel)
    LAZY_NODE(engine::Label, SpinsLeftValLabel)
    LAZY_NODE(engine::Label, SpinsLeftStrLabel)
    LAZY_NODE(engine::Node, SpinsLeftLabelNode)
    LAZY_NODE(engine::Label, GoalAchievedLabel)
    LAZY_NODE(engine::Label, TimerLabel)
    LAZY_NODE(engine::Node, ProgressBarNode)
    LAZY_NODE(engine::Sprite, ProgressBarModelSprite)
    LAZY_NODE(engine::Label, ProgressBarLabel)
    bool isUppercasedString_Name() const;
    bool supportDays() const;

protected:
    /// What the panel's texts begin with.
    virtual std::string getTextsPrefix() const = 0;
    void updateCampaignName();
    void updateProgressBar();
    void updateSpinsLeftLabel(int count);
    void updateTimerLabel(long long seconds);
    long long getShownSeconds() const { return shownSeconds; }

private:
    WeakPointer<engine::ProgressTimer> progressBar;
    long long shownSeconds = 0;
};

/// The panel that a click on the icon opens for a while.
class Info : public Panel {
public:
    CREATE_WITH_INIT_ARGUMENTS(Info)

    void updateGUI() override;
    void deleteGUI() override;
    bool hide() override;
    void onShownTimelineFinished() override;
    void reloadAnimations() override;

    LAZY_NODE(engine::Node, TimerLabelNode)
    /// In seconds.
    float getShowingDuration() const;

private:
    std::string getTextsPrefix() const override { return "CampaignStatus_Info_"; }
    void scheduledHide(float) { hide(); }

    ScheduleMethodWrapper hiding{this, &Info::scheduledHide};
};

/// The panel that comes by itself from time to time and shows one thing after the other: the children of its units
/// node.
class InfoAuto : public Panel {
public:
    CREATE_WITH_INIT_ARGUMENTS(InfoAuto)
    enum class ContentUnitType { None = -1, First, Timer = 2 };

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    bool show() override;
    bool hide() override;
    /// Not in bonus games.
    void startShowing();
    void stopShowing();
    void onCampaignFinished() override { stopShowing(); }
    void onShownTimelineFinished() override;
    void reloadAnimations() override;

    LAZY_NODE(engine::Node, UnitsNode)
    LAZY_NODE(engine::Node, GoalIndicatiorNode)
    LAZY_NODE(engine::Label, GoalIndicatiorLabel)
    LAZY_NODE(engine::Node, GoalsCompletedNode)
    // In seconds.
    float getShowingDelay() const;
    float getUnitShowingDelay() const;

private:
    std::string getTextsPrefix() const override { return "CampaignStatus_InfoAuto_"; }
    /// Beyond the last one the panel goes away.
    void setUnitVisible(ContentUnitType unit);
    void switchToNextUnit();
    void scheduledShow(float);
    void scheduledSwitchUnit(float) { switchToNextUnit(); }
    void updateGoalIndicator();

    ContentUnitType visibleUnit = ContentUnitType::None;
    ScheduleMethodWrapper unitSwitch{this, &InfoAuto::scheduledSwitchUnit};
    ScheduleMethodWrapper delayedShow{this, &InfoAuto::scheduledShow};
};

}  // namespace CampaignCounterIcon::LayerController
