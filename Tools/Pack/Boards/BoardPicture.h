#pragma once

#include "Tools/Pack/Boards/BoardText.h"

namespace Pack {

// Paints a board as SVG: its land, water and roads, the scenery that its cells name, and trees wherever there is room.
// The squares are not in the picture; the game shows them.
class BoardPicture {
public:
    // With the drawings of this folder: Scenery.svg and the board's landscape.
    BoardPicture(const BoardText& inBoard, const std::filesystem::path& inParts);

    std::string Whole() const;
    Engine::Vec2 Size() const;
    // The roads that open with that status, on no ground.
    struct Overlay {
        Engine::Vec2 centre, size;
        std::string picture;
    };
    Overlay LaterRoads(int inStatus) const;
    std::string MapThumbnail() const; // around its leader's square
    std::string EraThumbnail() const; // from further away, under the sky

private:
    using Vec2 = Engine::Vec2;

    struct Line {
        Vec2 from, to;
        int status = 0;  // of a road; negative for one that isn't painted
        float width = 1; // of water, compared to what is near
    };

    struct Thing {
        std::string id;
        Vec2 foot;
        float scale = 1;
    };

    float horizon() const;
    float nearness(Vec2 inPlace) const;
    void traceWater();
    std::optional<float> springOf(int inColumn) const;
    void flow(Vec2 inFrom, Vec2 inTo, std::optional<float> inSpring);
    void confineWater(); // what is drawn on it, to where it is
    void traceRoads();
    void placeScenery();
    void plant();
    bool hasRoom(Vec2 inPlace, float inRoom) const;
    std::string pathOfRoads(int inStatus) const;
    std::string definitions(int inStatus) const;
    std::string paint() const;
    std::string thumbnail(Vec2 inCentre, float inWidth) const;
    static std::string cut(std::string_view inPainting, Vec2 inPixels, Vec2 inCentre, float inWidth);

    const BoardText& m_board;
    std::string m_drawings;
    std::vector<Line> m_water, m_roads;
    std::vector<Thing> m_things;
    std::string m_painting;
};

}
