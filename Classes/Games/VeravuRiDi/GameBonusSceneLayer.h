#pragma once

#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

/// The base of the three scenes of this bonus game, each of which leads to the next one. They have no layout: what they
/// show stands in the coordinates of a background of 970 × 640. A wider background shows more at both sides.
class GameBonusSceneLayer : public BaseGameBonusSceneLayer {
public:
    /// For the list of games: the doors, or the balls when the lives were chosen before.
    static BaseSceneLayer* createFirst(GameController* controller);

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    int getInfoBarZOrder() const override { return 11; }
    AbstractInterfaceProvider* createInterfaceProvider() override { return nullptr; }
    engine::Array* getAtlasDescriptorTags() const override;
    void savePlayer(SettleBonusResult* result) override;

protected:
    GameBonusSceneLayer(const char* sheet, const char* background) : sheet(sheet), background(background) {}

    virtual void createPage() = 0;
    engine::Layer* getContentLayer() const { return contentLayer; }
    /// As large as the screen, for what keeps to its corners.
    engine::Layer* getOverlayLayer() const { return overlayLayer; }
    float getContentScaleFactor() const;
    engine::Point scaledPos(float x, float y) const;
    float scaledFontSize(float size) const;

    struct Text {
        const char* key;  // null for one that changes
        float x, y, size;
        const char* font = "Equestria";
        engine::Color3 color = {255, 255, 255};
    };
    static constexpr engine::Color3 gold{252, 213, 71};
    engine::Label* addText(const Text& text) const;
    /// On a panel, in the panel's coordinates.
    static engine::Label* addText(engine::Node* panel, const Text& text);
    engine::Sprite* addPicture(const char* name, float x, float y, int order) const;
    /// The bar above the scene with its title.
    void addTitle(const char* bar, const char* key) const;

    struct Button {
        const char *normal, *pressed;
        float x, y;
        float scale = 1;
        const char* disabled = nullptr;
    };
    /// All in one menu. Their tags are their places in the list.
    template <class Self>
    std::vector<engine::SpriteMenuItem*> addButtons(std::span<const Button> buttons, Self* target,
                                                    void (Self::*action)(engine::Object*)) const {
        const auto items = createButtons(buttons);
        for (auto* item : items)
            item->setTarget(target, action);
        return items;
    }

    /// It takes this scene's place, and gets what the server still answers.
    void goOnWith(GameBonusSceneLayer* next);

private:
    float getPositionScaleFactor() const;
    std::vector<engine::SpriteMenuItem*> createButtons(std::span<const Button> buttons) const;

    const char* sheet;
    const char* background;
    WeakPointer<engine::Sprite> backgroundSprite;
    WeakPointer<engine::Layer> contentLayer;
    WeakPointer<engine::Layer> overlayLayer;
    StrongPointer<SettleBonusResult> lastAnswer;
    WeakPointer<GameBonusSceneLayer> successor;
    StrongPointer<GameBonusSceneLayer> predecessor;
};
