#pragma once

#include "Engine/Device/WebView.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What a page says to the game. It speaks by going to an address of its own scheme: "morvek://orientation?link=07_01".
class IWebViewMessage {
public:
    virtual ~IWebViewMessage() = default;
    virtual const std::string& RawMessage() const = 0;                  // the whole address
    virtual const std::string& Scheme() const = 0;                      // "morvek"
    virtual const std::string& Path() const = 0;                        // "orientation"
    virtual const std::map<std::string, std::string>& Args() const = 0; // "link": "07_01"
};

// One that the device's web view has heard.
class WebViewMessage final : public IWebViewMessage {
public:
    explicit WebViewMessage(WebMessage inMessage) : m_message(std::move(inMessage)) { }

    const std::string& RawMessage() const override { return m_message.raw; }
    const std::string& Scheme() const override { return m_message.scheme; }
    const std::string& Path() const override { return m_message.path; }
    const std::map<std::string, std::string>& Args() const override { return m_message.arguments; }

private:
    WebMessage m_message;
};

}
