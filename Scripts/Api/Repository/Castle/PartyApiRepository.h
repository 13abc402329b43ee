#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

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

// Parties, their presets, and the secretary. Parties and presets count from 0 here and from 1 on the server. Most
// replies are left to the screens, which put them into the player's store.
class PartyApiRepository {
public:
    static Task<PartyListApi> PartyList(CancellationToken inToken);
    static Task<SwordSecretaryApi> ChangeSecretary(int inSerialId, CancellationToken inToken);
    // This slot counts from 1.
    static Task<PartySetSwordApi> ChangeSword(int inCurrentParty, int inSwordSlot, int inSerialId,
                                              std::string inSurveyValue, CancellationToken inToken);
    static Task<PartyPartyReplacementApi> ChangeParty(int inBeforePartyId, int inAfterPartyId,
                                                      CancellationToken inToken);
    // This one from 0.
    static Task<PartyRemoveSwordApi> RemoveSword(int inCurrentParty, int inSwordSlot, int inSerialId,
                                                 CancellationToken inToken);
    static Task<PartyReleaseEquipApi> RemoveEquipment(std::string inEquipmentType, std::string inPartyTarget,
                                                      CancellationToken inToken);
    static Task<PartyDissolutionApi> DisbandParty(int inCurrentPartyId, CancellationToken inToken);
    static Task<PartySetPresetApi> SetPartyToPreset(int inCurrentPresetPartyId, int inCurrentPartyId,
                                                    CancellationToken inToken);
    // Who can't be placed.
    static Task<PartyCheckPresetApi> CheckPartyPreset(int inCurrentPresetPartyId, int inCurrentPartyId,
                                                      CancellationToken inToken);
    static Task<PartyReflectPresetApi> SetPartyFromPreset(int inCurrentPresetPartyId, int inCurrentPartyId,
                                                          CancellationToken inToken);
    static Task<PartyEditPresetNameApi> SetPresetName(int inCurrentPresetPartyId, std::string inChangedPresetName,
                                                      CancellationToken inToken);
    static Task<PartyGetWaitPartyInfo> GetWaitPartyInfo(int inCurrentParty, CancellationToken inToken);
    static Task<PartyGetSallyPartyInfoApi> GetSallyPartyInfo(CancellationToken inToken);
    static Task<PartyGetTegataResultPartyInfoApi> GetTegataResultPartyInfo(CancellationToken inToken);
    static Task<GetSupportPartyInfoApi> GetSupportPartyInfo(CancellationToken inToken); // who could help the first one
    static Task<ChangeBattlePartyApi> ChangeBattleParty(int inPartyId, int inItemId, CancellationToken inToken);
};

}
