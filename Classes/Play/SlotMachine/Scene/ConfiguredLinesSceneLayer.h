#pragma once

#include <set>

#include "Classes/Play/SlotMachine/Scene/RoundActionsSceneLayer.h"

namespace engine {
struct FontDefinition;
}

/// How the lines of a win show. The presentation counts its iterations from 0 on.
class ConfiguredLinesSceneLayer : public RoundActionsSceneLayer {
public:
    engine::Sprite* getLine(const WinningLine* line) override;
    GAME_SETTING(engine::String*, getLineFramePathFormat, getString, engine::String::create("line%04d.png"), "Game",
                 "SlotMachine", "LineFramePathFormat")

    // ---- All lines at once, or one after the other

    using Iterations = std::set<int>;
    const Iterations& getIterationsToAnimateAllLines() const;
    const Iterations& getIterationsToShowIconsWhileAnimatingAllLines() const;
    GAME_SETTING(bool, getDefaultShouldAnimateAllLines, getBool, false, "Game", "SlotMachine",
                 "DefaultShouldAnimateAllLines")
    GAME_SETTING(bool, shouldUseFramesForAllLines, getBool, false, "Game", "SlotMachine", "ShouldUseFramesForAllLines")
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    bool needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int iteration) override;
    bool needToUseFramesInAllWinningLinesSimultaneousAnimation() override { return shouldUseFramesForAllLines(); }

    // ---- How long

    GAME_SETTING(float, getLineDrawerBlinkStayDuration, getFloat, 1, "Game", "SlotMachine",
                 "LineDrawerBlinkStayDuration")
    GAME_SETTING(float, getLineDrawerAllLinesBlinkStayDuration, getFloat, getLineDrawerBlinkStayDuration(), "Game",
                 "SlotMachine", "LineDrawerAllLinesBlinkStayDuration")
    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;
    float getDidFinishWinningLinesAnimationDelay() const override { return getLineDrawerAllLinesBlinkStayDuration(); }

    // ---- Lines of bonus and scatter symbols

    /// Their symbols are shown in another way.
    virtual bool isSpecialWinningLine(const WinningLine* line) const;
    GAME_SETTING(bool, shouldRemoveSpecialWinningLines, getBool, false, "Game", "SlotMachine",
                 "ShouldRemoveSpecialWinningLines")
    engine::Array* getWinningLines() const override;
    /// The special lines' pay rules; their symbols let reels go crazy.
    GAME_SETTING(engine::Array*, getGoingCrazyActivatingPayRules, getArray,
                 engine::Array::create({engine::String::create("Bonus"), engine::String::create("Scatter")}), "Game",
                 "SlotMachine", "GoingCrazyActivatingPayRules")

    // ---- The mist over the reels

    GAME_SETTING(bool, shouldDisableMistBlink, getBool, false, "Game", "SlotMachine", "ShouldDisableMistBlink")
    /// A layer of the foreground that dims the reels during wins, in place of the plain mist; 0 for none.
    virtual int getMistLayerTag() const { return 0; }
    virtual engine::Color3 getMistLayerColor() const { return {0, 24, 51}; }
    engine::Node* lineDrawerGetMistLayer() override;
    void showWinningLinesAnimation() override;
    void showWinningLinesAnimationForMatrixState(const engine::String* action) override;

    // ---- The sound of a line that shows alone

    /// When it first shows, in games that have sounds for lines.
    virtual bool isLineHeard(int iteration) const {
        return iteration == 0 && (getSoundIconAnimationFormat() || getIconsAudio());
    }
    virtual void playLineSound(int line) const;
    /// By its pay rule: "sound for icon win" filled with it.
    virtual engine::String* getSoundOfLine(const WinningLine* line) const;
    /// For lines without a sound, or whose file isn't there.
    virtual engine::String* getSoundOfOtherLines(const WinningLine*) const {
        return getIconsAudio() ? nullptr : getSoundWin();
    }
    /// Whether a wild card in the line is heard, too.
    GAME_SETTING(bool, getPlayWildWithItherSounds, getBool, false, "Game", "Audio", "PlayWildWithItherSounds")
    /// Files by pay rule, in place of the format.
    GAME_SETTING(engine::Dictionary*, getIconsAudio, getDictionary, nullptr, "Game", "Audio", "IconsAudio")
    using SoundNumbers = std::initializer_list<std::pair<std::string_view, int>>;
    using RoundActionsSceneLayer::getSoundIconAnimation;
    /// For games that number these sounds, in getSoundOfLine(). Null for a pay rule that isn't listed.
    engine::String* getSoundIconAnimation(const WinningLine* line, SoundNumbers numbers) const;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;

    // ---- Its value

    /// What the line has won, in the middle of a cell; null for the line of the bonus.
    engine::Node* createWinValueNode(const WinningLine* line, engine::Point place, const engine::FontDefinition& font,
                                     unsigned short mostDigits = 5) const;

private:
    Iterations readIterations(const char* key) const;
    Iterations lazyIterationsToAnimateAllLines() const { return readIterations("IterationsToAnimateAllLines"); }
    Iterations lazyIterationsToShowIconsWhileAnimatingAllLines() const {
        return readIterations("IterationsToShowIconsWhileAnimatingAllLines");
    }

    LazyWrapper<Iterations> iterationsToAnimateAllLines;
    LazyWrapper<Iterations> iterationsToShowIcons;
};
