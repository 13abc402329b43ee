/*
 * Shows what the player and the swords have gained, picks the best sword and finds out who is
 * badly hurt. InitializeExperienceResult comes first, since it keeps the result and settles the
 * best sword, whose picture and voice SetAssetLoad then requests. Once these are loaded,
 * ShowMvpSword places the picture and InitializeExperiencePost fills the rows. The counter finds
 * its rows by serial id, so it must start after that. For a sword with a new form, LoadNewForm has
 * to finish before ShowNewForm swaps the picture.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultExperienceMemberContent.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Widgets/Colors/TextColorData.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"
#include "Scripts/Widgets/StatusCells/BonusBadge.h"

namespace Morvek {

VIEW(QuestResultExperience, m_playerNameLabel, m_playerLevelLabel, m_partyNameLabel, m_playerExp,
     m_mainEmpiricalTitleText, m_playerBaseExp, m_playerExpGauge, m_playerLevelUpGo, m_levelUpParticlesGO,
     m_playerLevelUpMoneyLabel, m_playerPartyData, MVPSwordTransform, m_waitCountUpBetweenFinishAndComplete)

namespace {

constexpr int STRUCK_DOWN = 6;

// A gain above zero is blue; zero stays white.
void showGain(Text& ioText, int inExp)
{
    ioText.SetText(std::to_string(inExp));
    ioText.SetColor(inExp > 0 ? TextColorData::PLUS_LIGHT_BLUE : TextColorData::NORMAL_WHITE);
}

}

void QuestResultExperience::SetMainEmpiricalTitleText(const std::string& inTitle)
{
    m_mainEmpiricalTitleText->SetText(inTitle);
}

void QuestResultExperience::InitializeExperienceResult(QuestResultBase& inResult)
{
    // Kept before anything else, because setupExtraInfo reads the result through it.
    m_resultClass = &inResult;
    const QuestResultData& data = inResult.ResultData();
    m_playerNameLabel->SetText(PlayerData::Current().UserName);
    m_playerLevelLabel->SetText(std::to_string(data.Player.level));
    m_partyNameLabel->SetText(data.Player.party->party_name);
    m_playerExpGauge->SetFill(PlayerLevelFill(data.Player.level, data.Player.exp));
    showGain(*m_playerExp, data.Player.get_exp);
    showGain(*m_playerBaseExp, data.SwordExpPoint);
    setupExtraInfo();
}

void QuestResultExperience::setupExtraInfo()
{
    const QuestResultData& data = m_resultClass->ResultData();
    bool isLeader = true;
    for (const auto& [number, slot] : data.Slots()) {
        // The first slot is the leader's. Depending on the result, either he is the best sword
        // whatever the reply names, or the reply's serial id decides. If no slot matches, the ids
        // stay 0 and no picture is loaded.
        if (m_resultClass->IsLeaderMvp() ? isLeader : slot.serial_id == data.Mvp) {
            MVPSerialId = slot.serial_id;
            MVPSwordId = slot.sword_id;
            MVPStatus = wasStruckDown(slot.serial_id) ? STRUCK_DOWN : slot.status;
        }
        if (slot.status == BattleData::SERIOUS_INJURY || slot.status == BattleData::DEFEATED) {
            IsSwordInjured = true;
            setSeriouslyInjured(isLeader, slot.serial_id);
        }
        isLeader = false;
    }
}

// Searches every defender of every attack in every turn, because a sword may have been struck down
// during the battle without its slot status telling so. Without a battle reply the answer is no.
bool QuestResultExperience::wasStruckDown(int inSerialId) const
{
    if (!m_resultClass->BattleApi)
        return false;
    return std::ranges::any_of(m_resultClass->BattleApi->battle, [=](const BattleBattleApi::RBattle& turn) {
        return std::ranges::any_of(turn.attacks, [=](const auto& attack) {
            return std::ranges::any_of(attack.def, [=](const auto& def) { return Contains(def.serious, inSerialId); });
        });
    });
}

void QuestResultExperience::setSeriouslyInjured(bool inIsLeader, int inSerialId)
{
    const bool isSecretary = inSerialId == PlayerData::Current().secretary_serial_id;
    // The leader is checked first, so his state is known when the secretary's turn comes. If only
    // the secretary is hurt, both flags below become true; if the leader is hurt as well, the
    // secretary-only flag is false. Others stop at the return.
    m_isLeaderSeriouslyInjured |= inIsLeader;
    if (!inIsLeader && !isSecretary)
        return;
    if (!BattleData::IsEvent())
        m_resultClass->AnimatorClass()->Param->ResultEventFlg = true;
    IsSerialOnlySeriouslyInjured = isSecretary && !m_isLeaderSeriouslyInjured;
    IsLeaderOrSerialSeriouslyInjured = true;
}

std::string_view QuestResultExperience::mvpPose() const
{
    // Struck down is tested first, as it would otherwise get the common injury pose. Below a
    // medium injury the battle pose is kept.
    if (MVPStatus >= STRUCK_DOWN)
        return SwordData::PREFAB_COMMON_SERIOUS;
    return MVPStatus < BattleData::MEDIUM_INJURY ? SwordData::PREFAB_COMMON_BATTLE : SwordData::PREFAB_COMMON_INJURY;
}

void QuestResultExperience::SetAssetLoad(std::vector<Asset>& ioAssetList, Ref<AudioClip>& outMvpVoice)
{
    for (const auto& [number, slot] : m_resultClass->ResultData().Slots())
        AddBonusBadge(ioAssetList, slot.bonus_rate, m_bonusRateSpriteDict);
    // The badges are needed even when there is no best sword; the picture and voice are not. A
    // lost battle still loads the picture but leaves outMvpVoice as it was.
    if (MVPSwordId == 0)
        return;
    m_mvpPicture.SetAssetLoad(ioAssetList, MVPSwordId, mvpPose());
    if (const std::string voice = SwordPicture::VictoryVoice(MVPSwordId);
        !voice.empty() && !m_resultClass->ResultData().IsLost())
        ioAssetList.emplace_back(voice, outMvpVoice);
}

void QuestResultExperience::ShowMvpSword()
{
    if (m_mvpPicture.prefab)
        m_mvpSwordGO = &m_mvpPicture.Place(*MVPSwordTransform);
}

void QuestResultExperience::InitializeExperiencePost()
{
    for (const Ref<ResultExperienceMemberContent>& row : m_playerPartyData)
        row->GetGameObject().SetActive(false);
    const QuestResultData& data = m_resultClass->ResultData();
    auto row = m_playerPartyData.begin();
    for (const auto& [number, slot] : data.Slots()) {
        // A skipped slot does not use up a row: with an enemy, a temporary sword between two
        // others leaves those two in rows 0 and 1. Slots beyond the last row are dropped.
        if (row == m_playerPartyData.end() || (slot.is_temporary && data.HasEnemy()))
            continue;
        const auto bonus = Find(m_bonusRateSpriteDict, slot.bonus_rate);
        // A leader who is best by rule gets no mark, so m_mvpRow stays null and
        // SetMvpParticlesActive does nothing.
        const bool isMvp = slot.serial_id == MVPSerialId && !m_resultClass->IsLeaderMvp();
        (*row)->GetGameObject().SetActive(true);
        (*row)->Initialize(slot, isMvp, bonus ? *bonus : nullptr);
        (*row)->PartyDefeatedGO->SetActive(slot.status > BattleData::DEFEATED);
        m_resultClass->PartyStatus()->ShowMember(slot, *(*row)->m_swordHelper->ThumbnailClass);
        if (isMvp)
            m_mvpRow = *row;
        if (slot.status == BattleData::DEATH)
            CurrentSortie::Store().RemoveSwordBySerialId(slot.serial_id);
        ++row;
    }
}

// ---- The count.

void QuestResultExperience::StartExperienceCounter(std::function<void()> inOnComplete)
{
    // Tied to this object's life, so the count also ends when the panel is destroyed.
    m_counting = CancellationSource {DestroyToken()};
    countUp(std::move(inOnComplete), m_counting.Token()).Forget();
}

Task<> QuestResultExperience::countUp(std::function<void()> inOnComplete, CancellationToken inToken)
{
    std::vector<ExperienceData> list(m_playerPartyData.size());
    for (const auto& [number, slot] : m_resultClass->ResultData().Slots()) {
        const auto row = std::ranges::find(m_playerPartyData, slot.serial_id, &ResultExperienceMemberContent::SerialId);
        if (row == m_playerPartyData.end() || slot.is_temporary)
            continue;
        const int gain = ResultExperienceMemberContent::GainOf(slot);
        // The reply holds the experience after the battle, so the count starts below it: 1200 with
        // a gain of 150 starts at 1050. The list has one entry per row, and rows without a counted
        // sword keep an empty one.
        list[size_t(row - m_playerPartyData.begin())] = {slot.sword_id, gain, slot.exp - gain};
    }
    const auto show = [this](size_t row, const LevelProgress& progress, bool isLevelUp) {
        m_playerPartyData[row]->UpdateExp(progress, isLevelUp);
    };
    co_await m_counter.StartCounter(*this, list, show, inToken);
    // Unscaled, so a changed game speed does not alter this pause.
    co_await Delay(m_waitCountUpBetweenFinishAndComplete, inToken, {.isScaled = false});
    inOnComplete();
}

void QuestResultExperience::SkipExperienceCounter(const std::function<void()>& inOnComplete)
{
    // The rows jump to their final values, then the waiting count is cancelled so that it does not
    // call back a second time.
    m_counter.CompleteCounter();
    m_counting.Cancel();
    inOnComplete();
}

// ---- The player's new level, and the best sword.

void QuestResultExperience::SetLevelUpText()
{
    m_playerLevelUpMoneyLabel->SetText(Format(LocalizationKeys::BATTLE::RESULT::EXPERIENCE_LEVEL_UP_MONEY,
                                              m_resultClass->ResultData().Player.level_up_money));
}

void QuestResultExperience::ShowLevelUp() { m_playerLevelUpGo->SetActive(true); }

void QuestResultExperience::SetLevelUpParticlesActive(bool inIsActive) { m_levelUpParticlesGO->SetActive(inIsActive); }

void QuestResultExperience::SetMvpParticlesActive(bool inIsActive)
{
    if (m_mvpRow)
        m_mvpRow->m_mvpParticlesGO->SetActive(inIsActive);
}

// ---- New forms.

void QuestResultExperience::CheckSwordInjuredAfterRankUp()
{
    IsSwordInjured = false;
    bool isLeader = true;
    // Reads the store instead of the battle reply, so that HP changed since the battle counts. It
    // stops at the first sword hurt worse than medium.
    for (const Shared<SwordBaseData>& sword :
         CurrentSortie::Store().GetSwordsInPartyByPartyId(m_resultClass->ResultData().PartyIndex(), true)) {
        if (SwordData::GetInjury(sword->Hp, sword->HpMax) > SwordData::MEDIUM_INJURY) {
            IsSwordInjured = true;
            return setSeriouslyInjured(isLeader, sword->SerialId);
        }
        isLeader = false;
    }
}

Task<> QuestResultExperience::LoadNewForm(REvolution inEvolution, CancellationToken inToken)
{
    std::vector<Asset> assets;
    if (!SwordPoolingManager::Instance()->DoesSwordThumbnailExist(inEvolution.after_id))
        SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(assets, std::array {inEvolution.after_id}, false);
    // The best sword's picture is loaded again only if it would look different: the new form has
    // another id, or the old picture may show an injury. The new form stands in the battle pose.
    if (inEvolution.serial_id == MVPSerialId
        && (MVPSwordId != inEvolution.after_id || MVPStatus > BattleData::MINOR_INJURY))
        m_newFormPicture.SetAssetLoad(assets, inEvolution.after_id, SwordData::PREFAB_COMMON_BATTLE);
    return assets.empty() ? Task<>()
                          : AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

void QuestResultExperience::ShowNewForm(const REvolution& inEvolution)
{
    // No prefab means LoadNewForm saw no need for a new picture, and the old one stays in place.
    if (inEvolution.serial_id != MVPSerialId || !m_newFormPicture.prefab)
        return;
    Destroy(m_mvpSwordGO);
    m_mvpSwordGO = &m_newFormPicture.Place(*MVPSwordTransform);
}

}
