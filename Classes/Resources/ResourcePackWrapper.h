#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

class QuellarGameConfiguration;

/// An unpacked pack of pictures, sounds and texts in use: while it is open, its files, sheets and texts are found like
/// the application's own.
///
/// What the pack has is said in the file "NAME_configuration.plist" in it, NAME being the folder's name: the sections
/// "General"/"AtlasDescriptorFileName" and "General"/"LocalizationFileName".
class ResourcePackWrapper : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(ResourcePackWrapper)
    /// Opens the pack. `pushLookup` also takes the names that its sounds stand for.
    virtual bool init(const engine::String* resourcePack, bool pushLookup);
    ~ResourcePackWrapper() override;

    /// The folder.
    virtual engine::String* getResourcePack() const;
    /// Null when the pack has none.
    virtual QuellarGameConfiguration* getConfiguration() const;
    /// Closes the pack before the wrapper goes.
    void unload();

private:
    void load(bool pushLookup);

    StrongPointer<engine::String> resourcePack;
    StrongPointer<QuellarGameConfiguration> configuration;
    bool isLoaded = false;
    bool isLookupPushed = false;
};
