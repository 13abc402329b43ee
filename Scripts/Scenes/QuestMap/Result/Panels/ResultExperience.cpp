/*
 * Builds the experience panel from the battle's result: the side's totals, a row of gains for each
 * place and the picture of the best sword. Initialize picks that sword and makes the rows,
 * SetAssetLoad then lists the assets that they need, and InitializeSwords fills the rows once
 * these are loaded. The swords are read from the sortie's store, while the gains come from the
 * result's slots, matched by serial id. After that, an update of the store shows the rows again
 * through updateSwordData.
 */
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/StatusCells/BonusBadge.h"

namespace Morvek {

VIEW(ResultExperience, m_battleMeter, m_mvpCanvasGroup, m_expCanvasGroup, m_partyNameCanvasGroup, m_titleCanvasGroup,
     m_dorvanCanvasGroup)

void ResultExperience::Initialize(Shared<ResultPopupArguments> inArguments)
{
    m_arguments = std::move(inArguments);
    m_scrollviewSwordSettings.SetResultIconAvailable(true);
    setupBasicStats();
    m_swordItemList = m_swordPrefab->MakePartyRows();
    // Has to come before SetAssetLoad, which asks for the best sword's picture and voice only if
    // one has been found here.
    setupExtraInfo();
    for (const Ref<CanvasGroup>& group : {m_expCanvasGroup, m_titleCanvasGroup, m_dorvanCanvasGroup})
        group->SetAlpha(1);
}

void ResultExperience::setupBasicStats()
{
    const BattleBattleApi::RResult::RPlayer& side = m_arguments->Player();
    m_partyNameText->SetText(side.party->party_name);
    showPlayer(side.get_exp);
    m_expBaseText->SetText(StringExtensions::ToComma(side.sword_exp));
    // The gauge counts to 100 and the fill to 1, so 45 gives 0.45. The cast keeps the fraction,
    // which a division of whole numbers would drop.
    m_battleMeter->MeterMainImage().SetFill(float(side.gauge) / 100);
}

void ResultExperience::setupExtraInfo()
{
    // In a defensive battle event the leader is taken as the best sword, whatever the result
    // names. Otherwise it is the slot whose serial id equals the result's mvp, and if no slot
    // matches, m_mvpSword stays null.
    const bool isMvpLeader = EventConst::IsDefensiveBattleEvent(BattleData::GetEventTypeByEventId());
    for (const auto& [number, slot] : m_arguments->Player().party->slot) {
        const bool isLeader = number == LEADER_API_SLOT_ID;
        if (isMvpLeader ? isLeader : slot.serial_id == m_arguments->Result().mvp) {
            m_mvpSword = CurrentSortie::Store().GetSwordBySerialId(slot.serial_id);
            IsMvpSeriousState = slot.is_serious;
        }
        // The two flags below are for these two states alone; lighter wounds leave them as they
        // are.
        if (slot.status != BattleData::SERIOUS_INJURY && slot.status != BattleData::DEFEATED)
            continue;
        IsLeaderSeriouslyInjured |= isLeader;
        // The leader's flag is updated first, so a leader who is also the secretary sets just that
        // one and not both.
        IsSecretarySeriouslyInjured |=
            !IsLeaderSeriouslyInjured && slot.serial_id == PlayerData::Current().secretary_serial_id;
    }
}

// The faces are those that the player's battle panel loads.
void ResultExperience::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_scrollviewSwordSettings.SetAssetLoad(ioAssetList);
    const SwordPartyData& store = CurrentSortie::Store();
    // Icons are asked for only if the store holds something that would use them: an artifact here,
    // a horse below.
    if (!store.ArtifactList().empty())
        ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::S);
    if (std::ranges::any_of(store.EquipList, [](const auto& equip) { return EquipmentData::IsHorse(equip->EquipId); }))
        HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    // Fills the badges by rate for showGain, which reads them with at() and would throw on a rate
    // that is not there.
    for (const auto& [number, slot] : m_arguments->Player().party->slot)
        AddBonusBadge(ioAssetList, slot.bonus_rate, m_bonusRateSpriteDict);
    if (m_mvpSword)
        addMvpLoads(ioAssetList);
    addRankUpLoads(ioAssetList);
}

void ResultExperience::addMvpLoads(std::vector<Asset>& ioAssetList)
{
    const std::string_view picture = currentStatus(false);
    m_mvpPicture.SetAssetLoad(ioAssetList, m_mvpSword->SwordId, picture);
    const std::string voice = SwordPicture::VictoryVoice(m_mvpSword->SwordId);
    // No voice is loaded after a defeat, or for a sword that has no voice name; m_mvpVoiceClip is
    // then not filled from here.
    if (!voice.empty() && m_arguments->Result().rank != BattleData::Rank::Lose)
        ioAssetList.emplace_back(voice, m_mvpVoiceClip);

    const bool hasGrown = Contains(m_arguments->Player().parameter_up, m_mvpSword->SerialId, &RParameterUp::serial_id);
    if (hasGrown && currentStatus(true) != picture)
        m_parameterUpMvpPicture.SetAssetLoad(ioAssetList, m_mvpSword->SwordId, picture);
}

void ResultExperience::addRankUpLoads(std::vector<Asset>& ioAssetList)
{
    std::vector<int> newForms;
    for (const REvolution& evolution : m_arguments->Player().evolution) {
        newForms.push_back(evolution.after_id);
        // Each new form needs its icon, but the large picture is loaded just for the best sword,
        // under the id it has after the change.
        if (isMvp(evolution.serial_id))
            m_rankUpMvpPicture.SetAssetLoad(ioAssetList, evolution.after_id, SwordData::PREFAB_COMMON_BATTLE);
    }
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, newForms, false);
}

