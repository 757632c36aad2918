#include "engine/utility/Statics.h"

#include <QMetaMethod>
#include <QtMath>
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/kernel/Log.h"
#include "engine/utility/ProcessState.h"

// A setting of the build, as CMakeLists.txt tells.
#ifndef OATHVANE_SCRAMBLE_KEY
#define OATHVANE_SCRAMBLE_KEY ""
#endif

namespace Tessaryn {

namespace {

constexpr float RadiansPerDegree = 0.017453292f;
constexpr float AreaTolerance = 0.01f;

struct RoleIcons {
    std::unordered_map<int, SpriteRef> roleIconMapping;
};
struct OfferedMethods {
    QHash<std::pair<QString, QString>, Statics::StaticMethod> methods;
};

float GroundArea(QVector3D a, QVector3D b, QVector3D c) {
    return Statics::triangleArea(a.x(), a.z(), b.x(), b.z(), c.x(), c.z());
}

}  // namespace

// ---------------------------------------------------------------- angles and lines

float Statics::GetAngle(float x1, float y1, float x2, float y2) {
    const float angle = qRadiansToDegrees(std::atan2(x2 - x1, y2 - y1));
    const float turned = angle < 0 ? angle + 360 : angle;
    return turned < 360 ? turned : 0;  // a hair below 0 is rounded up to 360
}

float Statics::GetRadian(float angle) {
    return angle * RadiansPerDegree;
}

QVector2D Statics::GetLineAimByAngle(float angle, float lineHeight) {
    return GetLineAimByRadian(GetRadian(angle), lineHeight);
}

QVector2D Statics::GetLineAimByRadian(float radian, float lineHeight) {
    return {std::sin(radian) * lineHeight, std::cos(radian) * lineHeight};
}

QVector2D Statics::GetLineAimByPoints(float x1, float y1, float x2, float y2, float lineHeight) {
    return GetLineAimByAngle(GetAngle(x1, y1, x2, y2), lineHeight);
}

QVector2D Statics::GetCirclePoint(QVector2D p, float r, float angle) {
    const float radian = GetRadian(angle);
    return {p.x() + std::cos(radian) * r, p.y() + std::sin(radian) * r};
}

// ---------------------------------------------------------------- the ground

std::vector<QVector3D> Statics::GetDistancePoints(QVector3D from, QVector3D to, float distance) {
    std::vector<QVector3D> points;
    if (distance > 0) {
        const int count = int(std::ceil((to - from).length() / distance + 0.5f));
        const QVector3D step = (to - from) / float(count);
        for (int i = 1; i < count; ++i)
            points.emplace_back(from.x() + step.x() * float(i), from.y(), from.z() + step.z() * float(i));
    }
    points.push_back(to);
    return points;
}

float Statics::triangleArea(float v0x, float v0y, float v1x, float v1y, float v2x, float v2y) {
    return std::abs(v0y * v2x + v0x * v1y + v1x * v2y - v0y * v1x - v1y * v2x - v0x * v2y) * 0.5f;
}

bool Statics::IsInTriangle(QVector3D point, QVector3D v0, QVector3D v1, QVector3D v2) {
    const float parts = GroundArea(v0, v1, point) + GroundArea(v1, v2, point) + GroundArea(v2, v0, point);
    return std::abs(GroundArea(v0, v1, v2) - parts) <= AreaTolerance;
}

bool Statics::PolygonSAT(const std::vector<QVector3D>& poly1, const std::vector<QVector3D>& poly2) {
    if (poly1.empty()) return false;
    QVector3D a = poly1.back();
    for (const QVector3D& b : poly1) {
        const bool reachesAcross = std::any_of(poly2.begin(), poly2.end(), [&](const QVector3D& p) {
            return (b.z() - a.z()) * (p.x() - a.x()) - (b.x() - a.x()) * (p.z() - a.z()) < 0;
        });
        if (!reachesAcross) return false;
        a = b;
    }
    return true;
}

// ---------------------------------------------------------------- calls by name

void Statics::OfferStaticMethod(const QString& className, const QString& methodName, StaticMethod method) {
    ProcessState::Of<OfferedMethods>().methods.insert({className, methodName}, std::move(method));
}

bool Statics::CallStaticMethod(const QString& className, const QString& methodName, const QVariantList& param) {
    const auto method = ProcessState::Of<OfferedMethods>().methods.value({className, methodName});
    if (method) method(param);
    return method != nullptr;
}

void Statics::CallPublicMethod(QObject& thisObj, const QString& methodName, const QVariantList& param) {
    constexpr int MostArguments = 10;
    const QMetaObject& type = *thisObj.metaObject();
    for (int i = 0; i < type.methodCount(); ++i) {
        const QMetaMethod method = type.method(i);
        if (method.methodType() != QMetaMethod::Method || method.access() != QMetaMethod::Public) continue;
        if (method.name() != methodName.toUtf8() || method.parameterCount() != param.size()) continue;
        if (param.size() > MostArguments) return;

        QVariantList given = param;
        std::array<QGenericArgument, MostArguments> arguments;
        bool fits = true;
        for (int place = 0; place < given.size(); ++place) {
            const QMetaType wanted = method.parameterMetaType(place);
            if (wanted != QMetaType::fromType<QVariant>()) fits = fits && given[place].convert(wanted);
            const void* value = wanted == QMetaType::fromType<QVariant>() ? &given[place] : given[place].constData();
            arguments[std::size_t(place)] = QGenericArgument(wanted.name(), value);
        }
        if (!fits) continue;
        std::apply([&](const auto&... all) { method.invoke(&thisObj, Qt::DirectConnection, all...); }, arguments);
        return;
    }
}

// ---------------------------------------------------------------- things that come with the game

const Asset* Statics::GetPrefab(const Assets& assets, const QString& path) {
    return assets.Find(QStringLiteral("template"), path);
}

Assets::Made Statics::GetPrefabClone(Assets& assets, const QString& path) {
    return assets.MakeNow(QStringLiteral("template"), path, [](QQuickItem&) {});
}

Assets::Made Statics::GetPrefabClone(Assets& assets, const Asset& clone) {
    return GetPrefabClone(assets, clone.address);
}

void Statics::Init() {
    ProcessState::Of<RoleIcons>().roleIconMapping.clear();
}

SpriteRef Statics::GetRoleIconSprite(int iconId) {
    auto& icons = ProcessState::Of<RoleIcons>().roleIconMapping;
    const auto known = icons.find(iconId);
    if (known != icons.end()) return known->second;
    return icons[iconId] = Canvas::Current().Art().Get(QStringLiteral("Icons/Role/%1").arg(iconId));
}

// ---------------------------------------------------------------- scrambling

void Statics::Xor(QByteArray& bs, const QByteArray& ks, qsizetype index) {
    if (ks.isEmpty() || index < 0 || index >= bs.size()) return;
    char* const bytes = bs.data() + index;
    for (qsizetype i = 0; i < bs.size() - index; ++i) bytes[i] = char(bytes[i] ^ ks[i % ks.size()]);
}

void Statics::SetXor(QByteArray& bs, qsizetype index) {
    Xor(bs, QByteArrayLiteral(OATHVANE_SCRAMBLE_KEY), index);
}

// ---------------------------------------------------------------- time stamps

qint64 Statics::ConvertDateTimeToInt(const QDateTime& time) {
    return time.toMSecsSinceEpoch();
}

QDateTime Statics::ConvertStringToDateTime(const QString& timeStamp) {
    bool isNumber = false;
    const qint64 milliseconds = timeStamp.toLongLong(&isNumber);
    if (!isNumber) throw Fault(QStringLiteral("\"%1\" is no time stamp").arg(timeStamp));
    return QDateTime::fromMSecsSinceEpoch(milliseconds);
}

qint64 Statics::GetNowTimeStamp() {
    return ConvertDateTimeToInt(QDateTime::currentDateTime());
}

}  // namespace Tessaryn
