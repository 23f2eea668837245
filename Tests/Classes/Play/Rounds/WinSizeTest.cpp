/*
 * Checks sizeOfWin(): a size needs both its multiple of the cost and its least win.
 */
#include "Classes/Play/Rounds/WinSize.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/ZoneData.h"

TEST(WinSize, isNamedByTheLargestThatItReaches) {
    ZoneData zone;
    zone.setBigWinMult(10);
    zone.setBigWinMin(1000);
    zone.setMegaWinMult(20);
    zone.setMegaWinMin(1500);
    zone.setEpicWinMult(50);
    zone.setEpicWinMin(3000);
    const struct {
        double win, cost;
        // A further multiple that Mega needs: 2999 misses 30 * 100 and stays Big, while 5000 is
        // Epic despite a floor of 60.
        int megaFloor;
        WinSize size;
    } cases[] = {
        {999, 10, 30, WinSize::Small},  // a hundred times the cost, but too little
        {1000, 100, 0, WinSize::Big},  {2000, 100, 0, WinSize::Mega},
        {2999, 100, 30, WinSize::Big}, {5000, 100, 60, WinSize::Epic},
    };
    for (const auto& [win, cost, megaFloor, size] : cases)
        EXPECT_EQ(sizeOfWin(win, cost, zone, megaFloor), size) << win << " of " << cost;
}
