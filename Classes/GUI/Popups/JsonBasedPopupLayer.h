#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"

struct JibModel;

/// A popup out of a JSON layout, whose menu 1 has a close button 100.
class JsonBasedPopupLayer : public BasePopupLayer {
public:
    SIMPLE_CREATE(JsonBasedPopupLayer)

    virtual void assignButtons();
    /// Null for none.
    virtual const char* getInterfacePopupConfigJsonFile() const { return nullptr; }
    virtual bool readJibModel(JibModel& model);
    virtual void actionClose(engine::Object* sender);

    void createGUI() override;

private:
    StrongPointer<engine::Layer> contentLayer;
};
