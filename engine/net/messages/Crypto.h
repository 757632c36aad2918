#pragma once
#include <QByteArray>
#include <QString>

namespace Tessaryn {

class ICrypto {
public:
    virtual ~ICrypto() = default;
    virtual QByteArray Encryption(const QByteArray& bytes) const = 0;
    /// A fault when the bytes are damaged.
    virtual QByteArray Decryption(const QByteArray& bytes) const = 0;
    /// Text stays text, so that it can travel where only text can.
    virtual bool KeepsText() const { return false; }
};

/// Leaves everything as it is.
class EmptyCrypto : public ICrypto {
public:
    QByteArray Encryption(const QByteArray& bytes) const override { return bytes; }
    QByteArray Decryption(const QByteArray& bytes) const override { return bytes; }
    QString DecryptionToText(const QByteArray& bytes) const { return QString::fromUtf8(bytes); }
    bool KeepsText() const override { return true; }
};

/// AES in CBC mode with PKCS#7 padding. Key (16, 24 or 32 bytes) and vector (16) are settings of whoever makes it,
/// never part of the code.
class AesCrypto : public ICrypto {
public:
    AesCrypto(const QString& key, const QString& iv);
    QByteArray Encryption(const QByteArray& bytes) const override;
    QByteArray Decryption(const QByteArray& bytes) const override;

private:
    QByteArray key;
    QByteArray iv;
};

}  // namespace Tessaryn
