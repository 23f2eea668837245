#pragma once

#include <optional>

#include "Classes/Utils/Nodes/DecoratorProtocol.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Forward.h"
#include "Engine/Text/LabelProtocol.h"

/// Keeps the text of a label within a width: its font shrinks for long texts and grows back for short ones. It is the
/// label's decorator; write texts into it instead of the label.
///
/// A text as long as the one before keeps the font, so that numbers can count in it.
class FitLabelWidthWrapper : public engine::Object,
                             public engine::LabelProtocol,
                             public DecoratableObject,
                             public DecoratorProtocol<engine::Node>,
                             public DecoratorProtocol<engine::LabelProtocol> {
public:
    enum class Adjust { Now, WithNextText };

    /// The label's own wrapper when it has one. Without a width that of the label counts; with 0 nothing is fitted.
    static FitLabelWidthWrapper* create(engine::Label* label, std::optional<float> maxWidth = {},
                                        Adjust adjust = Adjust::WithNextText);
    virtual bool init(engine::Label* newLabel, std::optional<float> newMaxWidth, Adjust adjust);

    using engine::LabelProtocol::setString;
    void setString(const char* text) override;
    const char* getString() const override;

    virtual float getMaxWidth() const { return maxWidth; }
    virtual void setMaxWidth(float width);
    /// The font's size for texts that fit.
    virtual float getInitialFontSize() const { return initialFontSize; }
    virtual void setInitialFontSize(float size);
    virtual void adjustLabelSize();

    void runAction(engine::Action* action);
    void getDecorated(engine::Node*& decorated) const override;
    void getDecorated(engine::LabelProtocol*& decorated) const override;

protected:
    engine::Label* getLabel() const { return label; }

private:
    float maxWidth = -1;
    float initialFontSize = 0;
    WeakPointer<engine::Label> label;
};
