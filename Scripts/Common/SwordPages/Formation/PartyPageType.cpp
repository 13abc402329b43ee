/*
 * Declares the views of three components, with no fields named.
 */
#include "Scripts/Common/SwordPages/Formation/PartyPageType.h"

namespace Morvek {

VIEW(PartyPageType)
VIEW(ReplaceablePartyPageType)
VIEW(ReplaceablePartyStatus)

}
