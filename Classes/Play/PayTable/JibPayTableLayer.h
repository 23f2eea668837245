/*
 * Declares the pay table that keeps a parsed JSON model and draws its pages from it. The model
 * outlives createGUI, because pages are filled from it whenever the table asks for them.
 */
#pragma once

#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"

/// The pay table of a JSON layout: its first page stands still, and its menu turns the others.
class JibPayTableLayer : public AbstractPayTableLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(JibPayTableLayer)
    using AbstractPayTableLayer::init;
    // The other init leaves the zone null; the pages then get no logo and aren't refilled.
    virtual bool init(GameZone* zone, QuellarGameConfiguration* configuration, GameplayData* data);

    void createGUI() override;

protected:
    int getTurnedPagesNumber() const override;
    void fillPage(int index, engine::Layer* page) override;
    bool refillsPages() const override;
    void updatePagingButtons(bool hasPrevious, bool hasNext) override;

private:
    // The scale turns the layer's width into layout units, in which the menu is placed.
    void placeMenu(engine::Layer* background, float scale);
    engine::MenuItem* createMenuItem(engine::ObjectSelector selector, const JibButton& button);
    static void showLogo(engine::Layer* page, const GameZone* zone);
    static void moveStrip(engine::Layer* page);

    StrongPointer<GameZone> gameZone;
    JibModel model;
    WeakPointer<engine::MenuItem> previousButton;
    WeakPointer<engine::MenuItem> nextButton;
};
