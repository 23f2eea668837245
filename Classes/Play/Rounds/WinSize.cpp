/*
 * Sorts a win into small, big, mega or epic by comparing it with multiples of the round's cost.
 * The limits come from the zone, either as a multiplier with a minimum or as a pair of win types.
 */
#include "Classes/Play/Rounds/WinSize.h"

#include <algorithm>

#include "Classes/Model/Games/ZoneData.h"
#include "Engine/Base/Values.h"

namespace {

struct Win {
    double win;
    double cost;
    const ZoneData& zone;
    int megaFloor;

    // Both limits must be met: at a cost of 2, a multiplier of 10 and a minimum of 50, a win of 30
    // isn't enough.
    bool reaches(double multiplier, double minimum) const { return win >= std::max(cost * multiplier, minimum); }
    const engine::Array* types() const { return zone.getWinTypeMultipliers(); }
    bool hasTypes() const { return types() && types()->count() == 2; }
    bool reachesType(std::size_t index) const {
        const auto* multiplier = types()->at<engine::CCNumber>(index);
        const double limit = multiplier ? cost * multiplier->getDoubleValue() : 0;
        // A limit of 0, from a missing multiplier or a free round, is never reached.
        return limit != 0 && win != 0 && win >= limit;
    }

    bool isEpic() const { return zone.getEpicWinMult() != -1 && reaches(zone.getEpicWinMult(), zone.getEpicWinMin()); }
    bool isMega() const {
        if (zone.getMegaWinMult() > 0 && zone.getMegaWinMin() > 0)
            return reaches(std::max(zone.getMegaWinMult(), megaFloor), zone.getMegaWinMin());
        return hasTypes() && reachesType(1);
    }
    bool isBig() const {
        if (types())
            return hasTypes() && reachesType(0);
        return zone.getBigWinMult() != -1 && reaches(zone.getBigWinMult(), zone.getBigWinMin());
    }
};

}  // namespace

WinSize sizeOfWin(double win, double cost, const ZoneData& zone, int megaFloor) {
    const Win round{win, cost, zone, megaFloor};
    // The largest size is tried first, as such a win may reach the smaller limits too.
    if (round.isEpic())
        return WinSize::Epic;
    if (round.isMega())
        return WinSize::Mega;
    return round.isBig() ? WinSize::Big : WinSize::Small;
}
