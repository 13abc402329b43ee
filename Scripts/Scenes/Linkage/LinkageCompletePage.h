#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Morvek {

class LocalizeText;
class MorvekText;

// The castle has moved: the game starts anew with it.
class LinkageCompletePage final : public AbstractLinkagePage {
    COMPONENT(LinkageCompletePage, AbstractLinkagePage)
private:
    void onInitialize(const LinkageArguments& inArguments) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;

    Ref<LocalizeText> m_titleText;
    Ref<MorvekText> m_infoText;
    Ref<Button> m_closeButton;
};

}
