#pragma once

#include "Server/Net/Request.h"

namespace LocalServer {

// Answers requests on this machine only, on several threads.
class Http {
public:
    using Handler = std::function<Response(const Request&)>;

    // Over TLS. The certificate is made when the folder has none, for every name below "morvek.test".
    Http(const std::filesystem::path& inFolder, Handler inHandler);
    // Without TLS, for programs that don't know the certificate.
    explicit Http(Handler inHandler);
    ~Http();

    int Port() const;
    const std::filesystem::path& CertificateFile() const { return m_certificateFile; }

private:
    struct Daemon;
    void listen(unsigned inSecurity);

    std::filesystem::path m_certificateFile;
    std::unique_ptr<Daemon> m_daemon;
};

}
