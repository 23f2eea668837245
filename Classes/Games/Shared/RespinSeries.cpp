/*
 * Tells the player of a series of respins through messages, a title and music, as a part beside
 * the scene that a Game can adjust. createGUI makes sure that the wild card has a name, since
 * messages and titles go by the trigger's pay rule unless the game names them. The round actions
 * announce the series at matrix state 0, tell what is left and switch the music. No counter is
 * kept: the number left comes from the cells and the index of the matrix state. showRespinTitle
 * and hideRespinTitle share infoLayerWasVisible.
 */
#include "Classes/Games/Shared/RespinSeries.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/RespinParameters.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Dictionary;
using engine::Node;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

static constexpr const char* wildCard = "WildCard";

// ---- The series

String* RespinSeries::getTriggerPayRule() const {
    // An empty pay rule becomes null, so callers need to test for null alone.
    const auto* respins = scene->getRespinParameters();
    auto* payRule = respins ? scene->getPayRuleByIconName(respins->getTriggerIcon()) : nullptr;
    return StringUtils::isStringEmpty(payRule) ? nullptr : payRule;
}

String* RespinSeries::getRespinName() const {
    auto* own = game.getRespinName();
    // Only null falls back to the pay rule; an empty name stays empty, and announceRespins then
    // says nothing.
    return own ? own : getTriggerPayRule();
}

String* RespinSeries::getRespinTitleName() const {
    auto* own = game.getRespinTitleName();
    return own ? own : getTriggerPayRule();
}

String* RespinSeries::getStatsName() const {
    const auto* respins = scene->getRespinParameters();
    return respins ? respins->getStatsName() : nullptr;
}

int RespinSeries::countRespinsByCells() const {
    const auto* respins = scene->getRespinParameters();
    // With 4 cells showing the trigger, 4 respins are left at index 0 and 3 at index 1.
    return scene->getCoordinatesOfLotteriesWithName(respins ? respins->getTriggerIcon() : nullptr)->count() -
           scene->getCurrentMatrixStateIndex();
}

RoundActions RespinSeries::getRoundActions() {
    RoundActions actions{{"MessageRespinsStarts", [this] { return announceRespins(); }},
                         {"MessageRespinsLeft", [this] { return tellRespinsLeft(); }},
                         {"StartRespinMusic", [this] { return startRespinMusic(); }}};
    // Asked when the actions are collected, not when one runs, so the matrix states must be there
    // by then.
    if (isSeries())
        actions["StopRespinMusic"] = [this] { return stopRespinMusic(); };
    return actions;
}

void RespinSeries::nameWildCard() const {
    const auto* zone = scene->getGameplay()->getGameZone();
    // A name sent with the zone data comes first; otherwise a prefix of "AB" makes "ABWildCard".
    auto* sent = zone && zone->getZoneData() ? zone->getZoneData()->getWildObject() : nullptr;
    auto* name = sent ? sent : String::createWithFormat("%s%s", scene->getGamePrefix(), wildCard);
    auto* names = scene->getPayRuleToIconNameDictionary();
    // The two directions are filled separately, and an entry that is there already is kept.
    if (!names->objectForKey(wildCard))
        names->setObject(name, wildCard);
    auto* payRules = scene->getIconNameToPayRuleDictionary();
    if (!payRules->objectForKey(name->getText()))
        payRules->setObject(String::create(wildCard), name->getText());
}

// ---- Messages

template <class Name>
String* RespinSeries::getAudioFileNameFor(const char* keyFormat, Name name) const {
    return scene->getAudioFileName(engine::formatText(keyFormat, name).c_str());
}

static void write(engine::Label* label, const std::string& text) {
    if (label && !text.empty())
        label->setString(text);
}

float RespinSeries::announceRespins() {
    const String action("MessageRespinsStarts");
    scene->getLineDrawer()->stopWinningLineAnimation();
    // At later matrix states the name is null and the action ends below, so the series is
    // announced at state 0 alone.
    const auto* name = scene->getCurrentMatrixStateIndex() == 0 ? getRespinName() : nullptr;
    if (StringUtils::isStringEmpty(name))
        return 0;
    showMessageRespin(name);
    scene->setMistVisible(true);
    return scene->roundActionDuration(&action);
}

bool RespinSeries::areRespinsTold(int left) const {
    const auto* respins = scene->getRespinParameters();
    // With a limit of 3, 4 left isn't told, 3 is, and 1 is told at index 1 but not at index 0.
    // There is no lower bound, so 0 passes too.
    return respins && respins->getAddRounds() && isSeries() && respins->getTriggerIcon() &&
           !(left == 1 && scene->getCurrentMatrixStateIndex() == 0) && left <= getPermissibleRespinsCount();
}

float RespinSeries::tellRespinsLeft() {
    const String action("MessageRespinsLeft");
    scene->getLineDrawer()->stopWinningLineAnimation();
    scene->setMistVisible(true);
    const int left = getRespinsLeft();
    if (!areRespinsTold(left))
        return 0;
    showMessageRespinsLeft(left);
    return scene->roundActionDuration(&action);
}

