#include "Engine/Render/PictureFiles.h"

#include <plist/plist.h>

#include <cstdlib>
#include <fstream>
#include <iterator>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

namespace engine {

namespace {

std::optional<std::string> readFile(const std::string& fileName) {
    std::ifstream file(fileName, std::ios::binary);
    if (!file) {
        log("Can't read the file %s", fileName.c_str());
        return std::nullopt;
    }
    return std::string(std::istreambuf_iterator<char>(file), {});
}

std::string textOf(plist_t value) {
    char* text = nullptr;
    if (plist_get_node_type(value) == PLIST_KEY)
        plist_get_key_val(value, &text);
    else if (plist_get_node_type(value) == PLIST_STRING)
        plist_get_string_val(value, &text);
    std::string copy = text ? text : "";
    std::free(text);
    return copy;
}

Object* objectOf(plist_t value) {
    std::uint8_t flag = 0;
    std::uint64_t number = 0;
    double real = 0;
    switch (plist_get_node_type(value)) {
        case PLIST_BOOLEAN:
            plist_get_bool_val(value, &flag);
            return String::create(flag ? "1" : "0");
        case PLIST_UINT:
            plist_get_uint_val(value, &number);
            return String::create(std::to_string(number));
        case PLIST_REAL:
            plist_get_real_val(value, &real);
            return String::create(std::to_string(real));
        case PLIST_DICT: {
            auto* dictionary = Dictionary::create();
            plist_dict_iter position = nullptr;
            plist_dict_new_iter(value, &position);
            for (;;) {
                char* key = nullptr;
                plist_t entry = nullptr;
                plist_dict_next_item(value, position, &key, &entry);
                if (!entry)
                    break;
                dictionary->setObject(objectOf(entry), key);
                std::free(key);
            }
            std::free(position);
            return dictionary;
        }
        default:
            return String::create(textOf(value));
    }
}

}  // namespace

std::optional<Picture> readPicture(const std::string& fileName) {
    const auto bytes = readFile(fileName);
    if (!bytes)
        return std::nullopt;
    auto picture = decodePicture(*bytes);
    if (!picture)
        log("The picture %s is broken", fileName.c_str());
    return picture;
}

Dictionary* readPropertyList(const std::string& fileName) {
    const auto bytes = readFile(fileName);
    if (!bytes)
        return nullptr;
    plist_t root = nullptr;
    plist_from_memory(bytes->data(), static_cast<std::uint32_t>(bytes->size()), &root);
    auto* dictionary = root ? cast<Dictionary>(objectOf(root)) : nullptr;
    plist_free(root);
    if (!dictionary)
        log("The property list %s is broken", fileName.c_str());
    return dictionary;
}

std::string besideFile(const std::string& other, const std::string& name) {
    return other.substr(0, other.rfind('/') + 1) + name;
}

}  // namespace engine
