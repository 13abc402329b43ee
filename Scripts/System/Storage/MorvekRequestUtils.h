#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/System/Errors/DataOperationResult.h"

namespace Morvek {

// Opens what the static file server delivers packed.
class MorvekRequestUtils {
public:
    static Bytes DecompressResponse(BytesView inBytes);
    // Master data: inflated, then decrypted.
    static std::string DecompressAndDecryptResponse(BytesView inBytes);

    // The same, with the failures of damaged or foreign data in the result.
    static bool DecompressResponseSafe(BytesView inBytes, DataOperationResult<Bytes>& outResult);
    static bool DecompressAndDecryptResponseSafe(BytesView inBytes, DataOperationResult<std::string>& outResult);

    static void ResearchChangeRequest(std::string_view inFuncName, std::string_view inUrl,
                                      std::string_view inErrorMessage);
};

}
