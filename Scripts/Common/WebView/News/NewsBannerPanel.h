#pragma once

#include "Scripts/Widgets/AsyncImage/AsyncImage.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct NewsBannerData;

class NewsBannerView final : public Component {
    COMPONENT(NewsBannerView, Component)
public:
    void SetText(std::string_view inText);
    void SetTextContentActive(bool inIsActive);

private:
    Ref<Text> m_text;
    Ref<GameObject> m_textGO;
};

// One piece of news: a picture that may still be on its way, and a caption.
class NewsBannerPanel final : public Component {
    COMPONENT(NewsBannerPanel, Component)
public:
    // News without a picture shows that, and no caption.
    void Setup(const NewsBannerData& inData, const Shared<AsyncImage::Handler>& inHandler);
    void SetBannerSprite(Ref<Sprite> inSprite) { m_asyncImage->Set(inSprite); }

private:
    Ref<NewsBannerView> m_view;
    Ref<AsyncImage> m_asyncImage;
};

}
