#include <QSslConfiguration>

#include "tests/engine/net/Network.h"
#include "tests/engine/net/WebServer.h"

using namespace Tessaryn;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Item {
    QString Name;
    int Count = 1;
    void Describe(MessageMembers& members) { members("name", Name)("count", Count); }
};

struct Order {
    QString Name;
    qint64 Id = 0;
    quint64 Seal = 0;
    bool IsUrgent = false;
    QList<Item> Items;
    QMap<QString, double> Prices;
    void Describe(MessageMembers& members) {
        members("name", Name, TextPlainProperty | WWWFormProperty)("id", Id, TextPlainProperty | WWWFormProperty)(
            "seal", Seal)("urgent", IsUrgent, WWWFormProperty)("items", Items)("prices", Prices);
    }
};

struct Ask : HttpRequestMessage<Order> {
    QString Module() const override { return QStringLiteral("orders/new"); }
};

Ask SomeOrder() {
    Ask ask;
    ask.Data.Name = QStringLiteral("Zoë & Söhne=灯笼?");
    ask.Data.Id = 9007199254740993;  // no double has it
    ask.Data.Seal = 18446744073709551615u;
    ask.Data.Items = {{QStringLiteral("lantern"), 3}, {QStringLiteral("rope"), 1}};
    ask.Data.Prices = {{QStringLiteral("lantern"), 2.5}};
    return ask;
}

/// Gives back what it was sent as JSON.
QByteArray Echo(const WebServer::Request& request) {
    return WebServer::Well("{\"code\":0,\"unknown\":[1],\"data\":" + (request.body.isEmpty() ? "{}" : request.body) +
                           "}");
}

class Requests : public Network {
protected:
    std::shared_ptr<IHttpRequest> To(const WebServer& server, HttpRequestType type = HttpRequestType::JSON) {
        auto request = scope.Get<HttpManager>().Create("127.0.0.1", server.Port(), type, HttpRequestFunc::Default);
        request->Url = server.Url();
        return request;
    }
    /// The next good message arrives.
    void ExpectWell(const char* after) {
        WebServer server(Echo);
        const auto outcome = Await(To(server)->Post<Order>(SomeOrder()));
        EXPECT_TRUE(outcome.value) << "after " << after << ": " << outcome.error.toStdString();
        EXPECT_THAT(Errors(), ElementsAre());
    }
};

/// For the time of a test, this maker's word is believed.
class Trusted {
public:
    explicit Trusted(const CertificateMaker& maker) : before(QSslConfiguration::defaultConfiguration()) {
        QSslConfiguration next = before;
        next.addCaCertificate(maker.Own());
        QSslConfiguration::setDefaultConfiguration(next);
    }
    ~Trusted() { QSslConfiguration::setDefaultConfiguration(before); }

private:
    QSslConfiguration before;
};

}  // namespace

TEST_F(Requests, CarryJsonQueriesAndFormsWithAndWithoutEncryption) {
    const CertificateMaker maker("A maker");
    const Trusted trusted(maker);
    const auto identity = maker.Vouch("IP:127.0.0.1");
    for (const auto* secured : {static_cast<const CertificateMaker::Identity*>(nullptr), &identity}) {
        WebServer server(Echo, secured);

        const auto echo = Await(To(server)->Post<Order>(SomeOrder()));
        ASSERT_TRUE(echo.value) << echo.error.toStdString();
        EXPECT_EQ(echo.value->Name, SomeOrder().Data.Name);
        EXPECT_EQ(echo.value->Id, 9007199254740993);
        EXPECT_EQ(echo.value->Seal, 18446744073709551615u);
        EXPECT_EQ(echo.value->Items.value(0).Count, 3);
        EXPECT_EQ(echo.value->Prices, SomeOrder().Data.Prices);
        EXPECT_EQ(server.requests.back().path, "/orders/new");
        EXPECT_EQ(server.requests.back().headers["content-type"], "application/json");

        const char* const name = "name=Zo%C3%AB%20%26%20S%C3%B6hne%3D%E7%81%AF%E7%AC%BC%3F&id=9007199254740993";
        ASSERT_TRUE(Await(To(server, HttpRequestType::TEXT_PLAIN)->Post<Order>(SomeOrder())).value);
        EXPECT_EQ(server.requests.back().path, QByteArray("/orders/new?") + name);
        EXPECT_EQ(server.requests.back().headers["content-type"], "text/plain");
        EXPECT_EQ(server.requests.back().body, "");

        const WWWFormSerialize serialize;
        const HttpProtocol forms(serialize, scope.Get<JsonDeserialize>(), scope.Get<ICrypto>());
        HttpRequest form("127.0.0.1", server.Port(), forms, scope.Get<HttpErrorHandle>(), scope.Get<WebClient>());
        form.Url = server.Url();
        form.Header["Content-Type"] = "application/x-www-form-urlencoded";
        Await(form.Post<QJsonValue>(SomeOrder()));
        EXPECT_EQ(server.requests.back().body, QByteArray(name) + "&urgent=false");
        Errors();  // a form is no JSON, and the server only echoes

        ASSERT_TRUE(Await(To(server)->Get<Order>(Ask())).value);
        EXPECT_EQ(server.requests.back().method, "GET");
    }
    EXPECT_THAT(Errors(), ElementsAre());
}

