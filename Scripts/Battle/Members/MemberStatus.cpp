/*
 * Shows one sword of a party in its cell: face, health, fatigue, horse and soldiers.
 * SetPartyMemberInfoEach fills the whole cell, using SetBattleSwordInfo for all but the
 * secretary's mark, the horse's picture and the grey of defeat. The ids and health stored on the
 * way are read by the helpers, so they must be set first. PlayRecovery animates from what the cell
 * shows to what the record holds, then fills the cell anew.
 */
#include "Scripts/Battle/Members/MemberStatus.h"

#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(MemberStatus, m_thumbnail, m_hpGauge, m_horseIcon, m_hpText, m_secretaryIconGO, m_soldiers)

namespace {

// Stands in for a unit's rarity when the background of an empty row is looked up.
constexpr int EMPTY_BACKGROUND = 1;

// While a sortie lasts nobody recovers.
int fatigueNow(const SwordInfo& inSword, bool inIsOnMap)
{
    return inIsOnMap ? inSword.Fatigue
                     : SwordData::GetFatigueRecover(inSword.GetFatigue(int(PartyStatusType::Waiting)));
}

}

void MemberStatus::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The Level1 sizes have to match those asked for later, as with the horse icon in
    // SetPartyMemberInfoEach.
    EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    SwordInfoSprite::Current().SetAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetBattleEquipSword(ioAssetList);
}

void MemberStatus::SetPartyMemberInfoEach(const SwordInfo& inSword, int inIndex)
{
    serialID = inSword.SerialId;
    swordId = inSword.SwordId;
    // A sword without a picture hides the cell. The ids are already its own by then, but
    // everything else still belongs to the sword shown before.
    GetGameObject().SetActive(inSword.imageID() > 0);
    if (inSword.imageID() <= 0)
        return;
    // The cell may still be grey from an earlier call, and nothing further down takes that off.
    setGrayOut(false);
    const bool isSecretary = serialID == PlayerData::Current().secretary_serial_id;
    // A secretary in the first place gets only the secretary's mark, not the leader's.
    SetBattleSwordInfo(inSword, inIndex == 0 && !isSecretary);
    m_secretaryIconGO->SetActive(isSecretary);
    // This only changes the picture; whether the icon is seen was settled by HorseSerialId in
    // SetBattleSwordInfo.
    if (inSword.horse)
        m_horseIcon->SetSprite(
            HorseIconManager::Instance()->GetIconSprite(inSword.horse->EquipId, HorseIconSize::Level1));
    if (CurrentSortie::IsDefeated(serialID))
        setGrayOut(true);
}

void MemberStatus::setGrayOut(bool inIsGray)
{
    for (Image* const image : GetGameObject().GetComponentsInChildren<Image>(true))
        image->SetMaterial(inIsGray ? SwordInfoSprite::Current().GrayscaleMaterial : nullptr);
    m_thumbnail->UpdateCharaBackMaskEnable(!inIsGray);
}

void MemberStatus::SetBattleSwordInfo(const SwordInfo& inSword, bool inIsLeader)
{
    const bool isOnMap = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestMap);
    const bool looksHurt = inSword.isInjury() >= SwordData::MEDIUM_INJURY;
    // These four come before showHp, SetFatigue and showSoldiers, which read them from the cell
    // and would otherwise judge the sword shown before.
    serialID = inSword.SerialId;
    swordId = inSword.SwordId;
    mHp = inSword.Hp;
    mMaxHp = inSword.HpMax;
    m_thumbnail->UpdateStillImages();
    m_thumbnail->SetRankUp(inSword.Symbol);
    m_thumbnail->InitSetSwordImage(swordId, looksHurt, false, isOnMap && !looksHurt);
    m_thumbnail->SetSubIcons(inSword.MasterType, inSword.Rarity);
    m_thumbnail->SetBattleLeader(inIsLeader);
    // A defeated sword is passed as seriously injured whatever its health, so showHp doesn't
    // switch on the GrayOut object meant for death. Its grey comes from setGrayOut.
    showHp(mHp, CurrentSortie::IsDefeated(serialID) ? SwordData::SERIOUS_INJURY : inSword.isInjury());
    m_horseIcon->GetGameObject().SetActive(inSword.HorseSerialId > 0);
    SetFatigue(fatigueNow(inSword, isOnMap));
    showSoldiers(inSword);
}

