/*
 * Plays clips on game objects frame by frame, either through a graph of states with parameters,
 * transitions and layers, or singly by name. AnimatorSystem keeps both kinds of component in one
 * list and moves them on in the frame loop, with a later step for animators enabled in between.
 * Animator::Update advances the states of each layer, which calls clip events and behaviours,
 * looks for a transition where no blend is running, and ends in show, which blends the clips into
 * the pose. Layers, parameters and behaviours exist only after prepare, so set, Play and Update
 * call it first. Behaviours and events may call back into the animator, which is why much is
 * copied before a call.
 */
#include "Engine/Animation/Animator.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {

VIEW(Animator, m_graph, m_clips, m_speed, m_keepsState)
VIEW(SimpleAnimation, m_clips, m_speed)

// Moves all animators on, once a frame.
class AnimatorSystem {
public:
    // One that is in the list already is not added again, or it would move on twice a frame.
    static void Enrol(Component& inComponent) { AddOnce(*s_active, &inComponent); }
    static void EnrolAnew(Animator& inAnimator)
    {
        Enrol(inAnimator);
        s_late->push_back(&inAnimator);
    }

private:
    // Most of a long frame has passed before the state was entered, and whoever waits to see the state play must not
    // miss it.
    static float stepOf(const Animator& inAnimator)
    {
        // After a frame of 0.5 s, a state still at time 0 moves on by 1/30 s only; once it has
        // left 0, full steps count.
        constexpr float LONGEST_FIRST_STEP = 1.f / 30;
        const float step = Time::Delta();
        return inAnimator.GetCurrentState().normalizedTime == 0 ? std::min(step, LONGEST_FIRST_STEP) : step;
    }

    // By its share of the present frame.
    static void advance(Ref<Component> inOne, float inShare)
    {
        const Shared<Component> held = inOne.Get(); // what it calls may destroy it
        if (!held || !held->IsActiveAndEnabled())
            return;
        try {
            if (auto* const animator = dynamic_cast<Animator*>(held.Get()))
                animator->Update(inShare * stepOf(*animator) * animator->m_speed);
            else if (auto* const simple = dynamic_cast<SimpleAnimation*>(held.Get()))
                simple->advance(inShare * Time::Delta() * simple->m_speed);
        } catch (...) {
            // Caught for each one separately, so that a failing event or behaviour does not cost
            // the others their turn. The reference is tested again because the component may have
            // been destroyed meanwhile.
            ReportFailure(std::current_exception(), inOne ? inOne->GetGameObject().Name() : "an animator");
        }
    }

    static void advanceAll()
    {
        // Emptied before the loop and not after it: animators that are enabled during the loop
        // must stay listed for beginLateOnes.
        s_late->clear();
        // Disabled ones drop out here and come back through onEnable.
        std::erase_if(*s_active, [](const Ref<Component>& one) { return !one || !one->IsActiveAndEnabled(); });
        // A copy, since an update may enrol others and so change the list.
        for (const Ref<Component>& one : std::vector(*s_active))
            advance(one, 1);
    }

    // Else what comes after the animators' turn would be drawn once as its view stands.
    static void beginLateOnes()
    {
        // Counts by index because the list may grow during the loop, and advance takes its
        // reference by value for the same reason. A share of 0 shows the picture without letting
        // time pass.
        for (size_t i = 0; i < s_late->size(); ++i) // one may bring others
            advance((*s_late)[i], 0);
        s_late->clear();
    }

    static Static<std::vector<Ref<Component>>> s_active;
    static Static<std::vector<Ref<Component>>> s_late; // since the others moved on
    static const bool s_isSystem;
};
Static<std::vector<Ref<Component>>> AnimatorSystem::s_active;
Static<std::vector<Ref<Component>>> AnimatorSystem::s_late;
// Defined after the two lists, so these are initialised before the steps that use them are added.
const bool AnimatorSystem::s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Animate, &AnimatorSystem::advanceAll)
    && FrameLoop::AddSystem(FrameLoop::Step::LateAnimate, &AnimatorSystem::beginLateOnes);