void RespinSeries::showMessageRespin(const String* name) {
    game.willShowMessageRespin();
    showRespinTitle();
    // Zone "Z" and name "WildCard" give the key "Z_message_WildCardRespin". The name is used
    // without a check here, so it must not be null.
    const std::string key = engine::formatText("%s_message_%sRespin", scene->getZoneName(), name->getCString());
    write(getMessageRespinLabel(), locator()->getLocalizer()->format(key.c_str(), getRespinsLeft()));
    CCBUtils::runTimeline(getMessageRespinCCB(), "Wild Respin Message");
    // Stopped first, so that the music doesn't play over the sound; didStartNewRound starts music
    // again if the channel is still silent.
    scene->getBackgroundMusicChannel()->stop();
    scene->playSound(getAudioFileNameFor("sound for %s respin message", name->getCString()));
}

void RespinSeries::showMessageRespinsLeft(int count) {
    const bool isSingle = count == 1 || count == -1;
    const std::string key =
        std::string(scene->getZoneName()) + (isSingle ? "_message_SingleRespinLeft" : "_message_MultipleRespinsLeft");
    write(getMessageRespinsLeftLabel(), locator()->getLocalizer()->format(key.c_str(), count));
    CCBUtils::runTimeline(getMessageRespinsLeftCCB(), "Respins Left Message");
    scene->getBackgroundMusicChannel()->stop();
    scene->playSound(getAudioFileNameFor("sound for %d respins left message", count));
}

// ---- The title

Node* RespinSeries::getRespinTitle() const {
    // The name leads to a string in the dictionary, that to a tag path, and that to a node in the
    // foreground layer; a gap on the way means null. The search is made anew each time, so
    // hideRespinTitle finds the title that was shown only while it goes by the same name.
    const auto* titles = getRespinTriggerToTitleTagPathDictionary();
    const auto* name = getRespinTitleName();
    const auto* place = titles && name ? titles->get<String>(name->getText()) : nullptr;
    const auto* path = StringUtils::isStringEmpty(place) ? nullptr : StringUtils::stringToTagPath(place);
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getForegroundLayer(), path) : nullptr;
}

/// The game's name, which some games have elsewhere.
static Node* getCaption(const Scene* scene) {
    const auto* path =
        scene->getConfiguration()->getTagPath(nullptr, "Game", "InfoLayer", "TagPaths", "GameCaptionNode");
    return path ? scene->getGameCaptionNode() : nullptr;
}

void RespinSeries::showRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || title->isVisible())
        return;
    infoLayerWasVisible = scene->isInfoLayerVisible();
    scene->setInfoLayerVisible(false);
    title->setVisible(true);
    if (Node* caption = getCaption(scene))
        caption->setVisible(false);
}

void RespinSeries::hideRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || !title->isVisible())
        return;
    title->setVisible(false);
    const auto* zone = scene->getGameplayEngine()->getPlayerZone();
    scene->setInfoLayerVisible(infoLayerWasVisible && zone && zone->getAllCredits() > 0);
}

void RespinSeries::setInfoLayerVisible(bool visible) {
    const Node* title = getRespinTitle();
    // On tablets the caption is the opposite of the info layer, unless the title is visible: then
    // it is hidden in both cases.
    if (Node* caption = scene->isTablet() ? getCaption(scene) : nullptr)
        caption->setVisible(!visible && !(title && title->isVisible()));
}

// ---- Music

float RespinSeries::startRespinMusic() {
    const String event("RF_RespinStarted");
    if (scene->backgroundMusicUsesStates())
        scene->bgMusic_SendEvent(&event);
    else
        playRespinBackgroundMusic();
    return 0;
}

float RespinSeries::stopRespinMusic() {
    const String event("RF_RespinFinished");
    if (scene->backgroundMusicUsesStates())
        scene->bgMusic_SendEvent(&event);
    else
        scene->getBackgroundMusicChannel()->stop();
    return 0;
}

void RespinSeries::playRespinBackgroundMusic() {
    if (getStatsName())
        scene->getBackgroundMusicChannel()->play(
            getAudioFileNameFor("music for %s respin round", getStatsName()->getCString()));
}

bool RespinSeries::enableStoppingBackgroundMusic() const {
    const String respin("Respin");
    const int board = scene->getCurrentMatrixStateIndex();
    // Of 3 matrix states, index 2 is the last; a lone state at index 0 doesn't count as one.
    const bool isLast =
        board >= 1 && scene->getMatrixStates() && board + 1 == static_cast<int>(scene->getMatrixStates()->count());
    // The qualified call runs the base version, so an override in the scene that asks this
    // function isn't entered again.
    return (scene->Scene::enableStoppingBackgroundMusic() || isLast) && !respin.isEqual(scene->getCurrentAction());
}

void RespinSeries::didStartNewRound() {
    if (!scene->getBackgroundMusicChannel()->isPlaying())
        scene->getBackgroundMusicChannel()->play(scene->getBackgroundMusic());
}
