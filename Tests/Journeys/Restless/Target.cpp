#include "Tests/Journeys/Restless/Target.h"

#include "Engine/Device/WebView.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

namespace {

bool answersTouches(const Component& inComponent)
{
    // Asked of every component at every step, and casting across is slow.
    static std::unordered_map<const ComponentType*, bool> s_byType;
    const auto [known, isNew] = s_byType.try_emplace(&inComponent.GetType());
    if (isNew) {
        const Component* const it = &inComponent;
        const bool listens = dynamic_cast<const IPointerClick*>(it) || dynamic_cast<const IPointerDown*>(it)
            || dynamic_cast<const IDrag*>(it)
            || dynamic_cast<const NumberPickerTouchAndFlickCircle*>(it); // it watches the finger by itself
        known->second = listens && !dynamic_cast<const WebView*>(it);    // pages keep their own time
    }
    return known->second;
}

// An open popup's name goes on after a dash, by chance.
std::string_view nameOf(const GameObject& inObject)
{
    return std::string_view(inObject.Name()).substr(0, inObject.Name().find('-'));
}

// The window is the popup that the object is part of, or else its root.
void collect(const GameObject& inObject, const GameObject& inWindow, std::vector<Target>& outTargets)
{
    const GameObject& window = nameOf(inObject).size() < inObject.Name().size() ? inObject : inWindow;
    for (const Component* component : inObject.Components()) {
        if (component->IsActiveAndEnabled() && answersTouches(*component)) {
            const GameObject& parent = inObject.Parent() ? *inObject.Parent() : inObject;
            outTargets.push_back({&inObject, Format("{}/{}/{}", nameOf(window), nameOf(parent), nameOf(inObject))});
            break;
        }
    }
    for (const GameObject* child : inObject.Children()) {
        if (child->IsActive())
            collect(*child, window, outTargets);
    }
}

}

std::vector<Target> Target::All()
{
    std::vector<Target> targets;
    for (const GameObject* root : Scenes::Roots()) {
        if (root->IsActive())
            collect(*root, *root, targets);
    }
    for (Target& target : targets) {
        // All scenes call their root alike, and all ask their questions with one popup.
        if (target.name.starts_with("Scene/") || target.name.starts_with("CommonPopup/"))
            target.name.insert(0, Scenes::CurrentName());
    }
    return targets;
}

std::optional<Vec2> Target::OpenPoint() const
{
    const RectTransform* const rect = object->GetTransform().AsRect();
    const auto canvas = Canvas::Of(*object);
    if (!rect || !canvas)
        return {};
    const Vec2 most = Screen::Size() - Vec2::ONE;
    for (const Vec2 part : {Vec2 {0.5f, 0.5f}, Vec2 {0.05f, 0.05f}}) {
        Vec2 pixel = canvas->ToScreen(rect->PointToWorld(rect->GetRect().Min() + rect->Size() * part));
        pixel = {std::clamp(pixel.x, 1.f, most.x), std::clamp(pixel.y, 1.f, most.y)};
        const GameObject* const met = EventSystem::ObjectAt(pixel);
        if (met && met->IsWithin(*object))
            return pixel;
    }
    return {};
}

}
