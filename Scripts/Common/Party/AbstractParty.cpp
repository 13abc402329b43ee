/*
 * Joins the views of a party editor and moves the player between three contents: the parties, the
 * list of swords, and the equipment of one sword. InitializeData must come first, since it fetches
 * the player's store that the later methods dereference; InitializeParty then sets up the views
 * and subscribes to their events. A placement goes from a drag or a choice in the list through
 * onChangeSword to requestPlacement, and the server's reply goes into the store. Going back works
 * through actions pushed on the history, which restore the content and title underneath.
 * m_currentPartyId is the shared state that requests and side buttons read.
 */
#include "Scripts/Common/Party/AbstractParty.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/Buttons/EquipRemoveView.h"
#include "Scripts/Common/Party/Buttons/PartyDisbandView.h"
#include "Scripts/Common/Party/Buttons/PartySupplyView.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContent.h"
#include "Scripts/Common/Party/Pages/PartyTabView.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Common/Party/PartyRefusals.h"
#include "Scripts/Common/Party/Presets/PartyPresetView.h"
#include "Scripts/Common/Party/Selection/ScrollviewSelectSword.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AbstractParty, m_header, m_viewpagerParty, m_partyTabView, m_scrollviewSelectSword, m_presetView,
     m_partyDisbandView, m_equipRemoveView, m_changeEquipmentContent, m_supplyView, m_partyContentGO,
     m_selectSwordContentGO, m_changeEquipmentGO)

namespace Terms = LocalizationKeys::COMMON::PARTY;

// ---- Starting.

void AbstractParty::InitializeData()
{
    // A plain pointer that owns nothing, so the store has to outlive this object's use of it. The
    // handlers below use it without a null check.
    m_swordPartyData = &*PlayerData::Current().SwordPartyData;
    m_viewpagerParty->InitializeData();
    m_partyTabView->InitializeData();
    m_scrollviewSelectSword->InitializeData();
    m_presetView->InitializeData();
    m_partyDisbandView->InitializeData();
    m_equipRemoveView->InitializeData();
    m_changeEquipmentContent->InitializeData();
    m_supplyView->InitializeData();
}

void AbstractParty::InitializeSupplyResponse(const OrderedMap<int, RSupplyItem>& inSupplyItems)
{
    m_supplyView->InitializeSupplyResponse(inSupplyItems);
}

void AbstractParty::InitializePresetResponse(const OrderedMap<int, RPreset>& inPresets)
{
    m_presetView->InitializePresetResponse(inPresets);
}

void AbstractParty::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // An override has to call this version too, or the assets of these three views and the sound
    // of a changed member are missing from the list.
    m_viewpagerParty->SetAssetLoad(ioAssetList);
    m_scrollviewSelectSword->SetAssetLoad(ioAssetList);
    m_changeEquipmentContent->SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(CHANGE_MEMBER_SOUND_ID), m_changePartyMemberSound);
}

Task<> AbstractParty::InitializeParty(PartyPlace inStartParty, CancellationToken inToken)
{
    // Set before the first wait, so that whatever reads the current party while the rest is being
    // built already gets the starting one and not the default.
    m_currentPartyId = inStartParty;
    m_header->InitializeHeader();
    m_viewpagerParty->InitializePageViewer();
    m_partyTabView->InitializePartyTab();
    co_await NextFrame(inToken); // the pages and the lists together are too many cells for one frame
    m_scrollviewSelectSword->InitializeScrollview();
    m_presetView->InitializePreset();
    m_partyDisbandView->InitializePartyDisband();
    m_equipRemoveView->InitializeEquipRemove();
    m_supplyView->InitializeSupply();
    m_changeEquipmentContent->InitializeChangeEquipment();

    // The viewer counts its pages from 0, hence the conversion. The handlers are connected only
    // after every view has been initialised, so none of them can run against a view that is half
    // set up.
    m_viewpagerParty->PostInitialize(inStartParty.FromZero());
    connectViews();
    showParties();
    m_changeEquipmentGO->SetActive(false);
}

