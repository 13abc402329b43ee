/*
 * Lets the player pick a category, and a form where there are two, and hands the confirmed choice
 * to a waiting task. A tap on a category sets m_selectCategory and a first m_choice, which the
 * toggles may then replace. The confirming button only raises m_isSelected; StartSelectPopup waits
 * for that flag and returns m_choice. Initialize has to come first, as it fills the map and
 * connects the handlers.
 */
#include "Scripts/Scenes/Home/Login/Story/StorySwordSelectPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneCategoryMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(StorySwordSelectPopup, m_popupGO, m_warningContent, m_warningFirstSwordText, m_nextButton, m_swordSelectContent,
     m_swordSelectFirstSwordText, m_selectButtonsGO, m_selectButtonPrefab, m_whichContent, m_normalToggle,
     m_normalToggleText, m_kiwameToggle, m_kiwameToggleText, m_whichYesButton, m_returnButton, m_confirmationContent,
     m_selectSwordNameText, m_confirmationYesButton, m_noButton, m_annotationText)

namespace {

namespace Terms = LocalizationKeys::EVENT::STORY;
constexpr TermKey ONLY_ONE_FORM = Terms::SELECT_POPUP_CONFIRMATION_ANNOTATION_HAVENT_KIWAME;
constexpr double SECONDS_BEFORE_WINDOW = 1;

}

void StorySwordSelectPopup::Initialize(int inFirstSwordId, HomeStoryData::Choices inSelectDataDic)
{
    // From here on the member has to be read, because the parameter has been moved from.
    m_selectDataDic = std::move(inSelectDataDic);
    for (const auto& [category, forms] : m_selectDataDic)
        addCategoryButton(category);
    answer(m_nextButton, [this] { showPage(m_swordSelectContent); });
    answer(m_normalToggle->Changed(), &StorySwordSelectPopup::onVersionChanged);
    answer(m_kiwameToggle->Changed(), &StorySwordSelectPopup::onVersionChanged);
    answer(m_whichYesButton, &StorySwordSelectPopup::openConfirmationContent);
    answer(m_returnButton, &StorySwordSelectPopup::openWarningContent);
    answer(m_noButton, &StorySwordSelectPopup::openWarningContent);
    answer(m_confirmationYesButton, [this] { m_isSelected = true; });

    // An unknown id leaves the name blank, and the window still opens.
    const SwordMaster* const firstSword = SwordMasterTable::GetData(inFirstSwordId);
    const std::string_view name = firstSword ? firstSword->Name : "";
    m_warningFirstSwordText->SetText(Format(Terms::SELECT_POPUP_WARNING_FIRST_SELECT_SWORD, name));
    m_swordSelectFirstSwordText->SetText(Format(Terms::SELECT_POPUP_FIRST_SELECT_SWORD, name));
    openWarningContent();
}

Task<StorySwordSelectPopup::Choice> StorySwordSelectPopup::StartSelectPopup(CancellationToken inToken)
{
    co_await Delay(SECONDS_BEFORE_WINDOW, inToken);
    m_popupGO->SetActive(true);
    co_await WaitUntil([this] { return m_isSelected; }, inToken);
    co_return m_choice;
}

void StorySwordSelectPopup::addCategoryButton(int inCategory)
{
    const Ref<Button> button = &ObjectUtil::InstantiatePrefabToObject(*m_selectButtonPrefab, *m_selectButtonsGO);
    GameObject& object = button->GetGameObject();
    object.SetName(Format("Category{}", inCategory));
    object.SetActive(true);
    object.GetComponentInChildren<Text>(true)->SetText(SceneCategoryMasterTable::GetName(inCategory));
    // The category is captured by value, since the parameter is gone by the time of a tap.
    answer(button, [this, inCategory] { onSelectSword(inCategory); });
}

void StorySwordSelectPopup::showPage(const Ref<GameObject>& inPage)
{
    if (m_isSelected)
        return; // the choice is on its way to the server
    // One page is shown at a time: the one passed in goes on and the other three go off.
    for (const Ref<GameObject>& page : {m_warningContent, m_swordSelectContent, m_whichContent, m_confirmationContent})
        page->SetActive(page == inPage);
}

void StorySwordSelectPopup::onSelectSword(int inCategory)
{
    m_selectCategory = inCategory;
    // The first entry stands as the answer unless the toggles change it. Each list must hold at
    // least one entry, because front() on an empty one is undefined.
    m_choice = m_selectDataDic[inCategory].front();
    if (m_selectDataDic[inCategory].size() > 1)
        openWhichContent();
    else
        openConfirmationContent();
}

void StorySwordSelectPopup::openWhichContent()
{
    m_normalToggle->SetOn(false);
    m_kiwameToggle->SetOn(false);
    // Called outright, so that the yes button is locked even if both toggles were off already and
    // had no change to report.
    onVersionChanged();
    m_normalToggleText->SetText(categoryName(false));
    m_kiwameToggleText->SetText(categoryName(true));
    showPage(m_whichContent);
}

void StorySwordSelectPopup::onVersionChanged()
{
    // Both off or both on counts as no choice. While that lasts m_choice keeps its old value, and
    // the locked button keeps it from being used.
    const bool isOneChosen = m_normalToggle->IsOn() != m_kiwameToggle->IsOn();
    m_whichYesButton->SetInteractable(isOneChosen);
    // The list must hold the normal form at 0 and the kiwame form at 1: with only the kiwame
    // toggle on, entry 1 is taken.
    if (isOneChosen)
        m_choice = m_selectDataDic[m_selectCategory].at(m_kiwameToggle->IsOn() ? 1 : 0);
}

void StorySwordSelectPopup::openConfirmationContent()
{
    // A sword missing from the table counts as not kiwame, so the category's name is shown for it.
    const SwordMaster* const sword = SwordMasterTable::GetData(m_choice.sword_id);
    const bool isKiwame = sword && sword->IsKiwame();
    const bool hasOneForm = m_selectDataDic[m_selectCategory].size() == 1;
    // The mark behind a category's name may be a blank, and this can't be undone.
    m_selectSwordNameText->SetText(isKiwame ? TextData::GenerateSwordName(m_choice.sword_id) : categoryName(false));
    m_annotationText->SetText(Terms::SELECT_POPUP_CONFIRMATION_ANNOTATION.Text()
                              + (hasOneForm ? ONLY_ONE_FORM.Text() : ""));
    showPage(m_confirmationContent);
}

// Going back keeps the category and the choice made so far; the next tap on a category overwrites
// both.
void StorySwordSelectPopup::openWarningContent() { showPage(m_warningContent); }

// Reads m_selectCategory, so onSelectSword must have set it before a page asks for the name.
std::string StorySwordSelectPopup::categoryName(bool inIsKiwame) const
{
    return std::string(SceneCategoryMasterTable::GetName(m_selectCategory))
        + (inIsKiwame ? LocalizationKeys::SWORD::TYPE::ULTIMATE_2.Text() : "");
}

}
