/*
 * Starts the tweens of one step and keeps them until the step is over. Start reads the step's
 * lists, and the private actions find their object in the cast and hand a tween maker to run,
 * which applies duration and ease. Tint adds its tween to the same list directly. Wait covers just
 * what was started before it is called, so it comes last, and the destructor kills the tweens that
 * were kept.
 */
#include "Scripts/Story/Script/AdvMotion.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

namespace {

using Type = AdvObjectType;

constexpr float SHAKE_STRENGTH = 1;
constexpr int SHAKE_VIBRATIONS = 10;

// None unless the object is of one of these kinds.
RectTransform* rectOf(const AdvObject& inObject, std::initializer_list<Type> inKinds)
{
    if (!Contains(inKinds, inObject.Type))
        return nullptr;
    // Belts and swords hold an Image, the other kinds asked for here a GameObject, so the
    // transform is reached in two ways.
    const bool isImage = inObject.Type == Type::Belt || inObject.Type == Type::Sword;
    return (isImage ? inObject.As<Image>().GetTransform() : inObject.As<GameObject>().GetTransform()).AsRect();
}

// For entries that name no axis: they still go through run, so the step lasts as long as their
// duration though nothing moves.
Shared<Tween> nothing(float) { return Tweens::MakeSequence(); }

Shared<Tween> scaleAxis(Ref<Transform> inTransform, float Vec3::* inAxis, float inScale, float inSeconds)
{
    // The scale is read afresh at each call and just one axis replaced, so that an x and a y tween
    // on the same transform don't undo each other. Both lambdas copy what they use, since the
    // tween outlives this function.
    const auto set = [=](float value) {
        Vec3 scale = inTransform->LocalScale();
        scale.*inAxis = value;
        inTransform->SetLocalScale(scale);
    };
    return Tweens::To<float>([=] { return inTransform->LocalScale().*inAxis; }, set, inScale, inSeconds)
        ->SetTarget(inTransform);
}

}

AdvMotion::~AdvMotion()
{
    // Matters when a step is left early by a cancellation or an exception: its tweens would
    // otherwise go on changing the objects.
    for (const Shared<Tween>& tween : m_tweens)
        tween->Kill();
}

void AdvMotion::Start(AdvEntry inStep)
{
    // The second argument is the alpha for entries that give none: fully visible after a fade-in,
    // gone after a fade-out.
    fade(inStep.Entries("fadein"), 1);
    fade(inStep.Entries("fadeout"), 0);
    for (const AdvEntry entry : inStep.Entries("move"))
        move(entry);
    for (const AdvEntry entry : inStep.Entries("scale"))
        scale(entry);
    for (const AdvEntry entry : inStep.Entries("shake"))
        shake(entry);
    if (inStep.Has("shake"))
        m_tweens.push_back(Tweens::MakeSequence()); // such a step takes a frame even when nothing shakes
}

Task<> AdvMotion::Wait(CancellationToken inToken) const
{
    std::vector<Task<>> waits;
    for (const Shared<Tween>& tween : m_tweens)
        waits.push_back(tween->Wait(inToken));
    return WhenAll(std::move(waits));
}

void AdvMotion::run(AdvEntry inEntry, const std::function<Shared<Tween>(float)>& inMake)
{
    const float seconds = inEntry.Number("duration");
    // The maker is called right here and never stored, so the callers' lambdas may capture their
    // locals by reference. A negative duration becomes 0.
    const Shared<Tween> tween = inMake(std::max(seconds, 0.f));
    if (const std::optional<Ease> ease = inEntry.GetEaseType())
        tween->SetEase(*ease);
    // Without a duration the tween jumps to its end now and isn't kept, so Wait doesn't wait for
    // it.
    if (seconds > 0)
        m_tweens.push_back(tween);
    else
        tween->Complete();
}

