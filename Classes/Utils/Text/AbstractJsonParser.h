#pragma once

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

/// The base of all parsers of server answers. It has no state, only readers that never fail: a key that is
/// missing, or that holds another kind of value, gives the default.
///
/// Concrete parsers offer parse() for raw data and texts and answer null for a text that is no JSON.
class AbstractJsonParser : public engine::Object {
public:
    virtual bool init() { return true; }

    // A null dictionary gives the defaults; so does a null key.

    static bool getBool(const engine::Dictionary* dictionary, const char* key, bool missing = false);
    /// The low 32 bits of a number.
    static int getInt(const engine::Dictionary* dictionary, const char* key, int missing = -1);
    static long long getLongLong(const engine::Dictionary* dictionary, const char* key, long long missing = -1);
    static double getDouble(const engine::Dictionary* dictionary, const char* key, double missing = -1);
    /// A number gives the text of its whole part.
    static engine::String* getString(const engine::Dictionary* dictionary, const char* key,
                                     engine::String* missing = nullptr);

    static engine::Array* getArray(const engine::Dictionary* dictionary, const char* key);
    static engine::Dictionary* getDictionary(const engine::Dictionary* dictionary, const char* key);
    /// Whatever lies under the key.
    static engine::Object* getObject(const engine::Dictionary* dictionary, const char* key);
    /// JSON's null counts as present.
    static bool hasKey(const engine::Dictionary* dictionary, const char* key);

    static bool isDictionary(const engine::Object* object);
    static engine::Dictionary* getDictionaryValueAtIndex(const engine::Array* array, unsigned index);
};
