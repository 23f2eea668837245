#pragma once

#include <vector>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Play/SlotMachine/GridAnimationTwist.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class IconTwistLayer_Delegate;

/// Moves the symbols of a board of 5 columns and 4 rows: they twist to the opposite places, whirl about the middle
/// while they fade, or slide in one after the other.
class IconTwistLayer : public BaseLayer {
public:
    enum class Mode { None, Twist, Shuffle, Slideappear };

    CREATE_WITH_INIT_ARGUMENTS(IconTwistLayer)
    bool init(QuellarGameConfiguration* configuration, IconTwistLayer_Delegate* delegate);

    // Nothing while an animation runs. Icons come column by column, each from the lowest row up.
    void addContainer(engine::Node* node);
    void clearIcons();

    // False while one runs already, and without exactly 20 icons.
    bool animationBeginTwist(float duration);
    bool animationBeginShuffle(float duration);
    bool animationBeginSlideappear(float duration);

    float getLastFrameDT() const { return lastFrameDT; }
    IconTwistLayer_Delegate* getAnimationDelegate() const { return animationDelegate.getInterface(); }
    void setAnimationDelegate(IconTwistLayer_Delegate* delegate) { animationDelegate = delegate; }
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    PLAIN_OBJECT(engine::Dictionary, ToysByColor)

    void createGUI() override { scheduleUpdate(); }
    void update(float elapsed) override;

private:
    struct Placement {
        engine::Point position;
        float rotation = 0;
    };
    struct IconParams {
        WeakPointer<engine::Node> node;
        Placement start;
        Placement target;
        engine::Point slideTarget;
        int group = 0;  // of a shuffle, or the turn in which the icon slides in
    };

    bool begin(Mode newMode, std::vector<float> lengths, char letter);
    engine::Point getCenter() const;
    void drawTwist(float progress);
    void drawShuffle(float progress);
    void drawSlideappear(float progress);
    Placement placeOnMesh(std::size_t icon) const;
    void checkFinish();
    void animationFinishedNotify(float = 0);

    WeakInterface<IconTwistLayer_Delegate> animationDelegate;
    std::vector<IconParams> icons;
    GridAnimationTwistNs::GridAnimationTwist mesh;
    Mode mode = Mode::None;
    Mode finishedMode = Mode::None;
    std::vector<float> phaseLengths;
    std::size_t phase = 0;
    float phaseTime = 0;
    float lastFrameDT = 0;
};

class IconTwistLayer_Delegate {
public:
    virtual ~IconTwistLayer_Delegate() = default;
    virtual void animationFinished(IconTwistLayer* layer, IconTwistLayer::Mode mode) = 0;
};
