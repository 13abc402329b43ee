#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What is seen of an AsyncImage: the image, and perhaps a mark that no picture came.
class AsyncImageView final : public Component {
    COMPONENT(AsyncImageView, Component)
public:
    void Set(Ref<Sprite> inSprite) { m_image->SetSprite(inSprite); }
    void ResetImage() { m_image->SetSprite(m_originSprite); }
    void SetActiveImage(bool inIsActive);
    void SetColor(Color inColor) { m_image->SetColor(inColor); }
    void SetFailureActive(bool inIsActive);

protected:
    void awake() override { m_originSprite = m_image->GetSprite(); }

private:
    Ref<Image> m_image;
    OptionalRef<GameObject> m_failureGO;
    Ref<Sprite> m_originSprite;
};

}
