#pragma once

#include <map>
#include <string>

#include "Engine/Base/Object.h"

namespace engine {
class Array;
class String;
}  // namespace engine

/// Keeps sprite sheets loaded for one owner: those of every tag that it retained, however often, until the proxy goes.
class AtlasRetainProxy : public engine::Object {
public:
    static AtlasRetainProxy* create();
    virtual bool init() { return true; }
    ~AtlasRetainProxy() override;

    void retainAtlases(const engine::String* tag);
    void retainAtlases(const engine::Array* tags);
    /// The sheets stay; a tag that is released more often than it was retained is a failed assertion.
    void releaseAtlasesByTag(const engine::String* tag);
    void releaseAtlasesByTags(const engine::Array* tags);
    /// Also true for a tag that was released again.
    bool hasRetainedAtlas(const engine::String* tag) const;

private:
    std::map<std::string, long long> retains;  // of the owner, by tag
};
