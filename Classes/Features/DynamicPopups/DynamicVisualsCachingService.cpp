/*
 * Looks after the folders of downloaded visuals and reads from a template what else it needs. The
 * write time of a folder serves as the time of its last use: markMessageResourcesUsed() renews it
 * and flushUnusedResources() judges by it. The questions about templates are static and parse the
 * file anew at each call, so they keep no state and see what is on the device at that moment.
 */
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingService.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
namespace fs = std::filesystem;

// ---- Folders

static std::vector<fs::path> subfolders(const fs::path& folder) {
    std::vector<fs::path> found;
    std::error_code error;
    fs::directory_iterator entries(folder, error);
    // Errors are taken as codes, so none is thrown: they end the listing, and what was found so
    // far is returned. Folders whose names begin with a dot are left out.
    for (; !error && entries != fs::directory_iterator(); entries.increment(error))
        if (entries->is_directory(error) && !entries->path().filename().string().starts_with("."))
            found.push_back(entries->path());
    return found;
}

static bool isUnused(const fs::path& folder, long long seconds) {
    std::error_code error;
    const auto used = fs::last_write_time(folder, error);
    // A folder whose time can't be read counts as used and therefore stays.
    return !error && fs::file_time_type::clock::now() - used > std::chrono::seconds(seconds);
}

void AbstractDynamicVisualsCachingService::flushUnusedResources(long long seconds) {
    struct Level {
        fs::path folder;
        int depth;
    };
    const std::string root = locator()->getFilesManager()->getDynamicPopupsResourcesPath()->getText();
    std::error_code error;
    if (!fs::is_directory(root, error))
        return;
    // The folders are visited level by level: each one taken from the front puts its subfolders at
    // the back. The depth only indents the log.
    std::deque<Level> levels = {{fs::path(root).parent_path(), 0}};
    for (; !levels.empty(); levels.pop_front()) {
        const auto [folder, depth] = levels.front();
        engine::log("-%s%s", std::string(depth, ' ').c_str(), depth > 0 ? folder.filename().c_str() : "(root)");
        const auto inner = subfolders(folder);
        for (const auto& next : inner)
            levels.push_back({next, depth + 1});
        // A folder that had subfolders when it was listed stays, even if all of them are removed
        // in this walk. With a/b and an old b, b goes now, and a can go in a later flush once it
        // is old enough itself.
        if (!inner.empty() || !isUnused(folder, seconds))
            continue;
        const String path(folder.string());
        const bool removed = FileUtils::removeDirectory(&path) == 0;
        engine::log("Has %sremoved expired cached Dynamic Visuals volder '%s'", removed ? "" : "not ",
                    path.getCString());
    }
}

void AbstractDynamicVisualsCachingService::markMessageResourcesUsed(const EventMessage* message) {
    auto* files = locator()->getFilesManager();
    const auto* path = files->getDynamicPopupTemplatePath(message);
    // The banner's folder is marked only when there is no path for a popup.
    if (!path)
        path = files->getDynamicBannerTemplatePath(message);
    std::error_code missing;
    // A missing folder is no problem here, the error is simply dropped.
    if (path)
        fs::last_write_time(fs::path(path->getText()).parent_path(), fs::file_time_type::clock::now(), missing);
}

// ---- Templates

static DynamicPopupTemplate* readTemplate(const String* path) {
    // Null for a null path or a file without data, so the callers below need just one check.
    const auto* data = path ? locator()->getFilesManager()->getDataFromPath(path) : nullptr;
    return data ? DynamicPopupTemplateParser::parse(data->getBytes()) : nullptr;
}

bool AbstractDynamicVisualsCachingService::validateDynamicTemplate(const String* path) {
    const auto* read = readTemplate(path);
    // A template without a background is refused even if it could be parsed.
    return read && read->getBackground();
}

static bool isForEachRepetition(const String* image) {
    // Such an address stands for a whole row of pictures, so it can't be requested as it is.
    return image->getText().find(ImageElement::iterationMarker) != std::string::npos;
}

bool AbstractDynamicVisualsCachingService::needsBundle(const String* path) {
    const auto* read = readTemplate(path);
    // False for an unreadable file says nothing about its quality, so validateDynamicTemplate()
    // has to be asked first.
    if (!read)
        return false;
    const auto images = read->collectImages()->all<String>();
    return read->getCCBFileName() || std::any_of(images.begin(), images.end(), isForEachRepetition);
}

Array* AbstractDynamicVisualsCachingService::getImagesListForTemplateToDownload(const String* path) {
    const auto* read = readTemplate(path);
    if (!read)
        return nullptr;
    auto* images = Array::create();
    engine::log("Collected images list to download:");
    for (auto* image : read->collectImages()->all<String>()) {
        // Left out silently. A template with nothing but such pictures gives an empty list, which
        // is not the same as the null for an unreadable file.
        if (isForEachRepetition(image))
            continue;
        engine::log("image url = %s", image->getCString());
        images->addObject(image);
    }
    return images;
}
