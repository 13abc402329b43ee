/*
 * Animates the smith, in one version for a single sword and one for a batch. While idle, update
 * swaps between standing poses at random; during the forging clip a flag holds these back. SetBill
 * shows the chosen item and colours the glow of the fire to match.
 */
#include "Scripts/Scenes/Forge/Recipe/ForgeCharacter.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(ForgeCharacterAnimation, m_clipPlayer, m_forgeFireShadowImage, m_billImageShowGO, m_billImageList,
     m_forgeCharacterImage, m_frontSprite, m_backSprite)
VIEW(ForgeCharacter, m_single, m_multiple)

namespace {

// The alpha shared by all the glow colours, about 0.51.
constexpr float GLOW = 130 / 255.0f;
// The first is for no item, and for one beyond these.
constexpr Color FIRE_SHADOW_COLOR_ARRAY[] {
    {1, 0, 0, GLOW}, {0, 0, 1, GLOW}, {1, 1, 0, GLOW}, {0, 1, 0, GLOW}, {1, 1, 1, GLOW}};

// A standing pose: which sprite is shown, 1 or -1 to mirror it sideways, and how many seconds it
// lasts.
struct ForgeCharacterStandbyData {
    bool isFront;
    float facing;
    double waitSecond;
};
constexpr ForgeCharacterStandbyData STANDBY_POSES[] {{true, 1, 0.8}, {false, 1, 2}, {false, -1, 1.5}, {true, -1, 1.3}};

}

void ForgeCharacterAnimation::update()
{
    if (m_forgeCharacterImage && !m_isForgeAnimation && Time::Now() >= m_poseEndsAt)
        takeAnotherPose();
}

void ForgeCharacterAnimation::takeAnotherPose()
{
    // The current pose isn't excluded, so the same one may come twice in a row and then simply
    // lasts longer.
    const ForgeCharacterStandbyData& pose = STANDBY_POSES[Random::Range(0, int(std::size(STANDBY_POSES)))];
    m_forgeCharacterImage->SetSprite(pose.isFront ? m_frontSprite : m_backSprite);
    m_forgeCharacterImage->GetTransform().SetLocalScale({pose.facing, 1, 1});
    m_poseEndsAt = Time::Now() + pose.waitSecond;
}

void ForgeCharacterAnimation::stay() const
{
    if (m_clipPlayer->HasState("stay"))
        m_clipPlayer->Play("stay");
}

Task<> ForgeCharacterAnimation::PlayForgeStartAnimation(CancellationToken inToken)
{
    m_isForgeAnimation = true;
    // Also runs when the clip is cancelled; otherwise the flag would stay set and the standing
    // poses would never come back.
    const Finally done([this] { m_isForgeAnimation = false; });
    // The last standing pose may have left the picture mirrored.
    if (m_forgeCharacterImage)
        m_forgeCharacterImage->GetTransform().SetLocalScale({1, 1, 1}); // towards the anvil
    co_await SimpleAnimationExtension::PlayClip(m_clipPlayer, "forge", inToken);
    stay();
}

void ForgeCharacterAnimation::SetBill(Ref<Sprite> inPicture, int inUseBillIndex) const
{
    m_billImageShowGO->SetActive(bool(inPicture));
    for (const Ref<Image>& image : m_billImageList)
        image->SetSprite(inPicture);
    // Moves the index up by one so that -1, no item, lands on the first colour, red. Index 0 gives
    // blue and 3 gives white, while 4 becomes 5, past the end, and falls back to red. An index
    // below -1 wraps to a huge size_t and ends there too.
    const size_t color = size_t(inUseBillIndex + 1);
    m_forgeFireShadowImage->SetColor(FIRE_SHADOW_COLOR_ARRAY[color < std::size(FIRE_SHADOW_COLOR_ARRAY) ? color : 0]);
}

void ForgeCharacter::Show(bool inIsMultiple) const
{
    m_single->GetGameObject().SetActive(!inIsMultiple);
    m_multiple->GetGameObject().SetActive(inIsMultiple);
    // The version now shown may still carry the item from its last use, so it is cleared here.
    Of(inIsMultiple).SetBill(nullptr, -1);
}

}
