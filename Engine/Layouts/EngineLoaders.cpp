/*
 * Ties the words of a layout to the engine's nodes: a class name to a function that creates the
 * node, and a property name to a function that sets the value. The reader asks the library for a
 * loader by class name, lets it create the node, passes it one property after another and calls
 * finishProperties() at the end. A loader searches its tables in order and falls back on
 * NodeLoader for what they lack. The setters cast the node without a check, so a table may only be
 * paired with a create function whose node has the class that the table casts to.
 */
#include <vector>

#include "Engine/Controls/ControlButton.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/ScrollView.h"
#include "Engine/Layouts/NodeLoader.h"
#include "Engine/Nodes/CCBPClippingNode.h"
#include "Engine/Nodes/CCBPRenderTexture.h"
#include "Engine/Nodes/CCIKLinkNode.h"
#include "Engine/Nodes/CCIKSolverNode.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/NineSliceSprite.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"

// The loaders of the engine's own node kinds: a line for each, with its tables of properties.
namespace engine {

namespace {

using Text = const LayoutProperty&;

// Shared by all kinds registered with it below, such as Menu, ControlButton and ScrollView, which
// therefore have to be layers.
const NodeProperty layerProperties[] = {
    {"touch", setWith<&Layer::setTouchEnabled>},
    {"touchPriority", setWith<&Layer::setTouchPriority>},
    {"touchOneByOne",
     [](Node* node, Text value) {
         // "yes" gives OneByOne and "no" AllAtOnce; with another word check() throws and the mode
         // stays as it was.
         static_cast<Layer*>(node)->setTouchMode(value.check() ? TouchMode::OneByOne : TouchMode::AllAtOnce);
     }},
    {"swallowsTouches", setWith<&Layer::setSwallowsTouches>},
};

// Registered together with the layer's table, which is searched after this one.
const NodeProperty gradientProperties[] = {
    {"startColor", setWith<&GradientLayer::setStartColor>},
    {"endColor", setWith<&GradientLayer::setEndColor>},
    {"startOpacity", setWith<&GradientLayer::setStartOpacity>},
    {"endOpacity", setWith<&GradientLayer::setEndOpacity>},
    {"vector", setWith<&GradientLayer::setVector>},
};

// Serves NineSliceSprite too, after that class's own table.
const NodeProperty spriteProperties[] = {
    {"flipX", setWith<&Sprite::setFlipX>},
    {"flipY", setWith<&Sprite::setFlipY>},
};

const NodeProperty nineSliceProperties[] = {
    {"capInsets", setWith<&NineSliceSprite::setCapInsets>},
};

// The system is created empty and gets its content here. The file name goes through text(), so a
// backslash in it has to be doubled wherever an 'n' or another backslash follows.
const NodeProperty particleProperties[] = {
    {"particles", [](Node* node, Text value) { static_cast<ParticleSystem*>(node)->readFile(value.text()); }},
};

// The timer is created without a sprite, so it has no picture until "frame" is read.
const NodeProperty progressProperties[] = {
    {"frame", [](Node* node,
                 Text value) { static_cast<ProgressTimer*>(node)->setSprite(Sprite::createWithFrame(value.frame())); }},
    {"type",
     [](Node* node, Text value) {
         // The place in the list becomes the enumerator: "radial" is 0 and "bar" is 1. The words
         // have to stay in the order of ProgressTimer::Type.
         static_cast<ProgressTimer*>(node)->setType(static_cast<ProgressTimer::Type>(value.choice({"radial", "bar"})));
     }},
    {"percentage", setWith<&ProgressTimer::setPercentage>},
    {"midpoint", setWith<&ProgressTimer::setMidpoint>},
    {"barChangeRate", setWith<&ProgressTimer::setBarChangeRate>},
    {"reversed", setWith<&ProgressTimer::setReverseDirection>},
};

/// The picture lies at the node's lower left corner.
void setStencil(Node* node, Text value) {
    // Set along with each stencil. Properties are applied in the order of their lines, so an
    // "alphaThreshold" of the layout's own has to stand below "stencil", or this value replaces
    // it.
    static constexpr float halfOpaque = 0.5f;
    // Throws when there is no such picture, before anything on the node has changed.
    auto* stencil = Sprite::createWithFrame(value.frame());
    stencil->setAnchorPoint(0, 0);
    static_cast<ClippingNode*>(node)->setStencil(stencil);
    static_cast<ClippingNode*>(node)->setAlphaThreshold(halfOpaque);
}

// One setter belongs to CCBPClippingNode and the others to ClippingNode, so the table fits only
// nodes created as CCBPClippingNode.
const NodeProperty clippingProperties[] = {
    {"stencil", setStencil},
    {"inverted", setWith<&ClippingNode::setInverted>},
    {"stencilNodeTag", setWith<&CCBPClippingNode::setStencilNodeTag>},
    {"alphaThreshold", setWith<&ClippingNode::setAlphaThreshold>},
};

const NodeProperty renderTextureProperties[] = {
    {"clearColor", setWith<&CCBPRenderTexture::setClearColor>},
    {"clearOpacity", setWith<&CCBPRenderTexture::setClearOpacity>},
};

const NodeProperty chainLinkProperties[] = {
    {"stiffness", setWith<&CCIKLinkNode::setStiffness>},
    {"limitAngle", setWith<&CCIKLinkNode::setLimitAngle>},
    {"minRotation", setWith<&CCIKLinkNode::setMinRotation>},
    {"maxRotation", setWith<&CCIKLinkNode::setMaxRotation>},
};

// The path is handed over as a String object, after its escapes have been resolved by text().
const NodeProperty chainSolverProperties[] = {
    {"tagPath",
     [](Node* node, Text value) { static_cast<CCIKSolverNode*>(node)->setTagPath(String::create(value.text())); }},
    {"iterations", setWith<&CCIKSolverNode::setIterations>},
    {"activeLink", setWith<&CCIKSolverNode::setActiveLink>},
};

const NodeProperty menuProperties[] = {
    {"enabled", setWith<&Menu::setEnabled>},
};

// Here "touch" goes to MenuItem's own setter, while for a Menu the same word is found in the
// layer's table.
const NodeProperty itemProperties[] = {
    {"enabled", setWith<&MenuItem::setEnabled>},
    {"touch", setWith<&MenuItem::setTouchEnabled>},
    {"touchArea", setWith<&MenuItem::setTouchArea>},
};

// With the setter as a template argument each image gets a plain function, as a table entry needs.
// Each line makes a sprite of its own, so two images of the same frame share no node.
template <auto setter>
void setImage(Node* node, Text value) {
    (static_cast<SpriteMenuItem*>(node)->*setter)(Sprite::createWithFrame(value.frame()));
}

// The item is created without images; what the layout doesn't name stays unset.
const NodeProperty spriteItemProperties[] = {
    {"normal", setImage<&SpriteMenuItem::setNormalImage>},
    {"selected", setImage<&SpriteMenuItem::setSelectedImage>},
    {"disabled", setImage<&SpriteMenuItem::setDisabledImage>},
    {"checksTransparency", setWith<&SpriteMenuItem::setChecksTransparency>},
};

// One plain function for each state, since a table entry has no room for an extra argument.
template <ControlState state>
void setBackground(Node* node, Text value) {
    static_cast<ControlButton*>(node)->setBackground(Sprite::createWithFrame(value.frame()), state);
}

// The table has no "touch" of its own; that word is found in the layer's table, which is searched
// next.
const NodeProperty buttonProperties[] = {
    {"normal", setBackground<ControlState::Normal>},
    {"highlighted", setBackground<ControlState::Highlighted>},
    {"disabled", setBackground<ControlState::Disabled>},
    {"enabled", setWith<&ControlButton::setEnabled>},
    {"preferredSize", setWith<&ControlButton::setPreferredSize>},
    {"adjustsBackground", setWith<&ControlButton::setAdjustsBackground>},
    {"zooms", setWith<&ControlButton::setZoomsOnTouchDown>},
};

const NodeProperty scrollProperties[] = {
    {"viewSize", setWith<&ScrollView::setViewSize>},
    {"direction",
     [](Node* node, Text value) {
         // "horizontal" is 0, "vertical" 1 and "both" 2, so the list has to keep the order of
         // ScrollDirection.
         static_cast<ScrollView*>(node)->setDirection(
             static_cast<ScrollDirection>(value.choice({"horizontal", "vertical", "both"})));
     }},
    {"bounces", setWith<&ScrollView::setBounceable>},
    {"clips", setWith<&ScrollView::setClippingToBounds>},
};

/// Changes the label's font. The text is measured when all properties are known, not after each.
template <auto change>
void changeFont(Node* node, Text value) {
    auto* label = static_cast<Label*>(node);
    // A copy, so that the label keeps its font untouched when `change` throws on a bad value. Only
    // the one field is replaced; what earlier lines have set is carried over.
    FontDefinition font = label->getFontDefinition();
    change(font, value);
    label->setFontDefinition(font, Redraw::OnNextVisit);
}

HorizontalAlignment alignmentOf(Text value) {
    // "left" is 0, "center" 1 and "right" 2, in the order of HorizontalAlignment. Both kinds of
    // label use this.
    return static_cast<HorizontalAlignment>(value.choice({"left", "center", "right"}));
}

const NodeProperty bitmapLabelProperties[] = {
    {"text", [](Node* node, Text value) { static_cast<BitmapFontLabel*>(node)->setString(value.text()); }},
    {"font", setWith<&BitmapFontLabel::setFontFile>},
    {"width", setWith<&BitmapFontLabel::setWidth>},
    {"align", [](Node* node, Text value) { static_cast<BitmapFontLabel*>(node)->setAlignment(alignmentOf(value)); }},
};

using Font = FontDefinition;
// The lambdas can be template arguments because they capture nothing. Apart from repeated names,
// the order of the lines makes no difference, as no two entries write the same field.
const NodeProperty labelProperties[] = {
    {"text", [](Node* node, Text value) { static_cast<Label*>(node)->setString(value.text()); }},
    {"font", changeFont<[](Font& font, Text value) { font.fontName = value.text(); }>},
    {"fontSize", changeFont<[](Font& font, Text value) { font.fontSize = value.number(); }>},
    {"dimensions", changeFont<[](Font& font, Text value) { font.dimensions = value.size(); }>},
    {"align", changeFont<[](Font& font, Text value) { font.horizontalAlignment = alignmentOf(value); }>},
    {"verticalAlign", changeFont<[](Font& font, Text value) {
         // "top" is 0, "center" 1 and "bottom" 2, in the order of VerticalAlignment.
         font.verticalAlignment = static_cast<VerticalAlignment>(value.choice({"top", "center", "bottom"}));
     }>},
    {"fillColor", changeFont<[](Font& font, Text value) { font.fillColor = value.color(); }>},
    {"strokeColor", changeFont<[](Font& font, Text value) { font.stroke.color = value.color(); }>},
    {"strokeSize", changeFont<[](Font& font, Text value) {
         // The size alone switches the stroke: 2 turns it on and 0 off. "strokeColor" and
         // "outerStroke" without a size leave the switch as it is.
         font.stroke.size = value.number();
         font.stroke.enabled = font.stroke.size != 0;
     }>},
    {"outerStroke", changeFont<[](Font& font, Text value) { font.stroke.outer = value.check(); }>},
    {"shadowOffset", changeFont<[](Font& font, Text value) {
         // Naming an offset turns the shadow on, even "0 0". "shadowOpacity" and "shadowBlur"
         // don't do so by themselves.
         font.shadow.offset = {value.point().x, value.point().y};
         font.shadow.enabled = true;
     }>},
    {"shadowOpacity", changeFont<[](Font& font, Text value) { font.shadow.opacity = value.number(); }>},
    {"shadowBlur", changeFont<[](Font& font, Text value) { font.shadow.blur = value.number(); }>},
};

// A loader made of data: a create function and the tables to search. Subclasses are needed only
// where something has to happen after the last property.
class EngineLoader : public NodeLoader {
public:
    using Tables = std::vector<std::span<const NodeProperty>>;
    // The spans only point to the tables, which is sound because those are constants that last as
    // long as the program. A table local to a function would not do.
    EngineLoader(Node* (*create)(), Tables tables) : create(create), tables(std::move(tables)) {}

