#pragma once
#include <QDateTime>
#include <QVariant>
#include <QVector2D>
#include <QVector3D>
#include <functional>
#include <vector>

#include "engine/assets/Assets.h"

namespace Tessaryn {

/// Small helpers without a home of their own. Angles are in degrees unless a name says radian; 0 points up, 90 to the
/// right. Points of the ground have x and z, y is their height.
class Statics {
public:
    static constexpr QVector2D Resolution{};

    // ---- angles and lines

    /// From the first point to the second: at least 0, below 360.
    static float GetAngle(float x1, float y1, float x2, float y2);
    static float GetRadian(float angle);
    static QVector2D GetLineAimByAngle(float angle, float lineHeight);
    static QVector2D GetLineAimByRadian(float radian, float lineHeight);
    static QVector2D GetLineAimByPoints(float x1, float y1, float x2, float y2, float lineHeight);
    /// Here 0 points to the right, and angles grow counter-clockwise.
    static QVector2D GetCirclePoint(QVector2D p, float r, float angle);

    // ---- the ground

    /// Points on the way, at most `distance` apart, the last one being `to`. All but that one lie as high as `from`.
    static std::vector<QVector3D> GetDistancePoints(QVector3D from, QVector3D to, float distance);
    static float triangleArea(float v0x, float v0y, float v1x, float v1y, float v2x, float v2y);
    static bool IsInTriangle(QVector3D point, QVector3D v0, QVector3D v1, QVector3D v2);
    /// False when one of the first polygon's edges lies between them. The second one's edges are not looked at, so two
    /// that only nearly touch may count as overlapping.
    static bool PolygonSAT(const std::vector<QVector3D>& poly1, const std::vector<QVector3D>& poly2);

    // ---- calls by name

    using StaticMethod = std::function<void(const QVariantList& param)>;
    /// From now on `CallStaticMethod` reaches it. Nothing else can be called by its name.
    static void OfferStaticMethod(const QString& className, const QString& methodName, StaticMethod method);
    /// False when nothing of that name is offered.
    static bool CallStaticMethod(const QString& className, const QString& methodName, const QVariantList& param);
    /// Calls a public method that is marked `Q_INVOKABLE`, with so many arguments of such types. Nothing when there is
    /// none.
    static void CallPublicMethod(QObject& thisObj, const QString& methodName, const QVariantList& param);

    // ---- things that come with the game

    /// None when there is no such template.
    static const Asset* GetPrefab(const Assets& assets, const QString& path);
    /// None, after an error line, when it can't be made.
    static Assets::Made GetPrefabClone(Assets& assets, const QString& path);
    static Assets::Made GetPrefabClone(Assets& assets, const Asset& clone);

    /// Forgets the role icons.
    static void Init();
    /// Looked for once; one that is missing stays missing.
    static SpriteRef GetRoleIconSprite(int iconId);

    // ---- scrambling: whoever does it twice has the bytes as they were

    static void Xor(QByteArray& bs, const QByteArray& ks, qsizetype index);
    /// With the key of the build. Without one it changes nothing.
    static void SetXor(QByteArray& bs, qsizetype index);

    // ---- milliseconds since the beginning of 1970

    static qint64 ConvertDateTimeToInt(const QDateTime& time);
    /// In local time. A fault when the text is no number.
    static QDateTime ConvertStringToDateTime(const QString& timeStamp);
    static qint64 GetNowTimeStamp();
};

}  // namespace Tessaryn
