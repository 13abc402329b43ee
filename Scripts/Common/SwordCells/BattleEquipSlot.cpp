/*
 * Switches one slot between its looks, which are a background with or without an icon, the mark of
 * an empty place, a cover or nothing, and writes the soldiers' number and gauge. Each look goes
 * through show, which sets all three objects, so nothing of the previous look remains. Looks
 * without soldiers also clear number and gauge, whereas after ShowSoldiers the caller must follow
 * with SetHp, or the old ones stay.
 */
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"

#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(BattleEquipSlot, BackgroundImage, SoldierImage, LifeMeter, HpText, GrayOutGO, SoldierEmptyGO,
     RecoverEffectAnimator)

using namespace CellParts;

void BattleEquipSlot::ShowSoldiers(Ref<Sprite> inBackground, int inMasterType, bool inIsEnemy)
{
    paint(inBackground,
          inIsEnemy ? EquipEnemyIconManager::Instance()->GetIconSprite(inMasterType, EquipEnemyIconSize::Level0)
                    : EquipIconManager::Instance()->GetIconSprite(inMasterType, EquipIconSize::Level1));
}

void BattleEquipSlot::ShowBackgroundOnly(Ref<Sprite> inBackground)
{
    paint(inBackground, nullptr);
    ClearHp();
}

void BattleEquipSlot::ShowEmptyMark()
{
    show(false, true, false);
    ClearHp();
}

void BattleEquipSlot::ShowNothing(bool inIsCovered)
{
    show(false, false, inIsCovered);
    ClearHp();
}

void BattleEquipSlot::SetHp(float inSoldier, float inSoldierMax)
{
    Show(HpText, inSoldierMax >= 0);
    Show(LifeMeter, inSoldierMax >= 0);
    if (inSoldierMax < 0)
        return;
    // The number is cut to a whole one while the gauge gets the fraction, so it moves smoothly:
    // 12.7 is written as 12.
    Write(HpText, int(inSoldier));
    LifeMeter->SetLife(SwordData::DamageCheck(int(inSoldier), int(inSoldierMax)) + 1);
    LifeMeter->MeterMainImage().SetFill(SwordGauges::Part(inSoldier, inSoldierMax));
}

void BattleEquipSlot::ClearHp()
{
    // Visibility isn't touched: what a negative maximum has hidden stays hidden until SetHp gets
    // one of 0 or more.
    Write(HpText, "");
    LifeMeter->MeterMainImage().SetFill(0);
}

void BattleEquipSlot::SetMaterial(Ref<Material> inMaterial)
{
    SoldierImage->SetMaterial(inMaterial);
    BackgroundImage->SetMaterial(inMaterial);
}

bool BattleEquipSlot::IsMirrored() const { return SoldierImage->GetTransform().LocalScale().x < 0; }

void BattleEquipSlot::SetMirrored(bool inIsMirrored)
{
    Vec3 scale = SoldierImage->GetTransform().LocalScale();
    // Built from the absolute value, so repeating a call doesn't turn the icon back: -0.8 stays
    // -0.8 when mirrored and becomes 0.8 when not.
    scale.x = std::abs(scale.x) * (inIsMirrored ? -1 : 1);
    SoldierImage->GetTransform().SetLocalScale(scale);
}

void BattleEquipSlot::paint(Ref<Sprite> inBackground, Ref<Sprite> inIcon)
{
    show(true, false, false);
    Paint(BackgroundImage, inBackground);
    Paint(SoldierImage, inIcon);
    // Takes off the grey of an earlier use; a caller that wants grey must set it after painting.
    SetMaterial(nullptr);
}

void BattleEquipSlot::show(bool inBackground, bool inEmptyMark, bool inCover)
{
    Show(BackgroundImage, inBackground);
    Show(SoldierEmptyGO, inEmptyMark);
    Show(GrayOutGO, inCover);
}

}
