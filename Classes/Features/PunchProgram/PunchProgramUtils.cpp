#include "Classes/Features/PunchProgram/PunchProgramUtils.h"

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

int PunchProgramUtils::getPunchAmount(const Product* product) {
    if (product)
        UNFINISHED("the punches of products");
    return 0;
}
