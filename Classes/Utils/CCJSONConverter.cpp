#include "Classes/Utils/CCJSONConverter.h"

#include <cjson/cJSON.h>

#include <memory>

#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Retained.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"

namespace {

using Tree = std::unique_ptr<cJSON, decltype(&cJSON_Delete)>;

Tree parsed(std::string_view text) {
    return {cJSON_ParseWithLength(text.data(), text.size()), &cJSON_Delete};
}

engine::Retained<engine::Object> converted(const cJSON* item);

template <class T>
engine::Retained<T> made(T* object) {
    return engine::Retained<T>::adopt(object);  // past the autorelease pool, which only costs here
}

engine::Retained<engine::Array> convertedArray(const cJSON* parent) {
    auto array = made(new engine::Array);
    for (const cJSON* item = parent->child; item; item = item->next)
        array->addObject(converted(item));
    return array;
}

engine::Retained<engine::Dictionary> convertedDictionary(const cJSON* parent) {
    auto dictionary = made(new engine::Dictionary);
    for (const cJSON* item = parent->child; item; item = item->next)
        dictionary->setObject(converted(item), item->string);
    return dictionary;
}

/// cJSON refuses texts nested deeper than 1000 levels, which bounds the recursion.
engine::Retained<engine::Object> converted(const cJSON* item) {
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
    object->retain();
    return engine::autoreleased(object.get());
}

}  // namespace

CCJSONConverter* CCJSONConverter::sharedConverter() {
    static CCJSONConverter converter;
    return &converter;
}

engine::Dictionary* CCJSONConverter::dictionaryFrom(std::string_view text) const {
    const Tree root = parsed(text);
    return cJSON_IsObject(root.get()) ? autoreleased(convertedDictionary(root.get())) : nullptr;
}

engine::Array* CCJSONConverter::arrayFrom(std::string_view text) const {
    const Tree root = parsed(text);
    if (!cJSON_IsArray(root.get()))
        REPORT_ASSERTION("CCJSONConverter:wrong json format");
    return root ? autoreleased(convertedArray(root.get())) : engine::Array::create();
}
