#pragma once

#include <functional>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/String.h"
#include "Engine/Text/LabelProtocol.h"

/// Lets code that formats texts for labels write into any object with a setter and a getter:
///
///     auto* label = LabelProtocolWrapper::create(text);
///     label->setStringSetter(&engine::String::setText);
///     label->setCStringGetter(&engine::String::getCString);
class LabelProtocolWrapper : public engine::Object, public engine::LabelProtocol {
public:
    static LabelProtocolWrapper* create(engine::Object* target);
    virtual bool init(engine::Object* newTarget);

    // The target's operation that takes the text as a std::string, a C string or an engine string. The latest one
    // that was set is used. Null is an empty text for the first kind.

    template <class Signature, class Owner>
    void setStringSetter(Signature Owner::*setter) {
        saveSetter(setter, [setter](engine::Object* object, const char* text) {
            (static_cast<Owner*>(object)->*setter)(text ? text : "");
        });
    }
    template <class Signature, class Owner>
    void setCStringSetter(Signature Owner::*setter) {
        saveSetter(setter, [setter](engine::Object* object, const char* text) {
            (static_cast<Owner*>(object)->*setter)(text);
        });
    }
    template <class Signature, class Owner>
    void setCCStringSetter(Signature Owner::*setter) {
        saveSetter(setter, [setter](engine::Object* object, const char* text) {
            (static_cast<Owner*>(object)->*setter)(text ? engine::String::create(text) : nullptr);
        });
    }

    // The operation that gives the text, likewise.

    template <class Signature, class Owner>
    void setStringGetter(Signature Owner::*getter) {
        saveGetter(getter, [getter](engine::Object* object) {
            return engine::String::create((static_cast<Owner*>(object)->*getter)())->getCString();
        });
    }
    template <class Signature, class Owner>
    void setCStringGetter(Signature Owner::*getter) {
        saveGetter(getter, [getter](engine::Object* object) { return (static_cast<Owner*>(object)->*getter)(); });
    }
    template <class Signature, class Owner>
    void setCCStringGetter(Signature Owner::*getter) {
        saveGetter(getter, [getter](engine::Object* object) {
            const engine::String* text = (static_cast<Owner*>(object)->*getter)();
            return text ? text->getCString() : nullptr;
        });
    }

    using LabelProtocol::setString;
    void setString(const char* text) override;
    /// Valid until the end of the frame.
    const char* getString() const override;

private:
    using Setter = std::function<void(engine::Object*, const char*)>;
    using Getter = std::function<const char*(engine::Object*)>;
    void saveSetter(bool given, Setter newSetter);
    void saveGetter(bool given, Getter newGetter);

    StrongPointer<engine::Object> target;
    Setter setter;
    Getter getter;
};
