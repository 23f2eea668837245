#pragma once

#include <map>
#include <memory>
#include <string>

#include "Engine/Text/FontFace.h"

struct FT_LibraryRec_;

namespace engine {

/// The fonts of the program, which are in its folder `Fonts`, and those of the system; each is opened once.
class FontLibrary {
public:
    static FontLibrary& shared();

    /// Makes the fonts in a folder known by all their names, and by those that its list `other_names.plist` gives them:
    /// a name, and the font's own one.
    void addFolder(const std::string& path);

    /// By file name, with or without its ending, or by the name of a family. An unknown or broken font is a line
    /// in the log and gives the plain font of the system; null only where there is none at all.
    const FontFace* getFace(const std::string& name);
    /// Some font that has the character, else null.
    const FontFace* getFaceWith(char32_t character);

    FT_LibraryRec_* getHandle() const { return handle; }

private:
    struct Place {
        std::string file;
        int index = 0;
        friend auto operator<=>(const Place&, const Place&) = default;
    };

    FontLibrary();
    ~FontLibrary();

    void learnNames();
    void learnOtherNames(const std::string& list);
    const FontFace* find(const std::string& name);
    const FontFace* open(const Place& place);
    const FontFace* getPlainFace();

    FT_LibraryRec_* handle = nullptr;
    std::map<std::string, Place> places;  // by file name, family and full name, in small letters
    std::map<std::string, std::string> otherNames;
    std::map<Place, std::unique_ptr<FontFace>> opened;
    std::map<std::string, const FontFace*> byName;
    std::map<char32_t, const FontFace*> byCharacter;
};

}  // namespace engine
