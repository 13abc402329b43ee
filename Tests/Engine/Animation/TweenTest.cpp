/*
 * Drives tweens, sequences and curves through simulated time and checks the values, callbacks and
 * endings they give. A Stage supplies the time: Pass lets seconds go by, Frame runs one frame,
 * Await runs until a task is finished. Tweens write either into the float of the Fixture or into
 * the Transform of an object. Since a frame is a step and not a point in time, checks in
 * mid-flight allow a tolerance, while checks after the end mostly ask for the exact value.
 */
#include "Engine/Animation/Tween.h"
#include "Engine/Animation/Curve.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

TEST(Ease, EveryOneRunsFromStartToEnd)
{
    for (const std::string_view name : EnumNames<Ease>()) {
        const Ease ease = EnumValue<Ease>(name).value();
        // Hold is exempt from the rule below, that a curve is close to 0 just after its start and
        // close to 1 just before its end.
        if (ease == Ease::Hold)
            continue;
        EXPECT_NEAR(Eased(ease, 0.00001f), 0, 0.01) << name;
        EXPECT_NEAR(Eased(ease, 0.99999f), 1, 0.01) << name;
    }
}

struct Fixture {
    Stage stage;
    float value = 0;
    // Both lambdas hold this, so the Fixture has to stay in place for as long as the tween may
    // run. The linear ease is what lets the tests work out values by simple proportion.
    Shared<Tween> To(float inEnd, float inSeconds)
    {
        const auto tween =
            Tweens::To<float>([this] { return value; }, [this](float now) { value = now; }, inEnd, inSeconds);
        tween->SetEase(Ease::Linear);
        return tween;
    }
};

TEST(Tween, RunsLoopsAndCompletes)
{
    Fixture f;
    int completions = 0;
    const auto tween = f.To(10, 1);
    // Two rounds of one second, the second one backwards: after 0.5 s the value is 5 on its way
    // up, after 1.5 s it is 5 again on its way down, and it ends at 0, not at 10. Completion is
    // told once for both rounds together.
    tween->SetLoops(2, LoopType::Yoyo)->OnComplete([&] { ++completions; });
    f.stage.Pass(0.5);
    EXPECT_NEAR(f.value, 5, 0.2);
    f.stage.Pass(1);
    EXPECT_NEAR(f.value, 5, 0.2);
    f.stage.Await(tween->Wait());
    EXPECT_NEAR(f.value, 0, 0.01);
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(Tweens::All().empty());
}

TEST(Tween, EndsWithItsTargetAndWithItsToken)
{
    Fixture f;
    GameObject& object = GameObject::Create("Moved");
    // The callback fails the test if it is ever called: a tween whose target is destroyed ends
    // without counting as completed.
    Tweens::Move(object.GetTransform(), {100, 0}, 1)->OnComplete([] { FAIL(); });
    f.stage.Frame();
    DestroyNow(&object);
    f.stage.Pass(2);
    EXPECT_TRUE(Tweens::All().empty());

    GameObject& other = GameObject::Create("Moved");
    const auto late = Tweens::Move(other.GetTransform(), {100, 0}, 1);
    // Here the target goes before the first frame, so Complete finds nothing left to move and must
    // not report success.
    DestroyNow(&other);
    late->Complete();
    EXPECT_FALSE(late->IsComplete());

    CancellationSource source;
    const auto tween = f.To(1, 1);
    // Cancelling with this choice first puts the value at its end, 1, and ends the tween, yet
    // whoever awaits the task still gets Cancelled.
    const Task<> wait = tween->Wait(source.Token(), TweenCancel::KillWithCompletion);
    f.stage.Frame();
    source.Cancel();
    EXPECT_EQ(f.value, 1);
    EXPECT_FALSE(tween->IsActive());
    EXPECT_THROW(f.stage.Await(wait), Cancelled);
}