void Animator::SetGraph(Ref<AnimatorGraph> inGraph)
{
    m_graph = inGraph;
    // Layers and parameters are indexed by the old graph and would not fit the new one. An
    // animator that is not prepared has none yet.
    if (m_isPrepared)
        Rebind();
}

void Animator::onEnable()
{
    prepare();
    AnimatorSystem::EnrolAnew(*this);
}

void Animator::onDisable()
{
    // The states are forgotten only when the object itself has become inactive, and the next
    // prepare starts them anew. If just this component is switched off, they go on where they
    // were. The pose is kept either way, with the initial values it read first.
    if (!GetGameObject().IsActive() && !m_keepsState)
        m_isPrepared = false;
}

void Animator::Rebind()
{
    m_isPrepared = false;
    // Makes the pose search its objects again and read their present values as the initial ones.
    m_pose.Reset();
    prepare();
}

void Animator::prepare()
{
    if (m_isPrepared || !m_graph)
        return;
    // Set before the work is done: entering the root states calls behaviours, and one that sets a
    // parameter comes back here.
    m_isPrepared = true;
    m_pose.Bind(GetGameObject());
    // Parameters, behaviours and layers must all stand before the first enter, which calls
    // behaviours that may use them. Places in m_parameters are those in the graph.
    m_parameters.clear();
    for (const AnimatorGraph::Parameter& parameter : m_graph->Parameters())
        m_parameters.push_back(parameter.initial);
    m_behaviours.clear();
    for (size_t i = 0; i < m_graph->Nodes().size(); ++i) {
        for (const AnimatorGraph::BehaviourName& name : m_graph->Nodes()[i].behaviours) {
            m_behaviours.emplace_back(int(i), StateBehaviour::Create(name.name));
            m_behaviours.back().second->argument = name.argument;
        }
    }
    // A blend of 0 makes the first state of each root current at once.
    m_layers.assign(m_graph->Layers().size(), {});
    for (size_t i = 0; i < m_layers.size(); ++i)
        enter(int(i), m_graph->Layers()[i].root, 0, 0);
}

bool Animator::HasParameter(std::string_view inName) const
{
    return m_graph && m_graph->FindParameter(Hash(inName)) != AnimatorGraph::NONE;
}

void Animator::set(int inHash, float inValue)
{
    // Prepared first, or a value set before the animator is enabled would be overwritten by the
    // parameter's initial one.
    prepare();
    const int parameter = m_graph ? m_graph->FindParameter(inHash) : AnimatorGraph::NONE;
    if (parameter == AnimatorGraph::NONE)
        Log::Warning(Format("The animator of \"{}\" lacks a parameter that was set", GetGameObject().Name()));
    else
        m_parameters[size_t(parameter)] = inValue;
}

float Animator::get(int inHash) const
{
    const int parameter = m_graph ? m_graph->FindParameter(inHash) : AnimatorGraph::NONE;
    // Cannot prepare, being const, so before that it answers 0 and not the graph's initial value.
    return parameter == AnimatorGraph::NONE || !m_isPrepared ? 0 : m_parameters[size_t(parameter)];
}

Shared<AnimationClip> Animator::FindClip(std::string_view inName) const
{
    // The last of that name: a view that varies another one adds its clips behind the other's.
    const auto own = std::ranges::find(m_clips.rbegin(), m_clips.rend(), inName, &AnimationClip::Name);
    if (own != m_clips.rend())
        return *own;
    // The graph's clip serves only where the component has none of that name, so a state can be
    // given another clip without changing the graph.
    return m_graph ? m_graph->FindClip(inName) : nullptr;
}

// A state without a clip counts as one second long, so its time still runs and exit times can be
// reached.
float Animator::lengthOf(const Playing& inPlaying) const { return inPlaying.clip ? inPlaying.clip->Length() : 1; }

float Animator::speedOf(const Playing& inPlaying) const
{
    const AnimatorGraph::Node& node = m_graph->Nodes()[size_t(inPlaying.node)];
    return node.speed * (node.speedParameter == AnimatorGraph::NONE ? 1 : m_parameters[size_t(node.speedParameter)]);
}

