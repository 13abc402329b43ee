/*
 * Runs CallbackAction, if one is set, whenever its object is enabled.
 */
#include "Scripts/Battle/Views/StartDamageEffect.h"

namespace Morvek {

VIEW(StartDamageEffect)

void StartDamageEffect::onEnable()
{
    if (CallbackAction)
        CallbackAction();
}

}
