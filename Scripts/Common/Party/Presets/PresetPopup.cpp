/*
 * Draws the current party beside the chosen preset and runs the three requests that save, apply
 * and rename. Both sides are drawn from local records: the party from the player's sword store,
 * the preset from the records shared with whoever opened the popup. Each request writes its result
 * into one of these, and the affected side is redrawn from there. Saving and applying are also
 * reported through subjects, because the opener keeps its own map of presets and its own note that
 * something changed.
 */
#include "Scripts/Common/Party/Presets/PresetPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/Party/Presets/PresetImpossiblePopup.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/InputField/InputFieldNgWordPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(PresetPopup, m_orientationButton, m_tabButton, m_partySwordPrefab, m_recordSwordPrefab, m_partyNameText,
     m_presetNameText, m_recordButton, m_nameEditButton, m_reflectButton, m_reflectArrowImage)

namespace {

namespace Terms = LocalizationKeys::COMMON::PARTY;

// The button and tab colours are chosen as a pair, so they can't come from different screens. The
// three quest scenes share one pair, and a scene without a case here takes the party colours.
std::pair<MorvekColorButtonEnum, MorvekColorTabEnum> colorsOfScreen()
{
    switch (MorvekSceneManager::Instance()->CurrentMorvekScene()) {
    case MorvekScene::Practice:
        return {MorvekColorButtonEnum::Practice, MorvekColorTabEnum::Practice};
    case MorvekScene::QuestTopOld:
    case MorvekScene::QuestTopRaid:
    case MorvekScene::QuestTop:
        return {MorvekColorButtonEnum::QuestTop, MorvekColorTabEnum::QuestTop};
    case MorvekScene::Conquest:
        return {MorvekColorButtonEnum::Conquest, MorvekColorTabEnum::Conquest};
    default:
        return {MorvekColorButtonEnum::Party, MorvekColorTabEnum::Party};
    }
}

// The question holds a preset's name, which the player has typed.
Task<bool> ask(const TermKey& inTitle, const std::string& inQuestion, CancellationToken inToken)
{
    CommonPopupData dialog(inTitle, "", CommonPopupType::YesNo);
    // The question is captured by value, so the callback doesn't depend on how long the caller's
    // string lives.
    dialog.AppendText(" ", [inQuestion](Text& text) { ShowAsTyped(text, inQuestion); });
    return CommonPopupManager::Instance()->Ask(std::move(dialog), std::move(inToken));
}

}

// ---- Showing.

void PresetPopup::onAwake()
{
    // Tab numbers serve directly as preset ids, counted from 0. Switching only redraws from
    // records already held and sends no request.
    answer(m_tabButton->OnPressTabButtonObservable(), [this](int tab) {
        m_currentPresetPartyId = tab;
        showPreset();
    });
    answer(m_recordButton, &PresetPopup::record);
    answer(m_reflectButton, &PresetPopup::reflect);
    answer(m_nameEditButton, &PresetPopup::askForName);
    m_orientationButton->SetLink(LinkParams::Party::PartyPresets);
}

Task<> PresetPopup::onInitialize(Shared<PresetPopupArguments> inArguments, CancellationToken inToken)
{
    m_swordPartyData = &*PlayerData::Current().SwordPartyData;
    m_presets = inArguments->PresetSwordPartyData;
    m_currentPartyId = inArguments->CurrentPartyId;
    // The cells take their prefabs from m_cellPrefabs, which this load fills, so the panels can be
    // built only after it has finished.
    co_await loadCellAssets(inToken);

    m_partySwordItemList = PresetSwordItem::BuildPanel(*m_partySwordPrefab, m_cellPrefabs);
    m_presetPartySwordItemList = PresetSwordItem::BuildPanel(*m_recordSwordPrefab, m_cellPrefabs);
    // Subscribed once the panel exists, since showParty indexes its cells. This is also how the
    // party side follows a preset being applied: reflect makes no call to showParty itself.
    answer(m_swordPartyData->UpdateDataObservable(), &PresetPopup::showParty);
    showParty();
    showPreset();
    applyColors();
    m_tabButton->SetSelectedStatus(m_currentPresetPartyId);
}

Task<> PresetPopup::loadCellAssets(CancellationToken inToken)
{
    std::vector<int> swordIds;
    // The popup opens on preset 0, so the icons gathered here are those of its swords. Empty slots
    // are null in the list and have no id to add.
    for (const Shared<SwordBaseData>& sword : m_presets->GetPartySwords(0)) {
        if (sword)
            swordIds.push_back(sword->SwordId);
    }
    std::vector<Asset> assets;
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(assets, swordIds, false);
    assets.push_back(
        CommonAssets::Template("UI/Scrollview/IconArea/PresetIconAreaContent", m_cellPrefabs.IconPrefabComponent));
    SwordInfoSprite::Current().SetSwordIconAreaAssetLoad(assets);
    assets.push_back(CommonAssets::Template(CommonAssets::THUMBNAIL, m_cellPrefabs.ThumbnailPrefabComponent));
    SwordInfoSprite::Current().SetStatusEquip(assets);
    assets.push_back(CommonAssets::Template("UI/Scrollview/StatusEquip/PresetEquipContent",
                                            m_cellPrefabs.StatusEquipPrefabComponent));
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void PresetPopup::applyColors()
{
    const auto [buttonType, tabType] = colorsOfScreen();
    // Either lookup may give null; the tabs or the button then keep the colours they already have.
    if (const auto* const colors = ColorManager::Instance()->GetTabButtonColor(tabType)) {
        for (const Ref<MorvekTabButton>& tab : m_tabButton->MorvekTabButtonArray())
            tab->SetColorData(*colors);
    }
    if (const auto* const colors = ColorManager::Instance()->GetButtonColor(buttonType)) {
        m_reflectButton->SetColorData(*colors);
        m_reflectArrowImage->SetColor(colors->NormalColor.Background);
    }
}

void PresetPopup::showParty()
{
    m_partyNameText->SetText(PartyTexts::Name(m_currentPartyId));
    const SwordBaseList members = m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, false);
    // An empty slot is a null entry that still uses up a cell, so later members keep their places:
    // with the second slot empty, the third member is still drawn in cell 2, counted from 0.
    for (size_t slot = 0; const Shared<SwordBaseData>& sword : members) {
        const EquipBaseList worn = sword ? m_swordPartyData->GetEquipmentBySword(*sword) : EquipBaseList();
        m_partySwordItemList.at(slot++)->UpdateData(m_currentPartyId.FromZero(), sword, worn, false);
    }
}

