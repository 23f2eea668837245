/*
 * Fills one row of the tournament bar from a player and turns it over to the next one. A new
 * player is first put aside by prepare() and written by showNext(), either at once through show()
 * or in the middle of a flip through flipTo(). The parts of the layout are found by numeric tags,
 * so the tags here must match the layout file. A missing part is mostly skipped instead of
 * stopping the rest.
 */
#include "Classes/Features/Tournaments/TournamentRow.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Row = TournamentRow;

// Goes down one level for each tag: {1, 1} is the child 1 of the child 1. If a level is missing
// the answer is null, so callers can pass on a null start as well.
static Node* find(Node* from, std::initializer_list<int> tags) {
    for (const int tag : tags)
        from = from ? from->getChildByTag(tag) : nullptr;
    return from;
}

// Methods of the row must call this as ::setVisible, because the member of the same name that the
// row inherits would hide it.
static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// Any kind of label takes the text, but only an engine::Label takes the colour; others keep the
// one from the layout.
static void write(Node* label, const std::string& text, engine::Color3 color) {
    auto* texts = dynamic_cast<engine::LabelProtocol*>(label);
    if (!texts)
        return;
    texts->setString(text);
    if (auto* colored = engine::cast<engine::Label>(label))
        colored->setColor(color);
}

Row* Row::create(String* layoutName, engine::Size designed) {
    auto* row = new Row;
    return engine::created(row, row->init(layoutName, designed));
}

bool Row::init(String* layoutName, engine::Size designed) {
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(layoutName, &type);
    // With no provider for the layout, init() fails before anything has been added.
    if (!provider)
        return false;
    setContentSize(designed);
    auto* layer = engine::Layer::create();
    layer->setContentSize(designed);
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    addChild(layer);
    face = layer;
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    return true;
}

Node* Row::getContent() const {
    return find(face, {1});
}

engine::MenuItem* Row::getButton() const {
    return engine::cast<engine::MenuItem>(find(getContent(), {1, 1}));
}

// ---- Whom it shows

void Row::show(TournamentPlayer* newPlayer) {
    prepare(newPlayer);
    finish();
}

// With a delay of 0.5 the turn begins at 0.5 s and the new player is written at about 0.67 s,
// while the row is turning. finish() cuts this short and shows him immediately.
void Row::flipTo(TournamentPlayer* newPlayer, float delay) {
    constexpr float halfway = 1.0f / 6;
    prepare(newPlayer);
    runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::CallClosure::create([this] { runTimeline("flip"); }),
         engine::DelayTime::create(halfway), engine::CallFunction::create(this, &Row::showNext)}));
}

void Row::prepare(TournamentPlayer* newPlayer) {
    next = newPlayer;
    // A flag of its own, since a null player is a valid wish too: it empties the row.
    hasNext = true;
}

void Row::showNext() {
    // Each prepared player is written once. When flips overlap, the first to get here shows the
    // latest player, and the later one finds nothing left to do.
    if (!std::exchange(hasNext, false))
        return;
    player = std::exchange(next, nullptr);
    fill();
}

void Row::finish() {
    stopAllActions();
    showNext();
}

// ---- How it looks

static void showAvatar(Node* group, const TournamentPlayer* player) {
    constexpr const char* placeholder = "game_tournament_bar/common/players_bar/cell/avatar/placeholder.png";
    auto* resources = locator()->getResourceProvider();
    if (Node* frame = find(group, {2})) {
        // Rows are filled again and again, so the old avatar must go first, or they would pile up.
        // The new one gets the same tag 1 to be found next time.
        frame->removeChildByTag(1);
        if (auto* avatar =
                resources->createAvatarSpriteTournamentPlayer(player, placeholder, ResourceProvider::Spinner::Hidden)) {
            avatar->setSizeScaled(frame->getContentSize());
            avatar->setAnchorPoint(0, 0);
            avatar->setPosition(0, 0);
            frame->addChild(avatar, 0, 1);
        }
    }
    auto* flag = engine::cast<engine::Sprite>(find(group, {10}));
    const int country = player->getCountryId();
    auto* picture =
        flag && country > 0 ? resources->createSprite(engine::format("CountryId_%d.png", country)) : nullptr;
    // Only the picture is borrowed from the new sprite; the flag node keeps its place and size
    // from the layout.
    if (picture && picture->getDisplayFrame())
        flag->setDisplayFrame(picture->getDisplayFrame());
}

void Row::fill() {
    constexpr engine::Color3 white{255, 255, 255}, yellow{254, 227, 24};
    constexpr unsigned short mostCharacters = 4;
    Node* content = getContent();
    Node *score = find(content, {2}), *name = find(content, {3});
    if (!score || !name)
        return;
    // A row without a player is hidden, not cleared, and is shown again by the next player.
    content->setVisible(player != nullptr);
    if (!player)
        return;
    const auto* active = locator()->getActivePlayerService()->getActivePlayer();
    const bool isOwn = active && player->getPlayerId() == active->getUserId();
    // Place 0 means no place yet, but it is treated so only in the player's own row. Place, score
    // and tag 12 then give way to tag 7.
    const bool hasNoPlace = isOwn && player->getPlace() == 0;
    if (Node* avatar = find(score, {4})) {
        showAvatar(avatar, player);
        ::setVisible(find(avatar, {8}), isOwn);
        // With no place to show, the avatar stands in the middle: at 50 in a part 100 high,
        // otherwise at 57.
        avatar->setPositionY(score->getContentSize().height * (hasNoPlace ? 0.5f : 0.57f));
    }
    write(find(score, {5}), "#" + std::to_string(player->getPlace()), white);
    write(find(score, {6}), StringUtils::formatAmount(player->getScore(), {.maxLength = mostCharacters})->getText(),
          yellow);
    write(find(name, {8}), player->getFirstName() ? player->getFirstName()->getText() : "", yellow);
    for (const int tag : {5, 6, 12})
        ::setVisible(find(score, {tag}), !hasNoPlace);
    ::setVisible(find(score, {7}), hasNoPlace);
    // Both sides carry two looks, tag 2 for the player himself and tag 3 for everybody else, and
    // exactly one of them is visible.
    for (Node* side : {score, name}) {
        ::setVisible(find(side, {2}), isOwn);
        ::setVisible(find(side, {3}), !isOwn);
    }
    ::setVisible(find(content, {8}), false);
}

// Nodes without an animation manager are passed over, so a layout that lacks the timeline's owner
// simply does not move.
static void run(Node* layout, const char* name) {
    const String timeline(name);
    if (layout && CCBUtils::getAnimationManagerFromNode(layout))
        CCBUtils::runTimeline(layout, &timeline, false);
}

void Row::runTimeline(const char* name) {
    run(face, name);
}

// The mark has a timeline of its own, apart from that of the row. It stays visible until fill()
// next writes a player and hides it.
void Row::crack() {
    Node* mark = find(getContent(), {8});
    ::setVisible(mark, true);
    run(mark, "break");
}
