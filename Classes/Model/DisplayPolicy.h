#pragma once

#include "Classes/Model/GameEntity.h"

/// How numbers from one magnitude on are written.
class DisplayPolicyItem : public GameEntity {
public:
    SIMPLE_CREATE(DisplayPolicyItem)

    ENTITY_VALUE(long long, PolicyStartRange, 0)  // the rule applies to values at or above this
    // the value is divided by it when it is 1 or more (1000 for thousands ...)
    ENTITY_VALUE(long long, PolicyTypeDivider, 0)
    ENTITY_VALUE(int, PolicyTypeDecimals, 0)           // decimals kept when characters are not restricted
    ENTITY_OBJECT(engine::String, PolicyTypeShortcut)  // suffix appended after a blank ("K", "M" ...); none when null
    // separator type of thousands groups; below 0 keeps the default " "
    ENTITY_VALUE(int, PolicyTypeThousandSeparator, 0)
    ENTITY_VALUE(bool, PolicyTypeRestrictedCharactersAmount, false)
    ENTITY_VALUE(int, PolicyTypeMaxCharactersDisplay, 0)
    ENTITY_VALUE(int, PolicyTypeMaxDecimalsSupport, 0)  // maximum decimals
    // separator type of the decimal point; below 0 keeps the default "."
    ENTITY_VALUE(int, PolicyTypeDecimalsDivider, 0)
    ENTITY_VALUE(int, PolicyTypeAbbreviationType, 0)           // abbreviation kind
    ENTITY_OBJECT(engine::String, PolicyTypeAbbreviationName)  // abbreviation name
    ENTITY_VALUE(int, PolicyTypeRounding, 0)                   // 1 rounds the last kept digit up when digits are cut
};

/// A named list of rules for writing large numbers in small places.
class DisplayPolicy : public GameEntity {
public:
    SIMPLE_CREATE(DisplayPolicy)
    DisplayPolicy() { setDisplayPolicyItems(engine::Array::create()); }

    /// The greatest start range first.
    void sortItems();
    /// The first item that `value` reaches.
    DisplayPolicyItem* displayPolicyItemForNumber(long long value) const;
    bool isAvailableFormatStringFromNumber(long long value) const;

    /// Null when no item is meant for the value.
    engine::String* formatForPrice(double value) const;
    engine::String* formatStringFromNumber(double value) const;
    static const char* getPolicyTypeSeparator(int type);

    ENTITY_OBJECT(engine::String, DisplayPolicyName)
    ENTITY_OBJECT(engine::Array, DisplayPolicyItems)
};
