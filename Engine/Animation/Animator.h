#pragma once

#include "Engine/Animation/AnimatorGraph.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

// The state that a layer is in. Normalised time is 0 at its beginning and 1 at its end, and runs on past 1.
struct AnimatorStateInfo {
    int nameHash = 0;
    int pathHash = 0;
    float normalizedTime = 0;
    float length = 0; // in seconds, at speed 1
    bool isLooping = false;
};

// Plays a graph. Its own clips, which a view writes below its object, stand before those of the graph.
// It begins anew when its object is activated again, unless it is told to keep its state; disabling only the animator
// stops it where it is.
class Animator final : public Component {
    COMPONENT(Animator, Component)
public:
    static int Hash(std::string_view inName) { return AnimatorGraph::Hash(inName); }

    void SetGraph(Ref<AnimatorGraph> inGraph);
    const Ref<AnimatorGraph>& Graph() const { return m_graph; }
    void AddClip(Shared<AnimationClip> inClip) { m_clips.push_back(std::move(inClip)); }
    Shared<AnimationClip> FindClip(std::string_view inName) const; // its own or the graph's; it knows its length

    void SetInteger(int inHash, int inValue) { set(inHash, float(inValue)); }
    void SetFloat(int inHash, float inValue) { set(inHash, inValue); }
    void SetBool(int inHash, bool inValue) { set(inHash, inValue); }
    void SetTrigger(int inHash) { set(inHash, 1); }
    void ResetTrigger(int inHash) { set(inHash, 0); }
    int GetInteger(int inHash) const { return int(get(inHash)); }
    float GetFloat(int inHash) const { return get(inHash); }
    bool GetBool(int inHash) const { return get(inHash) != 0; }
    bool GetBool(std::string_view inName) const { return GetBool(Hash(inName)); }
    void SetInteger(std::string_view inName, int inValue) { SetInteger(Hash(inName), inValue); }
    void SetFloat(std::string_view inName, float inValue) { SetFloat(Hash(inName), inValue); }
    void SetBool(std::string_view inName, bool inValue) { SetBool(Hash(inName), inValue); }
    void SetTrigger(std::string_view inName) { SetTrigger(Hash(inName)); }
    void ResetTrigger(std::string_view inName) { ResetTrigger(Hash(inName)); }
    bool HasParameter(std::string_view inName) const;

    // Enters a state at once and shows it. Without a time, a state that is current already goes on.
    void Play(int inStateHash, int inLayer = 0, std::optional<float> inNormalizedTime = {});
    void Play(std::string_view inState, int inLayer = 0, std::optional<float> inNormalizedTime = {})
    {
        Play(Hash(inState), inLayer, inNormalizedTime);
    }
    bool HasState(int inLayer, int inHash) const;
    // Moves on by so much time at once; by 0 it takes the transitions that are due.
    void Update(float inSeconds);
    // Forgets everything: parameters, states, behaviours and the values that things had.
    void Rebind();

    AnimatorStateInfo GetCurrentState(int inLayer = 0) const;
    std::optional<AnimatorStateInfo> GetNextState(int inLayer = 0) const; // while one state blends into another
    int LayerCount() const;
    int LayerIndex(std::string_view inName) const; // -1 when there is none

    float Speed() const { return m_speed; }
    void SetSpeed(float inSpeed) { m_speed = inSpeed; }
    void SetKeepsState(bool inKeepsState) { m_keepsState = inKeepsState; }

    template<class T>
    std::vector<T*> GetBehaviours()
    {
        prepare();
        std::vector<T*> found;
        for (const auto& [node, behaviour] : m_behaviours) {
            if (auto* const match = dynamic_cast<T*>(behaviour.Get()))
                found.push_back(match);
        }
        return found;
    }

protected:
    void awake() override { prepare(); }
    void onEnable() override;
    void onDisable() override;

private:
    friend class AnimatorSystem;
    struct Playing {
        int node = AnimatorGraph::NONE;
        float time = 0; // normalised
        Shared<AnimationClip> clip;
    };
    struct LayerState {
        Playing current;
        Playing next;
        float blendTime = 0;
        float blendDuration = 0;
    };

    void prepare();
    void set(int inHash, float inValue);
    float get(int inHash) const;
    float lengthOf(const Playing& inPlaying) const;
    float speedOf(const Playing& inPlaying) const;
    AnimatorStateInfo infoOf(const Playing& inPlaying) const;
    int firstStateOf(int inNode) const;
    void advance(Playing& inOutPlaying, float inSeconds);
    void takeTransition(int inLayer);
    const AnimatorGraph::Transition* findTransition(int inLayer) const; // the one that is due
    const AnimatorGraph::Transition* findDue(const std::vector<AnimatorGraph::Transition>& inTransitions,
                                             const Playing& inFrom, bool inIsAny) const;
    bool isDue(const AnimatorGraph::Transition& inTransition, const Playing& inFrom) const;
    void enter(int inLayer, int inNode, float inTime, float inBlend);
    void callMachines(int inFrom, int inTo);
    void show();
    template<class Call>
    void callBehaviours(int inNode, const Call& inCall);

    Ref<AnimatorGraph> m_graph;
    std::vector<Shared<AnimationClip>> m_clips;
    float m_speed = 1;
    bool m_keepsState = false;

    bool m_isPrepared = false;
    std::vector<float> m_parameters;
    std::vector<LayerState> m_layers;
    std::vector<std::pair<int, Shared<StateBehaviour>>> m_behaviours; // by node
    AnimationPose m_pose;
};

// Plays clips by their names, without a graph. Stops when its object is deactivated.
class SimpleAnimation final : public Component {
    COMPONENT(SimpleAnimation, Component)
public:
    void AddClip(Shared<AnimationClip> inClip);
    Shared<AnimationClip> FindClip(std::string_view inName) const;
    bool HasState(std::string_view inName) const { return bool(FindClip(inName)); }
    void Play(std::string_view inName); // from its beginning, shown at once
    void Stop();
    bool IsPlaying(std::string_view inName) const;
    float NormalizedTime(std::string_view inName) const;
    float Speed() const { return m_speed; }
    void SetSpeed(float inSpeed) { m_speed = inSpeed; }

protected:
    void onEnable() override;
    void onDisable() override { Stop(); }

private:
    friend class AnimatorSystem;
    void advance(float inSeconds);

    std::vector<Shared<AnimationClip>> m_clips;
    float m_speed = 1;
    Shared<AnimationClip> m_current; // the one played last
    float m_time = 0;                // in seconds
    bool m_isPlaying = false;
    AnimationPose m_pose;
};

}
