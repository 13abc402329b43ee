/*
 * Tells whether a proposed player name or castle name counts as forbidden text; both handlers just
 * pass on the verdict of IsForbiddenText and store nothing.
 */
#include "Scripts/Api/Repository/Records/OrganizationApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Profile.h"

// The record book.
namespace LocalServer {

namespace {

OrganizationCheckNameApi checkName(Call& ioCall) { return {IsForbiddenText(ioCall.form.Text("user_name"))}; }

OrganizationCheckCastleNameApi checkCastleName(Call& ioCall)
{
    return {IsForbiddenText(ioCall.form.Text("castle_name"))};
}

const Route ROUTES[] {
    {"/organization/checkname", checkName},
    {"/organization/checkcastlename", checkCastleName},
};

}

}
