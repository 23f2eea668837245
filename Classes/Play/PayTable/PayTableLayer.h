#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Utils/Objects/Properties.h"

/// The pay table of a layout: its first page is the background, its second one the foreground with the buttons, and the
/// others are turned between them.
class PayTableLayer : public AbstractPayTableLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(PayTableLayer)

    AbstractInterfaceProvider* getInterfaceProvider() const { return interfaceProvider; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void setVisible(bool visible) override;

protected:
    int getTurnedPagesNumber() const override;
    void fillPage(int index, engine::Layer* page) override { fill(index + fixedPages, page); }
    void pageIsServed(engine::Layer* page) override;
    void updatePagingButtons(bool hasPrevious, bool hasNext) override;

private:
    static constexpr int fixedPages = 2;
    engine::Layer* createFixedPage(int index, int zOrder);
    void fill(int page, engine::Layer* layer);
    /// By the tag path under that key, on the foreground.
    engine::Node* findNode(const char* key) const;
    void updateButton(const std::string& name, bool enabled);
    /// The timelines that play by themselves begin anew.
    static void playTimelines(engine::Node* root);

    BoosterMultiplier::Logic::PopupsLocker boostersLocker{false, true};
    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    WeakPointer<engine::Layer> background;
    WeakPointer<engine::Layer> foreground;
};

class PayTableLayerFactory {
public:
    /// As the game's configuration says; null when it names no kind of pay table.
    static AbstractPayTableLayer* create(GameZone* zone, QuellarGameConfiguration* configuration, GameplayData* data);
};
