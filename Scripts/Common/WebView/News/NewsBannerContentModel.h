#pragma once

#include "Scripts/Common/WebView/News/NewsBannerModel.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// What a strip of banners shows, and how it sounds when it is turned.
class NewsBannerContentModel final : public Counted {
public:
    explicit NewsBannerContentModel(std::vector<NewsBannerData> inNewsList) : NewsBannerDataList(std::move(inNewsList))
    {
    }
    Task<> LoadAsset(CancellationToken inToken);

    const std::vector<NewsBannerData> NewsBannerDataList;
    Ref<AudioClip> PageFeedSeClip;
};

}
