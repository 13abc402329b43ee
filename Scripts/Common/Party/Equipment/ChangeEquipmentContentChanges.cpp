// The half of ChangeEquipmentContent that opens and closes its lists, and carries out what the player chooses.
#include "Engine/Core/Random.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContent.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentModel.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentView.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentItem.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeArtifactScrollViewContent.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollView.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

using Model = ChangeEquipmentContentModel;

// ---- Connections.

void ChangeEquipmentContent::connectSlots()
{
    // Wires one slot's two buttons. The handlers outlive this call and serve whichever sword is
    // shown, so they copy the item, type and slot but ask for the sword only when pressed.
    const auto connect = [this](Ref<ChangeEquipmentItem> item, EquipType type, int slot, auto requestRemoval) {
        answer(item->SelectButton, [=, this](CancellationToken token) { return openList(item, type, slot, token); });
        answer(item->RemoveButton,
               [=, this](CancellationToken token) { return removeProcess(requestRemoval(*currentSword(), token)); });
    };
    // The view must supply at least MAX_EQUIP_SLOT_COUNT items, or at() throws here at the start.
    for (int slot = 0; slot < SwordData::MAX_EQUIP_SLOT_COUNT; ++slot) {
        connect(m_equipmentItemList.at(size_t(slot)), EquipType::Soldier, slot,
                [slot](const SwordBaseData& sword, CancellationToken token) {
                    // The id is read at the press, so it is the item worn at that moment and not
                    // the one worn when the button was connected.
                    return Model::RemoveEquipOrHorse(sword.GetEquipSerialIdArray()[size_t(slot)], sword.SerialId,
                                                     token);
                });
    }
    connect(m_horseItem, EquipType::Horse, 0, [](const SwordBaseData& sword, CancellationToken token) {
        return Model::RemoveEquipOrHorse(sword.HorseSerialId, sword.SerialId, token);
    });
    connect(m_amuletItem, EquipType::Amulet, 0, [](const SwordBaseData& sword, CancellationToken token) {
        return Model::RemoveAmuletItem(sword.SerialId, token);
    });
    for (int slotNo = 1; const Ref<ChangeEquipmentItem>& item : m_artifactItemArray) {
        connect(item, EquipType::Artifact, 0, [slotNo](const SwordBaseData& sword, CancellationToken token) {
            return Model::RemoveArtifact(sword.SerialId, sword.GetArtifactSerialIdBySlot(slotNo), token);
        });
        // Raised only after connecting: the lambda has copied the number by then, so the first
        // item keeps 1, the second 2, and so on.
        ++slotNo;
    }
    answer(m_removeButton,
           [this](CancellationToken token) { return removeProcess(Model::RemoveAll(m_swordSerialId, token)); });
    answer(m_autoEquipButton, &ChangeEquipmentContent::autoEquipProcess);
}

void ChangeEquipmentContent::connectLists()
{
    answer(m_view->OnUnequippedToggleObservable(), &ChangeEquipmentContent::onUnequippedToggle);
    answer(m_closeSelectUiButton, &ChangeEquipmentContent::closeList);

    // Selecting a row only previews its values; executing the choice closes the list and carries
    // it out. Amulets have no preview here, so selecting one carries it out directly.
    const ChangeEquipmentScrollView& equipment = *m_scrollViewChangeEquipment;
    answer(equipment.OnStatusPreviewAndSelectObservable(), &ChangeEquipmentContent::previewEquipment);
    answer(equipment.OnCancelPreviewObservable(), &ChangeEquipmentContent::showStats);
    answer(equipment.OnEquipExecuteObservable(), [this](const EquipChoice& choice, CancellationToken token) {
        return closeListDuring(setSoldierOrHorseProcess(choice, token), token);
    });
    answer(equipment.OnSelectAmuletItemObservable(), [this](int consumableId, CancellationToken token) {
        return closeListDuring(setAmuletItemProcess(consumableId, token), token);
    });

    const ChangeArtifactScrollViewContent& artifacts = *m_scrollViewChangeArtifact;
    answer(artifacts.OnStatusPreviewAndSelectObservable(), &ChangeEquipmentContent::previewArtifact);
    answer(artifacts.OnCancelPreviewObservable(), &ChangeEquipmentContent::showStats);
    answer(artifacts.OnEquipExecuteObservable(), [this](const ArtifactChoice& choice, CancellationToken token) {
        return closeListDuring(setArtifactProcess(choice, token), token);
    });
}

