#pragma once

#include "Classes/Play/CCBPreloadSceneLayer.h"

/// A loading screen with sentences that take turns: each swells, rests and fades.
class MotivationPreloadSceneLayer : public CCBPreloadSceneLayer {
public:
    struct Motivation {
        const char* keyFormat;  // of the texts, with a place for the number
        int count;
        const char* tagPath;     // of what swells, in the layout; its child 1 is the label
        float pauseBetween = 0;  // seconds without a sentence
    };
    explicit MotivationPreloadSceneLayer(const Motivation& motivation) : motivation(motivation) {}

    engine::Node* getMotivationNode() const;
    engine::Label* getMotivationLabel() const;
    virtual void updateMotivationLabelString();
    void createGUI() override;
    void updateGUI() override;

private:
    void writeSentence();
    void runMotivationLabel(float);

    Motivation motivation;
    int sentence = 0;
};
