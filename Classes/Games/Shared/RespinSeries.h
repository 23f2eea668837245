#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

/// What games with a series of respins tell of it: a message when it begins, one of what is left, a title in place of
/// the display of free rounds, and music of its own. What happens to the reels meanwhile is the game's.
///
/// Its round actions are "MessageRespinsStarts", "MessageRespinsLeft", "StartRespinMusic" and "StopRespinMusic".
class RespinSeries : public ConfiguredPart {
public:
    /// What a game may have of its own.
    class Game {
    public:
        virtual ~Game() = default;
        // What the messages and the title go by. Null for the pay rule of the symbol that has started the series.
        virtual engine::String* getRespinName() const { return nullptr; }
        virtual engine::String* getRespinTitleName() const { return nullptr; }
        /// Each cell that shows what has started the series is worth a respin; so many of these are left.
        virtual int getRespinsLeft(int byCells) const { return byCells; }
        virtual void willShowMessageRespin() {}
    };
    RespinSeries(ConfigurableSlotMachineBasedSceneLayer* scene, Game& game) : ConfiguredPart(scene), game(game) {}

    // ---- The series

    bool isSeries() const { return scene->getMatrixStates() && scene->getMatrixStates()->count() >= 2; }
    int getRespinsLeft() const { return game.getRespinsLeft(countRespinsByCells()); }
    // Null for none.
    engine::String* getTriggerPayRule() const;
    engine::String* getRespinName() const;
    engine::String* getRespinTitleName() const;
    /// The server's name for the kind of respins.
    engine::String* getStatsName() const;

    // ---- Messages and the title

    GAME_NODE(engine::Node, MessageRespinCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinCCB")
    GAME_NODE(engine::Node, MessageRespinsLeftCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinsLeftCCB")
    GAME_NODE(engine::Label, MessageRespinLabel, MessageRespinCCB, "Popup", "Messages", "MessageRespinLabel")
    GAME_NODE(engine::Label, MessageRespinsLeftLabel, MessageRespinsLeftCCB, "Popup", "Messages",
              "MessageRespinsLeftLabel")
    GAME_SETTING_FIXED(int, getPermissibleRespinsCount, getInt, 3, "Game", "Popup", "Messages",
                       "PermissibleRespinsCount")
    GAME_SETTING_FIXED(engine::Dictionary*, getRespinTriggerToTitleTagPathDictionary, getDictionary, nullptr, "Game",
                       "SlotMachine", "RespinTriggerToTitleTagPathDictionary")
    /// Its text is the zone's "…_message_…Respin", which may have a place for the number of respins.
    void showMessageRespin(const engine::String* name);
    virtual void showMessageRespinsLeft(int count);
    engine::Node* getRespinTitle() const;
    void showRespinTitle();
    void hideRespinTitle();
    void setInfoLayerVisible(bool visible) override;

    // ---- Music

    void playRespinBackgroundMusic();
    /// For the scene's function of the same name.
    bool enableStoppingBackgroundMusic() const;
    void didStartNewRound() override;

    void createGUI() override { nameWildCard(); }
    RoundActions getRoundActions() override;

protected:
    int countRespinsByCells() const;
    /// Small numbers are told, unless the series has just begun with a single one.
    bool areRespinsTold(int left) const;

private:
    /// The server's table of wins may lack it, and it can start a series.
    void nameWildCard() const;
    float announceRespins();
    float tellRespinsLeft();
    float startRespinMusic();
    float stopRespinMusic();
    /// "sound for %s respin message" and the like.
    template <class Name>
    engine::String* getAudioFileNameFor(const char* keyFormat, Name name) const;

    Game& game;
    bool infoLayerWasVisible = false;
};
