#pragma once

#include <map>
#include <string>

#include "Engine/Base/Retained.h"
#include "Engine/Render/Texture.h"

namespace engine {

/// Textures by the name of their file, each loaded once.
class TextureCache {
public:
    static TextureCache& shared();

    /// Loads the file unless it is here, and brings back pixels that were dropped; null, and a line in the log, when
    /// there is no such picture.
    Texture* addFile(const std::string& fileName);
    /// Replaces what is under the name.
    void addTexture(Texture* texture, const std::string& name);
    /// Null when it isn't here.
    Texture* getTexture(const std::string& name) const;

    /// Those that nobody else holds.
    void removeUnusedTextures();
    /// Lets go of everything: a part of the director's end.
    void end();

private:
    TextureCache() = default;
    /// Null also when the name leads to another file than before: the packs of two games may share names.
    Texture* getTextureOfFile(const std::string& fileName) const;

    std::map<std::string, Retained<Texture>, std::less<>> textures;
};

}  // namespace engine
