#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Notices of the device that something is done, in the words of the secretary, and reminders of the seasons.
class LocalNotificationManager {
public:
    enum class Category { REPAIR = 1, EXPEDITION, FORGE, DUTY, LOGIN };

    // Asks whether notices are welcome, on devices that want that to be asked. Done when the player has answered.
    static Task<> RequestUserPermission(CancellationToken inToken);

    // Slots of repair and forge, parties of expeditions; 0 for the duty.
    static void Send(Category inCategory, int inDelayInSeconds, int inSlot);
    static void Cancel(Category inCategory, int inSlot);
    static void CancelAll();
    static void ChangeAll(); // the secretary is another one

    static void SendLoginReminders(); // once a year
};

}
