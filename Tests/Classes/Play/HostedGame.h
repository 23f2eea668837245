#pragma once

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/Play/PlayedGame.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

/// A game in its scene, on the stage. The test plays the server.
struct HostedGame : PlayedGame {
    /// A game whose reels stop at once.
    struct Game : QuellarGameSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override;
        engine::Node* getSpinSwipeSensitiveNode() const override;
        void handleGameEvent(const GameEvent* event) override;
        void stopRoundAnimation() override;
        std::vector<std::string> heard;
    };

    HostedGame();
    /// In place of that layout: empty pages up to the foreground, which has `nodes`, each line indented as there.
    /// `more` are pages after it.
    void writeForeground(const std::string& nodes, const std::string& more = "");
    ~HostedGame() override;

    /// After the settings are made; the engine is ready to play.
    template <class Scene = Game>
    Scene* host() {
        writeGame();
        auto* layer = new Scene;
        show(engine::created(layer, layer->init(controller)));
        return layer;
    }
    static void play(float seconds);
    static std::string text(const engine::Node* parent, int tag);
    void writeGame();
    static void show(QuellarGameSceneLayer* scene);

    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    StrongPointer<GameController> controller;
};
