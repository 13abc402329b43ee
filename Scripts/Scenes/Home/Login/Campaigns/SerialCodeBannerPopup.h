#pragma once

#include "Scripts/Scenes/Home/Banners/CampaignBannerArguments.h"

namespace Engine {
class Image;
}

namespace Morvek {

// The banner of a campaign with another company, and the way to its web page. The game itself takes no code.
class SerialCodeBannerPopup final : public AbstractPopupWith<SerialCodeBannerPopupArguments> {
    COMPONENT(SerialCodeBannerPopup, AbstractPopup)
protected:
    Task<> onInitialize(Shared<SerialCodeBannerPopupArguments> inArguments, CancellationToken inToken) override;

private:
    Task<> offerLink(CancellationToken inToken);
    Task<> neverShowAgain(CancellationToken inToken);

    Ref<Image> m_bannerImage;
    Ref<GameObject> m_loadFailure;
    Ref<Button> m_neverShowAgainButton;
    Ref<Button> m_linkButton;
};

}
