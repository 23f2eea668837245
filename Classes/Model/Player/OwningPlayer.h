#pragma once

#include <compare>

/// The player whom something belongs to that waits to be told to the server. It goes out in his own session only, and
/// stays for him until he is back. What nobody owns goes out in any session.
class OwningPlayer {
public:
    /// Whoever plays now; nobody between two logins.
    static OwningPlayer present();
    /// Whoever plays now or, between two logins, has played last.
    static OwningPlayer latest();
    /// By the id that was stored, 0 where it is missing: earlier versions stored none. Then it belongs to whoever
    /// played last before this launch.
    static OwningPlayer stored(long long userId);

    long long getUserId() const { return userId; }
    /// Whether this is his session.
    bool isPresent() const;
    /// Whether somebody else plays now.
    bool hasLeft() const;

    auto operator<=>(const OwningPlayer&) const = default;

private:
    explicit OwningPlayer(long long userId) : userId(userId) {}

    long long userId;
};
