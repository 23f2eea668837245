/*
 * Lays half-transparent black over the window, drawn only by the first visible dim among the
 * children of the same parent.
 */
#include "Classes/GUI/Widgets/ScreenDim.h"

#include "Engine/Director/Director.h"

ScreenDim* ScreenDim::create() {
    auto* dim = new ScreenDim;
    return engine::created(dim, dim->init({0, 0, 0, 127}, engine::Director::sharedDirector()->getWinSize()));
}

void ScreenDim::draw() {
    const auto dims = getParent()->getChildren()->all<ScreenDim>();
    if (*std::ranges::find_if(dims, &ScreenDim::isVisible) == this)
        ColorLayer::draw();
}
