#pragma once

#include "Classes/GUI/Base/GUIProtocol.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"
#include "Engine/Nodes/Layer.h"

class AtlasRetainProxy;
namespace BackgroundMusic {
class Channel;
}

enum class Direction { Up = 1, Down = 2, Left = 3, Right = 4 };

/// The base of all layers of the game.
///
/// It builds and deletes its GUI by itself, as getGUIManagementType() says, and keeps the sprite sheets that
/// getAtlasDescriptorTags() names loaded while it is on the stage. Its colour is never painted.
class BaseLayer : public engine::ColorLayer, public GUIProtocol {
public:
    SIMPLE_CREATE(BaseLayer)
    using engine::ColorLayer::init;
    bool init() override;
    void uninitialize() override;
    ~BaseLayer() override;

    // ---- The GUI; subclasses fill these

    /// Asked once, by init().
    virtual GUIManagementType getGUIManagementType() const { return GUIManagementType::WhileOnStage; }
    void createGUI() override {}
    void updateGUI() override {}
    void deleteGUI() override {}
    /// The menus, lists and fields of a layer follow its own priority where they have to.
    virtual void handleChildrenTouchPriority(bool /*raise*/) {}

    // The steps of that life, for subclasses that drive it themselves. Each does nothing where it has nothing to do.
    void manageAtlasRetaining();
    void manageAtlasReleasing();
    void manageGUICreation();
    void manageGUIUpdating();
    void manageGUIDeletion();
    bool isGUICreated() const { return guiCreated; }

    virtual engine::Node* getChildByTagPath(const engine::Array* tagPath) const;

    // ---- Sprite sheets

    virtual engine::Array* getAtlasDescriptorTags() const { return nullptr; }
    /// Keeps more sheets loaded until the layer leaves the stage; null for getAtlasDescriptorTags().
    void retainAtlases(const engine::Array* tags);
    void retainAtlas(const engine::String* tag);
    void releaseAtlases();
    bool areAtlasesRetained() const { return atlasesRetained; }
    /// Null for the atlas manager itself. What the layer holds changes over.
    void setAtlasRetainProxy(AtlasRetainProxy* proxy);
    AtlasRetainProxy* getAtlasRetainProxy() const { return atlasRetainProxy; }

    // ---- Texts and payloads of layouts; null for this layer

    /// Labels whose text is a key get the text in the player's language.
    void assignLocalizedStringsToChildLabels(engine::Node* root = nullptr);
    /// Payloads that are JSON texts become dictionaries.
    void convertPayloadStrToDict(engine::Node* root = nullptr);

    // ---- Pictures

    virtual bool getClipsToBounds() const { return clipsToBounds; }
    /// Draws nothing of its children beyond its own rectangle.
    virtual void setClipsToBounds(bool clips) { clipsToBounds = clips; }
    virtual engine::Insets getBoundsClipInsets() const { return boundsClipInsets; }
    virtual void setBoundsClipInsets(engine::Insets insets) { boundsClipInsets = insets; }

    /// A picture of the layer as it is now, in its own size; null when there can't be one.
    virtual engine::Sprite* makeSnapshot();
    /// The layer's rectangle on the screen. Rotations don't count.
    engine::Rect getViewRect() const;

    virtual bool getShowsLoadingSpinner() const { return showsLoadingSpinner; }
    virtual void setShowsLoadingSpinner(bool show);

    // ---- Sounds

    /// Popups stand above all others.
    virtual int getBackgroundMusicChannelPriority() const { return 0; }
    BackgroundMusic::Channel* getBackgroundMusicChannel();

    // ---- Swipes

    virtual bool getShouldListenToSwipeGesture() const { return listensToSwipeGesture; }
    virtual void setShouldListenToSwipeGesture(bool listen) { listensToSwipeGesture = listen; }
    virtual float getSwipeGestureMinimumDeltaX() const { return 0; }
    virtual float getSwipeGestureMinimumDeltaY() const { return 0; }
    virtual void layerWasSwiped(Direction, engine::Touch*) {}

    // ---- What the engine calls

    using engine::ColorLayer::setContentSize;
    void setContentSize(const engine::Size& size) override;
    void onEnter() override;
    void onExit() override;
    void visit() override;
    void draw() override {}

    /// Claims touches inside the layer.
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchesBegan(engine::Touches touches) override;
    void ccTouchesMoved(engine::Touches touches) override;
    void ccTouchesEnded(engine::Touches touches) override;
    void ccTouchesCancelled(engine::Touches touches) override;

private:
    void drawClipped();
    void retainTags(const engine::Array* tags);

    StrongPointer<engine::Array> retainedTags;    // whose sheets the layer holds
    StrongPointer<engine::Array> descriptorTags;  // what getAtlasDescriptorTags() answered first
    StrongPointer<AtlasRetainProxy> atlasRetainProxy;
    StrongPointer<BackgroundMusic::Channel> backgroundMusicChannel;
    engine::Insets boundsClipInsets;
    GUIManagementType managementType = GUIManagementType::WhileOnStage;
    bool guiCreated = false;
    bool atlasesRetained = false;
    bool clipsToBounds = false;
    bool showsLoadingSpinner = false;
    bool listensToSwipeGesture = false;
};

/// Writes what a screen asks for to the log of developers' builds, and answers the tags.
engine::Array* debug_logTags(engine::Array* tags, const char* function, const char* sourceFile);