AnimatorStateInfo Animator::infoOf(const Playing& inPlaying) const
{
    if (inPlaying.node == AnimatorGraph::NONE)
        return {};
    const AnimatorGraph::Node& node = m_graph->Nodes()[size_t(inPlaying.node)];
    // The time is counted in lengths of the clip and is not wrapped: 1.5 is the middle of the
    // second round.
    return {node.nameHash, node.pathHash, inPlaying.time, lengthOf(inPlaying),
            inPlaying.clip && inPlaying.clip->IsLooping()};
}

AnimatorStateInfo Animator::GetCurrentState(int inLayer) const
{
    if (!m_graph || inLayer < 0 || size_t(inLayer) >= m_layers.size())
        return {};
    return infoOf(m_layers[size_t(inLayer)].current);
}

std::optional<AnimatorStateInfo> Animator::GetNextState(int inLayer) const
{
    if (!m_graph || inLayer < 0 || size_t(inLayer) >= m_layers.size()
        || m_layers[size_t(inLayer)].next.node == AnimatorGraph::NONE)
        return {};
    return infoOf(m_layers[size_t(inLayer)].next);
}

int Animator::LayerCount() const { return m_graph ? int(m_graph->Layers().size()) : 0; }

int Animator::LayerIndex(std::string_view inName) const
{
    for (int i = 0; i < LayerCount(); ++i) {
        if (m_graph->Layers()[size_t(i)].name == inName)
            return i;
    }
    return -1;
}

bool Animator::HasState(int inLayer, int inHash) const
{
    // Without a graph the layer count is 0, so the graph is not touched.
    return inLayer >= 0 && inLayer < LayerCount() && m_graph->FindState(inLayer, inHash) != AnimatorGraph::NONE;
}

void Animator::Play(int inStateHash, int inLayer, std::optional<float> inNormalizedTime)
{
    prepare();
    if (!HasState(inLayer, inStateHash)) {
        Log::Warning(Format("The animator of \"{}\" lacks a state that was to be played", GetGameObject().Name()));
        return;
    }
    const int node = m_graph->FindState(inLayer, inStateHash);
    // Without a time, a state that is current already just plays on; with one, even 0, it is
    // entered again.
    if (m_layers[size_t(inLayer)].current.node == node && !inNormalizedTime)
        return;
    enter(inLayer, node, inNormalizedTime.value_or(0), 0);
    // Shown at once, without waiting for the next update.
    show();
}

int Animator::firstStateOf(int inNode) const
{
    // The start of a machine may be a machine too, so this descends until it meets a state. A
    // machine without a start yields NONE, and enter then does nothing.
    while (inNode != AnimatorGraph::NONE && m_graph->Nodes()[size_t(inNode)].isMachine)
        inNode = m_graph->Nodes()[size_t(inNode)].start;
    return inNode;
}

template<class Call>
void Animator::callBehaviours(int inNode, const Call& inCall)
{
    // A copy, because a behaviour may cause a Rebind, which refills the list during the loop.
    for (const auto& [node, behaviour] : std::vector(m_behaviours)) {
        if (node == inNode)
            inCall(*behaviour);
    }
}

// Leaves the machines around the old state, from the innermost, and enters those around the new one.
void Animator::callMachines(int inFrom, int inTo)
{
    // Lists the machines from the innermost to the outermost, without the node itself.
    const auto around = [this](int node) {
        std::vector<int> machines;
        while (node != AnimatorGraph::NONE && (node = m_graph->Nodes()[size_t(node)].parent) != AnimatorGraph::NONE)
            machines.push_back(node);
        return machines;
    };
    // From a state in B, which lies in A, to a state directly in A, the lists are {B, A} and {A}:
    // B is left, while A is neither left nor entered.
    const std::vector<int> left = around(inFrom);
    const std::vector<int> entered = around(inTo);
    for (const int machine : left) {
        if (!Contains(entered, machine))
            callBehaviours(machine, [&](StateBehaviour& behaviour) {
                behaviour.OnStateMachineExit(*this, m_graph->Nodes()[size_t(machine)].pathHash);
            });
    }
    // Backwards, so the outer machine is entered before the one inside it.
    for (auto machine = entered.rbegin(); machine != entered.rend(); ++machine) {
        if (!Contains(left, *machine))
            callBehaviours(*machine, [&](StateBehaviour& behaviour) {
                behaviour.OnStateMachineEnter(*this, m_graph->Nodes()[size_t(*machine)].pathHash);
            });
    }
}

