#pragma once

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Core/Object.h"

namespace Engine {

class Animator;
struct AnimatorStateInfo;

// Hears what happens to a state or a sub-machine. Each animator has its own, made from the graph's registered names.
class StateBehaviour : public Counted {
public:
    virtual void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) { }
    virtual void OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) { }
    virtual void OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) { }
    virtual void OnStateMachineEnter(Animator& inAnimator, int inPathHash) { }
    virtual void OnStateMachineExit(Animator& inAnimator, int inPathHash) { }

    // What the graph gives in brackets behind the name.
    std::string argument;

    using Maker = Shared<StateBehaviour> (*)();
    template<class T>
    static bool Register(const char* inName)
    {
        return add(inName, [] -> Shared<StateBehaviour> { return Make<T>(); });
    }
    static Shared<StateBehaviour> Create(std::string_view inName); // none when nobody registered the name

private:
    static bool add(const char* inName, Maker inMaker);
};

// The states of an animator and the ways between them. Written as text:
//
//     int State = 0                          parameters: int, float, bool, trigger
//     clip hide 0.1s alpha 1 0               clips; an animator's own clips of the same name win
//     layer Base
//       state Hidden clip=hide               the first state is where it starts
//       state Shown  clip=show speed=2 speed-by=Pace behaviour=Report(now)
//       machine Fight behaviour=Report       states inside are indented further
//         state Idle
//         Idle -> exit  at end
//       Hidden -> Shown  State = 1           all conditions must hold, with commas between
//       Fight -> Shown
//       any -> Hidden    State = 0 for 0.2s  blends over 0.2 seconds
//
// "at end" and "at 0.5" wait for that part of the state; "again" lets an any-transition enter the state it is in.
class AnimatorGraph final : public Object {
public:
    enum class ParameterKind { Int, Float, Bool, Trigger };
    struct Parameter {
        std::string name;
        ParameterKind kind;
        float initial = 0;
    };
    struct Condition {
        size_t parameter;
        enum class Test { Equal, Unequal, Greater, Less, True, False } test;
        float value = 0;
    };
    struct BehaviourName {
        std::string name;
        std::string argument;
    };
    static constexpr int NONE = -1;
    struct Transition {
        int target = NONE; // a node; NONE leaves the machine
        std::vector<Condition> conditions;
        std::optional<float> exitTime;
        float duration = 0; // in seconds
        bool mayRepeat = false;
    };
    // A state or a machine of states.
    struct Node {
        std::string name;
        std::string path; // "Base.Fight.Idle"
        int nameHash = 0;
        int pathHash = 0;
        int parent = NONE; // the machine around it
        bool isMachine = false;
        int start = NONE; // of a machine: its first node
        std::string clip;
        float speed = 1;
        int speedParameter = NONE;
        std::vector<Transition> transitions;
        std::vector<Transition> anyTransitions; // of a machine
        std::vector<BehaviourName> behaviours;
    };
    struct Layer {
        std::string name;
        float weight = 1;
        int root = NONE;
    };

    // Throws std::runtime_error "FILE:LINE: what is wrong".
    static Ref<AnimatorGraph> Parse(std::string_view inText, const std::string& inFile,
                                    const AssetReferences* inReferences = nullptr);

    const std::vector<Parameter>& Parameters() const { return m_parameters; }
    const std::vector<Node>& Nodes() const { return m_nodes; }
    const std::vector<Layer>& Layers() const { return m_layers; }
    Shared<AnimationClip> FindClip(std::string_view inName) const;
    int FindParameter(int inNameHash) const;
    // By the hash of its short name or of its whole path, within a layer.
    int FindState(int inLayer, int inHash) const;

    static int Hash(std::string_view inName);

private:
    friend class AnimatorGraphReader;
    AnimatorGraph() = default;

    std::vector<Parameter> m_parameters;
    std::vector<Node> m_nodes;
    std::vector<Layer> m_layers;
    std::vector<Shared<AnimationClip>> m_clips;
};

}
