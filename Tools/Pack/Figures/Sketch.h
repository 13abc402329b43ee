#pragma once

#include "Tools/Pack/Figures/Outlines.h"

namespace Pack {

class Pieces;

// A colour, or a cloth of that colour.
struct Paint {
    Engine::Color color;
    std::string pattern;              // a key of Sketch::patterns
    std::optional<Engine::Color> hem; // what it fades into at its lower end
    float patternAlpha = 1;

    Paint InShade() const;

    static Engine::Color Darker(Engine::Color inColor);
    static Engine::Color Lighter(Engine::Color inColor);
    // Dark cloth shows no shadows: where the light falls on its folds and edges, it shines.
    static bool IsDark(Engine::Color inColor);
    static Engine::Color Glimmer(Engine::Color inColor);
};

// One thing on the page.
struct Mark {
    enum class Kind {
        Shape, // outlined and shaded; it casts a shadow
        Trim,  // finely outlined
        Flat,
        Spark, // lies over the shadow that the next mark casts on it
        Glow,  // fades towards its edge
    };

    Kind kind = Kind::Flat;
    int layer = 0;
    Paint paint;
    std::vector<Outline> outlines;    // which add up
    std::optional<float> shade, cast; // how wide these are, where its size shouldn't decide
    Engine::Color shadow;             // which it casts
    std::vector<Mark> within;         // seen only inside it
};

// A drawing, before it is printed.
struct Sketch {
    static constexpr float PAGE = 1024;   // its width and height
    static constexpr float GROUND = 1000; // from its top
    static constexpr int BACKDROP = 0;    // the layer that is behind the figure and no part of it
    using Values = std::map<std::string, std::string, std::less<>>;

    // A square of cloth, drawn 100 wide.
    struct Pattern {
        float size;
        std::vector<Mark> marks;
    };

    // Follows the steps of a piece, which begins with the given values. Throws Mistake.
    static Sketch Of(const Pieces& inPieces, std::string_view inPiece, Values inValues);

    std::vector<Mark> marks; // from back to front
    std::map<std::string, Pattern> patterns;
    Values values;             // as they were at the end
    int thingLayer = BACKDROP; // what the hands hold
    Vec2 face;                 // between the eyes: the joint "head"
    float faceSize = 1;        // its scale
};

}
