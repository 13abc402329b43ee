#pragma once

#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/GameObject.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {

// A screen of controls with the game's palette and sounds, and a finger that can do what Tap and Drag can't.
class ControlStage : public GameStage {
public:
    // The lines of a view, not indented: they stand on a sheet of paper that fills the screen.
    explicit ControlStage(std::string_view inControls);

    // Of the common interface bundles, by its path in Content/ without the extension.
    static GameObject& BundledView(std::string_view inPath);

    template<class T>
    T& Get(std::string_view inName)
    {
        return *Find(inName).GetComponent<T>();
    }
    // Keeps all that a stream sends.
    template<class T>
    const std::vector<T>& Record(const Observable<T>& inStream)
    {
        const auto values = std::make_shared<std::vector<T>>();
        m_records.push_back(values);
        inStream.Subscribe(Manager(), [values](const T& value) { values->push_back(value); });
        return *values;
    }

    Vec2 CentreOf(std::string_view inName); // in pixels
    // Each takes a frame.
    void Finger(InputEvent::Kind inKind, Vec2 inPixel);
    // Whether a sound effect plays; silences it.
    bool TakeSound();

private:
    std::vector<std::shared_ptr<void>> m_records;
};

}
