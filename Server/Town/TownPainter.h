#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Maps/Mercator.h"
#include "Server/Core/Common.h"
#include "Server/Town/TownPlan.h"

namespace LocalServer {

// Draws squares of the town's map. Any thread may ask.
class TownPainter {
public:
    enum class Light { Morning, Afternoon, Evening, Night };

    explicit TownPainter(TownPlan inPlan);

    // As a PNG file, with so many pixels a side. Beyond the town lies plain land.
    Bytes Draw(CanonicalTileId inTile, int inPixels, Light inLight, Language inLanguage) const;

private:
    class Sheet;

    const TownPlan m_plan;
    const Vector2d m_middle;                            // in metres on the flat earth
    const std::vector<std::vector<double>> m_crossings; // along each of the plan's things, in decimetres
};

}
