#include "Scripts/Common/Tutorial/Guides/TutorialInfo.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Tutorial/Fox/FoxText.h"
#include "Scripts/Common/Tutorial/Guides/TutorialMaskContent.h"

namespace Morvek {

VIEW(TutorialInfo, InfoType, MaskContent, IsSkipWallCheckAtEnd, MasterType, FileName, Scene, IsReturnToTutorial,
     NotifyState)
VIEW(TutorialData, TutorialName)

std::vector<Ref<TutorialInfo>> TutorialInfo::Below(const GameObject& inObject)
{
    const std::vector<TutorialInfo*> found = inObject.GetComponentsInChildren<TutorialInfo>(true);
    return {found.begin(), found.end()};
}

std::vector<std::string> TutorialInfo::Messages() const
{
    using Source = FoxText::TextSourceEnum;
    if (MasterType == TutorialMaster::None)
        return {};
    const bool isEvent = MasterType == TutorialMaster::EventFoxTextMaster;
    return FoxText {isEvent ? Source::EventFoxTextMaster : Source::TutorialFoxTextMaster, FileName}.Pages();
}

}
