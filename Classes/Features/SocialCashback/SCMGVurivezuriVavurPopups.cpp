/*
 * Shows and hides the rules, the welcome and the results inside the scene, and fills in what they
 * say. Showing and hiding go through setPopupVisible, which keeps one popupVisible flag for the
 * three kinds, so one popup has to be hidden before another is shown. Going from the results to
 * the rules and back is done in timed steps, with keepMist holding the dark layer between them.
 * The results take each place's rule from the settings and combine it with the server's result to
 * choose texts, badges and sounds. Callers hand in delegates, which run once a popup is closed.
 */
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/Features/SocialCashback/GameTopBar.h"
#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

// The popups that lie in the scene itself: rules, welcome and results.

using engine::Ease;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::String;
using Result = SocialCashbackMiniGameResult;
using Rule = SocialCashbackMiniGameSettingsReward;
using Scene = SCMGVurivezuriVavurSceneLayer;
using WinMode = SocialCashbackMiniGameWinMode;
using namespace SCMGVurivezuriVavur;
namespace easing = engine::easing;

// Lets a popup grow a little beyond its size before it settles, and swing the same way as it
// shrinks.
static constexpr float overshoot = 1.70158f;
// Indexed by the value of WinMode, so the order must follow that enum. The names also become parts
// of localization keys, such as SocialCashbackMiniGameWinMode_Save.
static constexpr const char* winModeNames[] = {"Win", "Save", "Lose"};

// ---- They come and go

Node* Scene::getPopupNode(PopupType type) const {
    return type == PopupType::GameRules ? getGameRulesPopupNode()
           : type == PopupType::Welcome ? getWelcomePopupCCB()
                                        : getSummaryPopupNode();
}

// Plays the sound, moves the node and fades the mist for one change of state. The sounds are
// indexed by PopupType, so their order must follow that enum.
void Scene::setPopupVisible(PopupType type, bool visible) {
    static constexpr struct {
        const char* showing;
        const char* hiding;
    } sounds[] = {{"SCMG_VurivezuriVavur_popup_info.wav", "SCMG_VurivezuriVavur_popup_info.wav"},
                  {"SCMG_VurivezuriVavur_popup_gameStart.mp3", nullptr},
                  {"SCMG_VurivezuriVavur_popup_summary_open.wav", "SCMG_VurivezuriVavur_popup_summary_close.wav"}};
    constexpr float mist = 200;
    // The flag does not tell the kinds apart: showing a popup while another is up does nothing,
    // and neither does hiding when none is up.
    if (popupVisible == visible)
        return;
    if (auto* node = getPopupNode(type))
        visible ? showPopup(node) : hidePopup(node);
    if (getGameRulesBtn())
        getGameRulesBtn()->setEnabled(!visible && !keepMist);  // the next popup is about to come
    if (type == PopupType::GameRules && getGameRulesScrollView())
        getGameRulesScrollView()->setTouchEnabled(visible);
    // Sets the starting opacity itself, after stopping an earlier fade, so the mist runs from 0 to
    // 200 or from 200 to 0 wherever the last fade had got to. During a swap of popups it is left
    // as it is.
    if (auto* layer = getMistColorLayer(); layer && !keepMist) {
        layer->stopAllActions();
        layer->setVisible(true);
        layer->setOpacity(static_cast<std::uint8_t>(visible ? 0 : mist));
        layer->runAction(
            Ease::create(engine::FadeTo::create(getPopupAppearingDuration(), visible ? mist : 0), easing::inOut, 2));
    }
    // Holds for one change only, so each step of a swap has to set it again before calling.
    keepMist = false;
    const auto& sound = sounds[static_cast<int>(type)];
    playSoundEffect(visible ? sound.showing : sound.hiding);
    popupVisible = visible;
}

