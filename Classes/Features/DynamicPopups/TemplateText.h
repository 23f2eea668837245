#pragma once

#include <string>

#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Engine/Base/String.h"
#include "Engine/Text/LabelProtocol.h"

/// A template's text while its key words are filled: "{Rank}" and, for numbers, "{AppPrice.3}". A value that is null
/// leaves the key word as it stands, for a later one.
class TemplateText : public engine::LabelProtocol {
public:
    explicit TemplateText(std::string text) : text(std::move(text)) {}

    using LabelProtocol::setString;
    void setString(const char* newText) override { text = newText ? newText : ""; }
    const char* getString() const override { return text.c_str(); }
    const std::string& getText() const { return text; }

    bool contains(std::string_view part) const { return text.find(part) != std::string::npos; }
    bool hasKeyWords() const { return contains("{"); }
    bool holds(const std::string& key) const;

    void fill(const std::string& key, const engine::String* value);
    void fill(const std::string& key, const std::string& value);
    /// In the key word's own format.
    void fillNumber(const std::string& key, long long value);
    /// Its digits alone.
    void fillDigits(const std::string& key, long long value) { fill(key, std::to_string(value)); }
    void fillCurrency(const std::string& key, double value);
    void fillPolicy(const std::string& key, double value, const engine::String* policyName);
    void fillFlag(const std::string& key, bool value) { fill(key, std::string(value ? "true" : "false")); }

private:
    std::string text;
};
