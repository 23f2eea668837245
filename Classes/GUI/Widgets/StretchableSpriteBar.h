#pragma once

#include <vector>

#include "Classes/GUI/Widgets/AbstractStretchableBar.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Nodes/ColorProtocol.h"

/// A bar of three pictures; a fourth one may stand on its middle as often as there is room for it. Its colour and
/// opacity are those of all of them.
class StretchableSpriteBar : public engine::WithColor<engine::Node>, public AbstractStretchableBar {
public:
    /// The names of frames in loaded sheets. Null, and a failed assertion, when one of the three is missing.
    static StretchableSpriteBar* create(TextView left, TextView middle, TextView right, TextView decoration = {});
    static StretchableSpriteBar* create(engine::SpriteFrame* left, engine::SpriteFrame* middle,
                                        engine::SpriteFrame* right, engine::SpriteFrame* decoration = nullptr);
    using Node::init;
    virtual bool init(engine::SpriteFrame* left, engine::SpriteFrame* middle, engine::SpriteFrame* right,
                      engine::SpriteFrame* newDecoration);

    /// Less than 0 counts as 0.
    void setLength(float length) override;

private:
    engine::Sprite* addPiece(engine::SpriteFrame* frame);
    void decorate();

    WeakPointer<engine::Sprite> middlePiece;
    WeakPointer<engine::Sprite> rightPiece;
    StrongPointer<engine::SpriteFrame> decoration;
    std::vector<WeakPointer<engine::Sprite>> decorations;
};
