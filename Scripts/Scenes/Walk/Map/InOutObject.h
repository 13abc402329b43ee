/*
 * Splits coming and going into two layers: the base class decides when the object is active, and a
 * derived class supplies the movement through four hooks. The fading one leads all four to the
 * same alpha, 1 for in and 0 for out.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/UI/SpriteRenderer.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// How something on the map comes and goes.
class AbstractInOutObject : public Component {
    COMPONENT(AbstractInOutObject, Component)
public:
    void SetActiveAndPlayIn();
    void PlayOutAndSetInactive();
    // Without the movement.
    void SetActiveAndSetInDone();
    void SetOutDoneAndSetInactive();

protected:
    virtual void playIn() = 0;
    // Whoever implements this must call inOnDone at the end, even without a movement, or the
    // object stays active.
    virtual void playOut(std::function<void()> inOnDone) = 0;
    virtual void setInDone() = 0;
    virtual void setOutDone() = 0;
};

// By fading, from wherever it is.
class RendererFadeInOutObject final : public AbstractInOutObject {
    COMPONENT(RendererFadeInOutObject, AbstractInOutObject)
public:
    void SetFadeTime(float inSeconds) { m_fadeTime = inSeconds; }

protected:
    void playIn() override { fade(1, {}); }
    void playOut(std::function<void()> inOnDone) override { fade(0, std::move(inOnDone)); }
    void setInDone() override { setAlpha(1); }
    void setOutDone() override { setAlpha(0); }
    void onDestroy() override { stop(); }

private:
    void fade(float inAlpha, std::function<void()> inOnDone);
    void setAlpha(float inAlpha);
    void stop();

    std::vector<Ref<SpriteRenderer>> m_renderers;
    float m_fadeTime = 0.3f;
    Ease m_fadeEase = Ease::Linear;
    // The latest fade, kept so that stop can end it, also when the component is destroyed.
    Shared<Tween> m_tween;
};

}
