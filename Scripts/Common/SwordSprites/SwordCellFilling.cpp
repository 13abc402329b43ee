/*
 * Fills and clears the parts of a sword cell from a sword record, with the picture sets that
 * SwordInfoSprite holds. SetNewSwordInfo goes through the whole cell: secretary mark, icon area,
 * thumbnail, then either the battle strip for a fighter or the status panels for other swords. The
 * views get their sets by reference, so the set of a view has to be loaded before that view is
 * filled or cleared. The methods change only the cell, and a cell can be filled again at any time.
 */
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/SwordIconHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Player/SwordRecords/PresetBaseData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

// The half of SwordInfoSprite that brings a sword record into a cell.

namespace {

// None for an empty slot.
Shared<EquipBaseData> presetEquipment(const OrderedMap<std::string, int>& inPreset, const char* inKey)
{
    // A missing key and an id of 0 or less both mean an empty slot.
    const int* const equipId = inPreset.Find(inKey);
    if (!equipId || *equipId <= 0)
        return {};
    // A preset names equipment by its id alone, so a record is made for the occasion and filled
    // from that id.
    const auto equip = Make<EquipBaseData>();
    equip->UpdatePresetData(*equipId);
    return equip;
}

}

// The two kinds of equipment display exclude each other: a fighter gets its strip through
// SetBattleEquip and no status panels, and its artifact list isn't used.
void SwordInfoSprite::SetNewSwordInfo(int inPartyStatus, SwordHelper& ioCell, const SwordBaseData& inSword,
                                      const EquipBaseList* inEquipList, const ArtifactList* inArtifactList,
                                      bool inIsDamagePicture, bool inIsBattle) const
{
    ioCell.SetSecretaryBackground(inSword.SerialId == PlayerData::Current().secretary_serial_id);
    setIconArea(ioCell, inSword);
    setIconThumbnailArea(inPartyStatus, ioCell, inSword, inIsDamagePicture, inIsBattle);
    if (FightingSwordData::Of(inSword))
        SetBattleEquip(ioCell, inSword, inEquipList, inIsBattle);
    else
        setNewSwordEquipInfo(ioCell, inSword, inEquipList, inArtifactList);
}

// Each set is dereferenced only where the cell has the view for it, so a screen needs to have
// loaded just the sets of the parts it shows.
void SwordInfoSprite::ClearUi(SwordHelper& ioCell, bool inIsSupply) const
{
    ioCell.SetSecretaryBackground(false);
    if (ioCell.EarlierIcon)
        ioCell.EarlierIcon->Clear();
    if (ioCell.IconView)
        ioCell.IconView->ClearIconUI(*IconAreaSettings);
    if (ioCell.StatusSwordView)
        ioCell.StatusSwordView->ClearSwordUi();
    if (ioCell.StatusEquipView)
        ioCell.StatusEquipView->ClearEquipUi(*StatusEquipSettings);
    // One view serves both battle and supply, so inIsSupply has to agree with how the strip was
    // filled: SetSupplyEquip draws from StatusEquipSettings, the other fillers from
    // BattleEquipSwordSettings.
    if (ioCell.BattleEquipView && inIsSupply)
        ioCell.BattleEquipView->ClearEquipUI(*StatusEquipSettings);
    else if (ioCell.BattleEquipView)
        ioCell.BattleEquipView->ClearEquipUI(*BattleEquipSwordSettings);
    CellParts::Show(ioCell.ThumbnailClass, false);
}

// With a list, the cell must have a BattleEquipView; without one, the strip stays as it was.
void SwordInfoSprite::SetBattleEquip(SwordHelper& ioCell, const SwordBaseData& inSword,
                                     const EquipBaseList* inEquipList, bool inIsBattleStart) const
{
    if (!inEquipList)
        return;
    ioCell.BattleEquipView->SetData(inSword, *inEquipList, *BattleEquipSwordSettings, inIsBattleStart);
    // SetNewSwordInfo comes here with fighters alone, so the horse is set only for callers that
    // pass another kind of sword directly.
    if (!FightingSwordData::Of(inSword))
        ioCell.BattleEquipView->SetHorseData(FindBySerialId(*inEquipList, inSword.HorseSerialId).Get());
}

