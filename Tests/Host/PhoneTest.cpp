/*
 * Checks that messages between the program and the simulated phone arrive in both directions.
 * Answers come later, so each step waits until their effect shows.
 */
#include "Host/Phone/Phone.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Tests/Host/LocalWorld.h"

namespace {

struct Listener : engine::Object {
    // The answer is registered under this group, so it is withdrawn before the object goes; a late
    // one would otherwise reach a listener that no longer exists.
    ~Listener() override { NDKHelper::RemoveSelectorsInGroup("Listener"); }
    void heard(engine::Object* parameters) { heardParameters = engine::cast<engine::Dictionary>(parameters); }
    StrongPointer<engine::Dictionary> heardParameters;
};

}  // namespace

TEST(Phone, answersOverTheBridge) {
    LocalWorld world;
    auto* devices = IocContainer::sharedInstance()->getDeviceManager();
    EXPECT_TRUE(world.waitFor([&] { return devices->getInternetConnectionType() == InternetConnectionTypeWiFi; }));
    // Nobody asked this time: the phone reports the change by itself, and the device manager has
    // to take it over.
    world.phone.tell("getNetworkStatus", {{"status", "none"}});
    EXPECT_TRUE(world.waitFor([&] { return devices->getInternetConnectionType() == InternetConnectionTypeOffline; }));

    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    SendMessageForAnswer("Listener", "somethingNew", &Listener::heard, listener);
    // Even a message made up for this test gets an answer, and it has to be a dictionary, or the
    // cast leaves the pointer null.
    EXPECT_TRUE(world.waitFor([&] { return listener->heardParameters; }));
}
