/*
 * Runs the map of the bean throwing on the state that SetsubunData holds between replies. The
 * player's tap is stored as MovePathTile and goes out with the next forward request, whose reply
 * can bring new ways, revealed squares and settled beans. On the way home SettleUp fetches the
 * bean counts and CommonRewardEffect shows them, in that order.
 */
#include "Scripts/Events/Setsubun/QuestMapSetsubunNew.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Setsubun/SetsubunData.h"
#include "Scripts/Events/Setsubun/SetsubunQuestMapReward.h"
#include "Scripts/Events/Setsubun/SetsubunResultContent.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

std::optional<std::string> QuestMapSetsubunNew::orientationLink() const
{
    return std::string(LinkParams::Events::Setsubun);
}

Task<> QuestMapSetsubunNew::InitializeSceneApi(CancellationToken inToken)
{
    co_await QuestMapEventNew::InitializeSceneApi(inToken);
    // The methods below use this pointer without a check, so this has to run before the map is
    // initialized or shown.
    m_setsubunData = GetEventData<SetsubunData>();
}

Task<> QuestMapSetsubunNew::InitializeQuestMap(CancellationToken inToken)
{
    m_mapHolder->TapToNext->SetLocation(TapToNext::LocationEnum::DownLeft);
    TapTileSystem& tiles = *m_mapHolder->TapToNext->TapSystem();
    // Both callbacks hold their own share of the data instead of this object. Next is read at each
    // call, so the tiles follow the latest reply.
    tiles.TileTapArrayCallback = [data = m_setsubunData] { return data->Next; };
    tiles.OnPresTapTileObservable().Subscribe(*m_mapHolder->TapToNext,
                                              [data = m_setsubunData](int squareId) { data->MovePathTile = squareId; });
    return QuestMapEventNew::InitializeQuestMap(std::move(inToken));
}

Task<> QuestMapSetsubunNew::showMapUI(CancellationToken)
{
    // Where no choice is left, tapping on tiles is switched off; hideMapUI switches it on again
    // for the next stop.
    if (m_setsubunData->IsAutoMove())
        m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = false;
    else
        SetupTilesToTap();
    return {};
}

Task<> QuestMapSetsubunNew::hideMapUI(CancellationToken)
{
    m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = true;
    return {};
}

int QuestMapSetsubunNew::getCategory(int inSquareId) const
{
    const int category = QuestMapEventNew::getCategory(inSquareId);
    if (category != BattleData::TILE_RANDOM)
        return category;
    const int* const revealed = m_setsubunData->Square.Find(inSquareId);
    // A random square shows its real category once a reply has told it. If Square maps 12 to 3,
    // square 12 counts as 3; a square that is missing there, or stored as 0, counts as holding
    // nothing.
    return revealed && *revealed != 0 ? *revealed : BattleData::TILE_NOTHING;
}

std::string QuestMapSetsubunNew::getBossVoicePath() const
{
    const std::string own = VoicePathUtil::GetVoicePath(VoicePathUtil::SETSUBUN, GetLeaderSword()->SwordId,
                                                        VoiceCategory::SETSUBUN_SALLY_BATTLE_SQUARE, 1);
    // Leaders without a line of their own for this event fall back to the common one.
    return own.empty() ? QuestMapEventNew::getBossVoicePath() : own;
}

void QuestMapSetsubunNew::setForwardApiParameterData(FormFields& ioFields) const
{
    // Reading the choice also resets it to 0, although the method is const: the data behind the
    // pointer is not. A tap thus serves one request, and calling this twice for the same step
    // would lose the direction.
    const int chosen = std::exchange(m_setsubunData->MovePathTile, 0);
    // On square 5, a tap on 7 sends 7, while a tap on 5 itself sends 0, just as no tap does.
    ioFields.emplace_back("direction", std::to_string(chosen == CurrentSquareId ? 0 : chosen));
    ioFields.emplace_back("square_id", std::to_string(CurrentSquareId));
}

// ---- The way home.

Task<> QuestMapSetsubunNew::SettleUp(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    // The reply has to be stored before anyone asks IsGetBeanPoint, since the counts come from it.
    m_setsubunData->SetEventLeaveBattleParameter(co_await SallyApiRepository::SallyEventReturn(linked.Token()));
}

Task<> QuestMapSetsubunNew::CommonRewardEffect(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    // A share of its own keeps the data alive across the waits below.
    const Shared<SetsubunData> data = m_setsubunData;
    // The reward learns through IsGetBeanPoint whether the beans follow. The same question is
    // asked again below, so the background is left standing just when the bean panel comes to
    // cover it.
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<SetsubunQuestMapReward>(
        Make<SetsubunQuestMapRewardData>(m_mapHolder->Reward->QuestMapRewardItemDataList,
                                         SetsubunQuestMapRewardData::ReturnTypeEnum::GoHome, data->IsGetBeanPoint()),
        false, linked.Token());
    if (data->IsGetBeanPoint())
        co_await SetsubunResultContent::Play(data->GetEquipBeanPoint, data->GetBossBeanPoint, linked.Token());
}

Task<> QuestMapSetsubunNew::ReturnHomeFromContinue(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await SettleUp(linked.Token());
    co_await CommonRewardEffect(linked.Token());
    ReturnToHome(true);
}

}