void ResultExperience::InitializeSwords()
{
    SwordPartyData& store = CurrentSortie::Store();
    // Each row gets its store here, which Show needs, so this loop must run before
    // updateSwordData.
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot)
        m_swordItemList[slot]->Initialize(m_arguments->PartyIndex(), int(slot), m_scrollviewSwordSettings, store);
    updateSwordData();
    // Subscribed after the first fill. Later updates show the swords anew but don't run showGain
    // again, so the gains are set once, in the loop below.
    answer(store.UpdateDataObservable(), [this] { updateSwordData(); });

    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        const Shared<SwordBaseData> sword = swordAt(slot);
        if (!sword)
            continue;
        if (hasRow(*sword))
            showGain(*m_swordItemList[slot], *sword);
        else if (sword->BattleStatus == BattleData::DEATH)
            store.RemoveSwordBySerialId(sword->SerialId);
        m_swordItemList[slot]->SetMvp(isMvp(sword->SerialId));
    }
    setMvpSword(m_mvpPicture);
}

void ResultExperience::showGain(ResultExperienceItem& ioRow, const SwordBaseData& inSword)
{
    const RPlayerResultSlot* const slot = m_arguments->SlotOf(inSword.SerialId);
    // A sword without a slot gets NO_GAIN, which hides the gain, whereas a slot with nothing
    // earned shows a 0.
    ioRow.SetResultData(inSword, slot ? getSwordExpInt(inSword) : ResultExperienceItem::NO_GAIN);
    if (!slot)
        return;
    // A rate of 1 changes nothing and gets no badge. This must follow SetResultData, which clears
    // the badge.
    if (slot->bonus_rate > 1)
        ioRow.SetBonusData(m_bonusRateSpriteDict.at(slot->bonus_rate));
    if (inSword.ArtifactSerialId1 > 0)
        ioRow.SetUsageScore(slot->usage_score, slot->get_usage_score, slot->is_artifact_rename);
}

void ResultExperience::updateSwordData()
{
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        const Shared<SwordBaseData> sword = swordAt(slot);
        // A place whose sword has no row is shown as an empty one, just like a place without a
        // sword.
        m_swordItemList[slot]->Show(sword && hasRow(*sword) ? sword : nullptr, sword && sword->BattleSerious);
    }
}

// Looked up afresh at each call, so that an update of the store is seen. The result may be null,
// which the callers test.
Shared<SwordBaseData> ResultExperience::swordAt(size_t inSlot) const
{
    return CurrentSortie::Store().GetSwordBySerialId(
        CurrentSortie::Party(m_arguments->PartyIndex()).SlotSerialIdArray[inSlot]);
}

// Temporary swords get no row, nor do those with a status above DEFEATED. The others need a slot
// in the result, except in a tegata event sally, where a sword that has none is still shown.
bool ResultExperience::hasRow(const SwordBaseData& inSword) const
{
    return !inSword.BattleTemporary && inSword.BattleStatus <= BattleData::DEFEATED
        && (m_arguments->SlotOf(inSword.SerialId) || PlayerData::Current().IsSelectTegataEventSally());
}

bool ResultExperience::isMvp(int inSerialId) const { return m_mvpSword && m_mvpSword->SerialId == inSerialId; }

int ResultExperience::getSwordExpInt(const SwordBaseData& inSword) const
{
    const RPlayerResultSlot* const slot = m_arguments->SlotOf(inSword.SerialId);
    // A negative bonus counts as none: 120 with a bonus of 30 gives 150, and 120 with a bonus of
    // -1 gives 120.
    return slot && !inSword.BattleTemporary ? slot->get_exp + std::max(slot->get_bonus_exp, 0) : 0;
}

const char* ResultExperience::currentStatus(bool inIsBeforeStatus) const
{
    // The serious face comes before any injury. m_mvpSword is read without a test, so callers have
    // to make sure that there is one, as SetAssetLoad does.
    if (m_mvpSword->BattleSerious)
        return SwordData::PREFAB_COMMON_SERIOUS;
    bool isInjured =
        m_mvpSword->BattleStatus >= BattleData::MEDIUM_INJURY && m_mvpSword->BattleStatus <= BattleData::DEATH;
    if (inIsBeforeStatus) {
        isInjured = std::ranges::any_of(m_arguments->Player().parameter_up, [this](const RParameterUp& growth) {
            return isMvp(growth.serial_id)
                && SwordData::GetInjury(growth.before_hp, growth.before_hp_max) < SwordData::DEATH;
        });
    }
    return isInjured ? SwordData::PREFAB_COMMON_INJURY : SwordData::PREFAB_COMMON_BATTLE;
}

void ResultExperience::HideBattleMeter() { m_battleMeter->GetGameObject().SetActive(false); }

Ref<ResultExperienceItem> ResultExperience::GetSwordItemBySerialId(int inSerialId) const
{
    const auto row = FindIf(m_swordItemList, [=](const auto& one) {
        // Empty rows have no sword, so that is tested before the serial id. If no row matches, the
        // caller gets null.
        return one->SwordDataRef() && one->SwordDataRef()->SerialId == inSerialId;
    });
    return row ? *row : nullptr;
}

}
