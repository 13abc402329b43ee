#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Tutorial/Fox/FoxText.h"

namespace Morvek {

// One picture of a fox popup, which is this object, and what the fox says about it.
class FoxPopupPage final : public Component {
    COMPONENT(FoxPopupPage, Component)
public:
    std::vector<std::string> Messages() const; // one empty message when he has nothing to say

private:
    std::vector<FoxText> m_foxMessageList;
};

// The pictures of a fox popup: the FoxPopupPages below it.
class FoxPopupContent final : public Component {
    COMPONENT(FoxPopupContent, Component)
public:
    struct MessageData {
        std::string Message;
        int PicturePageIndex = 0;
    };

    const std::vector<MessageData>& MessageDataList();
    int MessagePageIndexToPicturePageIndex(int inMessagePageIndex);
    int MaxPicturePage() const { return int(pages().size()); }
    void SwitchPicturePage(int inPageIndex); // -1: none

private:
    std::vector<FoxPopupPage*> pages() const;

    std::vector<MessageData> m_messageDataList;
};

}