// ---- The lists.

bool ChangeEquipmentContent::isListOpen() const { return m_closeSelectUiButton->GetGameObject().IsActiveSelf(); }

void ChangeEquipmentContent::markOnly(const ChangeEquipmentItem* inItem)
{
    // Inactive items are included, so a hidden slot does not keep an old mark. Null matches no
    // item and thus clears them all.
    for (ChangeEquipmentItem* item : GetGameObject().GetComponentsInChildren<ChangeEquipmentItem>(true))
        item->SetSelected(item == inItem);
}

Task<> ChangeEquipmentContent::openList(Ref<ChangeEquipmentItem> inItem, EquipType inType, int inSlot,
                                        CancellationToken inToken)
{
    m_view->SetTitle(inType);
    // Set without notifying, as otherwise onUnequippedToggle would run for a change the player did
    // not make, and would save and refill a list that is not yet set up.
    m_view->SetUnequippedToggleIsOnWithoutNotify(Model::GetUnequippedToggle(inType));
    m_view->SetActive(true);
    markOnly(inItem.Get());

    const bool isArtifact = inType == EquipType::Artifact;
    // Exactly one of the two is active while a list is open. onUnequippedToggle and redraw tell by
    // this which list they have to serve.
    m_scrollViewChangeArtifact->SetActive(isArtifact);
    m_scrollViewChangeEquipment->SetActive(!isArtifact);
    if (isArtifact)
        m_scrollViewChangeArtifact->ShowArtifactScrollView(m_swordSerialId, m_view->IsToggleOn(),
                                                           m_swordPartyData->ArtifactList());
    else
        m_scrollViewChangeEquipment->ShowEquipmentScrollView(*currentSword(), inType, inSlot);
    // From here on isListOpen is true, even while the list is still sliding in, so a redraw
    // refreshes its rows.
    CellParts::Show(m_closeSelectUiButton, true);

    // Keeps input out until the slide is over.
    const InputLock lock;
    co_await m_view->Slide(inType, inToken);
}

Task<> ChangeEquipmentContent::closeList(CancellationToken inToken) { return closeListDuring({}, inToken); }

// Also when the change fails, the list is gone and the sword is shown as it is.
Task<> ChangeEquipmentContent::closeListDuring(Task<> inChange, CancellationToken inToken)
{
    const InputLock lock;
    // Hidden before the slide, so isListOpen is already false and a redraw leaves the outgoing
    // rows as they are.
    CellParts::Show(m_closeSelectUiButton, false);
    markOnly(nullptr);
    // Drops the preview of the selected row, so that the stats show what is worn even if the
    // change then fails.
    showStats();
    co_await m_view->Slide(EquipType::None, inToken);
    closeScrollViewer();
    // Awaited last, so a failure comes out only after the list has been put away. From closeList
    // the task is empty and there is no change to carry out.
    co_await inChange;
}

void ChangeEquipmentContent::closeScrollViewer()
{
    // Works whether or not a list is open, so starting, hiding and switching swords can all call
    // it. It leaves the slot marks alone; the next redraw clears them in showSlots, as no list is
    // open then.
    m_view->SlideOutAtOnce();
    m_scrollViewChangeEquipment->SetActive(false);
    m_scrollViewChangeArtifact->SetActive(false);
    m_view->SetActive(false);
    CellParts::Show(m_closeSelectUiButton, false);
}

void ChangeEquipmentContent::onUnequippedToggle(bool inIsOn)
{
    // Each list has its own stored setting: Artifact for this one, Horse for the equipment list,
    // whichever type it was opened with. If neither is active, nothing is saved.
    if (m_scrollViewChangeArtifact->IsActive()) {
        Model::SaveUnequippedToggle(EquipType::Artifact, inIsOn);
        m_scrollViewChangeArtifact->UpdateScrollView(inIsOn, m_swordPartyData->ArtifactList());
        showStats(); // no row is selected any more
    } else if (m_scrollViewChangeEquipment->IsActive()) {
        Model::SaveUnequippedToggle(EquipType::Horse, inIsOn);
        m_scrollViewChangeEquipment->SetHorseUnequipped(inIsOn);
    }
}

