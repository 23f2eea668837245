#pragma once

#include "Engine/Forward.h"

class AtlasRetainProxy;
class PunchCard;
class PunchCollection;

/// The pictures of the collections. A picture is null when the default collection hasn't got it either.
class PunchProgramSpriteProvider {
public:
    virtual ~PunchProgramSpriteProvider() = default;
    /// Whoever holds it keeps the collections' sprite sheets loaded.
    virtual AtlasRetainProxy* getAtlasRetainProxy() = 0;
    virtual engine::Sprite* getCollectionTitleSprite(const PunchCollection* collection) = 0;
    virtual engine::Sprite* getCollectionYearSprite(const PunchCollection* collection) = 0;
    virtual engine::Sprite* getCollectionCardSprite(const PunchCollection* collection, const PunchCard* card,
                                                    bool blurred) = 0;
};
