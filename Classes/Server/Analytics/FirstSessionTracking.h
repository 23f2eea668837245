#pragma once

/// How far a new player gets in his first session, for analytics. Outside of the first session nothing is sent.
namespace FirstSessionTracking {

void setFirstSession(bool first);
bool isFirstSession();

/// The step that opening this game is: 3, 4 and 5 for the first three games of the process, 6 for everything else.
int progressForGame(int gameId);
/// Up to step 5.
void trackProgress(int progress);

/// Keeps how long the session took so far, and the player's level. The next two send that.
void saveTrackSession();
void trackSessionTime();
void trackRank();

}  // namespace FirstSessionTracking
