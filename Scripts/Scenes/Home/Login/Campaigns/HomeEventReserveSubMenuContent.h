#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A button that unfolds a list of reservation banners. No view uses it at present.
class HomeEventReserveSubMenuContent final : public Component {
    COMPONENT(HomeEventReserveSubMenuContent, Component)
public:
    GameObject& BannerContentGO() const { return *m_bannerContentGO; }
    RectTransform& ScrollViewRT() const { return *m_scrollViewRT; }
    void SetSubMenuBtnClickEvent(std::function<void()> inAction);

protected:
    void awake() override { m_subMenuButton = GetComponent<Button>(); }

private:
    Ref<GameObject> m_bannerContentGO;
    Ref<RectTransform> m_scrollViewRT;
    Ref<Button> m_subMenuButton;
};

}
