/*
 * Registers "alpha" and "fill" as properties that animations can read and write on an object,
 * whichever component holds the value. Reading gives 1 where no component has it.
 */
#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"

namespace Engine {

namespace {

// Of the group on the object, which holds for all below it, or of the picture or text alone.
float alphaOf(GameObject& inObject)
{
    if (const auto* const group = inObject.GetComponent<CanvasGroup>())
        return group->Alpha();
    const auto* const graphic = inObject.GetComponent<Graphic>();
    return graphic ? graphic->Alpha() : 1;
}

void setAlpha(GameObject& inObject, float inAlpha)
{
    // The order matches alphaOf, so what is written is what is read back. An object with neither
    // component gets a group, which then fades its children too.
    if (auto* const group = inObject.GetComponent<CanvasGroup>())
        group->SetAlpha(inAlpha);
    else if (auto* const graphic = inObject.GetComponent<Graphic>())
        graphic->SetAlpha(inAlpha);
    else
        inObject.AddComponent<CanvasGroup>().SetAlpha(inAlpha);
}

float fillOf(GameObject& inObject)
{
    const auto* const image = inObject.GetComponent<Image>();
    return image ? image->Fill() : 1;
}

void setFill(GameObject& inObject, float inFill)
{
    // Without an image nothing happens; none is added.
    if (auto* const image = inObject.GetComponent<Image>())
        image->SetFill(inFill);
}

[[maybe_unused]] const bool s_areRegistered =
    AnimatedProperty::Register("alpha", {alphaOf, setAlpha}) && AnimatedProperty::Register("fill", {fillOf, setFill});

}

}
