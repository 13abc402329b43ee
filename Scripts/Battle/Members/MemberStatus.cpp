#include "Scripts/Battle/Members/MemberStatus.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Icons/EquipEnemyIconManager.h"
#include "Scripts/Common/Icons/EquipIconManager.h"
#include "Scripts/Common/Icons/HorseIconManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"
#include "Scripts/Common/PlayerState/Swords/PartyStatusType.h"
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MemberStatus, RecoverEffectAnimator, m_thumbnail, m_hpGauge, m_horseIcon, m_hpText, m_secretaryIconGO, m_soldiers)

namespace {

constexpr float SOLDIERS_FIRST_SECONDS = 0.4f;
constexpr int UNHURT = -1; // as SwordData::DamageCheck counts
constexpr int EMPTY_BACKGROUND = 1;

// While a sortie lasts nobody recovers.
int fatigueNow(const SwordInfo& inSword, bool inIsOnMap)
{
    return inIsOnMap ? inSword.fatigue
                     : SwordData::GetFatigueRecover(SwordBaseData(inSword).GetFatigue(int(PartyStatusType::Waiting)));
}

}

void MemberStatus::SetPartyMemberInfoEach(const SwordInfo& inSword, int inIndex)
{
    serialID = inSword.serialID;
    swordId = inSword.swordID;
    GetGameObject().SetActive(inSword.imageID > 0);
    if (inSword.imageID <= 0)
        return;
    const bool isSecretary = serialID == PlayerData::Current().secretary_serial_id;
    SetBattleSwordInfo(inSword, inIndex == 0 && !isSecretary);
    m_secretaryIconGO->SetActive(isSecretary);
    if (inSword.horse)
        m_horseIcon->SetSprite(
            HorseIconManager::Instance()->GetIconSprite(inSword.horse->equipID, HorseIconSize::Level1));
}

void MemberStatus::SetBattleSwordInfo(const SwordInfo& inSword, bool inIsLeader)
{
    const bool isOnMap = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestMap);
    const bool looksHurt = inSword.isInjury() >= SwordData::MEDIUM_INJURY;
    serialID = inSword.serialID;
    swordId = inSword.swordID;
    mHp = inSword.hp;
    mMaxHp = inSword.hpMax;
    m_thumbnail->UpdateStillImages();
    m_thumbnail->SetRankUp(inSword.symbol);
    m_thumbnail->InitSetSwordImage(swordId, looksHurt, false, isOnMap && !looksHurt);
    m_thumbnail->SetSubIcons(inSword.type, inSword.rarity);
    m_thumbnail->SetBattleLeader(inIsLeader);
    showHp(isDefeated(serialID) ? SwordData::SERIOUS_INJURY : inSword.isInjury());
    m_horseIcon->GetGameObject().SetActive(inSword.horseSerialID > 0);
    SetFatigue(fatigueNow(inSword, isOnMap));
    showSoldiers(inSword);
}

void MemberStatus::showHp(int inInjury)
{
    m_hpGauge->SetFill(SwordGauges::Part(float(mHp), float(mMaxHp)));
    m_hpGauge->SetSprite(SwordInfoSprite::Current().GetDamageStateHpGaugeImage(SwordData::DamageCheck(mHp, mMaxHp)));
    m_hpText->SetText(mMaxHp < mHp ? LocalizationKeys::SWORD::TEXT::TEMPORARY_SWORD_HP.Text()
                                   : Format("{}/{}", mHp, mMaxHp));
    m_thumbnail->SetBattleDamageState(inInjury);
    m_thumbnail->GrayOut()->SetActive(inInjury == SwordData::DEATH);
}

