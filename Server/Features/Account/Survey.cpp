#include "Server/Core/Route.h"

// What the game tells of how it is played. Nobody here reads it.
namespace LocalServer {

namespace {

void collect(Call&) { }

const Route ROUTES[] {{"/survey/collect", collect}, {"/survey/send", collect}};

}

}
