/*
 * Runs the result screen's event part after a battle for flower cards. PlayReward() picks one of
 * three courses, for a loss, a finished survey or a sortie that may go on, and adds points and
 * farewell texts to the shared reward list before that list is played. When the sortie ends there,
 * it also stores where the player goes next, which FinishProcess() hands out later. In the
 * continue popup, hands heal the party, and the gauges run from a snapshot taken before the
 * healing. Initialize() has to come first, since it makes the top content that the popup shows.
 */
#include "Scripts/Events/Koikoi/Result/ResultKoikoi.h"

#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/KoikoiMapUITopContentView.h"
#include "Scripts/Events/Koikoi/Result/KoikoiBattleResult.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattle.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

namespace Morvek {

namespace COMMON = LocalizationKeys::EVENT::COMMON;
namespace KOIKOI = LocalizationKeys::EVENT::KOIKOI;

namespace {

// An existing QuestMapBase instance stands for the earlier map. It decides the wording of some
// texts and whether the achievement effect may offer a way on.
bool isOnEarlierMap() { return bool(QuestMapBase::Instance()); }

}

// The event data must be a KoikoiData, otherwise the reference cast throws std::bad_cast.
ResultKoikoi::ResultKoikoi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder), m_questMapKoikoi(QuestMapScene::Setter<QuestMapKoikoiNew>()),
      m_koikoiData(&dynamic_cast<const KoikoiData&>(*m_arguments->EventData))
{
}

ResultKoikoi::~ResultKoikoi() = default;

std::optional<std::string> ResultKoikoi::orientationLink() const { return m_koikoiData->OrientationLink(); }

std::string ResultKoikoi::GetDropRewardText() const
{
    return isOnEarlierMap() ? COMMON::ITEM_GET : LocalizationKeys::EVENT::RENTAISEN::ITEM_GET_ONLY_NAME;
}

Task<> ResultKoikoi::Initialize(CancellationToken inToken)
{
    // The view is cloned and filled now but kept inactive until ShowContinueTopUI(), which uses
    // the pointer without a check.
    m_topContentView = &m_questMapKoikoi->CloneUITopContent(*m_resultHolder->TopContentRootGO);
    m_topContentView->Show(*m_koikoiData);
    m_topContentView->GetGameObject().SetActive(false);
    return m_questMapKoikoi->OnResultInitialize(std::move(inToken));
}

// ---- The rewards.

Task<> ResultKoikoi::PlayReward(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    bool isEnd = true;
    // Points go in as an ICON_ORB entry, which QuestMapRewardKoikoi sorts among the messages, so
    // they are told after the cards. A win worth 0 points adds no line.
    if (isWin() && m_koikoiData->EnemyPoint > 0)
        m_reward->AddRewardItemData(
            0, ItemType::ICON_ORB,
            Format(GetDropRewardText(), m_koikoiData->PointItemName(), m_koikoiData->EnemyPoint));
    if (!isWin()) {
        // The text has to be in the list before playRewards(), which copies the list into its
        // data. A line added afterwards would not be shown.
        addBackHomeText(false);
        co_await playRewards(Ending::Lose, false, linked.Token());
    } else if (IsFinish()) {
        co_await playRewards(Ending::Survey, m_koikoiData->IsBossSelectResult(), linked.Token());
    } else {
        // An injured leader ends the sortie here only once the points are settled. With an injury
        // but unsettled points isEnd is false: no farewell is added, no achievement is played, and
        // m_returnFinishType keeps its value.
        isEnd = IsNeedToForceReturnToHome() && m_koikoiData->IsPointSettled();
        if (isEnd)
            addBackHomeText(true);
        // With nothing to tell, the cards play by themselves, without the reward view. Otherwise
        // they become its effect, between items and messages. The test comes after the farewell is
        // added, so an injury that ends the sortie takes the second way.
        if (m_reward->QuestMapRewardItemDataList.empty())
            co_await playKoikoiBattleResult(linked.Token());
        else
            co_await playRewards(Ending::None, true, linked.Token());
    }
    if (isEnd)
        m_returnFinishType = co_await playAchievement(linked.Token());
}

