#pragma once

#include "Scripts/System/Requests/FormFields.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Engine {
struct HttpRequest;
}

namespace Morvek {

class MorvekHttpClient;

// The fallback transport. It keeps time by itself, in game time, and ends early only by cancellation.
class MorvekDownloaderHttpClient final : public MorvekDownloaderBase {
public:
    static Shared<MorvekDownloaderBase> Get(MorvekHttpClient& inClient, std::string inUrl);
    static Shared<MorvekDownloaderBase> Post(MorvekHttpClient& inClient, std::string inUrl, std::string inText);
    static Shared<MorvekDownloaderBase> Post(MorvekHttpClient& inClient, std::string inUrl, FormFields inFields);
    static Shared<MorvekDownloaderBase> File(MorvekHttpClient& inClient, std::string inUrl,
                                             std::filesystem::path inSavePath);
    static Shared<MorvekDownloaderBase> Texture(MorvekHttpClient& inClient, std::string inUrl);

    std::string_view ClassName() const override { return "MorvekDownloaderHttpClient"; }
    // The last value of a name holds.
    void SetHeaders(std::string inName, std::string inValue) override;

protected:
    Task<MorvekHttpResponse> sendRequest(CancellationToken inToken) override;

private:
    MorvekDownloaderHttpClient(MorvekHttpClient& inClient, Morvek::RequestType inRequestType, std::string inUrl,
                               std::string inRequestData = {}, std::optional<FormFields> inFormData = {});
    HttpRequest createMessage() const;

    Ref<MorvekHttpClient> m_client;
    std::string m_requestData; // the text of a post, or the save path of a file
    std::optional<FormFields> m_formDataDict;
    FormFields m_headersDict;
};

}
