/*
 * Converts between property lists and the engine's objects, using libplist. Reading parses the
 * bytes into a plist tree, and objectIn() copies that into arrays, dictionaries and strings;
 * writing builds a tree with nodeOf() and saves it as XML. Numbers, booleans, dates and data all
 * become strings when read, and scalars are written as strings too, so a round trip keeps the text
 * but not the type. Nesting is limited before the parser sees XML and again while copying.
 */
#include "Engine/Files/PropertyList.h"

#include <plist/plist.h>

#include <cstdlib>
#include <ctime>
#include <memory>

#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Files/FileUtils.h"

namespace engine {

namespace {

constexpr int deepest = 200;  // no honest file nests so far, and a broken one must not fill the stack

// Frees a whole tree from its root, also on early returns.
struct FreePlist {
    void operator()(void* node) const { plist_free(node); }
};
using Plist = std::unique_ptr<void, FreePlist>;

// Copies a buffer that the library allocated and frees it; null gives an empty text.
std::string taken(char* text, std::size_t length) {
    std::string copy(text ? text : "", text ? length : 0);
    std::free(text);
    return copy;
}

std::string taken(char* text) {
    return taken(text, text ? std::char_traits<char>::length(text) : 0);
}

// ---- Reading

std::string scalarIn(plist_t node) {
    char* text = nullptr;
    std::uint8_t flag = 0;
    std::uint64_t number = 0;
    double real = 0;
    std::int32_t seconds = 0;
    std::int32_t microseconds = 0;
    switch (plist_get_node_type(node)) {
        case PLIST_BOOLEAN:
            plist_get_bool_val(node, &flag);
            return flag ? "1" : "0";
        case PLIST_UINT:
            plist_get_uint_val(node, &number);
            // Negative numbers come as large unsigned ones, so 2^64 - 5 turns back into "-5".
            return std::to_string(static_cast<std::int64_t>(number));
        case PLIST_REAL:
            plist_get_real_val(node, &real);
            return textOf(real);
        case PLIST_DATE: {
            constexpr std::time_t secondsUntil2001 = 978307200;
            plist_get_date_val(node, &seconds, &microseconds);
            // The file counts from the start of 2001 and time_t from 1970. A value of 86400 gives
            // 978393600, written as "2001-01-02T00:00:00Z"; fractions of a second are dropped.
            const std::time_t time = secondsUntil2001 + seconds;
            std::tm parts{};
            char date[32];
            // strftime() answers the length, here 20 characters, which becomes the length of the
            // string.
            return {date, std::strftime(date, sizeof date, "%Y-%m-%dT%H:%M:%SZ", gmtime_r(&time, &parts))};
        }
        case PLIST_DATA:
            // Data may contain zero bytes, so the length comes from the library and isn't searched
            // for.
            plist_get_data_val(node, &text, &number);
            return taken(text, number);
        case PLIST_KEY:
            plist_get_key_val(node, &text);
            return taken(text);
        default:
            plist_get_string_val(node, &text);
            return taken(text);
    }
}

/// Null when it nests too deep.
Object* objectIn(plist_t node, int depth) {
    // The root has depth 0, so something at depth 201 is refused. The null goes up through all
    // callers, and the whole list is given up rather than cut short.
    if (depth > deepest)
        return nullptr;
    if (plist_get_node_type(node) == PLIST_ARRAY) {
        auto* array = Array::create();
        plist_array_iter position = nullptr;
        plist_array_new_iter(node, &position);
        // The library leaves the iterator to the caller; this frees it at each of the returns
        // below.
        const std::unique_ptr<void, decltype(&std::free)> freed(position, std::free);
        for (;;) {
            plist_t element = nullptr;
            plist_array_next_item(node, position, &element);
            // A null element marks the end, so an empty array returns here in the first round.
            if (!element)
                return array;
            auto* object = objectIn(element, depth + 1);
            if (!object)
                return nullptr;
            array->addObject(object);
        }
    }
    if (plist_get_node_type(node) != PLIST_DICT)
        return String::create(scalarIn(node));
    auto* dictionary = Dictionary::create();
    plist_dict_iter position = nullptr;
    plist_dict_new_iter(node, &position);
    const std::unique_ptr<void, decltype(&std::free)> freed(position, std::free);
    for (;;) {
        char* key = nullptr;
        plist_t value = nullptr;
        plist_dict_next_item(node, position, &key, &value);
        // Here a null value marks the end.
        if (!value)
            return dictionary;
        // Taken over before the value is converted, so the key is freed even if that fails.
        const std::string name = taken(key);
        auto* object = objectIn(value, depth + 1);
        if (!object)
            return nullptr;
        dictionary->setObject(object, name);
    }
}

/// Whether XML nests too deep: the library would fill the stack.
bool nestsTooDeep(std::string_view xml) {
    // Counts tags without parsing: an opening one adds 1, a closing one takes 1 away, and the
    // search stops as soon as the limit is passed.
    int depth = 0;
    for (std::size_t tag = xml.find('<'); tag != xml.npos && depth <= deepest; tag = xml.find('<', tag + 1)) {
        // Six characters are enough for "/array", the longest one compared. An empty "<array/>"
        // doesn't match "array>", so it rightly counts for nothing, having no closing tag.
        const std::string_view rest = xml.substr(tag + 1, 6);
        depth += rest.starts_with("array>") || rest.starts_with("dict>");
        depth -= rest.starts_with("/array") || rest.starts_with("/dict");
    }
    return depth > deepest;
}

// ---- Writing

plist_t nodeOf(const Object* object);

// Appending hands the element's node over to the array, so freeing the root frees all of them.
plist_t nodeOf(const Array& array) {
    plist_t node = plist_new_array();
    for (const Object* element : array)
        plist_array_append_item(node, nodeOf(element));
    return node;
}

plist_t nodeOf(const Dictionary& dictionary) {
    plist_t node = plist_new_dict();
    // A dictionary with numbers as keys gets them as text, since a plist has text keys: 7 becomes
    // "7".
    for (const auto& entry : dictionary)
        plist_dict_set_item(node, (entry.hasNumber ? std::to_string(entry.number) : entry.key).c_str(),
                            nodeOf(entry.value));
    return node;
}

std::string scalarOf(const Object* scalar) {
    if (const auto* text = cast<const String>(scalar))
        return text->getText();
    if (const auto* integer = cast<const Integer>(scalar))
        return std::to_string(integer->getValue());
    if (const auto* real = cast<const Double>(scalar))
        return textOf(real->getValue());
    if (const auto* flag = cast<const Boolean>(scalar))
        return flag->getValue() ? "1" : "0";
    // When both readings agree, the number is whole and is written without a fraction: 3.0 becomes
    // "3", while 2.5 goes through textOf().
    if (const auto* number = cast<const CCNumber>(scalar))
        return static_cast<double>(number->getLongLongValue()) == number->getDoubleValue()
                   ? std::to_string(number->getLongLongValue())
                   : textOf(number->getDoubleValue());
    // An object of another type leaves an empty text.
    return "";
}

plist_t nodeOf(const Object* object) {
    if (const auto* array = cast<const Array>(object))
        return nodeOf(*array);
    if (const auto* dictionary = cast<const Dictionary>(object))
        return nodeOf(*dictionary);
    return plist_new_string(scalarOf(object).c_str());
}

}  // namespace

Object* parsePropertyList(std::string_view bytes, const std::string& name) {
    plist_t root = nullptr;
    const auto length = static_cast<std::uint32_t>(bytes.size());
    // The depth is counted in XML alone. A list that nests too deep isn't parsed, so root stays
    // null and it is reported as broken.
    if (plist_is_binary(bytes.data(), length) || !nestsTooDeep(bytes))
        plist_from_memory(bytes.data(), length, &root);
    // The objects are copies, so the tree can go when this returns.
    const Plist freed(root);
    auto* object = root ? objectIn(root, 0) : nullptr;
    if (!object)
        log("The property list %s is broken", name.c_str());
    return object;
}

Dictionary* readPropertyList(const std::string& fileName) {
    const auto bytes = FileUtils::sharedFileUtils()->readFile(fileName);
    auto* root = bytes ? parsePropertyList(*bytes, fileName) : nullptr;
    auto* dictionary = cast<Dictionary>(root);
    // An unreadable file and a broken list were already logged by the calls above; what is left is
    // a good list with another root, such as an array.
    if (root && !dictionary)
        log("The property list %s has no dictionary at its root", fileName.c_str());
    return dictionary;
}

// The root must not be null. The XML is built in memory first, then replaces the file as a whole.
bool writePropertyList(const Dictionary* root, const std::string& path) {
    const Plist node(nodeOf(*root));
    char* xml = nullptr;
    std::uint32_t length = 0;
    plist_to_xml(node.get(), &xml, &length);
    return FileUtils::writeFile(path, taken(xml, length));
}

}  // namespace engine
