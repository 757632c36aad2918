#include "tests/engine/net/Certificates.h"

#include <openssl/ec.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <memory>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* object) const {
        Free(object);
    }
};
using Key = std::unique_ptr<EVP_PKEY, Freed<EVP_PKEY_free>>;
using Certificate = std::unique_ptr<X509, Freed<X509_free>>;
using Memory = std::unique_ptr<BIO, Freed<BIO_free>>;

QByteArray Written(const Memory& memory) {
    char* text = nullptr;
    const long size = BIO_get_mem_data(memory.get(), &text);
    return QByteArray(text, size);
}

void Extend(X509* certificate, X509* issuer, int what, const QByteArray& value) {
    X509V3_CTX context;
    X509V3_set_ctx(&context, issuer, certificate, nullptr, nullptr, 0);
    X509_EXTENSION* extension = X509V3_EXT_conf_nid(nullptr, &context, what, value.constData());
    if (!extension) throw Fault(QStringLiteral("no certificate can say ") + QString::fromLatin1(value));
    X509_add_ext(certificate, extension, -1);
    X509_EXTENSION_free(extension);
}

/// Signed by itself when there is no issuer.
CertificateMaker::Identity Make(const QByteArray& name, const QByteArray& place,
                                const CertificateMaker::Identity* issuer) {
    const Key key(EVP_EC_gen("P-256"));
    const Certificate certificate(X509_new());
    X509_set_version(certificate.get(), 2);
    static long serial = 1;
    ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), serial++);
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate.get()), "CN", MBSTRING_UTF8,
                               reinterpret_cast<const unsigned char*>(name.constData()), -1, -1, 0);

    Certificate issuerCertificate;
    Key issuerKey;
    if (issuer) {
        const QByteArray pem = issuer->certificate.toPem(), keyPem = issuer->key.toPem();
        const Memory from(BIO_new_mem_buf(pem.constData(), int(pem.size())));
        const Memory keyFrom(BIO_new_mem_buf(keyPem.constData(), int(keyPem.size())));
        issuerCertificate.reset(PEM_read_bio_X509(from.get(), nullptr, nullptr, nullptr));
        issuerKey.reset(PEM_read_bio_PrivateKey(keyFrom.get(), nullptr, nullptr, nullptr));
    }
    X509* const by = issuer ? issuerCertificate.get() : certificate.get();
    X509_set_issuer_name(certificate.get(), X509_get_subject_name(by));
    Extend(certificate.get(), by, NID_basic_constraints, issuer ? "critical,CA:FALSE" : "critical,CA:TRUE");
    if (!place.isEmpty()) Extend(certificate.get(), by, NID_subject_alt_name, place);
    if (!X509_sign(certificate.get(), issuer ? issuerKey.get() : key.get(), EVP_sha256()))
        throw Fault(QStringLiteral("a certificate can't be signed"));

    const Memory pem(BIO_new(BIO_s_mem())), keyPem(BIO_new(BIO_s_mem()));
    PEM_write_bio_X509(pem.get(), certificate.get());
    PEM_write_bio_PrivateKey_traditional(keyPem.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    return {QSslCertificate(Written(pem)), QSslKey(Written(keyPem), QSsl::Ec)};
}

}  // namespace

CertificateMaker::CertificateMaker(const QByteArray& name) : own(Make(name, {}, nullptr)) {}

CertificateMaker::Identity CertificateMaker::Vouch(const QByteArray& place) const {
    return Make("server", place, &own);
}

}  // namespace Tessaryn
