/*
 * Shows the player's and the swords' gains after a fight and plays the stories of swords that
 * reached a new form. Counting races against a tap: whichever comes first, the rows end on their
 * final values and a further tap is awaited. Rank-ups are booked one by one as their stories
 * complete, and the new forms are stored together after the last of them.
 */
#include "Scripts/Scenes/QuestMap/Result/Panels/AbstractResultExperience.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/Sound/BgmPauseScope.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(AbstractResultExperience, m_partyNameText, m_expBaseText, m_scrollviewSwordSettings, m_swordPrefab, m_screenButton,
     m_dorvanLevelText, m_dorvanNameText, m_dorvanLevelUpText, m_expPlayerText, m_dorvanMeter, m_dorvanLevelUpEffectGO,
     m_mvpPosGO, m_waitCountUpBetweenFinishAndComplete)

void AbstractResultExperience::showPlayer(int inGetExp)
{
    const PlayerData& player = PlayerData::Current();
    m_dorvanNameText->SetText(player.UserName);
    m_dorvanLevelText->SetText(std::to_string(player.level));
    m_dorvanMeter->MeterMainImage().SetFill(PlayerLevelFill());
    m_expPlayerText->SetText(StringExtensions::ToComma(inGetExp));
}

void AbstractResultExperience::showLevelUp(int inMoney)
{
    m_dorvanLevelUpText->SetText(Format(LocalizationKeys::BATTLE::RESULT::EXPERIENCE_LEVEL_UP_MONEY, inMoney));
    m_dorvanLevelUpEffectGO->SetActive(true);
}

void AbstractResultExperience::setMvpSword(const SwordPicture& inPicture)
{
    // A picture without a prefab leaves the previous one standing; otherwise the old one is
    // destroyed first, so that two never share the place.
    if (!inPicture.prefab)
        return;
    Destroy(m_currenMvpSwordGO);
    m_currenMvpSwordGO = &inPicture.Place(*m_mvpPosGO);
}

Task<> AbstractResultExperience::countExperience(std::vector<ExperienceData> inList, CancellationToken inToken)
{
    // If nobody gained experience there is nothing to skip, and a single tap goes on.
    if (std::ranges::any_of(inList, [](const ExperienceData& data) { return data.GetExp != 0; })) {
        CancellationSource counting {inToken};
        co_await WhenAny(
            {m_screenButton->WaitForClick(counting.Token()), countUp(std::move(inList), counting.Token())});
        // The race can also end because the caller cancelled; then the rows are left alone.
        // Otherwise the counter jumps to its end before the loser of the race is cancelled, so a
        // skipped count does not stop halfway.
        inToken.ThrowIfCancelled();
        m_counter.CompleteCounter();
        counting.Cancel();
        co_await NextFrame(inToken); // the tap that skipped is not the one that goes on
    }
    co_await m_screenButton->WaitForClick(inToken);
}

Task<> AbstractResultExperience::countUp(std::vector<ExperienceData> inList, CancellationToken inToken)
{
    const auto show = [this](size_t row, const LevelProgress& progress, bool isLevelUp) {
        m_swordItemList[row]->UpdateExpCounter(progress, isLevelUp);
    };
    co_await m_counter.StartCounter(*this, inList, show, inToken);
    // Part of the race, so a tap cuts this pause short too. It is unscaled, so a changed time
    // scale does not alter it.
    co_await Delay(m_waitCountUpBetweenFinishAndComplete, inToken, {.isScaled = false});
}

Task<> AbstractResultExperience::playRankUps(std::vector<REvolution> inEvolutions, CancellationToken inToken)
{
    {
        // The inner block ends the music's pause before the last tap is awaited.
        const BgmPauseScope silence(inToken);
        // Fetched before the stories, yet stored only after them; a cancellation in between leaves
        // the new forms unstored. An empty list would still play the effect, so call this only
        // with evolutions.
        const PartyGetSallyPartyInfoApi reply = co_await PartyApiRepository::GetSallyPartyInfo(inToken);
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::RANK_UP, inToken);
        for (const REvolution& evolution : inEvolutions) {
            MorvekSoundManager::StopAllVoices();
            // Copies the evolution and tests self, because the story may call back after this
            // panel has gone.
            const auto onComplete = [self = Ref(this), evolution] {
                if (self)
                    self->onRankedUp(evolution);
            };
            co_await AdvManager::PlayAdv(Make<AdvEvolutionSwordData>(evolution.after_id, onComplete), inToken);
        }
        CurrentSortie::StoreNewForms(inEvolutions, reply);
    }
    co_await m_screenButton->WaitForClick(inToken);
}

// The default books into the current sortie; a subclass can override it to book elsewhere.
void AbstractResultExperience::onRankedUp(const REvolution& inEvolution) { CurrentSortie::BookRankUp(inEvolution); }

}
