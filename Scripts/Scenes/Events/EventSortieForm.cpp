/*
 * Builds and sends the form that begins an event sortie. Make fills in the event, field and party,
 * Put changes or adds entries, and Send reads field and party back from the finished form, so that
 * what is passed on beside it agrees with what was sent.
 */
#include "Scripts/Scenes/Events/EventSortieForm.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"

namespace Morvek {

namespace {

constexpr const char* FIELD = "event_field_id";
constexpr const char* PARTY = "party_no";

// Relies on the field being in the form, which Make sees to.
int sentAs(const FormFields& inForm, std::string_view inName)
{
    const auto field = std::ranges::find(inForm, inName, &FormFields::value_type::first);
    return int(Strings::ToInteger(field->second).value());
}

}

FormFields EventSortieForm::Make(int inFieldId, PartyPlace inParty)
{
    return {{"event_id", std::to_string(PlayerData::Current().EventId)},
            {FIELD, std::to_string(inFieldId)},
            {PARTY, std::to_string(inParty.Number().FromOne())}};
}

void EventSortieForm::Put(FormFields& ioForm, std::string_view inName, int inValue)
{
    const auto field = Find(ioForm, inName, &FormFields::value_type::first);
    if (!field)
        ioForm.emplace_back(inName, std::to_string(inValue));
    else
        field->second = std::to_string(inValue);
}

Task<SallyEventSallyApi> EventSortieForm::Send(FormFields inForm, CancellationToken inToken)
{
    // Both numbers are read before the form is moved into the call, as it can't be relied on
    // afterwards.
    const int fieldId = sentAs(inForm, FIELD);
    const PartyPlace party = PartyNumber(sentAs(inForm, PARTY)).Place();
    return SallyApiRepository::SallyEventSally(std::move(inForm), fieldId, party, std::move(inToken));
}

}
