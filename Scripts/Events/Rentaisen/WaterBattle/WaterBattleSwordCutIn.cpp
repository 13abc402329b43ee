/*
 * Puts the pictures of the sides that shoot and the voice into the cut-in, then switches it on.
 * The animator tells the end by entering a marked state, which sets a flag that others can watch.
 */
#include "Scripts/Events/Rentaisen/WaterBattle/WaterBattleSwordCutIn.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(WaterBattleSwordCutIn, WaitTimeAfterCharaCutin, Animator, m_waitTimeEnemyOnly, m_voice, m_playerChara,
     m_enemyChara)

namespace {

void finish(Animator& inAnimator) { inAnimator.GetComponent<WaterBattleSwordCutIn>()->IsCutInFinished = true; }

const OnStateEnter<finish> FINISH {"WaterBattleSwordCutInSmb"};

void place(Ref<GameObject> inPrefab, Ref<Sprite> inSprite, GameObject& inParent)
{
    if (inPrefab)
        ObjectUtil::InstantiatePrefabToObject(*inPrefab, inParent).GetComponent<Image>()->SetSprite(inSprite);
}

}

void WaterBattleSwordCutIn::Setup(Ref<GameObject> inSwordPrefab, Ref<AudioClip> inVoice, Ref<GameObject> inEnemyPrefab,
                                  Ref<Sprite> inSwordSprite, Ref<Sprite> inEnemySprite)
{
    IsCutInFinished = false;
    // Without a sword on the player's side the voice gets its own delay.
    if (!inSwordPrefab)
        m_voice->SetTriggerDelayTime = m_waitTimeEnemyOnly;
    place(inSwordPrefab, inSwordSprite, *m_playerChara);
    place(inEnemyPrefab, inEnemySprite, *m_enemyChara);
    m_voice->clip = inVoice;
    // Activation comes last, so that the voice's delay, its clip and the pictures are in place
    // when the animation begins.
    GetGameObject().SetActive(true);
}

}
