/*
 * Fills one row of a party from a sword and what it wears. Initialize ties the row to a place and
 * a store, and Show then looks up the sword's equipment and artifacts there and hands them to the
 * virtual UpdateData. The overrides of UpdateData run their base first and then adjust the icons
 * for their own panel, so a change in the base reaches all the kinds of row.
 */
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattleItem.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(AbstractResultBattleItem)
VIEW(ResultBattlePlayerItem)
VIEW(ResultBattleEnemyItem)
VIEW(ContinuePopupSwordItem)

GameObject& AbstractResultBattleItem::copy() const { return Clone(GetGameObject(), GetGameObject().Parent()); }

void AbstractResultBattleItem::Initialize(PartyPlace inParty, int inSlot, const ScrollviewSwordSettings& inSettings,
                                          SwordPartyData& inStore)
{
    // Set before the base's methods run, because setPartyId reads it for the label.
    m_partyId = inParty;
    m_store = &inStore;
    UpdateIndex(inSlot);
    InitializeSwords(inSettings, inStore);
    m_swordHelper->IconView->InitializeAmulet(CurrentSortie::CanSwordsBreak());
}

// A sword needs the store, so Initialize has to come first. An empty row doesn't touch it.
void AbstractResultBattleItem::Show(const Shared<SwordBaseData>& inSword, bool inIsSeriousFace)
{
    m_swordHelper->IconStatusGrayOutGO->SetActive(!inSword);
    if (!inSword) {
        // An empty row takes the same virtual path with a null sword and empty lists, so each
        // override has to cope with null.
        UpdateData(nullptr, {}, {});
        m_swordHelper->BattleEquipView->ClearEquipUI();
        return;
    }
    UpdateData(inSword, m_store->GetEquipmentBySword(*inSword), m_store->GetArtifactBySword(*inSword));
    // An enemy's row ends here: the thumbnail set below goes by the player's sword id and wounds,
    // and the grayscale by the serial id in the current sortie.
    if (inSword->HasEnemyId())
        return;
    ThumContentController& thumbnail = *m_swordHelper->ThumbnailClass;
    thumbnail.InitSetSwordImage(inSword->SwordId, SwordData::CheckIsMediumInjuryOrMore(inSword->Hp, inSword->HpMax),
                                inIsSeriousFace, true);
    thumbnail.SetGrayscaleMaterial(CurrentSortie::IsDefeatedInTegataEvent(inSword->SerialId));
}

void AbstractResultBattleItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                          ArtifactList inArtifactList)
{
    // The arguments are moved from here, so the code after this reads m_swordData and not inSword.
    ScrollviewSwordItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    m_swordHelper->IconView->SetAmulet(m_swordData.Get());
    m_swordHelper->BattleEquipView->SetHorseData(nullptr); // where there is room for it, it stands in the icon area
}

void AbstractResultBattleItem::setPartyId()
{
    m_swordHelper->IconView->SetPartyId(PartyTexts::Place(m_partyId, SlotIndex(), true));
}

// Works from the members and not from arguments, so it has to be called after the base's
// UpdateData has taken in the sword and its lists. With no sword, or nothing found under the
// serial id, the icon is set to null, which also clears what an earlier sword left there.
void AbstractResultBattleItem::showHorseAndArtifact()
{
    const Shared<EquipBaseData> horse = m_swordData ? FindBySerialId(m_equipList, m_swordData->HorseSerialId) : nullptr;
    const Shared<ArtifactData> artifact =
        m_swordData ? FindBySerialId(m_artifactList, m_swordData->ArtifactSerialId1) : nullptr;
    ScrollviewIconView& icon = *m_swordHelper->IconView;
    icon.SetHorseIcon(horse ? HorseIconManager::Instance()->GetIconSprite(horse->EquipId, HorseIconSize::Level1)
                            : nullptr);
    icon.SetArtifactIcon(
        1, artifact ? ArtifactIconManager::Instance()->GetIconSprite(artifact->ArtifactId, SizeCategory::S) : nullptr);
}

void ResultBattlePlayerItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                        ArtifactList inArtifactList)
{
    AbstractResultBattleItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    m_swordHelper->IconView->InitializeStats(false);
}

void ResultBattleEnemyItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                       ArtifactList inArtifactList)
{
    ResultBattlePlayerItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    // Comes after the base's update, so that it acts on the equipment of the sword now shown.
    m_swordHelper->BattleEquipView->InvertEnemyEquipImage();
}

void ResultBattleEnemyItem::setPartyId() { m_swordHelper->IconView->SetPartyId(PartyTexts::Numeral(SlotIndex())); }

void ContinuePopupSwordItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                        ArtifactList inArtifactList)
{
    AbstractResultBattleItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    // The area is switched by whether there is a sword at all. A sword without a horse or an
    // artifact keeps the area and gets null icons in it.
    m_swordHelper->IconView->InitializeHorseArtifact(bool(m_swordData));
    showHorseAndArtifact();
}

}
