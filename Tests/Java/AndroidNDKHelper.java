package com.easyndk.classes;

import java.util.Set;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

/** The Java side of the bridge, as far as a test needs it. */
public class AndroidNDKHelper {
    static final Set<String> messages = ConcurrentHashMap.newKeySet();
    static final ExecutorService httpClient = Executors.newFixedThreadPool(4);

    static native void CPPNativeCallHandler(String json);

    static native void CPPOkHttpCallHandler(long requestId, byte[] body, boolean success, int httpCode,
        long requestSentTimestamp, long callbackReceivedTimestamp);

    static native void NativeForceRedraw();

    static void RecieveCppMessage(String json) {
        if (!messages.add(json))
            throw new IllegalStateException("came twice: " + json);
    }

    static void RecieveOkHttpRequest(long requestId, String url, String contentType, String sessionData, String body,
        int connectTimeout, int readTimeout) {
        httpClient.execute(() -> CPPOkHttpCallHandler(requestId, body.getBytes(), true, 200, 1, 2));
    }
}
