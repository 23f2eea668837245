#pragma once

#include <map>
#include <string>

#include "Engine/Base/Retained.h"
#include "Engine/Render/SpriteFrame.h"

namespace engine {

class Dictionary;

/// Frames by name, from the sheets that are loaded.
///
/// A sheet is a property list with two dictionaries:
///
///     metadata   textureFileName   the picture, beside the sheet; without it the sheet's name with ".png"
///                size              "{width,height}" of the picture
///     frames     a dictionary under the name of each frame:
///                frame             "{{x,y},{width,height}}" on the picture, from its upper left corner; the size is
///                                  that of the upright frame
///                rotated           whether the frame lies there turned clockwise by 90°
///                offset            "{x,y}" from the middle of the original to the middle of the frame, up is positive
///                sourceSize        "{width,height}" of the original, with its transparent borders
///
/// All lengths are pixels. What a frame lacks is read as not turned and not cut.
class SpriteFrameCache {
public:
    static SpriteFrameCache& shared();

    /// Adds the frames of a sheet. A name that is taken keeps its frame. False, and a line in the log, when the sheet
    /// or its picture can't be read.
    bool addSheet(const std::string& sheetFile);
    /// The same on a texture that was loaded in another way.
    bool addSheet(const std::string& sheetFile, Texture* texture);
    /// The picture that a sheet names; empty when there is no such sheet.
    static std::string getTextureFile(const std::string& sheetFile);
    /// The picture under the frames of a loaded sheet; null when it has none.
    Texture* getSheetTexture(const std::string& sheetFile) const;

    /// Replaces what is under the name.
    void addFrame(SpriteFrame* frame, const std::string& name);
    /// Null when no loaded sheet has it.
    SpriteFrame* getFrame(std::string_view name) const;

    void removeSheet(const std::string& sheetFile);
    void removeAllFrames();

private:
    struct Entry {
        Retained<SpriteFrame> frame;
        std::string sheet;  // empty for single frames
    };

    SpriteFrameCache() = default;
    bool addSheet(const Dictionary& sheet, const std::string& sheetFile, Texture* texture);

    std::map<std::string, Entry, std::less<>> frames;
};

}  // namespace engine
