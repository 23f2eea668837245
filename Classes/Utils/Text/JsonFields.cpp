/*
 * Turns JSON texts into engine objects through the shared converter, and picks the leading
 * dictionaries out of an array.
 */
#include "Classes/Utils/Text/JsonFields.h"

#include "Classes/Utils/Text/CCJSONConverter.h"

std::vector<engine::Dictionary*> leadingObjects(const engine::Array* array) {
    std::vector<engine::Dictionary*> objects;
    for (unsigned index = 0; array && index < array->count(); ++index) {
        auto* object = array->at<engine::Dictionary>(index);
        // Stops rather than skips, so a place in the result is the same place in the array.
        if (!object)
            break;
        objects.push_back(object);
    }
    return objects;
}

engine::Dictionary* jsonObjectFrom(const char* text) {
    return text ? CCJSONConverter::sharedConverter()->dictionaryFrom(text) : nullptr;
}

engine::Array* jsonArrayFrom(const char* text) {
    return text ? CCJSONConverter::sharedConverter()->arrayFrom(text) : nullptr;
}
