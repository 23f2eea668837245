#pragma once

#include "Classes/Play/FallingItems/MatrixItemSprite.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Objects/Properties.h"

/// A setting of items at "Game"/"Matrix"/"IconSprites".
#define ITEM_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Matrix", "IconSprites", key)

/// The base of items whose pictures the game's configuration names.
class ConfiguredItemSprite : public MatrixItemSprite {
public:
    /// False without a configuration. An item without a name gets the picture for such ones.
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    /// The picture's name, with a place for that of the item.
    ITEM_SETTING(engine::String*, getIconsLocationFormat, getString, engine::String::create("%s"),
                 "IconsLocationFormat")
    ITEM_SETTING(engine::String*, getFallbackIconDummyName, getString, engine::String::create("dummy"),
                 "FallbackIconDummyName")

protected:
    /// The createWithName() of a game's class; null when the item can't be made.
    template <class Item>
    static Item* make(engine::String* name, const engine::Size& cellSize, QuellarGameConfiguration* configuration) {
        auto* item = new Item;
        item->setConfiguration(configuration);
        return engine::created(item, item->initWithName(name, cellSize));
    }
};
