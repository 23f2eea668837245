#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Classes/Utils/Sound/SoundID.h"

class AbstractInterfaceProvider;
namespace engine {
class LabelProtocol;
}

/// The base of popups that a game shows in its own looks. Their layout, texts and sounds stand in a section of the
/// game's configuration, below "Game" and "Popup".
class GameLayoutPopupLayer : public BasePopupLayer {
public:
    ~GameLayoutPopupLayer() override;

    QuellarGameConfiguration* getConfiguration() const { return configuration; }
    /// Holds the layout.
    engine::Node* getContentNode() const { return contentNode; }
    /// Empty when the section names none.
    virtual engine::String* getInterfaceFileName() const;
    virtual engine::String* getInterfaceType() const;

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void popupPresentationFinished() override;
    /// The close button.
    virtual void actionClose(engine::Object* sender) = 0;

protected:
    GameLayoutPopupLayer();
    using BasePopupLayer::init;
    /// `tabletScale` is how large the layout is on tablets. False without a game and without a
    /// layout.
    bool init(QuellarGameConfiguration* game, const char* section, float tabletScale);

    /// The popup's section, or another one.
    const QuellarGameConfiguration* getSettings() const { return settings; }
    QuellarGameConfiguration* getSettings(const char* section) const;
    virtual AbstractInterfaceProvider* createInterfaceProvider() const;

    /// By the tag path under that key; null for none.
    engine::Node* findNode(const QuellarGameConfiguration* section, const char* key) const;
    /// A text in a bitmap font, or another one; a label of the other kind counts as missing.
    engine::LabelProtocol* findLabel(const char* key, bool isBitmapFont) const;
    /// Nothing when the file is missing.
    SoundID playSound(const engine::String* name, float delay = 0) const;

private:
    StrongPointer<QuellarGameConfiguration> configuration;
    StrongPointer<QuellarGameConfiguration> settings;
    WeakPointer<engine::Node> contentNode;
    std::vector<WeakPointer<engine::Node>> animatedNodes;  // with timelines that begin anew when the popup stands
    float scaleOnTablets = 1;
};
