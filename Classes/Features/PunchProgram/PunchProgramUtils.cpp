#include "Classes/Features/PunchProgram/PunchProgramUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Utils/StringUtils.h"
#include "Engine/Base/Unfinished.h"

engine::Array* PunchProgramUtils::getCollectionRewards(const PunchProgram* program) {
    if (!program->getPunchCollections())
        return nullptr;
    for (const auto* collection : program->getPunchCollections()->all<PunchCollection>())
        if (collection->isCompleted() && !collection->isSettled())
            return engine::Array::create({collection->getCollectionReward1(), collection->getCollectionReward2(),
                                          collection->getCollectionReward3()});
    return nullptr;
}

bool PunchProgramUtils::shouldShowPunchProgramRaffleBeforePromotions() {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const auto* own =
        configurations ? configurations->getDictionary("PunchProgramConfigurationsMobile", nullptr) : nullptr;
    return own && StringUtils::getBool(own->objectForKey("ShowPunchProgramRaffleBeforePromotions"), false);
}

int PunchProgramUtils::getPunchAmount(const Product* product) {
    if (product)
        UNFINISHED("the punches of products");
    return 0;
}