// ---- The changes.

Task<> ChangeEquipmentContent::setSoldierOrHorseProcess(EquipChoice inChoice, CancellationToken inToken)
{
    // The choice is taken by value because the coroutine outlives the reference its caller was
    // given, and still needs the item after the reply.
    co_await Model::SetEquipOrHorse(inChoice.Equip->SerialId, m_swordSerialId, inChoice.Slot, inToken);
    // Played only after the reply, so a request that fails makes no sound.
    MorvekSoundManager::PlaySe(m_changePartyMemberSound);
    co_await playVoice(inChoice.Equip.Get(), 0, inToken);
    redraw();
}

Task<> ChangeEquipmentContent::setAmuletItemProcess(int inConsumableId, CancellationToken inToken)
{
    // The sword is passed by id, and redraw fetches its record after the reply, so it does not
    // matter if the reply replaced that record.
    co_await Model::SetAmuletItem(m_swordSerialId, inConsumableId, inToken);
    co_await playVoice(nullptr, inConsumableId, inToken);
    redraw();
}

Task<> ChangeEquipmentContent::setArtifactProcess(ArtifactChoice inChoice, CancellationToken inToken)
{
    // A choice that needs no request skips the sound as well, and just draws the sword again.
    // Artifacts have no voice line in either case.
    if (inChoice.NeedsRequest) {
        co_await Model::SetArtifact(m_swordSerialId, inChoice.Artifact->SerialId, inToken);
        MorvekSoundManager::PlaySe(m_changePartyMemberSound);
    }
    redraw();
}

// Removals are silent, and leave an open list open.
Task<> ChangeEquipmentContent::removeProcess(Task<> inRequest)
{
    // The request was built by the caller from the record as it was at the press; here it is only
    // awaited, under the lock.
    const InputLock lock;
    co_await inRequest;
    redraw();
}

Task<> ChangeEquipmentContent::autoEquipProcess(CancellationToken inToken)
{
    const InputLock lock;
    // The toggle counts only if the event option is offered. It is hidden otherwise, and its state
    // must not reach the request.
    co_await Model::AutoSetEquip(m_swordSerialId, m_isAutoEventAvailable && m_autoEventToggle->IsOn(),
                                 m_autoLongRangeAttackToggle->IsOn(), inToken);
    // With no item and no amulet id, playVoice falls through to one of the general lines.
    co_await playVoice(nullptr, 0, inToken);
    redraw();
}

// A sword that has unlocked them has lines of its own for a horse and for an amulet.
Task<> ChangeEquipmentContent::playVoice(const EquipBaseData* inEquip, int inConsumableId, CancellationToken inToken)
{
    // Must be called while a sword is shown, as the record is used unchecked. This is no
    // coroutine: the line is chosen and its path built before it returns, so the lambdas may refer
    // to locals. With co_await in here, those references would have to last across the wait.
    const Shared<SwordBaseData> sword = currentSword();
    const auto say = [&](std::string_view folder, int category) {
        return m_voices->Play(VoicePathUtil::GetVoicePath(folder, sword->SwordId, category, 1), inToken);
    };
    const auto hasUnlocked = [&](uint64_t voice) { return FalroLevelData::IsFreed(sword->SpecialVoiceStatus, voice); };

    // Tried in order: a horse with its line unlocked, an amulet with its line unlocked, then the
    // general lines. A horse whose line is still locked therefore gets a general one.
    if (inEquip && EquipmentData::IsHorse(inEquip->EquipId) && hasUnlocked(FalroLevelData::FORMATION_SET_HORSE))
        return say(VoicePathUtil::FALRO_LEVEL, VoiceCategory::FALRO_FORMATION_SET_HORSE);
    if (inConsumableId > 0 && hasUnlocked(FalroLevelData::FORMATION_SET_AMULET))
        return say(VoicePathUtil::FALRO_LEVEL, VoiceCategory::FALRO_FORMATION_SET_AMULET);
    // The + 1 lets EQUIP_CHANGE3 be drawn too, as the range leaves its upper end out. The three
    // categories have to stay consecutive.
    return say(VoicePathUtil::FORMATION,
               Random::Range(int(VoiceCategory::EQUIP_CHANGE1), VoiceCategory::EQUIP_CHANGE3 + 1));
}

}
