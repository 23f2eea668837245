#pragma once

#include <optional>
#include <type_traits>

#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

/// A value of a game's configuration, which is read once.
template <class T>
class GameSetting {
public:
    using Value = T;

    bool isRead() const { return value.has_value(); }
    T get() const { return *value; }
    T keep(T read) const { return *(value = Kept(read)); }

private:
    using Kept = std::conditional_t<std::is_pointer_v<T>, StrongPointer<std::remove_pointer_t<T>>, T>;
    mutable std::optional<Kept> value;
};

/// A getter of a scene for a setting of its game, by the configuration's own getter:
/// `GAME_SETTING(float, getLineWidth, getFloat, 5, "Game", "Line", "LineWidth")`.
#define GAME_SETTING(Type, getter, read, missing, ...) \
    virtual Type getter() const GAME_SETTING_(Type, getter, read, missing, __VA_ARGS__)
/// The same in place of the base's getter.
#define GAME_SETTING_OVERRIDE(Type, getter, read, missing, ...) \
    Type getter() const override GAME_SETTING_(Type, getter, read, missing, __VA_ARGS__)
/// The same where no game has a class that answers something else.
#define GAME_SETTING_FIXED(Type, getter, read, missing, ...) \
    Type getter() const GAME_SETTING_(Type, getter, read, missing, __VA_ARGS__)
/// The name of a sound file, or null.
#define GAME_SOUND(getter, missing, key) GAME_SETTING(engine::String*, getter, getString, missing, "Game", "Audio", key)
#define GAME_SOUND_FIXED(getter, missing, key) \
    GAME_SETTING_FIXED(engine::String*, getter, getString, missing, "Game", "Audio", key)

/// The same for classes with many descendants, which would all compile it again: the header declares the getter,
/// `DECLARE_SETTING(float, getLineWidth)`, and a source tells what it reads,
/// `DEFINE_SETTING(Scene, getLineWidth, getFloat, 5, "Game", "Line", "LineWidth")`.
#define DECLARE_SETTING(Type, getter) \
    virtual Type getter() const;      \
    KEPT_SETTING_(Type, getter)
#define DECLARE_SETTING_OVERRIDE(Type, getter) \
    Type getter() const override;              \
    KEPT_SETTING_(Type, getter)
#define DECLARE_SETTING_FIXED(Type, getter) \
    Type getter() const;                    \
    KEPT_SETTING_(Type, getter)
#define DEFINE_SETTING(Class, getter, read, missing, ...)                 \
    auto Class::getter() const->decltype(Class::getter##Setting)::Value { \
        READ_SETTING_(getter, read, missing, __VA_ARGS__)                 \
    }

/// A node that a scene finds on its first use, below another one, by the tag path at these keys of the scene's section:
/// `GAME_NODE(engine::Label, WinLabel, GameLayer, "TagPaths", "WinLabel")` declares getWinLabel(), and lazyWinLabel()
/// to override. What is missing is logged once and null from then on.
#define GAME_NODE(Type, Name, Container, ...)                                                            \
    Type* get##Name() const {                                                                            \
        return lazyAssignmentFunc(found##Name, this, &std::remove_cvref_t<decltype(*this)>::lazy##Name); \
    }                                                                                                    \
    virtual Type* lazy##Name() const {                                                                   \
        return findNode<Type>(get##Container(), #Container, __VA_ARGS__);                                \
    }                                                                                                    \
                                                                                                         \
private:                                                                                                 \
    LazyWrapper<WeakPointer<Type>> found##Name;                                                          \
                                                                                                         \
public:

#define GAME_SETTING_(Type, getter, read, missing, ...) \
    {READ_SETTING_(getter, read, missing, __VA_ARGS__)} KEPT_SETTING_(Type, getter)
#define READ_SETTING_(getter, read, missing, ...)           \
    return getter##Setting.isRead() ? getter##Setting.get() \
                                    : getter##Setting.keep(getConfiguration()->read(missing, {__VA_ARGS__}));
#define KEPT_SETTING_(Type, getter)    \
                                       \
private:                               \
    GameSetting<Type> getter##Setting; \
                                       \
public:
