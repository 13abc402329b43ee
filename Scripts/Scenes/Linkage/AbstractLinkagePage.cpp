/*
 * Sets up the parts that linkage pages share and passes on to what each page adds. Initialize
 * wires the common bar, lets the page set itself up and then hides it; Activate later brings the
 * mode in. Clicks on the bar leave as signals for whoever listens.
 */
#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/Localized/LocalizeText.h"

namespace Morvek {

VIEW(LinkagePageCommonView, m_importantPointsButton, m_returnButton, m_returnToGameButton, m_returnToGameButtonText)
VIEW(AbstractLinkagePage, m_pageType, m_commonView)

void LinkagePageCommonView::Initialize(const char* inReturnToGameKey, LinkagePageType inPageType)
{
    // Both ways back are optional; a page without such a button just has nothing to answer.
    if (m_returnButton)
        answer(m_returnButton, [this] { m_returnSubject.Send(); });
    if (!m_returnToGameButton)
        return;
    answer(m_returnToGameButton, [this, inPageType] { TriggerReturnToGame(inPageType); });
    if (m_returnToGameButtonText)
        m_returnToGameButtonText->SetLocalizeKey(inReturnToGameKey, true);
}

void LinkagePageCommonView::ToggleReturnButtonActive(bool inIsActive)
{
    if (m_returnButton)
        m_returnButton->GetGameObject().SetActive(inIsActive);
}

const Observable<Unit>& LinkagePageCommonView::OnImportantPointsLinkObservable() const
{
    return m_importantPointsButton->Clicked();
}

void AbstractLinkagePage::Initialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons,
                                     const char* inReturnToGameKey)
{
    m_commonView->Initialize(inReturnToGameKey, m_pageType);
    onInitialize(inArguments, inIcons);
    GetGameObject().SetActive(false);
}

Task<> AbstractLinkagePage::Activate(Shared<ChangePageArgs> inArgs, CancellationToken inToken)
{
    // Set first: onActivate reads the mode through this field, and the arguments are moved away on
    // the next line.
    m_linkageMode = inArgs->Mode;
    return onActivate(std::move(inArgs), std::move(inToken));
}

}
