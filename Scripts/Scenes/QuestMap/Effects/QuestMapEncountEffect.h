#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Sprite;
}

namespace Morvek {

class Asset;
class SwordBaseData;

// The cut-in with which the party's leader meets an enemy. Its assets are loaded anew for each encounter.
class QuestMapEncountEffect final : public Component {
    COMPONENT(QuestMapEncountEffect, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const std::string& inBossVoicePath, bool inIsPowerfulAppear,
                      const SwordBaseData& inLeader);
    // Afterwards the board is gone, until the setter's ResetBackGroundMap.
    Task<> StartEncountEffect(bool inIsPowerful, CancellationToken inToken);

private:
    Ref<GameObject> m_prefab;
    Ref<GameObject> m_characterPrefab;
    Ref<Sprite> m_characterSprite;
    Ref<AudioClip> m_bossVoiceClip;
};

}
