/*
 * Prepares the equipment panel and draws one sword in it from the player's store.
 * ShowChangeEquipment notes the sword's serial id and slot, loads the card if asked, and ends in
 * redraw, which fetches the record anew and refreshes the stats, labels, slots, buttons, any open
 * list and the header. The changes made elsewhere in the class end in the same redraw. A serial id
 * of 0 stands for a hidden panel, for which drawing is skipped. The previews touch only the stats
 * view and leave the store alone.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContent.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentModel.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentView.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentItem.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentPartyHeader.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeArtifactScrollViewContent.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ChangeEquipmentContent, m_cardContentGO, m_view, m_swordHolder, m_avaialbleEquipTypeContentGO,
     m_avaialbleEquipTypePrefab, m_changeStatusSword, m_equipmentItemList, m_horseItem, m_amuletItem,
     m_artifactItemArray, m_removeButton, m_closeSelectUiButton, m_autoEquipButton, m_autoLongRangeAttackToggle,
     m_autoEventToggle, m_scrollViewChangeEquipment, m_scrollViewChangeArtifact, m_partyHeader)

using CellParts::Show;
using Values = ChangeEquipmentStats::Values;

namespace {

constexpr int EMPTY = SwordBaseData::EMPTY_INT;
// Only in these scenes does redraw show the party header.
constexpr std::array SCENES_WITH_PARTIES {MorvekScene::Party, MorvekScene::Conquest, MorvekScene::QuestTop,
                                          MorvekScene::QuestTopRaid, MorvekScene::Practice};

// At home, if only in repair.
bool canChangeEquipment(const SwordBaseData& inSword)
{
    // Both tests rely on the order of the enumerators: everything from InConquest or from Leave
    // upwards blocks changes, so a new enumerator is judged by where it is inserted.
    return inSword.PartyStatus < int(PartyStatusType::InConquest)
        && inSword.SwordStatus < SwordData::SwordStatusEnum::Leave;
}

// Blank for a serial id that names no record.
template<class Record>
EquipLook lookOf(const Shared<Record>& inRecord)
{
    return inRecord ? EquipLook::Of(*inRecord) : EquipLook();
}

}

// ---- Starting.

void ChangeEquipmentContent::InitializeData()
{
    // Kept as a plain pointer, so the SwordPartyData object has to stay in place while the panel
    // lives. The records inside it may be replaced.
    m_swordPartyData = &*PlayerData::Current().SwordPartyData;
    m_isHeaderAvailable = MorvekSceneManager::Instance()->CheckIsCurrentScene(SCENES_WITH_PARTIES);
    m_scrollViewChangeEquipment->InitializeData();
    m_partyHeader->InitializeData();
}

void ChangeEquipmentContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    EquipLook::SetAssetLoad(ioAssetList);
    CardInfoSprite::Current().SetAssetLoad(ioAssetList);
    // The holder exists only once this callback has run, which is why update tests it for null.
    ioAssetList.emplace_back(CommonAssets::TemplatePath("UI/Card/SwordCardFormation"), [this](GameObject& prefab) {
        m_cardHolder = ObjectUtil::InstantiatePrefabToObject<CardSetupHelper>(prefab, *m_cardContentGO);
    });
    ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::ICON_AREA), [this](Object* asset) {
        // The prefab has to be handed over first, as the next line already dereferences IconView.
        m_swordHolder->SetIconPrefabComponent(*CommonAssets::ComponentOf<ScrollviewIconView>(asset));
        ScrollviewIconView& icon = *m_swordHolder->IconView;
        icon.InitializeLock(false);
        icon.InitializePartyId(false);
        icon.InitializeThumbnail(false);
        icon.InitializeMeter(true);
    });
    SwordInfoSprite& sprites = SwordInfoSprite::Current();
    sprites.SetSwordIconAreaAssetLoad(ioAssetList);
    sprites.SetStatusEquip(ioAssetList);
    sprites.SetStatusSword(ioAssetList);
    m_scrollViewChangeEquipment->SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(CHANGE_MEMBER_SOUND_ID), m_changePartyMemberSound);
}

void ChangeEquipmentContent::InitializeChangeEquipment()
{
    // Has to precede the first redraw, which fills the labels built here and makes none itself.
    buildTypeLabels();
    // The equipment list starts with the setting stored under Horse, the same one that
    // onUnequippedToggle saves for it.
    m_scrollViewChangeEquipment->Initialize(ChangeEquipmentContentModel::GetUnequippedToggle(EquipType::Horse));
    m_scrollViewChangeArtifact->Initialize();
    // Also hides the close button, from which isListOpen takes its answer, so the panel starts
    // with no list open.
    closeScrollViewer();
    m_partyHeader->HideHeader();

    connectSlots();
    connectLists();
    // An open list was filled for the former sword, so it is closed at once, without a slide,
    // before another sword is shown. The card is loaded too, since the sword may be a different
    // one.
    answer(m_partyHeader->OnSelectSwordObservable(), [this](const PartySlot& picked, CancellationToken token) {
        closeScrollViewer();
        return ShowChangeEquipment(picked.Sword, picked.Slot, true, token);
    });
    initializeAutoOptions();
}

void ChangeEquipmentContent::UpdatePartyId(PartyPlace inParty) { m_partyHeader->UpdatePartyId(inParty); }

// A label for each place in a sword type's list, up to the last one that any type shows.
void ChangeEquipmentContent::buildTypeLabels()
{
    // The prefab itself serves as label 0, so copies are needed only from index 1 on.
    m_availableEquipTypeList = {m_avaialbleEquipTypePrefab};
    for (const auto& [swordType, entries] : m_swordPartyData->EquipTypeDic) {
        for (size_t i = 0; i < entries.size(); ++i) {
            // Hidden places in between get a label too, which keeps label i matched to entry i.
            // With entries shown, hidden, shown, hidden, nothing is added at 0 and 1, two copies
            // are added at 2, and the last entry adds none: three labels.
            while (entries[i].is_view && m_availableEquipTypeList.size() <= i)
                m_availableEquipTypeList.push_back(
                    &Clone(*m_avaialbleEquipTypePrefab, m_avaialbleEquipTypeContentGO.Get()));
        }
    }
}

void ChangeEquipmentContent::initializeAutoOptions()
{
    // The stored value is set without notifying and before the handler is connected, so restoring
    // it is not taken for a change by the player. The handler keeps the key's pointer and not its
    // text, so pass only constants that outlive the toggle.
    const auto keep = [this](Toggle& option, const char* key) {
        option.SetOnWithoutNotify(SaveUtill::GetBoolean(key, true));
        answer(option.Changed(), [key](bool isOn) { SaveUtill::SetBoolean(key, isOn); });
    };
    keep(*m_autoLongRangeAttackToggle, PlayerPrefsKeyData::PARTY_AUTO_LONG_RANGE_ATTACK_CHECK);

    // One shown entry of ETC_SOLDIER_TYPE or above, in any sword type, is enough to offer the
    // event option. Without one the toggle is hidden and left unconnected, and autoEquipProcess
    // passes false whatever the toggle holds.
    m_isAutoEventAvailable = std::ranges::any_of(m_swordPartyData->EquipTypeDic, [](const auto& swordType) {
        return std::ranges::any_of(swordType.second, [](const REquipTypeList& entry) {
            return entry.is_view && entry.soldier_type >= EquipmentData::ETC_SOLDIER_TYPE;
        });
    });
    Show(m_autoEventToggle, m_isAutoEventAvailable);
    if (m_isAutoEventAvailable)
        keep(*m_autoEventToggle, PlayerPrefsKeyData::PARTY_AUTO_EVENT_CHECK);
}

// ---- Showing a sword.

Task<> ChangeEquipmentContent::ShowChangeEquipment(Shared<SwordBaseData> inSword, int inSlot, bool inLoadsCard,
                                                   CancellationToken inToken)
{
    // Lives in the coroutine's frame, so it spans the wait for the card and ends after redraw.
    const InputLock lock;
    // Set before the wait, so whatever calls currentSword in the meantime, such as update, already
    // gets the new sword.
    m_swordSerialId = inSword->SerialId;
    m_shownSlot = inSlot;
    // Without this the card on display stays as it is and only the rest is drawn.
    if (inLoadsCard) {
        const CardSpriteCache::Card card = co_await m_cardSprites->Load(inSword, inToken);
        m_cardHolder->InitializeCard(*inSword, CardInfoSprite::Current(), card.Picture, card.Name);
    }
    redraw();
}

void ChangeEquipmentContent::HideChangeEquipment()
{
    m_onChangeEquipmentVisibleChangedSubject.Send(false);
    m_voices->UnloadAll();
    closeScrollViewer();
    m_partyHeader->HideHeader();
    // Cleared last. From here on currentSword returns null, so a redraw that comes late neither
    // draws nor reports the panel as visible.
    m_swordSerialId = 0;
}

Shared<SwordBaseData> ChangeEquipmentContent::currentSword() const
{
    // Looks the record up on each call. Use the result only up to the next wait, since a reply may
    // have put another record in its place.
    return m_swordSerialId == 0 ? nullptr : m_swordPartyData->GetSwordBySerialId(m_swordSerialId);
}

void ChangeEquipmentContent::redraw()
{
    const Shared<SwordBaseData> sword = currentSword();
    if (!sword)
        return;
    // A sword that is away can still be looked at: its slots lose their buttons and the button
    // that removes all is hidden, while auto equip stays in view but cannot be pressed.
    const bool canChange = canChangeEquipment(*sword);
    showStats();
    showTypeLabels(*sword);
    m_swordHolder->ShowSelectedSword(*sword, m_swordPartyData);
    showSlots(*sword, canChange);
    Show(m_removeButton, canChange);
    m_removeButton->SetInteractable(!sword->CheckEquipAllEmpty());
    m_autoEquipButton->SetInteractable(canChange && hasFreeCandidate(*sword));

    // The scroll views stay active until the slide is over, so IsActive alone would not tell an
    // open list from one on its way out. The close button is hidden before the slide starts.
    const bool isOpen = isListOpen(); // one that slides out keeps its rows
    if (isOpen && m_scrollViewChangeEquipment->IsActive())
        m_scrollViewChangeEquipment->UpdateScrollView();
    if (isOpen && m_scrollViewChangeArtifact->IsActive()) {
        m_scrollViewChangeArtifact->UpdateScrollView(
            ChangeEquipmentContentModel::GetUnequippedToggle(EquipType::Artifact), m_swordPartyData->ArtifactList());
    }
    if (m_isHeaderAvailable)
        m_partyHeader->ShowHeader(m_shownSlot);
    // Sent after all parts are drawn, so a screen that activates the panel on it shows the new
    // state.
    m_onChangeEquipmentVisibleChangedSubject.Send(true);
}

void ChangeEquipmentContent::showTypeLabels(const SwordBaseData& inSword)
{
    // Null for a sword type without a list, in which case every label is hidden.
    const std::vector<REquipTypeList>* const entries = m_swordPartyData->EquipTypeDic.Find(inSword.MasterType);
    // Runs over the labels and not the entries, to hide those left from a type with more of them.
    // With three labels and one shown entry, labels 1 and 2 go.
    for (size_t i = 0; i < m_availableEquipTypeList.size(); ++i) {
        const bool isShown = entries && i < entries->size() && (*entries)[i].is_view;
        // A soldier type without a master row still shows its label, with empty text.
        const EquipMaster* const row = isShown ? EquipMasterTable::GetDataByType((*entries)[i].soldier_type) : nullptr;
        m_availableEquipTypeList[i]->SetActiveWithText(isShown, std::string(row ? row->ShortName : ""));
    }
}

void ChangeEquipmentContent::showSlots(const SwordBaseData& inSword, bool inCanChange)
{
    const StatusEquipSettings& grounds = *SwordInfoSprite::Current().StatusEquipSettings;
    const auto show = [&](ChangeEquipmentItem& item, bool isFilled, const EquipLook& look, Ref<Sprite> emptyGround) {
        item.SetBg(emptyGround);
        item.SetData(look);
        item.SetItemDisplayActive(isFilled);
        item.SetButtonsAvailable(inCanChange);
    };
    // The slot counts as filled by its id alone. If the store has no record for that id, the item
    // display stays on with a blank look.
    const auto showEquipment = [&](ChangeEquipmentItem& item, int serialId) {
        show(item, serialId != EMPTY, lookOf(FindBySerialId(m_swordPartyData->EquipList, serialId)),
             grounds.EmptyBgSprite);
    };

    // Each slot is filled, but those from EquipSlot on are hidden: with EquipSlot 2, slots 0 and 1
    // are seen and slot 2 is not. The index moves on only in the second use, so both lines mean
    // the same item. The view needs an item for each id, or at() throws.
    for (size_t slot = 0; const int serialId : inSword.GetEquipSerialIdArray()) {
        Show(m_equipmentItemList.at(slot), int(slot) < inSword.EquipSlot);
        showEquipment(*m_equipmentItemList.at(slot++), serialId);
    }
    showEquipment(*m_horseItem, inSword.HorseSerialId);

    // An amulet is known by its item id, not by a serial id, so its look comes from that id and no
    // record is searched.
    const bool hasAmulet = inSword.EquipItemId != EMPTY;
    show(*m_amuletItem, hasAmulet, hasAmulet ? EquipLook::OfAmulet(inSword.EquipItemId) : EquipLook(),
         grounds.EmptyBgSprite);

    // Artifact slots are numbered from 1, unlike the equipment slots above, and count as filled
    // only with an id above 0.
    for (int slotNo = 1; const Ref<ChangeEquipmentItem>& item : m_artifactItemArray) {
        const int serialId = inSword.GetArtifactSerialIdBySlot(slotNo++);
        show(*item, serialId > 0, lookOf(m_swordPartyData->GetArtifactBySerialId(serialId)), grounds.ArtifactBgSprite);
        item->SetSelected(false);
    }
    if (!isListOpen())
        markOnly(nullptr);
}

bool ChangeEquipmentContent::hasFreeCandidate(const SwordBaseData& inSword) const
{
    // Free means that no sword wears the item, this one included. One such item that the sword's
    // type can lead is enough. Only EquipList is searched, so spare amulets or artifacts do not
    // enable the button.
    return std::ranges::any_of(m_swordPartyData->EquipList, [&](const Shared<EquipBaseData>& equip) {
        return ChangeEquipmentScrollViewModel::CanLead(*m_swordPartyData, inSword.MasterType, equip->MasterType)
            && !ChangeEquipmentScrollViewModel::FindWearer(*m_swordPartyData, equip->SerialId);
    });
}

void ChangeEquipmentContent::update()
{
    // Refreshes nothing but fatigue; the rest waits for the next redraw. The card and the icon
    // come from prefabs that may not have been loaded yet.
    const Shared<SwordBaseData> sword = currentSword();
    if (!sword || !m_cardHolder || !m_swordHolder->IconView)
        return;
    m_cardHolder->SetFatigue(*sword, CardInfoSprite::Current());
    m_swordHolder->IconView->SetFatigue(*sword);
}

// ---- Its values.

Values ChangeEquipmentContent::wornValues(const SwordBaseData& inSword) const
{
    return Values::Of(m_swordPartyData->GetEquipmentBySword(inSword), m_swordPartyData->GetArtifactBySword(inSword));
}

void ChangeEquipmentContent::showStats()
{
    // Also the answer to a cancelled preview: it draws the worn values again with no difference
    // beside them.
    if (const Shared<SwordBaseData> sword = currentSword())
        m_changeStatusSword->CalculateStatus(*sword, wornValues(*sword));
}

void ChangeEquipmentContent::previewEquipment(const EquipChoice& inChoice)
{
    // HORSE_EQUIP_SLOT marks the horse and is no index into the array, so it is tested before at()
    // is reached.
    const Shared<SwordBaseData> sword = currentSword();
    const int wornSerialId = inChoice.Slot == ChangeEquipmentConstants::HORSE_EQUIP_SLOT
        ? sword->HorseSerialId
        : sword->GetEquipSerialIdArray().at(size_t(inChoice.Slot));
    const Shared<EquipBaseData> worn = FindBySerialId(m_swordPartyData->EquipList, wornSerialId);
    // The preview takes the current total and a difference. If the chosen item gives 8 of some
    // value and the worn one 5, the difference is 3; a weaker choice makes it negative.
    m_changeStatusSword->CalculatePreviewStatus(*sword, wornValues(*sword),
                                                Values::Of(inChoice.Equip.Get()) - Values::Of(worn.Get()));
}

void ChangeEquipmentContent::previewArtifact(const Shared<ArtifactData>& inArtifact)
{
    const Shared<SwordBaseData> sword = currentSword();
    const Shared<ArtifactData> worn = m_swordPartyData->GetArtifactBySerialId(sword->ArtifactSerialId1);
    m_changeStatusSword->CalculatePreviewStatus(*sword, wornValues(*sword),
                                                Values::Of(inArtifact.Get()) - Values::Of(worn.Get()));
}

}