void MemberStatus::showHp(int inHp, int inInjury)
{
    // The gauge's sprite follows the health given, while the injury mark follows inInjury, so the
    // two can differ. Health above the maximum has a fixed text: with a maximum of 40, 40 reads
    // "40/40" and 41 reads TEMPORARY_SWORD_HP.
    m_hpGauge->SetFill(SwordGauges::Part(float(inHp), float(mMaxHp)));
    m_hpGauge->SetSprite(SwordInfoSprite::Current().GetDamageStateHpGaugeImage(SwordData::DamageCheck(inHp, mMaxHp)));
    m_hpText->SetText(mMaxHp < inHp ? LocalizationKeys::SWORD::TEXT::TEMPORARY_SWORD_HP.Text()
                                    : Format("{}/{}", inHp, mMaxHp));
    m_thumbnail->SetBattleDamageState(inInjury);
    m_thumbnail->GrayOut()->SetActive(inInjury == SwordData::DEATH);
}

void MemberStatus::showSoldiers(const SwordInfo& inSword)
{
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    const bool hasEnemyId = swordId >= SwordData::ENEMY_START_ID;
    for (size_t row = 0; row < BattleData::EQUIP_MAX_NUM; ++row) {
        BattleEquipSlot& slot = *m_soldiers.at(row);
        const Shared<EquipItemData> unit = inSword.getEquip(inSword.equipSerialIDs()[row]);
        // An empty row is known by serial id 0, not by a null pointer.
        if (unit->SerialId == 0) {
            slot.ShowBackgroundOnly(sprites.GetBattleEquipBgType(EMPTY_BACKGROUND));
            continue;
        }
        slot.ShowSoldiers(sprites.GetBattleEquipBgType(unit->Rarity), unit->MasterType, hasEnemyId);
        // Only an enemy whose id lies below ENEMY_START_ID is mirrored; for ids from there on,
        // ShowSoldiers is told so instead.
        slot.SetMirrored(isEnemy && !hasEnemyId);
        slot.SetHp(float(unit->RemainingSoldier), float(unit->SoldierMax));
        slot.GrayOutGO->SetActive(unit->RemainingSoldier <= 0);
    }
}

void MemberStatus::SetFatigue(int inFatigue)
{
    m_thumbnail->SetFatigue({.fatigue = inFatigue, .partyStatus = int(PartyStatusType::InConquest)}); // as it is given
    // This comes after the fatigue is set, so that a dead or defeated sword ends up without the
    // icon. It goes by the stored mHp, not by a record.
    if (mHp <= 0 || CurrentSortie::IsDefeated(serialID))
        m_thumbnail->SetFatigueIconActive(false, false, false);
}

Task<> MemberStatus::PlayRecovery(Shared<SwordInfo> inSword, int inIndex, Recovered inWhat, CancellationToken inToken)
{
    // The effects stop when the caller cancels or when the cell is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    // Runs on every way out, cancellation and exceptions included, so the cell ends with the
    // record's true values. It tests the cell's own token, not the linked one: after a cancel by
    // the caller the redraw is still due, but a destroyed cell must not be touched.
    const Finally redraw([this, inSword, inIndex, gone = DestroyToken()] {
        if (!gone.IsCancelled())
            SetPartyMemberInfoEach(*inSword, inIndex);
    });
    setGrayOut(CurrentSortie::IsDefeated(serialID));

    std::vector<Task<>> effects;
    if (inWhat != Recovered::Soldiers)
        effects.push_back(m_thumbnail->PlayRecoverAnimation(token));
    // The record must already hold the recovered numbers, and the cell must not be refreshed
    // beforehand, or there is nothing left to animate.
    for (size_t row = 0; inWhat != Recovered::Sword && row < BattleData::EQUIP_MAX_NUM; ++row) {
        const Shared<EquipItemData> unit = inSword->getEquip(inSword->equipSerialIDs()[row]);
        if (unit->SerialId == 0)
            continue;
        const Ref<BattleEquipSlot> slot = m_soldiers.at(row);
        const auto max = float(unit->SoldierMax);
        slot->GrayOutGO->SetActive(false);
        effects.push_back(SwordGauges::PlayEffect(slot->RecoverEffectAnimator, token));
        // The start is worked back from the meter: a fill of 0.5 with a maximum of 20 counts up
        // from 10 to RemainingSoldier.
        effects.push_back(SwordGauges::Recover(
            [slot, max, token](float soldier) {
                if (!token.IsCancelled())
                    slot->SetHp(soldier, max);
            },
            slot->LifeMeter->MeterMainImage().Fill() * max, float(unit->RemainingSoldier), 0, token));
    }
    // The size is taken before this effect is added. The sword's own animation alone makes 1 and
    // health rises at once; one unit adds 2 effects, so health waits for SOLDIERS_FIRST_SECONDS.
    // Injury marks are off during the climb, and the redraw brings back the right one.
    effects.push_back(SwordGauges::Recover(
        [this, token](float hp) {
            if (!token.IsCancelled())
                showHp(int(hp), SwordData::NONE);
        },
        float(mHp), float(inSword->Hp), effects.size() > 1 ? SwordGauges::SOLDIERS_FIRST_SECONDS : 0, token));
    co_await WhenAll(std::move(effects));
}

}
