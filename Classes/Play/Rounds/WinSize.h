#pragma once

class ZoneData;

/// The wins that a game celebrates; which ones these are, the game's zone says.
enum class WinSize { Small, Big, Mega, Epic };

/// Of a round that has cost so much. A mega win is at least `megaFloor` times that.
WinSize sizeOfWin(double win, double cost, const ZoneData& zone, int megaFloor);
