#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Engine {
class InputField;
}

namespace Morvek {

// The developers' own scenes: "./play --tool NAME" opens Content/Debug/NAMEDebug.scene. The released game links nothing
// of this folder, and the scenes are packed into a file of their own that no server hands out.
class DebugTools {
public:
    static std::vector<std::string> Names();
    // Throws, with the names that there are, for any other.
    static void CheckName(const std::string& inName);
    // In place of the present scene, for a player who has logged in. The back key leads home from there.
    static void Open(const std::string& inName);

    // What is typed there; none unless it is a whole number of 32 bits.
    static std::optional<int> NumberIn(const InputField& inField);
};

// Which tool a QuickStart opens at MorvekScene::BattleResultDebug, the identifier that all of them share.
struct DebugToolArguments final : SceneArguments {
    explicit DebugToolArguments(std::string inName) : Name(std::move(inName)) { }

    const std::string Name;
};

// The controller of a tool whose components work by themselves.
class PlainDebugScene final : public AbstractScene {
    COMPONENT(PlainDebugScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
};

}
