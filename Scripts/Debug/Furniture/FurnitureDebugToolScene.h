/*
 * Joins a view, which holds the play button, to a scene that owns the choice of tester.
 */
#pragma once

#include "Scripts/Debug/Furniture/FurnitureDebugTools.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class MorvekButton;

class FurnitureDebugToolView final : public Component {
    COMPONENT(FurnitureDebugToolView, Component)
public:
    // Switches the button's contents object, not the button component itself.
    void ShowButton(bool inIsVisible) { m_buttonContentsGO->SetActive(inIsVisible); }
    const Observable<Unit>& OnPlayObservable() const;

private:
    Ref<MorvekButton> m_playButton;
    Ref<GameObject> m_buttonContentsGO;
};

// Holds both testers, and plays the one that its view names at each press of the button.
class FurnitureDebugToolScene final : public AbstractScene {
    COMPONENT(FurnitureDebugToolScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> play(CancellationToken inToken);

    // Set in the scene through VIEW; it is handed to both testers and decides which of them plays.
    FurnitureDebugType m_type = FurnitureDebugType::Setsubun;
    Ref<FurnitureDebugToolSetsubun> m_setsubun;
    Ref<FurnitureDebugToolHanabi> m_hanabi;
    Ref<FurnitureDebugToolView> m_view;
};

}
