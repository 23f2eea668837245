/*
 * Reads the amounts that the server keeps across rounds, pays them into the balance, and shows
 * them on a label. The object remembers the last amount it was given, and each new one counts on
 * from there.
 */
#include "Classes/Games/Shared/CollectedCashback.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Text/Label.h"

long long getCrossRoundCount(const GameplayEngine* engine, std::string_view name, long long missing) {
    const auto* spin = engine->getActiveCallback();
    // The zone data of the latest spin goes first, and the engine's own is used only if that lacks
    // the name. A count below 0 becomes 0, while the caller's missing value is returned untouched.
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, engine->getPlayerZone()}) {
        const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
        const auto* counts = data ? data->getCrossRoundAccumulator() : nullptr;
        if (const auto* count = counts ? counts->objectForKey(name) : nullptr)
            return std::max(0, StringUtils::getInt(count, 0));
    }
    return missing;
}

void CashbackPayout::pay() {
    // The amount is cleared as it is read, so a second call adds nothing.
    if (const long long coins = std::exchange(due, 0))
        locator()->getActivePlayerService()->increasePlayerBalance(static_cast<double>(coins));
}

long long CollectedCashback::amountOf(const GameplayEngine* engine) {
    const auto* zone = engine->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    return data ? std::max(0LL, engine::truncated(data->getCrossRoundWinValue())) : 0;
}

bool CollectedCashback::show(long long amount, engine::Label* label, float seconds) {
    if (shown.hasValue() && shown.value() == amount)
        return false;
    if (label && shown.hasValue()) {
        // A count still running is dropped, and the new one starts at its target: after 100, an
        // amount of 250 runs from 100 by 150, even if the label hadn't reached 100 yet.
        label->stopAllActions();
        const auto before = static_cast<double>(shown.value());
        label->runAction(IncreaseNumberBy::create(static_cast<double>(amount) - before, seconds, before, this,
                                                  &CollectedCashback::makeText));
    } else if (label) {
        DecoratorUtils::getFinalDecorator(label)->setString(format(static_cast<double>(amount))->getText());
    }
    shown = amount;
    return true;
}

void CollectedCashback::reset(engine::Label* label) {
    // Zero rather than no value, so that the next amount counts up from 0 instead of appearing at
    // once.
    shown = 0;
    if (!label)
        return;
    label->stopAllActions();
    DecoratorUtils::getFinalDecorator(label)->setString(format(0)->getText());
}
