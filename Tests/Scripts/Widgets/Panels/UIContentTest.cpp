/*
 * Takes a controller with two panels through initialising, switching, cancelling and ending, and
 * compares the order in which the panels' hooks run. The panels write to one string in a Param
 * they share with the test: the object's name, the hook and "!" if the object is active at that
 * moment. Initialising hands the Param over before the first hook, since each note goes through
 * it.
 */
#include "Scripts/Widgets/Panels/UIContentController.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

struct Param final : IUIContentInitParam {
    std::string log;
    // How many frames onInactive takes; at 0 it ends without waiting.
    int framesToGo = 0;
};

class Panel final : public AbstractUIContent<Param> {
    COMPONENT(Panel, UIContent)
public:
    using UIContent::switchContent;

private:
    void note(std::string_view inWhat)
    {
        m_param->log += Format("{}{}{} ", GetGameObject().Name(), inWhat, GetGameObject().IsActive() ? "!" : "");
    }
    void initialize(Param& ioParam) override { m_param = &ioParam; }
    // The comma writes the note first and then returns an empty task, so this hook waits for
    // nothing.
    Task<> onInitialize(CancellationToken) override { return note("init"), Task<>(); }
    Task<> onFirstActive(CancellationToken) override { return note("first"), Task<>(); }
    Task<> onActive(std::any inParam, CancellationToken inToken) override
    {
        // A parameter must hold an int, or the cast throws. Without one the note reads "active0".
        note(Format("active{}", inParam.has_value() ? std::any_cast<int>(inParam) : 0));
        // Waiting a frame keeps the switch open long enough for the test to cancel it.
        co_await NextFrame(inToken);
    }
    Task<> onInactive(CancellationToken) override
    {
        note("inactive");
        if (m_param->framesToGo > 0)
            co_await Frames(m_param->framesToGo);
    }
    Task<> onTerminate(CancellationToken) override { return note("end"), Task<>(); }

    Param* m_param = nullptr;
};
VIEW(Panel)

class Tabs final : public AbstractUIContentController<Panel, Param> {
    COMPONENT(Tabs, UIContentController)
};
VIEW(Tabs)

TEST(UIContentController, ShowsOnePanelAtATime)
{
    GameStage stage;
    const Shared<Param> param = Make<Param>();
    const auto log = [&] { return std::exchange(param->log, {}); };
    auto& controller =
        *Clone(stage.ReadView("Tabs Tabs contentArray=[A B]\n  Panel A\n  Panel B", "Tabs")).GetComponent<Tabs>();
    stage.Await(controller.Initialize(param, {}));
    EXPECT_EQ(log(), "Ainit Binit ");
    EXPECT_THROW(controller.GetGameObject().Find("A")->GetComponent<Panel>()->switchContent(1, false),
                 std::logic_error);

    // The switch starts on the call itself, so the mask is locked before anybody awaits the task.
    const Task<> first = controller.SwitchContent(0, true, {});
    EXPECT_TRUE(stage.Manager().GetIsWallMaskLocked());
    stage.Await(first);
    stage.Await(controller.SwitchContent(1, 7, false, {}));
    // Panel 1 is already shown, so with false nothing is logged. With true, further down, it goes
    // inactive and active again, without a second "first".
    stage.Await(controller.SwitchContent(1, false, {}));
    // No "!" appears: the hooks run before a panel is shown and after it is hidden.
    EXPECT_EQ(log(), "Afirst Aactive0 Ainactive Bfirst Bactive7 ");
    stage.Await(controller.SwitchContent(1, true, {}));
    EXPECT_TRUE(controller.ActiveContent()->IsActive());
    EXPECT_EQ(log(), "Binactive Bactive0 ");

    CancellationSource source;
    const Task<> cancelled = controller.SwitchContent(0, false, source.Token());
    source.Cancel();
    EXPECT_THROW(stage.Await(cancelled), Cancelled);
    EXPECT_FALSE(stage.Manager().GetIsWallMaskLocked());
    // The index has moved on although its panel was not shown. Ending therefore still tells A that
    // it goes inactive.
    EXPECT_EQ(controller.ActiveContentIndex(), 0);
    EXPECT_FALSE(controller.ActiveContent()->IsActive());
    log();
    stage.Await(controller.Terminate({}));
    EXPECT_EQ(log(), "Ainactive Aend Bend ");

    param->framesToGo = 3;
    const Task<> late = controller.SwitchContent(1, false, {});
    Destroy(&controller.GetGameObject()); // the player has left the screen
    // The switch began before its controller was destroyed, so awaiting it must end in Cancelled.
    EXPECT_THROW(stage.Await(late), Cancelled);
}

}
}
