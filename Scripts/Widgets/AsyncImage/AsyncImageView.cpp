#include "Scripts/Widgets/AsyncImage/AsyncImageView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(AsyncImageView, m_image, m_failureGO)

void AsyncImageView::SetActiveImage(bool inIsActive) { m_image->GetGameObject().SetActive(inIsActive); }

void AsyncImageView::SetFailureActive(bool inIsActive)
{
    if (m_failureGO)
        m_failureGO->SetActive(inIsActive);
}

}