void PresetPopup::showPreset()
{
    ShowAsTyped(*m_presetNameText, m_presets->GetPartyName(m_currentPresetPartyId));
    PresetSwordItem::ShowPreset(m_presetPartySwordItemList, *m_presets, m_currentPresetPartyId);
}

// ---- Saving and applying.

Task<> PresetPopup::record(CancellationToken inToken)
{
    const std::string question = Format(Terms::POPUP_PRESET_SAVE_DESCRIPTION_TEXT, PartyTexts::Name(m_currentPartyId),
                                        m_presets->GetPartyName(m_currentPresetPartyId));
    if (!co_await ask(Terms::POPUP_PRESET_SAVE_DESCRIPTION_TITLE, question, inToken))
        co_return;

    // Taken only after the question, which the player must be able to answer, and held until the
    // coroutine ends, so it covers both the request and the redraw.
    const InputLock lock;
    const PartySetPresetApi reply =
        co_await PartyApiRepository::SetPartyToPreset(m_currentPresetPartyId, m_currentPartyId, inToken);
    // Passing false takes the new line-up but keeps the names held here, including one changed by
    // rename.
    m_presets->UpdateData(reply.preset, *m_swordPartyData, false);
    // The opener stores this map and rebuilds the shared records from it whenever the sword store
    // changes. Without the event, the next such rebuild would bring back the line-up from before
    // the save.
    m_onPresetApiUpdateSubject.Send(reply.preset);
    showPreset();
}

Task<> PresetPopup::reflect(CancellationToken inToken)
{
    const std::string question =
        Format(Terms::POPUP_PRESET_FORMATION_DESCRIPTION_TEXT, m_presets->GetPartyName(m_currentPresetPartyId),
               PartyTexts::Name(m_currentPartyId));
    if (!co_await ask(Terms::POPUP_PRESET_FORMATION_DESCRIPTION_TITLE, question, inToken))
        co_return;
    // The check runs before the request that changes the party, so a no at either question leaves
    // the party as it was.
    if (!co_await checkPreset(inToken))
        co_return;

    const InputLock lock;
    const PartyReflectPresetApi reply =
        co_await PartyApiRepository::SetPartyFromPreset(m_currentPresetPartyId, m_currentPartyId, inToken);
    // The reply goes into the player's store, not into the presets, since applying changes the
    // party and leaves the preset alone.
    m_swordPartyData->UpdateData(reply.party, reply.sword, reply.equip);
    // PartyPresetView only notes this in a flag; it tells its own listeners when the popup closes.
    m_onPresetChangeAvailableSubject.Send();
}

// Whether to go on: all can be had, or the player is content with the rest.
Task<bool> PresetPopup::checkPreset(CancellationToken inToken)
{
    const auto arguments = Make<PresetImpossiblePopupArguments>();
    {
        // This block ends the lock before the popup below opens, because that popup needs the
        // player's input.
        const InputLock lock;
        arguments->ImpossibleApi =
            co_await PartyApiRepository::CheckPartyPreset(m_currentPresetPartyId, m_currentPartyId, inToken);
    }
    // An empty map means that nothing is missing, so the preset can be applied without a further
    // question.
    if (arguments->ImpossibleApi.impossible.IsEmpty())
        co_return true;

    arguments->PresetSwordPartyData = m_presets;
    arguments->CurrentPresetPartyId = m_currentPresetPartyId;
    arguments->Prefabs = m_cellPrefabs;
    const Ref<PresetImpossiblePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::PARTY_IMPOSSIBLE_PRESET, arguments, inToken);
    // A popup that ends without an answer counts as a no, so nothing is applied unless yes was
    // pressed.
    co_return (co_await popup->AnswerAsync(inToken)).value_or(false);
}

// ---- Renaming.

Task<> PresetPopup::askForName(CancellationToken inToken)
{
    // The field starts with the present name. This task ends once the popup exists; the renaming
    // runs separately, each time the popup reports a decided name.
    const Ref<InputFieldPopup> popup = co_await InputFieldPopupOpener::Create(
        m_presets->GetPartyName(m_currentPresetPartyId), 0, true, InputFieldPopup::PopupType::Preset, inToken);
    answer(popup->DecideButtonObservable(), &PresetPopup::rename);
}

Task<> PresetPopup::rename(std::string inName, CancellationToken inToken)
{
    const PartyEditPresetNameApi reply =
        co_await PartyApiRepository::SetPresetName(m_currentPresetPartyId, inName, inToken);
    // A refused name changes nothing here: the notice is shown, and the records and the text keep
    // the old name.
    if (reply.is_ngword) {
        co_await PopupManager::Instance()->Create(PopupInfoConstants::InputField::INPUT_FIELD_NG_WORD_POPUP, inToken);
        co_return;
    }
    // The name has to be written directly, because the rebuilds after the first one don't take
    // names from the server's records.
    m_presets->SetPartyName(m_currentPresetPartyId, inName);
    showPreset();
}

}
