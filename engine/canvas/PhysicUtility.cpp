/*
 * Builds a quadratic curve between two points: their middle is lifted to a control point, and the
 * curve is sampled at even steps of t.
 */
#include "engine/canvas/PhysicUtility.h"

namespace Tessaryn::PhysicUtility {

std::vector<QVector3D> GetBezier(QVector3D startPoint, QVector3D endPoint, int segmentNum, float offset) {
    return GetBeizerList(startPoint, CalcControlPos(startPoint, endPoint, offset), endPoint, segmentNum);
}

QVector3D CalcControlPos(QVector3D startPos, QVector3D endPos, float offset) {
    const QVector3D way = endPos - startPos;
    const QVector3D up(0, 1, 0);
    // The part of "up" that is square to the way. From (0,0,0) to (10,0,0) with offset 2 the
    // control point is (5,2,0); the curve itself rises half as far, to y = 1.
    const QVector3D lift = QVector3D::crossProduct(way, QVector3D::crossProduct(up, way)).normalized();
    return (startPos + endPos) * 0.5F + lift * offset;
}

std::vector<QVector3D> GetBeizerList(QVector3D startPoint, QVector3D controlPoint, QVector3D endPoint, int segmentNum) {
    std::vector<QVector3D> points{startPoint};
    for (int i = 1; i <= segmentNum; ++i)
        points.push_back(CalculateCubicBezierPoint(float(i) / float(segmentNum), startPoint, controlPoint, endPoint));
    return points;
}

QVector3D CalculateCubicBezierPoint(float t, QVector3D p0, QVector3D p1, QVector3D p2) {
    return p0 * ((1 - t) * (1 - t)) + p1 * (2 * (1 - t) * t) + p2 * (t * t);
}

}  // namespace Tessaryn::PhysicUtility
