#pragma once

#include "Scripts/System/SceneSingleton.h"

namespace Engine {
class Button;
}

namespace Morvek {

class AbstractScrollview;
class GridHorizontalScrollview;
class GridVerticalScrollview;
class HorizontalScrollview;
class VerticalScrollview;

// A living example of the four ways in which a recycling list can lie, each behind a tab. The upright one lists the
// player's swords.
class ScrollviewTemplate final : public SceneSingleton<ScrollviewTemplate> {
    COMPONENT(ScrollviewTemplate, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    struct Page {
        Ref<AbstractScrollview> list;
        Ref<Button> tab;
        Ref<GameObject> area;
    };

    Task<> bundleLoad(CancellationToken inToken) override;
    std::array<Page, 4> pages() const;
    void show(const Ref<GameObject>& inArea) const;

    Ref<VerticalScrollview> m_verticalScrollview;
    Ref<HorizontalScrollview> m_horizontalScrollview;
    Ref<GridVerticalScrollview> m_gridVerticalScrollview;
    Ref<GridHorizontalScrollview> m_gridhorizontalScrollview;
    Ref<Button> m_verticalButton, m_horizontalButton, m_gridVerticalButton, m_gridHorizontalButton;
    Ref<GameObject> m_verticalGO, m_horizontalGO, m_gridVerticalGO, m_gridHorizontalGO;
    Ref<Button> m_verticalUpdateButton;
};

}