TEST_F(Requests, RefuseServersThatAreNotWhoTheySay) {
    const CertificateMaker maker("A maker"), stranger("A stranger");
    const Trusted trusted(maker);
    const struct {
        const char* what;
        CertificateMaker::Identity identity;
    } cases[] = {{"vouched for by a stranger", stranger.Vouch("IP:127.0.0.1")},
                 {"for another name", maker.Vouch("DNS:elsewhere.example")}};
    for (const auto& [what, identity] : cases) {
        WebServer server(Echo, &identity);
        const auto outcome = Await(To(server)->Post<Order>(SomeOrder()));
        EXPECT_FALSE(outcome.value) << what;
        EXPECT_EQ(outcome.code, 0) << what;
        EXPECT_TRUE(server.requests.empty()) << what;
        EXPECT_THAT(Errors(), ElementsAre("web request \"orders/new\" failed: code 0")) << what;
    }
}

TEST_F(Requests, TellWhatTheServerRefuses) {
    WebServer server([](const auto&) {
        return WebServer::Well("{\"code\":7,\"msg\":\"no lanterns left\",\"data\":null,\"more\":\"" +
                               QByteArray(5000, 'x') + "\"}");
    });
    Ask ask = SomeOrder();
    auto outcome = Await(To(server)->Post<Order>(ask));
    EXPECT_TRUE(outcome.isRefusal);
    EXPECT_EQ(outcome.code, 7);
    EXPECT_EQ(outcome.error, "no lanterns left");
    const QStringList lines = Errors();
    ASSERT_EQ(lines.size(), 2);
    EXPECT_TRUE(lines[0].startsWith("HttpRequest Response: {\"code\":7"));
    EXPECT_EQ(lines[0].size(), 1000);
    EXPECT_EQ(lines[1], "web request \"orders/new\" failed: code 7");

    ask.IgnoreError = true;
    EXPECT_TRUE(Await(To(server)->Get<Order>(ask)).isRefusal);
    EXPECT_THAT(Errors(), ElementsAre());
}

