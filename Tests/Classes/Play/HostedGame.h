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
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        engine::Node* getSpinSwipeSensitiveNode() const override { return getLayerGame(); }
        void handleGameEvent(const GameEvent* event) override {
            heard.push_back(event->getName()->getText());
            QuellarGameSceneLayer::handleGameEvent(event);
        }
        void stopRoundAnimation() override {
            QuellarGameSceneLayer::stopRoundAnimation();
            didFinishStoppingRoundAnimation();
        }
        std::vector<std::string> heard;
    };

    HostedGame() {
        spins->setPlayLotteryService(engine::autoreleased(new PlayLotteryService));
        files->retainSearchPath(folder.path(""));
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
  Node
    size 960 640
    Menu 1
      MenuItem 5
        size 40 40
        position 300 20
      MenuItem 7
        size 100 100
        position 400 20
    Label 8
      font Arial
    Label 10
      font Arial
    Label 12
      font Arial
  Node
    size 960 640
    Label 3
      font Arial
end
)");
    }
    /// In place of that layout: empty pages up to the foreground, which has `nodes`, each line indented as there.
    /// `more` are pages after it.
    void writeForeground(const std::string& nodes, const std::string& more = "") {
        const std::string page = "  Node\n    size 960 640\n";
        folder.write("wheel.ccbi", "Node\n  size 960 640\n" + page + page + page + page + nodes + more + "end\n");
    }
    ~HostedGame() override {
        engine::Director::sharedDirector()->replaceScene(engine::Scene::create());
        frame();  // the game goes while everything that it uses is there
        files->releaseSearchPath(folder.path(""));
    }

    /// After the settings are made; the engine is ready to play.
    template <class Scene = Game>
    Scene* host() {
        settings->get<engine::Dictionary>("Game")->setObject(engine::String::create("wheel.ccbi"), "InterfaceFileName");
        engine::writePropertyList(settings, folder.path("wheel_quellar_game_configuration.plist"));
        controller = engine::autoreleased(new GameController);
        controller->setGameZone(session->getGameZone());
        controller->setGameplay(session);
        auto* layer = new Scene;
        engine::created(layer, layer->init(controller));
        engine::Director::sharedDirector()->replaceScene(engine::Scene::createAround(layer));
        play(1.1f);
        return layer;
    }
    static void play(float seconds) {
        for (; seconds > 0; seconds -= 0.02f)
            frame(0.02f);
    }
    static std::string text(const engine::Node* parent, int tag) {
        return parent->getChildByTag(tag) ? engine::cast<engine::Label>(parent->getChildByTag(tag))->getString() : "";
    }

    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    StrongPointer<GameController> controller;
};
