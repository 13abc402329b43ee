/*
 * Presents the end of an expedition as one coroutine, started once the popup is ready. It books
 * rewards, loads pictures and the voice, brings up the screen and counts up the experience; raised
 * values and new ranks follow if there are some, with a tap after each step. Loading fills the
 * figures, voice and badges that later steps read, so it has to finish first. The rows follow the
 * party store and redraw when it changes. A cancelled expedition skips both the booking and the
 * count.
 */
#include "Scripts/Common/Homecoming/ConquestResultPopup.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Homecoming/ConquestResultSummary.h"
#include "Scripts/Common/Homecoming/ConquestResultSwordItem.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/StatusUp/StatusUpPopup.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/SceneFadeType.h"
#include "Scripts/System/Sound/BgmPauseScope.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"
#include "Scripts/Widgets/StatusCells/BonusBadge.h"

namespace Morvek {

VIEW(ConquestResultPopup, m_summary, m_scrollviewSwordSettings, m_swordItemList, m_leaderPosGO, m_screenButton,
     m_tapMarkGO, m_visibleAnimator, m_waitCountUpBetweenFinishAndComplete)

namespace {

// The counts of other items come with a later reply.
constexpr int COUNTED_ITEMS[] {ItemData::ID_VOTIVE_PICT_04, ItemData::ID_HELP_BILL, ItemData::ID_OVAL_S,
                               ItemData::ID_OVAL_M, ItemData::ID_OVAL_L};

SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

// Opened over another scene than the conquest one, the popup leaves the wall alone.
void showOuterWall(bool inIsShown)
{
    if (MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Conquest))
        MorvekSceneManager::Instance()->OuterWallController().SetActive(inIsShown);
}

}

Task<> ConquestResultPopup::Show(Shared<ConquestResultPopupArguments> inArguments, CancellationToken inToken)
{
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::ConquestResult::CONQUEST_RESULT, inArguments, inToken)
        .UntilClosed(inToken);
}

Task<> ConquestResultPopup::onInitialize(Shared<ConquestResultPopupArguments> inArguments, CancellationToken inToken)
{
    // May be null; the steps that need a leader test for it. It is looked up once, and its serial
    // id later tells whether a rank-up concerns the leader.
    m_leaderData = store().GetSwordBySerialId(store().GetParty(inArguments->PartyNo.Place()).LeaderSerialId());
    // Stays off until countUp or waitForTap turns it on, so taps during loading and fading do
    // nothing.
    m_screenButton->SetInteractable(false);
    GetGameObject().SetActive(true);
    showOuterWall(true);
    return m_visibleAnimator->HideWithSkip(std::move(inToken));
}

Task<> ConquestResultPopup::onReady(CancellationToken)
{
    // Not awaited, so that onReady returns at once while the presentation runs on for as long as
    // the player takes. The destroy token ends it together with the popup.
    presentAndClose(DestroyToken()).Forget();
    return {};
}

// It closes after a failure too: nothing else would take it away.
Task<> ConquestResultPopup::presentAndClose(CancellationToken inToken)
{
    // Runs however the coroutine is left, by its end or by an exception. A cancelled token means
    // the popup itself is going away, so nothing of it may be touched then.
    const Finally close([this, inToken] {
        if (inToken.IsCancelled())
            return;
        showOuterWall(false);
        Close(inToken).Forget();
    });
    co_await present(inToken);
    MorvekSoundManager::StopAllVoices();
    // The closer runs only after this fade, so the popup and the wall disappear in the dark.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
}

Task<> ConquestResultPopup::present(CancellationToken inToken)
{
    const Shared<ConquestResultPopupArguments> outcome = m_arguments;
    // Has to come before appear, where the summary reads the player's level from PlayerData.
    if (!outcome->IsCancel)
        bookRewards();
    co_await loadAssets(inToken);
    co_await appear(inToken);

    // Follows appear because the summary's Show writes the same level text.
    if (outcome->Result.is_level_up)
        m_summary->ShowLevelUp(outcome->Result.level, outcome->Result.level_up_money);
    if (!outcome->IsCancel)
        co_await countUp(inToken);
    // One tap is needed in every case, and each optional step below adds another: an outcome with
    // raised values and a new rank takes three on this screen.
    co_await waitForTap(inToken);
    if (!outcome->ParameterUp.empty()) {
        co_await showParameterGains(inToken);
        co_await waitForTap(inToken);
    }
    if (!outcome->Evolution.empty()) {
        co_await showRankUps(inToken);
        co_await waitForTap(inToken);
    }
}

