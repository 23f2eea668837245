/*
 * Stacks a background, a filling and a front, and turns progress into the filling's length. Length
 * changes and progress changes both end in updateBars, which gives the background and front the
 * full length and the filling its share. Progress is kept between 0 and 1, and lengths are never
 * negative.
 */
#include "Classes/GUI/Widgets/ProgressBar.h"

#include <algorithm>

using engine::Node;
using engine::Point;

ProgressBar* ProgressBar::create(AbstractStretchableBar* background, AbstractStretchableBar* fill,
                                 AbstractStretchableBar* front) {
    auto* bar = new ProgressBar;
    return engine::created(bar, bar->init(background, fill, front));
}

bool ProgressBar::init(AbstractStretchableBar* newBackground, AbstractStretchableBar* newFill,
                       AbstractStretchableBar* newFront) {
    // The cast gives null for a null pointer too, so one test refuses both cases. updateBars
    // relies on it when it uses its own cast unchecked.
    if (!dynamic_cast<Node*>(newFill))
        return REPORT_ASSERTION("fillBar may not be NULL and must be a node"), false;
    background = newBackground;
    fill = newFill;
    front = newFront;
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    stack({newBackground, newFill, newFront});
    setLength(0);
    return true;
}

void ProgressBar::setSizeScaled(const engine::Size& size) {
    if (!cover(size))
        Node::setSizeScaled(size);
}

void ProgressBar::setLength(float newLength) {
    AbstractStretchableBar::setLength(std::max(newLength, 0.0f));
    setContentSize(getWholeLength(), getWidth());
    updateBars();
}

void ProgressBar::setProgress(float newProgress) {
    // NaN fails the comparison and becomes 0, just as negative values do.
    newProgress = newProgress > 0 ? std::min(newProgress, 1.0f) : 0;
    if (newProgress != std::exchange(progress, newProgress))
        updateBars();
}

void ProgressBar::updateBars() {
    for (const auto* bar : {&background, &front})
        if (*bar)
            (*bar)->setLength(getLength());
    auto* filling = fill.getInterface();
    if (!filling)
        return;
    const float caps = filling->getPrefixLength() + filling->getSuffixLength();
    // The share is taken of the length with the filling's caps. With caps of 20 in all and a
    // length of 80, progress 0.5 shows 50: a length of 30 at full scale. Progress 0.1 shows 10,
    // less than the caps, so the length is 0 and the scale 10 / 20 = 0.5. Without caps the
    // division isn't reached.
    const float shown = (caps + getLength()) * progress;
    filling->setLength(std::max(shown - caps, 0.0f));
    dynamic_cast<Node*>(filling)->setScaleX(shown < caps ? shown / caps : 1);  // the caps squeeze
}

Point ProgressBar::getLocationOfBarTip(Space space) const {
    const auto* filling = dynamic_cast<const Node*>(fill.getInterface());
    if (!filling)
        return {};
    const Point tip{getPrefixLength() + filling->getSizeScaled().width, getWidth() / 2};
    return space == Space::World ? convertToWorldSpace(tip) : tip;
}
