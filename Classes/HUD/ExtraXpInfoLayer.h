#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class ExtraXpInfoLayerDelegate {
public:
    virtual ~ExtraXpInfoLayerDelegate() = default;
    virtual engine::Point getCenterPointForExtraXpInfoLabelAnimation() = 0;
    virtual float getAppearingDelay() { return 0; }
};

/// Tells how much more experience the highest bet brings: the words pop up at the bet, stay in the middle of the screen
/// for a moment and fly to where experience is counted.
class ExtraXpInfoLayer : public BaseLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ExtraXpInfoLayer)
    using BaseLayer::init;
    /// Both points on this layer, which covers the window. The target is called when the words have arrived.
    virtual bool init(engine::Point source, engine::Point destination, engine::Object* target,
                      engine::CallSelector selector, ExtraXpInfoLayerDelegate* delegate);
    bool init(engine::Point source, engine::Point destination, ExtraXpInfoLayerDelegate* newDelegate) {
        return init(source, destination, nullptr, nullptr, newDelegate);
    }

    void start();

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    void animationFinished() { selector.call(target); }

    engine::Point sourcePoint;
    engine::Point destinationPoint;
    WeakInterface<ExtraXpInfoLayerDelegate> delegate;
    WeakPointer<engine::Object> target;
    engine::CallSelector selector;
    WeakPointer<engine::Node> movableNode;
};
