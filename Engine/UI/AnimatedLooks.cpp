/*
 * Lets animation clips read and write the looks of an object by name, whichever component draws
 * it. Alpha, fill and the colour channels are registered as pairs of getter and setter during
 * static initialization, while sprites and material parameters have functions of their own. Most
 * of them go through visitLook, which picks one component and does nothing if there is none, so
 * getters then return a default.
 */
#include "Engine/UI/AnimatedLooks.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/SpriteRenderer.h"

namespace Engine {

namespace {

// Of the group on the object, which holds for all below it, or of the picture or text alone.
float alphaOf(GameObject& inObject)
{
    if (const auto group = inObject.GetComponent<CanvasGroup>())
        return group->Alpha();
    if (const auto sprite = inObject.GetComponent<SpriteRenderer>())
        return sprite->GetColor().a;
    const auto graphic = inObject.GetComponent<Graphic>();
    return graphic ? graphic->Alpha() : 1;
}

// An object with none of the three gets a group, so the value has somewhere to stay and alphaOf
// finds it there afterwards.
void setAlpha(GameObject& inObject, float inAlpha)
{
    if (const auto group = inObject.GetComponent<CanvasGroup>())
        group->SetAlpha(inAlpha);
    else if (const auto graphic = inObject.GetComponent<Graphic>())
        graphic->SetAlpha(inAlpha);
    else if (const auto sprite = inObject.GetComponent<SpriteRenderer>())
        sprite->SetColor(sprite->GetColor().WithAlpha(inAlpha));
    else
        inObject.AddComponent<CanvasGroup>().SetAlpha(inAlpha);
}

float fillOf(GameObject& inObject)
{
    const auto image = inObject.GetComponent<Image>();
    return image ? image->Fill() : 1;
}

// Unlike alpha, a fill without an image is dropped and adds no component.
void setFill(GameObject& inObject, float inFill)
{
    if (const auto image = inObject.GetComponent<Image>())
        image->SetFill(inFill);
}

// Calls with whichever of the two draws the object, if one does.
template<class InterfaceKind = Graphic, class Visit>
void visitLook(const GameObject& inObject, const Visit& inVisit)
{
    // The visitor is compiled for both types, so it may call only what both have. Sprites pass
    // Image here, as not every graphic has a sprite.
    if (const auto graphic = inObject.GetComponent<InterfaceKind>())
        inVisit(*graphic);
    else if (const auto renderer = inObject.GetComponent<SpriteRenderer>())
        inVisit(*renderer);
}

template<float Color::* Channel>
constexpr AnimatedProperty CHANNEL {[](GameObject& object) {
                                        Color color;
                                        visitLook(object, [&color](auto& look) { color = look.GetColor(); });
                                        return color.*Channel;
                                    },
                                    [](GameObject& object, float value) {
                                        // Reads the whole colour and writes it back with one
                                        // channel changed, so clips for red and green don't undo
                                        // each other.
                                        visitLook(object, [value](auto& look) {
                                            Color color = look.GetColor();
                                            color.*Channel = value;
                                            look.SetColor(color);
                                        });
                                    }};

// The variable exists only so that its initializer runs; the last registration gives it a value.
[[maybe_unused]] const bool s_areRegistered = [] {
    AnimatedProperty::Register("alpha", {alphaOf, setAlpha});
    AnimatedProperty::Register("fill", {fillOf, setFill});
    AnimatedProperty::Register("red", CHANNEL<&Color::r>);
    AnimatedProperty::Register("green", CHANNEL<&Color::g>);
    return AnimatedProperty::Register("blue", CHANNEL<&Color::b>);
}();

}

// Owns the copy of a material that clips change.
class AnimatedMaterial final : public Component {
    COMPONENT(AnimatedMaterial, Component)
public:
    // Once the look shows the copy, it is used again and keeps the parameters set before. If
    // another material has been put on since, that one is copied and the old copy destroyed, along
    // with its changes.
    Material& CopyOf(Material& inShown)
    {
        if (m_copy != &inShown)
            DestroyNow(std::exchange(m_copy, inShown.Copy()));
        return *m_copy;
    }

private:
    // The copy belongs to this component alone, so it goes when the component does.
    void onDestroy() override { DestroyNow(m_copy); }

    Ref<Material> m_copy;
};

VIEW(AnimatedMaterial)

Sprite* AnimatedLooks::SpriteOf(const GameObject& inObject)
{
    Sprite* sprite = nullptr;
    visitLook<Image>(inObject, [&sprite](auto& look) { sprite = look.GetSprite(); });
    return sprite;
}

void AnimatedLooks::SetSprite(GameObject& inObject, Ref<Sprite> inSprite)
{
    visitLook<Image>(inObject, [&inSprite](auto& look) { look.SetSprite(inSprite); });
}

float AnimatedLooks::ParameterOf(const GameObject& inObject, std::string_view inName)
{
    float value = 0;
    visitLook(inObject, [&](auto& look) { value = look.GetMaterial() ? look.GetMaterial()->GetFloat(inName) : 0; });
    return value;
}

void AnimatedLooks::SetParameter(GameObject& inObject, std::string_view inName, float inValue)
{
    visitLook(inObject, [&](auto& look) {
        // Leaves before the component is added, so objects without a material don't get one.
        if (!look.GetMaterial())
            return;
        Material& own = inObject.GetOrAddComponent<AnimatedMaterial>().CopyOf(*look.GetMaterial());
        own.Set(inName, inValue);
        // Needed whenever CopyOf has made a new copy; otherwise the look would go on showing the
        // shared material.
        look.SetMaterial(&own);
    });
}

}
