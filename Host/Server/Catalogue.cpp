/*
 * Reads each .json file directly inside the folder, without its subfolders, into one object; a
 * file that isn't valid JSON makes it throw.
 */
#include "Host/Server/Catalogue.h"

#include <filesystem>
#include <fstream>

namespace host {

nlohmann::ordered_json readCatalogue(const std::string& folder) {
    nlohmann::ordered_json catalogue = nlohmann::ordered_json::object();
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".json")
            catalogue[file.path().stem().string()] = nlohmann::ordered_json::parse(std::ifstream(file.path()));
    return catalogue;
}

}  // namespace host
