/*
 * Fills the slots for a sword's soldiers, horse, amulet and artifacts, either from result stats
 * and the sword itself (SetData) or from an equipment list (SetPresetData). Each slot is filled by
 * Show, which sets name, background and icon, and emptied by Clear, which sets the empty look;
 * neither changes whether the slot is active. The preset methods touch only soldiers and horse,
 * and clearing a preset hides these slots. ClearEquipUi instead hides the soldiers alone and
 * empties the horse, amulet and artifact slots where they are.
 */
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(StatusEquipSlot, EmptyGO, BackgroundImage, SoldierImage, NameText)
VIEW(ScrollviewStatusEquipView, m_equipSoldierArray, m_horse, m_amulet, m_artifactArray)

namespace {

// One index serves the result's parallel arrays and the preset's equipment list alike.
constexpr size_t HORSE_SLOT = EquipmentResultStats::HORSE_SLOT;

// The rarity is itself the index of the background, so rarity 3 takes element 3, and at() throws
// if the settings have none. The icon depends on the type alone: two items of one type differ only
// in name and background.
void fillSlot(StatusEquipSlot& ioSlot, const std::string& inName, int inRarity, int inType,
              const StatusEquipSettings& inSettings)
{
    ioSlot.Show(inName, inSettings.EquipRarityBgStatusSpriteArray.at(size_t(inRarity)),
                EquipIconManager::Instance()->GetIconSprite(inType, EquipIconSize::Level1));
}

}

// Leaves the contents alone, so a hidden slot keeps its name and sprites until the next Show or
// Clear.
void StatusEquipSlot::SetActive(bool inIsShown) { GetGameObject().SetActive(inIsShown); }

// An empty name also hides the text object. Artifacts and most amulets rely on this to appear
// without a label.
void StatusEquipSlot::SetName(const std::string& inName)
{
    CellParts::Write(NameText, inName);
    CellParts::Show(NameText, !inName.empty());
}

// The empty mark and the icon take each other's place here and in SetEmptyIcon(). Painting the
// image directly would leave the mark as it was.
void StatusEquipSlot::SetIcon(Ref<Sprite> inSprite)
{
    CellParts::Show(EmptyGO, false);
    CellParts::Paint(SoldierImage, inSprite);
}

void StatusEquipSlot::SetEmptyIcon()
{
    CellParts::Show(EmptyGO, true);
    CellParts::Paint(SoldierImage, nullptr);
}

void StatusEquipSlot::SetBg(Ref<Sprite> inSprite) { CellParts::Paint(BackgroundImage, inSprite); }

void StatusEquipSlot::Show(const std::string& inName, Ref<Sprite> inBackground, Ref<Sprite> inIcon)
{
    SetName(inName);
    SetBg(inBackground);
    SetIcon(inIcon);
}

void StatusEquipSlot::Clear(const StatusEquipSettings& inSettings)
{
    SetName("");
    SetBg(inSettings.EmptyBgSprite);
    SetEmptyIcon();
}

// Soldiers and horse come from the result, amulet and artifacts from ids on the sword. The
// artifact list may be null, which leaves the artifact slots empty.
void ScrollviewStatusEquipView::SetData(const SwordBaseData& inSword, const SwordMaster& inMaster,
                                        const ArtifactList* inArtifactList, const EquipmentResultStats& inResult,
                                        const StatusEquipSettings& inSettings)
{
    setSoldiers(inMaster.EquipSlot, inResult, inSettings);
    setHorse(inResult, inSettings);
    setAmulet(inSword.EquipItemId, inSettings);
    setArtifacts(inSword, inArtifactList, inSettings);
}

void ScrollviewStatusEquipView::SetPresetData(const EquipBaseList& inEquipList, const SwordMaster& inMaster,
                                              const StatusEquipSettings& inSettings)
{
    for (size_t i = 0; i < m_equipSoldierArray.size(); ++i) {
        const bool isShown = int(i) < inMaster.EquipSlot;
        m_equipSoldierArray[i]->SetActive(isShown);
        // An entry may be null but has to exist even for a hidden slot, since at() is called
        // before isShown is tested.
        if (const Shared<EquipBaseData>& equip = inEquipList.at(i); equip && isShown)
            fillSlot(*m_equipSoldierArray[i], equip->MasterEquipShortName, equip->Rarity, equip->MasterType,
                     inSettings);
    }
    const Shared<EquipBaseData>& horse = inEquipList.at(HORSE_SLOT);
    // ClearPresetEquipUi() hides this slot, so it is turned on again even if it will only show as
    // empty.
    m_horse->SetActive(true);
    if (!horse)
        return m_horse->Clear(inSettings);
    m_horse->Show(horse->MasterEquipName, inSettings.OtherStatusBgSprite,
                  HorseIconManager::Instance()->GetIconSprite(horse->EquipId, HorseIconSize::Level0));
}

