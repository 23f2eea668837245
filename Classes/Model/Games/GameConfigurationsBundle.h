#pragma once

#include "Classes/Model/GameEntity.h"

/// The server's configuration values, texts by key. Each reader gives `missing` for a key that isn't there.
class GameConfigurationsBundle : public GameEntity {
public:
    SIMPLE_CREATE(GameConfigurationsBundle)
    bool init() override;

    /// A plain or an engine text; a null one is no key.
    struct Key {
        Key(const char* text) : text(text) {}
        Key(const engine::String* text) : text(text ? text->getCString() : nullptr) {}
        const char* text;
    };

    engine::String* getString(Key key, engine::String* missing) const;
    int getInt(Key key, int missing) const;
    double getDouble(Key key, double missing) const;
    bool getBool(Key key, bool missing) const;
    /// "100;200;;500" gives the numbers 100, 200, 0 and 500; an empty text gives a 0.
    engine::Array* getSemicolonSeparatedNumbers(Key key, engine::Array* missing) const;
    /// The value as a JSON object whose quotes may be escaped. A null `missing` gives an empty dictionary.
    engine::Dictionary* getDictionary(Key key, engine::Dictionary* missing) const;
    engine::Array* getArray(Key key, engine::Array* missing) const;
    bool isEmpty() const { return !getProperties() || getProperties()->isEmpty(); }

    ENTITY_OBJECT(engine::Dictionary, Properties)

private:
    engine::String* find(Key key) const;
    /// The JSON value, or `missing`, or a new empty one.
    template <class T>
    T* read(Key key, T* missing) const;
};
