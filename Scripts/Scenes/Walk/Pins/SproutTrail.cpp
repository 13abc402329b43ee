/*
 * Grows sprouts beside the line between two pins and sends their lights into the newer pin. Plant
 * fills m_sprouts, and TurnIntoLight and GatherLight then work on that list, so they belong after
 * it and in that order. Each light gets one sequence from lightOf, and GatherLight runs them all
 * side by side. The flash of the pin is started from within those sequences, which is why the pin
 * is waited for at the very end.
 */
#include "Scripts/Scenes/Walk/Pins/SproutTrail.h"

#include "Engine/Core/Random.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Scenes/Walk/Pins/FieldLine.h"
#include "Scripts/Scenes/Walk/Pins/PinActionSoundEventTrigger.h"
#include "Scripts/Scenes/Walk/Pins/PinView.h"
#include "Scripts/Scenes/Walk/Pins/SproutView.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"

namespace Morvek {

namespace {

constexpr float FADE_OUT_PART = 0.9f; // of the way, where the line begins to fade
constexpr float COME_LOOSE_STEP = 0.02f;
constexpr float BECOME_LIGHT_DELAY = 0.4f;
constexpr float GATHER_TIME = 0.3f;

void appendFloating(Sequence& ioLight, RectTransform& inLight, float inY, const std::vector<LightFloatData>& inSteps)
{
    for (const LightFloatData& step : inSteps) {
        // Each offset counts from inY and not from the step before: with inY 100, offsets of 5 and
        // -5 lead to 105 and then 95.
        const Shared<Tween> tween = Tweens::MoveAnchoredY(inLight, inY + step.m_offset, step.m_time);
        tween->SetEase(step.m_ease);
        ioLight.Append(tween);
    }
}

Task<> playBecomeLight(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    // The locator is taken by value, so the coroutine still holds it after this delay.
    co_await Delay(BECOME_LIGHT_DELAY, inToken);
    inServiceLocator->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::PinSproutBecomeLight);
}

Shared<Tween> moveTo(RectTransform& inLight, Vec2 inPosition, float inTime, Ease inEase)
{
    const Shared<Tween> tween = Tweens::MoveAnchored(inLight, inPosition, inTime);
    tween->SetEase(inEase);
    return tween;
}

}

Task<> SproutTrail::Plant(Vec2 inStart, Vec2 inEnd, Ref<FieldLine> inLine, CancellationToken inToken)
{
    const Vec2 way = inEnd - inStart;
    const float length = way.Length();
    // With a length of 100 and steps of 10 to 20, planting goes on below 80 and no sprout stands
    // beyond 90, which keeps the end clear. A way no longer than the largest step gets no sprout
    // at all, and its line isn't faded here.
    const float limit = length - m_parameter.m_lineStepMax;
    // Two pins on the same spot would otherwise divide by zero.
    const Vec2 ahead = length > 0 ? way / length : Vec2();
    const Vec2 left {-ahead.y, ahead.x};
    std::optional<Task<>> fadeOut;
    for (float distance = 0; distance < limit;) {
        distance = std::min(distance + Random::Range(m_parameter.m_lineStepMin, m_parameter.m_lineStepMax),
                            length - m_parameter.m_lineStepMin);
        const float offset = Random::Range(m_parameter.m_lineOffsetMin, m_parameter.m_lineOffsetMax);
        // The count is read before the new sprout joins the list, so the first goes to the left,
        // the second to the right, and so on.
        createSprout(inStart + ahead * distance + left * (m_sprouts.size() % 2 == 0 ? offset : -offset));
        m_objects->SortInRenderOrder();
        // Sorting comes first, then the pin is moved behind all its siblings in the order, so that
        // it is drawn over the new sprout.
        m_pin->GetGameObject().SetAsLastSibling();
        // With a limit of 80 the fade is set off by the first sprout at 72 or more. The optional
        // makes sure that this happens once.
        if (!fadeOut && distance / limit >= FADE_OUT_PART)
            fadeOut = inLine->FadeOut(inToken);
        co_await Delay(m_parameter.m_sproutAppearDelay, inToken);
    }
    if (fadeOut)
        co_await *fadeOut;
}

