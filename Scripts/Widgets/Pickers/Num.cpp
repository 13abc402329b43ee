/*
 * Shows a digit by hiding the ten children first and then activating the one whose name ends in
 * that number.
 */
#include "Scripts/Widgets/Pickers/Num.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(Num)

Ref<GameObject> Num::child(int inNum) const { return GetGameObject().Find(Format("Num{}", inNum)); }

void Num::showNum(int inNum)
{
    setAllNumActive(false);
    child(inNum)->SetActive(true);
}

void Num::setAllNumActive(bool inIsActive)
{
    for (int digit = 0; digit <= 9; ++digit)
        child(digit)->SetActive(inIsActive);
}

}
