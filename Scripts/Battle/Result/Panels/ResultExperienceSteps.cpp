// What the experience panel plays, one step after another.

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/PartyApiRepository.h"
#include "Scripts/Api/Repository/Records/PartyApi.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Battle/Result/CurrentSortie.h"
#include "Scripts/Battle/Result/Panels/ResultExperience.h"
#include "Scripts/Battle/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Battle/Result/ResultHolder.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/GuideUtil.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/Popups/StatusUp/StatusUpPopup.h"
#include "Scripts/Common/Sound/BgmPauseScope.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Story/AdvManager.h"
#include "Scripts/Story/Records/AdvSwordData.h"

namespace Morvek {

namespace {

constexpr GuideCategory BATTLE_RESULT_GUIDES {31};
constexpr int GUIDE_OF_RENAMING = 47;

}

// Starts the voice and the level-up display without waiting for them, then deals with the guide.
// If the guide explains renaming, the rename effects are played to their end before the fox
// speaks; otherwise they start at once and run beside whatever follows.
Task<> ResultExperience::StartExperienceProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    if (m_mvpVoiceClip)
        MorvekSoundManager::PlayVoice(m_mvpVoiceClip, {}, true);
    if (m_arguments->Player().is_level_up) {
        m_dorvanLevelUpText->SetText(
            Format(LocalizationKeys::BATTLE::RESULT::EXPERIENCE_LEVEL_UP_MONEY, m_arguments->Player().level_up_money));
        m_dorvanLevelUpEffectGO->SetActive(true);
    }

    const Maybe<RGuide>& guide = m_arguments->Guide();
    const bool explainsRenaming = guide && guide->guide_no == GUIDE_OF_RENAMING;
    // Nobody waits for these effects, so they run on the component's own token and end with it,
    // not with the caller's.
    if (!explainsRenaming)
        playRenameEffects(DestroyToken()).Forget();
    if (!guide || guide->category != BATTLE_RESULT_GUIDES)
        co_return;
    if (explainsRenaming)
        co_await playRenameEffects(linked.Token());
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::Create(GuideUtil::GetGuideMessages(guide)),
                                                           linked.Token());
}

// Joins the effects of the rows that ask for one, so they play together and the task ends with the
// last.
Task<> ResultExperience::playRenameEffects(CancellationToken inToken)
{
    std::vector<Task<>> effects;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList) {
        if (row->ShouldPlayUsageScoreRenameEffect())
            effects.push_back(row->PlayUsageScoreRenameEffect(inToken));
    }
    return WhenAll(std::move(effects));
}

// Runs the count only if some sword has gained experience, and waits for a closing tap in either
// case.
Task<> ResultExperience::StartCalculateExperienceProcess(CancellationToken inToken)
{
    // One entry for each row, so an index here is also the index of the row. A slot without a
    // sword keeps its default entry.
    std::vector<ExperienceData> list(m_swordItemList.size());
    for (size_t slot = 0; slot < list.size(); ++slot) {
        // The sword already holds its new total, so the gain is taken off to find the start: 500
        // with a gain of 120 counts up from 380.
        if (const Shared<SwordBaseData> sword = swordAt(slot))
            list[slot] = {sword->SwordId, getSwordExpInt(*sword), sword->Exp - getSwordExpInt(*sword)};
    }
    if (std::ranges::any_of(list, [](const ExperienceData& data) { return data.GetExp != 0; })) {
        CancellationSource counting {inToken};
        // A race between a tap and the count; whichever ends first lets the method go on.
        co_await WhenAny({m_screenButton->WaitForClick(counting.Token()), countUp(std::move(list), counting.Token())});
        // A cancelled panel must leave here, before the counter is completed.
        inToken.ThrowIfCancelled();
        m_counter.CompleteCounter();
        // Ends the loser of the race: the wait for a tap, or what is left of the count.
        counting.Cancel();
        co_await NextFrame(inToken); // the tap that skipped is not the one that goes on
    }
    co_await m_screenButton->WaitForClick(inToken);
}

// The pause after the count belongs to this task, so a tap can skip it as well. It runs on
// unscaled time.
Task<> ResultExperience::countUp(std::vector<ExperienceData> inList, CancellationToken inToken)
{
    const auto show = [this](size_t row, const LevelProgress& progress, bool isLevelUp) {
        m_swordItemList[row]->UpdateExpCounter(progress, isLevelUp);
    };
    co_await m_counter.StartCounter(*this, inList, show, inToken);
    co_await Delay(m_waitCountUpBetweenFinishAndComplete, inToken, {.isScaled = false});
}

// Waits for the popup with the gains, then shows every row afresh from the sword it holds and
// changes the best sword's picture, so the panel is up to date when the tap is awaited.
Task<> ResultExperience::ParameterUpProcess(CancellationToken inToken)
{
    co_await StatusUpPopup::ShowGains(m_arguments->Player().parameter_up, inToken);

    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        row->Show(Shared(row->SwordDataRef()), false);
    setMvpSword(m_parameterUpMvpPicture);
    co_await m_screenButton->WaitForClick(inToken);
}