Task<> ResultKoikoi::playRewards(Ending inEnding, bool inHasCards, CancellationToken inToken)
{
    std::function<Task<>(CancellationToken)> cards;
    // The bound function holds a bare this, so this object must outlive the reward effect.
    if (inHasCards)
        cards = std::bind_front(&ResultKoikoi::playKoikoiBattleResult, this);
    // The panels are hidden from the callback, once the background covers them, so that they don't
    // vanish in plain view. IsFinish() here belongs to this result. The one in the reward data is
    // a different test, true for Lose as well.
    const auto data = Make<QuestMapRewardKoikoiData>(
        m_reward->QuestMapRewardItemDataList, inEnding,
        IsFinish() ? std::function<void()>([this] { hideBattleResult(); }) : std::function<void()>(), cards);
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardKoikoi>(data, true, std::move(inToken));
}

Task<> ResultKoikoi::playKoikoiBattleResult(CancellationToken inToken)
{
    co_await KoikoiBattleResult::Play(m_questMapKoikoi, IsFinish(), inToken);
    m_resultHolder->Experience->SetStatusUI(true);
}

Task<ReturnFinishType> ResultKoikoi::playAchievement(CancellationToken inToken)
{
    // Without settled points there is no achievement to play, and the panels stay as they are.
    if (!m_koikoiData->IsPointSettled())
        co_return ReturnFinishType::ReturnToHome;
    hideBattleResult();
    // The next sortie begins at today's quest top, where the earlier map has no way.
    const bool isGoingOn = co_await m_questMapKoikoi->PlayAchievementEffect(!isOnEarlierMap(), inToken);
    co_return isGoingOn ? ReturnFinishType::ReturnToQuestTop : ReturnFinishType::ReturnToHome;
}

// Gives what PlayReward() stored, or None if the sortie has not ended there.
Task<ReturnFinishType> ResultKoikoi::FinishProcess(CancellationToken) { co_return m_returnFinishType; }

void ResultKoikoi::hideBattleResult()
{
    for (GameObject* const part :
         {&m_resultHolder->BattlePlayer->GetGameObject(), &m_resultHolder->BattleEnemy->GetGameObject(),
          &m_resultHolder->Experience->GetGameObject(), &m_resultHolder->ScreenButton->GetGameObject(),
          m_resultHolder->TopContentRootGO.Get(), m_resultHolder->DorvanContentGO.Get()})
        part->SetActive(false);
}

// Why the sortie ends, and what becomes of its points.
void ResultKoikoi::addBackHomeText(bool inIsLeaderInjury)
{
    std::string text;
    // This test also guards the dereference of SettleUp and takeout below.
    if (!m_koikoiData->HasTakeOutPoint()) {
        text = inIsLeaderInjury
            ? Format(COMMON::INJURY_BACK_HOME, LocalizationKeys::BATTLE::RESULT::BATTLE_LEADER.Text())
            : LocalizationKeys::EVENT::SETSUBUN::BATTLE_LOST_BACK_HOME.Text();
    } else {
        const auto& takeOut = *m_koikoiData->SettleUp->takeout;
        const std::string points = KOIKOI::RESULT_TEXT_ORB;
        text = inIsLeaderInjury ? COMMON::LEADER_INJURY.Text() : COMMON::BATTLE_LOST.Text();
        // A special sally names the item and the points without figures. Otherwise base_point
        // comes before point: with 300 and 150 the text receives the points' name, 300, 150, in
        // that order.
        text += m_koikoiData->IsSpecialSally()
            ? Format(KOIKOI::RESULT_TEXT_TAKE_OUT_POINT_ALL, m_koikoiData->PointUpItemName(), points)
            : Format(isOnEarlierMap() ? COMMON::GET_LOSE_TELOP_POINT_TEXT
                                      : KOIKOI::RESULT_TEXT_TAKE_OUT_POINT_PARTIALLY,
                     points, takeOut.base_point, takeOut.point);
    }
    // With 0 for both numbers the entry is no item, so it is told among the messages.
    m_reward->AddRewardItemData(0, 0, std::move(text));
}

// ---- The continue popup.

Task<> ResultKoikoi::ShowContinueTopUI(CancellationToken inToken)
{
    m_topContentView->GetGameObject().SetActive(true);
    return m_topContentView->VisibleAnimator().Show(std::move(inToken));
}

