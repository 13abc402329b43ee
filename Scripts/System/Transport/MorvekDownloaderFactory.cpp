/*
 * Chooses between two owned creators for each request and lets the chosen one build the
 * downloader. The public request methods work alike: creator applies the fallback rule, and a null
 * creator is passed on as a null downloader, so callers that ask for a fallback must be ready for
 * none. Nothing is kept from call to call, so a fallback request does not change the transport of
 * the next.
 */
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"

#include "Scripts/System/Transport/EngineDownloaderCreator.h"
#include "Scripts/System/Transport/HttpClientDownloaderCreator.h"

namespace Morvek {

MorvekDownloaderFactory::MorvekDownloaderFactory(std::unique_ptr<IDownloaderCreator> inCreator,
                                                 std::unique_ptr<IDownloaderCreator> inFallbackCreator,
                                                 bool inIgnoreFallbackIfNull)
    : m_ignoreFallbackIfNull(inIgnoreFallbackIfNull), m_downloaderCreator(std::move(inCreator)),
      m_fallbackCreator(std::move(inFallbackCreator))
{
}

MorvekDownloaderFactory MorvekDownloaderFactory::CreateDefault()
{
    // Ignoring a missing fallback has no effect here, as one is given. The braces build the result
    // in place, since the two unique_ptr members cannot be copied.
    return {std::make_unique<EngineDownloaderCreator>(), std::make_unique<HttpClientDownloaderCreator>(), true};
}

bool MorvekDownloaderFactory::canCreateRequest(bool inUseFallback) const
{
    // With a fallback present, true gives false and the fallback serves. Without one, true gives
    // true if m_ignoreFallbackIfNull is set, so the primary steps in; otherwise false, and creator
    // returns the null fallback.
    return !inUseFallback || (!m_fallbackCreator && m_ignoreFallbackIfNull);
}

IDownloaderCreator* MorvekDownloaderFactory::creator(bool inUseFallback) const
{
    return canCreateRequest(inUseFallback) ? m_downloaderCreator.get() : m_fallbackCreator.get();
}

Shared<MorvekDownloaderBase> MorvekDownloaderFactory::Get(std::string inUrl, bool inUseFallback) const
{
    IDownloaderCreator* const maker = creator(inUseFallback);
    return maker ? maker->CreateGetRequest(std::move(inUrl)) : nullptr;
}

Shared<MorvekDownloaderBase> MorvekDownloaderFactory::Post(std::string inUrl, FormFields inFields,
                                                           bool inUseFallback) const
{
    IDownloaderCreator* const maker = creator(inUseFallback);
    return maker ? maker->CreatePostRequest(std::move(inUrl), std::move(inFields)) : nullptr;
}

Shared<MorvekDownloaderBase> MorvekDownloaderFactory::Post(std::string inUrl, std::string inText,
                                                           bool inUseFallback) const
{
    IDownloaderCreator* const maker = creator(inUseFallback);
    return maker ? maker->CreatePostRequest(std::move(inUrl), std::move(inText)) : nullptr;
}

Shared<MorvekDownloaderBase> MorvekDownloaderFactory::File(std::string inUrl, std::filesystem::path inSavePath,
                                                           bool inUseFallback) const
{
    IDownloaderCreator* const maker = creator(inUseFallback);
    return maker ? maker->CreateFileRequest(std::move(inUrl), std::move(inSavePath)) : nullptr;
}

Shared<MorvekDownloaderBase> MorvekDownloaderFactory::Texture(std::string inUrl, bool inUseFallback) const
{
    IDownloaderCreator* const maker = creator(inUseFallback);
    return maker ? maker->CreateTextureRequest(std::move(inUrl)) : nullptr;
}

}