void Scene::showPopup(Node* node) {
    // The size to grow to is read before the scale is set to 0. A node whose scale is already 0
    // grows to 1.
    const float size = node->getScaleX() == 0 ? 1 : node->getScaleX();
    const auto [width, height] = getPopupsContainerNode()->getContentSize();
    node->stopAllActions();
    node->setScale(0);
    // Centred anew each time, because hidePopup may have moved the node to the rules button.
    node->setPosition(width / 2, height / 2);
    node->setVisible(true);
    node->runAction(
        Sequence::create({Ease::create(ScaleTo::create(getPopupAppearingDuration(), size), easing::backOut, overshoot),
                          engine::CallWithObject::create(this, &Scene::popupWasShown, node)}));
}

void Scene::hidePopup(Node* node) {
    Point target = node->getPosition();
    // The rules shrink into the button that opened them. When they were opened from the results,
    // they shrink where they are, as the other popups do.
    if (node == getGameRulesPopupNode() && !rulesOpenedFromSummary && getGameRulesBtn())
        target = placeIn(getPopupsContainerNode(), getGameRulesBtn());
    // The scale to leave behind for the next showPopup, at least 1: a popup hidden at 0.4 while
    // still growing is put back to 1, one at 1.2 stays at 1.2.
    const float size = std::max(1.0f, node->getScaleX());
    const float duration = getPopupAppearingDuration();
    node->stopAllActions();
    // The scale is put back only after the node has been made invisible; the other way round the
    // popup would flash at full size.
    node->runAction(Sequence::create({Ease::create(engine::Spawn::create({ScaleTo::create(duration, 0.0f),
                                                                          engine::MoveTo::create(duration, target)}),
                                                   easing::backIn, overshoot),
                                      engine::SetVisible::create(false), ScaleTo::create(0, size)}));
}

void Scene::popupWasShown(engine::Object* node) {
    // Called for each popup that has finished growing, but only the welcome closes by itself.
    if (node != getWelcomePopupCCB())
        return;
    const String timeline("Animation Timeline");
    // A timeline that is missing or has no length would leave the welcome open, so it is closed at
    // once.
    if (CCBUtils::runTimelineWithCallback(getWelcomePopupCCB(), &timeline, this, &Scene::closeWelcomePopup) <= 0)
        closeWelcomePopup();
}

// ---- Welcome

void Scene::showWelcomePopup(float) {
    // The rules have to go first, or the flag would make setPopupVisible ignore the welcome.
    setPopupVisible(PopupType::GameRules, false);
    setPopupVisible(PopupType::Welcome, true);
    getBackgroundMusicChannel()->play("SCMG_VurivezuriVavur_main_background.mp3");
}

void Scene::closeWelcomePopup() {
    setPopupVisible(PopupType::Welcome, false);
    // Waits as long as hidePopup takes to shrink the popup, so those who wait for welcomeClosed
    // start on a clear scene.
    scheduleOnce(&Scene::onWelcomePopupWasClosed, getPopupAppearingDuration());
    if (topBar)
        topBar->setVisible(TopBarVisibilityType::Message, true);
}

void Scene::onWelcomePopupWasClosed(float) {
    welcomeClosed->executeWithClear();
}

// ---- Rules

void Scene::showGameRulesPopup(engine::Object*) {
    SocialCashbackTracking::trackMiniGameEvent(SocialCashbackTracking::Event::minigame_info_click, miniGame);
    setPopupVisible(PopupType::GameRules, true);
}

void Scene::closeGameRulesPopup(engine::Object*) {
    setPopupVisible(PopupType::GameRules, false);
}

void Scene::onGameRulesPopupBtnClicked(int delta) {
    auto* view = getGameRulesScrollView();
    // Clicks during a turn are dropped, as the current column is still changing.
    if (!view || view->isPageTurning())
        return;
    // Never below 0, since std::clamp needs a lower bound that is not above the upper one. With 3
    // columns last is 2, so a step of 1 from column 2 stays at 2.
    const int last = std::max(0, view->getPageColumns() - 1);
    view->scrollToPage(0, std::clamp(view->getCurrentPageColumn() + delta, 0, last), true);
}

