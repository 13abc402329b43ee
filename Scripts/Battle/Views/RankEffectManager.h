#pragma once

#include "Engine/Animation/Curve.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Sortie/BattleData.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Material;
class Sequence;
class Sprite;
}

namespace Morvek {

// The banner that announces how a battle went, at the player's battle speed. View: QuestResult/BattleResultEffect.
//     banner.SetRankAssets(the sprite of GetRankAssetPath(rank));  banner.Initialize(whenOver);
//     banner.StartEffect(rank);
class RankEffectManager final : public Component {
    COMPONENT(RankEffectManager, Component)

public:
    struct TweenData {
        float BackgroundInTime = 0, ResultLoseInTime = 0, ResultWinInTime = 0, ResultRankInTime = 0;
        float ResultLightEffectViewTime = 0, ResultRankLightEffectTime = 0, EffectEndWaitTime = 0;

        RECORD(TweenData, BackgroundInTime, ResultLoseInTime, ResultWinInTime, ResultRankInTime,
               ResultLightEffectViewTime, ResultRankLightEffectTime, EffectEndWaitTime)
    };
    struct RankResourcesData {
        int RankId = 0; // a BattleData::Rank
        Ref<Sprite> BackgroundSprite;
        OptionalRef<Sprite> RankSprite; // the emblem
        Ref<AudioClip> ResultSE;

        RECORD(RankResourcesData, RankId, BackgroundSprite, RankSprite, ResultSE)
    };

    // Of the lettering, in the current language.
    static std::string GetRankAssetPath(int inRank);
    static std::string GetDeffenssiveRankFileName(int inRank) { return Format("ResultRank_{}", inRank); }
    static std::string GetDeffenssiveRankTextFileName(bool inIsTelop);

    void SetRankAssets(Ref<Sprite> inSprite) { m_resultSprite = inSprite; } // for one announcement
    void Initialize(std::function<void()> inCallback);
    void StartEffect(int inRank); // throws for a rank that the view lacks

private:
    void reset(const RankResourcesData& inResources);
    Task<> play(RankResourcesData inResources, CancellationToken inToken);
    Shared<Sequence> makeSequence();
    void appendLettering(Sequence& ioSequence, float inSeconds);
    void appendWin(Sequence& ioSequence);
    void appendFlash(Sequence& ioSequence);
    void startSparkles();
    void stopSparkles();

    TweenData m_tweenData;
    std::vector<RankResourcesData> m_resourcesList;
    Ref<Image> m_backgroundImage; // with a canvas group over all the rest
    Ref<RectTransform> m_wrapperRT;
    Ref<Image> m_resultImage;
    Curve m_resultImageAC, m_rankAC;
    Ref<Material> m_resultOverlayMaterial; // adds its colour
    Ref<Image> m_resultLightEffectImage;
    Ref<GameObject> m_rankWrapGO;
    Ref<CanvasGroup> m_rankBackgroundCG;
    Ref<Image> m_rankImage;
    Ref<GameObject> m_rankLightEffectPrefab;
    std::vector<Vec2> m_rankLightEffectPositionArr;

    Ref<Sprite> m_resultSprite;
    Ref<CanvasGroup> m_backgroundCG;
    std::vector<Ref<GameObject>> m_rankLightEffectGOList;
    std::function<void()> m_callback;
    CancellationSource m_playing;
};

}
