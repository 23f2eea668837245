/*
 * Fills a banner from a CCB layout with a jackpot winner's names, amount and avatar, and plays its
 * timelines. update() supplies the data and holds the winner; show() and hide() flip onScreen, so
 * a repeated call does nothing, and showAndHide() joins them with a timer. init() has to succeed
 * first, since show() and hide() use the layout without a test.
 */
#include "Classes/Features/Jackpots/JackpotWinnerLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/JackpotWinner.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/LabelProtocol.h"

using engine::Node;

namespace {

// The values run on from 1, so Background is 2 and Amount is 6. They have to match the tags in the
// layout; an entry put in the middle would shift those behind it.
enum Tag { MenuTag = 1, Background, Avatar, FirstName, JackpotName, Amount };

// The cast gives null for a missing child as well as for a node that isn't a label. Without a text
// the label keeps what it showed before.
void write(const Node* content, int tag, const engine::String* text) {
    auto* label = dynamic_cast<engine::LabelProtocol*>(content->getChildByTag(tag));
    if (label && text)
        label->setString(text->getText());
}

}  // namespace

JackpotWinnerLayer::JackpotWinnerLayer() = default;
JackpotWinnerLayer::~JackpotWinnerLayer() = default;

bool JackpotWinnerLayer::init() {
    constexpr int menuPriority = -5;
    if (!BaseLayer::init())
        return false;
    auto* layer = CCBLayer::create("jackpotWinnerLayer.ccbi", nullptr, true);
    if (!layer || !layer->getAnimationManager())
        return false;
    layout = layer;
    addChild(layer);
    setContentSize(layer->getCCBContentNode()->getContentSize());
    setAnchorPoint(0, 0);
    if (auto* button = getPlayButton()) {
        // The parent is known to be a Menu, because getPlayButton() finds the button through one.
        static_cast<engine::Menu*>(button->getParent())->setTouchPriority(menuPriority);
        button->setTarget(this, &JackpotWinnerLayer::onClickPlayButton);
        button->setVisible(false);
    }
    return true;
}

Node* JackpotWinnerLayer::getContentNode() const {
    return layout ? layout->getCCBLayerChildByTag(1) : nullptr;
}

engine::MenuItem* JackpotWinnerLayer::getPlayButton() const {
    const auto* menu =
        getContentNode() ? engine::cast<engine::Menu>(getContentNode()->getChildByTag(MenuTag)) : nullptr;
    return menu ? engine::cast<engine::MenuItem>(menu->getChildByTag(1)) : nullptr;
}

void JackpotWinnerLayer::update(JackpotWinner* newWinner) {
    winner = newWinner;
    auto* content = getContentNode();
    if (!winner || !content)
        return;
    write(content, FirstName, winner->getFirstName());
    write(content, JackpotName, winner->getJackpotName());
    write(content, Amount, StringUtils::formatAmount(winner->getWinValue(), {.maxLength = 12}));
    auto* container = content->getChildByTag(Avatar);
    if (!container)
        return;
    // Emptied before the new sprite is asked for, so that without one the place stays empty
    // instead of showing the previous winner.
    container->removeAllChildren();
    auto* avatar = locator()->getResourceProvider()->createAvatarSpriteJackpotWinner(
        winner, "jackpot/winnerLayer/avatar_placeholder.png", ResourceProvider::Spinner::Hidden);
    if (!avatar)
        return;
    avatar->setAnchorPoint(0, 0);
    avatar->setSizeScaled(container->getContentSize());
    container->addChild(avatar);
}

// ---- Coming and going

void JackpotWinnerLayer::showAndHide(float seconds) {
    if (isOnScreen())
        return;
    show();
    scheduleOnce(&JackpotWinnerLayer::hide, seconds);
}

void JackpotWinnerLayer::show() {
    // Sets the flag and tests its old value in one step; a second call doesn't start the timeline
    // or the background film again.
    if (std::exchange(onScreen, true))
        return;
    if (auto* button = getPlayButton()) {
        // A click disables the button, so each new showing has to enable it again.
        button->setEnabled(true);
        button->setVisible(locator()->getGUIManager()->isOnLobby());
    }
    layout->runTimelineActionsImmediately("show");
    if (auto* background = getContentNode() ? getContentNode()->getChildByTag(Background) : nullptr)
        background->runAction(
            locator()->getResourceProvider()->createFilmAction({"jackpot/winnerLayer/bg/%d.png", 2, 15}));
}

void JackpotWinnerLayer::hide(float) {
    if (!std::exchange(onScreen, false))
        return;
    // Ends the film that show() started on this node.
    if (auto* background = getContentNode() ? getContentNode()->getChildByTag(Background) : nullptr)
        background->stopAllActions();
    layout->runTimelineActionsImmediately("hide");
}

void JackpotWinnerLayer::onClickPlayButton(engine::Object*) {
    if (delegate && winner)
        delegate->playGameWithZoneId(static_cast<int>(winner->getZoneId()));
    // Keeps a second click from starting the game again before the next show().
    getPlayButton()->setEnabled(false);
}