void Scene::scrollViewWillPage(engine::ScrollView* view, int, int column) {
    // Done before the turn and again after it, so the buttons also fit where the view comes to
    // rest.
    updateInfoPageButtons(column, view->getPageColumns());
}

void Scene::scrollViewDidPage(engine::ScrollView* view, int, int column) {
    updateInfoPageButtons(column, view->getPageColumns());
}

void Scene::updateInfoPageButtons(int page, int pageCount) {
    // Pages count from 0. Of 3 pages, page 0 has only the next button, page 1 both and page 2 only
    // the previous one; a single page has neither.
    if (getGameRulesPopupBtnPrev())
        getGameRulesPopupBtnPrev()->setEnabled(page > 0);
    if (getGameRulesPopupBtnNext())
        getGameRulesPopupBtnNext()->setEnabled(page < pageCount - 1);
}

// ---- From the results to the rules and back

void Scene::showSummaryGameRulesPopup(engine::Object*) {
    // Makes hidePopup shrink the rules in place later, as they did not come from the button. The
    // swap goes in two steps: the results shrink first, and the rules appear once that time has
    // passed.
    rulesOpenedFromSummary = true;
    keepMist = true;
    setPopupVisible(PopupType::Summary, false);
    scheduleOnce(&Scene::showDelayedGameRulesInSummaryPopup, getPopupAppearingDuration());
}

void Scene::showDelayedGameRulesInSummaryPopup(float) {
    keepMist = true;
    showGameRulesPopup(nullptr);
    // While the rules stand in for the results, their button must lead back to the results instead
    // of just closing.
    if (getGameRulesPopupBtn())
        getGameRulesPopupBtn()->setTarget(this, &Scene::closeSummaryGameRulesPopup);
}

void Scene::closeSummaryGameRulesPopup(engine::Object*) {
    keepMist = true;
    setPopupVisible(PopupType::GameRules, false);
    scheduleOnce(&Scene::showDelayedSummaryInGameRulesPopup, getPopupAppearingDuration());
}

void Scene::showDelayedSummaryInGameRulesPopup(float) {
    keepMist = true;
    setPopupVisible(PopupType::Summary, true);
    // Gives the button its usual effect again, undoing the change made when the rules were opened
    // from the results.
    if (getGameRulesPopupBtn())
        getGameRulesPopupBtn()->setTarget(this, &Scene::closeGameRulesPopup);
}

// ---- What the places win

Rule* Scene::getRewardForPlace(int place) const {
    const auto* settings = miniGame->getSettings();
    const auto* rewards = settings ? settings->getRewards() : nullptr;
    // Missing settings and an empty list are reported; a place without a rule is not, and also
    // gives null. getResultAnimationType counts null as a loss.
    if (!rewards || rewards->isEmpty()) {
        REPORT_ASSERTION("_initialMinigame must contain nono-empty Rewards in Settings!");
        return nullptr;
    }
    for (auto* rule : rewards->all<Rule>())
        if (rule->getPlace() == place)
            return rule;
    return nullptr;
}

// Accepts null, which the rows without a result pass in through paintRewardLabel.
static bool winsAll(const Rule* rule) {
    return rule && rule->getPool() == SocialCashbackMiniGameSettingsRewardPool::All;
}

// The order of the checks matters. No rule is a loss, and a rule for the whole pool wins all
// whatever the result says. Otherwise the result's own mode goes before the rule's: a rule that
// says Save with a result that says Loose gives Loses.
GameResultAnimationType Scene::getResultAnimationType(const Rule* rule, const Result* result) {
    if (!rule)
        return GameResult::Loses;
    if (winsAll(rule))
        return GameResult::WinsAll;
    const WinMode mode = result ? result->getRewardType() : rule->getType();
    return mode == WinMode::Win ? GameResult::Wins : mode == WinMode::Save ? GameResult::Saves : GameResult::Loses;
}

