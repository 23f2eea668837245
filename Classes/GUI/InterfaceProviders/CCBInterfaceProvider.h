#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/Utils/Objects/Properties.h"

class CCBLayer;

/// Provides ".ccbi" layouts. Each node at their top is a page; what lies in it moves into the target.
class CCBInterfaceProvider : public AbstractInterfaceProvider {
public:
    CREATE_WITH_INIT_ARGUMENTS(CCBInterfaceProvider)
    CCBInterfaceProvider();
    ~CCBInterfaceProvider() override;
    virtual bool init(engine::String* fileName, engine::Array* tags);

    int getPagesNumber() const override;
    engine::Size getLayoutSize() const override;
    void layoutPage(int index, engine::Node* target, float scale) override;
    void layoutAsSinglePage(engine::Node* target, float scale,
                            InterfaceProviderLayoutHorizontalAlignment alignment) override;
    int getType() const override { return 1; }

    CCBLayer* getCCBLayer() const;
    /// That of the whole layout, or null.
    engine::AnimationManager* getAnimationManager() const;
    /// A dictionary for each page: "Page", its "AnimationManager" if it has one, and its "PageChildren". The nodes
    /// leave the layer.
    static engine::Array* parseCCBLayer(CCBLayer* layer);
    engine::Array* getPageDictionaries() const;

private:
    /// Gives the target the design's coordinates: `size` fills its height times `scale`.
    static void fit(engine::Node* target, const engine::Size& size, float scale, float horizontalPart);

    StrongPointer<CCBLayer> layer;
    StrongPointer<engine::Array> pageDictionaries;
};
