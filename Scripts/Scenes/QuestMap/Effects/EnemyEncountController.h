#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
}

namespace Morvek {

// The cut-in itself, at the speed of battles; view: Encount/EnemyEncount.
class EnemyEncountController final : public Component {
    COMPONENT(EnemyEncountController, Component)
public:
    void Initialize(GameObject& inCharacterPrefab, Ref<Sprite> inCharacterSprite, bool inIsPowerful);
    // The strong enemy's ends with its story.
    Task<> StartEffect(bool inIsPowerful, CancellationToken inToken);

private:
    CanvasGroup& caption() const;
    Task<> slideIn(CancellationToken inToken);
    Task<> fadeOut(CancellationToken inToken);

    Ref<CanvasGroup> m_cutInCharacterCG;
    Ref<Image> m_textBackgroundImage;
    Ref<CanvasGroup> m_normalTextCG;
    Ref<CanvasGroup> m_magatsuTextCG;
};

}
