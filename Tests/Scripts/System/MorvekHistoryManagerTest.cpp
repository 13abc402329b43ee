/*
 * Checks the history that the back key walks through: scenes, and actions laid on top of them.
 * goBack listens to the quit and back streams, calls Back once for each given scene and returns
 * what was announced. The history is static, so each test makes a Stage first and builds its
 * entries from there.
 */
#include "Scripts/System/History/MorvekHistoryManager.h"

#include "Engine/Stage.h"

namespace Morvek {
namespace {

using History = MorvekHistoryManager;
using enum MorvekScene;

struct Arguments final : SceneArguments { };

// What going back leads to: "quit", or the name of a scene.
std::vector<std::string> goBack(std::initializer_list<MorvekScene> inCurrentScenes)
{
    std::vector<std::string> steps;
    auto quit = History::QuitObservable().SubscribeUnowned([&](Unit) { steps.push_back("quit"); });
    auto back = History::BackObservable().SubscribeUnowned([&](const History::Step& step) {
        steps.push_back(std::string(EnumName(step.scene)) + (step.arguments ? " with arguments" : ""));
    });
    for (const MorvekScene scene : inCurrentScenes)
        History::Back(scene);
    // The subscriptions have no owner and their lambdas refer to the local steps, so they must end
    // before the function returns.
    quit.End();
    back.End();
    return steps;
}
using Steps = std::vector<std::string>;

TEST(MorvekHistoryManager, LeadsBackThroughTheScenes)
{
    Stage stage;
    // With an empty history, back leads to Home.
    EXPECT_EQ(goBack({Forge}), Steps {"Home"});
    History::PushScene(Forge, {});
    History::PushScene(Home, {});
    // Pushing Home drops what lay before it, so back from there quits.
    EXPECT_EQ(History::Count(), 1u);
    EXPECT_EQ(goBack({Home}), Steps {"quit"});
    History::PushScene(Forge, {});
    // A second push of the current scene adds nothing: Home, Forge and Repair make 3.
    History::PushScene(Forge, {});
    History::UpdateArguments(Make<Arguments>());
    History::PushScene(Repair, {});
    EXPECT_EQ(History::Count(), 3u);
    EXPECT_EQ(goBack({Repair}), Steps {"Forge with arguments"});
    // The entry of the scene led to goes as well, so 3 becomes 1.
    EXPECT_EQ(History::Count(), 1u);

    for (int i = 0; i < 150; ++i)
        History::PushScene(i % 2 ? Forge : Repair, {});
    // The oldest entries fall out beyond 100.
    EXPECT_EQ(History::Count(), 100u);
}

TEST(MorvekHistoryManager, CallsBackActionsFirst)
{
    Stage stage;
    std::string calls;
    const auto push = [&](char name) { return History::PushAction([&calls, name] { calls += name; }); };
    // An action needs a scene to lie on.
    EXPECT_THROW(push('x'), std::logic_error);
    History::PushScene(Home, {});
    History::PushScene(Forge, {});
    push('a');
    const int second = push('b');
    push('c');
    History::ClearAction(7);
    EXPECT_EQ(goBack({Forge}), Steps());
    push('d');
    // Clearing b takes d, which lies above it, along. Back then calls a, and the next one leads
    // Home, so calls is "ca".
    History::ClearAction(second);
    EXPECT_EQ(goBack({Forge, Forge}), Steps {"Home"});
    EXPECT_EQ(calls, "ca");

    History::PushScene(Forge, {});
    push('e');
    History::PushScene(Repair, {});
    EXPECT_EQ(goBack({Repair}), Steps {"Forge"});
    // Leaving Forge for Repair dropped e.
    EXPECT_FALSE(History::HasAction());
}

}
}
