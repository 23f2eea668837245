/*
 * Gives a bonus game with items a separate button for each level. An item keeps its buttons in a
 * menu, in the order of the levels, and the current bonus step picks the one that is seen and can
 * be touched. A touch goes to the base class, which asks here for the item that the button belongs
 * to. Besides, it plays the game's own music and sounds, whose file names start with the name of
 * the game.
 */
#include "Classes/Games/Shared/LevelButtonsBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::MenuItem;
using engine::String;
using Base = ItemPickBonusSceneLayer;
using Scene = LevelButtonsBonusSceneLayer;

// ---- Buttons

std::vector<MenuItem*> Scene::getItemButtons(const engine::Node* item) const {
    // An item without a menu simply has no buttons.
    const auto* menu = item->getChildByTag(1);
    return menu ? menu->getChildren()->all<MenuItem>() : std::vector<MenuItem*>();
}

MenuItem* Scene::getButtonOfLevel(int item) const {
    const auto items = getItems();
    // An item or level out of range gives null; a negative one becomes a huge number here and
    // fails the same checks.
    const auto place = static_cast<std::size_t>(item), level = static_cast<std::size_t>(getStepIndex(getBonusStep()));
    const auto buttons = place < items.size() ? getItemButtons(items[place]) : std::vector<MenuItem*>();
    return level < buttons.size() ? buttons[level] : nullptr;
}

std::vector<MenuItem*> Scene::getAllItemButtons() const {
    std::vector<MenuItem*> all;
    for (const auto* item : getItems())
        for (auto* button : getItemButtons(item))
            all.push_back(button);
    return all;
}

int Scene::getItemOfButton(const engine::Object* button) const {
    const auto items = getItems();
    // Looks through the buttons of all levels, not just the present one. A button that no item
    // holds gives the number of items, one past the last index.
    const auto holds = [&](const engine::Node* item) { return std::ranges::count(getItemButtons(item), button) > 0; };
    return static_cast<int>(std::ranges::find_if(items, holds) - items.begin());
}

void Scene::enableAllItems(bool enabled) {
    // Read at the time of the call, so the buttons change over only when this runs after the step
    // has changed.
    const int level = getStepIndex(getBonusStep());
    for (const auto* item : getItems()) {
        const auto buttons = getItemButtons(item);
        for (int place = 0; place < static_cast<int>(buttons.size()); ++place) {
            auto* button = buttons[static_cast<std::size_t>(place)];
            // Depends on the level alone: disabled items still show their button.
            button->setVisible(place == level);
            button->setEnabled(enabled && place == level);
            bindButton(button, static_cast<ItemPickBonusSceneLayer*>(this), &ItemPickBonusSceneLayer::itemClicked);
        }
    }
}

// ---- Sounds and texts

void Scene::playOwnSound(const char* name, float delay) const {
    playSoundEffect(engine::formatText("%s_sfx_Bonus_%s.wav", game, name).c_str(), delay);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    // Plays until the congratulation screen stops it.
    getBackgroundMusicChannel()->play(String::createWithFormat("%s_music_Bonus_Main.mp3", game));
}

void Scene::onBonusStepActivated() {
    Base::onBonusStepActivated();
    playOwnSound("NextStage");
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers(game, congratsFormula);
}
