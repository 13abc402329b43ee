/*
 * Prepares the floor dial and adds a sortie's form fields, as free functions without state of
 * their own.
 */
#include "Scripts/Events/Koban/VaultTop.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

namespace {
constexpr int NUMBER_PICKER_DIGITS = 2;
}

void VaultTop::SetUpDial(NumberPickerController& ioDial, NumberPickerTouchAndFlickCircle& ioCircle, float inScale,
                         const SallyApi::REvent::RSelectLayer& inFloors)
{
    // The dial starts at the floor chosen before, within the reply's limits.
    ioDial.Initialize(inFloors.before_select_num, inFloors.select_min, inFloors.select_max, NUMBER_PICKER_DIGITS);
    ioDial.SetupTouchAndFlickCircle(ioCircle);
    ioCircle.SetScale(inScale);
    ioCircle.SetBackgroundMask(false);
}

void VaultTop::AddSallyParam(FormFields& ioFields, int inItemId)
{
    // No item is sent as "0", not left out.
    ioFields.emplace_back("item_id", std::to_string(inItemId));
    // The floor is read now, so PlayerData must already hold the chosen one.
    ioFields.emplace_back("event_layer_id", std::to_string(PlayerData::Current().event_layer_num));
}

}
