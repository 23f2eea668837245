/*
 * Builds a ticker that announces an event, such as an unlocked game, free spins or a new level,
 * and fits its width to the content. createGUI() loads a layout by the event's reason, then
 * picture and texts each report by how much their section grew, and applyTickerWidth() moves the
 * neighbours by these amounts. A ticker with its own way of appearing skips this; run() starts a
 * chain of timelines instead, which completedAnimationSequence() carries on to the counting of the
 * bonus and the final call to the delegate. The event and the coupon's name are needed throughout,
 * so init() refuses to go on without them.
 */
#include "Classes/GUI/Widgets/EventTickerLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Base/Log.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::AnimationManager;
using engine::Array;
using engine::Label;
using engine::Node;
using engine::String;
using Type = TickerEventType;

bool EventTickerLayer::init(TickerEvent* newEvent, String* newCouponName, String* newAtlasTag,
                            ShareEventTickerDelegate* newDelegate) {
    if (!newEvent || !newCouponName) {
        engine::log(newEvent ? "couponName may not be NULL" : "TickerEvent may not be NULL");
        return false;
    }
    // Set before the base class is initialised, as the overrides below use the event without
    // checking it.
    event = newEvent;
    couponName = newCouponName;
    atlasTag = newAtlasTag;
    delegate = newDelegate;
    if (!BaseLayer::init())
        return false;
    // The position of the ticker is the middle of its upper edge.
    setAnchorPoint(0.5f, 1);
    setIgnoreAnchorPointForPosition(false);
    return true;
}

AppConfiguration* EventTickerLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("ShareEventTicker");
}

Array* EventTickerLayer::getAtlasDescriptorTags() const {
    auto* tags = Array::create({String::create("shareEventTicker"), String::create("publish_templates")});
    tags->addObject(atlasTag);
    if (event->getReasonType() == Type::NewGameUnlocked)
        tags->addObject(String::create("comingsoon_icon"));  // in place of an icon that is missing
    return tags;
}

const char* EventTickerLayer::getInterfaceName() const {
    switch (event->getReasonType()) {
        case Type::LevelCleared:
            return "LevelClearedEventTicker.ccbi";
        case Type::VIPFreeCoins:
            return "VIP_ticker_FreeCoins.ccbi";
        default:
            return "ShareEventTicker.ccbi";
    }
}

// ---- The GUI

void EventTickerLayer::createGUI() {
    auto* provider = InterfaceProviderFactory::create(String::create(getInterfaceName()));
    if (!provider)
        return;
    setContentSize(provider->getLayoutSize());
    // Place and scale are remembered and put back after the layout, which is done at a scale of 1.
    const engine::Point place = getPosition();
    const float scale = getScale();
    setScale(1);
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    setScale(scale);
    if (!isAnimationCutomAppear()) {  // a new level has no button
        // The picture comes before the texts and both before the width, since applyTickerWidth()
        // needs the two differences. Either may be negative, which makes the ticker narrower.
        const float imageExtra = applyTickerImage(), textExtra = applyTickerTexts();
        replaceTickerButton();
        applyTickerWidth(imageExtra, textExtra);
        if (auto* button = getTickerShareButton())
            button->setTarget(this, &EventTickerLayer::shareButtonClicked);
    }
    if (auto* button = isInLayout(getConfiguration(), "TickerCloseButton") ? getTickerCloseButton() : nullptr)
        button->setTarget(this, &EventTickerLayer::closeButtonClicked);
    setAnchorPoint(0.5f, 1);
    setIgnoreAnchorPointForPosition(false);
    // Goes past the ticker's own setPosition(), whose limit on moving down would otherwise apply
    // to a mere restoring of the place.
    BaseLayer::setPosition(place);
}

static std::string templateFrame(Type type) {
    // Indexed by the value of the reason, so the order has to follow the enumeration. A value
    // beyond the end takes "Unknown".
    static constexpr const char* names[] = {"Unknown", "UnlockedGame", "qInARow", "Bonus", "FreeSpins", "Custom"};
    const auto index = static_cast<std::size_t>(type);
    return std::string("template_publish_") + names[index < std::size(names) ? index : 0] + ".png";
}

