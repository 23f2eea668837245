#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// What games with a series of respins tell of it: a message when it begins, one of what is left, a title in place of
/// the display of free rounds, and music of its own. What happens to the reels meanwhile is the game's.
///
/// Its round actions are "MessageRespinsStarts", "MessageRespinsLeft", "StartRespinMusic" and "StopRespinMusic".
class RespinSeriesSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The series

    bool isSeries() const { return getMatrixStates() && getMatrixStates()->count() >= 2; }
    /// So many cells show what has started the series, each worth a respin.
    virtual int getRespinsLeft() const;
    /// What the messages and the title go by: the pay rule of the symbol that has started the series, or another name
    /// of the game's. Null for none.
    virtual engine::String* getRespinName() const { return getTriggerPayRule(); }
    /// Of the title.
    virtual engine::String* getRespinTitleName() const { return getTriggerPayRule(); }

    // The server's table of wins may lack the wild card, which can start a series.
    engine::Dictionary* getPayRuleToIconNameDictionary() const override;
    engine::Dictionary* getIconNameToPayRuleDictionary() const override;

    // ---- Messages and the title

    GAME_NODE(engine::Node, MessageRespinCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinCCB")
    GAME_NODE(engine::Node, MessageRespinsLeftCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinsLeftCCB")
    GAME_NODE(engine::Label, MessageRespinLabel, MessageRespinCCB, "Popup", "Messages", "MessageRespinLabel")
    GAME_NODE(engine::Label, MessageRespinsLeftLabel, MessageRespinsLeftCCB, "Popup", "Messages",
              "MessageRespinsLeftLabel")
    GAME_SETTING(int, getPermissibleRespinsCount, getInt, 3, "Game", "Popup", "Messages", "PermissibleRespinsCount")
    GAME_SETTING(engine::Dictionary*, getRespinTriggerToTitleTagPathDictionary, getDictionary, nullptr, "Game",
                 "SlotMachine", "RespinTriggerToTitleTagPathDictionary")
    /// Its text is the zone's "…_message_…Respin", which may have a place for the number of respins.
    virtual void showMessageRespin(const engine::String* name);
    virtual void showMessageRespinsLeft(int count);
    engine::Node* getRespinTitle() const;
    void showRespinTitle();
    void hideRespinTitle();
    void setInfoLayerVisible(bool visible) override;

    // ---- Music

    void playRespinBackgroundMusic();
    bool enableStoppingBackgroundMusic() const override;
    void didStartNewRound() override;

    RoundActions getRoundActions() override;

protected:
    engine::String* getTriggerPayRule() const;
    /// Small numbers are told, unless the series has just begun with a single one.
    bool areRespinsTold(int left) const;
    /// The server's name for the kind of respins; null for none.
    engine::String* getStatsName() const;

private:
    engine::String* getWildCardName() const;
    float announceRespins();
    float tellRespinsLeft();
    float startRespinMusic();
    float stopRespinMusic();
    /// "sound for %s respin message" and the like.
    template <class Name>
    engine::String* getAudioFileNameFor(const char* keyFormat, Name name) const;

    bool infoLayerWasVisible = false;
};
