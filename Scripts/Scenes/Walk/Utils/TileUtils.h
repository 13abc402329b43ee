#pragma once

#include "Scripts/Scenes/Walk/Utils/Grid2dInt.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

// Where tiles of 256 pixels begin and end on the flat picture of the earth. Places are in degrees.
namespace TileUtils {
constexpr int TILE_PIXEL_SIZE = 256;
constexpr int TILE_PIXEL_SIZE_HALF = 128;
constexpr double LATITUDE_LIMIT = 85.05112878; // the picture's upper and lower edge

double TileXToLng(int inX, int inZoom); // the western edge
double LngPerTile(int inBaseX, int inZoom);
double TileYToLat(int inY, int inZoom); // the northern edge
double LatPerTile(int inBaseY, int inZoom);
int LngToTileX(double inLng, int inZoom);
int LatToTileY(double inLat, int inZoom);
int LngToPixelX(double inLng, int inZoom);
int LatToPixelY(double inLat, int inZoom);
Point2dInt LngLatToPixel(LatLng inLatLng, int inZoom);

// The course that leads there without turning, 0 to 360, clockwise from north. Not a number for one and the same place.
double RhumbBearingTo(LatLng inP0, LatLng inP1);
double Wrap360(double inDegrees);
}

}