void Scene::changeIconBadge(const Node* container, GameResult type) {
    int index = 0;
    if (container)
        for (auto* badge : container->getChildren()->all<Node>())
            badge->setVisible(index++ == static_cast<int>(type));
}

void Scene::paintRewardLabel(const Rule* rule, Label* label) {
    // Other rules leave the label's colour untouched.
    if (winsAll(rule))
        label->setColor({255, 51, 0});
}

/// The text for a name in that format, or for the format's default.
String* Scene::findPiece(const String* format, const char* name) const {
    const auto* localizer = locator()->getLocalizer();
    // The format turns a name into a key: "Key_%s" with "All" asks for Key_All, and if that has no
    // text, for Key_ with the default suffix. Null means that both are missing.
    auto* text = localizer->getString(engine::formatText(format->getText(), name).c_str());
    return text ? text
                : localizer->getString(
                      engine::formatText(format->getText(), getLocalizationKeySuffix_Default()).c_str());
}

/// What stands for the place in the description; null when the configuration lacks something.
engine::Dictionary* Scene::createPlaceMarkers(const Rule* rule) const {
    // Indexed by the rule's pool and source below, so both lists must keep the order of their
    // enums.
    static constexpr const char* pools[] = {"Player", "All"};
    static constexpr const char* sources[] = {"Actual", "Original"};
    const std::string place = std::to_string(rule->getPlace());
    struct Piece {
        const char* name;
        const String* marker;
        const String* format;
        const char* value;
    };
    // Marks a value that goes in without the localizer. The loop recognises it by its address, so
    // the piece must point to this very string.
    const String asItIs("%s");
    const Piece pieces[] = {
        {"Position", getLocalizationKeyMarker_Position(), &asItIs, place.c_str()},
        {"PosSuffix", getLocalizationKeyMarker_PosSuffix(), getLocalizationKeyFormat_PosSuffix(), place.c_str()},
        {"Pool", getLocalizationKeyMarker_Pool(), getLocalizationKeyFormat_Pool(),
         pools[static_cast<int>(rule->getPool())]},
        {"Source", getLocalizationKeyMarker_Source(), getLocalizationKeyFormat_Source(),
         sources[static_cast<int>(rule->getSource())]},
        {"Reward", getLocalizationKeyMarker_Reward(), getLocalizationKeyFormat_Reward(),
         winModeNames[static_cast<int>(rule->getType())]},
    };
    auto* markers = engine::Dictionary::create();
    for (const auto& [name, marker, format, value] : pieces) {
        // One missing marker or format gives up the whole description, and composePlaceDescription
        // then answers null.
        if (!marker || !format) {
            REPORT_ASSERTION(engine::format("LocalizationKey%s_%s must be defined in configuration",
                                            format ? "Marker" : "Format", name)
                                 .c_str());
            return nullptr;
        }
        auto* text = format == &asItIs ? String::create(value) : findPiece(format, value);
        // A text that is not found becomes an empty one, so the marker still has something to be
        // replaced with.
        markers->setObject(text ? text : String::create(""), marker->getText());
    }
    return markers;
}

/// With markers; null when there is no such text.
String* Scene::findPlaceDescription(const char* type) const {
    const auto* key = getLocalizationKey_PlaceDescription();
    if (!key) {
        REPORT_ASSERTION("LocalizationKey_PlaceDescription must be defined in configuration!");
        return nullptr;
    }
    // A missing text for this type is only logged, because findPiece still tries the default; an
    // assertion follows when that is missing too.
    if (!locator()->getLocalizer()->getString(engine::formatText(key->getText(), type).c_str()))
        engine::log("Localized value for '%s_%s' not found!", key->getCString(), type);
    auto* description = findPiece(key, type);
    if (!description)
        REPORT_ASSERTION(engine::format("Localized value for '%s_default' not found!", key->getCString()).c_str());
    return description;
}

