/*
 * Plays a bonus in two stages: keys are opened until equal prizes decide the winner, then a
 * multiplier is picked in the city, where a wizard casts shadows over the choices. Menu items, key
 * nodes and shadow nodes belong together by their place among their siblings, so their order in
 * the layout must agree. The methods that open something start its timelines and return the
 * seconds these take. Pages come from one layout, whose root also carries the timelines for
 * changing stage and for the summary.
 */
#include "Classes/Games/VidIdadevErAv2/VidIdadevErAv2BonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = EqualItemsBonusSceneLayer;
using Scene = VidIdadevErAv2BonusSceneLayer;

// A missing node or timeline counts as 0 seconds, so whatever waits for it follows without delay.
static float run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

static std::size_t placeOf(const Node* node) {
    return static_cast<std::size_t>(node->getParent()->getChildren()->indexOfObject(node));
}

// Passes a null parent on as null, so lookups can be nested and tested once at the end.
static Node* childOf(const Node* node, std::size_t place) {
    return node ? node->getChildren()->at<Node>(place) : nullptr;
}

static String* describe(const String* format, const GameLottery* option) {
    const auto* value = StringUtils::formatAmount(option->getRewardValue());
    return String::create(engine::formatText(format->getText(), value->getCString()));
}

// ---- Keys

const std::vector<std::string>& Scene::getRandomizedLotteryKeyTypes() {
    const auto* options = getStep(0) ? getStep(0)->getOptions() : nullptr;
    // The order is drawn once and then kept, because openItem uses it to choose pictures: a new
    // one would give the same prize another key. While the first step has no options, nothing is
    // stored and the next call tries again.
    if (!keyTypes.empty() || !options)
        return keyTypes;
    std::vector<std::string> left;
    for (const auto* option : options->all<GameLottery>())
        if (option->getName() && !std::ranges::count(left, option->getName()->getText()))
            left.push_back(option->getName()->getText());
    while (!left.empty()) {
        // Each name drawn is taken out, so none comes twice. The options A, B, A, C leave A, B, C,
        // and drawing C, A, B makes A the kind 1.
        const auto drawn = left.begin() + engine::lrand48() % std::ssize(left);
        keyTypes.push_back(*drawn);
        left.erase(drawn);
    }
    return keyTypes;
}

Node* Scene::getKeyNode(const MenuItem* item) const {
    return childOf(getKeysAnimationsNode(), placeOf(item));
}

float Scene::openItem(MenuItem* item, const GameLottery* option, bool isRecovered) {
    const auto& types = getRandomizedLotteryKeyTypes();
    const auto type = std::ranges::find(types, option->getName() ? option->getName()->getText() : "");
    item->setVisible(false);
    // A recovered item was opened earlier, so it is shown without sounds.
    if (!isRecovered) {
        const String count(engine::formatText(getSound_KeyCountFormat()->getText(), getPicks().count(option)));
        playSoundEffect(&count);
        playSoundEffect(getSound_KeyRevealing());
    }
    Node* key = getKeyNode(item);
    // An option without a name, or with one not in the drawn order, has no picture. The item stays
    // hidden and no time is taken.
    if (!key || type == types.end())
        return 0;
    // The position in the drawn order picks the child to show in each of the three groups:
    // animated sprites, static sprites and reward labels. These must list the kinds in the same
    // order.
    const auto kind = static_cast<std::size_t>(type - types.begin());
    const auto find = [&](const engine::Array* path) {
        return path ? childOf(NodeUtils::getChildByTagPath(key, path), kind) : nullptr;
    };
    key->setVisible(true);
    showPage(find(getKeyAnimatedSpritesNodeTagPath()));
    showPage(find(getKeyStaticSpritesNodeTagPath()));
    showPage(find(getKeyRewardLabelsNodeTagPath()));
    setText(find(getKeyRewardLabelsNodeTagPath()), describe(getKeyRewardLabelFormat(), option));
    return run(key, getKeyRevealingTimelineName());
}

