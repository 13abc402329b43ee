#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
class Text;
class Toggle;
}

namespace Morvek {

class BeforeAfterAmount;

// An item that a request takes: how many, and how many are left then. With a tick box it is taken only when that is on.
// View: UI/Recipe/UseItem.
class UseItemInfo final : public Component {
    COMPONENT(UseItemInfo, Component)
public:
    void Initialize();
    void SetItem(const std::string& inName, Ref<Sprite> inIcon) const;
    void SetAmount(int inHeld, int inUseAmount);

    bool IsCheckOn() const;
    void ResetToggle() const;
    const Observable<bool>& UseCheckObservable() const;

private:
    void showAfter() const;

    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    Ref<Text> m_amountUseText;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;
    OptionalRef<Toggle> m_checkBoxToggle;
    bool m_isEnough = false;
};

}
