/*
 * Hands out textures by name from one shared map that holds a reference to each. addFile() asks
 * the map first and has a hit restore its pixels; on a miss it creates the texture and stores it
 * under the name.
 */
#include "Engine/Render/TextureCache.h"

#include "Engine/Files/FileUtils.h"

namespace engine {

TextureCache& TextureCache::shared() {
    static auto* instance = new TextureCache;  // never destroyed: others may still ask at the program's end
    return *instance;
}

void TextureCache::end() {
    textures.clear();
}

Texture* TextureCache::addFile(const std::string& fileName) {
    if (auto* texture = getTextureOfFile(fileName)) {
        texture->restorePixels();
        return texture;
    }
    auto* texture = Texture::createWithFile(fileName);
    addTexture(texture, fileName);
    return texture;
}

void TextureCache::addTexture(Texture* texture, const std::string& name) {
    // A failed load stores nothing, so an earlier entry of that name stays.
    if (texture)
        textures[name] = texture;
}

Texture* TextureCache::getTexture(const std::string& name) const {
    const auto found = textures.find(name);
    return found == textures.end() ? nullptr : found->second.get();
}

Texture* TextureCache::getTextureOfFile(const std::string& fileName) const {
    Texture* texture = getTexture(fileName);
    if (!texture || texture->getSourceFile().empty())
        return texture;
    const std::string path = FileUtils::sharedFileUtils()->fullPathForFilename(fileName);
    // A name that leads nowhere now keeps its texture; only a different path counts as a miss.
    return path.empty() || path == texture->getSourceFile() ? texture : nullptr;
}

void TextureCache::removeUnusedTextures() {
    std::erase_if(textures, [](const auto& entry) { return entry.second->isSingleReference(); });
}

}  // namespace engine
