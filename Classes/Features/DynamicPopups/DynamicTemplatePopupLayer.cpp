/*
 * Builds a popup out of a JSON template that the message picks, and keeps it filled, scaled and
 * tracked. The template is loaded and checked at init, so createGUI can rely on it; the template
 * layer made there calls back to ask which elements to create and to have them filled with texts,
 * prices and tags. The order of the product array links these steps, as a row's index stands for
 * the product at that place. updateGUI fits the finished layer into the popup, and deleteGUI drops
 * it.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/Features/DynamicPopups/SortProducts.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Files/EventMessageFileUtils.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/Random.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Size;
using engine::Sprite;
using engine::String;

DynamicTemplatePopupLayer* DynamicTemplatePopupLayer::create(EventMessage* message, Array* products) {
    auto* popup = new DynamicTemplatePopupLayer;
    return engine::created(popup, popup->init(message, products));
}

bool DynamicTemplatePopupLayer::init(EventMessage* newMessage, Array* newProducts) {
    // A missing message ends this before a search path is retained. Missing products are allowed,
    // so the code below tests for them.
    if (!BasePopupLayer::init() || !newMessage)
        return false;
    setMessage(newMessage);
    setProducts(newProducts);
    // The path is kept because the destructor has to release the very path that was retained here;
    // null means that neither happens.
    resourcesSearchPath = EventMessageFileUtils::getResourcesSearchPath(message);
    if (resourcesSearchPath)
        engine::FileUtils::sharedFileUtils()->retainSearchPath(resourcesSearchPath->getText());
    return isMessageValid();
}

DynamicTemplatePopupLayer::~DynamicTemplatePopupLayer() {
    if (resourcesSearchPath)
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(resourcesSearchPath->getText());
}

// ---- The template's file

String* DynamicTemplatePopupLayer::getInterfacePopupConfigJsonFile() const {
    return locator()->getFilesManager()->getDynamicPopupTemplatePath(message);
}

static bool isUsable(const DynamicPopupTemplate* popupTemplate) {
    // The background and the elements are required, so trackShown reads the elements without a
    // test; the texture and data files matter only for a template based on an atlas.
    return popupTemplate && popupTemplate->getBackground() && popupTemplate->getElements() &&
           (!popupTemplate->getAtlasBased() || (popupTemplate->getTextureFile() && popupTemplate->getDataFile()));
}

/// Null, and the problem, when the popup can't be shown.
DynamicPopupTemplate* DynamicTemplatePopupLayer::loadTemplate(const char*& problem) const {
    const auto* path = getInterfacePopupConfigJsonFile();
    const auto* data = path ? locator()->getFilesManager()->getDataFromPath(path) : nullptr;
    // The problem is set ahead of each step that can fail, so it means something only when the
    // result is null; after a success it still holds the text for a parse error.
    problem = "ERROR! MISSING DATA!";
    if (!data)
        return nullptr;
    // Conditions are settled in the raw text, since they stand for the true and false that the
    // parser is to read.
    const auto* text = replaceEvaluation(String::create(std::string(data->getView())));
    auto* popupTemplate = DynamicPopupTemplateParser::parse(text->getCString());
    problem = "ERROR PARSE DATA!";
    return isUsable(popupTemplate) ? popupTemplate : nullptr;
}

// This does more than check: it loads and stores the template and schedules the automatic closing,
// so it isn't a test to repeat at will.
bool DynamicTemplatePopupLayer::isMessageValid() {
    const char* problem = nullptr;
    setDynamicTemplate(loadTemplate(problem));
    if (!getDynamicTemplate()) {
        engine::log("%s", problem);
        locator()->getGATracker()->trackEvent("Promotions", problem,
                                              message->getName() ? message->getName()->getCString() : nullptr);
        return false;
    }
    const auto* data = message->getData();
    // Less than a second, 0 included, means that no automatic closing is scheduled.
    if (data && data->getAutoClosePopupSec() >= 1)
        scheduleOnce(&DynamicTemplatePopupLayer::closeAutomatically, data->getAutoClosePopupSec());
    return true;
}

/// "A&B==V" holds when A and B have a bit in common, for the V 1, or none, for the V 0. Both can be campaign data.
static bool doesConditionHold(const String* condition) {
    const String equals("==");
    const auto* sides = StringUtils::splitString(condition, &equals);
    // Without "==" the value is taken as 1. So "6&3" and "6&3==1" hold, as 6 and 3 share the bit
    // 2, "6&3==0" doesn't, and "4&3==0" does. With another value, such as 2, the condition never
    // holds.
    const bool hasValue = sides->count() == 2;
    const long long expected = hasValue ? sides->at<String>(1)->longLongValue() : 1;
    const auto* operands = StringUtils::splitString(hasValue ? sides->at<String>(0) : condition, '&');
    if (operands->count() != 2)
        return false;
    const auto numberAt = [operands](unsigned index) {
        auto* text = DynamicTemplateUtils::replacePlayerCampaignData(operands->at<String>(index));
        return DynamicTemplateUtils::replacePlayerZoneCampaignData(text)->longLongValue();
    };
    const bool haveCommonBit = (numberAt(0) & numberAt(1)) != 0;
    return haveCommonBit ? expected == 1 : expected == 0;
}

String* DynamicTemplatePopupLayer::replaceEvaluation(String* text) {
    while (const auto* condition = TextUtils::textValueBetween(text, "eval(", ")")) {
        const std::string marker = "{eval(" + condition->getText() + ")}";
        std::string replaced = text->getText();
        StringUtils::replaceAll(replaced, marker, doesConditionHold(condition) ? "true" : "false");
        text = String::create(std::move(replaced));
    }
    return text;
}

// ---- The GUI

void DynamicTemplatePopupLayer::createGUI() {
    if (message->getSecondsLeftToExpiration() > 0)
        message->addObsever(this);
    if (getProducts())
        setSelectedProduct(getSingleProduct());
    // The number has to be settled before the template is built, because the texts are filled from
    // the message then.
    updatePackesLeftValue();
    createTemplate();
}

/// The fewer there are, the more the player wants one.
void DynamicTemplatePopupLayer::updatePackesLeftValue() {
    const std::uint32_t random = engine::arc4random();
    const int left = message->getPromotionsLeft();
    // A message at 0 starts with 2, 3 or 4. From 2 upwards a roll of 51 to 99, so 49 in 100, takes
    // one off: 3 becomes 2. At 1 it stays.
    if (left == 0)
        message->setPromotionsLeft(2 + static_cast<int>(engine::arc4random() % 3));
    else if (random % 100 >= 51 && left >= 2)
        message->setPromotionsLeft(left - 1);
}

void DynamicTemplatePopupLayer::createTemplate() {
    if (!getDynamicTemplate())
        return;
    setClosesOnHWBack(getDynamicTemplate()->getCloseOnHWBack());
    setTemplateLayer(DynamicTemplateLayer::create(getDynamicTemplate(), this, this));
    if (getTemplateLayer())
        addChild(getTemplateLayer());
}

void DynamicTemplatePopupLayer::reloadTemplate() {
    if (!getTemplateLayer())
        return;
    // The rebuilt layer may have another size and the template's own pictures again, so it has to
    // be fitted anew.
    getTemplateLayer()->reloadGUI();
    prepareContentLayer();
}

void DynamicTemplatePopupLayer::updateGUI() {
    if (getTemplateLayer())
        prepareContentLayer();
    else
        actionClose(nullptr);
}

void DynamicTemplatePopupLayer::deleteGUI() {
    message->removeObsever(this);
    stopAllActions();
    removeAllChildren();
    // The cleared reference makes reloadTemplate do nothing, so a bonus that expires later
    // rebuilds no GUI.
    setTemplateLayer(nullptr);
}

/// As large as fits, in the middle.
void DynamicTemplatePopupLayer::prepareContentLayer() {
    auto* layer = getTemplateLayer();
    const Size room = getContentSize(), content = layer->getTemplateContentSize();
    const Size designed{getDynamicTemplate()->getCCBBackgroundWidth(), getDynamicTemplate()->getCCBBackgroundHeight()};
    const bool isLayout = layer->isBasedOnCCB();
    // A template based on a layout is scaled by the size it was designed for, if that is given,
    // though it is placed by its content size.
    const Size& fitted = isLayout && designed.width > 0 && designed.height > 0 ? designed : content;
    // An empty size would divide by zero, so the layer is left as it is.
    if (fitted.width <= 0 || fitted.height <= 0)
        return;
    // The smaller ratio keeps both sides inside: a room of 1000 by 600 and a size of 500 by 400
    // give 2 and 1.5, so the scale is 1.5.
    float scale = std::min(room.width / fitted.width, room.height / fitted.height);
    const auto* device = locator()->getDeviceManager();
    if (device->getDeviceInset())
        scale *= device->getDeviceGlobalScale();
    layer->setContentSize(content);
    layer->setAnchorPoint(0.5f, 0.5f);
    layer->setPosition((room.width - content.width) / 2, (room.height - content.height) / 2);
    layer->setScale(scale);
    if (isLayout)
        updateBackground();
}

void DynamicTemplatePopupLayer::updateBackground() {
    const auto find = [this](const char* name) {
        return engine::cast<Sprite>(TextUtils::getLayerContaingPayloadRecursive(getTemplateLayer(), name));
    };
    // The first picture falls back on the first visible sprite when no sprite bears the name; the
    // second has no such fallback and is dropped.
    auto* background = find("Background");
    showPicture(message->getBackgroundImagePath(),
                background ? background : TextUtils::getFirstVisibleSpriteRecursive(getTemplateLayer()));
    showPicture(message->getBackgroundImage2Path(), find("Background2"));
}

void DynamicTemplatePopupLayer::showPicture(const String* url, Sprite* target) {
    const auto* path = url && target ? locator()->getFilesManager()->getDynamicPopupImagePath(url) : nullptr;
    auto* picture = path ? Sprite::createWithFile(path->getText())->getDisplayFrame() : nullptr;
    if (picture)  // a damaged file leaves the template's own
        target->setDisplayFrame(picture);
}

void DynamicTemplatePopupLayer::popupClosed() {
    locator()->getControllers()->getDynamicPopupsController()->dismiss(message);
}

// ---- The popup is shown

void DynamicTemplatePopupLayer::onEnterTransitionDidFinish() {
    BasePopupLayer::onEnterTransitionDidFinish();
    // Only the first appearance is tracked. On a return, a popup that isn't managed as
    // WhileOnStage stops here, and its animations aren't started again.
    if (!isBackOnStage())
        trackShown();
    else if (getGUIManagementType() != GUIManagementType::WhileOnStage)
        return;
    if (auto* layer = getTemplateLayer()) {
        if (message->getTimesShown() < 2)
            layer->runDefaultAnimations();
        else
            layer->rewindAutoPlay();
    }
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

/// Whether the template asks for the player's leave to write to him.
static bool asksForMessages(const Array* elements) {
    for (const auto* button : elements->all<ClickableElement>())
        if (button->getAction() && button->getAction()->getText() == "AllowIM")
            return true;
    return false;
}

void DynamicTemplatePopupLayer::trackShown() {
    using Service = UpdatePromotionActivityService;
    if (asksForMessages(getDynamicTemplate()->getElements()))
        locator()->getRemoteEngineServices()->getUpdatePromotionActivityService()->updatePromotionActivity(
            Service::ShowVaveDero, DELEGATE(this, updatePromotionActivityCompleted));
    const auto* data = message->getData();
    if (data && data->isOptInAvailable())
        trackOptIn("Show", true);
    if (message->isPopupOffersAd())
        VizidTracking::AdMonetization::trackMonetizationEvent("Show", message);
    reportDialogue(Service::ShowRateUsSteps);
    // This comes last because it can clear the message's generated-by-user flag, and the reports
    // above use the same message.
    trackChallengeShown();
}

void DynamicTemplatePopupLayer::reportDialogue(int action, String* rate) {
    using Service = UpdatePromotionActivityService;
    // Only a template with a dialogue type is reported. The action arrives as a plain int and has
    // to be a value of Service::Action, since it is cast back; the rate goes to the tracker but
    // not to the server.
    auto* type = getDynamicTemplate()->getAppDialogType();
    if (!type)
        return;
    const auto reported = static_cast<Service::Action>(action);
    locator()->getVizidTracker()->trackInAppDialogue(type, Service::actionTypeNames(reported), nullptr, rate);
    locator()->getRemoteEngineServices()->getUpdatePromotionActivityService()->updatePromotionActivityRaw(
        reported, type, nullptr);
}

void DynamicTemplatePopupLayer::updatePromotionActivityCompleted(ServerAPIResult*) {
    engine::log("updatePromotionActivityCompleted");
}

void DynamicTemplatePopupLayer::trackOptIn(const char* action, bool withParticipation) {
    auto* fields = engine::Dictionary::create();
    fields->setObject(message->getName() ? message->getName() : String::create(), "PromotionName");
    fields->setObject(String::create(action), "Action");
    if (withParticipation) {
        const auto* player = locator()->getActivePlayerService()->getActivePlayer();
        const auto* gameData = player ? player->getGameData() : nullptr;
        // The player takes part when his stored opt-in is the one of this message; with no player,
        // game data or message data the answer is "false".
        const bool participates =
            gameData && message->getData() && message->getData()->getOptInId() == gameData->getOptIn();
        fields->setObject(String::create(participates ? "true" : "false"), "Participate");
    }
    locator()->getVizidTracker()->trackEvent("opt_in", fields);
}

// ---- What the template layer asks

int DynamicTemplatePopupLayer::iteratorElementsCount(DynamicTemplateLayer*, IteratorElement*) {
    return getProducts() ? static_cast<int>(getProducts()->count()) : 0;
}

bool DynamicTemplatePopupLayer::shouldAdjustTouchAreaForElement(DynamicTemplateLayer*, TemplateElement* element,
                                                                engine::Node*, ParentType, int) {
    const auto* button = engine::cast<ClickableElement>(element);
    return button && button->getAction() && button->getAction()->getText() == "Close";
}

void DynamicTemplatePopupLayer::willCreateElements(DynamicTemplateLayer*, Context*,
                                                   const std::set<TemplateElementType>& types) {
    collectButtonCounter = 0;  // a template that is built anew has new buttons
    // The sort has to come before the elements exist, because a row finds its product by index. It
    // reorders the popup's own array, so later lookups follow the same order.
    if (types.count(TemplateElementType::PromotionBox) > 0)
        SortUtils::sort<Product>(getProducts(), SortProducts::byPremiumPriceAscending);
}

bool DynamicTemplatePopupLayer::shouldCreateElement(DynamicTemplateLayer*, Context*, TemplateElement* element,
                                                    ParentType parentType, int index) {
    if (!element)
        return false;
    if (parentType == ParentType::SaleBox)
        return productAt(index) != nullptr;
    // Labels filter only the rows of an iterator; elsewhere, or without a label, the element is
    // created.
    return parentType != ParentType::Iterator || !element->getLabel() ||
           isElementOfProduct(element->getLabel(), productAt(index));
}

/// Some elements of a row are for some products alone.
bool DynamicTemplatePopupLayer::isElementOfProduct(const String* label, const Product* product) const {
    const std::string& name = label->getText();
    if (name == "MostPopular")
        return product && product->getIsRecommended();
    // Pointers are compared, so of several equally good products only the one that was picked gets
    // the element.
    if (name == "BestValue")
        return product && product == getProductBestValue();
    if (name == "Promoted")
        return product && product->getIsPromoted();
    if (name == "NonPromoted")
        return product && !product->getIsPromoted();
    return true;
}

void DynamicTemplatePopupLayer::didCreateElement(DynamicTemplateLayer*, Context* context, TemplateElement* element,
                                                 engine::Node* node, ParentType, int index) {
    auto* product = productAt(index);
    // The text is filled in first, so the overrides further down have the last word on the node.
    if (const auto* text = engine::cast<TextElement>(element))
        fillLabel(text, node, product);
    numberCollectButton(element, node);
    DynamicTemplateUtils::overrideElementProperties(context, element, node, product, message, singleProduct());
}

void DynamicTemplatePopupLayer::numberCollectButton(const TemplateElement* element, engine::Node* node) {
    constexpr int firstTag = 7000;
    const auto* image = engine::cast<const ImageElement>(element);
    // A tag of 0 or more is already in use, so it is kept. The other buttons get 7000, 7001 and so
    // on in the order of their creation.
    if (!image || !image->getAction() || !node || node->getTag() >= 0)
        return;
    const std::string& action = image->getAction()->getText();
    if (action == "Collect" || action == "ClaimCoupon" || action == "CollectReward")
        node->setTag(firstTag + collectButtonCounter++);
}

void DynamicTemplatePopupLayer::didCreateElements(DynamicTemplateLayer* layer, Context* context) {
    DynamicTemplateUtils::initTimer(layer, message);
    DynamicTemplateUtils::initCampaignTimer(layer, message);
    const auto* data = message->getData();
    if (data && data->getDynamicBonusKey()) {
        auto* timer = locator()->getActivePlayerService()->getDynamicBonusTimer(data->getDynamicBonusKey()->getText());
        timer->unregisterTimeElapsedCallback(DELEGATE(this, dynamicBonusExpired));  // of an earlier build
        timer->registerTimeElapsedCallback(DELEGATE(this, dynamicBonusExpired));
    }
    // With several products the recommended one is selected whenever the elements have been built,
    // so a rebuild also replaces the player's own choice.
    if (getProducts() && !isSingleProductPopup())
        switchToRecommendedProduct();
    const auto* sale = data ? data->getSale() : nullptr;
    context->setAutoStampPunches(sale && !sale->getDisableAutoPunchStamp());
}

void DynamicTemplatePopupLayer::dynamicBonusExpired() {
    // The elapsed timer has to go first, because the rebuild looks up the timer of the same key
    // again in didCreateElements. The data and the key need no test, as the callback is registered
    // only when both exist.
    locator()->getActivePlayerService()->removeDynamicBonusTimer(message->getData()->getDynamicBonusKey()->getText());
    reloadTemplate();
}

// ---- Texts

void DynamicTemplatePopupLayer::fillLabel(const TextElement* element, engine::Node* node, Product* product) {
    auto* label = engine::cast<engine::LabelProtocol>(node);
    if (!label)
        return;
    // The key is copied before the replacement overwrites it; fitPrices needs it to work out the
    // same kind of price for the other products.
    const std::string key = label->getString();
    DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(label, product, message, singleProduct());
    const auto width = static_cast<float>(element->getIterableFontAdjustWidth());
    if (width > 0 && getProducts() && !isSingleProductPopup())
        fitPrices(engine::cast<engine::Label>(node), key, width, product);
}

/// All prices get the size that the longest one needs.
void DynamicTemplatePopupLayer::fitPrices(engine::Label* label, const std::string& key, float width,
                                          const Product* product) {
    // priceText turns a text down by its key alone, so a key that passes here passes for the other
    // products too.
    if (!label || !product || !priceText(key, product))
        return;
    const String* longest = nullptr;
    // The length of the text stands in for its drawn width, and a tie keeps the earlier one: of
    // "$4.99", "$19.99" and "$29.99" the second is taken.
    for (const auto* one : getProducts()->all<Product>())
        if (const auto* text = priceText(key, one); !longest || text->length() > longest->length())
            longest = text;
    auto* fitted = FitLabelWidthWrapper::create(label, width, FitLabelWidthWrapper::Adjust::WithNextText);
    // The longest price is set for a moment, just to read the font size it shrinks to. That size,
    // rounded down from 23.7 to 23 for example, is then given to the row's own price.
    fitted->setString(longest->getText());
    fitted->setMaxWidth(width);
    const float size = std::floor(label->getFontSize());
    fitted->setString(priceText(key, product)->getText());
    fitted->setInitialFontSize(size);
}

/// Null for other texts than prices.
String* DynamicTemplatePopupLayer::priceText(const std::string& key, const Product* product) const {
    if (key == "{AppPrice}")
        return message->isPaymentPageSale()
                   ? DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(
                         static_cast<double>(product->getAppPrice()), String::create("PaymentPageCoins"))
                   : StringUtils::formatAmount(product->getAppPrice());
    if (key != "{QueryPriceWithSymbolFromStore}")
        return nullptr;
    auto* storePrice = product->getLocalizedPriceString();
    if (!storePrice)
        return String::create("$" + DynamicTemplateUtils::getPriceUSDString(product->getPremiumPrice())->getText());
    const auto* settings = IocContainer::findGeneralConfiguration();
    if (!settings || !settings->getRoundPriceFromStore())
        return storePrice;
    // When rounding is on, the price is put together again with the symbol in front; without a
    // symbol the number stands alone.
    const auto* sign = product->getLocalizedCurrencySymbol();
    return String::create((sign ? sign->getText() : "") +
                          StringUtils::currencyFormatThousandSeparator(product->getLocalizedPrice())->getText());
}

// ---- Products

Product* DynamicTemplatePopupLayer::getProductBestValue() const {
    Product* best = nullptr;
    const auto coinsPerPrice = [](const Product* product) {
        return product->getPremiumPrice() > 0 ? static_cast<double>(product->getAppPrice()) / product->getPremiumPrice()
                                              : 0;
    };
    for (auto* product : getProducts() ? getProducts()->all<Product>() : std::vector<Product*>()) {
        // Starting at -1 lets the first product in even with the value 0, so best isn't null when
        // a tie is compared. 100 coins for 5 and 240 for 12 both give 20, and the dearer one wins.
        const double value = coinsPerPrice(product), bestValue = best ? coinsPerPrice(best) : -1;
        if (value > bestValue || (value == bestValue && product->getPremiumPrice() > best->getPremiumPrice()))
            best = product;
    }
    return best;
}

void DynamicTemplatePopupLayer::switchToRecommendedProduct() {
    if (!getProducts())
        return;
    setSelectedProduct(getSingleProduct());
    // The loop runs to the end, so the last of several recommended products is chosen; with none
    // the single product stays.
    for (auto* product : getProducts()->all<Product>())
        if (product->getIsRecommended())
            setSelectedProduct(product);
    switchToSelectedProduct();
}

void DynamicTemplatePopupLayer::switchToSelectedProduct() {
    // Without a layer, as after deleteGUI, the selection is kept but nothing is switched.
    if (getProducts() && getTemplateLayer())
        getTemplateLayer()->switchIteratorToIndex(getProducts()->indexOfObject(getSelectedProduct()));
}

void DynamicTemplatePopupLayer::iteratorSelectionDidChange(DynamicTemplateLayer*, int index) {
    // The selection is stored first, because switchToSelectedProduct works out its index from it.
    setSelectedProduct(productAt(index));
    switchToSelectedProduct();
}