TEST(Tween, SequencesKeepTheirOrder)
{
    Fixture f;
    std::string order;
    const auto sequence = Tweens::MakeSequence();
    // One round lasts 2.5 s: up to 4 until 1 s, then 'a', a pause until 1.5 s, then up to 8. The
    // inserted 'b' stands at 0.2 s from the start of the round, although it is added last.
    sequence->Append(f.To(4, 1))
        ->AppendCallback([&] { order += 'a'; })
        ->AppendInterval(0.5f)
        ->Append(f.To(8, 1))
        ->InsertCallback(0.2f, [&] { order += 'b'; })
        ->SetLoops(2);
    // 1.25 s lies in the pause, so the value rests at 4 and both callbacks of the first round have
    // run, 'b' before 'a'.
    f.stage.Pass(1.25);
    EXPECT_NEAR(f.value, 4, 0.01);
    EXPECT_EQ(order, "ba");
    // Now at 2.45 s, the second tween is 0.95 s along: 4 + 0.95 * 4 = 7.8.
    f.stage.Pass(1.2);
    EXPECT_NEAR(f.value, 8, 0.5);
    f.stage.Await(sequence->Wait());
    EXPECT_EQ(order, "baba");
}

TEST(Tween, ASequenceWithinOneThatLoopsPlaysInEachRound)
{
    Fixture f;
    std::string order;
    const auto inner = Tweens::MakeSequence();
    inner->AppendCallback([&] { order += 'a'; })->AppendInterval(1);
    // The inner sequence takes 1 s and has its callback at its very start, so two rounds of the
    // outer one call it at 0 s and at 1 s.
    Tweens::MakeSequence()->Append(inner)->SetLoops(2);
    f.stage.Pass(2);
    EXPECT_EQ(order, "aa");
}

TEST(Tween, SequencesBeginAgain)
{
    Fixture f;
    std::string order;
    const auto sequence = Tweens::MakeSequence();
    sequence->AppendCallback([&] { order += 'a'; })->AppendInterval(1);
    f.stage.Pass(0.5);
    // Going back to the start passes the callback at 0 s a second time. The half second after it
    // ends within the interval, so a third 'a' can't come from a further round.
    sequence->Restart();
    f.stage.Pass(0.5);
    EXPECT_EQ(order, "aa");
}

TEST(Tween, OneThatFailsAtItsEndKeepsNoOtherAlive)
{
    Fixture f;
    const auto failing = f.To(1, 5);
    failing->OnComplete([] { throw std::runtime_error("nobody is there any more"); });
    const Task<> wait = failing->Wait();
    f.To(9, 5);
    // Both tweens write the same float. The 9 shows that the second one was still brought to its
    // end after the callback of the first had thrown. The exception doesn't leave KillAll: it
    // turns up as a single report of the stage, and the waiting task is done all the same.
    Tweens::KillAll(true);
    EXPECT_EQ(f.value, 9);
    EXPECT_TRUE(wait.IsDone());
    f.stage.Frame();
    EXPECT_EQ(f.stage.TakeReports().size(), 1u);
}

TEST(Tween, OneThatFailsWhileItIsCompletedTellsOfItsCancellation)
{
    Fixture f;
    const auto sequence = Tweens::MakeSequence();
    sequence->AppendInterval(5)->AppendCallback([] { throw std::runtime_error("nobody is there any more"); });
    CancellationSource source;
    const Task<> wait = sequence->Wait(source.Token(), TweenCancel::Complete);
    // Cancel completes the sequence at once, which runs the throwing callback inside this call.
    // The task must be done nevertheless, or its owner would wait forever.
    source.Cancel();
    EXPECT_TRUE(wait.IsDone());
    f.stage.Frame();
    EXPECT_EQ(f.stage.TakeReports().size(), 1u);
}

TEST(Tween, PathsLeadThroughTheirPoints)
{
    Fixture f;
    GameObject& object = GameObject::Create("Moved");
    // Both legs are 10 long, so after half of the 2 seconds the object is at the corner (10, 0).
    Tweens::Path(object.GetTransform(), {{10, 0}, {10, 10}}, 2)->SetEase(Ease::Linear);
    f.stage.Pass(1);
    EXPECT_NEAR(object.GetTransform().LocalPosition().x, 10, 0.6);
    EXPECT_NEAR(object.GetTransform().LocalPosition().y, 0, 0.6);
    f.stage.Pass(1.1);
    EXPECT_EQ(object.GetTransform().LocalPosition(), Vec3(10, 10));
}