// Shows the template picture of the event's reason, then the coupon's own picture if there is one,
// and fits the left section to the result. Answers the change of the section's width.
float EventTickerLayer::applyTickerImage() {
    auto* picture = getPublishImageSprite();
    if (!picture)
        return 0;
    auto* frames = &engine::SpriteFrameCache::shared();
    if (auto* frame = frames->getFrame(templateFrame(event->getReasonType())))
        picture->setDisplayFrame(frame);
    // Measured after the template's frame is set, because the own picture has to fit into the
    // template's size.
    const engine::Size box = picture->getSizeScaled();
    // With the picture at 10, a box 80 wide and a section of 100 this is -10. An own picture that
    // ends up 60 wide adds -20, so the section becomes 70, just where the picture ends.
    float extra = picture->getPositionX() + box.width - getLeftSectionNode()->getContentSize().width;

    auto* own = frames->getFrame(couponName->getText() + ".png");
    // An unlocked game without a picture for its coupon shows the icon of its game zone.
    if (!own && event->getReasonType() == Type::NewGameUnlocked)
        if (const auto* icon = locator()->getResourceProvider()->createGameZoneIconSprite(
                event->getUnlockedGameZone(), nullptr, GameZone_IconType::Horizontal))
            own = icon->getDisplayFrame();
    if (own) {
        picture->setDisplayFrame(own);
        picture->setSizeScaled(box);
        // The smaller scale on both axes keeps the proportions. A frame of 200 by 100 in a box of
        // 80 by 80 gets scales of 0.4 and 0.8, and is shown at 80 by 40.
        picture->setScale(std::min(picture->getScaleX(), picture->getScaleY()));
        extra += picture->getSizeScaled().width - box.width;
    }
    const engine::Size section = getLeftSectionNode()->getContentSize();
    getLeftSectionNode()->setContentSize(section.width + extra, section.height);
    return extra;
}

String* EventTickerLayer::makeFreeCoinsTitle() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    // Never below 1, and 1 when there is no player or no game data: a win of 1000 reads as 2000
    // with a multiplier of 2, and as 1000 with one of 0.5.
    const double multiplier = data ? std::max<double>(1, data->getGiftCoinsMultiplierValue()) : 1;
    const auto* coins = StringUtils::formatAmount(event->getWinValue() * multiplier);
    return String::create(locator()->getLocalizer()->format("EventTicker_FreeCoins_Title_forResize",
                                                            event->getSpinsAmount(), coins->getCString()));
}

/// That of the coupon's text, or of the one for all that have none.
static std::string keyOf(const char* general, std::string_view coupon) {
    // The answer is a key and not its text. For the coupon "abc",
    // "PublishSpecialEventWindow_Title_abc" is used if the localizer knows it, and otherwise the
    // key without the suffix.
    const std::string own = std::string(general) + "_" + std::string(coupon);
    return locator()->getLocalizer()->getCString(own.c_str()) ? own : general;
}

