#pragma once

#include "Classes/Model/GameEntity.h"

enum class TemplateElementType {
    Generic = 1,
    Text,
    Image,
    Checkbox,
    Iterator,
    SaleBox,
    PunchAmountStamp,
    Group,
    Badge,
    Selector,
    Animation,
    Box,
    PromotionBox,
    View,
};

/// A piece of a server popup's template. One of no special kind makes no node.
///
/// A copy has texts and elements of its own.
class TemplateElement : public GameEntity {
public:
    SIMPLE_CREATE(TemplateElement)
    engine::Object* copyWithZone() const override { return copyOf(*this); }
    /// A copy with places and sizes times the factor; null for null.
    static TemplateElement* createByScaling(const TemplateElement* element, float factor);

    /// Multiplies places and sizes; whole numbers stay whole.
    virtual void applyScale(float factor);
    /// Adds the names of the pictures that the element needs.
    virtual void collectImages(engine::Array* /*images*/) const {}
    /// The same for a list, up to what is no element.
    static void collectImagesOfAll(const engine::Array* elements, engine::Array* images);

    ENTITY_VALUE(TemplateElementType, Type, TemplateElementType::Generic)
    ENTITY_VALUE(int, PosX, 0)  // in the parent, in design pixels
    ENTITY_VALUE(int, PosY, 0)
    ENTITY_VALUE(int, Zindex, -1)  // also the order among the siblings
    ENTITY_VALUE(bool, Visible, true)
    ENTITY_VALUE(float, Rotate, 0)
    ENTITY_VALUE(float, Scale, 1)
    ENTITY_OBJECT(engine::String, Label)  // by which the code knows the element
    ENTITY_VALUE(float, AnchorX, 0.5f)
    ENTITY_VALUE(float, AnchorY, 0.5f)
    ENTITY_VALUE(int, Width, 0)  // 0 for none
    ENTITY_VALUE(int, Height, 0)
    ENTITY_VALUE(int, GroupIndex, 0)  // the repetition that the element was last built for
    ENTITY_VALUE(int, Tag, 0)         // applied from 1 on
    ENTITY_VALUE(bool, ApplyInitialVisibility, false)
    ENTITY_VALUE(double, ScopingOverlayFrame, -1)  // a layout aid of that size, when above 0
    ENTITY_OBJECT(engine::String, VisibleIf)       // a condition
    ENTITY_VALUE(bool, ClipToBounds, false)
    ENTITY_VALUE(bool, ScaleToParentFitWidthHeight, false)

protected:
    static int scaled(int value, float factor);

    /// Gives a fresh copy its own texts and lists. Each overrider calls the base.
    virtual void copyObjects();

    template <class Element>
    static TemplateElement* copyOf(const Element& element) {
        TemplateElement* copy = engine::autoreleased(new Element(element));
        copy->copyObjects();
        return copy;
    }
    template <class... T>
    static void copyEach(StrongPointer<T>&... objects) {
        ((objects = copiedObject(objects)), ...);
    }

private:
    static engine::String* copiedObject(const engine::String* text) { return copied(text); }
    static engine::Array* copiedObject(const engine::Array* list) { return copiedDeeply(list); }
};

/// Children at places of the template, not of the group.
class GroupElement : public TemplateElement {
public:
    SIMPLE_CREATE(GroupElement)
    engine::Object* copyWithZone() const override { return copyOf(*this); }

    ENTITY_OBJECT(engine::Array, Elements)

protected:
    void copyObjects() override;
};

/// Children inside a node at the view's own place.
class ViewElement : public GroupElement {
public:
    SIMPLE_CREATE(ViewElement)
    engine::Object* copyWithZone() const override { return copyOf(*this); }
};
