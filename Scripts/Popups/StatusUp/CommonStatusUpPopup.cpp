/*
 * Lists levelled swords in a panel that is hidden and shown again rather than rebuilt. Initialize
 * has to run first, as it makes the scroll list and notes the greatest height. Both forms of Show
 * end in open(), which fills the list, fits the window and activates the object; closing only
 * deactivates it, and WaitForClose watches for that.
 */
#include "Scripts/Popups/StatusUp/CommonStatusUpPopup.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/StatusUp/StatusUpPopupItem.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekCloseButton.h"
#include "Scripts/Widgets/Colors/TextColorData.h"
#include "Scripts/Widgets/Lists/BaseScrollView.h"

namespace Morvek {

VIEW(CommonStatusUpItem, m_row)
VIEW(CommonStatusUpPopup, m_closeButton, m_window, m_heightWithoutRows, m_heightOfRow, m_scrollParentGO,
     m_scrollContentPrefab, m_statusupItemPrefab, m_scrollBgImage)

void CommonStatusUpItem::Initialize(int inSerialId, int inBeforeLevel, int inAfterLevel, bool inIsUpdated)
{
    const Shared<SwordBaseData> sword = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId);
    // A serial id without a sword hides its row. The same line shows the row again when it is
    // reused for a sword that exists.
    GetGameObject().SetActive(bool(sword));
    if (sword)
        m_row->Show(StatusUpPopupItem::LevelUp::Of(*sword, inBeforeLevel, inAfterLevel, inIsUpdated),
                    TextColorData::PLUS_BLUE, TextColorData::BLACK);
}

void CommonStatusUpPopup::Initialize(GameObject& inScrollViewPrefab, MorvekScene inScene)
{
    m_closeButton->ChangeColorByScene(
        inScene != MorvekScene::None ? inScene : MorvekSceneManager::Instance()->CurrentMorvekScene());
    answer(m_closeButton, [this] { GetGameObject().SetActive(false); });
    answer(GetComponent<MorvekButton>()->Clicked(), [this] { GetGameObject().SetActive(false); });
    // Read once, before open() first changes the size; read later, the limit could shrink with
    // each short list.
    m_mostHeight = m_window->Size().y;
    m_scrollView = &BaseScrollView::CreateScrollView(
        inScrollViewPrefab, *m_scrollParentGO, *m_scrollContentPrefab,
        BaseScrollArgument {.ScrollMovementType = ScrollMovement::Clamped, .CanAutoHideScrollbar = true});
    GetGameObject().SetActive(false);
}

void CommonStatusUpPopup::Show(int inSerialId, int inBeforeLevel, int inAfterLevel, bool inIsUpdated)
{
    open(std::array {StatusUpData {inSerialId, inBeforeLevel, inAfterLevel, inIsUpdated}});
}

void CommonStatusUpPopup::Show(std::span<const RParameterUp> inParameterUps, bool inIsUpdated)
{
    std::vector<StatusUpData> rows;
    for (const RParameterUp& up : inParameterUps)
        rows.push_back({up.serial_id, up.before_level, up.after_level, inIsUpdated});
    open(rows);
}

void CommonStatusUpPopup::open(std::span<const StatusUpData> inRows)
{
    int slot = 0;
    for (const StatusUpData& row : inRows) {
        // Rows are reused by slot, and slot ends as their number.
        m_scrollView->UpdateItem<CommonStatusUpItem>(m_statusupItemPrefab->GetGameObject(), slot++)
            ->Initialize(row.SerialId, row.BeforeLevel, row.AfterLevel, row.IsUpdated);
    }
    // After a list of five, a list of two would otherwise still show three old rows.
    m_scrollView->RemoveSurplusItems(slot);
    m_scrollBgImage->SetActive(inRows.size() > 1);
    // If the window needs 100 without rows and 60 for each, two rows make it 220 high. Six would
    // need 460, so with a limit of 400 it stays at 400 and the list scrolls.
    m_window->SetSize({m_window->Size().x, std::min(m_mostHeight, m_heightWithoutRows + m_heightOfRow * float(slot))});
    GetGameObject().SetActive(true);
}

// Call it after Show, since a hidden panel counts as closed. A panel that has been destroyed ends
// the wait too.
Task<> CommonStatusUpPopup::WaitForClose(CancellationToken inToken) const
{
    return WaitUntil([self = Ref(this)] { return !self || !self->GetGameObject().IsActiveSelf(); }, std::move(inToken));
}

}
