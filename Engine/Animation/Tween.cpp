#include "Engine/Animation/Tween.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

namespace {

Static<std::vector<Shared<Tween>>> s_tweens;

void call(const std::function<void()>& inCallback)
{
    if (inCallback)
        inCallback();
}

template<class T>
Shared<Tween> changeOf(T& inOwner, auto inGet, auto inSet, auto inEnd, float inSeconds)
{
    using Value = decltype(inEnd);
    const Ref<T> owner = &inOwner;
    auto tween =
        Tweens::To<Value>([owner, inGet] { return std::invoke(inGet, *owner); },
                          [owner, inSet](Value value) { std::invoke(inSet, *owner, value); }, inEnd, inSeconds);
    tween->SetTarget(owner);
    return tween;
}

class PathTween final : public Tween {
public:
    PathTween(Transform& inTransform, std::vector<Vec3> inPoints, float inSeconds, bool inIsSmooth)
        : Tween(inSeconds), m_transform(&inTransform), m_points(std::move(inPoints)), m_isSmooth(inIsSmooth)
    {
    }

private:
    void begin() override
    {
        const Vec3 start = m_transform->LocalPosition();
        if (m_isRelative) {
            for (Vec3& point : m_points)
                point += start;
        }
        m_points.insert(m_points.begin(), start);
        // Equal times cover equal distances, however the points lie.
        constexpr int STEPS = 16;
        m_distances = {0};
        for (size_t i = 1; i <= (m_points.size() - 1) * STEPS; ++i)
            m_distances.push_back(m_distances.back() + (at(float(i) / STEPS) - at(float(i - 1) / STEPS)).Length());
    }

    void apply(float inEased, float) override
    {
        const float distance = inEased * m_distances.back();
        const size_t after = size_t(std::ranges::upper_bound(m_distances, distance) - m_distances.begin());
        const size_t step = std::clamp<size_t>(after, 1, m_distances.size() - 1);
        const float length = m_distances[step] - m_distances[step - 1];
        const float part = length > 0 ? (distance - m_distances[step - 1]) / length : 0;
        const float steps = float(m_distances.size() - 1) / float(m_points.size() - 1);
        m_transform->SetLocalPosition(at((float(step - 1) + part) / steps));
    }

    // A point of the curve through all points: 1.5 lies half way between the second and the third.
    Vec3 at(float inPosition) const
    {
        const int last = int(m_points.size()) - 1;
        const int i = std::clamp(int(std::floor(inPosition)), 0, std::max(last - 1, 0));
        const float t = inPosition - float(i);
        const auto point = [&](int index) { return m_points[size_t(std::clamp(index, 0, last))]; };
        if (!m_isSmooth)
            return Lerp(point(i), point(i + 1), t);
        const Vec3 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
        return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t))
            * 0.5f;
    }

    Ref<Transform> m_transform;
    std::vector<Vec3> m_points;
    bool m_isSmooth;
    std::vector<float> m_distances;
};

}

Tween* Tween::SetEase(Ease inEase)
{
    m_ease = inEase;
    m_curve = {};
    return this;
}

Tween* Tween::SetEase(std::function<float(float)> inCurve)
{
    m_curve = std::move(inCurve);
    return this;
}

Tween* Tween::SetDelay(float inSeconds)
{
    m_delay = inSeconds;
    m_time = -inSeconds;
    return this;
}

Tween* Tween::SetLoops(int inCount, LoopType inType)
{
    m_loops = inCount;
    m_loopType = inType;
    return this;
}

Tween* Tween::SetRelative()
{
    m_isRelative = true;
    return this;
}

Tween* Tween::SetId(int inId)
{
    m_id = inId;
    return this;
}

Tween* Tween::SetTarget(const Ref<Object>& inTarget)
{
    m_target = inTarget;
    m_hasTarget = true;
    return this;
}

Tween* Tween::SetUnscaled()
{
    m_isUnscaled = true;
    return this;
}

