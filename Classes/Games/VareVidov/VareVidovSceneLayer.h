#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// A guest looks out of a poster while the game is loaded.
extern const PicturePreload redarOrIviDidiPreload;

/// City of Style: a night out among rich people.
class VareVidovSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- Lines

    engine::Sprite* getLine(const WinningLine* line) override;
    /// Of its upper left corner, in the layout; the game has the lines 1 to 15.
    engine::Point getLinePosition(int line) const;
    engine::Sprite* getFrame(const WinningLine* line) override;
    engine::Point getFramePosition(int reel, int row) override;
    /// It blinks five times.
    engine::Action* lineDrawerGetBlink() override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }

    // ---- Reels that go crazy

    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

private:
    static float getIconScaleFactor() { return isTablet() ? 1.6f : 1; }

    bool isSomeReelCrazy = false;
};
