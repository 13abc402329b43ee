/*
 * Turns a tileset id and a tile into the address of a picture, and fetches it through the game's
 * one tile source. The beginning and the domain of the id decide between three forms of address.
 * FetchData joins the two halves and needs MapboxAccess to be configured first.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/MorvekRaster.h"

#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxAccess.h"

namespace Morvek {

namespace {

constexpr std::string_view SERVICE_PREFIX = "mapbox://";

std::string morvekUrl(CanonicalTileId inTileId, const std::string& inTilesetId, const char* inEnd)
{
    // Guards the two public makers, which can be called with any id. MakeUrl has checked already
    // when it comes here.
    if (!MorvekRaster::IsMorvekServerURL(inTilesetId))
        throw std::invalid_argument("TilesetId is not MorvekServerURL! (inTilesetId)");
    return Format("{}/{}{}", inTilesetId, inTileId.ToString(), inEnd);
}

std::string serviceUrl(CanonicalTileId inTileId, std::string_view inTilesetId, bool inIsRetina)
{
    return Format("{}/styles/{}/{}{}.png?access_token={}", MorvekConf::MapServiceUrl(),
                  inTilesetId.substr(SERVICE_PREFIX.size()), inTileId.ToString(), inIsRetina ? "@2x" : "",
                  MapboxAccess::Configuration().AccessToken);
}

// "https://maps.example/{z}/{x}/{y}{r}.png"
std::string classicUrl(CanonicalTileId inTileId, std::string inPattern, bool inIsRetina)
{
    const std::pair<const char*, std::string> VALUES[] {{"{z}", std::to_string(inTileId.z)},
                                                        {"{x}", std::to_string(inTileId.x)},
                                                        {"{y}", std::to_string(inTileId.y)},
                                                        {"{r}", inIsRetina ? "@2x" : ""}};
    for (const auto& [place, value] : VALUES)
        inPattern = Strings::Replace(inPattern, place, value);
    return inPattern;
}

}

bool MorvekRaster::IsMorvekServerURL(std::string_view inTilesetId)
{
    if (!inTilesetId.starts_with("https://") && !inTilesetId.starts_with("http://"))
        return false;
    const size_t domain = inTilesetId.find(MorvekConf::TileDomain());
    return domain != std::string_view::npos && domain > 0;
}

std::string MorvekRaster::MakeMorvekRaster(CanonicalTileId inTileId, const std::string& inTilesetId)
{
    return morvekUrl(inTileId, inTilesetId, ".png");
}

std::string MorvekRaster::MakeMorvekRetinaRaster(CanonicalTileId inTileId, const std::string& inTilesetId)
{
    return morvekUrl(inTileId, inTilesetId, "@2x.png");
}

std::string MorvekRaster::MakeUrl(CanonicalTileId inTileId, const std::string& inTilesetId, bool inIsRetina)
{
    if (inTilesetId.starts_with(SERVICE_PREFIX))
        return serviceUrl(inTileId, inTilesetId, inIsRetina);
    // Must come before the plain pattern, which accepts any text: an id of the game's own servers
    // has no places to fill in and would come back without its tile.
    if (IsMorvekServerURL(inTilesetId))
        return (inIsRetina ? MakeMorvekRetinaRaster : MakeMorvekRaster)(inTileId, inTilesetId);
    return classicUrl(inTileId, inTilesetId, inIsRetina);
}

Task<std::shared_ptr<const Bytes>> MorvekRaster::FetchData(CanonicalTileId inTileId, std::string inTilesetId,
                                                           CancellationToken inToken)
{
    constexpr bool IS_RETINA = true; // every phone's screen is fine enough to show it
    // The address is made at the call, not when the task is awaited. The source gets the tileset
    // and the tile beside it, and the file cache is keyed by those two, so a new token doesn't
    // make kept tiles useless.
    return MapboxAccess::Tiles().Get(inTilesetId, inTileId, MakeUrl(inTileId, inTilesetId, IS_RETINA), inToken);
}

}
