#pragma once

#include "Tools/Pack/Figures/Cast.h"
#include "Tools/Pack/Figures/Figure.h"

namespace Pack {

// One picture of a figure.
struct Shot {
    std::string_view pose;
    Figure::Framing framing = Figure::Framing::Whole;
    Vec2 size {Sketch::PAGE, Sketch::PAGE};
    Inking inking = Inking::Colours;
};

// How a template shows the whole picture of a pose. Whoever uses it gives the image its picture.
struct Mount {
    float size;
    // How far above the template's origin the face of a grown man is; a child's is somewhat lower. Without it, the
    // middle of the picture is there.
    std::optional<float> faceAbove;
    bool isFaceCentred = false; // from left to right; else the feet are
    bool hasHitMask = false;
    Vec2 pixels = Shot().size;   // of the picture, which the mask counts
    bool isPhotographed = false; // the portrait mode places him by his crown, and keeps that inside the picture
};

// Makes the files of one role, or finds them in the cache without drawing anything. Each function returns where its
// file lies.
class Studio {
public:
    Studio(const Pieces& inPieces, const Role& inRole); // which both outlive it

    std::filesystem::path Picture(const Shot& inShot, const Cache& inCache) const;
    // A piece that is drawn around the origin, 100 from there to each edge, with his colours and his motif.
    std::filesystem::path Emblem(std::string_view inPiece, float inSize, const Cache& inCache) const;
    std::filesystem::path Template(std::string_view inPose, const Mount& inMount, const Cache& inCache) const;

    // White brush lettering with an edge of ink.
    static std::filesystem::path NamePlate(std::string_view inName, std::string_view inLanguage, const Cache& inCache);

private:
    Figure figure(std::string_view inPose) const { return {m_pieces, m_character, m_form, inPose}; }
    std::filesystem::path render(std::string_view inWhich, const std::function<std::string()>& inDraw,
                                 const Cache& inCache) const;

    const Pieces& m_pieces;
    std::string m_character;
    std::string_view m_form;
    std::string m_source; // all that his files follow from
};

}
