#pragma once

#include "Platform/JavaEnvironment.h"

// What the app's Java layer calls. The three readers may run on any thread, once the application has started.
extern "C" {

/// The app has loaded the library.
JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*);

/// There is a new surface to draw on, so many pixels large: the first one starts the application, later ones replace a
/// GL context that was lost.
JNIEXPORT void JNICALL Java_com_morvane_zuvquellar_helper_GameRenderer_nativeInit(JNIEnv*, jobject, jint width,
                                                                                  jint height);

JNIEXPORT jlong JNICALL Java_com_morvane_zuvquellar_helper_NativeCodeReader_getUserID(JNIEnv*, jclass);
JNIEXPORT jlong JNICALL Java_com_morvane_zuvquellar_helper_NativeCodeReader_getSessionVizidEventNumber(JNIEnv*, jclass);
/// Seconds since 1970.
JNIEXPORT jdouble JNICALL Java_com_morvane_zuvquellar_helper_NativeCodeReader_getClientLaunchTimeStamp(JNIEnv*, jclass);
}
