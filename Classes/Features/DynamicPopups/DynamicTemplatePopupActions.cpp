/*
 * Carries out what a button of a popup's template asks for. A click enters at handleClickAction
 * and goes through applyAction to the table in getActions, whose entry holds the code to run and
 * whether the popup may close afterwards. Server requests and advertisements answer later through
 * callbacks, some of which close or rebuild the popup themselves. Claims that go through
 * grantCoins show the coins at once; when the server refuses a coupon, the message is offered
 * again. The member message supplies the coupons, rewards, links and ids that the actions work
 * with.
 */
#include <algorithm>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/WelcomeBonusUtils.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/AdRewards.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::String;
using PromotionService = UpdatePromotionActivityService;

static constexpr int DYNAMIC_POPUPS_LOCAL_PATH_DEPTH = std::numeric_limits<int>::max();

// ---- The road of a click

/// What a template can have a button do.
struct DynamicTemplatePopupLayer::Action {
    enum Exit { Stays, Dismisses };  // afterwards, where the click may close the popup

    // Compared exactly with the template's text, upper and lower case included.
    const char* name;
    // Stays only means that applyAction does not dismiss: Buy, for one, calls dismissSelf itself,
    // and OptIn and ShowAd do so when their answer arrives.
    Exit exit;
    // A plain function pointer, so the lambdas in the table cannot capture; the popup comes in as
    // an argument.
    void (*run)(DynamicTemplatePopupLayer& popup, const Click& click);
};

static void disableButton(Node* node) {
    if (auto* item = engine::cast<engine::MenuItem>(node))
        item->setEnabled(false);
}

