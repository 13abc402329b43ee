/*
 * Declares the button of one enemy squad. The owner calls Initialize, then Setup, then FadeIn, and
 * listens for clicks; the highlight under the pointer is handled inside.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidQuestTopUISettings.h"
#include "Scripts/MasterData/EventSettings.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class SwordHelper;

// One squad of enemies before the chosen line. View: Squad in the raid's folder.
class RaidEnemySquadButton final : public Component, public IPointerEnter, public IPointerExit {
    COMPONENT(RaidEnemySquadButton, Component)
public:
    using EnemyData = EventSettings::SettingsColumnForRaid::EnemyData;

    using TweenSettings = RaidQuestTopUISettings::EnemySquadButtonTweenSettings;

    void Initialize(GameObject& inThumbnailPrefab, const TweenSettings& inTweenSettings);
    // Overwrites all that an earlier squad left, so the button can be reused. The background
    // colour is the caller's choice.
    void Setup(const EnemyData& inEnemy, int inLayerNum, Color inBackgroundColor);

    Shared<Tween> FadeIn(int inDelayMultiplier) const; // it can be pressed when it is there
    Shared<Tween> FadeOut() const;
    const Observable<Unit>& ButtonOnClickObservable() const;
    // Set by Setup. The click signal is empty, so the owner reads here which squad was pressed.
    int LayerNum = 0;

    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;

private:
    void awake() override;

    Ref<SwordHelper> m_swordHelper;
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Button> m_button;
    Ref<Image> m_buttonImage;
    Ref<Text> m_squadNameText, m_levelText;
    Ref<GameObject> m_hoverGO;

    // Empty until Initialize; both fades read it.
    TweenSettings m_tweenSettings;
};

}
