/*
 * Lets callers create downloads without knowing the transport, as each function returns the common
 * base type.
 */
#pragma once

#include "Scripts/System/Requests/FormFields.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Morvek {

// Makes the downloaders of one transport.
class IDownloaderCreator {
public:
    // Virtual, so that a creator can be deleted through this interface.
    virtual ~IDownloaderCreator() = default;

    virtual Shared<MorvekDownloaderBase> CreateGetRequest(std::string inUrl) = 0;
    // Posts form fields, while the overload below posts a text as given.
    virtual Shared<MorvekDownloaderBase> CreatePostRequest(std::string inUrl, FormFields inFields) = 0;
    virtual Shared<MorvekDownloaderBase> CreatePostRequest(std::string inUrl, std::string inText) = 0;
    virtual Shared<MorvekDownloaderBase> CreateFileRequest(std::string inUrl, std::filesystem::path inSavePath) = 0;
    virtual Shared<MorvekDownloaderBase> CreateTextureRequest(std::string inUrl) = 0;
};

}
