/*
 * Lets the player pick a card, tells the server, and continues the scene once the answer is there
 * and the shortest wait is over. The popup finds the cards and labels them with values that the
 * choice reads from the pay table; a tap passes the card's tag to choose(). From there the request
 * and the wait run side by side and meet in goOn(). After a failed request the same choice can be
 * sent again, or the player returns to the lobby.
 */
#include "Classes/Games/Shared/ScatterChoice.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;

// ---- The choice

void ScatterChoice::show() {
    // Without a popup nobody could choose, so the scene goes on at once.
    if (auto* popup = ScatterChoicePopupLayer::create(scene, this))
        locator()->getGUIManager()->presentPopupLayer(popup, false);
    else
        scene->didHandleScatterWelcome();
}

int ScatterChoice::getValue(const char* key, int option) const {
    const auto* format = scene ? scene->getConfiguration()->getString(nullptr, "Game", "SlotMachine", key) : nullptr;
    if (!format || format->isEmpty())
        return 0;
    const String item(engine::formatText(format->getText(), option));
    return scene->paytableValueForItem(&item, 0);
}

void ScatterChoice::choose(int option) {
    if (!scene)
        return;
    if (const auto* reels = engine::cast<AbstractSlotMachineBasedGameSceneLayer>(scene.getObject()))
        reels->playSound(reels->getSoundIconAnimation(option));
    chosen = option;
    isAnswered = false;
    hasWaited = false;
    // The closure holds a strong pointer, since the popup that also owns this object is dismissed
    // while the wait may still run.
    scene->runDelayedAction(
        engine::CallClosure::create([kept = StrongPointer<ScatterChoice>(this)] { kept->endWait(); }), shortestWait);
    send();
}

void ScatterChoice::send() {
    if (!scene)
        return;
    // The number stays in chosen after a failure, so a retry sends the same name.
    auto* name = String::create(engine::formatText(optionFormat, chosen));
    locator()->getRemoteEngineServices()->getUpdateLotteryCardPropertiesService()->updateLotteryCardProperties(
        LotteryCardPropertiesMessage::scatterSubIconChoose(scene->getGameplay()->getStrongGameZone(), name),
        DELEGATE(this, onAnswered));
}

void ScatterChoice::onAnswered(PlayLotteryResult* result, engine::Dictionary*) {
    // A second answer is ignored; otherwise the rounds would be credited twice.
    if (!scene || isAnswered)
        return;
    // isAnswered stays false here, so the scene keeps waiting until a retry succeeds.
    if (!result || !result->isSuccess()) {
        engine::log("UpdateLottery failure");
        return locator()->getGUIManager()->presentConnectionIssuesPopup(this);
    }
    isAnswered = true;
    // Adds to what is there: 3 credits and a card of 10 rounds make 13. A card without an entry in
    // the pay table adds 0.
    if (auto* zone = scene->getGameplayEngine()->getPlayerZone())
        zone->setScatterCredits(zone->getScatterCredits() + getRounds(chosen));
    takeMultiplier(result);
    goOn();
}

void ScatterChoice::takeMultiplier(const PlayLotteryResult* result) {
    const auto dataOf = [](const PlayerZone* zone) { return zone ? zone->getPlayerZoneData() : nullptr; };
    const auto* spin = result->getPlayLotteryCallback();
    const auto* answer = dataOf(spin ? spin->getPlayerZone() : nullptr);
    if (!answer || answer->getScatterMultiplier() < 1)
        return;
    // The scene and the local player zone both take the new value, so that they agree.
    scene->setScatterMultiplier(answer->getScatterMultiplier());
    scene->setScatterMultiplierFromUpdateLotteryCardPropertiesResult(answer->getScatterMultiplier());
    if (auto* data = dataOf(scene->getGameplayEngine()->getPlayerZone()))
        data->setScatterMultiplier(answer->getScatterMultiplier());
}

/// The server offers the choice again when the player comes back.
void ScatterChoice::onCancel() {
    if (scene)
        scene->goBackToLobby();
}

void ScatterChoice::endWait() {
    hasWaited = true;
    goOn();
}

void ScatterChoice::goOn() {
    // Both callers come through here and the later one passes: with a wait of 2 seconds, an answer
    // after 0.5 continues at 2, and one after 3 continues at 3.
    if (isAnswered && hasWaited && scene)
        scene->didHandleScatterWelcome();
}

// ---- The cards

ScatterChoicePopupLayer* ScatterChoicePopupLayer::create(QuellarGameSceneLayer* scene, ScatterChoice* choice) {
    auto* popup = new ScatterChoicePopupLayer;
    popup->choice = choice;
    return engine::created(popup, popup->init(scene->getConfiguration(), scene, scene));
}

std::vector<engine::MenuItem*> ScatterChoicePopupLayer::findCards() const {
    if (const auto* menu = findNode(getSettings(), "CardsMenuTagPath"))
        return menu->getChildren()->all<engine::MenuItem>();
    // Paths that lead to no menu item are left out, so the result can be empty; createGUI() then
    // closes the popup after a while.
    std::vector<engine::MenuItem*> cards;
    const auto* characters = getSettings()->getDictionary(nullptr, "Characters");
    const auto* paths = getSettings()->getSubConfiguration("Characters");
    if (characters)
        for (const auto& entry : *characters)
            if (auto* card = engine::cast<engine::MenuItem>(findNode(paths, entry.key.c_str())))
                cards.push_back(card);
    return cards;
}

void ScatterChoicePopupLayer::createGUI() {
    constexpr float secondsToSee = 3;
    ScatterRoundsWelcomePopupLayer::createGUI();
    const auto cards = findCards();
    for (auto* card : cards)
        card->setTarget(this, &ScatterChoicePopupLayer::cardPicked);
    fillLabels();
    if (cards.empty())  // nobody could choose
        dismissSelfAfter(secondsToSee);
}

void ScatterChoicePopupLayer::fillLabels() {
    const auto* containers = findNode(getSettings(), "CardLabelContainersRailTagPath");
    const auto write = [this](const Node* container, const char* tagKey, const char* formatKey, int value) {
        auto* label = engine::cast<engine::Label>(container->getChildByTag(getSettings()->getInt(0, tagKey)));
        const auto* key = getSettings()->getString(nullptr, formatKey);
        if (label && key)
            label->setString(locator()->getLocalizer()->format(key->getCString(), value));
    };
    for (const auto* container : containers ? containers->getChildren()->all<Node>() : std::vector<Node*>()) {
        // This tag has to equal that of the card it describes, as both are used as the option's
        // number.
        const int option = container->getTag();
        write(container, "SpinsCountLabelTag", "SpinsCountFormatLocalizationKey", choice->getRounds(option));
        write(container, "MultiplierLabelTag", "MultiplierFormatLocalizationKey", choice->getMultiplier(option));
    }
}

void ScatterChoicePopupLayer::cardPicked(engine::Object* card) {
    // Tests and marks the pick in one step, so a second tap does nothing. The mark has to be set
    // before dismissSelf(), because tellClosed() relies on it.
    if (isBeingDismissed() || std::exchange(isPicked, true))
        return;
    playSound(getSettings()->getString(getSettings()->getString(nullptr, "SoundAnimalPicked"), "SoundCardPicked"));
    choice->choose(engine::cast<Node>(card)->getTag());
    dismissSelf();
}

void ScatterChoicePopupLayer::tellClosed() {
    // A popup that closes for lack of cards has sent no request, so the base class has to report
    // the end.
    if (!isPicked)
        ScatterRoundsWelcomePopupLayer::tellClosed();
}
