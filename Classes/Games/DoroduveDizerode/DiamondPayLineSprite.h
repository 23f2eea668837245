#pragma once

#include "Classes/Play/FallingItems/MatrixPayLineSprite.h"

/// A pay line that shines while it wins.
class DiamondPayLineSprite : public MatrixPayLineSprite {
public:
    /// Null without a picture.
    static DiamondPayLineSprite* createWithLineSprite(engine::Sprite* line);
    bool initWithLineSprite(engine::Sprite* line) override;

    void highlightLine(float delay, float duration);
    void hideLine(float delay, float duration) override;

private:
    engine::Sprite* activeLineSprite = nullptr;
};
