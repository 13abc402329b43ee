#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"
#include "Scripts/Records/Rows/RVoice.h"

// Scenes in which one sword turns to the player.
namespace Morvek {

struct AdvGreetingData : AdvBaseData {
    explicit AdvGreetingData(int inSwordId, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordId)
    {
    }

    const int SwordId;
};

// After a long absence. At home the screen stays dark afterwards.
struct AdvWelcomeBackData final : AdvGreetingData {
    using AdvGreetingData::AdvGreetingData;
    const ComponentType& SceneType() const override;
};

// Over the present screen, which is dark afterwards.
struct AdvNewYearData final : AdvGreetingData {
    using AdvGreetingData::AdvGreetingData;
    const ComponentType& SceneType() const override;
};

// The navigator draws a fortune for the player. Sword 0 is the fox.
struct AdvOmikujiData final : AdvGreetingData {
    using AdvGreetingData::AdvGreetingData;
    const ComponentType& SceneType() const override;
};

// At home it is the player's own anniversary, whatever the id says, and the screen stays dark afterwards.
struct AdvAnniversaryData final : AdvGreetingData {
    AdvAnniversaryData(int inSwordId, int inAnniversaryId, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvGreetingData(inSwordId, std::move(inOnCompleteAction), std::move(inOnPreAction)),
          AnniversaryId(inAnniversaryId)
    {
    }
    const ComponentType& SceneType() const override;

    const int AnniversaryId;
};

// The secretary kneels before the player, as PlayerData::KneelData describes.
struct AdvKneelData final : AdvBaseData {
    using AdvBaseData::AdvBaseData;
    const ComponentType& SceneType() const override;
};

// The secretary's word on the wish strip of the star festival.
struct AdvTanabataFurnitureData final : AdvBaseData {
    explicit AdvTanabataFurnitureData(Maybe<RVoice> inTanabataVoiceApi, Action inOnCompleteAction = {},
                                      Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)),
          TanabataVoiceApi(std::move(inTanabataVoiceApi))
    {
    }
    const ComponentType& SceneType() const override;

    const Maybe<RVoice> TanabataVoiceApi;
};

}
