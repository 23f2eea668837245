/*
 * Base fixture for tests that need a running scene. It puts a fresh scene on the shared Director,
 * sends touches straight to the touch dispatcher and advances time only when step() is called.
 * Resetting the Director afterwards keeps one test's nodes out of the next.
 */
#pragma once

#include <gtest/gtest.h>

#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"

/// A running scene whose frames and fingers the test moves.
class Stage : public ::testing::Test {
protected:
    Stage() {
        director->runWithScene(scene);
        // A scene given to the director starts with the next frame, so one is run here.
        step();
    }
    ~Stage() override { engine::Director::reset(); }

    void step(float seconds = 1.0f / 60, int frames = 1) {
        for (int i = 0; i < frames; ++i)
            director->stepFrame(seconds);
    }
    void down(engine::Point place, int finger = 0) { director->getTouchDispatcher()->touchBegan(finger, place); }
    void move(engine::Point place, int finger = 0) { director->getTouchDispatcher()->touchMoved(finger, place); }
    void up(engine::Point place, int finger = 0) { director->getTouchDispatcher()->touchEnded(finger, place); }
    void tap(engine::Point place) {
        down(place);
        up(place);
    }
    void swipe(engine::Point from, engine::Point to) {
        down(from);
        // Stops halfway, so the touched node gets two moves and not one jump.
        move(from + (to - from) * 0.5f);
        move(to);
        up(to);
    }

    engine::Director* director = engine::Director::sharedDirector();
    engine::Scene* scene = engine::Scene::create();
};
