#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

SymbolGrid& Scene::getGrid() const {
    if (!grid)
        grid.emplace(getReelsCount(), getVisibleRowsCount());
    return *grid;
}

Array* Scene::getIconsFromLastLotteriesReceived() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getIcons() : nullptr;
}

void Scene::setLastLotteriesReceivedAndTheirSprites(const Array* symbols) {
    getGrid().fill(symbols);
    if (!getLastLotteriesReceived()->isEmpty())
        updateLastLotteriesReceivedSprites();
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, Node* cell, int reel, int row) {
    auto* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row);
    addIcon(cell, icon ? icon : getRandomIcon(reel));  // the first round has failed
    showBlurProgress(reel);
}

// ---- A cell

String* Scene::getPictureName(const GameLottery* symbol) const {
    return symbol ? symbol->getName() : nullptr;
}

Sprite* Scene::getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const {
    return lastLotteriesReceivedSprites->at<Sprite>(static_cast<std::size_t>(row + reel * getRowsCount()));
}

void Scene::setIconInTheLastLotteriesReceived(Sprite* icon, int reel, int row) {
    lastLotteriesReceivedSprites->replaceObjectAtIndex(static_cast<std::size_t>(row + reel * getRowsCount()), icon);
}

bool Scene::isLotteryScatterWildCard(int reel, int row) const {
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    return lottery && lottery->getRewardType() == RewardType::ScatterWildCard;
}

// ---- The cells with these symbols

const char* Scene::getLotteryName(int kind) const {
    switch (kind) {
        case LotteryKind::Bonus:
            return "Bonus";
        case LotteryKind::Scatter:
            return "Scatter";
        case LotteryKind::WildCard:
        case LotteryKind::DeletedWildCard:
            return "WildCard";
        case LotteryKind::Split:
            return "Split";
        default:
            return nullptr;
    }
}

bool Scene::getLotteryToDeleteFlag(int kind) {
    return kind == LotteryKind::Deleted || kind == LotteryKind::DeletedWildCard;
}

Pairs* Scene::getCoordinates(int kind, bool toDeleteOnly) const {
    const char* name = getLotteryName(kind);
    const String wanted(name ? std::string(getGamePrefix()) + name : "");
    return getGrid().select([&](const GameLottery* lottery) {
        return (!name || wanted.isEqual(lottery->getName())) && (!toDeleteOnly || lottery->getToDelete());
    });
}

Pairs* Scene::getCoordinates(const String* name) const {
    return getGrid().select([&](const GameLottery* lottery) { return name && name->isEqual(lottery->getName()); });
}

Pairs* Scene::getCoordinatesOfLotteriesWithRewardType(const String* type) const {
    return getGrid()
        .select([&](const GameLottery* lottery) { return type && type->isEqual(lottery->getRewardTypeString()); })
        ->selectAllWhereFirstIsBetween(0, howMuchInARow() - 1);
}

// ---- For the log

static std::string textOf(const String* text) {
    return text ? text->getText() : "";
}

void Scene::printLastLotteriesReceivedA() const {
    engine::log("New icons received: {");
    const int rows = getVisibleRowsCount();
    int index = 0;
    for (const auto* lottery : getLastLotteriesReceived()->all<GameLottery>()) {
        engine::log("printLastLotteriesReceivedA: (%d, %d) %ld (id), %d (lotteryTypeId) \"%s\" \"%s\" delete:%s",
                    index / rows, index % rows, static_cast<long>(lottery->getId()), lottery->getLotteryTypeId(),
                    textOf(lottery->getName()).c_str(), textOf(lottery->getRewardTypeString()).c_str(),
                    lottery->getToDelete() ? "true" : "false");
        ++index;
    }
    engine::log("}");
}

void Scene::printLastLotteriesReceivedB() const {
    for (int row = getVisibleRowsCount() - 1; row >= 0; --row) {
        std::string line;
        for (int reel = 0; reel < getReelsCount(); ++reel) {
            const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
            std::string name = textOf(lottery ? lottery->getName() : nullptr);
            if (name.starts_with(getGamePrefix()))
                name.erase(0, std::string_view(getGamePrefix()).size());
            if (const std::size_t place = name.find("Icon"); place != std::string::npos)
                name.erase(place, 4);
            name.resize(2, ' ');
            line += name + " ";
        }
        engine::log("%s", line.c_str());
    }
}
