/*
 * Runs a bonus game in two phases: a sock decides the number of lives, then as many presents can
 * be opened. sockClicked takes the choice and hands over to the base class; onGameplayStarted lays
 * out a round, and openItem shows what a picked present holds. An extra selection ends the round,
 * and onRoundActivated then starts another through onGameplayStarted. extraRounds, isRoundOver and
 * presentsToActivate carry the state between these calls. A button, its present and its prize
 * label are found by one common tag.
 */
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = VudozEvuvOderudoBonusSceneLayer;

const String* Scene::getTimeline(const char* key) const {
    return getConfiguration()->getString(nullptr, "Bonus", "Timelines", key);
}

// ---- Pages

Label* Scene::getLivesLabel() const {
    constexpr int tag = 601;
    return findLabel(getGameLayer(), tag);
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    if (getLivesSelectionSocksMenu())
        for (Node* sock : getLivesSelectionSocksMenu()->getChildren()->all<Node>())
            bindButton(sock, this, &Scene::sockClicked);
    if (getPresentsSelectionMenu())
        for (Node* button : getPresentsSelectionMenu()->getChildren()->all<Node>()) {
            bindButton(button, static_cast<PicksBonusSceneLayer*>(this), &PicksBonusSceneLayer::itemClicked);
            // No touch until activatePresentsButtons enables the buttons of the round.
            static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
        }
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(String::create("vudozevuvoderudo_BonusBackgroundSnd.mp3"));
    if (getBackgroundAnimationsContainer())
        CCBUtils::runRecursive(getBackgroundAnimationsContainer(), getTimeline("BonusDefaultTimeline"));
    const auto* socks = getStep(0) ? getStep(0)->getOptions() : nullptr;
    // Five options, for example, play the timeline 5_socks.
    if (socks && getLivesSelectionContainerCCB())
        CCBUtils::runTimeline(getLivesSelectionContainerCCB(),
                              engine::formatText("%d_socks", static_cast<int>(socks->count())).c_str());
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("vudozevuvoderudo_sfx_Welcome_Popup.wav");
}

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 1.8f;
    Base::onCongratulationScreenShown();
    playSoundEffect("vudozevuvoderudo_sfx_Summary_Popup.wav");
    playSoundEffect("vudozevuvoderudo_sfx_Summary_Popup_counter.wav");
    countSummaryUp(seconds);
}

void Scene::onGameCompleted() {
    playSoundEffect("vudozevuvoderudo_sfx_Summary_Popup_Close.wav");
}

// ---- Socks

void Scene::sockClicked(engine::Object* object) {
    constexpr float untilPresents = 2;
    auto* sock = engine::cast<engine::SpriteMenuItem>(object);
    // The type is checked first, so that no choice is made for an object that is not a sock. If
    // chooseLives refuses, the click does nothing.
    if (!sock || !chooseLives())
        return;
    playSoundEffect("vudozevuvoderudo_sfx_Sock_pick.wav");
    playSoundEffect("zadizaduzodidodevuzazo_SantaBonusWelcome.wav");
    for (auto* other : getLivesSelectionSocksMenu()->getChildren()->all<engine::MenuItem>()) {
        other->setTouchEnabled(false);
        // The picked sock stays enabled, since selected() below is to decide its picture.
        if (other != sock)
            other->setEnabled(false);
    }
    sock->selected();  // its picture stays
    animateSock(sock->getTag());
    handleLivesSelectionComplete(untilPresents);
}

/// All show what they hold.
void Scene::animateSock(int tag) {
    constexpr float seconds = 0.7f;
    if (!getSocksLabelsContainer())
        return;
    const auto show = [&](int sock, const GameLottery* option) {
        auto* label = engine::cast<Label>(getSocksLabelsContainer()->getChildByTag(sock));
        if (!label || !option)
            return;
        setText(label, StringUtils::formatRewardValue(option->getRewardValue()));
        label->runAction(engine::FadeTo::create(seconds, 255));
        if (sock == tag) {
            label->setFillColor({253, 254, 211});
            label->enableStroke({255, 0, 0}, label->getStrokeSize());
        }
    };
    // The picked sock gets the chosen option, wherever this stands in the list; the others fill
    // the remaining tags in order. With options A, B, C, choice B and tag 1, sock 1 shows B, sock
    // 2 A and sock 3 C.
    show(tag, getLivesChoice());
    int sock = 1;
    for (const auto* option : getStep(0)->getOptions()->all<GameLottery>()) {
        // Compared as pointers, so another option with the same value is still shown.
        if (option == getLivesChoice())
            continue;
        if (sock == tag)
            ++sock;
        show(sock++, option);
    }
}

// ---- A round

std::vector<Node*> Scene::getItems() const {
    std::vector<Node*> buttons;
    // presentsToActivate is the number of lives at the start of the round and stays the same while
    // they are used up. Before the first round it is 0 and the list is empty.
    for (int tag = 1; getPresentsSelectionMenu() && tag <= presentsToActivate; ++tag)
        if (Node* button = getPresentsSelectionMenu()->getChildByTag(tag))
            buttons.push_back(button);
    return buttons;
}