// The table is built once and shared by all popups, so an entry must not hold state of a
// particular popup. A new action needs just a new row here.
const std::vector<DynamicTemplatePopupLayer::Action>& DynamicTemplatePopupLayer::getActions() {
    using Popup = DynamicTemplatePopupLayer;
    using enum Action::Exit;
    static const std::vector<Action> actions = {
        {"WelcomePopup_CollectCoins", Stays,
         [](Popup& popup, const Click& click) {
             // pushPlayerBalance is an argument of this call and so runs before popPlayerBalance.
             WelcomeBonusUtils::popPlayerBalance(click.node, WelcomeBonusUtils::pushPlayerBalance(), true, nullptr);
             // actionClose only reports the cancelling; it does not close the popup.
             popup.actionClose(click.node);
         }},
        {"Close", Dismisses, [](Popup& popup, const Click& click) { popup.actionClose(click.node); }},
        {"ShowNode", Stays,
         [](Popup& popup, const Click& click) { popup.showNodes(click.element->getActionParam(), true); }},
        {"HideNode", Stays,
         [](Popup& popup, const Click& click) { popup.showNodes(click.element->getActionParam(), false); }},
        {"CloseWelcomeCampaign", Stays,
         [](Popup& popup, const Click& click) { popup.flyAway(click.element->getActionParam()); }},
        {"ShowInfoMessage", Stays,
         [](Popup& popup, const Click& click) {
             popup.actionClose(click.node);
             // Dismissed before the next screen is shown, which is why this row is marked Stays:
             // applyAction would dismiss only afterwards.
             popup.dismissIfAllowed(click);
             locator()->getGUIManager()->showMissionBash(nullptr);
         }},
        {"Buy", Stays, [](Popup& popup, const Click& click) { popup.actionBuy(click); }},
        {"DynamicBonusCollect", Stays,
         [](Popup& popup, const Click& click) { popup.actionDynamicBonusCollect(click.node); }},
        {"Collect", Dismisses, [](Popup& popup, const Click& click) { popup.actionCollect(click.node); }},
        {"Tournament", Stays,
         [](Popup& popup, const Click& click) {
             popup.dismissIfAllowed(click);
             locator()->getGUIManager()->presentLeaderboardsPopup();
         }},
        {"StatusLevelPopup", Stays,
         [](Popup&, const Click&) { locator()->getGUIManager()->presentStatusLevelPopupLayer(true); }},
        {"ExternalUrl", Dismisses, [](Popup& popup, const Click&) { popup.actionExternalUrl(); }},
        {"RefuseRateUs", Dismisses, [](Popup& popup, const Click&) { popup.actionRefuseRateUs(); }},
        {"RateUs", Dismisses, [](Popup& popup, const Click&) { popup.actionRateUs(); }},
        {"CustomerSupport", Dismisses, [](Popup& popup, const Click&) { popup.actionCustomerSupport(); }},
        {"ShowMessage", Dismisses, [](Popup& popup, const Click& click) { popup.actionShowMessage(click.element); }},
        {"Game", Dismisses, [](Popup& popup, const Click& click) { popup.actionOpenGame(click.element); }},
        {"BuyQuickBet", Stays, [](Popup& popup, const Click& click) { popup.actionBuyQuickBet(click); }},
        {"ClaimCoupon", Dismisses, [](Popup& popup, const Click& click) { popup.actionClaimCoupon(click.node); }},
        {"ClaimFirstCoupon", Dismisses,
         [](Popup& popup, const Click& click) { popup.actionClaimFirstCoupon(click.node); }},
        {"ClaimNextCoupon", Dismisses,  // the one before is gone from the list
         [](Popup& popup, const Click& click) { popup.actionClaimFirstCoupon(click.node); }},
        {"ClaimAllCoupon", Dismisses,
         [](Popup& popup, const Click& click) { popup.actionClaimAllCoupons(click.node); }},
        {"CollectReward", Dismisses, [](Popup& popup, const Click& click) { popup.actionCollectReward(click.node); }},
        {"SettleChallengeReward", Dismisses,
         [](Popup& popup, const Click& click) { popup.actionSettleChallengeReward(click); }},
        {"GoToSlot", Stays,
         [](Popup& popup, const Click& click) {
             // Outside the lobby the click has no effect at all, and the popup is not dismissed
             // either. ForceGoToSlot below is the variant that also works elsewhere.
             if (!TopSceneLayerUtils::getLobbySceneWhenCurrent())
                 return;
             popup.actionGoToSlot(click.element);
             popup.dismissIfAllowed(click);
         }},
        {"ForceGoToSlot", Stays,
         [](Popup& popup, const Click& click) {
             // Here the popup is dismissed first, unlike in GoToSlot, and the scene is asked for
             // after that.
             popup.dismissIfAllowed(click);
             if (TopSceneLayerUtils::getLobbySceneWhenCurrent())
                 popup.actionGoToSlot(click.element);
             else
                 popup.forceGoToSlot(click.element);
         }},
        {"OptIn", Stays,
         [](Popup& popup, const Click& click) {
             popup.actionOptIn();
             // The popup stays until the server answers, so the button is disabled to keep a
             // second tap from sending the request again.
             disableButton(click.node);
         }},
        {"OptInInstant", Dismisses,
         [](Popup& popup, const Click&) {
             popup.actionOptIn();
             const auto* data = popup.getMessage()->getData();
             const auto* player = locator()->getActivePlayerService()->getActivePlayer();
             // The player's local data takes the id at once, without waiting for the answer,
             // because this popup may close right after the click. Without message data the value
             // is 0.
             if (auto* gameData = player ? player->getGameData() : nullptr)
                 gameData->setOptIn(data ? data->getOptInId() : 0);
         }},
        {"ShowAd", Stays,
         [](Popup& popup, const Click& click) {
             popup.actionShowAd();
             // The popup remains open until videoAdDidShown, and the disabled button prevents a
             // second advertisement from being requested meanwhile.
             disableButton(click.node);
         }},
        {"GoToAppStore", Stays, [](Popup&, const Click&) { locator()->getSocialService()->rateApp(); }},
        {"RunTimeline", Stays, [](Popup& popup, const Click& click) { popup.runClickTimeline(click.element); }},
        {"AllowIM", Stays, [](Popup& popup, const Click&) { popup.actionAllowIM(); }},
        {"ActionList", Stays, [](Popup&, const Click&) {}},
    };
    return actions;
}

void DynamicTemplatePopupLayer::handleClickAction(DynamicTemplateLayer*, Node* node, TemplateElement* element,
                                                  int index) {
    // The action may close the popup, or build its template anew.
    const StrongPointer<ClickableElement> button = engine::cast<ClickableElement>(element);
    // Sound, rating and player update below still use members of the popup after the action may
    // have dismissed it, so it is held until the method ends.
    const StrongPointer<DynamicTemplatePopupLayer> kept = this;
    if (!button)
        return;
    // Stored before the action runs, because videoAdDidShown later takes the node from here to
    // start the coin animation.
    setButtonNode(node);
    // The steps after this one run whether or not the action's name was known.
    applyAction(node, button->getAction(), button->isDismissAllowed(), button, index);
    if (button->getSound())
        playClickSound(button->getSound());
    if (button->getRate())
        reportDialogue(PromotionService::RateRateUsSteps, button->getRate());
    // A negative delay switches the update off, while 0 still starts the timer. It also needs a
    // lottery callback on the message that carries a player.
    const auto delay = static_cast<float>(button->getUpdatePlayerAfter());
    const auto* lottery = message->getPlayDynamicLotteryCallback();
    if (delay >= 0 && lottery && lottery->getPlayer())
        UpdatePlayerHelper::create(lottery->getPlayer(), false)->startTimer(delay);
}

