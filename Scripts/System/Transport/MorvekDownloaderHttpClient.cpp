/*
 * Carries a request over a MorvekHttpClient it is given. createMessage turns the URL, headers and
 * data into an HttpRequest, and sendRequest hands it to one of two client calls: files are
 * streamed to the save path, other kinds come back in memory. Headers count only if set before
 * Send, because they are copied when the message is made. The response is the client's own, and
 * what the client throws passes on to Send in the base class.
 */
#include "Scripts/System/Transport/MorvekDownloaderHttpClient.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Storage/Files.h"
#include "Scripts/System/Transport/MorvekHttpClient.h"

namespace Morvek {

MorvekDownloaderHttpClient::MorvekDownloaderHttpClient(MorvekHttpClient& inClient, Morvek::RequestType inRequestType,
                                                       std::string inUrl, std::string inRequestData,
                                                       std::optional<FormFields> inFormData)
    : MorvekDownloaderBase(inRequestType, std::move(inUrl)), m_client(&inClient),
      m_requestData(std::move(inRequestData)), m_formDataDict(std::move(inFormData))
{
}

Shared<MorvekDownloaderBase> MorvekDownloaderHttpClient::Get(MorvekHttpClient& inClient, std::string inUrl)
{
    return new MorvekDownloaderHttpClient(inClient, RequestType::GET, std::move(inUrl));
}

Shared<MorvekDownloaderBase> MorvekDownloaderHttpClient::Post(MorvekHttpClient& inClient, std::string inUrl,
                                                              std::string inText)
{
    return new MorvekDownloaderHttpClient(inClient, RequestType::POST, std::move(inUrl), std::move(inText));
}

Shared<MorvekDownloaderBase> MorvekDownloaderHttpClient::Post(MorvekHttpClient& inClient, std::string inUrl,
                                                              FormFields inFields)
{
    return new MorvekDownloaderHttpClient(inClient, RequestType::POST, std::move(inUrl), {}, std::move(inFields));
}

Shared<MorvekDownloaderBase> MorvekDownloaderHttpClient::File(MorvekHttpClient& inClient, std::string inUrl,
                                                              std::filesystem::path inSavePath)
{
    return new MorvekDownloaderHttpClient(inClient, RequestType::FILE, std::move(inUrl), std::move(inSavePath));
}

Shared<MorvekDownloaderBase> MorvekDownloaderHttpClient::Texture(MorvekHttpClient& inClient, std::string inUrl)
{
    return new MorvekDownloaderHttpClient(inClient, RequestType::TEXTURE, std::move(inUrl));
}

void MorvekDownloaderHttpClient::SetHeaders(std::string inName, std::string inValue)
{
    // Replaces in place: A=1, B=2, then A=3 leaves A=3, B=2, with one entry for each name.
    const auto found = Find(m_headersDict, inName, &FormFields::value_type::first);
    if (!found)
        m_headersDict.emplace_back(std::move(inName), std::move(inValue));
    else
        found->second = std::move(inValue);
}

HttpRequest MorvekDownloaderHttpClient::createMessage() const
{
    HttpRequest request {.url = URL, .headers = m_headersDict};
    // Thrown before anything is sent; Send in the base class makes a SystemError of it, which is
    // not retriable.
    if (RequestType == Morvek::RequestType::TEXTURE)
        throw std::invalid_argument("This transport brings no pictures");
    if (RequestType != Morvek::RequestType::POST)
        return request;
    request.method = "POST";
    // A form counts by being present, so one without fields is still sent as a form and with the
    // form's content type.
    request.body = m_formDataDict ? EncodeForm(*m_formDataDict) : m_requestData;
    request.headers.emplace_back("Content-Type",
                                 m_formDataDict ? "application/x-www-form-urlencoded" : "text/plain; charset=utf-8");
    return request;
}

Task<MorvekHttpResponse> MorvekDownloaderHttpClient::sendRequest(CancellationToken inToken)
{
    HttpRequest request = createMessage();
    if (RequestType != Morvek::RequestType::FILE)
        co_return co_await m_client->SendAndReadResponseAsync(std::move(request), inToken, RequestType);
    // Timeout() bounds only the copying of the body; the client has its own limit for the wait
    // until the answer begins.
    const MorvekHttpResponse response =
        co_await m_client->ReadResponseToFileAsync(std::move(request), m_requestData, Timeout(), inToken);
    // The client leaves its file behind on an error. Even a 404 needs this, since the file is made
    // before the request goes out.
    if (response.IsAnyError())
        Files::Delete(m_requestData);
    co_return response;
}

}
