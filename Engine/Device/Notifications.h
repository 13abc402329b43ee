#pragma once

namespace Engine {

// Lines that the device shows later, whether the program still runs then or not. Without a sound: many come at night.
class Notifications {
public:
    struct Notification {
        std::string text;
        std::chrono::seconds delay;

        std::string title;
        int64_t color = 0;        // behind it
        std::string smallIcon;    // a drawing of the program's own
        std::string iconFile;     // a larger one; empty: none
        std::string pictureFile;  // shown when the notice is opened out
        std::string channel;      // the kind of notices that it belongs to, and
        std::string channelTitle; // how the device's settings call that kind
    };

    static void Schedule(int inNumber, Notification inNotification); // in place of the one with this number
    static void Cancel(int inNumber);
    static const std::map<int, Notification>& Scheduled(); // by this program
    static void SetLogged(bool inIsLogged);                // from now on all of this is written to the log

    // From now on they are real: the user's session (systemd) shows each at its time through notify-send. Without
    // these two, nothing is seen. The number is particular to the name; the user reads which program it is.
    static void UseDesktop(std::string_view inName, std::string_view inProgram);
};

}
