/*
 * Sends one equipment change to the server, waits for the reply and then hands the records it
 * brings to the player's SwordPartyData. Nothing is written before the co_await returns, so a
 * request that doesn't get past it leaves the store as it was. Some replies carry a single
 * optional record, which only() turns into a map, while others fit UpdateData as they are. Amulets
 * are counted items, so their replies also update UserItemDataManager. The toggles at the end
 * involve no server and go through the preferences.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentModel.h"

#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Swords/EquipApiRepository.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Swords/EquipApi.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr int ARTIFACT_SLOT_NO = 1; // the server finds the artifact by its serial id

SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

// Gives a map of one entry keyed by the record's serial_id, or an empty map if the reply has no
// record. A sword with serial id 42 becomes {42: sword}, the form in which UpdateData takes its
// records.
template<class Record>
OrderedMap<int, Record> only(const Maybe<Record>& inRecord)
{
    OrderedMap<int, Record> map;
    if (inRecord)
        map.Set(inRecord->serial_id, *inRecord);
    return map;
}

// Takes any reply that has the fields consumable and sword, so the tutorial request, the regular
// one and the removal can share it.
void bookAmulet(const auto& inReply)
{
    UserItemDataManager::SetItemNums(inReply.consumable);
    store().UpdateData({}, only(inReply.sword));
}

// Both conditions count: outside the party scene the regular requests are used even while the step
// is still open.
bool isTutorialAt(Tutorial::Step inStep)
{
    return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Party) && !Tutorial::IsCompletedTo(inStep);
}

// Every type other than Artifact gets the horse's key, so callers should ask only for the two
// types that have the box. A call with Soldier would read or overwrite the horse's setting.
const char* getUnequippedPlayerPrefsKey(EquipType inType)
{
    return inType == EquipType::Artifact ? PlayerPrefsKeyData::PARTY_HIDDEN_ARTIFACT_UNEQUIPPED_TOGGLE
                                         : PlayerPrefsKeyData::PARTY_HIDDEN_HORSE_UNEQUIPPED_TOGGLE;
}

}

Task<> ChangeEquipmentContentModel::SetEquipOrHorse(int inEquipSerialId, int inSwordSerialId, int inSlot,
                                                    CancellationToken inToken)
{
    if (isTutorialAt(Tutorial::Step::Equip)) {
        const TutorialEquipApi reply =
            co_await TutorialApiRepository::Equip(inEquipSerialId, inSwordSerialId, inSlot, inToken);
        co_return store().UpdateData({}, only(reply.sword), only(reply.equip));
    }
    const EquipSetEquipApi reply =
        co_await EquipApiRepository::SetEquipOrHorse(inEquipSerialId, inSwordSerialId, inSlot, inToken);
    // The swords go in without only(), because this reply already has them as a collection,
    // whereas the tutorial's reply has one at most.
    store().UpdateData({}, reply.sword, only(reply.equip));
}

Task<> ChangeEquipmentContentModel::SetAmuletItem(int inSwordSerialId, int inConsumableId, CancellationToken inToken)
{
    // The two repositories take their ids in opposite order, the tutorial's with the consumable
    // first. Both are plain ints, so the compiler wouldn't notice a swap.
    if (isTutorialAt(Tutorial::Step::Omamori))
        bookAmulet(co_await TutorialApiRepository::Amulet(inConsumableId, inSwordSerialId, inToken));
    else
        bookAmulet(co_await EquipApiRepository::SetAmulet(inSwordSerialId, inConsumableId, inToken));
}

Task<> ChangeEquipmentContentModel::SetArtifact(int inSwordSerialId, int inArtifactSerialId, CancellationToken inToken)
{
    const EquipSetArtifactApi reply =
        co_await EquipApiRepository::SetArtifact(inSwordSerialId, inArtifactSerialId, ARTIFACT_SLOT_NO, inToken);
    // The empty third argument is the place of the equipment. It has to stay, or the artifact
    // would be passed in the wrong position.
    store().UpdateData({}, reply.sword, {}, reply.artifact);
}

Task<> ChangeEquipmentContentModel::RemoveEquipOrHorse(int inEquipSerialId, int inSwordSerialId,
                                                       CancellationToken inToken)
{
    const EquipRemoveEquipApi reply =
        co_await EquipApiRepository::RemoveEquipOrHorse(inEquipSerialId, inSwordSerialId, inToken);
    store().UpdateData({}, only(reply.sword), only(reply.equip));
}

Task<> ChangeEquipmentContentModel::RemoveAmuletItem(int inSwordSerialId, CancellationToken inToken)
{
    bookAmulet(co_await EquipApiRepository::RemoveAmulet(inSwordSerialId, inToken));
}

Task<> ChangeEquipmentContentModel::RemoveArtifact(int inSwordSerialId, int inArtifactSerialId,
                                                   CancellationToken inToken)
{
    const EquipRemoveArtifactApi reply =
        co_await EquipApiRepository::RemoveArtifact(inSwordSerialId, inArtifactSerialId, ARTIFACT_SLOT_NO, inToken);
    store().UpdateData({}, only(reply.sword), {}, only(reply.artifact));
}

Task<> ChangeEquipmentContentModel::RemoveAll(int inSwordSerialId, CancellationToken inToken)
{
    const EquipRemoveAllApi reply = co_await EquipApiRepository::RemoveAll(inSwordSerialId, inToken);
    // Taking off everything includes the amulet, so the item counts are set here as they are in
    // bookAmulet.
    UserItemDataManager::SetItemNums(reply.consumable);
    store().UpdateData({}, only(reply.sword), reply.equip, reply.artifact);
}

Task<> ChangeEquipmentContentModel::AutoSetEquip(int inSwordSerialId, bool inIsEvent, bool inIsLongRangeAttack,
                                                 CancellationToken inToken)
{
    const EquipAutoEquipApi reply =
        co_await EquipApiRepository::SetAutoEquip(inSwordSerialId, inIsEvent, inIsLongRangeAttack, inToken);
    store().UpdateData({}, only(reply.sword));
}

bool ChangeEquipmentContentModel::GetUnequippedToggle(EquipType inType)
{
    return SaveUtill::GetBoolean(getUnequippedPlayerPrefsKey(inType), false);
}

void ChangeEquipmentContentModel::SaveUnequippedToggle(EquipType inType, bool inIsOn)
{
    SaveUtill::SetBoolean(getUnequippedPlayerPrefsKey(inType), inIsOn);
}

}
