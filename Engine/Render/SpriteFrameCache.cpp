/*
 * Reads sheets into one map of frames by name, each entry marked with the sheet it came from. The
 * public addSheet() methods read the property list and find a texture, then hand both to the
 * private one. That one sets the texture's density before it makes frames, since their lengths are
 * turned from pixels into points by it. The marks later serve to find a sheet's texture or to
 * remove its frames.
 */
#include "Engine/Render/SpriteFrameCache.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Render/PictureFiles.h"
#include "Engine/Render/TextureCache.h"

namespace engine {

namespace {

/// The numbers of texts such as "{{0,1},{20,30}}"; what is missing is 0.
std::array<float, 4> numbersIn(const Dictionary& frame, std::string_view key) {
    std::array<float, 4> numbers{};
    const auto* text = frame.get<String>(key);
    const char* place = text ? text->getCString() : "";
    for (float& number : numbers) {
        // In "{{0,1},{20,30}}" this skips "{{", then ",", then "},{", and so stops before each
        // number.
        place += std::strspn(place, "{}, ");
        char* end = nullptr;
        number = std::strtof(place, &end);
        // Where no number is found, strtof() returns 0 and sets `end` to where it began. So the
        // rest become 0, and `place` doesn't run past the end of the text.
        place = end;
    }
    return numbers;
}

SpriteFrame* frameFrom(const Dictionary& description, Texture* texture) {
    // Points per pixel. applyDensity() must have run before.
    const float scale = 1 / texture->getContentScale();
    const auto [x, y, width, height] = numbersIn(description, "frame");
    const auto [offsetX, offsetY, none1, none2] = numbersIn(description, "offset");
    const auto* rotated = description.get<String>("rotated");
    // Without "sourceSize" nothing was cut off, and the original is as large as the frame.
    Size original = {width, height};
    if (description.objectForKey("sourceSize")) {
        const auto source = numbersIn(description, "sourceSize");
        original = {source[0], source[1]};
    }
    return SpriteFrame::create(texture, {x * scale, y * scale, width * scale, height * scale},
                               rotated && rotated->boolValue(), Point{offsetX, offsetY} * scale, original * scale);
}

/// Sheets may have several pixels for each point, so that what is shown enlarged stays sharp.
void applyDensity(const Dictionary& sheet, Texture* texture) {
    const auto* metadata = sheet.get<Dictionary>("metadata");
    const auto* text = metadata ? metadata->get<String>("pixelsPerPoint") : nullptr;
    // A missing or unreadable density counts as 0 and leaves the scale alone. A density of 2 and a
    // director's factor of 1.5 make 3 pixels a point, so a frame 60 pixels wide is 20 points wide.
    if (const float density = text ? std::strtof(text->getCString(), nullptr) : 0; density > 0)
        texture->setContentScale(density * Director::sharedDirector()->getContentScaleFactor());
}

std::string textureFileOf(const Dictionary& sheet, const std::string& sheetFile) {
    const auto* metadata = sheet.get<Dictionary>("metadata");
    const auto* name = metadata ? metadata->get<String>("textureFileName") : nullptr;
    if (name && !name->isEmpty())
        return besideFile(sheetFile, name->getText());
    // "a/ui.plist" gives "a/ui.png".
    return sheetFile.substr(0, sheetFile.rfind('.')) + ".png";
}

}  // namespace

SpriteFrameCache& SpriteFrameCache::shared() {
    static auto* instance = new SpriteFrameCache;  // never destroyed, like the textures
    return *instance;
}

bool SpriteFrameCache::addSheet(const std::string& sheetFile) {
    const Dictionary* sheet = readPropertyList(sheetFile);
    // The texture is loaded only once the sheet has been read. If that fails it is null, which the
    // private addSheet() answers with false.
    return sheet && addSheet(*sheet, sheetFile, TextureCache::shared().addFile(textureFileOf(*sheet, sheetFile)));
}

bool SpriteFrameCache::addSheet(const std::string& sheetFile, Texture* texture) {
    const Dictionary* sheet = readPropertyList(sheetFile);
    return sheet && addSheet(*sheet, sheetFile, texture);
}

bool SpriteFrameCache::addSheet(const Dictionary& sheet, const std::string& sheetFile, Texture* texture) {
    const auto* descriptions = sheet.get<Dictionary>("frames");
    if (!descriptions)
        log("The sheet %s has no \"frames\"", sheetFile.c_str());
    if (!descriptions || !texture)
        return false;
    applyDensity(sheet, texture);
    // A broken frame is logged and left out, and the sheet still counts as added. Names already
    // there are skipped even if they came from this very sheet: to read changed frames, call
    // removeSheet() first.
    for (const auto& [name, number, hasNumber, value, hash] : *descriptions) {
        const auto* description = cast<Dictionary>(value);
        if (!description)
            log("The frame \"%s\" of the sheet %s is broken", name.c_str(), sheetFile.c_str());
        else if (!frames.contains(name))
            frames[name] = {frameFrom(*description, texture), sheetFile};
    }
    return true;
}

std::string SpriteFrameCache::getTextureFile(const std::string& sheetFile) {
    const Dictionary* sheet = readPropertyList(sheetFile);
    return sheet ? textureFileOf(*sheet, sheetFile) : "";
}

Texture* SpriteFrameCache::getSheetTexture(const std::string& sheetFile) const {
    // Walks through the frames until one bears this sheet's name, which must be spelled as it was
    // for addSheet(). A sheet whose names were all taken before has no entry, and so gives null.
    const auto found = std::ranges::find_if(frames, [&](const auto& entry) { return entry.second.sheet == sheetFile; });
    return found == frames.end() ? nullptr : found->second.frame->getTexture();
}

void SpriteFrameCache::addFrame(SpriteFrame* frame, const std::string& name) {
    // With an empty sheet name the frame belongs to no sheet: if it replaces one from a sheet,
    // removing that sheet no longer takes it away.
    if (frame)
        frames[name] = {frame, ""};
}

SpriteFrame* SpriteFrameCache::getFrame(std::string_view name) const {
    const auto found = frames.find(name);
    return found == frames.end() ? nullptr : found->second.frame.get();
}

void SpriteFrameCache::removeSheet(const std::string& sheetFile) {
    std::erase_if(frames, [&](const auto& entry) { return entry.second.sheet == sheetFile; });
}

void SpriteFrameCache::removeAllFrames() {
    frames.clear();
}

}  // namespace engine
