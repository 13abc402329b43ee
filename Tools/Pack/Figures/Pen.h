#pragma once

#include "Tools/Pack/Figures/Sketch.h"

namespace Pack {

// What the words of a step mean where the step stands: its values, colours and points. Whatever can't be read is a
// std::runtime_error.
class Pen {
public:
    // Brings the points of a piece onto the page.
    struct Frame {
        std::function<Vec2(Vec2)> place = std::identity();
        float scale = 1; // of widths and radii
        float turn = 0;  // degrees, clockwise
    };
    // What holds for the steps under another.
    struct Scope {
        Frame frame;
        int side = 0; // -1 left, 1 right, as they are seen
        int layer = 0;
    };

    explicit Pen(Sketch::Values inValues) : values(std::move(inValues)) { }

    // Within "left" and "right", values and joints are those of that side.
    std::string Sided(std::string_view inName) const;
    const std::string* Find(std::string_view inName) const;
    // With each "$name" replaced by its value.
    std::string Fill(std::string_view inWord) const;
    float Mirror() const { return scope.side < 0 ? -1 : 1; }

    // "#c83", or the name of a value that holds it; "coat-" is darker, "coat+" lighter, "coat/0.5" half clear.
    Engine::Color ColorOf(std::string_view inWord) const;
    // Follows names up to the text of a colour or a cloth.
    std::string_view Resolve(std::string_view inWord) const;

    void SetJoint(std::string_view inName, Frame inFrame) { m_joints[Sided(inName)] = std::move(inFrame); }
    bool HasJoint(std::string_view inName) const { return m_joints.contains(inName); }
    Frame Joint(std::string_view inName) const;

    // "chest: 10,20 30,40,8! ~0,90": points in the frame of a joint, with a radius, as a corner, hanging. A radius
    // holds until another is given.
    std::vector<Knot> KnotsOf(std::span<const std::string> inWords, float inRadius = 0) const;
    // The frame that such words end in.
    Frame FrameOf(std::span<const std::string> inWords) const;

    static float Number(std::string_view inWord);
    // "3,4"; one number stands for both.
    static Vec2 Pair(std::string_view inWord);

    Scope scope;
    Sketch::Values values;

private:
    Vec2 hanging(Vec2 inAnchor, Vec2 inOffset) const;

    std::map<std::string, Frame, std::less<>> m_joints;
};

}
