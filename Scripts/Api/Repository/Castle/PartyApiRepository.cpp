/*
 * Sends the requests about parties, presets and the secretary. Only PartyList and ChangeSecretary
 * store their reply in the player's data; the other methods build a form and return the task, so
 * whoever awaits it must apply the change. Parties are given as a PartyPlace, whose Number() is
 * sent. Presets and slots are plain numbers, and whether one is added depends on the method.
 */
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Records/Swords/SwordApi.h"

namespace Morvek {

// Fills the player's store of swords from the reply and then takes over the means it tells. The
// store must already exist, as it is used without a test.
Task<PartyListApi> PartyApiRepository::PartyList(CancellationToken inToken)
{
    auto reply = co_await Post<PartyListApi>("/party/list", inToken);
    PlayerData::Current().SwordPartyData->UpdateData(reply);
    BookMeans(reply);
    co_return reply;
}

Task<SwordSecretaryApi> PartyApiRepository::ChangeSecretary(int inSerialId, CancellationToken inToken)
{
    auto reply = co_await Post<SwordSecretaryApi>("/sword/secretary", inToken, {{"serial_id", inSerialId}});
    // Runs only after the reply, so a request that throws leaves the former secretary in place.
    PlayerData::Current().SetSecretaryApi(reply);
    co_return reply;
}

Task<PartySetSwordApi> PartyApiRepository::ChangeSword(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                                       std::string inSurveyValue, CancellationToken inToken)
{
    // The slot is sent as it comes, because it counts from 1 already: slot 3 goes out as order 3.
    // RemoveSword adds one, so the same number given to both means two different places.
    return PostLocked<PartySetSwordApi>("/party/setsword", inToken,
                                        {{"party_no", inCurrentParty.Number()},
                                         {"order", inSwordSlot},
                                         {"serial_id", inSerialId},
                                         {"survey_value", std::move(inSurveyValue)}});
}

Task<PartyPartyReplacementApi> PartyApiRepository::ChangeParty(PartyPlace inBefore, PartyPlace inAfter,
                                                               CancellationToken inToken)
{
    // Sends both places in one request. The order of the arguments matters, as each has its own
    // key.
    return Post<PartyPartyReplacementApi>(
        "/party/partyreplacement", inToken,
        {{"before_party_no", inBefore.Number()}, {"after_party_no", inAfter.Number()}});
}

Task<PartyRemoveSwordApi> PartyApiRepository::RemoveSword(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                                          CancellationToken inToken)
{
    // The slot counts from 0, so the third place is given as 2 and sent as order 3. The serial id
    // of the sword goes along with the place.
    return PostLocked<PartyRemoveSwordApi>(
        "/party/removesword", inToken,
        {{"party_no", inCurrentParty.Number()}, {"order", inSwordSlot + 1}, {"serial_id", inSerialId}});
}

Task<PartyReleaseEquipApi> PartyApiRepository::RemoveEquipment(std::string inEquipmentType, std::string inPartyTarget,
                                                               CancellationToken inToken)
{
    // Both strings are sent unchanged under "type" and "target", so they must already be in the
    // form that the server expects.
    return PostLocked<PartyReleaseEquipApi>(
        "/party/releaseequip", inToken, {{"type", std::move(inEquipmentType)}, {"target", std::move(inPartyTarget)}});
}

Task<PartyDissolutionApi> PartyApiRepository::DisbandParty(PartyPlace inCurrentParty, CancellationToken inToken)
{
    return PostLocked<PartyDissolutionApi>("/party/partydissolution", inToken, {{"party_no", inCurrentParty.Number()}});
}

Task<PartySetPresetApi> PartyApiRepository::SetPartyToPreset(int inCurrentPresetPartyId, PartyPlace inCurrentParty,
                                                             CancellationToken inToken)
{
    // The preset's number goes up by one and the party's doesn't, as Number() already gives what
    // is sent. Preset 0 goes out as 1.
    return Post<PartySetPresetApi>("/party/set_preset", inToken,
                                   {{"preset_no", inCurrentPresetPartyId + 1}, {"party_no", inCurrentParty.Number()}});
}

Task<PartyCheckPresetApi> PartyApiRepository::CheckPartyPreset(int inCurrentPresetPartyId, PartyPlace inCurrentParty,
                                                               CancellationToken inToken)
{
    // Sends the same two numbers as SetPartyFromPreset, so a caller can ask with the pair that it
    // means to apply.
    return Post<PartyCheckPresetApi>(
        "/party/check_preset", inToken,
        {{"preset_no", inCurrentPresetPartyId + 1}, {"party_no", inCurrentParty.Number()}});
}

Task<PartyReflectPresetApi> PartyApiRepository::SetPartyFromPreset(int inCurrentPresetPartyId,
                                                                   PartyPlace inCurrentParty, CancellationToken inToken)
{
    // The opposite direction of SetPartyToPreset, with the same form; only the path tells them
    // apart. The parties in the player's data aren't changed here.
    return Post<PartyReflectPresetApi>(
        "/party/reflect_preset", inToken,
        {{"preset_no", inCurrentPresetPartyId + 1}, {"party_no", inCurrentParty.Number()}});
}

Task<PartyEditPresetNameApi> PartyApiRepository::SetPresetName(int inCurrentPresetPartyId,
                                                               std::string inChangedPresetName,
                                                               CancellationToken inToken)
{
    // The name is moved into the form and isn't kept, so the caller needs its own copy to show it.
    return PostLocked<PartyEditPresetNameApi>(
        "/party/edit_preset_name", inToken,
        {{"preset_no", inCurrentPresetPartyId + 1}, {"preset_name", std::move(inChangedPresetName)}});
}

Task<PartyGetWaitPartyInfo> PartyApiRepository::GetWaitPartyInfo(PartyPlace inCurrentParty, CancellationToken inToken)
{
    // Takes a party, unlike the three requests for party information below, which send no form.
    return PostLocked<PartyGetWaitPartyInfo>("/party/getwaitpartyinfo", inToken,
                                             {{"party_no", inCurrentParty.Number()}});
}

Task<PartyGetSallyPartyInfoApi> PartyApiRepository::GetSallyPartyInfo(CancellationToken inToken)
{
    return PostLocked<PartyGetSallyPartyInfoApi>("/party/getsallypartyinfo", inToken);
}

Task<PartyGetTegataResultPartyInfoApi> PartyApiRepository::GetTegataResultPartyInfo(CancellationToken inToken)
{
    // The reply goes back as it is, with nothing stored here.
    return PostLocked<PartyGetTegataResultPartyInfoApi>("/party/gettegataresultpartyinfo", inToken);
}

Task<GetSupportPartyInfoApi> PartyApiRepository::GetSupportPartyInfo(CancellationToken inToken)
{
    return PostLocked<GetSupportPartyInfoApi>("/party/getsupportpartyinfo", inToken);
}

Task<ChangeBattlePartyApi> PartyApiRepository::ChangeBattleParty(PartyPlace inParty, int inItemId,
                                                                 CancellationToken inToken)
{
    // The item id is always part of the form, whatever its value. Means in the reply aren't booked
    // here, as this is a plain Post and not PostAndBook.
    return Post<ChangeBattlePartyApi>("/party/change_battle_party", inToken,
                                      {{"party_no", inParty.Number()}, {"item_id", inItemId}});
}

}
