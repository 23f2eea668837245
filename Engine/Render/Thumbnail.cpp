/*
 * Shrinks a picture by averaging squares of pixels, one row of results at a time, with the sums in
 * one buffer.
 */
#include "Engine/Render/Thumbnail.h"

#include <algorithm>

namespace engine {

Picture makeThumbnail(const Picture& picture, int factor) {
    // The factor must be above 0. A picture of 10 by 7 with factor 3 becomes 3 by 2.
    Picture small = Picture::blank(picture.width / factor, picture.height / factor);
    const std::size_t length = static_cast<std::size_t>(small.width) * 4;
    std::vector<unsigned> sums(length);
    const auto area = static_cast<unsigned>(factor * factor);
    for (int y = 0; y < small.height; ++y) {
        // Half the area rounds to the nearest: 1, 2, 2 and 2 give (7 + 2) / 4 = 2, not 1.
        std::fill(sums.begin(), sums.end(), area / 2);
        for (int row = 0; row < factor; ++row) {
            const std::uint8_t* value = picture.at(0, y * factor + row);
            for (std::size_t pixel = 0; pixel < length; pixel += 4)
                for (int column = 0; column < factor; ++column)
                    for (std::size_t colour = 0; colour < 4; ++colour)
                        sums[pixel + colour] += *value++;
        }
        std::uint8_t* result = small.at(0, y);
        for (std::size_t i = 0; i < length; ++i)
            result[i] = static_cast<std::uint8_t>(sums[i] / area);
    }
    return small;
}

}  // namespace engine
