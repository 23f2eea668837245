/*
 * Checks how a sharp and a blurred sprite of one symbol take turns while a reel starts, turns and
 * stops. Entering a state notes the time, and fade sets both opacities from the time passed since,
 * so the tests freeze the clock and move it by hand.
 */
#include "Classes/Play/SlotMachine/PassingSymbolsBlur.h"

#include <gtest/gtest.h>

#include "Engine/Base/Clock.h"

TEST(PassingSymbolsBlur, blursAsTheReelStartsAndEndsAsItStops) {
    constexpr PassingSymbolsBlur::Fade fade{.delay = 1,
                                            .progressDuration = 3,
                                            .duration = 2,
                                            .blurredDuration = 0.5f,
                                            .startOpacity = 100,
                                            .endOpacity = 200};
    struct {
        BluringState state;
        double elapsed;
        int sharp, blurred;
    } cases[] = {
        {BluringStateStart, 0.5, 255, 0},    {BluringStateStart, 2, 50, 205},     {BluringStateStart, 3.5, 0, 255},
        {BluringStateFastStop, 0.5, 0, 255}, {BluringStateFastStop, 2, 155, 100}, {BluringStateFastStop, 3.5, 255, 0},
        {BluringStateProgress, 3.5, 0, 255},  // the result is still on its way into view
        {BluringStateProgress, 6.5, 255, 0},
    };
    for (const auto& [state, elapsed, sharpOpacity, blurredOpacity] : cases) {
        engine::Clock::freeze(1000);
        PassingSymbolsBlur blur;
        blur.enter(4, state);
        engine::Clock::advance(elapsed);
        auto *sharp = engine::Sprite::create(), *blurred = engine::Sprite::create();
        blur.fade(4, sharp, blurred, fade);
        EXPECT_EQ(sharp->getOpacity(), sharpOpacity) << state << " after " << elapsed;
        EXPECT_EQ(blurred->getOpacity(), blurredOpacity) << state << " after " << elapsed;
    }
    // The clock is shared, so it has to run again for the tests that follow.
    engine::Clock::thaw();
}

TEST(PassingSymbolsBlur, leavesReelsAloneThatDontSpin) {
    PassingSymbolsBlur blur;
    EXPECT_TRUE(blur.isResultRequested(3));
    blur.setResultRequested(3, false);
    EXPECT_FALSE(blur.isResultRequested(3));
    EXPECT_TRUE(blur.isResultRequested(2));
    EXPECT_EQ(blur.getState(2), BluringStateNone);
}
