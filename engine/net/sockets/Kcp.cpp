#include "engine/net/sockets/Kcp.h"

#include <QtEndian>

namespace Tessaryn {

namespace {

constexpr std::size_t MostAcknowledgements = 1024;  // the peer repeats what it gets none for
constexpr int OvertakenEnough = 2;                  // then it is lost, and sent again at once
constexpr int MostEarlyResends = 5;
constexpr int MostTimes = 20;

// ms
constexpr qint32 Step = 10;
constexpr qint32 LeastPatience = 30;
constexpr qint32 MostPatience = 5000;
constexpr quint32 FirstWindowWait = 7000;
constexpr quint32 MostWindowWait = 120000;

/// Numbers and times run in a circle.
qint32 Ahead(quint32 a, quint32 b) {
    return qint32(a - b);
}

template <class Number>
Number Take(const char*& from) {
    const Number number = qFromLittleEndian<Number>(from);
    from += sizeof(Number);
    return number;
}

template <class Number>
void Append(QByteArray& to, Number number) {
    char bytes[sizeof(Number)];
    qToLittleEndian(number, bytes);
    to.append(bytes, sizeof(Number));
}

}  // namespace

// ---------------------------------------------------------------- receiving

bool Kcp::Read(const QByteArray& datagram, std::vector<Segment>& segments) const {
    const char* from = datagram.constData();
    const char* const end = from + datagram.size();
    while (from < end) {
        if (end - from < HeadSize || Take<quint32>(from) != conversation) return false;
        Segment segment;
        segment.command = Take<quint8>(from);
        segment.fragmentsLeft = Take<quint8>(from);
        segment.window = Take<quint16>(from);
        segment.time = Take<quint32>(from);
        segment.number = Take<quint32>(from);
        segment.expected = Take<quint32>(from);
        const auto length = Take<quint32>(from);
        if (length > MostData || length > end - from) return false;
        if (segment.command < Data || segment.command > TellsWindow || segment.fragmentsLeft >= Window) return false;
        if (Ahead(segment.expected, nextNumber) > 0) return false;
        segment.data = QByteArray(from, qsizetype(length));
        from += length;
        segments.push_back(std::move(segment));
    }
    return !segments.empty();
}

bool Kcp::Input(const QByteArray& datagram) {
    std::vector<Segment> segments;
    if (!Read(datagram, segments)) return false;
    std::optional<quint32> latest;
    for (const Segment& segment : segments) {
        peerWindow = std::min<int>(segment.window, Window);
        while (!sent.empty() && Ahead(sent.front().number, segment.expected) < 0) sent.pop_front();
        if (segment.command == Acknowledgement) {
            TakeAcknowledgement(segment);
            if (!latest || Ahead(segment.number, *latest) > 0) latest = segment.number;
        }
        if (segment.command == Data) TakeData(segment);
        if (segment.command == AsksForWindow) tells = true;
    }
    if (latest)
        for (Sent& one : sent)
            if (Ahead(one.number, *latest) < 0) ++one.overtaken;
    return MoveInOrder();
}

void Kcp::TakeAcknowledgement(const Segment& segment) {
    if (Ahead(now, segment.time) >= 0) MeasureWay(segment.time);
    std::erase_if(sent, [&](const Sent& one) { return one.number == segment.number; });
}

void Kcp::MeasureWay(quint32 sentAt) {
    const qint32 way = std::min(Ahead(now, sentAt), MostPatience);
    if (usualWay == 0) {
        usualWay = std::max(1, way);
        usualSwing = way / 2;
    } else {
        usualSwing = (3 * usualSwing + std::abs(way - usualWay)) / 4;
        usualWay = std::max(1, (7 * usualWay + way) / 8);
    }
    patience = quint32(std::clamp(usualWay + std::max(Step, 4 * usualSwing), LeastPatience, MostPatience));
}

void Kcp::TakeData(const Segment& segment) {
    const qint32 ahead = Ahead(segment.number, expected);
    if (ahead >= Window) return;
    if (acknowledgements.size() < MostAcknowledgements) acknowledgements.emplace_back(segment.number, segment.time);
    auto& place = early[segment.number % Window];
    if (ahead >= 0 && !place) place = segment;
}

bool Kcp::MoveInOrder() {
    bool follow = true;
    for (auto* next = &early[expected % Window]; *next && ready.size() < Window; next = &early[expected % Window]) {
        if (!ready.empty() && ready.back().fragmentsLeft > 0 &&
            (*next)->fragmentsLeft != ready.back().fragmentsLeft - 1) {
            follow = false;
            while (!ready.empty() && ready.back().fragmentsLeft > 0) ready.pop_back();
        }
        ready.push_back(std::move(**next));
        next->reset();
        ++expected;
    }
    return follow;
}

std::optional<QByteArray> Kcp::Receive() {
    if (ready.empty() || ready.size() <= ready.front().fragmentsLeft) return std::nullopt;
    const bool wasFull = FreeWindow() == 0;
    QByteArray message;
    for (int left = ready.front().fragmentsLeft; left >= 0; --left) {
        message += ready.front().data;
        ready.pop_front();
    }
    MoveInOrder();
    if (wasFull && FreeWindow() > 0) tells = true;
    return message;
}

// ---------------------------------------------------------------- sending

bool Kcp::Send(const QByteArray& message) {
    if (message.size() > MostMessage) return false;
    const qsizetype count = std::max<qsizetype>(1, (message.size() + MostData - 1) / MostData);
    for (qsizetype i = 0; i < count; ++i) {
        Segment segment;
        segment.fragmentsLeft = quint8(count - 1 - i);
        segment.data = message.mid(i * MostData, MostData);
        unsent += HeadSize + segment.data.size();
        waiting.push_back(std::move(segment));
    }
    return true;
}

void Kcp::Update(quint32 time) {
    now = time;
    Segment answer;
    answer.command = Acknowledgement;
    for (const auto& [number, sentAt] : std::exchange(acknowledgements, {})) {
        answer.number = number;
        answer.time = sentAt;
        Put(answer);
    }
    WatchWindow();
    SendDue();
    Flush();
}

void Kcp::WatchWindow() {
    if (peerWindow > 0)
        windowWait = 0;
    else if (windowWait == 0) {
        windowWait = FirstWindowWait;
        askAt = now + windowWait;
    } else if (Ahead(now, askAt) >= 0) {
        windowWait = std::min(windowWait + windowWait / 2, MostWindowWait);
        askAt = now + windowWait;
        asks = true;
    }
    Segment word;
    word.time = now;
    if (std::exchange(asks, false)) {
        word.command = AsksForWindow;
        Put(word);
    }
    if (std::exchange(tells, false)) {
        word.command = TellsWindow;
        Put(word);
    }
}

void Kcp::SendDue() {
    const quint32 oldest = sent.empty() ? nextNumber : sent.front().number;
    while (!waiting.empty() && Ahead(nextNumber, oldest) < peerWindow) {
        Sent next{std::move(waiting.front())};
        waiting.pop_front();
        unsent -= HeadSize + next.data.size();
        next.number = nextNumber++;
        sent.push_back(std::move(next));
    }
    for (Sent& one : sent) {
        const bool isLate = one.times > 0 && Ahead(now, one.resendAt) >= 0;
        const bool isLost = one.overtaken >= OvertakenEnough && one.times <= MostEarlyResends;
        if (one.times > 0 && !isLate && !isLost) continue;
        if (one.times == 0)
            one.patience = patience;
        else if (isLate)
            one.patience = std::min(one.patience + one.patience / 2, quint32(MostPatience));
        one.resendAt = now + one.patience;
        one.overtaken = 0;
        one.time = now;
        if (++one.times >= MostTimes) isDead = true;
        Put(one);
    }
}

void Kcp::Put(const Segment& segment) {
    if (datagram.size() + HeadSize + segment.data.size() > MostDatagram) Flush();
    Append(datagram, conversation);
    Append(datagram, segment.command);
    Append(datagram, segment.fragmentsLeft);
    Append(datagram, FreeWindow());
    Append(datagram, segment.time);
    Append(datagram, segment.number);
    Append(datagram, expected);
    Append(datagram, quint32(segment.data.size()));
    datagram += segment.data;
}

void Kcp::Flush() {
    if (!datagram.isEmpty()) output(std::exchange(datagram, {}));
}

}  // namespace Tessaryn
