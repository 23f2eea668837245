#pragma once

#include <functional>

#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/Features/OpeningGames/FakeGame.h"
#include "Tests/Classes/GUI/BarStage.h"

/// A game whose round has won a bonus. The test writes the bonus game's configuration and layout, says what the server
/// has decided, and answers the picks.
class BonusStage : public BarStage {
protected:
    struct Option {
        const char* type;
        double value;
        bool isMarked = false;
    };
    struct Step {
        std::vector<Option> options;
        int selected = -1;  // that was played before a restart
    };

    struct Server : GameEngine {
        void settleBonus(int, long option, int step, bool, SettleBonusService::Delegate* delegate) override {
            settled.emplace_back(option, step);
            waiting = delegate;
        }
        std::vector<std::pair<long, int>> settled;  // option and step
        StrongPointer<SettleBonusService::Delegate> waiting;
    };
    struct Game : engine::Object, GameBonusSceneDelegate {
        void onBonusComplete(double newWin, bool shown, bool checked) override {
            ++endings;
            win = newWin;
            canShare = shown;
            shares = checked;
        }
        void onErrorOccured(BonusGameResultCode) override { ++failures; }

        int endings = 0, failures = 0;
        double win = 0;
        bool canShare = false, shares = false;
    };
    struct Scenes : GUINodeFactory {
        BaseSceneLayer* createGamePreloadSceneLayer(GameController*, bool) override { return BaseSceneLayer::create(); }
        BaseSceneLayer* createGameSceneLayer(GameController*) override { return BaseSceneLayer::create(); }
        BaseSceneLayer* createGameBonusSceneLayer(GameController* session, GameBonusSceneDelegate* game) override {
            auto* bonus = createBonus(session);
            if (bonus)
                bonus->setDelegate(game);
            return bonus;
        }
        std::function<BaseGameBonusSceneLayer*(GameController*)> createBonus;
    };

    BonusStage() {
        manager->setNodeFactory(scenes);
        auto* zone = GameZone::create();
        zone->setName(engine::String::create("zavevir"));
        zone->setZoneId(7);
        session = GameController::create(zone);
        gameplay = Gameplay::create(zone, GameplayData::create());
        gameplay->getBet()->setValue(2);
        gameplay->startNewRound();
        session->setGameplay(gameplay);
        session->setGameplayEngine(rounds);
        rounds->setGameplay(gameplay);
    }

    /// The section "Bonus" of its configuration, as JSON.
    void writeSettings(const std::string& json) const {
        engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Bonus": )" + json + "}"),
                                  folder.path("zavevir_quellar_game_configuration.plist"));
    }

    /// The options are numbered from 10 times their step on.
    void decide(const std::vector<Step>& decision) const {
        auto* steps = engine::Array::create();
        for (const auto& planned : decision) {
            auto* step = BonusStep::create();
            step->setOptions(engine::Array::create());
            for (const auto& [type, value, isMarked] : planned.options) {
                auto* option = GameLottery::create();
                option->setId(static_cast<int>(10 * steps->count() + step->getOptions()->count()));
                option->setName(engine::String::create(type));
                option->setRewardTypeString(engine::String::create(type));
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

    /// The game's session comes to its bonus. Null when that can't be shown.
    template <class Bonus>
    Bonus* open() {
        Bonus* shown = nullptr;
        scenes->createBonus = [&](GameController* opened) {
            auto* bonus = new Bonus;
            return shown = engine::created(bonus, bonus->init(opened));
        };
        session->startGame(false);
        session->onPreloadCompleted();
        session->onGameEncounteredBonus(game);
        step();
        return shown;
    }
    template <class Bonus>
    Bonus* open(const std::vector<Step>& decision) {
        decide(decision);
        return open<Bonus>();
    }

    /// The server's answer to the last pick; null for a failure.
    void answer(ZuvPlayer* player) const {
        auto* result = SettleBonusResult::create(ServerAPIResultInfo::create());
        result->setPlayer(player);
        if (!player)
            result->getResultInfo()->setResultCode(ServerAPIResultCode::ServerNotReached);
        server->waiting->execute(result);
    }

    static std::string text(const engine::Node* label) {
        const auto* shown = engine::cast<const engine::Label>(label);
        return shown ? shown->getString() : "no label";
    }

    static Server* makeServer() {
        auto* server = new Server;
        LazyService<GameEngine>::make([=] { return server; });
        return server;
    }

    Server* server = makeServer();
    StrongPointer<Scenes> scenes = engine::autoreleased(new Scenes);
    StrongPointer<Game> game = engine::autoreleased(new Game);
    StrongPointer<FakeGame> rounds = engine::autoreleased(new FakeGame);
    StrongPointer<Gameplay> gameplay;
    StrongPointer<GameController> session;
};