// Fills the labels of the one mode that fits the event, hides the other, and sets the centre
// section to the width of the texts. Answers the change of that width, or 0 when the section or
// the mode's node isn't there.
float EventTickerLayer::applyTickerTexts() {
    auto* section = getCenterSectionNode();
    if (!section)
        return 0;
    const bool unlocks = event->getReasonType() == Type::NewGameUnlocked;
    auto* mode = unlocks ? getUnlockModeTextsNode() : getShareModeTextsNode();
    // Without a node for the mode this hides all children.
    for (auto* child : section->getChildren()->all<Node>())
        child->setVisible(child == mode);
    if (!mode)
        return 0;
    // A layout may lack a label. The strings are mostly keys that are translated further down, but
    // a game's name and the title for free coins are written as finished text.
    const auto write = [](Label* label, const std::string& text) {
        if (label)
            label->setString(text);
    };
    const std::string& coupon = couponName->getText();
    switch (event->getReasonType()) {
        case Type::NewGameUnlocked: {
            const auto* data = event->getUnlockedGameZone() ? event->getUnlockedGameZone()->getZoneData() : nullptr;
            const TextView name(data ? data->getDisplayName() : nullptr);
            // A missing zone, zone data or name gives a single space.
            write(getUnlockedGameLabel(), name.empty() ? " " : std::string(name));
            write(getBoldUnlockedLabel(), "EventTicker_Static_BoldUnlocked");
            break;
        }
        case Type::FreeSpinsCompleted:
            write(getShareTitleLabel(), "FreeRounds_Desc1");
            write(getShareSubtitleLabel(), "FreeRounds_Desc2");
            break;
        case Type::VIPFreeCoins:
            write(getShareTitleLabel(), makeFreeCoinsTitle()->getText());
            write(getShareSubtitleLabel(), "EventTicker_FreeCoins_Subtitle");
            break;
        default:
            write(getShareTitleLabel(), event->getReasonType() == Type::BonusCompleted
                                            ? "PublishSpecialEventWindow_Pref"
                                            : keyOf("PublishSpecialEventWindow_Title", coupon));
            write(getShareSubtitleLabel(), keyOf("PublishSpecialEventWindow_Desc", coupon));
    }
    assignLocalizedStringsToChildLabels(mode);
    // Only after the translation, as that is what brings in the line breaks. The subtitle becomes
    // one line, and its whole width counts below.
    if (auto* label = unlocks ? nullptr : getShareSubtitleLabel()) {
        std::string text = label->getString();
        std::replace(text.begin(), text.end(), '\n', ' ');
        label->setString(text);
    }
    NodeUtils::capitalizeLabelsRecursively(section, NodeUtils::anyDepth);
    NodeUtils::adjustChildLabelVisualQuality(mode, true, true, false);

    // Measured last, since translation, capitals and the joined lines all change the widths.
    const float width = unlocks ? placeUnlockTexts() : placeShareTexts();
    // Taken before the section gets its new size. Texts of 180 in a section of 200 answer -20.
    const float extra = width - section->getContentSize().width;
    mode->setContentSize(width, mode->getContentSize().height);
    section->setContentSize(width, section->getContentSize().height);
    return extra;
}

static float widthOf(const Label* label) {
    return label ? label->getSizeScaled().width : 0;
}

float EventTickerLayer::placeShareTexts() {
    // The wider label counts, with 5 percent to spare: widths of 200 and 160 make 210, and both
    // labels are put at 105.
    const float width = 1.05f * std::max(widthOf(getShareTitleLabel()), widthOf(getShareSubtitleLabel()));
    for (auto* label : {getShareTitleLabel(), getShareSubtitleLabel()})
        if (label)
            label->setPositionX(width / 2);
    return width;
}

float EventTickerLayer::placeUnlockTexts() {
    auto *game = getUnlockedGameLabel(), *bold = getBoldUnlockedLabel();
    const float gameWidth = widthOf(game), boldWidth = widthOf(bold);
    // If one of the texts is missing or empty, nothing is moved, and the width is that of the
    // other.
    if (gameWidth <= 0 || boldWidth <= 0)
        return gameWidth + boldWidth;
    // The average width of a character in a label, which serves as the gap beside it.
    const auto letter = [](const Label* label, float width) {
        return width / static_cast<float>(std::string_view(label->getString()).size());
    };
    // A game's name 100 wide with 10 characters and a bold text 72 wide with 6 give gaps of 10 and
    // 12. The name then starts at 12, the bold text at 122, and the whole is 194 wide.
    const float before = letter(bold, boldWidth), between = letter(game, gameWidth);
    // Anchored at the left, so that the positions below are left edges.
    game->setAnchorPoint(0, game->getAnchorPoint().y);
    bold->setAnchorPoint(0, bold->getAnchorPoint().y);
    game->setPositionX(before);
    bold->setPositionX(before + gameWidth + between);
    return before + gameWidth + between + boldWidth;
}

