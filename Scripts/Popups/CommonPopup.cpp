/*
 * Builds a dialog from the CommonPopupData in its arguments. onInitialize resets and wires the
 * buttons, shows those of the dialog's type, creates the contents, and only then applies labels,
 * requested changes and fonts, since these overwrite what came before. A press is sent to one of
 * two subjects, for confirming or cancelling, and closes the dialog unless that is left to the
 * caller. Afterwards lateUpdate keeps fitting the window and its contents to each other.
 */
#include "Scripts/Popups/CommonPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Popups/CommonPopupText.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(CommonPopup, m_titleText, m_titleStroke, m_contentsContainer, m_popupWindow, m_yesButton, m_noButton,
     m_singleButton, m_returnToTitleButton, m_reloadButton, m_textPrefab, m_subTextPrefab, m_warningBluePrefab)

namespace {

// LOWEST is the least height of a window of the manual size, AIR what is added to the height its
// contents want.
constexpr float LOWEST = 290, AIR = 60; // around the contents

Ref<Text> labelOf(const Button& inButton) { return inButton.GetGameObject().GetComponentInChildren<Text>(true); }

std::string defaultLabel(CommonPopupButtonType inType)
{
    namespace Terms = LocalLocalizationKeys::COMMON::TEXT;
    switch (inType) {
    case CommonPopupButtonType::Yes:
        return Terms::COMMON_YES;
    case CommonPopupButtonType::No:
        return Terms::COMMON_NO;
    default:
        return Terms::COMMON_CLOSE;
    }
}

}

// Missing arguments are refused as well as those of another kind. The other methods rely on that
// and use m_arguments unchecked.
bool CommonPopup::TakeArguments(Shared<AbstractPopupArguments> inArguments)
{
    m_arguments = dynamic_cast<Arguments*>(inArguments.Get());
    return bool(m_arguments);
}

// ReturnToTitle stands for two buttons, of which showButtons shows one. A change of status aimed
// at it reaches both, whichever is visible.
std::vector<Button*> CommonPopup::buttonsOf(CommonPopupButtonType inType) const
{
    switch (inType) {
    case CommonPopupButtonType::Blank:
        return {};
    case CommonPopupButtonType::Yes:
        return {m_yesButton.Get()};
    case CommonPopupButtonType::No:
        return {m_noButton.Get()};
    case CommonPopupButtonType::Single:
        return {m_singleButton.Get()};
    case CommonPopupButtonType::ReturnToTitle:
        return {m_returnToTitleButton.Get(), m_reloadButton.Get()};
    }
    throw std::out_of_range(Format("A dialog has no button {}", int(inType)));
}

std::vector<Button*> CommonPopup::allButtons() const
{
    return {m_yesButton.Get(), m_noButton.Get(), m_singleButton.Get(), m_returnToTitleButton.Get(),
            m_reloadButton.Get()};
}

Task<> CommonPopup::onInitialize(CancellationToken inToken)
{
    const CommonPopupData& data = m_arguments->PopupData;
    // Everything goes off first, so that showButtons has only to switch on what the type needs.
    for (Button* button : allButtons())
        button->GetGameObject().SetActive(false);
    // Only the "No" button cancels. All others confirm, those for the title and for reloading
    // included.
    for (Button* button : allButtons())
        wire(*button, button == m_noButton.Get() ? m_onCanceledSubject : m_onConfirmedSubject);
    m_popupWindow->SetSize(data.PopupSize());
    UpdateTitleText(data.TitleText());
    showButtons();
    co_await CreateContents(data.ContentDataList(), inToken);
    // Must come before the requested changes, or the default labels would overwrite the texts
    // these set.
    setDefaultLabels();
    ChangeButtonStatus(data.StatusChangeDataList());
    setTextFont();
}

// When the dialog closes by itself, only the first press of each button counts.
void CommonPopup::wire(Button& inButton, const Subject<>& inSubject)
{
    // Shared, so that copies of the callback still count presses of the same button together.
    const auto isPressed = std::make_shared<bool>(false);
    answer(inButton.Clicked(), [this, isPressed, &inSubject] {
        const bool closesItself = !m_arguments->PopupData.IsManualClose();
        // In a dialog that is closed by hand the flag is never set, so every press is sent.
        if (closesItself && std::exchange(*isPressed, true))
            return;
        // Sent before closing starts, so listeners still find the dialog open.
        inSubject.Send();
        if (closesItself)
            Close(DestroyToken()).Forget();
    });
}

