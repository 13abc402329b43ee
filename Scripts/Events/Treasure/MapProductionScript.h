#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MorvekButton;
class OneShotAnimator;
class VisibleAnimator;

// Presents a drawn card: its effect, and then what it says, page by page. Only the ambush can't be skipped.
// View: MapUI/CardProduction.
class MapProductionScript final : public Component {
    COMPONENT(MapProductionScript, Component)
public:
    static constexpr int SPECIAL_EFFECT_CARD_ID = 502;
    static constexpr double WAIT_TIME = 1.5; // of each page

    // Done when all is read. The card then goes by itself.
    Task<> Play(EventGimmickCardMaster inCard, std::vector<std::string> inPages, CancellationToken inToken);
    // From here on the card may take effect.
    Task<> CountUpStart() const { return m_countUp.Get(); }

private:
    OneShotAnimator& effectOf(int inCategory, int inEffectType) const;
    Task<> loadPicture(int inCardId, CancellationToken inToken);
    Task<> playEffect(Ref<OneShotAnimator> inEffect, bool inCanSkip, CancellationToken inToken);
    void leave();

    Ref<OneShotAnimator> m_ballesEffect, m_enemyEffect, m_ambushEffect, m_foxFireEffect, m_instrumentEffect;
    Ref<OneShotAnimator> m_trapPoisonEffect, m_trapGrillEffect, m_trapFallingEffect;
    std::vector<Ref<Image>> m_cardImageList; // of the effects that show the card itself
    Ref<VisibleAnimator> m_messageWindow;
    Ref<Text> m_messageText;
    Ref<MorvekButton> m_skipButton;

    TaskSource<> m_countUp;
};

}
