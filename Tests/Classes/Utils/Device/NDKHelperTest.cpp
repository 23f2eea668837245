/*
 * Checks the message bridge in both directions: the JSON that goes out to Java, and the way
 * answers find their receivers. Outgoing messages end in the Java layer's list. Incoming ones are
 * queued by say() and handed out in the next frame to the owner registered under their name.
 * Owners turn whatever they get into text, so a test can compare the content and the number of
 * calls at once.
 */
#include "Classes/Utils/Device/NDKHelper.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

using engine::String;
using testing::ElementsAre;

namespace {

/// Notes its answers as one text each: parameters as "key=value ", raw messages as they are.
struct Owner : engine::Object {
    std::vector<std::string> answers;

    // An answer without parameters still adds an empty text, so the number of entries equals the
    // number of calls.
    void answered(engine::Object* answer) {
        std::string text;
        if (auto* raw = engine::cast<String>(answer))
            text = raw->getText();
        if (auto* parameters = engine::cast<engine::Dictionary>(answer))
            for (auto& [key, number, hasNumber, value, hash] : *parameters)
                if (auto* string = engine::cast<String>(value))
                    text += key + "=" + string->getText() + " ";
        answers.push_back(text);
    }
};

struct NDKHelperTest : testing::Test {
    engine::AutoreleasePool pool;
    JavaLayer java;
    StrongPointer<Owner> one = engine::autoreleased(new Owner);
    StrongPointer<Owner> two = engine::autoreleased(new Owner);

    // The helper is destroyed while the owners and the Java layer still exist, and with it go the
    // registrations that would otherwise reach the next test.
    ~NDKHelperTest() override {
        NDKHelper::DestroyHelper();
        engine::Director::reset();
    }
    static void frame() { engine::Director::sharedDirector()->stepFrame(0.01f); }
    static void listen(const char* group, const char* name, Owner* owner) {
        NDKHelper::AddSelector(group, name, &Owner::answered, owner);
    }
};

}  // namespace

TEST_F(NDKHelperTest, sendsWhatTheJavaLayerReads) {
    // Texts, whole numbers and lists are sent. A Double is left out together with its key, and a
    // Boolean is left out of its list. 1 << 40 = 1099511627776 does not fit into 32 bits.
    auto* parameters = engine::Dictionary::create();
    parameters->setObject(String::create("\"\u20AC\""), "text");
    parameters->setObject(engine::Integer::create(1LL << 40), "number");
    parameters->setObject(engine::Double::create(1.5), "left out");
    parameters->setObject(engine::Array::create({String::create("a"), engine::Boolean::create(true)}), "list");
    SendMessageWithParams("shareNative", parameters);
    // An empty name sends nothing, which is why four calls leave three messages.
    SendMessageWithParams("", parameters);
    // Null parameters leave out the whole "calling_method_params" member instead of sending null.
    SendMessageWithParams("stop", nullptr);
    SendMessageForAnswer("Group", "getNetworkStatus", &Owner::answered, one);
    EXPECT_THAT(java.messages, ElementsAre(R"({"calling_method_name":"shareNative","calling_method_params":)"
                                           R"({"text":"\"\u20AC\"","number":1099511627776,"list":["a"]}})",
                                           R"({"calling_method_name":"stop"})",
                                           R"({"calling_method_name":"getNetworkStatus","calling_method_params":)"
                                           R"({"to_be_called":"getNetworkStatus"}})"));
}

TEST_F(NDKHelperTest, answersArriveInTheNextFrameAsTexts) {
    listen("Group", "facts", one);
    // Receivers get texts whatever the JSON type was. Fractions keep six significant digits, so
    // 1234567.0 arrives as 1.23457e+06. Booleans become 1 and 0, and null becomes an empty text.
    java.say(R"({"calling_method_name":"facts","calling_method_params":{"a":"x","b":7,"c":1.5,"d":1234567.0,)"
             R"("e":true,"f":false,"g":null}})");
    // An unknown name, a missing name and a text that is no JSON are dropped, and the valid
    // message after them still arrives.
    java.say(R"({"calling_method_name":"unknown"})");
    java.say(R"({"calling_method_params":{}})");
    java.say("no JSON");
    java.say(R"({"calling_method_name":"facts"})");
    EXPECT_TRUE(one->answers.empty());
    frame();
    EXPECT_THAT(one->answers, ElementsAre("a=x b=7 c=1.5 d=1.23457e+06 e=1 f=0 g=null ", ""));
}

// Messages named "executePurchase" are passed on as their raw text, even when cut off and
// unreadable. The name has to stand in the right place: a message that merely contains the word in
// its parameters is parsed as usual.
TEST_F(NDKHelperTest, rawAnswersAreKnownByTheirNameAlone) {
    listen("Purchases", "executePurchase", one);
    listen("Group", "shared", two);
    const char* purchase = R"({"calling_method_name":"executePurchase","calling_method_params":{"id":"7"}})";
    const char* damaged = R"({"calling_method_name":"executePurchase","calling_method_params":{"id":)";
    java.say(R"({"calling_method_name":"shared","calling_method_params":{"text":"executePurchase"}})");
    java.say(purchase);
    java.say(damaged);
    frame();
    EXPECT_THAT(one->answers, ElementsAre(purchase, damaged));
    EXPECT_THAT(two->answers, ElementsAre("text=executePurchase "));
}

TEST_F(NDKHelperTest, theFirstRegisteredGetsTheAnswersUntilItsGroupGoes) {
    // Registering the same owner three times must not triple its answers.
    for (int i = 0; i < 3; ++i)
        listen("One", "event", one);
    listen("Two", "event", two);
    // A name registered without a method is accepted. Its message calls nothing, so the one answer
    // counted for this owner below comes from "event".
    NDKHelper::AddSelector("Three", "ignored", nullptr, two);
    java.say(R"({"calling_method_name":"event"})");
    java.say(R"({"calling_method_name":"ignored"})");
    frame();
    // The second owner registered for the same name gets nothing while the first is there. Once
    // group "One" is gone, the next event goes to it, which makes one answer each.
    NDKHelper::RemoveSelectorsInGroup("One");
    java.say(R"({"calling_method_name":"event"})");
    frame();
    EXPECT_EQ(one->answers.size(), 1);
    EXPECT_EQ(two->answers.size(), 1);
}