void CommonPopup::showButtons()
{
    const auto show = [](const Ref<Button>& button) { button->GetGameObject().SetActive(true); };
    switch (m_arguments->PopupData.Type()) {
    case CommonPopupType::Blank: {
        // The contents take the room of the buttons.
        RectTransform& contents = m_contentsContainer->GetRectTransform();
        // Moves only the lower edge down to 0; the left edge and the upper right corner stay.
        contents.SetOffsets({contents.OffsetMin().x, 0}, contents.OffsetMax());
        break;
    }
    case CommonPopupType::YesNo:
        show(m_yesButton);
        show(m_noButton);
        break;
    case CommonPopupType::Single:
        show(m_singleButton);
        break;
    case CommonPopupType::ReturnToTitle:
        // On WebGL the page is reloaded instead of returning to the title.
        show(DeviceData::IsPlatformWebGL() ? m_reloadButton : m_returnToTitleButton);
        break;
    default:
        throw std::out_of_range(Format("There is no dialog of the type {}", int(m_arguments->PopupData.Type())));
    }
}

void CommonPopup::setDefaultLabels()
{
    // The buttons for the title and for reloading are left out and keep the label they have in the
    // view.
    for (const auto type : {CommonPopupButtonType::Yes, CommonPopupButtonType::No, CommonPopupButtonType::Single})
        changeLabel(type, {});
}

void CommonPopup::changeLabel(CommonPopupButtonType inType, const std::string& inText)
{
    const std::vector<Button*> buttons = buttonsOf(inType);
    // An empty text means the default label, so a change to an empty text brings that back. A type
    // with two buttons or none is left alone.
    if (buttons.size() == 1)
        labelOf(*buttons.front())->SetText(inText.empty() ? defaultLabel(inType) : inText);
}

void CommonPopup::ChangeButtonStatus(std::span<const CommonPopupButtonStatusData> inChanges)
{
    using ChangeType = CommonPopupButtonStatusData::ChangeType;
    // Changes apply in the order of the list, so the later of two for the same property wins. One
    // aimed at Blank finds no button and does nothing.
    for (const CommonPopupButtonStatusData& change : inChanges) {
        for (Button* button : buttonsOf(change.TargetButton())) {
            switch (change.Type()) {
            case ChangeType::ChangeButtonText:
                changeLabel(change.TargetButton(), change.StringValue());
                break;
            case ChangeType::ChangeButtonWidth:
                RectTransformExtensions::SetWidth(button->GetRectTransform(), change.FloatValue());
                break;
            case ChangeType::ChangeButtonInteractable:
                button->SetInteractable(change.BoolValue());
                break;
            case ChangeType::ChangeButtonActive:
                button->GetGameObject().SetActive(change.BoolValue());
                break;
            default:
                throw std::out_of_range(Format("A button can't change in the way {}", int(change.Type())));
            }
        }
    }
}

// The list is taken by value because loading an asset suspends this task, and the caller's list
// might be gone when it goes on.
Task<> CommonPopup::CreateContents(std::vector<CommonPopupData::AbstractContentData> inContentDataList,
                                   CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_contentsContainer->SetActive(!inContentDataList.empty());
    for (const CommonPopupData::AbstractContentData& content : inContentDataList) {
        if (const auto* text = std::get_if<CommonPopupData::TextData>(&content)) {
            create(*text);
        } else if (const auto* warning = std::get_if<CommonPopupData::SubTextData>(&content)) {
            create(*warning);
        } else if (const auto* object = std::get_if<CommonPopupData::PrefabData>(&content)) {
            create(*object->Prefab, object->CreatedCallback);
        } else if (const auto* asset = std::get_if<CommonPopupData::AssetBundleData>(&content)) {
            // Each asset is awaited before the next content is created, so the contents keep the
            // order of the list however long one takes to load.
            const Ref<GameObject> prefab =
                co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(asset->AssetBundlePath, linked.Token());
            create(*prefab, asset->CreatedCallback);
        }
    }
}

void CommonPopup::create(const CommonPopupData::TextData& inData)
{
    CommonPopupText& line = ObjectUtil::InstantiatePrefabToObject(*m_textPrefab, *m_contentsContainer);
    line.GetGameObject().SetActive(true);
    if (m_arguments->SystemFontAsset)
        line.SetFont(m_arguments->SystemFontAsset);
    line.SetText(inData.Text);
    // The first text becomes the main text, which UpdateMainText changes. It isn't entered in the
    // lists, so ClearContents leaves it standing, and texts created later are further lines.
    if (!m_mainText) {
        m_mainText = &line;
    } else {
        m_createdContentList.push_back(&line.GetGameObject());
        m_textList.push_back(&line);
    }
    // Called after font and text are set, so the callback can override both.
    if (inData.CreatedCallback)
        inData.CreatedCallback(*line.GetComponent<Text>());
}

