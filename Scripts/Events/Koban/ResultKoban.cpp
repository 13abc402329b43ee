/*
 * Plays the result of a fight in the gold-coin event and prepares the continue popup. SetAssetLoad
 * asks only for what this result needs, and pointers left null later tell which parts to skip.
 * PlayReward tells the drops first, then the floor's result, then where a sword waits. The clear
 * voice can be started from three places and plays at whichever comes first. Going on to another
 * floor is handed to QuestMapKobanNew.
 */
#include "Scripts/Events/Koban/ResultKoban.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/KobanEventResult.h"
#include "Scripts/Events/Koban/QuestMapKobanNew.h"
#include "Scripts/Events/Research/QuestMapRewardResearch.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/ItemUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/Events/QuestMap/PointGetTelop.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

using Reward = ControllerSally::RReward;

constexpr const char* TELOP = "QuestMap/PointGetTelop";
constexpr const char* FLOOR_RESULT = "KobanResultContent";
constexpr float FADE_SECONDS = 0.1f;

// Type and id both have to match: a reward of type MONEY with another id goes by its own item
// name.
bool isCoins(const Reward& inReward) { return inReward.item_type == ItemType::MONEY && inReward.item_id == 0; }

std::string floorSoundPath()
{
    const int floor = PlayerData::Current().event_layer_num;
    const EventLayerMaster* const last = EventLayerMasterTable::GetLastData();
    // Floor 15 gets the greater sound as a multiple of 5; floor 17 gets it only if it is the last
    // one in the table. Without a last row just the first test counts.
    const bool isGreat = floor % 5 == 0 || (last && floor == last->EventLayerId);
    return AssetPathUtil::GetSEWavPath(isGreat ? "Sounds/SE/QuestResult/Battle_TotalVictory"
                                               : "Sounds/SE/QuestResult/Battle_Victory");
}

void removeOverlay(const std::string& inName)
{
    // The scene manager may already be gone when this cleanup runs, so its absence is let pass.
    if (const auto scenes = MorvekSceneManager::Instance())
        scenes->DestroyPreFadeContents(inName);
}

}

const KobanData& ResultKoban::koban() const { return dynamic_cast<KobanData&>(*m_arguments->EventData); }

// Can be null, which GetContinuePopupArguments and FinishProcess test for.
Shared<QuestMapKobanNew> ResultKoban::map() { return QuestMapScene::Setter<QuestMapKobanNew>(); }

std::optional<std::string> ResultKoban::orientationLink() const { return std::string(LinkParams::Events::Koban); }

const Reward* ResultKoban::coinDrop() const
{
    const std::vector<Reward>& drops = m_arguments->Result().Drops();
    // Gives the first match, or null if no coins were dropped. The pointer leads into the result's
    // own list and is good only as long as that list is.
    return FindIf(drops, isCoins);
}

std::string ResultKoban::GetDropRewardText() const { return LocalizationKeys::EVENT::KOBAN::QUEST_DROP_FORMAT; }

std::string ResultKoban::GetDropItemText(const std::string& inFormat, const Reward& inDrop) const
{
    const std::string name = isCoins(inDrop) ? LocalizationKeys::COMMON::RESOURCE::KOBAN.Text()
                                             : CommonItemManager::GetItemName(inDrop.item_id, inDrop.item_type);
    return Format(inFormat, name, inDrop.item_num, ItemUtil::getUnit(inDrop.item_type, inDrop.item_id));
}

void ResultKoban::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const BattleBattleApi::RResult& result = m_arguments->Result();
    // The floor's result needs both an image and rewards. If either is missing, m_resultContent
    // stays null and PlayReward leaves that part out.
    if (result.event_reward_image_id > 0 && !result.reward.empty()) {
        ioAssetList.emplace_back(AssetPathUtil::EventView("Result/KobanResultContent"), m_resultContent);
        ioAssetList.emplace_back(floorSoundPath(), m_resultContentSe);
    }
    for (const std::vector<Reward>* rewards : {&result.reward, &result.Drops()})
        CommonItemManager::Instance()->AddRewardBundles(ioAssetList, *rewards, SizeCategory::L);
    if (coinDrop())
        ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleEventCommonPath(TELOP, AssetPathUtil::TypeEnum::prefab),
                                 m_pointGetTelopPrefab);
    if (const std::string voice = koban().GetVoicePath(PlayerPrefsKeyData::KOBAN_BOSS_DEFEAT_VOICE); !voice.empty())
        ioAssetList.emplace_back(voice, m_clearVoice);
}

