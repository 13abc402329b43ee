// Using an item: one request, the rows play what it did, and then the store takes the reply.

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Api/Repository/Swords/SupplyApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Supply/ScrollviewSupply.h"
#include "Scripts/Common/Supply/SupplyKonpeitouPopup.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/StatusUp/StatusUpPopup.h"
#include "Scripts/Records/Swords/SupplyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmPauseScope.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"

namespace Morvek {

namespace {

constexpr std::string_view JINGLE = "Sounds/SE/Supply/FatigueItem";

// A sword that the reply doesn't name flashes as it is.
Task<> flash(SupplySwordItem& ioRow, const AbstractSupplyItemApi& inReply, CancellationToken inToken)
{
    // Both the row's own state and the reply's record are rated as those of a waiting sword, so
    // the type that flashes doesn't depend on the sword's present party status.
    constexpr int WAITING = int(PartyStatusType::Waiting);
    SwordData::Fatigue fatigue = ioRow.Sword()->GetFatigue(WAITING);
    if (const RSwordAndEquip* const fed = inReply.sword.Find(ioRow.Sword()->SerialId))
        fatigue = {fed->fatigue, fed->recovered_at, fed->burnout_status, fed->burnout_recovery_at, WAITING};
    return ioRow.DoSingleFatigueAnimation(fatigue.fatigue, SwordData::GetFatigueType(fatigue), inToken);
}

}

// The guards turn away a press during another use, before the popup is open, without a selected
// item or on an empty row. The item is handed on as a shared pointer, so the use keeps the item
// that was selected at the press even if the selection changes while the request runs.
Task<> SupplyPopup::pressSingleButton(Ref<SupplySwordItem> inRow, CancellationToken inToken)
{
    if (m_isUsingItem || !IsOpened() || !m_currentItemSelected || !inRow->Sword())
        return {};
    // Candy first asks for an amount in a popup of its own. The use begins only after the answer,
    // so m_isUsingItem isn't set yet while that popup is open.
    if (m_currentTabType == Tab::Konpeitou)
        return openKonpeitouPopup(inRow, m_currentItemSelected, inToken);
    return singleFatigueProcess(inRow, m_currentItemSelected, inToken);
}

Task<> SupplyPopup::pressPartyButton(CancellationToken inToken)
{
    if (m_isUsingItem || !IsOpened() || !m_currentItemSelected)
        return {};
    if (m_currentTabType == Tab::Recovery)
        return partyRecoverProcess(m_currentItemSelected, inToken);
    return partyFatigueProcess(m_currentItemSelected, inToken);
}

// The caller must keep the result in a named local for the whole use: its destructor is the end of
// the use, and a dropped result would free the buttons at once. As a local it also runs when a
// request throws, so the flag can't stay set after a failure.
Finally SupplyPopup::beginUse()
{
    m_isUsingItem = true;
    updateSwordPartyByItem();
    // The popup's destroy token is captured at the start and asked at the end. Once it is
    // cancelled, neither the store nor the rows are updated from here.
    return Finally([this, token = DestroyToken()] {
        m_isUsingItem = false;
        if (token.IsCancelled())
            return;
        // The store comes before the rows, because the rows judge the item by the stored sword. In
        // the other order a sword that has just reached its highest level would be judged by its
        // old experience.
        storeRaisedSword();
        updateSwordPartyByItem();
    });
}

Task<> SupplyPopup::singleFatigueProcess(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem,
                                         CancellationToken inToken)
{
    // Declared before the end of the use, and so released after it: input comes back only when the
    // flag is reset and the rows are up to date.
    const InputLock lock;
    const Finally end = beginUse();
    const int serialId = inRow->Sword()->SerialId;
    const int itemId = inItem->ItemData.ItemId;
    AbstractSupplyItemApi reply;
    // Items against burnout have a request of their own. For Recover the flag tells what the first
    // argument is: true with a sword's serial id here, false with a party number in
    // partyFatigueProcess.
    if (inItem->ItemData.EffectType() == ItemData::EffectType::BURNOUT)
        reply = co_await SupplyApiRepository::Inject(serialId, itemId, inToken);
    else
        reply = co_await SupplyApiRepository::Recover(serialId, itemId, true, inToken);

    // The new amount is drawn as soon as the reply is in, before sound and animation.
    refreshAmount(*inItem);
    if (ItemData::IsNotPlayVoiceItem(itemId) || itemId == ItemData::ID_BURNOUT_POWDER)
        co_await playJingle(inToken);
    else
        co_await playSwordVoice(inRow->Sword()->SwordId, VoiceCategory::FORMATION_RECOVERY, inToken);
    // The row plays the change from its old values, so the flash has to end before UpdateData
    // writes the new ones.
    co_await flash(*inRow, reply, inToken);
    inToken.ThrowIfCancelled();
    m_swordPartyData->UpdateData({}, reply.sword, reply.equip);
}

Task<> SupplyPopup::partyFatigueProcess(Shared<SupplyItem> inItem, CancellationToken inToken)
{
    const InputLock lock;
    const Finally end = beginUse();
    const int itemId = inItem->ItemData.ItemId;
    // Recover takes the party number converted by FromZero, while Repair is given CurrentPartyId
    // as it is.
    const SupplyRecoverApi reply =
        co_await SupplyApiRepository::Recover(m_arguments->CurrentPartyId.FromZero(), itemId, false, inToken);

    refreshAmount(*inItem);
    // The leader speaks for the party, and only for the two lunch boxes below. Other items, or a
    // party whose leader isn't found, get the jingle.
    const Shared<SwordBaseData> leader =
        m_swordPartyData->GetSwordBySerialId(m_swordPartyData->GetParty(m_arguments->CurrentPartyId).LeaderSerialId());
    if (leader && itemId == ItemData::ID_LUNCH_BOX_)
        co_await playSwordVoice(leader->SwordId, VoiceCategory::FORMATION_RECOVERY_BIG_ALL, inToken);
    else if (leader && itemId == ItemData::ID_GORGEOUS_LUNCH_BOX)
        co_await playSwordVoice(leader->SwordId, VoiceCategory::FORMATION_RECOVERY_MAX_ALL, inToken);
    else
        co_await playJingle(inToken);

    // The rows flash one after the other, since each is awaited inside the loop. Empty rows are
    // skipped because flash reads the row's sword unchecked. The store takes the reply only after
    // the last row.
    for (const Ref<SupplySwordItem>& row : m_supplySwordItemList) {
        if (row->Sword())
            co_await flash(*row, reply, inToken);
        inToken.ThrowIfCancelled();
    }
    m_swordPartyData->UpdateData({}, reply.sword, reply.equip);
}

Task<> SupplyPopup::openKonpeitouPopup(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem, CancellationToken inToken)
{
    const Ref<SupplyKonpeitouPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Supply::SUPPLY_KONPEITOU,
        Make<SupplyKonpeitouPopupArguments>(inRow->Sword(), inItem, m_saveThumbnailTemplateComponent), inToken);
    // No answer means that nothing is used and no request is sent.
    if (const std::optional<int> amount = co_await popup->AnswerAsync(inToken))
        co_await useKonpeitouProcess(inRow, inItem, *amount, inToken);
}