void ConquestResultPopup::bookRewards() const
{
    CurrentSortie::BookPlayer(m_arguments->Result);
    // These are additions to the counts already held, so a second call for the same outcome would
    // book the rewards twice. Rewards that match neither branch are passed over.
    for (const auto& [type, id, count] : m_arguments->Reward) {
        if (type == ItemType::CONSUMABLES && Contains(COUNTED_ITEMS, id))
            UserItemDataManager::AddItem(id, count);
        else if (type == ItemType::RESOURCE && id == ItemData::Resources::ID_BILL)
            PlayerData::Current().bill += count;
    }
}

// ---- Loading.

Task<> ConquestResultPopup::loadAssets(CancellationToken inToken)
{
    // Collects what to load together with the members to fill; the one wait at the end covers all
    // of it.
    std::vector<Asset> assets;
    m_scrollviewSwordSettings.SetAssetLoad(assets);
    addLeaderAssets(assets);

    // A set, so that a face shared by two swords is asked for once.
    std::set<int> faces;
    // Each sword from this call is used without a null test, whereas refreshRows passes false and
    // tests every place.
    for (const Shared<SwordBaseData>& sword : store().GetSwordsInPartyByPartyId(m_arguments->PartyNo.Place(), true))
        faces.insert(sword->SwordId);
    // The faces after a rank-up are loaded now as well, because the rows show them as soon as
    // applyRankUp updates the store.
    for (const REvolution& evolution : m_arguments->Evolution)
        faces.insert(evolution.after_id);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(assets, std::vector(faces.begin(), faces.end()), false);

    // The badges are kept by rate, so slots with the same rate share one. buildRows must look them
    // up with the same unrounded float from the reply.
    for (size_t slot = 0; slot < PartyBaseData::SLOT_COUNT; ++slot) {
        if (m_arguments->HasBonus(slot))
            AddBonusBadge(assets, m_arguments->SlotAt(slot)->bonus_rate, m_bonusRateSpriteDict);
    }
    // The size has to be the one the summary asks for when it fetches the item sprites.
    for (const auto* const rewards : {&m_arguments->Reward, &m_arguments->SeasonReward})
        CommonItemManager::Instance()->AddRewardBundles(assets, *rewards, SizeCategory::M);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

// New levels raise the most hit points, which can end an injury's look.
void ConquestResultPopup::addLeaderAssets(std::vector<Asset>& ioAssets)
{
    // Without a leader all three figures stay empty, and placeLeader then does nothing.
    if (!m_leaderData)
        return;
    const auto addFigure = [&](Figure& figure, int swordId, bool isInjured) {
        const char* const pose = isInjured ? SwordData::PREFAB_COMMON_INJURY : SwordData::PREFAB_COMMON_BATTLE;
        ioAssets.emplace_back(SwordData::GetPrefabPath(swordId, pose), figure.prefab);
        ioAssets.emplace_back(SwordData::GetSpritePath(swordId, pose), figure.sprite);
    };

    const SwordBaseData& leader = *m_leaderData;
    const RParameterUp* const gain = m_arguments->ParameterUpOf(leader.SerialId);
    // The store already holds the state after the expedition, so the look before it comes from the
    // gain record. Without a record nothing was raised, and the present look serves for both.
    const bool wasInjured =
        gain ? SwordData::CheckIsMediumInjuryOrMore(gain->before_hp, gain->before_hp_max) : leader.IsInjured();
    addFigure(m_firstLeader, leader.SwordId, wasInjured);
    // A second figure is needed only if the look changes: a leader injured before and well after
    // the gain starts in the injury pose and gets the battle pose here.
    if (wasInjured != leader.IsInjured())
        addFigure(m_parameterUpLeader, leader.SwordId, !wasInjured);
    // The figure of the new rank takes the battle pose, whatever the injury before.
    if (const auto evolution = Find(m_arguments->Evolution, leader.SerialId, &REvolution::serial_id))
        addFigure(m_rankUpLeader, evolution->after_id, false);

    // A failure or a cancelled expedition has no voice line. The clip is optional, so appear tests
    // it before playing.
    if (!m_arguments->IsCancel && m_arguments->Success != ConquestResultStatus::Failure) {
        AddIfExists(ioAssets,
                    Asset(VoicePathUtil::GetVoicePath(VoicePathUtil::EXPENDITIONRESULT, leader.SwordId,
                                                      VoiceCategory::CONQUEST_SUCCESS, 1),
                          m_leaderVoice));
    }
}

// ---- Filling.

void ConquestResultPopup::placeLeader(const Figure& inFigure)
{
    // An empty prefab means that this look was not needed. The figure on screen stays, and callers
    // need not check whether there is a change.
    if (!inFigure.prefab)
        return;
    // The figure before must go first, or both would stand in the same place.
    ObjectUtil::DestroySafe(m_currentLeaderSwordGO);
    Image& figure = SwordFigure::Place(*inFigure.prefab, inFigure.sprite, *m_leaderPosGO);
    figure.SetColor(ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::ResultSword));
    m_currentLeaderSwordGO = &figure.GetGameObject();
}

