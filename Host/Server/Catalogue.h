#pragma once

#include <nlohmann/json.hpp>
#include <string>

namespace host {

/// The files of a folder by their names without the ending. Their keys stay in the order of the files.
nlohmann::ordered_json readCatalogue(const std::string& folder);

}  // namespace host
