/*
 * Builds and fills the cells that show a line-up, for the party as well as for presets. BuildPanel
 * makes a row of cells and initializes each with its slot, which must happen before UpdateData can
 * draw into them. A cell then keeps its sword, so that its fatigue can be refreshed between
 * redraws. Marks for missing pieces are a separate step on top of a filled cell.
 */
#include "Scripts/Common/Party/Presets/PresetSwordItem.h"

#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/Party/Presets/PresetSwordPartyData.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(PresetImpossibleEquipView, m_equipUnavaiableImageArray, m_horseUnavaiableImage)
VIEW(PresetSwordItem, m_swordHelper, m_unavailableImage)

using CellParts::Show;

void PresetImpossibleEquipView::SetImpossible(const PartyCheckPresetApi::RImpossible& inImpossible)
{
    // The order matches the images by index: equip_id3 governs the image at index 2. The view must
    // therefore list at least four images, or at() throws.
    const std::array soldiers {inImpossible.equip_id1, inImpossible.equip_id2, inImpossible.equip_id3,
                               inImpossible.equip_id4};
    for (size_t i = 0; i < soldiers.size(); ++i)
        Show(m_equipUnavaiableImageArray.at(i), soldiers[i]);
    Show(m_horseUnavaiableImage, inImpossible.horse_id);
}

PresetSwordItem::Panel PresetSwordItem::BuildPanel(PresetSwordItem& ioFirst, const PresetCellPrefabs& inPrefabs)
{
    // The given cell becomes slot 0, and copies are added under the same parent: for six slots,
    // five copies. Initializing waits until all copies exist, so none is cloned from a cell that
    // has already been set up.
    Panel panel {&ioFirst};
    while (panel.size() < PartyBaseData::SLOT_COUNT)
        panel.push_back(&Clone(ioFirst, ioFirst.GetGameObject().Parent()));
    for (int slot = 0; const Ref<PresetSwordItem>& cell : panel)
        cell->Initialize(slot++, inPrefabs);
    return panel;
}

void PresetSwordItem::ShowPreset(const Panel& inPanel, const PresetSwordPartyData& inPresets, int inPresetId)
{
    const SwordBaseList& swords = inPresets.GetPartySwords(inPresetId);
    for (size_t slot = 0; slot < inPanel.size(); ++slot) {
        // Swords and equipment are stored in pairs, so one bound serves for both. Cells past the
        // end are emptied, or they would keep the swords of the preset shown before: with four
        // entries, cells 4 and 5 are cleared.
        if (slot < swords.size())
            inPanel[slot]->UpdateData(inPresetId, swords[slot],
                                      inPresets.GetEquipmentByPartyAndSlot(inPresetId, int(slot)), true);
        else
            inPanel[slot]->UpdateData(inPresetId, nullptr, {}, true);
    }
}

void PresetSwordItem::Initialize(int inSlot, const PresetCellPrefabs& inPrefabs)
{
    m_slot = inSlot;
    GetGameObject().SetName(Format("Place{}", inSlot + 1));
    // Each prefab is set before the view that belongs to it is used: first the icon, then the
    // equipment. Keep this order.
    m_swordHelper->SetIconPrefabComponent(*inPrefabs.IconPrefabComponent);
    ScrollviewIconView& icon = *m_swordHelper->IconView;
    icon.InitializeLock(false);
    icon.InitializeMeter(false);
    icon.InitializePartyId(true, inSlot == 0);
    icon.InitializeStats(true);
    icon.InitializeThumbnail(*m_swordHelper, *inPrefabs.ThumbnailPrefabComponent);
    m_swordHelper->SetStatusEquipPrefabComponent(*inPrefabs.StatusEquipPrefabComponent);
    Show(m_swordHelper->StatusEquipView, true);
}

std::string PresetSwordItem::label(int inShownId, bool inIsPreset) const
{
    // A negative id gives an empty label. Otherwise a preset's label depends on the slot alone, a
    // party's on both party and slot.
    if (inShownId < 0)
        return {};
    return inIsPreset ? PartyTexts::Numeral(m_slot) : PartyTexts::Place(PartyPlace(inShownId), m_slot, true);
}

void PresetSwordItem::UpdateData(int inShownId, Shared<SwordBaseData> inSword, const EquipBaseList& inEquipList,
                                 bool inIsPreset)
{
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    SwordHelper& cell = *m_swordHelper;
    // Kept for update(); a null sword stops the fatigue refresh for this cell.
    m_sword = inSword;
    sprites.ClearUi(cell); // a preset draws only the pieces that it has
    cell.IconView->SetPartyId(label(inShownId, inIsPreset));
    cell.IconView->InitializeStats(bool(inSword));
    cell.ShowSecretaryMark(inSword.Get());
    if (!inSword)
        return cell.StatusEquipView->ClearPresetEquipUi();

    const ArtifactList noArtifacts;
    // Equipment takes one of two paths. A party's pieces are drawn by this call, while a preset
    // passes null here and has its kinds drawn by SetPresetData below. If the master table has no
    // row for the sword, that second step is skipped.
    sprites.SetNewSwordInfo(inSword->PartyStatus, cell, *inSword, inIsPreset ? nullptr : &inEquipList, &noArtifacts);
    const SwordMaster* const row = inIsPreset ? SwordMasterTable::GetData(inSword->SwordId) : nullptr;
    if (row)
        cell.StatusEquipView->SetPresetData(inEquipList, *row, *sprites.StatusEquipSettings);
}

void PresetSwordItem::UpdateImpossibleData(const PartyCheckPresetApi::RImpossible& inImpossible)
{
    Show(m_unavailableImage, inImpossible.serial_id);
    // The marks sit on the equipment view, so the prefab given to Initialize must carry a
    // PresetImpossibleEquipView.
    m_swordHelper->StatusEquipView->GetComponent<PresetImpossibleEquipView>()->SetImpossible(inImpossible);
}

void PresetSwordItem::update()
{
    if (m_sword)
        m_swordHelper->RefreshFatigue(*m_sword);
}

}