void Animator::enter(int inLayer, int inNode, float inTime, float inBlend)
{
    const int state = firstStateOf(inNode);
    if (state == AnimatorGraph::NONE)
        return;
    LayerState& layer = m_layers[size_t(inLayer)];
    const Playing playing {state, inTime, FindClip(m_graph->Nodes()[size_t(state)].clip)};
    // Copied before the layer changes, since the behaviours below need the old states and may
    // themselves change the layers.
    const Playing left = layer.current;
    const Playing blendedIn = layer.next; // entered already
    // In a blend the old state stays current and is not left yet; Update calls its exit when the
    // blend is over. Without one, the current state and a half blended one are both left here.
    if (inBlend > 0) {
        layer.next = playing;
        layer.blendTime = 0;
        layer.blendDuration = inBlend;
    } else {
        layer.current = playing;
        layer.next = {};
        for (const Playing& one : {left, blendedIn}) {
            if (one.node != AnimatorGraph::NONE)
                callBehaviours(one.node, [&](StateBehaviour& b) { b.OnStateExit(*this, infoOf(one), inLayer); });
        }
    }
    // The machines around the state entered last count as entered, and during a blend that is the
    // next state, not the current one.
    callMachines(blendedIn.node != AnimatorGraph::NONE ? blendedIn.node : left.node, state);
    callBehaviours(state, [&](StateBehaviour& b) { b.OnStateEnter(*this, infoOf(playing), inLayer); });
}

void Animator::advance(Playing& inOutPlaying, float inSeconds)
{
    // With a clip of 0.5 s, a step of 0.1 s and a speed of 2, 0.2 s pass and the time grows by
    // 0.4.
    const float length = lengthOf(inOutPlaying);
    const float before = inOutPlaying.time * length;
    const float passed = inSeconds * speedOf(inOutPlaying);
    // A clip without a length has ended as soon as any time passes.
    inOutPlaying.time += length > 0 ? passed / length : (passed > 0 ? 1 : 0);
    // Holds the clip while its events are called, as one of them may put another state in its
    // place.
    const Shared<AnimationClip> clip = inOutPlaying.clip;
    if (!clip || clip->Events().empty())
        return;
    // The next step begins at just this: an event between two that differ by rounding would never be called.
    const float after = length > 0 ? inOutPlaying.time * length : passed;
    CallAnimationEvents(GetGameObject(), *clip, before, after);
}

bool Animator::isDue(const AnimatorGraph::Transition& inTransition, const Playing& inFrom) const
{
    using Test = AnimatorGraph::Condition::Test;
    // Both sides count in lengths of the clip, so an exit time of 1 is its end.
    if (inTransition.exitTime && inFrom.time < *inTransition.exitTime)
        return false;
    // Without conditions this is true, so the exit time alone decides; with neither, the
    // transition is due at once.
    return std::ranges::all_of(inTransition.conditions, [this](const AnimatorGraph::Condition& condition) {
        const float value = m_parameters[condition.parameter];
        switch (condition.test) {
        case Test::Equal:
            return value == condition.value;
        case Test::Unequal:
            return value != condition.value;
        case Test::Greater:
            return value > condition.value;
        case Test::Less:
            return value < condition.value;
        case Test::True:
            return value != 0;
        default:
            return value == 0;
        }
    });
}

