/*
 * Parses JSON with cJSON into a temporary tree and walks that tree to build engine objects, which
 * go to the caller autoreleased. Creating the shared converter installs allocation hooks for the
 * whole process, and a thread-local pointer tells them whether a parse by this code is running.
 * While it is, the pieces come from the Tree's own blocks and vanish with it, so the conversion
 * must finish before the Tree goes out of scope.
 */
#include "Classes/Utils/Text/CCJSONConverter.h"

#include <cjson/cJSON.h>

#include <cstddef>
#include <cstdlib>
#include <memory_resource>

#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Retained.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"

namespace {

/// Where cJSON's pieces go while this thread parses here; null for everyone else's.
thread_local std::pmr::memory_resource* treeMemory = nullptr;

void* allocatePiece(std::size_t size) {
    return treeMemory ? treeMemory->allocate(size) : std::malloc(size);
}

void freePiece(void* piece) {
    // Pieces from a tree's blocks didn't come from malloc, so std::free would corrupt the heap;
    // they go when the blocks do.
    if (!treeMemory)
        std::free(piece);
}

/// A parsed text. Its thousands of small pieces lie in a few blocks, which are freed together: that halves
/// the time of a conversion.
class Tree {
public:
    explicit Tree(std::string_view text) {
        treeMemory = &blocks;
        root = cJSON_ParseWithLength(text.data(), text.size());
        // Resetting the pointer sends later cJSON work on this thread back to malloc, so nothing
        // else lands in blocks that are about to go.
        treeMemory = nullptr;
    }

    // Points into the blocks; null when the text doesn't parse.
    const cJSON* root;

private:
    std::byte firstBlock[32 * 1024];  // enough for a spin
    std::pmr::monotonic_buffer_resource blocks{firstBlock, sizeof firstBlock};
};

engine::Retained<engine::Object> converted(const cJSON* item);

template <class T>
engine::Retained<T> made(T* object) {
    return engine::Retained<T>::adopt(object);  // past the autorelease pool, which only costs here
}

std::size_t childrenOf(const cJSON* parent) {
    return static_cast<std::size_t>(cJSON_GetArraySize(parent));
}

engine::Retained<engine::Array> convertedArray(const cJSON* parent) {
    auto array = made(new engine::Array);
    array->reserve(childrenOf(parent));
    for (const cJSON* item = parent->child; item; item = item->next)
        array->addObject(converted(item));
    return array;
}

engine::Retained<engine::Dictionary> convertedDictionary(const cJSON* parent) {
    auto dictionary = made(new engine::Dictionary);
    dictionary->reserve(childrenOf(parent));
    for (const cJSON* item = parent->child; item; item = item->next)
        dictionary->setObject(converted(item), item->string);
    return dictionary;
}

/// cJSON refuses texts nested deeper than 1000 levels, which bounds the recursion.
engine::Retained<engine::Object> converted(const cJSON* item) {
    // cJSON puts flags in the bits above the low byte, so they are masked off before the kinds are
    // compared.
    switch (item->type & 0xFF) {
        case cJSON_Object:
            return convertedDictionary(item).get();
        case cJSON_Array:
            return convertedArray(item).get();
        case cJSON_String:
            return made<engine::Object>(new engine::String(item->valuestring));
        case cJSON_Number:
            return made<engine::Object>(new engine::CCNumber(item->valuedouble));
        case cJSON_True:
        case cJSON_False:
            return made<engine::Object>(new engine::Boolean((item->type & 0xFF) == cJSON_True));
        default:
            return made<engine::Object>(new engine::CCNull);
    }
}

template <class T>
T* autoreleased(const engine::Retained<T>& object) {
    // This extra hold is the one that the pool releases later; the Retained still drops its own.
    object->retain();
    return engine::autoreleased(object.get());
}

}  // namespace

CCJSONConverter::CCJSONConverter() {
    cJSON_Hooks hooks{allocatePiece, freePiece};
    cJSON_InitHooks(&hooks);
}

CCJSONConverter* CCJSONConverter::sharedConverter() {
    static CCJSONConverter converter;
    return &converter;
}

engine::Object* CCJSONConverter::objectFrom(std::string_view text) const {
    const Tree tree(text);
    return tree.root ? autoreleased(converted(tree.root)) : nullptr;
}

engine::Dictionary* CCJSONConverter::dictionaryFrom(std::string_view text) const {
    const Tree tree(text);
    return cJSON_IsObject(tree.root) ? autoreleased(convertedDictionary(tree.root)) : nullptr;
}

engine::Array* CCJSONConverter::arrayFrom(std::string_view text) const {
    const Tree tree(text);
    if (!cJSON_IsArray(tree.root))
        REPORT_ASSERTION("CCJSONConverter:wrong json format");
    // {"a":1,"b":2} gives [1,2], since the walk follows the children and ignores their names. A
    // root such as 5 has no children and gives an empty array.
    return tree.root ? autoreleased(convertedArray(tree.root)) : engine::Array::create();
}
