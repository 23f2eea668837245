/*
 * Reads a JSON layout into a model in init and builds new nodes from it each time a page is laid
 * out. The scale follows from the target's content height and the model's height.
 */
#include "Classes/GUI/InterfaceProviders/JSONInterfaceProvider.h"

#include "Engine/Nodes/Node.h"

bool JSONInterfaceProvider::init(engine::String* fileName, engine::Array* tags) {
    if (!fileName || !AbstractInterfaceProvider::init(tags))
        return false;
    const std::string& name = fileName->getText();
    return readJibModelFromFile(name.ends_with(".json") ? name : name + ".json", model);
}

int JSONInterfaceProvider::getPagesNumber() const {
    return static_cast<int>(model.pages.size());
}

engine::Size JSONInterfaceProvider::getLayoutSize() const {
    return {static_cast<float>(model.width), static_cast<float>(model.height)};
}

void JSONInterfaceProvider::layoutPage(int index, engine::Node* target, float scale) {
    // The model's height is the divisor below.
    if (!target || !doesPageExist(index) || model.height <= 0)
        return;
    const engine::Size size = target->getContentSize();
    // A target 768 high and a model 1536 high give 0.5 at scale 1.
    const float factor = size.height * scale / static_cast<float>(model.height);
    if (factor <= 0)
        return;
    // The labels need the same factor that the target gets below, because they shrink themselves
    // by it.
    jibLayoutPage(model, static_cast<std::size_t>(index), factor, target);
    target->setPosition(factor * 0.5f * size.width, factor * 0.5f * size.height);
    target->setScale(factor);
}

void JSONInterfaceProvider::layoutAsSinglePage(engine::Node* target, float scale,
                                               InterfaceProviderLayoutHorizontalAlignment) {
    for (int page = 0; page < getPagesNumber(); ++page)
        layoutPage(page, target, scale);
}
