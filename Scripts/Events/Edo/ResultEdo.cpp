/*
 * Turns the outcome of a battle in a free search into reward lines, plays them, and decides
 * whether the player goes on, restarts or returns home. PlayReward first has the lines collected
 * from the event data, then picks the ending and hands both to QuestMapRewardEdo. The event data
 * and the quest map are shared by all these decisions: IsFinish tells that the search is over,
 * while isMapFinished tells that the map itself was completed. A completed map also gets the key
 * count in the continue popup.
 */
#include "Scripts/Events/Edo/ResultEdo.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/Events/Edo/QuestMapEdoNew.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(EdoFinalPointUi, m_numText)

namespace EDO = LocalizationKeys::EVENT::EDO;
namespace COMMON = LocalizationKeys::EVENT::COMMON;

void EdoFinalPointUi::SetItemNum(int inCount)
{
    m_numText->SetText(Format(LocalizationKeys::COMMON::TEXT::UNIT_FORMAT, inCount));
}

// The base is built first, so m_arguments is already filled when the event data is taken from it.
// The reference cast throws if the data belongs to another event.
ResultEdo::ResultEdo(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultTegata(std::move(inArguments), inResultHolder), m_edoQuestMap(QuestMapScene::Setter<QuestMapEdoNew>()),
      m_edoData(&dynamic_cast<const EdoData&>(*m_arguments->EventData))
{
}

ResultEdo::~ResultEdo() = default;

std::optional<std::string> ResultEdo::orientationLink() const { return m_edoData->OrientationLink(); }

void ResultEdo::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ResultTegata::SetAssetLoad(ioAssetList);
    // On an unfinished map the prefab stays null, which GetContinuePopupArguments checks before
    // using it.
    if (isMapFinished())
        ioAssetList.emplace_back(AssetPathUtil::EventView("Result/EdoFinalPointUI"), m_finalPointPrefab);
}

// ---- Where it leads.

Task<ReturnFinishType> ResultEdo::FinishProcess(CancellationToken)
{
    co_return isMapFinished() && m_edoQuestMap->IsReturnSally() ? ReturnFinishType::ReturnToHome
                                                                : ReturnFinishType::None;
}

bool ResultEdo::IsFinish() const { return m_edoData->IsFinish && m_edoQuestMap->IsReturnSally(); }

bool ResultEdo::IsNeedToForceReturnToHome() const
{
    // An injured leader forces the way home only while the map is unfinished; after that the
    // normal finish applies.
    return !isMapFinished() && m_resultHolder->Experience->IsLeaderSeriouslyInjured;
}

bool ResultEdo::IsEventReturnToMap() const { return !m_edoData->IsFinish; }

std::string ResultEdo::DestroyRewardReturningToMap() const { return QuestMapRewardEdo::StaticType().name; }

// ---- What there is to say.

void ResultEdo::setTelopMessaage()
{
    // The order of these calls is the order on the screen: recovered movement, then found keys,
    // then the line that closes the search. A bonus of zero adds no line.
    if (m_edoData->BonusMovement > 0)
        m_reward->AddRewardItemData(0, 0, Format(EDO::ITEM_RECOVERED, m_edoData->BonusMovement));
    if (m_edoData->BonusKeyNum > 0)
        m_reward->AddRewardItemData(EdoData::KeyItemId, ItemType::CONSUMABLES,
                                    Format(COMMON::ITEM_GET, EdoData::KeyItemName(), m_edoData->BonusKeyNum));
    if (!m_edoData->IsFinish)
        return;
    // A finished search on an unfinished map gets the retreat line even after a win, for instance
    // when the leader is hurt.
    if (isWin() && isMapFinished())
        m_edoQuestMap->RegisterPointTakeoutInfo(true);
    else
        addRetreatLine();
}

