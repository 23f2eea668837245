/*
 * Shows the first screen and feeds it with the progress of the start. The content layer is built
 * from a downloaded loader pack if a usable one exists, else from the built-in "Splash"
 * configuration. The constructor adds the pack's folder to the file search paths before any
 * content is made, and the destructor takes it away again. init makes this layer the
 * bootstrapper's delegate, so progress reports can come before createGUI or after deleteGUI; they
 * are dropped while there is no content.
 */
#include "Classes/App/StartUp/SplashSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/SplashSceneContentLayer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Scene.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

constexpr const char* tagsKey = "AtlasDescriptorTags";

/// What a loader pack of the first kind changes: only its sheets, which stand before the application's own.
Dictionary* overrideSheets(const Dictionary* descriptor, const AppConfiguration* splash) {
    auto* tags = Array::create();
    // Entries that are dictionaries count as sheets, others such as the version number don't. A
    // pack with sheets "a" and "b" over own tags "b" and "c" gives "a", "b", "c".
    for (const auto& entry : *descriptor)
        if (engine::cast<Dictionary>(entry.value))
            tags->addObject(String::create(entry.key));
    if (const auto* own = splash->findArray(tagsKey))
        for (const auto* tag : own->all<String>())
            if (!descriptor->objectForKey(tag->getText()))
                tags->addObject(String::create(tag->getText()));
    auto* changed = Dictionary::create();
    changed->setObject(tags, tagsKey);
    return changed;
}

}  // namespace

engine::Scene* SplashSceneLayer::scene(SplashSceneType type) {
    return engine::Scene::createAround(create(type));
}

SplashSceneLayer::SplashSceneLayer()
    : dynamicLoaderResourcesPath(locator()->getFilesManager()->getDynamicLoaderResourcesPath()) {
    // The path is kept in a member so that the destructor releases the same text that was retained
    // here.
    engine::FileUtils::sharedFileUtils()->retainSearchPath(dynamicLoaderResourcesPath->getText());
}

SplashSceneLayer::~SplashSceneLayer() {
    engine::FileUtils::sharedFileUtils()->releaseSearchPath(dynamicLoaderResourcesPath->getText());
}

bool SplashSceneLayer::init(SplashSceneType newType) {
    if (!BaseSceneLayer::init())
        return false;
    type = newType;
    // The sheets that most popups share: else the first one would have to read them, and the next one again.
    constexpr float loadingSeconds = 0.5f;
    locator()->getAtlasManager()->retainAtlasesAsynchronously(Array::create({String::create("common_popup")}),
                                                              loadingSeconds, nullptr, nullptr, nullptr);
    locator()->getApplicationBootstrapper()->setDelegate(this);
    return true;
}

void SplashSceneLayer::setLoadingProgress(float progress, float seconds) {
    if (content)
        content->setLoadingProgress(std::clamp(progress, 0.0f, 100.0f), seconds);
}

void SplashSceneLayer::createGUI() {
    // For good: the spinner and the lobby's first frames come from there, also while this screen is away.
    locator()->getAtlasManager()->retainAtlases(String::create("general"));
    SplashSceneContentLayer* layer = createDownloadedContent();
    if (!layer)
        layer = SplashSceneContentLayer::create(Array::create({String::create("Splash")}));
    if (!layer)
        return;
    content = layer;
    addChild(layer);
}

SplashSceneContentLayer* SplashSceneLayer::createDownloadedContent() {
    const auto* files = locator()->getFilesManager();
    if (!files->isDynamicLoaderResourceExist())
        return nullptr;
    const auto* splash = locator()->getGUIConfiguration()->getSubConfiguration("Splash");
    auto* loaded = QuellarGameConfiguration::create(String::create("empty"),
                                                    Array::create({files->getDynamicLoaderDescriptorFile()}));
    const auto* layers = loaded ? loaded->getConfigurationDictionaries() : nullptr;
    auto* descriptor = layers && layers->count() > 0 ? engine::cast<Dictionary>(layers->objectAtIndex(0)) : nullptr;
    const auto* own = splash->getConfigurationDictionaries();
    // Without a readable pack or own layers to put below it, null sends createGUI back to the
    // built-in content.
    if (!descriptor || own->count() == 0)
        return nullptr;
    // A pack without a version counts as -1, and so as older than a last version of 0 or more.
    const bool isOld = loaded->getInt(-1, "version") < files->getDynamicLoaderLastVersion();
    // An older pack gives only its list of sheets, a current one its whole descriptor. Either
    // stands before the application's own layers.
    auto* all = Array::create({isOld ? overrideSheets(descriptor, splash) : descriptor});
    all->addObjectsFromArray(own);
    return SplashSceneContentLayer::create(QuellarGameConfiguration::create(loaded, all));
}

void SplashSceneLayer::deleteGUI() {
    // Forgotten before the children go, so that a report during the removal finds no content.
    content = nullptr;
    removeAllChildren();
}