void EventTickerLayer::replaceTickerButton() {
    auto* title = getButtonTitleLabel();
    if (!title)
        return;
    // Indexed by the value of the reason, like the names of the template pictures. Custom events
    // choose their key by the name of their reason, and a reason without an entry is logged and
    // leaves the title's text as it was.
    static constexpr const char* keys[] = {nullptr, "NewGameUnlocked", "MultipleInARow", "BonusCompleted",
                                           "FreeSpinsCompleted"};
    // The title's box is remembered and then removed, so that the translated text takes its
    // natural width and the font can be shrunk to the old room.
    const float room = title->getDimensions().width;
    title->setDimensions({});
    const auto index = static_cast<std::size_t>(event->getReasonType());
    if (event->getReasonType() == Type::Custom)
        title->setString(keyOf("EventTicker_Button_CustomEvent", TextView(event->getCustomReasonName())));
    else if (index < std::size(keys) && keys[index])
        title->setString(std::string("EventTicker_Button_") + keys[index]);
    else
        return engine::log("Unknown TickerEventType");
    assignLocalizedStringsToChildLabels(getRightSectionNode());
    NodeUtils::adjustFontSizeToFitWidth(title, room);
    NodeUtils::adjustChildLabelVisualQuality(getRightSectionNode(), true, true, false);
}

// Shifts each section by what grew to its left. With -30 from the picture and 20 from the texts,
// the centre moves by -30, the right section by -10, and the ticker becomes 10 narrower.
void EventTickerLayer::applyTickerWidth(float imageExtra, float textExtra) {
    const float extra = imageExtra + textExtra;
    if (auto* section = getCenterSectionNode())
        section->setPositionX(section->getPositionX() + imageExtra);
    if (auto* section = getRightSectionNode())
        section->setPositionX(section->getPositionX() + extra);
    setContentSize(getContentSize().width + extra, getContentSize().height);

    const auto *fillers = getFillersSectionNode(), *markers = getFillersMarkersNode();
    if (!fillers || !markers)
        return;
    // The n-th piece is stretched to reach the n-th marker; those without a partner are left
    // alone.
    const auto pieces = fillers->getChildren()->all<Node>(), ends = markers->getChildren()->all<Node>();
    for (std::size_t i = 0; i < std::min(pieces.size(), ends.size()); ++i) {
        // The two nodes have different coordinates, so the marker's place goes through those of
        // the world.
        const float end = fillers->convertToNodeSpace(markers->convertToWorldSpace(ends[i]->getPosition())).x;
        // A piece at 10 that is 50 wide, with its marker at 110, gets a scale of 2. One without a
        // width is skipped, as it would divide by 0.
        if (pieces[i]->getContentSize().width > 0)
            pieces[i]->setScaleX((end - pieces[i]->getPositionX()) / pieces[i]->getContentSize().width);
    }
}

// ---- Its place

void EventTickerLayer::setPosition(engine::Point position) {
    // One call can't take the ticker more than its own height below the lowest place it has had.
    // With a lowest y of 700 and a height of 100, a request for 500 gives 600, and the next one
    // gets to 500. The first call is free, and moving up doesn't raise the limit.
    if (lowestY)
        position.y = std::max(position.y, *lowestY - getSizeScaled().height);
    lowestY = lowestY ? std::min(*lowestY, position.y) : position.y;
    BaseLayer::setPosition(position);
}

void EventTickerLayer::jumpToYDelayed(engine::Point point, float delay) {
    snapY = point.y;
    // A newer jump replaces the one that is still waiting. Of the point only y is used.
    unschedule(&EventTickerLayer::snap);
    scheduleOnce(&EventTickerLayer::snap, delay);
}

void EventTickerLayer::snap(float) {
    // A movement still running would carry the ticker away from the place it jumps to.
    stopAllActions();
    setPositionY(snapY);
}