const AnimatorGraph::Transition* Animator::findDue(const std::vector<AnimatorGraph::Transition>& inTransitions,
                                                   const Playing& inFrom, bool inIsAny) const
{
    // The first one due wins, so the order in the graph is the priority.
    for (const AnimatorGraph::Transition& transition : inTransitions) {
        // A transition from any state stays due while its condition holds and would enter its own
        // target anew each frame. The target may be a machine, so its first state is compared.
        const bool isRepetition = inIsAny && !transition.mayRepeat && firstStateOf(transition.target) == inFrom.node;
        if (!isRepetition && isDue(transition, inFrom))
            return &transition;
    }
    return nullptr;
}

const AnimatorGraph::Transition* Animator::findTransition(int inLayer) const
{
    const LayerState& layer = m_layers[size_t(inLayer)];
    // No transition starts while a blend is running.
    if (!m_isPrepared || layer.next.node != AnimatorGraph::NONE)
        return nullptr;
    const auto& nodes = m_graph->Nodes();
    const AnimatorGraph::Node& from = nodes[size_t(layer.current.node)];
    // Transitions from any state go before the state's own, and those of an inner machine before
    // those of an outer one.
    for (int around = from.parent; around != AnimatorGraph::NONE; around = nodes[size_t(around)].parent) {
        if (const auto* const transition = findDue(nodes[size_t(around)].anyTransitions, layer.current, true))
            return transition;
    }
    return findDue(from.transitions, layer.current, false);
}

void Animator::takeTransition(int inLayer)
{
    const AnimatorGraph::Transition* transition = findTransition(inLayer);
    // A transition without an exit time fails this comparison, as an empty optional is less than
    // any number.
    if (transition && transition->exitTime >= 1) {
        // A long frame may have passed by what the clip does at its end, and somebody may wait for that.
        show();
        transition = findTransition(inLayer); // what was shown may have called for another state
    }
    if (!transition)
        return;

    // Whoever leaves a machine goes on where the machine's own transitions lead, or to the start around it.
    const Playing from = m_layers[size_t(inLayer)].current;
    const auto& nodes = m_graph->Nodes();
    int machine = nodes[size_t(from.node)].parent;
    int target = transition->target;
    const float duration = transition->duration;
    // A target of NONE means leaving the machine. For a state in B inside A, the transitions of B
    // are tried; if none is due, the target becomes A, whose start is entered. If there is no
    // machine left around, the target stays NONE and no state is entered.
    while (target == AnimatorGraph::NONE && machine != AnimatorGraph::NONE) {
        const AnimatorGraph::Transition* const onwards = findDue(nodes[size_t(machine)].transitions, from, false);
        machine = nodes[size_t(machine)].parent;
        target = onwards ? onwards->target : machine;
    }
    // Triggers are used up before the new state is entered, so one that its behaviours set again
    // is not lost.
    for (const AnimatorGraph::Condition& condition : transition->conditions) {
        if (m_graph->Parameters()[condition.parameter].kind == AnimatorGraph::ParameterKind::Trigger)
            m_parameters[condition.parameter] = 0;
    }
    enter(inLayer, target, 0, duration);
}

void Animator::Update(float inSeconds)
{
    prepare();
    if (!m_graph)
        return;
    for (int i = 0; i < int(m_layers.size()); ++i) {
        // Fetched anew at each use, because an event or a behaviour may cause a Rebind, which
        // replaces the layers and would leave a reference dangling.
        const auto layer = [this, i]() -> LayerState& { return m_layers[size_t(i)]; };
        if (layer().current.node == AnimatorGraph::NONE)
            continue;
        advance(layer().current, inSeconds);
        const Playing current = layer().current;
        callBehaviours(current.node, [&](StateBehaviour& b) { b.OnStateUpdate(*this, infoOf(current), i); });
        if (layer().next.node == AnimatorGraph::NONE) {
            // A state entered here begins to advance with the next update.
            takeTransition(i);
            continue;
        }
        advance(layer().next, inSeconds);
        // Counted in seconds, independent of the speeds of the two states.
        layer().blendTime += inSeconds;
        if (layer().blendTime >= layer().blendDuration) {
            // The next state becomes current before the exit is called, so the behaviour already
            // finds the new state when it asks.
            const Playing left = std::exchange(layer().current, std::exchange(layer().next, {}));
            callBehaviours(left.node, [&](StateBehaviour& b) { b.OnStateExit(*this, infoOf(left), i); });
        }
    }
    show();
}

