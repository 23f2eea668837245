#pragma once

#include <nlohmann/json.hpp>
#include <random>
#include <string>
#include <vector>

namespace host {

/// What the casino has on some days only: files in `Server/Occasions/`. The keys of each are names of other files
/// there, without the ending, and its values are what these get: objects are merged key by key, lists get more entries.
class Occasions {
public:
    using Names = std::vector<std::string>;

    /// All of them that there are, by name.
    static Names all(const std::string& serverFolder);
    /// Some for a day, and those that say `"always"`.
    static Names draw(const std::string& serverFolder, std::mt19937& random);

    Occasions(const std::string& serverFolder, const Names& names);

    void addTo(nlohmann::json& content, const std::string& file) const;
    /// All that they say of a file that is nowhere else.
    nlohmann::json read(const std::string& file) const;

private:
    std::vector<nlohmann::json> today;
};

}  // namespace host
