#pragma once

#include "Scripts/Earlier/EventTop/AbstractNowFieldQuestTop.h"

namespace Morvek {

// The top of the bean throwing, with the enemies that were driven away so far.
class SetsubunQuestTop final : public AbstractNowFieldQuestTop {
    COMPONENT(SetsubunQuestTop, AbstractNowFieldQuestTop)
public:
    void Initialize(const Host& inHost) override;
    Task<Ref<AudioClip>> LoadStartQuestVoice(int inLeaderSwordId, CancellationToken inToken) override;

private:
    std::string orientationLink() const override;

    Ref<Text> m_enemyDestroyText, m_enemySoldierDestroyText;
};

}