// Asks for the party before the first story but stores it after the last, so the store keeps the
// earlier swords while the stories play. The stories run one after another, in the order of the
// reply.
Task<> ResultExperience::RankUpProcess(CancellationToken inToken)
{
    {
        // The music is paused for the request, the effect and the stories; the block ends before
        // the wait for a tap, and the pause with it.
        const BgmPauseScope silence(inToken);
        const PartyGetSallyPartyInfoApi reply = co_await PartyApiRepository::GetSallyPartyInfo(inToken);
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::RANK_UP, inToken);
        for (const REvolution& evolution : m_arguments->Player().evolution) {
            MorvekSoundManager::StopAllVoices();
            // Holds a Ref and tests it, as the panel may be gone when the story completes; then
            // nothing is done.
            const auto onComplete = [self = Ref(this), evolution] {
                if (self)
                    self->onRankedUp(evolution);
            };
            co_await AdvManager::PlayAdv(Make<AdvEvolutionSwordData>(evolution.after_id, onComplete), inToken);
        }
        storeRankedUpSwords(reply);
    }
    co_await m_screenButton->WaitForClick(inToken);
}

// Called as one story completes, so it handles that sword alone: its place in the list of defeated
// swords, the best sword's picture and the secretary.
void ResultExperience::onRankedUp(const REvolution& inEvolution)
{
    PlayerData& player = PlayerData::Current();
    if (player.IsSelectEventSally())
        CurrentSortie::RemoveDefeated(inEvolution.serial_id);
    if (isMvp(inEvolution.serial_id))
        setMvpSword(m_rankUpMvpPicture);

    const Shared<SwordBaseData> sword = CurrentSortie::Store().GetSwordBySerialId(inEvolution.serial_id);
    // The player's data keep the secretary's id and health apart from the store, so they are set
    // here too. The serial id stays the same through a rank-up; only the sword id becomes
    // after_id.
    if (sword && player.secretary_serial_id == inEvolution.serial_id) {
        player.secretary = inEvolution.after_id;
        player.secretary_hp = sword->Hp;
        player.secretary_hp_max = sword->HpMax;
    }
}

// The reply covers more than is needed: only the swords that ranked up, and the equipment they
// carry, are picked out and stored.
void ResultExperience::storeRankedUpSwords(const PartyGetSallyPartyInfoApi& inReply) const
{
    OrderedMap<int, RSwordAndEquip> swords;
    OrderedMap<int, REquip> equipment;
    for (const REvolution& evolution : m_arguments->Player().evolution) {
        const RSwordAndEquip& sword = swords.Set(evolution.serial_id, inReply.sword.Get(evolution.serial_id));
        for (const auto serialId :
             {sword.equip_serial_id1, sword.equip_serial_id2, sword.equip_serial_id3, sword.equip_serial_id4}) {
            // An empty slot, whether unset or 0, fails this test, so only real ids are
            // dereferenced and looked up.
            if (serialId > 0)
                equipment.Set(*serialId, inReply.equip.Get(*serialId));
        }
    }
    SwordPartyData& store = CurrentSortie::Store();
    // The equipment goes in before the swords that name it by serial id.
    store.UpdateEquipData(equipment, true, true, false);
    store.UpdateData({}, swords, {}, {}, {}, false, true);
}

// Starts all the fades together and ends with the slowest of them. The player's info fades only on
// request; the other groups always do.
Task<> ResultExperience::PlayEndExperienceAnimation(bool inHideDorvanInfo, CancellationToken inToken)
{
    if (!m_canPlayChangeStatusEffect)
        return {};
    const auto fadeOut = [](const Ref<CanvasGroup>& group) {
        return Tweens::Fade(*group, 0, ResultExperienceItem::FADE_SECONDS);
    };
    std::vector<Task<>> fades;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        fades.push_back(row->PlayEndAnimation(inToken));
    for (const Ref<CanvasGroup>& group : {m_partyNameCanvasGroup, m_expCanvasGroup, m_titleCanvasGroup})
        fades.push_back(fadeOut(group)->Wait(inToken));
    if (inHideDorvanInfo)
        fades.push_back(fadeOut(m_dorvanCanvasGroup)->Wait(inToken));
    // Only this fade follows the player's speed setting, so it can end at another moment than the
    // rest.
    fades.push_back(SpeedStream::OfPlayerSetting().Drive(fadeOut(m_mvpCanvasGroup))->Wait(inToken));
    return WhenAll(std::move(fades));
}

Task<> ResultExperience::PlayStartStatusAnimation(CancellationToken inToken)
{
    if (!m_canPlayChangeStatusEffect)
        return {};
    std::vector<Task<>> fades;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        fades.push_back(row->PlayStartStatusAnimation(inToken));
    return WhenAll(std::move(fades));
}

// Puts the rows and groups straight into the state that the two animations lead to, each row
// closing its experience before it takes on its status.
void ResultExperience::SetStatusUI(bool inHideDorvanInfo)
{
    for (const Ref<ResultExperienceItem>& row : m_swordItemList) {
        row->SetExperienceEnd();
        row->SetStartStatus();
    }
    for (const Ref<CanvasGroup>& group :
         {m_partyNameCanvasGroup, m_expCanvasGroup, m_titleCanvasGroup, m_mvpCanvasGroup})
        group->SetAlpha(0);
    // Written in both cases, so info that an earlier fade left at 0 comes back when it isn't to be
    // hidden.
    m_dorvanCanvasGroup->SetAlpha(inHideDorvanInfo ? 0 : 1);
    // From here on both animations return at once, so a late call can't start the fades again.
    m_canPlayChangeStatusEffect = false;
}

}
