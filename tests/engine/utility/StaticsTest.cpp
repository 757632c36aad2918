#include <gtest/gtest.h>

#include <QTemporaryDir>

#include "engine/utility/ClassUtil.h"
#include "engine/utility/FileUtility.h"
#include "engine/utility/Singleton.h"
#include "engine/utility/Statics.h"
#include "tests/engine/utility/Samples.h"

#include <thread>

using namespace Tessaryn;
using Kestrune::Plugins::util::FileUtility;

TEST(Statics, MeasureAnglesFromAboveClockwise) {
    EXPECT_FLOAT_EQ(Statics::GetAngle(0, 0, 0, 1), 0);
    EXPECT_FLOAT_EQ(Statics::GetAngle(0, 0, 1, 0), 90);
    EXPECT_FLOAT_EQ(Statics::GetAngle(0, 0, 0, -1), 180);
    EXPECT_FLOAT_EQ(Statics::GetAngle(0, 0, -1, 0), 270);
    EXPECT_EQ(Statics::GetAngle(0, 0, -1e-9f, 1), 0) << "never 360";
    EXPECT_NEAR(Statics::GetLineAimByPoints(0, 0, 3, 0, 2).x(), 2, 1e-5);
    EXPECT_NEAR(Statics::GetCirclePoint({1, 1}, 2, 90).y(), 3, 1e-5);
}

TEST(Statics, FindTheirWayOnTheGround) {
    const auto way = Statics::GetDistancePoints({0, 5, 0}, {10, 7, 0}, 3);
    ASSERT_EQ(way.size(), 4u);
    EXPECT_EQ(way[0], QVector3D(2.5f, 5, 0));
    EXPECT_EQ(way[3], QVector3D(10, 7, 0));
    EXPECT_EQ(Statics::GetDistancePoints({1, 1, 1}, {1, 1, 1}, 3).size(), 1u);
    EXPECT_EQ(Statics::GetDistancePoints({0, 0, 0}, {10, 0, 0}, 0).size(), 1u);

    EXPECT_TRUE(Statics::IsInTriangle({1, 9, 1}, {0, 0, 0}, {4, 0, 0}, {0, 0, 4}));
    EXPECT_FALSE(Statics::IsInTriangle({3, 0, 3}, {0, 0, 0}, {4, 0, 0}, {0, 0, 4}));

    const auto square = [](float x) {
        return std::vector<QVector3D>{{x, 0, 0}, {x, 0, 2}, {x + 2, 0, 2}, {x + 2, 0, 0}};
    };
    const std::vector<QVector3D> turned{{0, 0, 0}, {2, 0, 0}, {2, 0, 2}, {0, 0, 2}};
    EXPECT_TRUE(Statics::PolygonSAT(turned, square(1)));
    EXPECT_FALSE(Statics::PolygonSAT(turned, square(3)));
    EXPECT_FALSE(Statics::PolygonSAT(turned, {}));
}

TEST(Statics, CallOnlyWhatIsOffered) {
    QVariantList given;
    Statics::OfferStaticMethod("Door", "Open", [&](const QVariantList& param) { given = param; });
    EXPECT_TRUE(Statics::CallStaticMethod("Door", "Open", {1, "wide"}));
    EXPECT_EQ(given, QVariantList({1, "wide"}));
    EXPECT_FALSE(Statics::CallStaticMethod("Door", "Close", {}));

    Door door;
    Statics::CallPublicMethod(door, "Turn", {"90", "left"});
    EXPECT_EQ(door.turned, 90);
    EXPECT_EQ(door.way, "left");
    Statics::CallPublicMethod(door, "Turn", {"far", "left"});
    Statics::CallPublicMethod(door, "Break", {});
    Statics::CallPublicMethod(door, "deleteLater", {});
    EXPECT_EQ(door.turned, 90);
    EXPECT_FALSE(door.isBroken);
}

TEST(Statics, ScrambleAndUnscramble) {
    QByteArray bytes = "lantern";
    Statics::Xor(bytes, "key", 2);
    EXPECT_EQ(bytes.left(2), "la");
    EXPECT_EQ(bytes[2], char('n' ^ 'k'));
    EXPECT_EQ(bytes[5], char('r' ^ 'k'));
    Statics::Xor(bytes, "key", 2);
    Statics::Xor(bytes, "key", 7);
    Statics::Xor(bytes, "", 0);
    Statics::SetXor(bytes, 0);
    EXPECT_EQ(bytes, "lantern");
}

TEST(Statics, TellTheTimeThroughSummerAndWinter) {
    for (const qint64 time : {qint64(0), qint64(1'700'000'000'123), qint64(1'690'000'000'456)}) {
        const QDateTime moment = Statics::ConvertStringToDateTime(QString::number(time));
        EXPECT_EQ(moment.timeSpec(), Qt::LocalTime);
        EXPECT_EQ(Statics::ConvertDateTimeToInt(moment), time);
    }
    EXPECT_THROW(Statics::ConvertStringToDateTime("noon"), Fault);
}

TEST(Classes, AreFoundByTheirNamespace) {
    const auto own = ClassUtil::GetClasses("Tessaryn");
    EXPECT_TRUE(
        std::any_of(own.begin(), own.end(), [](const ClassInfo& one) { return one.Name == "Tessaryn::Statics"; }));
    EXPECT_EQ(ClassUtil::GetClasses("Kestrune::Plugins::util").size(), 1);
    EXPECT_TRUE(ClassUtil::GetClasses("Tessa").isEmpty());
}

TEST(Singletons, AreMadeOnceWhoeverAsks) {
    struct Slow : Singleton<Slow> {
        Slow() {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            ++Made();
        }
        static int& Made() {
            static int made = 0;
            return made;
        }
    };
    Slow* there = nullptr;
    std::thread other([&] { there = &Slow::Instance(); });
    const Slow* here = &Slow::Instance();
    other.join();
    EXPECT_EQ(here, there);
    EXPECT_EQ(Slow::Made(), 1);
    ProcessState::BeginAnew();
    Slow::Instance();
    EXPECT_EQ(Slow::Made(), 2);
}

TEST(Files, ComeAndGoWithTheirFolders) {
    const QTemporaryDir home;
    const QString file = home.filePath("a/b/c.dat");
    EXPECT_THROW(FileUtility::BytesConvertToFile("x", file), Fault);
    FileUtility::BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst("lantern", file);
    FileUtility::BytesConvertToFile("lamp", file);
    EXPECT_EQ(FileUtility::FileConvertToBytes(file), "lamp");

    FileUtility::BytesConvertToFile("", home.filePath("a/.kept"));
    EXPECT_THROW(FileUtility::DeleteDirectory(home.filePath("a"), false), Fault);
    FileUtility::DeleteFile(file);
    FileUtility::DeleteFile(file);
    FileUtility::DeleteFile(home.filePath("a"));
    EXPECT_FALSE(FileUtility::CheckFileIsExist(file));
    EXPECT_THROW(FileUtility::FileConvertToBytes(file), Fault);
    FileUtility::IfDeletedFileCurrentDirectoryIsEmptyDeleteRecursively(file);
    EXPECT_FALSE(QFileInfo::exists(home.filePath("a/b")));
    EXPECT_TRUE(QFileInfo::exists(home.filePath("a/.kept")));
    FileUtility::DeleteDirectory(home.filePath("a"), true);
    EXPECT_FALSE(QFileInfo::exists(home.filePath("a")));
}
