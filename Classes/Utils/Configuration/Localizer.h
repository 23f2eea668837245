#pragma once

#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/TextFormat.h"

namespace engine {
class Array;
class Dictionary;
class String;
}  // namespace engine
class Language;
class TemplateLocale;

/// The texts of one file, by key.
class LocalizationItemBatch : public engine::Object {
public:
    /// Null when the file has no texts.
    static LocalizationItemBatch* createWithPlistFile(engine::String* fileName);

    engine::String* getFileName() const { return fileName; }
    engine::Dictionary* getItemDictionary() const { return items; }

private:
    StrongPointer<engine::String> fileName;
    StrongPointer<engine::Dictionary> items;
};

/// Turns keys into the texts on the screen. The file added last wins; a game adds its own while it is open.
class Localizer : public engine::Object {
public:
    Localizer();
    ~Localizer() override;

    /// English, whatever the device says.
    static Language* getCurrentLanguage();
    Language* getDefaultLanguage() const;

    /// Loads the application's own files.
    void initialize();
    void addGameLocalizationItemsFromPlist(engine::String* fileName);
    void removeGameLocalizationItemsFromPlist(const engine::String* fileName);

    /// The last file's text that isn't empty, or null.
    engine::String* getString(const char* key) const;
    engine::String* getString(const engine::String* key) const;
    const char* getCString(const char* key) const;
    const char* getCString(const engine::String* key) const;
    /// The same with each of `keys` in braces replaced by the value of its place.
    engine::String* getString(const char* key, const engine::Array* keys, const engine::Array* values) const;
    engine::String* getString(const engine::String* key, const engine::Array* keys, const engine::Array* values) const;
    const char* getCString(const char* key, const engine::Array* keys, const engine::Array* values) const;
    const char* getCString(const engine::String* key, const engine::Array* keys, const engine::Array* values) const;
    /// The last file's text, empty or not, or null.
    const char* getString2(const char* key) const;
    /// The text with its placeholders filled; empty when there is none.
    template <class... Arguments>
    std::string format(const char* key, const Arguments&... arguments) const {
        const char* pattern = getCString(key);
        return pattern ? engine::formatText(pattern, arguments...) : std::string();
    }
    /// The key itself when there is no text.
    const char* getString2Safe(const char* key) const;

    /// The text for this language, else the English one, of a server popup's template.
    TemplateLocale* getTemplateLocale(const engine::Array* locales) const;

private:
    enum class EmptyTexts { Skip, Take };
    engine::String* find(const char* key, EmptyTexts emptyTexts) const;
    engine::String* lazyStringToOverrideLocalizations() const;

    StrongPointer<engine::Array> batches;
    StrongPointer<Language> defaultLanguage;
    LazyWrapper<StrongPointer<engine::String>> stringToOverrideLocalizations;
};
