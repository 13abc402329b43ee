/*
 * Lets the player choose one of two swords on a screen of its own. PlaySwordChoice loads the
 * figures and the belt and fades in; offer lays an invisible button over each figure. A tap goes
 * to ask, which opens the question, and confirm or takeBack closes it. The caller waits for
 * SelectedSwordId, which only confirm sets.
 */
#include "Scripts/Events/TempoEdo/TempoEdoChoiceSword.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(TempoEdoChoiceSword, m_beltParentGo, m_charactersParentGo, m_messageWindowText, m_confirmPopupContent,
     m_confirmPopupText, m_confirmYesButton, m_confirmNoButton)

namespace {

namespace Terms = LocalizationKeys::EVENT::TEMPOEDO;

constexpr const char* POSE = "Normal";
constexpr const char* BELT_CUTIN_IMAGE = "belt-444";
constexpr float PLACES[] {-266, 316}; // the left one and the right one
constexpr float DIMMED = 0.6f;

std::string storyPath(std::string_view inPath, AssetPathUtil::TypeEnum inType)
{
    return AssetPathUtil::GetAssetbundleAdvPath(inPath, inType);
}

}

void TempoEdoChoiceSword::awake()
{
    answer(m_confirmYesButton, &TempoEdoChoiceSword::confirm);
    answer(m_confirmNoButton, &TempoEdoChoiceSword::takeBack);
    // The question starts closed; ask relies on that to take the first tapped sword.
    m_confirmPopupContent->SetActive(false);
}

Task<> TempoEdoChoiceSword::PlaySwordChoice(std::vector<int> inSwordIds, CancellationToken inToken)
{
    // The load and the fade end early if the caller cancels or if this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    std::vector<Asset> assets;
    // The shorter list decides: a single id fills only the left place, and a third id is passed
    // over.
    for (size_t i = 0; i < std::min(inSwordIds.size(), std::size(PLACES)); ++i) {
        SwordFigure::AddAssetLoad(
            assets, inSwordIds[i], POSE, [this]() -> GameObject& { return *m_charactersParentGo; },
            [this, id = inSwordIds[i], x = PLACES[i]](Image& figure) { offer(figure, id, x); });
    }
    // Both are filled by the load and may be used only after it has been awaited.
    Ref<GameObject> belt;
    Ref<Sprite> beltPicture;
    assets.emplace_back(storyPath("Belt/AdvBelt", AssetPathUtil::TypeEnum::prefab), belt);
    assets.emplace_back(storyPath(Format("Belt/TextureSprite/{0}", BELT_CUTIN_IMAGE), AssetPathUtil::TypeEnum::png),
                        beltPicture);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), linked.Token());
    ObjectUtil::InstantiatePrefabToObject(*belt, *m_beltParentGo).GetComponent<Image>()->SetSprite(beltPicture);

    m_messageWindowText->SetText(Terms::TEMPOEDO_SWORD_CHOICE_TEXT);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, linked.Token(),
                                                  MorvekSceneManager::FADE_SPEED_NORMAL);
}

void TempoEdoChoiceSword::offer(Image& inFigure, int inSwordId, float inX)
{
    Transform& place = inFigure.GetTransform();
    const Vec3 position = place.LocalPosition();
    // Only the horizontal place changes; height and depth stay as the figure brought them.
    place.SetLocalPosition({inX, position.y, position.z});

    // A copy of the figure itself, so that the shadow has exactly its outline. It takes its
    // position after the figure was moved, and so lies right over it.
    GameObject& mask = ObjectUtil::InstantiatePrefabToObject(inFigure.GetGameObject(), *m_charactersParentGo);
    mask.SetName(Format("Choice{}", inSwordId));
    mask.GetTransform().SetLocalPosition(place.LocalPosition());
    const Ref<Image> shadow = m_characterMaskDic[inSwordId] = mask.GetComponent<Image>();
    // Fully transparent, yet it catches the taps. dimOthers later raises the alpha to darken the
    // figure beneath.
    shadow->SetColor(Color::BLACK.WithAlpha(0));
    shadow->SetCatchingTouches(true);
    MorvekButton& button = mask.AddComponent<MorvekButton>();
    // Without a transition of its own the button leaves the shadow's look to dimOthers.
    button.SetTransition(Transition::None);
    button.UpdateButtonAnimationFlag(false);
    answer(Ref<MorvekButton>(&button), [this, inSwordId] { ask(inSwordId); });
}

// While the question is open, it stays with the sword that it was opened for.
void TempoEdoChoiceSword::ask(int inSwordId)
{
    m_messageWindowText->SetText(Terms::TEMPOEDO_SWORD_CHOICE_CONFIRM_TEXT);
    if (!m_confirmPopupContent->IsActiveSelf()) {
        const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId);
        // A sword without master data gets an empty name, and the question opens all the same.
        m_confirmPopupText->SetText(sword ? sword->Name : "");
        m_confirmPopupContent->SetActive(true);
        m_tmpSelectedSwordId = inSwordId;
    }
    dimOthers(m_tmpSelectedSwordId);
}

void TempoEdoChoiceSword::confirm()
{
    // Setting the id ends the caller's wait. The other sword stays dimmed, as nothing here lifts
    // the shadow.
    m_confirmPopupContent->SetActive(false);
    SelectedSwordId = m_tmpSelectedSwordId;
}

void TempoEdoChoiceSword::takeBack()
{
    // SelectedSwordId is still 0, so the caller goes on waiting and either sword can be tapped
    // again.
    dimOthers(0);
    m_confirmPopupContent->SetActive(false);
    m_messageWindowText->SetText(Terms::TEMPOEDO_SWORD_CHOICE_TEXT);
}

void TempoEdoChoiceSword::dimOthers(int inSwordId)
{
    // With swords 12 and 15, asking about 12 gives its shadow alpha 0 and that of 15 alpha 0.6; an
    // id of 0 clears both.
    for (const auto& [swordId, mask] : m_characterMaskDic)
        mask->SetAlpha(inSwordId == 0 || swordId == inSwordId ? 0 : DIMMED);
}

}
