#pragma once

#include "Classes/Utils/Objects/Pointers.h"

// Properties of the objects that hold what the server sends: `ENTITY_VALUE(int, AppId, 0)` gives a class
// getAppId() and setAppId(). Objects are held strongly; a null may be set.

/// A number, flag or small structure. Setting it marks the entity dirty.
#define ENTITY_VALUE(Type, Name, initial) PROPERTY_(Type, get##Name, Name, initial, setDirty(true))
/// A flag that is read as isName().
#define ENTITY_FLAG(Name, initial) PROPERTY_(bool, is##Name, Name, initial, setDirty(true))
/// An engine object. Setting another one marks the entity dirty.
#define ENTITY_OBJECT(Type, Name) OBJECT_PROPERTY_(Type, Name, setDirty(true))

// The same without a dirty mark.
#define PLAIN_VALUE(Type, Name, initial) PROPERTY_(Type, get##Name, Name, initial, (void)0)
#define PLAIN_FLAG(Name, initial) PROPERTY_(bool, is##Name, Name, initial, (void)0)
#define PLAIN_OBJECT(Type, Name) OBJECT_PROPERTY_(Type, Name, (void)0)

#define PROPERTY_(Type, getter, Name, initial, mark) \
    const Type& getter() const {                     \
        return stored##Name;                         \
    }                                                \
    void set##Name(const Type& value) {              \
        stored##Name = value;                        \
        mark;                                        \
    }                                                \
                                                     \
private:                                             \
    Type stored##Name = initial;                     \
                                                     \
public:

#define OBJECT_PROPERTY_(Type, Name, mark) \
    Type* get##Name() const {              \
        return stored##Name;               \
    }                                      \
    void set##Name(Type* object) {         \
        if (object == stored##Name)        \
            return;                        \
        stored##Name = object;             \
        mark;                              \
    }                                      \
                                           \
private:                                   \
    StrongPointer<Type> stored##Name;      \
                                           \
public:

/// create() of a class whose init() takes nothing; null when that fails.
#define SIMPLE_CREATE(Class)                              \
    static Class* create() {                              \
        auto* created = new Class;                        \
        return engine::created(created, created->init()); \
    }

/// create() with the arguments of any init() of the class; null when that fails.
#define CREATE_WITH_INIT_ARGUMENTS(Class)                                                      \
    template <class... Arguments>                                                              \
    static Class* create(Arguments... arguments) {                                             \
        auto* created = new Class;                                                             \
        return engine::created(created, created->init(std::forward<Arguments>(arguments)...)); \
    }
