/*
 * Switches an object on and off around its entry and exit, and does both by fading sprites. A new
 * fade or a set alpha first stops the fade before it, so that two never pull at the same colours.
 */
#include "Scripts/Scenes/Walk/Map/InOutObject.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(AbstractInOutObject)
VIEW(RendererFadeInOutObject, m_renderers, m_fadeTime, m_fadeEase)

void AbstractInOutObject::SetActiveAndPlayIn()
{
    GetGameObject().SetActive(true);
    playIn();
}

// The object stays active until playOut reports its end, as it would otherwise vanish at once. It
// may be destroyed before that, hence the test of the reference.
void AbstractInOutObject::PlayOutAndSetInactive()
{
    playOut([self = Ref(this)] {
        if (self)
            self->GetGameObject().SetActive(false);
    });
}

void AbstractInOutObject::SetActiveAndSetInDone()
{
    GetGameObject().SetActive(true);
    setInDone();
}

void AbstractInOutObject::SetOutDoneAndSetInactive()
{
    setOutDone();
    GetGameObject().SetActive(false);
}

void RendererFadeInOutObject::stop()
{
    if (m_tween)
        m_tween->Kill();
    m_tween = {};
}

void RendererFadeInOutObject::setAlpha(float inAlpha)
{
    stop();
    for (const Ref<SpriteRenderer>& renderer : m_renderers)
        renderer->SetColor(renderer->GetColor().WithAlpha(inAlpha));
}

void RendererFadeInOutObject::fade(float inAlpha, std::function<void()> inOnDone)
{
    // With no time or nothing to fade the end is reached at once, but inOnDone must still run:
    // PlayOutAndSetInactive relies on it.
    if (m_fadeTime <= 0 || m_renderers.empty()) {
        setAlpha(inAlpha);
        if (inOnDone)
            inOnDone();
        return;
    }
    stop();
    const Shared<Sequence> sequence = Tweens::MakeSequence();
    for (const Ref<SpriteRenderer>& renderer : m_renderers) {
        sequence->Join(
            Tweens::To<float>([renderer] { return renderer->GetColor().a; },
                              [renderer](float alpha) { renderer->SetColor(renderer->GetColor().WithAlpha(alpha)); },
                              inAlpha, m_fadeTime)
                ->SetEase(m_fadeEase));
    }
    if (inOnDone)
        sequence->OnComplete(std::move(inOnDone));
    sequence->SetTarget(this);
    m_tween = sequence;
}

}
