/*
 * Passes texts to and from a target through two stored functions, which the setter and getter
 * templates build from member pointers.
 */
#include "Classes/Utils/Nodes/LabelProtocolWrapper.h"

LabelProtocolWrapper* LabelProtocolWrapper::create(engine::Object* target) {
    auto* wrapper = new LabelProtocolWrapper;
    return engine::created(wrapper, wrapper->init(target));
}

bool LabelProtocolWrapper::init(engine::Object* newTarget) {
    if (!newTarget)
        REPORT_ASSERTION("target may not be NULL!");
    // A null target is reported, but the wrapper is still made: setString then does nothing and
    // getString gives null.
    target = newTarget;
    return true;
}

void LabelProtocolWrapper::saveSetter(bool given, Setter newSetter) {
    if (!given)
        REPORT_ASSERTION("setter may not be NULL!");
    // The lambda itself is never empty, so `given` tells whether the member pointer was null. In
    // that case an earlier setter is dropped too.
    setter = given ? std::move(newSetter) : nullptr;
}

void LabelProtocolWrapper::saveGetter(bool given, Getter newGetter) {
    if (!given)
        REPORT_ASSERTION("getter may not be NULL!");
    getter = given ? std::move(newGetter) : nullptr;
}

void LabelProtocolWrapper::setString(const char* text) {
    if (!target)
        return;
    if (!setter)
        return REPORT_ASSERTION("No setter provided!");
    setter(target, text);
}

const char* LabelProtocolWrapper::getString() const {
    if (!target)
        return nullptr;
    if (!getter)
        return REPORT_ASSERTION("No getter provided!"), nullptr;
    return getter(target);
}
