#include "Scripts/Scenes/Linkage/LinkagePublishPage.h"

#include "Engine/Device/Phone.h"
#include "Engine/UI/Button.h"
#include "Scripts/Api/Repository/LinkageApiRepository.h"
#include "Scripts/Api/Repository/Records/LinkageApi.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizeCultureUtil.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(LinkagePublishPage, m_idText, m_passwordText, m_timeLimitText, m_copyButton)

void LinkagePublishPage::onInitialize(const LinkageArguments& inArguments)
{
    for (const Ref<MorvekText>& text : {m_idText, m_passwordText, m_timeLimitText})
        text->SetText("");
    m_copyButton->SetInteractable(false);
    CommonView().ToggleReturnButtonActive(!inArguments.PublishOnly);
    m_copyButton->Clicked().Subscribe(*this, [this](const Unit&) { copyButtonClicked(); });
}

Task<> LinkagePublishPage::onActivate(Shared<ChangePageArgs>, CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const LinkageTakeOverCodeApi code = co_await LinkageApiRepository::TakeOverCode(
        player.userId, player.passwd, DeviceData::GetCurrentDevice(), inToken);
    m_cooperationId = code.cooperation_id;
    m_cooperationPassword = code.cooperation_passwd;
    m_idText->SetText(m_cooperationId);
    m_passwordText->SetText(m_cooperationPassword);
    m_timeLimitText->SetText(LocalizeCultureUtil::GetLimitTime(code.limit_at));
    m_copyButton->SetInteractable(true);
}

void LinkagePublishPage::copyButtonClicked()
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    Phone::Current().clipboard = Format(Terms::COPY_CLIPBOARD_MESSAGE, m_cooperationId, m_cooperationPassword);
    CommonPopupManager::Instance()->Create("", Terms::PUBLISH_POPUP, CommonPopupType::Single, DestroyToken()).Forget();
}

}