void MemberStatus::showSoldiers(const SwordInfo& inSword)
{
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    const bool hasEnemyId = swordId >= SwordData::ENEMY_START_ID;
    for (size_t row = 0; row < BattleData::EQUIP_MAX_NUM; ++row) {
        BattleEquipSlot& slot = *m_soldiers.at(row);
        const Shared<EquipItemData> unit = inSword.getEquip(inSword.equipSerialIDs[row]);
        if (unit->serialID == 0) {
            slot.ShowBackgroundOnly(sprites.GetBattleEquipBgType(EMPTY_BACKGROUND));
            continue;
        }
        slot.ShowSoldiers(sprites.GetBattleEquipBgType(unit->rarity),
                          hasEnemyId
                              ? EquipEnemyIconManager::Instance()->GetIconSprite(unit->type, EquipEnemyIconSize::Level0)
                              : EquipIconManager::Instance()->GetIconSprite(unit->type, EquipIconSize::Level1));
        slot.SetMirrored(isEnemy && !hasEnemyId);
        slot.SetHp(float(unit->remainingSoldier), float(unit->soldier));
        slot.SetMaterial(unit->remainingSoldier > 0 ? nullptr : sprites.GrayscaleMaterial);
    }
}

void MemberStatus::SetFatigue(int inFatigue)
{
    mFatigueNum = inFatigue;
    m_thumbnail->SetFatigue({.fatigue = inFatigue, .partyStatus = int(PartyStatusType::InConquest)}); // as it is given
    if (mHp <= 0 || isDefeated(serialID))
        m_thumbnail->SetFatigueIconActive(false, false, false);
}

void MemberStatus::SetMaxIcon()
{
    mHp = mMaxHp;
    m_thumbnail->InitSetSwordImage(swordId, false, false, true);
    showHp(SwordData::NONE);
}

void MemberStatus::ResetPartyMemberGrayOut(const SwordInfo* inSword)
{
    if (!inSword || inSword->imageID < 1 || isDefeated(inSword->serialID))
        return;
    for (Image* const image : GetGameObject().GetComponentsInChildren<Image>(true))
        image->SetMaterial(nullptr);
    m_thumbnail->UpdateCharaBackMaskEnable(true);
}

bool MemberStatus::isDefeated(int inSerialId) const
{
    return Sortie && Contains(Sortie->DefeatedSwordSerialIdList, inSerialId);
}

void MemberStatus::RecoverHpGaugeAnimation(bool inHasEquip)
{
    fillGauge(UNHURT, 1, inHasEquip, [this] { SetMaxIcon(); });
}

void MemberStatus::RecoverHpGaugeAnimation(Shared<SwordInfo> inSword, int inIndex, bool inHasEquip)
{
    fillGauge(SwordData::DamageCheck(inSword->hp, inSword->hpMax), SwordGauges::Part(float(inSword->hp), float(mMaxHp)),
              inHasEquip, [this, inSword, inIndex] { SetPartyMemberInfoEach(*inSword, inIndex); });
}

void MemberStatus::fillGauge(int inDamageState, float inFill, bool inHasEquip, std::function<void()> inThen)
{
    const Ref<Image> gauge = m_hpGauge;
    gauge->SetSprite(SwordInfoSprite::Current().GetDamageStateHpGaugeImage(inDamageState));
    Tweens::To<float>([gauge] { return gauge->Fill(); }, [gauge](float fill) { gauge->SetFill(fill); }, inFill,
                      SwordGauges::RECOVER_SECONDS)
        ->SetDelay(inHasEquip ? SOLDIERS_FIRST_SECONDS : 0)
        ->SetTarget(gauge)
        ->OnComplete(std::move(inThen));
}

bool MemberStatus::isHpGaugeMax() const { return m_hpGauge->Fill() == 1; }

void MemberStatus::SkipRecoverAnimation()
{
    if (RecoverEffectAnimator->IsActiveAndEnabled())
        RecoverEffectAnimator->Play(RecoverEffectAnimator->GetCurrentState().pathHash, 0, 1.0f);
    RecoverEffectAnimator->GetGameObject().SetActive(false);
    Tweens::Kill(*m_hpGauge, true);
}

}
