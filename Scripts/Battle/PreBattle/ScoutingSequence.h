#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Sprite;
}

namespace Morvek {

class MathSinScript;

// The first half of PreBattle: the leader gives the order, a light searches the dark, and a cut-in tells what it found.
class ScoutingSequence final : public Component {
    COMPONENT(ScoutingSequence, Component)

public:
    static std::string LetteringPath(std::string_view inName); // in the current language

    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inLeaderSerialId,
                      BattleData::FormationIdEnum inEnemyFormation);
    Task<> Play(SpeedStream inSpeed, CancellationToken inToken); // after that has loaded

    GameObject& SearchLightGO() const;

private:
    Shared<Sequence> playLeader(SpeedStream inSpeed);
    void playOrder(SpeedStream inSpeed);
    Task<> search(CancellationToken inToken);
    void layOutResult();
    Shared<Sequence> playResult(SpeedStream inSpeed);

    Ref<CanvasGroup> m_leaderContentParentCG;
    Ref<Image> m_cutInBackgroundImage;
    Ref<CanvasGroup> m_cutInTextCG;
    Ref<MathSinScript> m_searchLight;
    Ref<GameObject> m_searchResultGO;
    Ref<Image> m_searchResultBackgroundImage;
    Ref<CanvasGroup> m_resultTextAreaCG;
    Ref<RectTransform> m_resultTextAreaRT; // as wide as its two pictures
    Ref<Image> m_resultTextImage, m_formationNameImage;

    bool m_isSearchSuccess = false;
    Ref<GameObject> m_characterPrefab;
    Ref<Sprite> m_characterSprite, m_resultSprite, m_formationNameSprite;
    Ref<AudioClip> m_scoutVoice;
};

}
