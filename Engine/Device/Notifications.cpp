#include "Engine/Device/Notifications.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"

namespace Engine {

namespace {

struct Notices {
    std::map<int, Notifications::Notification> scheduled;
    std::string name;
    std::string program;
    bool isLogged = false;
    std::shared_ptr<FILE> shell; // does one command after the other, while the program goes on
};
Static<Notices> s_notices;

// Up to the first character 0, where a program's argument ends: a shell would drop what closes the quote behind it.
std::string shellQuoted(std::string_view inText)
{
    return Format("'{}'", Strings::Replace(inText.substr(0, inText.find('\0')), "'", "'\\''"));
}

void note(std::string_view inAction, int inNumber)
{
    if (s_notices->isLogged)
        Log::Info(Format("Notification {}: {}", inNumber, inAction));
}

void command(const std::string& inCommand)
{
    if (!s_notices->shell)
        return;
    std::fputs((inCommand + " >/dev/null 2>&1\n").c_str(), s_notices->shell.get());
    std::fflush(s_notices->shell.get());
}

std::string looksOf(const Notifications::Notification& inNotification)
{
    const std::string program =
        Format(" --app-name={} --hint=boolean:suppress-sound:true", shellQuoted(s_notices->program));
    return inNotification.iconFile.empty() ? program
                                           : Format("{} --icon={}", program, shellQuoted(inNotification.iconFile));
}

std::string wordsOf(const Notifications::Notification& inNotification)
{
    const std::string& title = inNotification.title.empty() ? s_notices->program : inNotification.title;
    return Format("{} {}", shellQuoted(title), shellQuoted(inNotification.text));
}

std::string unitOf(int inNumber) { return Format("{}-notice-{}", s_notices->name, inNumber); }

}

void Notifications::Schedule(int inNumber, Notification inNotification)
{
    Cancel(inNumber);
    note(Format("in {} s \"{}\"", inNotification.delay.count(), inNotification.text), inNumber);
    // At a time of the calendar: a delay would stand still while the machine sleeps.
    const auto due =
        std::chrono::ceil<std::chrono::seconds>(Time::Wall() + std::max(inNotification.delay, std::chrono::seconds(1)))
            .time_since_epoch();
    command(Format(
        "systemd-run --user --collect --unit={} --on-calendar=@{} --timer-property=AccuracySec=1s notify-send{} -- {}",
        unitOf(inNumber), due.count(), looksOf(inNotification), wordsOf(inNotification)));
    s_notices->scheduled.insert_or_assign(inNumber, std::move(inNotification));
}

void Notifications::Cancel(int inNumber)
{
    note("cancelled", inNumber);
    command(Format("systemctl --user stop {}.timer", unitOf(inNumber)));
    s_notices->scheduled.erase(inNumber);
}

const std::map<int, Notifications::Notification>& Notifications::Scheduled() { return s_notices->scheduled; }
void Notifications::SetLogged(bool inIsLogged) { s_notices->isLogged = inIsLogged; }

void Notifications::UseDesktop(std::string_view inName, std::string_view inProgram)
{
    s_notices->name = inName;
    s_notices->program = inProgram;
    // "e": no other program that the game starts holds its end open, or it would never hear that the game is over.
    s_notices->shell = std::shared_ptr<FILE>(popen("sh", "we"), [](FILE* shell) {
        if (shell)
            pclose(shell);
    });
}

}
