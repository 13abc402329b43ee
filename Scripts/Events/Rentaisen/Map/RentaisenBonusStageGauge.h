#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

struct RentaisenBonusStageGaugeArgument {
    int InitGauge = 0;
    int MaxGauge = 0;               // as many points fill it
    bool IsShowMaxTelop = false;    // when it begins full
    bool IsShowInit = false;        // otherwise it waits beside the screen
    bool IsOverIconOnGauge = false; // where the view says, and not beside the points
    bool IsPositionCenter = false;  // while none is over
};

// The points that lead to the bonus stage, and how many there are beyond them. Points are given to those who fly there
// before they are filled. View: SeasonType/*/Gauge/BonusStageGauge.
class RentaisenBonusStageGauge final : public Component {
    COMPONENT(RentaisenBonusStageGauge, Component)
public:
    struct PointStruct {
        Ref<GameObject> PointParentGo; // shown when the point is filled
        Ref<Image> PointImage, PointMaskImage;
        Ref<Sprite> ColorPointSprite; // when all are

        RECORD(PointStruct, PointParentGo, PointImage, PointMaskImage, ColorPointSprite)
    };

    void Initialize(const RentaisenBonusStageGaugeArgument& inArgument);

    RectTransform& GetCurrentPointRT(); // the next to fly to
    Task<> SetGaugePointSetEffect(std::function<void()> inCallback, CancellationToken inToken);
    Task<> SetGaugeMaxEffect(CancellationToken inToken); // once, when it has become full
    // It slides in or out: at the battle's speed in a battle.
    Task<> SetFadeEffect(bool inIsShowGauge, bool inIsBattle, bool inIsSkip, CancellationToken inToken);

private:
    void showOver();
    Task<> fillNextPoint(CancellationToken inToken);

    Ref<RectTransform> m_contentsRT;
    std::vector<PointStruct> m_pointStructList;
    Ref<CanvasGroup> m_pointMaxTelopCG, m_mainCG;
    Ref<Image> m_pointMaxMaskImage;
    Ref<RectTransform> m_gaugeContentsRT, m_overIconRT;
    Ref<Text> m_overIconText;
    OptionalRef<AudioClip> m_pointGetSetSE;
    Vec2 m_overPosOnGauge;
    float m_gaugeFadeTime = 0.3f, m_gaugeFadeStartPos = -600;
    float m_pointMaskFadeinTime = 0.25f, m_pointMaskScale = 1.8f, m_getOverPointWaitTimeIfNoSe = 0.2f;
    float m_changePointSpriteTime = 0.04f, m_pointMaxMaskScale = 1.15f, m_pointMaxMaskFadeinTime = 0.35f;
    float m_pointMaxTelopFadeinTime = 0.2f, m_afterPointMaxTelopWaitTime = 0.8f;

    int m_maxGauge = 0;
    int m_currentPoint = 0;      // given to those who fly there,
    int m_currentGaugePoint = 0; // and filled
    int m_currentOverPoint = 0;
    bool m_isFinishMaxEffect = false;
};

}
