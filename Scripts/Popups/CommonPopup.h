/*
 * Declares the component that puts a dialog on screen. CommonPopupManager hands it an Arguments
 * object on creation, with the description and both fonts; from then on CommonPopupController
 * forwards content, text and button changes to the public methods. Presses travel the other way,
 * through two subjects that outsiders can only observe.
 */
#pragma once

#include "Scripts/Popups/CommonPopupData.h"

namespace Engine {
class Font;
class Text;
}

namespace Morvek {

class CommonPopupText;
class IconWarningMessage;

// The window of a dialog: shows what a CommonPopupData describes and says which button was pressed.
class CommonPopup final : public AbstractPopup {
    COMPONENT(CommonPopup, AbstractPopup)
public:
    // The data is held by value, so the window does not depend on the caller's object, which may
    // be gone by then.
    struct Arguments final : AbstractPopupArguments {
        CommonPopupData PopupData;
        Ref<Font> SystemFontAsset;
        Ref<Font> KaishoFontAsset;
        Arguments(CommonPopupData inPopupData, Ref<Font> inSystemFontAsset, Ref<Font> inKaishoFontAsset)
            : PopupData(std::move(inPopupData)), SystemFontAsset(inSystemFontAsset), KaishoFontAsset(inKaishoFontAsset)
        {
        }
    };

    bool TakeArguments(Shared<AbstractPopupArguments> inArguments) override;

    const Observable<Unit>& OnConfirmedObservable() const { return m_onConfirmedSubject; }
    const Observable<Unit>& OnCanceledObservable() const { return m_onCanceledSubject; }

    // The list is taken by value because a task can outlast the call that started it.
    Task<> CreateContents(std::vector<CommonPopupData::AbstractContentData> inContentDataList,
                          CancellationToken inToken);
    void ClearContents(); // all but the main text
    void UpdateTitleText(const std::string& inText);
    void UpdateMainText(const std::string& inText);
    // The span is borrowed: the controller passes a temporary array of one, so it must not be kept
    // after the call.
    void ChangeButtonStatus(std::span<const CommonPopupButtonStatusData> inChanges);

protected:
    Task<> onInitialize(CancellationToken inToken) override;
    void lateUpdate() override;

private:
    // Gives a list, since one type can stand for several buttons: ReturnToTitle also covers the
    // reload button.
    std::vector<Button*> buttonsOf(CommonPopupButtonType inType) const;
    std::vector<Button*> allButtons() const;
    void wire(Button& inButton, const Subject<>& inSubject);
    void showButtons();
    void setDefaultLabels();
    void changeLabel(CommonPopupButtonType inType, const std::string& inText);
    void setTextFont();

    void create(const CommonPopupData::TextData& inData);
    void create(const CommonPopupData::SubTextData& inData);
    // Prefab and callback come separately, so this does not depend on which kind of content data
    // they came from.
    void create(GameObject& inPrefab, const CommonPopupData::ObjectCallback& inCreatedCallback);

    OptionalRef<Text> m_titleText;
    OptionalRef<GameObject> m_titleStroke; // behind the title, when there is one
    Ref<GameObject> m_contentsContainer;
    Ref<PopupWindow> m_popupWindow;
    Ref<Button> m_yesButton;
    Ref<Button> m_noButton;
    Ref<Button> m_singleButton;
    Ref<Button> m_returnToTitleButton;
    Ref<Button> m_reloadButton;
    Ref<CommonPopupText> m_textPrefab;
    Ref<IconWarningMessage> m_subTextPrefab;
    Ref<IconWarningMessage> m_warningBluePrefab;

    Shared<Arguments> m_arguments;
    Subject<> m_onConfirmedSubject;
    Subject<> m_onCanceledSubject;
    Ref<CommonPopupText> m_mainText;
    Ref<IconWarningMessage> m_subText; // the one made last
    std::vector<Ref<CommonPopupText>> m_textList;
    std::vector<Ref<GameObject>> m_createdContentList;
};

}
