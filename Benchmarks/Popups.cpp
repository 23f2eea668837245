// Opening a popup with a layout of 200 nodes above the splash: what its first frame takes beyond one of the splash
// alone, software rendering and all, in CPU time. The layout is read each time, and its letters are new ones; its sheet
// is the one that popups share. It must stay under the 16 ms of a frame, also for the program's very first popup.
//
// To be run from the project's folder.

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "Benchmarks/Frames.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Render/SpriteFrameCache.h"

using namespace engine;

namespace {

// Sets up a temporary content folder in front of the real one, shows the splash, and then opens
// and dismisses the same popup round after round. Each round writes a new layout file, times
// frames of the splash alone, and then times the opening together with the popup's first frame.
// The difference of the two is the result. The first round is also judged by itself, since nothing
// of a popup has been used before it.
constexpr int rows = 24;  // of eight nodes each
constexpr int rounds = 31;
constexpr int framesOfSplash = 60;

// Found in place of the project's own file of that name, which it uses as its base under the name
// sample.plist. The path "1,100" leads by tags through Node 1 to Menu 100 in the layout below, so
// the two must agree.
const char* configuration = R"(<plist version="1.0"><dict><key>General</key><dict>
    <key>BaseConfigurationFileName</key><string>sample.plist</string>
</dict><key>Offers</key><dict>
    <key>InterfaceFileName</key><string>offers.ccbi</string>
    <key>AtlasDescriptorTags</key><array><string>common_popup</string></array>
    <key>TagPaths</key><dict><key>CloseMenu</key><string>1,100</string></dict>
</dict></dict></plist>)";

/// A list of offers, each with its picture, name, price and button.
std::string layout(float fontSize) {
    // Gives six decimals, such as "16.100000" for the second round.
    const std::string size = std::to_string(fontSize);
    std::string text =
        "Node\n  size 1136 640\n  timeline Default Timeline\n    duration 1\n    autoplay\n"
        "  Node 1\n    size 1136 640\n    Menu 100\n      SpriteMenuItem 1\n        normal lamp.png\n"
        "        position 1100 600\n";
    // Each row adds eight nodes, counting the button's label inside its menu item. With the four
    // above them the text describes 24 * 8 + 4 = 196 nodes.
    for (int row = 0; row < rows; ++row) {
        const std::string number = std::to_string(row);
        // Three columns of eight offers: the last one is at 760, 545 and ends at 1110, 615, still
        // inside the view.
        text += "    Node " + number + "\n      position " + std::to_string(row % 3 * 370 + 20) + " " +
                std::to_string(row / 3 * 75 + 20) + "\n      size 350 70\n";
        text += "      NineSliceSprite 1\n        frame lamp.png\n        size 350 70\n        position 175 35\n";
        text +=
            "      Sprite 2\n        frame lamp.png\n        position 40 35\n        in Default Timeline\n"
            "          opacity\n            0 0\n            1 255 out 2\n";
        text += "      Label 3\n        text Offer " + number + "\n        fontSize " + size +
                "\n        position 150 45\n        strokeSize 2\n";
        text += "      Label 4\n        text " + std::to_string(row * 7919 + 1000) + " coins\n        fontSize " +
                size + "\n        position 150 18\n";
        text +=
            "      Menu 5\n        SpriteMenuItem 1\n          normal lamp.png\n          position 300 35\n"
            "          Label\n            text Buy\n            fontSize " +
            size + "\n            position 16 16\n";
    }
    return text + "end\n";
}

}  // namespace

int main() {
    const AutoreleasePool pool;
    const auto folder = std::filesystem::temp_directory_path() / "PopupsBenchmark";
    std::filesystem::create_directories(folder);
    // Overwrites, because a run that broke off leaves its folder behind and the copy would
    // otherwise throw.
    std::filesystem::copy_file("Content/Configuration/gui_configuration.plist", folder / "sample.plist",
                               std::filesystem::copy_options::overwrite_existing);
    // The unnamed stream is closed at the end of the statement, so the file is complete before
    // anything reads it.
    std::ofstream(folder / "gui_configuration.plist") << configuration;
    auto* files = FileUtils::sharedFileUtils();
    files->setWritablePath(folder.string() + "/");
    const ContentFolders content("Content/");
    files->retainSearchPath(folder.string() + "/");  // comes first

    auto view = GLView::open("Popups", {1136, 640});
    auto* director = Director::sharedDirector();
    director->setFrameSize(view->getPixels());
    director->setRenderer(GLRenderer::create());
    // The layouts refer to this frame by name, so it has to be registered before the first popup
    // is made.
    SpriteFrameCache::shared().addFrame(SpriteFrame::createWithTexture(Texture::create(Picture::blank(32, 32))),
                                        "lamp.png");
    const auto draw = [&] {
        director->stepFrame(1 / 60.0f);
        view->present();
        // Waits until the frame is really drawn; otherwise part of its rendering could fall
        // outside the measured time.
        glFinish();
    };
    auto* manager = IocContainer::sharedInstance()->getGUIManager();
    manager->presentSplashScene(SplashSceneType::Default, false);
    // Lets the splash get past its own first frames, so that they do not weigh on the first round.
    for (int frame = 0; frame < framesOfSplash; ++frame)
        draw();

    std::vector<double> opening, ratios;
    int nodes = 0;
    for (int round = 0; round < rounds; ++round) {
        // A size not used before, from 16.0 in the first round to 19.0 in the last, so that
        // letters of an earlier round do not fit.
        std::ofstream(folder / "offers.ccbi") << layout(16 + static_cast<float>(round) / 10);
        // Measured anew in each round while no popup is up, as an average over 60 frames, so that
        // it follows the current load of the machine.
        const double empty = timeOfFrame(draw);
        const double start = cpuSeconds();
        {
            // Drained at the end of this block, before the clock is read, so the release of
            // temporary objects counts as part of opening.
            const AutoreleasePool frame;
            manager->presentPopupLayer(GUIConfigurablePopupLayer::create(Array::create({String::create("Offers")})),
                                       true);
            draw();
        }
        const double whole = (cpuSeconds() - start) * 1000;
        // If the whole takes 20 ms and a frame of the splash 8 ms, opening counts as 12 ms and the
        // ratio is 2.5.
        opening.push_back(whole - empty);
        ratios.push_back(whole / empty);
        nodes = 0;
        // Counts while the popup is still in the queue, so this must come before it is dismissed.
        // The callback returns true each time, as the count is at least 1 by then.
        NodeUtils::foreachRecursively(static_cast<Node*>(director->getPopupsQueue()->firstObject()),
                                      [&](Node*) { return ++nodes > 0; });
        manager->dismissTopPopupLayer();
    }
    // The first value must be taken before the median, which reorders the vector.
    const double first = opening.front(), usual = median(opening);
    std::printf("a popup of %d nodes: %.2f ms to open, the very first one %.2f ms; ratio to a frame without it %.2f\n",
                nodes, usual, first, median(ratios));
    director->setRenderer(nullptr);
    IocContainer::reset();
    Director::reset();
    std::filesystem::remove_all(folder);
    // Both the median and the very first opening have to stay under the limit; a good median does
    // not make up for a slow start.
    return std::max(usual, first) < 16 ? 0 : 1;
}