void AbstractParty::connectViews()
{
    m_viewpagerParty->CurrentPartyIdObservable().Subscribe(*this,
                                                           [this](PartyPlace party) { onShownPartyChanged(party); });
    answer(m_viewpagerParty->OnDragAndDropResultObservable(), &AbstractParty::onSwordDropped);
    answer(m_viewpagerParty->OnPressEquipmentButtonObservable(), &AbstractParty::openEquipment);
    answer(m_viewpagerParty->OnPressChangeButtonObservable(), &AbstractParty::openSwordList);
    answer(m_viewpagerParty->OnPressRemoveButtonObservable(), &AbstractParty::removeSword);

    // Tabs don't turn the page themselves. They ask for a party, the viewer turns, and its
    // CurrentPartyIdObservable then leads to onShownPartyChanged, which brings the other views
    // along.
    answer(m_partyTabView->UpdateViewpagerPartyIdObservable(),
           [this](PartyPlace party) { m_viewpagerParty->UpdatePage(party.FromZero()); });
    answer(m_partyTabView->PartyHasChangedByDropObjectObservable(),
           [this] { MorvekSoundManager::PlaySe(m_changePartyMemberSound); });

    answer(m_scrollviewSelectSword->OnPressSelectButtonObservable(), &AbstractParty::onSwordChosen);
    // The list names a sword but no place in a party. PartySlot::NONE stands in for the place, and
    // openEquipment later takes it as the sign that the list lies underneath.
    answer(m_scrollviewSelectSword->OnPressEquipmentButtonObservable(),
           [this](Shared<SwordBaseData> sword, CancellationToken token) {
               return openEquipment({PartySlot::NONE, sword}, token);
           });

    // Somebody may have risen in the supplies that his bubble opens.
    answer(m_swordPartyData->UpdateDataObservable(), [this] {
        // Updates that arrive while the viewer is inactive are skipped here. For the sword list
        // that loses nothing, because its return action calls updateStatus after showing the
        // parties again.
        if (m_viewpagerParty && m_viewpagerParty->IsActiveAndEnabled())
            updateStatus();
    });
    // Presets and supplies can change both the party's fitness to set out and what the side
    // buttons allow, so both are worked out again.
    const auto refresh = [this] {
        updateStatus();
        updateRightSideButtons();
    };
    answer(m_presetView->OnPresetCloseWithChangeObservable(), refresh);
    answer(m_supplyView->OnSupplyCloseWithChangeObservable(), refresh);
    answer(m_partyDisbandView->OnPartyDisbandObservable(), &AbstractParty::onMembersLeft);
}

bool AbstractParty::ConcernsParties(int inItemTypeFlags)
{
    // The flags are a bit set, and one shared bit is enough: a sword received together with
    // unrelated things gives true, while 0 gives false.
    return inItemTypeFlags
        & (ItemTypeFlag::Consumables | ItemTypeFlag::Sword | ItemTypeFlag::Equip | ItemTypeFlag::AddParty);
}

void AbstractParty::UpdateScene() { m_partyTabView->UpdatePartyId(m_currentPartyId); }
void AbstractParty::ReleaseResourceCaches() { m_changeEquipmentContent->UnloadAllCardSpriteCache(); }
void AbstractParty::removePartyReturnButton() { MorvekHistoryManager::ClearAction(); }

// ---- What is shown.

void AbstractParty::onShownPartyChanged(PartyPlace inParty)
{
    // Stored first, because updateRightSideButtons takes the party from this field and would
    // otherwise judge the buttons by the party just left.
    m_currentPartyId = inParty;
    m_partyTabView->UpdatePartyId(inParty);
    m_scrollviewSelectSword->UpdatePartyId(inParty);
    m_presetView->UpdatePartyId(inParty);
    m_changeEquipmentContent->UpdatePartyId(inParty);
    updateRightSideButtons();
    // The store keeps voices for the shown party only, so those of the party just left are dropped
    // here.
    m_voices->UnloadAll();
}

void AbstractParty::updateRightSideButtons()
{
    m_partyDisbandView->UpdatePartyId(m_currentPartyId);
    m_equipRemoveView->UpdatePartyId(m_currentPartyId);
    m_supplyView->UpdatePartyId(m_currentPartyId);
}

void AbstractParty::showParties()
{
    m_partyContentGO->SetActive(true);
    m_header->SetSimpleText(Terms::TITLE_SELECT_PARTY);
    m_selectSwordContentGO->SetActive(false);
}

