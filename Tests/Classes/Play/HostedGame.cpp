/*
 * Puts a whole game on the stage from files in a temporary folder. The constructor writes the
 * layout and adds the folder to the search paths, writeGame() adds the settings and makes the
 * controller, and show() brings the scene up and lets it run. Settings and layout must therefore
 * be complete before host().
 */
#include "Tests/Classes/Play/HostedGame.h"

bool HostedGame::Game::shouldCreateTopInfoBarLayer() const {
    return false;
}

engine::Node* HostedGame::Game::getSpinSwipeSensitiveNode() const {
    return getLayerGame();
}

void HostedGame::Game::handleGameEvent(const GameEvent* event) {
    // Noted before the base class handles it, so an event raised during the handling comes after
    // this one in the list.
    heard.push_back(event->getName()->getText());
    QuellarGameSceneLayer::handleGameEvent(event);
}

void HostedGame::Game::stopRoundAnimation() {
    QuellarGameSceneLayer::stopRoundAnimation();
    // Reports the end at once, so a round goes on without waiting for the reels.
    didFinishStoppingRoundAnimation();
}

HostedGame::HostedGame() {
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

void HostedGame::writeForeground(const std::string& nodes, const std::string& more) {
    const std::string page = "  Node\n    size 960 640\n";
    // Replaces the layout from the constructor. The nodes continue the fourth page by their
    // indentation.
    folder.write("wheel.ccbi", "Node\n  size 960 640\n" + page + page + page + page + nodes + more + "end\n");
}

HostedGame::~HostedGame() {
    engine::Director::sharedDirector()->replaceScene(engine::Scene::create());
    // The new scene takes over in a frame, so one has to pass before the folder and the services
    // go.
    frame();  // the game goes while everything that it uses is there
    files->releaseSearchPath(folder.path(""));
}

void HostedGame::play(float seconds) {
    // 0.1 seconds are about five frames; zero gives none.
    for (; seconds > 0; seconds -= 0.02f)
        frame(0.02f);
}

std::string HostedGame::text(const engine::Node* parent, int tag) {
    return parent->getChildByTag(tag) ? engine::cast<engine::Label>(parent->getChildByTag(tag))->getString() : "";
}

void HostedGame::writeGame() {
    settings->get<engine::Dictionary>("Game")->setObject(engine::String::create("wheel.ccbi"), "InterfaceFileName");
    engine::writePropertyList(settings, folder.path("wheel_quellar_game_configuration.plist"));
    controller = engine::autoreleased(new GameController);
    controller->setGameZone(session->getGameZone());
    controller->setGameplay(session);
}

void HostedGame::show(QuellarGameSceneLayer* scene) {
    engine::Director::sharedDirector()->replaceScene(engine::Scene::createAround(scene));
    play(1.1f);
}
