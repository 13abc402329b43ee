#pragma once

#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Sorties/ControllerDefensiveBattle.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Rules/Sorties/EventKind.h"

// The sorties of training and raid: one battle of ten turns, for which the party stays where it stands. Its merits are
// counted at once; what they are worth is paid when the game asks for it with /sally/eventreturn.
namespace LocalServer {

class TenTurns : public EventKind {
public:
    static constexpr int PARTY = 1; // the others can only help

    // Pays with a pass, or with one of these items if none is left, and opens the sortie. The rest of the chosen fields
    // of the sortie are the caller's.
    ControllerKunren::RSallyKunren SetOut(Player& ioPlayer, const std::vector<int>& inItems, Sortie& ioSortie,
                                          OrderedMap<int, int>& outItems, int inLeaderId = 0) const;

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override;
    BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const override;
    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override;
    bool IsOver(Player&, const Sortie&, const BattleBattleApi&) const override { return false; }
    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override;
    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override;

protected:
    using Block = SallyEventReturnApi::RDefensiveBattle;

    using EventKind::EventKind;

    // The kind's own block of the replies that both kinds have.
    virtual Maybe<ControllerKunren::RSallyKunren>& blockOf(SallyEventResumeApi& ioReply) const = 0;
    virtual Maybe<Block>& blockOf(SallyEventReturnApi& ioReply) const = 0;
};

// Why a party can't help; Other: it can.
using NoHelp = GetSupportPartyInfoApi::ReasonType;
NoHelp WhyNoHelp(Player& ioPlayer, int inPartyNo);
bool CanAnyHelp(Player& ioPlayer);

}