// Looks the name up from the top of the table and runs the first match. A missing name or element,
// or a name that is not in the table, is ignored without a dismissal.
void DynamicTemplatePopupLayer::applyAction(Node* node, const String* name, bool dismissAllowed,
                                            ClickableElement* element, int index) {
    if (!name || !element)
        return;
    const Click click{node, element, index, dismissAllowed};
    for (const auto& action : getActions())
        if (name->getText() == action.name) {
            action.run(*this, click);
            if (action.exit == Action::Dismisses)
                dismissIfAllowed(click);
            return;
        }
}

// The permission comes from the template's button, so even an entry marked Dismisses leaves the
// popup open when the button forbids it.
void DynamicTemplatePopupLayer::dismissIfAllowed(const Click& click) {
    if (click.dismissAllowed)
        dismissSelf();
}

/// One that came with the template's pictures, else one of the application.
void DynamicTemplatePopupLayer::playClickSound(const String* sound) const {
    // The name as given is the fallback; it is replaced only when a file of that name exists in
    // the template's own folder.
    const String* file = sound;
    if (const auto* sheet = getDynamicTemplate()->getDataFile()) {
        const auto* files = locator()->getFilesManager();
        // The folder of the template's data file is rebuilt below the popups' resource path, so
        // that sounds are sought beside the template they came with.
        const auto* local = StringUtils::getLastPathComponent(sheet, DYNAMIC_POPUPS_LOCAL_PATH_DEPTH);
        const auto* folder = files->getFullPathFromBasePathAndName(files->getDynamicPopupsResourcesPath(),
                                                                   StringUtils::getFullPathWithoutName(local, 0));
        const auto* path = files->getFullPathFromBasePathAndName(folder, sound);
        if (path && engine::FileUtils::sharedFileUtils()->isFileExist(path->getText()))
            file = path;
    }
    locator()->getAudioEngine()->playSoundEffectGroup(file->getCString());
}

// Reports the cancelling and leaves the closing to the caller. Whether an advertisement was on
// offer is judged by the controller's current message, but both events are sent with this popup's
// own message.
void DynamicTemplatePopupLayer::actionClose(engine::Object*) {
    const auto* current = locator()->getControllers()->getDynamicPopupsController()->getCurrentMessage();
    if (current && current->isPopupOffersAd())
        VizidTracking::AdMonetization::trackMonetizationEvent("Cancel", message);
    locator()->getVizidTracker()->trackPurchaseEvent("PopupCancel", true, nullptr, message);
}

// ---- Nodes and timelines

void DynamicTemplatePopupLayer::showNodes(const String* tags, bool show) {
    const auto* parts = tags ? StringUtils::splitString(tags, ',') : nullptr;
    // The parameter is a list such as "12,15", which switches the nodes with the unique tags 12
    // and 15. The loop ends when at() has no further entry; tags without a node are skipped, and a
    // missing parameter changes nothing.
    for (unsigned index = 0; const auto* tag = parts ? parts->at<String>(index) : nullptr; ++index)
        if (auto* node = NodeUtils::getChildByUniqueTag(this, tag->intValue()))
            node->setVisible(show);
}

void DynamicTemplatePopupLayer::flyAway(const String* settings) {
    using Parser = AbstractJsonParser;
    // Without settings that can be read as JSON nothing moves, and the popup stays open.
    const auto* json = settings ? StringUtils::convertJsonToDict(settings) : nullptr;
    if (!json)
        return;
    const auto duration = static_cast<float>(Parser::getDouble(json, "Duration", 0.5));
    const auto scale = static_cast<float>(Parser::getDouble(json, "ScaleTo", 0.1));
    // FadeTo is an opacity from 0 to 255, not a fraction: the default 0.2 is cut to 0, which is
    // invisible. The clamp comes before the cast to eight bits, where 300 would turn into 44
    // instead of 255.
    const int opacity = std::clamp(engine::truncated<int>(Parser::getDouble(json, "FadeTo", 0.2)), 0, 255);
    // Shrinking, fading and moving run side by side for the same duration; delayedClose follows
    // only when they are done.
    runAction(engine::Sequence::create({
        engine::Spawn::create({
            engine::ScaleTo::create(duration, scale),
            engine::FadeTo::create(duration, static_cast<std::uint8_t>(opacity)),
            engine::MoveTo::create(duration, pointToFlyTo(json)),
        }),
        engine::CallFunction::create(this, &DynamicTemplatePopupLayer::delayedClose),
    }));
}