Task<> SupplyPopup::useKonpeitouProcess(Ref<SupplySwordItem> inRow, Shared<SupplyItem> inItem, int inAmount,
                                        CancellationToken inToken)
{
    // No InputLock is taken here, unlike in the fatigue uses: the skip button is handed to the
    // animation, and m_isUsingItem alone turns away further uses.
    const Finally end = beginUse();
    const Shared<SwordBaseData> sword = inRow->Sword();
    const SupplyAddExpApi reply =
        co_await SupplyApiRepository::AddExp(sword->SerialId, inItem->ItemData.ItemId, inAmount, inToken);
    // Kept aside rather than stored, so that the animation and the popups below still start from
    // the old sword. The end of the use stores it, also when one of these steps throws.
    m_raisedSword = reply.sword;
    refreshAmount(*inItem);
    co_await inRow->DoSingleKonpeitouAnimation(m_konpeitouSkipButton, reply, inToken);

    // The animation takes time, so the popup may have been closed meanwhile; the same question is
    // asked again before the rank-up. Growth is shown first and must be closed before the
    // evolution starts.
    if (reply.parameter_up && IsOpened()) {
        const auto arguments =
            Make<StatusUpArguments>(StatusUpArguments::Entries {{sword, *reply.parameter_up}}, false);
        co_await PopupManager::Instance()
            ->Create(PopupInfoConstants::System::STATUS_UP, arguments, inToken)
            .UntilClosed(inToken);
    }
    if (reply.evolution && IsOpened())
        co_await rankUpProcess(reply.evolution->after_id, inToken);
}

