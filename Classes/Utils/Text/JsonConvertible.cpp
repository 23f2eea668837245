/*
 * Applies a partial update: the object writes out its state, the patch's entries replace those
 * under the same keys, and the object reads the result back.
 */
#include "Classes/Utils/Text/JsonConvertible.h"

#include "Engine/Base/Dictionary.h"

void JsonConvertible::updateWithJson(const engine::Dictionary* patch) {
    auto* state = engine::Dictionary::create();
    writeToJson(state);
    if (patch)
        for (const auto& entry : *patch)
            state->setObject(entry.value, entry.key);
    readFromJson(state);
}
