#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Sparrow/TopUISparrowModel.h"

namespace Morvek {

class EggContents;
class SparrowContents;
class TopUISparrowView;

// The sparrow's place in the top bar: an egg that hatches when it is held, a sparrow that jumps when it is tapped, or
// a spent egg that an item wakes.
class TopUISparrow final : public Component, public ITopUISparrowSlot {
    COMPONENT(TopUISparrow, Component)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    Task<> LoadAsset(CancellationToken inToken) override;
    Task<> SetSparrow(CancellationToken inToken) override;
    Task<> SetupEgg(CancellationToken inToken) override;
    const Observable<Unit>& OnPressObservable() const override;
    const Observable<Unit>& OnClickObservable() const override;
    Task<> OnSparrowHatchable(CancellationToken inToken) override;
    Task<> OnSparrowClicked(CancellationToken inToken) override;
    Task<RehatchableItemResult> OnRehatchable(CancellationToken inToken) override;
    void OnLongPressCancel(bool inIsResetHatchAnime) override;
    void SetButtonInteractable(bool inIsInteractable) override;
    void Dispose() override;

    void SetActive(bool inIsActive) override;
    Task<> CreateBackToEggEffect(CancellationToken inToken) override;
    Task<> PlayBackToEgg(CancellationToken inToken) override;
    void DestroyBackToEggEffect() override;
    void SkipBackToEgg() override;

protected:
    void awake() override;
    void update() override;

private:
    void playBeginPress();
    void onHatchableJump();
    Task<bool> checkExecuteHatch(CancellationToken inToken);
    Task<> onSparrowHatchable(CancellationToken inToken);
    Task<> playRehatchable(CancellationToken inToken);

    Ref<TopUISparrowView> m_view;
    Ref<EggContents> m_egg;
    Ref<SparrowContents> m_sparrow;
    Shared<TopUISparrowModel> m_model;
    bool m_isPausePressCancelEnabled = true; // putting the phone away gives up a press
    bool m_isInBackground = false;
};

}
