/*
 * Splits the lines to show by the sign of their index in a game with kisses: negative ones go to
 * getKisses(), the others to getWinningLines(), so no line is in both.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

std::vector<WinningLine*> Scene::getKisses() const {
    const auto* lines = hasKisses() ? getLinesToShow() : nullptr;
    auto kisses = lines ? lines->all<WinningLine>() : std::vector<WinningLine*>();
    std::erase_if(kisses, [](const WinningLine* line) { return line->getLineIndex() >= 0; });
    return kisses;
}

Pairs* Scene::getKissCells(const WinningLine* kiss) const {
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    if (const auto* numbers = kiss->getLineCoords())
        for (const auto* number : *numbers)
            if (const int cell = StringUtils::getInt(number, -1); cell >= 0)
                cells->add(cell % getReelsCount(), getVisibleRowsCount() - 1 - cell / getReelsCount());
    return cells;
}

Array* Scene::getWinningLines() const {
    auto* lines = getLinesToShow();
    // Without kisses the caller gets the list itself, which may be null, and not a filtered copy.
    if (!lines || !hasKisses())
        return lines;
    auto* drawn = Array::create();
    for (auto* line : lines->all<WinningLine>())
        if (line->getLineIndex() >= 0)
            drawn->addObject(line);
    return drawn;
}
