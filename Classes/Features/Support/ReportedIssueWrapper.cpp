/*
 * Fills one slot of the layout with an issue's texts and pictures and passes a press of its button
 * to the callback. All the drawing happens once, in init, after the fields are set. Where the
 * texts and sprites are found comes from the configuration, and whatever the layout or the
 * configuration lacks is skipped.
 */
#include "Classes/Features/Support/ReportedIssueWrapper.h"

#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Label;

bool ReportedIssueWrapper::init(engine::Node* slot, ReportedIssue* newIssue, SelectCallback* callback,
                                AppConfiguration* newConfiguration) {
    // A slot without an issue is refused here, so initializeGUI can use the issue and the
    // configuration unchecked.
    if (!slot || !newIssue || !newConfiguration)
        return false;
    rootNode = slot;
    issue = newIssue;
    configuration = newConfiguration;
    selectCallback = callback;
    initializeGUI();
    return true;
}

void ReportedIssueWrapper::initializeGUI() {
    // The layout has two alternative blocks, and the name decides which is visible. An issue
    // without one uses the block with only a description.
    const bool hasTitle = !StringUtils::isStringEmpty(issue->getName());
    if (auto* node = getDescrWithTitleNode())
        node->setVisible(hasTitle);
    if (auto* node = getDescrOnlyNode())
        node->setVisible(!hasTitle);
    const auto* texts = hasTitle ? getDescrWithTitleNode() : getDescrOnlyNode();
    // Looks for the label inside the chosen block, so the same path key serves both. If the path,
    // the block or the label is absent, nothing is written.
    const auto write = [&](const char* pathKey, const engine::String* text) {
        const auto* path = configuration->getTagPath(nullptr, "TagPaths", pathKey);
        if (auto* label = path && texts ? engine::cast<Label>(NodeUtils::getChildByTagPath(texts, path)) : nullptr)
            label->setString(textOf(text).c_str());
    };
    if (hasTitle)
        write("TitleLabelTagPath", issue->getName());
    write("DescrLabelTagPath", issue->getDesctription());
    if (auto* label = issue->getFullDesctription() ? getFullDescrLabel() : nullptr)
        label->setString(issue->getFullDesctription()->getCString());
    showPicture(getFrameSprite(), "FrameSpriteNameFormat");
    showPicture(getIconSprite(), "IconSpriteNameFormat");
    if (auto* button = getSelectBtn())
        button->setTarget(this, &ReportedIssueWrapper::onSelectBtnClicked);
}

void ReportedIssueWrapper::showPicture(engine::Sprite* sprite, const char* formatKey) const {
    // The word goes into the configured format: "icon_%s" with the Graphical type would give
    // "icon_graphical". The type None has no word, so the sprite keeps the picture it has, as it
    // does when the frame is not found.
    const char* word = ReportedIssue::getTypeWord(issue->getType());
    const auto* format = configuration->findString("SpriteNames", formatKey);
    if (!sprite || !word || !format)
        return;
    if (auto* frame = engine::SpriteFrameCache::shared().getFrame(engine::formatText(format->getText(), word)))
        sprite->setDisplayFrame(frame);
}

void ReportedIssueWrapper::onSelectBtnClicked(engine::Object*) {
    if (selectCallback)
        selectCallback->execute(this);
}
