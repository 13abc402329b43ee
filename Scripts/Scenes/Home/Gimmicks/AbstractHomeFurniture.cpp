/*
 * Keeps the state that home furniture has in common: whether it takes input, whether it is
 * playing, and its gimmick buttons. Initialize must come before registerGimmickButton, which moves
 * buttons into the layers stored there.
 */
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurniture.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"

namespace Morvek {

VIEW(AbstractHomeFurniture)

void AbstractHomeFurniture::awake()
{
    m_canvasGroup = &GetGameObject().AddComponent<CanvasGroup>();
    // Needs the canvas group made above, and runs before onAwake so that the subclass starts from
    // the disabled state.
    SetEnabled(false);
    onAwake();
}

void AbstractHomeFurniture::Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackgroundButtonContainerRT,
                                       RectTransform& inForegroundButtonContainerRT)
{
    m_homeSecretary = &inHomeSecretary;
    m_backgroundButtonContainerRT = &inBackgroundButtonContainerRT;
    m_foregroundButtonContainerRT = &inForegroundButtonContainerRT;
}

void AbstractHomeFurniture::SetEnabled(bool inIsEnabled)
{
    m_isEnabled = inIsEnabled;
    for (const Ref<Button>& button : m_buttonList)
        button->SetEnabled(inIsEnabled);
    m_canvasGroup->SetInteractable(inIsEnabled);
    m_canvasGroup->SetBlockingTouches(inIsEnabled);
}

void AbstractHomeFurniture::Play()
{
    // The flag is set before the hook runs, so a repeated Play, even from within onPlay, does
    // nothing until Stop.
    if (!std::exchange(m_isPlaying, true))
        onPlay();
}

void AbstractHomeFurniture::Stop()
{
    if (std::exchange(m_isPlaying, false))
        onStop();
}

void AbstractHomeFurniture::registerGimmickButton(Button& ioButton, FurnitureGimmickButtonLayerType inLayerType)
{
    const bool isInFront = inLayerType == FurnitureGimmickButtonLayerType::ForegroundOfSecretary;
    const Ref<RectTransform> layer = isInFront ? m_foregroundButtonContainerRT : m_backgroundButtonContainerRT;
    m_buttonList.emplace_back(&ioButton);
    // In a layer outside the furniture the button escapes its canvas group, which is why
    // SetEnabled also goes through the buttons.
    ioButton.GetGameObject().SetParent(&layer->GetGameObject(), true);
    ioButton.GetGameObject().SetActive(true);
    // A button registered late takes over the current state.
    ioButton.SetEnabled(m_isEnabled);
}

}
