/*
 * Counts how often each sprite sheet is wanted, loads it at the first retain and unloads it at the
 * last release. Tags are resolved to items at retain time and the result is queued in
 * retainedByTag; a release takes the oldest record of its tag and lowers just the counts in it.
 * Asynchronous requests raise the counts at once but put the files in AtlasesToLoad, from which
 * the scheduled loadNextAtlas takes one per call. So a count above zero doesn't prove that a sheet
 * is loaded yet; isLoading tells.
 */
#include "Classes/Resources/AtlasManager.h"

#include <algorithm>
#include <vector>

#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::SpriteFrameCache;
using engine::String;

namespace {

engine::Scheduler* mainScheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

std::vector<String*> textsOf(const Array* tags) {
    std::vector<String*> texts;
    if (tags)
        for (auto* tag : *tags) {
            if (!engine::cast<String>(tag))
                break;
            texts.push_back(engine::cast<String>(tag));
        }
    return texts;
}

void unload(const std::string& file) {
    auto& frames = SpriteFrameCache::shared();
    // Held across removeSheet, which may give up the cache's own reference. There may be no
    // texture, as a sheet can be released while its file is still queued.
    const engine::Retained<engine::Texture> texture = frames.getSheetTexture(file);
    frames.removeSheet(file);
    if (texture)
        texture->dropPixels();
}

}  // namespace

bool AtlasTargetInfo::init(engine::Object* target, Completion completion, engine::Object* userData) {
    setTarget(target);
    setCompletion(completion);
    setUserData(userData);
    return true;
}

bool AtlasInfo::init(const std::string& newFile, AtlasDescriptorItem* item, AtlasTargetInfo* targetInfo) {
    file = newFile;
    setItem(item);
    setTargetInfo(targetInfo);
    return true;
}

// ---- AtlasManager

bool AtlasManager::init() {
    setAtlasDescriptorItemsRetainCounts(Dictionary::create());
    setAutoreleasedTagPool(Array::create());
    // Must come before the descriptors are added: addAtlasDescriptorItems goes straight to it.
    setAtlasDescriptor(AtlasDescriptor::create());
    addAtlasDescriptorItems(String::create("bundle_atlas_descriptor.plist"));
    addAtlasDescriptorItems(
        String::createWithFormat("bundle_atlas_descriptor_%s.plist", TargetAppUtils::targetAppCode));
    return true;
}

void AtlasManager::addAtlasDescriptorItems(const String* descriptorFile) {
    getAtlasDescriptor()->addAtlasDescriptorItemBatchForPlist(descriptorFile);
}

void AtlasManager::removeAtlasDescriptorItems(const String* descriptorFile) {
    getAtlasDescriptor()->removeAtlasDescriptorItemBatchForPlist(descriptorFile);
}

void AtlasManager::retainAtlases(const Array* tags) {
    for (const auto* tag : textsOf(tags))
        retainAtlases(tag);
}

void AtlasManager::retainAtlases(const String* tag) {
    if (!tag)
        return;
    // Holds just the items whose count really rose, so that the release lowers no other. It is
    // recorded even when empty, or the matching release would fail the assertion.
    const StrongPointer<Array> retained = Array::create();
    for (auto* item : getAtlasDescriptor()->getItemSetByTag(tag)->all<AtlasDescriptorItem>())
        if (retainAtlas(item))
            retained->addObject(item);
    retainedByTag[tag->getText()].push_back(retained);
}

void AtlasManager::releaseAtlasesByTags(const Array* tags) {
    for (const auto* tag : textsOf(tags))
        releaseAtlasesByTag(tag);
}

void AtlasManager::releaseAtlasesByTag(const String* tag) {
    const auto retained = tag ? retainedByTag.find(tag->getText()) : retainedByTag.end();
    if (retained == retainedByTag.end())
        return REPORT_ASSERTION("Retain count mustn't be less than zero");
    // pop_front destroys the queue's pointer, so this one keeps the array alive for the loop
    // below.
    const StrongPointer<Array> items = retained->second.front();
    retained->second.pop_front();
    if (retained->second.empty())
        retainedByTag.erase(retained);
    for (const auto* item : items->all<AtlasDescriptorItem>())
        releaseAtlas(item);
}

void AtlasManager::autoreleaseAtlasesByTags(const Array* tags) {
    getAutoreleasedTagPool()->addObjectsFromArray(tags);
}

void AtlasManager::autoreleaseAtlasesByTag(const String* tag) {
    getAutoreleasedTagPool()->addObject(const_cast<String*>(tag));
}

void AtlasManager::drainAutoreleasePool() {
    if (getAutoreleasedTagPool()->isEmpty())
        return;
    releaseAtlasesByTags(getAutoreleasedTagPool());
    getAutoreleasedTagPool()->removeAllObjects();
}

void AtlasManager::logLoadedAtlases() {
    engine::log("\n\n\n----- Loaded atlases list begin:");
    for (const auto& [sheet, number, hasNumber, count, hash] : *getAtlasDescriptorItemsRetainCounts())
        engine::log("%s: %s", sheet.c_str(), engine::cast<String>(count)->getCString());
    engine::log("----- Loaded atlases list end:\n\n\n");
}

