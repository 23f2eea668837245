#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class SuggestedBetAnimationLayer;

class SuggestedBetAnimationDelegate {
public:
    virtual ~SuggestedBetAnimationDelegate() = default;
    virtual void onXpArrived(SuggestedBetAnimationLayer*) {}
};

/// A coin rises from a mark of the suggested-bet bar, turns into one that tells how much more experience the bet
/// brings, and flies to where experience is counted. Then the layer is gone.
class SuggestedBetAnimationLayer : public BaseLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(SuggestedBetAnimationLayer)
    using BaseLayer::init;
    /// Both rectangles on the screen; the extra in percent.
    virtual bool init(engine::Rect source, engine::Rect destination, int xpExtra,
                      SuggestedBetAnimationDelegate* delegate);

    int getXpExtra() const { return xpExtra; }

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    void startAnimation();
    void raiseCoin(engine::Point from, float scale);
    void flyBigCoin(engine::Point from, float scale);
    void xpArrived(engine::Object* coin);

    engine::Rect sourceRect;
    engine::Rect destinationRect;
    int xpExtra = 0;
    WeakInterface<SuggestedBetAnimationDelegate> delegate;
};
