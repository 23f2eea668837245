/*
 * Sets transform and cuts aside while a texture is drawn into. They lie on a stack, so targets can
 * nest, but each endTarget() needs its beginTarget().
 */
#include "Engine/Render/Renderer.h"

namespace engine {

void Renderer::beginTarget(const Texture& target) {
    outsideTargets.push_back({current, scissor, scissorEnabled});
    current = {};
    scissorEnabled = false;
    targetBegan(target);
}

void Renderer::endTarget() {
    const Outside outside = outsideTargets.back();
    outsideTargets.pop_back();
    current = outside.transform;
    scissor = outside.scissor;
    scissorEnabled = outside.scissorEnabled;
    targetEnded();
}

}  // namespace engine
