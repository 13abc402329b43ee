#pragma once

#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"

namespace Morvek {

// Notices of the device that something is done, in the words of the secretary, and reminders of the seasons. In a
// browser there are none.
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

    // Schedules the reminders of the season, once a year. Done when it has ended, however it did.
    static Shared<IAsyncAwaiter> SendNoticeAtLoginAwaiter();
    static void Dispose(); // ends that

    // For when the secretary has nothing to say. Reminders always have words of their own.
    static const std::map<Category, TermKey> PUSH_NOTICE_COMMON_TEXT_DIC;
};

}