Tween* Tween::OnStart(std::function<void()> inCallback)
{
    m_onStart = std::move(inCallback);
    return this;
}

Tween* Tween::OnUpdate(std::function<void()> inCallback)
{
    m_onUpdate = std::move(inCallback);
    return this;
}

Tween* Tween::OnStep(std::function<void()> inCallback)
{
    m_onStep = std::move(inCallback);
    return this;
}

Tween* Tween::OnComplete(std::function<void()> inCallback)
{
    m_onComplete = std::move(inCallback);
    return this;
}

Tween* Tween::OnKill(std::function<void()> inCallback)
{
    m_onKill = std::move(inCallback);
    return this;
}

float Tween::totalDuration() const
{
    return m_loops < 0 ? std::numeric_limits<float>::infinity() : m_duration * float(std::max(m_loops, 1));
}

void Tween::Restart()
{
    m_time = -m_delay;
    m_loop = 0;
    m_isPaused = false;
    if (!m_isBegun)
        return;
    beginLoop(0);
    show(0);
}

void Tween::Complete()
{
    if (!m_isActive || m_loops < 0)
        return;
    const Shared<Tween> self = this;
    if (m_hasTarget && !m_target)
        return end(false);
    m_time = totalDuration();
    show(m_time);
    call(m_onUpdate);
    end(true);
}

void Tween::Kill(bool inIsCompleted)
{
    if (!m_isActive)
        return;
    const Shared<Tween> self = this;
    try {
        if (inIsCompleted)
            Complete();
    } catch (...) {
        ReportFailure(std::current_exception(), "a tween"); // whoever kills several goes on with the others
    }
    if (m_isActive)
        end(false);
}

void Tween::show(float inTime)
{
    if (!std::exchange(m_isBegun, true)) {
        begin();
        call(m_onStart);
        beginLoop(0);
    }
    const int lastLoop = m_loops < 0 ? std::numeric_limits<int>::max() : std::max(m_loops, 1) - 1;
    const int loop = m_duration > 0 ? std::min(int(inTime / m_duration), lastLoop) : 0;
    while (m_loop < loop) {
        const bool isBack = m_loopType == LoopType::Yoyo && m_loop % 2 == 1;
        apply(isBack ? 0 : 1, isBack ? 0 : m_duration);
        call(m_onStep);
        beginLoop(++m_loop);
    }
    const float inLoop = std::clamp(inTime - float(loop) * m_duration, 0.f, m_duration);
    const float part = m_duration > 0 ? inLoop / m_duration : 1;
    const bool isBack = m_loopType == LoopType::Yoyo && loop % 2 == 1;
    const float shown = isBack ? 1 - part : part;
    apply(m_curve ? m_curve(shown) : Eased(m_ease, shown), shown * m_duration);
}

void Tween::advance(float inSeconds)
{
    if (m_hasTarget && !m_target) {
        end(false);
        return;
    }
    if (m_isPaused)
        return;
    m_time += inSeconds;
    if (m_time < 0)
        return;
    const float total = totalDuration();
    show(std::min(m_time, total));
    call(m_onUpdate);
    if (m_isActive && m_time >= total) {
        call(m_onStep);
        end(true);
    }
}

void Tween::end(bool inIsComplete)
{
    const Shared<Tween> self = this;
    m_isActive = false;
    m_isComplete = inIsComplete;
    try {
        if (inIsComplete)
            call(m_onComplete);
        call(m_onKill);
    } catch (...) { // whoever waits for the end goes on all the same
        ReportFailure(std::current_exception(), "a tween");
    }
    for (const TaskSource<>& waiting : std::exchange(m_waiting, {}))
        waiting.Set();
    // What the callbacks hold must not outlive the tween through itself.
    m_onStart = m_onUpdate = m_onStep = m_onComplete = m_onKill = {};
}

