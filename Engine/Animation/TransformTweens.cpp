/*
 * Makes the tweens that change transforms. Most go through changeOf, which wraps a getter and a
 * setter of the owner into a value tween bound to that owner. Paths and shakes need more state, so
 * they have classes of their own: begin reads the position and prepares a table, and apply looks
 * up a place in it. Both kinds are handed to the list that the frame loop advances.
 */
#include "Engine/Animation/Tween.h"

#include "Engine/Core/Random.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

namespace {

// The type of the end value decides what is tweened, so it must match what the getter returns and
// the setter takes. Getters and setters may be member functions or lambdas, since std::invoke
// calls both.
template<class T>
Shared<Tween> changeOf(T& inOwner, auto inGet, auto inSet, auto inEnd, float inSeconds)
{
    using Value = decltype(inEnd);
    const Ref<T> owner = &inOwner;
    auto tween =
        Tweens::To<Value>([owner, inGet] { return std::invoke(inGet, *owner); },
                          [owner, inSet](Value value) { std::invoke(inSet, *owner, value); }, inEnd, inSeconds);
    // With a target, advance ends the tween once the owner is gone, before the lambdas above would
    // use it.
    tween->SetTarget(owner);
    return tween;
}

// Moves at a steady pace along a line or curve. begin measures the way in small steps, and apply
// turns a distance back into a position on the curve.
class PathTween final : public Tween {
public:
    PathTween(Transform& inTransform, std::vector<Vec3> inPoints, float inSeconds, bool inIsSmooth)
        : Tween(inSeconds), m_transform(&inTransform), m_points(std::move(inPoints)), m_isSmooth(inIsSmooth)
    {
        SetTarget(m_transform);
    }

private:
    void begin() override
    {
        // Read here and not in the constructor, so that a delay or an earlier part of a sequence
        // can still move the object first.
        const Vec3 start = m_transform->LocalPosition();
        // Relative points all count from the start, not from each other: with a start of x = 5,
        // points 1 and 2 become 6 and 7.
        if (m_isRelative) {
            for (Vec3& point : m_points)
                point += start;
        }
        m_points.insert(m_points.begin(), start);
        // Equal times cover equal distances, however the points lie.
        constexpr int STEPS = 16;
        // Entry k is the length of the way up to position k / 16, so three points in all give 33
        // entries.
        m_distances = {0};
        for (size_t i = 1; i <= (m_points.size() - 1) * STEPS; ++i)
            m_distances.push_back(m_distances.back() + (at(float(i) / STEPS) - at(float(i - 1) / STEPS)).Length());
    }

    void apply(float inEased, float) override
    {
        const float distance = inEased * m_distances.back();
        // The first entry beyond the distance ends the step that holds it. The clamp keeps both
        // that entry and the one before it in the table at the far end, or when an ease
        // overshoots.
        const size_t after = size_t(std::ranges::upper_bound(m_distances, distance) - m_distances.begin());
        const size_t step = std::clamp<size_t>(after, 1, m_distances.size() - 1);
        const float length = m_distances[step] - m_distances[step - 1];
        // Points that coincide give a step without length, which must not be divided by.
        const float part = length > 0 ? (distance - m_distances[step - 1]) / length : 0;
        // Works out to STEPS again. Step 9 with part 0.5 becomes position 8.5 / 16, about 0.53.
        const float steps = float(m_distances.size() - 1) / float(m_points.size() - 1);
        m_transform->SetLocalPosition(at((float(step - 1) + part) / steps));
    }

    // A point of the curve through all points: 1.5 lies half way between the second and the third.
    Vec3 at(float inPosition) const
    {
        const int last = int(m_points.size()) - 1;
        // Position 2 of three points gives i = 1 and t = 1, so the end is reached from the last
        // segment instead of starting one past it.
        const int i = std::clamp(int(std::floor(inPosition)), 0, std::max(last - 1, 0));
        const float t = inPosition - float(i);
        // Indices beyond the ends repeat the first or last point, which gives the outer segments
        // the neighbours the curve needs.
        const auto point = [&](int index) { return m_points[size_t(std::clamp(index, 0, last))]; };
        if (!m_isSmooth)
            return Lerp(point(i), point(i + 1), t);
        const Vec3 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
        // A Catmull-Rom curve: t = 0 gives exactly b and t = 1 exactly c, so segments meet at the
        // points, while a and d only shape the bend.
        return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t))
            * 0.5f;
    }

    Ref<Transform> m_transform;
    std::vector<Vec3> m_points;
    bool m_isSmooth;
    std::vector<float> m_distances;
};

