/*
 * Leads game sessions through their states, from loading over the game and its bonus to the end,
 * and checks what they leave behind in the shared file and text services. Configurations are
 * written as property lists into the stage's folder before a session is created, since that is
 * when it reads them. The installed Screens note each scene change as a character in "shown". A
 * session ends in two parts: onGameCompleted() starts it, and the next step() brings it to
 * Dismissed.
 */
#include "Classes/Features/OpeningGames/GameController.h"

#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/CCBPreloadSceneLayer.h"
#include "Classes/Play/GeneralPreloadSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Tests/Classes/App/Screens.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;
using State = GameController::State;

namespace {

// Does nothing with the results; it is there to be recognised when the screens are told who gets
// the bonus.
struct Game : Object, GameBonusSceneDelegate {
    void onBonusComplete(double, bool, bool) override {}
    void onErrorOccured(BonusGameResultCode) override {}
};

struct GameSession : GUIStage {
    GameSession() {
        // The locator starts anew first, so that the screens are installed into the one that the
        // sessions will use.
        IocContainer::reset();
        screens = Screens::install();
    }
    void writeGame(const char* name, const char* json) const {
        writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json),
                          folder.path(name + std::string("_quellar_game_configuration.plist")));
    }
    // Gives null for a game that can't be found. The result isn't held by anything here, so a test
    // that lets frames pass needs a strong pointer.
    static GameController* open(const char* name) {
        auto* zone = GameZone::create();
        zone->setName(String::create(name));
        return GameController::create(zone);
    }

    Screens* screens;
};

}  // namespace

TEST_F(GameSession, leadsThroughAGameAndItsBonus) {
    writeGame("buffalo", R"({"Bonus": {"usePreload": "true"}})");
    const StrongPointer<GameController> session = open("zavevir");
    ASSERT_TRUE(session);
    // The session hasn't started, so an event from a later state must leave it as it is.
    session->onGameCompleted();  // doesn't fit
    EXPECT_EQ(session->getState(), State::Idle);
    session->startGame(false);
    session->onPreloadCompleted();
    EXPECT_EQ(session->getState(), State::Game);
    const StrongPointer<Game> game = autoreleased(new Game);
    session->onGameEncounteredBonus(game);
    EXPECT_EQ(session->getState(), State::Bonus);
    EXPECT_EQ(screens->told, game.getObject());
    session->onBonusCompleted();
    EXPECT_EQ(screens->getUIState(), UIState::Game);
    session->onGameCompleted();
    // The game is completed but the session not yet dismissed. A bonus that arrives now must not
    // open a scene: "shown" stays "p-gb--", where the last two marks are the bonus and the game
    // being left.
    session->onGameEncounteredBonus(game);  // in the scene's last frame
    EXPECT_EQ(screens->shown, "p-gb--");
    step();
    EXPECT_EQ(session->getState(), State::Dismissed);
}

TEST_F(GameSession, ofAGameWithoutASceneEndsAtOnce) {
    // Without a scene for the game, the end of loading dismisses the session with no step()
    // between, and the launcher lets go of it. The strong pointer keeps it alive to be asked for
    // its state.
    screens->hasScenes = false;
    const StrongPointer<GameController> session = open("zavevir");
    auto* launcher = IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher();
    launcher->setGameController(session);
    session->startGame(false);
    session->onPreloadCompleted();
    EXPECT_EQ(session->getState(), State::Dismissed);
    EXPECT_FALSE(launcher->getGameController());
    EXPECT_FALSE(open("no such game"));
}

TEST_F(GameSession, borrowsTheScenesOfOtherGames) {
    writeGame("mine",
              R"({"Reskinning": {"GameSceneZoneName": "generic_mechanicalslots", "BonusSceneZoneName": "gone"}})");
    writeGame("generic_mechanicalslots", R"({"General": {"X": "1"}})");
    auto* session = open("mine");
    ASSERT_TRUE(session);
    EXPECT_TRUE(session->isMechanicalSlot());
    EXPECT_TRUE(session->isDifferentGameZones());
    EXPECT_STREQ(session->getBonusConfiguration()->getGameZoneName()->getCString(), "mine");
    EXPECT_TRUE(GameController::isMechanicalGameZone(session->getGameZone()));
}

