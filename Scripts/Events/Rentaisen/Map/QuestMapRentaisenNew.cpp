/*
 * Runs an event sortie as repeated cycles on one panel: load what the next battle needs, bring in
 * both sides, let the player pick a party or go home, fight, then settle or come back.
 * SetAssetLoad places the panel, the curtain and the point telop through load callbacks, so it
 * must have run before InitializeQuestMap and MapFlowProcess use them. The cycles share
 * m_selectedPartyId, m_battleResultApi and the event data from series(), which the panel holds
 * too. The SettleUp flag in that data decides whether the flow ends.
 */
#include "Scripts/Events/Rentaisen/Map/QuestMapRentaisenNew.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"
#include "Scripts/Events/Rentaisen/Map/EnemyEntryAnimation.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenMapUi.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenResultHelper.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/Events/QuestMap/PointGetTelop.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Effects/SallyFadeInEffect.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

using Fox = TextInfoData::FoxSituation;
using GuideFox = TextInfoData::FoxGuideSituation;

constexpr auto PREFAB = AssetPathUtil::TypeEnum::prefab;
constexpr int BATTLE_BGM = 5;
constexpr float OPENING_FADE_SECONDS = 0.1f;

// Lies below the screen's fade, so that it covers the panel too.
template<class T>
auto overlay(Ref<T>& outComponent)
{
    // Captures the member that the reference names, so the callback may run after overlay() has
    // returned, but the member's owner must still live then.
    return [&outComponent](GameObject& prefab) { outComponent = QuestMapAssets::Overlay(prefab).GetComponent<T>(); };
}

Task<> showEnemyEntry(CancellationToken inToken)
{
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::Events::Rentaisen::QuestMap::ENEMY_ENTRY, inToken)
        .UntilClosed(inToken);
}

}

QuestMapRentaisenNew::QuestMapRentaisenNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                           Shared<EventData> inEventData)
    : QuestMapEventNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapRentaisenNew::~QuestMapRentaisenNew() = default;

void QuestMapRentaisenNew::Dispose()
{
    QuestMapEventNew::Dispose();
    if (m_sallyFadeInEffect)
        Destroy(&m_sallyFadeInEffect->GetGameObject());
    if (m_pointGetTelopClass)
        Destroy(&m_pointGetTelopClass->GetGameObject());
}

// A cast to a reference: event data of another type throws std::bad_cast here instead of giving
// null.
RentaisenData& QuestMapRentaisenNew::series() const { return dynamic_cast<RentaisenData&>(*getEventData()); }

BattleRentaisen& QuestMapRentaisenNew::battle() const
{
    return dynamic_cast<BattleRentaisen&>(*BattleBase::Instance());
}

Ref<RentaisenBonusStageGauge> QuestMapRentaisenNew::GetBonusStageGaugeClass() const
{
    return m_mapUi->BonusStageGaugeClass;
}

// ---- The start.

Task<> QuestMapRentaisenNew::InitializeSceneApi(CancellationToken inToken)
{
    co_await QuestMapEventNew::InitializeSceneApi(inToken);
    PlayerData& player = PlayerData::Current();
    // With the flag set, the player's parties stay as they are. Otherwise they are fetched, and
    // UpdateData must come before QuestTopParty is read. MapFlowProcess clears the flag, so the
    // next entry fetches again unless it has been set anew.
    if (!player.CanWeReturnToEvent) {
        const PartyGetSallyPartyInfoApi reply = co_await PartyApiRepository::GetSallyPartyInfo(inToken);
        player.SwordPartyData->UpdateData(reply.party, reply.sword, reply.equip, reply.artifact);
    }
    m_selectedPartyId = player.QuestTopParty();
}

// The curtain hangs before the map's own from the beginning, so that the player sees only one open.
void QuestMapRentaisenNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(QuestMapAssets::Prefab("Sally/StartFadeInContent"), overlay(m_sallyFadeInEffect));
    // Until this callback runs m_mapUi is empty, and setMapFlowAssetLoad, called below, relies on
    // that to leave out the panel's own loads.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUi"), [this](GameObject& prefab) {
        m_mapUi = &m_mapHolder->InstantiatePrefabToCanvas<RentaisenMapUi>(prefab);
    });
    addBannerLoads(ioAssetList);
    setMapFlowAssetLoad(ioAssetList);
    QuestMapEventNew::SetAssetLoad(ioAssetList);
}

void QuestMapRentaisenNew::addBannerLoads(std::vector<Asset>& ioAssetList)
{
    // Keep the telop before its icon: the icon's callback calls Initialize on the component that
    // the telop's callback sets.
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleEventCommonPathByScene("PointGetTelop", PREFAB),
                             overlay(m_pointGetTelopClass));
    ioAssetList.emplace_back(
        RentaisenData::GetSeasonTypeAssetbundlePath("icon", AssetPathUtil::TypeEnum::png), [this](Object* icon) {
            const EventSettings::SettingsColumnRentaisen settings = RentaisenData::Settings();
            m_pointGetTelopClass->Initialize(
                {.PointIconSprite = m_keptSprites.Keep(icon),
                 .PointName = settings.point.name,
                 .PointUnit = settings.point.unit,
                 .BonusName1 = settings.bonus_sword_telop,
                 .BonusName2 = settings.bonus_stage ? settings.bonus_stage->bonus_point_telop : ""});
        });
}

