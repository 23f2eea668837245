#pragma once

#include "Engine/Nodes/Sprite.h"

/// Takes the place of a pay line's picture in the layout, and shows and hides it.
class MatrixPayLineSprite : public engine::Sprite {
public:
    /// The picture has no parent any more. Null without one.
    static MatrixPayLineSprite* createWithLineSprite(engine::Sprite* line);
    virtual bool initWithLineSprite(engine::Sprite* line);

    virtual void showLine(float delay, float duration) { fadeLine(delay, duration, 255); }
    virtual void hideLine(float delay, float duration) { fadeLine(delay, duration, 0); }

private:
    void fadeLine(float delay, float duration, float opacity);

    engine::Sprite* lineSprite = nullptr;  // a child
};
