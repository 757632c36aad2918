#pragma once
#include <QSslCertificate>
#include <QSslKey>

namespace Tessaryn {

/// Somebody who vouches for servers, made for this run.
class CertificateMaker {
public:
    struct Identity {
        QSslCertificate certificate;
        QSslKey key;
    };

    explicit CertificateMaker(const QByteArray& name);
    const QSslCertificate& Own() const { return own.certificate; }
    /// For a server that is reached there: "IP:127.0.0.1" or "DNS:example.org".
    Identity Vouch(const QByteArray& place) const;

private:
    Identity own;
};

}  // namespace Tessaryn
