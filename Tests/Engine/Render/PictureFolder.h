#pragma once

#include <string>

#include "Engine/Render/Picture.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

/// A folder for the pictures and sheets of one test.
class PictureFolder : public TemporaryFolder {
public:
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
};