/// The upper right corner of the screen, unless the settings name another place.
Point DynamicTemplatePopupLayer::pointToFlyTo(const engine::Dictionary* settings) const {
    using Parser = AbstractJsonParser;
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    Point point{window.width, window.height};
    // Relative positions are fractions of the window: 0.5 and 0.25 in a window of 1000 x 600 give
    // the point (500, 150).
    if (Parser::getBool(settings, "UseRelativePosition"))
        point = {window.width * static_cast<float>(Parser::getDouble(settings, "PositionX", 0)),
                 window.height * static_cast<float>(Parser::getDouble(settings, "PositionY", 0))};
    // The place of a tagged node outranks the relative position. If the scene or the node cannot
    // be found, the point worked out so far is used.
    if (!Parser::getBool(settings, "UseUniquieTagPosition"))
        return point;
    Node* scene = TopSceneLayerUtils::getLobbyOrGameScene();
    const auto* node = scene ? NodeUtils::getChildByUniqueTag(scene, Parser::getInt(settings, "UniquieTag")) : nullptr;
    if (!node)
        return point;
    const engine::Size size = node->getContentSize();
    point = node->convertToWorldSpaceAR({size.width / 2, size.height / 2});
    // When the anchor is ignored, a position means the popup's corner, so half its size is taken
    // off to bring its centre to the point.
    if (isIgnoreAnchorPointForPosition())
        point -= Point{getContentSize().width / 2, getContentSize().height / 2};
    return point;
}

/// What the player has won can be a part of the timeline's name.
static const String* fillWinningOption(const String* name, const PlayDynamicLotteryCallback* lottery) {
    const auto* options = lottery ? lottery->getLotteryOptions() : nullptr;
    const auto* winner = lottery ? lottery->getWinningOption() : nullptr;
    // The winner's place in the list is what counts, starting from 0: if it equals the third
    // option, the marker WinningOptionIndex becomes "2". Without a lottery, or when the winner is
    // not among the options, the name is returned as it was.
    for (unsigned index = 0; name && options && winner && index < options->count(); ++index)
        if (winner->isEqual(options->objectAtIndex(index))) {
            auto* values = engine::Dictionary::create();
            values->setObject(String::create(std::to_string(index)), "WinningOptionIndex");
            // Markers are replaced in a new string, so that the template's own name keeps them for
            // a later click.
            auto* filled = String::create(name->getText());
            StringUtils::replaceMarkers(filled, values);
            return filled;
        }
    return name;
}

void DynamicTemplatePopupLayer::runClickTimeline(const ClickableElement* element) {
    engine::log("collect");
    if (!getTemplateLayer())
        return;
    const auto* name = fillWinningOption(element->getTimeline(), message->getPlayDynamicLotteryCallback());
    // The last child of the template layer runs the timeline by default.
    auto* node = engine::cast<Node>(getTemplateLayer()->getChildren()->lastObject());
    const auto* parts = element->getActionParam() ? StringUtils::splitString(element->getActionParam(), ',') : nullptr;
    // A parameter such as "UseUniqueNode,42" picks the node with the unique tag 42 instead. If
    // there is none, the default node stays.
    if (parts && parts->count() >= 2 && parts->at<String>(0)->getText() == "UseUniqueNode")
        if (auto* named = NodeUtils::getChildByUniqueTag(getTemplateLayer(), parts->at<String>(1)->intValue()))
            node = named;
    CCBUtils::runTimeline(node, name, false);
}

// ---- Purchases

static bool isOffline() {
    return locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
}

// Declared ahead because isInside and containsDeeply call each other to descend through nested
// boxes.
static bool containsDeeply(const Array* elements, const TemplateElement* wanted);