/// Two equal ones are candidates; with the third one all others have lost.
float Scene::showEqualItems() {
    const auto* winner = getPicks().getWinner();
    const auto* option = winner ? winner : getSelectedLottery();
    if (!option || !option->getName() || getPicks().count(option) < 2)
        return 0;
    float seconds = 0;
    // If A lies at places 0 and 3, B at 1, and A was just opened, only 0 and 3 play the candidate
    // timeline. Once A has won, its places play victory and B's plays defeat. The longest of the
    // timelines started is returned.
    for (const auto& [name, places] : getPicks().getGroups()) {
        const bool isEqual = name == option->getName()->getText();
        if (!winner && !isEqual)
            continue;
        const auto* timeline = !winner   ? getKeyCandidateTimelineName()
                               : isEqual ? getKeyVictoryTimelineName()
                                         : getKeyDefeatTimelineName();
        for (const std::size_t place : places)
            seconds = std::max(seconds, run(getKeyNode(getOpenItems()[place]), timeline));
    }
    return seconds;
}

// ---- The city

void Scene::onNewStepStarted() {
    showMultiplierSelectionPage();
    playSoundEffect(getSound_StageTransition());
    // The old page is hidden and the multipliers can be pressed only after the transition, as the
    // stage being left must stay visible while it runs.
    scheduleOnce(&Scene::onCityEntered, run(interfaceRootNode, getStageSwitchingTimelineName()));
}

void Scene::onCityEntered(float) {
    setMultiplierItemButtonsEnabled(true);
    hideGameplayPage();
}

float Scene::openMultiplier(MenuItem* item, const GameLottery* option, bool isChosen) {
    if (!isChosen)
        return showMultiplier(item, option, getMultiplierUnselectedTimelineName());
    // Durations are looked up beforehand, since none of these timelines has started yet. If
    // casting is due after 1 s, the shadow lasts 2 s and the reveal 1.5 s, then the spell comes at
    // 1, the multiplier at 3, and 4.5 is returned.
    const float untilShown =
        getShadowCastingDelay() +
        CCBUtils::getTimelineDuration(childOf(getShadowAnimationsNode(), placeOf(item)), getShadowAnimationTimeline());
    run(getWizardCCB(), getWizardAnimationTimeline());
    playSoundEffect(getSound_MagicPick());
    runDelayedAction(engine::CallClosure::create([this, item] { onWizardSpellCast(item); }), getShadowCastingDelay());
    runDelayedAction(engine::CallClosure::create([this, item, option] {
                         showPage(getShadowMultipliersNode());
                         showMultiplier(item, option, getMultiplierSelectedTimelineName());
                     }),
                     untilShown);
    return untilShown + CCBUtils::getTimelineDuration(childOf(getShadowMultipliersNode(), placeOf(item)),
                                                      getMultiplierSelectedTimelineName());
}

void Scene::onWizardSpellCast(const MenuItem* item) const {
    // The menu is only hidden, so the item keeps its place in it, by which the shadow here and the
    // multiplier later are found.
    hidePage(getMultiplierItemsMenu());
    showPage(getShadowAnimationsNode());
    run(childOf(getShadowAnimationsNode(), placeOf(item)), getShadowAnimationTimeline());
    playSoundEffect(getSound_Multiplier());
}

float Scene::showMultiplier(const MenuItem* item, const GameLottery* option, const String* timeline) const {
    Node* multiplier = childOf(getShadowMultipliersNode(), placeOf(item));
    if (!multiplier || !option)
        return 0;
    // The label is optional; without a path to it the timeline still runs.
    if (getShadowMultiplierLabelTagPath())
        setText(NodeUtils::getChildByTagPath(multiplier, getShadowMultiplierLabelTagPath()),
                describe(getMultiplierLabelFormat(), option));
    return run(multiplier, timeline);
}

// ---- Welcome and summary

void Scene::inflatePagesToLayers() {
    // Has to come first: the pages are searched in this node, and the timelines for changing stage
    // and for the summary run on it.
    interfaceRootNode = addWholeLayout();
    setBackgroundLayer(findPage(interfaceRootNode, "Background"));
    setGameplayLayer(findPage(interfaceRootNode, "Gameplay"));
    setWelcomeLayer(findPage(interfaceRootNode, "Welcome"));
    setCongratulationsLayer(findPage(interfaceRootNode, "Congratulations"));
    setMultiplierSelectionLayer(findPage(interfaceRootNode, "MultiplierSelection"));
}

void Scene::showWelcomePage() {
    Base::showWelcomePage();
    playSoundEffect(getSound_WelcomeAppear());
}

void Scene::startButtonClicked(engine::Object* button) {
    Base::startButtonClicked(button);
    playSoundEffect(getSound_WelcomeClosed());
}

void Scene::showCongratulationsPage() {
    Base::showCongratulationsPage();
    run(interfaceRootNode, getStageSummaryTimelineName());
    countSummaryUp(getCongratsWinIncreaseDuration());
}
