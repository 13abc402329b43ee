#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

class Transform;
class RectTransform;

enum class LoopType { Restart, Yoyo, Incremental };

// What becomes of a tween when the token of somebody who awaits it is cancelled.
enum class TweenCancel { Kill, KillWithCompletion, Complete, LetGoOn };

// A change over time, run by the frame loop until it is complete or killed. Calls that set it up return the tween:
//     Tweens::Move(panel, {0, 40}, 0.3f)->SetEase(Ease::OutBack)->OnComplete([] { ... });
// A tween ends with its target object, without completing.
class Tween : public Counted {
public:
    Tween* SetEase(Ease inEase);
    Tween* SetEase(std::function<float(float)> inCurve);
    Tween* SetDelay(float inSeconds);
    Tween* SetLoops(int inCount, LoopType inType = LoopType::Restart); // -1: for ever
    Tween* SetRelative();                                              // the end value counts from the start value
    Tween* SetId(int inId);
    Tween* SetTarget(const Ref<Object>& inTarget);
    Tween* SetTimeScale(float inScale); // 2: twice as fast, from now on. A part of a sequence follows the sequence
    Tween* OnStart(std::function<void()> inCallback);
    Tween* OnUpdate(std::function<void()> inCallback);
    Tween* OnComplete(std::function<void()> inCallback);
    Tween* OnKill(std::function<void()> inCallback);

    void Pause() { m_isPaused = true; }
    void Play() { m_isPaused = false; }
    void Restart();
    // Jumps to the end, with every callback on the way. An endless tween can't be completed.
    void Complete();
    void Kill(bool inIsCompleted = false);

    bool IsActive() const { return m_isActive; } // neither completed nor killed
    bool IsComplete() const { return m_isComplete; }
    bool IsPlaying() const { return m_isActive && !m_isPaused; }
    float Duration() const { return m_duration; } // of one loop
    bool IsEndless() const { return m_loops < 0; }
    int Id() const { return m_id; }
    const Ref<Object>& Target() const { return m_target; }

    // Done when the tween is complete or killed. Cancelled by the token, with the given effect on the tween.
    Task<> Wait(CancellationToken inToken = {}, TweenCancel inCancel = TweenCancel::Kill);

protected:
    friend class Tweens;
    friend class Sequence;

    explicit Tween(float inDuration) : m_duration(inDuration) { }
    virtual void begin() { } // takes the start values
    // Shows the state at a part of the whole (eased) and, for sequences, at the plain time within a loop.
    virtual void apply(float inEased, float inSeconds) = 0;
    virtual void beginLoop(int inLoop) { }
    void advance(float inSeconds);

    float m_duration;
    bool m_isRelative = false;
    LoopType m_loopType = LoopType::Restart;

private:
    float totalDuration() const;
    void show(float inTime);
    void end(bool inIsComplete);

    std::function<float(float)> m_curve;
    Ease m_ease = Ease::OutQuad;
    float m_delay = 0;
    float m_timeScale = 1;
    int m_loops = 1;
    int m_loop = 0;
    int m_id = 0;
    float m_time = 0; // without the delay
    bool m_hasTarget = false;
    Ref<Object> m_target;
    bool m_isActive = true;
    bool m_isBegun = false;
    bool m_isPaused = false;
    bool m_isComplete = false;
    std::function<void()> m_onStart, m_onUpdate, m_onComplete, m_onKill;
    std::vector<TaskSource<>> m_waiting;
};

// Tweens, pauses and callbacks one after another or side by side. SetRelative holds for all its tweens.
class Sequence final : public Tween {
public:
    Sequence* Append(Shared<Tween> inTween);
    Sequence* Join(Shared<Tween> inTween); // begins with the one appended last
    Sequence* Insert(float inSeconds, Shared<Tween> inTween);
    Sequence* AppendInterval(float inSeconds);
    Sequence* AppendCallback(std::function<void()> inCallback);
    Sequence* InsertCallback(float inSeconds, std::function<void()> inCallback);

private:
    friend class Tweens;
    struct Part {
        float start;
        Shared<Tween> tween; // none for a callback
        std::function<void()> callback;
        bool isDone = false;
    };

    Sequence() : Tween(0) { SetEase(Ease::Linear); }
    void add(float inStart, Shared<Tween> inTween, std::function<void()> inCallback);
    void begin() override;
    void apply(float inEased, float inSeconds) override;
    void beginLoop(int inLoop) override;

    std::vector<Part> m_parts; // by their start
    float m_lastStart = 0;
};

struct ShakeOptions {
    Vec2 strength = Vec2::ONE; // how far it swings
    int vibrato = 10;          // swings a second
    float randomness = 90;     // by how many degrees a swing may miss the opposite direction
    bool fadesOut = true;
};

