#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
class Image;
class Text;
}

namespace Morvek {

class SwordBaseData;
class SwordInfoSprite;

// The number of a sword's party.
class SwordPartyIdHelper final : public Component {
    COMPONENT(SwordPartyIdHelper, Component)
public:
    Ref<Text> PartyNumber;
};

// A lock that only shows, and can't be pressed.
class SwordLockHelper final : public Component {
    COMPONENT(SwordLockHelper, Component)
public:
    Ref<Image> LockIconImg, LockBackgroundImg;
};

// The icon area of the earlier screens, with bars where ScrollviewIconView has meters; any of its parts may be left
// out. View: UI/Thumbnail/Swords/FormationIcon. Its bars come with SwordInfoSprite::SetAssetLoad.
class SwordIconHelper final : public Component {
    COMPONENT(SwordIconHelper, Component)
public:
    void SetData(const SwordBaseData& inSword, const SwordInfoSprite& inSprites);
    void Clear();

    OptionalRef<GameObject> SwordThumbnailRect;
    OptionalRef<Text> SwordNameText, SwordTypeText, SwordLevelText, FalroLevelText, SwordHpText;
    OptionalRef<GameObject> SwordLvTextTrans, SwordExpGuageBgTrans, FalroLvTextTrans, FalroExpGuageBgTrans;
    OptionalRef<Image> SwordExpGuageRect, FalroExpGuageRect, SwordHpGuageRect;
    OptionalRef<SwordPartyIdHelper> SwordPartyIdClass;
    OptionalRef<SwordLockHelper> SwordLockClass;
};

}
