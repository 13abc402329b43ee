/*
 * Fills the strip slot by slot from a sword and a list of equipment: wornIn finds what a slot
 * holds, showSoldiers paints it, and showNumber adds the number and the grey of the fallen. In
 * battle the slots have to be painted once with the start flag set, because later calls touch only
 * number and material. The remaining methods change single slots, mirror the icons for enemies, or
 * play recovery, and reach a slot by its index through slotAt.
 */
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"

#include "Engine/UI/Layout/Grid.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(ScrollviewBattleEquipView, m_equipSoldierArray, m_horseBackgroundGO, m_horsegrayOutGO, m_horseImage)

using namespace CellParts;

namespace {

// An index into the same lists that are otherwise read by rarity, so an empty slot looks like
// rarity 1 without an icon. The lists need at least two entries, since at throws beyond the end.
constexpr size_t EMPTY_BACKGROUND = 1;

Shared<EquipBaseData> wornIn(int inSlot, const SwordBaseData& inSword, const EquipBaseList& inEquipList)
{
    // The sword's array needs an entry for each slot of the view, even for those beyond EquipSlot,
    // because the callers look here before they compare. A negative id means that nothing is worn.
    const int serialId = inSword.GetEquipSerialIdArray().at(size_t(inSlot));
    return serialId >= 0 ? FindBySerialId(inEquipList, serialId) : nullptr;
}

void showSoldiers(BattleEquipSlot& ioSlot, const EquipBaseData& inEquip, const SpriteList& inBackgrounds,
                  bool inIsEnemy)
{
    ioSlot.ShowSoldiers(inBackgrounds.at(size_t(inEquip.Rarity)), inEquip.MasterType, inIsEnemy);
}

// Must come after showSoldiers, whose painting resets the material and would wipe out the grey.
void showNumber(BattleEquipSlot& ioSlot, int inSoldier, int inSoldierMax, const Ref<Material>& inGray)
{
    ioSlot.SetHp(float(inSoldier), float(inSoldierMax));
    if (inSoldier <= 0)
        ioSlot.SetMaterial(inGray);
    else if (ioSlot.SoldierImage->GetMaterial() == inGray) // any other is the battle's, and stays
        ioSlot.SetMaterial(nullptr);
}

}

void ScrollviewBattleEquipView::SetData(const SwordBaseData& inSword, const EquipBaseList& inEquipList,
                                        const BattleIconSettings& inSettings, bool inIsBattleStart)
{
    const bool isInBattle = inIsBattleStart || FightingSwordData::Of(inSword);
    for (int slot = 0; slot < slotCount(); ++slot) {
        const Shared<EquipBaseData> equip = wornIn(slot, inSword, inEquipList);
        if (isInBattle)
            SetBattleData(inSword, equip.Get(), slot, inSettings, inIsBattleStart);
        else
            SetData(equip.Get(), slot, inSettings);
    }
}

// Shows Soldier and never greys, whereas the battle's start and the supply popup show InitSoldier.
void ScrollviewBattleEquipView::SetData(const EquipBaseData* inEquip, int inSlot, const BattleIconSettings& inSettings)
{
    BattleEquipSlot& slot = slotAt(inSlot);
    if (!inEquip)
        return slot.ShowBackgroundOnly(inSettings.BattleEquipTypeIconBgSpriteArray.at(EMPTY_BACKGROUND));
    showSoldiers(slot, *inEquip, inSettings.BattleEquipTypeIconBgSpriteArray, false);
    slot.SetHp(float(inEquip->Soldier), float(inEquip->SoldierMax));
}

void ScrollviewBattleEquipView::SetBattleData(const SwordBaseData& inSword, const EquipBaseData* inEquip, int inSlot,
                                              const BattleIconSettings& inSettings, bool inIsBattleStart)
{
    BattleEquipSlot& slot = slotAt(inSlot);
    // For a sword with two slots, 2 and 3 end here whatever the list says; they are covered,
    // except in a battle's result, where they stay bare.
    if (inSlot >= inSword.EquipSlot) {
        slot.ShowNothing(!inSword.IsBattleResult);
    } else if (!inIsBattleStart) {
        // Without equipment nothing is done, so the empty mark set at the start remains.
        if (inEquip)
            showNumber(slot, inEquip->Soldier, inEquip->SoldierMax, inSettings.GrayMaterial);
    } else if (!inEquip) {
        slot.ShowEmptyMark();
    } else {
        showSoldiers(slot, *inEquip, inSettings.BattleEquipTypeIconBgSpriteArray, inSword.HasEnemyId());
        showNumber(slot, inEquip->InitSoldier, inEquip->SoldierMax, inSettings.GrayMaterial);
    }
}

void ScrollviewBattleEquipView::SetData(const SwordBaseData& inSword, const EquipBaseList& inEquipList,
                                        const StatusEquipSettings& inSettings)
{
    for (int index = 0; index < slotCount(); ++index) {
        BattleEquipSlot& slot = slotAt(index);
        const Shared<EquipBaseData> equip = wornIn(index, inSword, inEquipList);
        // Asked before the equipment, so that a slot the sword lacks stays bare instead of being
        // marked as empty.
        if (index >= inSword.EquipSlot) {
            slot.ShowNothing(false);
        } else if (!equip) {
            slot.ShowEmptyMark();
        } else {
            showSoldiers(slot, *equip, inSettings.EquipRarityBgChangeSpriteArray, inSword.HasEnemyId());
            // Set for the player's own swords too, as painting doesn't undo the mirroring that a
            // reused slot may have kept.
            slot.SetMirrored(inSword.IsEnemy && !inSword.HasEnemyId()); // enemies' own icons face the player already
            showNumber(slot, equip->InitSoldier, equip->SoldierMax, inSettings.GrayMaterial);
        }
    }
}

