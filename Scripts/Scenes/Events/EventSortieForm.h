#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

struct SallyEventSallyApi;

// The request that begins a sortie of the running event. Its kind's screen adds to the form, and may put another field
// or party into it; the player's state takes those that were sent.
//     FormFields form = EventSortieForm::Make(fieldId, party);
//     m_eventQuestTop->AddEventSallyParam(form);
//     const SallyEventSallyApi reply = co_await EventSortieForm::Send(std::move(form), token);
namespace EventSortieForm {
FormFields Make(int inFieldId, PartyPlace inParty);
void Put(FormFields& ioForm, std::string_view inName, int inValue); // in the place of the present one
Task<SallyEventSallyApi> Send(FormFields inForm, CancellationToken inToken);
}

}
