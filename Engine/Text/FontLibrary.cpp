/*
 * Finds a font face for a name or a character with the help of Fontconfig and keeps it open
 * through FreeType. Names of the known fonts are mapped to a file and an index; a request tries a
 * real file first, then those names, then the plain font. Opened faces are owned by their place in
 * `opened`, so the raw pointers that are handed out and cached by name or character hold until the
 * library is destroyed.
 */
#include "Engine/Text/FontLibrary.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H

#include <filesystem>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"

namespace engine {

namespace {

template <auto destroy>
struct Destroyer {
    template <class T>
    void operator()(T* object) const {
        destroy(object);
    }
};
using Pattern = std::unique_ptr<FcPattern, Destroyer<FcPatternDestroy>>;
using Characters = std::unique_ptr<FcCharSet, Destroyer<FcCharSetDestroy>>;

// Changes ASCII letters only; the bytes of other UTF-8 characters pass unchanged. Names must go
// through here both when stored and when looked up, or they won't meet.
std::string smallLetters(std::string text) {
    for (char& letter : text)
        if (letter >= 'A' && letter <= 'Z')
            letter += 'a' - 'A';
    return text;
}

// Copies the text, which belongs to the pattern. A property that is absent, or has no value of
// that number, gives an empty string, which learnNames() uses to end its loop.
std::string textOf(FcPattern* font, const char* property, int number = 0) {
    FcChar8* text = nullptr;
    if (FcPatternGetString(font, property, number, &text) != FcResultMatch)
        return {};
    return reinterpret_cast<const char*>(text);
}

int numberOf(FcPattern* font, const char* property, int absent) {
    int number = absent;
    FcPatternGetInteger(font, property, 0, &number);
    return number;
}

/// How far the font is from the upright, regular one of its family.
int strangeness(FcPattern* font) {
    // Bold italic of normal width gives |200 - 80| + 0 + 100 = 220, the regular font 0. A property
    // that is absent counts as regular.
    return std::abs(numberOf(font, FC_WEIGHT, FC_WEIGHT_REGULAR) - FC_WEIGHT_REGULAR) +
           std::abs(numberOf(font, FC_WIDTH, FC_WIDTH_NORMAL) - FC_WIDTH_NORMAL) + numberOf(font, FC_SLANT, 0);
}

/// The font that the system takes for its plain one, of those that have `character` when it isn't 0.
Pattern matchPlainFont(char32_t character) {
    Pattern wanted(FcPatternCreate());
    FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>("sans-serif"));
    FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
    FcPatternAddBool(wanted.get(), FC_COLOR, FcFalse);
    if (character) {
        Characters characters(FcCharSetCreate());
        FcCharSetAddChar(characters.get(), character);
        FcPatternAddCharSet(wanted.get(), FC_CHARSET, characters.get());
    }
    // Both substitutions have to come before the match: they put the system's own choice for the
    // generic family and the default values into the pattern.
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result = FcResultNoMatch;
    return Pattern(FcFontMatch(nullptr, wanted.get(), &result));
}

}  // namespace

FontLibrary& FontLibrary::shared() {
    static FontLibrary library;
    return library;
}

FontLibrary::FontLibrary() {
    FT_Init_FreeType(&handle);
    FcInit();
    addFolder("Fonts");
}

FontLibrary::~FontLibrary() {
    // The faces must be closed while FreeType still runs. Left to the members' own destruction,
    // they would be closed after FT_Done_FreeType() had already freed them.
    opened.clear();
    FT_Done_FreeType(handle);
    FcFini();
}

void FontLibrary::addFolder(const std::string& path) {
    FcConfigAppFontAddDir(nullptr, reinterpret_cast<const FcChar8*>(path.c_str()));
    learnNames();
    if (const std::string list = path + "/other_names.plist"; std::filesystem::exists(list))
        learnOtherNames(list);
    // A name that fell back to the plain font may be known now, so names are looked up again. The
    // faces stay in `opened`, and pointers given out earlier remain good.
    byName.clear();
}

