#include "Engine/Text/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "Engine/Text/Font.h"
#include "Engine/Text/FontDefinition.h"
#include "Engine/Text/Utf8.h"

namespace engine {

namespace {

/// A character on its way into a line; lengths in font sizes.
struct Cell {
    const Font* font;
    unsigned glyph;
    float advance;
    bool space;       // vanishes at the end of a wrapped line
    bool newLine;     // ends its line and takes no room
    bool breakAfter;  // a line may end behind it
};

struct Range {
    std::size_t first;
    std::size_t last;  // not in it
    float width;
};

/// Marks that steer other characters, which nobody sees.
bool isInvisible(char32_t character) {
    return character < 0x20 || (character >= 0x7F && character < 0xA0) || character == 0xAD ||
           (character >= 0x200B && character <= 0x200F) || (character >= 0x2028 && character <= 0x202E) ||
           (character >= 0x2060 && character <= 0x206F) || (character >= 0xFE00 && character <= 0xFE0F) ||
           character == 0xFEFF;
}

/// Scripts that are written without spaces: lines end anywhere.
bool isIdeographic(char32_t character) {
    return (character >= 0x2E80 && character < 0xA4D0) || (character >= 0xF900 && character < 0xFB00) ||
           (character >= 0xFF00 && character < 0xFFF0) || (character >= 0x20000 && character < 0x40000);
}

std::vector<Cell> cellsOf(std::string_view text, const Font& font) {
    std::vector<Cell> cells;
    cells.reserve(text.size());
    while (!text.empty()) {
        char32_t character = takeCodePoint(text);
        if (character == '\n') {
            cells.push_back({.font = &font, .newLine = true});
            continue;
        }
        if (character == '\t')
            character = ' ';
        if (isInvisible(character))
            continue;
        const bool space = character == ' ' || character == 0x3000;
        const auto& glyph = font.getGlyph(character);
        if (!glyph.font)
            continue;
        if (!cells.empty() && cells.back().font == glyph.font && !cells.back().newLine)
            cells.back().advance += glyph.font->getKerning(cells.back().glyph, glyph.index);
        cells.push_back({glyph.font, glyph.index, glyph.advance, space, false,
                         space || character == '-' || isIdeographic(character)});
    }
    return cells;
}

/// Breaks the text into lines of at most `widest`, between words where possible.
std::vector<Range> linesOf(const std::vector<Cell>& cells, float widest) {
    std::vector<Range> lines;
    std::size_t start = 0;
    std::size_t lastBreak = 0;  // where the next line would begin
    float width = 0;

    const auto widthOf = [&](std::size_t first, std::size_t last) {
        float sum = 0;
        for (; first < last; ++first)
            sum += cells[first].advance;
        return sum;
    };
    const auto wrapAt = [&](std::size_t next, std::size_t current) {
        std::size_t last = next;
        while (last > start && cells[last - 1].space)
            --last;
        lines.push_back({start, last, widthOf(start, last)});
        start = lastBreak = next;
        width = widthOf(start, current);
    };

    for (std::size_t i = 0; i < cells.size(); ++i) {
        const Cell& cell = cells[i];
        if (cell.newLine) {
            lines.push_back({start, i, width});
            start = lastBreak = i + 1;
            width = 0;
            continue;
        }
        while (!cell.space && i > start && width + cell.advance > widest)
            wrapAt(lastBreak > start ? lastBreak : i, i);
        width += cell.advance;
        if (cell.breakAfter)
            lastBreak = i + 1;
    }
    lines.push_back({start, cells.size(), width});
    return lines;
}

/// The part of the free room that lies before the text.
template <class Alignment>
float shareBefore(Alignment alignment) {
    return static_cast<float>(alignment) / 2;
}

}  // namespace

TextLayout TextLayout::of(std::string_view text, const Font* font, const FontDefinition& definition) {
    const Size& box = definition.dimensions;
    TextLayout layout;
    layout.contentSize = box;
    const float size = definition.fontSize;
    if (!font || !(size > 0) || !std::isfinite(size))
        return layout;

    // A box as wide as the text it was measured from must not wrap it.
    constexpr float tolerance = 1e-3f;
    const auto cells = cellsOf(text, *font);
    auto lines = linesOf(cells, box.width > 0 ? box.width / size + tolerance : INFINITY);

    const float lineHeight = font->getLineHeight() * size;
    if (box.height > 0)  // a line that would stick out by more than half is left out
        lines.resize(std::clamp<std::size_t>(std::lround(std::min(box.height / lineHeight, 1e6f)), 1, lines.size()));

    const float widest = std::ranges::max(lines, {}, &Range::width).width;
    layout.textSize = {widest * size, lineHeight * static_cast<float>(lines.size())};
    if (!(box.width > 0))
        layout.contentSize.width = layout.textSize.width;
    if (!(box.height > 0))
        layout.contentSize.height = layout.textSize.height;

    const Size& content = layout.contentSize;
    float y = content.height - shareBefore(definition.verticalAlignment) * (content.height - layout.textSize.height) -
              font->getBaseLine() * size;
    for (const Range& line : lines) {
        float x = shareBefore(definition.horizontalAlignment) * (content.width - line.width * size);
        layout.lines.push_back({{x, y}, line.width * size});
        for (std::size_t i = line.first; i < line.last; ++i) {
            if (!cells[i].space)
                layout.glyphs.push_back({cells[i].font, cells[i].glyph, {x, y}});
            x += cells[i].advance * size;
        }
        y -= lineHeight;
    }
    return layout;
}

}  // namespace engine
