/*
 * Declares a bonus scene in which chains of marbles roll along tracks and the player picks a group
 * by touch. A controller drives the chains and reports back through the Zuma callbacks, which the
 * scene implements beside the touch handlers and the base class's hooks for pages and picks.
 * Sprites and colours live in a map under the marbles' numbers, and groups name marbles by number
 * too, so callbacks, touch and drawing meet in that number. Touches start out disabled;
 * speedBoostEnded enables them.
 */
#pragma once

#include <map>

#include "Classes/Games/RurirozozIzidi/ZumaController.h"
#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// Two chains of marbles roll towards a temple, and a frog shoots at them. The player touches some of one colour and
/// lets go; these burst, and the next prize comes out. A shot that hits nothing is for free.
class RurirozozIzidiBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer, public Zuma::ZumaControllerCallback {
public:
    // The controller is told of this object, so callbacks reach the scene at its present address;
    // it is a member and therefore already constructed here.
    RurirozozIzidiBonusSceneLayer() { controller.setCallback(this); }

    // ---- Pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startButtonClicked(engine::Object*);
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    engine::Label* getWinLabel() const override;
    engine::Label* getLivesLabel() const override;
    engine::Label* getCongratulationsWinLabel() const override { return findLabel(getCongratulationsLayer(), 5201); }
    engine::Label* getCongratulationsWinCalculationLabel() const override {
        return findLabel(getCongratulationsLayer(), 5202);
    }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override {
        return findLabel(getCongratulationsLayer(), 5203);
    }
    engine::String* constructWinCalculateDescriptionValue() override {
        return describeMultipliers("RurirozozIzidi", congratsCalculation);
    }

    // ---- Picks; each of them costs a ball

    bool everyPickCostsALife() const override { return true; }
    long long getLivesOf(const GameLottery* option) const override;
    void showSelectionResultAnimation() override;
    void updateWinValue() override { setText(getWinLabel(), convertToWinValueString(getWinValue())); }
    bool shouldRecoverState() const override;
    void onStateRecovered() override;

    // ---- The chains

    const Zuma::ZumaController& getChains() const { return controller; }
    void ballInserted(int line, unsigned number, Event event) override;
    void ballRemoved(int line, unsigned number, Event event) override;
    void shootStarted(unsigned number) override;
    void shootEnded() override { removeFiredBall(); }
    void fireCancelled() override;
    void collapsed(int line) override;
    void speedBoostEnded() override { areTouchesEnabled = true; }

    // ---- The finger aims

    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

private:
    // The strong pointer keeps the sprite alive as long as the entry exists, even while it has no
    // parent node.
    struct Marble {
        int color = 0;
        StrongPointer<engine::Sprite> sprite;
    };
    /// Marbles of a line, by their numbers.
    struct Group {
        int line = 0;
        std::vector<unsigned> numbers;
    };
    struct ColorBag {
        std::vector<int> colors;
        int last = 0;
    };

    engine::Node* getHUD() const;
    engine::Node* getField() const;
    engine::Node* getFrogContainer() const;
    engine::Node* getFrog() const;
    engine::Node* getTongue() const;
    std::vector<engine::Node*> getScoreLabels() const;

    void readTracks();
    void assignZumaLines(int balls);
    void rollOn(float seconds);
    void drawBalls();
    engine::Sprite* createBall(int color, engine::Node* parent, int zOrder = 0) const;
    int getBallNewColor(int line);
    int colorOf(unsigned number) const;
    void removeFiredBall();

    Zuma::Point<float> placeOf(const engine::Touch* touch) const;
    Group getSelectedBallGroup(Zuma::Point<float> place) const;
    Zuma::Balls findGroup(const Group& group) const;
    bool isActiveGroupThere() const;
    bool canHitActiveGroup(Zuma::Point<float> place) const;
    void setActiveGroupHighlighted(bool highlighted);
    void clearActiveGroup();
    void directFrogTowards(Zuma::Point<float> place, bool showTongue);
    void hideTongue();

    Group findRun(int line, unsigned number) const;
    void burst(const std::vector<engine::Point>& places);
    void showWin(engine::Point place);
    void showExtraBalls(engine::Point place);
    void countWin();
    engine::String* convertToWinValueString(double value);
    // The unnamed float gives it the signature of a timer callback, so it can be scheduled to open
    // the page after a delay.
    void openSummary(float) { showCongratulationsPage(); }

    Zuma::ZumaController controller;
    std::vector<Zuma::Points> tracks;
    std::vector<ColorBag> colorBags;
    std::map<unsigned, Marble> marbles;
    // Kept apart from the map of marbles, which is keyed by number; removeFiredBall is also what
    // ends a shot.
    Marble fired;
    Group hit;  // the marbles that burst with the next pick
    int colorOfBurst = 0;
    Group activeGroup;
    // Holds a reference to the touch, so that it can still be compared with later touch events
    // after the handler that stored it has returned.
    StrongPointer<engine::Touch> activeTouch;
    float markerWidth = 0;
    // The neutral values of this and the two scales below stand until real ones are set.
    float ballScale = 1;
    float livesRewardScale = 1;
    engine::Point livesRewardPlace;
    bool areTouchesEnabled = false;
};
