#include "Classes/Games/Shared/CollectedCashback.h"

#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Text/Label.h"

long long CollectedCashback::amountOf(const GameplayEngine* engine) {
    const auto* zone = engine->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    return data ? std::max(0LL, engine::truncated(data->getCrossRoundWinValue())) : 0;
}

bool CollectedCashback::show(long long amount, engine::Label* label, float seconds) {
    if (shown.hasValue() && shown.value() == amount)
        return false;
    if (label && shown.hasValue()) {
        label->stopAllActions();
        const auto before = static_cast<double>(shown.value());
        label->runAction(IncreaseNumberBy::create(static_cast<double>(amount) - before, seconds, before, this,
                                                  &CollectedCashback::makeText));
    } else if (label) {
        label->setString(format(static_cast<double>(amount))->getText());
    }
    shown = amount;
    return true;
}

void CollectedCashback::reset(engine::Label* label) {
    shown = 0;
    if (!label)
        return;
    label->stopAllActions();
    label->setString(format(0)->getText());
}
