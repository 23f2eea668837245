/*
 * Follows a round made of steps from the press of play to its end. Board writes the hooks that the
 * scene calls into heard, and CellSteps::spin() presses play, delivers a result as JSON and lets
 * time pass. Steps start once both the result and the end of the pending animation are there, and
 * the scene then shows them in turn.
 */
#include "Classes/Play/Boards/CellStepBasedGameSceneLayer.h"

#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Three cells; "W" is wild, "B" a bonus and "S" a scatter.
struct Board : CellStepBasedGameSceneLayer {
    bool shouldCreateTopInfoBarLayer() const override { return false; }
    engine::Node* getSpinSwipeSensitiveNode() const override { return getLayerGame(); }
    int getCellsCount() const override { return 3; }
    void cleanGameField() override { heard += "clean "; }
    bool isCellWildCard(const engine::String* name) const override { return name->getText() == "W"; }
    bool isCellBonus(const engine::String* name) const override { return name->getText() == "B"; }
    bool isCellScatter(const engine::String* name) const override { return name->getText() == "S"; }
    // Normally the animation ends within this call. With waitsLong the test must call
    // didShowRoundPendingAnimation() itself, and the steps wait until then.
    void showRoundPendingAnimation() override {
        heard += "wait ";
        if (!waitsLong)
            didShowRoundPendingAnimation();
    }
    void showRoundStepAnimation() override {
        // Written before the base method is called, since that can finish the step and the whole
        // round before it returns, which would put "end" ahead of the number.
        heard += std::to_string(getCurrentStepIndex()) + " ";
        CellStepBasedGameSceneLayer::showRoundStepAnimation();
    }
    void didFinishStoppingRoundAnimation() override {
        heard += "end";
        CellStepBasedGameSceneLayer::didFinishStoppingRoundAnimation();
    }
    std::string heard;
    bool waitsLong = false;
};

struct CellSteps : HostedGame {
    void spin(Board* board, const std::string& steps) {
        board->heard.clear();
        board->play();
        play(0.1f);
        // A result can be delivered only while a spin is waiting. A failure here leaves this
        // helper but not the test that called it.
        ASSERT_TRUE(spins->waiting);
        result(R"({"WinValue": 0, "Steps": )" + steps + "}");
        play(0.1f);
    }
};

}  // namespace

TEST_F(CellSteps, areShownOnceResultAndAnimationAreThere) {
    auto* board = host<Board>();
    // A round ends after its last step, and an empty list goes straight to the end without showing
    // any.
    const struct {
        const char* steps;
        const char* heard;
    } cases[] = {{R"([{"Matches": 0}])", "clean wait 0 end"},
                 {R"([{"Matches": 3}, {"Matches": 0}])", "clean wait 0 1 end"},
                 {"[]", "clean wait end"}};
    for (const auto& [steps, heard] : cases) {
        spin(board, steps);
        EXPECT_EQ(board->heard, heard);
        // Lets a win run out, so that the controls are enabled again before the next round.
        play(3);
        EXPECT_TRUE(board->getGameplayEngine()->isUIEnabled());
    }
    board->waitsLong = true;
    spin(board, "[{}]");
    EXPECT_EQ(board->heard, "clean wait ");
    board->didShowRoundPendingAnimation();
    EXPECT_EQ(board->heard, "clean wait 0 end");
}

TEST_F(CellSteps, tellWhichCellsWin) {
    auto* board = host<Board>();
    // The winning cells are those named like the match, and the wild card with them: "a" gives the
    // first two of a, W, b. With null nobody wins.
    const struct {
        const char* match;
        const char* winning;
        bool hasWild;
    } cases[] = {{R"("a")", "yyn", true}, {"null", "nnn", false}, {R"("b")", "nyy", true}};
    for (const auto& [match, winning, hasWild] : cases) {
        spin(board,
             std::string(R"([{"MatchType": )") + match +
                 R"(, "Multiplier": 20, "WinValue": 50, "Cells": [{"Name": "a"}, {"Name": "W"}, {"Name": "b"}]}])");
        std::string found;
        for (int cell = 0; cell < 3; ++cell)
            found += board->isCellWinning(cell, Board::currentStep) ? 'y' : 'n';
        EXPECT_EQ(found, winning) << match;
        // Only a winning wild card counts: with a null match the W lies there all the same, but
        // the answer is false.
        EXPECT_EQ(board->hasWildCardInStep(0), hasWild) << match;
        play(3);
    }
    // The multiplier of 20 from the server reads as 2, a tenth of it.
    EXPECT_EQ(board->getStepMultiplier(0), 2);
    EXPECT_TRUE(board->isCellSpecial(1, 0));
    // A cell past the last, a step past the last and a negative step give null.
    EXPECT_FALSE(board->getCell(3, 0) || board->getCell(0, 1) || board->getCell(0, -1));

    // Without a match, bonus and scatter cells win by themselves, while the wild card has nothing
    // to stand for.
    spin(board, R"([{"Multiplier": 0, "WinValue": 50, "Cells": [{"Name": "B"}, {"Name": "W"}, {"Name": "S"}]}])");
    EXPECT_TRUE(board->isCellWinning(0, 0) && !board->isCellWinning(1, 0) && board->isCellWinning(2, 0));
    EXPECT_TRUE(board->hasBonusInStep(0) && board->hasScatterInStep(0));
    EXPECT_EQ(board->getStepMultiplier(0), 0);
}

TEST_F(CellSteps, goOnAfterARoundWithoutAResult) {
    auto* board = host<Board>();
    board->play();
    play(0.1f);
    failSpin();
    play(0.5f);
    // The failed round is cancelled before the next one begins.
    board->onCancel();
    play(0.5f);
    spin(board, "[{}]");
    // spin() has cleared the text, so this is the new round alone, which must run in full with
    // nothing left over from the failed one.
    EXPECT_EQ(board->heard, "clean wait 0 end");
}
