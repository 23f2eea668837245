/*
 * Puts a wild picture over one reel for scatter rounds and takes it down when the next round is no
 * longer one. willStartNewRound first clears an old picture, then adds a new one if needed, and
 * didStartNewRound plays the entrance sound. Whether the picture is up is read from the running
 * layer itself: a child tagged with the reel's number means yes. The other methods choose sounds
 * and animations for wins, partly depending on that child.
 */
#include "Classes/Games/Zavevir/ZavevirSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZavevirSceneLayer;

static constexpr int wildReel = 2;
// Must differ from wildReel, because both serve as tags in the same layer.
static constexpr int goldWildTag = 3;

// ---- A round

void Scene::willStartNewRound() {
    prepareReelsToClearStickyWildStateIfNeedTo();
    if (getGameplay()->isCurrentRoundScatter())
        showWildReel(wildReel);
    Base::willStartNewRound();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    const String enters("zavevir_sfx_scatter_ScatterBigBuffEnter.wav");
    // The flag is used up here, so the sound is heard once per entrance.
    if (std::exchange(buffaloEntered, false))
        playSound(&enters);
}

// ---- The buffalo

void Scene::showWildReel(int reel) {
    // In a run of scatter rounds the picture is already there from the second one on, so it is
    // neither added nor announced again.
    buffaloEntered = !getRunningZavevirLayer()->getChildByTag(reel);
    if (!buffaloEntered)
        return;
    for (Node* node : {createStickyWildReelForegroundNode(reel), createGoldWildNode(reel)})
        getRunningZavevirLayer()->addChild(node);
    // The gold version waits unseen until willAnimateAllWinningLinesSimultaneously shows it.
    getRunningZavevirLayer()->getChildByTag(goldWildTag)->setVisible(false);
}

Node* Scene::createStickyWildReelForegroundNode(int reel) {
    Node* buffalo = createReelLayout("zavevir_sticky_wild_reel_foreground_animation", reel);
    buffalo->setTag(reel);
    CCBUtils::runTimeline(buffalo, "default");
    return buffalo;
}

Node* Scene::createGoldWildNode(int reel) {
    Node* gold = createReelLayout("zavevir_sticky_wild_gold", reel);
    gold->setTag(goldWildTag);
    return gold;
}

bool Scene::doReelNeedToClearStickyWildState(int reel) {
    return !getGameplayEngine()->shouldNextRoundBeScatterRound() && getRunningZavevirLayer()->getChildByTag(reel);
}

void Scene::prepareReelsToClearStickyWildStateIfNeedTo() {
    if (!doReelNeedToClearStickyWildState(wildReel))
        return;
    prepareReelToClearStickyWildState(wildReel);
    // The reels are reloaded after the symbols have been replaced and the overlay is gone.
    getSlotMachineLayer()->reloadReels(true);
}

void Scene::prepareReelToClearStickyWildState(int reel) {
    replaceSymbolsOfReel(reel, createWildReelSprite(reel));
    getRunningZavevirLayer()->removeChildByTag(reel);
    getRunningZavevirLayer()->removeChildByTag(goldWildTag);
}

Sprite* Scene::createWildReelSprite(int reel) {
    auto* buffalo = getResourceProvider()->createSprite("zavevir/bull/00024.png");
    const Size picture = buffalo->getContentSize();
    // A picture without a size would cause a division by zero, so it keeps its scale. Otherwise an
    // icon width of 100 and a picture width of 200 give 0.975, a picture 195 wide, and the height
    // fills the machine.
    if (picture.width > 0 && picture.height > 0)
        buffalo->setScale(getIconSize().width / picture.width * 1.95f, getSlotMachineSize().height / picture.height);
    const engine::Rect rect = getReelRect(reel);
    buffalo->setTag(reel);
    buffalo->setAnchorPoint(0.55f, 0.8333f);
    // For a reel 100 wide and 300 high, the anchor lands 30 to the right of and 90 above the
    // reel's origin.
    buffalo->setPosition(rect.origin + Point{rect.size.width, rect.size.height} * 0.3f);
    return buffalo;
}

// ---- The win

String* Scene::getSoundAnimateAllWinningLines() const {
    return getGameplay()->isCurrentRoundFreeOrScatter() ? String::create("zavevir_sfx_scatter_ScatterWinSnd.wav")
                                                        : Base::getSoundAnimateAllWinningLines();
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    if (getGameplay()->isCurrentRoundFreeOrScatter() && getRunningZavevirLayer()->getChildByTag(wildReel))
        if (Node* gold = getRunningZavevirLayer()->getChildByTag(goldWildTag)) {
            gold->setVisible(true);
            CCBUtils::runTimeline(gold, getGoldWildCCBTimeLine(), false);
        }
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs*) {
    // If all lines show together, their sounds play in iteration 0 and the win sound is left out
    // here. Otherwise iteration 0 has the win sound and iteration 1 the line sounds. Later
    // iterations are silent.
    const bool areShownTogether = needToAnimateAllWinningLinesSimultaneously(0);
    if (iteration == 0 && !areShownTogether)
        playSound(getSoundWin());
    else if (iteration == (areShownTogether ? 0 : 1))
        playLineSound(line);
}

bool Scene::shouldHideSymbolUnderAnimation(int reel, int row) const {
    static const std::set<std::string, std::less<>> shownAlone{"ZavevirIcon6", "ZavevirIcon7", "ZavevirIcon8",
                                                               "ZavevirIcon9", "ZavevirWildCard"};
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    // A cell without a lottery or a name keeps its symbol visible.
    return lottery && lottery->getName() && shownAlone.contains(lottery->getName()->getText());
}

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    if (isTablet() && getWinFieldUpdateCCB())
        CCBUtils::runTimeline(getWinFieldUpdateCCB(), getWinFieldUpdateCCBTimeline(), false);
}