TEST_F(GameSession, loadingScreenClimbsInSteps) {
    // Makes periodElapsed callable, so that the test moves the loading on by itself and not by
    // frames.
    struct Loading : GeneralPreloadSceneLayer {
        using GeneralPreloadSceneLayer::periodElapsed;
    };
    auto* layer = autoreleased(new Loading);
    ASSERT_TRUE(layer->initWithGameController(open("zavevir"), true));
    scene->addChild(layer);
    EXPECT_STREQ(layer->getPercentageLabel()->getString(), "0%");
    layer->onEnterTransitionDidFinish();  // asks the server
    // 9 calls of 0.2 seconds bring the label to 54%, which is 6 for each call.
    for (int i = 0; i < 9; ++i)
        layer->periodElapsed(0.2f);
    EXPECT_STREQ(layer->getPercentageLabel()->getString(), "54%");
    // The font is 0.04 of 640, so 25.6.
    EXPECT_FLOAT_EQ(layer->getPercentageLabel()->getFontSize(), 0.04f * 640);

    auto* own = autoreleased(new CCBPreloadSceneLayer);
    // The game has no loading layout yet, so the layer refuses. Once the file named after the game
    // is there, the same layer can be initialised again.
    EXPECT_FALSE(own->initWithGameController(open("zavevir"), true));
    writeLayout("zavevir_Preload.ccbi", "Node\n  size 960 640\n  Label 1\n    text 0\nend\n");
    ASSERT_TRUE(own->initWithGameController(open("zavevir"), false));
    scene->addChild(own);
    EXPECT_TRUE(own->getPercentageLabel());
}

TEST_F(GameSession, takesOnlyItsOwnFileNamesAway) {
    auto* files = IocContainer::sharedInstance()->getFilesManager();
    const auto writeNames = [this](const char* game, const char* json) {
        writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json),
                          folder.path(game + std::string("_audio_filename_lookup_ios.plist")));
    };
    writeNames("zavevir", R"({"filenames": {"click.wav": "hoof.wav"}})");
    StrongPointer<GameController> session = open("zavevir");
    session->startGame(false);
    ASSERT_TRUE(files->getFilenameLookupDictionary());
    auto* next = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"filenames": {"click.wav": "next.wav"}})");
    // The names of another game now lie above those of the session. When the session goes, it must
    // take out its own entry and not the topmost one. After a single pop nothing may be left.
    files->pushFilenameLookupDictionary(next, false);
    // Drops the last strong pointer; the step gives the session the chance to go.
    session = nullptr;
    step();
    EXPECT_EQ(files->getFilenameLookupDictionary(), next);
    files->popFilenameLookupDictionary();
    EXPECT_FALSE(files->getFilenameLookupDictionary());
}

TEST_F(GameSession, leavesItsTextsToTheNextOneOfTheSameGame) {
    writeGame("zavevir", R"({"General": {"LocalizationFileName": "hoof_texts.plist"}})");
    writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"HOOF": "Hoof"})"),
                      folder.path("hoof_texts.plist"));
    const auto* localizer = IocContainer::sharedInstance()->getLocalizer();
    // Asks the localizer anew on each call, so it can be used before and after a session ends.
    const auto hasTexts = [=] { return localizer->getString(String::create("HOOF")) != nullptr; };
    const StrongPointer<GameController> sessions[] = {open("zavevir"), open("zavevir")};
    // The first session is completed but not yet dismissed when the second one loads the same
    // texts. The first one's clearing up comes after that, in step(), and must not remove what the
    // second still uses. The texts go with the second.
    for (const auto& session : sessions) {  // within one frame
        session->startGame(false);
        session->onPreloadCompleted();
        if (session == sessions[0])
            session->onGameCompleted();
    }
    step();
    EXPECT_EQ(sessions[0]->getState(), State::Dismissed);
    EXPECT_TRUE(hasTexts());
    sessions[1]->onGameCompleted();
    step();
    EXPECT_FALSE(hasTexts());
}
