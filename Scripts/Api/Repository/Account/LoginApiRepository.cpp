/*
 * Sends the login requests and returns the replies as typed records without storing them. SpToWww
 * asks the web server by GET, while the others post to paths on the game server. SpToApp and both
 * forms of Start block touches until they end; SpToWww and EventBonus take no InputLock here.
 */
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/LoginEventBonusApi.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

Task<LoginIndexApi> LoginApiRepository::SpToWww(std::string inSpId, std::string inPasswd, std::string inDevice,
                                                std::string inLangId, CancellationToken inToken)
{
    const Ref<RequestManager> requests = RequestManager::Instance();
    // This request is a GET without a form, so the four fields go into the address as an encoded
    // query.
    const std::string query = UrlUtil::EncodeQueryString(
        {{"sp_id", inSpId}, {"passwd", inPasswd}, {"device", inDevice}, {"lang_id", inLangId}});
    const JsonValue reply =
        co_await requests->GetRequestAsync(Format("{}/login/sp?{}", requests->WwwUrl, query), inToken, true);
    co_return reply.To<LoginIndexApi>();
}

Task<LoginSecondApi> LoginApiRepository::SpToApp(std::string inSpId, std::string inPassword, std::string inDevice,
                                                 std::string inAppVer, std::string inLangId, CancellationToken inToken)
{
    return PostLocked<LoginSecondApi>("/login/sp", inToken,
                                      {{"device", std::move(inDevice)},
                                       {"sp_id", std::move(inSpId)},
                                       {"passwd", std::move(inPassword)},
                                       {"app_ver", std::move(inAppVer)},
                                       {"lang_id", std::move(inLangId)}});
}

Task<LoginStartApi> LoginApiRepository::Start(FormFields inHeaderParam, CancellationToken inToken)
{
    // Lives in the coroutine's frame across the co_await, so touches stay blocked until the reply
    // is converted or an exception leaves.
    const InputLock lock;
    const JsonValue reply =
        co_await RequestManager::Instance()->PostRequestWithHeader("/login/start", std::move(inHeaderParam), inToken);
    // Looks at the raw reply before the conversion, while it can still be seen which fields the
    // server sent.
    RequestManager::CheckRequired(reply, LoginStartApi::REQUIRED);
    co_return reply.To<LoginStartApi>();
}

Task<LoginStartApi> LoginApiRepository::Start(CancellationToken inToken)
{
    return PostLocked<LoginStartApi>("/login/start", inToken);
}

Task<LoginEventBonusApi> LoginApiRepository::EventBonus(int inSelectId, CancellationToken inToken)
{
    return Post<LoginEventBonusApi>("/login/eventbonus", inToken, {{"select_id", inSelectId}});
}

}
