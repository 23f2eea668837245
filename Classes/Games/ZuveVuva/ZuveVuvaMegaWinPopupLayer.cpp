/*
 * Adds flying gold pieces to the mega win popup. createGUI puts the throwing layer into the
 * content node of the CCB layer, updateGUI keeps it as large as that node, and
 * popupPresentationFinished sets it off. Without a content node the popup stays as the base class
 * builds it.
 */
#include "Classes/Games/ZuveVuva/ZuveVuvaMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using Base = CCBMegaWinPopupLayer;
using Popup = ZuveVuvaMegaWinPopupLayer;

// The remainder is 0 to 2, so the picture number is 1 to 3; a random 4 gives 4 % 3 + 1 = 2.
static engine::Node* createNugget(const engine::Size&) {
    return locator()->getResourceProvider()->createSprite(
        engine::formatText("zuvevuva_mega_win_gold_%u.png", static_cast<unsigned>(engine::lrand48() % 3) + 1));
}

static constexpr ThrownItems::Board sides[] = {
    {{{0.45f, 0.7f}, {0.05f, 0.15f}}, {{0.1f, 0}, {0.3f, 0.25f}}},
    {{{0.5f, 0.7f}, {0.05f, 0.15f}}, {{0.7f, 0}, {0.3f, 0.25f}}},
};
static constexpr ThrownItems nuggets{.boards = sides,
                                     .create = createNugget,
                                     .count = 50,
                                     .interval = 0.04f,
                                     .seconds = {1, 0.5f},
                                     .height = {0.05f, 0.05f},
                                     .scaleFrom = 0.15f,
                                     .scaleTo = 0.5f};

void Popup::createGUI() {
    constexpr int order = 20;
    Base::createGUI();
    // gold stays null then, which is why the methods below test it.
    if (!getCCBLayer()->getCCBContentNode())
        return;
    gold = ThrowingBoardsLayer::create(nuggets);
    getCCBLayer()->getCCBContentNode()->addChild(gold, order);
}

void Popup::updateGUI() {
    Base::updateGUI();
    getCCBLayer()->setContentSize(getContentSize());
    // The parent is the content node from createGUI, which has a size of its own.
    if (gold)
        gold->setContentSize(gold->getParent()->getContentSize());
}

void Popup::popupPresentationFinished() {
    Base::popupPresentationFinished();
    if (gold)
        gold->throwItems();
}