TEST_F(Requests, SurviveHostileServers) {
    auto& web = scope.Get<WebClient>();
    web.Limit.Silence = std::chrono::milliseconds(300);
    web.Limit.Bytes = 1 << 20;
    const struct {
        const char* what;
        QByteArray answer, endless;
        int code;
    } cases[] = {
        {"an error", WebServer::Reply("404 Not Found", "", "{\"code\":0}"), "", 404},
        {"no JSON", WebServer::Well("<html>"), "", 200},
        {"cut JSON", WebServer::Well("{\"code\":0,\"data\":{\"na"), "", 200},
        {"no record", WebServer::Well("[]"), "", 200},
        {"a wrong member", WebServer::Well("{\"code\":0,\"data\":{\"id\":1.5}}"), "", 200},
        {"too large a number", WebServer::Well("{\"code\":0,\"data\":{\"items\":[{\"count\":4294967296}]}}"), "", 200},
        {"deeply nested JSON", WebServer::Well(QByteArray(500000, '[')), "", 200},
        {"a cut answer", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n{\"code\":0", "", 200},
        {"no HTTP", QByteArray(200, '\xff'), "", 0},
        {"silence", "", "", 0},
        {"a long answer", WebServer::Reply("200 OK", "", QByteArray(2 << 20, ' ')), "", 200},
        {"an endless answer", "HTTP/1.1 200 OK\r\n\r\n", QByteArray(1 << 16, ' '), 200},
        {"endless excuses", "HTTP/1.1 100 Continue\r\n\r\n", QByteArray("HTTP/1.1 100 Continue\r\n\r\n").repeated(1000),
         0},
        {"endless chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n",
         QByteArray("1\r\nx\r\n").repeated(10000), 200},
        {"damaged chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n-5\r\nlantern\r\n0\r\n\r\n", "", 200},
        {"endless headers", "HTTP/1.1 200 OK\r\nX: ", QByteArray(1 << 16, 'x'), 0},
        {"a way elsewhere", WebServer::Reply("302 Found", "Location: http://localhost:1/\r\n", ""), "", 302},
        {"a way to a file", WebServer::Reply("302 Found", "Location: file:///etc/passwd\r\n", ""), "", 302},
    };
    for (const auto& one : cases) {
        WebServer server([&](const auto&) { return one.answer; });
        server.endless = one.endless;
        const auto outcome = Await(To(server)->Post<Order>(SomeOrder()));
        EXPECT_FALSE(outcome.value) << one.what;
        EXPECT_FALSE(outcome.error.isEmpty()) << one.what;
        EXPECT_EQ(outcome.code, one.code) << one.what << ": " << outcome.error.toStdString();
        EXPECT_FALSE(outcome.error.contains("127.0.0.1")) << outcome.error.toStdString();
        EXPECT_THAT(Errors(), ElementsAre(QStringLiteral("web request \"orders/new\" failed: code %1").arg(one.code)))
            << one.what;
        EXPECT_LT(server.sentEndlessly, 64 << 20) << one.what;
        ExpectWell(one.what);
    }
}

TEST_F(Requests, FollowAServerOnItsOwnGround) {
    WebServer server([](const WebServer::Request& request) {
        if (request.path == "/orders/new") return WebServer::Reply("302 Found", "Location: /moved\r\n", "");
        return QByteArray(
            "HTTP/1.1 100 Continue\r\n\r\nHTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n"
            "8;x=1\r\n{\"code\":\r\n02\r\n0}\r\n0\r\n\r\n");
    });
    EXPECT_TRUE(Await(To(server)->Get<Order>(Ask())).value);
}

TEST_F(Requests, BeginWhenTheyAreAwaitedAndEndWhenTheyAreDropped) {
    WebServer server([](const auto&) { return QByteArray(); });
    {
        const auto request = To(server);
        const auto task = request->Post<Order>(SomeOrder());
        Rest(50);
        EXPECT_TRUE(server.requests.empty());
    }
    WebServer echo(Echo);
    auto waiting = To(echo)->Post<Order>(SomeOrder());
    scope.Get<HttpManager>().Dispose();
    EXPECT_TRUE(Await(std::move(waiting)).value) << "nobody else has its server any more";

    Tasks tasks;
    const auto waitFor = [](Task<Order> task) -> Task<> { co_await task; };
    tasks.Run(waitFor(To(server)->Post<Order>(SomeOrder())));
    ASSERT_TRUE(Until([&] { return server.requests.size() == 1; }));
    tasks.End();
    Rest(50);
    EXPECT_THAT(Errors(), ElementsAre());
}

TEST_F(Requests, TravelEncryptedAsText) {
    const AesCrypto crypto("0123456789abcdef", "fedcba9876543210");
    const DefaultHttpProtocol protocol(scope.Get<JsonSerialize>(), scope.Get<JsonDeserialize>(), crypto);
    WebServer server([&](const WebServer::Request& request) {
        const QByteArray order = crypto.Decryption(QByteArray::fromBase64(request.body));
        return WebServer::Well(crypto.Encryption("{\"code\":0,\"data\":" + order + "}").toBase64());
    });
    HttpRequest request("127.0.0.1", server.Port(), protocol, scope.Get<HttpErrorHandle>(), scope.Get<WebClient>());
    const auto outcome = Await(request.Post<Order>(SomeOrder()));
    ASSERT_TRUE(outcome.value) << outcome.error.toStdString();
    EXPECT_EQ(outcome.value->Name, SomeOrder().Data.Name);
}

TEST_F(Requests, AreKeptByPurpose) {
    auto& manager = scope.Get<HttpManager>();
    const auto first = manager.Create("::1", 80, HttpRequestType::JSON, HttpRequestFunc::Check);
    EXPECT_EQ(first->Url, "http://[::1]:80");
    EXPECT_EQ(&manager.CheckHttpRequest(), first.get());
    const auto second = manager.Create("10.0.0.1", 81, HttpRequestType::WWWFORM, HttpRequestFunc::Check);
    EXPECT_EQ(manager.GetHttpRequest(HttpRequestFunc::Check), second);
    EXPECT_EQ(manager.GetHttpRequest(HttpRequestFunc::Default), nullptr);
    EXPECT_THROW(manager.DefaultHttpRequest(), Fault);
    manager.Dispose();
    EXPECT_THROW(manager.CheckHttpRequest(), Fault);
}
