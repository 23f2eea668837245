#pragma once

#include "Engine/Forward.h"

class DynamicTemplateLayer;
class EventMessage;
class GameCoupon;
class PlayerZone;
class Product;
class TemplateElement;
namespace EventMessageData_ {
class Rewards;
}

/// Fills the nodes of a template with what its message says. Products and messages may be null.
namespace DynamicTemplateUtils {

class ProcessingContext;

// ---- Texts: DynamicTemplateKeyWords.cpp

/// Puts what the message, its products and the player have in place of the text's key words, then computes its
/// expressions. Answers the new text.
engine::String* executeSpecialKeyWordsTextReplacement(engine::LabelProtocol* label, Product* product,
                                                      EventMessage* message, Product* secondProduct);
/// The given text stays.
engine::String* executeSpecialKeyWordsTextReplacement(const engine::String* text, Product* product,
                                                      EventMessage* message, Product* secondProduct);

/// With one decimal where the value has any.
engine::String* getMultiplierString(double value);
/// The discount, or "-".
engine::String* calculatePercent(Product* product);
engine::String* convertPriceToStringValue(double price);
bool isPriceContainDecimaPart(double price);
double convertPriceToUSD(double price);
engine::String* getPriceUSDString(double price);
/// Coins; 0 for null.
long long rewardValueClaimCoupon(const GameCoupon* coupon);
long long rewardValueDataRewards(const EventMessageData_::Rewards* rewards);

// ---- Expressions: DynamicTemplateExpressions.cpp

/// Computes each "{EVAL{...}}".
engine::String* replaceEvaluation2(engine::String* text);
/// The last of the statements between semicolons counts. Throws a platform::ExpressionError.
engine::String* evaluateExpression(const engine::String* text);
/// Fills "{Player.CampaignData.NAME}".
engine::String* replacePlayerCampaignData(engine::String* text);
/// Fills "{PlayerZone.CampaignData.NAME}" while a game is open.
engine::String* replacePlayerZoneCampaignData(engine::String* text);
engine::String* replaceCampaignData(engine::String* text, const engine::Dictionary* values, const char* prefix);
/// Of the open game; null in the lobby.
PlayerZone* getCurrentPlayerZone();

// ---- Elements and timers: DynamicTemplateUtils.cpp

/// Applies what the element's conditions and values come to.
void overrideElementProperties(ProcessingContext* context, TemplateElement* element, engine::Node* node,
                               Product* product, EventMessage* message, Product* secondProduct);
/// Once the whole template is built: stamps its buttons, when it is to.
void performPostProcessing(ProcessingContext* context, engine::Node* root);

/// Binds the labels that count down.
void initTimer(DynamicTemplateLayer* layer, EventMessage* message);
void initCampaignTimer(DynamicTemplateLayer* layer, EventMessage* message);
bool hasCampaignTimer(DynamicTemplateLayer* layer, EventMessage* message);
/// Starts the countdown that is spread over the labels of one node.
void setupCompoundCampaignTimer(engine::Node* node, EventMessage* message);

// ---- What a layout says of a node beside its look; neutral values where it says nothing

bool shouldSupportDays(const engine::Node* node);
bool hasPayloadValue(const engine::Node* node, const char* key);
long long getLongLongPayloadValue(const engine::Node* node, const char* key);
engine::String* getStringPayloadValue(const engine::Node* node, const char* key);
double getDoublePayloadValue(const engine::Node* node, const char* key);
bool getBoolPayloadValue(const engine::Node* node, const char* key);

}  // namespace DynamicTemplateUtils
