#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Classes/Resources/Film.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

/// What a motion is made for.
struct PictureStage {
    engine::Node* picture;  // in its place already
    engine::Size screen;
    int copy;  // from 0 on
};

/// A picture of a screen without a layout. Places and sizes are parts of the screen, so that they fit every device.
struct TablePicture {
    /// With a place for the number of the copy. Without a name or a film it is an area in its colour, or it holds its
    /// parts: those of one with a size are seen only inside it.
    const char* name = "";
    Film film = {};
    engine::Point place;
    float height = 0;  // width or height alone keep the proportions; without both the picture keeps its size
    float width = 0;
    engine::Point anchor = {0.5f, 0.5f};
    /// Begins anew whenever the screen changes its size. It may place the picture itself, and answer null.
    engine::Action* (*motion)(const PictureStage& stage) = nullptr;
    int copies = 1;
    float rotation = 0;
    std::uint8_t opacity = 255;
    bool flipX = false;
    engine::Color4 color = {0, 0, 0, 0};
    std::span<const TablePicture> parts = {};  // counted from its own place on
    bool isHidden = false;                     // until its motion shows it
};

/// The pictures of such tables, as a screen shows them.
class TablePictures {
public:
    enum class Motions { Start, Wait };

    /// From the lowest one up.
    void show(std::span<const TablePicture> pictures, engine::Node* holder);
    void arrange(const engine::Size& screen, Motions motions = Motions::Start) const;
    void clear() { shown.clear(); }

private:
    struct Shown {
        StrongPointer<engine::Node> node;
        const TablePicture* picture;
        int copy;
    };
    static void arrange(const Shown& one, const engine::Size& screen, Motions motions);

    std::vector<Shown> shown;
};
