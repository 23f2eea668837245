#pragma once

#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Product.h"
#include "Classes/Utils/Objects/DelegatesForward.h"

class ClaimCouponResult;
class ClickableElement;
class DynamicBonusResult;
class ServerAPIResult;
namespace Challenges::Model {
class ChallengeGoal;
class ChallengeProfile;
}  // namespace Challenges::Model

/// Shows one message of the server in the template that came with it, and does what its buttons say.
class DynamicTemplatePopupLayer : public BasePopupLayer,
                                  public EventMessageObserver,
                                  public DynamicTemplateLayerDataSource,
                                  public DynamicTemplateLayerDelegate {
public:
    /// With the products that the message offers, or null. Null when the template can't be shown.
    static DynamicTemplatePopupLayer* create(EventMessage* message, engine::Array* products);
    ~DynamicTemplatePopupLayer() override;

    /// Answers what stands in the place of each "{eval(A&B==V)}": whether A and B have a bit in common.
    static engine::String* replaceEvaluation(engine::String* text);

    // ---- Products

    Product* getSingleProduct() const { return getProducts() ? getProducts()->at<Product>(0) : nullptr; }
    bool isSingleProductPopup() const { return getProducts() && getProducts()->count() == 1; }
    /// The one with the most coins for its price.
    Product* getProductBestValue() const;

    // ---- Actions

    /// What the button's action is called in the template. Unknown names do nothing.
    void applyAction(engine::Node* node, const engine::String* action, bool dismissAllowed, ClickableElement* element,
                     int index);
    /// Grants what the challenge, or the goal that the parameter names, has earned.
    static void actionSettleChallengeReward(engine::Node* node, long long challengeId, const engine::String* parameter,
                                            EventMessage* message, Product* product);
    /// The server has refused what the message brings: it comes once more when the player is back in the lobby.
    static void offerAgain(EventMessage* message);

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return getClosesOnHWBack(); }
    void popupClosed() override;
    void onTimerReachedEnd(EventMessage*) override { dismissSelf(); }

    int iteratorElementsCount(DynamicTemplateLayer* layer, IteratorElement* iterator) override;
    bool shouldAdjustTouchAreaForElement(DynamicTemplateLayer* layer, TemplateElement* element, engine::Node* node,
                                         ParentType parentType, int index) override;
    bool shouldCreateElement(DynamicTemplateLayer* layer, Context* context, TemplateElement* element,
                             ParentType parentType, int index) override;
    void didCreateElement(DynamicTemplateLayer* layer, Context* context, TemplateElement* element, engine::Node* node,
                          ParentType parentType, int index) override;
    void willCreateElements(DynamicTemplateLayer* layer, Context* context,
                            const std::set<TemplateElementType>& types) override;
    void didCreateElements(DynamicTemplateLayer* layer, Context* context) override;
    void iteratorSelectionDidChange(DynamicTemplateLayer* layer, int index) override;
    void handleClickAction(DynamicTemplateLayer* layer, engine::Node* node, TemplateElement* element,
                           int index) override;

    EventMessage* getMessage() override { return message; }
    void setMessage(EventMessage* newMessage) { message = newMessage; }
    PLAIN_OBJECT(DynamicPopupTemplate, DynamicTemplate)
    PLAIN_OBJECT(engine::Array, Products)  // in the offer's order; may be null
    PLAIN_OBJECT(engine::String, TimerFormat)
    PLAIN_OBJECT(Product, SelectedProduct)
    PLAIN_OBJECT(DynamicTemplateLayer, TemplateLayer)
    PLAIN_OBJECT(engine::Node, ButtonNode)  // pressed last
    PLAIN_VALUE(bool, ClosesOnHWBack, true)

protected:
    using BasePopupLayer::init;
    virtual bool init(EventMessage* newMessage, engine::Array* newProducts);
    /// Where the template's file is; null when the message has none.
    engine::String* getInterfacePopupConfigJsonFile() const;
    EventMessageData* getMessageData() const { return message ? message->getData() : nullptr; }
    /// Reports that the player turned the offer down; the popup stays.
    void actionClose(engine::Object* sender);
    /// Builds the template anew when the message's bonus can be collected again.
    virtual void dynamicBonusExpired();

