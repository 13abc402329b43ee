/*
 * Lists the swords that may be dismantled and lets the player mark them. Rows keep no choice of
 * their own: a press goes to the shared ForgeDismantleData, whose message makes the initialized
 * rows redraw. The list filters and sorts the player's swords and joins the effects of the chosen
 * rows into one tween. SetData has to come before any row is initialized, since the row is given
 * the data then.
 */
#include "Scripts/Scenes/Forge/Dismantle/ScrollviewDismantleSword.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Recipes/DismantleEffect.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(ScrollviewDismantleSwordItem, m_selectButton, m_cancelButton, m_chosenGOArray, m_resourceTexts, m_usageScoreGO,
     m_effect)
VIEW(ScrollviewDismantleSword)

void ScrollviewDismantleSwordItem::Initialize(Shared<ForgeDismantleData> inData)
{
    m_data = std::move(inData);
    // The sword is looked up at the press, so the handler stays right when the row is given
    // another one.
    answer(m_selectButton, [this] { m_data->AddSelectSwordList(*m_swordData); });
    answer(m_cancelButton, [this] { m_data->RemoveSelectSwordList(m_swordData->SerialId); });
    answer(m_data->SelectSwordObservable(), &ScrollviewDismantleSwordItem::showChoice);
}

void ScrollviewDismantleSwordItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                              ArtifactList inArtifactList)
{
    // Comes first, as inSword is moved away here and the rest reads m_swordData.
    ScrollviewSwordItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    const SwordMaster& row = Needed(SwordMasterTable::GetData(m_swordData->SwordId));
    // The order of these four amounts decides which text each one lands in, so it has to match
    // m_resourceTexts.
    for (size_t type = 0; const int amount : {row.GetCharcoal, row.GetSteel, row.GetCoolant, row.GetFile})
        m_resourceTexts.at(type++)->SetText(StringExtensions::ToComma(amount));
    m_usageScoreGO->SetActive(m_swordData->IsGetArtifactUsageScore);
    showChoice();
}

bool ScrollviewDismantleSwordItem::IsChosen() const
{
    return m_swordData && m_data->IsDismantleSelectSwordBySerialId(m_swordData->SerialId);
}

void ScrollviewDismantleSwordItem::showChoice() const
{
    // A message may arrive before the row has been given a sword.
    if (!m_swordData)
        return;
    for (const Ref<GameObject>& mark : m_chosenGOArray)
        mark->SetActive(IsChosen());
    m_cancelButton->GetGameObject().SetActive(IsChosen());
    // Once 30 are chosen the other rows show neither button, while chosen ones can still be
    // cancelled.
    m_selectButton->GetGameObject().SetActive(!IsChosen() && !m_data->IsMaxSelect());
    m_selectButton->SetInteractable(!ScrollviewSword::checkIsSwordLocked(*m_swordData));
}

void ScrollviewDismantleSword::onItemInitialized(AbstractScrollviewItem& inItem)
{
    VerticalScrollview::onItemInitialized(inItem);
    // Throws if the row is of another type.
    auto& row = dynamic_cast<ScrollviewDismantleSwordItem&>(inItem);
    row.Initialize(m_data);
    m_rows.emplace_back(&row);

    // By the time the server has answered, the row may show another sword.
    answer(row.GetSwordHelper().IconView->UpdateLockObservable(), [this](ScrollviewIconView::LockEnum lock) {
        // Has to run before sortData, which drops locked swords from m_swordSortedList while the
        // filter is on; they would then stay chosen out of sight.
        m_data->RemoveLocked(m_swordSortedList);
        if (lock != ScrollviewIconView::LockEnum::Unlocked && m_data->CanDismantleSwordShowCheck)
            sortData();
        UpdateScrollview();
    });
}

void ScrollviewDismantleSword::sortData()
{
    std::vector<SwordPtr> listed;
    std::ranges::copy_if(swordPartyData().SwordList, std::back_inserter(listed),
                         [this](const SwordPtr& sword) { return m_data->IsListed(*sword); });
    m_swordSortedList = sortedSwords(listed);
    ScrollviewSwordSort::sortData();
}

Shared<Tween> ScrollviewDismantleSword::StartDismantleEffect() const
{
    const Shared<Sequence> effect = Tweens::MakeSequence();
    for (const Ref<ScrollviewDismantleSwordItem>& row : m_rows) {
        // Everything starts at time 0, so the rows collapse together. A chosen sword that no row
        // shows at the moment adds nothing.
        if (row->IsChosen())
            effect->Insert(0, row->Effect().Collapse());
    }
    return effect;
}

void ScrollviewDismantleSword::ResetDismantleEffect() const
{
    // Goes through all rows, so it does not depend on what is still chosen.
    for (const Ref<ScrollviewDismantleSwordItem>& row : m_rows)
        row->Effect().Reset();
}

}
