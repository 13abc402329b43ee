/*
 * Shows a turning icon while at least one holder waits, a holder being a call place with its
 * spinner. The one tween is made in awake and afterwards only played and paused.
 */
#include "Scripts/System/LoadingIcon.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(LoadingIcon, m_loadingIconGO)

LoadingIcon::LoadingIcon() = default;
LoadingIcon::~LoadingIcon() = default;

void LoadingIcon::awake()
{
    // A full relative turn ends where it began, so the endless loop shows no jump.
    m_loadingIconTweener =
        Tweens::Rotate(m_loadingIconGO->GetTransform(), {0, 0, -360}, MorvekSceneManager::LOADING_ICON_ROTATE_DURATION)
            ->SetRelative()
            ->SetEase(Ease::Linear)
            ->SetLoops(-1)
            ->SetId(MorvekSceneManager::TWEEN_SKIP_ID);
    m_loadingIconTweener->Pause();
    m_loadingIconGO->SetActive(false);
}

void LoadingIcon::Show(LoadingCallPlace inCallPlace, const RequestSpinner* inSpinner)
{
    const Holder holder {inCallPlace, inSpinner};
    // A holder is entered once, so showing twice needs only one Hide.
    if (!Contains(m_holders, holder))
        m_holders.push_back(holder);
    m_loadingIconGO->SetActive(true);
    m_loadingIconTweener->Play();
}

void LoadingIcon::Hide(LoadingCallPlace inCallPlace, const RequestSpinner* inSpinner)
{
    std::erase_if(m_holders, [&](const Holder& holder) {
        // Without a spinner, all holders of the place go.
        return holder.place == inCallPlace && (!inSpinner || holder.spinner == inSpinner);
    });
    if (!m_holders.empty())
        return;
    m_loadingIconGO->SetActive(false);
    m_loadingIconTweener->Pause();
}

}