// Before each battle: where it takes place, and who takes part.
void QuestMapRentaisenNew::setMapFlowAssetLoad(std::vector<Asset>& ioAssetList)
{
    const int imageId = series().NextImageId;
    // operator[] makes an empty entry for a new id, and the load fills it in place; a std::map
    // doesn't move its entries, so the reference stays good while others are added. For id 7, say,
    // the first call makes and loads entry 7, and at(7) then finds it. A sprite still held isn't
    // loaded again.
    if (!m_battleBgDic[imageId]) // each battle's end lets go of it
        ioAssetList.emplace_back(RentaisenData::GetBattleBgPath(imageId), m_battleBgDic[imageId]);
    battle().Hosts()->SetAssetLoad(ioAssetList, imageId);
    // Empty when SetAssetLoad first calls this: the panel then loads its assets itself, in
    // Initialize. Later cycles add the new enemy's icons and faces here, with false so that
    // one-time views aren't cloned again.
    if (m_mapUi)
        m_mapUi->SetAssetLoad(ioAssetList, false);
}

Task<> QuestMapRentaisenNew::InitializeQuestMap(CancellationToken inToken)
{
    co_await m_mapUi->Initialize(&series(), inToken);
    co_await m_mapUi->HideUI(inToken);
    m_mapHolder->PieceIcon->HideHorseGO();
    setBattleBackGroundBg(m_battleBgDic.at(series().NextImageId));
}

// ---- A battle and what comes before it.

Task<AbstractQuestMapSetter::MapFlowOverrideStateEnum> QuestMapRentaisenNew::MapFlowProcess(CancellationToken inToken)
{
    std::vector<Asset> assets;
    setMapFlowAssetLoad(assets);
    SetMapBgm(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    setBattleBackGroundBg(m_battleBgDic.at(series().NextImageId));
    m_mapUi->UpdateStepAndPoint();
    PlayerData::Current().CanWeReturnToEvent = false;

    // No choice here: the first battle goes to the party the map began with. The line-ups are set
    // up before the curtain opens, so they stand there when it does.
    if (series().IsFirstBattle()) {
        co_await m_mapUi->ShowUI(true, false, inToken);
        co_await m_sallyFadeInEffect->StartSallyFadeIn(false, inToken);
        co_await PlayFrontFadeFox(Fox::Sally, inToken);
        co_await ShowRecollection(inToken);
        co_await showEnemyEntry(inToken);
        co_await BattleProcess(inToken);
    } else {
        // In later battles the curtain opens first, so the player sees both sides come in. The
        // menu needs a second ShowUI call, after the fox and the popup, so that its buttons aren't
        // there before them.
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, OPENING_FADE_SECONDS);
        co_await m_sallyFadeInEffect->StartSallyFadeIn(false, inToken);
        co_await m_mapUi->ShowUI(true, false, inToken);
        co_await PlayFrontFadeFox(Fox::BattleResult, inToken);
        co_await showEnemyEntry(inToken);
        co_await m_mapUi->ShowUI(false, true, inToken);
        co_await choose(inToken);
    }
    // Read only now, since the battle or the way home may have changed it. While it is false,
    // Active asks for another cycle.
    co_return series().SettleUp ? MapFlowOverrideStateEnum::Complete : MapFlowOverrideStateEnum::Active;
}

Task<> QuestMapRentaisenNew::choose(CancellationToken inToken)
{
    using Choice = std::optional<PartyPlace>; // none is the way home
    // Both buttons become one stream of Choice, and Next takes the first press from either:
    // continue with party 2 arrives as a filled optional, home as an empty one.
    const Observable<Choice> home =
        m_mapUi->OnPressHomeButtonObservable().Select<Choice>([](Unit) { return Choice(); });
    const Choice party =
        co_await m_mapUi->OnPressContinueButtonObservable().Select<Choice>(std::identity()).Merge(home).Next(inToken);
    if (party) {
        m_selectedPartyId = *party;
        co_await m_mapUi->HideUI(inToken);
        co_await BattleProcess(inToken);
        co_return;
    }
    MorvekSoundManager::StopBgm();
    co_await m_mapUi->HideAllUI(false, inToken);
    // Still the last confirmed party: one picked in the panel without pressing continue isn't
    // passed on to the map.
    PlayerData::Current().SetQuestTopPartyNo(m_selectedPartyId.Number());
    co_await goHomeShowResultProcess(inToken);
    ReturnToHome(true);
}

Task<> QuestMapRentaisenNew::goHomeShowResultProcess(CancellationToken inToken)
{
    const SallyEventReturnApi reply = co_await SallyApiRepository::SallyEventReturn(inToken);
    // The reply goes into the event data first, because SettleUp is read from there right after.
    series().SetEventLeaveBattleParameter(reply);
    if (series().SettleUp)
        co_await RentaisenResultHelper::ShowResultAndRewardPopups(&series(), m_battleResultApi, 0, inToken);
}

