#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Morvek {

class MorvekText;

class LinkagePublishPageView final : public Component {
    COMPONENT(LinkagePublishPageView, Component)
public:
    const Observable<Unit>& OnCopyObservable() const;
    // From then on, nothing can be seen or copied until there is a code.
    void HideCode();
    void ShowCode(const std::string& inId, const std::string& inPassword, const std::string& inTimeLimit);

private:
    Ref<MorvekText> m_idText;
    Ref<MorvekText> m_passwordText;
    Ref<MorvekText> m_timeLimitText;
    Ref<Button> m_copyButton;
};

// Gives out the code by which another device takes over this castle: a new one each time the player comes here.
class LinkagePublishPage final : public AbstractLinkagePage {
    COMPONENT(LinkagePublishPage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;
    void copyButtonClicked();

    Ref<LinkagePublishPageView> m_view;
    std::string m_cooperationId;
    std::string m_cooperationPassword;
};

}
