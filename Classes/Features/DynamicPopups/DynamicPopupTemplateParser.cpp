/*
 * Builds popup templates and their elements from JSON, and single elements from the nodes of a
 * layout. A text first has its loyalty markers replaced and is then parsed into a dictionary, from
 * which the template's own fields and its list of elements are read. For an element, the kind is
 * worked out first, then the reader for that kind creates the object, and the fields shared by the
 * kinds are added last. Kinds with children go through the same steps again. A layout node takes
 * its kind from its class or its payload, and its fields from the payload.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TemplateLocale.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

// Markers are replaced in the raw text, before it is parsed, so one can stand for a number or a
// bare true as well as for a part of a string.
DynamicPopupTemplate* DynamicPopupTemplateParser::parse(const char* text) {
    return text ? parse(jsonObjectFrom(replaceTags(text)->getCString())) : nullptr;
}

// CloseOnHWBack and BackgroundZIndex aren't in this table, because parse reads them with defaults
// of their own.
static const JsonProperties<DynamicPopupTemplate> dynamicPopupTemplateProperties{
    {"AtlasBased", &DynamicPopupTemplate::setAtlasBased},
    {"DataFile", &DynamicPopupTemplate::setDataFile},
    {"TextureFile", &DynamicPopupTemplate::setTextureFile},
    {"Background", &DynamicPopupTemplate::setBackground},
    {"SoundPath", &DynamicPopupTemplate::setSoundPath},
    {"CCBFileName", &DynamicPopupTemplate::setCCBFileName},
    {"CCBBackgroundWidth", &DynamicPopupTemplate::setCCBBackgroundWidth},
    {"CCBBackgroundHeight", &DynamicPopupTemplate::setCCBBackgroundHeight},
    {"AppDialogType", &DynamicPopupTemplate::setAppDialogType},
    {"ConfigurationFile", &DynamicPopupTemplate::setConfigurationFile},
    {"AutoDismissDelay", &DynamicPopupTemplate::setAutoDismissDelay},
    {"ReorderEachChild", &DynamicPopupTemplate::setReorderEachChild}};

// A dictionary that is passed in directly keeps its markers, since only the overload for text
// replaces them.
DynamicPopupTemplate* DynamicPopupTemplateParser::parse(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* popup = DynamicPopupTemplate::create();
    dynamicPopupTemplateProperties.fill(popup, json);
    popup->setElements(parseElements(dictionary));
    popup->setCloseOnHWBack(json("CloseOnHWBack", true));
    popup->setBackgroundZIndex(json("BackgroundZIndex", 0));
    return popup;
}

// ---- The loyalty status in the text

namespace {

/// The text as it stands inside a JSON text.
String* escaped(const String* text) {
    // Makes a quoted JSON text of the name and cuts off the outer quotes, which leaves the escapes
    // inside: A"B becomes A\"B. Null starts as a bare pair of quotes and ends up empty.
    const std::string quoted = text ? JSONUtils::textOf(text)->getText() : R"("")";
    return String::create(quoted.substr(1, quoted.size() - 2));
}

String* formattedPoints(long long points) {
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(static_cast<double>(points),
                                                                         String::create("LoyaltyStatusPoints"));
}

/// A text whose markers are replaced one after the other.
struct MarkedText {
    String* text;

    void replace(const std::string& marker, const String* value) {
        text = TextUtils::replaceTextValue(text, marker.c_str(), value);
    }
    void replaceName(const std::string& marker, const String* name) {
        replace(marker, escaped(name));
        // Upper case has to come before the escaping; the other way round, an escape such as \n
        // would turn into \N, which JSON doesn't know.
        replace(marker + "Upper", escaped(StringUtils::uppercaseString(name)));
    }
    /// The status under its prefix, "LoyaltyStatus" or "NextLoyaltyStatus"; empty texts for null.
    void replaceStatus(const std::string& prefix, const LoyaltyStatus* status) {
        replaceName(prefix + "Name", status ? status->getName() : nullptr);
        replaceName(prefix + "LocalizedName", status ? status->getLocalizedName() : nullptr);
        replace(prefix + "RequiredPoints", status ? formattedPoints(status->getRequiredPoints()) : String::create());
    }
};

}  // namespace

// Without a player the points count as 0, and without a bundle both statuses are null. The markers
// of a missing current status stay in the text, whereas those of a missing next one become empty,
// apart from its ID, which stays too.
String* DynamicPopupTemplateParser::replaceTags(const char* text) {
    const auto* service = locator()->getActivePlayerService();
    const auto* player = service ? service->getActivePlayer() : nullptr;
    auto* model = locator()->getGamesModel();
    const auto* bundle = model ? model->getGamesBundle() : nullptr;
    const auto* current = bundle ? bundle->getLoyaltyStatusForActivePlayer() : nullptr;
    const auto* next = bundle ? bundle->getNextLoyaltyStatusForActivePlayer() : nullptr;
    const long long points = engine::truncated(player ? player->getLoyaltyPoints() : 0);

    MarkedText marked{String::create(text)};
    marked.replace("CurrentLoyaltyStatusPoints", formattedPoints(points));
    if (current) {
        marked.replace("LoyaltyStatusID", String::create(std::to_string(current->getStatusId())));
        marked.replaceStatus("LoyaltyStatus", current);
    }
    if (next)
        marked.replace("NextLoyaltyStatusID", String::create(std::to_string(next->getStatusId())));
    marked.replace("HasNextLoyaltyStatus", String::create(next ? "true" : "false"));
    marked.replaceStatus("NextLoyaltyStatus", next);
    const bool isOnTheWay = current && next && next->getRequiredPoints() > 0;
    // 250 points of a required 1000 are written as 0.25 and 25. Without a current or next status,
    // or with a requirement of 0, by which nothing can be divided, the progress counts as
    // complete: 1.00 and 100. Points beyond the requirement give more than 1.
    const float progress =
        isOnTheWay ? static_cast<float>(points) / static_cast<float>(next->getRequiredPoints()) : 1.0f;
    marked.replace("NextLoyaltyStatusProgress", String::createWithFormat("%.2f", progress));
    marked.replace("NextLoyaltyStatusProgressPercentage", String::createWithFormat("%.0f", progress * 100));
    return marked.text;
}

// ---- Elements

static Array* elementsOf(const Array* entries) {
    using Parser = DynamicPopupTemplateParser;
    return listOf(entries,
                  [](const Dictionary* json) { return Parser::parseElement(Parser::getElementType(json), json); });
}

// Kinds with children call this again for their own entries, so a tree is read as deep as it is
// nested. The key lets one object hold several lists, such as CoinsImages beside the elements of a
// box.
Array* DynamicPopupTemplateParser::parseElements(Json* json, const char* key) {
    return elementsOf(getArray(json, key));
}

// The JSON doesn't name the kind; it follows from the keys that are there. When several match, the
// first test wins: an entry with both a Text object and an ImagePath is a Text.
TemplateElementType DynamicPopupTemplateParser::getElementType(Json* json) {
    using enum TemplateElementType;
    if (!json)
        return Generic;
    if (getDictionary(json, "Text"))
        return Text;
    // The order is the priority: an entry with ImagePath and Badge becomes an Image, and its Badge
    // isn't read.
    static constexpr std::pair<const char*, TemplateElementType> byText[] = {
        {"ImagePath", Image},   {"Selector", Selector},
        {"Iterator", Iterator}, {"selectedImagePath", Checkbox},
        {"Badge", Badge},       {"AnimationNameFormat", Animation},
        {"SaleBox", SaleBox},   {"Group", Group}};
    for (const auto& [key, type] : byText)
        if (json->get<String>(key))
            return type;
    // These keys are switches, so being there isn't enough: with false as the value, the search
    // goes on.
    static constexpr std::pair<const char*, TemplateElementType> byFlag[] = {
        {"Box", Box}, {"PromotionBox", PromotionBox}, {"PunchAmountStamp", PunchAmountStamp}};
    for (const auto& [key, type] : byFlag)
        if (getBool(json, key))
            return type;
    return json->get<String>("View") ? View : Generic;
}

// The type is passed apart from the JSON, because a layout node's class can decide it while the
// payload supplies the fields. That payload may be missing, so json can be null here, and a reader
// added to the switch must expect that.
TemplateElement* DynamicPopupTemplateParser::parseElement(TemplateElementType type, Json* json) {
    const auto parseKind = [&]() -> TemplateElement* {
        switch (type) {
            case TemplateElementType::Text:
                return parseText(json);
            case TemplateElementType::Image:
                return parseImage(json);
            case TemplateElementType::Checkbox:
                return parseCheckbox(json);
            case TemplateElementType::Iterator:
                return parseIterator(json);
            case TemplateElementType::SaleBox:
                return parseSalesBox(json);
            case TemplateElementType::PunchAmountStamp:
                return parsePunchAmountStamp(json);
            case TemplateElementType::Group:
                return parseGroup(json);
            case TemplateElementType::Badge:
                return parseBadge(json);
            case TemplateElementType::Selector:
                return parseSelector(json);
            case TemplateElementType::Animation:
                return parseFrameAnimation(json);
            case TemplateElementType::Box:
                return parseBox(json);
            case TemplateElementType::PromotionBox:
                return parsePromotedBox(json);
            case TemplateElementType::View:
                return parseView(json);
            default:
                return TemplateElement::create();
        }
    };
    // The kind's reader fills in only what is its own. Type and shared fields are added here, so a
    // new reader needn't care about them.
    auto* element = parseKind();
    element->setType(type);
    parseElementBaseParams(element, json);
    return element;
}

void DynamicPopupTemplateParser::parseElementBaseParams(TemplateElement* element, Json* dictionary) {
    const JsonFields json(dictionary);
    const auto sum = [&](const char* key, const char* offsetKey) {
        // Multiplying by 1LL moves the addition to 64 bits, so two large ints can't overflow in
        // it. A PosX of 100 with an offset of -20 gives 80.
        return static_cast<int>(1LL * getInt(dictionary, key) + getInt(dictionary, offsetKey));
    };
    element->setPosX(sum("PosX", "PosOffsetX_ANDROID"));
    element->setPosY(sum("PosY", "PosOffsetY_ANDROID"));
    element->setZindex(json["Zindex"]);
    element->setLabel(json["Label"]);
    element->setVisibleIf(json["VisibleIf"]);
    element->setClipToBounds(json["ClipToBounds"]);
    element->setScaleToParentFitWidthHeight(json["ScaleToParentFitWidthHeight"]);
    element->setScopingOverlayFrame(json["ScopingOverlayFrame"]);
    element->setWidth(json("Width", 0));
    element->setHeight(json("Height", 0));
    element->setRotate(json("Rotate", 0));
    // A missing key has to mean 1 here, as a scale of 0 would shrink the element to nothing.
    // Visible needs its default of true for the same reason.
    element->setScale(json("Scale", 1));
    element->setVisible(json("Visible", true));
    element->setAnchorX(json("AnchorX", 0.5));
    element->setAnchorY(json("AnchorY", 0.5));
    element->setTag(json("Tag", 0));
    element->setApplyInitialVisibility(json("ApplyInitialVisibility", true));
    // Has to come after VisibleIf is set above, because this condition replaces that one when it
    // is there; in the opposite order it would be overwritten.
    if (auto* condition = json.text("NodeSupportDynamicAd"))
        element->setVisibleIf(condition);
}

// ---- What the kinds have of their own

static const JsonProperties<TextElement> textElementProperties{{"Font", &TextElement::setFont},
                                                               {"Size", &TextElement::setSize},
                                                               {"MaskImage", &TextElement::setMaskImage},
                                                               {"StrokeColor", &TextElement::setStrokeColor},
                                                               {"StrokeWidth", &TextElement::setStrokeWidth},
                                                               {"ShadowOffsetX", &TextElement::setShadowOffsetX},
                                                               {"ShadowOffsetY", &TextElement::setShadowOffsetY},
                                                               {"ShadowOpacity", &TextElement::setShadowOpacity},
                                                               {"TextAlignment", &TextElement::setTextAlignment},
                                                               {"CrossLineEnabled", &TextElement::setCrossLineEnabled},
                                                               {"CrossLineColor", &TextElement::setCrossLineColor}};

// Reads two levels: the look of the letters comes from the object under Text, the fitting to a
// size from the element itself. A label node can arrive without that object, as its class alone
// makes it a Text.
TextElement* DynamicPopupTemplateParser::parseText(Json* dictionary) {
    const JsonFields json(dictionary), text(json.object("Text"));
    auto* element = TextElement::create();
    textElementProperties.fill(element, text);
    element->setColor(text["COLOR"]);
    element->setIsTTF(text("IsTTF", true));
    element->setLocales(listOf(text.array("Locales"), [](const Dictionary* entry) {
        // This json is the locale's entry and hides the element's fields of the same name.
        const JsonFields json(entry);
        auto* locale = TemplateLocale::create();
        locale->setLocale(json["Locale"]);
        locale->setValue(json["Value"]);
        return locale;
    }));
    element->setAdjustToFitWidth(json["AdjustToFitWidth"]);
    element->setAdjustToFitHeight(json["AdjustToFitHeight"]);
    element->setIterableFontAdjustWidth(json["IterableFontAdjustWidth"]);
    return element;
}

// Also serves sprites and menu items of layouts, whose payload may lack an ImagePath.
ImageElement* DynamicPopupTemplateParser::parseImage(Json* dictionary) {
    const JsonFields json(dictionary);
    auto* element = ImageElement::create();
    element->setAction(json["Action"]);
    element->setImagePath(json["ImagePath"]);
    element->setTimeline(json["Timeline"]);
    element->setUpdatePlayerAfter(json["UpdatePlayerAfter"]);
    element->setSound(json["Sound"]);
    element->setActionParam(json["ActionParam"]);
    element->setRate(json["Rate"]);
    element->setUpdatedImagePath(json["UpdatedImagePath"]);
    element->setProgress(json["Progress"]);
    return element;
}

SelectorElement* DynamicPopupTemplateParser::parseSelector(Json* json) {
    auto* element = SelectorElement::create();
    // The text that marks the entry as a Selector is its content as well; Iterator and Badge work
    // the same way.
    element->setSelector(getString(json, "Selector"));
    return element;
}

IteratorElement* DynamicPopupTemplateParser::parseIterator(Json* dictionary) {
    const JsonFields json(dictionary);
    auto* element = IteratorElement::create();
    element->setIterator(json["Iterator"]);
    // The odd spelling is part of the key, as with ReapeatForever in the animations. Changing it
    // here alone would lose the value.
    element->setSpaceing(json["Spaceing"]);
    element->setElements(parseElements(dictionary));
    return element;
}

// The key selectedImagePath alone decides the kind in JSON, so the other picture may be missing.
// For a menu item of a layout, both may be.
CheckboxElement* DynamicPopupTemplateParser::parseCheckbox(Json* json) {
    auto* element = CheckboxElement::create();
    element->setSelectedImagePath(getString(json, "selectedImagePath"));
    element->setUnselectedImagePath(getString(json, "unselectedImagePath"));
    return element;
}

BadgeElement* DynamicPopupTemplateParser::parseBadge(Json* json) {
    auto* element = BadgeElement::create();
    element->setBadgeType(getString(json, "Badge"));
    element->setName(getString(json, "Name"));
    return element;
}

AnimationElement* DynamicPopupTemplateParser::parseFrameAnimation(Json* dictionary) {
    const JsonFields json(dictionary);
    auto* element = AnimationElement::create();
    element->setAction(json["Action"]);
    element->setAnimationNameFormat(json["AnimationNameFormat"]);
    element->setFramesCount(json["FramesCount"]);
    element->setUpdateInterval(json["UpdateInterval"]);
    element->setDelay(json["Delay"]);
    element->setReapeatForever(json["ReapeatForever"]);
    element->setRemoveOnCompletion(json["RemoveOnCompletion"]);
    element->setReverse(json["Reverse"]);
    element->setRelatedToSecondsLeft(json["RelatedToSecondsLeft"]);
    element->setStartIndex(json("StartIndex", 0));
    return element;
}

BoxElement* DynamicPopupTemplateParser::parseBox(Json* dictionary) {
    const JsonFields json(dictionary);
    auto* element = BoxElement::create();
    element->setElementHeight(json["ElementHeight"]);
    element->setElementWidth(json["ElementWidth"]);
    element->setElements(parseElements(dictionary));
    // These are full elements too, read by the same rules as the children but kept in a list of
    // their own.
    element->setCoinsImages(parseElements(dictionary, "CoinsImages"));
    return element;
}

PromotionBoxElement* DynamicPopupTemplateParser::parsePromotedBox(Json* dictionary) {
    const JsonFields json(dictionary);
    auto* element = PromotionBoxElement::create();
    element->setElementHeight(json["ElementHeight"]);
    element->setElementWidth(json["ElementWidth"]);
    element->setMinScale(json["MinScale"]);
    element->setMaxScale(json["MaxScale"]);
    element->setSpacingX(json["SpacingX"]);
    element->setSpacingY(json["SpacingY"]);
    element->setPromotedItem(parseElements(dictionary, "PromotedItem"));
    element->setNonPromotedItem(parseElements(dictionary, "NonPromotedItem"));
    element->setElements(parseElements(dictionary));
    if (const auto* places = json.array("IndexedContents")) {
        auto* contents = Array::create();
        // Ends at the first place that holds no array, so whatever follows it is dropped. Up to
        // there the places keep their index: [[a], [b, c]] gives one element at 0 and two at 1.
        for (unsigned index = 0; const auto* entries = places->at<Array>(index); ++index)
            contents->addObject(elementsOf(entries));
        element->setIndexedContents(contents);
    }
    return element;
}

// The text under Group only marks the kind and isn't kept; the same goes for View and SaleBox.
// What is read are the children.
GroupElement* DynamicPopupTemplateParser::parseGroup(Json* json) {
    auto* element = GroupElement::create();
    element->setElements(parseElements(json));
    return element;
}

ViewElement* DynamicPopupTemplateParser::parseView(Json* json) {
    auto* element = ViewElement::create();
    element->setElements(parseElements(json));
    return element;
}

SaleBoxElement* DynamicPopupTemplateParser::parseSalesBox(Json* json) {
    auto* element = SaleBoxElement::create();
    element->setElements(parseElements(json));
    return element;
}

PunchAmountStampElement* DynamicPopupTemplateParser::parsePunchAmountStamp(Json* json) {
    auto* element = PunchAmountStampElement::create();
    element->setSkinName(getString(json, "SkinName"));
    return element;
}

// ---- Nodes of layouts

static const engine::Texture* textureOf(const engine::Node* image) {
    const auto* sprite = dynamic_cast<const engine::Sprite*>(image);
    return sprite ? sprite->getTexture() : nullptr;
}

// The class is asked first, the payload only for a node that is no label, sprite or menu item.
// Labels come before sprites, so a label that is also a sprite still counts as Text.
TemplateElementType DynamicPopupTemplateParser::getElementType(const engine::Node* node) {
    if (!node)
        return TemplateElementType::Generic;
    if (dynamic_cast<const engine::Label*>(node) || dynamic_cast<const engine::BitmapFontLabel*>(node))
        return TemplateElementType::Text;
    if (dynamic_cast<const engine::Sprite*>(node))
        return TemplateElementType::Image;
    if (const auto* item = dynamic_cast<const engine::SpriteMenuItem*>(node)) {
        const auto *normal = item->getNormalImage(), *selected = item->getSelectedImage();
        // Two different textures make a Checkbox. Frames of one sprite sheet share their texture,
        // so such a pair counts as an Image, as do two images that aren't sprites, for which
        // textureOf gives null twice.
        return normal && selected && textureOf(normal) != textureOf(selected) ? TemplateElementType::Checkbox
                                                                              : TemplateElementType::Image;
    }
    return getElementType(engine::cast<const Dictionary>(node->getPayload()));
}

// A null node yields a plain Generic element rather than null, read from no JSON at all.
TemplateElement* DynamicPopupTemplateParser::createElement(const engine::Node* node) {
    return parseElement(getElementType(node), node ? engine::cast<const Dictionary>(node->getPayload()) : nullptr);
}
