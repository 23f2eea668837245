/*
 * Draws the node's children into a picture of the node's size and then shows that picture in their
 * place. The picture exists only once the properties are read and both sides are at least 1; until
 * then the children are drawn directly. A new size makes a new picture.
 */
#include "Engine/Nodes/CCBPRenderTexture.h"

#include "Engine/Nodes/RenderTexture.h"

namespace engine {

CCBPRenderTexture* CCBPRenderTexture::create() {
    auto* node = new CCBPRenderTexture;
    return created(node, node->init());
}

CCBPRenderTexture::CCBPRenderTexture() = default;
CCBPRenderTexture::~CCBPRenderTexture() = default;

void CCBPRenderTexture::setReadingPropertiesFinished() {
    readingPropertiesFinished = true;
    createRenderTexture();
}

void CCBPRenderTexture::setContentSize(const Size& size) {
    if (size == getContentSize())
        return;
    ColoredNode::setContentSize(size);
    createRenderTexture();
}

void CCBPRenderTexture::createRenderTexture() {
    const Size& size = getContentSize();
    const bool isLargeEnough = size.width >= 1 && size.height >= 1;
    renderTexture = readingPropertiesFinished && isLargeEnough ? RenderTexture::create(size) : nullptr;
    if (!renderTexture)
        return;
    renderTexture->getSprite()->setBlendFunction({BlendFunction::SourceAlpha, BlendFunction::OneMinusSourceAlpha});
    // The colour may have changed while there was no sprite to take it.
    displayedColorChanged();
}

void CCBPRenderTexture::displayedColorChanged() {
    if (!renderTexture)
        return;
    renderTexture->getSprite()->setColor(getDisplayedColor());
    renderTexture->getSprite()->setOpacity(getDisplayedOpacity());
}

void CCBPRenderTexture::visit() {
    if (!renderTexture || !isVisible())
        return ColoredNode::visit();
    const float alpha = clearOpacity;
    renderTexture->beginWithClear(clearColor.red * alpha, clearColor.green * alpha, clearColor.blue * alpha, alpha);
    visitChildrenAndDraw();
    renderTexture->end();
    // The children were drawn in the node's own space, so its transform is applied here, once, to
    // the finished picture.
    pushTransform();
    renderTexture->visit();
    popTransform();
}

}  // namespace engine
