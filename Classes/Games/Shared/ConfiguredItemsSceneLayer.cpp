/*
 * Translates the server's symbol names into the configured ones, measures the cells of the field,
 * and keeps a node above the field for items that leave their cells.
 */
#include "Classes/Games/Shared/ConfiguredItemsSceneLayer.h"

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Size;
using engine::String;
using Scene = ConfiguredItemsSceneLayer;

// The pay rule's text is the key, or the name itself when it has no rule. If "A" has the rule "X"
// and "X" stands for "cherry", then "A" gives "cherry". Without a table the key itself is the
// answer.
String* Scene::convertToPseudo(const String* name) const {
    const auto* rule = name ? getPayRuleByIconName(name) : nullptr;
    auto* known = String::create(rule ? rule->getText() : name ? name->getText() : "");
    const auto* pseudos = getPayRuleBasedPseudos();
    if (!name || !pseudos)
        return name ? known : nullptr;
    if (auto* pseudo = pseudos->get<String>(known->getText()))
        return pseudo;
    // A name that is converted already is no key, so it is looked for among the values: "cherry"
    // gives "cherry" again.
    for (const auto& key : pseudos->allKeys()->all<String>())
        if (auto* pseudo = pseudos->get<String>(key->getText()); pseudo && pseudo->isEqual(name))
            return pseudo;
    return nullptr;
}

// ---- The field

Size Scene::getItemsCellSizeFromGameField(const engine::Sprite* field) const {
    const Size size = field->getContentSize();
    return {size.width / static_cast<float>(getNumberOfColumns()), size.height / static_cast<float>(getNumberOfRows())};
}

// Made at the first call and then reused. The parent owns the node; the scene only has a weak
// pointer to it.
Node* Scene::getRaisedGameField() {
    constexpr int zOrder = 100;
    const auto* field = getGameField();
    auto* parent = getParentOfRaisedGameField();
    if (raisedGameField || !field || !parent)
        return raisedGameField;
    auto* raised = Node::create();
    raised->setContentSize(field->getContentSize());
    raised->setScale(field->getScaleX(), field->getScaleY());
    // The field may have another parent, so its corner goes through world coordinates.
    raised->setPosition(parent->convertToNodeSpace(field->convertToWorldSpace({0, 0})));
    parent->addChild(raised, zOrder);
    raisedGameField = raised;
    return raised;
}

void Scene::raise(Node* item) {
    if (auto* raised = getRaisedGameField())
        changeParentForItem(item, raised, 0);
}

// ---- The screen

void Scene::createGUI() {
    MatrixGameSceneLayer::createGUI();
    if (auto* label = getLineWinTemplateLabel()) {
        label->setString(getLineWinRewardFormat()->getCString());
        label->setVisible(false);
    }
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                        static_cast<CCBMegaWinEvolutionStage>(size), this);
}
