/*
 * Sets up a stage on which the clock moves with the frames alone, and fills the shared services
 * with a player, levels, configuration and texts. Set such data before making the element that
 * reads it.
 */
#include "Tests/Classes/GUI/BarStage.h"

using engine::String;

BarStage::BarStage() {
    engine::Clock::freeze(1'500'000'000);
    // There is no player at first, so this update with no changes creates one.
    update([](ZuvPlayer&) {});
}

BarStage::~BarStage() {
    engine::Clock::thaw();
}

void BarStage::step(float seconds, int frames) {
    for (int i = 0; i < frames; ++i) {
        // The clock moves first, so that what runs in the frame already reads its new time.
        engine::Clock::advance(seconds);
        GUIStage::step(seconds);
    }
}

engine::Node* BarStage::show(const char* layout) const {
    auto* node = engine::LayoutReader::readText(layout, "bar");
    scene->addChild(node);
    return node;
}

void BarStage::setLevels(std::initializer_list<double> experience) const {
    auto* ranks = engine::Array::create();
    for (const double points : experience) {
        auto* rank = GameRank::create();
        // The count before adding, plus one, numbers the ranks from 1.
        rank->setRank(String::create(std::to_string(ranks->count() + 1)));
        rank->setDeltaPoints(points);
        ranks->addObject(rank);
    }
    bundle->setGameRanks(ranks);
}

void BarStage::setConfigured(const char* key, const char* value) const {
    if (!bundle->getGameConfigurationsBundle())
        bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
    bundle->getGameConfigurationsBundle()->getProperties()->setObject(String::create(value), key);
}

void BarStage::localize(const char* json) const {
    // The file has to be written before the localizer is told to read it.
    engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json), folder.path("texts.plist"));
    IocContainer::sharedInstance()->getLocalizer()->addGameLocalizationItemsFromPlist(String::create("texts.plist"));
}
