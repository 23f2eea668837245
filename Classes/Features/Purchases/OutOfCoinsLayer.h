#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// A star that counts a sale down: minutes, and seconds in the last one. Around the number, sectors go out with the
/// seconds; its colour tells how much of the whole time is left.
class OutOfCoinsLayer : public BaseLayer, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(OutOfCoinsLayer)
    using BaseLayer::init;
    /// It stands below `anchorNode`, if there is one, and is as large as `height` or the anchor's width allow. A press
    /// calls the selector with the star.
    virtual bool init(std::int64_t duration, std::int64_t secondsLeft, engine::String* iconVisual, float height,
                      engine::Node* anchorNode, engine::Object* target, engine::ObjectSelector selector);
    virtual bool init(std::int64_t duration, std::int64_t secondsLeft, engine::String* iconVisual, float height,
                      engine::Node* anchorNode) {
        return init(duration, secondsLeft, iconVisual, height, anchorNode, nullptr, nullptr);
    }

    void show();
    /// Then it is gone.
    void hide();
    void updateTimer(std::int64_t secondsLeft);
    /// 0 at the start of the sale, 1 at its end.
    engine::Color3 evaluateColor(float progress) const;

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getContentLayer() const { return contentLayer; }
    LAZY_NODE_IN(ContentLayer, engine::Sprite, ColoredCircleSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, InnerCircleSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, OuterSectorsSprite)
    LAZY_NODE_IN(ContentLayer, engine::Label, SingleDigitLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, DoubleDigitLabel)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, TriggerBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, SpecialOfferBtn)

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    struct ColorPoint {
        float position;
        engine::Color3 color;
    };
    /// By position.
    static std::vector<ColorPoint> readCurve(const engine::String* text);
    engine::Size getRelative(const char* key, engine::Size missing) const;
    engine::String* getSectorsFrameFormat() const;
    void place();
    void prepareButtons();
    void runTargetAction(engine::Object* = nullptr);
    /// 0 without such a timeline.
    float playTimeline(const char* key);
    void showNumber(std::int64_t number, engine::Color3 color);
    void showSectors(std::int64_t secondsLeft);

    std::int64_t duration = 0;
    std::int64_t secondsLeftAtCreation = 0;
    StrongPointer<engine::String> iconVisual;
    float containerHeight = 0;
    // On the screen; 0 without an anchor.
    float anchorWidth = 0;
    float anchorCentre = 0;
    WeakPointer<engine::Object> target;
    engine::ObjectSelector selector;
    WeakPointer<engine::Node> contentLayer;
    std::vector<ColorPoint> curve;
    std::uint8_t innerCircleOpacity = 255;
    std::optional<std::int64_t> shownSeconds;
};
