#pragma once

#include <vector>

#include "Classes/Model/Product.h"
#include "Engine/Nodes/Node.h"

namespace DynamicTemplateUtils {

/// What the elements of one template tell while they are built.
class ProcessingContext : public engine::Object {
public:
    struct BuyButtonEntry {
        WeakPointer<engine::Node> node;
        StrongPointer<Product> product;
    };

    /// Neither has to be there.
    void addBuyButton(engine::Node* node, Product* product) { buyButtons.push_back({node, product}); }
    /// In new wrappers, `CCCopyValueWrapper<BuyButtonEntry>`; null when there are none.
    engine::Array* getBuyButtons() const;
    /// A template that is built anew has new buttons.
    void forgetBuyButtons() { buyButtons.clear(); }

    PLAIN_VALUE(engine::Size, DesignSize, engine::Size())
    PLAIN_FLAG(PunchStampCreated, false)  // by an element
    PLAIN_FLAG(AutoStampPunches, false)   // each buy button is to get a stamp

private:
    std::vector<BuyButtonEntry> buyButtons;
};

}  // namespace DynamicTemplateUtils
