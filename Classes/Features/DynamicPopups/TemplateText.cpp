/*
 * Fills key words by handing the object itself, as a label, to the shared text helpers. Apart from
 * the pointer form of fill(), the filling methods here first check that the key word is there, so
 * an absent one costs no formatting.
 */
#include "Classes/Features/DynamicPopups/TemplateText.h"

#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"

using engine::String;

bool TemplateText::holds(const std::string& key) const {
    return TextUtils::isLabelContaingTextKey(this, key.c_str());
}

void TemplateText::fill(const std::string& key, const String* value) {
    TextUtils::replaceTextValue(this, key.c_str(), value);
}

void TemplateText::fill(const std::string& key, const std::string& value) {
    if (holds(key))
        fill(key, String::create(value));
}

// Hands over the number itself and not finished text, so that the helper can apply the key word's
// own format.
void TemplateText::fillNumber(const std::string& key, long long value) {
    if (holds(key))
        TextUtils::replaceTextValue(this, key.c_str(), std::int64_t{value});
}

void TemplateText::fillCurrency(const std::string& key, double value) {
    if (holds(key))
        fill(key, StringUtils::currencyFormatThousandSeparator(value));
}

void TemplateText::fillPolicy(const std::string& key, double value, const String* policyName) {
    if (holds(key))
        fill(key, DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, policyName));
}
