#pragma once

class EnemyObject;

/// Hears of an enemy that the player shoots at in a bonus game.
class EnemyObjectDelegate {
public:
    virtual ~EnemyObjectDelegate() = default;
    virtual void onDestroyComplete(EnemyObject* enemy) = 0;
    virtual void onSelected(EnemyObject* enemy) = 0;
};
