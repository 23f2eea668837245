#pragma once

#include <concepts>
#include <cstdint>

#include "Engine/Forward.h"
#include "Engine/Text/LabelProtocol.h"

/// Layouts write key words into their labels, "Win {Coins}!" or "{Coins.3}"; code finds the labels by them and puts the
/// values in their place.
class TextUtils {
public:
    // ---- Finding nodes

    static bool isLabelContaingTextKey(const engine::LabelProtocol* label, const char* key);
    /// Among the layer's children.
    static engine::LabelProtocol* getLabelContaingTextKey(const engine::Node* layer, const char* key);
    /// Below the layer, but not below labels.
    static engine::LabelProtocol* getLabelContaingTextKeyRecursive(const engine::Node* layer, const char* key);
    /// The first node of the tree with a payload that holds the key.
    static engine::Node* getLayerContaingPayloadRecursive(engine::Node* node, const char* name);
    static engine::Sprite* getFirstVisibleSpriteRecursive(engine::Node* node);

    // ---- Putting values in

    /// A new text with the value for each of the key's words, whatever follows the key's dot.
    static engine::String* replaceTextValue(const engine::String* text, const char* key, const engine::String* value);
    static void replaceTextValue(const engine::Node* layer, const char* key, const engine::String* value);
    /// A text, or a number: "{Coins}" shows all of it, "{Coins.3}" at most 3 digits, "{Coins.3/6}" and "{Coins.3M}"
    /// with no suffix for more than a million.
    template <std::derived_from<engine::LabelProtocol> Label, class Value>
    static void replaceTextValue(Label* label, const char* key, Value value) {
        replaceInLabel(label, key, value);
    }
    /// What stands between "{key" and the next "end}"; null when one of them is missing.
    static engine::String* textValueBetween(const engine::String* text, const char* key, const char* end);

private:
    static void replaceInLabel(engine::LabelProtocol* label, const char* key, const engine::String* value);
    static void replaceInLabel(engine::LabelProtocol* label, const char* key, std::int64_t value);
};
