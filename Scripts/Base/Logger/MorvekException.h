#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A failure that the game shows to the player or reports to the server. The code is the base of its kind plus a
// detail; the error message is written for the report, the message for the player.
class MorvekException : public std::exception {
public:
    // An empty message stands for the text that all failures share.
    MorvekException(int inErrorCode, std::string inErrorMessage, std::string inMessage = {});

    int ErrorCode() const { return m_errorCode; }
    const std::string& ErrorMessage() const { return m_errorMessage; }
    const std::string& Message() const { return m_message; }
    const char* what() const noexcept override { return m_message.c_str(); }

    virtual bool IsSendErrorReport() const { return true; }

private:
    int m_errorCode;
    std::string m_errorMessage;
    std::string m_message;
};

class ClientException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 100000;
    explicit ClientException(std::string inErrorMessage) : ClientException(0, std::move(inErrorMessage)) { }
    ClientException(int inDetail, std::string inErrorMessage, std::string inMessage = {})
        : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage), std::move(inMessage))
    {
    }
};

// What the server answered with a code is known there: only a failure without one is reported.
class ServerException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 200000;
    explicit ServerException(int inDetail) : MorvekException(BASE_CODE + inDetail, {}) { }
    explicit ServerException(std::string inErrorMessage) : MorvekException(BASE_CODE, std::move(inErrorMessage)) { }
    bool IsSendErrorReport() const override { return ErrorCode() == BASE_CODE; }
};

class AssetBundleException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 300000;
    AssetBundleException(int inDetail, std::string inErrorMessage, std::string inMessage = {})
        : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage), std::move(inMessage))
    {
    }
};

class RequestException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 400000;
    RequestException(int inDetail, std::string inErrorMessage, std::string inMessage = {})
        : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage), std::move(inMessage))
    {
    }
};

class ShopBillingException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 500000;
    ShopBillingException(int inDetail, std::string inErrorMessage);
};

class VyrSdkException final : public MorvekException {
public:
    static constexpr int BASE_CODE = 600000;
    VyrSdkException(int inDetail, std::string inErrorMessage)
        : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage))
    {
    }
};

class WalkException : public MorvekException {
public:
    static constexpr int BASE_CODE = 700000;
    WalkException(std::string inErrorMessage, std::string inMessage)
        : WalkException(0, std::move(inErrorMessage), std::move(inMessage))
    {
    }
    WalkException(int inDetail, std::string inErrorMessage, std::string inMessage)
        : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage), std::move(inMessage))
    {
    }
};

}
