#pragma once

/// Plays the sound that the GUI configuration has under "Lobby", "ClickSounds" and the name.
void playLobbyClickSound(const char* name);
