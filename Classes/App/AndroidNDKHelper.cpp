#include "Classes/App/AndroidNDKHelper.h"

#include "Classes/Server/Transport/FetcherConnector.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Engine/Director/Director.h"
#include "Platform/JavaEnvironment.h"

void Java_com_easyndk_classes_AndroidNDKHelper_CPPNativeCallHandler(JNIEnv* environment, jclass, jstring json) {
    if (json)
        NDKHelper::receiveMessage(platform::Java::textFrom(environment, json));
}

void Java_com_easyndk_classes_AndroidNDKHelper_CPPOkHttpCallHandler(JNIEnv* environment, jclass, jlong requestId,
                                                                    jbyteArray body, jboolean success, jint httpCode,
                                                                    jlong requestSentTimestamp,
                                                                    jlong callbackReceivedTimestamp) {
    FetcherConnector::responseReceived({static_cast<std::int32_t>(requestId),
                                        platform::Java::bytesFrom(environment, body), success != JNI_FALSE, httpCode,
                                        requestSentTimestamp, callbackReceivedTimestamp});
}

void Java_com_easyndk_classes_AndroidNDKHelper_NativeForceRedraw(JNIEnv*, jclass) {
    engine::Director::sharedDirector()->forceRedraw();
}
