#pragma once

#include <string>
#include <vector>

#include "Engine/Forward.h"

class StringsCountValueModel;

enum class JibCoordinates {
    BottomLeft = 0,
    TopLeft = 1,  // y grows downwards; nodes lie around the middle of the page
};

struct JibResource {
    std::string atlasConfig;
    std::string atlasImage;
};

struct JibTouchArea {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
};

/// A colour is red, green and blue in the lowest 24 bits.
struct JibFont {
    std::string name;
    int size = 14;
    int color = 0xFFFFFF;
    int borderColor = 0;
    int borderWidth = 0;
    int shadowOffsetX = 0;
    int shadowOffsetY = 0;
    int shadowOpacity = 0;  // percent
    int shadowBlur = 0;     // percent
};

/// A button of the navigation menu.
struct JibButton {
    int w = 1;
    int h = 1;
    std::string imageNormal;
    std::string imagePressed;
    std::string imageDisabled;
    std::string text;
    JibFont font;
    int textOffsetX = 0;
    int textOffsetY = 0;
    JibTouchArea touchArea;
};

enum class JibItemType { Image = 0, Text = 1, Button = 2 };
enum class JibTextAlignment { Left = 0, Center = 2, Right = 3 };
enum class JibVerticalTextAlignment { Top = 0, Bottom = 1, Center = 2 };

struct JibItem {
    int x = 0;
    int y = 0;
    int w = 1;  // above 1: the content fills it
    int h = 1;
    int tag = 0;  // 0 for none
    JibItemType itemType = JibItemType::Image;
    int layer = 0;  // from 1 on: above all else on the page
    int zIndex = 0;
    int rotate = 0;
    int anchorX = 50;  // percent
    int anchorY = 50;
    bool visible = true;

    // Images and buttons
    std::string src;
    std::string srcPressed;
    std::string srcDisabled;
    int menuTag = 0;
    std::string payload;
    JibTouchArea touchArea;

    // Texts
    std::string text;
    JibFont font;
    std::string fontMaskImage;
    JibTextAlignment textAlignment = JibTextAlignment::Left;
    JibVerticalTextAlignment verticalTextAlignment = JibVerticalTextAlignment::Top;
};

struct JibAboutLayout {
    int width = 0;
    int height = 0;
    JibCoordinates coordinates = JibCoordinates::BottomLeft;
};

struct JibPage {
    JibAboutLayout layout;
    std::vector<JibItem> items;
};

/// A JSON layout: pages of pictures, texts and buttons, and a menu to turn them.
struct JibModel {
    int width = 2048;
    int height = 1536;
    JibCoordinates coordinates = JibCoordinates::BottomLeft;
    std::vector<JibResource> resources;
    int menuX = 0;
    int menuY = 0;
    std::vector<JibButton> buttons;
    int buttonsPadding = 9;
    std::vector<JibPage> pages;
};

void cleanJibModel(JibModel& model);
/// False when the file can't be read or is no layout. A path without a folder is looked up like every other file.
bool readJibModelFromFile(const std::string& path, JibModel& model);

/// The same for the template of a server popup, whose pictures it names.
bool readDynamicpopupJibModelFromFile(const std::string& path, JibModel& model, std::vector<std::string>& pictures);

/// Adds the page's nodes to the layer; nothing for a page that there isn't. Texts are drawn `scale` times as large and
/// shown at their own size, so that they stay crisp in a layer of that scale. The targets of the buttons are the
/// caller's: their menus have the items' menu tags.
void jibLayoutPage(const JibModel& model, std::size_t page, float scale, engine::Node* layer);
void jibLayoutPage(const JibModel& model, std::size_t page, const StringsCountValueModel* values, float scale,
                   engine::Node* layer);

/// Null when there is no such picture.
engine::Sprite* createJibSprite(const JibItem& item, const JibAboutLayout& page);
engine::Node* createJibLabel(const JibItem& item, const JibAboutLayout& page, const StringsCountValueModel* values,
                             float scale);
/// Of a loaded sheet, else of a file; null when there is neither.
engine::Sprite* spriteFromNameOrPath(const std::string& name);
/// Each variable, `${"item": "Seven", "order": "asc"}`, becomes the text of its values.
std::string replaceVars(const std::string& text, const StringsCountValueModel* values);
