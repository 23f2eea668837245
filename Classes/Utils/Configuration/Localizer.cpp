/*
 * Finds texts by key in a stack of property list files, searched from the newest to the oldest.
 * initialize() starts a new stack with the application's files, so it has to run before a game
 * puts its own on top; a later call drops those. The getString() and getCString() forms end in
 * find() and pass over empty texts, while getString2() accepts them. Placeholders are filled in a
 * copy, so the loaded texts stay as they were read.
 */
#include "Classes/Utils/Configuration/Localizer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Language.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TemplateLocale.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"

using engine::Array;
using engine::String;

// A null name, a missing file and a file without entries all give null, so a batch that exists has
// at least one entry.
LocalizationItemBatch* LocalizationItemBatch::createWithPlistFile(String* fileName) {
    if (!fileName || !engine::FileUtils::sharedFileUtils()->isFileExist(fileName->getText()))
        return nullptr;
    auto* items = engine::readPropertyList(fileName->getText());
    if (!items || items->isEmpty())
        return nullptr;
    auto* batch = engine::autoreleased(new LocalizationItemBatch);
    batch->fileName = fileName;
    batch->items = items;
    return batch;
}

Localizer::Localizer() : batches(Array::create()) {}

Localizer::~Localizer() = default;

Language* Localizer::getCurrentLanguage() {
    // Made on the first call and shared from then on; the strong pointer keeps the object for
    // later callers.
    static const StrongPointer<Language> english =
        Language::createWithCode(String::create("en"), String::create("English"));
    return english;
}

Language* Localizer::getDefaultLanguage() const {
    return defaultLanguage;
}

void Localizer::initialize() {
    defaultLanguage = getCurrentLanguage();
    batches = Array::create();
    // The order of the names matters: with files A and B listed, a key in both gives the text of
    // B, as find() starts at the end.
    const auto* names = locator()->getAppConfiguration()->getArray("Application", "Localization", "FileNames");
    if (names)
        for (auto* name : names->all<String>())
            batches->addObject(LocalizationItemBatch::createWithPlistFile(name));
}

void Localizer::addGameLocalizationItemsFromPlist(String* fileName) {
    if (!fileName)
        REPORT_ASSERTION("No file name of plist to load localizations from");
    batches->addObject(LocalizationItemBatch::createWithPlistFile(fileName));
}

void Localizer::removeGameLocalizationItemsFromPlist(const String* fileName) {
    for (auto* batch : batches->all<LocalizationItemBatch>())
        if (batch->getFileName()->isEqual(fileName))
            batches->removeObject(batch);
}

String* Localizer::lazyStringToOverrideLocalizations() const {
    return locator()->getAppConfiguration()->getString("Debug", "Test", "StringToOverrideLocalizations");
}

String* Localizer::find(const char* key, EmptyTexts emptyTexts) const {
    if (!key)
        return nullptr;
    // Counts down with an unsigned index: three batches are visited as 2, 1, 0, and with none the
    // body doesn't run.
    for (std::size_t index = batches->count(); index-- > 0;) {
        auto* text = batches->at<LocalizationItemBatch>(index)->getItemDictionary()->get<String>(key);
        // With Skip, an empty text in a newer file lets an older one show through; with Take it
        // hides the older one.
        if (!text || (text->isEmpty() && emptyTexts == EmptyTexts::Skip))
            continue;
        // Asked only after a text was found, so a key without a text gives null even while the
        // override is on.
        if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("ShouldOverrideLocalizations"))
            return lazyAssignmentFunc(stringToOverrideLocalizations, this,
                                      &Localizer::lazyStringToOverrideLocalizations);
        return text;
    }
    return nullptr;
}

String* Localizer::getString(const char* key) const {
    return find(key, EmptyTexts::Skip);
}

String* Localizer::getString(const String* key) const {
    return key ? getString(key->getCString()) : nullptr;
}

const char* Localizer::getCString(const char* key) const {
    const auto* text = getString(key);
    return text ? text->getCString() : nullptr;
}

const char* Localizer::getCString(const String* key) const {
    return key ? getCString(key->getCString()) : nullptr;
}

String* Localizer::getString(const char* key, const Array* keys, const Array* values) const {
    const auto* text = getString(key);
    if (!text)
        return nullptr;
    std::string replaced = text->getText();
    // "Win {amount}" with the key "amount" and the value "50" becomes "Win 50". The pairs run in
    // order over the text replaced so far, so a value that holds "{b}" is itself filled by a later
    // pair "b". A null key or value leaves its placeholder standing.
    for (std::size_t index = 0; keys && values && index < keys->count(); ++index) {
        const auto *name = keys->at<String>(index), *value = values->at<String>(index);
        if (name && value)
            StringUtils::replaceAll(replaced, "{" + name->getText() + "}", value->getText());
    }
    return String::create(std::move(replaced));
}

String* Localizer::getString(const String* key, const Array* keys, const Array* values) const {
    return key ? getString(key->getCString(), keys, values) : nullptr;
}

// The characters belong to a String made by this call, which nothing here holds on to; copy them
// to keep them.
const char* Localizer::getCString(const char* key, const Array* keys, const Array* values) const {
    const auto* text = getString(key, keys, values);
    return text ? text->getCString() : nullptr;
}

const char* Localizer::getCString(const String* key, const Array* keys, const Array* values) const {
    return key ? getCString(key->getCString(), keys, values) : nullptr;
}

const char* Localizer::getString2(const char* key) const {
    const auto* text = key && *key ? find(key, EmptyTexts::Take) : nullptr;
    return text ? text->getCString() : nullptr;
}

// What comes back may be the caller's own pointer, so it lasts no longer than the key. A null key
// still gives null.
const char* Localizer::getString2Safe(const char* key) const {
    const char* text = getString2(key);
    return text ? text : key;
}

TemplateLocale* Localizer::getTemplateLocale(const Array* locales) const {
    if (!locales)
        return nullptr;
    // The language is the outer loop, so an exact "en" anywhere in the list beats an "en-US"
    // before it. Codes are compared whole: "en" doesn't match "en-GB".
    for (const char* wanted : {getCurrentLanguage()->getCode()->getCString(), "en-US"})
        for (auto* locale : locales->all<TemplateLocale>())
            if (locale->getLocale() && locale->getLocale()->getText() == wanted)
                return locale;
    return nullptr;
}
