#include "Scripts/Scenes/Linkage/LinkageCompletePage.h"

#include "Engine/UI/Button.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizeText.h"

namespace Morvek {

VIEW(LinkageCompletePage, m_titleText, m_infoText, m_closeButton)

void LinkageCompletePage::onInitialize(const LinkageArguments&)
{
    m_closeButton->Clicked().Subscribe(
        *this, [this](const Unit&) { CommonView().TriggerReturnToGame(LinkagePageType::Complete); });
}

Task<> LinkageCompletePage::onActivate(Shared<ChangePageArgs>, CancellationToken)
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    const bool isPc = m_linkageMode == LinkageMode::PcLinkage;
    m_titleText->SetLocalizeKey((isPc ? Terms::PAGE_TITLE_PC : Terms::PAGE_TITLE_DEVICE).Key(), true);
    m_infoText->SetText(isPc ? Terms::COMPLETE_PC : Terms::COMPLETE_DEVICE);
    return {};
}

}
