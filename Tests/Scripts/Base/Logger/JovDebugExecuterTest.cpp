/*
 * Checks that an action added from another thread runs once in each frame until it removes itself,
 * which it may do while running: of four frames, two are counted.
 */
#include "Scripts/Base/Logger/JovDebugExecuter.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"

namespace Morvek {
namespace {

TEST(JovDebugExecuter, RunsInEveryFrameWhatAnyThreadAdded)
{
    Stage stage;
    auto& executer = GameObject::Create("Tools").AddComponent<JovDebugExecuter>();
    int frames = 0;
    JovDebugExecuter::Action count;
    count = std::make_shared<std::function<void()>>([&] {
        if (++frames == 2)
            executer.RemoveOnUpdateAction(count);
    });
    std::thread([&] { executer.AddOnUpdateAction(count); }).join();
    for (int i = 0; i < 4; ++i)
        stage.Frame();
    EXPECT_EQ(frames, 2);
}

}
}