void FontLibrary::learnOtherNames(const std::string& list) {
    const AutoreleasePool pool;
    if (const auto* names = readPropertyList(list))
        for (const auto& entry : *names)
            if (const auto* ownName = cast<String>(entry.value))
                otherNames[smallLetters(std::string(entry.key))] = smallLetters(ownName->getText());
}

void FontLibrary::learnNames() {
    // Built anew from the whole of Fontconfig's lists, as a folder adds to the application's set.
    // The first font to claim a name keeps it, because try_emplace() leaves an existing entry
    // alone; the order of the loops thus decides who wins, and the program's fonts come before the
    // system's.
    places.clear();
    for (const FcSetName set : {FcSetApplication, FcSetSystem}) {
        const auto* fonts = FcConfigGetFonts(nullptr, set);
        if (!fonts)
            continue;
        // A copy of the pointers, since the set itself belongs to Fontconfig and must not be
        // reordered.
        std::vector<FcPattern*> list(fonts->fonts, fonts->fonts + fonts->nfont);
        // The most regular font comes first, so a bare family name leads to it and not to its bold
        // or italic sister. Equal ones keep Fontconfig's order.
        std::ranges::stable_sort(list, {}, strangeness);
        for (FcPattern* font : list) {
            const Place place{textOf(font, FC_FILE), numberOf(font, FC_INDEX, 0)};
            const std::filesystem::path file(place.file);
            for (const auto& name : {file.filename().string(), file.stem().string(), textOf(font, FC_POSTSCRIPT_NAME)})
                places.try_emplace(smallLetters(name), place);
            for (const char* property : {FC_FAMILY, FC_FULLNAME})
                for (int i = 0; !textOf(font, property, i).empty(); ++i)
                    places.try_emplace(smallLetters(textOf(font, property, i)), place);
        }
    }
}

const FontFace* FontLibrary::getFace(const std::string& name) {
    const auto [place, fresh] = byName.try_emplace(name);
    if (fresh)
        place->second = find(name);
    return place->second;
}

const FontFace* FontLibrary::find(const std::string& name) {
    if (name.empty())
        return getPlainFace();
    // A file that exists but can't be read ends the search with the plain font; its name isn't
    // tried as a family.
    if (const std::string file = FileUtils::sharedFileUtils()->fullPathForFilename(name); !file.empty()) {
        if (const auto* face = open({file, 0}))
            return face;
        log("&&&>>> Font file '%s' can't be read", name.c_str());
        return getPlainFace();
    }
    const std::filesystem::path path(name);
    const auto other = otherNames.find(smallLetters(path.stem().string()));
    for (const auto& key :
         {path.filename().string(), path.stem().string(), other == otherNames.end() ? std::string() : other->second})
        if (const auto known = places.find(smallLetters(key)); known != places.end())
            if (const auto* face = open(known->second))
                return face;
    log("&&&>>> Font '%s' is missing", name.c_str());
    return getPlainFace();
}

const FontFace* FontLibrary::open(const Place& place) {
    const auto [known, fresh] = opened.try_emplace(place);
    // A failure is stored as null as well, so a broken file is tried just once.
    if (fresh)
        known->second = FontFace::open(place.file, place.index);
    return known->second.get();
}

const FontFace* FontLibrary::getPlainFace() {
    const auto font = matchPlainFont(0);
    return font ? open({textOf(font.get(), FC_FILE), numberOf(font.get(), FC_INDEX, 0)}) : nullptr;
}

const FontFace* FontLibrary::getFaceWith(char32_t character) {
    const auto [place, fresh] = byCharacter.try_emplace(character);
    if (!fresh)
        return place->second;
    const auto font = matchPlainFont(character);
    const auto* face = font ? open({textOf(font.get(), FC_FILE), numberOf(font.get(), FC_INDEX, 0)}) : nullptr;
    // Fontconfig returns the nearest font even when that lacks the character, so the face itself
    // is asked. Null is remembered too, which spares a further match for a character that no font
    // has.
    return place->second = face && face->has(character) ? face : nullptr;
}

}  // namespace engine
