#pragma once
#include <QByteArray>
#include <algorithm>
#include <array>
#include <deque>
#include <functional>
#include <optional>
#include <vector>

namespace Tessaryn {

/// One end of a KCP conversation: messages that arrive once and in order over a way that loses, doubles and mixes up
/// what it carries. It knows no clock and no socket: `Update` is told the time, and what is to be sent comes out of it.
///
/// A message travels in segments. Each has a head of 24 bytes, little-endian:
///
///     conversation u32 · command u8 · fragments that still follow u8 · free window in segments u16
///     time in ms u32 · number u32 · next number expected u32 · length u32 · data
///
/// Several may share a datagram. An acknowledgement repeats time and number of the segment that it is for. A receiver
/// without room tells a window of 0; then the sender asks now and then until there is some.
class Kcp {
public:
    static constexpr int HeadSize = 24;
    static constexpr int MostDatagram = 1400;
    static constexpr int MostData = MostDatagram - HeadSize;
    static constexpr int Window = 64;  // segments, both ways
    static constexpr int MostMessage = Window * MostData;

    using Output = std::function<void(const QByteArray& datagram)>;
    Kcp(quint32 conversation, Output output) : conversation(conversation), output(std::move(output)) {}

    /// False when the message is too long for the peer's window; nothing is sent then.
    bool Send(const QByteArray& message);
    /// What the peer has sent. False when it is damaged, or belongs to another conversation; then nothing of it counts.
    bool Input(const QByteArray& datagram);
    /// The next whole message, or none.
    std::optional<QByteArray> Receive();
    /// Sends what is due. Call it every 10 ms or so, with a clock in milliseconds that may begin anywhere.
    void Update(quint32 now);
    /// Bytes that the peer has had no room for yet.
    qsizetype Unsent() const { return unsent; }
    /// The peer has not answered for so long that it won't any more.
    bool IsDead() const { return isDead; }

private:
    enum Command : quint8 { Data = 81, Acknowledgement = 82, AsksForWindow = 83, TellsWindow = 84 };
    struct Segment {
        quint8 command = Data;
        quint8 fragmentsLeft = 0;
        quint16 window = 0;
        quint32 time = 0;
        quint32 number = 0;
        quint32 expected = 0;
        QByteArray data;
    };
    struct Sent : Segment {
        int times = 0;
        quint32 resendAt = 0;
        quint32 patience = 0;  // ms until it is sent again
        int overtaken = 0;     // later ones that have arrived
    };

    bool Read(const QByteArray& datagram, std::vector<Segment>& segments) const;
    void TakeAcknowledgement(const Segment& segment);
    void TakeData(const Segment& segment);
    /// False when the fragments of a message don't follow each other; that message is dropped.
    bool MoveInOrder();
    void MeasureWay(quint32 sentAt);
    quint16 FreeWindow() const { return quint16(Window - std::min<std::size_t>(Window, ready.size())); }
    void WatchWindow();
    void SendDue();
    void Put(const Segment& segment);
    void Flush();

    quint32 conversation;
    Output output;
    quint32 now = 0;

    // sending
    std::deque<Segment> waiting;
    qsizetype unsent = 0;
    std::deque<Sent> sent;  // not yet acknowledged, by number
    quint32 nextNumber = 0;
    int peerWindow = Window;
    quint32 windowWait = 0;  // ms between two questions for the window; 0 while there is one
    quint32 askAt = 0;
    bool asks = false;
    bool isDead = false;
    QByteArray datagram;

    // how long the way takes, in ms
    qint32 usualWay = 0;
    qint32 usualSwing = 0;
    quint32 patience = 200;

    // receiving
    quint32 expected = 0;
    std::array<std::optional<Segment>, Window> early;           // came before one that is expected; at number % Window
    std::deque<Segment> ready;                                  // in order, until somebody receives them
    std::vector<std::pair<quint32, quint32>> acknowledgements;  // number and time
    bool tells = false;
};

}  // namespace Tessaryn
