#pragma once

#include "Scripts/Common/Adv/Records/AdvBaseData.h"
#include "Scripts/Records/Rows/RGuide.h"

// Short scenes that play over a map.
namespace Morvek {

class SwordBaseData;

enum class SlideInDirectionType { Right, Left }; // where the sword comes from

// A sword slides in, speaks one line and leaves.
struct AdvSimpleSlideInData final : AdvBaseData {
    AdvSimpleSlideInData(int inSwordId, int inVoiceCategory, int inType = 1, std::string inOverrideName = {},
                         SlideInDirectionType inSlideInDirection = SlideInDirectionType::Right,
                         Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordId),
          VoiceCategory(inVoiceCategory), VoiceType(inType), OverrideName(std::move(inOverrideName)),
          IsSlideRight(inSlideInDirection == SlideInDirectionType::Right)
    {
    }
    const ComponentType& SceneType() const override;

    const int SwordId;
    const int VoiceCategory;
    const int VoiceType;
    const std::string OverrideName; // empty: the sword's own
    const bool IsSlideRight;
};

// Plain texts, each until a tap.
struct AdvSimpleMessageData final : AdvBaseData {
    struct MessageData {
        std::string Message;
        Action OnCompleteAction = {}; // as soon as the text is shown
    };

    explicit AdvSimpleMessageData(std::vector<MessageData> inMessageCollection, Action inOnCompleteAction = {},
                                  Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)),
          MessageCollection(std::move(inMessageCollection))
    {
    }
    explicit AdvSimpleMessageData(MessageData inMessageData, Action inOnCompleteAction = {}, Action inOnPreAction = {});
    explicit AdvSimpleMessageData(std::string inMessage, Action inOnCompleteAction = {}, Action inOnPreAction = {});
    explicit AdvSimpleMessageData(const std::vector<std::string>& inMessageCollection, Action inOnCompleteAction = {},
                                  Action inOnPreAction = {});
    const ComponentType& SceneType() const override;

    const std::vector<MessageData> MessageCollection;
};

// Tells what was found, without waiting for a tap.
struct AdvGetResourceData final : AdvBaseData {
    AdvGetResourceData(int inSwordId, bool inIsInjured, std::string inMessage, Action inOnCompleteAction = {},
                       Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), SwordId(inSwordId),
          IsInjured(inIsInjured), ResourceMessage(std::move(inMessage))
    {
    }
    const ComponentType& SceneType() const override;

    const int SwordId; // 0: none comes in
    const bool IsInjured;
    const std::string ResourceMessage;
};

// A sword warns against going on with its wounds.
struct AdvInjuryWarningData final : AdvBaseData {
    explicit AdvInjuryWarningData(const SwordBaseData& inSwordData, Action inOnCompleteAction = {},
                                  Action inOnPreAction = {});
    const ComponentType& SceneType() const override;

    const int SwordId;
    const std::string Name;
    const bool IsInjured; // badly enough to look so
};

// The party meets the strong enemy of a field.
struct AdvEncounterPowerfulData final : AdvBaseData {
    AdvEncounterPowerfulData(int inEpisodeId, int inFieldId, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), EpisodeId(inEpisodeId),
          FieldId(inFieldId)
    {
    }
    const ComponentType& SceneType() const override;

    const int EpisodeId;
    const int FieldId;
};

// Guides to the maps of episode 6. The server is told when one has been read.
struct AdvQuestMapTutorialData : AdvBaseData {
    explicit AdvQuestMapTutorialData(RGuide inRGuide, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), Guide(std::move(inRGuide))
    {
    }

    const RGuide Guide;
};

struct AdvQuestMapTutorial6_1Data final : AdvQuestMapTutorialData {
    using AdvQuestMapTutorialData::AdvQuestMapTutorialData;
    const ComponentType& SceneType() const override;
};

struct AdvQuestMapTutorial6_3Data final : AdvQuestMapTutorialData {
    using AdvQuestMapTutorialData::AdvQuestMapTutorialData;
    const ComponentType& SceneType() const override;
};

}
