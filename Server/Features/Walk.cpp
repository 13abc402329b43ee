#include "Scripts/Api/Repository/Records/WalkApi.h"
#include "Server/Core/Route.h"

// The walk mode.
namespace LocalServer {

namespace {

// There are no paths to walk on yet.
WalkCheckMaintenanceApi checkMaintenance(Call&) { return {.is_maintenance_walk = true}; }

const Route ROUTES[] {{"/walk/checkmaintenance", checkMaintenance}};

}

}
