#pragma once

#include "Classes/Features/DynamicPopups/TemplateElement.h"

// The kinds of elements that a server popup's template knows.

#define TEMPLATE_ELEMENT(Class)                     \
    SIMPLE_CREATE(Class)                            \
    engine::Object* copyWithZone() const override { \
        return copyOf(*this);                       \
    }                                               \
                                                    \
protected:                                          \
    void copyObjects() override;                    \
                                                    \
public:

class TextElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(TextElement)
    /// The scale itself stays, the font grows.
    void applyScale(float factor) override;
    void collectImages(engine::Array* images) const override;

    ENTITY_OBJECT(engine::Array, Locales)  // TemplateLocale
    ENTITY_OBJECT(engine::String, Font)
    ENTITY_OBJECT(engine::String, Color)
    ENTITY_VALUE(int, Size, 0)
    ENTITY_OBJECT(engine::String, MaskImage)    // textures the glyphs
    ENTITY_OBJECT(engine::String, StrokeColor)  // null for no outline
    ENTITY_VALUE(int, StrokeWidth, 0)
    ENTITY_VALUE(int, ShadowOffsetX, 0)
    ENTITY_VALUE(int, ShadowOffsetY, 0)
    ENTITY_VALUE(int, ShadowOpacity, 0)
    ENTITY_VALUE(int, TextAlignment, -1)  // below 0: centred
    ENTITY_VALUE(bool, IsTTF, true)       // else the font is a bitmap font
    ENTITY_VALUE(bool, CrossLineEnabled, false)
    ENTITY_OBJECT(engine::String, CrossLineColor)
    ENTITY_VALUE(double, AdjustToFitWidth, 0)  // the label fits into it, when above 0
    ENTITY_VALUE(double, AdjustToFitHeight, 0)
    ENTITY_VALUE(double, IterableFontAdjustWidth, 0)  // the same for labels that repeat
};

/// What can be pressed, once it has an action.
class ClickableElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(ClickableElement)

    ENTITY_OBJECT(engine::String, Action)
    ENTITY_OBJECT(engine::String, Timeline)      // plays on a click
    ENTITY_OBJECT(engine::String, Sound)         // the same
    ENTITY_VALUE(double, UpdatePlayerAfter, -1)  // seconds from the action to a fresh player
    ENTITY_OBJECT(engine::String, ActionParam)
    ENTITY_OBJECT(engine::String, Rate)
    ENTITY_FLAG(DismissAllowed, true)  // the click may close the popup
};

class ImageElement : public ClickableElement {
public:
    /// In a picture's name it stands for the number of the repetition.
    static constexpr const char* iterationMarker = "IterationIndex";

    TEMPLATE_ELEMENT(ImageElement)
    void collectImages(engine::Array* images) const override;

    ENTITY_OBJECT(engine::String, ImagePath)
    ENTITY_OBJECT(engine::String, UpdatedImagePath)
    ENTITY_OBJECT(engine::String, Progress)
};

class AnimationElement : public ClickableElement {
public:
    TEMPLATE_ELEMENT(AnimationElement)
    void collectImages(engine::Array* images) const override;

    ENTITY_OBJECT(engine::String, AnimationNameFormat)  // has a placeholder for the frame's number
    ENTITY_VALUE(int, FramesCount, 0)
    ENTITY_VALUE(float, UpdateInterval, 0)  // seconds a frame
    ENTITY_VALUE(int, StartIndex, 0)
    ENTITY_VALUE(float, Delay, 0)
    ENTITY_VALUE(bool, ReapeatForever, false)
    ENTITY_VALUE(bool, Reverse, false)  // backwards as well
    ENTITY_VALUE(bool, RemoveOnCompletion, false)
    ENTITY_VALUE(bool, RelatedToSecondsLeft, false)  // follows the message's time
};

class CheckboxElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(CheckboxElement)
    void collectImages(engine::Array* images) const override;

    ENTITY_OBJECT(engine::String, SelectedImagePath)
    ENTITY_OBJECT(engine::String, UnselectedImagePath)
};

/// A row, or a column, with a repetition for each offer.
class IteratorElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(IteratorElement)
    void applyScale(float factor) override;
    void collectImages(engine::Array* images) const override;

    ENTITY_OBJECT(engine::Array, Elements)   // of one repetition
    ENTITY_OBJECT(engine::String, Iterator)  // "Vertical" for a column
    ENTITY_VALUE(int, Spaceing, 0)
};

/// A radio button.
class SelectorElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(SelectorElement)

    ENTITY_OBJECT(engine::String, Selector)
};

class BadgeElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(BadgeElement)

    ENTITY_OBJECT(engine::String, BadgeType)
    ENTITY_OBJECT(engine::String, Name)  // has a placeholder for the player's loyalty status
};

/// Coin offers in one or two rows.
class BoxElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(BoxElement)
    void applyScale(float factor) override;

    ENTITY_OBJECT(engine::Array, Elements)     // of one offer
    ENTITY_OBJECT(engine::Array, CoinsImages)  // one for each offer
    ENTITY_VALUE(int, ElementWidth, 0)
    ENTITY_VALUE(int, ElementHeight, 0)
};

class SaleBoxElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(SaleBoxElement)

    ENTITY_OBJECT(engine::Array, Elements)
};

/// Up to six offers that grow from left to right.
class PromotionBoxElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(PromotionBoxElement)
    void applyScale(float factor) override;

    ENTITY_OBJECT(engine::Array, Elements)         // of every offer
    ENTITY_OBJECT(engine::Array, PromotedItem)     // of a promoted one besides
    ENTITY_OBJECT(engine::Array, NonPromotedItem)  // of any other one besides
    ENTITY_VALUE(int, ElementWidth, 0)
    ENTITY_VALUE(int, ElementHeight, 0)
    ENTITY_VALUE(float, MinScale, 1)
    ENTITY_VALUE(float, MaxScale, 1)
    ENTITY_VALUE(float, SpacingX, 0)  // 0 shares the free width
    ENTITY_VALUE(float, SpacingY, 0)
    ENTITY_OBJECT(engine::Array, IndexedContents)  // a list of elements for each place
};

class PunchAmountStampElement : public TemplateElement {
public:
    TEMPLATE_ELEMENT(PunchAmountStampElement)

    ENTITY_OBJECT(engine::String, SkinName)
};

#undef TEMPLATE_ELEMENT
