/*
 * Declares the guide popup with its arguments and tabs. A link goes from the arguments through
 * openLink into one tab, and waits there for the next activation.
 */
#pragma once

#include "Scripts/Common/WebView/AbstractWebViewPopup.h"

namespace Morvek {

struct OrientationPopupArguments final : AbstractWebViewPopupArguments {
    std::string Link; // a topic of LinkParams, or empty
    // If true, the event tab is hidden and links to the event are ignored, whatever the player
    // data says.
    bool IsMaintenance;
    explicit OrientationPopupArguments(OrientationPage inPageType, std::string inLink = {},
                                       bool inIsMaintenance = false)
        : AbstractWebViewPopupArguments(WebViewPage(inPageType)), Link(std::move(inLink)),
          IsMaintenance(inIsMaintenance)
    {
    }
};

class OrientationPopupTab final : public AbstractWebViewPopupTab {
    COMPONENT(OrientationPopupTab, AbstractWebViewPopupTab)
public:
    void SetLinkToOpen(std::string inLink) { m_currentLink = std::move(inLink); } // the next time

protected:
    void onBecomeActive() override;

private:
    // Emptied by onBecomeActive, so each link serves one load; a second SetLinkToOpen before that
    // replaces the first.
    std::string m_currentLink;
};

// The player's guide, and that to the present event.
class OrientationPopup final : public AbstractWebViewPopupWith<OrientationPopupArguments> {
    COMPONENT(OrientationPopup, AbstractWebViewPopup)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    void openLink(bool inIsEventAvailable);
};

}
