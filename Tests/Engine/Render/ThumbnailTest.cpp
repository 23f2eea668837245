/*
 * Checks that a thumbnail averages equal squares for each channel and leaves out what exceeds the
 * square picture.
 */
#include "Engine/Render/Thumbnail.h"

#include <gtest/gtest.h>

TEST(Thumbnail, showsTheMeanOfEachSquare) {
    engine::Picture picture = engine::Picture::blank(5, 4);
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            for (int colour = 0; colour < 4; ++colour)
                picture.at(x, y)[colour] =
                    static_cast<std::uint8_t>(100 * (y / 2) + 40 * (x / 2) + 10 * colour + x % 2);
    const engine::Picture thumbnail = makeThumbnail(picture, 2);
    ASSERT_EQ(thumbnail.width, 2);
    ASSERT_EQ(thumbnail.height, 2);
    // Each square mixes x % 2 = 0 and 1, so its mean ends in .5 and rounds up: 0.5 to 1, 170.5 to
    // 171.
    const std::vector<std::uint8_t> expected = {1, 11, 21, 31, 41, 51, 61, 71, 101, 111, 121, 131, 141, 151, 161, 171};
    EXPECT_EQ(thumbnail.pixels, expected);
}
