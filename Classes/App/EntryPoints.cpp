#include "Classes/App/EntryPoints.h"

#include <memory>

#include "Classes/App/AppDelegate.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Render/Renderer.h"

jint JNI_OnLoad(JavaVM* machine, void*) {
    platform::Java::setVirtualMachine(machine);
    return JNI_VERSION_1_4;
}

void Java_com_morvane_zuvquellar_helper_GameRenderer_nativeInit(JNIEnv*, jobject, jint width, jint height) {
    auto* director = engine::Director::sharedDirector();
    if (engine::Application::sharedApplication()) {
        director->getRenderer()->contextWasReplaced();
        engine::NotificationCenter::sharedNotificationCenter()->postNotification("event_come_to_foreground");
        return;
    }
    director->setFrameSize({static_cast<float>(width), static_cast<float>(height)});
    static std::unique_ptr<AppDelegate> application;
    application = std::make_unique<AppDelegate>();
    application->run();
}

jlong Java_com_morvane_zuvquellar_helper_NativeCodeReader_getUserID(JNIEnv*, jclass) {
    return locator()->getActivePlayerService()->getUserIdThreadSafe();
}

jlong Java_com_morvane_zuvquellar_helper_NativeCodeReader_getSessionVizidEventNumber(JNIEnv*, jclass) {
    return locator()->getVizidTracker()->getSessionEventNumber();
}

jdouble Java_com_morvane_zuvquellar_helper_NativeCodeReader_getClientLaunchTimeStamp(JNIEnv*, jclass) {
    return locator()->getVizidTracker()->getClientLaunchTimestamp();
}
