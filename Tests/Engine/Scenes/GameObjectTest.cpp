/*
 * Pins down the order in which game objects and scenes call their components, and what clones,
 * references, routines and tasks do when an object goes. Probe notes its hooks with the name of
 * its object in s_calls, which the tests share; takeCalls hands that list over and empties it, so
 * a test calls it after its setup to drop what that left, then compares what comes next.
 * Placeholder swaps itself for Replacement as it wakes, and Keystone pulls down another object as
 * it is destroyed. The Stage runs the game, and its Frame moves it on.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

std::vector<std::string> s_calls;

class Probe final : public Component {
    COMPONENT(Probe, Component)
public:
    void SetFriend(Component* inFriend) { m_friend = inFriend; }
    Component* Friend() const { return m_friend.Get(); }
    // Notes a step before it yields, so the first step falls inside StartRoutine and the later
    // ones on frames.
    Routine Count()
    {
        for (int i = 0; i < 3; ++i) {
            note("step");
            co_yield Routine::Frame();
        }
    }
    // The wait hangs on the component's own token, so destroying the component ends the task
    // before it can note anything.
    Task<> WaitAndNote(double inSeconds)
    {
        co_await Delay(inSeconds, DestroyToken());
        note("waited");
    }

protected:
    void awake() override { note("awake"); }
    void onEnable() override { note("enable"); }
    void start() override { note("start"); }
    void update() override { note("update"); }
    void onDisable() override { note("disable"); }
    void onDestroy() override { note("destroy"); }

private:
    void note(std::string_view inWhat) { s_calls.push_back(Format("{} {}", GetGameObject().Name(), inWhat)); }
    Ref<Component> m_friend;
};
VIEW(Probe, m_friend)

// Has another take its place as it wakes.
class Placeholder : public Component {
    COMPONENT(Placeholder, Component)
public:
    int m_number = 0;
    Ref<Component> m_self;

protected:
    void awake() override;
};
VIEW(Placeholder, m_number, m_self)

class Replacement final : public Placeholder {
    COMPONENT(Replacement, Placeholder)
private:
    void awake() override { s_calls.push_back(Format("awake with {}", m_number)); }
};
VIEW(Replacement)

void Placeholder::awake() { GetGameObject().Replace(*this, Replacement::StaticType()); }

// Takes something else with it.
class Keystone final : public Component {
    COMPONENT(Keystone, Component)
public:
    Ref<GameObject> m_building;

private:
    void onDestroy() override { DestroyNow(m_building); }
};
VIEW(Keystone)

std::vector<std::string> takeCalls() { return std::exchange(s_calls, {}); }
using Calls = std::vector<std::string>;

TEST(GameObject, HooksRunInOrder)
{
    Stage stage;
    takeCalls();
    GameObject& parent = GameObject::Create("A");
    parent.SetActive(false);
    GameObject::Create("B", &parent).AddComponent<Probe>();
    parent.AddComponent<Probe>();
    // An inactive parent holds back even awake, for its own component and its child's.
    EXPECT_EQ(takeCalls(), Calls());
    parent.SetActive(true);
    // Both wake before either is enabled, and the parent comes first although its Probe was added
    // second.
    EXPECT_EQ(takeCalls(), (Calls {"A awake", "B awake", "A enable", "B enable"}));
    stage.Frame();
    EXPECT_EQ(takeCalls(), (Calls {"A start", "B start", "A update", "B update"}));
    parent.GetComponent<Probe>()->StartRoutine(parent.GetComponent<Probe>()->Count());
    parent.SetActive(false);
    stage.Frame();
    // The one step ran inside StartRoutine; the frame adds none, as the object is inactive by
    // then.
    EXPECT_EQ(takeCalls(), (Calls {"A step", "A disable", "B disable"}));
    parent.SetActive(true);
    DestroyNow(&parent);
    // Disabling goes from parent to child, destroying from child to parent, so a parent's
    // onDestroy comes when its child's is done.
    EXPECT_EQ(takeCalls(), (Calls {"A enable", "B enable", "A disable", "B disable", "B destroy", "A destroy"}));
}

TEST(GameObject, CopiesPointIntoThemselves)
{
    Stage stage;
    GameObject& original = GameObject::CreateTemplate("Original");
    GameObject& child = GameObject::Create("Child", &original);
    Probe& probe = original.AddComponent<Probe>();
    probe.SetFriend(&child.AddComponent<Probe>());
    static_cast<RectTransform&>(child.GetTransform()).SetSize({30, 40});
    takeCalls();

    GameObject& copy = Clone(original);
    Component* const inner = copy.GetComponent<Probe>()->Friend();
    ASSERT_TRUE(inner);
    EXPECT_EQ(&inner->GetGameObject(), copy.Find("Child"));
    EXPECT_EQ(static_cast<RectTransform&>(inner->GetTransform()).Size(), (Vec2 {30, 40}));
    EXPECT_EQ(takeCalls().size(), 4u);

    const Ref<Component> ref = inner;
    // Destroy leaves the object in place until a frame has run; from then on the reference reads
    // as empty, and following it throws.
    Destroy(&copy);
    EXPECT_TRUE(ref);
    stage.Frame();
    EXPECT_FALSE(ref);
    EXPECT_THROW(ref->IsEnabled(), std::logic_error);
    DestroyNow(&original);
}

TEST(GameObject, AReplacementHasTheFieldsBeforeItWakes)
{
    Stage stage;
    GameObject& object = GameObject::CreateTemplate("A");
    auto& placeholder = object.AddComponent<Placeholder>();
    placeholder.m_number = 7;
    placeholder.m_self = &placeholder;
    object.AddComponent<Probe>();
    takeCalls();

    const GameObject& copy = Clone(object);
    // The number had reached the replacement before that woke, and the Probe behind it still wakes
    // in its turn.
    EXPECT_EQ(takeCalls(), (Calls {"awake with 7", "A awake", "A enable"}));
    const auto replacement = copy.GetComponent<Placeholder>();
    EXPECT_EQ(&replacement->GetType(), &Replacement::StaticType());
    EXPECT_EQ(replacement->m_self, replacement);
    EXPECT_EQ(copy.Components().size(), 3); // with the transform
    EXPECT_THROW(GameObject::Create("B").Replace(copy.GetTransform(), Probe::StaticType()), std::logic_error);
    DestroyNow(&object);
}

TEST(GameObject, RoutinesStepOnceAFrame)
{
    Stage stage;
    Probe& probe = GameObject::Create("A").AddComponent<Probe>();
    probe.StartRoutine(probe.Count());
    probe.StopRoutines();
    probe.StartRoutine(probe.Count());
    // Both first steps ran inside StartRoutine and are dropped here, so the frame shows the second
    // routine alone; a count of 2 would mean that the stopped one lives on.
    takeCalls();
    stage.Frame();
    EXPECT_EQ(std::ranges::count(takeCalls(), "A step"), 1);
}

TEST(GameObject, APartMayTakeTheWholeWithIt)
{
    Stage stage;
    const size_t living = Object::LivingCount();
    GameObject& house = GameObject::Create("House");
    GameObject& stone = GameObject::Create("Stone", &house);
    stone.AddComponent<Keystone>().m_building = &house;
    DestroyNow(&stone);
    Keystone& keystone = GameObject::Create("House").AddComponent<Keystone>();
    keystone.m_building = &keystone.GetGameObject();
    DestroyNow(&keystone);
    // Back at the count from before, whether the building falls by a child's component or by its
    // own.
    EXPECT_EQ(Object::LivingCount(), living);
}

TEST(GameObject, TasksEndWithTheirComponent)
{
    Stage stage;
    const size_t running = TaskState::RunningCount();
    GameObject& object = GameObject::Create("A");
    const Task<> task = object.AddComponent<Probe>().WaitAndNote(5);
    DestroyNow(&object);
    stage.Frame(2);
    EXPECT_TRUE(task.HasFailed());
    EXPECT_EQ(TaskState::RunningCount(), running);
}

TEST(Scenes, ChangeInOneOrder)
{
    Stage stage;
    GameObject& content = GameObject::CreateTemplate("Second");
    GameObject::Create("New", &content).AddComponent<Probe>();
    GameObject::Create("Other", &content).AddComponent<Probe>();
    Scenes::SetSource(
        [&content](const std::string& name) -> Ref<GameObject> { return name == "Second" ? &content : nullptr; });
    GameObject::Create("Old").AddComponent<Probe>();
    GameObject& kept = GameObject::Create("Kept");
    kept.KeepAcrossScenes();
    Scenes::Loaded().Subscribe(kept.GetTransform(), [](const std::string&) { s_calls.push_back("loaded"); });
    takeCalls();

    // A failed load leaves the old scene standing: Old is still there to be disabled below.
    EXPECT_THROW(stage.Await(Scenes::Load("Missing")), std::runtime_error);
    takeCalls();
    const Task<> load = Scenes::Load("Second");
    stage.Frame();
    EXPECT_TRUE(load.IsDone());
    // The old scene goes completely before the new one wakes, and subscribers hear of the load
    // after enable but before the first start.
    EXPECT_EQ(takeCalls(),
              (Calls {"Old disable", "Old destroy", "New awake", "Other awake", "New enable", "Other enable", "loaded",
                      "New start", "Other start", "New update", "Other update"}));
    // New and Other, which hung under the content, are roots now, next to Kept.
    EXPECT_EQ(Scenes::Roots().size(), 3u);
    DestroyNow(&content);
}

// What a wait puts back may be anywhere in its scene.
TEST(Scenes, WaitsEndWhileTheirSceneIsWhole)
{
    Stage stage;
    GameObject& content = GameObject::CreateTemplate("Next");
    Scenes::SetSource([&content](const std::string&) -> Ref<GameObject> { return &content; });
    GameObject& parent = GameObject::Create("Parent");
    const std::vector<Ref<GameObject>> others {&GameObject::Create("Child", &parent), &GameObject::Create("Later")};
    int found = 0;
    // Runs as Parent is destroyed and counts who still lives: 2 means that tokens are cancelled
    // before a child or a later root goes.
    const CancellationRegistration wait = parent.AddComponent<Probe>().DestroyToken().OnCancel(
        [&] { found = int(std::ranges::count_if(others, [](const auto& other) { return bool(other); })); });
    stage.Await(Scenes::Load("Next"));
    EXPECT_EQ(found, 2);
    DestroyNow(&content);
}

}
}
