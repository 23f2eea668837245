/*
 * Sends a text from Java through native code and back, twice. Echo returns it at once as "heard",
 * then passes it to a fetcher as the request's data and returns the response as "fetched". Java
 * drives all of this by calling frame repeatedly.
 */
#include <jni.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Cast.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"

namespace {

struct Echo : engine::Object {
    Echo() { NDKHelper::AddSelector("Echo", "text", &Echo::heard, this); }

    void heard(engine::Object* text) {
        SendMessageWithParams("heard", text);
        auto* fetcher = IocContainer::sharedInstance()->getFetcherFactory()->create(
            engine::String::create("http://server.example/"), this, &Echo::fetched, engine::cast<engine::String>(text));
        fetcher->setContentType(engine::String::create("text/plain"));
        fetcher->start();
    }

    void fetched(RemoteResponse* response) { SendMessageWithParams("fetched", response->getResponseString()); }
};

}  // namespace

extern "C" JNIEXPORT void JNICALL Java_com_easyndk_classes_BridgeTest_frame(JNIEnv*, jclass) {
    engine::AutoreleasePool pool;
    // Created in the first frame, so no text is heard before that. The strong pointer keeps it
    // alive when the frame's pool lets go of it.
    static const StrongPointer<Echo> echo = engine::autoreleased(new Echo);
    engine::Director::sharedDirector()->stepFrame(0.01f);
}
