#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupTemplate.h"
#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"

class DynamicTemplateLayer;
class EventMessage;
class TemplateElement;
namespace DynamicTemplateUtils {
class ProcessingContext;
}

/// What an element is part of.
enum class DynamicTemplateParentElementType { None, Iterator, Group, SaleBox };

/// Answers what a template layer shows.
class DynamicTemplateLayerDataSource {
public:
    virtual ~DynamicTemplateLayerDataSource() = default;
    virtual engine::Node* createImage(DynamicTemplateLayer*, const engine::String* /*name*/) { return nullptr; }
    /// Runs after an element was built; the node is null when it has none.
    virtual void didCreateElement(DynamicTemplateLayer*, DynamicTemplateUtils::ProcessingContext*, TemplateElement*,
                                  engine::Node*, DynamicTemplateParentElementType, int /*index*/) {}
    /// In seconds.
    virtual long long getDuration(DynamicTemplateLayer*) { return 0; }
    virtual long long getTimeLeft(DynamicTemplateLayer*) { return 0; }
    virtual EventMessage* getMessage() { return nullptr; }
    virtual bool isBannerLayer() { return false; }
};

/// Hears of the player's clicks.
class DynamicTemplateLayerDelegate {
public:
    virtual ~DynamicTemplateLayerDelegate() = default;
    virtual void handleClickAction(DynamicTemplateLayer*, engine::Node*, TemplateElement*, int /*index*/) {}
};

/// Builds the nodes of a server popup's template.
class DynamicTemplateLayer : public BaseLayer {
public:
    /// Neither the data source nor the delegate is held.
    static DynamicTemplateLayer* create(DynamicPopupTemplate* popupTemplate, DynamicTemplateLayerDataSource* dataSource,
                                        DynamicTemplateLayerDelegate* delegate);

    engine::Size getTemplateContentSize();
    /// Whether the template names a layout in place of elements.
    bool isBasedOnCCB() const;

private:
    StrongPointer<DynamicPopupTemplate> popupTemplate;
};