/// Boxes and groups have elements of their own.
template <class... Box>
static bool isInside(const engine::Object* element, const TemplateElement* wanted) {
    // A failed dynamic_cast gives null and thus false, so each type in the list is simply tried in
    // turn until one contains the element. A new kind of container has to be added to the list in
    // containsDeeply.
    const auto has = [&](const auto* box) { return box && containsDeeply(box->getElements(), wanted); };
    return (has(dynamic_cast<const Box*>(element)) || ...);
}

// Searches by identity, not by equality: only the very same element object counts. A null list
// contains nothing.
static bool containsDeeply(const Array* elements, const TemplateElement* wanted) {
    return elements && std::any_of(elements->begin(), elements->end(), [&](const engine::Object* element) {
               return element == wanted ||
                      isInside<GroupElement, SaleBoxElement, BoxElement, PromotionBoxElement, IteratorElement>(element,
                                                                                                               wanted);
           });
}

/// A button beside rows with radio buttons buys what the player has picked there.
bool DynamicTemplatePopupLayer::isForPickedRow(ClickableElement* button) const {
    // False without an iterator or without radio buttons. It is also false for a button inside the
    // rows, which then buys the product of its own index.
    const auto* rows = getTemplateLayer() ? getTemplateLayer()->getIterator() : nullptr;
    const auto* radioButtons = rows ? getTemplateLayer()->getRadioButtons() : nullptr;
    return radioButtons && !radioButtons->isEmpty() && !containsDeeply(rows->getElements(), button);
}

void DynamicTemplatePopupLayer::actionBuy(const Click& click) {
    // The connection popup appears while this one stays open, so the player can try again.
    if (isOffline())
        return locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    // With three products, index 1 buys the second one, while -1 or 3 falls back to the selected
    // product. The test for a negative index comes first, and the count is cast so that both sides
    // are compared as signed numbers.
    const bool hasOwnProduct = getProducts() && click.index >= 0 &&
                               click.index < static_cast<int>(getProducts()->count()) && !isForPickedRow(click.element);
    const StrongPointer<Product> product = hasOwnProduct ? productAt(click.index) : getSelectedProduct();
    // With nothing to buy the popup just closes, and no purchase is started or reported.
    if (!product)
        return dismissSelf();
    // Set before the product is added, so the transaction manager receives it with the message
    // already attached.
    product->setPayload(message);  // the purchase has to know its sale
    auto* purchases = locator()->getPurchaseTransactionManager();
    purchases->add(product);
    dismissSelf();
    // The active transaction is read after add, so that the event can describe this purchase.
    locator()->getVizidTracker()->trackPurchaseEvent("PopupClose", true, purchases->getActiveTransaction(), nullptr);
}

void DynamicTemplatePopupLayer::actionBuyQuickBet(const Click& click) {
    if (!message->getName() || !click.element->getLabel())
        return;
    // The label is put on the message before actionBuy, because the message travels with the
    // product as its payload.
    message->setQuickBetLabel(click.element->getLabel());
    actionBuy(click);
}

// ---- The bonus of the coin store

void DynamicTemplatePopupLayer::actionDynamicBonusCollect(Node* node) {
    if (isOffline()) {
        locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
        return engine::log("<boot> Ignored next substate due to connection type offline!");
    }
    const auto* key = message->getData() ? message->getData()->getDynamicBonusKey() : nullptr;
    // One request at a time: further taps are ignored until coinStoreBonusCollect clears the flag.
    if (dynamicBonusCollectInProgress || !key)
        return;
    // Kept for the coin animation, which starts only after two server answers.
    dynamicBonusCollectNode = node;
    // Set before the call, so that an answer arriving during it would still leave the flag
    // cleared.
    dynamicBonusCollectInProgress = true;
    locator()->getRemoteEngineServices()->getDynamicBonusService()->playDynamicBonus(
        key, DELEGATE(this, coinStoreBonusCollect));
}

void DynamicTemplatePopupLayer::coinStoreBonusCollect(DynamicBonusResult* result) {
    // Cleared on failure too, else the button would stay dead until the popup is opened again.
    dynamicBonusCollectInProgress = false;
    if (result && result->isSuccess())
        locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
            DELEGATE(this, afterCoinStoreBonusCollect));
}

