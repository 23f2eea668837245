/*
 * Applies what a template's elements compute to their finished nodes, and starts the labels that
 * count down. overrideElementProperties handles one node at a time and notes in the
 * ProcessingContext which nodes buy something and whether a punch stamp was made.
 * performPostProcessing reads both notes, so it must run after the last element. The timers find
 * their labels by markers in the text, so they have to be bound while those markers still stand
 * there. Their options come from the node's payload through the readers at the end, which give
 * neutral values for whatever is absent.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Nodes/SpriteUtils.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Platform/Expression.h"

using engine::Node;
using engine::Sprite;
using engine::String;

namespace DynamicTemplateUtils {

// Builds a new array for each call, so adding to it or removing from it leaves buyButtons as it
// was. Without buttons the answer is null, not an empty array; callers have to test for that.
engine::Array* ProcessingContext::getBuyButtons() const {
    if (buyButtons.empty())
        return nullptr;
    auto* entries = engine::Array::create();
    for (const auto& entry : buyButtons)
        entries->addObject(CCCopyValueWrapper<BuyButtonEntry>::create(entry));
    return entries;
}

namespace {

/// What an element's text comes to for the message.
class ElementValues {
public:
    ElementValues(Product* product, EventMessage* message, Product* secondProduct)
        : product(product), message(message), secondProduct(secondProduct) {}

    /// The text itself, or `broken`, where it can't be computed.
    String* evaluate(const String* text, String* broken = nullptr) const {
        // The key words have to be filled first, because the expression is computed from the
        // values that replace them.
        auto* filled = executeSpecialKeyWordsTextReplacement(text, product, message, secondProduct);
        if (filled->isEmpty())
            return filled;
        try {
            return evaluateExpression(filled);
        } catch (const platform::ExpressionError&) {
            // Plain text that is no expression ends here and comes back with its key words filled.
            // A caller that needs a number passes `broken` to get a usable value instead.
            return broken ? broken : filled;
        }
    }
    Product* getProduct() const { return product; }

private:
    // Held without ownership: an ElementValues lives only during one call of
    // overrideElementProperties.
    Product* product;
    EventMessage* message;
    Product* secondProduct;
};

void showUpdatedImage(Sprite* sprite, const String* path) {
    // A computed text stands in quotes.
    const auto* unquoted = path->getText().starts_with('"') ? JSONUtils::unescapeString(path) : path;
    if (!unquoted)
        return;
    // The path serves as the name of a frame in the shared cache, so the frame must be loaded by
    // now. A miss is logged and the sprite keeps its picture.
    if (auto* frame = engine::SpriteFrameCache::shared().getFrame(unquoted->getText()))
        sprite->setDisplayFrame(frame);
    else
        engine::log("ERROR: UpdatedImagePath: %s", unquoted->getCString());
}

void turnIntoProgressBar(Sprite* sprite, float progress) {
    // Read before the conversion, since the bar replaces the sprite and must be drawn at the same
    // depth.
    const int zOrder = sprite->getZOrder();
    auto* bar = NodeUtils::convertSpriteToProgressTimer(sprite);
    if (!bar)
        return;
    bar->setType(engine::ProgressTimer::Type::Bar);
    // The midpoint at the left edge and a change rate of 1 across and 0 upwards make the bar grow
    // from left to right at full height.
    bar->setMidpoint({0, 0.5f});
    bar->setBarChangeRate({1, 0});
    // Progress is a fraction: 0.25 fills 25 percent.
    bar->setPercentage(progress * 100);
    bar->setZOrder(zOrder);
}

void overrideImage(const ImageElement* image, Node* node, const ElementValues& values) {
    auto* sprite = engine::cast<Sprite>(node);
    if (!sprite)
        return;
    // The picture is changed before the progress is applied, because afterwards a bar stands where
    // the sprite was.
    if (image->getUpdatedImagePath())
        showUpdatedImage(sprite, values.evaluate(image->getUpdatedImagePath()));
    // A progress that can't be computed counts as 0 and gives an empty bar.
    if (image->getProgress() && sprite->getParent())
        turnIntoProgressBar(sprite, values.evaluate(image->getProgress(), String::create("0"))->floatValue());
}

/// False when the player has no punch card.
bool addPunchStamp(Node* node, const String* skinName, const Product* product) {
    auto* badge = ProductPunchBonusGrantedAmountLayer::createInside(node, skinName);
    if (badge)
        badge->setPunchAmount(PunchProgramUtils::getPunchAmount(product));
    return badge != nullptr;
}

void createPunchStamp(ProcessingContext* context, const PunchAmountStampElement* stamp, Node* node,
                      const Product* product) {
    // Leaving before the context is told keeps the flag unset, so performPostProcessing may still
    // stamp the buttons.
    if (!addPunchStamp(node, stamp->getSkinName(), product))
        return;
    if (context)
        context->setPunchStampCreated(true);
    if (stamp->getScopingOverlayFrame() <= 0)
        return;
    constexpr int below = -1;
    if (auto* overlay = NodeUtils::addScopingOverlay(node, static_cast<float>(stamp->getScopingOverlayFrame()), below))
        overlay->setZOrder(below);
}

// Compares the names exactly, so "buy" would not count. Buttons with other actions are not noted
// and get no automatic stamp.
bool isBuyButton(const ClickableElement* button) {
    const auto* action = button->getAction();
    return action && (action->getText() == "Buy" || action->getText() == "BuyQuickBet");
}

}  // namespace

void overrideElementProperties(ProcessingContext* context, TemplateElement* element, Node* node, Product* product,
                               EventMessage* message, Product* secondProduct) {
    if (!element || !node)
        return;
    const ElementValues values(product, message, secondProduct);
    // Text that doesn't read as a truth value counts as false and hides the node. Without a
    // condition the node keeps its visibility.
    if (element->getVisibleIf())
        node->setVisible(StringUtils::getBool(values.evaluate(element->getVisibleIf()), false));
    if (element->getClipToBounds() && node->getParent()) {
        // Taken from the old node, which the condition above may just have hidden; the layer that
        // replaces it would not know of that.
        const bool isVisible = node->isVisible();
        node = NodeUtils::convertToBaseLayer(node, {});  // it takes the node's place
        node->setVisible(isVisible);
    }
    if (const auto* image = engine::cast<ImageElement>(element))
        overrideImage(image, node, values);
    // Noted after the clipping step, so the context gets the node that is really in the tree.
    if (const auto* button = engine::cast<ClickableElement>(element); button && context && isBuyButton(button))
        context->addBuyButton(node, product);
    if (const auto* stamp = engine::cast<PunchAmountStampElement>(element))
        createPunchStamp(context, stamp, node, product);
    if (element->getScaleToParentFitWidthHeight())
        SpriteUtils::fitToParent(node);
}

void performPostProcessing(ProcessingContext* context, Node* root) {
    const bool stamps = context && context->isAutoStampPunches();
    engine::log("[%s] AutoStampPunches=%s", __PRETTY_FUNCTION__, stamps ? "true" : "false");
    // A stamp that the template placed itself takes precedence: once createPunchStamp has made
    // one, no button is stamped here.
    if (!stamps || !root || context->isPunchStampCreated())
        return;
    const auto* look = locator()->getControllers()->getPunchProgramController()->getPunchAutoStampConfig();
    // Without a configuration, reading an empty dictionary leaves each setting at what
    // readFromJson uses for a missing key.
    if (!look) {
        auto* defaults = PunchAutoStampConfig::create();
        defaults->readFromJson(engine::Dictionary::create());
        look = defaults;
    }
    // Size and offset are shares of the design height, so they scale with the template. With a
    // height of 800 and a size factor of 0.1, the stamp is 80 by 80.
    const float height = context->getDesignSize().height;
    const float side = height * look->getSizeFactor();
    const engine::Point offset = look->getOffsetFactor() * height;
    const auto* buttons = context->getBuyButtons();
    for (unsigned index = 0; buttons && index < buttons->count(); ++index) {
        const auto& [button, product] =
            buttons->at<CCCopyValueWrapper<ProcessingContext::BuyButtonEntry>>(index)->getValue();
        // A button may have been noted without a product, and then there is no punch amount to
        // show.
        if (!button || !product)
            continue;
        const engine::Size size = button->getContentSize();
        const engine::Point anchor = look->getRefButtonAnchor();
        // Goes through world space because the button may sit deeper in the tree than root, under
        // other scales and offsets. For a button of 200 by 80, an anchor of (1, 1) means its top
        // right corner, (200, 80).
        const engine::Point place = button->convertToWorldSpace({size.width * anchor.x, size.height * anchor.y});
        auto* stamp = Node::create();
        stamp->setIgnoreAnchorPointForPosition(false);
        // With the anchor in the middle, the position set below is the stamp's centre.
        stamp->setAnchorPoint(0.5f, 0.5f);
        stamp->setContentSize(side, side);
        stamp->setPosition(offset + root->convertToNodeSpace(place));
        addPunchStamp(stamp, look->getSkinName(), product);
        // Added to root at the highest z order, not to the button, so that root's other children
        // don't cover it.
        root->addChild(stamp, std::numeric_limits<int>::max());
    }
}

// ---- Timers

namespace {

/// Whether a timer counts whole days apart.
enum class Days { Never, Always, WhereTheLayoutSays };

/// A timer for each label that has the marker. `createSource` gets the timer and may answer null.
template <class CreateSource>
void bindTimers(DynamicTemplateLayer* layer, const char* key, Days days, CreateSource createSource) {
    // The braces belong to the marker: "{TIMER}" doesn't match inside "{TIMERDAYS}" or
    // "{DynamicBonusTIMER}".
    const std::string marker = std::string("{") + key + "}";
    // Labels are gathered first and bound after the walk, so that binding can't disturb it. The
    // strong pointers keep them alive in between.
    std::vector<StrongPointer<Node>> labels;
    NodeUtils::foreachRecursively(layer->getContentLayer(), [&](Node* node) {
        const auto* label = engine::cast<engine::LabelProtocol>(node);
        if (label && std::string_view(label->getString()).find(marker) != std::string_view::npos)
            labels.emplace_back(node);
        return true;
    });
    for (const auto& node : labels) {
        auto* label = DecoratorUtils::getFinalDecorator(node);
        std::string format = label->getString();
        // Percent signs are doubled before the placeholder goes in, or the placeholder would be
        // doubled too. "50% off: {TIMER}" becomes "50%% off: %s".
        StringUtils::replaceAll(format, "%", "%%");
        StringUtils::replaceAll(format, marker, "%s");
        const bool showsDays = days == Days::Always || (days == Days::WhereTheLayoutSays && shouldSupportDays(node));
        auto* timer =
            LabelTimerWrapper::create(label, format.c_str(), {.days = showsDays, .hours = true, .fullDays = showsDays});
        TimerUpdateProxy::Base* source = createSource(timer);
        // Without a source nothing drives the timer, so it is set to zero once.
        timer->setUpdateSource(source, true);
        if (!source)
            timer->setValue(0, 0);
    }
}

}  // namespace

void initTimer(DynamicTemplateLayer* layer, EventMessage* message) {
    if (!layer || !message)
        return;
    const auto messageTime = [message](LabelTimerWrapper* timer) {
        return TimerUpdateProxy::Message::create(timer, message);
    };
    // Both markers show the message's time; they differ only in whether whole days are counted
    // apart.
    bindTimers(layer, "TIMER", Days::Never, messageTime);
    bindTimers(layer, "TIMERDAYS", Days::Always, messageTime);
    bindTimers(layer, "DynamicBonusTIMER", Days::Always, [message](LabelTimerWrapper* timer) {
        return TimerUpdateProxy::BonusCollectable::create(timer, message);
    });
}

void initCampaignTimer(DynamicTemplateLayer* layer, EventMessage* message) {
    if (!layer)
        return;
    auto* clock = CampaignUtils::getTimerForMessage(message);
    auto* nextClock = CampaignUtils::getNextOccurrenceTimerForMessage(message);
    const auto timeOf = [](RealTimeClock* source) {
        // The inner function must copy the pointer, since `source` is gone once timeOf returns.
        return [source](LabelTimerWrapper* timer) { return TimerUpdateProxy::WithClock::create(timer, source); };
    };
    bindTimers(layer, "CampaignTimer", Days::WhereTheLayoutSays, timeOf(clock));
    // Without a clock for the next occurrence, this label follows the current campaign's clock.
    bindTimers(layer, "NextOccurrenceCampaignTimer", Days::WhereTheLayoutSays, timeOf(nextClock ? nextClock : clock));
    setupCompoundCampaignTimer(layer, message);
}

bool hasCampaignTimer(DynamicTemplateLayer* layer, EventMessage*) {
    return layer && layer->searchLabelWithKeyRecursive("CampaignTimer");
}

static void addTimerLabel(CompoundTimerWrapper* timer, engine::Label* label) {
    // A label takes part only if the layout gives it a role. The role is tested for presence
    // because its number alone can't tell 0 from missing.
    if (!label || !hasPayloadValue(label, "CompoundTimerLabelRole"))
        return;
    timer->addLabel(label,
                    static_cast<CompoundTimerLabelRole>(getLongLongPayloadValue(label, "CompoundTimerLabelRole")));
    if (const auto* format = getStringPayloadValue(label, "CompoundTimerLabelFormat"))
        timer->addLabelFormat(label, format->getText());
    if (const auto* color = getStringPayloadValue(label, "CompoundTimerLabelColor"))
        timer->addLabelColor(label, color->getText());
    // A missing width reads as 0, and then none is set.
    if (const double width = getDoublePayloadValue(label, "CompoundTimerLabelWidth"); width > 0)
        timer->addLabelWidth(label, static_cast<float>(width));
}

void setupCompoundCampaignTimer(Node* node, EventMessage* message) {
    auto* container = TextUtils::getLayerContaingPayloadRecursive(node, "CompoundCampaignTimerContainer");
    // A container that already holds its timer is left alone, so repeated calls don't set up a
    // second one.
    if (!container || engine::cast<CompoundTimerWrapper>(container->getUserObject()))
        return;
    auto* timer = CompoundTimerWrapper::create();
    // Only direct children are considered; labels nested deeper are not found.
    for (auto* child : container->getChildren()->all<engine::Label>())
        addTimerLabel(timer, child);
    // Marks the container as done for the check above.
    container->setUserObject(timer);
    timer->setAdjustsLabels(getBoolPayloadValue(container, "AdjustLabels"));
    timer->setHidesDays(getBoolPayloadValue(container, "HideDays"));
    const auto* clock = CampaignUtils::getTimerForMessage(message);
    if (clock)
        timer->setSecondsLeft(clock->getSecondsLeft(true));
    // Without a clock the labels are still set up, but the timer stands still.
    timer->setTicking(clock != nullptr);
}

// ---- Payloads

static engine::Object* payloadValue(const Node* node, const char* key) {
    // Every reader below goes through here, so a null node, a payload that is no dictionary and an
    // absent key all look the same to them.
    const auto* payload = node ? engine::cast<engine::Dictionary>(node->getPayload()) : nullptr;
    return payload && key ? payload->objectForKey(key) : nullptr;
}

bool shouldSupportDays(const Node* node) {
    return getBoolPayloadValue(node, "SupportDays");
}

bool hasPayloadValue(const Node* node, const char* key) {
    return payloadValue(node, key) != nullptr;
}

long long getLongLongPayloadValue(const Node* node, const char* key) {
    return StringUtils::getInt(payloadValue(node, key), 0);
}

String* getStringPayloadValue(const Node* node, const char* key) {
    // A value of another type gives null here, not its text.
    return engine::cast<String>(payloadValue(node, key));
}

double getDoublePayloadValue(const Node* node, const char* key) {
    return StringUtils::getFloat(payloadValue(node, key), 0);
}

bool getBoolPayloadValue(const Node* node, const char* key) {
    return StringUtils::getBool(payloadValue(node, key), false);
}

}  // namespace DynamicTemplateUtils
