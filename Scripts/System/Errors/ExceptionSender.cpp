/*
 * Shows a failure on the popup and posts a report of it, or stores the report for later. Throw
 * raises no C++ exception: it goes from the popup to the report and returns, while ThrowAsync and
 * ThrowCoroutine call it and then hold their flow. The shared s_reports remembers the popup in use
 * and the stored reports, which SendAccumulateReport posts.
 */
#include "Scripts/System/Errors/ExceptionSender.h"

#include "Engine/Core/StackTrace.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/DeviceClock.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Screen.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

namespace {

constexpr std::string_view EMPTY_POSITION = "(at <00000000000000000000000000000000>:0)";
// Frames that say nothing of the game: the runtime's, the engine's and those of tasks and streams.
constexpr std::string_view PLUMBING[] = {
    "std::",
    "void std::",
    "__",
    "_start",
    "main",
    "Engine::FrameLoop::",
    "Engine::FrameWait::",
    "Engine::ComponentRunner::",
    "Engine::Component::",
    "Engine::TaskState::",
    "Engine::PromiseBase::",
    "Engine::TaskPromise<",
    "Engine::TaskSource<",
    "Engine::Task<",
    "Engine::SubjectCore::",
    "Engine::Subject<",
    "Engine::ReportFailure(",
};

struct Reports {
    bool m_isOccurred = false; // the popup of a reported failure shows
    Ref<ErrorPopup> m_watchedPopup;
    std::vector<FormFields> m_sendableHaveUntilPeportList; // stored reports, the oldest first
};
Static<Reports> s_reports;

// Drops the lines that begin with a PLUMBING prefix and trims the end: "std::sort\nMorvek::A\n"
// gives "Morvek::A".
std::string cleanStackTrace(std::string_view inText)
{
    const std::string text = Strings::Replace(inText, EMPTY_POSITION, "");
    std::string clean;
    for (const std::string_view line : Strings::Split(text, '\n')) {
        if (std::ranges::any_of(PLUMBING, [line](std::string_view start) { return line.starts_with(start); }))
            continue;
        clean += (clean.empty() ? "" : "\n") + std::string(line);
    }
    // With nothing but blanks left, find_last_not_of gives npos, npos + 1 is 0 and the text
    // becomes empty.
    clean.resize(clean.find_last_not_of(" \t\r\n") + 1);
    return clean;
}

// "a\r\nb" gives "a|b"; a "\r" is dropped wherever it stands.
std::string joinLines(std::string_view inText)
{
    std::string joined;
    for (const char c : inText) {
        if (c == '\n')
            joined += ExceptionSender::NEW_LINE_DELIMITER;
        else if (c != '\r')
            joined += c;
    }
    return joined;
}

// False when an earlier failure still shows.
bool show(const MorvekException& inException)
{
    Reports& reports = *s_reports;
    // Both are tested: should the popup be gone without having told that it was hidden, the flag
    // alone would hold back every later failure.
    if (reports.m_isOccurred && reports.m_watchedPopup)
        return false;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // True though nothing shows, so that Throw still makes its report.
    if (!scenes)
        return true;
    ErrorPopup& popup = scenes->ErrorPopup();
    // Subscribes only when the popup differs from the last one, so repeated failures don't pile up
    // handlers; hiding it lets the next failure show.
    if (reports.m_watchedPopup != &popup) {
        reports.m_watchedPopup = &popup;
        popup.Hidden().Subscribe(popup, [](Unit) { s_reports->m_isOccurred = false; });
    }
    reports.m_isOccurred = true;
    // A billing failure is a Notice, for which the viewer offers neither return nor reload button.
    const bool isBilling = dynamic_cast<const ShopBillingException*>(&inException) != nullptr;
    popup.Setup(Format("{}\n{}{}", inException.Message(), LocalLocalizationKeys::COMMON::ERROR::POPUP_CODE,
                       inException.ErrorCode()),
                isBilling ? ErrorPopup::Type::Notice : ErrorPopup::Type::Common);
    popup.Enable();
    return true;
}

}

