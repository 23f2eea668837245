#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class EventMessage;

/// Where everything lies that the game downloads or writes, and which file names stand for others.
///
/// A name that would leave its folder is logged and gives null.
class FilesManager : public engine::Object {
public:
    using Text = engine::String;

    Text* getGeneralConfigurationCachePath() const;
    Text* getZippedGamesBundleCachePath() const;
    Text* getUnzippedGamesBundleName() const;
    Text* getUnzippedGamesBundleCachePath() const;
    Text* getIncompletePurchaseTransactionsPath() const;
    Text* getTopPlayerIconsPath() const;
    Text* getDynamicPopupsResourcesPath() const;
    Text* getDynamicLoaderResourcesPath() const;
    Text* getDynamicCampaignResourcesPath() const;
    Text* getDynamicLoaderDescriptorFile() const;

    engine::Data* getGamesBundleData() const;
    engine::Data* getIncompletePurchaseTransactionsData() const;
    /// Null for a file that can't be read or begins with a zero.
    engine::Data* getDataFromPath(const Text* path) const;
    Text* getFullPathFromBasePathAndName(const Text* base, const Text* name) const;

    // ---- Server popups and banners; null for a message without that visual

    Text* getDynamicPopupTemplatePath(const EventMessage* message) const;
    Text* getDynamicPopupTemplatePath(const EventMessage* message, const Text* name) const;
    Text* getDynamicBannerTemplatePath(const EventMessage* message) const;
    /// The folder of the popup's template.
    Text* getDynamicPopupPath(const EventMessage* message) const;
    Text* getDynamicPopupImagePath(const Text* url) const;
    bool isDynamicPopupResourceExist(const Text* url) const;

    // ---- Downloaded pictures; a full path inside their folder stays as it is

    Text* getPathForImageInCache(const Text* name) const;
    bool imageExistsInCache(const Text* name) const;

    // ---- The downloaded loading screen

    int getDynamicLoaderLastVersion() const { return 2; }
    /// Whether it is complete.
    bool isDynamicLoaderResourceExist() const;

    // ---- File names to take in place of those asked for; the last ones pushed hold

    /// Those of a game's sounds. They are always merged into the present ones.
    static bool pushFilenameLookupDictionary(const Text* gameZoneName, bool merge);
    void pushFilenameLookupDictionary(engine::Dictionary* lookup, bool merge);
    void popFilenameLookupDictionary();
    /// Wherever it stands among them; nothing when it has gone already.
    void removeFilenameLookupDictionary(const engine::Dictionary* lookup);
    engine::Dictionary* getFilenameLookupDictionary() const;

private:
    StrongPointer<engine::Array> lookups;
};