String* Scene::composePlaceDescription(const Rule* rule) const {
    // An empty text means that the place has no rule, while null means that the configuration or
    // the texts lack something.
    if (!rule)
        return String::create("");
    const auto* markers = createPlaceMarkers(rule);
    auto* description = markers ? findPlaceDescription(winModeNames[static_cast<int>(rule->getType())]) : nullptr;
    if (!description)
        return nullptr;
    bool hasNoMarkers = true;
    auto* text = static_cast<String*>(MarkerUtils::objectByReplacingMarkers(description, markers, hasNoMarkers));
    // Only reported: the text is returned all the same.
    if (hasNoMarkers)
        REPORT_ASSERTION("Localized string does not contain string markers.");
    return text;
}

// ---- Results

void Scene::showSummaryPopup(engine::Array* results, AbstractVoidDelegate0* done) {
    constexpr float heightOfARow = 0.25f;
    itemFlewToPot = MulticastVoidDelegate0::create();
    if (topBar)
        topBar->stopAllAnimations();
    getBackgroundMusicChannel()->stop();
    // The rules may be open when the game ends, and the results could not be shown over them.
    closeGameRulesPopup(nullptr);
    showMessage(TopBarMessage::GameIsOver);
    const auto* rows = getSummaryPopupTable() ? getSummaryPopupTable()->getChildren() : nullptr;
    // Without rows there is nothing to show or to close, so the caller goes on at once.
    if (!rows || rows->isEmpty())
        return done->execute();
    // From here on the caller waits until closeSummaryPopup runs this delegate.
    summaryClosed->add(done);
    // A quarter of the full height for each result: 4 results give the whole scale, 3 give 0.75 of
    // it and none give 0.
    if (auto* back = getSummaryPopupActiveIconsBackgSprite())
        back->setScaleY(activeIconsBackScale * heightOfARow * static_cast<float>(results ? results->count() : 0));
    std::size_t index = 0;
    for (const auto* row : rows->all<Node>())
        fillSummaryRow(row, results ? results->at<Result>(index++) : nullptr);
    setPopupVisible(PopupType::Summary, true);
}

// Accepts a null result: the place, the text and the name become empty, the avatar's frame is
// hidden, and the badge is that of a loss.
void Scene::fillSummaryRow(const Node* row, const Result* result) {
    const auto* rule = result ? getRewardForPlace(result->getPlace()) : nullptr;
    const GameResult badge = getResultAnimationType(rule, result);
    const auto* player = result ? flowController->getPlayerWithID(result->getPlayerId()) : nullptr;
    if (auto* label = engine::cast<Label>(NodeUtils::getChildByTagPath(row, getSPTCWinPlaceLabelTagPath())))
        label->setString(result ? std::to_string(result->getPlace()).c_str() : "");
    if (auto* label = engine::cast<Label>(NodeUtils::getChildByTagPath(row, getSPTCResultsLabelTagPath()))) {
        label->setString(result ? describeResult(result).c_str() : "");
        paintRewardLabel(rule, label);
    }
    showPlayerInRow(row, player);
    changeIconBadge(NodeUtils::getChildByTagPath(row, getSPTCRewardIconContainerTagPath()), badge);
    // Bots get neither the highlight nor the sounds, so these belong to the person who plays.
    const bool isReal = player && !player->isBot();
    markActiveRow(row, isReal);
    if (isReal)
        playResultSounds(badge);
}

std::string Scene::describeResult(const Result* result) {
    const std::string mode = winModeNames[static_cast<int>(result->getRewardType())];
    // The mode chooses the text, and the amount, shortened to a length of 6, is put into it.
    return locator()->getLocalizer()->format(("SocialCashbackMiniGameWinMode_" + mode).c_str(),
                                             StringUtils::formatAmount(result->getReward(), {.maxLength = 6}));
}