// Swings from side to side through points that are drawn when it begins, and ends where it began.
class ShakeTween final : public Tween {
public:
    ShakeTween(Transform& inTransform, float inSeconds, const ShakeOptions& inOptions)
        : Tween(inSeconds), m_transform(&inTransform), m_options(inOptions)
    {
        // Keeps the swings evenly spaced in time; the default ease would slow them towards the
        // end.
        SetEase(Ease::Linear);
        SetTarget(m_transform);
    }

private:
    void begin() override
    {
        m_start = m_transform->LocalPosition();
        // Each is stored, and a story may ask for any number.
        constexpr float MOST_SWINGS = 10'000;
        // Half a second at 10 swings a second gives 5. The limits are applied as floats, before
        // the cast, so a huge product can't overflow the int. At least 2 leaves one drawn point
        // between the two zero ends.
        const int swings = int(std::max(std::min(MOST_SWINGS, float(m_options.vibrato) * m_duration), 2.f));
        float degrees = Random::Range(0.f, 360.f);
        m_offsets = {{}};
        for (int i = 0; i < swings - 1; ++i) {
            // With 5 swings the four drawn points keep 1, 0.8, 0.6 and 0.4 of the strength.
            const float left = m_options.fadesOut ? 1 - float(i) / float(swings) : 1;
            m_offsets.push_back(Vec2::Towards(degrees) * m_options.strength * left);
            // Half a turn leads to the other side, and the random part keeps the swings off a
            // single line.
            degrees += 180 + Random::Range(-m_options.randomness, m_options.randomness);
        }
        // The closing zero brings the object back to its start.
        m_offsets.emplace_back();
    }

    void apply(float inEased, float) override
    {
        const float place = std::clamp(inEased, 0.f, 1.f) * float(m_offsets.size() - 1);
        // At the very end place is the last index. Stepping back one keeps before + 1 valid, and
        // the fraction of 1 then gives the last offset.
        const size_t before = std::min(size_t(place), m_offsets.size() - 2);
        const Vec2 offset = Lerp(m_offsets[before], m_offsets[before + 1], place - float(before));
        m_transform->SetLocalPosition(m_start + Vec3(offset.x, offset.y, 0));
    }

    Ref<Transform> m_transform;
    ShakeOptions m_options;
    // Offsets are added to this and not to the current position, so they never pile up.
    Vec3 m_start;
    std::vector<Vec2> m_offsets;
};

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

// Reads y afresh at each step, so a tween of y can run on the same object at the same time.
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

// Each angle is changed as a plain number, not by the shortest way: from 350 to 10 it turns back
// by 340 degrees.
Shared<Tween> Tweens::Rotate(Transform& inTransform, Vec3 inDegrees, float inSeconds)
{
    return changeOf(inTransform, &Transform::LocalAngles, &Transform::SetLocalAngles, inDegrees, inSeconds);
}

Shared<Tween> Tweens::Path(Transform& inTransform, std::vector<Vec3> inPoints, float inSeconds, bool inIsSmooth)
{
    return run(new PathTween(inTransform, std::move(inPoints), inSeconds, inIsSmooth));
}

// SetAnchors takes both corners, so the other one is read and passed back unchanged.
Shared<Tween> Tweens::MoveAnchorMin(RectTransform& inTransform, Vec2 inAnchor, float inSeconds)
{
    return changeOf(
        inTransform, &RectTransform::AnchorMin,
        [](RectTransform& rect, Vec2 anchor) { rect.SetAnchors(anchor, rect.AnchorMax()); }, inAnchor, inSeconds);
}

Shared<Tween> Tweens::MoveAnchorMax(RectTransform& inTransform, Vec2 inAnchor, float inSeconds)
{
    return changeOf(
        inTransform, &RectTransform::AnchorMax,
        [](RectTransform& rect, Vec2 anchor) { rect.SetAnchors(rect.AnchorMin(), anchor); }, inAnchor, inSeconds);
}

Shared<Tween> Tweens::MovePivot(RectTransform& inTransform, Vec2 inPivot, float inSeconds)
{
    return changeOf(inTransform, &RectTransform::Pivot, &RectTransform::SetPivot, inPivot, inSeconds);
}

Shared<Tween> Tweens::Shake(Transform& inTransform, float inSeconds, const ShakeOptions& inOptions)
{
    return run(new ShakeTween(inTransform, inSeconds, inOptions));
}

}
