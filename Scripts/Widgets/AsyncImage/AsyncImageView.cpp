/*
 * Puts sprites on the image, switches the failure mark, and remembers the image's first sprite for
 * a reset.
 */
#include "Scripts/Widgets/AsyncImage/AsyncImageView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(AsyncImageView, m_image, m_failureGO)

// Before the first change, which may come while the view still sleeps.
void AsyncImageView::noteOrigin()
{
    // An image that began without a sprite counts as noted too, since the optional then holds a
    // null.
    if (!m_originSprite)
        m_originSprite = m_image->GetSprite();
}

void AsyncImageView::Set(Ref<Sprite> inSprite)
{
    noteOrigin();
    m_image->SetSprite(inSprite);
}

void AsyncImageView::ResetImage()
{
    // Ensures the value that is dereferenced next.
    noteOrigin();
    m_image->SetSprite(*m_originSprite);
}

void AsyncImageView::SetActiveImage(bool inIsActive) { m_image->GetGameObject().SetActive(inIsActive); }

void AsyncImageView::SetFailureActive(bool inIsActive)
{
    if (m_failureGO)
        m_failureGO->SetActive(inIsActive);
}

}
