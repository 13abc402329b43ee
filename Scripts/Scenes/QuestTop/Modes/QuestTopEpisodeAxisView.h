#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

class VisibleAnimator;

// The marker of an era on the map table, where the two axes cross while it is selected.
class QuestTopEpisodeAxisView final : public Component {
    COMPONENT(QuestTopEpisodeAxisView, Component)
public:
    void SetEpisodeText(int inEpisodeId);
    Task<> ShowAnimation(CancellationToken inToken);
    Task<> HideAnimation(bool inIsSkip, CancellationToken inToken);
    Vec2 GetAxisPosition() const;

private:
    Ref<Text> m_episodeSmallText;
    Ref<Text> m_episodeBigText;
    Ref<VisibleAnimator> m_mainAnimator;
};

}
