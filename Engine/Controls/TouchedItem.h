#pragma once

namespace engine {

class Menu;
class MenuItem;
class Touch;

/// The item of the menu that a finger there presses; null for none.
MenuItem* touchedItem(const Menu* menu, const Touch* touch);

}  // namespace engine
