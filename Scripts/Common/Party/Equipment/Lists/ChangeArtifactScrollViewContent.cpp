/*
 * Fills the list of artifacts and turns touches on its rows into three messages: preview, cancel
 * and equip. The caller hands over the artifacts; they are counted, filtered and kept in
 * m_itemList, and the scroll view then asks for its rows to be filled. A row keeps no artifact of
 * its own, so each handler looks it up by the row's current index. Initialize has to run first,
 * since it attaches the handlers that set up and fill the rows.
 */
#include "Scripts/Common/Party/Equipment/Lists/ChangeArtifactScrollViewContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollViewModel.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentSortInfoView.h"
#include "Scripts/Widgets/StatusCells/ArtifactStatusContent.h"

namespace Morvek {

VIEW(ChangeArtifactScrollViewItem, m_statusContent, m_lvText, m_commentText, m_usageScoreValueText,
     m_usageScoreSwordNameText)
VIEW(ChangeArtifactScrollView)
VIEW(ChangeArtifactScrollViewContent, m_sortInfoView, m_scrollView)

void ChangeArtifactScrollViewItem::Show(const ArtifactData& inArtifact)
{
    setLook(EquipLook::Of(inArtifact));
    m_lvText->SetText(Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, inArtifact.Level));
    const auto [bestSword, score] = inArtifact.GetMaxUsageScoreSwordNameAndValueString();
    m_usageScoreValueText->SetText(score);
    m_usageScoreSwordNameText->SetText(bestSword);
    ShowAsTyped(*m_commentText, inArtifact.Comment);
    m_statusContent->SetData(inArtifact);

    // Both branches call setWearer, because a row is filled again for other artifacts and would
    // otherwise go on showing the former wearer.
    if (const auto& wearer = inArtifact.EquipSwordData)
        setWearer(wearer->status, SwordData::CheckSwordUnavailable(wearer->status));
    else
        setWearer({}, false);
}

void ChangeArtifactScrollViewContent::Initialize()
{
    SetActive(true); // the list measures itself
    answer(m_scrollView->OnItemObjInstantiatedObservable(), &ChangeArtifactScrollViewContent::onItemInitialized);
    answer(m_scrollView->OnItemObjRefreshObservable(), &ChangeArtifactScrollViewContent::onItemRefresh);
    m_scrollView->InitializeScrollview();
    SetActive(false);
}

void ChangeArtifactScrollViewContent::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
bool ChangeArtifactScrollViewContent::IsActive() const { return GetGameObject().IsActiveSelf(); }

void ChangeArtifactScrollViewContent::ShowArtifactScrollView(int inSwordSerialId, bool inIsUnequippedOnly,
                                                             ArtifactList inArtifacts)
{
    m_curSelectSwordSerialId = inSwordSerialId;
    SetActive(true);
    UpdateScrollView(inIsUnequippedOnly, std::move(inArtifacts));
    m_onCancelPreviewAndSelectObservable.Send();
}

void ChangeArtifactScrollViewContent::UpdateScrollView(bool inIsUnequippedOnly, ArtifactList inArtifacts)
{
    const auto isWorn = [](const Shared<ArtifactData>& artifact) { return artifact->IsSwordEquip(); };
    const int total = int(inArtifacts.size());
    // Both counts are taken before the filter, so the line above the list reads the same with or
    // without it. Of 10 artifacts with 3 worn it gets 7 and 10, though the filtered list has just
    // 7 rows.
    const int unequipped = total - int(std::ranges::count_if(inArtifacts, isWorn));
    if (inIsUnequippedOnly)
        std::erase_if(inArtifacts, isWorn);
    m_sortInfoView->Set(EquipType::Artifact, unequipped, total);

    // 0 means that nothing is selected. It is set before the new rows are drawn, as onItemRefresh
    // compares it with their serial ids.
    m_curSelectArtifactSerialId = 0;
    m_scrollView->SetItemCount(0); // no row may ask for an entry of the former list
    m_itemList = std::move(inArtifacts);
    m_scrollView->SetItemCount(int(m_itemList.size()));
    m_scrollView->GoToStart();
}

void ChangeArtifactScrollViewContent::onItemInitialized(Row inRow)
{
    inRow->Initialize();
    answer(inRow->OnSelectObservable(),
           [this, inRow](bool isSelected) { onSelect(isSelected ? artifactOf(inRow) : nullptr); });
    answer(inRow->OnDecisionObservable(),
           [this, inRow](CancellationToken token) { return onDecision(artifactOf(inRow), token); });
}

void ChangeArtifactScrollViewContent::onItemRefresh(Row inRow)
{
    const ArtifactData& artifact = *artifactOf(inRow);
    inRow->Show(artifact);
    inRow->SetDecisionButtonActive(artifact.SerialId == m_curSelectArtifactSerialId);
}

void ChangeArtifactScrollViewContent::onSelect(const Shared<ArtifactData>& inArtifact)
{
    m_curSelectArtifactSerialId = inArtifact ? inArtifact->SerialId : 0;
    // The refresh has to follow the change of the id: onItemRefresh then turns the decision button
    // on for the chosen row and off for the others.
    m_scrollView->UpdateScrollview();
    if (inArtifact)
        m_onStatusPreviewAndSelectObservable.Send(inArtifact);
    else
        m_onCancelPreviewAndSelectObservable.Send();
}

// Asks before an artifact is taken off another sword. For sword 12, an artifact worn by sword 7
// needs a yes; one worn by 12 is sent at once with NeedsRequest false; an unworn one gives wearer
// 0 and is sent at once with NeedsRequest true. The artifact is held by value, so it outlasts a
// change of the list while the popup is open.
Task<> ChangeArtifactScrollViewContent::onDecision(Shared<ArtifactData> inArtifact, CancellationToken inToken)
{
    const int wearer = inArtifact->IsSwordEquip() ? inArtifact->EquipSwordData->serial_id : 0;
    const bool isAnothers = wearer != 0 && wearer != m_curSelectSwordSerialId;
    if (!isAnothers || co_await ChangeEquipmentScrollViewModel::OpenChangeConfirmPopup(wearer, inToken))
        m_onEquipExecuteObservable.Send({inArtifact, wearer != m_curSelectSwordSerialId});
}

}
