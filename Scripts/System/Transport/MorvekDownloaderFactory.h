#pragma once

#include "Scripts/System/Transport/IDownloaderCreator.h"

namespace Morvek {

// Hands out downloaders of its primary transport, or of the fallback when one is asked for.
class MorvekDownloaderFactory {
public:
    MorvekDownloaderFactory(std::unique_ptr<IDownloaderCreator> inCreator,
                            std::unique_ptr<IDownloaderCreator> inFallbackCreator, bool inIgnoreFallbackIfNull);
    // The engine's transfers, and the HTTP client as fallback.
    static MorvekDownloaderFactory CreateDefault();

    // None only when a fallback is wanted, there is none, and that is not to be ignored.
    Shared<MorvekDownloaderBase> Get(std::string inUrl, bool inUseFallback) const;
    Shared<MorvekDownloaderBase> Post(std::string inUrl, FormFields inFields, bool inUseFallback) const;
    Shared<MorvekDownloaderBase> Post(std::string inUrl, std::string inText, bool inUseFallback) const;
    Shared<MorvekDownloaderBase> File(std::string inUrl, std::filesystem::path inSavePath, bool inUseFallback) const;
    Shared<MorvekDownloaderBase> Texture(std::string inUrl, bool inUseFallback) const;

private:
    // Whether the primary transport serves the request.
    bool canCreateRequest(bool inUseFallback) const;
    IDownloaderCreator* creator(bool inUseFallback) const;

    bool m_ignoreFallbackIfNull;
    std::unique_ptr<IDownloaderCreator> m_downloaderCreator;
    std::unique_ptr<IDownloaderCreator> m_fallbackCreator;
};

}
