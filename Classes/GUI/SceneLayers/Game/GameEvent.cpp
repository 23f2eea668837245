/*
 * Creates the shared objects that stand for the moments of a bonus game. None has a name, so only
 * their addresses distinguish them, and nothing here deletes them.
 */
#include "Classes/GUI/SceneLayers/Game/GameEvent.h"

// The pointer is constant but the event isn't: a message set on it is seen by all its users until
// it is eaten or replaced.
QuellarBonusEvent* const QuellarBonusEvent::BONUS_INITIALIZED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::WELCOME_POPUP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::HANDLE_COMPLETED_STEP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::HANDLE_NEW_STEP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::SUMMARY_POPUP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::CHOOSE_ITEMS = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::CHOOSE_STRIKES_NUM = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::LIVES_UPDATED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::LIVES_FINISHED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::ON_WIN_UPDATE = new QuellarBonusEvent;
