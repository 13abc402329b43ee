/*
 * When an object asks for another size, tells the object itself and then its parent, if it has
 * one.
 */
#include "Engine/UI/InterfacePart.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(InterfacePart)

void InterfacePart::requestChanged()
{
    GetGameObject().SendLayoutChanged();
    if (GameObject* const parent = GetGameObject().Parent())
        parent->SendLayoutChanged();
}

}