TEST(Tween, ARelativeSequenceChangesItsPaceWhileItRuns)
{
    Fixture fixture;
    fixture.value = 100;
    const Shared<Sequence> sequence = Tweens::MakeSequence();
    // Relative ends are added to where the value stands: 100 to 110, then 110 to 120. Half a
    // second in, that gives 105.
    sequence->Append(fixture.To(10, 1))->Append(fixture.To(10, 1))->SetRelative();
    fixture.stage.Pass(0.5);
    EXPECT_NEAR(fixture.value, 105, 0.2);
    // From here 0.25 s counts as a full second. The sequence stands at 1.5 s of its own time,
    // hence 115. The time already played must not be scaled too, or the value would leap.
    sequence->SetTimeScale(4);
    fixture.stage.Pass(0.25);
    EXPECT_NEAR(fixture.value, 115, 0.2);
}

TEST(Tween, AShakeDiesDownAndEndsWhereItBegan)
{
    Stage stage;
    Transform& transform = GameObject::Create("Bell").GetTransform();
    const Vec3 place {50, 20, 3};
    transform.SetLocalPosition(place);
    Tweens::Shake(transform, 1, {.strength = {10, 10}});
    std::array<float, 2> widest {};
    for (int frame = 0; frame < 62; ++frame) {
        stage.Frame();
        // The comparison serves as the index: frames 0 to 40 go into the first entry, 41 to 61
        // into the second, so the late swings can be compared with the early ones.
        widest[frame > 40] = std::max(widest[frame > 40], (transform.LocalPosition() - place).Length());
    }
    EXPECT_NEAR(widest[0], 10, 0.5);
    EXPECT_LT(widest[1], 5);
    EXPECT_EQ(transform.LocalPosition(), place);
    // Two extremes, no duration at all and the greatest vibrato an int can hold, must both leave
    // the object exactly where it was.
    Tweens::Shake(transform, 0, {});
    stage.Frame();
    EXPECT_EQ(transform.LocalPosition(), place);
    Tweens::Shake(transform, 1, {.vibrato = INT_MAX});
    stage.Pass(1.1);
    EXPECT_EQ(transform.LocalPosition(), place);
}

TEST(Tween, AnchorsAndPivotsMoveSideBySide)
{
    Stage stage;
    GameObject& drawer = GameObject::CreateTemplate("Drawer");
    RectTransform& rect = Clone(drawer).GetRectTransform();
    DestroyNow(&drawer);
    rect.SetAnchors({0, 0}, {1, 1});
    rect.SetPivot({0, 0});
    // Three tweens share one RectTransform. Each changes a property of its own, and none may end
    // or overwrite another.
    Tweens::MoveAnchorMin(rect, {0, -1}, 1)->SetEase(Ease::Linear);
    Tweens::MoveAnchorMax(rect, {1, 0}, 1)->SetEase(Ease::Linear);
    Tweens::MovePivot(rect, {1, 0.5f}, 1)->SetEase(Ease::Linear);
    stage.Pass(0.5);
    EXPECT_NEAR(rect.AnchorMin().y, -0.5, 0.02);
    EXPECT_NEAR(rect.AnchorMax().y, 0.5, 0.02);
    EXPECT_NEAR(rect.Pivot().x, 0.5, 0.02);
    stage.Pass(0.6);
    EXPECT_EQ(rect.AnchorMin(), (Vec2 {0, -1}));
    EXPECT_EQ(rect.AnchorMax(), (Vec2 {1, 0}));
    EXPECT_EQ(rect.Pivot(), (Vec2 {1, 0.5f}));
}

TEST(Curve, PassesThroughItsPointsAndNeverBeyond)
{
    const Curve curve {{{0, 0}, {0.2f, 1}, {0.6f, 1.2f}, {1, 1}}};
    for (const Vec2 point : curve.points)
        EXPECT_FLOAT_EQ(curve(point.x), point.y);
    // The curve must rise without a dip up to its highest point at 0.6. The loop stops at 0.59
    // because it also looks 0.01 ahead. Starting at -0.1 covers times before the first point.
    for (float time = -0.1f; time < 0.59f; time += 0.01f)
        EXPECT_LE(curve(time), curve(time + 0.01f)) << time;
    // Past the peak it has to fall right away; a curve that swung over 1.2 between its points
    // would fail here.
    EXPECT_LT(curve(0.65f), 1.2f);
    EXPECT_NEAR((Curve {{{0, 0}, {1, 2}}})(0.25f), 0.5f, 1e-5);
}

}
}
