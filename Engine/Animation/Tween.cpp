/*
 * Runs tweens from a list that owns them. Each animation step, advanceAll gives every active tween
 * the frame's time; advance adds it to the tween's clock, show turns the clock into a loop and an
 * eased part, and apply puts that on the object. All ways to finish lead to end, which runs the
 * last callbacks and releases whoever waits. A sequence takes its tweens out of the list and
 * drives them through show from its own time.
 */
#include "Engine/Animation/Tween.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"

namespace Engine {

namespace {

Static<std::vector<Shared<Tween>>> s_tweens;

void call(const std::function<void()> inCallback) // a copy: a tween that is killed in it lets its own one go
{
    if (inCallback)
        inCallback();
}

}

Tween* Tween::SetEase(Ease inEase)
{
    m_ease = inEase;
    // show prefers a curve over the ease, so an old curve has to go for this to take effect.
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
    // The delay is time below zero: after SetDelay(0.5f) the tween shows nothing until 0.5 seconds
    // have been added.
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
    // Tells a target that has since gone from one that was never set; m_target is empty in both
    // cases.
    m_hasTarget = true;
    return this;
}

Tween* Tween::SetTimeScale(float inScale)
{
    m_timeScale = inScale;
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
    // A loop count of 0 still plays once; 3 loops of 2 seconds give 6.
    return m_loops < 0 ? std::numeric_limits<float>::infinity() : m_duration * float(std::max(m_loops, 1));
}

void Tween::Restart()
{
    m_time = -m_delay;
    m_loop = 0;
    m_isPaused = false;
    // Before the first show there is nothing to rewind. Afterwards begin isn't run again, so the
    // start values first read are kept.
    if (!m_isBegun)
        return;
    beginLoop(0);
    show(0);
}

void Tween::Complete()
{
    if (!m_isActive || m_loops < 0)
        return;
    // Callbacks may drop the last other reference, so this one keeps the tween alive until the
    // method returns.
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
    // Still active if it wasn't to be completed, is endless, or failed on the way. After a normal
    // completion this is false, so end doesn't run twice.
    if (m_isActive)
        end(false);
}

void Tween::show(float inTime)
{
    // The first show takes the start values, after any delay. The flag is set before begin and the
    // callback, so a show from within them doesn't begin again.
    if (!std::exchange(m_isBegun, true)) {
        begin();
        call(m_onStart);
        beginLoop(0);
    }
    const int lastLoop = m_loops < 0 ? std::numeric_limits<int>::max() : std::max(m_loops, 1) - 1;
    // At the full time of 3 loops of 2 seconds the division gives 3, but the last loop is 2.
    const int loop = m_duration > 0 ? std::min(int(inTime / m_duration), lastLoop) : 0;
    // A long frame can pass several loops. Each is brought to its end first, so that a sequence
    // runs the callbacks it would have skipped.
    while (m_loop < loop) {
        const bool isBack = m_loopType == LoopType::Yoyo && m_loop % 2 == 1;
        apply(isBack ? 0 : 1, isBack ? 0 : m_duration);
        beginLoop(++m_loop);
    }
    const float inLoop = std::clamp(inTime - float(loop) * m_duration, 0.f, m_duration);
    // Without a duration the end is shown at once.
    const float part = m_duration > 0 ? inLoop / m_duration : 1;
    const bool isBack = m_loopType == LoopType::Yoyo && loop % 2 == 1;
    // A yoyo of 2 seconds at time 3.5 is in loop 1, three quarters through, and going back, so it
    // shows 0.25.
    const float shown = isBack ? 1 - part : part;
    apply(m_curve ? m_curve(shown) : Eased(m_ease, shown), shown * m_duration);
}

void Tween::advance(float inSeconds)
{
    // Comes before the pause check, so a paused tween ends with its target too.
    if (m_hasTarget && !m_target) {
        end(false);
        return;
    }
    if (m_isPaused)
        return;
    m_time += inSeconds * m_timeScale;
    if (m_time < 0)
        return;
    const float total = totalDuration();
    show(std::min(m_time, total));
    call(m_onUpdate);
    // OnUpdate may have killed the tween, which must not end a second time.
    if (m_isActive && m_time >= total)
        end(true);
}

void Tween::end(bool inIsComplete)
{
    const Shared<Tween> self = this;
    // Set before the callbacks, so a Kill or Complete from one of them returns at once.
    m_isActive = false;
    m_isComplete = inIsComplete;
    try {
        if (inIsComplete)
            call(m_onComplete);
        call(m_onKill);
    } catch (...) { // whoever waits for the end goes on all the same
        ReportFailure(std::current_exception(), "a tween");
    }
    // The list is emptied before anyone is told, so whoever goes on can't disturb the loop.
    for (const TaskSource<>& waiting : std::exchange(m_waiting, {}))
        waiting.Set();
    // What the callbacks hold must not outlive the tween through itself.
    m_onStart = m_onUpdate = m_onComplete = m_onKill = {};
}

Task<> Tween::Wait(CancellationToken inToken, TweenCancel inCancel)
{
    if (!m_isActive)
        co_return;
    const TaskSource<> done;
    m_waiting.push_back(done);
    const auto registration = inToken.OnCancel([this, done, inCancel] {
        const Shared<Tween> self = this;
        // Runs last, after the tween has been dealt with, and cancels the wait.
        const Finally tell([cancelled = done] { cancelled.Cancel(); }); // also when the tween fails at its end
        // Takes this wait out of the list first; otherwise the end of the tween would report it as
        // done instead of cancelled.
        std::erase_if(m_waiting,
                      [&](const TaskSource<>& waiting) { return waiting.Get().State() == done.Get().State(); });
        if (inCancel == TweenCancel::Complete)
            Complete();
        else if (inCancel != TweenCancel::LetGoOn)
            Kill(inCancel == TweenCancel::KillWithCompletion);
    });
    co_await done.Get();
}

void Sequence::add(float inStart, Shared<Tween> inTween, std::function<void()> inCallback)
{
    // Goes behind parts with the same start, so these run in the order they were added.
    const auto after = std::ranges::upper_bound(m_parts, inStart, {}, &Part::start);
    m_parts.insert(after, {inStart, std::move(inTween), std::move(inCallback)});
}

Sequence* Sequence::Append(Shared<Tween> inTween) { return Insert(m_duration, std::move(inTween)); }
Sequence* Sequence::Join(Shared<Tween> inTween) { return Insert(m_lastStart, std::move(inTween)); }

Sequence* Sequence::Insert(float inSeconds, Shared<Tween> inTween)
{
    // Comes first because it throws for an endless tween, and the sequence is then still
    // unchanged.
    Tweens::takeOver(*inTween);
    m_lastStart = inSeconds;
    // In a sequence 1 second long, a 1 second tween with a delay of 0.2 inserted at 0.5 makes it
    // 1.7.
    m_duration = std::max(m_duration, inSeconds + inTween->m_delay + inTween->totalDuration());
    add(inSeconds, std::move(inTween), {});
    return this;
}

Sequence* Sequence::AppendInterval(float inSeconds)
{
    // A tween joined after this starts together with the pause, not after it.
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
    // Leaves m_lastStart alone, so Join still refers to the tween or pause before the callback.
    m_duration = std::max(m_duration, inSeconds);
    add(inSeconds, {}, std::move(inCallback));
    return this;
}

void Sequence::begin()
{
    // Has to happen before the parts are first shown, since they read the flag when they begin.
    for (const Part& part : m_parts) {
        if (part.tween && m_isRelative)
            part.tween->SetRelative();
    }
}

// Opens all parts again for the new loop. They stay begun, so they repeat from the start values
// they took the first time.
void Sequence::beginLoop(int inLoop)
{
    for (Part& part : m_parts) {
        part.isDone = false;
        if (part.tween) {
            part.tween->m_loop = 0;
            part.tween->m_isComplete = false;
            part.tween->beginLoop(0);
        }
    }
}

void Sequence::apply(float, float inSeconds)
{
    for (Part& part : m_parts) {
        if (part.isDone || inSeconds < part.start)
            continue;
        if (part.callback) {
            // Marked before the call, so a callback that throws or leads back here isn't run again
            // in this loop.
            part.isDone = true;
            part.callback();
            continue;
        }
        Tween& tween = *part.tween;
        // Only this part is dropped; the rest of the sequence goes on.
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
        // In a yoyo the time comes back, so a part that has reached its end must stay open to
        // follow it.
        if (time >= total && m_loopType != LoopType::Yoyo) {
            part.isDone = true;
            tween.m_isComplete = true;
            call(tween.m_onComplete);
        }
    }
}

bool Tweens::s_isSystem = [] {
    // A tween that still runs when the game ends may be held by its own callbacks, or by whoever waits for it.
    FrameLoop::AddSystem(FrameLoop::Step::End, [] {
        for (const Shared<Tween>& tween : All()) {
            // Taken out before the kill, whose end would otherwise report them as done; they are
            // cancelled below. Clearing OnKill keeps game code from running this late.
            const std::vector<TaskSource<>> waiting = std::exchange(tween->m_waiting, {});
            tween->OnKill({})->Kill();
            for (const TaskSource<>& one : waiting)
                one.Cancel();
        }
    });
    return FrameLoop::AddSystem(FrameLoop::Step::Animate, &Tweens::advanceAll);
}();

Shared<Tween> Tweens::run(Tween* inTween) { return s_tweens->emplace_back(inTween); }

void Tweens::takeOver(Tween& inTween)
{
    // Its length would be infinite, and with it that of the sequence.
    if (inTween.m_loops < 0)
        throw std::logic_error("An endless tween can't be a part of a sequence");
    std::erase(*s_tweens, Shared<Tween>(&inTween));
}

// Parts should be added before the next animation step: an empty sequence has no length and
// completes there.
Shared<Sequence> Tweens::MakeSequence()
{
    const Shared<Sequence> sequence = new Sequence;
    run(sequence.Get());
    return sequence;
}

void Tweens::advanceAll()
{
    // A copy, because callbacks may add or take over tweens during the walk. Those added meanwhile
    // get their first time in the next step.
    for (const Shared<Tween>& tween : std::vector(*s_tweens)) {
        // An earlier tween's callback may have ended this one in the same pass.
        if (!tween->IsActive())
            continue;
        try {
            tween->advance(Time::Delta());
        } catch (...) {
            // One failing tween is ended and the others still get their time.
            ReportFailure(std::current_exception(), "a tween");
            tween->Kill();
        }
    }
    std::erase_if(*s_tweens, [](const Shared<Tween>& tween) { return !tween->IsActive(); });
}

// Ended tweens stay in the list until the next animation step, so they are left out here. The
// result is a copy, which callers can walk while they kill.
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
        if (Contains(inExceptIds, tween->Id()))
            continue;
        tween->Kill(inIsCompleted);
        ++killed;
    }
    return killed;
}

// Parts of a sequence aren't in the list, so they aren't found by their own target.
int Tweens::Kill(const Object& inTarget, bool inIsCompleted)
{
    int killed = 0;
    for (const Shared<Tween>& tween : All()) {
        if (tween->Target() == &inTarget)
            tween->Kill(inIsCompleted), ++killed;
    }
    return killed;
}

}
