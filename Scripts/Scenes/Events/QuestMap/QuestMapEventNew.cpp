/*
 * Runs an event's map on top of the common map setter. The player's chosen field and layer pick
 * the table rows for the prefab, music, title and squares. Replies to resuming, advancing,
 * battling and leaving are each passed to the event's record, so that subclasses can draw on it.
 * InitializeSceneApi rebuilds the state of an interrupted sortie, and does nothing for a fresh
 * one, which already got its data through the constructor.
 */
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

PlayerData& player() { return PlayerData::Current(); }

// Read from the player's data at each call, so it follows a change of field or layer.
const EventLayerMaster* presentLayer()
{
    return EventLayerMasterTable::GetData(player().SelectEventFieldId, player().event_layer_num);
}

}

QuestMapEventNew::QuestMapEventNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                   Shared<EventData> inEventData)
    : AbstractQuestMapSetter(inMapHolder, std::move(inSallyData)), m_eventData(std::move(inEventData))
{
    SetInfoFoxList(m_sallyData->Info);
}

bool QuestMapEventNew::IsReturnSally() const { return m_mapHolder->Return->IsReturn; }

// Cancelled by the caller's token or by the disposal of this map. The source must outlive the
// await that uses its token, so callers keep it in a local.
CancellationSource QuestMapEventNew::createLinkedTokenSource(CancellationToken inToken) const
{
    return CancellationSource {inToken, getCancellationTokenSourceOnDispose()};
}

Task<> QuestMapEventNew::InitializeSceneApi(CancellationToken inToken)
{
    // A new sortie has nothing to resume and keeps the record it was constructed with.
    if (!player().CanWeReturnToEvent)
        co_return;
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const SallyEventResumeApi reply = co_await m_mapHolder->Return->ReturnToEventProcess(linked.Token());
    // The cast to a reference throws if the sortie isn't an event's. The parameters have to be set
    // before the party is made from them, and the beaten swords are added after that.
    dynamic_cast<EventSallyData&>(*m_sallyData).SetSallyParams(player().SelectEventFieldId, reply);
    m_sallyData->CreatePartyForSally();
    m_sallyData->AddDefeatedSwords(reply.party);
    SetScout(reply.scout);
    // Set before the horse is placed below, which takes its tile from it.
    CurrentSquareId = reply.square_id;
    // An empty record of the right kind replaces the old one first, and then takes in the reply.
    m_eventData = setReturnEventData();
    m_eventData->SetEventReturnParameter(reply);
    m_mapHolder->Horse->SetPreviousTileId(CurrentSquareId);
    // A sortie interrupted in an encounter doesn't take this way, even on a map that allows it.
    // The player's flag is cleared here alone, and otherwise stays set when this method ends.
    if (isReturnToMapUIEvent() && !reply.is_encount) {
        SetReturnOverriden(true);
        player().CanWeReturnToEvent = false;
    }
}

std::string QuestMapEventNew::GetMapPrefabPath() const
{
    // Field 3 with a layer of map type 2 gives Maps/EventMap_3_2.
    return AssetPathUtil::EventView(
        Format("Maps/EventMap_{0}_{1}", player().SelectEventFieldId, existing(presentLayer()).MapType));
}

void QuestMapEventNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    AbstractQuestMapSetter::SetAssetLoad(ioAssetList);
    m_mapHolder->TapToNext->SetAssetLoad(ioAssetList);
}

Shared<EventData> QuestMapEventNew::setReturnEventData() const { return EventKind::OfSortie().MakeEventData(); }

void QuestMapEventNew::SetupTilesToTap()
{
    // Maps without tiles to tap have no such system, and for them this does nothing.
    if (TapTileSystem* const tiles = m_mapHolder->TapToNext->TapSystem())
        tiles->SetupTilesToTap();
}

std::string QuestMapEventNew::GetMapTitleName() const
{
    // Looked up by the field alone, unlike the prefab and the music, which also need the layer.
    return std::string(existing(EventLayerMasterTable::GetData(player().SelectEventFieldId)).Name);
}

std::string QuestMapEventNew::GetMapBgmPath() const { return AssetPathUtil::GetBGMPath(getBgmId()); }

std::string QuestMapEventNew::getLayerBgmPath() const
{
    // The qualified name skips any override of getBgmId, so this stays the layer's own music even
    // where GetMapBgmPath plays another.
    return AssetPathUtil::GetBGMPath(QuestMapEventNew::getBgmId());
}

int QuestMapEventNew::getBgmId() const { return existing(presentLayer()).BgmId; }

Task<> QuestMapEventNew::ForwardProcess(CancellationToken inToken)
{
    FormFields fields;
    // Subclasses add their own fields through this hook; the base sends a direction of 0.
    setForwardApiParameterData(fields);
    const SallyEventForwardApi reply = co_await SallyApiRepository::SallyEventForward(std::move(fields), inToken);
    // The record takes the reply before the map does, so that whatever the map's update reads from
    // it is current.
    m_eventData->SetEventAdvancingParameter(reply);
    setForwardApiData(reply);
}

void QuestMapEventNew::SetBattleData(const BattleBattleApi& inReply)
{
    AbstractQuestMapSetter::SetBattleData(inReply);
    // Needs a record: one given at construction, or the one made on resuming.
    m_eventData->SetEventBattleParameter(inReply);
}

Task<> QuestMapEventNew::ReturnHomeFromContinue(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const SallyEventReturnApi reply = co_await SallyApiRepository::SallyEventReturn(linked.Token());
    // Recorded before the way home starts.
    m_eventData->SetEventLeaveBattleParameter(reply);
    ReturnToHome(true);
}

std::vector<int> QuestMapEventNew::getSquareIdList() const
{
    return EventSquareMasterTable::GetSquareIdList(player().EventId, player().SelectEventFieldId,
                                                   player().event_layer_num);
}

int QuestMapEventNew::getSquareCategory(int inSquareId) const { return squareRow(inSquareId).Category; }

// Follows the square the player is on, whereas getSquareCategory can be asked about any square.
int QuestMapEventNew::getSquareBgmId() const { return squareRow(CurrentSquareId).BgmId; }

bool QuestMapEventNew::canMakeFind(const SwordBaseData& inSword) const
{
    // Adds a condition to the base's: a sword noted as beaten in this sortie's event can't make a
    // find.
    return AbstractQuestMapSetter::canMakeFind(inSword) && !CurrentSortie::IsDefeatedInTegataEvent(inSword.SerialId);
}

std::string QuestMapEventNew::getFoxTextMasterData(const std::string& inFileName) const
{
    return EventFoxTextMasterTable::GetFoxText(inFileName);
}

const EventSquareMaster& QuestMapEventNew::squareRow(int inSquareId)
{
    // The square's id alone isn't the key; event, field and layer go with it.
    return existing(EventSquareMasterTable::GetData(player().EventId, player().SelectEventFieldId,
                                                    player().event_layer_num, inSquareId));
}

}
