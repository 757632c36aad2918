#include <gtest/gtest.h>

#include <QFile>
#include <QLinearGradient>
#include <QPainter>
#include <QRadialGradient>
#include <QTemporaryDir>

#include "engine/files/PicturePack.h"
#include "engine/files/Pictures.h"
#include "engine/kernel/Log.h"

using namespace Tessaryn;

namespace {

int LargestDifference(const QImage& a, const QImage& b) {
    if (a.size() != b.size()) return 255;
    int largest = 0;
    for (int y = 0; y < a.height(); ++y) {
        for (int x = 0; x < a.width() * 4; ++x)
            largest = std::max(largest, std::abs(a.constScanLine(y)[x] - b.constScanLine(y)[x]));
    }
    return largest;
}

QImage Painted(QSize size, const std::function<void(QPainter&)>& paint) {
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    paint(painter);
    return picture;
}

void WriteList(const QString& folder, const QByteArray& lines) {
    QFile list(folder + "/assets.txt");
    ASSERT_TRUE(list.open(QFile::WriteOnly));
    list.write(lines);
}

}  // namespace

TEST(Pack, GivesBackWhatWasPacked) {
    struct Case {
        const char* what;
        int mayDiffer;
        QImage picture;
    };
    const std::vector<Case> cases{
        {"a silhouette with a gradient from top to bottom", 2,
         Painted({61, 47},
                 [](QPainter& painter) {
                     QLinearGradient tone(0, 0, 0, 47);
                     tone.setColorAt(0, "#f6e7c1");
                     tone.setColorAt(1, "#b98b4e");
                     painter.setBrush(tone);
                     painter.drawEllipse(QRectF(3.3, 2.1, 50, 40));
                 })},
        {"a plate in several colours", 0,
         Painted({33, 90},
                 [](QPainter& painter) {
                     painter.fillRect(QRectF(2, 2, 20.5, 80), QColor(20, 200, 90, 130));
                     painter.fillRect(QRectF(12, 30, 18, 50), Qt::red);
                 })},
        {"a round light", 0,
         Painted({300, 200},
                 [](QPainter& painter) {
                     QRadialGradient light(140, 90, 130);
                     light.setColorAt(0, "#ffffe0a8");
                     light.setColorAt(1, "#ff402010");
                     painter.fillRect(0, 0, 300, 200, light);
                 })},
        {"nothing at all", 0, Painted({5, 5}, [](QPainter&) {})},
    };
    QTemporaryDir folder;
    std::vector<PackedPicture> packed;
    for (const Case& one : cases) packed.push_back(Pack(one.what, 1, one.picture, {}, 7));
    PicturePack::Write(folder.path() + "/sample.pack", packed);

    const PicturePack pack(folder.path() + "/sample.pack");
    for (const Case& one : cases)
        EXPECT_LE(LargestDifference(pack.Read(one.what, 1), one.picture), one.mayDiffer) << one.what;
}

TEST(Pack, TakesPicturesWithGrainAsPhotographs) {
    QImage paper(900, 700, QImage::Format_ARGB32_Premultiplied);
    quint32 grain = 1;
    for (int y = 0; y < 700; ++y) {
        for (int x = 0; x < 900; ++x) {
            grain = grain * 1664525 + 1013904223;
            const int tone = 120 + int(grain >> 28);
            paper.setPixel(x, y, qRgb(tone, tone, tone - 20));
        }
    }
    const QImage cut = Painted(paper.size(), [&](QPainter& painter) {
        painter.setBrush(paper);
        painter.drawEllipse(QRectF(20.5, 10, 860, 680));
    });
    for (const QImage& picture : {paper, cut}) {
        const PackedPicture packed = Pack("paper", 1, picture, {}, 0);
        EXPECT_LT(packed.block.size(), picture.sizeInBytes() / 4);
        QTemporaryDir folder;
        PicturePack::Write(folder.path() + "/paper.pack", {packed});
        const QImage back = PicturePack(folder.path() + "/paper.pack").Read("paper", 1);
        EXPECT_LT(LargestDifference(back, picture), 30);
        EXPECT_EQ(back.convertToFormat(QImage::Format_Alpha8), picture.convertToFormat(QImage::Format_Alpha8));
    }
}

TEST(Pictures, AreFoundByAddressAtTheDensityThatThereIs) {
    QTemporaryDir folder;
    const auto sized = [](int width, int height) {
        return Painted({width, height}, [](QPainter& p) { p.fillRect(0, 0, 999, 999, Qt::red); });
    };
    PicturePack::Write(folder.path() + "/a.pack",
                       {Pack("both", 1, sized(10, 20), {1, 2, 3, 4}, 0),
                        Pack("both", 2, sized(20, 40), {1, 2, 3, 4}, 0), Pack("fine", 2, sized(30, 30), {}, 0)});
    WriteList(folder.path(), "both\tsprite\ta.pack\nfine\tsprite\ta.pack\ngone\tsprite\tgone.pack\nboth\tclip\tb\n");
    const AssetList assets(folder.path());
    const Pictures pictures(assets);

    EXPECT_EQ(pictures.Sprite("both", 1).size(), QSize(10, 20));
    EXPECT_EQ(pictures.Sprite("both", 2).size(), QSize(20, 40));
    EXPECT_EQ(pictures.Sprite("both", 2).deviceIndependentSize(), QSizeF(10, 20));
    EXPECT_EQ(pictures.Sprite("fine", 1).deviceIndependentSize(), QSizeF(15, 15));  // there is no coarse one
    EXPECT_EQ(pictures.SizeOf("fine"), QSize(15, 15));
    EXPECT_EQ(pictures.BorderOf("both"), QMargins(1, 2, 3, 4));

    int errors = 0;
    const LogCatcher catcher([&](const QString&, bool isError) { errors += isError; });
    EXPECT_TRUE(pictures.Sprite("nobody").isNull());
    EXPECT_EQ(errors, 0);  // whoever asks tells
    EXPECT_TRUE(pictures.Sprite("gone").isNull());
    EXPECT_TRUE(pictures.Sprite("gone").isNull());
    EXPECT_EQ(errors, 1);
}

TEST(Pack, RefusesBrokenFiles) {
    QTemporaryDir folder;
    const QString path = folder.path() + "/a.pack";
    PicturePack::Write(path, {Pack("a", 1, Painted({40, 40}, [](QPainter& p) { p.drawRect(1, 1, 9, 9); }), {}, 0)});
    QFile file(path);
    ASSERT_TRUE(file.open(QFile::ReadWrite));
    const QByteArray whole = file.readAll();
    for (const qint64 length : {0, 3, 20, int(whole.size()) - 1}) {
        file.resize(length);
        EXPECT_THROW(PicturePack{path}, Fault) << length;
        file.seek(0);
        file.write(whole);
        file.flush();
    }
    // A block that was hurt gives no picture, and the others stay.
    file.seek(whole.size() - 8);
    file.write("\xff\xff\xff\xff\xff\xff\xff\xff");
    file.flush();
    const LogCatcher catcher([](const QString&, bool) {});
    EXPECT_TRUE(PicturePack(path).Read("a", 1).isNull());
}
