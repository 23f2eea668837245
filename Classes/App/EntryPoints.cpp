#include "Platform/JavaEnvironment.h"

/// The app has loaded the library.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    platform::Java::setVirtualMachine(machine);
    return JNI_VERSION_1_4;
}