Task<> ResultKoikoi::OnContinuePopupProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // The snapshot must precede the healing, because the gauges need the old values and the party
    // holds the new ones afterwards.
    const auto before = getCurrentSwordHpData();
    const auto recovered = co_await m_questMapKoikoi->ApplyRecoveryHandEffect(linked.Token());
    // The animation gets a source of its own and is not awaited, so the popup goes on meanwhile. A
    // click on a popup button cancels the gauges alone, and disposal cancels them too.
    m_recoverAnimation = CancellationSource {getCancellationTokenSourceOnDispose()};
    playRecoverAnimation(recovered, before, m_recoverAnimation.Token()).Forget();
}

std::map<int, ResultKoikoi::SwordHpData> ResultKoikoi::getCurrentSwordHpData() const
{
    std::map<int, SwordHpData> all;
    for (const auto& [serialId, sword] : m_questMapKoikoi->SallyData().SallyParty->PartySwordDic()) {
        SwordHpData& data = all[serialId];
        data.hp = sword->Hp;
        for (const int equipId : sword->GetEquipSerialIdArray()) {
            const auto equip = FindBySerialId(CurrentSortie::Store().EquipList, equipId);
            // An empty slot still gets a 0, which keeps the index in soldiers equal to the slot
            // number.
            data.soldiers.push_back(equip ? equip->Soldier : 0);
        }
    }
    return all;
}

// The rows show the healed swords already; their gauges run there from what they were.
Task<> ResultKoikoi::playRecoverAnimation(QuestMapKoikoiNew::RecoverResult inRecovered,
                                          std::map<int, SwordHpData> inBefore, CancellationToken inToken)
{
    const auto& swords = m_questMapKoikoi->SallyData().SallyParty->PartySwordDic();
    std::vector<Task<>> animations;
    for (const int serialId : inRecovered.SwordRecoveredSerialIdList) {
        const SwordHelper& row = m_resultHolder->Experience->GetSwordItemBySerialId(serialId)->GetSwordHelper();
        const SwordBaseData& sword = *swords.Get(serialId);
        row.ThumbnailClass->SetGrayscaleMaterial(false);
        animations.push_back(row.ThumbnailClass->PlayRecoverAnimation(inToken));
        // A sword healed from 12 to 30 with a maximum of 40 passes 12, 30 and 40.
        animations.push_back(row.IconView->PlayHpGaugeRecoverAnimation(
            inBefore[serialId].hp, sword.Hp, sword.HpMax, !inRecovered.EquipRecoveredSerialIdList.empty(), inToken));
    }
    // Despite the list's name, these ids are those of swords: they find the row and the party
    // member, whose slots are then walked.
    for (const int serialId : inRecovered.EquipRecoveredSerialIdList) {
        const SwordHelper& row = m_resultHolder->Experience->GetSwordItemBySerialId(serialId)->GetSwordHelper();
        const auto slots = swords.Get(serialId)->GetEquipSerialIdArray();
        for (size_t slot = 0; slot < slots.size(); ++slot) {
            const auto equip = FindBySerialId(CurrentSortie::Store().EquipList, slots[slot]);
            if (!equip)
                continue;
            row.BattleEquipView->SetGrayScaleMaterial(int(slot), nullptr);
            animations.push_back(row.BattleEquipView->PlayRecoverAnimation(int(slot), inToken));
            // Old and new counts meet by slot index, which holds because both come from
            // GetEquipSerialIdArray() in the same order.
            animations.push_back(row.BattleEquipView->PlayHpGaugeRecoverAnimation(
                int(slot), inBefore[serialId].soldiers[slot], equip->Soldier, equip->SoldierMax, inToken));
        }
    }
    return WhenAll(std::move(animations));
}

Task<> ResultKoikoi::HomeSallyProcess(CancellationToken inToken)
{
    return m_questMapKoikoi->PlayReturnHomeEffect([this] { hideBattleResult(); }, std::move(inToken));
}

Task<> ResultKoikoi::OnResultEnd(CancellationToken)
{
    m_questMapKoikoi->OnResultEnd();
    return {};
}

}