void ScrollviewBattleEquipView::SetHorseData(const EquipBaseData* inHorse)
{
    if (inHorse && m_horseImage)
        Paint(m_horseImage, HorseIconManager::Instance()->GetIconSprite(inHorse->EquipId, HorseIconSize::Level1));
    Show(m_horseImage, inHorse != nullptr);
}

void ScrollviewBattleEquipView::ClearEquipUI(const BattleIconSettings& inSettings)
{
    for (const Ref<BattleEquipSlot>& slot : m_equipSoldierArray)
        slot->ShowBackgroundOnly(inSettings.BattleEquipTypeIconBgSpriteArray.at(EMPTY_BACKGROUND));
    SetHorseData(nullptr);
}

void ScrollviewBattleEquipView::ClearEquipUI(const StatusEquipSettings& inSettings)
{
    for (const Ref<BattleEquipSlot>& slot : m_equipSoldierArray)
        slot->ShowBackgroundOnly(inSettings.EquipRarityBgChangeSpriteArray.at(EMPTY_BACKGROUND));
}

void ScrollviewBattleEquipView::ClearEquipUI()
{
    for (const Ref<BattleEquipSlot>& slot : m_equipSoldierArray)
        slot->ShowNothing(false);
}

void ScrollviewBattleEquipView::SetHp(int inSlot, int inSoldier, int inSoldierMax)
{
    // Only number and gauge change; a grey slot stays grey until SetGrayScaleMaterial is called
    // for it.
    slotAt(inSlot).SetHp(float(inSoldier), float(inSoldierMax));
}

void ScrollviewBattleEquipView::SetGrayScaleMaterial(int inSlot, Ref<Material> inMaterial)
{
    slotAt(inSlot).SetMaterial(inMaterial);
}

void ScrollviewBattleEquipView::SetGrayOut(int inSlot, bool inIsCovered)
{
    Show(slotAt(inSlot).GrayOutGO, inIsCovered);
}
void ScrollviewBattleEquipView::SetGrayOut(bool inIsHorseCovered) { Show(m_horsegrayOutGO, inIsHorseCovered); }
void ScrollviewBattleEquipView::ActivatePresetHorse() { Show(m_horseBackgroundGO, true); }

bool ScrollviewBattleEquipView::IsEquipDamageNotEmpty(int inSlot) const
{
    // Judged by the text in the slot and not by a record: a cleared slot and one with 0 give
    // false, 12 gives true. The text counts even while it is hidden.
    const std::string& number = slotAt(inSlot).HpText->GetText();
    return !number.empty() && number != "0";
}

RectTransform& ScrollviewBattleEquipView::GetRentaisenWaterShellfishBg(int inSlot) const
{
    return slotAt(inSlot).BackgroundImage->GetRectTransform();
}

void ScrollviewBattleEquipView::SetupBattleEnemyGrid()
{
    // A view without a grid still gets its icons turned below.
    if (const auto grid = GetComponent<Grid>()) {
        grid->SetReversed(false);
        grid->SetAlignment(Align::UpperLeft);
    }
    InvertEnemyEquipImage();
}

void ScrollviewBattleEquipView::InvertEnemyEquipImage()
{
    if (!MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice))
        return;
    // Turns each icon from its present side, so a second call undoes the first. Call it once for
    // each time the strip is set up.
    for (const Ref<BattleEquipSlot>& slot : m_equipSoldierArray)
        slot->SetMirrored(!slot->IsMirrored());
}

// The effects come back in the order of the slots, so an index fits both. The caller starts them;
// each call adds another set of copies.
std::vector<Ref<OneShotAnimator>> ScrollviewBattleEquipView::AppendRecoveryPrefab(GameObject& inPrefab)
{
    std::vector<Ref<OneShotAnimator>> effects;
    for (const Ref<BattleEquipSlot>& slot : m_equipSoldierArray) {
        GameObject& effect = ObjectUtil::InstantiatePrefabToObject(inPrefab, slot->GetGameObject());
        effect.SetActive(false);
        effects.push_back(effect.GetComponent<OneShotAnimator>());
    }
    return effects;
}

Task<> ScrollviewBattleEquipView::PlayRecoverAnimation(int inSlot, CancellationToken inToken)
{
    // Uses the animator that belongs to the slot's own view, not the copies made by
    // AppendRecoveryPrefab.
    return SwordGauges::PlayEffect(slotAt(inSlot).RecoverEffectAnimator, std::move(inToken));
}

Task<> ScrollviewBattleEquipView::PlayHpGaugeRecoverAnimation(int inSlot, int inHpBefore, int inHpAfter, int inHpMax,
                                                              CancellationToken inToken)
{
    // The run ends with the caller's token or with this view, whichever comes first. As a local of
    // the coroutine, the source lives until the run is over.
    const CancellationSource linked {inToken, DestroyToken()};
    // The slot is held by a reference that is checked at each step, because it may be destroyed
    // while the gauge is still running.
    const auto show = [inHpMax, slot = Ref(&slotAt(inSlot))](float soldier) {
        if (slot)
            slot->SetHp(soldier, float(inHpMax));
    };
    co_await SwordGauges::Recover(show, float(inHpBefore), float(inHpAfter), 0, linked.Token());
}

// An index outside the strip throws; a negative one turns into a huge size_t and is caught the
// same way.
BattleEquipSlot& ScrollviewBattleEquipView::slotAt(int inSlot) const { return *m_equipSoldierArray.at(size_t(inSlot)); }

}
