#pragma once

#include <span>
#include <vector>

#include "Classes/Play/GamePreloadSceneLayer.h"
#include "Engine/Math/Color.h"

/// What a motion is made for.
struct PreloadStage {
    engine::Node* picture;  // in its place already
    engine::Size screen;
    int copy;  // from 0 on
};

/// A picture of a loading screen. Places and sizes are parts of the screen, so that they fit every device.
struct PreloadPicture {
    struct Frames {
        int first = 0;
        int count = 0;
        int perSecond = 0;
    };

    /// With a place for the number of the frame, or of the copy. Without a name it is an area in its colour, or it
    /// holds its parts: those of one with a size are seen only inside it.
    const char* name = "";
    engine::Point place;
    float height = 0;  // width or height alone keep the proportions; without both the picture keeps its size
    float width = 0;
    engine::Point anchor = {0.5f, 0.5f};
    /// Begins anew whenever the screen changes its size. It may place the picture itself, and answer null.
    engine::Action* (*motion)(const PreloadStage& stage) = nullptr;
    Frames frames = {};
    int copies = 1;
    float rotation = 0;
    std::uint8_t opacity = 255;
    bool flipX = false;
    engine::Color4 color = {0, 0, 0, 0};
    std::span<const PreloadPicture> parts = {};  // counted from its own place on
};

/// A loading screen without a layout: its pictures from the lowest one up, and above them the percentage.
struct PicturePreload {
    struct Percentage {
        const char* font;
        engine::Point place;
        float height;  // of the letters
        engine::Color3 fill = {255, 255, 255};
        engine::Color3 stroke = {0, 0, 0};
        float strokeSize = 0;  // part of the letters' height
    };

    std::span<const PreloadPicture> pictures;
    Percentage percentage;
};

/// Shows the loading screen that a game's table describes.
class PicturePreloadSceneLayer : public GamePreloadSceneLayer {
public:
    /// For the list of games, with the game's table.
    template <const PicturePreload& pictures>
    static GamePreloadSceneLayer* create(::GameController* controller, bool forGame) {
        auto* layer = new PicturePreloadSceneLayer(pictures);
        return engine::created(layer, layer->initWithGameController(controller, forGame));
    }
    /// The table isn't copied.
    explicit PicturePreloadSceneLayer(const PicturePreload& table) : table(table) {}

    bool shouldClipToBounds() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

private:
    struct Shown {
        StrongPointer<engine::Node> node;
        const PreloadPicture* picture;
        int copy;
    };
    void show(std::span<const PreloadPicture> pictures, engine::Node* holder);
    void arrange(const Shown& one) const;

    const PicturePreload& table;
    std::vector<Shown> shown;
};
