/*
 * Declares the crystal part of a bonus scene: settings from the layout and configuration, the
 * launch controls, and three hooks by which a game decides and learns what becomes of a crystal. A
 * crystal is in the pool, in flight, or breaking, and the two lists and the counter follow these
 * states. On a release the game is first asked whether the crystal breaks; if so, it is told after
 * the explosion and again when the crystal is back in the pool.
 */
#pragma once

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// Crystals fly towards the player, on a rail at each side. A finger that is lifted from one breaks it; then it is
/// used again. The layout has them all in a pool.
class DoraVovaCrystalsSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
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
    void stopLaunchingCrystals();
    // Stays true through the explosion and what follows it, until the last broken crystal is
    // recycled, even if launching has stopped meanwhile.
    bool areCrystalsBreaking() const {
        return breakingCrystals > 0;
    }

    // ---- What the game does with them

    /// Whether it breaks.
    virtual bool crystalReleased(engine::Node* crystal) = 0;
    /// It has exploded, and is gone after the seconds.
    virtual void crystalDetonated(engine::Node* crystal, float seconds) = 0;
    // Comes once for each broken crystal, when it is in the pool again and no longer counted as
    // breaking.
    virtual void crystalExploded() = 0;

    void update(float seconds) override;
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

protected:
    static float run(engine::Node* node, const engine::String* timeline);

private:
    using Crystal = StrongPointer<engine::Node>;
    void fillPool();
    // The scheduler passes the elapsed time, which is not needed. A null rail is allowed: launch()
    // then uses the game layer.
    void launchLeftCrystal(float) {
        launch(getLeftCrystalRailNode());
    }
    void launchRightCrystal(float) {
        launch(getRightCrystalRailNode());
    }
    void launch(engine::Node* rail);
    void colour(const engine::Node* crystal) const;
    engine::Action* createFlight(const engine::Node* rail, const Crystal& crystal);
    void crystalArrived(const Crystal& crystal);
    void recycle(const Crystal& crystal);
    void onTouchOrCrystalsChanged(engine::Touch* touch, bool ended, bool cancelled);
    engine::Node* getCrystalUnderTouch(const engine::Touch* touch) const;
    // Null lets go of the pressed crystal and puts its fire out.
    void press(engine::Node* crystal);
    void breakCrystal(const Crystal& crystal);
    void detonate(const Crystal& crystal);

    // The next to launch is at the front; used ones come back at the end.
    std::vector<Crystal> pool;
    // Only these can be touched. A breaking crystal is in neither list and is kept alive by the
    // delayed actions that hold it.
    std::vector<Crystal> movingCrystals;
    // Has at least two entries once fillPool() has run; colour() relies on it.
    std::vector<engine::Color3> colours;
    // The finger being followed, or null. It is held strongly because the frame update uses it
    // between touch events.
    StrongPointer<engine::Touch> activeTouch;
    // The crystal whose fire burns, or null. Weak, since the lists own the crystals.
    WeakPointer<engine::Node> activeCrystal;
    int breakingCrystals = 0;
    bool isLaunching = false;
};
