/*
 * Checks state graphs and clips by running them on a stage and looking at the current state, at
 * positions and at a shared text. State behaviours and a bell component append to that text as
 * they are entered, left, enabled or called, so one string comparison covers both what happened
 * and in which order. Graphs are written as text and parsed in each test, and the tests destroy
 * them at their end. The last test gives the parser faulty graphs and compares its messages.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

// Shared by all tests here, so a test clears it just before the part whose calls it compares.
std::string s_heard;

// Writes "+" and "-" with the argument from the graph for a state, and bare brackets for a
// machine: Listener(closed) gives "+closed" on entry.
class Listener final : public StateBehaviour {
public:
    void OnStateEnter(Animator&, const AnimatorStateInfo&, int) override { s_heard += "+" + argument; }
    void OnStateExit(Animator&, const AnimatorStateInfo&, int) override { s_heard += "-" + argument; }
    void OnStateMachineEnter(Animator&, int) override { s_heard += "("; }
    void OnStateMachineExit(Animator&, int) override { s_heard += ")"; }
};
// Runs before main, so the name is known when a graph that says "behaviour=Listener" is parsed.
// The variable exists only for that call.
[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<Listener>("Listener");

class Bell final : public Component {
    COMPONENT(Bell, Component)
public:
    void Ring() { ++rings; }
    void Sound(const std::string& inTone) { s_heard += inTone; }
    int rings = 0;

protected:
    void onEnable() override { s_heard += "ring"; }
};
VIEW_WITH_METHODS(Bell, (), Ring, Sound)

constexpr const char* DOOR = R"(
int State = 0
trigger Knock
clip opening 1s x 0 100 linear
layer Base
  state Closed  behaviour=Listener(closed)
  state Open    clip=opening behaviour=Listener(open)
  machine Knocking behaviour=Listener
    state Once  behaviour=Listener(once)
    state Twice behaviour=Listener(twice)
    Once -> Twice  at end
    Twice -> exit  at 0.5
  Knocking -> Closed
  Closed -> Knocking  Knock
  any -> Open    State = 1
  Open -> Closed State = 0 for 0.5s
)";

// Puts the door graph on an object below a canvas. The stage is declared first because members are
// built in that order, and the objects need it. The graph is destroyed in the destructor's body,
// while the stage still exists.
struct Fixture {
    Stage stage;
    Ref<AnimatorGraph> graph = AnimatorGraph::Parse(DOOR, "Door.graph");
    GameObject& object = GameObject::Create("Door", &GameObject::Create("Canvas"));
    Animator& animator = object.AddComponent<Animator>();
    Fixture()
    {
        s_heard.clear();
        animator.SetGraph(graph);
        animator.Rebind();
    }
    ~Fixture() { DestroyNow(graph); }
    bool IsIn(std::string_view inState) const { return animator.GetCurrentState().nameHash == Animator::Hash(inState); }
};

TEST(Animator, FollowsItsGraph)
{
    Fixture f;
    f.stage.Pass(1.5);
    EXPECT_TRUE(f.IsIn("Closed"));
    EXPECT_GT(f.animator.GetCurrentState().normalizedTime, 1) << "time runs on, with or without a clip";
    s_heard.clear();
    f.animator.SetTrigger("Knock");
    f.stage.Frame();
    EXPECT_TRUE(f.IsIn("Once"));
    // Once has no clip but still comes to an end, within these 1.1 seconds. Twice then leaves
    // halfway through its own time, and the line "Knocking -> Closed" decides where the exit
    // leads.
    f.stage.Pass(1.1);
    EXPECT_TRUE(f.IsIn("Twice"));
    f.stage.Pass(0.5);
    EXPECT_TRUE(f.IsIn("Closed"));
    // The machine's brackets lie between the states' own calls: it is entered after Closed is left
    // and before Once is entered, and left after Twice and before Closed.
    EXPECT_EQ(s_heard, "-closed(+once-once+twice-twice)+closed");
}

TEST(Animator, MovesWhatItsClipsNameAndBlendsBack)
{
    Fixture f;
    f.animator.SetInteger("State", 1);
    f.stage.Frame();
    f.stage.Pass(0.5);
    auto& transform = f.object.GetTransform();
    // The clip moves x evenly from 0 to 100 in one second, so half a second gives about 50. The
    // tolerance of 2 is worth 0.02 seconds of movement.
    EXPECT_NEAR(transform.LocalPosition().x, 50, 2);
    // The last argument is a share of the clip's length, so 1 is its end, where x is 100. No frame
    // passes before the check.
    f.animator.Play("Open", 0, 1.f);
    EXPECT_NEAR(transform.LocalPosition().x, 100, 0.01) << "a jump shows at once";
    f.animator.SetInteger("State", 0);
    f.stage.Frame();
    EXPECT_TRUE(f.IsIn("Open")) << "the old state stays current while it blends";
    s_heard.clear();
    // Jumping during the blend leaves both states and enters Open anew. State is still 0, so the
    // half-second blend starts over and is done within the 0.6 seconds below, with x back at 0.
    f.animator.Play("Open", 0, 1.f);
    EXPECT_EQ(s_heard, "-open-closed+open") << "both were entered";
    f.stage.Pass(0.6);
    EXPECT_TRUE(f.IsIn("Closed"));
    EXPECT_NEAR(transform.LocalPosition().x, 0, 0.01);
}

// The second step runs from 0.85 to 1.10 seconds, past both the bell's switch at 0.9 and the
// clip's end at 1. With Hush the state is left before the switch, so nothing rings. Without it the
// clip's last values are applied first, which enables the bell once, and then Silent puts it back
// to inactive.
TEST(Animator, ShowsTheEndOfAClipThatALongFrameEnds)
{
    Stage stage;
    const Ref<AnimatorGraph> graph = AnimatorGraph::Parse(R"(
trigger Hush
clip toll 1s Bell.active 0 1 @0.9
layer Base
  state Tolling clip=toll
  state Silent
  Tolling -> Silent  Hush
  Tolling -> Silent  at end
)",
                                                          "Tower.graph");
    GameObject& tower = GameObject::Create("Tower");
    GameObject& bell = GameObject::Create("Bell", &tower);
    // Inactive before the component is added, so that only the clip can cause onEnable.
    bell.SetActive(false);
    bell.AddComponent<Bell>();
    auto& animator = tower.AddComponent<Animator>();
    animator.SetGraph(graph);
    for (const auto& [isHushed, expected] : {std::pair {true, ""}, std::pair {false, "ring"}}) {
        animator.Rebind();
        animator.Update(0.85f);
        // Cleared between the two steps, so only the long one is judged.
        s_heard.clear();
        if (isHushed)
            animator.SetTrigger("Hush");
        animator.Update(0.25f);
        EXPECT_EQ(animator.GetCurrentState().nameHash, Animator::Hash("Silent"));
        EXPECT_EQ(s_heard, expected);
        EXPECT_FALSE(bell.IsActive());
    }
    DestroyNow(graph);
}

TEST(Animator, CallsEachEventOnceWhereverFramesEnd)
{
    Stage stage;
    GameObject& tower = GameObject::Create("Tower");
    auto& bell = tower.AddComponent<Bell>();
    std::string clip = "clip toll 0.6s";
    // Events lie at 0, 1/60, 2/60 and so on up to 35/60, just short of the clip's 0.6 seconds. One
    // that falls where two frames meet would be counted twice if both claimed it, or lost if
    // neither did. The clip doesn't loop, so the count must stay at 36 for the rest of the second.
    for (int i = 0; i < 36; ++i)
        clip += Format(", call {} Ring", float(i) / 60);
    const Ref<AnimatorGraph> graph =
        AnimatorGraph::Parse(clip + "\nlayer Base\n  state Tolling clip=toll", "Tower.graph");
    tower.AddComponent<Animator>().SetGraph(graph);
    stage.Pass(1);
    EXPECT_EQ(bell.rings, 36);
    DestroyNow(graph);
}

TEST(Animator, IsSeenAtItsBeginningHoweverLateItComesInAFrame)
{
    Stage stage;
    const Ref<AnimatorGraph> graph =
        AnimatorGraph::Parse("clip fall 1s y 30 0\nlayer Base\n  state Falling clip=fall", "Leaf.graph");
    GameObject& leaf = GameObject::Create("Leaf");
    leaf.SetActive(false);
    leaf.AddComponent<Animator>().SetGraph(graph);
    // Taking the closure and the reference by value keeps both in the coroutine, which goes on
    // after this call has returned.
    const auto drop = [](this auto, Ref<GameObject> object) -> Task<> {
        co_await NextFrame({}, Phase::LateUpdate);
        object->SetActive(true);
    };
    drop(&leaf).Forget();
    stage.Frame();
    // Exactly 30 means the clip's first value is applied in the very frame of activation, with no
    // time run off yet.
    EXPECT_EQ(leaf.GetTransform().LocalPosition().y, 30);
    DestroyNow(graph);
}

TEST(Animator, BeginsAnewWithItsObjectButNotWithItself)
{
    Fixture f;
    f.animator.Play("Open", 0, 0.5f);
    f.animator.SetEnabled(false);
    f.stage.Pass(1);
    f.animator.SetEnabled(true);
    // Checked before another frame runs, because State is 0 and a frame would start the blend to
    // Closed. Switching off the component keeps the state, while switching off the object returns
    // to the first one.
    EXPECT_TRUE(f.IsIn("Open"));
    f.object.SetActive(false);
    f.object.SetActive(true);
    EXPECT_TRUE(f.IsIn("Closed"));
}

TEST(SimpleAnimation, PlaysAgainAfterItsObjectWasAway)
{
    Stage stage;
    GameObject& object = GameObject::Create("Flag");
    auto& animation = object.AddComponent<SimpleAnimation>();
    animation.AddClip(AnimationClip::Parse("raise 1s y 0 10 linear"));
    animation.Play("raise");
    object.SetActive(false);
    stage.Frame();
    EXPECT_FALSE(animation.IsPlaying("raise"));
    object.SetActive(true);
    // The clip was stopped along with its object, so it is played anew. 1.1 seconds outlast its
    // one second, and y stays at the final 10.
    animation.Play("raise");
    stage.Pass(1.1);
    EXPECT_EQ(object.GetTransform().LocalPosition().y, 10);
}

TEST(SimpleAnimation, CallsInOrderAlsoWhereItBeginsAgain)
{
    Stage stage;
    stage.SetFrameSeconds(0.3);
    GameObject& tower = GameObject::Create("Tower");
    tower.AddComponent<Bell>();
    auto& animation = tower.AddComponent<SimpleAnimation>();
    // Calls are due at 0.05, 0.35, 0.45, 0.75 and 0.85 seconds, while frames end at multiples of
    // 0.3. The frame from 0.3 to 0.6 thus holds the end of one round and the beginning of the
    // next, and must call dong before ding. Six frames reach 1.8 seconds, so only the beginning of
    // the text is compared.
    animation.AddClip(AnimationClip::Parse("toll 0.4s loop, call 0.05 Sound(ding), call 0.35 Sound(dong)"));
    s_heard.clear();
    animation.Play("toll");
    stage.Frame(6);
    EXPECT_TRUE(s_heard.starts_with("dingdongdingdongding")) << s_heard;
}

TEST(AnimatorGraph, NamesTheLineThatIsWrong)
{
    Stage stage;
    // Each message begins with the graph's name and the faulty line, counted from 1.
    for (const auto& [text, expected] : std::map<std::string, std::string> {
             {"layer Base\n  state A\n  state B clipp=x", "Bad.graph:3: A state has no \"clipp\""},
             {"layer Base\n  state A\n  A -> C", "Bad.graph:3: There is no state \"C\" here"},
             {"clip", "Bad.graph:1: A clip begins with its name and its length: \"show 0.2s\""},
             {"clip show 1s glow 0 1", "Bad.graph:1: Nothing called \"glow\" can be animated"},
             {"clip show 1s alpha 0 1 @1.5", "Bad.graph:1: \"@1.5\" lies beyond the clip's end"}}) {
        try {
            AnimatorGraph::Parse(text, "Bad.graph");
            // Reached only if the faulty text was accepted without an exception.
            ADD_FAILURE() << text;
        } catch (const std::runtime_error& failure) {
            EXPECT_EQ(failure.what(), expected);
        }
    }
}

}
}
