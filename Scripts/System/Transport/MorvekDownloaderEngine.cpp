/*
 * Carries one request over a WebTransfer and turns its end into a MorvekHttpResponse. The static
 * makers fix the kind of request and its data; headers and time limit must be set before sending,
 * since sendRequest copies them into the transfer as it starts. It then waits for the end, a
 * cancellation or the time limit, and passes an ended transfer to takeContent or takeFailure. A
 * file is written piece by piece as it arrives.
 */
#include "Scripts/System/Transport/MorvekDownloaderEngine.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Texture.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/System/Transport/ReceivedFile.h"

namespace Morvek {

namespace {

// The file of a transfer that has not come whole. It goes however that ends.
struct HalfFile {
    ~HalfFile()
    {
        // The overload with an error code, since an exception leaving a destructor ends the
        // program; a file that was never made is no error either.
        std::error_code ignored;
        if (!path.empty())
            std::filesystem::remove(path, ignored);
    }
    std::filesystem::path path;
};

}

MorvekDownloaderEngine::MorvekDownloaderEngine(Morvek::RequestType inRequestType, std::string inUrl,
                                               std::string inRequestData, std::optional<FormFields> inFormData)
    : MorvekDownloaderBase(inRequestType, std::move(inUrl)), m_requestData(std::move(inRequestData)),
      m_formData(std::move(inFormData))
{
}

MorvekDownloaderEngine::~MorvekDownloaderEngine() = default;

Shared<MorvekDownloaderBase> MorvekDownloaderEngine::Get(std::string inUrl)
{
    return new MorvekDownloaderEngine(RequestType::GET, std::move(inUrl));
}

Shared<MorvekDownloaderBase> MorvekDownloaderEngine::Post(std::string inUrl, std::string inText)
{
    return new MorvekDownloaderEngine(RequestType::POST, std::move(inUrl), std::move(inText));
}

Shared<MorvekDownloaderBase> MorvekDownloaderEngine::Post(std::string inUrl, FormFields inFields)
{
    return new MorvekDownloaderEngine(RequestType::POST, std::move(inUrl), {}, std::move(inFields));
}

Shared<MorvekDownloaderBase> MorvekDownloaderEngine::File(std::string inUrl, std::filesystem::path inSavePath)
{
    return new MorvekDownloaderEngine(RequestType::FILE, std::move(inUrl), std::move(inSavePath));
}

Shared<MorvekDownloaderBase> MorvekDownloaderEngine::Texture(std::string inUrl)
{
    return new MorvekDownloaderEngine(RequestType::TEXTURE, std::move(inUrl));
}

void MorvekDownloaderEngine::Abort()
{
    if (m_request)
        m_request->Abort();
}

void MorvekDownloaderEngine::Dispose()
{
    // A running sendRequest holds its own reference, so the transfer outlives this release until
    // that coroutine is through; ReceivedBytes answers 0 from here on.
    Abort();
    m_request = {};
}

void MorvekDownloaderEngine::SetHeaders(std::string inName, std::string inValue)
{
    if (Contains(m_headersDict, inName, &FormFields::value_type::first))
        throw std::invalid_argument(Format("The header {} is set already", inName));
    m_headersDict.emplace_back(std::move(inName), std::move(inValue));
}

Shared<WebTransfer> MorvekDownloaderEngine::createWebRequest() const
{
    if (RequestType != Morvek::RequestType::POST)
        return WebTransfer::Get(URL);
    // Presence decides, not size: a form without fields still goes out as a form, not as the empty
    // text beside it.
    return m_formData ? WebTransfer::Post(URL, *m_formData) : WebTransfer::Post(URL, m_requestData);
}

Task<MorvekHttpResponse> MorvekDownloaderEngine::sendRequest(CancellationToken inToken)
{
    m_request = createWebRequest();
    for (const auto& [name, value] : m_headersDict)
        m_request->SetHeader(name, value);
    m_request->SetTimeLimit(int(Timeout()));
    HalfFile halfFile;
    if (RequestType == Morvek::RequestType::FILE) {
        halfFile.path = m_requestData;
        m_request->SetWriter(
            [file = std::make_shared<ReceivedFile>(m_requestData)](BytesView piece) { file->Write(piece); });
    }

    // takeFailure and Dispose clear m_request while the transfer is still being used, so this copy
    // keeps it alive to the end of the coroutine.
    const Shared<WebTransfer> request = m_request;
    bool hasEnded = false;
    try {
        // In game time: what was on its way when the phone fell asleep may still come.
        hasEnded = !co_await TimeoutWithErrorExceptions(OrCancelled(request->Send(), inToken), Timeout(), {});
    } catch (const std::exception&) {
        m_request = {};
        co_return MorvekHttpResponse::RequestError(Format("{}:sendRequest - 調査2", ClassName()), 0);
    }
    if (!hasEnded) {
        request->Abort();
        m_request = {};
        // The token is asked first: a cancellation that falls together with the time limit is
        // reported as Cancelled.
        co_return inToken.IsCancelled() ? MorvekHttpResponse::Cancelled(Engine::Cancelled().what())
                                        : MorvekHttpResponse::ClientTimeout(MorvekWebData::REQUEST_ERROR_TIMEOUT, 0);
    }
    if (request->GetResult() != WebTransfer::Result::Success)
        co_return takeFailure(*request);
    // Only now is the file kept. Cleared before the result check, the path would be lost and a
    // broken transfer would leave half a file behind.
    halfFile.path.clear();
    co_return takeContent(*request);
}

MorvekHttpResponse MorvekDownloaderEngine::takeContent(WebTransfer& ioRequest)
{
    // A length that is no number, or one beyond int such as 5000000000, leaves m_contentLength at
    // 0 and does not fail the transfer.
    const std::optional<int64_t> length = Strings::ToInteger(ioRequest.ResponseHeader("Content-Length"));
    if (length && std::in_range<int>(*length))
        m_contentLength = int(*length);

    switch (RequestType) {
    case Morvek::RequestType::FILE:
        return MorvekHttpResponse::Success(std::make_shared<ResponseContentFile>(m_requestData));
    case Morvek::RequestType::TEXTURE:
        if (Engine::Texture* const texture = Texture::Decode(ioRequest.Body()))
            return MorvekHttpResponse::Success(std::make_shared<ResponseContentTexture>(texture, ioRequest.Body()));
        return MorvekHttpResponse::RequestError("The answer is no picture", ioRequest.ResponseCode());
    default:
        return MorvekHttpResponse::Success(std::make_shared<ResponseContentBuffer>(ioRequest.TakeBody()));
    }
}

MorvekHttpResponse MorvekDownloaderEngine::takeFailure(const WebTransfer& inRequest)
{
    m_request = {};
    if (!inRequest.IsDone())
        return MorvekHttpResponse::RequestError(Format("{}:sendRequest - 調査1 - Result:InProgress", ClassName()), 0);
    // A failed write is no error of the server: thrown on, it passes through sendRequest, whose
    // HalfFile removes the file, and Send makes a SystemError of a std::exception.
    if (inRequest.WriterFailure())
        std::rethrow_exception(inRequest.WriterFailure());
    if (inRequest.Error().contains(MorvekWebData::REQUEST_ERROR_TIMEOUT))
        return MorvekHttpResponse::ClientTimeout(MorvekWebData::REQUEST_ERROR_TIMEOUT, 0);
    // An answer that broke off is none, whatever status it began with.
    const bool isWhole = inRequest.GetResult() == WebTransfer::Result::ProtocolError;
    // A whole 404 keeps its code and is final, while a 200 that broke off is given as 0 and counts
    // as retriable.
    return MorvekHttpResponse::RequestError(inRequest.Error(), isWhole ? inRequest.ResponseCode() : 0);
}

}
