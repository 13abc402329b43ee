#pragma once

#include "Scripts/System/Transport/IDownloaderCreator.h"

namespace Morvek {

class MorvekHttpClient;

// Keeps one client on a hidden object of its own, made when the first downloader is.
class HttpClientDownloaderCreator final : public IDownloaderCreator {
public:
    Shared<MorvekDownloaderBase> CreateGetRequest(std::string inUrl) override;
    Shared<MorvekDownloaderBase> CreatePostRequest(std::string inUrl, FormFields inFields) override;
    Shared<MorvekDownloaderBase> CreatePostRequest(std::string inUrl, std::string inText) override;
    Shared<MorvekDownloaderBase> CreateFileRequest(std::string inUrl, std::filesystem::path inSavePath) override;
    Shared<MorvekDownloaderBase> CreateTextureRequest(std::string inUrl) override;

private:
    MorvekHttpClient& ensureHttpClient();

    Ref<MorvekHttpClient> m_client;
};

}
