#pragma once

#include <deque>
#include <map>

#include "Classes/Resources/AtlasDescriptor.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Selector.h"
#include "Engine/Nodes/Node.h"

/// Who hears of the end of an asynchronous load.
class AtlasTargetInfo : public engine::Object {
public:
    /// Gets whether the sheets are there, and the user data.
    using Completion = engine::Selector<bool, engine::Object*>;

    CREATE_WITH_INIT_ARGUMENTS(AtlasTargetInfo)
    bool init(engine::Object* target, Completion completion, engine::Object* userData);
    void complete() const { getCompletion().call(getTarget(), true, getUserData()); }

    PLAIN_OBJECT(engine::Object, Target)
    PLAIN_OBJECT(engine::Object, UserData)
    PLAIN_VALUE(Completion, Completion, nullptr)
};

/// A file that an asynchronous load still has to read.
class AtlasInfo : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(AtlasInfo)
    bool init(const std::string& file, AtlasDescriptorItem* item, AtlasTargetInfo* targetInfo);

    const std::string& getFile() const { return file; }
    PLAIN_OBJECT(AtlasDescriptorItem, Item)
    PLAIN_OBJECT(AtlasTargetInfo, TargetInfo)

private:
    std::string file;
};

/// Keeps sprite sheets loaded while somebody needs them: the first retain loads a sheet, the last release drops it.
/// Tags name the sheets that belong together; the name of a sheet is a tag too.
///
/// Sprites that outlive their sheet stay valid. They show nothing until it is loaded again.
class AtlasManager : public engine::Node {
public:
    SIMPLE_CREATE(AtlasManager)
    bool init() override;

    /// The tags of a resource pack, while it is open.
    virtual void addAtlasDescriptorItems(const engine::String* descriptorFile);
    virtual void removeAtlasDescriptorItems(const engine::String* descriptorFile);

    /// Arrays end at the first element that is no text.
    virtual void retainAtlases(const engine::Array* tags);
    virtual void retainAtlases(const engine::String* tag);
    /// Loads the sheets one by one within `duration` seconds, then calls the completion; at once when all of them are
    /// there. The sheets of an earlier request that isn't at its end come first.
    virtual void retainAtlasesAsynchronously(const engine::Array* tags, float duration, engine::Object* target,
                                             AtlasTargetInfo::Completion completion, engine::Object* userData);
    virtual void releaseAtlasesByTags(const engine::Array* tags);
    virtual void releaseAtlasesByTag(const engine::String* tag);

    /// Releases later, with the next drainAutoreleasePool(): sheets that the next screen needs too aren't read again.
    virtual void autoreleaseAtlasesByTags(const engine::Array* tags);
    virtual void autoreleaseAtlasesByTag(const engine::String* tag);
    virtual void drainAutoreleasePool();

    virtual void logLoadedAtlases();

    /// The count of each retained sheet, as a text under its name.
    PLAIN_OBJECT(engine::Dictionary, AtlasDescriptorItemsRetainCounts)
    PLAIN_OBJECT(engine::Array, AutoreleasedTagPool)
    PLAIN_OBJECT(AtlasDescriptor, AtlasDescriptor)
    /// AtlasInfos, the next one last; null when nothing is loading.
    PLAIN_OBJECT(engine::Array, AtlasesToLoad)

private:
    /// False when its files can't be read.
    bool retainAtlas(const AtlasDescriptorItem* item);
    void releaseAtlas(const AtlasDescriptorItem* item);
    long long getRetainCount(const AtlasDescriptorItem* item) const;
    void setRetainCount(const AtlasDescriptorItem* item, long long count);
    bool isLoading(const AtlasDescriptorItem* item) const;
    bool isWaiting(const AtlasTargetInfo* targetInfo) const;
    void loadNextAtlas(float elapsed);

    /// The sheets that each retain of a tag has got, the earliest first: packs that open and close meanwhile change
    /// what a tag stands for.
    std::map<std::string, std::deque<StrongPointer<engine::Array>>> retainedByTag;
};
