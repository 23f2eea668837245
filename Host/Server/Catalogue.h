#pragma once

#include <nlohmann/json.hpp>
#include <string>

namespace host {

/// The files of a folder by their names without the ending.
nlohmann::json readCatalogue(const std::string& folder);

}  // namespace host
