#include <QBuffer>
#include <QDir>
#include <QTemporaryDir>

#include "engine/utility/FileUtility.h"
#include "tests/engine/net/Network.h"
#include "tests/engine/net/WebServer.h"

using namespace Tessaryn;

namespace {

QByteArray Picture(const char* format, QSize size = {8, 6}) {
    QImage image(size, QImage::Format_RGB32);
    image.fill(Qt::red);
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QBuffer::WriteOnly);
    image.save(&buffer, format);
    return bytes;
}

class FilesFromTheNet : public Network {
protected:
    FilesFromTheNet() { qputenv("XDG_DATA_HOME", home.path().toUtf8()); }
    ~FilesFromTheNet() override { qunsetenv("XDG_DATA_HOME"); }

    int Kept() {
        return int(QDir(scope.Get<LocalPriorLoadStrategy>().Path()).entryList(QDir::Files | QDir::Hidden).size());
    }

    QTemporaryDir home;
};

}  // namespace

TEST_F(FilesFromTheNet, AreFetchedOnceWhenTheyAreWhole) {
    QByteArray answer;
    WebServer server([&](const auto&) { return answer; });
    auto& images = scope.Get<ImageLoader>();
    const struct {
        const char* what;
        QByteArray answer;
    } useless[] = {{"missing", WebServer::Reply("404 Not Found", "", Picture("png"))},
                   {"cut", WebServer::Well(Picture("png")).chopped(20)},
                   {"no picture", WebServer::Well("<svg/>")},
                   {"a damaged picture", WebServer::Well(Picture("png").left(60))},
                   {"too large", WebServer::Well(Picture("png", {4097, 1}))}};
    scope.Get<WebClient>().Limit.Silence = std::chrono::milliseconds(300);
    for (const auto& one : useless) {
        answer = one.answer;
        EXPECT_FALSE(Await(images.Load(server.Url() + "/a.png")).value) << one.what;
        EXPECT_EQ(Kept(), 0) << one.what;
    }
    for (const char* format : {"png", "jpeg", "webp"}) {
        answer = WebServer::Well(Picture(format));
        const QString url = server.Url() + '/' + format;
        const auto asked = server.requests.size();
        for (int i = 0; i < 2; ++i) {
            const auto image = Await(images.Load(url));
            ASSERT_TRUE(image.value) << format << ": " << image.error.toStdString();
            EXPECT_EQ(image.value->size(), QSize(8, 6)) << format;
        }
        EXPECT_EQ(server.requests.size(), asked + 1) << format;
    }
    EXPECT_EQ(Kept(), 3);
}

TEST_F(FilesFromTheNet, NeverComeFromElsewhere) {
    EXPECT_FALSE(Await(scope.Get<RemoteFileLoader>().Load("file:///etc/hostname")).value);
    EXPECT_FALSE(Await(scope.Get<LocalFileLoader>().Load("http://127.0.0.1/a")).value);
}
