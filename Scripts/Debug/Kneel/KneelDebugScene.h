#pragma once

#include "Scripts/Debug/Kneel/KneelDebugData.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

struct RAnniversaryEffect;

// Holds a layout of the kneeling greeting and what to skip of it. It has no playback: starting it ends the program.
class KneelDebugScene final : public AbstractScene {
    COMPONENT(KneelDebugScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

    const Morvek::KneelDebugData& KneelDebugData() const { return m_kneelDebugData; }
    void ResetDebugSettings() { m_debugCanSkipVoice = m_debugCanSkipToBust = m_debugCanSkipToFace = false; }

private:
    static Task<> playKneelDebug(CancellationToken inToken);
    RAnniversaryEffect getAnniversaryEffect() const;
    static std::string getKneelDebugSettingJson() { return {}; }

    Morvek::KneelDebugData m_kneelDebugData;
    bool m_debugCanSkipVoice = true;
    bool m_debugCanSkipToBust = false;
    bool m_debugCanSkipToFace = false;
};

}
