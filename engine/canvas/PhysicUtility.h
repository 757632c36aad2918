#pragma once
#include <QVector3D>
#include <vector>

namespace Tessaryn::PhysicUtility {

/// The aiming arrow's way: `segmentNum` + 1 points from start to end, lifted off the straight line by `offset`.
std::vector<QVector3D> GetBezier(QVector3D startPoint, QVector3D endPoint, int segmentNum, float offset);

/// The middle of the two points, moved off the line between them towards "up"; not moved when the line is upright.
QVector3D CalcControlPos(QVector3D startPos, QVector3D endPos, float offset);

std::vector<QVector3D> GetBeizerList(QVector3D startPoint, QVector3D controlPoint, QVector3D endPoint, int segmentNum);

/// A point of the curve that leaves p0 towards p1 and comes to p2 from there; t from 0 to 1.
QVector3D CalculateCubicBezierPoint(float t, QVector3D p0, QVector3D p1, QVector3D p2);

}  // namespace Tessaryn::PhysicUtility
