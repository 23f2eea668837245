/*
 * Builds the pages of the bonus and the overlays that are laid on its card buttons. The three show
 * methods each create a fresh layer and hand it to placeOverlay, which fits it to the button and
 * starts its timeline after the delay. What a card or value overlay displays hangs on one number,
 * the reward kind from 1 to 3: it picks the visible face and, less one, the visible label. The
 * value comes from the selected lottery, so that has to be set before the value is shown.
 */
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"

#include <algorithm>
#include <charconv>

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = RarodIreBonusSceneLayer;

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    auto* cards = addPage(2, 5);
    // Lets a fade of this page carry over to the cards on it.
    cards->setCascadeOpacityEnabled(true);
    setGameplayLayer(cards);
    setMultiplierSelectionLayer(addPage(3, 6));
    setCongratulationsLayer(addPage(4, 13));
}

Node* Scene::findContainer(int tag) const {
    return getGameplayLayer() ? getGameplayLayer()->getChildByTag(tag) : nullptr;
}

// ---- Options

int Scene::rewardIndexFromLottery(const GameLottery* option) const {
    const auto* name = option ? option->getName() : nullptr;
    const std::string& format = getLotteryNameFormat()->getText();
    // If the format has no %d, find gives npos and the whole text serves as the prefix.
    const std::string prefix = format.substr(0, format.find("%d"));
    // from_chars leaves this 1 alone when it finds no digits, so a missing option, a foreign name
    // and a name without a number all end as index 0. The prefix followed by 3 gives 2.
    int number = 1;
    if (name && name->getText().starts_with(prefix))
        std::from_chars(name->getText().data() + prefix.size(), name->getText().data() + name->getText().size(),
                        number);
    return number - 1;
}

// Counts from 1 in the order of the rounds; 0 means no option, no type or no match. The order of
// the array matters, as getShownValue takes 3 for coins.
int Scene::getCardKind(const GameLottery* option) const {
    const String* const kinds[] = {getRewardNameForFirstRound(), getRewardNameForSecondRound(),
                                   getRewardNameForThirdRound()};
    const auto* type = option ? option->getRewardTypeString() : nullptr;
    const auto* found = std::find_if(std::begin(kinds), std::end(kinds),
                                     [type](const String* kind) { return type && kind->isEqual(type); });
    return found == std::end(kinds) ? 0 : static_cast<int>(found - kinds) + 1;
}

int Scene::getLinesCount() const {
    // At least 1, because getShownValue divides by it.
    return getGameplay() ? static_cast<int>(std::max<long long>(1, getGameplay()->getLines())) : 1;
}

int Scene::getShownValue(const GameLottery* option) const {
    constexpr int coins = 3;
    const int value = option ? static_cast<int>(option->getRewardValue()) : 0;
    // Coins are shown per line, in whole numbers: 500 on 20 lines gives 25, and 50 on 20 lines
    // gives 2. Other kinds keep their full value.
    return getCardKind(option) == coins ? value / getLinesCount() : value;
}

// ---- Animations

float Scene::runTimelineAnimation(Node* node, const String* name, engine::CallSelector completion) {
    return completion ? TimelineRun::start(node, name, this, completion) : CCBUtils::runTimeline(node, name, false);
}

CCBLayer* Scene::createOverlay(const char* fileName, Node* container) {
    auto* overlay = CCBLayer::create(fileName, nullptr, false);
    // The overlay lies over a button and must not take its touches.
    overlay->setTouchEnabled(false);
    overlay->setIgnoreAnchorPointForPosition(true);
    if (container)
        container->addChild(overlay);
    return overlay;
}

CCBLayer* Scene::createCardCCBLayer(int kind) {
    auto* overlay =
        createOverlay("rarodire_bonus_card_transformaiton_animation.ccbi", getCardTransformationContainerNode());
    // The faces have the tags 1 to 3, so kind 0 hides all of them.
    for (int face = 1; face <= 3; ++face)
        if (auto* node = overlay->getCCBLayerChildByTag(face))
            node->setVisible(face == kind);
    return overlay;
}

CCBLayer* Scene::createFireCCBLayer() {
    return createOverlay("rarodire_bonus_card_fire_contour.ccbi", getFireTransformationContainerNode());
}

CCBLayer* Scene::createCardRewardLabelCCBLayer(int index, int value) {
    constexpr int holder = 232, labels = 22;
    auto* overlay = createOverlay("rarodire_bonus_reward_value_animation.ccbi", getCardRewardLabelsContainerNode());
    auto* node = NodeUtils::getChildByTagPath(overlay->getCCBContentNode(), holder, labels);
    if (!node)
        return overlay;
    node->setVisible(false);
    // All labels get the same text and differ only in visibility. For kind 0 the index is -1,
    // which matches no place, so none is shown.
    int place = 0;
    for (auto* label : node->getChildren()->all<engine::Label>()) {
        label->setVisible(place++ == index);
        label->setString(engine::formatText(getRarodIreRewardValueFormat()->getText(), value));
    }
    return overlay;
}

void Scene::placeOverlay(CCBLayer* overlay, const Node* button, float delay, const String* timeline) {
    const engine::Size size = button->getContentSize();
    // The overlay is no child of the button and does not inherit its scale, so the scale goes into
    // the size: 200 by 300 at 0.5 becomes 100 by 150.
    overlay->setContentSize({size.width * button->getScaleX(), size.height * button->getScaleY()});
    // Taken over unconverted, so the overlay's container must share the coordinates of the
    // button's parent.
    overlay->setPosition(button->getPosition());
    NodeUtils::adjustChildLabelVisualQuality(overlay, true, true, false);
    overlay->runTimelineActions(timeline->getCString(), delay);
}

void Scene::showCardAnimationForSelectionBtn(const Node* button, float delay, const String* timeline) {
    placeOverlay(createCardCCBLayer(checkRewardTypeForCurrentRound()), button, delay, timeline);
}

void Scene::showFireAnimationForSelectionBtn(const Node* button, float delay, const String* timeline) {
    placeOverlay(createFireCCBLayer(), button, delay, timeline);
}

void Scene::showRewardValueForSelectionBtn(const Node* button, float delay, const String* timeline) {
    placeOverlay(
        createCardRewardLabelCCBLayer(checkRewardTypeForCurrentRound() - 1, getShownValue(getSelectedLottery())),
        button, delay, timeline);
}
