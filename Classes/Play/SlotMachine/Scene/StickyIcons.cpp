#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::Point;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

int Scene::getStickyIconsTagGroupOffset() const {
    int digits = 0;
    for (int cells = getReelsCount() * getVisibleRowsCount(); cells > 0; cells /= 2)
        ++digits;
    return digits + 1;
}

static int stickyTag(const ConfigurableSlotMachineBasedSceneLayer* scene, int cell, int group) {
    return cell | (group << scene->getStickyIconsTagGroupOffset());
}

Sprite* Scene::getStickyIcon(int cell, int group) {
    return engine::cast<Sprite>(getStickyIconsLayer()->getChildByTag(stickyTag(this, cell, group)));
}

Sprite* Scene::getStickyIcon(int cell, int group, StickyIconFactory factory, bool replace) {
    if (Sprite* icon = getStickyIcon(cell, group)) {
        if (!replace)
            return icon;
        icon->removeFromParent();
    }
    Sprite* icon = (this->*factory)(cell % getReelsCount(), getVisibleRowsCount() - cell / getReelsCount() - 1);
    setStickyIconWithoutCheck(cell, group, icon);
    return icon;
}

void Scene::setStickyIcon(int cell, int group, Sprite* icon) {
    if (Sprite* old = getStickyIcon(cell, group))
        old->removeFromParent();
    setStickyIconWithoutCheck(cell, group, icon);
}

void Scene::setStickyIconWithoutCheck(int cell, int group, Sprite* icon) {
    if (!icon)
        return;
    icon->setPosition(SlotMachineBasedGameSceneLayer::getIconPosition(
        cell % getReelsCount(), getVisibleRowsCount() - cell / getReelsCount() - 1));
    getStickyIconsLayer()->addChild(icon, group, stickyTag(this, cell, group));
}

// ---- Which symbols

Array* Scene::getStickyIconNames() const {
    return getRespinParameters() ? getRespinParameters()->getStickyIconNames() : nullptr;
}

bool Scene::isLotterySticky(const GameLottery* symbol) const {
    const bool isNamed =
        symbol && symbol->getName() && getStickyIconNames() && getStickyIconNames()->containsObject(symbol->getName());
    return isNamed || (symbol && symbol->getIsSticky());
}

Pairs* Scene::getStickyCells() const {
    return getGrid().select([this](const GameLottery* symbol) { return isLotterySticky(symbol); });
}

Point Scene::offsetForStickyIcon(int reel, int row) const {
    const auto* state = getCurrentMatrixState();
    const auto* symbol =
        state && state->getIcons()
            ? state->getIcons()->at<GameLottery>(static_cast<std::size_t>(reel + row * getReelsCount()))
            : nullptr;
    if (!symbol || !getStickyIconsOffsets())
        return {};
    for (const auto* key : {symbol->getName(), getPayRuleByIconName(symbol->getName())})
        if (const auto* offset = key ? getStickyIconsOffsets()->get<String>(key->getText()) : nullptr)
            return StringUtils::stringToPoint(offset);
    return {};
}
