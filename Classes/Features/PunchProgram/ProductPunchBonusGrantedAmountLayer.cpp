/*
 * Builds a stamp with a number of punches and redraws it when the number changes. init() settles
 * on a skin, and lazyConfiguration() then leads to that skin's section, which supplies the format
 * and the colours. updatePunchAmountLabel() writes the number and chooses between a drawing made
 * for it and the default one.
 */
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/TextFormat.h"

using engine::Color3;
using engine::Node;
using engine::String;

ProductPunchBonusGrantedAmountLayer* ProductPunchBonusGrantedAmountLayer::createInside(Node* node,
                                                                                       const String* skinName) {
    // Only this way of making a stamp asks whether the programme is active; create() does not.
    if (!locator()->getControllers()->getPunchProgramController()->isActive())
        return nullptr;
    auto* badge = create(skinName);
    if (badge)
        badge->putInside(node);
    return badge;
}

ProductPunchBonusGrantedAmountLayer* ProductPunchBonusGrantedAmountLayer::create(const String* skinName) {
    auto* badge = new ProductPunchBonusGrantedAmountLayer;
    return engine::created(badge, badge->init(skinName));
}

bool ProductPunchBonusGrantedAmountLayer::init(const String* newSkinName) {
    // Asks the base class, because this class's own lazyConfiguration() needs the skin name that
    // is still being chosen here.
    const auto* skins = GUIConfigurable::lazyConfiguration()->findDictionary("PunchProgram", "StampSkins");
    skinName = newSkinName ? newSkinName->getText() : "";
    if (!skins || !skins->objectForKey(skinName))
        skinName = "default";
    return BadgeLayer::init();
}

// ---- The skin

AppConfiguration* ProductPunchBonusGrantedAmountLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "StampSkins", skinName);
}

String* ProductPunchBonusGrantedAmountLayer::getPunchAmountFormat() const {
    return getConfiguration()->findString("PunchAmountFormat");
}

Color3 ProductPunchBonusGrantedAmountLayer::getOnePunchColor() const {
    return getConfiguration()->getColor("OnePunchColor");
}

Color3 ProductPunchBonusGrantedAmountLayer::getTwoPunchColor() const {
    return getConfiguration()->getColor("TwoPunchColor");
}

Color3 ProductPunchBonusGrantedAmountLayer::getMultiPunchColor() const {
    return getConfiguration()->getColor("MultiPunchColor");
}

// ---- The amount

void ProductPunchBonusGrantedAmountLayer::createGUI() {
    BadgeLayer::createGUI();
    updatePunchAmountLabel();
}

void ProductPunchBonusGrantedAmountLayer::setPunchAmount(int amount) {
    punchAmount = amount;
    // Before the GUI exists the number is only stored, and createGUI() draws it later.
    if (isGUICreated())
        updatePunchAmountLabel();
    setVisible(punchAmount >= 1);
}

void ProductPunchBonusGrantedAmountLayer::updatePunchAmountLabel() {
    if (getPunchAmountLabel() && getPunchAmountFormat())
        showAmount();
    // The call also switches the numbered drawings, so it is made even when there is no default
    // node. With children tagged 1, 2 and 3, an amount of 2 shows the second and hides the
    // default; an amount of 7 hides all three and shows the default.
    const bool numbered = showNumberedPunch();
    if (getDefaultPunchNode())
        getDefaultPunchNode()->setVisible(!numbered);
}

void ProductPunchBonusGrantedAmountLayer::showAmount() {
    const Color3 color = punchAmount <= 1   ? getOnePunchColor()
                         : punchAmount == 2 ? getTwoPunchColor()
                                            : getMultiPunchColor();
    // The skin's format is filled with the amount alone, so it should have one place for a whole
    // number.
    getPunchAmountLabel()->setString(engine::formatText(getPunchAmountFormat()->getText(), punchAmount));
    getPunchAmountLabel()->setFillColor(color);
    if (!getPunchTextLabel())
        return;
    getPunchTextLabel()->setString(punchAmount <= 1 ? "PUNCH" : "PUNCHES");
    getPunchTextLabel()->setFillColor(color);
}

bool ProductPunchBonusGrantedAmountLayer::showNumberedPunch() {
    bool found = false;
    if (!getNumberedPunchesNode())
        return found;
    for (auto* child : getNumberedPunchesNode()->getChildren()->all<Node>()) {
        // The loop goes on after a match, because the remaining children still have to be hidden.
        child->setVisible(child->getTag() == punchAmount);
        found = found || child->isVisible();
    }
    return found;
}