void CommonPopup::create(const CommonPopupData::SubTextData& inData)
{
    IconWarningMessage& prefab = inData.IsWarningBlue ? *m_warningBluePrefab : *m_subTextPrefab;
    IconWarningMessage& line = ObjectUtil::InstantiatePrefabToObject(prefab, *m_contentsContainer);
    line.SetActive(true);
    m_subText = &line;
    RectTransformExtensions::SetWidth(line.GetRectTransform(), m_contentsContainer->GetRectTransform().Size().x);
    line.SetText(inData.Text);
    if (inData.CreatedCallback)
        inData.CreatedCallback(*line.GetGameObject().GetComponentInChildren<Text>(true));
    m_createdContentList.push_back(&line.GetGameObject());
}

void CommonPopup::create(GameObject& inPrefab, const CommonPopupData::ObjectCallback& inCreatedCallback)
{
    GameObject& object = ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_contentsContainer);
    if (inCreatedCallback)
        inCreatedCallback(object);
    m_createdContentList.push_back(&object);
}

void CommonPopup::setTextFont()
{
    if (m_arguments->KaishoFontAsset) {
        if (m_titleText)
            m_titleText->SetFont(m_arguments->KaishoFontAsset);
        // Hidden buttons get the font too, since ChangeButtonStatus may show them later.
        for (Button* button : allButtons())
            labelOf(*button)->SetFont(m_arguments->KaishoFontAsset);
    }
    if (m_arguments->SystemFontAsset) {
        if (m_mainText)
            m_mainText->SetFont(m_arguments->SystemFontAsset);
        if (m_subText)
            m_subText->SetFont(m_arguments->SystemFontAsset);
        for (const Ref<CommonPopupText>& line : m_textList)
            line->SetFont(m_arguments->SystemFontAsset);
        return;
    }
    if (m_titleText)
        m_titleText->GetGameObject().SetActive(false);
    for (const Ref<CommonPopupText>& line : m_textList)
        line->GetGameObject().SetActive(false);
}

// A few words get a low window, unless it was asked for in one of the usual sizes. Contents that are too high for
// theirs become smaller, so that they never lie over its title or its buttons.
void CommonPopup::lateUpdate()
{
    RectTransform& contents = m_contentsContainer->GetRectTransform();
    // The height the layout would like, which may be more or less than the contents have now.
    const float wanted = Layout::RequestOf(*m_contentsContainer, Axis::Vertical).preferred;
    if (m_popupWindow->SizeType() == PopupWindowSizeType::Manual) {
        RectTransform& window = m_popupWindow->GetRectTransform();
        // Window less contents is what title and buttons take. A window of 600 with contents of
        // 300 that want 100 gives 600 - 300 + 100 + 60 = 460. If the contents stretch with the
        // window, they then have 160, and the next frame gives 460 again.
        const float fitting = window.Size().y - contents.Size().y + wanted + AIR;
        // The popup's own height is applied last, so it wins even over LOWEST.
        const float height = std::min(std::max(fitting, LOWEST), GetRectTransform().Size().y);
        RectTransformExtensions::SetHeight(window, height);
    }
    // The size is read anew, as the window may just have changed it. Contents that want 400 and
    // have 300 are scaled to 0.75; those that fit go back to 1.
    const float scale = wanted > contents.Size().y ? contents.Size().y / wanted : 1;
    // This runs every frame, so the scale is written only when it differs.
    if (contents.LocalScale().y != scale)
        contents.SetLocalScale({scale, scale, 1});
}

void CommonPopup::ClearContents()
{
    // Further lines of text are in both lists but are destroyed only through this one. m_textList
    // has to be emptied with it, or setTextFont would go on to use lines that are gone.
    for (Ref<GameObject>& content : m_createdContentList)
        ObjectUtil::DestroySafe(content);
    m_createdContentList.clear();
    m_textList.clear();
}

void CommonPopup::UpdateTitleText(const std::string& inText)
{
    if (m_titleText)
        m_titleText->SetText(inText);
    // The stroke goes with the title: an empty text hides it, a later one brings it back.
    if (m_titleStroke)
        m_titleStroke->SetActive(!inText.empty());
}

// Needs a dialog whose contents have included a TextData, since the first of these becomes
// m_mainText.
void CommonPopup::UpdateMainText(const std::string& inText) { m_mainText->SetText(inText); }

}
