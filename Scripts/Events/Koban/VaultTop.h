#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

class NumberPickerController;
class NumberPickerTouchAndFlickCircle;

// What both quest tops have for the vault: the dial that chooses a floor, and what a sortie sends.
namespace VaultTop {
void SetUpDial(NumberPickerController& ioDial, NumberPickerTouchAndFlickCircle& ioCircle, float inScale,
               const SallyApi::REvent::RSelectLayer& inFloors);
void AddSallyParam(FormFields& ioFields, int inItemId);
}

}
