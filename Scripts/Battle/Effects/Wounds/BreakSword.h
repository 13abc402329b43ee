#pragma once

#include "Engine/Tasks/Routine.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Engine {
class Camera;
class FallingBody;
class Material;
class Text;
class Texture;
}

namespace Morvek {

// The scene in which a sword breaks. A rig of its own draws him into a texture; shards show that texture, turn grey and
// white, and fall. Views: Attack/Break.

class AnimationVoice;

// The sword as shards, each a FallingBody named "Piece" and its place in the order in which they fall. Its graph calls
// StartEffect, and has BreakStateBehaviour on the state in which they do.
class BreakEffectBehaviour final : public Component {
    COMPONENT(BreakEffectBehaviour, Component)

public:
    static constexpr float BREAK_SECOND = 1.2f; // from the first shard to the last

    void Initialize();
    void SetMainTexture(Ref<Texture> inTexture);

    void Run(); // starts its graph
    void StartEffect() { StartRoutine(fadeToWhite()); }
    void BreakEffect() { StartRoutine(shatter()); }
    void BreakFinish();

    float GravityScale = 1;
    Ref<Material> CharacterMaterial; // with _Gray and _White

private:
    void onDestroy() override;
    Routine fadeToWhite();
    Routine fade(const char* inParameter);
    Routine shatter();

    std::vector<Ref<FallingBody>> m_partsArray;
    Ref<Material> m_ownMaterial;
};

// The rig: a camera with a texture as its target, and a canvas that only this camera sees.
class BreakSwordRender final : public Component {
    COMPONENT(BreakSwordRender, Component)

public:
    static constexpr const char* LAYER = "JovRenderTexture";

    // Returns the texture in which the figure is seen.
    Ref<Texture> InitBreakSwordRender(const BattleFigure& inFigure);

private:
    Ref<Camera> m_camera;
    Ref<GameObject> m_content;
};

// Drives the scene. "Start" begins its graph, which waits for "IsTalkOver" and ends in a state with EndBreakAnimSmb.
class BreakSword final : public Component {
    COMPONENT(BreakSword, Component)

public:
    // Done when his last words are over; the scene goes on by itself.
    Task<> InitializeBreak(BattleFigure inFigure, float inTalkTime, CancellationToken inToken);
    void Run() { Sword->Run(); } // for its clip
    void DestroyRenderTexture();

    Ref<BreakEffectBehaviour> Sword;
    std::function<void()> EndDelegate;

private:
    void onDestroy() override { DestroyRenderTexture(); }

    Ref<GameObject> m_breakSwordRenderPrefab;
    Ref<GameObject> m_breakSwordRender; // outside the scene's canvas
};

class BreakSwordCanvas final : public Component {
    COMPONENT(BreakSwordCanvas, Component)

public:
    Ref<AnimationVoice> BreakVoiceObject;
    Ref<GameObject> Words; // hidden until there are some
    Ref<Text> LastWords;
};

}