void SproutTrail::createSprout(Vec2 inPosition)
{
    SproutView& sprout = m_objects->Instantiate(*m_prefab);
    m_sprouts.emplace_back(&sprout);
    PinActionSoundEventTrigger& sounds = *sprout.GetComponent<PinActionSoundEventTrigger>();
    // The new sprout is already counted, so the first waits 0.02 s and the fifth 0.1 s, and they
    // come loose one after another.
    sounds.SetSproutComeLooseSEDelay(float(m_sprouts.size()) * COME_LOOSE_STEP);
    // The handler holds the locator and not this trail, so it doesn't depend on how long the trail
    // lives.
    sounds.OnPlayAnimationSoundObservable().Subscribe(sounds, [services = m_serviceLocator](const WalkSeType& sound) {
        services->Get<IWalkSoundPlayer>().PlaySE(sound);
    });
    sprout.SproutRT().SetAnchoredPosition(inPosition);
}

Task<> SproutTrail::TurnIntoLight(CancellationToken inToken)
{
    // The sound runs beside the animations as one more task, and WhenAll waits for the longest of
    // them.
    std::vector<Task<>> turning {playBecomeLight(m_serviceLocator, inToken)};
    for (const Ref<SproutView>& sprout : m_sprouts)
        turning.push_back(sprout->TriggerLightAnimation(inToken));
    co_await WhenAll(std::move(turning));
}

// Where the lights go is read before any of them moves.
Task<> SproutTrail::GatherLight(CancellationToken inToken)
{
    const Shared<Sequence> lights = Tweens::MakeSequence();
    for (const Ref<SproutView>& sprout : m_sprouts) {
        // A running animator could overwrite the positions that the tweens set.
        sprout->ToggleAnimatorEnabled(false);
        // This must come before lightOf, which reads the light's anchored position as the base of
        // its floating.
        m_objects->TakeOver(sprout->LightObjectRT().GetGameObject());
        lights->Insert(0, lightOf(*sprout));
    }
    // The steps above the sprout add up to the moment when the lights set off: 0.2 s and 0.3 s put
    // the sound at 0.5 s.
    float leaving = 0;
    for (const LightFloatData& step : m_parameter.m_lightSproutFloatOffsets)
        leaving += step.m_time;
    lights->InsertCallback(leaving, [services = m_serviceLocator] {
        services->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::PinLightGather);
    });
    co_await lights->Wait(inToken, TweenCancel::Complete);
    // The last flash begins when a light arrives and can outlast the sequence of the lights.
    co_await m_pin->WaitForGlowFadeOut(inToken);
}

// It rises above its sprout, flies to the others above the pin, and enters it with them.
Shared<Tween> SproutTrail::lightOf(SproutView& inSprout)
{
    RectTransform& light = inSprout.LightObjectRT();
    const Vec2 pin = m_objects->PositionOf(m_pin->PinLightObjectRT());
    const Vec2 gathering = m_objects->PositionOf(m_pin->LightGatherObjectRT());
    const Shared<Sequence> whole = Tweens::MakeSequence();
    appendFloating(*whole, light, light.AnchoredPosition().y, m_parameter.m_lightSproutFloatOffsets);
    whole->Append(moveTo(light, pin, m_parameter.m_lightGatherTime, m_parameter.m_lightGatherEase));
    // The light passes the pin's own point first and then settles at the gathering point, whose y
    // is the base of the next floating.
    whole->Append(moveTo(light, gathering, GATHER_TIME, Ease::OutQuad));
    appendFloating(*whole, light, gathering.y, m_parameter.m_lightPinFloatOffsets);

    // A sequence of its own lets the times below count from the start of the last flight instead
    // of from the start of the whole.
    const Shared<Sequence> end = Tweens::MakeSequence();
    end->Insert(0, moveTo(light, pin, m_parameter.m_lightMoveToPinTime, m_parameter.m_lightMoveToPinEase));
    end->InsertCallback(m_parameter.m_lightMoveToPinTime, [view = m_pin] {
        // The pin may have been destroyed by the time its light arrives.
        if (view)
            view->PlayPinGlowAnimation();
    });
    const Shared<Tween> fade = Tweens::Fade(*light.GetComponent<Graphic>(), 0, m_parameter.m_lightFadeOutTime);
    fade->SetEase(m_parameter.m_lightFadeOutEase);
    end->Insert(m_parameter.m_lightFadeOutDelay, fade);
    whole->Append(end);
    return whole;
}

}
