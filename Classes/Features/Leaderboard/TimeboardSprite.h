#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

enum class TimeboardSpriteType { Daily = 1, Weekly = 2 };

/// Counts down to the end of a day's or a week's leaderboard.
class TimeboardSprite : public engine::Sprite {
public:
    CREATE_WITH_INIT_ARGUMENTS(TimeboardSprite)
    /// False without the board's picture.
    virtual bool init(TimeboardSpriteType newType);

    /// Shows the time that is left, and goes on from there. The first second is over at once.
    void update(long long seconds, TimeboardSpriteType newType);

private:
    using engine::Sprite::init;
    using engine::Sprite::update;

    enum Field { Days, Hours, Minutes, Seconds, fieldsCount };
    struct FieldLabels {
        WeakPointer<engine::Label> value, caption;
    };

    engine::Label* addLabel(const std::string& text, float size, engine::Point anchor);
    void updateUiForCurrentTimeboardSpriteType();
    void updateLabels(float);

    FieldLabels fields[fieldsCount];
    WeakPointer<engine::Label> title;
    long long secondsLeft = 0;
    TimeboardSpriteType type = TimeboardSpriteType::Daily;
    float unit = 1;  // the board's width in parts of the one it was designed for
};
