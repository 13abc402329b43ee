#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class NewsBannerContent;

// The news page of the notices: asks for the news and shows them as a strip of banners, or says that there are none.
class NoticePopupNewsContent final : public Component {
    COMPONENT(NoticePopupNewsContent, Component)
public:
    Task<> Initialize(CancellationToken inToken);
    void Clear();

private:
    Ref<NewsBannerContent> m_newsBanner;
};

}
