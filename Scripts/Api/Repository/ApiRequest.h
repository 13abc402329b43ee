#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Requests/RequestManager.h"

// What the repositories have in common: an operation blocks all touches, posts its form, brings the player's state up
// to date with the reply and returns it. Any failure ends it there; what was applied before stays.
// Most operations are coroutines that hold an InputLock. Templates can't be coroutines (Docs/Design.md, "The build"):
// they give PostLocked a function that books the reply.
namespace Morvek {

// A value as the server reads it: flags are 1 and 0, enumerations their numbers, and lists joined by commas.
class FormValue {
public:
    FormValue(std::integral auto inNumber) : Text(std::to_string(inNumber)) { }
    FormValue(double inDegrees);
    FormValue(PartyNumber inParty) : FormValue(inParty.FromOne()) { }
    template<class T>
        requires std::is_enum_v<T>
    FormValue(T inValue) : FormValue(std::to_underlying(inValue))
    {
    }
    FormValue(std::string inText) : Text(std::move(inText)) { }
    FormValue(const char* inText) : Text(inText) { }
    FormValue(const std::vector<int>& inNumbers);

    std::string Text;
};

// Form({{"party_no", inParty.Number()}, {"serial_ids", inSerialIds}})
class Form : public FormFields {
public:
    Form() = default;
    Form(FormFields inFields) : FormFields(std::move(inFields)) { }
    Form(std::initializer_list<std::pair<const char*, FormValue>> inFields);
    void Add(std::string_view inName, const FormValue& inValue) { emplace_back(inName, inValue.Text); }
};

// An address with a scheme is taken as it is, a path stands behind the game server's.
template<class T>
Task<T> Post(std::string inPath, CancellationToken inToken, Form inForm = {})
{
    const bool isFullAddress = inPath.contains("://");
    return RequestManager::Instance()->PostRequestAsync<T>(std::move(inPath), std::move(inToken), std::move(inForm),
                                                           isFullAddress);
}
Task<> Post(std::string inPath, CancellationToken inToken, Form inForm = {}); // nothing of the reply is read

Task<> FinishLocked(std::unique_ptr<InputLock> inLock, Task<> inRequest, std::function<void()> inTakeReply,
                    Shared<TaskState> outTask);

// The same while nothing can be touched. What the reply changes here has changed when the task is done.
template<class T>
Task<T> PostLocked(std::string inPath, CancellationToken inToken, Form inForm = {},
                   std::function<void(const T&)> inApply = {},
                   std::source_location inCaller = std::source_location::current())
{
    auto lock = std::make_unique<InputLock>(inCaller);
    const Task<T> request = Post<T>(std::move(inPath), std::move(inToken), std::move(inForm));
    const auto task = Make<ResultState<T>>();
    const auto takeReply = [apply = std::move(inApply), reply = request.State(), task] {
        if (apply)
            apply(*reply->result);
        task->result = std::move(reply->result);
    };
    FinishLocked(std::move(lock), Untyped(request), takeReply, task).Forget();
    return Task<T>(task);
}
Task<> PostLocked(std::string inPath, CancellationToken inToken, Form inForm = {},
                  std::source_location inCaller = std::source_location::current());

}
