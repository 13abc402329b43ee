/*
 * Declares the egg's component, through which callers reach both its picture and its effects. Much
 * of it is handed straight to the model, which keeps the effects and the rules for them.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Sparrow/EggModel.h"

namespace Morvek {

class EggView;
struct SparrowData;

// The companion while it is an egg.
class EggContents final : public Component, public IDisposable {
    COMPONENT(EggContents, Component)
public:
    // Asks what the effect shows, not the sparrow's data, so it is false as long as there is no
    // effect.
    bool IsHatchable() const { return m_model->IsHatchable(); }
    // Comes from the model and not from the effect, so one subscription lasts through every new
    // effect.
    const Observable<Unit>& OnPlayRehatchableSeObservable() const { return m_model->OnPlayRehatchableSeObservable(); }

    void Set(const SparrowData& inData);
    void SetActive(bool inIsActive);
    void SetEggActive(bool inIsActive, bool inIsHatchable);

    void PlayHatchable();
    void PlayPressing() { m_model->PlayPressing(); }
    Task<> CreateHatchableEffect(CancellationToken inToken);
    Task<> CreateRehatchableEffect(CancellationToken inToken);
    Task<> CreateBackToEggEffect(CancellationToken inToken);
    Task<> PlayRehatchable(CancellationToken inToken);
    Task<> PlayBackToEgg(bool inIsHatchable, CancellationToken inToken);
    // This and the two below may be called when there is no such effect.
    void DestroyHatchableEffect() { m_model->DestroyHatchableEffect(); }
    void DestroyRehatchableEffect() { m_model->DestroyRehatchableEffect(); }
    void DestroyBackToEggEffect() { m_model->DestroyBackToEggEffect(); }
    void Dispose() override { m_model->Dispose(); }

private:
    Ref<EggView> m_view;
    // Made with the component, so it is there before any effect is.
    Shared<EggModel> m_model = Make<EggModel>();
};

}
