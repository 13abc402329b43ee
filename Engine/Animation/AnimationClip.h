#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Object.h"

namespace Engine {

struct AnimatedProperty;
class AssetReferences;
class GameObject;
class Sprite;

// Changes of an object and of what stands below it, over a fixed time. Written in one line:
//     show 0.20s  alpha 0 1, scale 0.94 1 out-back, Frame.y -20 0, call 0.1 PlayBell(Gong)
// Values stand at equal distances, or where "@0.3" says, in seconds; an ease leads to the value before it. At the end,
// "loop" begins again, "hold" plays on at the last picture; otherwise the clip has ended there.
// Besides the numbers of AnimatedProperty, a clip moves "color White Crimson" (without its alpha), "sprite Dice/1
// Dice/2 @0.1" (each until the next), and a parameter of the material, "_Gray 0 1", which becomes the object's own.
class AnimationClip final : public Counted {
public:
    struct Key {
        float time;
        float value;
        Ease ease = Ease::OutQuad; // on the way here from the key before
    };
    struct Track {
        std::string path; // of the object below the animator's own; empty for that itself
        std::string propertyName;
        const AnimatedProperty* property; // none for sprites and for parameters of the material
        std::vector<Key> keys;
        std::vector<Ref<Sprite>> sprites; // the keys' values are places in here
        float At(float inTime) const;
    };
    struct Event {
        float time;
        std::string method;
        std::string argument;
    };

    // Throws std::runtime_error with a text that tells what is wrong.
    static Shared<AnimationClip> Parse(std::string_view inText, const AssetReferences& inReferences);
    static Shared<AnimationClip> Parse(std::string_view inText); // of a clip that names no asset

    const std::string& Name() const { return m_name; }
    float Length() const { return m_length; }
    enum class Wrap { Once, Loop, Hold };
    Wrap WrapMode() const { return m_wrap; }
    bool IsLooping() const { return m_wrap == Wrap::Loop; }
    float TimeWithin(float inSeconds) const; // where the picture of such a time is found
    const std::vector<Track>& Tracks() const { return m_tracks; }
    const std::vector<Event>& Events() const { return m_events; }

private:
    void readPart(const std::vector<std::string_view>& inWords, const AssetReferences& inReferences);
    void addColorTracks(const Track& inTrack, const std::vector<Color>& inColors);

    std::string m_name;
    float m_length = 0;
    Wrap m_wrap = Wrap::Once;
    std::vector<Track> m_tracks;
    std::vector<Event> m_events; // by time
};

// A clip in a file of its own, "Flee.anim", for code that hands it to an animator. Its text may take several lines.
class ClipAsset final : public Object {
public:
    explicit ClipAsset(Shared<AnimationClip> inClip) : clip(std::move(inClip)) { }
    const Shared<AnimationClip> clip;
};

// The objects that clips move, found once, with the values they had before anything moved them.
class AnimationPose {
public:
    void Bind(GameObject& inRoot) { m_root = &inRoot; }
    // Adds a clip's picture of this moment to what is shown next.
    void Add(const AnimationClip& inClip, float inSeconds, float inWeight);
    // Shows it. What was moved before and is not any more goes back to where it was.
    void Apply();
    void Reset();

private:
    struct Value {
        float number = 0;
        Ref<Sprite> sprite;
    };
    struct Slot {
        std::string path;
        std::string propertyName;
        const AnimatedProperty* property;
        Ref<GameObject> object;
        Value initial;
        Value value;
        bool isMoved = false;
        bool wasMoved = false;

        Value Get() const;
        void Set(const Value& inValue) const;
    };
    Slot& slotOf(const AnimationClip::Track& inTrack);

    GameObject* m_root = nullptr;
    std::vector<Slot> m_slots;
    std::map<const AnimationClip::Track*, size_t> m_slotOfTrack;
};

// Calls what a clip's events name between two moments, on whichever component of the object knows the method. Time runs
// on where a clip loops.
void CallAnimationEvents(GameObject& inObject, const AnimationClip& inClip, float inFrom, float inTo);

}
