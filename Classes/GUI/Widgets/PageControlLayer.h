#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"

class PageControlLayer;

class PageControlLayerDelegate {
public:
    virtual ~PageControlLayerDelegate() = default;
    /// The player has pressed a dot.
    virtual void pageControlLayerSwitchedPage(PageControlLayer* layer, unsigned page) = 0;
};

/// A row of dots, one for each page, in the middle of the layer and as high as that. The dot of the current page is
/// another one; presses on the others lead to their pages.
class PageControlLayer : public BaseLayer {
public:
    SIMPLE_CREATE(PageControlLayer)
    bool init() override;

    virtual void setPagesNumber(unsigned number);
    virtual void setCurrentPage(unsigned page);
    virtual PageControlLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(PageControlLayerDelegate* newDelegate) { delegate = newDelegate; }

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

    PLAIN_OBJECT(engine::Menu, Menu)
    PLAIN_OBJECT(engine::MenuItem, ActiveDotSprite)
    PLAIN_OBJECT(engine::Array, InactiveDotSprites)

private:
    void menuItemSelected(engine::Object* item);

    unsigned currentPage = 0;
    unsigned pagesNumber = 0;
    WeakInterface<PageControlLayerDelegate> delegate;
};
