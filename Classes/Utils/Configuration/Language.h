/*
 * Pairs a language's code with its display name; createWithCode() fills both through
 * initWithCode(), and the strong pointers keep the two texts for as long as the object lives.
 */
#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/String.h"

/// A language with the name that the player reads.
class Language : public engine::Object {
public:
    static Language* createWithCode(engine::String* code, engine::String* displayName) {
        auto* language = new Language;
        return engine::created(language, language->initWithCode(code, displayName));
    }
    bool initWithCode(engine::String* newCode, engine::String* newDisplayName) {
        code = newCode;
        displayName = newDisplayName;
        return true;
    }

    engine::String* getCode() const { return code; }
    engine::String* getDisplayName() const { return displayName; }

private:
    StrongPointer<engine::String> code;
    StrongPointer<engine::String> displayName;
};