// Where tweens come from, and all of them at once. A tween that is made begins with this frame's animation step.
class Tweens {
public:
    template<class T>
    static Shared<Tween> To(std::function<T()> inGet, std::function<void(T)> inSet, T inEnd, float inSeconds);
    static Shared<Sequence> MakeSequence();

    static Shared<Tween> Move(Transform& inTransform, Vec3 inLocalPosition, float inSeconds);
    static Shared<Tween> MoveAnchored(RectTransform& inTransform, Vec2 inPosition, float inSeconds);
    static Shared<Tween> MoveAnchoredX(RectTransform& inTransform, float inX, float inSeconds);
    static Shared<Tween> MoveAnchoredY(RectTransform& inTransform, float inY, float inSeconds);
    static Shared<Tween> MoveAnchorMin(RectTransform& inTransform, Vec2 inAnchor, float inSeconds);
    static Shared<Tween> MoveAnchorMax(RectTransform& inTransform, Vec2 inAnchor, float inSeconds);
    static Shared<Tween> MovePivot(RectTransform& inTransform, Vec2 inPivot, float inSeconds);
    // Around the place where it stands, and back to that.
    static Shared<Tween> Shake(Transform& inTransform, float inSeconds, const ShakeOptions& inOptions);
    static Shared<Tween> Resize(RectTransform& inTransform, Vec2 inSizeDelta, float inSeconds);
    static Shared<Tween> Scale(Transform& inTransform, Vec3 inScale, float inSeconds);
    static Shared<Tween> Rotate(Transform& inTransform, Vec3 inDegrees, float inSeconds);
    // Of an image, a text or a canvas group.
    template<class T>
    static Shared<Tween> Fade(T& inFaded, float inAlpha, float inSeconds);
    // Along the points, from where the object is; a smooth curve through them unless it is to be straight.
    static Shared<Tween> Path(Transform& inTransform, std::vector<Vec3> inPoints, float inSeconds,
                              bool inIsSmooth = true);

    static std::vector<Shared<Tween>> All();
    static int KillAll(bool inIsCompleted = false, std::initializer_list<int> inExceptIds = {});
    static int Kill(const Object& inTarget, bool inIsCompleted = false);

private:
    friend class Tween;
    friend class Sequence;
    static Shared<Tween> run(Tween* inTween);
    static void takeOver(Tween& inTween); // a part of a sequence is run by the sequence alone
    static void advanceAll();
    static bool s_isSystem;
};

// A change of one value between the start that is read when it begins and an end.
template<class T>
class ValueTween final : public Tween {
public:
    ValueTween(std::function<T()> inGet, std::function<void(T)> inSet, T inEnd, float inSeconds)
        : Tween(inSeconds), m_get(std::move(inGet)), m_set(std::move(inSet)), m_end(inEnd)
    {
    }

private:
    void begin() override
    {
        m_start = m_get();
        if (m_isRelative)
            m_end = add(m_start, m_end);
        m_step = add(m_end, m_start, -1);
    }
    void beginLoop(int inLoop) override
    {
        if (m_loopType == LoopType::Incremental)
            m_offset = inLoop;
    }
    void apply(float inEased, float) override
    {
        const T start = add(m_start, m_step, float(m_offset));
        if constexpr (std::is_integral_v<T>)
            m_set(start + T(std::lround(double(m_end - m_start) * inEased)));
        else
            m_set(add(start, m_step, inEased));
    }
    static T add(T inA, T inB, float inTimes = 1)
    {
        if constexpr (std::is_same_v<T, Color>)
            return {inA.r + inB.r * inTimes, inA.g + inB.g * inTimes, inA.b + inB.b * inTimes, inA.a + inB.a * inTimes};
        else if constexpr (std::is_integral_v<T>)
            return inA + T(double(inB) * inTimes);
        else
            return inA + inB * inTimes;
    }

    std::function<T()> m_get;
    std::function<void(T)> m_set;
    T m_start {};
    T m_end;
    T m_step {};
    int m_offset = 0;
};

template<class T>
Shared<Tween> Tweens::To(std::function<T()> inGet, std::function<void(T)> inSet, T inEnd, float inSeconds)
{
    return run(new ValueTween<T>(std::move(inGet), std::move(inSet), inEnd, inSeconds));
}

template<class T>
Shared<Tween> Tweens::Fade(T& inFaded, float inAlpha, float inSeconds)
{
    const Ref<T> faded = &inFaded;
    Shared<Tween> tween = To<float>([faded] { return faded->Alpha(); },
                                    [faded](float alpha) { faded->SetAlpha(alpha); }, inAlpha, inSeconds);
    tween->SetTarget(faded);
    return tween;
}

}
