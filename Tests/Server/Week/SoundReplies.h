#pragma once

#include "Engine/Data/JsonValue.h"
#include "Server/Net/Request.h"
#include "Server/Rules/Inventory.h"

namespace LocalServer {

// What the game relies on in the replies of any sortie.

// Each id has its row or its picture, and no count passes what it counts against.
void ExpectSound(const JsonValue& inReply, Player inPlayer);
// What the reply says is won is there, and nothing is gone but what the request has paid with.
void ExpectKept(const Inventory& inBefore, const Request::Values& inFields, const JsonValue& inReply, Player inPlayer);

}