void Scene::showPlayerInRow(const Node* row, const Player* player) {
    constexpr const char* placeholder = "SCMG_vurivezuriVavur/main/common/player_bar/default_avatar.png";
    if (auto* label = engine::cast<Label>(NodeUtils::getChildByTagPath(row, getSPTCPlayerNameLabelTagPath()))) {
        const String name(player ? getAbbreviatedPlayerName(player) : "");
        label->setString(StringUtils::uppercaseString(&name)->getCString());
    }
    auto* frame = NodeUtils::getChildByTagPath(row, getSPTCPlayerIconNodeTagPath());
    if (!frame)
        return;
    // The frame is hidden without a player, so a row does not show an empty avatar.
    frame->setVisible(player);
    WeakPointer<engine::Sprite> avatar;
    if (player)
        GiftsPopupParts::showAvatar(
            frame,
            locator()->getResourceProvider()->createAvatarSpriteMiniGamePlayer(player->getIconUrl(), placeholder),
            avatar);
}

/// The row of the one who looks at it blinks.
void Scene::markActiveRow(const Node* row, bool active) {
    enum Tag { Frame = 1 };
    constexpr float blinkTime = 0.3f;
    auto* node = NodeUtils::getChildByTagPath(row, getSPTCActivePlayerFrameTagPath());
    // Set for the other rows too, which hides their frames.
    if (node)
        node->setVisible(active);
    if (!active)
        return;
    // There is one background for the active row, so it is moved here, with the row's place
    // converted to the background's parent.
    if (auto* back = getSummaryPopupActiveCellBack(); back && back->getParent())
        back->setPosition(placeIn(back->getParent(), row));
    auto* frame = node ? engine::cast<engine::Sprite>(node->getChildByTag(Frame)) : nullptr;
    if (!frame)
        return;
    frame->setVisible(true);
    // Starts from 0, as each round fades in for 0.3 s and out for 0.3 s and so ends where the next
    // begins.
    frame->setOpacity(0);
    frame->runAction(
        engine::Repeat::create(Sequence::create({Ease::create(engine::FadeTo::create(blinkTime, 255), easing::out, 2),
                                                 Ease::create(engine::FadeTo::create(blinkTime, 0), easing::in, 2)})));
}

void Scene::playResultSounds(GameResult type) {
    // Indexed by GameResult, so it needs one voice for each value, in the enum's order.
    static constexpr const char* voices[] = {"YouWin", "Nice", "Nice", "PlayAgain"};
    playSoundEffect(engine::format("SCMG_VurivezuriVavur_voice_%s.wav", voices[static_cast<int>(type)]).c_str());
    playSoundEffect(
        engine::format("SCMG_VurivezuriVavur_popup_summary_open_%s.wav", type == GameResult::Loses ? "loose" : "win")
            .c_str());
}

void Scene::closeSummaryPopup(engine::Object*) {
    // Hidden before the delegates run, so popupVisible is already false if one of them opens
    // another popup.
    setPopupVisible(PopupType::Summary, false);
    summaryClosed->executeWithClear();
}

void Scene::miniGameFlowEnded(SocialCashbackMiniGame* game) {
    const auto* real = players ? players->getRealPlayer() : nullptr;
    // Reported as they are when there is no game, no real player or no result with his id: a loss
    // of 0.
    WinMode mode = WinMode::Loose;
    double amount = 0;
    if (const auto* results = game && real ? game->getResults() : nullptr)
        for (const auto* result : results->all<Result>())
            if (result->getPlayerId() == real->getPlayerId()) {
                mode = result->getRewardType();
                // A loss counts as 0 whatever reward the result carries; a win and a save pass
                // theirs on.
                amount = mode == WinMode::Loose ? 0 : static_cast<double>(result->getReward());
                break;
            }
    if (miniGameDelegate)
        miniGameDelegate->socialCashbackMiniGameFinished(mode, amount);
}
