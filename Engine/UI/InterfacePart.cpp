#include "Engine/UI/InterfacePart.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(InterfacePart)

RectTransform& InterfacePart::GetRectTransform() const
{
    if (RectTransform* const rect = GetTransform().AsRect())
        return *rect;
    throw std::logic_error(Format("\"{}\" has no rectangle", GetGameObject().Name()));
}

void InterfacePart::requestChanged()
{
    GetGameObject().SendLayoutChanged();
    if (GameObject* const parent = GetGameObject().Parent())
        parent->SendLayoutChanged();
}

}
