// What a result asks for when swords have ranked up. Their sortie or expedition may be over by then, so both tell of
// all swords.

#include "Scripts/Records/Castle/PartyApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

namespace {

template<class Reply>
Reply army(Call& ioCall)
{
    Reply reply;
    WriteArmy(ioCall.player, reply);
    return reply;
}

// Before an event's sortie begins again, as it will begin.
PartyGetTegataResultPartyInfoApi armyForNextSortie(Call& ioCall)
{
    BringSoldiersHome(ioCall.player);
    return {PartyRecords(ioCall.player), SwordRecords(ioCall.player), EquipRecords(ioCall.player)};
}

const Route ROUTES[] {
    {"/party/getsallypartyinfo", army<PartyGetSallyPartyInfoApi>},
    {"/party/getwaitpartyinfo", army<PartyGetWaitPartyInfo>},
    {"/party/gettegataresultpartyinfo", armyForNextSortie},
};

}

}
