#pragma once

#include "Engine/Tasks/Routine.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

// The one place where a failure of the game is shown and reported. One popup at a time: a failure that comes while
// it shows is dropped.
class ExceptionSender {
public:
    static constexpr const char* NEW_LINE_DELIMITER = "|";

    // A stored report waits until a request has come through. Without a stack trace, the present one is told.
    static void Throw(const MorvekException& inException, bool inShowsPopup = true, bool inIsStored = false,
                      std::string inStackTrace = {});
    // The same, and never comes back but by cancellation: for flows that must stop here.
    static Task<> ThrowAsync(std::shared_ptr<const MorvekException> inException, CancellationToken inToken,
                             bool inShowsPopup = true, bool inIsStored = false, std::string inStackTrace = {});
    template<std::derived_from<MorvekException> T>
    static Task<> ThrowAsync(T inException, CancellationToken inToken, bool inShowsPopup = true,
                             bool inIsStored = false, std::string inStackTrace = {})
    {
        return ThrowAsync(std::shared_ptr<const MorvekException>(std::make_shared<T>(std::move(inException))),
                          std::move(inToken), inShowsPopup, inIsStored, std::move(inStackTrace));
    }
    static Routine ThrowCoroutine(std::shared_ptr<const MorvekException> inException, bool inShowsPopup = true,
                                  bool inIsStored = false, std::string inStackTrace = {});

    // Posts the stored reports.
    static void SendAccumulateReport(bool inStopsRoutines);
    static FormFields CreateErrorReportParameter(int inErrorCode, const std::string& inErrorMessage,
                                                 const std::string& inStackTrace);
};

}
