/*
 * Offers the ways to go on and turns a click on one into a change of page. Each option decides
 * once, at initialization, whether it is open, and only an open one is answered. The mode is
 * settled at the click, since activation sets it after initialization.
 */
#include "Scripts/Scenes/Linkage/LinkageOptionsPage.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(LinkageOptionView, m_iconType, m_disableIcon, m_targetPage, m_linkageMode, m_disableIfAlreadyLinked, m_iconImage,
     m_button, m_alreadyLinkedWarningGO)
VIEW(LinkageOptionsPageView, m_leftOptionView, m_rightOptionView)
VIEW(LinkageOptionsPage, m_view)

void LinkageOptionView::Initialize(const LinkageIcons& inIcons)
{
    // Closed only if the option minds a link and the player already has one; either flag alone
    // leaves it open.
    m_isOpen = !m_disableIfAlreadyLinked || !PlayerData::Current().isCooperate;
    m_button->SetInteractable(m_isOpen);
    if (m_alreadyLinkedWarningGO)
        m_alreadyLinkedWarningGO->SetActive(!m_isOpen);
    // An icon type missing from inIcons leaves the image as it is.
    if (const auto icon = Find(inIcons, m_isOpen ? m_iconType : m_disableIcon))
        m_iconImage->SetSprite(*icon);
}

const Observable<Unit>& LinkageOptionView::OnClickObservable() const { return m_button->Clicked(); }

void LinkageOptionsPage::onInitialize(const LinkageArguments&, const LinkageIcons& inIcons)
{
    for (const Ref<LinkageOptionView>& option : m_view->Options())
        initializeLinkageOption(*option, inIcons);
}

void LinkageOptionsPage::initializeLinkageOption(LinkageOptionView& inOption, const LinkageIcons& inIcons)
{
    inOption.Initialize(inIcons);
    if (!inOption.IsOpen())
        return;
    answer(inOption.OnClickObservable(), [this, &inOption] {
        changePage(Make<ChangePageArgs>(PageType(), inOption.TargetPage(), getLinkageMode(inOption)));
    });
}

// The first choice holds on the pages that follow.
LinkageMode LinkageOptionsPage::getLinkageMode(const LinkageOptionView& inOption) const
{
    // If PcLinkage came with the page, it goes on, whatever mode the option itself has.
    return m_linkageMode == LinkageMode::None ? inOption.Mode() : m_linkageMode;
}

}
