/*
 * Gives the pages of the developers' panel their common tools: finding nodes by configured tag
 * paths, building a table and filling its rows. A page checks its nodes with areThere(), adds a
 * table that uses the page as its data source, and answers each request for a cell with a copy of
 * the sample row.
 */
#include "Classes/DeveloperTools/Unreleased/BaseDebugPanelPageDriver.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Engine/Text/Label.h"

using engine::Node;

DebugInfoController* BaseDebugPanelPageDriver::debugController() {
    return locator()->getControllers()->getDebugInfoController();
}

AppConfiguration* BaseDebugPanelPageDriver::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Debug");
}

bool BaseDebugPanelPageDriver::areThere(std::initializer_list<Required> nodes) {
    bool complete = true;
    for (const auto& [node, message] : nodes) {
        // Goes on after a missing node, so that one call can report several of them.
        if (!node)
            REPORT_ASSERTION(message);
        complete = complete && node;
    }
    return complete;
}

engine::TableView* BaseDebugPanelPageDriver::addTable(Node* container, engine::ScrollDirection direction) {
    constexpr int touchPriority = -10100;  // before the panel
    auto* table = engine::TableView::create(nullptr, container->getContentSize());
    table->setDirection(direction);
    table->setVerticalFillOrder(engine::VerticalFillOrder::TopDown);
    table->setIgnoreAnchorPointForPosition(false);
    table->setAnchorPoint(0, 0);
    table->setPosition(0, 0);
    table->setTouchPriority(touchPriority);
    table->setDataSource(this);
    container->addChild(table);
    return table;
}

engine::TableViewCell* BaseDebugPanelPageDriver::copySample(Node* sample) {
    auto* cell = engine::TableViewCell::create();
    cell->setContentSize(sample->getContentSize());
    // Only the size and the children are copied. The sample's own visibility is not, so a page can
    // hide its sample and still show the rows.
    CloneUtils::cloneChildren(sample, cell);
    return cell;
}

void BaseDebugPanelPageDriver::write(const Node* row, const engine::Array* tagPath, const std::string& text) {
    // A missing node or one that is no label is skipped without a report.
    if (auto* label = find<engine::Label>(row, tagPath))
        label->setString(text.c_str());
}
