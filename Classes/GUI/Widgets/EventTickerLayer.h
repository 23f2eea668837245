#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class EventTickerLayer;

class ShareEventTickerDelegate {
public:
    virtual ~ShareEventTickerDelegate() = default;
    virtual void eventTickerFinished(EventTickerLayer* ticker, bool removeAtOnce) = 0;
    virtual void eventTickerShareClicked(EventTickerLayer* ticker) = 0;
    virtual void eventTickerCloseClicked(EventTickerLayer* ticker) = 0;
};

/// A banner that slides down from under the top bar: a picture, two lines and a button, each as wide as it has to be.
/// The one of a new level stays in its place and plays a show of its own.
class EventTickerLayer : public BaseLayer, public engine::AnimationManagerDelegate, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(EventTickerLayer)
    using BaseLayer::init;
    /// The coupon names the picture and the texts; the atlas may be null. False without an event or a coupon.
    virtual bool init(TickerEvent* event, engine::String* couponName, engine::String* atlasTag,
                      ShareEventTickerDelegate* delegate);

    TickerEvent* getTickerEvent() const { return event; }
    engine::String* getCouponName() const { return couponName; }

    /// Whether the ticker comes and goes by itself.
    virtual bool isAnimationCutomAppear() const { return event->getReasonType() == TickerEventType::LevelCleared; }
    /// Whether nothing is left to see when the screen returns.
    bool isImportantContentShown() const { return importantContentShown; }
    virtual void run();
    /// It stands below the bar.
    void appearingFinished(float = 0);
    /// A move may end a little beside its goal.
    void jumpToYDelayed(engine::Point point, float delay);
    void cancelJump() { unschedule(&EventTickerLayer::snap); }

    LAZY_NODE(engine::Node, LeftSectionNode)
    LAZY_NODE(engine::Node, CenterSectionNode)
    LAZY_NODE(engine::Node, RightSectionNode)
    LAZY_NODE_IN(LeftSectionNode, engine::Node, FillersSectionNode)
    LAZY_NODE_IN(LeftSectionNode, engine::Sprite, PublishImageSprite)
    LAZY_NODE_IN(CenterSectionNode, engine::Node, ShareModeTextsNode)
    LAZY_NODE_IN(CenterSectionNode, engine::Node, UnlockModeTextsNode)
    LAZY_NODE_IN(ShareModeTextsNode, engine::Label, ShareTitleLabel)
    LAZY_NODE_IN(ShareModeTextsNode, engine::Label, ShareSubtitleLabel)
    LAZY_NODE_IN(UnlockModeTextsNode, engine::Label, UnlockedGameLabel)
    LAZY_NODE_IN(UnlockModeTextsNode, engine::Label, BoldUnlockedLabel)
    LAZY_NODE_IN(RightSectionNode, engine::Node, FillersMarkersNode)
    LAZY_NODE_IN(RightSectionNode, engine::MenuItem, TickerShareButton)
    LAZY_NODE_IN(RightSectionNode, engine::MenuItem, TickerCloseButton)
    LAZY_NODE_IN(RightSectionNode, engine::Label, ButtonTitleLabel)
    LAZY_NODE(engine::Label, LevelUpLevel)
    LAZY_NODE(engine::Label, LevelUpBonus)

    AppConfiguration* lazyConfiguration() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }
    using BaseLayer::setPosition;
    /// Never much more than its own height below where it was.
    void setPosition(engine::Point position) override;
    void completedAnimationSequence(engine::AnimationManager* manager, std::string_view name) override;

private:
    engine::Node* getRootNode() const { return const_cast<EventTickerLayer*>(this); }
    const char* getInterfaceName() const;

    // Each answers how much wider its section became.
    float applyTickerImage();
    float applyTickerTexts();
    float placeShareTexts();
    float placeUnlockTexts();
    engine::String* makeFreeCoinsTitle() const;
    void replaceTickerButton();
    void applyTickerWidth(float imageExtra, float textExtra);

    void shareButtonClicked(engine::Object*);
    void closeButtonClicked(engine::Object*);
    void snap(float);
    void runTimeline(const char* name);
    void countBonus();
    engine::String* formatLevelCleared(double value);

    StrongPointer<TickerEvent> event;
    StrongPointer<engine::String> couponName;
    StrongPointer<engine::String> atlasTag;
    WeakInterface<ShareEventTickerDelegate> delegate;
    std::optional<float> lowestY;
    float snapY = 0;
    bool importantContentShown = false;
};
