#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitTouchStampEvent.h"

namespace Engine {
class Button;
class CanvasGroup;
class Tween;
}

namespace Morvek {

class PortraitCameraMode;
class PortraitStampCatalogue;
struct PortraitIndexApi;

// Decorates a picture with stamps, and takes it again with them. The stamps stay until the player returns to the
// camera.
class PortraitEditMode final : public Component {
    COMPONENT(PortraitEditMode, Component)
public:
    PortraitEditMode();
    ~PortraitEditMode() override;

    void Initialize(PortraitCameraMode& inCameraMode);
    void UpdateData(const PortraitIndexApi& inReply);
    Task<> LoadCatalogue(CancellationToken inToken); // before ShowEditMode
    void ShowEditMode();
    void ForceCancelOnApplicationPause();

private:
    using Stamp = PortraitTouchStampEvent;

    void showPage(bool inIsEditing, bool inIsDone);
    void createNewStamp(const Stamp::Look& inLook);
    void onPressAnyStamp(Stamp& inStamp);
    void onDraggingAnyStamp(Stamp& inStamp);
    void forEachStamp(const std::function<void(Stamp&)>& inAction) const;
    void select(const Stamp* inStamp); // none: all are let go
    void setTouchStampInteractable(bool inIsInteractable);
    bool isAnyTouched() const;

    // The controls step back while a stamp is dragged, or until the player wants them again.
    void showControls(bool inAreShown, bool inIsAtOnce);
    void fade(CanvasGroup& inGroup, bool inIsShown, bool inIsAtOnce);
    void onPressHideUI();
    void onPressBackground();

    Task<> save(CancellationToken inToken);
    Task<> askToReturn(CancellationToken inToken);
    Task<> returnToCamera(CancellationToken inToken);

    Ref<PortraitCameraMode> m_cameraMode;
    Ref<PortraitStampCatalogue> m_catalogue;
    Ref<GameObject> m_editModeUiGO;
    Ref<GameObject> m_editControlsGo; // buttons, drawer and background
    Ref<Button> m_editButtonReturn;
    Ref<Button> m_editButtonSave;
    Ref<Button> m_editButtonHide;
    Ref<Button> m_backgroundButton;
    Ref<GameObject> m_finalContentGo;
    Ref<Button> m_finalButtonReturnToCamera;
    Ref<Button> m_finalButtonReturnToEdit;
    Ref<GameObject> m_stampContentGo;                  // the stamps' parent, and the area in which they move
    std::vector<Ref<CanvasGroup>> m_onDragUiStartList; // seen while the controls aren't
    std::vector<Ref<CanvasGroup>> m_onDragUiEndList;

    std::vector<Ref<Stamp>> m_savedStampList;
    std::map<const CanvasGroup*, Shared<Tween>> m_fades;
    bool m_isHideUiActive = false; // by the player's wish
};

}
