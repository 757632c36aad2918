#include <QtEndian>

#include "engine/net/messages/JsonText.h"
#include "tests/engine/net/Network.h"

using namespace Tessaryn;

namespace {

enum class Colour { Red = 1, Blue = 2 };

struct Everything {
    bool truth = true;
    qint8 small = -128;
    quint32 large = 4294967295u;
    qint64 lowest = std::numeric_limits<qint64>::min();
    double fraction = 0.1;
    Colour colour = Colour::Blue;
    QString text = QStringLiteral("\"\\\n灯");
    QList<QList<int>> lists{{1, 2}, {}};
    void Describe(MessageMembers& members) {
        members("truth", truth)("small", small)("large", large)("lowest", lowest)("fraction", fraction)(
            "colour", colour)("text", text)("lists", lists);
    }
    bool operator==(const Everything&) const = default;
};

}  // namespace

TEST(MessageMembers, ComeBackAsTheyWere) {
    const QByteArray bytes = JsonSerialize().Serialize(Everything());
    Everything read;
    read.truth = false, read.small = 0, read.large = 0, read.lowest = 0, read.fraction = 0, read.colour = Colour::Red;
    read.text.clear(), read.lists = {{7}};
    JsonDeserialize().Deserialize(read, bytes);
    EXPECT_EQ(read, Everything());
    EXPECT_EQ(JsonSerialize().Serialize(5), "5");
    EXPECT_EQ(JsonDeserialize().Deserialize<QString>("\"lamp\""), "lamp");
}

TEST(MessageMembers, KeepWhatTheSenderLeavesOutAndRefuseWhatDoesNotFit) {
    Everything read;
    JsonDeserialize().Deserialize(read, QByteArray("{\"small\":5,\"text\":null,\"new\":{}}"));
    EXPECT_EQ(read.small, 5);
    EXPECT_EQ(read.text, Everything().text);
    for (const char* misfit : {"", "[]", "5", "{}{}", "{},{}", "{\"small\":128}", "{\"small\":1.5}", "{\"truth\":1}",
                               "{\"text\":1}", "{\"lists\":[[\"1\"]]}", "{\"lowest\":9223372036854775808}"})
        EXPECT_THROW(JsonDeserialize().Deserialize(read, QByteArray(misfit)), Fault) << misfit;
    const QByteArray mountain = "{\"new\":[" + QByteArray("[],").repeated(1 << 20) + "[]]}";
    EXPECT_THROW(JsonDeserialize().Deserialize(read, mountain), Fault);
}

TEST(Ciphers, GiveBackWhatTheyTookAndNoRubbish) {
    const AesCrypto crypto("0123456789abcdef", "fedcba9876543210");
    // As `openssl enc -aes-128-cbc` has it.
    EXPECT_EQ(crypto.Encryption("lantern").toHex(), "354394add1ba596fb26c17006358ab21");
    for (int size : {0, 1, 15, 16, 17, 5000}) {
        const QByteArray bytes(size, 'a');
        EXPECT_EQ(crypto.Decryption(crypto.Encryption(bytes)), bytes) << size;
    }
    EXPECT_THROW(crypto.Decryption("short"), Fault);
    EXPECT_THROW(crypto.Decryption(crypto.Encryption("lantern").left(15)), Fault);
    EXPECT_THROW(AesCrypto("short", "0000000000000000"), Fault);
    EXPECT_THROW(AesCrypto("0123456789abcdef", "short"), Fault);
}

TEST(Packing, KeepsToItsBounds) {
    const LZ4Zip zip;
    const QByteArray bytes = QByteArray("lantern ").repeated(500);
    const QByteArray packed = zip.Encode(0, bytes);
    EXPECT_EQ(qFromBigEndian<quint32>(packed.constData()), 4000u);
    EXPECT_LT(packed.size(), 100);
    EXPECT_EQ(zip.Decode(0, packed), bytes);
    EXPECT_EQ(zip.Decode(0, zip.Encode(0, "")), "");

    const auto claiming = [&](quint32 length) {
        QByteArray claim = packed;
        qToBigEndian(length, claim.data());
        return claim;
    };
    for (const QByteArray& damaged : {QByteArray(), packed.left(4), packed.left(20), claiming(3999), claiming(4001),
                                      claiming(1 << 20), claiming(0xffffffff)})
        EXPECT_THROW(zip.Decode(0, damaged), Fault) << damaged.left(4).toHex().toStdString();
}
