#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

struct RewardContentData;

// One cell of the reward popup, in its row of a few or in its list of many.
class RewardView final : public AbstractScrollViewGenericsItem {
    COMPONENT(RewardView, AbstractScrollViewGenericsItem)
public:
    void Show(const RewardContentData& inReward, Ref<Sprite> inIcon);
    void SetInteractable(bool inIsInteractable) const;
    void SetSelected(bool inIsSelected) const;
    const Observable<Unit>& OnClickedObservable() const;

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_countText;
    Ref<GameObject> m_selectedMark;
    Ref<GameObject> m_rareMark;
    Ref<Button> m_selectButton;
};

class RewardScrollView final : public AbstractScrollViewGenerics<RewardView> {
    COMPONENT(RewardScrollView, AbstractScrollview)
};

// What the selected reward is.
class RewardInfoView final : public Component {
    COMPONENT(RewardInfoView, Component)
public:
    void Show(const RewardContentData& inReward, Ref<Sprite> inIcon);
    void Hide();

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    Ref<Text> m_descText;
};

}
