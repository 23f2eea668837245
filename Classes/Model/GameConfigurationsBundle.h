#pragma once

#include "Classes/Model/GameEntity.h"

/// The server's configuration values, texts by key. Each reader gives `missing` for a key that isn't there.
class GameConfigurationsBundle : public GameEntity {
public:
    SIMPLE_CREATE(GameConfigurationsBundle)
    bool init() override;

    engine::String* getString(const char* key, engine::String* missing) const;
    int getInt(const char* key, int missing) const;
    double getDouble(const char* key, double missing) const;
    bool getBool(const char* key, bool missing) const;
    /// "100;200;;500" gives the numbers 100, 200, 0 and 500; an empty text gives a 0.
    engine::Array* getSemicolonSeparatedNumbers(const char* key, engine::Array* missing) const;
    /// The value as a JSON object whose quotes may be escaped. A null `missing` gives an empty dictionary.
    engine::Dictionary* getDictionary(const char* key, engine::Dictionary* missing) const;
    engine::Array* getArray(const char* key, engine::Array* missing) const;
    bool isEmpty() const { return !getProperties() || getProperties()->isEmpty(); }

    ENTITY_OBJECT(engine::Dictionary, Properties)

private:
    engine::String* find(const char* key) const;
};
