/*
 * Puts the item's name, or the fallback for a null one, into the configured format to get its
 * picture.
 */
#include "Classes/Games/Shared/ConfiguredItemSprite.h"

#include "Engine/Base/TextFormat.h"

bool ConfiguredItemSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!getConfiguration())
        return false;
    const auto* shown = name ? name : getFallbackIconDummyName();
    return initWithPicture(engine::formatText(getIconsLocationFormat()->getText(), shown->getText()), name, cellSize);
}