// The popup counts only what was dropped. The next floor may use an item that this floor gave.
Task<> ResultKoban::Initialize(CancellationToken)
{
    // A reward of 3 with a bonus of 1 is counted as 4.
    for (const auto& [type, id, count, bonus] : m_arguments->Result().reward)
        CurrentSortie::CountDrop(id, type, count + bonus);
    return {};
}

// Without the second test, a result with nothing but a clear voice would count as having no reward
// to play.
bool ResultKoban::IsRewardAvailable() const { return ResultEvent::IsRewardAvailable() || m_clearVoice; }

Task<> ResultKoban::PlayReward(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    if (QuestResultBase::Instance())
        co_await tellDrops(linked.Token());
    else if (coinDrop())
        co_await playRewardTelop(linked.Token());
    if (m_resultContent)
        co_await playResultReward(linked.Token());
    if (koban().IsSwordInGiftBox)
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(linked.Token());
    if (IsEventReturnToMap()) // no continue popup comes that would play it
        co_await playClearVoice(linked.Token());
}

Task<> ResultKoban::playRewardTelop(CancellationToken inToken)
{
    // Copied, since coinDrop points into the result and these values are used across the awaits
    // below.
    const Reward coins = *coinDrop();
    auto& telop = MorvekSceneManager::Instance()->GetPreFadeContents<PointGetTelop>(*m_pointGetTelopPrefab, TELOP);
    // Runs when the method's scope ends, also on an exception. After a normal run the banner
    // therefore goes only once the fade below has covered it.
    const Finally remove([] { removeOverlay(TELOP); });
    telop.Initialize({.PointIconSprite =
                          CommonItemManager::Instance()->GetItemSprite(coins.item_id, coins.item_type, SizeCategory::L),
                      .PointName = LocalizationKeys::COMMON::RESOURCE::KOBAN,
                      .PointUnit = ItemUtil::getUnit(coins.item_type, coins.item_id),
                      .BonusName1 = LocalizationKeys::COMMON::TEXT::BONUS,
                      .IsLeftStanding = bool(m_resultContent)});
    co_await telop.PlayPoints(GetDropItemText(GetDropRewardText(), coins), coins.item_num, coins.bonus, 0, inToken);
    if (m_resultContent) // or the result would light up between the two
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken, FADE_SECONDS);
}

// The earlier result has a line for each, and not the banner.
Task<> ResultKoban::tellDrops(CancellationToken inToken)
{
    const auto& lines = m_reward->QuestMapRewardItemDataList; // the drops follow what the floor gives
    const auto count = std::ptrdiff_t(m_arguments->Result().Drops().size());
    if (count == 0)
        co_return;
    // Counts back from the end: with 5 lines and 2 drops the telop gets the fourth and fifth. The
    // list must hold at least as many lines as there are drops.
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardJustItemTelop>(
        Make<QuestMapRewardBaseData>(std::vector(lines.end() - count, lines.end())), true, inToken);
    co_await m_questmap->PlayFrontFadeFox(TextInfoData::FoxSituation::OsakaAfterBattle, inToken);
}