// ---- One sheet

long long AtlasManager::getRetainCount(const AtlasDescriptorItem* item) const {
    const auto* count = getAtlasDescriptorItemsRetainCounts()->get<String>(item->getPlistFileName()->getText());
    return count ? count->longLongValue() : 0;
}

// Zero goes in as null rather than as "0"; getRetainCount reads a missing text as 0.
void AtlasManager::setRetainCount(const AtlasDescriptorItem* item, long long count) {
    getAtlasDescriptorItemsRetainCounts()->setObject(count ? String::createWithFormat("%lld", count) : nullptr,
                                                     item->getPlistFileName()->getText());
}

bool AtlasManager::retainAtlas(const AtlasDescriptorItem* item) {
    const auto files = item->getFiles();
    if (files.empty())
        return false;
    // A count above zero may belong to an asynchronous load that hasn't come to this sheet yet, so
    // its files are read right now instead of being waited for. The count rises only after every
    // file was added.
    if (getRetainCount(item) == 0 || isLoading(item))
        for (const auto& file : files)
            if (!SpriteFrameCache::shared().addSheet(file))
                return false;
    setRetainCount(item, getRetainCount(item) + 1);
    return true;
}

// Items come from retainedByTag, where each stands for one raised count, so the count is at least
// 1 here. At 2 it just falls to 1; at 1 the files go first.
void AtlasManager::releaseAtlas(const AtlasDescriptorItem* item) {
    const long long count = getRetainCount(item);
    if (count == 1)
        std::ranges::for_each(item->getFiles(), unload);
    setRetainCount(item, count - 1);
}

// ---- Loading over time

void AtlasManager::retainAtlasesAsynchronously(const Array* tags, float duration, engine::Object* target,
                                               AtlasTargetInfo::Completion completion, engine::Object* userData) {
    auto* targetInfo = AtlasTargetInfo::create(target, completion, userData);
    auto* waiting = Array::create();
    for (const auto* tag : textsOf(tags)) {
        const StrongPointer<Array> retained = Array::create();
        retainedByTag[tag->getText()].push_back(retained);
        for (auto* item : getAtlasDescriptor()->getItemSetByTag(tag)->all<AtlasDescriptorItem>()) {
            const auto files = item->getFiles();
            if (files.empty())
                continue;
            retained->addObject(item);
            // A new sheet under two tags of this request is queued once: at the second tag its
            // count is already 1, and isLoading doesn't see the new list yet. A sheet that an
            // earlier request still waits for is queued again, so this request's completion waits
            // for it too.
            if (getRetainCount(item) == 0 || isLoading(item))
                for (const auto& file : files)
                    waiting->addObject(AtlasInfo::create(file, item, targetInfo));
            setRetainCount(item, getRetainCount(item) + 1);
        }
    }
    if (waiting->isEmpty())
        return targetInfo->complete();
    // loadNextAtlas takes from the end, so appending the older entries puts them first.
    waiting->addObjectsFromArray(getAtlasesToLoad());
    setAtlasesToLoad(waiting);
    // The older entries share the new time: 6 new files and 2 old ones in 2 seconds give one every
    // 0.25 seconds.
    mainScheduler()->scheduleSelector(&AtlasManager::loadNextAtlas, this,
                                      duration / static_cast<float>(waiting->count()), false);
}

// Compares names, since different item objects can stand for the same sheet.
bool AtlasManager::isLoading(const AtlasDescriptorItem* item) const {
    const auto waiting = getAtlasesToLoad() ? getAtlasesToLoad()->all<AtlasInfo>() : std::vector<AtlasInfo*>();
    return std::ranges::any_of(waiting, [item](const AtlasInfo* info) {
        return info->getItem()->getPlistFileName()->isEqual(item->getPlistFileName());
    });
}

bool AtlasManager::isWaiting(const AtlasTargetInfo* targetInfo) const {
    const auto left = getAtlasesToLoad()->all<AtlasInfo>();
    return std::ranges::any_of(left, [=](const AtlasInfo* info) { return info->getTargetInfo() == targetInfo; });
}

void AtlasManager::loadNextAtlas(float) {
    // Keeps the entry alive after it leaves the list; its item and target info are needed to the
    // end.
    const StrongPointer<AtlasInfo> next = engine::cast<AtlasInfo>(getAtlasesToLoad()->lastObject());
    getAtlasesToLoad()->removeLastObject();
    if (getRetainCount(next->getItem()) > 0)  // else it was released meanwhile
        SpriteFrameCache::shared().addSheet(next->getFile());
    // Asked before the list may become null, which isWaiting doesn't check. A request is over when
    // no entry left points to its target info, even if released sheets were skipped.
    const bool isOver = !isWaiting(next->getTargetInfo());
    if (getAtlasesToLoad()->isEmpty()) {
        // List and timer are cleared before the completion runs: done afterwards, this would wipe
        // out a request that the completion makes.
        setAtlasesToLoad(nullptr);
        mainScheduler()->unscheduleSelector(&AtlasManager::loadNextAtlas, this);
    }
    if (isOver)
        next->getTargetInfo()->complete();  // last: it may ask for more
}
