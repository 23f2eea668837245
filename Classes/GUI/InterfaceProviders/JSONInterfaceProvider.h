/*
 * Keeps one parsed JSON layout as a model and answers the questions about pages and size from it,
 * so init has to fill the model before a page can be laid out.
 */
#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/Utils/Objects/Properties.h"

/// Provides JSON layouts.
class JSONInterfaceProvider : public AbstractInterfaceProvider {
public:
    CREATE_WITH_INIT_ARGUMENTS(JSONInterfaceProvider)
    /// The ending may be missing.
    virtual bool init(engine::String* fileName, engine::Array* tags);

    int getPagesNumber() const override;
    engine::Size getLayoutSize() const override;
    void layoutPage(int index, engine::Node* target, float scale) override;
    void layoutAsSinglePage(engine::Node* target, float scale,
                            InterfaceProviderLayoutHorizontalAlignment alignment) override;
    int getType() const override { return 0; }

private:
    // Laying out only reads it, so a page can be built repeatedly.
    JibModel model;
};
