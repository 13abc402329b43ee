/*
 * Sets up the sparrow's one animation layer when the base class hands over the Animator, and turns
 * clip events into a stream that carries only the landing tag.
 */
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimator.h"

#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

VIEW_WITH_METHODS(SparrowAnimator, (), NotifyAnimationEvent)

void SparrowAnimator::onAnimatorComponentGot(Animator* inAnimator)
{
    m_baseLayer = Make<SparrowAnimatorLayerBase>(Ref<Animator>(inAnimator), "Base");
    m_layerList.push_back(m_baseLayer);
}

void SparrowAnimator::NotifyAnimationEvent(std::string inTag)
{
    // Case does not matter: "Land" is sent on as "land", while other tags are dropped.
    if (const std::string tag = StringExtensions::ToLower(std::move(inTag)); tag == ANIM_TAG_LAND)
        m_onAnimationEventSubject.Send(tag);
}

}
