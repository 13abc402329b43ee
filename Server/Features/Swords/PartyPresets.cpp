/*
 * Stores a party as a preset and later forms it again as far as possible. record notes the swords
 * by serial id and their equipment by kind; check and reflect both build a Plan, which works out
 * who can join and which pieces can be had without changing the army. check only reports what is
 * lacking, while reflect carries the plan out. The plan is made anew for each request, so reflect
 * goes by the state at that moment and not by an earlier check.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Presets.h"
#include "Server/Rules/Profile.h"

// Noting parties down and forming them again. A preset names its swords, but only the kinds of what they wear.
namespace LocalServer {

namespace {

constexpr size_t LONGEST_PRESET_NAME = 15;

using Impossible = PartyCheckPresetApi::RImpossible;

// A slot of a sword, as Equip numbers it, in a preset and in the answer to a check.
struct SlotFields {
    int slot;
    std::optional<int> RPreset::RSlot::* kind;
    bool Impossible::* isMissing;
};

constexpr SlotFields SLOTS[] {
    {1, &RPreset::RSlot::equip_id1, &Impossible::equip_id1},
    {2, &RPreset::RSlot::equip_id2, &Impossible::equip_id2},
    {3, &RPreset::RSlot::equip_id3, &Impossible::equip_id3},
    {4, &RPreset::RSlot::equip_id4, &Impossible::equip_id4},
    {HORSE_SLOT, &RPreset::RSlot::horse_id, &Impossible::horse_id},
};

// The serial id in a slot, 0 for none. Soldiers' slots count from 1 and their list from 0. As
// noteDown asks for all of SLOTS, every sword's list must hold at least four entries, whatever its
// EquipSlot.
int wornIn(const Sword& inSword, int inSlot)
{
    return inSlot == HORSE_SLOT ? inSword.horse : inSword.soldiers.at(size_t(inSlot - 1));
}

// How much of a preset can be had now.
class Plan {
public:
    Plan(Player& ioPlayer, int inPresetNo, int inPartyNo) : m_player(ioPlayer), m_partyNo(inPartyNo)
    {
        // Called only for its check that the party is waiting; the result isn't needed.
        GetWaitingParty(ioPlayer, inPartyNo);
        RPreset preset = GetPreset(ioPlayer, inPresetNo);
        for (int place = 1; place <= Party::SIZE; ++place) {
            const std::optional<int> serialId = preset.party[place].serial_id;
            m_members.push_back(serialId && canJoin(*serialId) ? *serialId : 0);
            // A place is impossible if its noted sword can't join. An empty place is fine, except
            // the first, since a party needs a leader.
            m_impossible[place].serial_id = m_members.back() == 0 && (serialId || place == 1);
            m_isWhole &= !m_impossible[place].serial_id;
        }
        // A second loop, because findPiece may take pieces from any of the preset's swords and so
        // has to know all the members first.
        for (int place = 1; place <= Party::SIZE; ++place)
            planEquipment(place, preset.party[place]);
    }

    OrderedMap<int, Impossible> WhatIsImpossible() const
    {
        // The map has entries even for places where nothing is lacking, so an empty one is given
        // as the sign that all can be had.
        return m_isWhole ? OrderedMap<int, Impossible>() : m_impossible;
    }

    // Amulets and artifacts stay where they are.
    void CarryOut() const
    {
        // Only the leader is indispensable. Other swords that can't be had leave their places
        // empty.
        Require(m_members.front() != 0, "the preset's leader can't be had");
        // They leave their old parties first, so that none ends up in two. Whoever stood in this
        // party and isn't in the preset drops out when the list is replaced.
        for (const int serialId : m_members)
            LeaveParty(m_player, serialId);
        GetParty(m_player, m_partyNo).members = m_members;
        // No piece is planned twice, so a later step never takes away what an earlier one has put
        // on.
        for (const auto& [swordSerialId, slot, piece] : m_pieces)
            Equip(m_player, GetSword(m_player, swordSerialId), slot, piece);
    }

private:
    struct Piece {
        int swordSerialId, slot, serialId; // 0 empties the slot
    };

    // The sword must still exist and be at the castle. The first party's leader may be used only
    // for that party itself, which would otherwise lose him.
    bool canJoin(int inSerialId) const
    {
        const Sword* const sword = m_player.Get<Army>().swords.Find(inSerialId);
        const bool leadsFirstParty = GetParty(m_player, 1).members.front() == inSerialId;
        return sword && IsInCastle(m_player, *sword) && (m_partyNo == 1 || !leadsFirstParty);
    }

    void planEquipment(int inPlace, const RPreset::RSlot& inNoted)
    {
        const int serialId = m_members[size_t(inPlace - 1)];
        if (serialId == 0)
            return;
        const Sword& sword = GetSword(m_player, serialId);
        for (const SlotFields& fields : SLOTS) {
            if (fields.slot > SwordRow(sword.sword_id).EquipSlot)
                continue; // an old preset may note a piece there
            const std::optional<int> kind = inNoted.*fields.kind;
            // A slot noted as empty gets 0 and will be emptied, which counts as no lack. A noted
            // kind that can't be found gets 0 as well, but is reported as missing.
            const int piece = kind ? findPiece(*kind, sword, fields.slot) : 0;
            m_pieces.push_back({serialId, fields.slot, piece});
            m_impossible[inPlace].*fields.isMissing = kind && piece == 0;
            m_isWhole &= !kind || piece != 0;
        }
    }

    // The one that the sword has there already, or one that is free or worn by another of the preset's swords.
    int findPiece(int inEquipId, const Sword& inSword, int inSlot) const
    {
        if (!CanWear(inSword, inSlot, inEquipId))
            return 0;
        const auto isToBeHad = [&](const Equipment& piece) {
            // A piece planned for one slot is no longer to be had for another. Planned empty slots
            // hold 0 and match no piece.
            if (piece.equip_id != inEquipId || Contains(m_pieces, piece.serial_id, &Piece::serialId))
                return false;
            const Sword* const wearer = FindWearer(m_player, piece.serial_id);
            return !wearer || Contains(m_members, wearer->serial_id);
        };
        // Looking at the present piece first avoids needless exchanges among swords that wear the
        // same kind. An earlier place may have claimed it already, and then the search goes on
        // below.
        if (const int worn = wornIn(inSword, inSlot); worn != 0 && isToBeHad(GetEquipment(m_player, worn)))
            return worn;
        for (const auto& [serialId, piece] : m_player.Get<Army>().equipment) {
            if (isToBeHad(piece))
                return serialId;
        }
        return 0;
    }

    Player& m_player;
    int m_partyNo;
    std::vector<int> m_members;
    std::vector<Piece> m_pieces;
    OrderedMap<int, Impossible> m_impossible;
    bool m_isWhole = true;
};

Plan planOf(Call& ioCall) { return {ioCall.player, ioCall.form.Int("preset_no"), ioCall.form.Int("party_no")}; }

// A guest will be gone by the time when the party is to be formed again.
RPreset::RSlot noteDown(Player& ioPlayer, const Sword& inSword)
{
    if (inSword.is_guest)
        return {};
    // Fields of empty slots stay unset, which planEquipment later reads as a slot to be emptied.
    RPreset::RSlot noted {.serial_id = inSword.serial_id};
    for (const SlotFields& fields : SLOTS) {
        if (const int piece = wornIn(inSword, fields.slot))
            noted.*fields.kind = GetEquipment(ioPlayer, piece).equip_id;
    }
    if (inSword.amulet != 0)
        noted.item_id = inSword.amulet;
    return noted;
}

PartySetPresetApi record(Call& ioCall)
{
    Player& player = ioCall.player;
    // A reference, so the places are written into the stored preset; its name stays. The party may
    // be away, since only its list is read.
    RPreset& preset = GetPreset(player, ioCall.form.Int("preset_no"));
    // Places in a preset count from 1, hence the increment before use. Empty places overwrite what
    // was noted there before. A guest who leads leaves the first place empty too, and such a
    // preset can't be carried out.
    for (int place = 0; const int serialId : GetParty(player, ioCall.form.Int("party_no")).members)
        preset.party[++place] = serialId == 0 ? RPreset::RSlot() : noteDown(player, GetSword(player, serialId));
    return {.preset = PresetRecords(player)};
}

PartyCheckPresetApi check(Call& ioCall)
{
    // A party that is away can take no leader: the game then offers only to close.
    if (PartyStatus(ioCall.player, ioCall.form.Int("party_no")) > PartyStatusType::Waiting) {
        RPreset& preset = GetPreset(ioCall.player, ioCall.form.Int("preset_no"));
        PartyCheckPresetApi reply;
        for (int place = 1; place <= Party::SIZE; ++place)
            reply.impossible[place].serial_id = place == 1 || preset.party[place].serial_id.has_value();
        return reply;
    }
    return {.impossible = planOf(ioCall).WhatIsImpossible()};
}

PartyReflectPresetApi reflect(Call& ioCall)
{
    // Swords, pieces and parties can all change here, also outside the party that is formed, so
    // the reply has all of them.
    planOf(ioCall).CarryOut();
    return {.party = PartyRecords(ioCall.player),
            .sword = SwordRecords(ioCall.player),
            .equip = EquipRecords(ioCall.player)};
}

PartyEditPresetNameApi rename(Call& ioCall)
{
    const std::string& name = ioCall.form.Text("preset_name", LONGEST_PRESET_NAME);
    Require(!name.empty(), "a preset needs a name");
    // A forbidden name is no failed request: the answer carries a flag, and the old name stays.
    if (IsForbiddenText(name))
        return {.is_ngword = true};
    GetPreset(ioCall.player, ioCall.form.Int("preset_no")).preset_name = name;
    return {};
}

const Route ROUTES[] {
    {"/party/set_preset", record},
    {"/party/check_preset", check},
    {"/party/reflect_preset", reflect},
    {"/party/edit_preset_name", rename},
};

}

}
