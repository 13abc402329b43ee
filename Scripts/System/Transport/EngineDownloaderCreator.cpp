/*
 * Makes downloaders through the static functions of MorvekDownloaderEngine, one for each kind of
 * request. The functions here use no shared state, so they can be called in any order. Arguments
 * arrive by value and are moved on, which spares a second copy.
 */
#include "Scripts/System/Transport/EngineDownloaderCreator.h"

#include "Scripts/System/Transport/MorvekDownloaderEngine.h"

namespace Morvek {

Shared<MorvekDownloaderBase> EngineDownloaderCreator::CreateGetRequest(std::string inUrl)
{
    return MorvekDownloaderEngine::Get(std::move(inUrl));
}

Shared<MorvekDownloaderBase> EngineDownloaderCreator::CreatePostRequest(std::string inUrl, FormFields inFields)
{
    // The type of the second argument picks the overload: form fields here, a finished text below.
    return MorvekDownloaderEngine::Post(std::move(inUrl), std::move(inFields));
}

Shared<MorvekDownloaderBase> EngineDownloaderCreator::CreatePostRequest(std::string inUrl, std::string inText)
{
    return MorvekDownloaderEngine::Post(std::move(inUrl), std::move(inText));
}

Shared<MorvekDownloaderBase> EngineDownloaderCreator::CreateFileRequest(std::string inUrl,
                                                                        std::filesystem::path inSavePath)
{
    return MorvekDownloaderEngine::File(std::move(inUrl), std::move(inSavePath));
}

Shared<MorvekDownloaderBase> EngineDownloaderCreator::CreateTextureRequest(std::string inUrl)
{
    return MorvekDownloaderEngine::Texture(std::move(inUrl));
}

}
