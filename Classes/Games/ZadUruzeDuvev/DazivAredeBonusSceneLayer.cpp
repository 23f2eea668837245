/*
 * Runs the bonus in which nine symbols of the spin change into masks that can be picked. Loading
 * the stage lays the symbols out as pictures, and the first option that comes without a touch sets
 * off the change, one place after the other. showMasks ends it by exchanging the pictures for the
 * menu of masks. A recovered bonus goes straight to that end. Places count from 0 to 8, row by
 * row, and serve alike for symbols, pictures and animation nodes.
 */
#include "Classes/Games/ZadUruzeDuvev/DazivAredeBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = ConfigurableMultiStrikeBonusSceneLayer;
using Scene = DazivAredeBonusSceneLayer;

static constexpr int reels = 3, rows = 3, wholeReels = 5;

std::span<const StrikeEffect> Scene::getEffects() const {
    // Static, because the span returned just refers to the list, which must outlive the call.
    static constexpr StrikeEffect effects[] = {
        {.type = RewardType::Multiplier, .isWon = true},
        {.type = RewardType::BonusMultiplier, .multiplier = StrikeEffect::Multiplier::Grow}};
    return effects;
}

// ---- The symbols

const GameLottery* Scene::getSymbol(int place) const {
    const auto* engine = getController() ? getController()->getGameplayEngine() : nullptr;
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    const auto* icons = spin ? spin->getIcons() : nullptr;
    const bool isWhole = icons && icons->count() > reels * rows;
    // With more than nine icons the result is taken as five wide, and its first and last columns
    // are skipped: place 4 is cell 1 * 5 + 1 + 1 = 7. A result of nine or fewer is read as it
    // stands.
    const int cell = isWhole ? place / reels * wholeReels + place % reels + 1 : place;
    return icons ? icons->at<GameLottery>(static_cast<std::size_t>(cell)) : nullptr;
}

void Scene::placeSymbols() {
    const engine::Size cell{getSlotMachineSize().width / wholeReels, getSlotMachineSize().height / rows};
    for (int place = 0; getIconsContainer() && place < reels * rows; ++place) {
        const auto* symbol = getSymbol(place);
        if (!symbol || !symbol->getName())
            continue;
        auto* picture = locator()->getResourceProvider()->createSprite(getIconNamePrefix()->getText() +
                                                                       symbol->getName()->getText() + ".png");
        picture->setSizeScaled(getIconSize());
        // The 1.5 passes over the first of five reels and goes to the middle of the next. Place 4
        // lands 2.5 cells across and 1.5 up, the centre of the machine; row 0 is on top, so y is
        // counted down from the row count.
        picture->setPosition(cell.width * (static_cast<float>(place % reels) + 1.5f),
                             cell.height * (static_cast<float>(rows - place / reels) - 0.5f));
        getIconsContainer()->addChild(picture);
    }
}

void Scene::loadLayer(LayerType type, int index) {
    Base::loadLayer(type, index);
    // The masks stay hidden behind the welcome popup, so the symbols are what the player sees
    // until showMasks.
    if (type == LayerType::Stages)
        placeSymbols();
    else if (type == LayerType::WelcomePopup)
        hidePage(getSpecificMenu(LayerType::Stages, 0));
}

// ---- They turn to stone

void Scene::movedToNextLottery(GameLottery* option) {
    // Asked before Base moves on, so that the answer belongs to the state before the move.
    const bool begins = option && comesWithoutTouch(option);
    Base::movedToNextLottery(option);
    if (begins)
        transformIcons();
}

void Scene::transformIcons() {
    const auto* masks = getSpecificAnimationsNode(LayerType::Stages, 0);
    // Without a node for each of the nine places there is nothing to animate, and the masks come
    // at once so that the bonus can go on.
    if (!masks || masks->getChildrenCount() < reels * rows)
        return showMasks();
    // At the default 0.4 seconds, place 0 starts at once and place 8 after 3.2 seconds.
    for (int place = 0; place < reels * rows; ++place)
        scheduleOnce(&Scene::transformIcon, engine::Integer::create(place),
                     getTransformationInterval() * static_cast<float>(place));
}

void Scene::transformIcon(engine::Object* number) {
    const int place = static_cast<int>(static_cast<engine::Integer*>(number)->getValue());
    const auto* masks = getSpecificAnimationsNode(LayerType::Stages, 0);
    auto* mask = masks ? masks->getChildren()->at<Node>(static_cast<std::size_t>(place)) : nullptr;
    const auto* symbol = getSymbol(place);
    const auto* data = getGameplay() ? getGameplay()->getGameplayData() : nullptr;
    // Stands in the timeline's name when no item of the pay table matches the symbol; the default
    // format then gives "Dummy Timeline".
    std::string payRule = "Dummy";
    if (symbol && data && data->getPayTable())
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (item->getItem() && item->getItem()->isEqual(symbol->getName()) && item->getName())
                payRule = item->getName()->getText();
    const String timeline(engine::formatText(getTransformationTimelineNameFormat()->getText(), payRule));
    // The last place is the last to start, so its timeline alone is given showMasks to call.
    if (place == reels * rows - 1)
        TimelineRun::start(mask, &timeline, this, &Scene::showMasks);
    else
        animateNode(mask, &timeline);
}

void Scene::showMasks() {
    hidePage(getIconsContainer());
    showPage(getSpecificMenu(LayerType::Stages, 0));
}

void Scene::stateRecoveryFinished() {
    // The change of the symbols is not played again after a recovery.
    showMasks();
}

// ---- Masks

void Scene::updateValues(GameLottery* option, MenuItem* item) {
    Base::updateValues(option, item);
    hidePage(item);
}

bool Scene::openUnselectedItem(MenuItem* item, GameLottery* option, bool attachCallback) {
    // Masks that were not picked go too, so that what lay behind them can be seen.
    hidePage(item);
    return Base::openUnselectedItem(item, option, attachCallback);
}

void Scene::performGUIRecoveryOnNode(MenuItem* item, GameLottery* option) {
    Base::performGUIRecoveryOnNode(item, option);
    // The mask was gone after the pick, as in updateValues, and so it must be after a recovery.
    hidePage(item);
}