void AbstractParty::showSwordList(const TermKey& inTitle)
{
    // Refreshed before it is shown. A caller that wants a slot marked has to call
    // SetCurrentSelected beforehand, as openSwordList does.
    m_scrollviewSelectSword->UpdateScrollview();
    m_partyContentGO->SetActive(false);
    m_selectSwordContentGO->SetActive(true);
    m_header->SetSimpleText(inTitle);
    setChangeSwordReturnToParty();
}

void AbstractParty::setChangeSwordReturnToParty()
{
    // The exchange returns the old value, so the first call pushes an action and later calls do
    // nothing until that action has run and cleared the flag. Without it, opening the list twice
    // would need two steps back to leave it.
    if (std::exchange(m_isSetChangeSwordReturnToParty, true))
        return;
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        self->m_scrollviewSelectSword->ClearCurrentSelected();
        self->m_viewpagerParty->UpdatePage(-1); // a lock may have changed, of which the store tells nobody
        self->showParties();
        self->updateStatus();
        if (const std::string link = self->getDefaultOrientationLink(); !link.empty())
            self->m_onOrientationLinkUpdate.Send(link);
        self->m_isSetChangeSwordReturnToParty = false;
    });
}

// ---- Members.

Task<> AbstractParty::onSwordDropped(SlotMove inMove, CancellationToken inToken)
{
    // A local of the coroutine, so it is held through every wait and released on each way out, the
    // early ones included. onChangeSword takes a second lock while this one is held, so locks have
    // to nest.
    const InputLock lock;
    co_await NextFrame(inToken);
    // Read after the frame has passed, so the check works on the store's contents at that moment.
    // The list is indexed by slot and holds null for an empty one: dragging an empty slot ends
    // here, while an empty target goes to the refusal check as null.
    const SwordBaseList members = m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, false);
    const Shared<SwordBaseData> dragged = members.at(size_t(inMove.From));
    if (!dragged)
        co_return;
    if (const auto refusal = PartyRefusals::OfDrag(inMove, *dragged, members.at(size_t(inMove.To)).Get()))
        co_return PartyRefusals::Tell(Terms::POPUP_DRAG_SWORD_TITLE, *refusal, inToken);
    // Only the target slot and the dragged sword are passed on. What becomes of the slot it came
    // from is read from the server's reply.
    co_await onChangeSword({inMove.To, dragged}, true, inToken);
}

void AbstractParty::openSwordList(const PartySlot& inSlot)
{
    // Slot and sword are marked first, since showSwordList refreshes the list straight away.
    m_scrollviewSelectSword->SetCurrentSelected(inSlot.Slot, inSlot.Sword.Get());
    showSwordList(LocalizationKeys::SWORD::COMMON::SELECT_SWORD);
}

Task<> AbstractParty::onSwordChosen(PartySlot inChoice, CancellationToken inToken)
{
    co_await onChangeSword(inChoice, false, inToken);
    // Reached only once the change is done. If the request throws, the list stays open with the
    // choice still on screen.
    MorvekHistoryManager::Back(MorvekSceneManager::Instance()->CurrentMorvekScene());
}

Task<> AbstractParty::onChangeSword(PartySlot inPlacement, bool inIsDrag, CancellationToken inToken)
{
    const InputLock lock;
    // The store must hold the reply before the status and the buttons are worked out below, as
    // they read the party from it. The sword in the placement must not be null, since its ids are
    // used here without a check.
    co_await requestPlacement(inPlacement, inIsDrag, inToken);

    // Slot 0 is the captain's. A sword dragged from slot 2 to slot 0 therefore speaks the
    // captain's line, and one dropped on slot 3 the members' line.
    const int category = inPlacement.Slot == 0 ? VoiceCategory::REPLACE_CAPTAIN : VoiceCategory::REPLACE_MEMBERS;
    co_await m_voices->Play(
        VoicePathUtil::GetVoicePath(VoicePathUtil::FORMATION, inPlacement.Sword->SwordId, category, 1), inToken);
    if (inIsDrag)
        updateStatus(); // the list does so when it closes
    updateRightSideButtons();
    MorvekSoundManager::PlaySe(m_changePartyMemberSound);
}

