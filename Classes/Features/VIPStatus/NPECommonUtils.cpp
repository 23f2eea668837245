/*
 * Turns the active player's loyalty status into a text of free coins, fits that text into a label,
 * and plays sounds whose names come from the GUI configuration.
 */
#include "Classes/Features/VIPStatus/NPECommonUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Text/Label.h"

engine::String* NPECommonUtils::getNPEFreeCoins() {
    constexpr double perMultiplier = 10000;
    const auto* status = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
    // A multiplier of 1.5 gives the text for 1.5 * 10000 = 15000 coins, and a player without a
    // loyalty status gets the text for 0.
    return StringUtils::formatAmount(status ? status->getFreeCoinsMultiplier() * perMultiplier : 0);
}

void NPECommonUtils::writeFreeCoins(engine::Label* label) {
    if (label)
        FitLabelWidthWrapper::create(label)->setString(getNPEFreeCoins()->getText());
}

void NPECommonUtils::playSound(const char* key, float delay) {
    // A key with no entry under VIP, Audio stays silent.
    if (const auto* name = locator()->getGUIConfiguration()->findString("VIP", "Audio", key))
        locator()->getAudioEngine()->playSoundEffectGroup(name->getCString(), 1, 1, false, delay);
}
