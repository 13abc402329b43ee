/*
 * Keeps a table from a property's name to a pair of plain functions that read and write one float
 * of a game object, and fills it with properties of the transform and the active switch. The
 * templates make such a pair for one axis: the setter reads the whole vector, replaces that axis
 * and writes the vector back, so the other axes keep their values. The table is filled during
 * static initialisation; clips look their properties up by name while they are parsed.
 */
#include "Engine/Animation/AnimatedProperty.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

namespace {

std::map<std::string_view, AnimatedProperty>& registry()
{
    // Made at the first call, because a static initialiser of another source file may register
    // before this one's has run. It is not deleted, so it outlasts other static objects.
    static auto* s_properties = new std::map<std::string_view, AnimatedProperty>;
    return *s_properties;
}

// The axis is a template argument and not a capture, so that the lambdas convert to the plain
// function pointers of the struct.
template<float Vec3::* Axis>
constexpr AnimatedProperty SCALE {[](GameObject& object) { return object.GetTransform().LocalScale().*Axis; },
                                  [](GameObject& object, float value) {
                                      Vec3 scale = object.GetTransform().LocalScale();
                                      scale.*Axis = value;
                                      object.GetTransform().SetLocalScale(scale);
                                  }};

template<float Vec3::* Axis>
constexpr AnimatedProperty ANGLE {[](GameObject& object) { return object.GetTransform().LocalAngles().*Axis; },
                                  [](GameObject& object, float value) {
                                      Vec3 angles = object.GetTransform().LocalAngles();
                                      angles.*Axis = value;
                                      object.GetTransform().SetLocalAngles(angles);
                                  }};

// From the anchors for a rectangle of the interface, from the parent for anything else.
Vec2 positionOf(GameObject& inObject)
{
    const auto* const rect = dynamic_cast<const RectTransform*>(&inObject.GetTransform());
    return rect ? rect->AnchoredPosition() : inObject.GetTransform().LocalPosition().XY();
}

template<float Vec2::* Axis>
constexpr AnimatedProperty POSITION {[](GameObject& object) { return positionOf(object).*Axis; },
                                     [](GameObject& object, float value) {
                                         Vec2 position = positionOf(object);
                                         position.*Axis = value;
                                         // The setter must choose as positionOf does: otherwise
                                         // setting x would write back a y measured from another
                                         // origin. A plain transform keeps its z, which the
                                         // two-dimensional position lacks.
                                         if (auto* const rect = dynamic_cast<RectTransform*>(&object.GetTransform()))
                                             rect->SetAnchoredPosition(position);
                                         else
                                             object.GetTransform().SetLocalPosition(
                                                 {position.x, position.y, object.GetTransform().LocalPosition().z});
                                     }};

constexpr AnimatedProperty DEPTH {[](GameObject& object) { return object.GetTransform().LocalPosition().z; },
                                  [](GameObject& object, float value) {
                                      const Vec3 position = object.GetTransform().LocalPosition();
                                      object.GetTransform().SetLocalPosition({position.x, position.y, value});
                                  }};

// Where it hangs in its parent: 0 is the lower edge, 1 the upper one.
constexpr AnimatedProperty ANCHOR_Y {[](GameObject& object) { return object.GetRectTransform().AnchorMin().y; },
                                     [](GameObject& object, float value) {
                                         // Both anchors get the same y, so a rectangle stretched
                                         // from 0 to 1 and set to 0.5 hangs at one height. Its x
                                         // anchors stay.
                                         RectTransform& rect = object.GetRectTransform();
                                         rect.SetAnchors({rect.AnchorMin().x, value}, {rect.AnchorMax().x, value});
                                     }};

template<float Vec2::* Axis>
constexpr AnimatedProperty SIZE {[](GameObject& object) { return object.GetRectTransform().SizeDelta().*Axis; },
                                 [](GameObject& object, float value) {
                                     Vec2 size = object.GetRectTransform().SizeDelta();
                                     size.*Axis = value;
                                     object.GetRectTransform().SetSizeDelta(size);
                                 }};

// The constant exists for its initialiser, which does the registering.
[[maybe_unused]] const bool s_areRegistered = [] {
    using P = AnimatedProperty;
    P::Register("x", POSITION<&Vec2::x>);
    P::Register("y", POSITION<&Vec2::y>);
    P::Register("z", DEPTH);
    P::Register("anchor-y", ANCHOR_Y);
    P::Register("width", SIZE<&Vec2::x>);
    P::Register("height", SIZE<&Vec2::y>);
    P::Register("scale-x", SCALE<&Vec3::x>);
    P::Register("scale-y", SCALE<&Vec3::y>);
    P::Register("tilt-x", ANGLE<&Vec3::x>);
    P::Register("tilt-y", ANGLE<&Vec3::y>);
    P::Register("rotation", ANGLE<&Vec3::z>);
    // Reads x alone but writes x and y, and sets z to 1: 0.94 gives (0.94, 0.94, 1).
    P::Register("scale", {SCALE<&Vec3::x>.get, [](GameObject& object, float value) {
                              object.GetTransform().SetLocalScale({value, value, 1});
                          }});
    // Blended values lie between 0 and 1, so the switch turns on above 0.5; 0.5 itself is still
    // off.
    P::Register("active",
                {[](GameObject& object) { return object.IsActiveSelf() ? 1.f : 0.f; },
                 [](GameObject& object, float value) { object.SetActive(value > 0.5f); }});
    return true;
}();

}

// The qualifier is needed, since the plain name would find this member first. Entries of a map
// stay where they are when others are added, so tracks can keep the pointer.
const AnimatedProperty* AnimatedProperty::Find(std::string_view inName) { return Engine::Find(registry(), inName); }

std::vector<std::string_view> AnimatedProperty::Names()
{
    std::vector<std::string_view> names;
    for (const auto& [name, property] : registry())
        names.push_back(name);
    return names;
}

bool AnimatedProperty::Register(const char* inName, AnimatedProperty inProperty)
{
    // The key only views the name's characters, which must live as long as the table, as a literal
    // does. A name that is taken keeps its first pair, and the result is false.
    return registry().emplace(inName, inProperty).second;
}

}
