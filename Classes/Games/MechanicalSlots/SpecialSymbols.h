#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalPart.h"

/// Symbols that the player waits for make a show of their landing, when they stand in a row where lines run. There is
/// one such symbol, or a list of them.
class SpecialSymbols : public MechanicalPart {
public:
    explicit SpecialSymbols(Scene& scene) : MechanicalPart(scene) {}

    MECHANICAL_SETTING(engine::String*, getSpecialLotteryName, getString, nullptr, "SpecialLotteryName")
    /// See ResourceProvider::createSpriteWithOptions().
    MECHANICAL_SETTING(engine::String*, getSpecialLotteryAppearingData, getString, nullptr,
                       "SpecialLotteryAppearingData")
    MECHANICAL_SETTING(engine::Array*, getSpecialLotteryNameList, getArray, nullptr, "SpecialLotteryNameList")
    /// The same by the symbols' names.
    MECHANICAL_SETTING(engine::Dictionary*, getSpecialLotteryAppearingDataList, getDictionary, nullptr,
                       "SpecialLotteryAppearingDataList")
    /// On so many of the last reels those of the list make no show.
    MECHANICAL_SETTING(int, getLotteryAppearedOffsetIndex, getInt, 1, "LotteryAppearedOffsetIndex")
    GAME_SOUND(getSpecialLotteryAppearedSoundName, nullptr, "sound for special symbol appeared")
    /// With a place for the symbol's name.
    GAME_SOUND(getSpecialLotteriesAppearedSoundName, nullptr, "sound for special symbols appeared")

    bool hasSpecialLotteriesAppearedOnReel(int reel) const;
    void playSoundForSpecialLotteriesAppearedOnReel(int reel) const;
    /// Those of the list only while the player lets the reels run.
    void showSpecialLotteriesAppearedOnReel(int reel, bool spinning);

private:
    bool standsWhereLinesRun(const engine::String* name, int reel) const;
    engine::Sprite* show(const engine::String* animation, Pairs::Pair cell, int actionTag);
    void showInPlaceOfIcon(const engine::String* name, Pairs::Pair cell);
};
