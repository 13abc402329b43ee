/*
 * Builds up the description of a dialog through chained calls. Content and button calls pack their
 * arguments into one record and pass it to append or change, which refuse a locked object and
 * otherwise add the record to the end of a list. The lists therefore keep the order of the calls,
 * while settings such as size and location overwrite a single field, so there the last call wins.
 */
#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

using Change = CommonPopupButtonStatusData;
using ChangeType = Change::ChangeType;

// The main text becomes the first content entry, without a callback, and later content follows it:
// main text A and then AppendText with B give A, B. Only Single starts out closable by a click
// behind the window.
CommonPopupData::CommonPopupData(std::string inTitleText, std::string inMainText, CommonPopupType inType)
    : m_titleText(std::move(inTitleText)), m_type(inType), m_contentDataList {TextData {std::move(inMainText), {}}},
      m_mustBeCloseByClickingBehind(inType == CommonPopupType::Single)
{
}

void CommonPopupData::checkEditable() const
{
    // Nothing here clears the flag again, and a copy of a locked object is locked too.
    if (m_isLocked)
        throw std::logic_error("オブジェクトはロックされているため、編集不可となっています。");
}

CommonPopupData& CommonPopupData::append(AbstractContentData inContent)
{
    checkEditable();
    m_contentDataList.push_back(std::move(inContent));
    return *this;
}

CommonPopupData& CommonPopupData::change(CommonPopupButtonStatusData inChange)
{
    checkEditable();
    // Earlier changes of the same button are kept, not replaced: widths 200 and then 240 for Yes
    // leave two entries, in that order.
    m_statusChangeDataList.push_back(std::move(inChange));
    return *this;
}

CommonPopupData& CommonPopupData::AppendText(std::string inText, TextCallback inCreatedCallback)
{
    return append(TextData {std::move(inText), std::move(inCreatedCallback)});
}

CommonPopupData& CommonPopupData::AppendWarningText(std::string inText, TextCallback inCreatedCallback)
{
    return append(SubTextData {std::move(inText), false, std::move(inCreatedCallback)});
}

CommonPopupData& CommonPopupData::AppendWarningBlueText(std::string inText, TextCallback inCreatedCallback)
{
    return append(SubTextData {std::move(inText), true, std::move(inCreatedCallback)});
}

CommonPopupData& CommonPopupData::AppendObject(Ref<GameObject> inPrefab, ObjectCallback inCreatedCallback)
{
    return append(PrefabData {inPrefab, std::move(inCreatedCallback)});
}

CommonPopupData& CommonPopupData::AppendAssetBundle(std::string inAssetPath, ObjectCallback inCreatedCallback)
{
    return append(AssetBundleData {std::move(inAssetPath), std::move(inCreatedCallback)});
}

CommonPopupData& CommonPopupData::SetPopupSize(PopupWindowSizeType inSize)
{
    checkEditable();
    m_popupSize = inSize;
    return *this;
}

CommonPopupData& CommonPopupData::SetInstantiatePlace(PopupCreateLocationType inPlace)
{
    checkEditable();
    m_instantiatePlace = inPlace;
    return *this;
}

CommonPopupData& CommonPopupData::DisableAutoClose(bool inIsManualClose)
{
    checkEditable();
    // Passing false brings automatic closing back, which is also the default.
    m_isManualClose = inIsManualClose;
    return *this;
}

CommonPopupData& CommonPopupData::ChangeButtonText(CommonPopupButtonType inButton, std::string inText)
{
    return change(Change(ChangeType::ChangeButtonText, inButton).SetString(std::move(inText)));
}

CommonPopupData& CommonPopupData::ChangeButtonWidth(CommonPopupButtonType inButton, float inWidth)
{
    return change(Change(ChangeType::ChangeButtonWidth, inButton).SetFloat(inWidth));
}

CommonPopupData& CommonPopupData::ChangeButtonInteractable(CommonPopupButtonType inButton, bool inIsInteractable)
{
    return change(Change(ChangeType::ChangeButtonInteractable, inButton).SetBool(inIsInteractable));
}

CommonPopupData& CommonPopupData::ChangeButtonActive(CommonPopupButtonType inButton, bool inIsActive)
{
    return change(Change(ChangeType::ChangeButtonActive, inButton).SetBool(inIsActive));
}

CommonPopupData& CommonPopupData::DisabledCloseByClickingBehind()
{
    // This makes a difference for Single alone; the constructor leaves the other types at false.
    m_mustBeCloseByClickingBehind = false;
    return *this;
}

}
