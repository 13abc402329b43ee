#pragma once

#include "Engine/Core/Bytes.h"

namespace LocalServer {

struct Request {
    using Values = std::map<std::string, std::string, std::less<>>;

    std::string method;
    std::string host;
    std::string path; // with single slashes, without the query
    Values query;
    Values fields; // of a form

    const std::string& Field(std::string_view inName) const;
    const std::string& Query(std::string_view inName) const;
};

// The whole number that a value of a request holds, or 0.
int NumberIn(const std::string& inValue);

struct Reply {
    int status = 200;
    std::string type = "application/json; charset=utf-8";
    std::string body;
    std::filesystem::path file; // instead of a body

    static Reply NotFound() { return {.status = 404, .type = "text/plain", .body = "Not found\n"}; }
};

// Answers requests over HTTPS on this machine only, on several threads.
class Http {
public:
    using Handler = std::function<Reply(const Request&)>;

    // The certificate is made when the folder has none, for every name below "morvek.test".
    Http(const std::filesystem::path& inFolder, Handler inHandler);
    ~Http();

    int Port() const;
    const std::filesystem::path& CertificateFile() const { return m_certificateFile; }

private:
    struct Daemon;
    std::filesystem::path m_certificateFile;
    std::unique_ptr<Daemon> m_daemon;
};

}
