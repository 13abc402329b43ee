/*
 * Sets up the views of three components, binding no fields.
 */
#include "Scripts/Earlier/Formation/PartyPageType.h"

namespace Morvek {

VIEW(PartyPageType)
VIEW(ReplaceablePartyPageType)
VIEW(ReplaceablePartyStatus)

}
