/*
 * Finds the stamp images of a sheet through its view, and presses an animated stamp onto one of
 * them.
 */
#include "Scripts/Scenes/Home/Login/News/StampHolder.h"

#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(StampHolder, m_loginBonusObtainedStamps)

Task<Ref<GameObject>> PressStamp(Ref<GameObject> inStampPrefab, Ref<Image> inPlace, Ref<AudioClip> inSound,
                                 CancellationToken inToken)
{
    const Ref<GameObject> stamp = &ObjectUtil::InstantiatePrefabToObject(*inStampPrefab, inPlace->GetGameObject());
    // Started before the wait, so that sound and animation run together; the task ends with the
    // animation.
    MorvekSoundManager::PlaySe(inSound);
    co_await AnimatorExtension::WaitForStateEnd(stamp->GetComponent<Animator>(), inToken);
    co_return stamp;
}

}
