#pragma once

#include <string>
#include <vector>

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

/// A sprite sheet, or one in parts: "reels_%d.plist" stands for reels_0.plist, reels_1.plist and so on.
class AtlasDescriptorItem : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(AtlasDescriptorItem)
    /// Replaces the markers of the name; false for none.
    virtual bool init(const engine::String* plistFileName);

    PLAIN_OBJECT(engine::String, PlistFileName)
    bool isMultipack() const;
    /// The sheet's files, as far as they exist now.
    std::vector<std::string> getFiles() const;
};

/// What one descriptor file says. Its root has a dictionary under each tag; there the key is the file name of a sprite
/// sheet, and the value lists the devices that it is for, such as "phone_2x tablet"; "" is for all, "none" for none.
class AtlasDescriptorItemBatch : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(AtlasDescriptorItemBatch)
    /// False when the file can't be read or has no tag.
    virtual bool init(const engine::String* plistFileName);

    /// Null for a tag that isn't in the file.
    virtual engine::Array* getItemSetForTag(const engine::String* tag) const;

    PLAIN_OBJECT(engine::String, PlistFileName)
    /// An array of items under each tag.
    PLAIN_OBJECT(engine::Dictionary, NodeToSetDictionary)
};

/// Knows which sprite sheets belong to a tag on this device.
class AtlasDescriptor : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(AtlasDescriptor)
    virtual bool init(const engine::String* plistFileName = nullptr);

    virtual void addAtlasDescriptorItemBatchForPlist(const engine::String* plistFileName);
    virtual void removeAtlasDescriptorItemBatchForPlist(const engine::String* plistFileName);

    /// The items of all batches; never null. The name of a sheet is a tag for this sheet alone.
    virtual engine::Array* getItemSetByTag(const engine::String* tag) const;

    PLAIN_OBJECT(engine::Array, ItemBatches)
};
