#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"

namespace Engine {
class GameObject;
class Image;
class Material;
class Text;
}

namespace Morvek {

class MorvekLifeMeter;
class OneShotAnimator;

// One slot of a ScrollviewBattleEquipView. Icon, meter and number lie on the background, and are hidden with it.
class BattleEquipSlot final : public Component {
    COMPONENT(BattleEquipSlot, Component)
public:
    void ShowSoldiers(Ref<Sprite> inBackground, int inMasterType, bool inIsEnemy); // an enemy's have icons of their own
    void ShowBackgroundOnly(Ref<Sprite> inBackground);
    void ShowEmptyMark();
    void ShowNothing(bool inIsCovered);

    void SetHp(float inSoldier, float inSoldierMax); // hidden for a maximum below 0
    void ClearHp();
    void SetMaterial(Ref<Material> inMaterial);
    bool IsMirrored() const;
    void SetMirrored(bool inIsMirrored);

    Ref<Image> BackgroundImage, SoldierImage;
    Ref<MorvekLifeMeter> LifeMeter;
    Ref<Text> HpText;
    Ref<GameObject> GrayOutGO, SoldierEmptyGO;
    Ref<OneShotAnimator> RecoverEffectAnimator;

private:
    void paint(Ref<Sprite> inBackground, Ref<Sprite> inIcon);
    void show(bool inBackground, bool inEmptyMark, bool inCover);
};

}
