#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Layers/ControlSystems/Lobby/BottomBarLayer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/TopInfoBarLayer.h"
#include "Engine/Base/Log.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

/// The sample game's own bars.
TEST_F(Stage, barsFindAllTheirNodes) {
    const SampleContent content;
    std::string faults;
    const auto sink = engine::setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>") || line.ends_with("specified.") || line.ends_with("not present."))
            faults.append(line) += '\n';
    });
    for (engine::Node* bar : std::initializer_list<engine::Node*>{TopInfoBarLayer::create(), BottomBarLayer::create()})
        scene->addChild(bar);
    step();
    EXPECT_EQ(faults, "");
    engine::setLogSink(sink);
    scene->removeAllChildren();
    step();
    IocContainer::reset();
}
