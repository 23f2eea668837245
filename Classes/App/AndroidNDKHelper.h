#pragma once

#include <jni.h>

// What the Java layer calls, from threads of its own. The texts and bytes wait for the GL thread.
extern "C" {

/// The answer to a message.
JNIEXPORT void JNICALL Java_com_easyndk_classes_AndroidNDKHelper_CPPNativeCallHandler(JNIEnv* environment, jclass,
                                                                                      jstring json);

/// The reply to an HTTP request.
JNIEXPORT void JNICALL Java_com_easyndk_classes_AndroidNDKHelper_CPPOkHttpCallHandler(JNIEnv* environment, jclass,
                                                                                      jlong requestId, jbyteArray body,
                                                                                      jboolean success, jint httpCode,
                                                                                      jlong requestSentTimestamp,
                                                                                      jlong callbackReceivedTimestamp);

/// The phone wants a fresh picture of a paused game.
JNIEXPORT void JNICALL Java_com_easyndk_classes_AndroidNDKHelper_NativeForceRedraw(JNIEnv* environment, jclass);
}
