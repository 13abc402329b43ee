/*
 * Collects the entries below an object for the players of scripts and step guides, and turns an
 * entry's table and file name into the fox's message.
 */
#include "Scripts/Common/Tutorial/Guides/TutorialInfo.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"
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

MessageFoxData TutorialInfo::Message() const
{
    // Comes first, since the choice below would treat None as the tutorial table. The file name is
    // ignored and the message stays empty.
    if (MasterType == TutorialMaster::None)
        return {};
    return MasterType == TutorialMaster::EventFoxTextMaster ? MessageFoxData::FromEventTexts({FileName})
                                                            : MessageFoxData::FromTutorialTexts(FileName);
}

}