/// The coins are in the balance that has come with the news; their flight only shows it.
void EventTickerLayer::appearingFinished(float) {
    // Coins fly from the right section for free coins and from the bonus label for a new level;
    // other events have none.
    constexpr auto type = CollectedCoinsAnimationType::DirectFlight;
    auto* manager = locator()->getGUIManager();
    if (event->getReasonType() == Type::VIPFreeCoins)
        manager->presentCollectedCoinsAnimation(getRightSectionNode(), 0, {.type = type});
    if (event->getReasonType() != Type::LevelCleared)
        return;
    importantContentShown = true;
    manager->presentCollectedCoinsAnimation(getLevelUpBonus(), 0, {.type = type});
}

void EventTickerLayer::shareButtonClicked(engine::Object*) {
    if (delegate)
        delegate->eventTickerShareClicked(this);
}

void EventTickerLayer::closeButtonClicked(engine::Object*) {
    if (delegate)
        delegate->eventTickerCloseClicked(this);
}

// ---- The show of a new level

void EventTickerLayer::runTimeline(const char* name) {
    if (auto* manager = engine::cast<AnimationManager>(getUserObject())) {
        // The ticker has to be the delegate to hear the end of the timeline, which is what starts
        // the next one. Without an animation manager nothing runs.
        manager->setDelegate(this);
        manager->run(name);
    }
}

void EventTickerLayer::run() {
    if (!isAnimationCutomAppear())
        return;
    runTimeline("LevelAppearing");
    if (auto* label = getLevelUpLevel())
        label->setString(std::to_string(event->getSpinsAmount()));
    locator()->getAudioEngine()->playSoundEffectGroup("LU_enter.mp3", 1, 1, false, 0, "LevelUpTicker");
}

void EventTickerLayer::completedAnimationSequence(AnimationManager*, std::string_view ended) {
    // In the order of the show: the end of each starts the one after it, so "LevelAppeared" is
    // followed by "LevelDisappearing". Names that aren't in the list are ignored.
    static constexpr const char* timelines[] = {
        "LevelAppearing",        "LevelAppeared",        "LevelDisappearing",        "LevelDisappeared",
        "LevelUpBonusAppearing", "LevelUpBonusAppeared", "LevelUpBonusDisappearing", "LevelUpBonusDisappeared"};
    const std::string name(ended);
    engine::log("sequenceNameStr = %s", name.c_str());
    const auto* timeline = std::find(std::begin(timelines), std::end(timelines), name);
    if (timeline == std::end(timelines))
        return;
    // The last timeline has no successor, so this has to return before the step to the next entry.
    if (name == "LevelUpBonusDisappeared") {
        if (delegate)
            delegate->eventTickerFinished(this, true);
        return;
    }
    if (name == "LevelUpBonusAppeared")
        appearingFinished();
    runTimeline(*(timeline + 1));
    // The bonus label is about to appear, and has to start at 0 for the counting that follows.
    if (name == "LevelDisappeared" && getLevelUpBonus())
        getLevelUpBonus()->setString("0");
    // "LevelUpBonusAppeared" has just been started, and the number counts up while it runs.
    if (name == "LevelUpBonusAppearing")
        countBonus();
}

void EventTickerLayer::countBonus() {
    const auto* manager = engine::cast<AnimationManager>(getUserObject());
    // The counting ends half a second before the timeline, so that the full amount can be read. A
    // timeline of 2 seconds leaves 1.5; one of 0.5 or less falls back to 0.1.
    const float duration = manager->getTimelineDuration("LevelUpBonusAppeared") - 0.5f;
    if (auto* label = getLevelUpBonus())
        label->runAction(IncreaseNumberBy::create(event->getWinValue(), duration > 0 ? duration : 0.1f, 0, this,
                                                  &EventTickerLayer::formatLevelCleared));
}

String* EventTickerLayer::formatLevelCleared(double value) {
    // Serves the counting label as its formatter. Without a format in the configuration the bare
    // amount is shown.
    auto* number = StringUtils::formatAmount(value);
    const auto* format = getConfiguration()->findString("Format", "LevelUpBonusLabelFormat");
    return format ? String::create(engine::formatText(format->getText(), number->getCString())) : number;
}
