#include "Scripts/Api/Repository/ApiRequest.h"

#include "Engine/Core/Strings.h"

namespace Morvek {

FormValue::FormValue(const std::vector<int>& inNumbers)
{
    for (const int number : inNumbers)
        Text += Format("{}{}", Text.empty() ? "" : ",", number);
}

Form::Form(std::initializer_list<std::pair<const char*, FormValue>> inFields)
{
    for (const auto& [name, value] : inFields)
        Add(name, value);
}

template<>
Task<> Post<void>(std::string inPath, CancellationToken inToken, Form inForm)
{
    co_await RequestManager::Instance()->PostRequestAsync(std::move(inPath), std::move(inToken), std::move(inForm));
}

}
