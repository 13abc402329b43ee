/*
 * Builds one row of member cells and fills it again and again with a party of the player or with
 * the enemy's. Initialize clones a cell into each place, and must run before the rest, which walks
 * that list of cells. The position, alpha and flash of the row are kept in fields beside the
 * cells; the setters write both, and the tweens read the fields as their starting values.
 */
#include "Scripts/Events/Rentaisen/Map/RentaisenLineUp.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(RentaisenLineUp, m_placeArray)

void RentaisenLineUp::Initialize(const Templates& inTemplates)
{
    for (const Ref<GameObject>& place : m_placeArray) {
        GameObject& view = Clone(*inTemplates.member, place.Get());
        const Ref<BattleSwordHelper> cell = m_helperList.emplace_back(view.GetComponent<BattleSwordHelper>());
        // The thumbnail has to be attached before ThumbnailClass is used, here and in the Show
        // methods.
        cell->SetThumbnailComponent(*inTemplates.thumbnail, &SwordInfoSprite::Current());
        cell->ThumbnailClass->GetRectTransform().Fill();
        cell->SetEquipBattleIconComponent(*inTemplates.equipment);
        cell->SetupBasicIconStatusPrefab(*view.GetComponent<ScrollviewIconView>());
        view.SetActive(false);
    }
    // The start is read from the first cell, so the view needs at least one place. m_x begins
    // there too, and the first Move sets out from where the cells really are.
    m_x = m_startX = m_helperList.front()->PlayerContentGO->GetRectTransform().AnchoredPosition().x;
}

void RentaisenLineUp::ShowParty(PartyPlace inParty)
{
    const SwordPartyData& store = CurrentSortie::Store();
    // With false, empty slots stay in the list as null, so that its index matches the cell's; the
    // loop switches the cells of empty slots off.
    const SwordBaseList party = store.GetSwordsInPartyByPartyId(inParty, false);
    for (size_t slot = 0; slot < m_helperList.size(); ++slot) {
        BattleSwordHelper& cell = *m_helperList[slot];
        const Shared<SwordBaseData> sword = party[slot];
        cell.GetGameObject().SetActive(bool(sword));
        if (!sword)
            continue;
        // This changes the player's stored sword, not just the cell.
        sword->ClearBattleData();
        const EquipBaseList equipment = store.GetEquipmentBySword(*sword);
        SwordInfoSprite::Current().SetNewSwordInfo(int(PartyStatusType::Waiting), cell, *sword, nullptr, nullptr, true,
                                                   true);
        SwordInfoSprite::Current().SetBattleEquip(cell, *sword, &equipment, true);
        cell.IconView->SetSecretary(sword->SerialId == PlayerData::Current().secretary_serial_id);
        cell.HideAmuletIcon();
        cell.ThumbnailClass->SetBattleLeader(slot == 0);
        // Cells are used again for other parties, so a missing horse must hide the icon that the
        // last member may have left.
        const Shared<EquipBaseData> horse = FindBySerialId(store.EquipList, sword->HorseSerialId);
        if (horse)
            cell.SetHorseIcon(HorseIconManager::Instance()->GetIconSprite(horse->EquipId, HorseIconSize::Level1));
        else
            cell.HideHorseIcon();

        // The grey is also taken back with false, for the same cell may have shown a defeated
        // member before.
        const bool isDefeated = CurrentSortie::IsDefeated(sword->SerialId);
        cell.SetGrayscaleMaterial(isDefeated);
        if (isDefeated)
            cell.ThumbnailClass->SetFatigueIconActive(false, false, false);
    }
}

void RentaisenLineUp::ShowEnemy(const ControllerBattle::RPlayerBase& inEnemy)
{
    for (size_t slot = 0; slot < m_helperList.size(); ++slot) {
        BattleSwordHelper& cell = *m_helperList[slot];
        // The record counts its places from 1: cell 0 takes key 1, cell 5 takes key 6. A missing
        // key hides the cell.
        const auto* const record = inEnemy.party.Find(int(slot) + 1);
        cell.GetGameObject().SetActive(record != nullptr);
        if (!record)
            continue;
        const auto enemy = Make<SwordStatusData>(*record, true);
        SwordInfoSprite::Current().SetNewSwordInfo(int(PartyStatusType::InQuest), cell, *enemy, &enemy->SoldierList,
                                                   nullptr, false, true);
        cell.BattleEquipView->SetupBattleEnemyGrid();
    }
}

void RentaisenLineUp::SetX(float inX)
{
    // Kept so that a later Move starts here; moving the cells alone would let it jump.
    m_x = inX;
    for (const Ref<BattleSwordHelper>& cell : m_helperList)
        cell->SetLineX(inX);
}

void RentaisenLineUp::SetAlpha(float inAlpha)
{
    m_alpha = inAlpha;
    for (const Ref<BattleSwordHelper>& cell : m_helperList)
        cell->SwordCG->SetAlpha(inAlpha);
}

void RentaisenLineUp::SetFlash(float inAlpha)
{
    m_flash = inAlpha;
    for (const Ref<BattleSwordHelper>& cell : m_helperList)
        cell->ThumbnailClass->FatigueAnimImage()->SetAlpha(inAlpha);
}

Shared<Tween> RentaisenLineUp::change(float& ioValue, void (RentaisenLineUp::*inSet)(float), float inEnd,
                                      float inSeconds)
{
    // Both lambdas outlive this call. ioValue must therefore be a field of this object, as it is
    // in the three callers, and not a local. Each step goes through the setter, which writes the
    // field and the cells together. The tween comes back to the caller, who can join it into a
    // sequence.
    return Tweens::To<float>([&ioValue] { return ioValue; }, [this, inSet](float value) { (this->*inSet)(value); },
                             inEnd, inSeconds)
        ->SetTarget(this);
}

Shared<Tween> RentaisenLineUp::Move(float inX, float inSeconds)
{
    return change(m_x, &RentaisenLineUp::SetX, inX, inSeconds);
}

Shared<Tween> RentaisenLineUp::Fade(float inAlpha, float inSeconds)
{
    return change(m_alpha, &RentaisenLineUp::SetAlpha, inAlpha, inSeconds);
}

Shared<Tween> RentaisenLineUp::Flash(float inAlpha, float inSeconds)
{
    return change(m_flash, &RentaisenLineUp::SetFlash, inAlpha, inSeconds);
}

}
