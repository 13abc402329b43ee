/*
 * Declares the requests for strengthening a sword and the form keys they share. One sword is the
 * base and the rest are materials, told apart by serial id.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct CompositionComposeApi;
struct CompositionIndexApi;
struct CompositionUnionApi;

// Swords that make another one stronger.
class EnhanceApiRepository {
public:
    static constexpr const char* REQUEST_BASE_SERIAL_ID = "base_serial_id";
    // Singular in name, yet the value sent under it is the whole list of materials.
    static constexpr const char* REQUEST_MATERIAL_SERIAL_ID = "material_serial_id";

    static Task<CompositionIndexApi> Index(CancellationToken inToken);
    static Task<CompositionComposeApi> Compose(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                               CancellationToken inToken);
    static Task<CompositionUnionApi> Union(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                           CancellationToken inToken);
};

}
