#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Engine {
class Image;
}

namespace Morvek {

// One of two ways to go on.
class LinkageOptionView final : public Component {
    COMPONENT(LinkageOptionView, Component)
public:
    void Initialize(); // closed when the account is linked already and the way makes no sense then
    bool IsOpen() const { return m_isOpen; }
    LinkagePageType TargetPage() const { return m_targetPage; }
    LinkageMode Mode() const { return m_linkageMode; }
    const Observable<Unit>& OnClickObservable() const;

private:
    LinkageIconType m_iconType = LinkageIconType::Layout;
    LinkageIconType m_disableIcon = LinkageIconType::Layout;
    LinkagePageType m_targetPage = LinkagePageType::Input;
    LinkageMode m_linkageMode = LinkageMode::None;
    bool m_disableIfAlreadyLinked = false;
    Ref<Image> m_iconImage;
    Ref<Button> m_button;
    OptionalRef<GameObject> m_alreadyLinkedWarningGO;
    bool m_isOpen = true;
};

class LinkageOptionsPage final : public AbstractLinkagePage {
    COMPONENT(LinkageOptionsPage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments) override;

    Ref<LinkageOptionView> m_leftOptionView;
    Ref<LinkageOptionView> m_rightOptionView;
};

}
