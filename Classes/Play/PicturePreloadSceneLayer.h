#pragma once

#include "Classes/Play/GamePreloadSceneLayer.h"
#include "Classes/Play/PictureTable.h"

using PreloadStage = PictureStage;
using PreloadPicture = TablePicture;

/// A loading screen without a layout: its pictures from the lowest one up, and above them the percentage.
struct PicturePreload {
    struct Percentage {
        const char* font;
        engine::Point place;
        float height;  // of the letters
        engine::Color3 fill = {255, 255, 255};
        engine::Color3 stroke = {0, 0, 0};
        float strokeSize = 0;  // part of the letters' height
        engine::Action* (*motion)(const PreloadStage& stage) = nullptr;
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
    const PicturePreload& table;
    TablePictures pictures;
};
