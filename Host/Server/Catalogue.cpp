#include "Host/Server/Catalogue.h"

#include <filesystem>
#include <fstream>

namespace host {

nlohmann::json readCatalogue(const std::string& folder) {
    nlohmann::json catalogue = nlohmann::json::object();
    for (const auto& file : std::filesystem::directory_iterator(folder))
        catalogue[file.path().stem().string()] = nlohmann::json::parse(std::ifstream(file.path()));
    return catalogue;
}

}  // namespace host
