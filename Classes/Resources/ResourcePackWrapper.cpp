/*
 * Makes an unpacked folder of resources known to the game for as long as the wrapper lives. load()
 * adds the folder to the search paths, optionally pushes a filename lookup, and registers the
 * atlases and texts that the pack's configuration names. unload(), called by the destructor, takes
 * back the same things, so whoever adds a step to one must add its counterpart to the other.
 */
#include "Classes/Resources/ResourcePackWrapper.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Files/FileUtils.h"

using engine::String;

// Null without a configuration, which lets unload() ask in the same way for packs that have none.
static String* atlasDescriptor(const QuellarGameConfiguration* configuration) {
    return configuration ? configuration->getString(nullptr, "General", "AtlasDescriptorFileName") : nullptr;
}

static String* localization(const QuellarGameConfiguration* configuration) {
    return configuration ? configuration->getString(nullptr, "General", "LocalizationFileName") : nullptr;
}

bool ResourcePackWrapper::init(const String* folder, bool pushLookup) {
    if (!folder) {
        REPORT_ASSERTION("resourcePack may not be NULL!");
        return false;
    }
    resourcePack = String::create(folder->getText());
    load(pushLookup);
    return true;
}

ResourcePackWrapper::~ResourcePackWrapper() {
    unload();
}

String* ResourcePackWrapper::getResourcePack() const {
    return String::create(resourcePack->getText());
}

QuellarGameConfiguration* ResourcePackWrapper::getConfiguration() const {
    return configuration;
}

void ResourcePackWrapper::load(bool pushLookup) {
    isLoaded = true;
    auto* files = engine::FileUtils::sharedFileUtils();
    // Comes first, because the configuration below is looked up by its bare name: a folder ending
    // in "summer" needs "summer_configuration.plist".
    files->retainSearchPath(resourcePack->getText());
    const auto* name = StringUtils::getLastPathComponent(resourcePack);
    // Remembers whether the push succeeded, since unload() must not pop a lookup that belongs to
    // another pack.
    isLookupPushed = pushLookup && FilesManager::pushFilenameLookupDictionary(name, true);

    auto* configurationFile = String::createWithFormat("%s_configuration.plist", name->getCString());
    if (!files->isFileExist(configurationFile->getText()))
        return;
    configuration = QuellarGameConfiguration::create(GameZone::createZeroGame()->getName(),
                                                     engine::Array::create({configurationFile}));
    if (const auto* descriptor = atlasDescriptor(configuration))
        locator()->getAtlasManager()->addAtlasDescriptorItems(descriptor);
    if (auto* texts = localization(configuration))
        locator()->getLocalizer()->addGameLocalizationItemsFromPlist(texts);
}

void ResourcePackWrapper::unload() {
    // Also stops the destructor after init() refused a null folder, when there is no resourcePack
    // to read below.
    if (!std::exchange(isLoaded, false))
        return;
    // The services are gone when the program is closing.
    if (auto* atlases = LazyService<AtlasManager>::existing(); atlases && atlasDescriptor(configuration))
        atlases->removeAtlasDescriptorItems(atlasDescriptor(configuration));
    if (auto* localizer = LazyService<Localizer>::existing(); localizer && localization(configuration))
        localizer->removeGameLocalizationItemsFromPlist(localization(configuration));
    if (auto* manager = LazyService<FilesManager>::existing(); manager && isLookupPushed)
        manager->popFilenameLookupDictionary();
    // Released last, so that the pack's files can still be found while the services take back
    // their items.
    engine::FileUtils::sharedFileUtils()->releaseSearchPath(resourcePack->getText());
}
