/*
 * Reads JSON files of extra content and merges what they say into the content of other files. The
 * constructor parses the named files in the order given, and addTo applies them in that order, so
 * for a plain value the last one wins. For a draw each file is also parsed on its own, to look at
 * its keys.
 */
#include "Host/Server/Occasions.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace host {

using Json = nlohmann::json;

// A missing key starts as null and so takes the new value whole. Lists are joined, so [1] and [2]
// give [1, 2]; unlike kinds are replaced.
static void add(Json& content, const Json& more) {
    if (content.is_array() && more.is_array())
        content.insert(content.end(), more.begin(), more.end());
    else if (content.is_object() && more.is_object())
        for (const auto& [key, value] : more.items())
            add(content[key], value);
    else
        content = more;
}

Occasions::Names Occasions::all(const std::string& serverFolder) {
    Names names;
    for (const auto& file : std::filesystem::directory_iterator(serverFolder + "/Occasions"))
        if (file.path().extension() == ".json")
            names.push_back(file.path().stem());
    // The order of a directory is unspecified; sorted, the same seed draws the same names from the
    // same files.
    std::ranges::sort(names);
    return names;
}

Occasions::Names Occasions::draw(const std::string& serverFolder, std::mt19937& random) {
    constexpr std::size_t most = 6;
    Names names = all(serverFolder);
    std::erase_if(names, [&](const std::string& name) {  // that only open something for developers
        const Json occasion = Occasions(serverFolder, {name}).today[0];
        return occasion.size() == 1 && occasion.contains("start");
    });
    for (std::size_t last = names.size(); last > 1; --last)
        std::swap(names[last - 1], names[random() % last]);
    const std::size_t count = random() % (most + 1);
    // Finds a name's place in the shuffled list by its address, so it must get a reference into
    // names, not a copy.
    const auto isChosen = [&](const std::string& name) {
        return &name < names.data() + count || Occasions(serverFolder, {name}).today[0].value("always", false);
    };
    Names today;
    std::ranges::copy_if(names, std::back_inserter(today), isChosen);
    return today;
}

Occasions::Occasions(const std::string& serverFolder, const Names& names) {
    for (const auto& name : names)
        today.push_back(Json::parse(std::ifstream(serverFolder + "/Occasions/" + name + ".json")));
}

void Occasions::addTo(Json& content, const std::string& file) const {
    for (const auto& occasion : today)
        if (const auto more = occasion.find(file); more != occasion.end())
            add(content, *more);
}

Json Occasions::read(const std::string& file) const {
    Json content = Json::object();
    addTo(content, file);
    return content;
}

}  // namespace host
