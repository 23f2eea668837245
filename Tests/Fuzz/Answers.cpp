// Feeds the readers of server answers with whatever leads to new code in them. Half of the changes are made to the
// bytes, half to the JSON values, which the bytes alone would hardly ever leave readable.

#include <cjson/cJSON.h>

#include <cstring>
#include <memory>
#include <random>
#include <vector>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Log.h"
#include "Tests/Classes/Model/Parsers/EveryAnswer.h"

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t maxSize);

namespace {

using Json = std::unique_ptr<cJSON, decltype(&cJSON_Delete)>;

// Lists the item itself and then, depth first, all below it, so the list has at least one entry.
// {"a": [1, 2]} gives four: the object, the array and both numbers.
void collect(cJSON* item, std::vector<cJSON*>& items) {
    items.push_back(item);
    for (cJSON* child = item->child; child; child = child->next)
        collect(child, items);
}

// The result belongs to the caller, who has to hang it into a tree or delete it. The fixed values
// sit at the edges of what readers convert: the ends of the int range, numbers far beyond it, and
// texts that look like other types. The last case copies a value of the tree with all its
// children, which puts known shapes in new places.
cJSON* someValue(std::minstd_rand& random, const std::vector<cJSON*>& items) {
    static constexpr double numbers[] = {0, 1, -1, 0.5, 2147483647, -2147483648., 1e18, 1e300, -1e300};
    static constexpr const char* texts[] = {"",     "0",         "-1",    "true", "1;2;;3", "{\"a\": [1]}",
                                            "[{}]", "/Date(1)/", "%s%d%n"};
    switch (random() % 7) {
        case 0:
            return cJSON_CreateNull();
        case 1:
            return cJSON_CreateBool(random() % 2);
        case 2:
            return cJSON_CreateNumber(numbers[random() % std::size(numbers)]);
        case 3:
            return cJSON_CreateString(texts[random() % std::size(texts)]);
        case 4:
            return cJSON_CreateObject();
        case 5:
            return cJSON_CreateArray();
        default:
            return cJSON_Duplicate(items[random() % items.size()], true);
    }
}

/// Replaces, adds or removes one value of the text.
std::string changed(const Json& json, std::minstd_rand& random) {
    std::vector<cJSON*> items;
    collect(json.get(), items);
    // May be a plain value. That has no children, so count is 0, child stays null and the first
    // branch below takes it.
    cJSON* parent = items[random() % items.size()];
    const int count = cJSON_GetArraySize(parent);
    cJSON* child =
        count ? cJSON_GetArrayItem(parent, static_cast<int>(random() % static_cast<unsigned>(count))) : nullptr;
    // One in eight changes adds a value, 7 in 32 remove one and 21 in 32 replace one. The root
    // itself stays, as child always hangs below a parent.
    if (!child || random() % 8 == 0)
        cJSON_AddItemToArray(parent, someValue(random, items));
    else if (random() % 4 == 0)
        cJSON_Delete(cJSON_DetachItemViaPointer(parent, child));
    else if (cJSON* value = someValue(random, items); child->string) {
        // A copy, because the name belongs to child, which is deleted by the replacement.
        const std::string key = child->string;
        cJSON_ReplaceItemInObjectCaseSensitive(parent, key.c_str(), value);
    } else {
        // An element of an array has no name to go by. value comes from the condition above and is
        // still in scope here.
        cJSON_ReplaceItemViaPointer(parent, child, value);
    }
    const std::unique_ptr<char, decltype(&cJSON_free)> text(cJSON_PrintUnformatted(json.get()), &cJSON_free);
    return text ? text.get() : "";
}

}  // namespace

extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t maxSize, unsigned seed) {
    std::minstd_rand random(seed);
    // The first numbers of such a simple generator follow the seed too closely to be a fair
    // choice.
    random.discard(2);
    if (random() % 2 == 0)
        return LLVMFuzzerMutate(data, size, maxSize);
    // The input has no terminating zero, so the parser needs its length.
    const Json json(cJSON_ParseWithLength(reinterpret_cast<const char*>(data), size), &cJSON_Delete);
    const std::string text = json ? changed(json, random) : "";
    // maxSize is the room in data. What doesn't parse, can't be printed or has grown too long is
    // changed as bytes instead.
    if (text.empty() || text.size() > maxSize)
        return LLVMFuzzerMutate(data, size, maxSize);
    std::memcpy(data, text.data(), text.size());
    return text.size();
}

// Runs once before the first input, so that no cJSON value is allocated one way and freed another.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
    engine::setLogSink({});
    CCJSONConverter::sharedConverter();  // which sets up how cJSON allocates
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    readAsEveryAnswer({reinterpret_cast<const char*>(data), size});
    return 0;
}
