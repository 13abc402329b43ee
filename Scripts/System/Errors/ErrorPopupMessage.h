#pragma once

#include "Scripts/System/Errors/ErrorPopup.h"

namespace Morvek {

// A message on the system's popup that goes with this object, unless a later one has taken its place.
class ErrorPopupMessage {
public:
    ErrorPopupMessage(std::string_view inText, ErrorPopup::Type inType);
    ~ErrorPopupMessage();
    ErrorPopupMessage(const ErrorPopupMessage&) = delete;

    static bool IsPopupActive();

private:
    Ref<ErrorPopup> m_popup;
    int m_number = 0;
};

// Says, once a transfer has taken its time, that it does.
class TakeTimeNotice {
public:
    // Shows the notice if it is due and the popup is free.
    void ShowAfter(double inSeconds, double inPassed);

private:
    std::optional<ErrorPopupMessage> m_message;
};

}
