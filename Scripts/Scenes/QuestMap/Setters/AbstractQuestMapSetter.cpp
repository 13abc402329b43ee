/*
 * Supplies the default behaviour of a sortie on a map, which the kinds override step by step. A
 * cycle opens with the fox, the waiting stories and the choice of the next square; the replies to
 * a step and to a battle are kept in m_forwardApi and m_battleFinishApi, and the questions about
 * the end read them. The map's music is remembered with its path and position, so that it can go
 * on after a battle. Much of the work is handed to the objects in the map holder.
 */
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

// A step and the square that it reaches stand in AbstractQuestMapSetterSquares.cpp.
namespace Morvek {

namespace {

// Each story is requested just before it plays, so several in a row mean one request apiece.
Task<> playStory(int inSceneId, bool inIsAfterFadeIn, CancellationToken inToken)
{
    SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(inSceneId, inToken);
    co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(std::move(reply.script), inIsAfterFadeIn), inToken, true);
}

}

AbstractQuestMapSetter::AbstractQuestMapSetter(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData)
    : m_mapHolder(&inMapHolder), m_sallyData(std::move(inSallyData))
{
}

AbstractQuestMapSetter::~AbstractQuestMapSetter() = default;

void AbstractQuestMapSetter::InitializeMapManager(Ref<SpriteAtlas> inAtlas)
{
    // The square ids come from a pure virtual method, which the base constructor couldn't call;
    // hence this separate step, once the derived setter exists.
    m_mapHolder->MapManager->Initialize(getSquareIdList(), inAtlas);
    m_mapHolder->Horse->Initialize(*m_mapHolder);
}

void AbstractQuestMapSetter::setSpriteByHistory(const std::vector<int>& inSquareIds)
{
    // Goes through getCategory, not getSquareCategory, so a kind that overrides the former also
    // changes how visited squares look.
    for (const int squareId : inSquareIds)
        m_mapHolder->MapManager->UpdateTileSprite(squareId, getCategory(squareId));
}

Task<AbstractQuestMapSetter::MapFlowOverrideStateEnum> AbstractQuestMapSetter::MapFlowProcess(CancellationToken)
{
    co_return MapFlowOverrideStateEnum::None;
}

Task<> AbstractQuestMapSetter::MapStartFlowProcess(CancellationToken inToken)
{
    // The order counts: the fox speaks before the stories, and the map's controls appear only
    // after both, in ChooseNextSquare.
    co_await PlayFrontFadeFox(FoxSituation::Sally, inToken);
    co_await ShowRecollection(inToken);
    co_await ShowOpenedScenes(inToken);
    co_await ChooseNextSquare(inToken);
}

Task<> AbstractQuestMapSetter::ShowOpenedScenes(CancellationToken inToken)
{
    co_await m_mapHolder->Recollection->PlaySceneOnEnter(m_sallyData, inToken);
    if (hasSceneStartVoice())
        co_await playSceneStartVoice(inToken);
}

Task<> AbstractQuestMapSetter::ChooseNextSquare(CancellationToken inToken)
{
    // Showing and hiding do nothing by default; a kind that overrides one will usually need the
    // other, as they enclose the wait for the tap.
    co_await showMapUI(inToken);
    co_await m_mapHolder->TapToNext->WaitForTap(inToken);
    co_await hideMapUI(inToken);
}

bool AbstractQuestMapSetter::IsBossTile() const { return getCategory(CurrentSquareId) == BattleData::TILE_BOSS; }

Task<bool> AbstractQuestMapSetter::BattleProcess(CancellationToken) { co_return false; }

bool AbstractQuestMapSetter::IsFinishAfterBattle() const
{
    // Either reply can end the sortie: the step's, when the square itself was the last, or the
    // battle's. Before any battle reply the second half is false.
    return IsFinishAtSquare() || (m_battleFinishApi && m_battleFinishApi->is_finish);
}

void AbstractQuestMapSetter::ResetBackGroundMap()
{
    GameObject& content = *m_mapHolder->RoadMapContentGO;
    content.GetTransform().SetLocalScale(Vec3::ONE);
    content.GetComponent<CanvasGroup>()->SetAlpha(1);
    content.SetActive(true);
}

void AbstractQuestMapSetter::UnloadAssetsAfterBattle()
{
    AssetBundleManager::Instance()->BundleListUnload(m_unloadAfterBattleList);
}

void AbstractQuestMapSetter::SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos)
{
    m_infoList.insert(m_infoList.end(), inInfos.begin(), inInfos.end());
}

const RInfoForSituation* AbstractQuestMapSetter::GetFoxInfoBySituation(FoxSituation inSituation) const
{
    // Null when nothing waits for the situation. Otherwise the pointer leads into m_infoList, so
    // adding or removing entries may leave it dangling.
    return Find(m_infoList, int(inSituation), &RInfoForSituation::situation);
}