private:
    bool isMessageValid();
    DynamicPopupTemplate* loadTemplate(const char*& problem) const;
    void createTemplate();
    void reloadTemplate();
    void updatePackesLeftValue();
    void prepareContentLayer();
    void updateBackground();
    void showPicture(const engine::String* url, engine::Sprite* target);
    void trackShown();
    void trackChallengeShown();
    void trackOptIn(const char* action, bool withParticipation);
    void reportDialogue(int action, engine::String* rate = nullptr);
    void closeAutomatically(float) { actionClose(nullptr); }

    Product* productAt(int index) const { return getProducts() ? getProducts()->at<Product>(index) : nullptr; }
    Product* singleProduct() const { return isSingleProductPopup() ? getSingleProduct() : nullptr; }
    void switchToRecommendedProduct();
    void switchToSelectedProduct();
    bool isElementOfProduct(const engine::String* label, const Product* product) const;
    engine::String* priceText(const std::string& key, const Product* product) const;
    void fillLabel(const TextElement* element, engine::Node* node, Product* product);
    void fitPrices(engine::Label* label, const std::string& key, float width, const Product* product);
    void numberCollectButton(const TemplateElement* element, engine::Node* node);
    void delayedClose() { dismissSelf(); }

    // ---- DynamicTemplatePopupActions.cpp

    /// A button that was pressed.
    struct Click {
        engine::Node* node;
        ClickableElement* element;  // null for an action without one
        int index;
        bool dismissAllowed;
    };
    struct Action;
    static const std::vector<Action>& getActions();

    void playClickSound(const engine::String* sound) const;
    void dismissIfAllowed(const Click& click);
    void showNodes(const engine::String* tags, bool show);
    void flyAway(const engine::String* settings);
    engine::Point pointToFlyTo(const engine::Dictionary* settings) const;
    void runClickTimeline(const ClickableElement* element);

    bool isForPickedRow(ClickableElement* button) const;
    void actionBuy(const Click& click);
    void actionBuyQuickBet(const Click& click);
    void actionDynamicBonusCollect(engine::Node* node);
    void coinStoreBonusCollect(DynamicBonusResult* result);
    void afterCoinStoreBonusCollect(ServerAPIResult* result);

    void actionCollect(engine::Node* node);
    void actionClaimCoupon(engine::Node* node);
    static long long claimCoupon(const GameCouponPublish* coupon, AbstractVoidDelegate1<ClaimCouponResult*>* answer);
    void actionClaimFirstCoupon(engine::Node* node);
    void actionClaimAllCoupons(engine::Node* node);
    void actionCollectReward(engine::Node* node);

    void actionOpenGame(const ClickableElement* element);
    void actionShowMessage(const ClickableElement* element);
    void actionExternalUrl();
    void actionRefuseRateUs();
    void actionRateUs();
    void actionCustomerSupport();
    void actionOptIn();
    void updatedPlayerOptInReceived(ServerAPIResult* result);
    void actionShowAd();
    void videoAdDidShown(bool rewarded, bool flag, engine::String* type, engine::String* name, engine::String* amount,
                         engine::String* start, engine::String* end);
    void actionAllowIM();
    void updateVaveDeroCompleted(ServerAPIResult* result);
    void updatePromotionActivityCompleted(ServerAPIResult* result);

    // ---- DynamicTemplatePopupChallenges.cpp

    engine::String* filledParameter(const engine::String* parameter) const;
    /// The game that the button leads to; -1 for none.
    int getZoneID(const ClickableElement* element) const;
    Challenges::Model::ChallengeGoal* getGoalByID(const Challenges::Model::ChallengeProfile* profile,
                                                  const engine::String* parameter) const;
    void actionGoToSlot(const ClickableElement* element);
    void forceGoToSlot(const ClickableElement* element);
    void actionSettleChallengeReward(const Click& click);

    StrongPointer<EventMessage> message;
    StrongPointer<engine::String> resourcesSearchPath;
    int collectButtonCounter = 0;
    bool dynamicBonusCollectInProgress = false;
    WeakPointer<engine::Node> dynamicBonusCollectNode;  // from which the coins fly
};
