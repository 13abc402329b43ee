/*
 * Declares the requests about parties, presets and the secretary, all static. PartyPlace is
 * included in full because it is passed by value, while the replies are only forward declared, so
 * a caller that reads one needs its record header. The caller also has to know which slots count
 * from 0 and which from 1.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct ChangeBattlePartyApi;
struct GetSupportPartyInfoApi;
struct PartyCheckPresetApi;
struct PartyDissolutionApi;
struct PartyEditPresetNameApi;
struct PartyGetSallyPartyInfoApi;
struct PartyGetTegataResultPartyInfoApi;
struct PartyGetWaitPartyInfo;
struct PartyListApi;
struct PartyPartyReplacementApi;
struct PartyReflectPresetApi;
struct PartyReleaseEquipApi;
struct PartyRemoveSwordApi;
struct PartySetPresetApi;
struct PartySetSwordApi;
struct SwordSecretaryApi;

// Parties, their presets, and the secretary. Presets count from 0 here and from 1 on the server. Most replies
// are left to the screens, which put them into the player's store.
class PartyApiRepository {
public:
    // Updates the player's swords and means before the task ends; the caller needn't store the
    // reply again.
    static Task<PartyListApi> PartyList(CancellationToken inToken);
    // Also stores the reply as the player's secretary.
    static Task<SwordSecretaryApi> ChangeSecretary(int inSerialId, CancellationToken inToken);
    // This slot counts from 1.
    static Task<PartySetSwordApi> ChangeSword(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                              std::string inSurveyValue, CancellationToken inToken);
    // Leaves the parties in the player's data as they are; the caller applies the reply.
    static Task<PartyPartyReplacementApi> ChangeParty(PartyPlace inBefore, PartyPlace inAfter,
                                                      CancellationToken inToken);
    // This one from 0.
    static Task<PartyRemoveSwordApi> RemoveSword(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                                 CancellationToken inToken);
    // Type and target are sent as the server's own words, without a check here.
    static Task<PartyReleaseEquipApi> RemoveEquipment(std::string inEquipmentType, std::string inPartyTarget,
                                                      CancellationToken inToken);
    // Takes no serial ids, as the party's number is all that is sent.
    static Task<PartyDissolutionApi> DisbandParty(PartyPlace inCurrentParty, CancellationToken inToken);
    // From the party into the preset.
    static Task<PartySetPresetApi> SetPartyToPreset(int inCurrentPresetPartyId, PartyPlace inCurrentParty,
                                                    CancellationToken inToken);
    // Who can't be placed.
    static Task<PartyCheckPresetApi> CheckPartyPreset(int inCurrentPresetPartyId, PartyPlace inCurrentParty,
                                                      CancellationToken inToken);
    // From the preset into the party. CheckPartyPreset takes the same arguments and can be asked
    // first.
    static Task<PartyReflectPresetApi> SetPartyFromPreset(int inCurrentPresetPartyId, PartyPlace inCurrentParty,
                                                          CancellationToken inToken);
    // The preset counts from 0 here too, so 2 names the one that the server calls 3.
    static Task<PartyEditPresetNameApi> SetPresetName(int inCurrentPresetPartyId, std::string inChangedPresetName,
                                                      CancellationToken inToken);
    // Concerns the given party, where the next three take no party at all.
    static Task<PartyGetWaitPartyInfo> GetWaitPartyInfo(PartyPlace inCurrentParty, CancellationToken inToken);
    static Task<PartyGetSallyPartyInfoApi> GetSallyPartyInfo(CancellationToken inToken);
    static Task<PartyGetTegataResultPartyInfoApi> GetTegataResultPartyInfo(CancellationToken inToken);
    static Task<GetSupportPartyInfoApi> GetSupportPartyInfo(CancellationToken inToken); // who could help the first one
    // Stores nothing of the reply, neither a changed party nor a used item.
    static Task<ChangeBattlePartyApi> ChangeBattleParty(PartyPlace inParty, int inItemId, CancellationToken inToken);
};

}