Task<> AbstractQuestMapSetter::PlayFrontFadeFox(FoxSituation inSituation, CancellationToken inToken)
{
    const RInfoForSituation* const info = GetFoxInfoBySituation(inSituation);
    if (!info)
        co_return;
    // The texts are gathered before the wait, so that info isn't needed after it, when the list
    // may have changed.
    std::vector<std::string> pages;
    for (const std::string& fileName : info->file_name)
        pages.push_back(getFoxTextMasterData(fileName));
    co_await MessageFoxManager::Instance()->PlayFrontFadeMessageFox(MessageFoxData::Create(std::move(pages)), inToken);
    // Comes after the message, so a wait that ends in an exception leaves the entry in the list.
    removeFoxInfo(inSituation);
}

void AbstractQuestMapSetter::removeFoxInfo(FoxSituation inSituation)
{
    // Takes out all entries of the situation, not just the one shown; it then stays silent until
    // SetInfoFoxList adds another.
    std::erase_if(m_infoList, [=](const RInfoForSituation& info) { return info.situation == int(inSituation); });
}

Task<> AbstractQuestMapSetter::ShowRecollection(CancellationToken inToken)
{
    // A copy, since the loop suspends at each story and the sortie's record could change
    // meanwhile.
    const std::vector<int> sceneIds = m_sallyData->Scene;
    // Only the last story may hand over to a visible screen: for scenes 11 and 12, 11 gets false
    // and 12 gets what isShownAfterStory says. With no scenes the body doesn't run, so back() is
    // never asked of an empty list.
    for (const int sceneId : sceneIds)
        co_await playStory(sceneId, isShownAfterStory() && sceneId == sceneIds.back(), inToken);
    m_sallyData->ClearScene();
}

Task<> AbstractQuestMapSetter::PlayRecollection(int inSceneId, CancellationToken inToken)
{
    return playStory(inSceneId, isShownAfterStory(), std::move(inToken));
}

std::string AbstractQuestMapSetter::GetMapBgmPath() const
{
    const PlayerData& player = PlayerData::Current();
    const auto* const layer =
        LayerMasterTable::GetData(player.SelectEpisodeId, player.SelectFieldId, m_sallyData->LayerNum);
    // Without a row for this layer, existing throws Cancelled, and no path is returned.
    return AssetPathUtil::GetBGMPath(existing(layer).BgmId);
}

void AbstractQuestMapSetter::SetMapBgm(std::vector<Asset>& ioAssetList)
{
    // The path is captured along with the request, so that m_mapBgmPath names the clip that was
    // loaded even if GetMapBgmPath answers differently by the time it arrives. ResumeMapBgm relies
    // on that pair.
    ioAssetList.emplace_back(GetMapBgmPath(), [this, path = GetMapBgmPath()](AudioClip* clip) {
        m_mapBgmClip = clip;
        m_mapBgmPath = path;
        PlayMapBgm();
    });
}

void AbstractQuestMapSetter::PlayMapBgm()
{
    if (m_mapBgmClip && m_canPlayBgm)
        MorvekSoundManager::PlayBgm(m_mapBgmClip);
}

void AbstractQuestMapSetter::PlayBattleBgm()
{
    // Must be read before the next line starts another piece, or the map music's position would be
    // lost.
    m_mapBgmTime = MorvekSoundManager::GetBgmTime();
    MorvekSoundManager::PlayBgm(BattleBgmClip);
}

// The last boss has his own piece, which must not come back when he has fallen.
void AbstractQuestMapSetter::ResumeMapBgm()
{
    // Once the sortie is over, the loaded piece must be the layer's own; before that, the one the
    // map asks for now. If the loaded path is A and the expected one B, nothing is resumed here.
    // By default both methods give the same path.
    if (m_mapBgmPath != (IsFinishAfterBattle() ? getLayerBgmPath() : GetMapBgmPath()))
        return;
    PlayMapBgm();
    // Follows PlayMapBgm, because the position is meant for the map's piece and not for the
    // battle's.
    MorvekSoundManager::SetBgmTime(m_mapBgmTime);
}

Shared<ContinuePopupArguments> AbstractQuestMapSetter::GetContinuePopupArguments()
{
    const auto arguments = Make<ContinuePopupArguments>();
    arguments->PartyNo = PlayerData::Current().QuestTopParty();
    arguments->ScreenshotSprite = QuestMapScreenshot::GetTakenScreenShot();
    arguments->IsPartyLayoutAvailable = true;
    arguments->IsBackgroundAvailable = true;
    arguments->OrientationLink = orientationLink();
    return arguments;
}

Shared<ContinuePopupArguments> AbstractQuestMapSetter::AppendMapUI(Shared<ContinuePopupArguments> inArguments)
{
    // Passes the arguments through unchanged; a kind with something to add overrides this.
    return inArguments;
}

void AbstractQuestMapSetter::ReturnToHome(bool inDoFadeOut)
{
    PlayerData::Current().SwordPartyData->ClearData();
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, inDoFadeOut);
}

}
