#include "engine/net/messages/Crypto.h"

#include <openssl/evp.h>

#include <limits>
#include <memory>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr int BlockSize = 16;

const EVP_CIPHER* CipherFor(const QByteArray& key) {
    switch (key.size()) {
        case 16:
            return EVP_aes_128_cbc();
        case 24:
            return EVP_aes_192_cbc();
        case 32:
            return EVP_aes_256_cbc();
        default:
            return nullptr;
    }
}

const unsigned char* Bytes(const QByteArray& from) {
    return reinterpret_cast<const unsigned char*>(from.constData());
}

enum Direction { Decrypts = 0, Encrypts = 1 };

QByteArray Run(Direction direction, const QByteArray& key, const QByteArray& iv, const QByteArray& bytes) {
    if (bytes.size() > std::numeric_limits<int>::max() - BlockSize)
        throw Fault(QStringLiteral("too long for the cipher"));
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    QByteArray result(bytes.size() + BlockSize, Qt::Uninitialized);
    auto* const into = reinterpret_cast<unsigned char*>(result.data());
    int written = 0, last = 0;
    if (!cipher || !EVP_CipherInit_ex(cipher.get(), CipherFor(key), nullptr, Bytes(key), Bytes(iv), direction) ||
        !EVP_CipherUpdate(cipher.get(), into, &written, Bytes(bytes), int(bytes.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), into + written, &last))
        throw Fault(direction == Encrypts ? QStringLiteral("the cipher fails")
                                          : QStringLiteral("damaged encrypted bytes"));
    result.truncate(written + last);
    return result;
}

}  // namespace

AesCrypto::AesCrypto(const QString& key, const QString& iv) : key(key.toUtf8()), iv(iv.toUtf8()) {
    if (!CipherFor(this->key))
        throw Fault(QStringLiteral("an AES key has 16, 24 or 32 bytes, not %1").arg(this->key.size()));
    if (this->iv.size() != BlockSize)
        throw Fault(QStringLiteral("an AES vector has 16 bytes, not %1").arg(this->iv.size()));
}

QByteArray AesCrypto::Encryption(const QByteArray& bytes) const {
    return Run(Encrypts, key, iv, bytes);
}
QByteArray AesCrypto::Decryption(const QByteArray& bytes) const {
    return Run(Decrypts, key, iv, bytes);
}

}  // namespace Tessaryn
