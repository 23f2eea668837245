// Reading a layout of 500 nodes, against making and setting the same nodes in code: CPU time.

#include <cstdio>
#include <string>

#include "Benchmarks/Frames.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

// Builds the same tree in two ways, by reading a generated layout text and by direct calls, and
// compares the times round by round. Both sides take their tags, positions, sizes and colours from
// the same numbers, so a change to one has to be repeated in the other. The text also holds a
// timeline with opacity keys for the lamps, which the code side does not make; the ratio includes
// that extra work.
constexpr int rows = 100;  // of five nodes each, the outermost one among them
constexpr int rounds = 200;

std::string layoutText() {
    std::string text = "Node\n  size 1136 640\n  timeline Blink\n    duration 1\n";
    // Rows 1 to 99 have five nodes and row 0 has four, which makes 499; with the root it is 500.
    for (int row = 0; row < rows; ++row) {
        const std::string tag = std::to_string(row);
        text += "  Node " + tag + "\n    position 20 " + std::to_string(row * 6) + ".5\n    size 300 40\n";
        // Both lamps name the timeline declared at the top of the text, so "Blink" has to be the
        // same in both places.
        for (const char* child : {"1", "2"})
            text += std::string("    Sprite ") + child +
                    "\n      frame lamp.png\n      position 10.25 20\n      scale 0.5\n      in Blink\n"
                    "        opacity\n          0 0\n          1 255 out 2\n";
        text += "    Label 3\n      text Lamp " + tag + "\n      fontSize 14\n      position 150 20\n";
        if (row > 0)
            text += "    Sprite 4\n      frame lamp.png\n      position 200 20\n      color 255 128 0\n";
    }
    return text + "end\n";
}

Sprite* makeSprite(int tag, Point position) {
    auto* sprite = Sprite::createWithFrameName("lamp.png");
    sprite->setTag(tag);
    sprite->setPosition(position);
    return sprite;
}

Node* makeNodes() {
    auto* root = Node::create();
    root->setContentSize(1136, 640);
    for (int row = 0; row < rows; ++row) {
        auto* line = Node::create();
        line->setTag(row);
        // The same as the text's row * 6 followed by ".5": row 3 is at 18.5 on both sides.
        line->setPosition(20, static_cast<float>(row) * 6 + 0.5f);
        line->setContentSize(300, 40);
        for (int tag = 1; tag <= 2; ++tag) {
            auto* lamp = makeSprite(tag, {10.25f, 20});
            lamp->setScale(0.5f);
            line->addChild(lamp);
        }
        auto* label = Label::create(("Lamp " + std::to_string(row)).c_str(), "", 14);
        label->setTag(3);
        label->setPosition(150, 20);
        line->addChild(label);
        // Row 0 goes without this lamp here too, to keep the node counts equal.
        if (row > 0) {
            auto* lamp = makeSprite(4, {200, 20});
            lamp->setColor({255, 128, 0});
            line->addChild(lamp);
        }
        root->addChild(line);
    }
    return root;
}

/// Milliseconds.
template <class Work>
double timeOf(Work work) {
    // The result is computed before the pool is destroyed, so the time covers making the nodes but
    // not freeing them.
    const double start = cpuSeconds();
    const AutoreleasePool pool;
    work();
    return (cpuSeconds() - start) * 1000;
}

// Counts the node itself and, by recursion, everything below it; a node without children gives 1.
int countNodes(const Node* node) {
    int count = 1;
    for (const auto* child : node->getChildren()->all<Node>())
        count += countNodes(child);
    return count;
}

}  // namespace

int main() {
    const AutoreleasePool pool;
    // Both sides look the frame up by this name, so it must be registered before the first round.
    SpriteFrameCache::shared().addFrame(SpriteFrame::createWithTexture(Texture::create(Picture::blank(32, 32))),
                                        "lamp.png");
    const std::string text = layoutText();
    std::vector<double> reading, making, ratios;
    for (int round = 0; round < rounds; ++round) {
        reading.push_back(timeOf([&] { LayoutReader::readText(text, "lamps"); }));
        making.push_back(timeOf(makeNodes));
        ratios.push_back(reading.back() / making.back());
    }
    std::printf("%d nodes: %.2f ms to read, made in code %.2f ms, ratio %.2f\n",
                countNodes(LayoutReader::readText(text, "lamps")), median(reading), median(making), median(ratios));
    Director::reset();
}
