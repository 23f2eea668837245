/*
 * Gives a scene class the messages, title and music of a series of respins by inheritance, with
 * virtual functions where a game can change them. Control comes in through the round actions and
 * through overrides that add to what Base does. The two dictionary overrides fill in the wild card
 * whenever they are asked, so that it has an entry both by pay rule and by icon name. Title, info
 * layer and caption depend on one another: setInfoLayerVisible reads whether the title is visible,
 * which fixes the order of steps in showRespinTitle and hideRespinTitle.
 */
#include "Classes/Games/Shared/RespinSeriesSceneLayer.h"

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
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RespinSeriesSceneLayer;

static constexpr const char* wildCard = "WildCard";

// ---- The series

String* Scene::getTriggerPayRule() const {
    const auto* respins = getRespinParameters();
    auto* payRule = respins ? getPayRuleByIconName(respins->getTriggerIcon()) : nullptr;
    return StringUtils::isStringEmpty(payRule) ? nullptr : payRule;
}

String* Scene::getStatsName() const {
    const auto* respins = getRespinParameters();
    return respins ? respins->getStatsName() : nullptr;
}

/// So many cells show what has started the series, each worth a respin.
int Scene::getRespinsLeft() const {
    const auto* respins = getRespinParameters();
    // 5 cells at index 2 leave 3 respins.
    return getCoordinates(respins ? respins->getTriggerIcon() : nullptr)->count() - getCurrentMatrixStateIndex();
}

Scene::RoundActions Scene::getRoundActions() {
    RoundActions actions{{"MessageRespinsStarts", [this] { return announceRespins(); }},
                         {"MessageRespinsLeft", [this] { return tellRespinsLeft(); }},
                         {"StartRespinMusic", [this] { return startRespinMusic(); }}};
    // StopRespinMusic is there only for two or more matrix states, as they stand when the actions
    // are collected.
    if (isSeries())
        actions["StopRespinMusic"] = [this] { return stopRespinMusic(); };
    return actions;
}

String* Scene::getWildCardName() const {
    const auto* zone = getGameplay()->getGameZone();
    auto* name = zone && zone->getZoneData() ? zone->getZoneData()->getWildObject() : nullptr;
    return name ? name : String::createWithFormat("%s%s", getGamePrefix(), wildCard);
}

Dictionary* Scene::getPayRuleToIconNameDictionary() const {
    auto* names = Base::getPayRuleToIconNameDictionary();
    // Added on demand and only if missing, so a name that the table already has isn't overwritten.
    if (!names->objectForKey(wildCard))
        names->setObject(getWildCardName(), wildCard);
    return names;
}

Dictionary* Scene::getIconNameToPayRuleDictionary() const {
    auto* payRules = Base::getIconNameToPayRuleDictionary();
    const auto* name = getWildCardName();
    if (!payRules->objectForKey(name->getText()))
        payRules->setObject(String::create(wildCard), name->getText());
    return payRules;
}

// ---- Messages

template <class Name>
String* Scene::getAudioFileNameFor(const char* keyFormat, Name name) const {
    return getAudioFileName(engine::formatText(keyFormat, name).c_str());
}

static void write(engine::Label* label, const std::string& text) {
    // A null label is passed over, and an empty text leaves the old one, so a missing translation
    // doesn't blank the message.
    if (label && !text.empty())
        label->setString(text);
}

float Scene::announceRespins() {
    const String action("MessageRespinsStarts");
    getLineDrawer()->stopWinningLineAnimation();
    const auto* name = getCurrentMatrixStateIndex() == 0 ? getRespinName() : nullptr;
    if (StringUtils::isStringEmpty(name))
        return 0;
    showMessageRespin(name);
    setMistVisible(true);
    return roundActionDuration(&action);
}

bool Scene::areRespinsTold(int left) const {
    const auto* respins = getRespinParameters();
    // With a limit of 3, a series from 5 cells is first told at index 2, where 5 - 2 == 3. A
    // series from a single cell isn't told at index 0.
    return respins && respins->getAddRounds() && isSeries() && respins->getTriggerIcon() &&
           !(left == 1 && getCurrentMatrixStateIndex() == 0) && left <= getPermissibleRespinsCount();
}

float Scene::tellRespinsLeft() {
    const String action("MessageRespinsLeft");
    getLineDrawer()->stopWinningLineAnimation();
    // This comes before the number is checked, so the mist shows even when nothing is told.
    setMistVisible(true);
    const int left = getRespinsLeft();
    if (!areRespinsTold(left))
        return 0;
    showMessageRespinsLeft(left);
    return roundActionDuration(&action);
}

