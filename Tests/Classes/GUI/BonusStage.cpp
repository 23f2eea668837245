/*
 * Sets up a game session that can be led straight to its bonus, with the server, the scenes and
 * the bonus's listener replaced by recorders. Settings and decided steps are prepared first, then
 * openBonus() walks the session to the bonus scene. A pick ends in Server::settleBonus(), which
 * holds the delegate until the test calls answer(), and the bonus reports its end to Game.
 */
#include "Tests/Classes/GUI/BonusStage.h"

using engine::Array;
using engine::String;

// Notes the pick and leaves it unanswered. One delegate is held at a time, so a second pick before
// answer() replaces the first.
void BonusStage::Server::settleBonus(int, long option, int step, bool, SettleBonusService::Delegate* delegate) {
    settled.emplace_back(option, step);
    waiting = delegate;
}

BonusStage::Server* BonusStage::makeServer() {
    auto* server = new Server;
    // The factory hands out the server made here, so the test and the game work with the same
    // object.
    LazyService<GameEngine>::make([=] { return server; });
    return server;
}

void BonusStage::Game::onBonusComplete(double newWin, bool shown, bool checked) {
    ++endings;
    win = newWin;
    canShare = shown;
    shares = checked;
}

BaseSceneLayer* BonusStage::Scenes::createGamePreloadSceneLayer(GameController*, bool) {
    return BaseSceneLayer::create();
}

BaseSceneLayer* BonusStage::Scenes::createGameSceneLayer(GameController*) {
    return BaseSceneLayer::create();
}

BaseSceneLayer* BonusStage::Scenes::createGameBonusSceneLayer(GameController* session, GameBonusSceneDelegate* game) {
    auto* bonus = createBonus(session);
    // A bonus that fails to initialise comes back null and is passed on as such.
    if (bonus)
        bonus->setDelegate(game);
    return bonus;
}

BonusStage::BonusStage() {
    manager->setNodeFactory(scenes);
    auto* zone = GameZone::create();
    zone->setName(String::create("zavevir"));
    zone->setZoneId(7);
    session = GameController::create(zone);
    gameplay = Gameplay::create(zone, GameplayData::create());
    gameplay->getBet()->setValue(2);
    gameplay->startNewRound();
    session->setGameplay(gameplay);
    // The session and the fake engine share one gameplay, so both see the same round and bet.
    session->setGameplayEngine(rounds);
    rounds->setGameplay(gameplay);
}

BonusStage::~BonusStage() = default;

void BonusStage::writeSettings(const std::string& json) const {
    // The given JSON becomes the value of "Bonus", and the file name begins with the zone's name.
    engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Bonus": )" + json + "}"),
                              folder.path("zavevir_quellar_game_configuration.plist"));
}

void BonusStage::decide(const std::vector<Step>& decision) const {
    auto* steps = Array::create();
    for (const auto& planned : decision) {
        auto* step = BonusStep::create();
        step->setOptions(Array::create());
        for (const auto& [type, value, isMarked] : planned.options) {
            auto* option = GameLottery::create();
            // The step is added after its options, so the count is its own index: the third option
            // of the second step gets 10 * 1 + 2 = 12. An eleventh option would share its number
            // with the next step's first.
            option->setId(static_cast<int>(10 * steps->count() + step->getOptions()->count()));
            option->setName(String::create(type));
            option->setRewardTypeString(String::create(type));
            option->setRewardType(RewardProtocol::getRewardTypeFromString(option->getRewardTypeString()));
            option->setRewardValue(value);
            option->setIsSelected(isMarked);
            step->getOptions()->addObject(option);
        }
        if (planned.selected >= 0)
            step->setSelected(step->getOptions()->at<GameLottery>(static_cast<std::size_t>(planned.selected)));
        steps->addObject(step);
    }
    rounds->callback = PlayLotteryCallback::create();
    rounds->callback->setSelectionBonus(steps);
}

BaseGameBonusSceneLayer* BonusStage::openBonus(BaseGameBonusSceneLayer* (*create)(GameController*)) {
    // Filled in when the session asks the factory for the bonus scene, and null if it never does.
    BaseGameBonusSceneLayer* shown = nullptr;
    scenes->createBonus = [&](GameController* opened) { return shown = create(opened); };
    session->startGame(false);
    session->onPreloadCompleted();
    session->onGameEncounteredBonus(game);
    step();
    return shown;
}

void BonusStage::answer(ZuvPlayer* player) const {
    auto* result = SettleBonusResult::create(ServerAPIResultInfo::create());
    result->setPlayer(player);
    if (!player)
        result->getResultInfo()->setResultCode(ServerAPIResultCode::ServerNotReached);
    // Needs a pick beforehand, since that is what sets the waiting delegate.
    server->waiting->execute(result);
}

std::string BonusStage::text(const engine::Node* label) {
    const auto* shown = engine::cast<const engine::Label>(label);
    return shown ? shown->getString() : "no label";
}