Task<> ConquestResultPopup::buildRows(CancellationToken inToken)
{
    // The rows' tasks are gathered and awaited together, so that they hide side by side and not
    // one after another.
    std::vector<Task<>> hiding;
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        ConquestResultSwordItem& row = *m_swordItemList[slot];
        hiding.push_back(row.Initialize(m_arguments->PartyNo.Place(), inToken));
        row.UpdateIndex(int(slot));
        row.InitializeSwords(m_scrollviewSwordSettings, store());
    }
    co_await WhenAll(std::move(hiding));
    // The first fill is made by hand; from the subscription on, a change of the store redraws the
    // rows, as the one in applyRankUp does.
    refreshRows();
    answer(store().UpdateDataObservable(), &ConquestResultPopup::refreshRows);

    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        ConquestResultSwordItem& row = *m_swordItemList[slot];
        if (!row.SwordDataRef())
            continue;
        row.SetResultData(gainedExp(slot));
        if (m_arguments->HasBonus(slot))
            row.SetBonusData(m_bonusRateSpriteDict[m_arguments->SlotAt(slot)->bonus_rate]);
        // The face goes back to how it was before the gain. showParameterGains calls refreshRows
        // once the gains have been told.
        if (const RParameterUp* const gain = m_arguments->ParameterUpOf(row.SwordDataRef()->SerialId))
            row.ShowFace(SwordData::CheckIsMediumInjuryOrMore(gain->before_hp, gain->before_hp_max));
    }
}

// Whoever had reached his last level before has gained nothing.
int ConquestResultPopup::gainedExp(size_t inSlot) const
{
    const Shared<SwordBaseData>& sword = m_swordItemList[inSlot]->SwordDataRef();
    const SwordMaster* const master = sword ? SwordMasterTable::GetData(sword->SwordId) : nullptr;
    // The level in the store is already the new one, so being at the maximum does not tell when it
    // was reached; an entry in ParameterUp does. With a MaxLevel of 50, a sword at 50 without an
    // entry gets 0, and one with an entry gets its full gain.
    const bool isGrown = master && sword->Level >= master->MaxLevel && !m_arguments->ParameterUpOf(sword->SerialId);
    return isGrown ? 0 : m_arguments->GainedExp(inSlot);
}

void ConquestResultPopup::refreshRows()
{
    // Holds null for an empty place, so that index and row stay in step. A list shorter than the
    // rows makes at() throw.
    const auto swords = store().GetSwordsInPartyByPartyId(m_arguments->PartyNo.Place(), false);
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        if (const Shared<SwordBaseData>& sword = swords.at(slot))
            m_swordItemList[slot]->UpdateData(sword, store().GetEquipmentBySword(*sword),
                                              store().GetArtifactBySword(*sword));
        else
            m_swordItemList[slot]->UpdateData({}, {}, {});
    }
}

// ---- The steps.

Task<> ConquestResultPopup::appear(CancellationToken inToken)
{
    placeLeader(m_firstLeader);
    if (m_leaderVoice)
        MorvekSoundManager::PlayVoice(m_leaderVoice);
    m_summary->Show(*m_arguments, store().GetParty(m_arguments->PartyNo.Place()).PartyName);
    co_await buildRows(inToken);

    // Figure, summary and rows are all set while the screen is dark. Then come the light, the
    // panel, and last the rows' own animations, all at once.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await m_visibleAnimator->Show(inToken);
    std::vector<Task<>> rows;
    for (const Ref<ConquestResultSwordItem>& row : m_swordItemList)
        rows.push_back(row->PlayAnimation(inToken));
    co_await WhenAll(std::move(rows));
}

