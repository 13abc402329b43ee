#pragma once

#include "Engine/Maps/Mercator.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A smooth line through its points, on which distances can be walked. Each stretch between two points is measured in
// so many straight chords.
class CatmullRomCurve {
public:
    struct Point {
        Vector2d Position;
        bool IsNonCurve = false; // a corner: the line doesn't bend towards it
    };

    int PointCount() const { return int(m_points.size()); }
    const Point& GetPoint(int inIndex) const { return m_points.at(size_t(inIndex)); }
    const std::vector<Point>& GetPointList() const { return m_points; }
    void AddPoint(Vector2d inPosition, bool inIsNonCurve = false);
    void AddPoints(std::span<const Point> inPoints);
    void Clear();

    int Resolution() const { return m_resolution; }
    void SetResolution(int inResolution); // throws below 1
    bool IsLoop() const { return m_isLoop; }
    void SetLoop(bool inIsLoop);
    double TotalDistance() const { return m_totalDistance; }

    // At a part of the whole length, or at a length; both throw on a line without points. A loop goes round.
    Vector2d GetPosition(double inPart) const;
    Vector2d GetPositionByDistance(double inDistance) const;

private:
    struct Segment {
        std::vector<double> LengthList; // of its chords
        double CurveDistance = 0;
    };

    int segmentCount() const;
    int around(int inPoint) const { return (inPoint + PointCount()) % PointCount(); }
    Vector2d pointOn(int inSegment, double inPart) const;
    void measure(int inSegment);
    void measureAll();

    std::vector<Point> m_points;
    std::vector<Segment> m_segments; // the last one closes a loop
    int m_resolution = 20;
    bool m_isLoop = false;
    double m_totalDistance = 0;
};

}