void Scene::showMessageRespin(const String* name) {
    showRespinTitle();
    const std::string key = engine::formatText("%s_message_%sRespin", getZoneName(), name->getCString());
    write(getMessageRespinLabel(),
          IocContainer::sharedInstance()->getLocalizer()->format(key.c_str(), getRespinsLeft()));
    CCBUtils::runTimeline(getMessageRespinCCB(), "Wild Respin Message");
    getBackgroundMusicChannel()->stop();
    playSound(getAudioFileNameFor("sound for %s respin message", name->getCString()));
}

void Scene::showMessageRespinsLeft(int count) {
    const bool isSingle = count == 1 || count == -1;
    const std::string key =
        std::string(getZoneName()) + (isSingle ? "_message_SingleRespinLeft" : "_message_MultipleRespinsLeft");
    write(getMessageRespinsLeftLabel(), IocContainer::sharedInstance()->getLocalizer()->format(key.c_str(), count));
    CCBUtils::runTimeline(getMessageRespinsLeftCCB(), "Respins Left Message");
    // The music gives way to the sound and isn't started again here; didStartNewRound does that if
    // the channel is still silent.
    getBackgroundMusicChannel()->stop();
    playSound(getAudioFileNameFor("sound for %d respins left message", count));
}

// ---- The title

Node* Scene::getRespinTitle() const {
    const auto* titles = getRespinTriggerToTitleTagPathDictionary();
    const auto* name = getRespinTitleName();
    const auto* place = titles && name ? titles->get<String>(name->getText()) : nullptr;
    const auto* path = StringUtils::isStringEmpty(place) ? nullptr : StringUtils::stringToTagPath(place);
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getForegroundLayer(), path) : nullptr;
}

/// The game's name, which some games have elsewhere.
static bool hasCaption(const Scene& scene) {
    // The pointer becomes a bool: it tells that a path is configured, not that the node exists, so
    // callers test the node as well.
    return scene.getConfiguration()->getTagPath(nullptr, "Game", "InfoLayer", "TagPaths", "GameCaptionNode");
}

void Scene::showRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || title->isVisible())
        return;
    // Read before the next line hides the layer, or false would be saved.
    infoLayerWasVisible = isInfoLayerVisible();
    setInfoLayerVisible(false);
    title->setVisible(true);
    // The caption goes last: on a tablet, setInfoLayerVisible(false) above shows it, as the title
    // is still hidden at that point.
    if (hasCaption(*this) && getGameCaptionNode())
        getGameCaptionNode()->setVisible(false);
}

void Scene::hideRespinTitle() {
    Node* title = getRespinTitle();
    if (!title || !title->isVisible())
        return;
    // The title must go first: setInfoLayerVisible reads its visibility, and on a tablet a title
    // still visible would keep the caption hidden.
    title->setVisible(false);
    const auto* zone = getGameplayEngine()->getPlayerZone();
    // At 0 credits the layer stays hidden, whatever was saved.
    setInfoLayerVisible(infoLayerWasVisible && zone && zone->getAllCredits() > 0);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    const Node* title = getRespinTitle();
    // With the title hidden, visible == false shows the caption; with the title visible, or
    // visible == true, the caption is hidden. Off tablets it is left alone.
    if (isTablet() && hasCaption(*this) && getGameCaptionNode())
        getGameCaptionNode()->setVisible(!visible && !(title && title->isVisible()));
}

// ---- Music

float Scene::startRespinMusic() {
    const String event("RF_RespinStarted");
    // Music with states gets an event and makes the change itself; otherwise the channel is given
    // the respin music directly.
    if (backgroundMusicUsesStates())
        bgMusic_SendEvent(&event);
    else
        playRespinBackgroundMusic();
    return 0;
}

float Scene::stopRespinMusic() {
    const String event("RF_RespinFinished");
    if (backgroundMusicUsesStates())
        bgMusic_SendEvent(&event);
    else
        getBackgroundMusicChannel()->stop();
    return 0;
}

void Scene::playRespinBackgroundMusic() {
    if (getStatsName())
        getBackgroundMusicChannel()->play(
            getAudioFileNameFor("music for %s respin round", getStatsName()->getCString()));
}

bool Scene::enableStoppingBackgroundMusic() const {
    const String respin("Respin");
    const int board = getCurrentMatrixStateIndex();
    const bool isLast = board >= 1 && getMatrixStates() && board + 1 == static_cast<int>(getMatrixStates()->count());
    // While the current action is "Respin" the answer is false, even at the last matrix state. At
    // index 2 of 3 states isLast is true, as 2 + 1 == 3.
    return (Base::enableStoppingBackgroundMusic() || isLast) && !respin.isEqual(getCurrentAction());
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    if (!getBackgroundMusicChannel()->isPlaying())
        getBackgroundMusicChannel()->play(getBackgroundMusic());
}
