#include "Classes/Utils/Text/TextUtils.h"

#include <charconv>
#include <optional>

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Nodes/Sprite.h"

using namespace engine;

namespace {

/// What takes the place of a key's word.
struct Replacement {
    std::size_t end;  // behind the word
    std::string value;
};

/// Asks `replace` about each place that begins with "{key"; it gets the place behind the key.
template <class Replace>
std::string replaceKeyWords(std::string text, const char* key, Replace replace) {
    const std::string start = std::string("{") + key;
    std::size_t place = 0;
    while ((place = text.find(start, place)) != std::string::npos) {
        if (const std::optional<Replacement> found = replace(text, place + start.size())) {
            text.replace(place, found->end - place, found->value);
            place += found->value.size();
        } else {
            ++place;
        }
    }
    return text;
}

int readDigits(const std::string& text, std::size_t& place) {
    int number = 0;
    const auto result = std::from_chars(text.data() + place, text.data() + text.size(), number);
    place = static_cast<std::size_t>(result.ptr - text.data());
    return number;
}

std::optional<Replacement> formatNumber(const std::string& text, std::size_t place, std::int64_t number) {
    if (text[place] == '}')
        return Replacement{place + 1, StringUtils::formatAmount(number)->getText()};
    if (text[place] != '.')
        return {};
    ++place;
    const int digits = readDigits(text, place);
    int suffixes = 0;
    if (text[place] == '/')
        suffixes = readDigits(text, ++place);
    if (text[place] == '}')
        return Replacement{place + 1, StringUtils::formatThousandSeparatorWithSuffix(
                                          number, digits, suffixes > 0 ? Optional<long>(suffixes) : Optional<long>())
                                          ->getText()};
    if (place + 1 < text.size() && (text[place + 1] == '}' || text[place + 1] == '/'))
        return Replacement{place + 2,
                           StringUtils::formatThousandSeparatorWithSuffix(number, digits, text[place])->getText()};
    return {};
}

}  // namespace

// ---- Finding nodes

bool TextUtils::isLabelContaingTextKey(const LabelProtocol* label, const char* key) {
    if (!label || !key)
        return false;
    const std::string_view text = label->getString();
    const std::string start = std::string("{") + key;
    return text.find(start + "}") != std::string::npos || text.find(start + ".") != std::string::npos;
}

LabelProtocol* TextUtils::getLabelContaingTextKey(const Node* layer, const char* key) {
    if (layer)
        for (Object* child : *layer->getChildren())
            if (auto* label = cast<LabelProtocol>(child); isLabelContaingTextKey(label, key))
                return label;
    return nullptr;
}

LabelProtocol* TextUtils::getLabelContaingTextKeyRecursive(const Node* layer, const char* key) {
    if (!layer)
        return nullptr;
    for (Object* child : *layer->getChildren()) {
        auto* label = cast<LabelProtocol>(child);
        if (!label)
            label = getLabelContaingTextKeyRecursive(static_cast<Node*>(child), key);
        if (isLabelContaingTextKey(label, key))
            return label;
    }
    return nullptr;
}

Node* TextUtils::getLayerContaingPayloadRecursive(Node* node, const char* name) {
    return NodeUtils::findRecursively(node, [name](Node* one) {
        const auto* payload = cast<Dictionary>(one->getPayload());
        return payload && name && payload->objectForKey(std::string_view(name));
    });
}

Sprite* TextUtils::getFirstVisibleSpriteRecursive(Node* node) {
    return cast<Sprite>(
        NodeUtils::findRecursively(node, [](Node* one) { return one->isVisible() && cast<Sprite>(one); }));
}

// ---- Putting values in

String* TextUtils::replaceTextValue(const String* text, const char* key, const String* value) {
    if (!text)
        return nullptr;
    if (!key || !value)
        return String::create(text->getText());
    return String::create(replaceKeyWords(
        text->getText(), key, [value](const std::string& whole, std::size_t place) -> std::optional<Replacement> {
            if (whole[place] != '}' && whole[place] != '.')
                return {};
            const std::size_t end = whole.find_first_of("{}", place);
            if (end == std::string::npos || whole[end] == '{')
                return {};
            return Replacement{end + 1, value->getText()};
        }));
}

void TextUtils::replaceTextValue(const Node* layer, const char* key, const String* value) {
    replaceInLabel(getLabelContaingTextKey(layer, key), key, value);
}

void TextUtils::replaceInLabel(LabelProtocol* label, const char* key, const String* value) {
    if (value && isLabelContaingTextKey(label, key))
        label->setString(replaceTextValue(String::create(label->getString()), key, value)->getText());
}

void TextUtils::replaceInLabel(LabelProtocol* label, const char* key, std::int64_t value) {
    if (!label || !key)
        return REPORT_ASSERTION("Both 'label' and 'key' must be provided");
    if (const auto* node = dynamic_cast<Node*>(label))
        if (auto* wrapper = cast<LabelProtocol>(node->getUserObject()))
            return replaceInLabel(wrapper, key, value);
    label->setString(replaceKeyWords(label->getString(), key, [value](const std::string& text, std::size_t place) {
        return formatNumber(text, place, value);
    }));
}

String* TextUtils::textValueBetween(const String* text, const char* key, const char* end) {
    if (!text || !key || !end)
        return nullptr;
    const std::string start = std::string("{") + key;
    const std::size_t opening = text->getText().find(start);
    if (opening == std::string::npos)
        return nullptr;
    const std::size_t first = opening + start.size();
    const std::size_t last = text->getText().find(std::string(end) + "}", first);
    return last == std::string::npos ? nullptr : String::create(text->getText().substr(first, last - first));
}