Task<> ResultKoban::playResultReward(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // playRewardTelop may have left the screen black already, and then no second fade is needed.
    if (!scenes->IsBlackScreen())
        co_await scenes->Fade(SceneFadeType::Out, inToken, FADE_SECONDS);
    {
        const Ref<KobanEventResult> floor =
            &scenes->GetPreFadeContents<KobanEventResult>(*m_resultContent, FLOOR_RESULT);
        // The inner block sets the moment of removal: after the fade out that closes it and before
        // the fade in that may follow, so the floor's result isn't seen again.
        const Finally remove([] { removeOverlay(FLOOR_RESULT); });
        floor->Initialize();
        floor->SetTitle();
        floor->ShowNum(PlayerData::Current().event_layer_num);
        floor->ShowItems(m_arguments->Result().reward);
        floor->SetBg(m_arguments->Result().event_reward_image_id);
        co_await scenes->Fade(SceneFadeType::In, inToken, FADE_SECONDS);

        MorvekSoundManager::PlaySe(m_resultContentSe);
        co_await playClearVoice(inToken);
        if (m_questmap->HasFoxInfoBySituation(getFoxSituation())) {
            // The sound effects are given time to end, because the next call stops what is still
            // playing. That fade isn't awaited, so the fox's message can start during it.
            co_await MorvekSoundManager::WaitUntilStoppedAllSe(inToken);
            MorvekSoundManager::StopAllWithFadeOut(getCancellationTokenSourceOnDispose()).Forget();
            co_await playMessageFox(inToken);
        }
        co_await WaitUntil([floor] { return floor->IsFinish; }, inToken);
        co_await scenes->Fade(SceneFadeType::Out, inToken, FADE_SECONDS);
    }
    // Whatever shows the result again lights it up. Most often the sortie goes on from here, or ends.
    if (koban().IsSwordInGiftBox)
        co_await scenes->Fade(SceneFadeType::In, inToken, FADE_SECONDS);
}

Task<> ResultKoban::playClearVoice(CancellationToken inToken)
{
    if (!m_clearVoice)
        return {};
    // The exchange empties m_clearVoice as the voice is handed over. A later call from PlayReward,
    // playResultReward or OnContinuePopupProcess then finds null and returns without playing it
    // again.
    MorvekSoundManager::PlayVoice(std::exchange(m_clearVoice, nullptr));
    return MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
}

Task<ReturnFinishType> ResultKoban::FinishProcess(CancellationToken)
{
    if (koban().IsBossDefeat && map() && map()->IsReturnSally() && !IsEventReturnToMap())
        co_return ReturnFinishType::ReturnToHome;
    co_return ReturnFinishType::None;
}

// A win doesn't finish the sortie here, even if the base says so, unless the return home is
// forced. After any other outcome the base alone decides.
bool ResultKoban::IsFinish() const { return ResultEvent::IsFinish() && (!isWin() || IsNeedToForceReturnToHome()); }

Shared<ContinuePopupArguments> ResultKoban::GetContinuePopupArguments()
{
    const Shared<ContinuePopupArguments> arguments = ResultEvent::GetContinuePopupArguments();
    if (!map())
        return arguments;
    // Both calls change the same object in place, so the popup after a fight gets its floor
    // choices by the same rules as the one on the map.
    map()->AppendMapUI(arguments);
    map()->SetFloorChoices(*arguments);
    // Set when AppendMapUI had the campaign's prefab to add; the content here then makes way for
    // it.
    if (arguments->MapUIPrefab)
        m_resultHolder->DorvanContentGO->SetActive(false);
    return arguments;
}

Task<> ResultKoban::OnContinuePopupProcess(CancellationToken)
{
    // Not awaited, so the popup isn't held up by the voice. The token is the result's own, not the
    // one passed in.
    playClearVoice(getCancellationTokenSourceOnDispose()).Forget();
    return {};
}

Task<> ResultKoban::HomeSallyProcess(CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    // The return is sent only while the leader is unbeaten; after a beaten one there is just the
    // voice to stop.
    if (!koban().IsBossDefeat)
        co_await SallyApiRepository::SallyEventReturn(inToken);
}

Task<> ResultKoban::RestartMapProcess(CancellationToken inToken)
{
    // The voice that OnContinuePopupProcess started may still be running, so it is stopped before
    // the map asks about the next floor.
    MorvekSoundManager::StopAllVoices();
    return map()->RestartEventSallyFromContinue(inToken);
}

Task<> ResultKoban::SpecialContinueProcess(CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    return map()->SpecialContinueFromContinue(inToken);
}

}
