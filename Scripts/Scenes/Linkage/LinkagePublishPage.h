#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Morvek {

class MorvekText;

// Gives out the code by which another device takes over this castle: a new one each time the player comes here.
class LinkagePublishPage final : public AbstractLinkagePage {
    COMPONENT(LinkagePublishPage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;
    void copyButtonClicked();

    Ref<MorvekText> m_idText;
    Ref<MorvekText> m_passwordText;
    Ref<MorvekText> m_timeLimitText;
    Ref<Button> m_copyButton;
    std::string m_cooperationId;
    std::string m_cooperationPassword;
};

}
