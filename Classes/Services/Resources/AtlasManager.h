#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {
class String;
}

/// Keeps sprite sheets loaded while somebody needs them. Tags name the sheets that belong together.
class AtlasManager : public engine::Node {
public:
    static AtlasManager* create();

    virtual void retainAtlases(const engine::String* tag);
    virtual void retainAtlases(const engine::Array* tags);
    virtual void releaseAtlasesByTags(const engine::Array* tags);
    virtual void drainAutoreleasePool();
    virtual void releaseAtlasesByTag(const engine::String* tag);
    virtual void logLoadedAtlases();
};
