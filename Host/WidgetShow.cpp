/*
 * Fills a layout with live widgets, such as counters, timers, bars, checkboxes, a scroll bar and
 * tabs, fed with data of the player, the games and the popups. init reads the layout and keeps its
 * main node in content; after that each show method looks up its places by their numbers and puts
 * wrappers or new nodes there. The lookups rely on that order. A few controllers are kept as
 * members, while the rest are left to the nodes they work on.
 */
#include "Host/WidgetShow.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Classes/GUI/NodeControllers/LabelBalanceCounterWrapper.h"
#include "Classes/GUI/NodeControllers/LabelLongLongCounterWrapper.h"
#include "Classes/GUI/NodeControllers/RunningTextWrapper.h"
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/GUI/Widgets/CheckBoxControl.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"
#include "Classes/GUI/Widgets/PageControlLayer.h"
#include "Classes/GUI/Widgets/ProgressBar.h"
#include "Classes/GUI/Widgets/ScrollBar.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/ZoneData.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/LayoutReader.h"

using engine::Label;
using engine::Node;
using engine::Sprite;
using engine::String;

namespace host {

namespace {

/// As the layout numbers them.
enum Place {
    // The rest count on from here, up to News with 20. A new entry in the middle would shift all
    // that follow, so the layout would have to be renumbered with it.
    Headline = 1,
    Balance,
    Short,
    Loyalty,
    Experience,
    ExperienceLabel,
    SpecialBonus,
    Sale,
    Turbo,
    Name,
    NamePlaceholder,
    Switches,
    Messages,
    Gifts,
    Punches,
    Pages,
    Scrolling,
    AdviceTabs,
    AdviceTexts,
    News,
};

// Shared by the counters of showSums, so that they all reach their values at the same time.
constexpr float countingSeconds = 2;

ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

const ZuvPlayer* player() {
    return playerService()->getActivePlayer();
}

const GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

// Source selects what drives the label, and clock has to be of the type that its create function
// takes: showTimes uses it with a timer of the player and with a message.
template <class Source>
void showTime(Label* label, auto* clock) {
    auto* timer = LabelTimerWrapper::create(label, "%s", {.days = true, .hours = true, .fullDays = true});
    timer->setUpdateSource(Source::create(timer, clock), true);
}

/// The left, middle and right pictures have the same name but for the side.
StretchableSpriteBar* bar(const std::string& name, std::initializer_list<const char*> sides, const char* decoration) {
    // Needs exactly three endings in the order left, middle, right: "_left" after a path that ends
    // in "bar" gives "bar_left.png". The endings are passed in because the folders write them
    // differently, "_left" here and "_Left" there.
    const auto* side = sides.begin();
    return StretchableSpriteBar::create(name + side[0] + ".png", name + side[1] + ".png", name + side[2] + ".png",
                                        decoration);
}

}  // namespace

WidgetShow::~WidgetShow() = default;

// Fails if the base layer or the layout can't be set up, and then nothing has been added. The show
// methods come last because they need the layout in place.
bool WidgetShow::init() {
    auto* layout = engine::LayoutReader::read("Layouts/widgets.ccbi");
    if (!BaseLayer::init() || !layout)
        return false;
    addChild(layout);
    NodeUtils::adjustNodeToScreenSize(layout);
    // Set before the first show method, as showSums adds its headline to this node.
    content = layout->getChildByTag(1);
    showSums();
    showExperience();
    showTimes();
    showName();
    showSwitches();
    showProducts();
    showGames();
    showAdvice();
    return true;
}

void WidgetShow::showSums() {
    // The label of the layout serves as a pattern: it lends the headline its font and position, so
    // both can be changed in the layout alone.
    auto* pattern = find<Label>(Headline);
    auto* headline = SpriteMaskLabel::createWithFontDefinition(
        ("Good luck, " + player()->getFirstName()->getText() + "!").c_str(), pattern->getFontDefinition());
    headline->setTextureSprite(Sprite::createWithFrameName("gold_letters.png"));
    headline->setPosition(pattern->getPosition());
    content->addChild(headline);

    static constexpr float room = 270;
    const double credits = player()->getCredits();
    // The wrappers are nested: the counter writes to the one that fits the width, not to the label
    // itself, so the text keeps to its room while the number grows.
    auto* fitted = FitLabelWidthWrapper::create(find<Label>(Balance), room);
    LabelDoubleCounterWrapper::create(fitted, "%s", true)->setValue(credits, countingSeconds);
    // The same credits as above, but as a whole number: the cast drops the fraction, so 1234.9
    // counts up to 1234.
    LabelLongLongCounterWrapper::create(find<Label>(Short), "%s", 6, ",", true)
        ->setValue(static_cast<long long>(credits), countingSeconds);
    LabelBalanceCounterWrapper::create(find<Label>(Loyalty), "%s", RequiredDisplayPolicyType::TournamentsPlayer)
        ->setValue(player()->getLoyaltyPoints(), countingSeconds);
}

void WidgetShow::showExperience() {
    // Builds one layer of the bar from its three pictures and tints it. The two "bar" layers share
    // their pictures and differ only in colour; white leaves the frame as it is drawn.
    const auto part = [](const char* name, engine::Color3 color) {
        auto* made = bar(std::string("social_cashback_bar/scale/parts/") + name, {"_left", "_middle", "_right"}, "");
        made->setColor(color);
        return made;
    };
    const auto percent = static_cast<float>(bundle()->getLevelProgress(player()));
    auto* progress = ProgressBar::create(part("bar", {46, 20, 92}), part("bar", {90, 224, 60}),
                                         part("frame", engine::colors::white));
    // The empty node of the layout gives the size, and the bar becomes its child, so it moves with
    // that node.
    progress->setSizeScaled(find(Experience)->getContentSize());
    progress->setPercentage(percent);
    find(Experience)->addChild(progress);
    // Rounded to the nearest whole number: 41.6 is shown as "42%", while the bar itself gets the
    // unrounded value.
    find<Label>(ExperienceLabel)->setString(std::to_string(std::lround(percent)) + "%");
}

void WidgetShow::showTimes() {
    showTime<TimerUpdateProxy::WithClock>(find<Label>(SpecialBonus), playerService()->getSpecialBonusTimer());
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    // There may be no cached message; the label then keeps the text of the layout.
    if (auto* sale = popups->getCachedMessages()->at<EventMessage>(0))
        showTime<TimerUpdateProxy::Message>(find<Label>(Sale), sale);

    auto* turbo = CompoundTimerWrapper::create();
    // The tag of each label in the layout is its role in the timer, so the tags have to match the
    // values of CompoundTimerLabelRole.
    for (auto* label : find(Turbo)->getChildren()->all<Label>())
        turbo->addLabel(label, static_cast<CompoundTimerLabelRole>(label->getTag()));
    turbo->setSecondsLeft(static_cast<double>(playerService()->getPremiumTurboBonusDurationInSeconds()));
}

void WidgetShow::showName() {
    // The two labels of the layout serve as patterns for the text and its placeholder. The field
    // then starts with the player's first name.
    auto* field = NodeUtils::createTextField(find<Label>(Name), find<Label>(NamePlaceholder), nullptr, nullptr);
    field->setString(player()->getFirstName()->getText());
    field->setEmulatingCursor(true);
}

void WidgetShow::showSwitches() {
    // Wraps a menu item that the layout already has, and expects it as the first child. The other
    // checkbox is built here from two pictures instead.
    sounds = CheckboxWrapper::create(find(Switches)->getChildren()->at<engine::SpriteMenuItem>(0), true);
    sounds->setChecked(SettingsManager::areSoundsEnabled());
    auto* messages = CheckBoxControl::create(Sprite::createWithFrameName("common_popup/checkbox_on.png"),
                                             Sprite::createWithFrameName("common_popup/checkbox_dis.png"));
    // Anchored at its corner and given the size of its place, the checkbox covers that node
    // exactly.
    messages->setAnchorPoint(0, 0);
    messages->setContentSize(find(Messages)->getContentSize());
    // Shows whether the user is connected to Facebook.
    messages->setIsChecked(SettingsManager::isUserConnectedToFacebook());
    find(Messages)->addChild(messages);
}

void WidgetShow::showProducts() {
    // The badge displays how many requests of the player are pending at this moment; it is set
    // once and doesn't follow later changes.
    NumericBadgeCircleLayer::createInside(find(Gifts))
        ->setDisplayedNumber(static_cast<int>(playerService()->getPendingRequest()->count()));
    // The stamp is optional: if it can't be created, its place stays empty. The amount is a fixed
    // sample.
    if (auto* stamp = ProductPunchBonusGrantedAmountLayer::createInside(find(Punches), nullptr))
        stamp->setPunchAmount(2);
}

void WidgetShow::showGames() {
    const auto* games = bundle()->getPlainGameZonesList();
    auto* dots = PageControlLayer::create();
    dots->setContentSize(find(Pages)->getContentSize());
    // At most 8 dots, however long the list is: 30 games give 8, and 5 games give 5.
    dots->setPagesNumber(std::min<unsigned>(games->count(), 8));
    dots->setCurrentPage(2);
    find(Pages)->addChild(dots);

    const auto part = [](const char* name, const char* decoration) {
        return bar(std::string("lobby/scroll_bar/") + name, {"_Left", "_Middle", "_Right"}, decoration);
    };
    auto* scroll = ScrollBar::create(part("Bar", ""), part("Handle", "lobby/scroll_bar/Dots.png"), nullptr);
    scroll->setAnchorPoint(0, 0);
    scroll->setSizeScaled(find(Scrolling)->getContentSize());
    // The handle takes up the share of one game: with 20 games it is 1 / 20 = 0.05 of the bar.
    scroll->setHandleSize(1.0f / static_cast<float>(games->count()));
    // Stands for the game with index 2. Dividing by the count less one puts the first game at 0
    // and the last at 1; with 20 games this is 2 / 19, or about 0.105.
    scroll->setHandlePosition(2.0f / static_cast<float>(games->count() - 1));
    find(Scrolling)->addChild(scroll);

    auto* names = engine::Array::create();
    for (const auto* game : games->all<GameZone>())
        if (game->getZoneData() && game->getZoneData()->getDisplayName())
            names->addObject(game->getZoneData()->getDisplayName());
    // Kept as a member, unlike the dots and the scroll bar, which belong to their parent nodes.
    // The names must be collected before, as they are handed over here.
    news = RunningTextWrapper::create(find(News)->getChildren()->at<Label>(0), names);
    news->run();
}

void WidgetShow::showAdvice() {
    static constexpr engine::Size room{620, 64};
    // Fits the text of every page, also of those that are not on show yet. The label has to be the
    // first child of its page.
    for (auto* page : find(AdviceTexts)->getChildren()->all<Node>()) {
        auto* label = page->getChildren()->at<Label>(0);
        FitLabelHeightWrapper::create(label, room, FitLabelWidthWrapper::Adjust::WithNextText)->adjustLabelSize();
    }
    advice = TabsContentController::create(find(AdviceTabs), nullptr);
    // The texts are tied to the tabs before the first switch, so that this switch already selects
    // the page to be seen.
    advice->addTabDependentNode(find(AdviceTexts), TabDependencyType::Exclusive);
    advice->switchToTab(1);
}

}  // namespace host
