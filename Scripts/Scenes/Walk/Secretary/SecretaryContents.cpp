/*
 * Joins the secretary's picture, the button over it and the message box. The picture is loaded
 * through the loader of the current scene, and messages are passed on to SecretaryMessage.
 */
#include "Scripts/Scenes/Walk/Secretary/SecretaryContents.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Secretary/SecretaryMessage.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SecretaryContents, m_messageContents, m_button, m_sdImage, m_buttonContentsImage)

void SecretaryContents::Initialize(bool inCanClickSecretary)
{
    // This decides only whether the image takes touches; ToggleButtonInteractable governs the
    // button and its target.
    m_buttonContentsImage->SetCatchingTouches(inCanClickSecretary);
    m_messageContents->Initialize();
}

// The picture stays loaded with the scene.
Task<> SecretaryContents::SetSecretary(int inSwordId, CancellationToken inToken)
{
    // The load stops for the caller, for the end of this object or for Dispose, so no sprite is
    // set after any of these.
    const CancellationSource linked {inToken, DestroyToken(), m_tokenSource.Token()};
    const Shared<AssetLoadController> loader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    // The sprite has to be registered before Load and can be fetched only after it, under the same
    // sword id.
    RegisterSwordSDSprite(*loader, inSwordId);
    co_await loader->Load(linked.Token());
    m_sdImage->SetSprite(GetSwordSDSprite(*loader, inSwordId));
}

Task<> SecretaryContents::PlayMessage(RVoice inVoice, CancellationToken inToken)
{
    return m_messageContents->PlayMessage(inVoice, std::move(inToken));
}

void SecretaryContents::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

void SecretaryContents::ToggleButtonInteractable(bool inIsInteractable)
{
    m_button->SetInteractable(inIsInteractable);
    // A button may have no target. Where there is one it follows the button, so a disabled button
    // doesn't catch touches either.
    if (Graphic* const target = m_button->Target())
        target->SetCatchingTouches(inIsInteractable);
}

const Observable<Unit>& SecretaryContents::OnClickObservable() const { return m_button->Clicked(); }

}