void ScrollviewStatusEquipView::ClearEquipUi(const StatusEquipSettings& inSettings)
{
    for (const Ref<StatusEquipSlot>& slot : m_equipSoldierArray) {
        slot->Clear(inSettings);
        slot->SetActive(false);
    }
    m_horse->Clear(inSettings);
    // Ids below 1 mean no amulet, so 0 takes the clearing path, which also copes with a view that
    // has no amulet slot.
    setAmulet(0, inSettings);
    for (const Ref<StatusEquipSlot>& slot : m_artifactArray)
        slot->Clear(inSettings);
}

void ScrollviewStatusEquipView::ClearPresetEquipUi()
{
    for (const Ref<StatusEquipSlot>& slot : m_equipSoldierArray)
        slot->SetActive(false);
    m_horse->SetActive(false);
}

void ScrollviewStatusEquipView::setSoldiers(int inSlotCount, const EquipmentResultStats& inResult,
                                            const StatusEquipSettings& inSettings)
{
    for (size_t i = 0; i < m_equipSoldierArray.size(); ++i) {
        StatusEquipSlot& slot = *m_equipSoldierArray[i];
        const std::string& name = inResult.EquipmentNameArray.at(i);
        slot.SetActive(int(i) < inSlotCount);
        // With a slot count of 2 and three views, the third is hidden and cleared too. Within the
        // count an empty name marks a free slot, which stays visible. Rank and type are read
        // without a range check, so their arrays must be as long as the name array.
        if (int(i) >= inSlotCount || name.empty())
            slot.Clear(inSettings);
        else
            fillSlot(slot, name, inResult.EquipmentRankArray[i], inResult.EquipmentTypeArray[i], inSettings);
    }
}

void ScrollviewStatusEquipView::setHorse(const EquipmentResultStats& inResult, const StatusEquipSettings& inSettings)
{
    m_horse->SetActive(true);
    const std::string& name = inResult.EquipmentNameArray[HORSE_SLOT];
    if (name.empty())
        return m_horse->Clear(inSettings);
    // A horse slot without an image needs no sprite, so the lookup is skipped and null is passed
    // on.
    Sprite* const icon = m_horse->SoldierImage
        ? HorseIconManager::Instance()->GetIconSprite(inResult.EquipmentTypeArray[HORSE_SLOT], HorseIconSize::Level0)
        : nullptr;
    m_horse->Show(name, inSettings.OtherStatusBgSprite, icon);
}

void ScrollviewStatusEquipView::setAmulet(int inItemId, const StatusEquipSettings& inSettings)
{
    if (!m_amulet)
        return;
    if (inItemId < 1)
        return m_amulet->Clear(inSettings);
    // Only ID_AMULET_02 gets a label. The item id is also the key of its sprite, so the settings
    // need an entry for each id a sword can carry, or at() throws.
    m_amulet->Show(inItemId == ItemData::ID_AMULET_02 ? LocalizationKeys::SWORD::TYPE::ULTIMATE.Text() : "",
                   inSettings.OtherStatusBgSprite, inSettings.ResurrectionItemIdSprite.at(size_t(inItemId)));
}

void ScrollviewStatusEquipView::setArtifacts(const SwordBaseData& inSword, const ArtifactList* inArtifactList,
                                             const StatusEquipSettings& inSettings)
{
    int slotNo = 0;
    for (const Ref<StatusEquipSlot>& slot : m_artifactArray) {
        // The sword counts its artifact slots from 1, hence the increment before the call: the
        // first view asks for slot 1.
        const int serialId = inSword.GetArtifactSerialIdBySlot(++slotNo);
        // No serial id, no list and no artifact found all end the same way, in a cleared slot.
        const auto artifact = serialId > 0 && inArtifactList ? FindBySerialId(*inArtifactList, serialId) : nullptr;
        if (!artifact) {
            slot->Clear(inSettings);
            continue;
        }
        slot->Show("", inSettings.GetArtifactByRarity(artifact->Rarity),
                   ArtifactIconManager::Instance()->GetIconSprite(artifact->ArtifactId, SizeCategory::M));
    }
}

}