void ExceptionSender::Throw(const MorvekException& inException, bool inShowsPopup, bool inIsStored,
                            std::string inStackTrace)
{
    // Without the popup, show isn't called, so such a failure is reported even while another one
    // shows.
    if (inShowsPopup && !show(inException))
        return;
    if (!inException.IsSendErrorReport())
        return;
    if (inStackTrace.empty()) {
        inStackTrace = CurrentStackTrace();
        // Cuts the first line; if there is no line break, npos + 1 is 0 and nothing is cut.
        inStackTrace.erase(0, inStackTrace.find('\n') + 1);
    }
    // Made now even if it will be stored, so that it tells the scene, player and time of the
    // failure, not of the sending.
    FormFields report = CreateErrorReportParameter(inException.ErrorCode(), inException.ErrorMessage(),
                                                   joinLines(cleanStackTrace(inStackTrace)));
    const Ref<RequestManager> requests = RequestManager::Instance();
    if (inIsStored || !requests || requests->AppUrl.empty()) {
        s_reports->m_sendableHaveUntilPeportList.push_back(std::move(report));
        return;
    }
    requests->InitializeSending(true);
    requests->PostErrorReport(std::move(report), false, RequestFlags::None);
}

// The parameters are values because the coroutine goes on after the caller's arguments are gone.
// inException must not be null.
Task<> ExceptionSender::ThrowAsync(std::shared_ptr<const MorvekException> inException, CancellationToken inToken,
                                   bool inShowsPopup, bool inIsStored, std::string inStackTrace)
{
    Throw(*inException, inShowsPopup, inIsStored, std::move(inStackTrace));
    co_await Forever(inToken);
}

Routine ExceptionSender::ThrowCoroutine(std::shared_ptr<const MorvekException> inException, bool inShowsPopup,
                                        bool inIsStored, std::string inStackTrace)
{
    Throw(*inException, inShowsPopup, inIsStored, std::move(inStackTrace));
    // Never ends by itself; it stops when its runner drops it.
    while (true)
        co_yield Routine::Frame();
}

void ExceptionSender::SendAccumulateReport(bool inStopsRoutines)
{
    const Ref<RequestManager> requests = RequestManager::Instance();
    // Without a request manager the stored reports stay for a later call.
    if (s_reports->m_sendableHaveUntilPeportList.empty() || !requests)
        return;
    requests->InitializeSending(inStopsRoutines);
    // The exchange empties the list before the first post, so a report stored during the loop goes
    // to the new list and doesn't disturb the iteration.
    for (FormFields& report : std::exchange(s_reports->m_sendableHaveUntilPeportList, {}))
        requests->PostErrorReport(std::move(report), false,
                                  RequestFlags::IgnoreResponse | RequestFlags::DontStoreFallbackReport);
}

// Expects inStackTrace to be joined already, as Throw does; only the scene log is joined here, so
// "failed" with the log "a\nb" becomes "failed|a|b".
FormFields ExceptionSender::CreateErrorReportParameter(int inErrorCode, const std::string& inErrorMessage,
                                                       const std::string& inStackTrace)
{
    const PlayerData& player = PlayerData::Current();
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const Ref<RequestManager> requests = RequestManager::Instance();
    std::string message = inErrorMessage;
    if (scenes && !scenes->SceneLog.empty())
        message += NEW_LINE_DELIMITER + joinLines(scenes->SceneLog);
    const std::string scene = scenes ? scenes->CurrentSceneName : "";
    return {
        {"user_id", player.UID},
        {"device", DeviceData::GetCurrentDevice()},
        {"app_ver", DeviceData::IsPlatformWebGL() ? player.WebGLVersion : player.clientVersion},
        {"graphic", Format("{}{}{}", Screen::DeviceVersion(), NEW_LINE_DELIMITER, Screen::LargestTexture())},
        {"datetime", Culture::Invariant().Write(DeviceNow(), "yyyy-MM-dd HH:mm:ss\\Z")},
        {"error_code", std::to_string(inErrorCode)},
        {"error_message", message},
        {"network", std::to_string(int(Phone::Current().network))},
        {"stacktrace", inStackTrace},
        {"game_type", DeviceData::GetGameType()},
        {"scene", scene.empty() ? "NULL" : scene},
        {"is_http_client", requests && requests->UseHttpClientForRequest ? "1" : "0"},
        {"user_agent",
         Format("{}{}{}", DeviceData::GetDeviceInfo(), NEW_LINE_DELIMITER, DeviceData::GetOperationSystem())},
    };
}

}
