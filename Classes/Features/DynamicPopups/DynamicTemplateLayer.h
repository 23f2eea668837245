#pragma once

#include <set>
#include <vector>

#include "Classes/Features/DynamicPopups/DynamicPopupTemplate.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIControllable.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Engine/Controls/Menu.h"

class DynamicTemplateLayer;
class EventMessage;
namespace DynamicTemplateUtils {
class ProcessingContext;
}

/// What an element is part of.
enum class DynamicTemplateParentElementType { None, Iterator, Group, SaleBox };

/// Answers what a template layer shows.
class DynamicTemplateLayerDataSource {
public:
    using Context = DynamicTemplateUtils::ProcessingContext;
    using ParentType = DynamicTemplateParentElementType;

    virtual ~DynamicTemplateLayerDataSource() = default;
    virtual engine::Node* createImage(DynamicTemplateLayer*, const engine::String* /*name*/) { return nullptr; }
    /// How often a row repeats. Boxes of offers ask without an element.
    virtual int iteratorElementsCount(DynamicTemplateLayer*, IteratorElement*) { return 0; }
    /// Whether the button takes touches from around it too.
    virtual bool shouldAdjustTouchAreaForElement(DynamicTemplateLayer*, TemplateElement*, engine::Node*, ParentType,
                                                 int /*index*/) {
        return false;
    }

    // The index is that of the repetition, or of the child in its group.

    virtual bool shouldCreateElement(DynamicTemplateLayer*, Context*, TemplateElement*, ParentType, int /*index*/) {
        return true;
    }
    virtual void willCreateElement(DynamicTemplateLayer*, Context*, TemplateElement*, ParentType, int /*index*/) {}
    /// Runs after an element was built; the node is null when it has none.
    virtual void didCreateElement(DynamicTemplateLayer*, Context*, TemplateElement*, engine::Node*, ParentType,
                                  int /*index*/) {}
    virtual void willCreateElements(DynamicTemplateLayer*, Context*, const std::set<TemplateElementType>&) {}
    virtual void didCreateElements(DynamicTemplateLayer*, Context*) {}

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
    // A handler of its own for an element's clicks, in place of handleClickAction(). Layouts ask without an element.

    virtual engine::Object* getActionsTarget(DynamicTemplateLayer*) { return nullptr; }
    virtual engine::ObjectSelector getActionHandler(DynamicTemplateLayer*, TemplateElement*) { return nullptr; }

    /// The player picked a row.
    virtual void iteratorSelectionDidChange(DynamicTemplateLayer*, int /*index*/) {}
    virtual void handleClickAction(DynamicTemplateLayer*, engine::Node*, TemplateElement*, int /*index*/) {}
};

/// Builds the nodes of a server popup's template, from its elements or from the layout that it names.
///
/// A template whose configuration names a controller gets it: that plays a campaign's game with the nodes.
class DynamicTemplateLayer : public BaseLayer, public AnimationHelperDelegate, public GUIControllable {
public:
    using ParentType = DynamicTemplateParentElementType;

    /// Neither the data source nor the delegate is held.
    static DynamicTemplateLayer* create(DynamicPopupTemplate* popupTemplate, DynamicTemplateLayerDataSource* dataSource,
                                        DynamicTemplateLayerDelegate* delegate);
    DynamicTemplateLayer();
    ~DynamicTemplateLayer() override;

    /// Builds the content anew.
    void reloadGUI();

    engine::Size getTemplateContentSize();
    /// Whether the template names a layout in place of elements.
    bool isBasedOnCCB() const;
    float getAutoDismissDelay() const { return popupTemplate ? popupTemplate->getAutoDismissDelay() : 0; }

    /// The parent of all that the template shows.
    engine::Layer* getContentLayer() const;
    virtual engine::Layer* lazyContentLayer() const;
    /// All buttons of the template are in it.
    engine::Menu* getMenu();

    // ---- The row of offers, of which the player picks one

    /// The first one, or null.
    IteratorElement* getIterator() const;
    void switchIteratorToIndex(std::size_t index);

    // ---- Timelines of a layout

    /// Starts what plays by itself, once.
    void runDefaultAnimations();
    /// Shows where that leads to, for players who have seen it.
    void rewindAutoPlay();

    // ---- Texts by the key words in them; null when there is none

    engine::LabelProtocol* searchLabelWithKey(const char* key) const;
    engine::LabelProtocol* searchLabelWithKeyRecursive(const char* key) const;
    engine::LabelProtocol* replaceTextValue(const char* key, const engine::String* value);
    /// What stands between "{start" and the next "end}"; null when no label has that.
    engine::String* getTextValueBetween(const char* start, const char* end) const;
    static engine::String* getTextValueBetween(const engine::LabelProtocol* label, const char* start, const char* end);
    /// For a text that can't say what it should.
    static void handleMarkerReplacementImpossible(engine::LabelProtocol* label, const char* key);

    // ---- What the controller sees

    BaseConfiguration* getGUIConfiguration() override;
    virtual QuellarGameConfiguration* lazyGUIConfiguration() const;
    engine::Node* getGUIRootNode() override { return getContentLayer(); }
    /// Closes the popup that the layer is in.
    void performDismiss() override;

