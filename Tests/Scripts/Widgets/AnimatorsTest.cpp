/*
 * Runs the animator components on small graphs written as text, whose clips move x so that the
 * position tells which picture is showing. The tests start a movement, let time pass or switch the
 * object off, and then look at x and at whether the returned task has ended. Most of the cases
 * concern moments when the object is inactive, destroyed or given a very long frame.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Widgets/Animation/AbstractLayeredAnimator.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {
namespace {

// Shown ends at x 100 and Hidden at x 0, each after 0.5 seconds. Idle plays no clip and can only
// leave for Shown. Just Shown carries the behaviour that reports state changes.
constexpr const char* SHOW_HIDE = R"(
int State = 0
clip show 0.5s x 0 100 linear
clip hide 0.5s x 100 0 linear
layer Base
  state Idle
  state Hidden clip=hide
  state Shown  clip=show behaviour=CallbackStateMachineBehaviour
  Idle   -> Shown  State = 1
  Hidden -> Shown  State = 1
  Shown  -> Hidden State = 0
)";

// Play is the first state, so without a component to hold it the effect would run from 10 to 20 by
// itself.
constexpr const char* EFFECT = R"(
clip play 1s x 10 20 linear
layer Base
  state Play clip=play
)";

// Members are built in this order, so the stage stands before the object is created. The graph
// belongs to the fixture, which destroys it before the members go.
struct Fixture {
    Stage stage;
    Ref<AnimatorGraph> graph;
    GameObject& object = GameObject::Create("Panel");
    explicit Fixture(const char* inGraph) : graph(AnimatorGraph::Parse(inGraph, "Test.graph"))
    {
        object.AddComponent<Animator>().SetGraph(graph);
    }
    ~Fixture() { DestroyNow(graph); }
    float X() const { return object.GetTransform().LocalPosition().x; }
};

TEST(VisibleAnimator, ShowsHidesAndSkips)
{
    Fixture f(SHOW_HIDE);
    auto& visible = f.object.AddComponent<VisibleAnimator>();
    const double begin = Time::Now();
    f.stage.Await(visible.Show({}));
    EXPECT_NEAR(Time::Now() - begin, 0.5, 0.1);
    EXPECT_NEAR(f.X(), 100, 0.1);
    // Skipping brings x to 0 without waiting out the 0.5 seconds of the clip.
    f.stage.Await(visible.HideWithSkip({}));
    f.stage.Frame();
    EXPECT_NEAR(f.X(), 0, 0.1) << "hidden within a few frames";
    f.stage.Pass(1);
    f.stage.Await(visible.HideWithSkip({})); // there is nothing left to hide
    f.object.SetActive(false);
    f.object.SetActive(true);
    f.stage.Frame();
    EXPECT_NEAR(f.X(), 0, 0.1) << "what was hidden comes back hidden";

    const Task<> show = visible.Show({});
    // Destroying the object cancels the wait, whereas merely deactivating it, as in a later test,
    // lets the task end normally.
    DestroyNow(&f.object);
    EXPECT_THROW(f.stage.Await(show), Cancelled);
}

TEST(VisibleAnimator, WaitsForEachMovement_AlsoLongAfterTheLastOne)
{
    Fixture f(SHOW_HIDE);
    auto& visible = f.object.AddComponent<VisibleAnimator>();
    f.stage.Await(visible.Show({}));
    // By now the show clip is long over. A Hide that took that finished state for its own end
    // would return with x still at 100.
    f.stage.Pass(1);
    f.stage.Await(visible.Hide({}));
    EXPECT_NEAR(f.X(), 0, 0.1);
}

TEST(VisibleAnimator, IsHiddenAfterFramesThatOutlastItsClip)
{
    Fixture f(SHOW_HIDE);
    auto& visible = f.object.AddComponent<VisibleAnimator>();
    f.stage.Await(visible.Show({}));
    const Task<> hiding = visible.HideWithSkip({});
    // One step of 5 runs far past the clip of 0.5, and the task must still notice that it has
    // ended.
    f.object.GetComponent<Animator>()->Update(5);
    f.stage.Await(hiding);
    EXPECT_NEAR(f.X(), 0, 0.1);
}

TEST(VisibleAnimator, BeginsToPlayHoweverLongTheFrameWas)
{
    Fixture f(SHOW_HIDE);
    auto& visible = f.object.AddComponent<VisibleAnimator>();
    f.stage.Frame(5);
    const Task<> showing = visible.Show({});
    // A step of no length comes first, then a turn much longer than the clip; the movement must
    // still count as playing.
    f.object.GetComponent<Animator>()->Update(0);
    FrameLoop::TurnByHand(5);
    EXPECT_TRUE(visible.IsPlayng());
}

TEST(VisibleAnimator, WaitsForAnObjectThatWasNeverActive)
{
    Fixture f(SHOW_HIDE);
    f.object.SetActive(false);
    const Task<> show = f.object.AddComponent<VisibleAnimator>().Show({});
    f.stage.Pass(2);
    EXPECT_FALSE(show.IsDone());
    f.object.SetActive(true);
    f.stage.Await(show);
    EXPECT_NEAR(f.X(), 100, 0.1);
}

TEST(VisibleAnimator, KeepsNobodyWaitingForAnObjectThatIsPutAway)
{
    Fixture f(SHOW_HIDE);
    const Task<> show = f.object.AddComponent<VisibleAnimator>().Show({});
    f.stage.Pass(0.2);
    // About 0.2 of 0.5 seconds have played, so x is somewhere near 40. The task ends here, and on
    // its return the object stands at 100, not where it was stopped.
    f.object.SetActive(false);
    f.stage.Await(show);
    f.object.SetActive(true);
    f.stage.Frame();
    EXPECT_NEAR(f.X(), 100, 0.1) << "it comes back as it was to become";
}

TEST(VisibleAnimator, BeginsHiddenWithoutHidingFirst)
{
    // The hide clip starts at 100, so simply playing it would flash the object for a moment. After
    // one frame x must already be 0.
    Fixture f(R"(
int State = 0
clip hide 0.5s x 100 0 linear
layer Base
  state Hidden clip=hide
)");
    f.object.AddComponent<VisibleAnimator>();
    f.stage.Frame();
    EXPECT_NEAR(f.X(), 0, 0.1);
}

TEST(OneShotAnimator, WaitsOnItsFirstPictureUntilItIsPlayed)
{
    Fixture f(EFFECT);
    f.object.SetActive(false);
    auto& effect = f.object.AddComponent<OneShotAnimator>();
    const Task<> early = effect.Play({});
    f.stage.Pass(3);
    EXPECT_FALSE(early.IsDone()) << "an effect that was never shown waits";
    f.object.SetActive(true);
    f.stage.Await(early);
    EXPECT_NEAR(f.X(), 20, 0.1);
    // Holds the first picture: after 2 seconds, twice the clip's length, x is still 10. Skip then
    // jumps to 20 without a frame in between.
    effect.Standby();
    f.stage.Pass(2);
    EXPECT_NEAR(f.X(), 10, 0.1);
    EXPECT_TRUE(effect.IsAnimationStanby());
    effect.Skip();
    EXPECT_NEAR(f.X(), 20, 0.1);
}

class StateListener final : public AbstractAnimator {
    COMPONENT(StateListener, AbstractAnimator)
public:
    int m_entered = 0;
    void OnStateEnter(Animator&, AnimatorStateInfo, int) override { ++m_entered; }
};
VIEW(StateListener)

TEST(AbstractAnimator, HearsStatesWhileItIsEnabled)
{
    Fixture f(SHOW_HIDE);
    auto& listener = f.object.AddComponent<StateListener>();
    listener.AnimatorRef()->SetInteger("State", 1);
    f.stage.Frame();
    EXPECT_EQ(listener.m_entered, 1);
    EXPECT_TRUE(listener.IsStatePlaying("Base.Shown"));
    EXPECT_FALSE(listener.IsStatePlaying(""));
    listener.SetEnabled(false);
    // State is still 1, so Hidden leads straight back to Shown within the two frames. That second
    // entry must not reach the disabled listener.
    listener.AnimatorRef()->Play("Hidden");
    f.stage.Frame(2);
    EXPECT_EQ(listener.m_entered, 1);
}

}
}
