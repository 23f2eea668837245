/*
 * Turns the win popup to another section of the configuration by passing that section on as if it
 * were the whole, and adds the section's atlas tags and an unshortened way to write amounts.
 */
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"

#include "Classes/Utils/Text/StringUtils.h"

bool CCBMegaWinLikePopupLayer::init(const engine::Array* keyPath, double amount, QuellarGameConfiguration* game,
                                    GameEventPopupLayerDelegate* delegate) {
    // The configuration must not be null. Stage None means the default timeline and the sound from
    // getDefaultSoundFileName.
    auto* section = game->getSubConfiguration(keyPath);
    return CCBMegaWinPopupLayer::init(amount, section ? section : game, CCBMegaWinEvolutionStage::None, delegate);
}

engine::Array* CCBMegaWinLikePopupLayer::getAtlasDescriptorTags() const {
    auto* tags = CCBMegaWinPopupLayer::getAtlasDescriptorTags();
    if (const auto* own = getConfiguration()->getArray(nullptr, "AtlasDescriptorTags"))
        tags->addObjectsFromArray(own);
    return tags;
}

engine::String* CCBMegaWinLikePopupLayer::formatInFull(double value) const {
    return StringUtils::formatAmount(value, {.prefix = getAmountStringPrefix()->getCString(),
                                             .suffix = getAmountStringSuffix()->getCString(),
                                             .separator = getThousandStringSeparator()->getCString()});
}
