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
        void settleBonus(int, long option, int step, bool, SettleBonusService::Delegate* delegate) override;
        std::vector<std::pair<long, int>> settled;  // option and step
        StrongPointer<SettleBonusService::Delegate> waiting;
    };
    struct Game : engine::Object, GameBonusSceneDelegate {
        void onBonusComplete(double newWin, bool shown, bool checked) override;
        void onErrorOccured(BonusGameResultCode) override { ++failures; }

        int endings = 0, failures = 0;
        double win = 0;
        bool canShare = false, shares = false;
    };
    struct Scenes : GUINodeFactory {
        BaseSceneLayer* createGamePreloadSceneLayer(GameController*, bool) override;
        BaseSceneLayer* createGameSceneLayer(GameController*) override;
        BaseSceneLayer* createGameBonusSceneLayer(GameController* session, GameBonusSceneDelegate* game) override;
        std::function<BaseGameBonusSceneLayer*(GameController*)> createBonus;
    };

    BonusStage();
    ~BonusStage() override;

    /// The section "Bonus" of its configuration, as JSON.
    void writeSettings(const std::string& json) const;
    /// The options are numbered from 10 times their step on.
    void decide(const std::vector<Step>& decision) const;

    /// The game's session comes to its bonus. Null when that can't be shown.
    template <class Bonus>
    Bonus* open() {
        return static_cast<Bonus*>(openBonus([](GameController* opened) -> BaseGameBonusSceneLayer* {
            auto* bonus = new Bonus;
            return engine::created(bonus, bonus->init(opened));
        }));
    }
    template <class Bonus>
    Bonus* open(const std::vector<Step>& decision) {
        decide(decision);
        return open<Bonus>();
    }

    BaseGameBonusSceneLayer* openBonus(BaseGameBonusSceneLayer* (*create)(GameController*));

    /// The server's answer to the last pick; null for a failure.
    void answer(ZuvPlayer* player) const;
    static std::string text(const engine::Node* label);
    static Server* makeServer();

    Server* server = makeServer();
    StrongPointer<Scenes> scenes = engine::autoreleased(new Scenes);
    StrongPointer<Game> game = engine::autoreleased(new Game);
    StrongPointer<FakeGame> rounds = engine::autoreleased(new FakeGame);
    StrongPointer<Gameplay> gameplay;
    StrongPointer<GameController> session;
};