    Node* createNode() const override { return create(); }
    bool setProperty(Node* node, const LayoutProperty& property) const override {
        // The first table that takes the property ends the search, so a class's own table goes
        // before the more general one. For a SpriteMenuItem, "touch" isn't in spriteItemProperties
        // and is then found in itemProperties.
        for (const auto& table : tables)
            if (setPropertyFrom(table, node, property))
                return true;
        return NodeLoader::setProperty(node, property);
    }

private:
    Node* (*create)();
    Tables tables;
};

// Completes what changeFont() puts off: ten font properties change the definition ten times, but
// the text is measured once. The reader calls this before it reads the tracks and adds the
// children.
class LabelLoader : public EngineLoader {
public:
    using EngineLoader::EngineLoader;
    void finishProperties(Node* node) const override { static_cast<Label*>(node)->updateTextureSize(); }
};

// Needs a class of its own because the node wants to be told when its last property has been set.
class CCRenderTextureLoader : public EngineLoader {
public:
    CCRenderTextureLoader()
        : EngineLoader([]() -> Node* { return CCBPRenderTexture::create(); }, {renderTextureProperties}) {}
    void finishProperties(Node* node) const override {
        static_cast<CCBPRenderTexture*>(node)->setReadingPropertiesFinished();
    }
};

}  // namespace

// A name has to begin with a capital letter, since that is how the reader tells a node from a
// property. "Layout" can't be used: the reader keeps it for nested files and never looks it up
// here.
void NodeLoaderLibrary::addEngineLoaders() {
    // The lambda hides the method of the same name, so loaders with a class of their own are added
    // through `this->add`.
    const auto add = [this](std::string_view name, Node* (*create)(), EngineLoader::Tables tables) {
        this->add(name, std::make_unique<EngineLoader>(create, std::move(tables)));
    };
    // Already returns a Node*. The lambdas below have to spell out that type, because a function
    // that returns a derived pointer doesn't convert to this function pointer.
    add("Node", [] { return Node::create(); }, {});
    add("ColoredNode", []() -> Node* { return ColoredNode::create(); }, {});
    add("ClippingNode", []() -> Node* { return CCBPClippingNode::create(); }, {clippingProperties});
    this->add("RenderTexture", std::make_unique<CCRenderTextureLoader>());
    add("CCIKLinkNode", []() -> Node* { return CCIKLinkNode::create(); }, {chainLinkProperties});
    add("CCIKSolverNode", []() -> Node* { return CCIKSolverNode::create(); }, {chainSolverProperties});
    add("Layer", []() -> Node* { return Layer::create(); }, {layerProperties});
    add("ColorLayer", []() -> Node* { return ColorLayer::create(Color4()); }, {layerProperties});
    // The type of the tables is written out because make_unique can't deduce it from bare braces.
    this->add("Label", std::make_unique<LabelLoader>([]() -> Node* { return Label::create(); },
                                                     EngineLoader::Tables{labelProperties}));
    add("ParticleSystem", []() -> Node* { return ParticleSystem::create({}); }, {particleProperties});
    add("ProgressTimer", []() -> Node* { return ProgressTimer::create(nullptr); }, {progressProperties});
    add("Sprite", []() -> Node* { return Sprite::create(); }, {spriteProperties});
    add("NineSliceSprite", []() -> Node* { return NineSliceSprite::create(); },
        {nineSliceProperties, spriteProperties});
    add("BitmapFontLabel", []() -> Node* { return BitmapFontLabel::create("", ""); }, {bitmapLabelProperties});
    add("Menu", []() -> Node* { return Menu::create(); }, {menuProperties, layerProperties});
    add("MenuItem", []() -> Node* { return MenuItem::create(); }, {itemProperties});
    add("SpriteMenuItem", []() -> Node* { return SpriteMenuItem::create(nullptr); },
        {spriteItemProperties, itemProperties});
    add("ToggleMenuItem", []() -> Node* { return ToggleMenuItem::create(); }, {itemProperties});
    add("ControlButton", []() -> Node* { return ControlButton::create(); }, {buttonProperties, layerProperties});
    add("ScrollView", []() -> Node* { return ScrollView::create({}); }, {scrollProperties, layerProperties});
    add("GradientLayer", []() -> Node* { return GradientLayer::create(Color4(), Color4()); },
        {gradientProperties, layerProperties});
}

}  // namespace engine
