/*
 * Defines the plain values that describe a dialog. A caller fills a CommonPopupData, which
 * collects content items and button changes in two lists; CommonPopupManager locks it and hands a
 * copy to the window. CommonPopupController makes the same kinds of records for a window that is
 * already open, so both routes share one format.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/PopupWindow.h"

namespace Engine {
class Text;
}

namespace Morvek {

// The numbers do not line up with CommonPopupButtonType: Single is 2 here and 3 there, so one must
// not be cast to the other. ReturnToTitle is refused by the CommonPopupManager::Create that takes
// plain strings; ShowReturnToTitlePopup opens it.
enum class CommonPopupType { Blank = 0, YesNo = 1, Single = 2, ReturnToTitle = 3 };
// ReturnToTitle stands for the reload button of the web build too.
enum class CommonPopupButtonType { Blank = 0, Yes = 1, No = 2, Single = 3, ReturnToTitle = 4 };

// One change of a button.
class CommonPopupButtonStatusData {
public:
    // Decides which value counts: the string for the text, the float for the width, the bool for
    // interactable and active.
    enum class ChangeType { ChangeButtonText, ChangeButtonWidth, ChangeButtonInteractable, ChangeButtonActive };

    CommonPopupButtonStatusData() = default;
    CommonPopupButtonStatusData(ChangeType inType, CommonPopupButtonType inButton)
        : m_type(inType), m_targetButton(inButton)
    {
    }

    CommonPopupButtonStatusData& SetStatusType(ChangeType inType) { return set(m_type, inType); }
    CommonPopupButtonStatusData& SetTargetButton(CommonPopupButtonType inButton)
    {
        return set(m_targetButton, inButton);
    }
    // The value setters leave the type alone, so the caller has to pair them: ChangeButtonWidth
    // with SetFloat(240) gives a float of 240, while the bool stays false and the string empty.
    CommonPopupButtonStatusData& SetBool(bool inValue) { return set(m_boolValue, inValue); }
    CommonPopupButtonStatusData& SetString(std::string inValue) { return set(m_stringValue, std::move(inValue)); }
    CommonPopupButtonStatusData& SetFloat(float inValue) { return set(m_floatValue, inValue); }

    ChangeType Type() const { return m_type; }
    CommonPopupButtonType TargetButton() const { return m_targetButton; }
    bool BoolValue() const { return m_boolValue; }                   // whether it can be pressed, or seen
    const std::string& StringValue() const { return m_stringValue; } // its label; empty: the usual one
    float FloatValue() const { return m_floatValue; }                // its width

private:
    // T is deduced from both arguments, so field and value must have exactly the same type; a
    // mismatch does not compile.
    template<class T>
    CommonPopupButtonStatusData& set(T& outField, T inValue)
    {
        outField = std::move(inValue);
        return *this;
    }

    ChangeType m_type = ChangeType::ChangeButtonText;
    CommonPopupButtonType m_targetButton = CommonPopupButtonType::Blank;
    bool m_boolValue = false;
    std::string m_stringValue;
    float m_floatValue = 0;
};

// What a dialog shows and how it behaves. Written in one go and opened by CommonPopupManager::Create, which locks it.
//     CommonPopupData data(title, text, CommonPopupType::YesNo);
//     data.AppendWarningText(warning).SetPopupSize(PopupWindowSizeType::S);
class CommonPopupData {
public:
    using TextCallback = std::function<void(Text&)>;
    using ObjectCallback = std::function<void(GameObject&)>;

    struct TextData {
        std::string Text;
        // May be empty, as it is for the main text. Calling an empty std::function throws, so it
        // has to be tested first.
        TextCallback CreatedCallback;
    };
    struct SubTextData {
        std::string Text;
        bool IsWarningBlue = false; // else red
        TextCallback CreatedCallback;
    };
    struct PrefabData {
        Ref<GameObject> Prefab;
        ObjectCallback CreatedCallback;
    };
    // Holds a path instead of a prefab, so a load has to finish before the object can be made.
    struct AssetBundleData {
        std::string AssetBundlePath;
        ObjectCallback CreatedCallback;
    };
    using AbstractContentData = std::variant<TextData, SubTextData, PrefabData, AssetBundleData>;

    CommonPopupData(std::string inTitleText, std::string inMainText, CommonPopupType inType);

    CommonPopupData& AppendText(std::string inText, TextCallback inCreatedCallback = {});
    CommonPopupData& AppendWarningText(std::string inText, TextCallback inCreatedCallback = {});
    CommonPopupData& AppendWarningBlueText(std::string inText, TextCallback inCreatedCallback = {});
    CommonPopupData& AppendObject(Ref<GameObject> inPrefab, ObjectCallback inCreatedCallback = {});
    CommonPopupData& AppendAssetBundle(std::string inAssetPath, ObjectCallback inCreatedCallback = {});
    CommonPopupData& SetPopupSize(PopupWindowSizeType inSize);
    CommonPopupData& SetInstantiatePlace(PopupCreateLocationType inPlace);
    // Buttons say what was pressed and leave the closing to the caller.
    CommonPopupData& DisableAutoClose(bool inIsManualClose);
    CommonPopupData& ChangeButtonText(CommonPopupButtonType inButton, std::string inText);
    CommonPopupData& ChangeButtonWidth(CommonPopupButtonType inButton, float inWidth);
    CommonPopupData& ChangeButtonInteractable(CommonPopupButtonType inButton, bool inIsInteractable);
    CommonPopupData& ChangeButtonActive(CommonPopupButtonType inButton, bool inIsActive);
    CommonPopupData& DisabledCloseByClickingBehind();
    // Const, with a mutable flag, because Create takes the data by const reference and must still
    // lock the caller's object. Copies made afterwards are locked as well.
    void Lock() const { m_isLocked = true; }

    const std::string& TitleText() const { return m_titleText; }
    CommonPopupType Type() const { return m_type; }
    const std::vector<AbstractContentData>& ContentDataList() const { return m_contentDataList; }
    const std::vector<CommonPopupButtonStatusData>& StatusChangeDataList() const { return m_statusChangeDataList; }
    PopupWindowSizeType PopupSize() const { return m_popupSize; }
    PopupCreateLocationType InstantiatePlace() const { return m_instantiatePlace; }
    bool IsManualClose() const { return m_isManualClose; }
    bool MustBeCloseByClickingBehind() const { return m_mustBeCloseByClickingBehind; }
    bool IsLocked() const { return m_isLocked; }

private:
    void checkEditable() const;
    CommonPopupData& append(AbstractContentData inContent);
    CommonPopupData& change(CommonPopupButtonStatusData inChange);

    std::string m_titleText;
    CommonPopupType m_type;
    // The constructor puts the main text first; appended content comes after it.
    std::vector<AbstractContentData> m_contentDataList;
    std::vector<CommonPopupButtonStatusData> m_statusChangeDataList;
    PopupWindowSizeType m_popupSize = PopupWindowSizeType::Manual;
    PopupCreateLocationType m_instantiatePlace = PopupCreateLocationType::PreFade;
    bool m_isManualClose = false;
    // Has no default here because the constructor derives it from the type: true for Single, false
    // for the others.
    bool m_mustBeCloseByClickingBehind;
    mutable bool m_isLocked = false;
};

}