// A tap ends the count, and the pause after it.
Task<> ConquestResultPopup::countUp(CancellationToken inToken)
{
    std::vector<ExperienceData> entries(m_swordItemList.size());
    for (size_t slot = 0; slot < entries.size(); ++slot) {
        const int gained = gainedExp(slot);
        // The store's experience includes the gain, so the count starts below it: 1200 with 300
        // gained starts at 900, and 100 with 300 gained starts at 0. An empty slot keeps its
        // default entry, since the counter's callback uses the entry's index as the row.
        if (const Shared<SwordBaseData>& sword = m_swordItemList[slot]->SwordDataRef())
            entries[slot] = {sword->SwordId, gained, std::max<int64_t>(sword->Exp - gained, 0)};
    }

    // Shared between the tap handler and the wait at the end, which both read the same flag.
    const auto isSkipped = std::make_shared<bool>(false);
    // Ends with this function, so that later taps reach waitForTap and no longer the counter.
    const ScopedSubscription skip = answer(m_screenButton, [this, isSkipped] {
        *isSkipped = true;
        m_counter.CompleteCounter();
    });
    setTappable(true);
    co_await m_counter.StartCounter(
        *this, entries,
        [this](size_t row, const LevelProgress& progress, bool isLevelUp) {
            m_swordItemList[row]->UpdateExpCounter(progress, isLevelUp);
        },
        inToken);
    // With the default of 1, a count that ends at 12.0 is held until 13.0. A tap during the count
    // has already set the flag, so no pause follows it.
    const double end = Time::Scaled() + m_waitCountUpBetweenFinishAndComplete;
    co_await WaitUntil([isSkipped, end] { return *isSkipped || Time::Scaled() >= end; }, inToken);
}

Task<> ConquestResultPopup::showParameterGains(CancellationToken inToken)
{
    co_await StatusUpPopup::ShowGains(m_arguments->ParameterUp, inToken);
    // Rows and leader take on their new look only now, after the popup has told the reason for it.
    refreshRows();
    placeLeader(m_parameterUpLeader);
}

Task<> ConquestResultPopup::showRankUps(CancellationToken inToken)
{
    const BgmPauseScope silence(inToken);
    // Fetched before the scenes start, because the callback that applies it is a plain function
    // and cannot wait for a reply.
    const PartyGetWaitPartyInfo reply =
        co_await PartyApiRepository::GetWaitPartyInfo(m_arguments->PartyNo.Place(), inToken);
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::RANK_UP, inToken);
    for (const REvolution& evolution : m_arguments->Evolution) {
        // Cuts off what still speaks from the step or the scene before.
        MorvekSoundManager::StopAllVoices();
        // The callback holds its own copies of the reply and the evolution, and tests its
        // reference to the popup, which may be gone by the time it is called.
        co_await AdvManager::PlayAdv(Make<AdvEvolutionSwordData>(evolution.after_id,
                                                                 [self = Ref(this), reply, evolution] {
                                                                     if (self)
                                                                         self->applyRankUp(evolution, reply);
                                                                 }),
                                     inToken);
    }
}

void ConquestResultPopup::applyRankUp(const REvolution& inEvolution, const PartyGetWaitPartyInfo& inParty)
{
    // The reply describes the whole party, so one update is enough. With rank-ups for serial ids 7
    // and 12, the one for 7 updates the store and so all rows; the one for 12 changes at most the
    // leader's figure.
    if (inEvolution.serial_id == m_arguments->Evolution.front().serial_id)
        store().UpdateData(inParty.party, inParty.sword, inParty.equip, inParty.artifact);
    // Compared by serial id, as the sword id is different after a rank-up.
    if (m_leaderData && inEvolution.serial_id == m_leaderData->SerialId)
        placeLeader(m_rankUpLeader);
}

Task<> ConquestResultPopup::waitForTap(CancellationToken inToken)
{
    setTappable(true);
    // Listening begins here, so a tap made earlier, such as one that ended the count, does not
    // pass this step.
    co_await m_screenButton->Clicked().Next(inToken);
    setTappable(false);
}

void ConquestResultPopup::setTappable(bool inIsTappable)
{
    m_screenButton->SetInteractable(inIsTappable);
    m_tapMarkGO->SetActive(inIsTappable);
    if (inIsTappable)
        MorvekSceneManager::Instance()->ForceUnlockWallMask(); // home holds it for all of its steps
}

}
