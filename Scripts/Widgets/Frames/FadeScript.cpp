/*
 * Fades a black image in or out frame by frame, changing its alpha by the time each frame took.
 */
#include "Scripts/Widgets/Frames/FadeScript.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(FadeScript)

Routine FadeScript::FadeIn()
{
    // A finished fade-out leaves the object inactive.
    GetGameObject().SetActive(true);
    co_yield Routine::Inner(fadeIn());
}

Routine FadeScript::FadeOut() { co_yield Routine::Inner(fadeOut()); }

Routine FadeScript::fadeIn()
{
    for (float alpha = 0; alpha < MAX_ALPHA;) {
        alpha += Time::Delta();
        SetValue(alpha);
        co_yield Routine::Frame();
    }
    // The last step may overshoot: frames of 0.4 seconds give 0.4, 0.8 and 1.2, which this brings
    // back to 1.
    SetValue(MAX_ALPHA);
}

Routine FadeScript::fadeOut()
{
    float alpha = MAX_ALPHA;
    do {
        alpha -= Time::Delta();
        SetValue(alpha);
        co_yield Routine::Frame();
    } while (alpha > 0);
    SetValue(0);
    GetGameObject().SetActive(false);
}

void FadeScript::SetValue(float inAlpha) { GetComponent<Image>()->SetColor({0, 0, 0, inAlpha}); }

}
