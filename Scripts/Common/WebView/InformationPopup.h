#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/WebView/WebViewPage.h"
#include "Scripts/Scenes/Linkage/LinkageTypes.h"

namespace Morvek {

struct InformationPopupArguments final : Counted {
    InformationPage PageType;
    std::optional<std::vector<InformationPage>> VisibleTabs; // none: all
    bool ShowLinkageButton = true;
    bool IsExistingUser = true;
    LinkageReturn ReturnPlace = LinkageReturn::Home;

    explicit InformationPopupArguments(InformationPage inPageType) : PageType(inPageType) { }
    InformationPopupArguments(InformationPage inPageType, bool inIsExistingUser, LinkageReturn inReturnPlace,
                              bool inShowLinkageButton)
        : PageType(inPageType), ShowLinkageButton(inShowLinkageButton), IsExistingUser(inIsExistingUser),
          ReturnPlace(inReturnPlace)
    {
    }
    InformationPopupArguments& SetVisibleTabs(std::vector<InformationPage> inTabs)
    {
        VisibleTabs = std::move(inTabs);
        return *this;
    }
};

}
