/*
 * Gives event top screens a default injury message and plays the fox's message for a situation.
 * The guide state is sent after the message has played, so a cancelled one is not reported.
 */
#include "Scripts/Events/EventTop/AbstractEventQuestTop.h"

#include "Scripts/Api/Repository/GuideApiRepository.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

namespace Morvek {

VIEW(AbstractEventQuestTop)

std::string AbstractEventQuestTop::StartQuestInjuryMessage() const
{
    return LocalizationKeys::SCENE::QUESTTOP::START_QUEST_INJURY;
}

Task<> AbstractEventQuestTop::playMessageFox(std::vector<RInfoForGuide> inInfos, int inSituation,
                                             CancellationToken inToken)
{
    // The first entry for the situation wins; without one, nothing is played or sent.
    const auto info = std::ranges::find(inInfos, inSituation, &RInfoForGuide::situation);
    if (info == inInfos.end())
        co_return;
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(info->file_name), inToken);
    co_await GuideApiRepository::Update(PlayerData::Current().EventId, info->situation, info->guide_flg, inToken);
}

}