void DynamicTemplatePopupLayer::afterCoinStoreBonusCollect(ServerAPIResult* result) {
    // An answer without a player leaves balance, timer and template as they are.
    if (!result || !result->getPlayer())
        return;
    auto* players = locator()->getActivePlayerService();
    players->restartStoreBonusTimer();
    players->updateActivePlayer(result->getPlayer(), false);
    // Runs before reloadTemplate, because the animation starts from a button of the template that
    // is about to be replaced.
    if (dynamicBonusCollectNode)
        locator()->getGUIManager()->presentOverlayBalanceAnimation(dynamicBonusCollectNode, 0, {.playSound = true});
    reloadTemplate();
}

// ---- Coupons and rewards

void DynamicTemplatePopupLayer::offerAgain(EventMessage* message) {
    const auto* messages = locator()->getControllers()->getDynamicPopupsController();
    auto* waiting = messages->getBackToLobbyMessages();
    const bool isKnown = messages->getCachedMessages()->containsObject(message);  // else a new login has forgotten it
    // Several refused coupons of one message call this once each; the check keeps the message from
    // being queued twice.
    if (isKnown && !waiting->containsObject(message))
        waiting->addObject(message);
}

/// Takes the coins back that were shown before the server refused them, and offers them once more.
using CouponAnswer = ClosureDelegate<ClaimCouponResult*>;
// The closure holds the message and, through putBack, what it needs of the coupon, but not the
// popup, which may be closed long before the server answers.
static CouponAnswer* answerToCoupon(EventMessage* message, const std::function<void()>& putBack = nullptr) {
    return CouponAnswer::create([putBack, held = StrongPointer(message)](const ClaimCouponResult* result) {
        const bool isAsked = result && result->getResultInfo();  // else he has it, or a tap before has asked for it
        if (!isAsked || result->isSuccess())
            return;
        // The coupon returns to its list first, so that the message is offered again with it.
        if (putBack)
            putBack();
        DynamicTemplatePopupLayer::offerAgain(held);
        // Fetches the player from the server, whose balance replaces the one raised in advance by
        // grantCoins.
        locator()->getLobbyEngine()->pullPlayer();
    });
}

/// The player has the coins at once. What the server says next of his balance has them too.
static void grantCoins(Node* node, long long amount) {
    locator()->getActivePlayerService()->increasePlayerBalance(static_cast<double>(amount));
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(node, 0);
}

/// Which of the message's coupons or rewards a numbered button is for.
static unsigned numberOf(const Node* button) {
    constexpr int firstTag = 7000;
    // Tags 2 and 7002 both mean number 2, and 7000 means 0. Negative tags are raised to 0 first,
    // since -1 % 7000 is -1 and would become a huge index as an unsigned number.
    return static_cast<unsigned>(std::max(button->getTag(), 0) % firstTag);
}

/// The message's list, for a button that is a picture; else null.
static Array* listFor(const Node* button, const EventMessage* message, Array* (EventMessageData::*list)() const) {
    // The list is chosen by a pointer to a getter of EventMessageData. A list is returned only for
    // a button that passed the cast, so callers may read the button's tag once they have a list.
    const auto* data = message->getData();
    return engine::cast<const engine::SpriteMenuItem>(button) && data ? (data->*list)() : nullptr;
}

/// A single one has no number.
template <class T>
static T* chosenFrom(const Array* list, const Node* button) {
    // With one entry the tag is disregarded and index 0 is taken; with three entries a button
    // tagged 7002 gets the third.
    return list ? list->at<T>(list->count() == 1 ? 0 : numberOf(button)) : nullptr;
}

// Unlike the claims below, this grants no coins in advance; the player is updated through the
// lobby engine. The number always comes from the tag, even when there is just one coupon.
void DynamicTemplatePopupLayer::actionCollect(Node* node) {
    const auto* coupons = listFor(node, message, &EventMessageData::getCoupons);
    if (const auto* coupon = coupons ? coupons->at<GameCouponPublish>(numberOf(node)) : nullptr)
        locator()->getLobbyEngine()->claimCouponAndUpdatePlayer(coupon, answerToCoupon(message));
}

void DynamicTemplatePopupLayer::actionClaimCoupon(Node* node) {
    const auto* coupons = listFor(node, message, &EventMessageData::getCoupons);
    // The coins are shown as soon as the claim has been accepted for sending; a later refusal is
    // dealt with by answerToCoupon.
    if (const auto* coupon = chosenFrom<GameCouponPublish>(coupons, node))
        if (const long long coins = claimCoupon(coupon, answerToCoupon(message)); coins > 0)
            grantCoins(node, coins);
}

