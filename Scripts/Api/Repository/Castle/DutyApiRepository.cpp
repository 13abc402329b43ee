/*
 * Sends the duty requests and carries their results into the player's state. Six serial ids in a
 * fixed order become named form fields, both for starting a duty and for saving a preset. A saved
 * preset is then kept in DutySituationManager as sword ids, while completing a duty clears up
 * there first, then updates the swords and hands out the rewards.
 */
#include "Scripts/Api/Repository/Castle/DutyApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/DutyApi.h"

namespace Morvek {

namespace {

// Ties each position in the array to its field: 0 and 1 are the horses, 2 and 3 the field, 4 and 5
// the bout. A caller that fills the array in another order sends swords to the wrong duty.
Form formOf(const DutyApiRepository::SerialIds& inSwords)
{
    using Duty = DutyApiRepository;
    return {{Duty::HORSE_ID_1, inSwords[0]}, {Duty::HORSE_ID_2, inSwords[1]}, {Duty::FIELD_ID_1, inSwords[2]},
            {Duty::FIELD_ID_2, inSwords[3]}, {Duty::BOUT_ID_1, inSwords[4]},  {Duty::BOUT_ID_2, inSwords[5]}};
}

// Looks the sword up in the player's store, which must exist by then. A vacant place stays 0, and
// a serial id that the store doesn't know throws.
int convertFromSerialIdToSwordId(int inSerialId)
{
    if (inSerialId == 0)
        return 0;
    const auto sword = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId);
    if (!sword)
        throw std::out_of_range(Format("The player has no sword {}", inSerialId));
    return sword->SwordId;
}

}

Task<DutyApi> DutyApiRepository::Index(CancellationToken inToken)
{
    return PostAndBook<DutyApi>("/duty/index", inToken);
}

Task<DutyStartApi> DutyApiRepository::Start(SerialIds inSelectSwordIdList, std::vector<int> inItemIdList,
                                            CancellationToken inToken)
{
    const InputLock lock;
    Form form = formOf(inSelectSwordIdList);
    // The items go into the same form as the six swords, under a single key.
    form.Add(ITEM_ID, inItemIdList);
    auto reply = co_await Post<DutyStartApi>("/duty/start", inToken, std::move(form));
    PlayerData::Current().SetCostume(reply.costume);
    co_return reply;
}

Task<> DutyApiRepository::PresetUpdate(SerialIds inSelectSwordIdList, CancellationToken inToken)
{
    const InputLock lock;
    co_await Post("/duty/preset_update", inToken, formOf(inSelectSwordIdList));
    std::array<int, 6> swordIds {};
    // Keeps the positions: serial ids {501, 0, ...} become {sword id of 501, 0, ...}. It runs
    // after the request, so a throw here leaves DutySituationManager without the new preset.
    std::ranges::transform(inSelectSwordIdList, swordIds.begin(), convertFromSerialIdToSwordId);
    DutySituationManager::SetData(swordIds, "");
}

Task<DutyCompleteApi> DutyApiRepository::Complete(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<DutyCompleteApi>("/duty/complete", inToken);
    DutySituationManager::Complete();
    // The store of swords may not exist yet; then the raised values are passed over and the
    // rewards are still added.
    if (PlayerData::Current().SwordPartyData)
        PlayerData::Current().SwordPartyData->UpdateData({}, reply.sword); // with the values that it has raised
    // The position plays no part in the booking. An item rewarded at two positions is added twice,
    // once with each number.
    for (const auto& [position, rewards] : reply.reward) {
        for (const auto& reward : rewards)
            UserItemDataManager::AddItem(reward.item_id, reward.item_num);
    }
    co_return reply;
}

}
