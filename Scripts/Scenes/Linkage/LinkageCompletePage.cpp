/*
 * Tells the player that the transfer is done, in words for a PC or for another device. Activation
 * picks the texts by the mode that the base class has stored, and closing the page sends the
 * common bar's return to the game.
 */
#include "Scripts/Scenes/Linkage/LinkageCompletePage.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Widgets/Localized/LocalizeText.h"

namespace Morvek {

VIEW(LinkageCompletePageView, m_titleText, m_infoText, m_closeButton)
VIEW(LinkageCompletePage, m_view)

const Observable<Unit>& LinkageCompletePageView::OnCloseObservable() const { return m_closeButton->Clicked(); }

void LinkageCompletePageView::SetTexts(const TermKey& inTitle, const TermKey& inInfo)
{
    m_titleText->SetLocalizeKey(inTitle.Key(), true);
    m_infoText->SetText(inInfo);
}

void LinkageCompletePage::onInitialize(const LinkageArguments&, const LinkageIcons&)
{
    answer(m_view->OnCloseObservable(), [this] { CommonView().TriggerReturnToGame(LinkagePageType::Complete); });
}

Task<> LinkageCompletePage::onActivate(Shared<ChangePageArgs>, CancellationToken)
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    // Every mode but PcLinkage, None included, gets the texts for a device.
    if (m_linkageMode == LinkageMode::PcLinkage)
        m_view->SetTexts(Terms::PAGE_TITLE_PC, Terms::COMPLETE_PC);
    else
        m_view->SetTexts(Terms::PAGE_TITLE_DEVICE, Terms::COMPLETE_DEVICE);
    return {};
}

}
