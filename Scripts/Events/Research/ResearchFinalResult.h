#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Ground.h"
#include "Scripts/Events/Research/BaseVoiceData.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class RectTransform;
}

namespace Morvek {

struct ResearchFinalResultArguments : Counted {
    bool IsClear = false;
    std::optional<BaseVoiceData> CutinVoice; // of a failure, after the tap
    Ref<Sprite> StampClearSprite;            // on every row
    Ref<Sprite> StampBigSprite;
    Ref<Sprite> StampTotalSprite;
    Ref<AudioClip> ResultSE;
};

// Of the surveys that end with a boss's own scenes and, when he has won, his voice.
struct BossFinalResultArguments final : ResearchFinalResultArguments {
    std::vector<int> SceneIdList; // once the belt has gone
};

// What a survey has come to: a belt slides in, each of its rows is stamped, then the whole. The variants write the rows
// and tell their stories between the steps. Its view gives the times, in seconds.
class ResearchFinalResult : public Component {
    COMPONENT(ResearchFinalResult, Component)
public:
    // Done when the tap is awaited. OnAnimationComplete tells when everything is over.
    Task<> PlayEffect(Shared<ResearchFinalResultArguments> inArguments, CancellationToken inToken);
    std::function<void()> OnAnimationComplete;

    // One after another. The screen stays dark after each, unless it is to come back.
    static Task<> PlayRecollection(std::vector<int> inSceneIds, bool inIsAfterFadeIn, CancellationToken inToken);

protected:
    // ---- A variant's own.
    virtual void setupBeltContents();
    virtual Task<> playRecollectionBeforeResultTelop(CancellationToken inToken) { return {}; }
    virtual Task<> playRecollectionBeforeDisappearResultTelop(CancellationToken inToken) { return {}; }
    virtual bool isLossRecollectionAvailable() const { return false; } // the one above, also for a failure
    virtual Task<> playRecollectionAfterDisappearResultTelop(CancellationToken inToken) { return {}; }

    Task<> playBossScenes(CancellationToken inToken); // of BossFinalResultArguments; they end the music
    static void stamp(const std::vector<Ref<Image>>& inImages, const Ref<Sprite>& inStamp);

    std::vector<Ref<Image>> m_textContentsStampImageArray;     // one for each row,
    std::vector<Ref<Image>> m_textContentsStampMaskImageArray; // and what bursts from under it
    std::vector<Ref<Image>> m_bigStampImageArray;
    std::vector<Ref<Image>> m_totalStampImageArray; // the stamp and its mask
    Shared<ResearchFinalResultArguments> m_resultArgumentsClass;

private:
    void awake() override;
    void hideBeltContents();
    Task<> moveBelt(float inX, bool inIsComing, CancellationToken inToken);
    Task<> pressStamp(Ref<Image> inStamp, Ref<Image> inMask, float inScale, float inPressTime, float inBurstTime,
                      CancellationToken inToken) const;
    Task<> afterTap(CancellationToken inToken);

    float m_beltFadeinTime = 0.4f, m_afterBeltWaitTime = 0.2f, m_beltFadeinStartPos = GROUND_WAY_OUT;
    float m_textContentsFadeinTime = 0.3f, m_afterTextContentsWaitTime = 0.3f;
    float m_textContentsStampFadeinTime = 0.15f, m_textContentsStampMaskFadeinTime = 0.25f;
    float m_textContentsStampLargeScale = 2, m_afterTextContentsStampWaitTime = 0.05f;
    float m_beforeTotalStampWaitTime = 0.4f;
    float m_totalStampFadeinTime = 0.2f, m_totalStampMaskFadeinTime = 0.4f, m_totalStampLargeScale = 2.4f;
    Ref<RectTransform> m_beltRect;
    Ref<CanvasGroup> m_textContentsCG;
    Ref<Button> m_tapButton;
    Ref<GameObject> m_tapHintGO;
};

}