void Animator::show()
{
    // Later layers are added over earlier ones: at full weight they replace the properties they
    // move and leave the rest.
    for (size_t i = 0; i < m_layers.size(); ++i) {
        const LayerState& layer = m_layers[i];
        const float weight = m_graph->Layers()[i].weight;
        const auto add = [this](const Playing& playing, float part) {
            if (playing.clip)
                m_pose.Add(*playing.clip, playing.clip->TimeWithin(playing.time * playing.clip->Length()), part);
        };
        add(layer.current, weight);
        // A next state exists only after enter was given a blend above 0, so the divisor is not
        // zero. After 0.1 of 0.4 s, the next state has a quarter of the layer's weight.
        if (layer.next.node != AnimatorGraph::NONE)
            add(layer.next, weight * std::min(layer.blendTime / layer.blendDuration, 1.f));
    }
    m_pose.Apply();
}

Shared<AnimationClip> SimpleAnimation::FindClip(std::string_view inName) const
{
    const auto found = Find(m_clips, inName, &AnimationClip::Name);
    return found ? *found : nullptr;
}

void SimpleAnimation::AddClip(Shared<AnimationClip> inClip)
{
    // A clip of the same name is replaced, so a name finds just one.
    std::erase_if(m_clips, [&](const auto& clip) { return clip->Name() == inClip->Name(); });
    m_clips.push_back(std::move(inClip));
}

void SimpleAnimation::Play(std::string_view inName)
{
    const Shared<AnimationClip> clip = FindClip(inName);
    if (!clip)
        throw std::logic_error(Format("\"{}\" has no animation \"{}\"", GetGameObject().Name(), inName));
    m_current = clip;
    m_time = 0;
    m_isPlaying = true;
    // Enrolled here too, since onEnable does so only for one that is playing already.
    AnimatorSystem::Enrol(*this);
    // Shows the first picture at once. The span of events is empty, so one at time 0 is called
    // with the next step.
    advance(0);
}

void SimpleAnimation::onEnable()
{
    if (m_isPlaying)
        AnimatorSystem::Enrol(*this);
}

// The picture stays as it is, and the clip and its time are kept for NormalizedTime.
void SimpleAnimation::Stop() { m_isPlaying = false; }

// Only Play sets the flag, after it has found a clip, so m_current is there when it is read.
bool SimpleAnimation::IsPlaying(std::string_view inName) const { return m_isPlaying && m_current->Name() == inName; }

float SimpleAnimation::NormalizedTime(std::string_view inName) const
{
    if (!m_current || m_current->Name() != inName)
        return 0;
    return m_current->Length() > 0 ? m_time / m_current->Length() : 1;
}

void SimpleAnimation::advance(float inSeconds)
{
    if (!m_isPlaying)
        return;
    // Held here because an event may play another clip, which replaces m_current.
    const Shared<AnimationClip> clip = m_current;
    const float before = m_time;
    m_time += inSeconds;
    m_pose.Bind(GetGameObject());
    m_pose.Add(*clip, clip->TimeWithin(m_time), 1);
    m_pose.Apply();
    // Only a clip that plays once ends. Its time is cut to the length, so NormalizedTime then
    // gives 1.
    if (clip->WrapMode() == AnimationClip::Wrap::Once && m_time > clip->Length()) {
        m_time = clip->Length();
        m_isPlaying = false;
    }
    // Comes last, so that an event that calls Play is not undone by the lines above. The span ends
    // at the uncut time: from 0.19 with a step of 0.02, an event at the very end of a 0.2 s clip
    // is still called, as the end of a span does not belong to it.
    CallAnimationEvents(GetGameObject(), *clip, before, before + inSeconds);
}

}
