/*
 * Gives the game its own type of pay line sprite, built from a line's picture and shown after a
 * delay for a given time.
 */
#pragma once

#include "Classes/Play/FallingItems/MatrixPayLineSprite.h"

class RediveZevoradudoPayLineSprite : public MatrixPayLineSprite {
public:
    /// Null without a picture.
    static RediveZevoradudoPayLineSprite* createWithLineSprite(engine::Sprite* line) {
        auto* sprite = new RediveZevoradudoPayLineSprite;
        return engine::created(sprite, sprite->initWithLineSprite(line));
    }
    void highlightLine(float delay, float duration) { showLine(delay, duration); }
};
