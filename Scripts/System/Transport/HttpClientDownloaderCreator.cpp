/*
 * Makes downloaders that share one MorvekHttpClient. Every Create function gets the client from
 * ensureHttpClient first and passes it on with the request, so no separate setup call is needed.
 */
#include "Scripts/System/Transport/HttpClientDownloaderCreator.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Transport/MorvekDownloaderHttpClient.h"
#include "Scripts/System/Transport/MorvekHttpClient.h"

namespace Morvek {

// Creates the client on first use and again whenever the reference has become empty. The result is
// valid only as long as the holder object lives, so it should be fetched anew for each downloader,
// not stored.
MorvekHttpClient& HttpClientDownloaderCreator::ensureHttpClient()
{
    // A restart destroys the object; the next downloader makes a new one.
    if (!m_client)
        m_client = &MorvekHttpClient::GetOrCreate(GameObject::Create("MorvekHttpClientHolder"));
    return *m_client;
}

Shared<MorvekDownloaderBase> HttpClientDownloaderCreator::CreateGetRequest(std::string inUrl)
{
    return MorvekDownloaderHttpClient::Get(ensureHttpClient(), std::move(inUrl));
}

Shared<MorvekDownloaderBase> HttpClientDownloaderCreator::CreatePostRequest(std::string inUrl, FormFields inFields)
{
    // The fields are moved into the downloader; the client is only lent by reference.
    return MorvekDownloaderHttpClient::Post(ensureHttpClient(), std::move(inUrl), std::move(inFields));
}

Shared<MorvekDownloaderBase> HttpClientDownloaderCreator::CreatePostRequest(std::string inUrl, std::string inText)
{
    return MorvekDownloaderHttpClient::Post(ensureHttpClient(), std::move(inUrl), std::move(inText));
}

Shared<MorvekDownloaderBase> HttpClientDownloaderCreator::CreateFileRequest(std::string inUrl,
                                                                            std::filesystem::path inSavePath)
{
    return MorvekDownloaderHttpClient::File(ensureHttpClient(), std::move(inUrl), std::move(inSavePath));
}

Shared<MorvekDownloaderBase> HttpClientDownloaderCreator::CreateTextureRequest(std::string inUrl)
{
    return MorvekDownloaderHttpClient::Texture(ensureHttpClient(), std::move(inUrl));
}

}
