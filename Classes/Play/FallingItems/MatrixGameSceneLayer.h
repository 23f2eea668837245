#pragma once

#include <functional>

#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Play/FallingItems/MatrixItemSprite.h"
#include "Classes/Play/FallingItems/MatrixPayLineSprite.h"
#include "Classes/Play/QuellarGameSceneLayer.h"

class BaseMegaWinPopupLayer;

/// The base of the games in which items fall into a field. A result is a series of states. The items of the first one
/// fall into the empty field; then those that win go, the others fall down into the gaps, and new ones come from above
/// to make the next state, until the last one stands.
///
/// Cells are counted row by row from the top. The lines of the game are first the columns from the left, then the rows
/// from the lowest one up.
///
/// A game makes its items and says where their cells are. It shows what a state has won in animateWinningLines(), and
/// ends that with proceedToNextMatrixState().
class MatrixGameSceneLayer : public QuellarGameSceneLayer {
public:
    using QuellarGameSceneLayer::init;
    /// False for a game whose configuration has no items.
    bool init(GameController* controller) override;

    // ---- What a game has of its own

    virtual void animateWinningLines() = 0;
    /// Null without a picture: the cell stays empty.
    virtual MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) = 0;
    virtual engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const = 0;
    /// The lower left corner of the lowest row.
    virtual engine::Point getItemsStartPointFromGameField(const engine::Sprite* field,
                                                          const engine::Size& cellSize) const = 0;
    /// Null for a game without pictures of its lines.
    virtual MatrixPayLineSprite* createPayLineSprite(engine::Sprite* line) {
        return MatrixPayLineSprite::createWithLineSprite(line);
    }

#define MATRIX_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Matrix", key)
    MATRIX_SETTING(int, getNumberOfRows, getInt, 5, "number of rows on game field")
    MATRIX_SETTING(int, getNumberOfColumns, getInt, 5, "number of columns on game field")
    /// In rows.
    MATRIX_SETTING(float, getItemsAppearingOffset, getFloat, 1, "offset for items before appear")
    /// Whether items come and go column by column from the left: 1; else from the right.
    virtual int getFallingDirection() const { return 0; }
    /// Games with fields of another shape hide some cells.
    virtual bool isItemInMatrixAtIndexVisible(int /*cell*/) const { return true; }

    // ---- The pace, in seconds

    MATRIX_SETTING(float, getCallbackWaitingDuration, getFloat, 2, "time before items will fall down")
    MATRIX_SETTING(float, getRandomizeBlinkDuration, getFloat, 0.2f, "duration of one item blink during randomizing")
    MATRIX_SETTING(float, getItemsFallingDuration, getFloat, 1, "duration of items falling")
    MATRIX_SETTING(float, getItemsMovingDuration, getFloat, 0.3f, "duration of items moving")
    MATRIX_SETTING(float, getItemsHiddingDuration, getFloat, 0.2f, "items hidding duration")
    MATRIX_SETTING(float, getFastplayDivisor, getFloat, 1.7f, "fastplay divisor")
#undef MATRIX_SETTING
    /// In free rounds, too.
    bool isInFastPlay() const;
    /// What all that moves is sped up by now.
    float getPlayDivisor() const { return isInFastPlay() ? getFastplayDivisor() : 1; }

    // ---- The field

    engine::Sprite* getGameField() const { return gameField; }
    virtual engine::Sprite* findGameField() const;
    engine::Size getCellSize() const { return cellSize; }
    int getCellsCount() const { return getNumberOfColumns() * getNumberOfRows(); }
    /// The cell's middle in the field.
    engine::Point getCellPosition(int cell) const;
    /// Null for an empty cell, and for an item that has left the field.
    MatrixItemSprite* getItem(int cell) const;
    /// Above all others in the same parent, at the same place on the screen.
    static void changeParentForItem(engine::Node* item, engine::Node* parent, int zOrder);

    // Below the game layer; each may be null.
    engine::Label* getMotivationLabel() const { return motivationLabel; }
    engine::Node* getBonusCatchNode() const { return bonusCatchNode; }
    engine::Node* getScatterCatchNode() const { return scatterCatchNode; }

    // ---- Lines

    bool isColumn(const WinningLine* line) const { return line->getLineIndex() <= getNumberOfColumns(); }
    /// From its start on; none for a line that the field hasn't got.
    std::vector<int> getCells(const WinningLine* line) const;
    /// In the field.
    engine::Point getCenter(const WinningLine* line) const;
    MatrixPayLineSprite* getPayLineSprite(int line) const;
    virtual void hideAllLines(bool animated);
    /// Shows those that the player has chosen.
    virtual void onLinesCountChange();

    // ---- A round, in this order

    virtual void prepareForTheNextRound();
    /// Answers how long that takes.
    virtual float hideItems(float duration);
    virtual void finishPreparingForTheNextRound();
    /// Items flicker until the result is there.
    virtual void startRandomizing();
    void randomizeItem(MatrixItemSprite* item);
    /// The field has waited for long enough.
    virtual void checkCallback();
    virtual void startNewRound();
    /// Lets all items of a state fall: of the first one, or of a field that has won nothing.
    virtual void buildInitialMatrixState(bool random);
    engine::Array* generateRandomIcons() const;
    /// Answers the seconds until the item stands.
    virtual float performOneItemAppearing(MatrixItemSprite* item, int cell, float duration);
    /// Closes the gaps, and lets new items fall.
    void proceedToNextMatrixState();
    virtual void moveItemsDown();
    void itemDidFinishMovingDown(MatrixItemSprite* item);
    virtual float getSecondsUntilNextItemsFall() const { return 2 * getItemsMovingDuration() / getPlayDivisor(); }
    void applyNextMatrixState();
    virtual void proceedWithRoundFinishing();
    void finishRoundWithDelay(float delay);
    virtual void performIdleAnimation();

    /// The state on the field, which changes with it; null when the last one stands. Wins include the round's
    /// multiplier.
    MatrixState* getMatrixState() const { return matrixStates.empty() ? nullptr : matrixStates.front().getObject(); }
    std::size_t getMatrixStatesLeft() const { return matrixStates.size(); }
    /// Null beyond the field.
    GameLottery* getIcon(int cell) const;
    std::vector<WinningLine*> getWinningLines() const;

    // ---- What a state has won

    /// Counts the win field up; null shows the round's first 0.
    void winUpdateStep(const WinningLine* line);
    void winUpdateStepLater(WinningLine* line, float delay);
    /// A new label that looks like the template and says what the line has won. Nobody sees it yet. Null without a
    /// template.
    engine::Label* addWinValueLabel(const engine::Label* look, const WinningLine* line) const;
    /// Puts one of so many texts into the motivation label, and answers the label, which is back at its place and not
    /// to be seen yet. Null when there is none, and for a single line.
    engine::Label* writeMotivation(const char* textKeyFormat, int texts);
    virtual void showBonusCatchAnimation(float duration);
    virtual void showScatterCatchAnimation(float duration);
    /// How what the field has caught is shown before the bonus or the free rounds.
    struct CatchPace {
        float flight;
        float untilFading;
        float fading;
    };
    /// It flies to the field, takes its size and fades; then it is back at its place, and the scene is called.
    void presentCatch(engine::Node* node, const CatchPace& pace, engine::CallSelector ended);

    /// The first line of five in the round.
    bool hasMultipleInARowWin() const override { return fiveInARowWin > 0; }
    void showMultipleInARowWinPopup() override;
    /// Whether the first line of four is announced as well, before that of five.
    virtual bool announcesFourInARow() const { return false; }

    // ---- Sounds

    virtual engine::String* getItemsFallingSoundName() const { return getAudioFileName("sound for items falling"); }
    virtual bool isStopBackgroundMusicBetweenRounds() const { return true; }
    /// One of "name1.wav", "name2.wav" and so on.
    static void playOneOf(const char* format, int sounds, float delay);
