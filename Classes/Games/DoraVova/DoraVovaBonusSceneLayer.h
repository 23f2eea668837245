/*
 * Declares the whole bonus: the settings and layout nodes it reads, the choice of a sledge, the
 * counters, the rewards in crystals, and the crystals' movement and touches. The two halves meet
 * in a few calls: one reports crystals through crystalReleased, crystalDetonated and
 * crystalExploded, and the other starts and stops the launching and asks whether crystals are
 * still breaking.
 */
#pragma once

#include <deque>
#include <map>

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"
#include "Engine/Controls/Menu.h"

/// A ride through the ice. The sledge that the player takes has some lives; then crystals come towards him. Each holds
/// a multiplier, or costs a life.
class DoraVovaBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
// The member's name is also its key under "TagPaths", so renaming a member here changes which
// setting is read.
#define VOVA_NODE(Type, Name, Page) BONUS_NODE(Type, Name, Page, "TagPaths", #Name)
#define VOVA_PATH(key) GAME_SETTING(engine::Array*, get##key, getTagPath, nullptr, "Bonus", "TagPaths", #key)
// One second where the configuration has no value.
#define VOVA_SECONDS(key) GAME_SETTING(float, get##key, getFloat, 1, "Bonus", "AnimationParameters", #key)
#define VOVA_TIMELINE(key) GAME_SETTING(engine::String*, get##key, getString, nullptr, "Bonus", "Timelines", #key)
// Unlike timelines and paths, a format has a fallback text, because it is used without a check for
// null.
#define VOVA_FORMAT(key, missing) \
    GAME_SETTING(engine::String*, get##key, getString, engine::String::create(missing), "Bonus", "Formats", #key)
// The getter is named after the key: VOVA_SOUND(BackgroundMusic) gives getBackgroundMusic.
#define VOVA_SOUND(key) BONUS_SOUND(get##key, #key)

    // ---- The choice of a sledge

    VOVA_NODE(engine::Menu, WelcomeSledgesMenu, WelcomeLayer)
    VOVA_NODE(engine::Node, WelcomeLivesRewardsNode, WelcomeLayer)  // one child for each sledge
    VOVA_PATH(WelcomeRewardLabelTagPath)
    VOVA_FORMAT(LivesPickRewardFormat, "%d")
    VOVA_TIMELINE(RevealLivesTimelineName)
    VOVA_TIMELINE(UnrevealLivesTimelineName)
    VOVA_SECONDS(LivesPickUnselectionDelay)
    VOVA_SECONDS(WelcomeLayerHidingDelay)
    VOVA_SOUND(Sound_WelcomePopup)
    VOVA_SOUND(Sound_SledgePicked)
    void sleighButtonClicked(engine::Object* sledge);

    // ---- The ride

    VOVA_NODE(engine::Node, MovingLandscapeCCB, BackgroundLayer)
    VOVA_NODE(engine::Node, WolvesContainerNode, BackgroundLayer)
    VOVA_NODE(engine::Node, SledgeRiderCCB, BackgroundLayer)
    VOVA_TIMELINE(LandscapeLoopTimelineName)
    VOVA_TIMELINE(FirstRowWolfTimelineName)
    VOVA_TIMELINE(SecondRowWolfTimelineName)
    VOVA_TIMELINE(RiderLoopTimelineName)
    VOVA_SOUND(BackgroundMusic)

    // ---- The counters; both answer the seconds that they take

    VOVA_NODE(engine::Node, LivesHUDLabelCCB, BackgroundLayer)
    VOVA_NODE(engine::Node, MultiplierHUDLabelCCB, BackgroundLayer)
    VOVA_PATH(HUDLabelTagPath)
    VOVA_TIMELINE(HUDValueUpdateTimelineName)
    engine::Label* getLivesHUDLabel() const;
    engine::Label* getMultiplierHUDLabel() const;
    // The base class gets the labels of the counters, so what it writes for lives and win lands in
    // the same place as updateLives and updateMultiplier.
    engine::Label* getLivesLabel() const override { return getLivesHUDLabel(); }
    engine::Label* getWinLabel() const override { return getMultiplierHUDLabel(); }
    // Takes the new total, not the change; the old one comes from shownLives.
    float updateLives(long long lives);
    // Also a total: rewardArrived adds its reward to shownMultiplier before the call.
    float updateMultiplier(double multiplier);

    // ---- Crystals

    VOVA_PATH(CrystalRewardLabelTagPath)
    VOVA_FORMAT(CrystalPickMultiplierFormat, "%d")
    VOVA_FORMAT(CrystalPickStrikeFormat, "STRIKE")
    VOVA_SOUND(Sound_Gem_Strike)
    VOVA_SOUND(Sound_Gem_Multiplier)
    long long getLivesOf(const GameLottery* option) const override;
    // Zero for a strike, whose price is the life that getLivesOf takes off.
    double getWinOf(const GameLottery* option) const override;
    /// Whether it breaks.
    bool crystalReleased(engine::Node* crystal);
    /// It has exploded, and is gone after the seconds.
    void crystalDetonated(engine::Node* crystal, float seconds);
    // Needs no delay, as no counter was started here. If a reward is still flying, nothing ends
    // yet, and its arrival asks again.
    void crystalExploded() { endWithoutLives(0); }
    /// The crystal shows it.
    void showSelectionResultAnimation() override {}

    // ---- The summary

    VOVA_SECONDS(CongratsWinIncreaseDuration)
    VOVA_SOUND(Sound_SummaryPopup)
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateValue() override { return engine::String::create(); }
    engine::String* constructWinCalculateDescriptionValue() override { return describeMultipliersAsConfigured(); }

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onGameplayStarted() override;
    void onGameCompleted() override;

#undef VOVA_NODE
#undef VOVA_PATH
#undef VOVA_SECONDS
#undef VOVA_TIMELINE
#undef VOVA_FORMAT
#undef VOVA_SOUND

private:
    // Scheduled after the sledge is picked, so that the revealed lives can be read before the page
    // goes.
    void startRide(float);
    // Empty when the layout has no container for them.
    std::vector<engine::Node*> getWolves() const;
    // Null if the node, the path or a label at its end is lacking.
    engine::Label* findLabelIn(const engine::Node* node, const engine::Array* path) const;
    // Plays the counter's timeline and answers its length, which is also how long the label
    // counts.
    float count(engine::Node* counter, engine::Label* label, double from, double to);
    void rewardArrived();
    void endWithoutLives(float delay);
    // The default argument lets crystalReleased call it directly, while endWithoutLives uses it as
    // a timer callback.
    void endRide(float = 0);

    // Strong references, so that an option lasts from the release of its crystal until the
    // detonation, where the entry is emptied.
    std::map<engine::Node*, StrongPointer<GameLottery>> rewards;  // of crystals that break
    // Several rewards can be in the air together, so they queue in order of departure. The ride
    // can't end for lack of lives while one is left.
    std::deque<double> flyingRewards;
    // What the counter shows, or is counting towards. It stays behind the real win while rewards
    // fly.
    double shownMultiplier = 0;
    // Starts at zero, so the first update counts up from there to the lives of the sledge.
    long long shownLives = 0;
    // Set by the first endRide; later calls still stop the launching but open no second summary.
    bool isOver = false;

public:
    // ==== DoraVovaCrystals.cpp
    //
    // Crystals fly towards the player, on a rail at each side. A finger that is lifted from one breaks it; then it is
    // used again. The layout has them all in a pool.

    BONUS_NODE(engine::Node, CrystalsTestNode, BackgroundLayer, "TagPaths", "CrystalsTestNode")
    BONUS_NODE(engine::Node, SampleCombosNode, CrystalsTestNode, "TagPaths", "SampleCombosNode")
    BONUS_NODE(engine::Node, LeftCrystalRailNode, GameLayer, "TagPaths", "LeftCrystalRailNode")
    BONUS_NODE(engine::Node, RightCrystalRailNode, GameLayer, "TagPaths", "RightCrystalRailNode")
    BONUS_NODE(engine::Node, CrystalsPoolNode, GameLayer, "TagPaths", "CrystalsPoolNode")

#define CRYSTAL_PATH(key) GAME_SETTING(engine::Array*, get##key, getTagPath, nullptr, "Bonus", "TagPaths", #key)
    CRYSTAL_PATH(ComboColoredSpriteTagPath)
    // On a rail: far away, near the player, and behind him.
    CRYSTAL_PATH(CrystalInitialNodeTagPath)
    CRYSTAL_PATH(CrystalPassingNodeTagPath)
    CRYSTAL_PATH(CrystalFinalNodeTagPath)
#undef CRYSTAL_PATH
    /// Each a tag path in the crystal.
    GAME_SETTING(engine::Array*, getColoredCrystalPartsTagPaths, getArray, nullptr, "Bonus", "TagPaths",
                 "ColoredCrystalPartsTagPaths")
#define CRYSTAL_SECONDS(key) GAME_SETTING(float, get##key, getFloat, 1, "Bonus", "AnimationParameters", #key)
    CRYSTAL_SECONDS(CrystalSpawnInterval)
    CRYSTAL_SECONDS(LeftCrystalSpawnDelay)
    CRYSTAL_SECONDS(RightCrystalSpawnDelay)
    CRYSTAL_SECONDS(CrystalApproachingDuration)
    CRYSTAL_SECONDS(CrystalHangingNearDuration)
    CRYSTAL_SECONDS(CrystalMovingAwayDuration)
#undef CRYSTAL_SECONDS
#define CRYSTAL_TIMELINE(key) GAME_SETTING(engine::String*, get##key, getString, nullptr, "Bonus", "Timelines", #key)
    CRYSTAL_TIMELINE(CrystalFireStartTimelineName)  // under a finger
    CRYSTAL_TIMELINE(CrystalFireStopTimelineName)
    CRYSTAL_TIMELINE(CrystalExplosionTimelineName)
    CRYSTAL_TIMELINE(CrystalPostExplosionTimelineName)
#undef CRYSTAL_TIMELINE
    BONUS_SOUND(getSound_Gem_Incoming, "Sound_Gem_Incoming")
    BONUS_SOUND(getSound_Gem_Waiting, "Sound_Gem_Waiting")

    void startLaunchingCrystals();
    // Has to bear repeated calls: the loss of the last life stops the launching, and endRide then
    // does so again.
    void stopLaunchingCrystals();
    // Part of the condition for ending the ride, so the count must have gone down before
    // crystalExploded is called, or the last explosion won't end it.
    bool areCrystalsBreaking() const { return breakingCrystals > 0; }

    void update(float seconds) override;
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

private:
    // Answers the seconds that the timeline takes, which count relies on. The name can be null, as
    // timeline settings have no fallback.
    static float run(engine::Node* node, const engine::String* timeline);

    using Crystal = StrongPointer<engine::Node>;
    void fillPool();
    // The unused float gives it the form of a timer callback, as with startRide; each rail has its
    // own, since such a callback can't be told which rail to use.
    void launchLeftCrystal(float) { launch(getLeftCrystalRailNode()); }
    void launchRightCrystal(float) { launch(getRightCrystalRailNode()); }
    void launch(engine::Node* rail);
    void colour(const engine::Node* crystal) const;
    engine::Action* createFlight(const engine::Node* rail, const Crystal& crystal);
    void crystalArrived(const Crystal& crystal);
    void recycle(const Crystal& crystal);
    void onTouchOrCrystalsChanged(engine::Touch* touch, bool ended, bool cancelled);
    engine::Node* getCrystalUnderTouch(const engine::Touch* touch) const;
    void press(engine::Node* crystal);
    void breakCrystal(const Crystal& crystal);
    void detonate(const Crystal& crystal);

    std::vector<Crystal> pool;
    std::vector<Crystal> movingCrystals;
    std::vector<engine::Color3> colours;
    // A strong reference, so the touch stays valid between events.
    StrongPointer<engine::Touch> activeTouch;
    // Doesn't own the crystal, unlike the two lists above, so it never keeps one alive.
    WeakPointer<engine::Node> activeCrystal;
    // A number and not a flag, as crystals from both rails can be breaking at the same time.
    int breakingCrystals = 0;
    bool isLaunching = false;
};
