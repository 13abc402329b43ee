#pragma once

namespace Engine {

class GameObject;

// Something of an object that clips can move, as one number: "x", "alpha", "scale". Whoever owns the thing that is
// moved registers it here.
struct AnimatedProperty {
    float (*get)(GameObject& inObject);
    void (*set)(GameObject& inObject, float inValue);

    static const AnimatedProperty* Find(std::string_view inName);
    static std::vector<std::string_view> Names();
    static bool Register(const char* inName, AnimatedProperty inProperty);
};

}
