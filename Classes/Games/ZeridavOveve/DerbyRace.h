#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

class ZeridavOveveSceneLayer;

/// The derby's race, which lasts over many rounds. A rider for each reel goes on with what that brings; the server
/// counts how far they are, the player backs one of them.
class DerbyRace : public ConfiguredPart {
public:
    DerbyRace(ConfigurableSlotMachineBasedSceneLayer* scene, ZeridavOveveSceneLayer& game);

    // ---- What the server says

    using Progress = std::vector<long long>;
    /// Of each rider, up to the finish; negative for one that has passed it.
    Progress getProgressionIndicators() const;
    /// The rider that the player backs; negative for none.
    int getPlayerReelIndicator() const;
    /// His rider's place; 0 as long as he rides.
    int playerTakenPlace() const;
    bool isEndOfRace() const { return getPlayerReelIndicator() < 0 || playerTakenPlace() > 0; }
    long long getCrossRoundMultiplier() const;
    int getReelIndicatorsProgressionMaxAmount() const;
    int getReelIndicatorsProgressionEndSection() const;
    void resetProgressionIndicatorsForStart();

    // ---- The track

#define DERBY_TRACK(Type, read, missing, key) GAME_SETTING(Type, get##key, read, missing, "Game", "RacingFeature", #key)
    DERBY_TRACK(float, getFloat, 50, TrackCornerRadius)
    // On phones.
    DERBY_TRACK(float, getFloat, 50, TrackWidth)
    DERBY_TRACK(float, getFloat, 200, TrackHeight)
    DERBY_TRACK(engine::Point, getPoint, engine::Point(500, 350), TrackCenterPosition)
    /// On tablets the track leads around the reels, so far away.
    DERBY_TRACK(engine::Size, getSize, engine::Size(), AdditionalSizeForSlotMachine)
    // Parts of the track.
    DERBY_TRACK(float, getFloat, 0.1f, RaceStartRelativeDistance)
    DERBY_TRACK(float, getFloat, 0.85f, RaceFinishRelativeDistance)
    /// Seconds for a step.
    DERBY_TRACK(float, getFloat, 0.1f, DelayBetweenMovings)
    /// Its width is the part of the corner's radius between two lanes.
    DERBY_TRACK(engine::Size, getSize, engine::Size(0.17f, 0), RadialDistanceBetweenRiders)
    DERBY_TRACK(engine::String*, getString, nullptr, ColoredRiderNameFormat)
    DERBY_TRACK(engine::Size, getSize, engine::Size(200, 200), ColoredRiderScaledSize)
    DERBY_TRACK(engine::String*, getString, nullptr, SelectedRiderGlowFrameFormat)
    DERBY_TRACK(engine::Size, getSize, engine::Size(50, 100), SelectedRiderGlowScaledSize)
    DERBY_TRACK(engine::Point, getPoint, engine::Point(0.5f, 0.5f), SelectedRiderGlowAnchorPoint)
#undef DERBY_TRACK
    engine::Point getTrackPosition() const;
    void initTrack();
    /// Step by step to where the server has them now.
    void moveRiders();

    // ---- Who reaches the finish is announced, and stands on a marker for his place

    GAME_NODE(engine::Node, RiderPlacesContainer, ForegroundLayer, "TagPaths", "RiderPlacesContainer")
    GAME_SETTING(engine::Array*, getRiderPlaceLabelTagPath, getTagPath, nullptr, "Game", "TagPaths",
                 "RiderPlaceLabelTagPath")
    GAME_SETTING(float, getRaceWinSoundDelay, getFloat, 1.8f, "Game", "Audio", "RacingWinSoundDelay",
                 "RaceWinSoundDelay")
    GAME_SOUND(getSoundHorseNameFormat, nullptr, "sound for horse name")
    GAME_SOUND(getSoundHorseWinFormat, nullptr, "sound for horse win")
    /// Until all have been announced that have come with this round.
    float getPlaceSoundDelay() const { return placeSoundDelay; }
    void resetRasetWonIndicators();

    // ---- The player's rider

    GAME_NODE(engine::Node, SlotMachineBackgroundLayer, LayerGame, "TagPaths", "SlotMachineBackgroundLayer")
    GAME_SETTING(engine::String*, getColoredReelBGNameFormat, getString, nullptr, "Game", "SlotMachine",
                 "ColoredReelBGNameFormat")
    /// Marks him and his reel.
    void setReelBG(int rider);

    void createGUI() override;
    void didStartNewRound() override;

    /// Null where the server has told nothing.
    PlayerZoneData* getRaceData() const;
    static void playSoundOf(const engine::String* format, int number);
    /// A new race: they stand there at once.
    void forgetProgress() { previousProgress.clear(); }

private:
    void place(engine::Node* rider, std::size_t number, float progress) const;
    void announce(int rider, float delay);
    void showPlace(int rider, int place);

    ZeridavOveveSceneLayer& game;
    std::vector<WeakPointer<engine::Node>> riders;
    std::vector<int> finishedRiders;  // in their order
    Progress previousProgress;
    WeakPointer<engine::Node> announcer;  // its actions are the announcements to come
    float placeSoundDelay = 0;
    bool progressReset = false;
};