#define MATRIX_SOUND(getter, key) \
    GAME_SETTING_OVERRIDE(engine::String*, getter, getString, nullptr, "Game", "Audio", key)
    MATRIX_SOUND(getSoundIncreaseLines, "increase lines sound")
    MATRIX_SOUND(getSoundDecreaseLines, "decrease lines sound")
    MATRIX_SOUND(getSoundIncreaseBet, "increase bet sound")
    MATRIX_SOUND(getSoundDecreaseBet, "decrease bet sound")
    MATRIX_SOUND(getSoundIncreaseAutoPlayRoundsCount, "increase auto play sound")
    MATRIX_SOUND(getSoundDecreaseAutoPlayRoundsCount, "decrease auto play sound")
    MATRIX_SOUND(getSoundOpenPayTable, "sound for paytable opening")
    MATRIX_SOUND(getSoundClosePayTable, "sound for paytable closing")
#undef MATRIX_SOUND

    // ---- What the bases ask

    engine::Node* getSpinSwipeSensitiveNode() const override { return gameField; }
    float getUpdateWinDelay() const override;
    void createGUI() override;
    void onEnter() override;
    void increaseLines() override;
    void decreaseLines() override;
    Nodes getNodesHiddenByInfoLayer() const override { return {infoOverlaySprite}; }
    void didStartNewRound() override;
    /// Items come back into the field.
    void giveUpRound() override;
    void stopRoundAnimation() override;
    void didFinishStoppingRoundAnimation() override;
    void didFinishBonusAnimation() override;
    void animateWinUpdate() override;

protected:
    /// A step of the round. The next round cancels it.
    void runLater(float delay, std::function<void()> step);
    void cancelSteps();
    /// What the round waits for: nothing cancels it.
    void answerLater(float delay, std::function<void()> answer);
    /// The next round finds an empty field.
    bool itemsAreHidden = false;

private:
    using Items = std::vector<StrongPointer<MatrixItemSprite>>;

    void findNodes();
    void takePayLines();
    void acceptCheats();
    int getMaxLines() const;
    void takeMatrixStates(const PlayLotteryCallback* spin);
    void noteLongWin(const WinningLine* line);
    engine::String* drawItemName() const;
    void clearField();
    MatrixItemSprite* addItem(engine::String* name, int cell);
    /// Answers when the last of them stands.
    float letItemsFall(const engine::Array* icons, const std::function<bool(int cell)>& comes);
    void finishMatrixStateApplyingAfterDelay(float delay);
    float staggerOf(int cell) const;
    void closeGaps(int column, float duration);
    void countWin(double win);
    void publishWinInARow(long long& win, int count);

    StrongPointer<engine::Array> randomizingItemNames;
    WeakPointer<engine::Sprite> gameField;
    engine::Size cellSize;
    engine::Point itemsStartPoint;
    WeakPointer<engine::Label> motivationLabel;
    engine::Point motivationPlace;
    float motivationScale = 1;
    float motivationTurn = 0;
    WeakPointer<engine::Node> infoOverlaySprite;  // while there are no free rounds
    WeakPointer<engine::Node> bonusCatchNode;
    WeakPointer<engine::Node> scatterCatchNode;
    std::vector<WeakPointer<MatrixPayLineSprite>> payLineSprites;

    Items items;  // by cell; null for none
    std::vector<StrongPointer<MatrixState>> matrixStates;
    double countedWin = 0;  // of the round
    long long fourInARowWin = 0;
    long long fiveInARowWin = 0;
    bool waitingForCallback = false;
};
