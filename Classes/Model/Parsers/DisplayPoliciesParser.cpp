/*
 * Turns a dictionary of number display policies into a list of DisplayPolicy objects, one for each
 * key whose value is an array. The key becomes the policy's name, and the objects in the array
 * become its items, which parseItem fills through a table of JSON keys and setters. Null input
 * gives an empty list, so callers get a list to walk in either case.
 */
#include "Classes/Model/Parsers/DisplayPoliciesParser.h"

#include "Classes/Model/DisplayPolicy.h"

// A further plain field of an item needs just a row here, as parseItem names no fields itself.
static const JsonProperties<DisplayPolicyItem> displayPolicyItemProperties{
    {"PolicyStartRange", &DisplayPolicyItem::setPolicyStartRange},
    {"PolicyTypeDivider", &DisplayPolicyItem::setPolicyTypeDivider},
    {"PolicyTypeDecimals", &DisplayPolicyItem::setPolicyTypeDecimals},
    {"PolicyTypeShortcut", &DisplayPolicyItem::setPolicyTypeShortcut},
    {"PolicyTypeThousandSeparator", &DisplayPolicyItem::setPolicyTypeThousandSeparator},
    {"PolicyTypeRestrictedCharactersAmount", &DisplayPolicyItem::setPolicyTypeRestrictedCharactersAmount},
    {"PolicyTypeMaxCharactersDisplay", &DisplayPolicyItem::setPolicyTypeMaxCharactersDisplay},
    {"PolicyTypeMaxDecimalsSupport", &DisplayPolicyItem::setPolicyTypeMaxDecimalsSupport},
    {"PolicyTypeDecimalsDivider", &DisplayPolicyItem::setPolicyTypeDecimalsDivider},
    {"PolicyTypeAbbreviationType", &DisplayPolicyItem::setPolicyTypeAbbreviationType},
    {"PolicyTypeAbbreviationName", &DisplayPolicyItem::setPolicyTypeAbbreviationName},
    {"PolicyTypeRounding", &DisplayPolicyItem::setPolicyTypeRounding}};

static DisplayPolicyItem* parseItem(const engine::Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* item = DisplayPolicyItem::create();
    displayPolicyItemProperties.fill(item, json);
    return item;
}

engine::Array* DisplayPoliciesParser::parse(const engine::Dictionary* policies) {
    auto* list = engine::Array::create();
    if (!policies)
        return list;
    for (const auto& entry : *policies) {
        const auto* rules = engine::cast<engine::Array>(entry.value);
        // A value that is not an array is passed over: {"Balance": [...], "Version": 3} gives one
        // policy, Balance.
        if (!rules)
            continue;
        auto* policy = DisplayPolicy::create();
        policy->setDisplayPolicyName(engine::String::create(entry.key));
        policy->setDisplayPolicyItems(listOf(leadingObjects(rules), parseItem));
        // Has to follow setDisplayPolicyItems, since it orders the items the policy holds by then.
        policy->sortItems();
        list->addObject(policy);
    }
    return list;
}
