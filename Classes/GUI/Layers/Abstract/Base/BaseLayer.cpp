/*
 * Builds a plain layer in two steps, the constructor and then init(), whose result goes to
 * engine::created() with the layer.
 */
#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"

#include "Engine/Base/Unfinished.h"

BaseLayer* BaseLayer::create() {
    auto* layer = new BaseLayer;
    return engine::created(layer, layer->init());
}

void BaseLayer::setClipsToBounds(bool) {
    UNFINISHED("clipping");
}

engine::Sprite* BaseLayer::makeSnapshot() {
    UNFINISHED("snapshots of layers");
    return nullptr;
}
