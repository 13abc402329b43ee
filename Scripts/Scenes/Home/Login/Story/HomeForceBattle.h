#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// The battle that a raid forces on the castle. It is fought within the story scenes that the server names, and home is
// loaded anew afterwards. For a player who declines, the visit goes on.
class HomeForceBattle final : public AbstractHomeLoginProcess {
public:
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;
    Task<JsonValue> ask(CancellationToken inToken);
    Task<> playVoice(CancellationToken inToken);
    Task<> setOut(CancellationToken inToken);

    Ref<GameObject> m_popupPrefab;
    Ref<GameObject> m_questStartAnimationPrefab;
    Ref<AudioClip> m_questStartSe;
    Ref<AudioClip> m_sallyVoice; // of a rescue only
};

}
