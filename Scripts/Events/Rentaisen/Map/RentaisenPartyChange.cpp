/*
 * Lets the player look through the parties between two battles and swap the one that fights. A
 * press ends in onPressPartyChangeButton, which either previews the party through partyChange or
 * commits it through executeChangeBattleParty, with an item popup in between for a party whose
 * status is Impossible. The IsSelected flags of the buttons tell which preview is open, while
 * m_selectedPartyId is the party that really fights and changes here only after the request has
 * been answered. closePartyChange leaves without a decision and puts the fighting party back on
 * show.
 */
#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenMapUi.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Colors/ColorTag.h"
#include "Scripts/Widgets/MorvekText.h"

// The part of the panel in which another party takes over. The first press on a party shows it, the second decides.
namespace Morvek {

namespace {

using Status = RentaisenData::PartyChangeStatus;
namespace ResultTerms = LocalizationKeys::BATTLE::RESULT;

// Each half of the change takes this long. The fades run one after the other, so the whole change
// lasts 0.3 seconds.
constexpr float CROSS_FADE_SECONDS = 0.15f;

std::string numeralOf(PartyPlace inParty)
{
    // The table is read with the number counted from one, so the first party takes entry 1, not
    // entry 0.
    return TextData::Common::KANJI_NUM_ARRAY[size_t(inParty.Number().FromOne())];
}

std::string asWarning(const std::string& inText)
{
    const Color colour =
        ColorManager::Instance()->GetTextColorByFontName(MorvekText::SYSTEM_FONT, MorvekColorTextEnum::Negative);
    return WithColorTag(inText, colour);
}

}

// Puts the buttons back to their unpressed state, except that of inExcept. An empty inExcept
// equals no party, so then every button is reset.
void RentaisenMapUi::resetPartySelectButton(std::optional<PartyPlace> inExcept)
{
    for (int index = 0; index < int(m_partyChangeButtonList.size()); ++index) {
        // The place in the list is the party counted from zero, whereas the status is asked for by
        // the number counted from one: button 2 belongs to party number 3.
        const PartyPlace party(index);
        if (party == inExcept)
            continue;
        PartyChangeButton& button = m_partyChangeButtonList[size_t(index)];
        const Status status = m_rentaisenData->Party.Get(party.Number().FromOne());
        button.IsSelected = false;
        // The party that already fights and an empty one can't be chosen. An Impossible one stays
        // pressable, because its button is the way to the resurrection popup.
        button.m_button->SetInteractable(party != m_selectedPartyId && status != Status::PartyEmpty);
        button.m_text->SetText(Format(status == Status::Impossible ? ResultTerms::BUTTON_TEAM_RESSURECTION
                                                                   : ResultTerms::BUTTON_TEAM_SELECT,
                                      numeralOf(party)));
    }
}

// Not a coroutine itself: labels and flags change during the call, and the task handed back is
// that of the step chosen.
Task<> RentaisenMapUi::onPressPartyChangeButton(PartyPlace inParty, CancellationToken inToken)
{
    PartyChangeButton& button = m_partyChangeButtonList[size_t(inParty.FromZero())];
    const Status status = m_rentaisenData->Party.Get(inParty.Number().FromOne());
    if (button.IsSelected)
        return status == Status::Impossible ? executePopupRessurect(inParty, inToken)
                                            : executeChangeBattleParty(inParty, false, inToken);
    // The other buttons lose their selection first, so at most one is selected and a press on a
    // second party previews it instead of deciding.
    resetPartySelectButton(inParty);
    button.m_text->SetText(status == Status::Impossible ? ResultTerms::BUTTON_SAIHAI_USE
                                                        : LocalizationKeys::COMMON::TEXT::COMMON_DECIDE);
    button.IsSelected = true;
    return partyChange(inParty, inToken);
}

Task<> RentaisenMapUi::closePartyChange(CancellationToken inToken)
{
    // Must be read before resetPartySelectButton, which clears the flags it looks at.
    const bool isAnotherShown =
        std::ranges::any_of(m_partyChangeButtonList, [](const PartyChangeButton& button) { return button.IsSelected; });
    setMainButtonsActive(true);
    resetPartySelectButton({});
    // With no preview open the fighting party is still on show, so there is nothing to fade and an
    // empty task is enough.
    return isAnotherShown ? partyChange(m_selectedPartyId, inToken) : Task<>();
}

// Shows inParty without making it the fighting party. The preview line-up only covers the change:
// m_party takes over the same party at the end and the preview goes back to alpha 0, ready for the
// next press.
Task<> RentaisenMapUi::partyChange(PartyPlace inParty, CancellationToken inToken)
{
    const InputLock lock;
    m_previewParty->ShowParty(inParty);
    m_previewParty->SetX(0);
    co_await Tweens::MakeSequence()
        ->Append(m_party->Fade(0, CROSS_FADE_SECONDS))
        ->Append(m_previewParty->Fade(1, CROSS_FADE_SECONDS))
        ->Wait(inToken);
    // Fill m_party while it is still faded out, then swap the alphas without a pause, so that the
    // same party stays in view.
    m_party->ShowParty(inParty);
    m_party->SetAlpha(1);
    m_previewParty->SetAlpha(0);
}

Task<> RentaisenMapUi::executeChangeBattleParty(PartyPlace inParty, bool inUsesResetItem, CancellationToken inToken)
{
    // Lives as long as the coroutine, so it also covers the wait for the reply.
    const InputLock lock;
    // 0 stands for a change without an item. PartyResetItem is touched only when one is used.
    const int itemId = inUsesResetItem ? m_rentaisenData->PartyResetItem->consumable_id : 0;
    const ChangeBattlePartyApi reply = co_await PartyApiRepository::ChangeBattleParty(inParty, itemId, inToken);
    // Everything from here on needs the reply. If the request throws, the fighting party, the
    // sally data and the buttons stay as they were.
    m_rentaisenData->SetChangeBattlePartyParameter(reply);
    m_selectedPartyId = inParty;
    IQuestMap::Instance()->SallyData().CreatePartyForSally(inParty);
    updateItemAmount();
    setMainButtonsActive(true);
    setPartyLeaderStatusView();
}

Task<> RentaisenMapUi::executePopupRessurect(PartyPlace inParty, CancellationToken inToken)
{
    const std::string party = Format(LocalizationKeys::SWORD::TEXT::PARTY_FORMAT_NAME, numeralOf(inParty));
    const auto arguments = Make<SingleItemUsePopupArguments>(
        LocalizationKeys::EVENT::RENTAISEN::BATON_CONFIRM,
        Format(LocalizationKeys::EVENT::RENTAISEN::PARTY_RESURRECTION, asWarning(party)),
        m_rentaisenData->PartyResetItem->consumable_id, "", true, true, 1);
    const Ref<SingleItemUsePopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::ItemUse::SINGLE_ITEM_USE, arguments, inToken);
    // The amounts on the panel are renewed when the popup reports a purchase, even if the player
    // then declines.
    answer(popup->OnPurchaseRefreshObservable(), &RentaisenMapUi::updateItemAmount);
    // A popup closed without an answer counts as a no, and the preview stays open.
    if ((co_await popup->AnswerAsync(inToken)).value_or(false))
        co_await executeChangeBattleParty(inParty, true, inToken);
}

