/*
 * Runs one row of a list in which a sword is picked for a duty, on top of ScrollviewSwordItem,
 * which supplies m_swordData. A press sends the sword's serial id to the subscribers. The special
 * duty icon is set and released separately from the sword.
 */
#include "Scripts/Common/SwordLists/ScrollviewSelectDutyItem.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

VIEW(ScrollviewSelectDutyItem, m_selectButton, m_specialDutyGO, m_specialDutySwordImage, m_specialDutyRarityImage,
     m_specialDutyKiwameImage, m_specialDutyKiwameGO)

void ScrollviewSelectDutyItem::InitializeButtons()
{
    answer(m_selectButton, [this] {
        // The handler reads the row's sword at the time of the press, so it stays right when the
        // row gets another one; an empty row sends nothing.
        if (m_swordData)
            m_onPressSelectButtonSubject.Send(m_swordData->SerialId);
    });
    m_swordHelper->ShowStatus(StatusEnum::SingleSword, true);
}

void ScrollviewSelectDutyItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                          ArtifactList inArtifactList)
{
    // The base goes first because the next line reads m_swordData; inSword is moved from here and
    // can't be used afterwards.
    ScrollviewSwordItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    m_selectButton->SetInteractable(m_swordData && m_swordData->SwordStatus == SwordData::SwordStatusEnum::Normal);
}

void ScrollviewSelectDutyItem::SetSpecialDutyIcon(Ref<Sprite> inSwordSprite, Ref<Sprite> inRaritySprite,
                                                  Ref<Sprite> inKiwameSprite)
{
    m_specialDutyGO->SetActive(true);
    m_specialDutySwordImage->SetSprite(inSwordSprite);
    m_specialDutyRarityImage->SetSprite(inRaritySprite);
    m_specialDutyKiwameImage->SetSprite(inKiwameSprite);
    m_specialDutyKiwameGO->SetActive(bool(inKiwameSprite));
}

void ScrollviewSelectDutyItem::ReleaseSpecialDutyIcon()
{
    SetSpecialDutyIcon(nullptr, nullptr, nullptr);
    // This must come last, as SetSpecialDutyIcon switches the object on even when it only clears
    // the sprites.
    m_specialDutyGO->SetActive(false);
}

}
