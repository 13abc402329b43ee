/*
 * Draws the lists of owned artifacts and reports what is pressed in them. SetItems keeps the list;
 * a refreshed row takes its artifact from there by index, and the owner's hook may then adjust it.
 * Presses and lock changes of the rows are gathered into two observables, so an owner connects to
 * the list and not to its rows. Initialize must come before SetItems, as it connects the handler
 * that fills the rows.
 */
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Common/Memories/MemoryScrollViewItem.h"
#include "Scripts/Common/SwordCells/SwordStatusInfoFrameContent.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollViewItemLockFavorite.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/StatusCells/ArtifactStatusContent.h"

namespace Morvek {

VIEW(ArtifactCommonScrollViewItem, SelectButton, SelectedFrameButton, Lock, m_artifactImage, m_nameText, m_levelText,
     m_usageScoreText, m_usageScoreSwordText, m_commentText, m_levelMeter, m_statusContent, m_swordIcon, m_swordStatus,
     m_selectedFrameGO, m_isNameOnTwoLines)
VIEW(ArtifactScrollView, m_warningMessage)

void ArtifactCommonScrollViewItem::Set(Shared<ArtifactData> inArtifact, ArtifactSceneModel& ioModel)
{
    m_artifact = std::move(inArtifact);
    ioModel.ShowIcon(*m_artifactImage, m_artifact->ArtifactId, SizeCategory::L);
    m_nameText->SetText(
        m_artifact->GetArtifactFullName(m_isNameOnTwoLines && m_artifact->FixedSwordBaseId != 0, false));
    CellParts::Write(m_levelText, m_artifact->Level);
    // The meter knows two positions here: full at the highest level and empty at every level below
    // it.
    m_levelMeter->MeterMainImage().SetFill(m_artifact->IsMaxLevel() ? 1 : 0);
    const auto [bestSword, score] = m_artifact->GetMaxUsageScoreSwordNameAndValueString();
    m_usageScoreSwordText->SetText(bestSword);
    m_usageScoreText->SetText(score);
    ShowAsTyped(*m_commentText, m_artifact->Comment);
    if (m_statusContent)
        m_statusContent->SetData(*m_artifact);
    if (Lock)
        Lock->SetCanShowLock(m_artifact);
    // The icon speaks for the pair: a view that has it must have m_swordStatus too, which
    // showWearer uses without a test.
    if (m_swordIcon)
        showWearer(ioModel);
}

void ArtifactCommonScrollViewItem::showWearer(ArtifactSceneModel& ioModel)
{
    const auto& wearer = m_artifact->EquipSwordData;
    // Both parts are also hidden here, since the row may have shown a worn artifact before.
    CellParts::Show(m_swordIcon, wearer.has_value());
    m_swordStatus->SetActive(wearer.has_value());
    if (!wearer)
        return;
    m_swordIcon->Set(MemorySwordIcon::Load(ioModel.SwordAtlasLoadController, wearer->sword_id));
    m_swordStatus->SetSwordStatus(true, SwordData::SwordStatusEnum::Normal); // for a status that it has no word for
    m_swordStatus->SetSwordStatus(true, wearer->status);
}

// Shown and pressable are set apart, so a button can stay visible while its artifact can't be
// chosen. The view must have a SelectButton for this call, though other lists may do without.
void ArtifactCommonScrollViewItem::SetChoice(bool inIsSelected, bool inIsButtonShown, bool inCanBeSelected)
{
    SelectButton->SetInteractable(inCanBeSelected);
    CellParts::Show(SelectButton, inIsButtonShown);
    CellParts::Show(SelectedFrameButton, inIsSelected);
    CellParts::Show(m_selectedFrameGO, inIsSelected);
}

void ArtifactScrollView::Initialize(Shared<ArtifactSceneModel> inModel, RowHook inOnRefresh)
{
    answer(OnItemObjInstantiatedObservable(), &ArtifactScrollView::connect);
    // The model and the hook are captured by value, since the handler is called long after
    // Initialize has returned.
    answer(OnItemObjRefreshObservable(), [this, inModel, inOnRefresh](Ref<ArtifactCommonScrollViewItem> row) {
        // Filled before the hook runs, so the hook can read the new artifact through Data.
        row->Set(m_itemDataList.at(size_t(row->ItemIndex())), *inModel);
        if (inOnRefresh)
            inOnRefresh(*row);
    });
    InitializeScrollview();
}

void ArtifactScrollView::connect(Ref<ArtifactCommonScrollViewItem> inRow)
{
    for (const Ref<Button>& button : {inRow->SelectButton, inRow->SelectedFrameButton}) {
        // The artifact is read at the press, as the row may have changed since. The copy keeps it
        // alive even if a listener refills the list.
        if (button)
            answer(button, [this, inRow] { m_onPressedSubject.Send(Shared(inRow->Data())); });
    }
    if (inRow->Lock)
        answer(inRow->Lock->OnUpdateLockObservable(), [this] { m_onChangedProtectSubject.Send(); });
}

void ArtifactScrollView::SetItems(ArtifactList inArtifacts)
{
    m_itemDataList = std::move(inArtifacts);
    // The new list must be in place first, because refreshed rows look up their index in it.
    SetItemCount(int(m_itemDataList.size()));
    SetVerticalNormalizedPosition(1);
    if (m_warningMessage)
        m_warningMessage->SetActive(m_itemDataList.empty());
}

}
