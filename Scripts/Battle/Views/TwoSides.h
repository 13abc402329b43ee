#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Of the two sides of a canvas, each an object with an animator, one plays and the other is hidden. Returns the
// animator of the one that plays.
inline Animator& ShowSide(GameObject& ioPlayer, GameObject& ioEnemy, bool inIsEnemy)
{
    GameObject& shown = inIsEnemy ? ioEnemy : ioPlayer;
    for (GameObject* const side : {&ioPlayer, &ioEnemy}) {
        side->SetActive(side == &shown);
        side->GetComponent<Animator>()->SetEnabled(side == &shown);
    }
    return *shown.GetComponent<Animator>();
}

}
