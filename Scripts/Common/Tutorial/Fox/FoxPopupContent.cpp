/*
 * Joins the fox's messages to the pictures they belong to. The texts of all pages are laid out in
 * one list, each with the index of its picture, so that a message number can be turned into the
 * picture to show.
 */
#include "Scripts/Common/Tutorial/Fox/FoxPopupContent.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(FoxPopupPage, m_foxMessageList)
VIEW(FoxPopupContent)

std::vector<std::string> FoxPopupPage::Messages() const
{
    if (m_foxMessageList.empty())
        return {std::string()};
    std::vector<std::string> messages;
    for (const FoxText& text : m_foxMessageList)
        std::ranges::move(text.Pages(), std::back_inserter(messages));
    return messages;
}

std::vector<FoxPopupPage*> FoxPopupContent::pages() const
{
    return GetGameObject().GetComponentsInChildren<FoxPopupPage>(true);
}

const std::vector<FoxPopupContent::MessageData>& FoxPopupContent::MessageDataList()
{
    if (!m_messageDataList.empty())
        return m_messageDataList;
    // A first page with two messages and a second with one give the picture indices 0, 0, 1. A
    // page whose texts yield nothing adds no entry but still uses up its index.
    for (int index = 0; const FoxPopupPage* const page : pages()) {
        for (std::string& message : page->Messages())
            m_messageDataList.push_back({std::move(message), index});
        ++index;
    }
    return m_messageDataList;
}

int FoxPopupContent::MessagePageIndexToPicturePageIndex(int inMessagePageIndex)
{
    return MessageDataList().at(size_t(inMessagePageIndex)).PicturePageIndex;
}

void FoxPopupContent::SwitchPicturePage(int inPageIndex)
{
    for (int index = 0; const FoxPopupPage* const page : pages())
        page->GetGameObject().SetActive(index++ == inPageIndex);
}

}
