/*
 * Drives one treasure chest: finds the shadow and the button under its node, gives them the look
 * of their station and passes clicks on to the delegate. init does all the wiring and starts the
 * default timeline; after that, the chest is controlled through animate and the setters. A layout
 * may lack the button or the shadow, so they are checked before use.
 */
#include "Classes/Features/CampaignGames/TreasureHunt/Chest.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Sprite;
using engine::String;

namespace DynamicTemplateControllers::TreasureHunt {

Chest::Chest() = default;
Chest::~Chest() = default;

// Reads the configuration and the root node from the chest, so init must have set both before the
// first call.
template <class Part>
static Part* findPart(const Chest* chest, const char* name) {
    return NodeUtils::getLayoutNode<Part>(name,
                                          chest->getConfiguration()->getTagPath(nullptr, "TagPaths", "Chest", name),
                                          chest->getRootNode(), "RootNode");
}

bool Chest::init(engine::Node* node, QuellarGameConfiguration* newConfiguration, int newStationIndex,
                 ClickDelegate* newDelegate) {
    if (!node || !newConfiguration)
        return REPORT_ASSERTION("chestNode or configuration may not be NULL"), false;
    rootNode = node;
    configuration = newConfiguration;
    stationIndex = newStationIndex;
    delegate = newDelegate;
    shadow = findPart<Sprite>(this, "Shadow");
    // The menu's first child is taken as the button; further children are ignored.
    if (const auto* menu = findPart<engine::Menu>(this, "Menu"))
        button = menu->getChildren()->at<engine::SpriteMenuItem>(0);
    if (button) {
        showStationImages();
        button->setTarget(this, &Chest::onActionBtnClicked);
    }
    if (shadow)
        showStationColor();
    // A chest without a delegate is shown but takes no touches.
    setTouchEnabled(newDelegate);
    animate(AnimationType::Default, nullptr, nullptr);
    return true;
}

void Chest::showStationImages() {
    const auto frameOf = [this](const char* key) -> engine::SpriteFrame* {
        const char* format = configuration->getCString(nullptr, "SpriteFormats", key);
        // Stations count from 0 and the frames' names from 1: for station 0, "chest_%d.png" gives
        // "chest_1.png".
        return format ? engine::SpriteFrameCache::shared().getFrame(engine::formatText(format, stationIndex + 1))
                      : nullptr;
    };
    auto *normal = frameOf("ChestBtn_Norm"), *high = frameOf("ChestBtn_High"), *disabled = frameOf("ChestBtn_Dis");
    // All three images change or none does, so a missing frame can't leave the button with a
    // mixture of two looks.
    if (!normal || !high || !disabled)
        return;
    button->setNormalImage(Sprite::createWithFrame(normal));
    button->setSelectedImage(Sprite::createWithFrame(high));
    button->setDisabledImage(Sprite::createWithFrame(disabled));
}

/// The last colour is that of all further stations.
void Chest::showStationColor() {
    // Comes before the check of the colours, so the shadow shows in its own colour when none are
    // configured.
    shadow->setVisible(true);
    const auto* colors = configuration->getArray(nullptr, "Constants", "StationsColors");
    if (!colors || colors->isEmpty())
        return;
    const int last = static_cast<int>(colors->count()) - 1;
    // With three colours last is 2: station 1 takes colour 1 and station 5 takes colour 2. The
    // lower bound keeps a negative index from turning into a huge unsigned one.
    if (const auto* color = colors->at<String>(static_cast<std::size_t>(std::clamp(stationIndex, 0, last))))
        shadow->setColor(StringUtils::colorFromRGB(StringUtils::stringToColor(color)));
}

void Chest::onActionBtnClicked(engine::Object*) {
    // The delegate may let go of the chest while it handles the click; this reference keeps it
    // alive until the call is over.
    const StrongPointer<Chest> kept = this;
    if (delegate)
        delegate->execute(this);
}

void Chest::animate(AnimationType type, engine::Object* target, engine::CallSelector callback) {
    const String timeline(type == AnimationType::Selection ? "Selection" : "Default Timeline");
    // The callback belongs to the target: without one the timeline just plays and the callback is
    // ignored.
    if (target)
        TimelineRun::start(rootNode, &timeline, target, callback);
    else
        CCBUtils::runTimeline(rootNode, &timeline, false);
}

void Chest::setTouchEnabled(bool enabled) {
    if (button)
        button->setTouchEnabled(enabled);
}

void Chest::setEnabled(bool enabled) {
    if (button)
        button->setEnabled(enabled);
    // The shadow goes along with the button's state, unlike in setTouchEnabled, which leaves it as
    // it is.
    setShadowVisible(enabled);
}

void Chest::setShadowVisible(bool visible) {
    if (shadow)
        shadow->setVisible(visible);
}

}  // namespace DynamicTemplateControllers::TreasureHunt