// The same strip as in battle, but with the status backgrounds and without a horse step.
void SwordInfoSprite::SetSupplyEquip(SwordHelper& ioCell, const SwordBaseData& inSword,
                                     const EquipBaseList* inEquipList) const
{
    if (inEquipList)
        ioCell.BattleEquipView->SetData(inSword, *inEquipList, *StatusEquipSettings);
}

void SwordInfoSprite::SetPresetBattleEquip(SwordHelper& ioCell, const OrderedMap<std::string, int>& inPreset) const
{
    if (!ioCell.BattleEquipView)
        return;
    // The slot number rises for empty slots too, which keeps keys and slots in step: if the second
    // key is missing, slot 1 gets null and the third key still goes to slot 2. The record's owner
    // is a temporary that lets go of it when the statement ends.
    int slot = 0;
    for (const char* const key : PresetBaseData::EQUIP_KEYS)
        ioCell.BattleEquipView->SetData(presetEquipment(inPreset, key).Get(), slot++, *BattleEquipSwordSettings);
    ioCell.BattleEquipView->SetHorseData(presetEquipment(inPreset, PresetBaseData::HORSE_KEY).Get());
}

void SwordInfoSprite::setIconArea(SwordHelper& ioCell, const SwordBaseData& inSword) const
{
    // A cell with both kinds of icon has only its IconView filled.
    if (ioCell.IconView)
        ioCell.IconView->SetData(inSword, *IconAreaSettings);
    else if (ioCell.EarlierIcon)
        ioCell.EarlierIcon->SetData(inSword, *this);
}

void SwordInfoSprite::setIconThumbnailArea(int inPartyStatus, SwordHelper& ioCell, const SwordBaseData& inSword,
                                           bool inIsDamagePicture, bool inIsBattle) const
{
    if (!ioCell.ThumbnailClass)
        return;
    ThumContentController& thumbnail = *ioCell.ThumbnailClass;
    // The order of the tests matters: in battle a fighter is shown as such even if it has an enemy
    // id. Outside battle the same record goes on to the tests below.
    if (const FightingSwordData* const fighter = inIsBattle ? FightingSwordData::Of(inSword) : nullptr)
        return thumbnail.SetFighter(inPartyStatus, *fighter);
    if (!inSword.HasEnemyId())
        return thumbnail.SetNewSwordInfo(inPartyStatus, inSword, inIsDamagePicture, true, inSword.BattleSerious,
                                         inIsBattle);
    // ClearUi hides the thumbnail as a whole, so an enemy has to switch it on again before its
    // pictures are set.
    thumbnail.SetDisp(true);
    thumbnail.SetEnemyInfo(inSword);
    thumbnail.SetIconImages(inSword);
}

void SwordInfoSprite::setNewSwordEquipInfo(SwordHelper& ioCell, const SwordBaseData& inSword,
                                           const EquipBaseList* inEquipList, const ArtifactList* inArtifactList) const
{
    // Both panels read this one result, so the lists must be added to it before either is filled.
    EquipmentResultStats result(inSword);
    result.CalculateEquipmentResult(inEquipList, inArtifactList);
    if (ioCell.StatusSwordView)
        ioCell.StatusSwordView->SetData(inSword, result);
    // The master record is looked up only if there is a panel to show it. An id without one leaves
    // the equipment panel untouched.
    if (const SwordMaster* const master = ioCell.StatusEquipView ? SwordMasterTable::GetData(inSword.SwordId) : nullptr)
        ioCell.StatusEquipView->SetData(inSword, *master, inArtifactList, result, *StatusEquipSettings);
}

}
