/*
 * Shows the protection of one artifact and changes it on a press. The state in the server's reply
 * is written into the shared record before the icon, the sound and the listeners follow, so a
 * listener that rebuilds its list reads the new state.
 */
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollViewItemLockFavorite.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ArtifactScrollViewItemLockFavorite, m_button, m_stateGOArray, m_unlockSeClip, m_lockedSeClip,
     m_lockedWithFavoriteSeClip)

void ArtifactScrollViewItemLockFavorite::awake()
{
    answer(m_button, &ArtifactScrollViewItemLockFavorite::changeProtection);
}

void ArtifactScrollViewItemLockFavorite::SetCanShowLock(Shared<ArtifactData> inArtifact)
{
    m_artifact = std::move(inArtifact);
    // One object is active at most: with three objects, state 1 shows the second alone, and a
    // state beyond the array shows none.
    for (size_t state = 0; state < m_stateGOArray.size(); ++state)
        m_stateGOArray[state]->SetActive(state == size_t(m_artifact->Protect));
}

Task<> ArtifactScrollViewItemLockFavorite::changeProtection(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::ARTIFACT;
    const Shared<ArtifactData> artifact = m_artifact; // the row may show another by the time of the reply
    if (artifact->Protect == ArtifactData::LockEnum::LockedWithFavorite) {
        const CommonPopupData question(Terms::POPUP_PROTECTION_CHANGE_TITLE, Terms::POPUP_PROTECTION_CHANGE_MAIN,
                                       CommonPopupType::YesNo);
        // A no ends here, before any request; the other states change without a question.
        if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
            co_return;
    }
    const ArtifactProtectApi reply = co_await ArtifactApiRepository::Protect(artifact->SerialId, inToken);
    artifact->Protect = ArtifactData::LockEnum(reply.protect);
    // Draws the artifact that the row shows now, which needn't be the one just changed.
    SetCanShowLock(m_artifact);

    const std::array clips {m_unlockSeClip, m_lockedSeClip, m_lockedWithFavoriteSeClip};
    // A state without a clip stays silent, but is still reported below.
    if (size_t(reply.protect) < clips.size())
        MorvekSoundManager::PlaySe(clips[size_t(reply.protect)]);
    m_onUpdateLockSubject.Send();
}

}
