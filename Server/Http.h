#pragma once

#include "Engine/Core/Bytes.h"

namespace LocalServer {

struct Request {
    std::string method;
    std::string host;
    std::string path; // with single slashes, without the query
    std::map<std::string, std::string, std::less<>> query;
    std::map<std::string, std::string, std::less<>> fields; // of a form

    const std::string& Field(std::string_view inName) const;
    const std::string& Query(std::string_view inName) const;
};

struct Reply {
    int status = 200;
    std::string type = "application/json; charset=utf-8";
    std::string body;
    std::filesystem::path file; // instead of a body

    static Reply NotFound() { return {.status = 404, .type = "text/plain", .body = "Not found\n", .file = {}}; }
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
