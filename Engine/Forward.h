/*
 * Declares engine types without defining them, so that a header can use them in pointers,
 * references and function signatures without including their headers.
 */
#pragma once

// Names of the engine's classes, for headers that only point at them.
namespace engine {

// Nothing here tells the compiler which class derives from which. Code that converts to a base,
// calls a member or creates an object must include the full definition.
class Object;
class CCReferenceObject;
class CCFailedAssertionLoggerProtocol;
class String;
class Boolean;
class Integer;
class Double;
class CCNumber;
class CCNull;
class Array;
class Dictionary;
class Data;

// Declared as struct to match their definitions, since some compilers warn about a mismatch. They
// may stand as parameter or return types in a declaration, but a member held by value needs the
// definition.
struct Point;
struct Size;
struct Rect;
struct Insets;
struct Color3;
struct Color4;
struct AffineTransform;
struct BlendFunction;

class Scheduler;
class Director;
class Node;
class Scene;
class Layer;
class ColorLayer;
class GradientLayer;
class ColoredNode;
class ColorProtocol;
class BlendProtocol;
class Camera;

class Action;
class InstantAction;
class IntervalAction;
class EaseAction;
class CallAction;
class CallWithObject;
class ActionManager;

class Touch;
class TouchDelegate;
class TouchDispatcher;
class KeypadDelegate;
class KeypadDispatcher;

class Texture;
class TextureCache;
class SpriteFrame;
class SpriteFrameCache;
class Sprite;
class NineSliceSprite;
class Animation;
class AnimationFrame;
class Animate;
class Renderer;
class Label;
class LabelProtocol;
class BitmapFontLabel;
class ClippingNode;
class RenderTexture;
class ProgressTimer;
class ParticleSystem;

class Menu;
class MenuItem;
class SpriteMenuItem;
class ToggleMenuItem;
class ControlButton;
class ScrollView;
class TableView;
class TableViewCell;
class TextField;
class TextFieldDelegate;
class InputMethodDelegate;
struct KeyboardInfo;

class AnimationManager;
class AnimationManagerDelegate;
class LayoutReader;
class NodeLoader;
class NodeLoaderLibrary;

class FileUtils;
class UserDefault;
class NotificationCenter;
class SimpleAudioEngine;

}  // namespace engine
