/*
 * Declares a downloader that is made through its static functions, which hand it out as a counted
 * MorvekDownloaderBase. The kind and data of the request are fixed there, while m_request comes
 * into being in sendRequest and feeds Abort and ReceivedBytes from then on.
 */
#pragma once

#include "Engine/Net/WebTransfer.h"
#include "Scripts/System/Requests/FormFields.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Morvek {

// The usual transport: the engine's own transfers.
class MorvekDownloaderEngine final : public MorvekDownloaderBase {
public:
    static Shared<MorvekDownloaderBase> Get(std::string inUrl);
    static Shared<MorvekDownloaderBase> Post(std::string inUrl, std::string inText);
    static Shared<MorvekDownloaderBase> Post(std::string inUrl, FormFields inFields);
    static Shared<MorvekDownloaderBase> File(std::string inUrl, std::filesystem::path inSavePath);
    static Shared<MorvekDownloaderBase> Texture(std::string inUrl);

    std::string_view ClassName() const override { return "MorvekDownloaderEngine"; }
    int ContentLength() const override { return m_contentLength; }
    size_t ReceivedBytes() const override { return m_request ? m_request->ReceivedBytes() : 0; }
    void Abort() override;
    void Dispose() override;
    // Each name once.
    void SetHeaders(std::string inName, std::string inValue) override;

protected:
    Task<MorvekHttpResponse> sendRequest(CancellationToken inToken) override;

private:
    MorvekDownloaderEngine(Morvek::RequestType inRequestType, std::string inUrl, std::string inRequestData = {},
                           std::optional<FormFields> inFormData = {});
    ~MorvekDownloaderEngine() override;

    Shared<WebTransfer> createWebRequest() const;
    MorvekHttpResponse takeContent(WebTransfer& ioRequest);
    MorvekHttpResponse takeFailure(const WebTransfer& inRequest);

    // Null before sendRequest, after Dispose and after a transfer that did not succeed;
    // ReceivedBytes then gives 0.
    Shared<WebTransfer> m_request;
    std::string m_requestData; // the text of a post, or the save path of a file
    FormFields m_headersDict;
    // When present, even without fields, it is the body of a post and m_requestData is not used.
    std::optional<FormFields> m_formData;
    // Stays 0 until a transfer has succeeded with a length that fits an int.
    int m_contentLength = 0;
};

}