/// Answers what it is worth: nothing when it is taken already.
long long DynamicTemplatePopupLayer::claimCoupon(const GameCouponPublish* coupon,
                                                 AbstractVoidDelegate1<ClaimCouponResult*>* answer) {
    auto* lobby = locator()->getLobbyEngine();
    // False means that no new claim was made, and the 0 keeps callers from granting the same coins
    // twice.
    if (!lobby->claimCoupon(coupon, answer))
        return 0;
    return DynamicTemplateUtils::rewardValueClaimCoupon(coupon->getGameCoupon());
}

void DynamicTemplatePopupLayer::actionClaimFirstCoupon(Node* node) {
    auto* coupons = listFor(node, message, &EventMessageData::getCoupons);
    // Held strongly, because the coupon leaves the list before it is claimed and is still needed
    // for its value and for putBack.
    const StrongPointer<GameCouponPublish> coupon = coupons ? coupons->at<GameCouponPublish>(0) : nullptr;
    if (!coupon)
        return;
    // Removed before the claim, so the next tap finds the following coupon in front. From A, B the
    // claim of A leaves B, and a refusal puts A back at index 0.
    coupons->removeObjectAtIndex(0);
    // The list is held as well, since the answer may come after the popup has gone.
    const auto putBack = [list = StrongPointer(coupons), coupon] { list->insertObject(coupon, 0); };
    if (const long long coins = claimCoupon(coupon, answerToCoupon(message, putBack)); coins > 0)
        grantCoins(node, coins);
}

void DynamicTemplatePopupLayer::actionClaimAllCoupons(Node* node) {
    const auto* coupons = listFor(node, message, &EventMessageData::getCoupons);
    long long sum = 0;
    // The loop walks over a vector of its own, so changes to the message's list do not disturb it.
    // Each coupon gets its own answer, since each can be refused separately.
    for (const auto* coupon : coupons ? coupons->all<GameCouponPublish>() : std::vector<GameCouponPublish*>())
        sum += claimCoupon(coupon, answerToCoupon(message));
    // One animation for the total: coupons worth 500 and 300 beside one already taken add up to
    // 800. If all are taken, nothing is shown.
    if (sum > 0)
        grantCoins(node, sum);
}

void DynamicTemplatePopupLayer::actionCollectReward(Node* node) {
    const auto* rewards = listFor(node, message, &EventMessageData::getDataRewards);
    auto* reward = chosenFrom<EventMessageData_::Rewards>(rewards, node);
    // The coins depend on begin returning true for this reward; otherwise the tap has no effect.
    // There is no answer handler here as there is for coupons.
    if (reward && locator()->getLobbyEngine()->getRewardClaims()->begin("reward", reward))
        grantCoins(node, DynamicTemplateUtils::rewardValueDataRewards(reward));
}

// ---- Games, messages and links

void DynamicTemplatePopupLayer::actionOpenGame(const ClickableElement* element) {
    auto* lobby = locator()->getLobbyEngine();
    if (const auto* parameter = element->getActionParam()) {
        // A parameter without this marker ends the action; the zone of the message is not tried
        // instead.
        if (parameter->getText().find("ZoneIds[") == std::string::npos)
            return;
        const int zoneId = filledParameter(parameter)->intValue();
        // The filled parameter has to give a positive id that the games model knows, else no game
        // is opened.
        if (zoneId >= 1 && locator()->getGamesModel()->getGameZoneWithZoneId(zoneId))
            lobby->attemptOpenGame(zoneId, {});
        return;
    }
    // Reached only without a parameter. Ids below 1 stand for no game, which includes a message
    // without data.
    const int zoneId = message->getData() ? message->getData()->getOpenGameZoneID() : 0;
    if (zoneId < 1)
        return;
    auto* tracker = locator()->getVizidTracker();
    // An unknown zone skips only this report; opening the game is still attempted.
    if (const auto* zone = locator()->getGamesModel()->getGameZoneWithZoneId(zoneId))
        tracker->trackGameIconClick(zone, String::create("Banner"));
    // The source is entered before the attempt, so that it is there when the opening is reported.
    tracker->getEventData("opengame")->setObject(String::create("Banner"), "Source");
    lobby->attemptOpenGame(zoneId, {});
}

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void DynamicTemplatePopupLayer::actionShowMessage(const ClickableElement* element) {
    const auto* name = element->getActionParam();
    if (!name)
        return;
    // Counted before the search, so a name for which no message is found is reported too.
    locator()->getGATracker()->trackEvent("Promotions", "ShowMessage", name->getCString());
    if (auto* other = messages()->searchMessageWithName(name))
        messages()->showMessage(other);
}

