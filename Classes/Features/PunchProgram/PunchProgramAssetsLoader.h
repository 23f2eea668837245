#pragma once

#include <map>
#include <string>

#include "Classes/Features/PunchProgram/PunchProgramSpriteProvider.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Resources/RemoteAssetsLoader.h"

class MediaQueue;
class PunchProgramAssetsLoader;

class PunchProgramAssetsLoaderDelegate {
public:
    virtual ~PunchProgramAssetsLoaderDelegate() = default;
    /// `processed` packs were looked at; a pack that was there already has succeeded. `severalRequests` tells that more
    /// than one call of downloadCollections() ends here.
    virtual void onAssetsDownloadFinished(PunchProgramAssetsLoader* loader, int succeeded, int failed, int processed,
                                          bool severalRequests) = 0;
};

/// Downloads the packs of the punch collections, one after the other, and gives the pictures in them. What a pack lacks
/// comes from the default collection.
class PunchProgramAssetsLoader : public engine::Object,
                                 public RemoteAssetsLoaderDelegate,
                                 public PunchProgramSpriteProvider {
public:
    static PunchProgramAssetsLoader* create(PunchProgramAssetsLoaderDelegate* delegate);
    virtual bool init(PunchProgramAssetsLoaderDelegate* delegate);

    /// The delegate hears of the end, at once when there is nothing to download. `count` gets the number of downloads
    /// that are on their way.
    void downloadCollections(const engine::Array* collections, int* count);
    bool isDownloading() const { return batch.inFlight > 0; }
    void onRemoteAssetsDownloadFinished(RemoteAssetsLoader* loader, bool success) override;

    AtlasRetainProxy* getAtlasRetainProxy() override;
    engine::Sprite* getCollectionTitleSprite(const PunchCollection* collection) override;
    engine::Sprite* getCollectionYearSprite(const PunchCollection* collection) override;
    engine::Sprite* getCollectionCardSprite(const PunchCollection* collection, const PunchCard* card,
                                            bool blurred) override;

private:
    struct Batch {
        int requests = 0;
        int succeeded = 0;
        int failed = 0;
        int processed = 0;
        int inFlight = 0;
    };

    /// Null for a collection without a path.
    RemoteAssetsLoader* getPack(const PunchCollection* collection);
    void count(bool success);
    void report();

    /// Both files are in the folders of their collections.
    engine::Sprite* getSprite(const PunchCollection* collection, const std::string& file,
                              const std::string& defaultFile);
    engine::Sprite* getDefaultSprite(const std::string& file);

    std::map<std::string, StrongPointer<RemoteAssetsLoader>> packs;  // by path
    StrongPointer<MediaQueue> mediaQueue;
    WeakPointer<AtlasRetainProxy> atlases;  // popups hold it
    WeakInterface<PunchProgramAssetsLoaderDelegate> delegate;
    Batch batch;
};
