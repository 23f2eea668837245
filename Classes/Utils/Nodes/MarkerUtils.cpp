/*
 * Fills in markers in braces in two separate ways. One rewrites a text in place with facts about
 * the device, the language and the target app, then passes it to the expression evaluator if it
 * holds a bracket. The other walks a value that may nest texts, arrays and dictionaries, and
 * builds new objects where a text holds a brace; the caller's markers go in first, translations
 * second. Collections recurse through the public function, and a flag that is cleared on the way
 * tells each level whether it can hand back its original.
 */
#include "Classes/Utils/Nodes/MarkerUtils.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Language.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/ExpressionUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

using engine::Array;
using engine::Dictionary;
using engine::Object;
using engine::String;

bool MarkerUtils::replaceMarkersInString(String* text, MarkerUtilsMode mode, const String* gameZoneName) {
    if (!text)
        return true;
    if (text->getText().find('{') != std::string::npos) {
        const auto* policy = locator()->getDeviceTypeRulePolicy();
        const std::pair<const char*, std::string> markers[] = {
            {"{device.platform}", policy->isAndroid() ? "android" : "ios"},
            {"{device.type}", policy->isTablet() ? "tablet" : "phone"},
            {"{device.resolution}", policy->getPPI() == PPI::High ? "2x" : "1x"},
            {"{device.aspectRatio}", policy->getAspectRatio() == AspectRatio::Wide ? "wide" : "standard"},
            {"{language.code}", Localizer::getCurrentLanguage()->getCode()->getText()},
            {"{targetApp.code}", TargetAppUtils::targetAppCode},
        };
        std::string replaced = text->getText();
        // The replacements run one after another on the same string, so a value that itself
        // contains a later marker has that replaced too.
        for (const auto& [marker, value] : markers)
            StringUtils::replaceAll(replaced, marker, value);
        // In the other modes, or without a zone name, this marker stays in the text as written.
        if (mode == MarkerUtilsMode::Game && gameZoneName)
            StringUtils::replaceAll(replaced, "{gameZone.name}", gameZoneName->getText());
        text->setText(std::move(replaced));
    }
    // Reads the text again after the replacement, so a bracket that came in with a value is
    // evaluated as well. A text without one counts as a success.
    return text->getText().find('[') == std::string::npos || ExpressionUtils::performExpressions(text);
}

namespace {

constexpr std::string_view localizationStart = "{localization->";

// Counts nesting from `open`, which has to be the place of an opening brace: on another character
// the depth would be 0 at once. For "{a{b}c}" and 0 the depth goes 1, 2, 1, 0 and the result is 6.
std::size_t closingBrace(const std::string& text, std::size_t open) {
    int depth = 0;
    for (std::size_t place = open; place < text.size(); ++place) {
        depth += text[place] == '{' ? 1 : text[place] == '}' ? -1 : 0;
        if (depth == 0)
            return place;
    }
    return std::string::npos;
}

// A key without a translation, or with an empty one, stands for itself.
std::string translationOf(const std::string& key) {
    auto* localizer = locator()->getLocalizer();
    const auto* translation = localizer ? localizer->getString(key.c_str()) : nullptr;
    return translation && !translation->isEmpty() ? translation->getText() : key;
}

/// Goes from the last marker to the first, so that those inside a key come before it. A marker that isn't closed stays.
/// Translations may hold markers too; `outerKeys` are those being translated, which a text that names itself shows.
std::string localized(std::string text, std::vector<std::string>& outerKeys) {
    // In "{localization->a{localization->b}}" the marker at 16 goes first; if b means "1", the
    // outer key is then "a1". At 0 the search has to end here, since 0 - 1 would wrap around and
    // start again from the end of the text.
    for (std::size_t start = text.rfind(localizationStart); start != std::string::npos;
         start = start == 0 ? std::string::npos : text.rfind(localizationStart, start - 1)) {
        const std::size_t end = closingBrace(text, start);
        if (end == std::string::npos)
            continue;
        const std::size_t keyStart = start + localizationStart.size();
        std::string shown = text.substr(keyStart, end - keyStart);
        // Stops endless recursion: if the translation of "a" is "x{localization->a}", the inner
        // marker is shown as its bare key and the result is "xa".
        if (std::find(outerKeys.begin(), outerKeys.end(), shown) == outerKeys.end()) {
            outerKeys.push_back(shown);
            shown = localized(translationOf(shown), outerKeys);
            // Taken off again, so that the same key can be translated once more further along in
            // the text.
            outerKeys.pop_back();
        }
        text.replace(start, end - start + 1, shown);
    }
    return text;
}

Object* replacedText(String* text, const Dictionary* markers, bool& unchanged) {
    if (text->getText().find('{') == std::string::npos)
        return text;
    // Any opening brace counts as a change, even if no marker turns out to match.
    unchanged = false;
    std::string replaced = text->getText();
    // These come before the translations, so they can complete a key: with id as 7,
    // "{localization->item_{id}}" looks up "item_7". Entries whose value isn't a text are skipped.
    if (markers)
        for (const auto& entry : *markers)
            if (const auto* value = engine::cast<String>(entry.value))
                StringUtils::replaceAll(replaced, "{" + entry.key + "}", value->getText());
    std::vector<std::string> keys;
    return String::create(localized(std::move(replaced), keys));
}

// Copies first and decides afterwards: `same` is cleared by any element that was replaced, at
// whatever depth, and the copy is dropped if none was. The caller's flag is only ever cleared, so
// a change found earlier isn't forgotten.
Object* replacedArray(Array* array, const Dictionary* markers, bool& unchanged) {
    bool same = true;
    auto* copy = Array::create();
    for (Object* element : *array)
        copy->addObject(MarkerUtils::objectByReplacingMarkers(element, markers, same));
    unchanged = unchanged && same;
    return same ? array : copy;
}

Object* replacedDictionary(Dictionary* dictionary, const Dictionary* markers, bool& unchanged) {
    bool same = true;
    auto* copy = Dictionary::create();
    for (const auto& entry : *dictionary)
        copy->setObject(MarkerUtils::objectByReplacingMarkers(entry.value, markers, same), entry.key);
    unchanged = unchanged && same;
    return same ? dictionary : copy;
}

}  // namespace

// The flag is never set to true here, so the caller has to start with true. Without runtime
// markers a collection comes back as it is, its texts not searched, while a text passed directly
// still has its translations filled in.
Object* MarkerUtils::objectByReplacingMarkers(Object* value, const Dictionary* markers, bool& unchanged) {
    if (auto* text = engine::cast<String>(value))
        return replacedText(text, markers, unchanged);
    if (!markers || markers->isEmpty())
        return value;
    if (auto* array = engine::cast<Array>(value))
        return replacedArray(array, markers, unchanged);
    if (auto* dictionary = engine::cast<Dictionary>(value))
        return replacedDictionary(dictionary, markers, unchanged);
    return value;
}
