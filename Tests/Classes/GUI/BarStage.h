#pragma once

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Clock.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Tests/Classes/GUI/GUIStage.h"

/// A stage for the elements of the screen's bars, with a player and what the server tells of him. Time passes with its
/// frames only.
class BarStage : public GUIStage {
protected:
    BarStage() {
        engine::Clock::freeze(1'500'000'000);
        update([](ZuvPlayer&) {});
    }
    ~BarStage() override { engine::Clock::thaw(); }

    void step(float seconds = 1.0f / 60, int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            engine::Clock::advance(seconds);
            GUIStage::step(seconds);
        }
    }

    /// Reads a layout and puts it on the stage.
    engine::Node* show(const char* layout) const {
        auto* node = engine::LayoutReader::readText(layout, "bar");
        scene->addChild(node);
        return node;
    }

    /// An update of the server's, with a changed player.
    template <class Change>
    void update(Change change, bool immediate = false) const {
        auto* service = IocContainer::sharedInstance()->getActivePlayerService();
        auto* player = service->getActivePlayer() ? service->getActivePlayer()->copy() : ZuvPlayer::create();
        change(*player);
        service->updateActivePlayer(player, immediate);
    }

    /// The levels from 1 on, by the experience that each takes.
    void setLevels(std::initializer_list<double> experience) const {
        auto* ranks = engine::Array::create();
        for (const double points : experience) {
            auto* rank = GameRank::create();
            rank->setRank(engine::String::create(std::to_string(ranks->count() + 1)));
            rank->setDeltaPoints(points);
            ranks->addObject(rank);
        }
        bundle->setGameRanks(ranks);
    }

    /// A value of the server's configuration.
    void setConfigured(const char* key, const char* value) const {
        if (!bundle->getGameConfigurationsBundle())
            bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
        bundle->getGameConfigurationsBundle()->getProperties()->setObject(engine::String::create(value), key);
    }

    void localize(const char* json) const {
        engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json), folder.path("texts.plist"));
        IocContainer::sharedInstance()->getLocalizer()->addGameLocalizationItemsFromPlist(
            engine::String::create("texts.plist"));
    }

    GamesBundle* bundle = IocContainer::sharedInstance()->getGamesModel()->getGamesBundle();
};
