#pragma once

#include "Classes/Games/Shared/SevensSceneLayer.h"

/// Sevens with a jackpot: the coins that the server collects for the player. Wild cards multiply the wins that they are
/// part of.
class JackpotSevensSceneLayer : public SevensSceneLayer {
public:
    // ---- The jackpot

    virtual engine::Node* createJackpotAnimation() = 0;
    virtual float getJackpotAnimationDuration() const = 0;
    virtual BaseGameEventPopupLayer* createJackpotPopup(double amount) = 0;
    engine::Node* createCashbackAnimation() override { return createJackpotAnimation(); }
    float getCashbackAnimationDuration() const override { return getJackpotAnimationDuration(); }
    BaseGameEventPopupLayer* createCashbackPopup(double amount) override { return createJackpotPopup(amount); }

    // ---- Symbols

    engine::String* getRandomIconName(int reel) const override;

    // What pops up where a symbol has landed.
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    virtual engine::Node* createJackpotAppearedAnimation() { return nullptr; }
    using SevensSceneLayer::createWildCardAppearedAnimation;
    virtual engine::Node* createWildCardAppearedAnimation(long long multiplier);
    /// Its picture, with a place for "", "X3" or "X10".
    virtual const char* getLandingWildCardFormat() const = 0;
    GAME_SETTING_FIXED(float, getIconAnimationScale, getFloat, 0, "Game", "SlotMachine", "IconAnimationScale")
    GAME_SETTING_FIXED(float, getWildIconAppearingAnimationDuration, getFloat, 0, "Game", "SlotMachine",
                       "WildIconAppearingAnimationDuration")
    engine::Action* getIconAnimationAction(const engine::Node* sprite) const;

    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }

    // ---- The round

    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    void configureLayers() override;
    bool shouldSilenceWhenReelsStand() const override { return false; }

private:
    template <class Value>
    engine::String* getAudioFileNameFor(const char* key, Value value) const;
    engine::String* showAppeared(int kind, int reel);
    engine::String* showAppearedWildCards(int reel);
};
