#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "Engine/Render/Picture.h"

/// A folder for the pictures and sheets of one test.
class PictureFolder {
public:
    PictureFolder() : folder(std::filesystem::temp_directory_path() / ("pictures" + std::to_string(::getpid()))) {
        std::filesystem::create_directories(folder);
    }
    ~PictureFolder() { std::filesystem::remove_all(folder); }

    std::string path(const std::string& name) const { return folder / name; }
    void write(const std::string& name, const std::string& content) const {
        std::ofstream(path(name), std::ios::binary) << content;
    }
    std::string read(const std::string& name) const {
        std::ifstream file(path(name), std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(file), {});
    }

    /// A sheet of 8 x 8 pixels, transparent but for one pixel: (1, 0) from the upper left corner. Of its frames, 4 x 2
    /// pixels each, "upright" has this pixel at its own (1, 0); "turned" lies on its side, "cut" lost its borders.
    void writeSheet() const {
        auto picture = engine::Picture::blank(8, 8);
        std::fill_n(picture.at(1, 0), 4, 255);
        engine::writePng(picture, path("sheet.png"));
        const auto frame = [](const char* name, const char* entries) {
            return "<key>" + std::string(name) + "</key><dict><key>frame</key><string>{{0,0},{4,2}}</string>" +
                   entries + "</dict>";
        };
        write("sheet.plist",
              "<plist version=\"1.0\"><dict><key>metadata</key><dict><key>textureFileName</key>"
              "<string>sheet.png</string></dict><key>frames</key><dict>" +
                  frame("upright", "") + frame("turned", "<key>rotated</key><true/>") +
                  frame("cut",
                        "<key>offset</key><string>{1,-2}</string>"
                        "<key>sourceSize</key><string>{10,8}</string>") +
                  "</dict></dict></plist>");
    }

private:
    std::filesystem::path folder;
};
