/*
 * Collects the words that say where an object stands, then writes them into its transform in one
 * go. Take finds a word in a table and stores its value, mostly in an optional, so that Apply can
 * tell what was said from what was not. Apply turns edges, sizes, anchor and pivot into anchors
 * and offsets, for x and y apart. Forget recognises a rectangle that looks as Apply makes it from
 * the natural size alone.
 */
#include "Engine/Views/Placement.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Layout/ContentSizeFitter.h"

namespace Engine {

namespace {

std::optional<Vec2> toAnchor(std::string_view inText)
{
    // y counts upwards, so "top" is 1. Other text is read as numbers: "0.25" gives 0.25 in both
    // directions.
    static const std::map<std::string_view, Vec2> NAMED {
        {"centre", {0.5f, 0.5f}}, {"left", {0, 0.5f}},     {"right", {1, 0.5f}},
        {"top", {0.5f, 1}},       {"bottom", {0.5f, 0}},   {"top-left", {0, 1}},
        {"top-right", {1, 1}},    {"bottom-left", {0, 0}}, {"bottom-right", {1, 0}}};
    const auto named = Find(NAMED, inText);
    return named ? *named : ToVec2(inText);
}

template<class T>
T needed(std::optional<T> inValue, std::string_view inName, std::string_view inText)
{
    if (!inValue)
        throw std::runtime_error(Format("\"{}\" can't be \"{}\"", inName, inText));
    return *inValue;
}

// One direction of a rectangle: the anchors and offsets that hold it.
struct Span {
    float anchorMin, anchorMax, offsetMin, offsetMax;
};

// Two edges win over the size, and one edge wins over anchor and position.
Span spanOf(std::optional<float> inNear, std::optional<float> inFar, float inSize, float inAnchor, float inPivot,
            float inPosition)
{
    if (inNear && inFar)
        return {0, 1, *inNear, -*inFar};
    if (inNear)
        return {0, 0, *inNear, *inNear + inSize};
    // Offsets count from the anchor, so those at the far edge are negative: right=10 with width=80
    // gives -90 and -10.
    if (inFar)
        return {1, 1, -*inFar - inSize, -*inFar};
    // Around an anchor of 0.5, size 80, pivot 0.5 and position 10 give offsets of -30 and 50.
    return {inAnchor, inAnchor, inPosition - inSize * inPivot, inPosition + inSize * (1 - inPivot)};
}

// What stood at an edge keeps its distance from it when its size changes.
void holdAtEdge(Span inBefore, std::optional<float>& ioNear, std::optional<float>& ioFar)
{
    if (ioNear || ioFar)
        return;
    // Both anchors lie on the near edge here; an object stretched from 0 to 1 matches neither
    // case. With offsetMin 10, a width changed from 80 to 120 makes it reach from 10 to 130
    // instead of growing around its pivot.
    if (inBefore.anchorMax == 0)
        ioNear = inBefore.offsetMin;
    else if (inBefore.anchorMin == 1)
        ioFar = -inBefore.offsetMax;
}

// What is stretched stays so, unless it is given a size of its own.
Span stretchedSpanOf(std::optional<float> inNear, std::optional<float> inFar, Span inBefore)
{
    return {inBefore.anchorMin, inBefore.anchorMax, inNear.value_or(inBefore.offsetMin),
            inFar ? -*inFar : inBefore.offsetMax};
}

}

bool Placement::Forget(GameObject& inObject)
{
    const auto natural = inObject.GetComponent<INaturalSize>();
    RectTransform* const rect = inObject.GetTransform().AsRect();
    if (!natural || !rect || rect->AnchoredPosition() != Vec2::ZERO || rect->SizeDelta() != natural->NaturalSize())
        return false;
    // A natural size of 0 is stretched by Apply, so in that direction the anchors must be 0 and 1;
    // elsewhere they must both be 0.5.
    const Vec2 stretch {rect->SizeDelta().x == 0 ? 0.5f : 0, rect->SizeDelta().y == 0 ? 0.5f : 0};
    if (rect->AnchorMin() != Vec2::HALF - stretch || rect->AnchorMax() != Vec2::HALF + stretch)
        return false;
    // Left apart, the anchors would send the next Apply to stretchedSpanOf, which keeps the old
    // offsets, unless a size is given.
    rect->SetAnchors(Vec2::HALF, Vec2::HALF);
    return true;
}

std::optional<Vec2> ToVec2(std::string_view inText)
{
    // The comma parts two numbers and is no decimal sign: "12,5" is x 12 and y 5.
    const size_t between = inText.find_first_of(",x");
    const auto first = Strings::ToFloat(inText.substr(0, between));
    if (!first || between == std::string_view::npos)
        return first ? std::optional(Vec2 {*first, *first}) : std::nullopt;
    const auto second = Strings::ToFloat(inText.substr(between + 1));
    return second ? std::optional(Vec2 {*first, *second}) : std::nullopt;
}

// Member and reader are template arguments, so that a row of the table is a plain function pointer
// without state.
template<auto MEMBER, auto READ>
void Placement::take(Placement& outPlacement, std::string_view inName, std::string_view inValue)
{
    outPlacement.*MEMBER = needed(READ(inValue), inName, inValue);
}

const std::map<std::string_view, Placement::Taker>& Placement::takers()
{
    // Take and Names both use this table, so a word added here is known to both.
    static const std::map<std::string_view, Taker> TAKERS {
        {"left", take<&Placement::m_left, Strings::ToFloat>},
        {"right", take<&Placement::m_right, Strings::ToFloat>},
        {"top", take<&Placement::m_top, Strings::ToFloat>},
        {"bottom", take<&Placement::m_bottom, Strings::ToFloat>},
        {"width", take<&Placement::m_width, Strings::ToFloat>},
        {"height", take<&Placement::m_height, Strings::ToFloat>},
        {"scale", take<&Placement::m_scale, Strings::ToFloat>},
        {"rotation", take<&Placement::m_rotation, Strings::ToFloat>},
        {"depth", take<&Placement::m_depth, Strings::ToFloat>},
        {"tilt", take<&Placement::m_tilt, Strings::ToFloat>},
        {"pos", take<&Placement::m_position, ToVec2>},
        {"anchor", take<&Placement::m_anchor, toAnchor>},
        {"pivot", take<&Placement::m_pivot, toAnchor>},
        {"size",
         [](Placement& placement, std::string_view name, std::string_view value) {
             const Vec2 size = needed(ToVec2(value), name, value);
             placement.m_width = size.x;
             placement.m_height = size.y;
         }},
        {"fill",
         [](Placement& placement, std::string_view name, std::string_view value) {
             // fill=8,4 leaves 8 at the left and right and 4 at the top and bottom.
             const Vec2 margin = value.empty() ? Vec2() : needed(ToVec2(value), name, value);
             placement.m_left = placement.m_right = margin.x;
             placement.m_top = placement.m_bottom = margin.y;
         }},
        {"layer", [](Placement& placement, std::string_view, std::string_view value) { placement.m_layer = value; }},
        {"inactive", [](Placement& placement, std::string_view, std::string_view) { placement.m_isInactive = true; }},
        {"mirrored", [](Placement& placement, std::string_view, std::string_view) { placement.m_isMirrored = true; }}};
    return TAKERS;
}

// False leaves the word to the caller; a number or vector that can't be read throws instead.
bool Placement::Take(std::string_view inName, std::string_view inValue)
{
    const auto taker = Find(takers(), inName);
    if (!taker)
        return false;
    (*taker)(*this, inName, inValue);
    return true;
}

std::set<std::string> Placement::Names()
{
    std::set<std::string> names;
    for (const auto& [name, taker] : takers())
        names.emplace(name);
    return names;
}

void Placement::Apply(GameObject& inObject, bool inIsPlaced) const
{
    if (m_isInactive)
        inObject.SetActive(false);
    if (m_layer)
        inObject.SetLayer(Layers::Find(*m_layer));
    Transform& transform = inObject.GetTransform();
    if (m_scale)
        transform.SetLocalScale({*m_scale, *m_scale, 1});
    // Comes after the plain scale and replaces it: scale=0.9 with mirrored gives -0.9, 0.9, 1.
    if (m_isMirrored)
        transform.SetLocalScale({-m_scale.value_or(1), m_scale.value_or(1), 1});
    if (m_rotation || m_tilt) {
        const Vec3 before = transform.LocalAngles();
        transform.SetLocalAngles({m_tilt.value_or(before.x), before.y, m_rotation.value_or(before.z)});
    }
    if (m_depth)
        transform.SetLocalPosition({transform.LocalPosition().x, transform.LocalPosition().y, *m_depth});
    RectTransform* const rect = transform.AsRect();
    if (!rect)
        return;
    const bool hasWords =
        m_left || m_right || m_top || m_bottom || m_width || m_height || m_position || m_anchor || m_pivot;
    // A part placed by another view goes by its present size, not by its natural one.
    const auto natural = inIsPlaced ? nullptr : inObject.GetComponent<INaturalSize>();
    if (!hasWords && !natural)
        return;
    const Vec2 known = natural ? natural->NaturalSize() : rect->SizeDelta();
    const Vec2 anchor = m_anchor.value_or((rect->AnchorMin() + rect->AnchorMax()) / 2);
    const Vec2 position = m_position.value_or(rect->AnchoredPosition());
    Vec2 pivot = m_pivot.value_or(rect->Pivot());
    Vec2 anchorMin, anchorMax, offsetMin, offsetMax;
    const auto place = [&](float Vec2::* axis, std::optional<float> near, std::optional<float> far,
                           std::optional<float> size) {
        // A natural size below 0 leaves this direction to the ContentSizeFitter, unless a size or
        // both edges fix it.
        const bool isAsContent = natural && known.*axis < 0 && !size && !(near && far);
        if (isAsContent && !m_pivot && (near || far)) // it grows away from the edge that holds it
            pivot.*axis = near ? 0 : 1;
        // A natural size of 0 fills the parent: with left=10 alone, the right edge gets 0.
        if (natural && known.*axis == 0 && !size && !m_position)
            near = near.value_or(0), far = far.value_or(0);
        const Span before {rect->AnchorMin().*axis, rect->AnchorMax().*axis, rect->OffsetMin().*axis,
                           rect->OffsetMax().*axis};
        if (inIsPlaced && !m_position && !m_anchor && !m_pivot)
            holdAtEdge(before, near, far);
        // A given size ends the stretching; without one the old anchors stay and just the named
        // offsets change.
        const Span span = before.anchorMin != before.anchorMax && !size
            ? stretchedSpanOf(near, far, before)
            : spanOf(near, far, size.value_or(std::max(known.*axis, 0.f)), anchor.*axis, pivot.*axis, position.*axis);
        anchorMin.*axis = span.anchorMin;
        anchorMax.*axis = span.anchorMax;
        offsetMin.*axis = span.offsetMin;
        offsetMax.*axis = span.offsetMax;
        return isAsContent ? Fit::Preferred : Fit::None;
    };
    // y points upwards, so the bottom is the near edge.
    const Fit width = place(&Vec2::x, m_left, m_right, m_width);
    const Fit height = place(&Vec2::y, m_bottom, m_top, m_height);
    if (width != Fit::None || height != Fit::None)
        inObject.GetOrAddComponent<ContentSizeFitter>().SetFit(width, height);
    // The pivot may have been moved while the directions were worked out, so it is written after
    // both.
    rect->SetPivot(pivot);
    rect->SetAnchors(anchorMin, anchorMax);
    rect->SetOffsets(offsetMin, offsetMax);
}

}
