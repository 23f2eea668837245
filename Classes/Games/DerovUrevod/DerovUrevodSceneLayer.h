#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Lone Star Skies: the ranch. Each wild card sends planes to its share of the cells that turn wild, one wild card
/// after the other.
class DerovUrevodSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- Planes

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    GAME_SOUND(getSoundPlanesFly, nullptr, "sound for wild planes fly")
    GAME_SOUND(getSoundWildConvert, nullptr, "sound for wild convert")
    RoundActions getRoundActions() override;
    void didFinishStoppingRoundAnimation() override;
    /// Degrees for a picture that looks to the right.
    static float calculatePlaneRotationAngle(engine::Point from, engine::Point to);

    // ---- The lady at the fence, in free rounds by night

    /// Phones have room for her.
    engine::Node* getGirlNode() const;
    GAME_SETTING(engine::String*, getShowGirlNightTimeline, getString, nullptr, "Game", "Timelines",
                 "ShowGirlNightTimeline")
    GAME_SETTING(engine::String*, getHideGirlNightTimeline, getString, nullptr, "Game", "Timelines",
                 "HideGirlNightTimeline")
    void showBackground(BackgroundType type) override;
    Nodes getNodesHiddenByInfoLayer() const override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override {
        return drawLine(line, {.inset = getIconSize().height / 2});
    }
    GAME_SOUND(getSound_LineHigh, nullptr, "sound for line with high icons")
    GAME_SOUND(getSound_LineLow, nullptr, "sound for line with low icons")
    // These name another sound of the configuration.
    GAME_SOUND(getSound_RichManWin, nullptr, "sound for rich man win")
    GAME_SOUND(getSound_WomanWin, nullptr, "sound for woman win")
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;

private:
    float sendPlanes();
    void runWildCardAnimation(Pairs::Pair wild, const Pairs* targets);
    void sendPlane(engine::Point from, engine::Point to);
    engine::Sprite* addPicture(const char* name, engine::Point place, engine::Size size, int zOrder = 0);
    void flash(engine::Point place, float delay);
};
