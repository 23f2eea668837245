/*
 * Finds out whether awaited symbols have landed on a reel in a row that lines use, and gives them
 * a sound and an animation. A single configured name takes precedence over the list of names, both
 * in the check and in the show. The animations are sprites laid over the symbols' cells; those of
 * the list hide the symbol beneath until their film ends.
 */
#include "Classes/Games/MechanicalSlots/SpecialSymbols.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/TextFormat.h"

using engine::String;

static std::vector<String*> namesOf(const engine::Array* list) {
    return list ? list->all<String>() : std::vector<String*>();
}

// Cells are pairs of reel and row. The row of the last matching cell on the reel is the one
// tested, and a line counts if it touches that row on any reel. With the symbol in row 3 and lines
// in rows 0 to 2, the answer is no.
bool SpecialSymbols::standsWhereLinesRun(const String* name, int reel) const {
    const auto* cells = scene.getCoordinates(name)->selectAllWhereFirstIs(reel);
    const auto& lines = scene.getPairsOfCoordinates();
    // An empty selection has no last cell, so hasElements() must come first.
    return cells->hasElements() && std::any_of(lines.begin(), lines.end(), [cells](const auto& line) {
               return line->selectAllWhereSecondIs(cells->last().second)->hasElements();
           });
}

bool SpecialSymbols::hasSpecialLotteriesAppearedOnReel(int reel) const {
    if (!StringUtils::isStringEmpty(getSpecialLotteryName()))
        return standsWhereLinesRun(getSpecialLotteryName(), reel);
    const auto names = namesOf(getSpecialLotteryNameList());
    return std::any_of(names.begin(), names.end(),
                       [this, reel](const String* name) { return standsWhereLinesRun(name, reel); });
}

void SpecialSymbols::playSoundForSpecialLotteriesAppearedOnReel(int reel) const {
    if (hasSpecialLotteriesAppearedOnReel(reel))
        Scene::playSound(getSpecialLotteryAppearedSoundName(), "SOUND_GROUP_SPIN");
}

engine::Sprite* SpecialSymbols::show(const String* animation, Pairs::Pair cell, int actionTag) {
    const engine::Size size = scene.getAnimatedIconSize();
    auto* sprite =
        animation ? scene.getResourceProvider()->createSpriteWithOptions(animation, size, size, 1, actionTag) : nullptr;
    // Without a configured animation there is no sprite, and callers have to expect null.
    if (!sprite)
        return nullptr;
    sprite->setSizeScaled(size);
    sprite->setAnchorPoint(0.5f, 0.5f);
    sprite->setPosition(scene.getIconPosition(cell.first, cell.second));
    scene.getLotteryAppearedAnimationLayer()->addChild(sprite);
    return sprite;
}

void SpecialSymbols::showSpecialLotteriesAppearedOnReel(int reel, bool spinning) {
    constexpr int noTag = -1;
    if (!hasSpecialLotteriesAppearedOnReel(reel))
        return;
    if (const auto* name = getSpecialLotteryName(); !StringUtils::isStringEmpty(name)) {
        // The check above has found a cell on this reel, so at(0) exists. The single symbol is
        // shown whether or not the reels are still running.
        show(getSpecialLotteryAppearingData(), scene.getCoordinates(name)->selectAllWhereFirstIs(reel)->at(0), noTag);
        return;
    }
    // With 5 reels and an offset of 1, reels 0 to 3 make a show and reel 4 doesn't.
    if (!spinning || reel >= scene.getReelsCount() - getLotteryAppearedOffsetIndex())
        return;
    // One symbol in a row of lines is enough: then those of the list on this reel are shown in all
    // their cells.
    for (const auto* name : namesOf(getSpecialLotteryNameList()))
        for (const auto& cell : *scene.getCoordinates(name)->selectAllWhereFirstIs(reel))
            showInPlaceOfIcon(name, cell);
}

void SpecialSymbols::showInPlaceOfIcon(const String* name, Pairs::Pair cell) {
    constexpr int filmTag = 1;
    const auto* animations = getSpecialLotteryAppearingDataList();
    auto* sprite = show(animations ? animations->get<String>(name->getText()) : nullptr, cell, filmTag);
    if (!sprite)
        return;
    // The tag finds the film among the sprite's actions, because its length decides when the
    // symbol returns. Without a film the wait is 0.
    const auto* film = sprite->getActionByTag(filmTag);
    // The closure keeps its own copy of the cell, as it runs after this method has returned.
    const auto setIconVisible = [this, cell](bool visible) {
        return engine::CallClosure::create(
            [this, cell, visible] { scene.setContainerNodeVisible(cell.first, cell.second, visible); });
    };
    // The symbol reappears before the sprite goes, so the cell isn't empty in between.
    sprite->runAction(
        engine::Sequence::create({setIconVisible(false), engine::DelayTime::create(film ? film->getDuration() : 0),
                                  setIconVisible(true), engine::RemoveSelf::create()}));
    if (const auto* sound = getSpecialLotteriesAppearedSoundName()) {
        const String played(engine::formatText(sound->getText(), name->getCString()));
        Scene::playSound(&played);
    }
}