// An entry's "alpha" also holds for those after it.
void AdvMotion::fade(const std::vector<AdvEntry>& inEntries, float inAlpha)
{
    for (const AdvEntry entry : inEntries) {
        AdvObject& object = m_cast.Find(entry);
        // In a "fadein" list with no alpha, then 0.5, then none, the objects go to 1, 0.5 and 0.5.
        inAlpha = entry.NumberIfAny("alpha").value_or(inAlpha);
        const auto fadeIt = [&](auto& faded) {
            run(entry, [&](float seconds) { return Tweens::Fade(faded, inAlpha, seconds); });
        };
        // The image of a fade object is made at its first fade. It is stored in the cast's object,
        // so later fades find it there.
        if (object.Type == Type::Fade && !object.Item)
            object.Item = &AdvBase::createFadeObj(m_frame->PostMessageContentGO());

        if (object.Type == Type::Belt || object.Type == Type::Sword || object.Type == Type::Fade)
            fadeIt(object.As<Image>());
        else if (object.Type == Type::Background)
            fadeIt(*object.As<GameObject>().GetComponent<Image>());
        else if (object.Type == Type::Window)
            fadeIt(object.As<AdvMessageWindow>().CanvasGroup());
        else if (object.Type == Type::GameObject)
            fadeIt(object.As<GameObject>().GetOrAddComponent<CanvasGroup>());
    }
}

void AdvMotion::move(AdvEntry inEntry)
{
    RectTransform* const rect =
        rectOf(m_cast.Find(inEntry), {Type::Background, Type::GameObject, Type::Belt, Type::Sword});
    if (!rect)
        return;
    // Each axis gets its own tween, and one that isn't given stays as it is. With "pos_x" alone,
    // the y position is left to whatever else moves it.
    const std::optional<float> x = inEntry.NumberIfAny("pos_x"), y = inEntry.NumberIfAny("pos_y");
    if (x)
        run(inEntry, [&](float seconds) { return Tweens::MoveAnchoredX(*rect, *x, seconds); });
    if (y)
        run(inEntry, [&](float seconds) { return Tweens::MoveAnchoredY(*rect, *y, seconds); });
    if (!x && !y)
        run(inEntry, nothing);
}

void AdvMotion::scale(AdvEntry inEntry)
{
    RectTransform* const rect = rectOf(m_cast.Find(inEntry), {Type::Background, Type::GameObject});
    if (!rect)
        return;
    const std::optional<float> x = inEntry.NumberIfAny("x"), y = inEntry.NumberIfAny("y");
    if (x)
        run(inEntry, [&](float seconds) { return scaleAxis(rect, &Vec3::x, *x, seconds); });
    if (y)
        run(inEntry, [&](float seconds) { return scaleAxis(rect, &Vec3::y, *y, seconds); });
    if (!x && !y)
        run(inEntry, nothing);
}

void AdvMotion::shake(AdvEntry inEntry)
{
    RectTransform* const rect = rectOf(m_cast.Find(inEntry), {Type::Background, Type::GameObject, Type::Sword});
    if (!rect)
        return;
    // One strength serves both axes. An entry without "strength" and "vibrate" shakes with 1 and
    // 10.
    const float strength = inEntry.NumberIfAny("strength").value_or(SHAKE_STRENGTH);
    const int vibrations = inEntry.Has("vibrate") ? inEntry.Integer("vibrate") : SHAKE_VIBRATIONS;
    run(inEntry, [&](float seconds) { return Tweens::Shake(*rect, seconds, {{strength, strength}, vibrations}); });
}

void AdvMotion::Tint(AdvEntry inEntry)
{
    const AdvObject& object = m_cast.Find(inEntry);
    // Unlike the other actions, which pass over kinds they don't handle, this one throws.
    if (object.Type != Type::Sword && object.Type != Type::Background)
        throw AdvScriptError(Format("ADV JSON: fade_color does not support ObjectType-{0}", EnumName(object.Type)));
    const Ref<Image> image =
        object.Type == Type::Sword ? &object.As<Image>() : object.As<GameObject>().GetComponent<Image>();
    if (!image)
        throw AdvScriptError("ADV JSON: Can't get Image from Background.");

    const auto factor = [&](const char* key) { return inEntry.Text(key) == "default" ? 1 : inEntry.Number(key); };
    // The factors apply to the object's default colour, not to the present one, so repeated tints
    // don't add up. With a default red of 0.8, a "color_r" of 0.5 ends at 0.4, and "default"
    // brings back 0.8.
    const Color end = object.DefaultColor * Color {factor("color_r"), factor("color_g"), factor("color_b")};
    // The alpha is left to the fades, which may run at the same time.
    const auto set = [image](Color color) { image->SetColor(color.WithAlpha(image->Alpha())); };
    const float seconds = inEntry.Number("duration");
    if (seconds > 0)
        m_tweens.push_back(
            Tweens::To<Color>([image] { return image->GetColor(); }, set, end, seconds)->SetTarget(image));
    else
        set(end);
}

}
