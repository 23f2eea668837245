/*
 * Fills one row of a leaderboard from a layout file and reports a tap on its gift button. The
 * nodes are not kept in fields: each setter looks its node up by a path of tags and skips what the
 * layout lacks. A row can be filled again and again, so the setters overwrite what an earlier
 * player left behind. The user id stored with the player's texts is what the button's action later
 * hands to the delegate.
 */
#include "Classes/Features/Leaderboard/LeaderboardTableViewCell.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Label;
using engine::Node;
using engine::Sprite;
using Cell = LeaderboardTableViewCell;

namespace {

// Tags of the layout.
constexpr int background = 1000, avatarPlace = 20, badge = 30, buttons = 50, freeCoins = 1, labels = 60;
constexpr int indexLabel = 1, nameLabel = 2, rankLabel = 3, giftLabel = 4, pointsLabel = 6;

constexpr const char* font = "Arial Bold.ttf";

}  // namespace

template <class Found, class... Tags>
Found* Cell::find(Tags... tags) const {
    // Null until init has set the layer, so the setters have something to fill only after that.
    const Node* layout = getCCBLayer() ? getCCBLayer()->getCCBContentNode() : nullptr;
    // The -1 ends the list of tags, so one template serves paths of different lengths.
    return engine::cast<Found>(NodeUtils::getChildByTagPath(layout, tags..., -1));
}

bool Cell::init() {
    constexpr int touchPriority = -1200;  // that of the popup
    if (!TableViewCell::init())
        return false;
    auto* layer = CCBLayer::create("LeaderboardPopupCell.ccbi", nullptr, true);
    // This has to come before the first find, which searches the content of this layer.
    setCCBLayer(layer);
    setContentSize(layer->getContentSize());
    addChild(layer);
    if (auto* menu = find<engine::Menu>(buttons))
        menu->setTouchPriority(touchPriority);
    // The button gets its target here in code, and the tap then goes through freeCoinsAction to
    // the delegate.
    if (auto* button = dynamic_cast<engine::MenuItem*>(find(buttons, freeCoins)))
        button->setTarget(this, &Cell::freeCoinsAction);
    write(giftLabel, locator()->getLocalizer()->format("LeaderBoard_SendGifts"));
    for (const int tag : {nameLabel, rankLabel, pointsLabel})
        if (auto* label = find<Label>(labels, tag))
            label->setFontName(font);
    return true;
}

void Cell::write(int tag, const std::string& text) const {
    if (auto* label = find<Label>(labels, tag))
        label->setString(text.c_str());
}

void Cell::setPlayerInfo(int index, long long newUserId, const std::string& name, const std::string& rank,
                         const std::string& points) {
    // Until this is set the id is 0, and a tap would report that.
    userId = newUserId;
    setPlayerIndex(index);
    write(nameLabel, name);
    write(rankLabel, rank);
    setPoints(points);
}

void Cell::setPoints(const std::string& points) {
    write(pointsLabel, points);
}

void Cell::setPlayerIndex(int index) {
    constexpr int lastMedal = 3, plain = 4, withoutPlace = 5;
    // Picks the badge picture: places 1 to 3 have their own, all later ones share number 4, and a
    // negative index takes 5. So 2 gives lb_rank2.png, 7 gives lb_rank4.png with the text "7", and
    // -1 gives lb_rank5.png with "#".
    const int number = index < 0 ? withoutPlace : std::min(index, plain);
    write(indexLabel, index < 0 ? "#" : std::to_string(index));
    // On the medals 1 to 3 the number is hidden unless the configuration asks for it; the setting
    // is read for these places only.
    if (auto* label = find<Label>(labels, indexLabel))
        label->setVisible(number < 1 || number > lastMedal || shouldShowLabelsOnFirstPlaceMedals());
    auto* frame = engine::SpriteFrameCache::shared().getFrame(engine::format("lb_rank%d.png", number));
    if (auto* sprite = find<Sprite>(badge); sprite && frame)
        sprite->setDisplayFrame(frame);
}

bool Cell::shouldShowLabelsOnFirstPlaceMedals() const {
    return lazyAssignmentFunc(labelsOnMedals, this, &Cell::lazyShouldShowLabelsOnFirstPlaceMedals);
}

bool Cell::lazyShouldShowLabelsOnFirstPlaceMedals() const {
    return StringUtils::getBool(
        getConfiguration()->findString("Popups", "Leaderboard", "Cell", "ShouldShowLabelsOnFirstPlaceMedals"), false);
}

void Cell::setPlayerBackground(const char* frameName) {
    auto* frame = engine::SpriteFrameCache::shared().getFrame(frameName);
    // With an unknown frame name the sprite keeps the picture it had.
    if (auto* sprite = find<Sprite>(background); sprite && frame)
        sprite->setDisplayFrame(frame);
}

void Cell::setGameUserShort(const GameUserShort* user) {
    auto* place = find(avatarPlace);
    if (!place)
        return;
    auto* avatar = locator()->getResourceProvider()->createAvatarSpriteGameUserShort(
        user, "common_popup/profile_default_avatar.png");
    // Without this a row filled a second time would stack the avatars. It comes before the null
    // check, so the former player's picture goes even when no new one could be made.
    place->removeAllChildren();
    if (!avatar)
        return;
    // The avatar is scaled to its place and set into the lower left corner, so it covers the
    // place.
    avatar->setSizeScaled(place->getContentSize());
    avatar->setAnchorPoint(0, 0);
    avatar->setPosition(0, 0);
    place->addChild(avatar);
}

void Cell::showButtons(bool visible) {
    for (auto* node : {find(buttons, freeCoins), find(labels, giftLabel)})
        if (node)
            node->setVisible(visible);
}

void Cell::leaveRoomForButtons(bool room) {
    constexpr float margin = 30;
    auto* points = find<Label>(labels, pointsLabel);
    if (!points)
        return;
    // The layout's position is remembered at the first call, before the label is moved. Read
    // later, it could be the moved position, and the way back would be lost.
    if (!placeOfPoints)
        placeOfPoints = points->getPositionX();
    // Without buttons the label goes 30 short of the right edge: in a cell 700 wide it lies at
    // 670.
    points->setPositionX(room ? *placeOfPoints : getContentSize().width - margin);
}

void Cell::freeCoinsAction(engine::Object*) {
    if (delegate)
        delegate->selectFreeCoins(userId);
}

void Cell::freeSpinsAction(engine::Object*) {
    if (delegate)
        delegate->selectFreeSpins(userId);
}
