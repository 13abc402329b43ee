#pragma once

#include "Tools/Pack/Figures/Print.h"

namespace Pack {

// One character in one form and pose, standing on its page: the feet on the ground, and all of it within the edges.
class Figure {
public:
    // What of the page a picture shows.
    enum class Framing {
        Whole,
        Bust, // from above the head down to the hips
        Head, // with its hat or horns
        Face,
        Eyes,
    };

    // The form is "Plain", "Tempered" or "Awakened"; the pose names a piece in Poses.pieces.
    Figure(const Pieces& inPieces, std::string_view inCharacter, std::string_view inForm, std::string_view inPose);

    Vec2 Face() const { return m_sketch.face * m_scale + m_shift; }
    Vec2 Crown() const; // of his hair: a hat rises above it
    // An <svg> element of that size, which can also stand within another drawing.
    std::string Picture(Framing inFraming, Vec2 inSize, Inking inInking = Inking::Colours,
                        std::string_view inPrefix = "m") const;

private:
    Engine::Rect viewOf(Framing inFraming, Vec2 inSize) const;

    Sketch m_sketch;
    float m_scale = 1; // from the sketch to the page
    Vec2 m_shift;
};

// An <svg> element of that size around the elements, which shows that part of them (from its upper left corner).
std::string SvgOf(std::string_view inElements, Vec2 inSize, const Engine::Rect& inView);

// What "<?figure Enrai Battle Awakened?>" in a drawing stands for: his page. Pose and form may be left out.
std::string FigureInDrawing(const std::filesystem::path& inContent, std::string_view inWords);

// Draws figures side by side into one picture, to look at. The words choose characters, forms and poses, and "Bust" or
// "Face" come closer; without any, all characters stand there in their plain form.
void DrawSheet(const std::filesystem::path& inContent, const std::filesystem::path& inPicture,
               std::span<const std::string> inWords);

}