void DynamicTemplatePopupLayer::actionExternalUrl() {
    const auto* data = message->getData();
    if (!data || !data->getURL())
        return;
    // Following a link to rate the application settles the question, so the message is cleaned up
    // before the link is opened. Also called from updateVaveDeroCompleted, not just by a click.
    if (data->isRateUs()) {
        SettingsManager::denyRateUsPopup(true);
        messages()->cleanupMessage(message);
    }
    locator()->getGATracker()->trackSaleClick(message);
    locator()->getSocialService()->openUrl(data->getURL());
}

void DynamicTemplatePopupLayer::actionRefuseRateUs() {
    // The message's name is optional, and null is passed in its place.
    locator()->getGATracker()->trackEvent("Promotions", "Refuse",
                                          message->getName() ? message->getName()->getCString() : nullptr);
    SettingsManager::denyRateUsPopup(false);
    messages()->cleanupMessage(message);
}

void DynamicTemplatePopupLayer::actionRateUs() {
    locator()->getSocialService()->rateApp();
    reportDialogue(PromotionService::OpenStoreRateUsSteps);
}

void DynamicTemplatePopupLayer::actionCustomerSupport() {
    TargetAppUtils::contactCustomerSupport();
    reportDialogue(PromotionService::ContactRateUsSteps);
}

// ---- The player's consent

void DynamicTemplatePopupLayer::actionOptIn() {
    const auto* key = String::create("OptIn");
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayerInt(
        key, message->getData() ? message->getData()->getOptInId() : 0, DELEGATE(this, updatedPlayerOptInReceived));
    trackOptIn("Join", false);
}

void DynamicTemplatePopupLayer::updatedPlayerOptInReceived(ServerAPIResult* result) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    auto* own = player ? player->getGameData() : nullptr;
    // Only the opt-in value is copied from the answer, not the whole player. A successful answer
    // without game data sets it to 0, and a failed one leaves the old value.
    if (result && result->isSuccess() && own) {
        const auto* answer = result->getPlayer() ? result->getPlayer()->getGameData() : nullptr;
        own->setOptIn(answer ? answer->getOptIn() : 0);
    }
    // Closes on failure as well, because the button was disabled and could not be tapped again.
    dismissSelf();
}

// The link is opened only from the callback, once the server has answered.
void DynamicTemplatePopupLayer::actionAllowIM() {
    locator()->getVizidTracker()->trackEvent("allow_im_clicked");
    locator()->getRemoteEngineServices()->getUpdatePromotionActivityService()->updatePromotionActivity(
        PromotionService::ClickVaveDero, DELEGATE(this, updateVaveDeroCompleted));
}

// The result is not examined: the approval is reported and the link opened even if the update
// failed.
void DynamicTemplatePopupLayer::updateVaveDeroCompleted(ServerAPIResult*) {
    locator()->getVizidTracker()->trackPurchaseEvent("VavederoApproved", true, nullptr, message);
    actionExternalUrl();
}

// ---- Advertisements

void DynamicTemplatePopupLayer::actionShowAd() {
    VizidTracking::AdMonetization::trackMonetizationEvent("Click", message);
    const auto* data = message->getData();
    // The token is null when the message has no data; the popup itself receives the answer in
    // videoAdDidShown.
    locator()->getSocialService()->loadVideoAds(false, data ? data->getInternalToken() : nullptr, this,
                                                &DynamicTemplatePopupLayer::videoAdDidShown);
}

// The two times serve only for tracking, which happens whether or not a reward was earned.
void DynamicTemplatePopupLayer::videoAdDidShown(bool rewarded, bool, String*, String*, String*, String* start,
                                                String* end) {
    VizidTracking::AdMonetization::trackMonetizationTimeEvent("Completed", message, start, end);
    const auto* data = message->getData();
    if (rewarded && data) {
        AdRewards::shared()->settle(data);
        const RewardProtocol reward(EventMessage::getRewardTypeFromString(data->getRewardType()),
                                    std::trunc(data->getRewardValue()));
        // The node is the one that handleClickAction stored for the latest click.
        grantCoins(getButtonNode(), reward.getTotalRewardValue(true));
    }
    // Closes without a reward too, since the button that started the advertisement is disabled by
    // now.
    dismissSelf();
}
