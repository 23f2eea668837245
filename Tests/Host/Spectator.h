#pragma once

#include <map>
#include <set>
#include <string>

#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"
#include "Engine/Text/LabelProtocol.h"
#include "Host/Player.h"
#include "Host/Server/SlotMachine.h"

/// Remembers what popups and bonus games tell the player, and compares the symbols before him with the server's.
class Spectator {
public:
    using Numbers = std::multiset<long long>;  // one more 0 is a change, too

    /// "X 3 = 1,500" has 3 and 1500.
    static Numbers numbersIn(std::string_view text) {
        Numbers numbers;
        std::string digits;
        for (const char character : std::string(text) + " ")
            if (std::isdigit(static_cast<unsigned char>(character))) {
                digits += character;
            } else if (character != ',' && character != '.' && !digits.empty()) {
                numbers.insert(std::stoll(digits));
                digits.clear();
            }
        return numbers;
    }

    /// All that a part of the screen shows now.
    static Numbers readNumbers(const engine::Node* page) {
        Numbers numbers;
        for (const auto& [node, place] : host::Player().look()) {
            const auto* label = dynamic_cast<const engine::LabelProtocol*>(node);
            const engine::Node* one = label ? node : nullptr;
            while (one && one != page)
                one = one->getParent();
            if (one)
                numbers.merge(numbersIn(label->getString()));
        }
        return numbers;
    }

    /// Once a frame: reads a popup or a bonus game. False while its numbers may still change.
    bool hasRead(engine::Node* page) {
        constexpr int framesToBeSure = 3;  // less than a second, in which every clock goes on
        const bool isNew = lastPage != page;
        lastPage = page;
        const Numbers before = std::exchange(last, readNumbers(page));
        stillFrames = isNew || last != before ? 0 : stillFrames + 1;
        if (isNew)  // some popups go as soon as they have counted up
            told.insert(before.begin(), before.end());
        if (stillFrames < framesToBeSure)
            return false;
        told.insert(last.begin(), last.end());
        return true;
    }
    /// Once a frame: what lies on the reels, such as the free rounds behind a scatter that the player picks.
    void readReels(AbstractSlotMachineBasedGameSceneLayer* game) {
        const auto* reels = game->getSlotMachineLayer();
        const engine::Rect machine =
            reels->getNodeToWorldTransform().apply(engine::Rect({0, 0}, reels->getContentSize()));
        for (const auto& [node, place] : host::Player().look())
            if (const auto* label = dynamic_cast<const engine::LabelProtocol*>(node);
                label && machine.containsPoint({place.midX(), place.midY()}))
                told.merge(numbersIn(label->getString()));
    }
    /// A message that the game itself shows.
    void glanceAt(const engine::Node* part) { told.merge(readNumbers(part)); }
    /// Whether they have counted up to it, or shown it all the time.
    bool wasTold(double number) const {
        return told.contains(std::llround(number)) || last.contains(std::llround(number));
    }
    void forget() {
        told.clear();
        last.clear();
    }

    /// Cells in which another symbol lies in front than in the result, which goes row by row from the top. Where a
    /// game shows something else in place of a symbol, that is right.
    static std::string findWrongSymbols(AbstractSlotMachineBasedGameSceneLayer* game, const engine::Array* result,
                                        const host::SlotMachine& machine) {
        std::string wrong;
        std::map<Picture, std::set<std::string>> symbols;
        std::set<std::string> dealt;
        for (const auto& symbol : machine.getSymbols()) {
            const engine::String name(machine.getFullName(symbol));
            if (machine.isDealt(symbol)) {
                dealt.insert(name.getText());
                if (game->getIconTag(&name) < 0)
                    wrong += "the game doesn't know the symbol " + name.getText() + "; ";
            }
            if (const auto* icon = game->getIcon(&name); icon->getDisplayFrame())
                symbols[pictureOf(icon)].insert(name.getText());
            else
                wrong += "no picture for the symbol \"" + symbol + "\", " + name.getText() + "; ";
        }
        if (std::ranges::none_of(dealt, [&](const auto& name) { return name.starts_with(game->getGamePrefix()); }))
            wrong += std::string("no symbol has the \"game prefix\" ") + game->getGamePrefix() + "; ";
        const auto sights = host::Player().look();
        engine::Size largest = game->getIconSize() * 2.5f;  // of a picture that can stand for a symbol, or for a reel
        largest.height = std::max(largest.height, game->getSlotMachineSize().height);
        const int reels = game->getReelsCount(), rows = game->getVisibleRowsCount();
        for (int cell = 0; cell < reels * rows; ++cell) {
            if (static_cast<std::size_t>(cell / reels) >= machine.rowsOf(static_cast<std::size_t>(cell % reels)))
                continue;  // below an uneven reel
            const auto middle = game->getSlotMachineLayer()->convertToWorldSpace(
                game->getIconPosition(cell % reels, rows - 1 - cell / reels));
            const std::set<std::string>* inFront = nullptr;
            bool isEmpty = true;
            for (const auto& [node, place] : sights)
                if (const auto* sprite = dynamic_cast<const engine::Sprite*>(node);
                    place.containsPoint(middle) && sprite) {
                    isEmpty = isEmpty && (place.size.width > largest.width || place.size.height > largest.height);
                    if (const auto symbol = symbols.find(pictureOf(sprite)); symbol != symbols.end())
                        inFront = &symbol->second;
                }
            const auto& name = result->at<GameLottery>(static_cast<std::size_t>(cell))->getName()->getText();
            if (isEmpty && dealt.contains(name))
                wrong += "nothing in place of " + name + "; ";
            else if (inFront && !inFront->contains(name))
                wrong += *inFront->begin() + " in place of " + name + "; ";
        }
        return wrong;
    }

private:
    using Picture = std::tuple<const engine::Texture*, float, float>;
    static Picture pictureOf(const engine::Sprite* sprite) {
        const engine::Point corner = sprite->getTextureRect().origin;
        return {sprite->getTexture(), corner.x, corner.y};
    }

    WeakPointer<engine::Node> lastPage;
    Numbers last, told;
    int stillFrames = 0;
};
