#pragma once

#include <functional>

#include "Classes/Games/Shared/PointerWheel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

struct Film;

/// Vault Wheel: a wheel of slices, and five arrows that turn to those of the result. Some slices do more than pay: a
/// strike takes the win away, others multiply it or bring more arrows.
class VivUdudiSceneLayer : public QuellarGameSceneLayer, public PointerWheelDelegate {
public:
    /// Holds the board, with its origin in the middle of the wheel.
    GAME_NODE(engine::Node, ContentNode, LayerGame, "TagPaths", "ContentNode")
    const char* getGamePrefix() const override { return "VivUdudi"; }
    /// Free rounds are as fast.
    bool isFastPlay() const;
    float getAccelerationCoefficient() const { return isFastPlay() ? 1.4f : 1; }

    // ---- The spin

    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void play() override;
    void pointerWheelBrakes() override;
    void pointerStopped(int index) override;
    void allPointersStopped() override;

    // ---- The win, in a popup of the scene's own

    double getWinSum() const { return winSum; }
    bool isWinPopupVisible() const { return winPopupVisible; }
    void animateWinUpdate() override;
    bool hasMultipleInARowWin() const override;
    void showMultipleInARowWinPopup() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

    // ---- What it brings

    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    void showScatterAnimation() override;
    void showFreeRoundsSummary() override;

    // ---- The board

    bool init(GameController* controller) override;
    void createGUI() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void updateBet() override;
    engine::Node* getSpinSwipeSensitiveNode() const override { return getWheel(); }
    bool isLayerWasSwipedForPlay(Direction direction) const override {
        return direction == Direction::Left || direction == Direction::Right;
    }

private:
    struct Slice {
        std::string kind;
        std::string name;
        int multiplier = 0;
        engine::Sprite* picture = nullptr;  // these live as long as the wheel
        engine::Sprite* shade = nullptr;
        engine::Sprite* effect = nullptr;
        engine::Label* value = nullptr;
        bool isSelected = false;
    };
    enum class Afterwards { Nothing, Clear };

    template <class T = engine::Node>
    T* find(int tag) const {
        return getContentNode() ? engine::cast<T>(getContentNode()->getChildByTag(tag)) : nullptr;
    }
    engine::Node* getWheel() const;
    void createSlices();
    engine::Sprite* addCover(const engine::Sprite* picture, const char* frame, int zOrder);
    void startHosts() const;
    void runLamps() const;
    void stopLamps() const;
    void runLater(float delay, std::function<void()> action);

    // Slices
    Slice* findSlice(const GameLottery* dial);
    Slice* findSelected(std::string_view kind);
    std::vector<Slice*> getSelected();
    static void setShaded(const Slice& slice, bool shaded);
    static void clearEffect(const Slice& slice);
    void play(const Slice& slice, const Film& effect, Afterwards afterwards = Afterwards::Nothing);
    void light(const Slice& slice);
    /// Goes once round the wheel, from that slice on: calls the action with each slice and its delay.
    template <class Action>
    void goRound(const Slice& start, float secondsPerSlice, Action action);

    // The result
    const GameLottery* getDial(std::size_t index) const;
    void animateSpecials();
    void animateExtraWin(const Slice& slice);
    void placeExtraArrows();
    bool animateFactors();
    void animateWinStars();
    void blinkSelected();
    void endRoundWithoutStrike();
    void finishRound();
    void stopSpinSound();

    // The win
    double getWinOfDials(std::size_t from, std::size_t to) const;
    double getWinRest() const;
    void showOrAnimateWinPopup(double win);
    void hideWinPopup();

    // The bonus and free rounds
    void turnAllInto(const Slice& slice, float seconds);
    void showSafe();
    void burstCoins();
    void showBonusTitle();
    void showLabel(int tag, const std::string& text, float stay);

    std::vector<Slice> slices;
    StrongPointer<PointerWheel> wheel;
    StrongPointer<engine::Array> dials;  // null until the result is there
    StrongPointer<engine::Node> bonusAnimationLayer;
    SoundID spinSound;
    double winSum = 0;
    bool winPopupVisible = false;
    long long roundCounter = 0;
};
