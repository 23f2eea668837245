/*
 * Deals options into two rows for every count from one to eight and every possible prize, and
 * checks the order that comes out. The options are told apart by their ids.
 */
#include "Classes/Games/DidedeRavo/DidedeRavoBonusShuffle.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

static GameLottery* option(int id) {
    auto* one = GameLottery::create();
    one->setId(id);
    return one;
}

/// Numbers are the options' ids.
static std::vector<GameLottery*> deal(int count, int selected) {
    auto* all = engine::Array::create();
    for (int id = 1; id <= count; ++id)
        all->addObject(option(id));
    auto* step = BonusStep::create();
    // The selected option is a separate object with the same id as one in the list, so the two can
    // be matched by id but not by pointer.
    step->setSelected(option(selected));
    DidedeRavoBonusShuffle::dealOptions(step, all);
    return step->getOptions()->all<GameLottery>();
}

TEST(DidedeRavoBonusShuffle, dealsEachOptionToBothRowsAndThePrizeEarly) {
    for (int count = 1; count <= 8; ++count)
        for (int selected = 1; selected <= count; ++selected) {
            const auto dealt = deal(count, selected);
            ASSERT_EQ(dealt.size(), static_cast<std::size_t>(2 * count));
            for (const std::size_t row : {0, 1}) {
                std::set<int> ids;
                int prize = -1;
                // The rows alternate in the dealt list: even places belong to row 0, odd ones to
                // row 1, and place / 2 is the column. With four options the prize may be in column
                // 2 at the latest, counted from zero.
                for (std::size_t place = row; place < dealt.size(); place += 2) {
                    ids.insert(dealt[place]->getId());
                    EXPECT_EQ(dealt[place]->getIsSelected(), dealt[place]->getId() == selected);
                    if (dealt[place]->getIsSelected())
                        prize = static_cast<int>(place / 2);
                }
                EXPECT_EQ(ids.size(), static_cast<std::size_t>(count));
                EXPECT_LE(prize, (count + 1) / 2) << count << " options";
            }
        }
}

TEST(DidedeRavoBonusShuffle, showsAPrizeThatTheGameDoesNotKnow) {
    // Id 9 is not among the options 1 to 4, yet it must be dealt twice and marked both times.
    const auto dealt = deal(4, 9);
    EXPECT_EQ(std::ranges::count(dealt, 9, &GameLottery::getId), 2);
    EXPECT_EQ(std::ranges::count(dealt, true, &GameLottery::getIsSelected), 2);
}