Task<> Tween::Wait(CancellationToken inToken, TweenCancel inCancel)
{
    if (!m_isActive)
        co_return;
    const TaskSource<> done;
    m_waiting.push_back(done);
    const auto registration = inToken.OnCancel([this, done, inCancel] {
        const Shared<Tween> self = this;
        const TaskSource<> cancelled = done;
        std::erase_if(m_waiting,
                      [&](const TaskSource<>& waiting) { return waiting.Get().State() == done.Get().State(); });
        if (inCancel == TweenCancel::Complete)
            Complete();
        else if (inCancel != TweenCancel::LetGoOn)
            Kill(inCancel == TweenCancel::KillWithCompletion);
        cancelled.Cancel();
    });
    co_await done.Get();
}

void Sequence::add(float inStart, Shared<Tween> inTween, std::function<void()> inCallback)
{
    const auto after = std::ranges::upper_bound(m_parts, inStart, {}, &Part::start);
    m_parts.insert(after, {inStart, std::move(inTween), std::move(inCallback)});
}

Sequence* Sequence::Append(Shared<Tween> inTween) { return Insert(m_duration, std::move(inTween)); }
Sequence* Sequence::Join(Shared<Tween> inTween) { return Insert(m_lastStart, std::move(inTween)); }

Sequence* Sequence::Insert(float inSeconds, Shared<Tween> inTween)
{
    Tweens::takeOver(*inTween);
    m_lastStart = inSeconds;
    m_duration = std::max(m_duration, inSeconds + inTween->m_delay + inTween->totalDuration());
    add(inSeconds, std::move(inTween), {});
    return this;
}

Sequence* Sequence::Prepend(Shared<Tween> inTween)
{
    Tweens::takeOver(*inTween);
    const float length = inTween->m_delay + inTween->totalDuration();
    for (Part& part : m_parts)
        part.start += length;
    m_duration += length;
    m_parts.insert(m_parts.begin(), {0, std::move(inTween), {}});
    return this;
}

Sequence* Sequence::AppendInterval(float inSeconds)
{
    m_lastStart = m_duration;
    m_duration += inSeconds;
    return this;
}

Sequence* Sequence::AppendCallback(std::function<void()> inCallback)
{
    return InsertCallback(m_duration, std::move(inCallback));
}

Sequence* Sequence::InsertCallback(float inSeconds, std::function<void()> inCallback)
{
    m_duration = std::max(m_duration, inSeconds);
    add(inSeconds, {}, std::move(inCallback));
    return this;
}

void Sequence::beginLoop(int inLoop)
{
    for (Part& part : m_parts) {
        part.isDone = false;
        if (part.tween) {
            part.tween->m_loop = 0;
            part.tween->m_isComplete = false;
        }
    }
}

void Sequence::apply(float, float inSeconds)
{
    for (Part& part : m_parts) {
        if (part.isDone || inSeconds < part.start)
            continue;
        if (part.callback) {
            part.isDone = true;
            part.callback();
            continue;
        }
        Tween& tween = *part.tween;
        if (tween.m_hasTarget && !tween.m_target) {
            part.isDone = true;
            continue;
        }
        const float time = inSeconds - part.start - tween.m_delay;
        if (time < 0)
            continue;
        const float total = tween.totalDuration();
        tween.show(std::min(time, total));
        call(tween.m_onUpdate);
        if (time >= total && m_loopType != LoopType::Yoyo) {
            part.isDone = true;
            tween.m_isComplete = true;
            call(tween.m_onComplete);
        }
    }
}

bool Tweens::s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Animate, &Tweens::advanceAll);

Shared<Tween> Tweens::run(Tween* inTween) { return s_tweens->emplace_back(inTween); }

void Tweens::takeOver(Tween& inTween)
{
    if (inTween.m_loops < 0)
        throw std::logic_error("An endless tween can't be a part of a sequence");
    std::erase(*s_tweens, Shared<Tween>(&inTween));
}

Shared<Sequence> Tweens::MakeSequence()
{
    const Shared<Sequence> sequence = new Sequence;
    run(sequence.Get());
    return sequence;
}