Task<> SupplyPopup::rankUpProcess(int inAfterSwordId, CancellationToken inToken)
{
    // Holds the background music until this coroutine ends, so the pause covers both the effect
    // and the story scene.
    const BgmPauseScope silence(inToken);
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::RANK_UP, inToken);
    MorvekSoundManager::StopAllVoices();
    co_await AdvManager::PlayAdv(Make<AdvEvolutionSwordData>(inAfterSwordId), inToken);
}

Task<> SupplyPopup::partyRecoverProcess(Shared<SupplyItem> inItem, CancellationToken inToken)
{
    const InputLock lock;
    const Finally end = beginUse();
    const SupplyRepairApi reply =
        co_await SupplyApiRepository::Repair(m_arguments->CurrentPartyId, inItem->ItemData.ItemId, inToken);
    // Sent right after the reply, so listeners hear of it before the animations run and before the
    // store has the healed swords.
    m_onSupplyUpdateItemSubject.Send();
    refreshAmount(*inItem);

    std::vector<Task<>> rows;
    for (const Ref<SupplySwordItem>& row : m_supplySwordItemList) {
        // Only rows whose sword is named in the reply are animated; empty rows and other swords
        // get no task. WhenAll then waits for them together, not in turn as with food.
        if (const RSwordAndEquip* const healed = row->Sword() ? reply.sword.Find(row->Sword()->SerialId) : nullptr)
            rows.push_back(row->DoSingleRecoverAnimation(*healed, reply.equip, inToken));
    }
    co_await WhenAll(std::move(rows));
    inToken.ThrowIfCancelled();
    // Soldier counts are written to the equipment that the party data holds, found by serial id; a
    // record without a match is passed over.
    for (const auto& [serialId, record] : reply.equip) {
        if (const Shared<EquipBaseData> equip = FindBySerialId(m_swordPartyData->EquipList, record.serial_id))
            equip->UpdateSoldierData(record.soldier);
    }
    m_swordPartyData->UpdateData({}, reply.sword, reply.equip);
}

void SupplyPopup::refreshAmount(SupplyItem& ioItem)
{
    ioItem.UpdateBeforeAfterAmountData();
    m_scrollview->Redraw();
}

void SupplyPopup::storeRaisedSword()
{
    // Taking the value out leaves the member empty, so a second call, such as one at closing after
    // the use has ended, stores nothing twice.
    const Maybe<RSwordAndEquip> sword = std::exchange(m_raisedSword, {});
    if (!sword)
        return;
    OrderedMap<int, RSwordAndEquip> swords;
    swords.Set(sword->serial_id, *sword);
    m_swordPartyData->UpdateData({}, swords);
}

Task<> SupplyPopup::playJingle(CancellationToken inToken)
{
    // The old sound stops before the load, so it doesn't run on while the new clip is fetched. The
    // task ends once the jingle has started, not when it is over.
    stopSound();
    m_sound = MorvekSoundManager::PlayJingle(
        co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(AssetPathUtil::GetSEWavPath(JINGLE), inToken));
}

Task<> SupplyPopup::playSwordVoice(int inSwordId, int inCategory, CancellationToken inToken)
{
    stopSound();
    const std::string path = VoicePathUtil::GetVoicePath(VoicePathUtil::FORMATION, inSwordId, inCategory, 1);
    if (path.empty())
        co_return;
    // A sword's voices travel in one bundle: only one that nobody else had loaded may go again.
    const std::vector<std::string> unload =
        AssetBundleManager::Instance()->GetAssetsToUnloadFromAssetList(std::array {Asset(path)});
    m_sound = MorvekSoundManager::PlayVoice(
        co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(path, inToken), {}, true);
    if (!m_sound)
        co_return;
    // The bundle must stay loaded while the voice plays, so it is unloaded on the Stopped status.
    // The list is captured by value because this coroutine has ended by then.
    answer(m_sound->OnStatusChangedObservable(), [unload](AudioStatusType status) {
        if (status == AudioStatusType::Stopped)
            AssetBundleManager::Instance()->BundleListUnload(unload);
    });
}

void SupplyPopup::stopSound()
{
    // The member is cleared before Stop, so whatever answers the status change already finds no
    // current sound.
    if (const Ref<SimpleAudioComponent> sound = std::exchange(m_sound, nullptr))
        sound->Stop();
}

}
