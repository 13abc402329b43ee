/*
 * Fills one row of the mission list from a task: category, texts, rewards, state and progress.
 * Show may be called again for another task, since it overwrites the fixed widgets, destroys the
 * reward objects of the last task and clones new ones from the templates. The category is looked
 * up by mission type in a table whose order is also that of the icons; the state comes from the
 * task's status and progress.
 */
#include "Scripts/Scenes/Mission/MissionTaskView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/Mission/MissionData.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(MissionTaskView, m_titleText, m_descText, m_categoryImage, m_categoryText, m_categoryIconArray, m_rewardRoot,
     m_rewardIconTemplate, m_fixedTextTemplate, m_flexibleTextTemplate, m_spacerTemplate, m_states, m_progressText,
     m_progressFill, m_receiveButton)
VIEW(MissionTaskScrollView)

namespace {

using namespace LocalizationKeys::POPUP::MISSION;
using ViewState = MissionTaskView::ViewState;

constexpr int FLOOR_MISSION_TYPE = 23;

// Mission types that share a name and an icon. The search stops at the first match, so a type
// listed in two entries would get the earlier one.
struct TaskCategory {
    TermKey name;
    std::vector<int> missionTypes;
};

// In the order of the view's icons. The last one is for all other types.
const TaskCategory TASK_CATEGORIES[] {
    {ICON_QUEST_TOP, {2, 3, 4, 15, 19, 22, 23, 26, 27, 28, 29, 33, 34, 36, 37, 38, 43, 44, 62, 63, 70, 71, 73}},
    {ICON_CONQUEST, {7, 31}},
    {ICON_PRACTICE, {5, 6}},
    {ICON_FORGE, {8, 12, 59}},
    {ICON_PRODUCE, {9, 13, 61}},
    {ICON_REPAIR, {10}},
    {ICON_COMPOSITION, {11, 32, 49}},
    {ICON_DUTY, {14}},
    {ICON_PARTY, {1, 24, 53, 54, 55, 56, 60}},
    {ICON_ORGANIZATION, {17, 45, 52}},
    {ICON_LOGIN, {18, 20}},
    {ICON_LIMITED_TIME, {}},
    {ICON_FURNITURE, {46, 47}},
    {ICON_COLLECTION, {48}},
    {ICON_SETTINGS, {50}},
    {ICON_DORVAN, {16, 51}},
    {ICON_MISSION_COMPLETED, {21, 30, 58}},
    {ICON_NURTURE, {57}},
    {LocalizationKeys::COMMON::TITLE::SCENE_ARTIFACT, {66, 67, 68, 69, 72}},
    {LocalizationKeys::COMMON::TITLE::POPUP_MISSION, {}},
};

// Swords and PARALLEL_PAST_RELEASE go by name, all else by count. A sword that the master table
// lacks gives an empty text, and addReward then shows the icon alone.
std::string textOf(const RewardData& inReward)
{
    if (inReward.ItemType() == ItemType::PARALLEL_PAST_RELEASE)
        return CommonItemManager::GetItemName(inReward);
    if (inReward.ItemType() != ItemType::SWORD)
        return StringExtensions::ToComma(inReward.Count());
    const SwordMaster* const sword = SwordMasterTable::GetData(inReward.ItemId());
    return sword ? std::string(sword->Name) : "";
}

// Koban and the four materials stand in columns.
bool hasFixedWidth(const RewardData& inReward)
{
    // Both ends of the id range count: a RESOURCE with id 5 gets the fixed text, one with id 6 the
    // flexible text and a spacer.
    return inReward.ItemType() == ItemType::MONEY
        || (inReward.ItemType() == ItemType::RESOURCE && inReward.ItemId() >= 2 && inReward.ItemId() <= 5);
}

ViewState stateOf(const MissionTaskData& inTask)
{
    switch (inTask.Status) {
    case MissionStatus::Order:
        // An open task splits by progress: at 0 of 10 it is None, from 1 of 10 on it is
        // InProgress.
        return inTask.Progress == 0 ? ViewState::None : ViewState::InProgress;
    case MissionStatus::Achieved:
    case MissionStatus::AchievedRewardReceiveLater:
        return ViewState::RewardReceivable;
    case MissionStatus::RewardReceived:
        return ViewState::Done;
    }
    // Reached by a status outside the cases above; throwing keeps the row from showing a state
    // that the task does not have.
    throw std::out_of_range(Format("A mission has no status {}", int(inTask.Status)));
}

}

