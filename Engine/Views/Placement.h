#pragma once

#include "Engine/Core/Math.h"
#include "Engine/UI/Layout/NaturalSize.h"

namespace Engine {

class GameObject;

// Where an object stands, as views write it:
//     size=560x300  width=80  height=20        its size
//     top=28  left=10  right=10  bottom=0      distances from the parent's edges; two opposite ones stretch it
//     fill  fill=8                             the whole parent, with a margin
//     pos=10,-20  anchor=top-left  pivot=0.5,0 from a point of the parent (its centre), upwards and to the right
//     scale=0.9  rotation=15  mirrored  inactive  layer=UI
//     depth=12  tilt=90                        before a camera with perspective: how far behind its parent it stands,
//                                              and leans back; at 90 it lies on the ground
class Placement {
public:
    // False when the word says nothing about a place.
    bool Take(std::string_view inName, std::string_view inValue);
    static std::set<std::string> Names(); // that Take knows
    // What the words don't say stays as it is for a part that another view has placed; others take their natural size.
    void Apply(GameObject& inObject, bool inIsPlaced) const;
    // Undoes what Apply did to an object of which no word spoke, so that it is placed anew where its view is used: a
    // kind of text is as high as the size that it is given there. False for any other object.
    static bool Forget(GameObject& inObject);

private:
    using Taker = void (*)(Placement& outPlacement, std::string_view inName, std::string_view inValue);
    template<auto MEMBER, auto READ>
    static void take(Placement& outPlacement, std::string_view inName, std::string_view inValue);
    static const std::map<std::string_view, Taker>& takers();

    std::optional<float> m_left, m_right, m_top, m_bottom, m_width, m_height;
    std::optional<Vec2> m_position, m_anchor, m_pivot;
    std::optional<float> m_scale, m_rotation, m_depth, m_tilt;
    std::optional<std::string> m_layer;
    bool m_isInactive = false, m_isMirrored = false;
};

// "12", "12,5" or "560x300"; one number stands for both.
std::optional<Vec2> ToVec2(std::string_view inText);

}
