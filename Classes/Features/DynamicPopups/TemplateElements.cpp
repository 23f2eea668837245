/*
 * Adds to the base element what the concrete kinds need for scaling, for listing their pictures
 * and for copying. The overrides of applyScale() and copyObjects() run the parent's version before
 * they change their own fields. Picture names gather in one array that the caller hands from
 * element to element.
 */
#include "Classes/Features/DynamicPopups/TemplateElements.h"

#include <algorithm>
#include <unordered_set>

#include "Engine/Base/TextFormat.h"

using engine::String;

// ---- Scaling

void TextElement::applyScale(float factor) {
    // Saved because the base multiplies it. With factor 2 a font size of 20 becomes 40; a doubled
    // scale on top would draw the text four times as large.
    const float ownScale = getScale();
    TemplateElement::applyScale(factor);
    setScale(ownScale);
    setSize(scaled(getSize(), factor));
    setStrokeWidth(scaled(getStrokeWidth(), factor));
    setShadowOffsetX(scaled(getShadowOffsetX(), factor));
    setShadowOffsetY(scaled(getShadowOffsetY(), factor));
    // These limits are doubles and keep their fractions, unlike the whole numbers above.
    setAdjustToFitWidth(getAdjustToFitWidth() * factor);
    setAdjustToFitHeight(getAdjustToFitHeight() * factor);
    setIterableFontAdjustWidth(getIterableFontAdjustWidth() * factor);
}

// Scales the gap between repetitions; the listed elements are not touched here.
void IteratorElement::applyScale(float factor) {
    TemplateElement::applyScale(factor);
    setSpaceing(scaled(getSpaceing(), factor));
}

void BoxElement::applyScale(float factor) {
    TemplateElement::applyScale(factor);
    setElementWidth(scaled(getElementWidth(), factor));
    setElementHeight(scaled(getElementHeight(), factor));
}

void PromotionBoxElement::applyScale(float factor) {
    TemplateElement::applyScale(factor);
    setElementWidth(scaled(getElementWidth(), factor));
    setElementHeight(scaled(getElementHeight(), factor));
    setMinScale(getMinScale() * factor);
    setMaxScale(getMaxScale() * factor);
}

// ---- Pictures

void TextElement::collectImages(engine::Array* images) const {
    images->addObject(getMaskImage());
}

void ImageElement::collectImages(engine::Array* images) const {
    images->addObject(getImagePath());
}

void CheckboxElement::collectImages(engine::Array* images) const {
    images->addObject(getSelectedImagePath());
    images->addObject(getUnselectedImagePath());
}

void AnimationElement::collectImages(engine::Array* images) const {
    constexpr int mostFrames = 10000;  // the count is the server's word
    if (!getAnimationNameFormat())
        return;
    // Starts from the names already in the array, so a frame that another element has added is not
    // listed twice.
    std::unordered_set<std::string> known;
    for (const auto* image : images->all<String>())
        known.insert(image->getText());
    // A start index of 5 with 3 frames asks for the numbers 5, 6 and 7. A count of zero or less
    // adds nothing.
    for (int frame = 0; frame < std::min(getFramesCount(), mostFrames); ++frame) {
        // Multiplying by 1LL makes the sum a long long, so a start index near the int limit cannot
        // overflow.
        std::string name = engine::formatText(getAnimationNameFormat()->getText(), 1LL * getStartIndex() + frame);
        // The set keeps its own copy of the name, so the text can be moved into the array
        // afterwards.
        if (known.insert(name).second)
            images->addObject(String::create(std::move(name)));
    }
}

void IteratorElement::collectImages(engine::Array* images) const {
    collectImagesOfAll(getElements(), images);
}

// ---- Copies

void TextElement::copyObjects() {
    // Without the base call the copy would go on sharing its label and visibility condition with
    // the source.
    TemplateElement::copyObjects();
    copyEach(storedLocales, storedFont, storedColor, storedMaskImage, storedStrokeColor, storedCrossLineColor);
}

void ClickableElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedAction, storedTimeline, storedSound);
}

void ImageElement::copyObjects() {
    // Goes through ClickableElement and not straight to the base, so that action, timeline and
    // sound are copied too.
    ClickableElement::copyObjects();
    copyEach(storedImagePath, storedUpdatedImagePath, storedProgress);
}

void AnimationElement::copyObjects() {
    ClickableElement::copyObjects();
    copyEach(storedAnimationNameFormat);
}

void CheckboxElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedSelectedImagePath, storedUnselectedImagePath);
}

void IteratorElement::copyObjects() {
    TemplateElement::copyObjects();
    // The pointer's type picks the way of copying: the list goes through copiedDeeply(), the text
    // through copied().
    copyEach(storedElements, storedIterator);
}

void SelectorElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedSelector);
}

void BadgeElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedBadgeType, storedName);
}

void BoxElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedElements, storedCoinsImages);
}

void SaleBoxElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedElements);
}

void PromotionBoxElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedElements, storedPromotedItem, storedNonPromotedItem, storedIndexedContents);
}

void PunchAmountStampElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedSkinName);
}
