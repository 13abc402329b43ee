#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Engine {
class AudioClip;
class GameObject;
}

namespace Morvek {

class Asset;
struct QuestMapArguments;

// A party sets out: its soldiers march across the screen and its leader speaks while the server is asked.
class SortieMarch final : public Counted {
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void PlaySe() const; // when the start button is pressed

    // Done when the animation and the request both are. The animation stays until the scene changes, unless one fails.
    // Without a voice of the event's, the leader of the party speaks.
    Task<> March(Task<> inRequest, Ref<AudioClip> inStartEventVoice, PartyPlace inParty, CancellationToken inToken);
    static void OpenQuestMap(Shared<QuestMapArguments> inArguments);

    bool IsAnimationAwaited = false; // also when the leader has finished before; otherwise the voice alone counts

private:
    Task<> playSallyAnimation(Ref<AudioClip> inStartEventVoice, PartyPlace inParty, CancellationToken inToken);

    Ref<AudioClip> m_questStartSe;
    Ref<GameObject> m_questStartAnimationPrefab;
};

}
