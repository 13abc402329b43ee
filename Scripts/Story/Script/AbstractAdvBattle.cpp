/*
 * Holds only the VIEW entry of the battle component, whose PlayEffect derived classes supply.
 */
#include "Scripts/Story/Script/AbstractAdvBattle.h"

namespace Morvek {

VIEW(AbstractAdvBattle)

}
