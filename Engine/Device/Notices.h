#pragma once

namespace Engine {

// Lines that the device shows later, whether the program still runs then or not.
class Notices {
public:
    struct Notice {
        std::string text;
        std::chrono::seconds delay;
    };

    static void Schedule(int inNumber, Notice inNotice); // in place of the one with this number
    static void Cancel(int inNumber);
    static const std::map<int, Notice>& Scheduled(); // by this program

    // From now on they are real: the user's session (systemd) shows each at its time through notify-send. Without
    // these two, nothing is seen. The number is particular to the name.
    static void UseDesktop(std::string_view inName);
};

}
