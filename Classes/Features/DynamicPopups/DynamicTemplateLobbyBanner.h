/*
 * Declares the lobby banner layer and the delegate that receives its clicks. The banner serves its
 * template layer as data source and delegate, and observes its message, whose timer events refresh
 * the gift.
 */
#pragma once

#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Objects/Lazy.h"

class DynamicTemplateLobbyBanner;

class DynamicTemplateLobbyBannerDelegate {
public:
    virtual ~DynamicTemplateLobbyBannerDelegate() = default;
    // The action is the one set in the template's clickable element, passed on unchanged.
    virtual void onActionClicked(DynamicTemplateLobbyBanner* banner, EventMessage* message, engine::String* action) = 0;
};

/// What a message's banner template shows, fitted into the layer.
class DynamicTemplateLobbyBanner : public BaseLayer,
                                   public DynamicTemplateLayerDataSource,
                                   public DynamicTemplateLayerDelegate,
                                   public EventMessageObserver,
                                   public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(DynamicTemplateLobbyBanner)
    virtual bool init(EventMessage* newMessage, DynamicTemplateLobbyBannerDelegate* newDelegate);
    ~DynamicTemplateLobbyBanner() override;

    EventMessage* getMessage() override { return message; }
    bool isBannerLayer() override { return true; }
    /// The proportions that banners have in the lobby; templates are stretched to them. Zero leaves them as they are.
    engine::Size getScaledSize() const;
    // Virtual, so that a subclass can supply other proportions than the configured ones;
    // getScaledSize goes through it.
    virtual engine::Size lazyScaledSize() const;
    // Null before createGUI, after deleteGUI and when the message has no template data.
    PLAIN_OBJECT(DynamicTemplateLayer, TemplateLayer)

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    using BaseLayer::setContentSize;
    // Lays the template out again, since its scale and position depend on this size.
    void setContentSize(const engine::Size& size) override;

    engine::Node* createImage(DynamicTemplateLayer* layer, const engine::String* name) override;
    void didCreateElement(DynamicTemplateLayer* layer, DynamicTemplateUtils::ProcessingContext* context,
                          TemplateElement* element, engine::Node* node, DynamicTemplateParentElementType parentType,
                          int index) override;
    // Both times come straight from the message, so the template layer keeps no clock of its own
    // here.
    long long getDuration(DynamicTemplateLayer*) override { return message->getDuration(); }
    long long getTimeLeft(DynamicTemplateLayer*) override { return message->getSecondsLeftToExpiration(); }
    void handleClickAction(DynamicTemplateLayer* layer, engine::Node* node, TemplateElement* element,
                           int index) override;

    // Start, tick and end are treated alike: the gift's state is read afresh each time, and the
    // seconds passed in are not used.
    void onTimerStarted(EventMessage*, int) override { updateDynamicGift(); }
    void onTimerTicked(EventMessage*, int) override { updateDynamicGift(); }
    void onTimerReachedEnd(EventMessage*) override { updateDynamicGift(); }

private:
    void layoutGUI();
    void updateBackground();
    void updateDynamicGift();
    bool isDynamicGiftCollectable() const;

    // Holds what lazyScaledSize answers.
    LazyWrapper<engine::Size> scaledSize;
    StrongPointer<EventMessage> message;
    // Weak, so the banner does not keep its delegate alive; check it before use.
    WeakInterface<DynamicTemplateLobbyBannerDelegate> delegate;
    // Null when the message has no path; otherwise its search path is retained as long as this
    // object lives.
    StrongPointer<engine::String> resourcesSearchPath;
};
