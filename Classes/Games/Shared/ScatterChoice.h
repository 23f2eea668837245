#pragma once

#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/Play/Popups/ScatterRoundsWelcomePopupLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"

/// Before scatter rounds the player chooses among several cards, such as characters, and the server is told. The game
/// goes on when it has answered; until then the choice can be sent again.
///
/// What a card brings stands in the pay table, under the names that "ScatterOptionSpinsCountItemFormat" and
/// "ScatterOptionMultiplierItemFormat" of the game's "SlotMachine" make of its number.
class ScatterChoice : public engine::Object, public ConnectionIssuePopupLayerDelegate {
public:
    /// The server is told the name that the format makes of the card's number. It is told soon; `shortestWait` is how
    /// long the player at least hears what he has chosen.
    ScatterChoice(QuellarGameSceneLayer* scene, std::string optionFormat, float shortestWait = 0)
        : scene(scene), optionFormat(std::move(optionFormat)), shortestWait(shortestWait) {}

    /// For showScatterWelcome().
    void show();
    void choose(int option);
    /// 0 where the pay table has none: the spin has brought them.
    int getRounds(int option) const { return getValue("ScatterOptionSpinsCountItemFormat", option); }
    int getMultiplier(int option) const { return getValue("ScatterOptionMultiplierItemFormat", option); }

    void onRetry() override { send(); }
    void onCancel() override;

private:
    int getValue(const char* key, int option) const;
    void send();
    void onAnswered(PlayLotteryResult* result, engine::Dictionary*);
    void takeMultiplier(const PlayLotteryResult* result);
    void endWait();
    void goOn();

    WeakPointer<QuellarGameSceneLayer> scene;
    std::string optionFormat;
    float shortestWait;
    int chosen = -1;
    bool isAnswered = false;
    bool hasWaited = false;
};

/// The cards of a choice, in the section "ScatterWelcome": the items of the menu at "CardsMenuTagPath", or those at the
/// tag paths of "Characters". An item's tag is the card's number.
class ScatterChoicePopupLayer : public ScatterRoundsWelcomePopupLayer {
public:
    static ScatterChoicePopupLayer* create(QuellarGameSceneLayer* scene, ScatterChoice* choice);

    void createGUI() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }

protected:
    /// After a choice the server's answer lets the game go on.
    void tellClosed() override;

private:
    std::vector<engine::MenuItem*> findCards() const;
    void fillLabels();
    void cardPicked(engine::Object* card);

    StrongPointer<ScatterChoice> choice;
    bool isPicked = false;
};