// Without a settlement, the keys in the castle stay as they are.
void ResultEdo::addRetreatLine()
{
    const int takeOut = m_edoData->TakeOut();
    const std::string key = EdoData::KeyItemName();
    const bool isLeaderHurt = m_resultHolder->Experience->IsLeaderSeriouslyInjured;
    // After a win, an injured leader is checked before spent movement, so when both are true the
    // injury is the reason given. A lost battle never names either of them.
    const std::string reason = isWin() && isLeaderHurt ? COMMON::LEADER_INJURY.Text()
        : isWin() && m_edoData->Movement == 0          ? EDO::MOVE_ACTION_WITHDRAWN.Text()
                                                       : COMMON::BATTLE_LOST.Text();
    std::string line;
    // If 10 keys were held and TakeOut gives 5, the ordinary line receives both 10 and 5, while
    // the one for the special item receives just the 5. In these two cases the reason becomes part
    // of the format string, so its text must hold no placeholders of its own.
    if (takeOut == 0)
        line = Format(EDO::EXIT_NO_KEY, reason, COMMON::GO_HOME.Text());
    else if (m_edoData->IsSpecialSallyItem())
        line = Format(reason + EDO::RETURN_HOME_FROM_BATTLE_WITH_KEY.Text(), key, takeOut);
    else
        line = Format(reason + COMMON::GET_LOSE_TELOP_POINT_TEXT.Text(), key, m_edoData->KeyNum, takeOut);
    m_reward->AddRewardItemData(takeOut > 0 ? EdoData::KeyItemId : 0, takeOut > 0 ? ItemType::CONSUMABLES : 0,
                                std::move(line));
    if (m_edoData->SettleUp)
        UserItemDataManager::SetItemNum(EdoData::KeyItemId, m_edoData->Total());
}

Task<> ResultEdo::PlayReward(CancellationToken inToken)
{
    using Ending = QuestMapRewardEdoData::ReturnTypeEnum;
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    setTelopMessaage();
    // Read only after setTelopMessaage has added its lines. If there are none, no reward screen
    // opens at all.
    const auto lines = m_reward->QuestMapRewardItemDataList;
    if (lines.empty())
        co_return;
    const bool isDone = isMapFinished() && m_edoData->IsFinish;
    const bool isOnTheWay = !m_edoData->IsFinish || m_edoData->CheckCanMovement();
    // A finished search with movement left still counts as on the way and gets None. IsPlayTelop
    // is false just for GoHome, so the way home from here shows its lines without a title.
    const auto data = Make<QuestMapRewardEdoData>(lines,
                                                  isDone           ? Ending::Survey
                                                      : isOnTheWay ? Ending::None
                                                                   : Ending::GoHome,
                                                  isDone || isOnTheWay);
    // Without a scout, the data keeps its default background, 20.
    if (m_edoQuestMap->GetScout())
        data->BgId = m_edoQuestMap->GetScout()->image_id;
    if (isDone)
        co_return co_await playSurveyDone(data, linked.Token());
    // Where no fade leads away, the continue popup comes next.
    data->IsFadeHideTelop = m_edoData->IsFinish && isWin() && !IsNeedToForceReturnToHome() && !IsFinish();
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardEdo>(data, false, linked.Token());
}

// Behind the presentation, the party recovers for another search.
Task<> ResultEdo::playSurveyDone(Shared<QuestMapRewardEdoData> inData, CancellationToken inToken)
{
    // The new party state is fetched before the presentation starts, so the callback only has to
    // apply it once the background is in. When the party returns home, neither the recovery nor
    // the fade takes place.
    if (!m_edoQuestMap->IsReturnSally()) {
        inData->IsFadeHideTelop = true;
        const PartyGetTegataResultPartyInfoApi party = co_await setStatusUI(inToken);
        inData->UpdatePartyInfoCallback = [this, party] {
            m_resultHolder->Experience->SetStatusUI(false);
            updateResultPartyInfo(party);
        };
    }
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardEdo>(inData, false, inToken);
    if (m_questmap->HasFoxInfoBySituation(getFoxSituation()))
        co_await playMessageFox(inToken);
}

// ---- The continue popup.

Shared<ContinuePopupArguments> ResultEdo::GetContinuePopupArguments()
{
    const Shared<ContinuePopupArguments> arguments = ResultTegata::GetContinuePopupArguments();
    if (m_finalPointPrefab)
        arguments->Prefab = {m_finalPointPrefab, [](GameObject& copy) {
                                 // The count is read when the callback runs, not when the
                                 // arguments are built, so it includes keys stored in between.
                                 copy.GetComponent<EdoFinalPointUi>()->SetItemNum(
                                     UserItemDataManager::GetItemNum(EdoData::KeyItemId));
                             }};
    return arguments;
}

Task<> ResultEdo::RestartMapProcess(CancellationToken inToken)
{
    // Voices are stopped before the base class starts the restart, so none from the result runs on
    // into the new map.
    MorvekSoundManager::StopAllVoices();
    return ResultTegata::RestartMapProcess(std::move(inToken));
}

}