void Tweens::advanceAll()
{
    for (const Shared<Tween>& tween : std::vector(*s_tweens)) {
        if (!tween->IsActive())
            continue;
        try {
            tween->advance(tween->m_isUnscaled ? Time::UnscaledDelta() : Time::Delta());
        } catch (...) {
            ReportFailure(std::current_exception(), "a tween");
            tween->Kill();
        }
    }
    std::erase_if(*s_tweens, [](const Shared<Tween>& tween) { return !tween->IsActive(); });
}

std::vector<Shared<Tween>> Tweens::All()
{
    std::vector<Shared<Tween>> active = *s_tweens;
    std::erase_if(active, [](const Shared<Tween>& tween) { return !tween->IsActive(); });
    return active;
}

int Tweens::KillAll(bool inIsCompleted, std::initializer_list<int> inExceptIds)
{
    int killed = 0;
    for (const Shared<Tween>& tween : All()) {
        if (std::ranges::find(inExceptIds, tween->Id()) != inExceptIds.end())
            continue;
        tween->Kill(inIsCompleted);
        ++killed;
    }
    return killed;
}

int Tweens::Kill(int inId, bool inIsCompleted)
{
    int killed = 0;
    for (const Shared<Tween>& tween : All()) {
        if (tween->Id() == inId)
            tween->Kill(inIsCompleted), ++killed;
    }
    return killed;
}

int Tweens::Kill(const Object& inTarget, bool inIsCompleted)
{
    int killed = 0;
    for (const Shared<Tween>& tween : All()) {
        if (tween->Target() == &inTarget)
            tween->Kill(inIsCompleted), ++killed;
    }
    return killed;
}

Shared<Tween> Tweens::Move(Transform& inTransform, Vec3 inLocalPosition, float inSeconds)
{
    return changeOf(inTransform, &Transform::LocalPosition, &Transform::SetLocalPosition, inLocalPosition, inSeconds);
}

Shared<Tween> Tweens::MoveAnchored(RectTransform& inTransform, Vec2 inPosition, float inSeconds)
{
    return changeOf(inTransform, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition, inPosition,
                    inSeconds);
}

Shared<Tween> Tweens::MoveAnchoredX(RectTransform& inTransform, float inX, float inSeconds)
{
    return changeOf(
        inTransform, [](const RectTransform& rect) { return rect.AnchoredPosition().x; },
        [](RectTransform& rect, float x) { rect.SetAnchoredPosition({x, rect.AnchoredPosition().y}); }, inX, inSeconds);
}

Shared<Tween> Tweens::MoveAnchoredY(RectTransform& inTransform, float inY, float inSeconds)
{
    return changeOf(
        inTransform, [](const RectTransform& rect) { return rect.AnchoredPosition().y; },
        [](RectTransform& rect, float y) { rect.SetAnchoredPosition({rect.AnchoredPosition().x, y}); }, inY, inSeconds);
}

Shared<Tween> Tweens::Resize(RectTransform& inTransform, Vec2 inSizeDelta, float inSeconds)
{
    return changeOf(inTransform, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta, inSizeDelta, inSeconds);
}

Shared<Tween> Tweens::Scale(Transform& inTransform, Vec3 inScale, float inSeconds)
{
    return changeOf(inTransform, &Transform::LocalScale, &Transform::SetLocalScale, inScale, inSeconds);
}

Shared<Tween> Tweens::Rotate(Transform& inTransform, Vec3 inDegrees, float inSeconds)
{
    return changeOf(inTransform, &Transform::LocalAngles, &Transform::SetLocalAngles, inDegrees, inSeconds);
}

Shared<Tween> Tweens::Path(Transform& inTransform, std::vector<Vec3> inPoints, float inSeconds, bool inIsSmooth)
{
    const Shared<Tween> tween = run(new PathTween(inTransform, std::move(inPoints), inSeconds, inIsSmooth));
    tween->SetTarget(&inTransform);
    return tween;
}

}