Node* Scene::getPresent(const Node* button) const {
    const auto* place =
        getPresentsAnimationContainer() ? getPresentsAnimationContainer()->getChildByTag(button->getTag()) : nullptr;
    return NodeUtils::getChildByTagPath(
        place, getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", "PresentCCBTagPath"));
}

// Goes through all places, not just those of the new round, as the last one may have had more
// presents.
void Scene::clearPrizes() {
    const auto* path = getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", "LivesLabelTagPath");
    if (getPresentsLabelsContainer())
        for (const Node* place : getPresentsLabelsContainer()->getChildren()->all<Node>())
            setText(NodeUtils::getChildByTagPath(place, path), String::create());
}

void Scene::onGameplayStarted() {
    constexpr float untilPresents = 2;
    constexpr const char* falls[] = {"SantaFallTimelineName", "ElfFallTimelineName", "ReindeerFallTimelineName"};
    // Has to be set before getItems is used below, which counts up to this number.
    presentsToActivate = getLives();
    isRoundOver = false;
    closeItems();
    clearPrizes();
    playSoundEffect(extraRounds == 0 ? "vudozevuvoderudo_sfx_Santa_jumps.wav"
                                     : "vudozevuvoderudo_sfx_Helper_jumps_from_the_fire.wav");
    // No extra round chooses Santa, one the elf, and two or more the reindeer, since the index
    // stops at 2.
    if (getPersonFallInRoomContainer())
        CCBUtils::runTimeline(getPersonFallInRoomContainer(), getTimeline(falls[std::min(extraRounds, 2)]), false);
    for (const Node* button : getItems())
        if (getPresent(button))
            CCBUtils::runTimeline(getPresent(button), getTimeline("BonusDefaultTimeline"), false);
    if (getPresentsAnimationContainer()) {
        getPresentsAnimationContainer()->setVisible(false);
        const std::string format =
            getConfiguration()->getCString("%lld", "Bonus", "Timelines", "BonusPresentsFormatTimeline");
        const std::string timeline = engine::formatText(format, getLives());
        engine::log("Present timeline - %s, lives - %lld", timeline.c_str(), getLives());
        // The presents stay hidden for two seconds. The closure keeps its own copy of the name,
        // because the local string is gone by then.
        getPresentsAnimationContainer()->runDelayedAction(
            engine::CallClosure::create([this, timeline] {
                playSoundEffect("vudozevuvoderudo_sfx_Presents_fall_from_tree.wav");
                getPresentsAnimationContainer()->setVisible(true);
                CCBUtils::runTimeline(getPresentsAnimationContainer(), timeline.c_str());
            }),
            untilPresents);
    }
    // Until then the buttons stay closed, so that no present is picked while the character is
    // still falling.
    scheduleOnce(&Scene::activatePresentsButtons, getCharacterFallAnimationDuration());
}

void Scene::activatePresentsButtons(float) {
    enableItems(true);
}

float Scene::openItem(Node* button, const GameLottery* option, Opening opening) {
    constexpr float seconds = 2;
    // Only picked presents are animated; any other opening changes nothing here and takes no time.
    if (opening != Opening::Picked)
        return 0;
    playSoundEffect("vudozevuvoderudo_sfx_Open_present.wav");
    const char* timeline = "OpenPresentTimeline";
    if (option->isExtraSelection()) {
        isRoundOver = true;
        // The count is raised after the comparison: the first extra selection plays the elf, and
        // the next onGameplayStarted finds 1 and lets the elf fall, too.
        timeline = extraRounds++ == 0 ? "OpenPresentElfTimeline" : "OpenPresentReindeerTimeline";
    } else if (Node* place = getPresentsLabelsContainer()
                                 ? getPresentsLabelsContainer()->getChildByTag(button->getTag())
                                 : nullptr) {
        const std::string text = locator()->getLocalizer()->format("VudozEvuvOderudo_Bonus_Multiplier",
                                                                   static_cast<long long>(option->getRewardValue()));
        setText(NodeUtils::getChildByTagPath(
                    place, getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", "LivesLabelTagPath")),
                String::create(text));
        CCBUtils::runTimeline(place, getTimeline("BonusDefaultTimeline"), false);
    }
    if (getPresent(button))
        CCBUtils::runTimeline(getPresent(button), getTimeline(timeline), false);
    return seconds;
}

void Scene::onRoundActivated() {
    // onGameplayStarted clears isRoundOver, so one extra selection starts one round.
    if (isRoundOver)
        onGameplayStarted();
    else
        enableItems(true);
}

/// A new round begins with the lives that are left.
void Scene::onStateRecovered() {
    const auto* picks = getStep(1);
    // Each picked extra selection counts as 1, so after two of them the next round starts with the
    // reindeer. This adds to the count, which therefore has to be 0 before.
    for (const auto* option : searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>())
        extraRounds += option->isExtraSelection();
}
