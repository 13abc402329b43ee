/*
 * Answers two paths by handing form fields to the guide rules; the handlers return nothing, so a
 * reply holds only what additions and patches give it.
 */
#include "Server/Core/Route.h"
#include "Server/Rules/Guides.h"

// The game tells what the fox has explained.
namespace LocalServer {

namespace {

void record(Call& ioCall) { RecordGuide(ioCall.player, ioCall.form.Int("guide_no")); }

void update(Call& ioCall)
{
    const auto& form = ioCall.form;
    RecordEventInfo(ioCall.player, form.Int("event_id"), form.Int("situation"), form.Int("guide_flg"));
}

const Route ROUTES[] {
    {"/guide/record", record},
    {"/guide/update", update},
};

}

}
