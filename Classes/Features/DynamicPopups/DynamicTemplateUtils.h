#pragma once

#include "Engine/Forward.h"

class DynamicTemplateLayer;
class EventMessage;
class Product;
class TemplateElement;

/// Fills the nodes of a template with what its message says. Products and messages may be null.
namespace DynamicTemplateUtils {

class ProcessingContext;

/// Binds the labels that count down.
void initTimer(DynamicTemplateLayer* layer, EventMessage* message);
void initCampaignTimer(DynamicTemplateLayer* layer, EventMessage* message);
/// For a node with a label for each part of the time.
void setupCompoundCampaignTimer(engine::Node* node, EventMessage* message);
/// Answers the label's new text.
engine::String* executeSpecialKeyWordsTextReplacement(engine::Label* label, Product* product, EventMessage* message,
                                                      Product* secondProduct);
void overrideElementProperties(ProcessingContext* context, TemplateElement* element, engine::Node* node,
                               Product* product, EventMessage* message, Product* secondProduct);

}  // namespace DynamicTemplateUtils