// The old party claps hands with the new one, and leaves. The preview shows the new one.
Task<> RentaisenMapUi::startPartyChangeEffect(CancellationToken inToken)
{
    const InputLock lock;
    const auto sound = [](const char* name) {
        return AssetPathUtil::GetSEPathName(Format("Event/Rentaisen/{}", name), AssetPathUtil::TypeEnum::mp3);
    };
    // The clips are filled by the load below. They are locals of the coroutine, so they outlive
    // the wait.
    Ref<AudioClip> clap, finish, voice;
    std::vector<Asset> assets;
    assets.emplace_back(sound("clap"), clap);
    assets.emplace_back(sound("15_serious_b"), finish);
    // The voice belongs to the leader of m_selectedPartyId, so executeChangeBattleParty has to set
    // the new party before this runs. Without a leader the path stays empty, no voice is loaded,
    // and playLeaderVoice gets an empty clip.
    const Shared<SwordBaseData> leader =
        CurrentSortie::Store().GetSwordBySerialId(CurrentSortie::Party(m_selectedPartyId).LeaderSerialId());
    const std::string voicePath = leader ? VoicePathUtil::GetVoicePath(VoicePathUtil::RENTAISEN, leader->SwordId,
                                                                       VoiceCategory::RENTAISEN_CHANGE_PARTY, 1)
                                         : "";
    if (!voicePath.empty())
        assets.emplace_back(voicePath, voice);
    // Has to be finished before the sequence is built, since the lengths of both sounds set the
    // duration of some steps.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    RentaisenLineUp& leaving = *m_party;
    RentaisenLineUp& coming = *m_previewParty;
    // The preview may still stand at 0 from partyChange, so place, alpha and flash are set anew
    // before it slides in.
    coming.SetX(coming.StartX());
    coming.SetAlpha(0);
    coming.SetFlash(0);
    const float clapSeconds = clap->Length();
    const Shared<Sequence> change = Tweens::MakeSequence();
    // Append waits for the step before it, Join runs beside it. The fade in thus takes the same
    // 0.2 seconds as the first move of the new party, and the fade out goes with the old party's
    // last move.
    change->Append(leaving.Move(-10, 0.2f)->SetEase(Ease::InCubic))
        ->Append(coming.Move(-100, 0.2f)->SetEase(Ease::OutCubic))
        ->Join(coming.Fade(1, 0.2f))
        ->Append(leaving.Move(5, clapSeconds)->SetEase(Ease::OutCubic))
        ->Append(coming.Move(-130, clapSeconds)->SetEase(Ease::OutCubic))
        ->AppendCallback([clap] { MorvekSoundManager::PlaySe(clap); })
        ->Append(leaving.Move(-507, 0.2f)->SetEase(Ease::InCubic))
        ->Join(leaving.Fade(0, 0.2f))
        ->Append(coming.Move(0, 0.2f)->SetEase(Ease::OutCubic))
        ->Append(coming.Flash(1, 0.1f))
        ->AppendInterval(0.1f)
        ->AppendCallback([finish] { MorvekSoundManager::PlaySe(finish); })
        ->Append(coming.Flash(0, finish->Length()));
    // Ends when both the movement and the voice are over, so a long line keeps the input locked
    // after the line-ups have come to rest.
    co_await WhenAll({playLeaderVoice(voice, inToken), change->SetTarget(this)->Wait(inToken)});
}

Task<> RentaisenMapUi::playLeaderVoice(Ref<AudioClip> inVoice, CancellationToken inToken)
{
    // The pause comes before the checks, so this takes half a second even when there is no voice
    // or voices are turned off.
    co_await Delay(0.5, inToken);
    if (!inVoice || !MorvekSoundManager::IsVoiceEnabled())
        co_return;
    // Waits only if playing really began.
    if (MorvekSoundManager::PlayVoice(inVoice, {}, true))
        co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
}

}