void QuestMapRentaisenNew::ReturnToHome(bool)
{
    // The bool is ignored. The caller gives no token, so the exit is tied to the panel's life;
    // Forget lets this return while the exit still runs.
    RentaisenResultHelper::ExitAfterResult(true, m_mapUi->DestroyToken()).Forget();
}

Task<bool> QuestMapRentaisenNew::BattleProcess(CancellationToken inToken)
{
    // Comes first because the steps below read m_battleResultApi, which SetBattleData fills: the
    // rank is known, and its banner loaded, before the battle is shown.
    co_await battle().BeginBattle(0, m_selectedPartyId.Number());
    co_await NextFrame(inToken);
    const std::vector<std::string> unloadList = co_await loadBattleAssets(inToken);
    // Asked for before the battle starts, so that an early end isn't missed.
    const Task<> replay = battle().OnEndBattleObservable().Next(inToken);
    battle().StartBattleAllOut();
    m_mapUi->HidePlayerAndEnemyForBattle();
    co_await replay;

    MorvekSoundManager::StopBgm();
    CurrentSortie::BookParty(m_selectedPartyId, m_battleResultApi->player->party->slot);
    co_await m_rankBanner.Announce(inToken);
    co_await battleEndTelopProcess(inToken);
    co_await (series().SettleUp ? settleProcess(inToken) : battleEndReturnToMapUiProcess(inToken));
    // Comes last, since the banner and the music were loaded with this list.
    AssetBundleManager::Instance()->BundleListUnload(unloadList);
    co_return true;
}

void QuestMapRentaisenNew::SetBattleData(const BattleBattleApi& inReply)
{
    QuestMapEventNew::SetBattleData(inReply);
    m_battleResultApi = inReply.result;
}

// The result is the bundles that only this battle needs.
Task<std::vector<std::string>> QuestMapRentaisenNew::loadBattleAssets(CancellationToken inToken)
{
    std::vector<Asset> assets;
    assets.emplace_back(AssetPathUtil::GetBGMPath(BATTLE_BGM),
                        [](AudioClip* clip) { MorvekSoundManager::PlayBgm(clip); });
    m_rankBanner.SetAssetLoad(assets, int(m_battleResultApi->rank));
    // Must be asked before the load, which moves the list away.
    std::vector<std::string> unloadList = AssetBundleManager::Instance()->GetAssetsToUnloadFromAssetList(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_return unloadList;
}

// ---- What the battle has brought.

Task<> QuestMapRentaisenNew::battleEndTelopProcess(CancellationToken inToken)
{
    const RentaisenData& data = series();
    // Without points of its own the battle shows nothing here, not even the fox below, whatever
    // the two bonuses are.
    if (data.GetPoint < 1)
        co_return;
    // The text names the sum, while the telop also gets the parts: GetPoint 100, SwordBonusPoint
    // 20 and EquipBreakPoint 5 give a text with 125.
    const std::string text =
        Format(LocalizationKeys::EVENT::RENTAISEN::ITEM_GET_ONLY_NAME, RentaisenData::Settings().point.name,
               data.GetPoint + data.SwordBonusPoint + data.EquipBreakPoint);
    co_await m_pointGetTelopClass->PlayPoints(text, data.GetPoint, data.SwordBonusPoint, data.EquipBreakPoint, inToken);
    co_await m_mapUi->CountUpSeasonPoint(inToken);
    if (!data.WaterBattle)
        co_return;
    const std::vector<RInfoForGuide>& infos = data.WaterBattle->info;
    if (const auto shells = Find(infos, int(GuideFox::AlloutWaterBattle), &RInfoForGuide::situation))
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(shells->file_name),
                                                               inToken);
}

Task<> QuestMapRentaisenNew::settleProcess(CancellationToken inToken)
{
    // Both go at the same time. With true, HideAllUI moves just the top of the panel; the line-ups
    // were hidden when the battle began.
    co_await WhenAll({m_mapUi->HideAllUI(true, inToken), battle().HideBattle(inToken)});
    PlayerData::Current().SetQuestTopPartyNo(m_selectedPartyId.Number());
    co_await RentaisenResultHelper::ShowResultAndRewardPopups(&series(), m_battleResultApi, 0, inToken);
    if (series().IsAllBattleFinish() && HasFoxInfo())
        co_await PlayFrontFadeFox(Fox::BattleResult, inToken);
    co_await RentaisenResultHelper::ExitAfterResult(IsReturnSally() || !battle().IsWin(), inToken);
}

Task<> QuestMapRentaisenNew::battleEndReturnToMapUiProcess(CancellationToken inToken)
{
    // The curtain closes after the fighters' end and before EndAlloutBattle, which so works out of
    // sight. It stays closed until the next cycle opens it and shows the new step count.
    co_await battle().BattleSwordsAndEnemyEnd(inToken);
    co_await m_sallyFadeInEffect->StartFadeOut(inToken);
    co_await battle().EndAlloutBattle(inToken);
    series().UpdateStepCount();
}

}
