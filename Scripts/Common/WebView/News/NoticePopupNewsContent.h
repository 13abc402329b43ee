#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/WebView/News/NewsBannerModel.h"

namespace Morvek {

class NewsBannerContent;

// The templates of the strip and of its banners.
class NoticePopupNewsContentModel final : public Counted {
public:
    Task<> LoadAsset(CancellationToken inToken);

    Ref<GameObject> ContentPrefab;
    Ref<GameObject> PanelPrefab;
};

// The news page of the notices: asks for the news and shows them as a strip of banners, or says that there are none.
class NoticePopupNewsContent final : public Component {
    COMPONENT(NoticePopupNewsContent, Component)
public:
    Task<> Initialize(CancellationToken inToken);
    void Clear();

private:
    Shared<NoticePopupNewsContentModel> m_model = Make<NoticePopupNewsContentModel>();
    Shared<NewsBannerModel> m_newsBannerModel = Make<NewsBannerModel>();
    Ref<NewsBannerContent> m_newsBanner;
};

}
