/*
 * Unpacks downloaded data and reports failed requests. The two plain functions throw on bad data,
 * while their Safe forms run the same functions through runSafe, which turns a CryptoError or
 * ZlibError into part of the result. No state is kept between calls.
 */
#include "Scripts/System/Storage/MorvekRequestUtils.h"

#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Zlib.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Storage/AesCryptography.h"

namespace Morvek {

namespace {

// Keeps the failures that data from outside may cause; others are faults of the program.
template<class T>
bool runSafe(T (*inOperation)(BytesView), BytesView inBytes, DataOperationResult<T>& outResult)
{
    // Cleared first, so that a result object used twice can't keep an earlier failure or earlier
    // data.
    outResult = {};
    try {
        outResult.Data = inOperation(inBytes);
    } catch (const CryptoError&) {
        // Held as an exception_ptr, which keeps the exact type for whoever rethrows it later.
        outResult.Exception = std::current_exception();
    } catch (const ZlibError&) {
        outResult.Exception = std::current_exception();
    }
    return outResult.IsSuccess();
}

}

Bytes MorvekRequestUtils::DecompressResponse(BytesView inBytes) { return Zlib::Inflate(inBytes); }

std::string MorvekRequestUtils::DecompressAndDecryptResponse(BytesView inBytes)
{
    // The order is fixed: the cipher text lies inside the packed data, so it must be inflated
    // before it can be decrypted.
    return AesCryptography::AES_ECB_Decrypt(DecompressResponse(inBytes), MorvekConf::MasterDataKey());
}

bool MorvekRequestUtils::DecompressResponseSafe(BytesView inBytes, DataOperationResult<Bytes>& outResult)
{
    return runSafe(&DecompressResponse, inBytes, outResult);
}

bool MorvekRequestUtils::DecompressAndDecryptResponseSafe(BytesView inBytes,
                                                          DataOperationResult<std::string>& outResult)
{
    return runSafe(&DecompressAndDecryptResponse, inBytes, outResult);
}

void MorvekRequestUtils::ResearchChangeRequest(std::string_view inFuncName, std::string_view inUrl,
                                               std::string_view inErrorMessage)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The scene manager may be absent, which leaves the scene name empty. The URL passes through
    // WithoutSecrets before it enters the message.
    ExceptionSender::Throw(ClientException(5,
                                           Format("[SceneName]{}[FuncName]{}[URL]{}[ErrorMessage]{}",
                                                  scenes ? scenes->CurrentSceneName : "", inFuncName,
                                                  UrlUtil::WithoutSecrets(inUrl), inErrorMessage)),
                           false);
}

}
