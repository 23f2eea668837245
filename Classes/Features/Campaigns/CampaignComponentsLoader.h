#pragma once

#include <map>

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class MediaQueueItem;
class ResourcePackWrapper;
enum class DataRequestResultCode;

/// What a campaign or challenge has a pack of its own for.
enum class CampaignComponentType { Counter = 1, LobbyIndicator, InGameIndicator };

/// Which pack a component needs; without a path, none.
struct CampaignComponentData {
    StrongPointer<engine::String> resourcePath;
    int version = -1;
    CampaignComponentType type = CampaignComponentType::Counter;
};

/// Brings the packs of campaigns and challenges to the device and opens them. All who ask for a component while its
/// pack is open share it.
class CampaignComponentsLoader : public engine::Object {
public:
    using Callback = AbstractVoidDelegate1<ResourcePackWrapper*>;

    CampaignComponentsLoader();
    ~CampaignComponentsLoader() override;

    /// The callback runs once, perhaps at once; with null when there is no pack to be had.
    void loadComponent(CampaignComponentType type, Callback* callback);
    /// Whether that pack, or a later version of it, is on the device. Another one is removed.
    bool isResourcesExistAndValid(const engine::String* resourcePath, int version, CampaignComponentType type) const;

private:
    MulticastVoidDelegate1<ResourcePackWrapper*>* getMultiCallback(CampaignComponentType type);
    void loadComponent(const CampaignComponentData& component);
    void onComponentLoaded(MediaQueueItem* item, DataRequestResultCode code);
    ResourcePackWrapper* makeResourcePackWrapper(CampaignComponentType type, const engine::String* localPath);
    /// The pack's folder; null for a path without a name.
    static engine::String* getLocalPath(const engine::String* resourcePath);

    std::map<CampaignComponentType, StrongPointer<MulticastVoidDelegate1<ResourcePackWrapper*>>> callbacks;
    std::map<CampaignComponentType, WeakPointer<ResourcePackWrapper>> packs;
};
