/*
 * Checks the mapping from scroll path to coordinates, and its inverse, for a lens with a focus and
 * for an even one.
 */
#include "Classes/Lobby/LobbyScrollingLens.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"

TEST(LobbyScrollingLens, slowsDownBeyondItsFocus) {
    // The lenses are held by plain pointers, so the pool has to outlive them.
    const engine::AutoreleasePool pool;
    const auto* lens = LobbyScrollingLens::create({0.3f, 2}, 0.5f, 0.75f, -0.1f, 0.4f);
    struct {
        float path, x;
    } cases[] = {{0.1f, 0}, {0.4f, 0.3f}, {-0.2f, -0.3f}, {1.5f, 1.15f}, {3.5f, 2.15f}, {-3.3f, -2.15f}};
    // Path 0.4 lies 0.3 past the centre at 0.1 and moves x by the full 0.3; far out, going from
    // 1.5 to 3.5 moves it by only 1.
    for (auto [path, x] : cases) {
        EXPECT_NEAR(lens->trajectoryPathToCoords(path).x, 0.3f + x, 1e-5) << path;
        EXPECT_EQ(lens->trajectoryPathToCoords(path).y, 2);
    }
    // Offsets count from the coordinates of path 0, so the way back has to give the path itself.
    for (float path = -4; path < 4; path += 0.13f)
        EXPECT_NEAR(lens->trajectoryOffsetToPath(lens->trajectoryPathToCoords(0), lens->trajectoryPathToCoords(path)),
                    path, 1e-5);

    const auto* even = LobbyScrollingLens::create({0, 0}, 1, 0.5f, 0, 0);
    EXPECT_FLOAT_EQ(even->trajectoryPathToCoords(0.3f).x, 0.3f);
    EXPECT_FLOAT_EQ(even->trajectoryOffsetToPath({0, 0}, {0.3f, 0}), 0.3f);
    EXPECT_FALSE(LobbyScrollingLens::create({0, 0}, 0, 0.5f, 0, 0));
}
