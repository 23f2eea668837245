/*
 * Turns descriptor plists into lists of sprite sheets by tag, filtered for the device at hand. A
 * batch reads its plist once, in init, and sorts the sheets into arrays by tag; the device is
 * judged then, not at lookup. AtlasDescriptor joins the answers of its batches. Whether a sheet's
 * files exist is left open until getFiles is called. Markers are replaced both in stored tags and
 * in tags looked up, so the two meet in the same form.
 */
#include "Classes/Resources/AtlasDescriptor.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

String* replacedMarkers(const std::string& text) {
    auto* replaced = String::create(text);
    MarkerUtils::replaceMarkersInString(replaced, MarkerUtilsMode::BaseFileName, nullptr);
    return replaced;
}

bool isFileExist(const std::string& name) {
    return engine::FileUtils::sharedFileUtils()->isFileExist(name);
}

// One matching word is enough, but "none" overrules even the matches before it. With "phone_2x
// tablet", when only isTablet() holds, the first word matches nothing and the second sets serves
// to true. Unknown words change nothing.
bool servesThisDevice(const String* classes) {
    if (classes->isEmpty())
        return true;
    const auto* device = locator()->getDeviceTypeRulePolicy();
    const std::pair<std::string_view, bool> known[] = {
        {"phone", device->isPhone()},      {"tablet", device->isTablet()},      {"phone_1x", device->isPhone1x()},
        {"phone_2x", device->isPhone2x()}, {"tablet_1x", device->isTablet1x()}, {"tablet_2x", device->isTablet2x()},
    };
    bool serves = false;
    for (const auto* word : StringUtils::splitString(classes, ' ')->all<String>()) {
        if (word->getText() == "none")
            return false;
        for (const auto& [name, matches] : known)
            serves = serves || (matches && word->getText() == name);
    }
    return serves;
}

}  // namespace

// ---- AtlasDescriptorItem

bool AtlasDescriptorItem::init(const String* plistFileName) {
    if (!plistFileName)
        return false;
    setPlistFileName(replacedMarkers(plistFileName->getText()));
    return true;
}

bool AtlasDescriptorItem::isMultipack() const {
    return getPlistFileName()->getText().find('%') != std::string::npos;
}

std::vector<std::string> AtlasDescriptorItem::getFiles() const {
    const std::string& name = getPlistFileName()->getText();
    if (!isMultipack())
        return isFileExist(name) ? std::vector{name} : std::vector<std::string>();
    std::vector<std::string> files;
    // The count of files found so far is the next number, so numbering starts at 0 and ends at the
    // first gap: with parts 0, 1 and 3 on disk the result is 0 and 1.
    for (std::string part; isFileExist(part = engine::formatText(name, files.size()));) {
        // Without a place for the number each round yields the same name, and the loop would not
        // end if it didn't stop at the repeat.
        if (!files.empty() && part == files.back())
            break;  // a percent sign, but no number
        files.push_back(part);
    }
    return files;
}

// ---- AtlasDescriptorItemBatch

bool AtlasDescriptorItemBatch::init(const String* plistFileName) {
    if (!plistFileName || !isFileExist(plistFileName->getText()))
        return false;
    const auto* tags = engine::readPropertyList(plistFileName->getText());
    if (!tags)
        return false;
    setPlistFileName(String::create(plistFileName->getText()));
    setNodeToSetDictionary(Dictionary::create());
    for (const auto& tag : *tags) {
        const auto* sheets = engine::cast<Dictionary>(tag.value);
        if (!sheets) {
            engine::log("%s: \"%s\" is no dictionary of sprite sheets", plistFileName->getCString(), tag.key.c_str());
            continue;
        }
        const auto* name = replacedMarkers(tag.key);
        // Two raw tags can become one once their markers are replaced; the second then adds to the
        // array of the first.
        auto* items = getItemSetForTag(name);
        // Stored before the sheets are tested, so a tag whose sheets all serve other devices has
        // an empty array, not null.
        if (!items)
            getNodeToSetDictionary()->setObject(items = Array::create(), name->getText());
        for (const auto& sheet : *sheets)
            if (const auto* classes = engine::cast<String>(sheet.value); classes && servesThisDevice(classes))
                items->addObject(AtlasDescriptorItem::create(String::create(sheet.key)));
    }
    return !getNodeToSetDictionary()->isEmpty();
}

Array* AtlasDescriptorItemBatch::getItemSetForTag(const String* tag) const {
    return tag ? getNodeToSetDictionary()->get<Array>(tag->getText()) : nullptr;
}

// ---- AtlasDescriptor

bool AtlasDescriptor::init(const String* plistFileName) {
    setItemBatches(Array::create());
    addAtlasDescriptorItemBatchForPlist(plistFileName);
    return true;
}

void AtlasDescriptor::addAtlasDescriptorItemBatchForPlist(const String* plistFileName) {
    getItemBatches()->addObject(AtlasDescriptorItemBatch::create(plistFileName));
}

// Batches keep the name as it was given, markers and all, so removal needs the same text as the
// addition.
void AtlasDescriptor::removeAtlasDescriptorItemBatchForPlist(const String* plistFileName) {
    for (auto* batch : getItemBatches()->all<AtlasDescriptorItemBatch>())
        if (batch->getPlistFileName()->isEqual(plistFileName))
            getItemBatches()->removeObject(batch);
}

// A tag such as "reels.plist" makes an item directly, without the batches and their device test,
// even if no descriptor lists it. ".plist" alone isn't longer than the ending and is looked up
// like other tags.
Array* AtlasDescriptor::getItemSetByTag(const String* tag) const {
    auto* items = Array::create();
    if (!tag)
        REPORT_ASSERTION("There is no tag to look for");
    else if (constexpr std::string_view ending = ".plist";
             tag->length() > ending.size() && tag->getText().ends_with(ending))
        items->addObject(AtlasDescriptorItem::create(tag));
    else
        for (const auto* name = replacedMarkers(tag->getText());
             const auto* batch : getItemBatches()->all<AtlasDescriptorItemBatch>())
            items->addObjectsFromArray(batch->getItemSetForTag(name));
    return items;
}
