/*
 * Runs the cut-in of an encounter: the character slides in from the left, the caption follows, and
 * both leave while the board grows and fades. Initialize has to come before StartEffect, because
 * it makes the picture and switches on one of the two captions, which caption() then finds by that
 * state. The sequences are made by the battle's Speed object.
 */
#include "Scripts/Scenes/QuestMap/Effects/EnemyEncountController.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(EnemyEncountController, m_cutInCharacterCG, m_textBackgroundImage, m_normalTextCG, m_magatsuTextCG)

void EnemyEncountController::Initialize(GameObject& inCharacterPrefab, Ref<Sprite> inCharacterSprite, bool inIsPowerful)
{
    ObjectUtil::InstantiatePrefabToObject(inCharacterPrefab, m_cutInCharacterCG->GetGameObject())
        .GetComponentInChildren<Image>(true)
        ->SetSprite(inCharacterSprite);
    Slide::Place(m_cutInCharacterCG->GetRectTransform(), -1);
    // Just one caption stays active. This has to precede the call of caption() below, which goes
    // by the active state.
    m_normalTextCG->GetGameObject().SetActive(!inIsPowerful);
    m_magatsuTextCG->GetGameObject().SetActive(inIsPowerful);
    Slide::Place(caption().GetRectTransform(), -1);
}

Task<> EnemyEncountController::StartEffect(bool inIsPowerful, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()}; // it goes before its scene does
    const CancellationToken token = linked.Token();
    co_await slideIn(token);
    IQuestMap::Instance()->BattleStartEffectFlow();
    // Looks once a frame and goes on at once when no voice is playing.
    while (MorvekSoundManager::IsPlayingVoice())
        co_await NextFrame(token);
    co_await fadeOut(token);
    if (!inIsPowerful)
        co_return;
    const PlayerData& player = PlayerData::Current();
    // The story hangs on the caller's token alone, not on the life of this object.
    co_await AdvManager::PlayAdv(Make<AdvEncounterPowerfulData>(player.SelectEpisodeId, player.SelectFieldId), inToken);
}

CanvasGroup& EnemyEncountController::caption() const
{
    return m_normalTextCG->GetGameObject().IsActiveSelf() ? *m_normalTextCG : *m_magatsuTextCG;
}

// The character stops a quarter of its width left of its place. The steps add up to 2.8 seconds as
// written, the last 1.4 of them a slow drift of the caption.
Task<> EnemyEncountController::slideIn(CancellationToken inToken)
{
    return BattleBase::Instance()
        ->Speed()
        .MakeSequence(*this)
        ->Append(Slide::To(m_cutInCharacterCG->GetRectTransform(), -0.25f, 0.2f))
        ->Join(Tweens::Fade(*m_cutInCharacterCG, 1, 0.2f))
        ->AppendInterval(0.6f)
        ->Append(Tweens::Fade(*m_textBackgroundImage, 1, 0.2f))
        ->Append(Slide::To(caption().GetRectTransform(), 0, 0.4f))
        ->Join(Tweens::Fade(caption(), 1, 0.4f))
        ->Append(Tweens::MoveAnchoredX(caption().GetRectTransform(), 15, 1.4f))
        ->Wait(inToken);
}

// All parts start together, so the longest, 0.5 seconds, sets the length. The board is left at
// three times its size and transparent; nothing here sets it back.
Task<> EnemyEncountController::fadeOut(CancellationToken inToken)
{
    GameObject& board = *IQuestMap::Instance()->MapCommon().RoadMapContentGO;
    return BattleBase::Instance()
        ->Speed()
        .MakeSequence(*this)
        ->Append(Tweens::Scale(board.GetTransform(), {3, 3, 3}, 0.5f))
        ->Join(Tweens::Fade(*board.GetComponent<CanvasGroup>(), 0, 0.5f))
        ->Join(Tweens::Fade(*m_textBackgroundImage, 0, 0.3f))
        ->Join(Slide::To(m_cutInCharacterCG->GetRectTransform(), -1, 0.2f))
        ->Join(Slide::To(caption().GetRectTransform(), 1, 0.3f))
        ->Join(Tweens::Fade(caption(), 0, 0.3f))
        ->Wait(inToken);
}

}
