#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"
#include "Classes/Utils/Pointers.h"
#include "Engine/Text/Label.h"

/// A small notice in a game, such as that a bet can't be higher. It goes by itself or when it is touched.
class MaxBetInfoLayer : public BaseLayer {
public:
    SIMPLE_CREATE(MaxBetInfoLayer)

    /// The seconds are those of its coming, and again of its going.
    void show(float newFadeSeconds = 0.1f);
    void hide(float = 0);
    bool getOnScreen() const { return onScreen; }

    /// Once the notice is on the stage.
    void setCaption(const engine::String* text);
    engine::Label* getCaption() const { return caption; }
    /// Before: a frame, and the size that it was made for.
    void setBackground(engine::String* name) { backgroundFrame = name; }
    void setBackgroundSize(float width, float height) { designedSize = {width, height}; }

    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }
    void onEnter() override;
    bool ccTouchBegan(engine::Touch* touch) override;

private:
    StrongPointer<engine::String> backgroundFrame;
    engine::Size designedSize{358, 110};
    WeakPointer<engine::Node> background;
    WeakPointer<engine::Label> caption;
    float fadeSeconds = 0;
    bool onScreen = false;
};
