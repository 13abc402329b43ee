#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What is seen of an AsyncImage: the image, and perhaps a mark that no picture came.
class AsyncImageView final : public Component {
    COMPONENT(AsyncImageView, Component)
public:
    void Set(Ref<Sprite> inSprite);
    void ResetImage();
    void SetActiveImage(bool inIsActive);
    void SetColor(Color inColor) { m_image->SetColor(inColor); }
    void SetFailureActive(bool inIsActive);

private:
    void noteOrigin();

    Ref<Image> m_image;
    OptionalRef<GameObject> m_failureGO;
    std::optional<Ref<Sprite>> m_originSprite;
};

}
