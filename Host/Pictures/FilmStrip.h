#pragma once

#include "Engine/Render/Picture.h"

namespace host {

/// Small pictures of the screen, one below the other, as time goes by.
class FilmStrip {
public:
    /// Lets the time pass. Whether a picture is wanted now.
    bool isDue(float seconds);
    void add(const engine::Picture& screen);
    /// More than one picture, which others show, too.
    bool showsTimePass() const { return strip.height > frameHeight; }
    bool isFull() const { return strip.height + frameHeight > engine::Picture::longestSide; }
    const engine::Picture& develop() const { return strip; }

    static constexpr int reduction = 3;

private:
    static constexpr float betweenPictures = 1.5f;
    float untilTheNext = betweenPictures;
    int frameHeight = 0;
    engine::Picture strip;
};

}  // namespace host
