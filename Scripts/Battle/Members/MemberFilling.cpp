/*
 * Carries the record of a battle member into its view and keeps no state of its own. The turn-end
 * update sets health first, then face, marks and soldiers, while background and defeat are
 * separate calls that touch only their own parts.
 */
#include "Scripts/Battle/Members/MemberFilling.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

void MemberFilling::UpdateBattleSwordStatus(BattleSwordHelper& ioView, const SwordStatusData& inMember)
{
    const int injury = inMember.TurnEndHPStatus();
    const int status = inMember.DefenderData.Status;
    const bool looksHurt = injury >= SwordData::MEDIUM_INJURY;
    // With such a status and at least 1 ResurrectionHP, death is read from the injury at the
    // turn's end; otherwise the defender's status decides. A saved member whose injury isn't DEATH
    // is therefore not shown as dead.
    const bool isSaved = status >= BattleData::PROTECTIVE_AMULET && inMember.ResurrectionHP >= 1;
    ThumContentController& thumbnail = *ioView.ThumbnailClass;

    ioView.IconView->UpdateHpData(inMember);
    thumbnail.InitSetSwordImage(inMember.PictureId(), looksHurt, inMember.IsSerious, !looksHurt);
    thumbnail.SetBattleDamageState(injury);
    thumbnail.SetBattleDeath(isSaved ? injury == SwordData::DEATH : status == BattleData::DEATH);
    if (status > BattleData::SERIOUS_INJURY)
        ioView.DestroyStunEffect();
    if (injury == SwordData::DEATH)
        thumbnail.SetFatigueIconActive(false, false, false);
    else
        thumbnail.SetFatigue(inMember.GetFatigue(int(PartyStatusType::InQuest)));
    SwordInfoSprite::Current().SetBattleEquip(ioView, inMember, &inMember.SoldierList, false);
}

void MemberFilling::UpdateSwordThumbBackground(SwordHelper& ioView, const SwordStatusData& inMember)
{
    const auto& backgrounds = SwordInfoSprite::Current().SwordThumbBackgroundSpriteDic();
    const auto background = Find(backgrounds, SwordInfoSprite::ThumbBackgroundKey(inMember.Size, inMember.Rarity));
    // Members of size 1 keep the background they have, even if one is loaded for their key.
    if (inMember.Size > 1 && background)
        ioView.ThumbnailClass->UpdateCharaBackImage(*background);
}

void MemberFilling::SetDeadlyIcon(BattleSwordHelper& ioView, bool inIsDefeated, Ref<Material> inMaterial)
{
    for (Image* const image : ioView.PlayerContentGO->GetComponentsInChildren<Image>(true))
        image->SetMaterial(inIsDefeated ? inMaterial : nullptr);
    // Calling this with false takes the material off and brings the mask back, but not the fatigue
    // icon, which must be set again separately.
    ioView.ThumbnailClass->UpdateCharaBackMaskEnable(!inIsDefeated);
    if (inIsDefeated)
        ioView.ThumbnailClass->SetFatigueIconActive(false, false, false);
}

}
