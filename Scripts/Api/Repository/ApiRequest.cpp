/*
 * Turns values into form text and holds the parts of posting that need no template. FinishLocked
 * completes the work of the templated PostLocked, which can't be a coroutine itself.
 */
#include "Scripts/Api/Repository/ApiRequest.h"

#include "Engine/Core/Strings.h"

namespace Morvek {

// Never with an exponent, though someone may stand next to the meridian.
FormValue::FormValue(double inDegrees) : Text(Format("{:.12f}", inDegrees))
{
    // 135.500000000000 becomes 135.5. The search stops at the point, so 100.000000000000 becomes
    // "100." and then 100, keeping its own zeros.
    Text.erase(Text.find_last_not_of('0') + 1);
    if (Text.ends_with('.'))
        Text.pop_back();
}

FormValue::FormValue(const std::vector<int>& inNumbers) : Text(Strings::Join(inNumbers, ",")) { }

Form::Form(std::initializer_list<std::pair<const char*, FormValue>> inFields)
{
    for (const auto& [name, value] : inFields)
        Add(name, value);
}

Task<> Post(std::string inPath, CancellationToken inToken, Form inForm)
{
    co_await RequestManager::Instance()->PostRequestAsync(std::move(inPath), std::move(inToken), std::move(inForm));
}

Task<> PostLocked(std::string inPath, CancellationToken inToken, Form inForm, std::source_location inCaller)
{
    const InputLock lock(inCaller);
    co_await Post(std::move(inPath), std::move(inToken), std::move(inForm));
}

Task<> FinishLocked(std::unique_ptr<InputLock> inLock, Task<> inRequest, std::function<void()> inTakeReply,
                    Shared<TaskState> outTask)
{
    // Kept until the lock is gone, so that success and failure, also one from inTakeReply, release
    // it alike.
    std::exception_ptr failure;
    try {
        co_await inRequest;
        inTakeReply();
    } catch (...) {
        failure = std::current_exception();
    }
    // Must come before the task ends, or the code that awaits it could resume with touches still
    // blocked.
    inLock.reset();
    if (failure)
        outTask->Fail(failure);
    else
        outTask->Finish();
}

}
