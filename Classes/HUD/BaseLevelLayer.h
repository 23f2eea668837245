#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/Pointers.h"

/// A small notice over a game: a background with something on it. It goes by itself or when it is touched.
class BaseLevelLayer : public BaseLayer {
public:
    SIMPLE_CREATE(BaseLevelLayer)

    /// The seconds are those of its coming, and again of its going.
    virtual void show(float newFadeSeconds = 0.1f);
    virtual void hide(float = 0);
    virtual bool getOnScreen() const { return onScreen; }

    /// What the background's picture was made for.
    virtual engine::Size getDesignedBackgroundSize() const { return {500, 253}; }
    virtual float getAutoHideDelay() const { return 3; }
    virtual bool doesIgnoreTouches() const { return false; }

    void deleteGUI() override { removeAllChildren(); }
    void onEnter() override;
    bool ccTouchBegan(engine::Touch* touch) override;

protected:
    /// A child; it fades with all that is in it.
    void setBackgroundNode(engine::Sprite* node);
    engine::Sprite* getBackgroundNode() const;
    /// How much wider the background is than it was designed.
    float getCoefficientX() const { return coefficientX; }
    /// What brings it to its part of the screen's height.
    float getCoefficientY() const { return coefficientY; }

private:
    void calculateCoefficients();

    WeakPointer<engine::Sprite> background;
    float coefficientX = 1;
    float coefficientY = 1;
    float fadeSeconds = 0;
    bool onScreen = false;
};
