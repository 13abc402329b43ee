#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Text;
}

// Small banners that fill themselves from a row, and a plain tab for them. Home's own view uses none of these: its
// banners are EventMiniBannerImage.
namespace Morvek {

struct CommonEventMaster;
struct MiniBannerMaster;

class MiniBannerBase : public Component {
    COMPONENT(MiniBannerBase, Component)
public:
    virtual void Initialize(const MiniBannerMaster& inRow);
    Engine::Image& Image() const;
    const Observable<Unit>& OnClickAsObservable() const;

private:
    Ref<Engine::Image> m_image;
    Ref<Text> m_durationText; // shown only for a row that has one
    Ref<Button> m_button;
};

class MiniBannerNormal final : public MiniBannerBase {
    COMPONENT(MiniBannerNormal, MiniBannerBase)
};

class MiniBannerAndItemPossession final : public MiniBannerBase {
    COMPONENT(MiniBannerAndItemPossession, MiniBannerBase)
public:
    void SettingText(int inConsumableId, const std::string& inCategoryText);
    void UpdateKeyNum(int inConsumableId);

private:
    Ref<Text> m_itemCategoryText;
    Ref<Text> m_itemNumText;
};

class ReserveMiniBanner final : public Component {
    COMPONENT(ReserveMiniBanner, Component)
public:
    void Initialize(const CommonEventMaster& inRow);
    Engine::Image& Image() const;

private:
    Ref<Engine::Image> m_image;
    Ref<Text> m_durationText;
};

class MiniBannerTab final : public Component {
    COMPONENT(MiniBannerTab, Component)
public:
    GameObject& InstantiateMiniBanner(GameObject& inPrefab);
    void Close(); // slides back to the screen's edge

private:
    Ref<GameObject> m_bannerContentGO;
};

}
