/*
 * Shows the held artifacts as a sorted list and lets the player edit their comments. Handlers are
 * set once in onInitialize, while onActive redraws the list and the header whenever the tab is
 * shown. A pressed artifact opens a popup, its text goes to the server, and an accepted text is
 * written into the shared object. The other page of the tab only tells that there is no transfer.
 */
#include "Scripts/Scenes/Artifact/ArtifactTransferContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/InputField/InputFieldNgWordPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/Scenes/Artifact/ArtifactSceneData.h"
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollView.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ArtifactTransferContent, m_scrollView, m_pageTab, m_orderButton, m_possessionText)

namespace Terms = LocalizationKeys::SCENE::ARTIFACT;

Task<> ArtifactTransferContent::onInitialize(CancellationToken)
{
    m_scrollView->Initialize(m_sceneModel);
    answer(m_scrollView->OnPressedObservable(), &ArtifactTransferContent::openEditCommentPopup);
    answer(m_pageTab->OnPressTabButtonObservable(), &ArtifactTransferContent::onPagePressed);
    // The order has to change first, because refreshView reads it from the button.
    answer(m_orderButton->AscDescButton(), [this] {
        m_orderButton->UpdateSortOrder();
        refreshView();
    });
    return {};
}

Task<> ArtifactTransferContent::onActive(std::any, CancellationToken)
{
    // The other tabs can add or remove artifacts in the shared data, so the list and the count are
    // both made anew here.
    refreshView();
    // The tabs share one header, so this one sets the style and title it needs each time.
    m_sceneModel->Header->SetStyle(MorvekHeader::ViewTypeEnum::Simple);
    m_sceneModel->Header->SetSimpleText(Terms::LIST_TITLE);
    m_possessionText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, sceneData().PossessionList().size(),
                                     sceneData().ArtifactPossessionMax));
    return {};
}

void ArtifactTransferContent::refreshView()
{
    // Hands over a sorted copy and leaves the scene's own list alone.
    m_scrollView->SetItems(ArtifactSceneData::Sorted(sceneData().PossessionList(), m_orderButton->CurrentSortOrder));
}

Task<> ArtifactTransferContent::onPagePressed(int inPage, CancellationToken inToken)
{
    if (TransferTabType(inPage) == TransferTabType::List)
        co_return;
    // Moves the mark back to the list before the popup opens, so the tab is already right while
    // the player reads. The quiet form keeps this from being reported as a change.
    m_pageTab->SetSelectedStatusWithoutNotify(int(TransferTabType::List));
    co_await CommonPopupManager::Instance()->Tell(Terms::POPUP_NO_TRANSFER_TITLE, Terms::POPUP_NO_TRANSFER_TEXT,
                                                  inToken);
}

Task<> ArtifactTransferContent::openEditCommentPopup(Shared<ArtifactData> inArtifact, CancellationToken inToken)
{
    const Ref<InputFieldPopup> popup = co_await InputFieldPopupOpener::Create(
        inArtifact->Comment, 0, true, InputFieldPopupConstants::PopupType::EditArtifactComment, inToken);
    // The handler keeps its own pointer to the artifact, as this task is over by the time the
    // player decides. For the same reason the sending runs unawaited and takes the token of this
    // component, not inToken.
    answer(popup->DecideButtonObservable(),
           [this, inArtifact](const std::string& text) { sendComment(inArtifact, text, DestroyToken()).Forget(); });
}

// Takes the text by value: the caller doesn't wait, so a reference could end before the server
// replies.
Task<> ArtifactTransferContent::sendComment(Shared<ArtifactData> inArtifact, std::string inComment,
                                            CancellationToken inToken)
{
    const ArtifactEditCommentApi reply =
        co_await ArtifactApiRepository::EditComment(inArtifact->SerialId, inComment, inToken);
    // A refused text leaves the old comment in place, and the task ends once the notice is closed.
    if (reply.is_ngword) {
        co_return co_await PopupManager::Instance()
            ->Create(PopupInfoConstants::InputField::INPUT_FIELD_NG_WORD_POPUP, inToken)
            .UntilClosed(inToken);
    }
    // Written only after the server has accepted it. The list holds the same object and isn't
    // sorted by comment, so a redraw is enough and no new sorting is needed.
    inArtifact->Comment = inComment;
    m_scrollView->UpdateScrollview();
}

}
