#include "Scripts/Scenes/Linkage/LinkageOptionsPage.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

VIEW(LinkageOptionView, m_iconType, m_disableIcon, m_targetPage, m_linkageMode, m_disableIfAlreadyLinked, m_iconImage,
     m_button, m_alreadyLinkedWarningGO)
VIEW(LinkageOptionsPage, m_leftOptionView, m_rightOptionView)

namespace {

constexpr std::array ICONS {"Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device",
                            "Scenes/Linkage/Textures/##/Linkage_Icon_Device_PC",
                            "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device_Disabled"};

}

void LinkageOptionView::Initialize()
{
    m_isOpen = !m_disableIfAlreadyLinked || !PlayerData::Current().isCooperate;
    m_button->SetInteractable(m_isOpen);
    if (m_alreadyLinkedWarningGO)
        m_alreadyLinkedWarningGO->SetActive(!m_isOpen);
    const LinkageIconType icon = m_isOpen ? m_iconType : m_disableIcon;
    if (icon != LinkageIconType::Layout)
        m_iconImage->SetSprite(
            Resources::Load<Sprite>(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(ICONS[size_t(icon)])));
}

const Observable<Unit>& LinkageOptionView::OnClickObservable() const { return m_button->Clicked(); }

void LinkageOptionsPage::onInitialize(const LinkageArguments&)
{
    for (const Ref<LinkageOptionView>& option : {m_leftOptionView, m_rightOptionView}) {
        option->Initialize();
        if (!option->IsOpen())
            continue;
        option->OnClickObservable().Subscribe(*this, [this, option](const Unit&) {
            const LinkageMode mode = m_linkageMode == LinkageMode::None ? option->Mode() : m_linkageMode;
            changePage(Make<ChangePageArgs>(PageType(), option->TargetPage(), mode));
        });
    }
}

}
