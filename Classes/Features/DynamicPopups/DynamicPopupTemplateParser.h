#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupTemplate.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Forward.h"

class LoyaltyStatus;

/// Templates of the server's popups, and the elements that the nodes of their layouts stand for.
class DynamicPopupTemplateParser : public TextParser<DynamicPopupTemplateParser, DynamicPopupTemplate> {
public:
    using Json = const engine::Dictionary;
    bool initWithLoyaltyStates(const LoyaltyStatus*, const LoyaltyStatus*) { return true; }

    using TextParser::parse;
    /// With the player's loyalty status in place of the text's markers.
    static DynamicPopupTemplate* parse(const char* text);
    static DynamicPopupTemplate* parse(Json* json);
    static engine::String* replaceTags(const char* text);

    /// Null when there is no array. Entries that are no objects are skipped.
    static engine::Array* parseElements(Json* json, const char* key = "Elements");
    static TemplateElementType getElementType(Json* json);
    static TemplateElement* parseElement(TemplateElementType type, Json* json);

    static TemplateElementType getElementType(const engine::Node* node);
    /// What the node's payload says of its element.
    static TemplateElement* createElement(const engine::Node* node);

    // Elements with the members of their kinds alone.
    static TextElement* parseText(Json* json);
    static ImageElement* parseImage(Json* json);
    static SelectorElement* parseSelector(Json* json);
    static IteratorElement* parseIterator(Json* json);
    static CheckboxElement* parseCheckbox(Json* json);
    static BadgeElement* parseBadge(Json* json);
    static AnimationElement* parseFrameAnimation(Json* json);
    static BoxElement* parseBox(Json* json);
    static PromotionBoxElement* parsePromotedBox(Json* json);
    static GroupElement* parseGroup(Json* json);
    static ViewElement* parseView(Json* json);
    static SaleBoxElement* parseSalesBox(Json* json);
    static PunchAmountStampElement* parsePunchAmountStamp(Json* json);
    static void parseElementBaseParams(TemplateElement* element, Json* json);
};
