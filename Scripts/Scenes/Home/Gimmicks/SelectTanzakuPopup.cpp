/*
 * Fills the popup and keeps its list, its selection and its confirm button in step. A tap on a row
 * goes to select, which stores the id and has the list refreshed; showRow then draws each
 * refreshed row from the arguments and that id. Confirming closes the popup with the stored id.
 */
#include "Scripts/Scenes/Home/Gimmicks/SelectTanzakuPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(ScrollViewPopupTanzakuItem, m_tanzakuIconImage, m_tanzakuText, m_tanzakuButton, m_selectFrameGO,
     m_selectCheckMarkGO)
VIEW(ScrollViewPopupTanzaku)
VIEW(SelectTanzakuPopup, m_scrollView, m_titleText, m_mainText, m_confirmButton)

void ScrollViewPopupTanzakuItem::SetTanzakuInfo(const ScrollViewPopupTanzakuItemData& inData)
{
    m_tanzakuIconImage->SetSprite(inData.IconSprite);
    m_tanzakuText->SetText(inData.Text);
}

const Observable<Unit>& ScrollViewPopupTanzakuItem::OnClickObservable() const { return m_tanzakuButton->Clicked(); }

Task<> SelectTanzakuPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    // The answers are set up before the list is initialized and filled, so that its first rows
    // aren't missed. The index is read at the tap, because a row can be refreshed for another
    // entry.
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<ScrollViewPopupTanzakuItem>& row) {
        answer(row->OnClickObservable(), [this, row] { select(row->ItemIndex()); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), &SelectTanzakuPopup::showRow);
    answer(m_confirmButton, [this] { closeWith(m_selectTanzakuId); });
    m_scrollView->InitializeScrollview();
    m_scrollView->SetItemCount(int(inArguments->TanzakuItemDataList.size()));
    // Starts with the first entry, so the list must not be empty: at() would throw.
    select(0);
    return {};
}

void SelectTanzakuPopup::select(int inIndex)
{
    m_selectTanzakuId = m_arguments->TanzakuItemDataList.at(inIndex).Id;
    // The wish that already hangs can be looked at, but not confirmed.
    m_confirmButton->SetInteractable(m_selectTanzakuId != m_arguments->HungTanzakuId);
    m_scrollView->UpdateScrollview();
}

void SelectTanzakuPopup::showRow(const Ref<ScrollViewPopupTanzakuItem>& inRow)
{
    const ScrollViewPopupTanzakuItemData& wish = m_arguments->TanzakuItemDataList.at(inRow->ItemIndex());
    inRow->SetTanzakuInfo(wish);
    // Both marks are set either way, since a refreshed row may still show those of its former
    // entry.
    inRow->SetSelect(wish.Id == m_selectTanzakuId);
    inRow->SetCheckMark(wish.Id == m_arguments->HungTanzakuId);
}

}
