/*
 * Makes a self-signed certificate with OpenSSL and keeps it, with its key, as PEM files in a
 * folder. LoadOrMake hands back the stored pair while its certificate holds, and otherwise has
 * Make build a new pair and writes that over the old one. Make itself touches no files.
 */
#include "Server/Certificate.h"

#include "Engine/Storage/Files.h"

#include <openssl/pem.h>
#include <openssl/x509v3.h>

namespace LocalServer {

namespace {

constexpr long YEAR = 365L * 24 * 60 * 60;
constexpr const char* NAMES = "DNS:*.morvek.test,DNS:localhost,IP:127.0.0.1";

template<class Write>
std::string toText(const Write& inWrite)
{
    BIO* const memory = BIO_new(BIO_s_mem());
    inWrite(memory);
    char* text = nullptr;
    // The text belongs to the BIO, so it is copied before the BIO is freed.
    const long size = BIO_get_mem_data(memory, &text);
    const std::string result(text, size_t(size));
    BIO_free(memory);
    return result;
}

// The clock may also have been ahead when it was made.
bool isValid(const std::string& inCertificate, time_t inNow)
{
    BIO* const memory = BIO_new_mem_buf(inCertificate.data(), int(inCertificate.size()));
    X509* const certificate = PEM_read_bio_X509(memory, nullptr, nullptr, nullptr);
    time_t tomorrow = inNow + 24 * 60 * 60;
    // A certificate with less than a day left counts as run out, so that it doesn't end while the
    // server is running on it: one with 20 hours left is replaced. Text that can't be read gives a
    // null certificate, which is invalid too.
    const bool isValid = certificate && X509_cmp_time(X509_get0_notBefore(certificate), &inNow) < 0
        && X509_cmp_time(X509_get0_notAfter(certificate), &tomorrow) > 0;
    X509_free(certificate);
    BIO_free(memory);
    return isValid;
}

void addExtension(X509* inCertificate, int inKind, const char* inValue)
{
    X509_EXTENSION* const extension = X509V3_EXT_conf_nid(nullptr, nullptr, inKind, inValue);
    // This adds a copy, so the extension made here still has to be freed.
    X509_add_ext(inCertificate, extension, -1);
    X509_EXTENSION_free(extension);
}

}

Certificate Certificate::Make(const char* inNames, time_t inNow)
{
    EVP_PKEY* const key = EVP_EC_gen("P-256");
    X509* const certificate = X509_new();
    // The number counts from 0: 2 means X.509 version 3, the one that knows extensions.
    X509_set_version(certificate, 2);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate), inNow);
    // An hour back, for clocks that are a little behind, and because isValid wants a beginning
    // before now.
    X509_time_adj(X509_getm_notBefore(certificate), -3600, &inNow);
    X509_time_adj(X509_getm_notAfter(certificate), YEAR, &inNow);
    X509_set_pubkey(certificate, key);
    X509_NAME* const name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("Local game server"),
                               -1, -1, 0);
    // Issuer and subject are the same, as the certificate signs itself. The name is copied, so it
    // must be complete by now.
    X509_set_issuer_name(certificate, name);
    addExtension(certificate, NID_subject_alt_name, inNames);
    addExtension(certificate, NID_basic_constraints, "CA:TRUE");
    // The signature covers all that was set above, so nothing may change after it.
    X509_sign(certificate, key, EVP_sha256());
    const Certificate made {
        {}, toText([&](BIO* memory) { PEM_write_bio_X509(memory, certificate); }), toText([&](BIO* memory) {
            PEM_write_bio_PrivateKey(memory, key, nullptr, nullptr, 0, nullptr, nullptr);
        })};
    X509_free(certificate);
    EVP_PKEY_free(key);
    return made;
}

Certificate Certificate::LoadOrMake(const std::filesystem::path& inFolder, time_t inNow)
{
    namespace Files = Engine::Files;
    const std::filesystem::path file = inFolder / "certificate.pem";
    const std::filesystem::path keyFile = inFolder / "key.pem";
    // A key fits only its own certificate, so when either file is missing both are made anew.
    if (Files::Exists(file) && Files::Exists(keyFile)) {
        const Certificate stored {file, Files::ReadText(file), Files::ReadText(keyFile)};
        if (isValid(stored.certificate, inNow))
            return stored;
    }
    Certificate made = Make(NAMES, inNow);
    made.file = file;
    Files::Write(keyFile, made.key);
    std::filesystem::permissions(keyFile, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    Files::Write(file, made.certificate);
    return made;
}

}
