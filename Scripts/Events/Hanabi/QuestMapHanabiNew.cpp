/*
 * Runs the event's part of the quest map: the point display, the settlement with the server and
 * the way home or into the next sortie. The sortie's HanabiData is the shared state: SettleUp
 * fills it from the reply, and PlayAchievementEffect and the displays read it. SettleUp therefore
 * has to be over before the effect is played. The display's prefab is loaded through SetAssetLoad
 * and used twice, for the map and for the continue popup.
 */
#include "Scripts/Events/Hanabi/QuestMapHanabiNew.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Hanabi/HanabiData.h"
#include "Scripts/Events/Hanabi/HanabiMapUi.h"
#include "Scripts/Events/Hanabi/HanabiResultPanel.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

using Paths = AssetData::Event::Major::Hanabi;

constexpr float FADE_SECONDS = 0.1f;

}

std::optional<std::string> QuestMapHanabiNew::orientationLink() const
{
    return std::string(LinkParams::Events::Hanabi);
}

// The cast to a reference throws if the sortie's data belongs to another event, so a wrong pairing
// fails at once.
Shared<HanabiData> QuestMapHanabiNew::hanabi() const { return &dynamic_cast<HanabiData&>(*getEventData()); }

void QuestMapHanabiNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::EventView(Paths::UI_PREFAB_PATH), m_mapUiPrefab);
    QuestMapEventNew::SetAssetLoad(ioAssetList);
}

Task<> QuestMapHanabiNew::InitializeQuestMap(CancellationToken inToken)
{
    // The prefab must be loaded by now, so the load queued in SetAssetLoad has to finish first.
    m_mapUi = &m_mapHolder->InstantiatePrefabToCanvas<HanabiMapUi>(*m_mapUiPrefab);
    m_mapUi->Initialize(hanabi());
    // When the player can return to the event, the display starts hidden; showMapUI brings it back
    // with fresh numbers. The hiding is not awaited and runs beside the rest of the setup.
    if (PlayerData::Current().CanWeReturnToEvent)
        m_mapUi->HideUI(inToken).Forget();
    return QuestMapEventNew::InitializeQuestMap(inToken);
}

Task<> QuestMapHanabiNew::showMapUI(CancellationToken inToken) { return m_mapUi->ShowUI(std::move(inToken)); }

Task<> QuestMapHanabiNew::MovingHorseFlow(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await m_mapUi->HideUI(linked.Token());
}

Task<> QuestMapHanabiNew::SettleUp(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const SallyEventReturnApi reply = co_await SallyApiRepository::SallyEventReturn(linked.Token());
    // This also counts the settlement's drops for the player, so SettleUp may run only once for a
    // sortie.
    hanabi()->SetEventLeaveBattleParameter(reply);
    SetInfoFoxList(reply.hanabi->info);
}

Task<> QuestMapHanabiNew::PlayAchievementEffect(FoxSituation inSituation, bool inIsWin, bool inIsFadeOut,
                                                CancellationToken inToken)
{
    const Shared<HanabiData> data = hanabi();
    // Besides skipping an empty show, this makes sure that SettleUp and its takeout exist before
    // the panel reads them.
    if (!data->HasSettleUpPoint())
        co_return;
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await HanabiResultPanel::Play(*data->SettleUp, inIsWin, linked.Token());
    co_await PlayFrontFadeFox(inSituation, linked.Token());
    // Going home, the fade covers the panel, which stays beneath so that the map does not flash up
    // in between. Otherwise the panel is removed at once to uncover the map.
    if (inIsFadeOut)
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, linked.Token(), FADE_SECONDS);
    else
        MorvekSceneManager::Instance()->DestroyPreFadeContents(HanabiResultPanel::NAME);
}

Task<> QuestMapHanabiNew::SetHanabiBgAssetLoad(CancellationToken inToken)
{
    // Input is locked until the picture is set, so a tap cannot get ahead of the load.
    const InputLock lock;
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const Ref<Sprite> fireworks = co_await AssetBundleManager::Instance()->LoadAsset<Sprite>(
        AssetPathUtil::GetAssetbundleEventMajorPath(Paths::REWARD_BG_PATH, AssetPathUtil::TypeEnum::png),
        linked.Token());
    setBattleBackGroundBg(fireworks);
}

Task<> QuestMapHanabiNew::ReturnHomeFromContinue(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await SettleUp(linked.Token());
    // The settlement must have arrived before this call, or the effect would find no points and
    // skip itself. Without points it returns with no fade, and the way home follows directly.
    co_await PlayAchievementEffect(FoxSituation::EventReturn, false, true, linked.Token());
    ReturnToHome(true);
}

Task<> QuestMapHanabiNew::ContinueEventSally(int inUseItemId, CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    FormFields fields;
    // The field is left out for 0, so the request names no item at all instead of an item 0.
    if (inUseItemId > 0)
        fields.emplace_back("item_id", std::to_string(inUseItemId));
    co_await m_nextSortie->Begin(std::move(fields), true, linked.Token());
}

// The leader's result has the points of the whole event in its place.
Shared<ContinuePopupArguments> QuestMapHanabiNew::AppendMapUI(Shared<ContinuePopupArguments> inArguments)
{
    // On a boss tile the arguments go back unchanged.
    if (!IsBossTile()) {
        // The popup makes its own copy of the display. The lambda holds a share of the data, so
        // the copy can be filled even if the map has let go of it. The empty token leaves the
        // showing independent of the map's cancellation.
        inArguments->MapUIPrefab = {m_mapUiPrefab, [data = hanabi()](GameObject& copy) {
                                        copy.GetComponent<HanabiMapUi>()->Initialize(data);
                                        copy.GetComponent<HanabiMapUi>()->ShowUI({}).Forget();
                                    }};
    }
    return inArguments;
}

}
