/*
 * Finds the rectangle of the object that a given fox text is about, by visiting the trees of the
 * scene roots.
 */
#include "Scripts/Common/Tutorial/Fox/FoxTopic.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"

namespace Morvek {

VIEW(FoxTopic, m_texts)

RectTransform* FoxTopic::Of(std::string_view inText)
{
    RectTransform* found = nullptr;
    const auto visit = [&](const GameObject& object) {
        const auto* const topic = object.GetComponent<FoxTopic>();
        // Objects with an alpha of 0 are passed over. The visit goes on after a match, so of
        // several the last one visited is returned.
        if (topic && Contains(topic->m_texts, inText) && CanvasGroup::AlphaOf(object) > 0)
            found = object.GetTransform().AsRect();
    };
    for (const GameObject* const root : Scenes::Roots())
        root->VisitTree(visit, false);
    return found;
}

}
