/*
 * Runs a sortie on an ordinary map, with the tutorial's sortie as a special case.
 * InitializeSceneApi fills the sortie data, and each ForwardProcess then fetches a step and passes
 * it to the base class. The episode and field are read from the current player data on each use
 * and, with the layer number of the sortie data, select the prefab, the title and the square rows.
 */
#include "Scripts/Scenes/QuestMap/Setters/QuestMapNormal.h"

#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"

namespace Morvek {

namespace {

int episodeId() { return PlayerData::Current().SelectEpisodeId; }
int fieldId() { return PlayerData::Current().SelectFieldId; }

// Only field 4 of episodes 6 to 8 has a prefab for each layer, and not in an event. Episode 7,
// field 4, layer 2 gives RoadMap7_4_2, while episode 5, field 4 gives RoadMap5_4.
bool isLayered()
{
    return !PlayerData::Current().IsSelectEventSally() && episodeId() >= 6 && episodeId() <= 8 && fieldId() == 4;
}

// The startup and every step ask this again, so both use the tutorial's way until the Battle step
// is completed.
bool isTutorialSortie() { return !Tutorial::IsCompletedTo(Tutorial::Step::Battle); }

}

Task<> QuestMapNormal::InitializeSceneApi(CancellationToken inToken)
{
    // This comes before the cast below, which throws if the sortie data is of another type.
    if (PlayerData::Current().IsSelectEventSally())
        co_return;
    auto& sortie = dynamic_cast<NormalSallyData&>(*m_sallyData);
    // The tutorial starts without a startup request, so m_guide stays unset and no fox list
    // arrives here.
    if (isTutorialSortie()) {
        sortie.SetSallyTutorialParams(episodeId(), fieldId());
        co_return;
    }
    const auto reply = co_await Post<SallyStartupApi>(ServerApiParam::SALLY_STARTUP, inToken);
    m_guide = reply.guide;
    sortie.SetSallyParams(episodeId(), fieldId(), reply);
    SetInfoFoxList(reply.info);
}

std::string QuestMapNormal::GetMapPrefabPath() const
{
    const std::string layer = isLayered() ? Format("_{}", m_sallyData->LayerNum) : "";
    return QuestMapAssets::Prefab(
        QuestMapAssets::InEra(episodeId(), Format("RoadMap{}_{}{}", episodeId(), fieldId(), layer)));
}

void QuestMapNormal::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    AbstractQuestMapSetter::SetAssetLoad(ioAssetList);
    m_mapHolder->Tutorial->SetAssetLoad(ioAssetList);
}

std::string QuestMapNormal::GetMapTitleName() const
{
    return std::string(existing(LayerMasterTable::GetData(episodeId(), fieldId(), m_sallyData->LayerNum)).Name);
}

Task<> QuestMapNormal::InitializeTutorial(CancellationToken inToken)
{
    return m_mapHolder->Tutorial->StartTutorial(m_guide, inToken);
}

Task<> QuestMapNormal::ForwardProcess(CancellationToken inToken)
{
    // The conditional yields one function to call, so both requests must share a signature and a
    // reply type.
    const auto request = isTutorialSortie() ? TutorialApiRepository::SallyForward : SallyApiRepository::SallyForward;
    const SallyForwardApi reply = co_await request(inToken);
    // The base class takes the reply by its abstract type, so this part is kept here. It is
    // replaced at each step.
    m_powerful = reply.powerful;
    setForwardApiData(reply);
}

std::vector<int> QuestMapNormal::getSquareIdList() const
{
    return FieldSquareMasterTable::GetSquareIdList(episodeId(), fieldId(), m_sallyData->LayerNum);
}

int QuestMapNormal::getSquareCategory(int inSquareId) const { return squareRow(inSquareId).Category; }

// The square is taken from the reply, so a step must have been made before this is called.
int QuestMapNormal::getSquareBgmId() const { return squareRow(m_forwardApi->square_id).BgmId; }

std::string QuestMapNormal::getFoxTextMasterData(const std::string& inFileName) const
{
    return FieldFoxTextMasterTable::GetFoxText(inFileName);
}

const FieldSquareMaster& QuestMapNormal::squareRow(int inSquareId) const
{
    // The square id is only the last of four keys, and the row must exist.
    return existing(FieldSquareMasterTable::GetData(episodeId(), fieldId(), m_sallyData->LayerNum, inSquareId));
}

}