Task<> AbstractParty::requestPlacement(PartySlot inPlacement, bool inIsDrag, CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The request for a placement counts from 1 while the screen counts from 0: slot 0 is sent as
    // 1, slot 5 as 6.
    const int order = inPlacement.Slot + 1;
    const int serialId = inPlacement.Sword->SerialId;
    // On the party scene, until the tutorial has passed its equipment step, a different request is
    // used, with no survey text and no scene log. Its reply goes into the store in the same way,
    // so callers needn't know which was sent.
    if (scenes->CheckIsCurrentScene(MorvekScene::Party) && !Tutorial::IsCompletedTo(Tutorial::Step::Equip)) {
        const TutorialPartyApi reply =
            co_await TutorialApiRepository::Party(m_currentPartyId, order, serialId, inToken);
        co_return m_swordPartyData->UpdateData(reply.party, {});
    }
    // The slot in this text is the one counted from 1. Dragging sword 3 with serial id 41 to slot
    // 0 gives "Drag:True, Slot:1, SwordId:3, SerialId:41". The same text goes to the scene log and
    // to the server.
    const std::string survey = Format("Drag:{0}, Slot:{1}, SwordId:{2}, SerialId:{3}", inIsDrag ? "True" : "False",
                                      order, inPlacement.Sword->SwordId, serialId);
    scenes->AddSceneLog(survey);
    const PartySetSwordApi reply =
        co_await PartyApiRepository::ChangeSword(m_currentPartyId, order, serialId, survey, inToken);
    m_swordPartyData->UpdateData(reply.party, {});
}

Task<> AbstractParty::removeSword(PartySlot inSlot, CancellationToken inToken)
{
    const PartyRemoveSwordApi reply =
        co_await PartyApiRepository::RemoveSword(m_currentPartyId, inSlot.Slot, inSlot.Sword->SerialId, inToken);
    // Stored before onMembersLeft, which looks the party up again to see whether anybody is left.
    m_swordPartyData->UpdateData(reply.party, {});
    onMembersLeft();
}

void AbstractParty::onMembersLeft()
{
    updateStatus();
    // The side buttons depend on whether the party has members, not on how many. Going from three
    // to two changes nothing for them, but going from one to none does.
    if (m_swordPartyData->GetParty(m_currentPartyId).IsPartyEmpty())
        updateRightSideButtons();
}

// ---- Equipment.

Task<> AbstractParty::openEquipment(PartySlot inSlot, CancellationToken inToken)
{
    // The content is filled before its object is switched on. If this wait throws, the title and
    // the history are still untouched.
    co_await m_changeEquipmentContent->ShowChangeEquipment(inSlot.Sword, inSlot.Slot, true, inToken);
    m_changeEquipmentGO->SetActive(true);
    m_header->SetSimpleText(LocalizationKeys::COMMON::CHANGE_EQUIPMENT::TITLE_CHANGE_EQUIP,
                            MorvekColorTextEnum::AutoWhite);
    // Whether the list lies underneath is settled now and kept in the action, because
    // closeEquipment has no slot to judge by when the player goes back.
    MorvekHistoryManager::PushAction(
        [self = Ref(this), isOverList = inSlot.Slot == PartySlot::NONE] { self->closeEquipment(isOverList); });
}

void AbstractParty::closeEquipment(bool inIsOverList)
{
    m_changeEquipmentContent->HideChangeEquipment();
    m_changeEquipmentGO->SetActive(false);
    // Opened from the parties: the equipment may have changed the shown party, so its status is
    // worked out again. Over the list this is left to the list's own return action.
    if (!inIsOverList) {
        m_header->SetSimpleText(Terms::TITLE_SELECT_PARTY, MorvekColorTextEnum::AutoWhite);
        return updateStatus();
    }
    // The list serves more than one purpose, so its title is chosen by its style and not assumed
    // to be the one that openSwordList gave it.
    const bool isSecretary = m_scrollviewSelectSword->StyleType() == ScrollviewSelectSword::StyleTypeEnum::Secretary;
    m_header->SetSimpleText(isSecretary ? Terms::TITLE_SECRETARY : LocalizationKeys::SWORD::COMMON::SELECT_SWORD,
                            MorvekColorTextEnum::AutoWhite);
    // Does nothing while the list's own return action is still waiting, as the flag is then set.
    // Otherwise it makes sure that the next step back leads to the parties.
    setChangeSwordReturnToParty();
}

}
