package com.easyndk.classes;

/**
 * Floods the library from several threads. It sends each text back in a message, and posts it to the HTTP client, whose
 * reply it sends back as well.
 */
public class BridgeTest {
    static final int THREADS = 8;
    static final int TEXTS = 500;

    /** One turn of the GL thread. */
    static native void frame();

    public static void main(String[] arguments) throws InterruptedException {
        System.loadLibrary("casino");
        System.loadLibrary("bridgetest");
        frame();

        for (int i = 0; i < THREADS; ++i) {
            final int thread = i;
            new Thread(() -> {
                for (int text = 0; text < TEXTS; ++text)
                    AndroidNDKHelper.CPPNativeCallHandler(
                        "{\"calling_method_name\":\"text\",\"calling_method_params\":\"" + thread + " \uD83C\uDFB0 "
                        + text + "\"}");
                AndroidNDKHelper.NativeForceRedraw();
            }).start();
        }

        final long end = System.nanoTime() + 60_000_000_000L;
        while (AndroidNDKHelper.messages.size() < 2 * THREADS * TEXTS && System.nanoTime() < end)
            frame();
        AndroidNDKHelper.httpClient.shutdown();

        for (String name : new String[] {"heard", "fetched"})
            for (int thread = 0; thread < THREADS; ++thread)
                for (int text = 0; text < TEXTS; ++text) {
                    String message = "{\"calling_method_name\":\"" + name + "\",\"calling_method_params\":\"" + thread
                        + " \\uD83C\\uDFB0 " + text + "\"}";
                    if (!AndroidNDKHelper.messages.remove(message))
                        throw new AssertionError("missing: " + message);
                }
        if (!AndroidNDKHelper.messages.isEmpty())
            throw new AssertionError("too many: " + AndroidNDKHelper.messages);
        System.out.println("all messages passed");
    }
}