const Observable<Unit>& MissionTaskView::OnReceiveButtonClickedObservable() const { return m_receiveButton->Clicked(); }

void MissionTaskView::Show(const MissionTaskData& inTask, const std::function<Sprite*(const RewardData&)>& inIconOf)
{
    showCategory(inTask.Type);
    m_titleText->SetText(inTask.Name);
    m_descText->SetText(inTask.Description);
    // The list is emptied by the exchange before anything is destroyed, so addReward starts from
    // an empty one and no dead object stays in it.
    for (const Ref<GameObject>& object : std::exchange(m_rewardObjects, {}))
        DestroyNow(object);
    for (const RewardData& reward : inTask.RewardDataList)
        addReward(inIconOf(reward), textOf(reward), !hasFixedWidth(reward));
    showState(inTask);
}

void MissionTaskView::showCategory(int inMissionType) const
{
    const auto holdsType = [inMissionType](const TaskCategory& category) {
        return Contains(category.missionTypes, inMissionType);
    };
    // The search leaves out the last entry. If nothing matches, find_if returns the end it was
    // given, which is that very entry, so the pointer can be used without a check. Type 7 yields
    // index 1, a type in no list yields 19, and the same index picks the icon; at throws if the
    // view has too few icons.
    const TaskCategory* const category =
        std::find_if(std::begin(TASK_CATEGORIES), std::end(TASK_CATEGORIES) - 1, holdsType);
    m_categoryImage->SetSprite(m_categoryIconArray.at(size_t(category - TASK_CATEGORIES)));
    m_categoryText->SetText(category->name);
}

void MissionTaskView::showState(const MissionTaskData& inTask) const
{
    const ViewState shown = stateOf(inTask);
    // Turns on the object at the state's index and turns off the others, so nothing is left over
    // from the row's last task.
    for (size_t state = 0; state < m_states.size(); ++state)
        m_states[state]->SetActive(state == size_t(shown));
    const TermKey unit = inTask.Type == FLOOR_MISSION_TYPE ? TEXT_FLOOR : TEXT_COUNTS;
    m_progressText->SetText(Format("{} / {}{}", StringExtensions::ToComma(inTask.Progress),
                                   StringExtensions::ToComma(inTask.MaxProgress), unit));
    // The max keeps a MaxProgress of 0 from dividing by zero, and the casts keep the fraction: 3
    // of 12 fills 0.25, where whole numbers would give 0.
    m_progressFill->SetFill(float(inTask.Progress) / float(std::max(inTask.MaxProgress, 1)));
}

void MissionTaskView::addReward(Ref<Sprite> inIcon, const std::string& inText, bool inIsFlexible)
{
    // Icon and text are left out independently, so a missing sprite still leaves the text.
    if (inIcon)
        addCopy(*m_rewardIconTemplate).GetComponent<Image>()->SetSprite(inIcon);
    if (inText.empty())
        return;
    addCopy(inIsFlexible ? *m_flexibleTextTemplate : *m_fixedTextTemplate).GetComponent<Text>()->SetText(inText);
    // The spacer follows flexible texts only; a reward in a fixed column goes without.
    if (inIsFlexible)
        addCopy(*m_spacerTemplate);
}

GameObject& MissionTaskView::addCopy(GameObject& inTemplate)
{
    GameObject& copy = Clone(inTemplate, m_rewardRoot.Get());
    // Makes the copy visible even where its template is inactive.
    copy.SetActive(true);
    // Noted here so that the next Show can destroy it; a copy made in another way would stay in
    // the row.
    m_rewardObjects.emplace_back(&copy);
    return copy;
}

}
