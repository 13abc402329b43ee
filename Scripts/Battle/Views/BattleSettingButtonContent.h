#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/CacheManager/KeptSprites.h"

namespace Engine {
class Button;
class Image;
class Text;
class Toggle;
}

namespace Morvek {

class VisibleAnimator;

// The two buttons at the edge of a battle: its speed, and whether formations are chosen by themselves. Both are kept on
// the device. In the main tutorial they never show. View: UI/Button/BattleSettingButtonContent.
class BattleSettingButtonContent final : public Component {
    COMPONENT(BattleSettingButtonContent, Component)

public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // After that has loaded. It is hidden until ShowAnimation.
    Task<> Initialize(bool inIsFormationToggleView, bool inIsMainTutorialAvailable, CancellationToken inToken);

    Task<> ShowAnimation(CancellationToken inToken);
    Task<> HideAnimation(CancellationToken inToken);
    void SetActive(bool inIsActive); // at once, for an effect that takes the whole screen

    const Observable<bool>& ChangeFormationAutoAsObservable() const;

private:
    void changeSpeed();
    void changeFormationAuto(bool inIsAuto);
    void showSetting();

    bool m_isMainTutorialAvailable = false;
    Ref<Toggle> m_formationToggle;
    Ref<Text> m_formationToggleText;
    Ref<Button> m_speedUpButton;
    Ref<Image> m_arrowImage;
    Ref<Text> m_battleSpeedText;
    Ref<VisibleAnimator> m_visibleAnimator;
    Ref<GameObject> m_showHideContentGO;
    std::map<BattleSpeed, Ref<Sprite>> m_arrowSpriteDic;
    KeptSprites m_keptSprites;
};

}
