/*
 * Links a store of swords to the recycled cells that show them. The settings carry the status
 * subject, each cell subscribes to it when it is built, and a change of the store first runs
 * updateData and then sends the current status again. Derived lists fill their rows through
 * showSword, which adds the equipment and artifacts from the same store.
 */
#include "Scripts/Common/SwordLists/ScrollviewSword.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ScrollviewSword, m_scrollviewSwordSettings, m_statusButton)

void ScrollviewSword::awake()
{
    m_currentStatus = getStartStatus();
    // Must come before any cell is built, since a cell looks for this subject only once, in
    // InitializeSwords.
    m_scrollviewSwordSettings.SetStatusData(m_statusUpdateSubject);
    if (m_statusButton)
        answer(m_statusButton, &ScrollviewSword::switchStatus);
}

// ---- The store.

void ScrollviewSword::InitializeData(SwordPartyData* inSwordPartyData)
{
    m_swordPartyData = inSwordPartyData;
    // Ends the subscription to an earlier store, so that after a second call only the new one
    // drives the list.
    m_storeUpdates.End();
    m_storeUpdates = answer(swordPartyData().UpdateDataObservable(), [this](bool canClearData) {
        updateData(canClearData);
        m_statusUpdateSubject.Send(m_currentStatus);
    });
}

SwordPartyData& ScrollviewSword::swordPartyData() const
{
    return m_swordPartyData ? *m_swordPartyData : *PlayerData::Current().SwordPartyData;
}

void ScrollviewSword::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_scrollviewSwordSettings.SetAssetLoad(ioAssetList);
    m_scrollviewSwordSettings.AddIconLoads(ioAssetList, swordPartyData());
}

ScrollviewSword::SwordPtr ScrollviewSword::GetSwordBySerialId(int inSerialId) const
{
    return swordPartyData().GetSwordBySerialId(inSerialId);
}

void ScrollviewSword::RemoveSwordBySerialId(int inSerialId)
{
    // The lookup is virtual: in a ScrollviewSwordSort it searches only the sorted rows, so a sword
    // that the filters hide is not found and stays in the store.
    const SwordPtr sword = GetSwordBySerialId(inSerialId);
    if (!sword)
        return;
    SwordPartyData& store = swordPartyData();
    // Taken before the removal, while the sword can still be found. It counts places in the
    // store's list: the third sword there gives 2.
    const int position = int(std::ranges::find(store.SwordList, sword) - store.SwordList.begin());
    if (store.RemoveSwordBySerialId(inSerialId))
        removeSingleItem(position);
}

// ---- Cells.

void ScrollviewSword::onItemInitialized(AbstractScrollviewItem& inItem)
{
    if (auto* const cell = dynamic_cast<ScrollviewSwordItem*>(&inItem))
        cell->InitializeSwords(m_scrollviewSwordSettings, swordPartyData());
}

// The sword must not be null, and a cell that is no ScrollviewSwordItem makes the cast throw
// std::bad_cast, whereas onItemInitialized passes over such cells.
void ScrollviewSword::showSword(AbstractScrollviewItem& ioItem, const SwordPtr& inSword) const
{
    const SwordPartyData& store = swordPartyData();
    dynamic_cast<ScrollviewSwordItem&>(ioItem).UpdateData(inSword, store.GetEquipmentBySword(*inSword),
                                                          store.GetArtifactBySword(*inSword));
}

// The two panels take turns, as far as the cells have them; the equipment comes first.
void ScrollviewSword::switchStatus()
{
    const bool hasEquipment = m_scrollviewSwordSettings.IsStatusEquipmentAvailable;
    const bool hasValues = m_scrollviewSwordSettings.IsStatusSwordAvailable;
    if (!hasEquipment && !hasValues)
        return;
    // With both panels and None as the start, the calls give SingleEquipment, SingleSword,
    // SingleEquipment and so on; with one panel, that one each time. If getStartStatus is
    // SingleEquipment and there are values, the list opens on the values, because its first call
    // already switches.
    const bool showsValues = hasValues && (!hasEquipment || m_currentStatus == StatusEnum::SingleEquipment);
    m_currentStatus = showsValues ? StatusEnum::SingleSword : StatusEnum::SingleEquipment;
    m_statusUpdateSubject.Send(m_currentStatus);
}

void ScrollviewSword::SetSeperateThumbnailClass(SwordHelper& ioSwordHelper) const
{
    ioSwordHelper.BuildThumbnail(*m_scrollviewSwordSettings.ThumbnailPrefabComponent);
}

void ScrollviewSword::setSeperateIconClass(SwordHelper& ioSwordHelper, const ScrollviewSwordSettings& inSettings)
{
    ioSwordHelper.BuildIcon(inSettings);
}

void ScrollviewSword::SetSelectedSwordInformation(SwordHelper& ioSwordHelper, const SwordBaseData& inSword,
                                                  bool inCanSetEquipment) const
{
    ioSwordHelper.ShowSelectedSword(inSword, inCanSetEquipment ? &swordPartyData() : nullptr);
}

// ---- What derived lists ask of a sword.

bool ScrollviewSword::checkIsSwordLocked(const SwordBaseData& inSword)
{
    return inSword.Protect == SwordData::PROTECTION_ACTIVE || inSword.Protect == SwordData::PROTECTION_ACTIVE_FAVORITE;
}

bool ScrollviewSword::checkIsSwordNorLocked(const SwordBaseData& inSword)
{
    // Compares with the inactive value instead of negating checkIsSwordLocked, so a value that is
    // none of the three constants counts as neither.
    return inSword.Protect == SwordData::PROTECTION_INACTIVE;
}

bool ScrollviewSword::checkIsSwordStatusNormal(const SwordBaseData& inSword)
{
    return inSword.SwordStatus == SwordData::SwordStatusEnum::Normal;
}

bool ScrollviewSword::checkIsSecretary(const SwordBaseData& inSword)
{
    return inSword.SerialId == PlayerData::Current().secretary_serial_id;
}

bool ScrollviewSword::checkIsParty(const SwordBaseData& inSword) { return inSword.PartyId != SwordBaseData::EMPTY_INT; }

void ScrollviewSword::playSe() { MorvekSoundManager::PlaySelectionSe(); }

}
