#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Texts by lot: each of them once before any comes again, and none twice in a row.
class DrawnTexts {
public:
    DrawnTexts() = default;
    explicit DrawnTexts(std::vector<std::string> texts) : texts(std::move(texts)) {}
    /// Empty without texts.
    std::string draw();

private:
    std::vector<std::string> texts;
    std::vector<std::size_t> left;
    std::size_t last = 0;
    bool hasDrawn = false;
};

/// The base of games that speak to the player. A line of text shows hints while the reels spin, cheers his wins, and
/// tells what each line has won. The best line gives all of them their sound, and scatters that land sound higher and
/// higher.
///
/// The texts begin with the zone's name: "…_MotivationalHints_Welcome", "…_MotivationalHints_0" and so on,
/// "…_MotivationalHintsWinnings_0" and so on, and "…_MotivationalHintsWinnings_Format" with places for a pay rule, a
/// number of symbols and a win.
class MotivationalHintsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The hints

    enum class HintsState { Welcome = 0, Normal = 1, Win = 2, WinningLine = 3 };
    /// Tablets show the display of free rounds in the same place: there only wins are cheered.
    void updateMotivationalHintsWithState(HintsState state, WinningLine* line = nullptr);
    void setMotivationHintsVisible(bool visible);
    /// For games whose logo is in the same place.
    virtual void willShowMotivationalHint() {}

#define HINTS_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Features", "MotivationalHintsFeature", key)
    GAME_NODE(engine::Label, MotivationalHintLabel, ForegroundLayer, "Features", "MotivationalHintsFeature",
              "MotivationalHintLabel")
    GAME_NODE(engine::Node, MotivationalHintsNode, ForegroundLayer, "Features", "MotivationalHintsFeature",
              "MotivationalHintsNode")
    HINTS_SETTING(int, getNormalMotivationalHintsCount, getInt, 7, "NormalMotivationalHintsCount")
    HINTS_SETTING(int, getWinMotivationalHintsCount, getInt, 5, "WinMotivationalHintsCount")
    HINTS_SETTING(float, getMotivationalHintAppearingDelay, getFloat, 0.3f, "MotivationalHintAppearingDelay")
    HINTS_SETTING(float, getMotivationalHintChangingDelay, getFloat, 3, "MotivationalHintChangingDelay")
#undef HINTS_SETTING

    // ---- The best line of a win

    enum class Tier { Low, Medium, High, Best };
    /// By the line's pay rule. The first best one is taken, or the last one of the highest other tier.
    virtual Tier getTier(const WinningLine* line) const;
    virtual bool isMediumIcon(const engine::String* /*payRule*/) const { return false; }
    /// Null without any line.
    const WinningLine* getHighestWinningLine() const;
    /// What "sound for icon win" is filled with for all lines together; the line may be null.
    virtual std::string getWinSoundWord(const WinningLine* highest) const;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    /// The symbols move, and no lines are drawn.
    engine::Sprite* getLine(const WinningLine*) override { return nullptr; }
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 460, "Game", "SlotMachine", "MistLayerTag")
    GAME_SETTING_OVERRIDE(engine::Color3, getMistLayerColor, getColor, engine::colors::black, "Game", "SlotMachine",
                          "MistLayerColor")

    // ---- Scatters that land are pressed for a moment

    GAME_SETTING_FIXED(float, getScatterIconAppearedAnimationActionDuration, getFloat, 0.15f, "Game", "SlotMachine",
                       "ScatterIconAppearedAnimationActionDuration")
    GAME_SETTING_FIXED(float, getScatterIconAppearedAnimationScaleX, getFloat, 0.9f, "Game", "SlotMachine",
                       "ScatterIconAppearedAnimationScaleX")
    GAME_SETTING_FIXED(float, getScatterIconAppearedAnimationScaleY, getFloat, 0.87f, "Game", "SlotMachine",
                       "ScatterIconAppearedAnimationScaleY")
    GAME_SETTING_FIXED(float, getScatterIconAppearedAnimationActionRate, getFloat, 3, "Game", "SlotMachine",
                       "ScatterIconAppearedAnimationActionRate")
    GAME_SETTING_FIXED(int, getScatterIconAppearedSoundsNumber, getInt, 3, "Game", "SlotMachine",
                       "ScatterIconAppearedSoundsNumber")
    /// The number that fills "sound for scatter icon appeared" for scatters on this reel; 0 when they come too late to
    /// bring free rounds.
    int takeScatterSoundNumber(int reel);
    virtual void showLandedScatter(int reel, int row);
    using ConfigurableSlotMachineBasedSceneLayer::showLotteriesAppearedOnReelAndPlaySound;
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;

    // ---- When the reels stand only their suspense falls silent

    bool shouldSilenceWhenReelsStand() const override { return false; }
    void doUncommonOperationsAfterSlotMachineStopped() override;

    // ---- The banner that offers to share a large win takes the place of that for many equal symbols

    GAME_SETTING_OVERRIDE(bool, hasMegawinTicker, getBool, false, "Game", "Popup", "PublishCoupons", "HasMegawinTicker")
    int howMuchInARow() const override;

    void createGUI() override;
    void updateGUI() override;
    void willStartNewRound() override;
    void didStartFreeRound() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

protected:
    static constexpr const char* suspenseSounds = "SOUND_GROUP_GOING_CRAZY";

private:
    DrawnTexts readHints(const char* name, int count) const;
    std::string getHint(const char* name) const;
    std::string getHintOf(const WinningLine* line) const;
    std::string chooseHint(const WinningLine* line);
    engine::Action* createHintAction(WinningLine* line);

    DrawnTexts normalHints;
    DrawnTexts winHints;
    HintsState hintsState = HintsState::Welcome;
    int scatterSoundCounter = 0;
};