    GUIManagementType getGUIManagementType() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onExit() override;
    bool keyBackClicked() override;

    engine::Sprite* createStartSprite(FrameAnimationInfo* info) override;
    engine::Animation* createAnimation(FrameAnimationInfo* info) override;

    /// Puts the node's children into the order of their z orders; for walks through a whole tree.
    static void reorderElements(engine::Node* node, bool* descend);
    /// The lower ones first.
    static int sortElementsByZOrder(const TemplateElement* one, const TemplateElement* other);

    PLAIN_OBJECT(engine::Sprite, Background)   // of a template with elements
    PLAIN_OBJECT(engine::Array, RadioButtons)  // of the present row, in its order
    DynamicPopupTemplate* getPopupTemplate() const { return popupTemplate; }
    void setPopupTemplate(DynamicPopupTemplate* newTemplate) { popupTemplate = newTemplate; }

private:
    using BaseLayer::init;
    bool init(DynamicPopupTemplate* newTemplate, DynamicTemplateLayerDataSource* newDataSource,
              DynamicTemplateLayerDelegate* newDelegate);

    void loadAtlas();
    void clearContent();
    void buildContent();

    // ---- DynamicTemplateLayerTree.cpp: the elements

    /// An element and where it is built.
    struct Place {
        ParentType parentType = ParentType::None;
        int index = 0;
        int offsetX = 0;
        int offsetY = 0;
    };

    void createUIFromJSON();
    void createBackground();
    void layoutElements(const engine::Array* elements);
    void layoutElement(TemplateElement* element);
    void populateElement(engine::Node* parent, TemplateElement* element, const Place& place);
    void populateElements(engine::Node* parent, const engine::Array* elements, const Place& place);
    engine::Node* createElementNode(engine::Node* parent, TemplateElement* element, const Place& place);
    void applyBaseParamsToElement(engine::Node* node, TemplateElement* element, const Place& place);
    void addViewElements(ViewElement* view);
    void addGroupElements(engine::Node* parent, const engine::Array* elements);
    void addMarkerPoint(engine::Node* parent, engine::Point position);
    engine::Node* addScopingOverlayNode(const TemplateElement* element);
    void addScopingOverlayNode(const TemplateElement* element, const engine::Rect& area);

    // ---- DynamicTemplateLayerOffers.cpp: what repeats for each offer

    void addRadioGroup(IteratorElement* iterator);
    void addBoxesGroup(BoxElement* box);
    void addPromotedGroup(PromotionBoxElement* box);

    // ---- DynamicTemplateLayerNodes.cpp: the nodes of the kinds of elements

    engine::Sprite* createTemplateElementSprite(const engine::String* name) const;
    engine::Node* populateText(engine::Node* parent, const TextElement* text);
    engine::Node* populateImage(engine::Node* parent, ImageElement* image, const Place& place);
    engine::Node* populateClickableElementWithPath(engine::Node* parent, ClickableElement* element,
                                                   const engine::String* path, const Place& place);
    engine::Node* populateCheckbox(CheckboxElement* checkbox);
    engine::Node* populateSelector(const Place& place);
    engine::Node* populateBadge(const BadgeElement* badge);
    engine::Node* populateFrameAnimation(engine::Node* parent, AnimationElement* animation, const Place& place);
    void setClickHandler(engine::MenuItem* item, TemplateElement* element, engine::ObjectSelector ownHandler);
    static void chainClickHandler(engine::MenuItem* item, engine::Object* target, engine::ObjectSelector handler);
    /// Lengths of 0 and less don't count.
    static void fitLabel(engine::Label* label, double width, double height);
    static void adjustTouchArea(engine::MenuItem* item);
    void addRadioButton(engine::ToggleMenuItem* button, int index);
    void switchToSelectedRadioGroupElement(std::size_t index);
    void handleAction(engine::Object* sender);
    void handleCheckBoxAction(engine::Object*) {}
    void radioClicked(engine::Object* sender);

    // ---- DynamicTemplateLayerInterface.cpp: a layout in place of elements

    void createUIFromCCB(engine::String* fileName);
    void layoutCCB();
    void layoutNextCCBElement(engine::Node* node);
    void layoutCCBNode(engine::Node* node, TemplateElement* element);
    void configureDefaultAnimations(engine::Node* node);

    StrongPointer<DynamicPopupTemplate> popupTemplate;
    WeakInterface<DynamicTemplateLayerDataSource> dataSource;
    WeakInterface<DynamicTemplateLayerDelegate> delegate;
    StrongInterface<GUIControllerProtocol> controller;
    StrongPointer<DynamicTemplateUtils::ProcessingContext> context;
    LazyWrapper<StrongPointer<QuellarGameConfiguration>> configuration;
    LazyWrapper<WeakPointer<engine::Layer>> contentLayer;
    WeakPointer<engine::Menu> menu;
    std::vector<StrongPointer<engine::Node>> defaultAnimationNodes;  // the roots of the layout's timelines
    bool atlasLoaded = false;
    bool defaultAnimationsDone = false;
};
