#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

enum class InterfaceProviderLayoutHorizontalAlignment { Left = -1, Center = 0, Right = 1 };

/// Opens a layout file once and puts its content into nodes of a screen, the whole of it or a page at a time. While it
/// lives it keeps the layout's sprite sheets loaded.
class AbstractInterfaceProvider : public engine::Object {
public:
    ~AbstractInterfaceProvider() override;
    void uninitialize() override;

    virtual int getPagesNumber() const = 0;
    bool doesPageExist(int index) const { return index >= 0 && index < getPagesNumber(); }
    /// The size that the layout was designed in.
    virtual engine::Size getLayoutSize() const = 0;
    /// Fits the page to the target's height times `scale`. A page lies in one target at a time.
    virtual void layoutPage(int index, engine::Node* target, float scale) = 0;
    virtual void layoutAsSinglePage(engine::Node* target, float scale,
                                    InterfaceProviderLayoutHorizontalAlignment alignment) = 0;
    /// 0 for JSON, 1 for ".ccbi".
    virtual int getType() const = 0;

    virtual engine::Array* getAtlasDescriptorTags() const;
    virtual void setAtlasDescriptorTags(engine::Array* tags);

    /// The part of the free width that lies on the left.
    static float getHorizontalAlignmentCoefficient(InterfaceProviderLayoutHorizontalAlignment alignment) {
        return 0.5f + 0.5f * static_cast<float>(alignment);
    }

protected:
    AbstractInterfaceProvider();
    virtual bool init(engine::Array* tags);

private:
    StrongPointer<engine::Array> atlasDescriptorTags;
};
