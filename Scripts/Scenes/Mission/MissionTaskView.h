/*
 * Declares a row of the mission list and the scroll view that is built of such rows. The row gets
 * its icons through a function passed to Show, so it needs no asset loader of its own, and it
 * merely reports a click on the receive button.
 */
#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class RewardData;
struct MissionTaskData;

// One row of the mission board.
class MissionTaskView final : public AbstractScrollViewGenericsItem {
    COMPONENT(MissionTaskView, AbstractScrollViewGenericsItem)
public:
    // Used as an index into m_states, so a new or moved value needs the same change there.
    enum class ViewState { None, InProgress, RewardReceivable, Done };

    // The function is called once for each reward and is not kept; a null sprite leaves the icon
    // out.
    void Show(const MissionTaskData& inTask, const std::function<Sprite*(const RewardData&)>& inIconOf);
    const Observable<Unit>& OnReceiveButtonClickedObservable() const;

private:
    void showCategory(int inMissionType) const;
    void showState(const MissionTaskData& inTask) const;
    void addReward(Ref<Sprite> inIcon, const std::string& inText, bool inIsFlexible);
    GameObject& addCopy(GameObject& inTemplate);

    Ref<Text> m_titleText;
    Ref<Text> m_descText;
    Ref<Image> m_categoryImage;
    Ref<Text> m_categoryText;
    std::vector<Ref<Sprite>> m_categoryIconArray; // by TaskCategory

    Ref<GameObject> m_rewardRoot;
    Ref<GameObject> m_rewardIconTemplate;
    Ref<GameObject> m_fixedTextTemplate;
    Ref<GameObject> m_flexibleTextTemplate;
    Ref<GameObject> m_spacerTemplate;
    // The copies made for the task now shown.
    std::vector<Ref<GameObject>> m_rewardObjects;

    std::vector<Ref<GameObject>> m_states; // by ViewState
    Ref<Text> m_progressText;
    Ref<Image> m_progressFill;
    Ref<Button> m_receiveButton;
};

class MissionTaskScrollView final : public AbstractScrollViewGenerics<MissionTaskView> {
    COMPONENT(MissionTaskScrollView, AbstractScrollview)
};

}
