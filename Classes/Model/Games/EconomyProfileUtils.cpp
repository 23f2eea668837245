/*
 * Looks up the betting rules in whichever bundle the games model holds at the moment; without a
 * bundle or profile, isEconomyVersionGen2() is false.
 */
#include "Classes/Model/Games/EconomyProfileUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"

EconomyProfile* EconomyProfileUtils::getEconomyProfile() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    return bundle ? bundle->getEconomyProfile() : nullptr;
}

bool EconomyProfileUtils::isEconomyVersionGen2() {
    const auto* profile = getEconomyProfile();
    return profile && profile->getEconomyVersion() == 2;
}
